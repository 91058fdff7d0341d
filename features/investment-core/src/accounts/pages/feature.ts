/*
 * Declares the routes of the account pages, each with a component that is imported when its route
 * is first opened.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

export const accountPages: AppPart = {
  routes: [
    {
      path: 'investment-accounts/custody-accounts/v1/:id',
      // The v1 path has one segment more than the path below, so custody-accounts/v1/42 ends up
      // here and custody-accounts/42 at the newer page.
      loadComponent: () =>
        import('./custody-account-details-v1-page.component').then((m) => m.CustodyAccountDetailsV1PageComponent),
    },
    {
      path: 'investment-accounts/custody-accounts/:id',
      loadComponent: () =>
        import('./custody-account-details-page.component').then((m) => m.CustodyAccountDetailsPageComponent),
    },
    {
      path: 'investment-accounts/pool-accounts/:id',
      loadComponent: () =>
        import('./pool-account-details-page.component').then((m) => m.PoolAccountDetailsPageComponent),
    },
    {
      path: 'powers-of-attorney',
      loadComponent: () => import('./powers-of-attorney-page.component').then((m) => m.PowersOfAttorneyPageComponent),
    },
  ],
};
