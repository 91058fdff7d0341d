/*
 * Declares the mortgage overview and its menu row. The row's alternative links are the paths of
 * the mortgage calculation and the loan guide, which have no rows of their own, so a new path in
 * either of those declarations must be carried over to this one.
 */
import { BankNumber } from '@tx-q7700/config';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

export const brolantaMortgageOverview: ApplicationFeature = {
  application: 'rkp-mf-brolanta-mortgage-overview',
  routes: [
    featureRoute(
      'brolanta-mortgage-overview',
      '@tx-q7700/rkp-mf-brolanta-mortgage-overview',
      'rkp-mf-brolanta-mortgage-overview',
    ),
  ],
  menu: [
    {
      place: 330,
      item: {
        id: 'brolanta-mortgage-overview',
        title: 'menu.brolanta-mortgage-overview',
        icon: 'business',
        link: {
          relativeLink: '/tmq/brolanta-mortgage-overview',
          mobileLink: 'brolanta-mortgage-overview',
          alternativeLinks: ['/brolanta-mortgage-calculation', '/loan-guide'],
        },
        // Kelvora Bank has its own home loans.
        toggles: [{ key: 'hideForBanks', value: [BankNumber.KELVORABANK] }],
      },
    },
  ],
};
