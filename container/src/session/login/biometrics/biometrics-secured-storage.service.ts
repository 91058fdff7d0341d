import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { inTime } from '@tx-q7700/corvelle-sdk';
import { from, type Observable } from 'rxjs';
import { GlobalUserSettingsService } from '../../../core';
import { type BiometricsSettings, BiometryType } from '../../../core/contract';
import { LOGIN_PLUGINS } from '../native-plugins';

const KEY = 'pincode';

interface BiometricLoginSettings extends BiometricsSettings {
  readonly biometricsTypeIcon: `${BiometryType}`;
  readonly biometricsTypeTranslation: string;
}

const NAMES: Readonly<Record<`${BiometryType}`, string>> = {
  'face-id': 'biometrics.face-id',
  'iris-id': 'biometrics.iris-id',
  'touch-id': 'biometrics.touch-id',
};

/**
 * Stores the PIN so that only the customer's face, iris or finger can unlock it. The customer turns this on in the
 * settings. The next login by PIN stores the code, and from then on he can log in with biometrics.
 */
@Injectable({ providedIn: 'root' })
export class BiometricsSecuredStorage {
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly plugin = inject(LOGIN_PLUGINS).Biometrics;
  private readonly settings = inject(GlobalUserSettingsService);
  private readonly translate = inject(TranslateService);
  private isRefused = false;

  /** The phone's biometrics and the customer's settings. They are read each time. */
  getLoginSettings(): Observable<BiometricLoginSettings> {
    return from(this.readLoginSettings());
  }

  async setEnabled(isEnabled: boolean): Promise<void> {
    await this.settings.storeBiometrics({ isAvailable: true, isEnabled, isEnabledOnLogin: false });
    await this.plugin.delete({ keyName: KEY });
  }

  /** Stores the code if the customer has turned biometrics on and no usable code is stored yet. */
  async storePincode(pinCode: string): Promise<void> {
    const { isAvailable, isEnabled, isEnabledOnLogin } = await this.readLoginSettings();
    if (!isAvailable || !isEnabled || (isEnabledOnLogin && !this.isRefused)) return;
    // The phone may report an error if nothing is stored yet.
    await this.plugin.delete({ keyName: KEY }).catch(() => undefined);
    await this.plugin.store({ keyName: KEY, data: pinCode });
    await this.settings.storeBiometrics({ isAvailable, isEnabled, isEnabledOnLogin: true });
    this.isRefused = false;
  }

  /**
   * Asks for the customer's face, iris or finger. Rejects if he cancels or isn't recognised, or if the phone has lost
   * or locked the code.
   */
  async getPincode(): Promise<string> {
    const reason = this.translate.instant('login-pincode.biometrics-reason');
    try {
      const { data } = await this.plugin.get({ keyName: KEY, reason });
      if (!data) throw new Error('The phone has lost the code');
      return data;
    } catch (error) {
      // The phone may have a new face enrolled, which can't unlock the stored code. Remember that: the next login by
      // PIN stores the code again.
      this.isRefused = true;
      throw error;
    }
  }

  private async readLoginSettings(): Promise<BiometricLoginSettings> {
    const type = this.isPhone
      ? (await inTime(this.plugin.getType()).catch(() => ({ type: undefined }))).type
      : undefined;
    const { isEnabled, isEnabledOnLogin } = (await this.settings.getSettings()).biometrics;
    return {
      isAvailable: !!type,
      isEnabled: !!type && isEnabled,
      isEnabledOnLogin: !!type && isEnabledOnLogin,
      biometricsTypeIcon: type ?? BiometryType.TOUCH_ID,
      biometricsTypeTranslation: type ? this.translate.instant(NAMES[type]) : '',
    };
  }
}
