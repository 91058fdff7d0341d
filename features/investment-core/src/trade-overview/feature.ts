import type { InvestmentFeature } from '../contract';

export const tradeOverview: InvestmentFeature = {
  routes: [
    {
      path: 'trade-overview',
      loadComponent: () => import('./trade-overview-page.component').then((m) => m.TradeOverviewPageComponent),
    },
  ],
};
