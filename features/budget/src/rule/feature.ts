/*
 * Lazily loads the page of a category's rule when its route is first opened.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { budgetPaths } from '../contract';

export const rule: AppPart = {
  routes: [
    { path: budgetPaths.rule, loadComponent: () => import('./rule.page').then((m) => m.RuleDetailsPageComponent) },
  ],
};
