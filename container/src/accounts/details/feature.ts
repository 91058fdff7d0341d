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
    'micro.transactions.details': ({ publicId, transactionId, backUrl }, basePath) => {
      const [account, transaction, back] = [publicId, transactionId, backUrl].map(encodeURIComponent);
      return `${basePath}/micro/transactions/${account}/details/${transaction}?backUrl=${back}`;
    },
  },
  toggles: {
    'transactions.category.uncertain.spending': { enabled: { staging: true, production: true } },
  },
};
