import { type BudgetFeature, BudgetRoute } from '../contract';

export const base: BudgetFeature = {
  routes: [
    {
      path: BudgetRoute.help,
      loadComponent: () => import('./components/budget-help.page').then((m) => m.BudgetHelpPage),
    },
  ],
};
