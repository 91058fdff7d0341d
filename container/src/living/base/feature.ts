/*
 * Loads the pages below `living` only when first visited, and declares a toggle for the loans
 * summary, limited to listed banks.
 */
import type { Feature } from '../../core/contract';

export const livingBase: Feature = {
  routes: [{ path: 'living', loadChildren: () => import('../routes').then((m) => m.livingRoutes) }],
  toggles: {
    'qz-living.loans-summary-qz-norrvind': {
      title: 'Summary of loans from the gateway for homes and loans',
      enabled: { staging: true, production: true },
      overridableByUser: true,
      onlyForBanks: ['kelvorabank'],
    },
  },
};
