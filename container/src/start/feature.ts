/*
 * Registers the settings route, the menu tab and the menu entry that links to the settings. Both
 * modules are imported only when the router needs their routes.
 */
import type { Feature } from '../core/contract';

export const start: Feature = {
  routes: [
    { path: 'settings', loadChildren: () => import('./settings/settings.module').then((m) => m.SettingsModule) },
  ],
  tabRoutes: [
    {
      path: 'menu',
      pathMatch: 'full',
      loadChildren: () => import('./menu/menu-routing.module').then((m) => m.MenuRoutingModule),
    },
  ],
  menu: [
    {
      place: 510,
      item: {
        id: 'settings',
        title: 'menu.settings',
        icon: 'cog',
        link: { relativeLink: '/tmq/settings', mobileLink: 'settings' },
      },
    },
  ],
};
