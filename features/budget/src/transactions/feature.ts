/*
 * Lazily loads the page with a budget's transactions when its route is first opened.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { budgetPaths } from '../contract';

export const transactions: AppPart = {
  routes: [
    {
      path: budgetPaths.transactions,
      loadComponent: () => import('./transactions.page').then((m) => m.BudgetTransactionsPage),
    },
  ],
};
