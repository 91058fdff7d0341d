import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { emitIfLate, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import {
  catchError,
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  type Observable,
  of,
  startWith,
  switchMap,
  tap,
} from 'rxjs';
import { BancassuranceHttpService } from './bancassurance-http.service';
import { BancassuranceActions, BancassuranceSelectors, BanFeature, type FeatureAvailability } from './contract';

/** Null until it is known. */
type Availability = Observable<boolean | null>;
type GatewayFeature = Exclude<keyof typeof BanFeature, 'BOOKING' | 'INTERNAL_BENEFITS_PAGE'>;

/**
 * Says which features the customer can use. This depends on the app's toggles, the partner's switches and the
 * customer's segment.
 */
@Injectable({ providedIn: 'root' })
export class FeatureAvailabilityService {
  private readonly http = inject(BancassuranceHttpService);
  private readonly store = inject(Store);
  private readonly toggles = inject(FeatureTogglingService);

  /** Features whose switch could not be loaded from the partner. They count as switched off. */
  readonly failedFeatures = signal<readonly BanFeature[]>([]);

  /** Removes a failed feature, so that its switch can be loaded again. */
  forgetFailed(feature: BanFeature): void {
    this.failedFeatures.update((features) => features.filter((each) => each !== feature));
  }

  isAvailable(feature: BanFeature): Availability {
    switch (feature) {
      case BanFeature.LEAD:
        return this.isLeadFeatureAvailable();
      case BanFeature.BOOKING:
        return this.isBookingFeatureAvailable();
      case BanFeature.INTERNAL_BENEFITS_PAGE:
        return this.isInternalBenefitsPageAvailable();
      case BanFeature.MASTERCARD:
        return this._isAvailable('MASTERCARD');
      case BanFeature.CONTACT_ADVISOR:
        return this._isAvailable('CONTACT_ADVISOR');
      case BanFeature.INTERNAL_MASTERCARD_DETAILS_PAGE:
        return this._isAvailable('INTERNAL_MASTERCARD_DETAILS_PAGE');
      default:
        return of(false);
    }
  }

  /** Emits after all features are known. A feature counts as unavailable while its answer is late. */
  getFeatureAvailability(features: readonly BanFeature[]): Observable<FeatureAvailability> {
    const known = features.map((feature) =>
      this.isAvailable(feature).pipe(
        filter((value) => value !== null),
        emitIfLate(false),
      ),
    );
    return combineLatest(known).pipe(
      map((values) => Object.fromEntries(features.map((feature, index) => [feature, values[index]]))),
    );
  }

  isLeadFeatureAvailable(): Availability {
    return this.toggles
      .isFeatureEnabled(BanFeature.LEAD)
      .pipe(
        switchMap((isOn) =>
          isOn
            ? this.isBlocked().pipe(switchMap((isBlocked) => (isBlocked ? of(false) : this._isAvailable('LEAD'))))
            : of(false),
        ),
      );
  }

  isBookingFeatureAvailable(): Availability {
    return this.toggles.isFeatureEnabled(BanFeature.BOOKING);
  }

  isInternalBenefitsPageAvailable(): Availability {
    return this.toggles.isFeatureEnabled(BanFeature.INTERNAL_BENEFITS_PAGE);
  }

  /** Checks the toggle and then the partner's switch, which has the same name. */
  _isAvailable(name: GatewayFeature): Availability {
    return this.toggles.isFeatureEnabled(BanFeature[name]).pipe(
      switchMap((isOn) =>
        isOn
          ? this.http.getFeatureAvailability(name).pipe(
              map(({ isAvailable }) => isAvailable),
              catchError(() => {
                this.failedFeatures.update((features) => [...features, BanFeature[name]]);
                return of(false);
              }),
            )
          : of(false),
      ),
      startWith(null),
    );
  }

  /** True if customers of this segment can't send leads, or if that is unknown. */
  private isBlocked(): Observable<boolean> {
    return this.store.select(BancassuranceSelectors.leadStatus).pipe(
      tap(({ data, error, isLoading }) => {
        if (!data && !error && !isLoading) this.store.dispatch(BancassuranceActions.loadLeadStatus());
      }),
      filter(({ data, error }) => !!data || !!error),
      map(({ data, error }) => !!error || (data?.isBlocked ?? true)),
      distinctUntilChanged(),
    );
  }
}
