import type { BudgetFeature } from '../contract';

export const list: BudgetFeature = {
  routes: [
    { path: '', pathMatch: 'full', loadComponent: () => import('./budget-list.page').then((m) => m.BudgetListPage) },
  ],
};
