import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { LOGIN_PLUGINS } from '../native-plugins';

/** The alias of the key pair by which the bank recognises this phone. */
export const DEVICE_KEY_ALIAS = 'dk.tavrex.tmq.signing_keypair';

/**
 * The cryptography of the web view. On a phone the private key never leaves the key store, which creates the
 * signatures.
 */
@Injectable({ providedIn: 'root' })
export class CryptoService {
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly keyStore = inject(LOGIN_PLUGINS).KeyStore;

  readonly digest: SubtleCrypto['digest'] = (...args) => crypto.subtle.digest(...args);
  readonly encrypt: SubtleCrypto['encrypt'] = (...args) => crypto.subtle.encrypt(...args);

  importKey(
    format: 'pkcs8' | 'raw' | 'spki',
    keyData: BufferSource,
    algorithm: Parameters<SubtleCrypto['importKey']>[2],
    extractable: boolean,
    usages: KeyUsage[],
  ): Promise<CryptoKey> {
    return crypto.subtle.importKey(format, keyData, algorithm, extractable, usages);
  }

  /** Signs the data. If `key` is the alias of a key pair in the key store, the signature is in Base64. */
  async sign(
    algorithm: Algorithm,
    key: CryptoKey | string,
    data: Uint8Array<ArrayBuffer>,
  ): Promise<ArrayBuffer | string> {
    if (!this.isPhone || algorithm.name !== 'RSASSA-PKCS1-v1_5')
      return crypto.subtle.sign(algorithm, key as CryptoKey, data);
    const text = btoa(String.fromCharCode(...data));
    return (await this.keyStore.sign({ alias: key as string, data: text })).signature;
  }

  async generateKeyPair(alias: string): Promise<string> {
    return (await this.keyStore.generateKeyPair({ alias })).publicKey;
  }

  getRandomValues(array: Uint8Array<ArrayBuffer>): void {
    crypto.getRandomValues(array);
  }

  sha256(text = ''): Promise<ArrayBuffer> {
    return this.digest('SHA-256', new TextEncoder().encode(text));
  }
}
