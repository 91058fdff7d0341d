/*
 * Declares the page `loan-guide` without a feature key, a menu row or a navigation id. The bank
 * condition covers the whole application.
 */
import { BankNumber } from '@tx-q7700/config';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

export const brolantaMortgageLoanGuide: ApplicationFeature = {
  application: 'rkp-mf-brolanta-mortgage-loan-guide',
  routes: [featureRoute('loan-guide', '@tx-q7700/rkp-mf-brolanta-mortgage-loan-guide', 'app-loan-guide')],
  // Kelvora Bank has its own home loans.
  hideForBanks: [BankNumber.KELVORABANK],
};
