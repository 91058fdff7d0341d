import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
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

/** Null while it is not known. */
type Availability = Observable<boolean | null>;
type GatewayFeature = Exclude<keyof typeof BanFeature, 'BOOKING' | 'INTERNAL_BENEFITS_PAGE'>;

/** What the customer may do: the app's toggles, the partner's own switches and the customer's segment decide together. */
@Injectable({ providedIn: 'root' })
export class FeatureAvailabilityService {
  private readonly http = inject(BancassuranceHttpService);
  private readonly store = inject(Store);
  private readonly toggles = inject(FeatureTogglingService);

  /** Switches that the partner did not tell; what they decide on counts as off. */
  readonly unread = signal<readonly BanFeature[]>([]);

  /** Who asks for it next asks the partner again. */
  forgetUnread(feature: BanFeature): void {
    this.unread.update((features) => features.filter((each) => each !== feature));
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

  /** Answers once all of the features are known. */
  getFeatureAvailability(features: readonly BanFeature[]): Observable<FeatureAvailability> {
    return combineLatest(features.map((feature) => this.isAvailable(feature))).pipe(
      filter((values): values is boolean[] => !values.includes(null)),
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

  /** The partner has a switch of the feature's name. */
  _isAvailable(name: GatewayFeature): Availability {
    return this.toggles.isFeatureEnabled(BanFeature[name]).pipe(
      switchMap((isOn) =>
        isOn
          ? this.http.getFeatureAvailability(name).pipe(
              map(({ isAvailable }) => isAvailable),
              catchError(() => {
                this.unread.update((features) => [...features, BanFeature[name]]);
                return of(false);
              }),
            )
          : of(false),
      ),
      startWith(null),
    );
  }

  /** Whether customers of this segment may send no leads; so it is when nobody can tell. */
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
