/*
 * Declares, as plain data, what the living area adds to the app: a route, a menu entry, icons and
 * a toggle. The dynamic import loads the route module separately from this one. The menu entry
 * refers to its icon by name, so 'residence' must match the name in the icon list.
 */
import { BankNumber } from '@tx-q7700/config';
import type { Feature } from '../core/contract';

export const living: Feature = {
  routes: [{ path: 'living', loadChildren: () => import('./routes').then((m) => m.livingRoutes) }],
  menu: [
    {
      place: 310,
      item: {
        id: 'living',
        title: 'livingSite_title',
        icon: 'residence',
        isCustom: true,
        link: { relativeLink: '/tmq/living/site', mobileLink: 'living/site', alternativeLinks: ['/living/'] },
        toggles: [{ key: 'showForBanks', value: [BankNumber.KELVORABANK] }],
      },
    },
  ],
  icons: [
    { name: 'residence', svg: 'assets/qz-living/icons/residence.svg' },
    { name: 'calculator', svg: 'assets/qz-living/icons/calculator.svg' },
  ],
  toggles: {
    'qz-living.loans-summary-qz-norrvind': {
      title: 'Summary of loans from the gateway for homes and loans',
      enabled: { staging: true, production: true },
      overridableByUser: true,
      onlyForBanks: ['kelvorabank'],
    },
  },
};
