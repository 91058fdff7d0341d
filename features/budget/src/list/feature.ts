/*
 * Makes the list the default page of its part and loads its code only when the route is opened.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

export const list: AppPart = {
  routes: [
    { path: '', pathMatch: 'full', loadComponent: () => import('./budget-list.page').then((m) => m.BudgetListPage) },
  ],
};
