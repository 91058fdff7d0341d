import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, of } from 'rxjs';
import { BIOMETRICS_PLUGIN, type BiometryType } from './biometrics-plugin';

const KEY = 'pincode';

export interface BiometricLoginSettings {
  /** The phone offers it. */
  readonly isAvailable: boolean;
  /** The customer wants it. */
  readonly isEnabled: boolean;
  /** It can stand in for the PIN. */
  readonly isEnabledOnLogin: boolean;
  readonly biometricsTypeIcon: BiometryType;
  readonly biometricsTypeTranslation: string;
}

/** Keeps the PIN where only the customer's face, iris or finger can reach it. */
@Injectable({ providedIn: 'root' })
export class BiometricsSecuredStorage {
  private readonly platform = inject(Platform);
  private readonly plugin = inject(BIOMETRICS_PLUGIN).plugin;
  private readonly translate = inject(TranslateService);

  getLoginSettings(): Observable<BiometricLoginSettings> {
    return of({
      isAvailable: false,
      isEnabled: false,
      isEnabledOnLogin: false,
      biometricsTypeIcon: 'touch-id',
      biometricsTypeTranslation: '',
    });
  }

  async getPincode(): Promise<string | undefined> {
    const reason = this.translate.instant('login-pincode.biometrics-reason');
    return (await this.plugin.get({ keyName: KEY, reason })).data;
  }
}
