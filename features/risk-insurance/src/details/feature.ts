/*
 * Maps details/:id to the details page, whose code is fetched on the first visit.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

export const details: AppPart = {
  routes: [
    {
      path: 'details/:id',
      loadComponent: () => import('./insurance-details-page.component').then((m) => m.InsuranceDetailsPageComponent),
    },
  ],
};
