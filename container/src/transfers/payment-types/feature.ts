/*
 * Registers the page of payment types: its lazily loaded tab route, its menu item, its navigation
 * id and the toggles for payments abroad. The menu link and the navigation id both contain the
 * full path, so a change of the route has to be repeated there.
 */
import { type Feature, MenuDeviceType } from '../../core/contract';

/**
 * Shared by both toggles, so an edit here changes the two together. PaymentStartService looks the
 * toggles up by the same keys as strings.
 */
const on = { staging: true, production: true };

export const paymentTypes: Feature = {
  tabRoutes: [
    {
      path: 'payment',
      pathMatch: 'full',
      loadComponent: () => import('./payment-type-list.component').then((m) => m.PaymentTypeListComponent),
    },
  ],
  menu: [
    {
      place: 110,
      item: {
        id: 'payment',
        title: 'payment.types.title',
        icon: 'swap',
        link: { relativeLink: '/tmq/payment' },
        // On phones this page is in the tab bar instead.
        toggles: [{ key: 'showOnlyForDevice', value: MenuDeviceType.Web }],
      },
    },
  ],
  navigationIds: { 'micro.transfer': () => '/tmq/payment' },
  toggles: {
    'micro.enable-international-transfer': { title: 'Payments abroad', enabled: on, overridableByUser: true },
    'micro.enable-international-transfer-native': {
      title: 'Payments abroad on phones',
      enabled: on,
      overridableByUser: true,
    },
  },
};
