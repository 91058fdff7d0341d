/*
 * Turns the container's latest dynamic properties into observables of toggles. The source is a
 * `BehaviorSubject`, so a subscriber gets the current toggles at once and new ones whenever the
 * container passes a record. A missing record counts as empty: an unknown feature is then off, and
 * an unknown operational toggle is `undefined`.
 */
import { inject, Injectable } from '@angular/core';
import { distinctUntilChanged, map, type Observable, shareReplay } from 'rxjs';
import type { FeatureTogglingStrategy } from '../toggles/feature-toggling.service';
import type { OpsToggleStatus } from '../toggles/ops-toggle-status';
import type { OpsTogglingStrategy } from '../toggles/ops-toggling.service';
import { DYNAMIC_MODULE_PROPS } from './module-props';

/**
 * With `refCount`, the last subscriber to leave also ends the subscription to the source, so a
 * later one starts from the current value and not from an old replay.
 */
const shareLatest = <T>() => shareReplay<T>({ bufferSize: 1, refCount: true });

/** Reads the feature toggles from the properties that the container passed last. */
@Injectable({ providedIn: 'root' })
export class DynamicPropsFeatureToggleStrategy implements FeatureTogglingStrategy {
  private readonly toggles = inject(DYNAMIC_MODULE_PROPS).pipe(
    map(({ toggles }) => toggles ?? {}),
    shareLatest(),
  );

  getFeatureToggles(): Observable<Record<string, boolean>> {
    return this.toggles;
  }

  isFeatureEnabled(key: string): Observable<boolean> {
    return this.toggles.pipe(
      map((toggles) => !!toggles[key]),
      shareLatest(),
    );
  }
}

/** Reads the operational toggles from the properties that the container passed last. */
@Injectable({ providedIn: 'root' })
export class DynamicPropsOpsToggleStrategy implements OpsTogglingStrategy {
  private readonly toggles = inject(DYNAMIC_MODULE_PROPS).pipe(
    map(({ opsToggles }) => opsToggles ?? {}),
    shareLatest(),
  );

  getOpsToggles(): Observable<Record<string, OpsToggleStatus>> {
    return this.toggles;
  }

  /**
   * A new record with the same status for this key emits nothing, as long as the status is
   * identical by `===`.
   */
  getOpsToggle(key: string): Observable<OpsToggleStatus | undefined> {
    return this.toggles.pipe(
      map((toggles): OpsToggleStatus | undefined => toggles[key]),
      distinctUntilChanged(),
      shareLatest(),
    );
  }
}
