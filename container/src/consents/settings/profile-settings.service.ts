import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, of, shareReplay } from 'rxjs';
import { ENVIRONMENT, GatewayClient, HttpHeaderService, scalingRetry } from '../../core/contract';

interface Partnership {
  insuranceProvider?: { name: string };
}

/** What the texts of the settings have to name. */
@Injectable({ providedIn: 'root' })
export class ProfileSettingsService {
  private readonly bankName = inject(ENVIRONMENT).bank.name;
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  /** The bank and its insurance partner; without an answer the partner stays unnamed. */
  getBanPermissionInterpolationValues(): Observable<{ bankName: string; insuranceProviderName: string | undefined }> {
    return this.gateway
      .get<Partnership>('ban/bancassurance/partnership', { headers: this.headers.getVersionHeader('1') })
      .pipe(
        scalingRetry({ excludedStatusCodeFamilies: [400] }),
        catchError(() => of(null)),
        map((partnership) => ({
          bankName: this.bankName,
          insuranceProviderName: partnership?.insuranceProvider?.name,
        })),
        shareReplay(1),
      );
  }
}
