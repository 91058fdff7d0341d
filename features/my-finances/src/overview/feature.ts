import type { MyFinancesFeature } from '../contract';

export const overview: MyFinancesFeature = {
  routes: [
    {
      // Also beside a modal: with `pathMatch: 'full'` there would be no page behind it.
      path: '',
      loadComponent: () => import('./my-finances-overview.component').then((m) => m.MyFinancesOverviewComponent),
    },
  ],
};
