import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

export const tradeOverview: AppPart = {
  routes: [
    {
      path: 'trade-overview',
      loadComponent: () => import('./trade-overview-page.component').then((m) => m.TradeOverviewPageComponent),
    },
  ],
};
