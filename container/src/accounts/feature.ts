import type { Feature } from '../core/contract';
import { transactionDetails } from './details/feature';
import { accountList } from './list/feature';

/** The pages of accounts; the store behind them comes with them. */
export const accounts: Feature = {
  ...accountList,
  routes: [
    {
      path: 'settings/profile/permissions/categorization-consent',
      loadChildren: () => import('./consent/routes').then((m) => m.categorizationConsentRoutes),
    },
  ],
  toggles: { ...accountList.toggles, ...transactionDetails.toggles },
  microRoutes: [...(accountList.microRoutes ?? []), ...(transactionDetails.microRoutes ?? [])],
};
