import type { Feature } from '../../core/contract';

export const currency: Feature = {
  routes: [{ path: 'currency', loadChildren: () => import('./currency.module').then((m) => m.CurrencyModule) }],
  menu: [
    {
      place: 130,
      item: {
        id: 'currency',
        title: 'currency.title',
        icon: 'banknotes',
        link: { relativeLink: '/tmq/currency', mobileLink: 'currency' },
      },
    },
  ],
};
