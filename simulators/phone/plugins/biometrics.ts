import type { BiometricsPlugin } from '../../../container/src/session/login/native-plugins';
import { Plugin } from '../bridge';
import { openStorage } from '../storage';
import { platform } from './device';

const storage = openStorage('biometrics');
/** Secrets open only to the face that was set up when they were stored. */
const face = openStorage('face');
const currentFace = () => face.get('current') ?? 'first';

export const customer = {
  /** What the customer does when the phone asks for his face. */
  biometrics: 'accept' as 'accept' | 'refuse' | 'missing',
  /** The customer sets his face up anew. */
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
    if (platform === 'android') throw new Error('The key is locked for good');
    return {};
  },
  delete: ({ keyName }) => storage.delete(keyName),
});
