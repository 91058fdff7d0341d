/*
 * Decides whether the customer goes on or is first sent to an onboarding page. It asks the gateway
 * only if the store doesn't already rule out a task, passes the answer on to the store, and
 * remembers in tab storage which types were shown. An error or a timeout lets the customer
 * through.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { tabStorage } from '@tx-q7700/corvelle-sdk';
import { catchError, first, map, of, switchMap } from 'rxjs';
import { GetNavigationSuccess, NavigationType } from './contract';
import { NavigationService } from './navigation.service';
import { shouldFetchNavigationRule } from './navigation.store';

const SHOWN_KEY = 'dk.tmq.onboarding-shown';

/**
 * A type without an entry here has no route, so the guard lets the customer pass.
 */
const onboardingRoutes: Partial<Record<NavigationType, string>> = {
  [NavigationType.NETBANK]: 'login/onboarding',
  [NavigationType.ONBOAPPMOB]: 'login/onboarding/app',
  [NavigationType.ONBOAPPTAB]: 'login/onboarding/app',
  [NavigationType.NEWUSRONBW]: 'login/new-user-onboarding',
  [NavigationType.NEWUSRONBM]: 'login/new-user-onboarding/app',
  [NavigationType.NEWUSRONBT]: 'login/new-user-onboarding/app',
};

/** Shows each unfinished onboarding once. The gateway may learn late, or never, that it was finished. */
export const onboardingNavigationGuard: CanActivateFn = () => {
  const navigation = inject(NavigationService);
  const router = inject(Router);
  const store = inject(Store);
  return store.select(shouldFetchNavigationRule).pipe(
    first(),
    switchMap((shouldFetch) => (shouldFetch ? navigation.getNavigation() : of(undefined))),
    map((answer) => {
      const pending = answer?.body || {};
      // If there is no task, the guards of the pages need not ask again.
      if (answer) store.dispatch(GetNavigationSuccess({ navigation: pending }));
      const { navigationType, status } = pending;
      const route = navigationType && onboardingRoutes[navigationType];
      // The types are kept as one text, for example 'ONBOAPPTAB,NEWUSRONBT' after two onboardings.
      const shown = tabStorage.getItem(SHOWN_KEY)?.split(',') ?? [];
      if (!route || status !== 'INPROGRESS' || shown.includes(navigationType)) return true;
      // Stored before the navigation starts, so a guard that runs again for the new page already
      // finds the type and returns true.
      tabStorage.setItem(SHOWN_KEY, [...shown, navigationType].join());
      // 'login/onboarding/app' becomes ['/', 'login', 'onboarding', 'app']. Returning false
      // cancels the navigation that was under way.
      void router.navigate(['/', ...route.split('/')]);
      return false;
    }),
    catchError(() => of(true)),
  );
};
