import { Plugin } from '../bridge';
import { openStorage } from '../storage';

const storage = openStorage('biometrics');

/** What the customer does when the phone asks for his face. */
export const customer: { biometrics: 'accept' | 'refuse' | 'missing' } = { biometrics: 'accept' };

new Plugin('Biometrics', {
  getType: () => (customer.biometrics === 'missing' ? {} : { type: 'face-id' }),
  store: ({ keyName, data }: { keyName: string; data: string }) => storage.set(keyName, data),
  get({ keyName }: { keyName: string; reason: string }) {
    if (customer.biometrics !== 'accept') throw new Error('The customer was not recognised');
    return { data: storage.get(keyName) };
  },
  delete: ({ keyName }: { keyName: string }) => storage.delete(keyName),
});
