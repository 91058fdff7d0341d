/*
 * Describes the route 'spending' and the menu item that leads to it. The guard and the toggle key
 * in the route's data belong together.
 */
import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { type Feature, FeatureKeys } from '../../core/contract';

export const feed: Feature = {
  routes: [
    {
      path: 'spending',
      canActivate: [OpsToggleGuard],
      data: { opsToggle: FeatureKeys.Spending },
      // The import() keeps these pages out of the first bundle.
      loadChildren: () => import('./spending-feature.module').then((m) => m.SpendingFeatureModule),
    },
  ],
  menu: [
    {
      place: 220,
      item: {
        id: 'spending',
        title: 'menu.spending',
        icon: 'moneybag',
        link: { relativeLink: '/tmq/spending', mobileLink: 'spending' },
      },
    },
  ],
};
