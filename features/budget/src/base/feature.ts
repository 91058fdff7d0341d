/*
 * Registers the help route, whose page is loaded only when the customer first opens it.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { BudgetRoute } from '../contract';

export const base: AppPart = {
  routes: [
    {
      path: BudgetRoute.help,
      loadComponent: () => import('./components/budget-help.page').then((m) => m.BudgetHelpPage),
    },
  ],
};
