import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { combineLatest, EMPTY, filter, map, switchMap, take, timer, withLatestFrom } from 'rxjs';
import { type InvestmentPreferences, InvestmentPreferenceKey as Key } from '../../contract';
import { AppCoreService, EnvironmentService, InvestmentModalsService } from '../../shell';
import { INVESTMENT_HOME_SERVICE } from '../../gateway';

/** The delay before the question, in milliseconds, so that the customer sees the overview first. */
const DELAY = 2000;

/** Asks the customer once to rate the investment pages, on his second visit to the overview. Only on phones. */
export function offerInAppRating(): void {
  const home = inject(INVESTMENT_HOME_SERVICE);
  const modals = inject(InvestmentModalsService);
  const router = inject(Router);
  const isPhone = inject(EnvironmentService).isPlatform('ios', 'android');

  const callback = (result: InvestmentPreferences) => {
    home.saveOverviewSettings(result);
    if (result[Key.appRatingRating]) modals.showModal('IN_APP_RATING_THANK_YOU');
  };
  combineLatest([home.overviewVisits$, inject(AppCoreService).isVisible$])
    .pipe(
      withLatestFrom(home.loadedOverview$, inject(FeatureTogglingService).isFeatureEnabled('cx3.in-app-rating.v2')),
      map(
        ([[visits, isVisible], overview, isOn]) =>
          isOn && visits >= 2 && isVisible && overview?.preferences[Key.appRatingDisplayed] === false && isPhone,
      ),
      switchMap((isDue) => (isDue ? timer(DELAY) : EMPTY)),
      filter(() => router.url === '/'),
      take(1),
      takeUntilDestroyed(),
    )
    .subscribe(() => modals.showModal('IN_APP_RATING', { modalConfig: { componentProps: { callback } } }));
}
