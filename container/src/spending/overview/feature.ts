import type { Feature } from '../../core/contract';

export const spendingOverview: Feature = {
  routes: [{ path: 'spending/overview', loadChildren: () => import('./routes').then((m) => m.spendingOverviewRoutes) }],
};
