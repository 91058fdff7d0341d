import { inject, Injectable, InjectionToken } from '@angular/core';
import { concatMap, filter, map, type MonoTypeOperatorFunction, type Observable, of, take, withLatestFrom } from 'rxjs';
import { OpsToggleModalService } from './ops-toggle-modal.service';
import type { OpsToggleCheck, OpsToggleStatus } from './ops-toggle-status';

export interface OpsToggleCheckResult {
  /** Whether there is a notice about the feature. */
  enabled: boolean;
  /** Whether the feature is closed. */
  blocking: boolean;
  /** Whether this check has shown a notice. */
  modalShown: boolean;
}

/** The source of an application's operational toggles. */
export interface OpsTogglingStrategy {
  getOpsToggle(key: string): Observable<OpsToggleStatus | undefined>;
  getOpsToggles(): Observable<Record<string, OpsToggleStatus>>;
}

export const OPS_TOGGLING_STRATEGY = new InjectionToken<OpsTogglingStrategy>('OpsTogglingStrategy');

/** Says which features have problems, and shows the notices about them. */
@Injectable({ providedIn: 'root' })
export class OpsTogglingService implements OpsTogglingStrategy {
  private readonly strategy = inject(OPS_TOGGLING_STRATEGY);
  private readonly modals = inject(OpsToggleModalService);

  /** Emits the notice about a feature, or undefined if there is none. */
  getOpsToggle(key: string): Observable<OpsToggleStatus | undefined> {
    return this.strategy.getOpsToggle(key);
  }

  /** Emits the notices about all features. */
  getOpsToggles(): Observable<Record<string, OpsToggleStatus>> {
    return this.strategy.getOpsToggles();
  }

  /** Shows the notice if there is one. Emits once, after it was closed. */
  checkWithModal(check: OpsToggleCheck): Observable<OpsToggleCheckResult> {
    const status$ = this.getOpsToggle(check.featureKey);
    const open$ = status$.pipe(filter((status) => !status?.blocking));
    return status$.pipe(
      take(1),
      concatMap((featureStatus) =>
        featureStatus
          ? this.modals.showOpsToggle({ ...check, featureStatus, open$ }).pipe(
              // The problem may have ended while the notice was open.
              withLatestFrom(status$),
              map(([{ modalShown }, now]) => ({
                enabled: true,
                blocking: featureStatus.blocking && !!now?.blocking,
                modalShown,
              })),
            )
          : of({ enabled: false, blocking: false, modalShown: false }),
      ),
    );
  }

  /** Passes values on unless the toggle blocks the feature. */
  checkWithModalOperator<T>(check: OpsToggleCheck): MonoTypeOperatorFunction<T> {
    return concatMap((value) =>
      this.checkWithModal(check).pipe(
        filter(({ blocking }) => !blocking),
        map(() => value),
      ),
    );
  }
}
