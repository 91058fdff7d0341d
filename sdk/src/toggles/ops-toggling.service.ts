import { inject, Injectable, InjectionToken } from '@angular/core';
import { concatMap, filter, map, type MonoTypeOperatorFunction, type Observable, of, take, withLatestFrom } from 'rxjs';
import { OpsToggleModalService } from './ops-toggle-modal.service';
import type { OpsToggleCheck, OpsToggleStatus } from './ops-toggle-status';

export interface OpsToggleCheckResult {
  /** Whether something is wrong with the feature. */
  enabled: boolean;
  /** Whether the feature is closed. */
  blocking: boolean;
  /** Whether this check has shown a notice. */
  modalShown: boolean;
}

/** Where an application learns which features are disturbed. */
export interface OpsTogglingStrategy {
  getOpsToggle(key: string): Observable<OpsToggleStatus | undefined>;
  getOpsToggles(): Observable<Record<string, OpsToggleStatus>>;
}

export const OPS_TOGGLING_STRATEGY = new InjectionToken<OpsTogglingStrategy>('OpsTogglingStrategy');

/** Tells which features are disturbed, and shows the notice about it. */
@Injectable({ providedIn: 'root' })
export class OpsTogglingService implements OpsTogglingStrategy {
  private readonly strategy = inject(OPS_TOGGLING_STRATEGY);
  private readonly modals = inject(OpsToggleModalService);

  /** What is wrong with a feature; nothing while it runs normally. */
  getOpsToggle(key: string): Observable<OpsToggleStatus | undefined> {
    return this.strategy.getOpsToggle(key);
  }

  /** What is wrong with all features. */
  getOpsToggles(): Observable<Record<string, OpsToggleStatus>> {
    return this.strategy.getOpsToggles();
  }

  /** Shows the notice if there is one to show; gives one value, once it is closed. */
  checkWithModal(check: OpsToggleCheck): Observable<OpsToggleCheckResult> {
    const status$ = this.getOpsToggle(check.featureKey);
    const open$ = status$.pipe(filter((status) => !status?.blocking));
    return status$.pipe(
      take(1),
      concatMap((featureStatus) =>
        featureStatus
          ? this.modals.showOpsToggle({ ...check, featureStatus, open$ }).pipe(
              // The disturbance may have ended while its notice stood.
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

  /** Lets values through unless the toggle blocks. */
  checkWithModalOperator<T>(check: OpsToggleCheck): MonoTypeOperatorFunction<T> {
    return concatMap((value) =>
      this.checkWithModal(check).pipe(
        filter(({ blocking }) => !blocking),
        map(() => value),
      ),
    );
  }
}
