import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

export const discovery: AppPart = {
  routes: [
    {
      path: 'search',
      loadComponent: () => import('./security-search-page.component').then((m) => m.SecuritySearchPageComponent),
    },
    {
      path: 'security-lists/:id',
      loadComponent: () => import('./security-list-page.component').then((m) => m.SecurityListPageComponent),
    },
    {
      path: 'country/:id',
      loadComponent: () => import('./country-list-page.component').then((m) => m.CountryListPageComponent),
    },
    {
      path: 'themes/:id',
      loadComponent: () => import('./theme-page.component').then((m) => m.ThemePageComponent),
    },
  ],
};
