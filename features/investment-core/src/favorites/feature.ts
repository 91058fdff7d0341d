import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

// Both routes use the same component, so that "back" leaves the page instead of returning to another list.
const loadPage = () => import('./favorites-page.component').then((m) => m.FavoritesPageComponent);

export const favorites: AppPart = {
  routes: [
    // Old addresses of pages that no longer exist.
    { path: 'favorites/v1', redirectTo: 'favorites' },
    { path: 'favorite-list', redirectTo: 'favorites' },
    { path: 'favorites', loadComponent: loadPage },
    { path: 'favorites/:listId', loadComponent: loadPage },
  ],
};
