import { inject, Injectable, InjectionToken } from '@angular/core';
import { Preferences } from '@capacitor/preferences';
import type { BiometricsSettings, GlobalUserSettings } from './contract';

const KEY = 'tmq.globalUserSettings';

/** In a record: a plugin itself answers to every member name, also to the hooks of the injector. */
const APP_STORAGE = new InjectionToken('app storage', {
  providedIn: 'root',
  factory: () => ({ Preferences }),
});

/** Settings of this device, whoever uses it. */
@Injectable({ providedIn: 'root' })
export class GlobalUserSettingsService {
  private readonly storage = inject(APP_STORAGE).Preferences;

  async getSettings(): Promise<GlobalUserSettings> {
    const { value } = await this.storage.get({ key: KEY });
    const kept = parse(value);
    if (kept?.biometrics) return kept;
    const settings = { biometrics: { isAvailable: false, isEnabled: false, isEnabledOnLogin: false } };
    await this.store(settings);
    return settings;
  }

  async storeBiometrics(biometrics: BiometricsSettings): Promise<void> {
    await this.store({ ...(await this.getSettings()), biometrics });
  }

  store(settings: GlobalUserSettings): Promise<void> {
    return this.storage.set({ key: KEY, value: JSON.stringify(settings) });
  }
}

/** Undefined if there are no settings yet, or damaged ones. */
function parse(value: string | null): GlobalUserSettings | undefined {
  try {
    return (JSON.parse(value ?? 'null') as GlobalUserSettings | null) ?? undefined;
  } catch {
    return undefined;
  }
}
