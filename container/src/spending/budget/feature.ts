import type { Feature } from '../../core/contract';
import { legacyBudgetToggle } from './toggle';

/** The old pages for budgets, which only old links open. The menu opens the new ones, `features/budget`. */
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
