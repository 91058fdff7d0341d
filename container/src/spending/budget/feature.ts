import type { Feature } from '../../core/contract';

export const budget: Feature = {
  routes: [
    { path: 'budget-overview', loadChildren: () => import('./routes').then((m) => m.budgetOverviewRoutes) },
    { path: 'budget', loadChildren: () => import('./routes').then((m) => m.budgetRoutes) },
  ],
  menu: [
    {
      place: 245,
      item: {
        id: 'budget-overview',
        title: 'menu.budget-overview',
        icon: 'feedback',
        link: { relativeLink: '/tmq/budget-overview', mobileLink: 'budget-overview' },
      },
    },
  ],
};
