import { inject, Injectable, InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';

/** The source of an application's feature toggles. */
export interface FeatureTogglingStrategy {
  isFeatureEnabled(key: string): Observable<boolean>;
  getFeatureToggles(): Observable<Record<string, boolean>>;
}

export const FEATURE_TOGGLING_STRATEGY = new InjectionToken<FeatureTogglingStrategy>('FeatureTogglingStrategy');

/** Says which features are on. */
@Injectable({ providedIn: 'root' })
export class FeatureTogglingService implements FeatureTogglingStrategy {
  private readonly strategy = inject(FEATURE_TOGGLING_STRATEGY);

  /** Emits whether a feature is on, now and after every change of the toggles, even if the value is the same. */
  isFeatureEnabled(key: string): Observable<boolean> {
    return this.strategy.isFeatureEnabled(key);
  }

  /** Emits all features. A missing key means off. */
  getFeatureToggles(): Observable<Record<string, boolean>> {
    return this.strategy.getFeatureToggles();
  }
}
