/*
 * Contributes the application's own icons and its first page, whose code is loaded only when the
 * route is opened.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { icons } from './icons';

export const start: AppPart = {
  icons,
  routes: [
    {
      path: '',
      pathMatch: 'full',
      loadComponent: () => import('./risk-insurance.component').then((m) => m.RiskInsuranceComponent),
    },
  ],
};
