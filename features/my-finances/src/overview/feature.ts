import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

export const overview: AppPart = {
  routes: [
    {
      // Also beside a modal: with `pathMatch: 'full'` there would be no page behind it.
      path: '',
      loadComponent: () => import('./my-finances-overview.component').then((m) => m.MyFinancesOverviewComponent),
    },
  ],
};
