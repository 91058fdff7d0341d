import type { Feature } from '../../core/contract';
import { legacyBudgetToggle } from './toggle';

/**
 * The budgets of before, which only old links still open: customers plan by `features/budget`, to which the menu leads.
 */
export const budget: Feature = {
  routes: [
    { path: 'budget-overview', loadChildren: () => import('./routes').then((m) => m.budgetOverviewRoutes) },
    { path: 'budget', loadChildren: () => import('./routes').then((m) => m.budgetRoutes) },
    {
      path: 'budget-web-redirect',
      loadComponent: () => import('./budget-web-redirect.component').then((m) => m.BudgetWebRedirectComponent),
    },
  ],
  toggles: {
    [legacyBudgetToggle]: {
      title: 'Budgets from the addresses that they had before',
      enabled: { staging: false, production: false },
      overridableByUser: true,
    },
  },
};
