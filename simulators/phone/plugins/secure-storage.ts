import { Plugin } from '../bridge';
import { openStorage } from '../storage';

const storage = openStorage('secure');

new Plugin('SecureStorage', {
  store: ({ keyName, data }: { keyName: string; data: string }) => storage.set(keyName, data),
  get: ({ keyName }: { keyName: string }) => ({ data: storage.get(keyName) }),
  delete: ({ keyName }: { keyName: string }) => storage.delete(keyName),
});
