/*
 * Declares one route, which loads the category group page only when it is first opened.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { budgetPaths } from '../contract';

export const group: AppPart = {
  routes: [
    {
      path: budgetPaths.groups,
      loadComponent: () => import('./category-group.page').then((m) => m.CategoryGroupPageComponent),
    },
  ],
};
