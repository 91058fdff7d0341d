import { inject, Injectable } from '@angular/core';
import { maybe, record, text, understand } from '@tx-q7700/corvelle-sdk';
import { catchError, map, type Observable, of, shareReplay } from 'rxjs';
import { ENVIRONMENT, GatewayClient, HttpHeaderService, scalingRetry } from '../../core/contract';

const partnership = record<{ insuranceProvider?: { name: string } }>({
  insuranceProvider: maybe(record({ name: text })),
});

/** Loads the names that appear in the texts of the settings. */
@Injectable({ providedIn: 'root' })
export class ProfileSettingsService {
  private readonly bankName = inject(ENVIRONMENT).bank.name;
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  /** The names of the bank and its insurance partner. The partner's name is undefined if the request fails. */
  getBanPermissionInterpolationValues(): Observable<{ bankName: string; insuranceProviderName: string | undefined }> {
    return this.gateway.get('ban/bancassurance/partnership', { headers: this.headers.getVersionHeader('1') }).pipe(
      scalingRetry({ excludedStatusCodeFamilies: [400] }),
      understand(partnership),
      catchError(() => of(undefined)),
      map((answer) => ({
        bankName: this.bankName,
        insuranceProviderName: answer?.insuranceProvider?.name,
      })),
      shareReplay(1),
    );
  }
}
