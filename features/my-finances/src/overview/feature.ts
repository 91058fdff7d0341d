import type { MyFinancesFeature } from '../contract';

export const overview: MyFinancesFeature = {
  routes: [
    {
      path: '',
      pathMatch: 'full',
      loadComponent: () => import('./my-finances-overview.component').then((m) => m.MyFinancesOverviewComponent),
    },
  ],
};
