import { BankNumber } from '@tx-q7700/config';
import { FeatureKeys } from '../../../core/contract';
import { featureAddress } from '../../contract';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

/** The menu has no row for this application, because customers open it from a loan or a home. */
export const brolantaMortgageCalculation: ApplicationFeature = {
  application: 'rkp-mf-brolanta-mortgage-calculation',
  routes: [
    featureRoute(
      'brolanta-mortgage-calculation',
      '@tx-q7700/rkp-mf-brolanta-mortgage-calculation',
      'rkp-mf-brolanta-mortgage-calculation',
      FeatureKeys.BrolantaMortgageCalculation,
    ),
  ],
  // Kelvora Bank has its own home loans.
  hideForBanks: [BankNumber.KELVORABANK],
  navigationIds: {
    'brolanta-mortgage-calculation': ({ url }, basePath) =>
      featureAddress(`${basePath}/brolanta-mortgage-calculation`, url),
  },
};
