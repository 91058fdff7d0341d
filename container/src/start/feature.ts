import type { Feature } from '../core/contract';

export const start: Feature = {
  tabRoutes: [
    {
      path: 'menu',
      pathMatch: 'full',
      loadChildren: () => import('./menu/menu-routing.module').then((m) => m.MenuRoutingModule),
    },
  ],
};
