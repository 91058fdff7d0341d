import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

// Both addresses are the same page, so "back" leads out of it and not from one list to the first.
const loadPage = () => import('./favorites-page.component').then((m) => m.FavoritesPageComponent);

export const favorites: AppPart = {
  routes: [
    // Addresses that had pages of their own once.
    { path: 'favorites/v1', redirectTo: 'favorites' },
    { path: 'favorite-list', redirectTo: 'favorites' },
    { path: 'favorites', loadComponent: loadPage },
    { path: 'favorites/:listId', loadComponent: loadPage },
  ],
};
