/*
 * Adds two lazily loaded pages as routes, and offers the root instance of `HomeService` under the
 * contract's token, so that users of either share one cache.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { HOME_SERVICE } from '../contract';
import { HomeService } from './home.service';

export const home: AppPart = {
  routes: [
    {
      path: '',
      pathMatch: 'full',
      loadComponent: () => import('./investment-home-page.component').then((m) => m.InvestmentHomePageComponent),
    },
    {
      path: 'portfolio',
      loadComponent: () => import('./portfolio-page.component').then((m) => m.PortfolioPageComponent),
    },
  ],
  providers: [{ provide: HOME_SERVICE, useExisting: HomeService }],
};
