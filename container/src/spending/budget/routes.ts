/*
 * Maps the addresses of the budget pages to modules that are fetched when a page is first needed.
 * `provideBudgetData()` stands on the parent route of a budget, so its child pages share the same
 * store setup. An address without a budget's id is redirected to the start page.
 */
import type { Routes } from '@angular/router';
import { loadTransactionDetails } from '../../accounts';
import { provideBudgetData } from './store/provide-budget-data';

/** The start page of budgets. */
export const budgetOverviewRoutes: Routes = [
  {
    path: '',
    providers: [provideBudgetData()],
    loadChildren: () => import('./overview/budget-overview.module').then((m) => m.BudgetOverviewModule),
  },
];

/** The pages of one budget: main categories, sub-categories, plan and transactions. */
export const budgetRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/tmq/budget-overview' },
  {
    path: ':budgetId',
    providers: [provideBudgetData()],
    children: [
      {
        path: '',
        pathMatch: 'full',
        // An empty path would match as a prefix of any address; `full` limits it to addresses that
        // end after the budget's id.
        loadChildren: () =>
          import('./main-categories/budget-main-categories.module').then((m) => m.BudgetMainCategoriesModule),
      },
      {
        path: ':mainCategoryId',
        pathMatch: 'full',
        loadChildren: () => import('./categories/budget-categories.module').then((m) => m.BudgetCategoriesModule),
      },
      {
        path: ':mainCategoryId/:categoryId',
        pathMatch: 'full',
        // With `full` on its siblings, "12/2/201" passes by `:mainCategoryId`, which would leave
        // "201" over, and arrives here.
        loadChildren: () => import('./plan/budget-plan.module').then((m) => m.BudgetPlanModule),
      },
      {
        path: ':mainCategoryId/:categoryId/transactions',
        pathMatch: 'full',
        loadChildren: () => import('./transactions/budget-transactions.module').then((m) => m.BudgetTransactionsModule),
      },
      {
        path: ':mainCategoryId/:categoryId/transactions/:transactionId',
        pathMatch: 'full',
        loadChildren: loadTransactionDetails,
      },
    ],
  },
];
