import { InjectionToken } from '@angular/core';
import { registerPlugin } from '@capacitor/core';

export type BiometryType = 'face-id' | 'iris-id' | 'touch-id';

/** The phone's own code, registered as "Biometrics": a storage that opens to the customer's face, iris or finger alone. */
export interface BiometricsPlugin {
  /** `type` is missing when the phone has no such lock, or the customer has not set it up. */
  getType(): Promise<{ type?: BiometryType }>;
  store(options: { keyName: string; data: string }): Promise<void>;
  /** Asks the customer, with `reason`; rejects when it is not he, or he stops it. */
  get(options: { keyName: string; reason: string }): Promise<{ data?: string }>;
  delete(options: { keyName: string }): Promise<void>;
}

/** In a record, since a plugin answers to every member name, also to the hooks of an injector. */
export const BIOMETRICS_PLUGIN = new InjectionToken<{ readonly plugin: BiometricsPlugin }>('biometrics plugin', {
  providedIn: 'root',
  factory: () => ({ plugin: registerPlugin<BiometricsPlugin>('Biometrics') }),
});
