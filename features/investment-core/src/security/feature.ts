/*
 * Declares the routes of the security and index pages, each of which imports its component only
 * when the route is first needed.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

export const security: AppPart = {
  routes: [
    {
      path: 'securities/security/v1/:securityId',
      loadComponent: () => import('./security-details-page-v1.component').then((m) => m.SecurityDetailsPageV1Component),
    },
    {
      path: 'securities/security/:securityId',
      loadComponent: () => import('./security-details-page.component').then((m) => m.SecurityDetailsPageComponent),
    },
    {
      path: 'securities/index/:indexId',
      // The parameter is called indexId here, so code that reads it cannot use securityId.
      loadComponent: () => import('./index-details-page.component').then((m) => m.IndexDetailsPageComponent),
    },
  ],
};
