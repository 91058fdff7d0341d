import { type BudgetFeature, budgetPaths } from '../contract';

export const transactions: BudgetFeature = {
  routes: [
    {
      path: budgetPaths.transactions,
      loadComponent: () => import('./transactions.page').then((m) => m.BudgetTransactionsPage),
    },
  ],
};
