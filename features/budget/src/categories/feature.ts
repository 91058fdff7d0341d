/*
 * Adds the route of the categories page, whose code is loaded when the route is first opened.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { budgetPaths } from '../contract';

export const categories: AppPart = {
  routes: [
    {
      path: budgetPaths.categories,
      loadComponent: () => import('./categories.page').then((m) => m.CategoriesPageComponent),
    },
  ],
};
