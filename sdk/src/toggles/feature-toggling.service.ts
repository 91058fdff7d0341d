import { inject, Injectable, InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';

/** Where an application learns which features are on. */
export interface FeatureTogglingStrategy {
  isFeatureEnabled(key: string): Observable<boolean>;
  getFeatureToggles(): Observable<Record<string, boolean>>;
}

export const FEATURE_TOGGLING_STRATEGY = new InjectionToken<FeatureTogglingStrategy>('FeatureTogglingStrategy');

/** Tells which features are on. */
@Injectable({ providedIn: 'root' })
export class FeatureTogglingService implements FeatureTogglingStrategy {
  private readonly strategy = inject(FEATURE_TOGGLING_STRATEGY);

  /** Whether a feature is on: now and after every change, also when the value is the same. */
  isFeatureEnabled(key: string): Observable<boolean> {
    return this.strategy.isFeatureEnabled(key);
  }

  /** Gives all features; a key that is missing is off. */
  getFeatureToggles(): Observable<Record<string, boolean>> {
    return this.strategy.getFeatureToggles();
  }
}
