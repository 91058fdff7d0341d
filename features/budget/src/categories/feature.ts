import { type BudgetFeature, budgetPaths } from '../contract';

export const categories: BudgetFeature = {
  routes: [
    {
      path: budgetPaths.categories,
      loadComponent: () => import('./categories.page').then((m) => m.CategoriesPageComponent),
    },
  ],
};
