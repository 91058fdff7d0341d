import { inject, Injectable, InjectionToken } from '@angular/core';
import { Preferences } from '@capacitor/preferences';
import type { BiometricsSettings, GlobalUserSettings } from './contract';

const KEY = 'tmq.globalUserSettings';

/** Wrapped in a record, because a plugin has a function for every name, also for Angular's `ngOnDestroy`. */
const APP_STORAGE = new InjectionToken('app storage', {
  providedIn: 'root',
  factory: () => ({ Preferences }),
});

/** Settings of this device, for all customers. */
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

/** Returns undefined if the settings are missing or damaged. */
function parse(value: string | null): GlobalUserSettings | undefined {
  try {
    return (JSON.parse(value ?? 'null') as GlobalUserSettings | null) ?? undefined;
  } catch {
    return undefined;
  }
}
