/*
 * Keeps strings by name in the phone's storage, so they survive a reload; an unknown name gives
 * undefined `data`.
 */
import type { SecureStoragePlugin } from '@tx-q7700/corvelle-sdk';
import { Plugin } from '../bridge';
import { openStorage } from '../storage';

const storage = openStorage('secure');

new Plugin<SecureStoragePlugin>('SecureStorage', {
  store: ({ keyName, data }) => storage.set(keyName, data),
  get: ({ keyName }) => ({ data: storage.get(keyName) }),
  delete: ({ keyName }) => storage.delete(keyName),
});
