import type { BiometricsPlugin } from '../../../container/src/session/login/native-plugins';
import { Plugin } from '../bridge';
import { openStorage } from '../storage';
import { platform } from './device';

const storage = openStorage('biometrics');
/** A secret can be read only with the face that was enrolled when it was stored. */
const face = openStorage('face');
const currentFace = () => face.get('current') ?? 'first';

export const customer = {
  /** How the customer reacts when the phone asks for his face. */
  biometrics: 'accept' as 'accept' | 'refuse' | 'missing',
  /** The customer enrols a new face. */
  changeFace: () => face.set('current', crypto.randomUUID()),
};

new Plugin<BiometricsPlugin>('Biometrics', {
  getType: () => (customer.biometrics === 'missing' ? {} : { type: 'face-id' }),
  store({ keyName, data }) {
    storage.set(keyName, data);
    face.set(keyName, currentFace());
  },
  get({ keyName }) {
    if (customer.biometrics !== 'accept') throw new Error('The customer was not recognised');
    if (face.get(keyName) === currentFace()) return { data: storage.get(keyName) };
    if (platform === 'android') throw new Error('The key is locked permanently');
    return {};
  },
  delete: ({ keyName }) => storage.delete(keyName),
});
