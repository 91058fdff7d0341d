import type { Feature } from '../../core/contract';

/** Can be used for any address that ends in the transaction's id. */
export const loadTransactionDetails = () => import('./routes').then((m) => m.transactionDetailsRoutes);
const loadChildren = loadTransactionDetails;

/** The page of one transaction. */
export const transactionDetails: Feature = {
  microRoutes: [
    { path: 'micro/transactions/:publicId/details/:transactionId', pathMatch: 'full', loadChildren },
    { path: 'micro/transactions/:publicId/details/:transactionId/:external', pathMatch: 'full', loadChildren },
  ],
  navigationIds: {
    'micro.transactions.details': ({ publicId, transactionId }) =>
      `/tmq/for-you/micro/transactions/${encodeURIComponent(publicId)}/details/${encodeURIComponent(transactionId)}`,
  },
  toggles: {
    'transactions.category.uncertain.spending': { enabled: { staging: true, production: true } },
  },
};
