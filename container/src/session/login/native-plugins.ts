import { InjectionToken } from '@angular/core';
import { App } from '@capacitor/app';
import { Browser } from '@capacitor/browser';
import { registerPlugin } from '@capacitor/core';
import type { BiometryType } from '../../core/contract';

/** Keeps private keys that never leave the phone. Everything crosses the bridge in Base64. */
export interface KeyStorePlugin {
  /** An RSA pair of 2048 bits, in place of a former one; `publicKey` is its SPKI record. */
  generateKeyPair(options: { alias: string }): Promise<{ publicKey: string }>;
  /** RSASSA-PKCS1-v1_5 with SHA-256. */
  sign(options: { alias: string; data: string }): Promise<{ signature: string }>;
}

/** A storage that opens to the customer's face, iris or finger alone. */
export interface BiometricsPlugin {
  /** No `type` when the phone has no such lock, or the customer has not set it up. */
  getType(): Promise<{ type?: `${BiometryType}` }>;
  store(options: { keyName: string; data: string }): Promise<void>;
  /**
   * Asks the customer, who reads `reason`; rejects when it is somebody else, or he stops it. When another face or finger
   * is added, one phone drops what it keeps, and gives no `data`; another locks it for good, and rejects.
   */
  get(options: { keyName: string; reason: string }): Promise<{ data?: string }>;
  delete(options: { keyName: string }): Promise<void>;
}

// Each plugin is registered once, however many injectors ask for it.
const plugins = {
  App,
  Biometrics: registerPlugin<BiometricsPlugin>('Biometrics'),
  Browser,
  KeyStore: registerPlugin<KeyStorePlugin>('KeyStore'),
};

/** In a record: a plugin itself answers to every member name, also to the hooks of the injector. */
export const LOGIN_PLUGINS = new InjectionToken('plugins of the login', {
  providedIn: 'root',
  factory: () => plugins,
});
