import { type BudgetFeature, budgetPaths } from '../contract';

export const rule: BudgetFeature = {
  routes: [
    { path: budgetPaths.rule, loadComponent: () => import('./rule.page').then((m) => m.RuleDetailsPageComponent) },
  ],
};
