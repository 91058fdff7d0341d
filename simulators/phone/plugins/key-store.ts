/*
 * Creates RSA key pairs under an alias and signs data with them. `generateKeyPair` stores the
 * private key and hands out only the public one; `sign` later looks the private key up by the same
 * alias, also after a reload.
 */
import type { KeyStorePlugin } from '../../../container/src/session/login/native-plugins';
import { Plugin } from '../bridge';

const RSA = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };
const toBase64 = (data: ArrayBuffer) => btoa(String.fromCharCode(...new Uint8Array(data)));

/** Private keys are stored in IndexedDB, where the page can use them but can't read them. */
function request<T>(mode: IDBTransactionMode, ask: (keys: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const open = indexedDB.open('phone.key-store');
    // Runs only when the database is first created, and before `onsuccess`, so the store exists
    // when the transaction opens.
    open.onupgradeneeded = () => open.result.createObjectStore('keys');
    open.onerror = () => reject(open.error);
    open.onsuccess = () => {
      const asked = ask(open.result.transaction('keys', mode).objectStore('keys'));
      asked.onsuccess = () => resolve(asked.result);
      asked.onerror = () => reject(asked.error);
    };
  });
}

new Plugin<KeyStorePlugin>('KeyStore', {
  async generateKeyPair({ alias }) {
    const parameters = { ...RSA, modulusLength: 2048, publicExponent: new Uint8Array([1, 0, 1]) };
    // `false` makes the private key unexportable. The public key can be exported regardless, which
    // the last step needs.
    const { privateKey, publicKey } = await crypto.subtle.generateKey(parameters, false, ['sign', 'verify']);
    // Awaited before the public key is returned, so the app never gets a public key whose private
    // key wasn't stored. An existing key with this alias is replaced.
    await request('readwrite', (keys) => keys.put(privateKey, alias));
    return { publicKey: toBase64(await crypto.subtle.exportKey('spki', publicKey)) };
  },
  async sign({ alias, data }) {
    const key = await request<CryptoKey | undefined>('readonly', (keys) => keys.get(alias));
    if (!key) throw new Error(`There is no key named "${alias}"`);
    // `data` is Base64 of raw bytes, so it is decoded before signing rather than signed as text.
    const bytes = Uint8Array.from(atob(data), (character) => character.charCodeAt(0));
    return { signature: toBase64(await crypto.subtle.sign(RSA.name, key, bytes)) };
  },
});
