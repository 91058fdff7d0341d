import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

export const favorites: AppPart = {
  routes: [
    // Addresses that had pages of their own once.
    { path: 'favorites/v1', redirectTo: 'favorites' },
    { path: 'favorite-list', redirectTo: 'favorites' },
    {
      path: 'favorites',
      loadComponent: () => import('./favorites-page.component').then((m) => m.FavoritesPageComponent),
    },
    {
      path: 'favorites/:listId',
      loadComponent: () => import('./favorites-page.component').then((m) => m.FavoritesPageComponent),
    },
  ],
};
