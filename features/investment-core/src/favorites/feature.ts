import type { InvestmentFeature } from '../contract';

export const favorites: InvestmentFeature = {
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
