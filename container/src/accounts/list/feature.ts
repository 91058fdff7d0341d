import type { Feature } from '../../core/contract';

/** The accounts' lists of transactions; what else an account has stands beside them. */
export const accountList: Feature = {
  microRoutes: [
    {
      path: 'micro/transactions/:publicId',
      pathMatch: 'full',
      loadChildren: () => import('./routes').then((m) => m.accountListRoutes),
    },
  ],
  navigationIds: {
    'micro.transactions': ({ publicId }) => `/tmq/for-you/micro/transactions/${encodeURIComponent(publicId)}`,
  },
  toggles: {
    'transactions.category.show-weight-for-category': { enabled: { staging: false, production: false } },
  },
};
