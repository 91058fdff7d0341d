import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

export const overview: AppPart = {
  routes: [
    {
      // Don't set `pathMatch: 'full'`: the overview would then be missing behind an open modal.
      path: '',
      loadComponent: () => import('./my-finances-overview.component').then((m) => m.MyFinancesOverviewComponent),
    },
  ],
};
