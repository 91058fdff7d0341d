import type { Feature } from '../../core/contract';

export const budget: Feature = {
  routes: [
    { path: 'budget-overview', loadChildren: () => import('./routes').then((m) => m.budgetOverviewRoutes) },
    { path: 'budget', loadChildren: () => import('./routes').then((m) => m.budgetRoutes) },
  ],
};
