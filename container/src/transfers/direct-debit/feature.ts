/*
 * Contributes one lazily loaded route that shows a single direct debit agreement behind an ops
 * toggle guard, and a test toggle that is off by default in staging and production.
 */
import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { type Feature, FeatureKeys } from '../../core/contract';

export const directDebit: Feature = {
  routes: [
    {
      path: 'recurring-payments/bs/:internalNo/:agreementNo',
      canActivate: [OpsToggleGuard],
      data: { opsToggle: FeatureKeys.RecurringPayments },
      loadComponent: () =>
        import('./details/recurring-payments-bs-details.component').then((m) => m.RecurringPaymentsBsDetailsComponent),
    },
  ],
  toggles: {
    'micro.team-fpb.test-ui': { enabled: { staging: false, production: false }, overridableByUser: true },
  },
};
