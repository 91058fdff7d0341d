/*
 * Registers the page's route, link and toggle; the link encodes both values, so a slash in
 * `publicId` can't split the path.
 */
import type { Feature } from '../../core/contract';

/** The page with an account's transactions. */
export const accountList: Feature = {
  microRoutes: [
    {
      path: 'micro/transactions/:publicId',
      pathMatch: 'full',
      // The dynamic import loads the page's code only when the route is first needed.
      loadChildren: () => import('./routes').then((m) => m.accountListRoutes),
    },
  ],
  navigationIds: {
    'micro.transactions': ({ publicId, backUrl }) =>
      `/tmq/for-you/micro/transactions/${encodeURIComponent(publicId)}?backUrl=${encodeURIComponent(backUrl)}`,
  },
  toggles: {
    'transactions.category.show-weight-for-category': { enabled: { staging: false, production: false } },
  },
};
