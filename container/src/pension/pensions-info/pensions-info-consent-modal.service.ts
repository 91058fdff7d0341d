/*
 * Opens the consent dialog for PensionsInfo and turns its outcome into a boolean. One entry runs
 * the operational check for pensions first; the other skips it, for callers that have already made
 * it.
 */
import { inject, Injectable } from '@angular/core';
import { OpsTogglingService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { defer, firstValueFrom, map, NEVER, type Observable, switchMap, tap } from 'rxjs';
import { FeatureKeys } from '../../core/contract';
import { PensionsInfoConsentComponent } from './pensions-info-consent.component';

@Injectable({ providedIn: 'root' })
export class PensionsInfoConsentModalService {
  private readonly opsToggles = inject(OpsTogglingService);
  private readonly overlays = inject(Overlays);
  private readonly pensionLogService = inject(TelemetryService);

  /** Resolves to whether the customer consents. Never resolves if an operational notice blocks pensions. */
  openAcquireConsentModal(): Promise<boolean> {
    // While pensions are blocked, NEVER keeps the stream open without a value. An empty stream
    // would make `firstValueFrom` reject.
    return firstValueFrom(
      this.opsToggles
        .checkWithModal({ featureKey: FeatureKeys.Pension })
        .pipe(switchMap(({ blocking }) => (blocking ? NEVER : this.acquireConsent()))),
    );
  }

  acquireConsent(): Observable<boolean> {
    // `defer` delays the log entry and the dialog until someone subscribes. A dialog closed
    // without a value counts as a refusal, because `Boolean(undefined)` is false.
    return defer(() => {
      this.pensionLogService.trackMessage('Opening Pensionsinfo consent modal');
      return this.overlays.showModal<boolean>({ component: PensionsInfoConsentComponent, flavor: 'modal' }).closed;
    }).pipe(
      map(Boolean),
      tap((isGiven) =>
        this.pensionLogService.trackMessage(
          isGiven
            ? 'User gave Pensionsinfo consent. Closing consent Modal.'
            : 'User cancelled Pensionsinfo consent modal (did not give consent)',
        ),
      ),
    );
  }
}
