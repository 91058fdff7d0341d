import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { type Feature, FeatureKeys } from '../../core/contract';

export const spendingOverview: Feature = {
  routes: [
    {
      path: 'spending/overview',
      canActivate: [OpsToggleGuard],
      data: { opsToggle: FeatureKeys.Spending },
      loadChildren: () => import('./routes').then((m) => m.spendingOverviewRoutes),
    },
  ],
};
