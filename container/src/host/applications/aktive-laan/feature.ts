/*
 * Declares the page for active loans and its menu row, and ties both to the toggle `ACTIVE_LOANS`.
 * The row names the toggle, and the guard covers customers who come straight to the address.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { map } from 'rxjs';
import { FeatureKeys } from '../../../core/contract';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

const ACTIVE_LOANS = 'vantor.active-loans';

const page = featureRoute(
  'vantor-loans',
  '@tx-q7700/vantor-mf-aktive-laan',
  'vantor-mf-aktive-laan',
  FeatureKeys.VantorActiveLoans,
);

const whileActive: CanActivateFn = () => {
  const start = inject(Router).parseUrl('/tmq');
  const isActive = inject(FeatureTogglingService).isFeatureEnabled(ACTIVE_LOANS);
  // A `UrlTree` makes the router redirect, where `false` would only cancel. With the toggle off
  // the customer lands on `/tmq`.
  return isActive.pipe(map((isOn) => isOn || start));
};

/**
 * The spread keeps the guards that `featureRoute` set. If it set none, spreading them would throw
 * on import.
 */
export const aktiveLaan: ApplicationFeature = {
  application: 'vantor-mf-aktive-laan',
  routes: [{ ...page, canActivate: [...page.canActivate!, whileActive] }],
  menu: [
    {
      place: 340,
      item: {
        id: 'vantor-loans',
        title: 'menu.vantor-loans',
        icon: 'banknotes',
        link: { relativeLink: '/tmq/vantor-loans', mobileLink: 'vantor-loans' },
        toggles: [{ key: 'showIfFeatureActive', value: ACTIVE_LOANS }],
      },
    },
  ],
};
