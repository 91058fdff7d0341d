import { type BudgetFeature, budgetPaths } from '../contract';

export const group: BudgetFeature = {
  routes: [
    {
      path: budgetPaths.groups,
      loadComponent: () => import('./category-group.page').then((m) => m.CategoryGroupPageComponent),
    },
  ],
};
