import type { Feature } from '../core/contract';
import { transactionDetails } from './details/feature';
import { accountList } from './list/feature';

const consent: Feature = {
  routes: [
    {
      path: 'settings/profile/permissions/categorization-consent',
      loadChildren: () => import('./consent/routes').then((m) => m.categorizationConsentRoutes),
    },
  ],
};

/** The pages of accounts; each one loads the store that it needs. */
export const accounts: readonly Feature[] = [accountList, transactionDetails, consent];
