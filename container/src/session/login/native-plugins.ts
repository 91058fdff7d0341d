import { InjectionToken } from '@angular/core';
import { App } from '@capacitor/app';
import { Browser } from '@capacitor/browser';
import { registerPlugin } from '@capacitor/core';
import type { BiometryType } from '../../core/contract';

/** Stores private keys that never leave the phone. All data is passed in Base64. */
export interface KeyStorePlugin {
  /** Creates an RSA key pair of 2048 bits, which replaces an older one. `publicKey` is in SPKI format. */
  generateKeyPair(options: { alias: string }): Promise<{ publicKey: string }>;
  /** RSASSA-PKCS1-v1_5 with SHA-256. */
  sign(options: { alias: string; data: string }): Promise<{ signature: string }>;
}

/** A storage that only the customer's face, iris or finger can open. */
export interface BiometricsPlugin {
  /** `type` is missing if the phone has no biometrics, or if the customer hasn't set them up. */
  getType(): Promise<{ type?: `${BiometryType}` }>;
  store(options: { keyName: string; data: string }): Promise<void>;
  /**
   * Asks for the customer's face, iris or finger, and shows him `reason`. Rejects if he isn't recognised or cancels. If
   * another face or finger was added to the phone, the stored data is lost: some phones return no `data`, others always
   * reject.
   */
  get(options: { keyName: string; reason: string }): Promise<{ data?: string }>;
  delete(options: { keyName: string }): Promise<void>;
}

// These plugins are outside the injector, because each may be registered only once.
const plugins = {
  App,
  Biometrics: registerPlugin<BiometricsPlugin>('Biometrics'),
  Browser,
  KeyStore: registerPlugin<KeyStorePlugin>('KeyStore'),
};

/**
 * The plugins are wrapped in an object: a plugin seems to have every method, so the injector would call its lifecycle
 * hooks.
 */
export const LOGIN_PLUGINS = new InjectionToken('plugins of the login', {
  providedIn: 'root',
  factory: () => plugins,
});
