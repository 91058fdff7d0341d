import { lineDrawing } from '@tx-q7700/kit';
import { type Feature, MenuDeviceType } from '../../core/contract';

const on = { staging: true, production: true };

export const destination: Feature = {
  tabRoutes: [
    {
      path: 'payment',
      pathMatch: 'full',
      loadComponent: () => import('./entry/payment-type-list.component').then((m) => m.PaymentTypeListComponent),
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
    'micro.transfer.save-recipient': { title: 'Save recipients of transfers', enabled: on, overridableByUser: true },
  },
  icons: [
    {
      name: 'scanner',
      svg: lineDrawing(
        'M4 8V6a2 2 0 0 1 2-2h2M16 4h2a2 2 0 0 1 2 2v2M20 16v2a2 2 0 0 1-2 2h-2M8 20H6a2 2 0 0 1-2-2v-2M4 12h16',
      ),
    },
  ],
};
