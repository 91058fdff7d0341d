/*
 * Declares the page `mit-hjem` and its menu row. The route's path is also the end of
 * `relativeLink` and the whole of `mobileLink`, so a new path must be set in all three. The bank
 * condition belongs to the row.
 */
import { BankNumber } from '@tx-q7700/config';
import { FeatureKeys } from '../../../core/contract';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

export const brolantaMitHjem: ApplicationFeature = {
  application: 'rkp-mf-brolanta-mit-hjem',
  routes: [
    featureRoute('mit-hjem', '@tx-q7700/rkp-mf-brolanta-mit-hjem', 'rkp-mf-brolanta-mit-hjem', FeatureKeys.HousingNew),
  ],
  menu: [
    {
      place: 320,
      item: {
        id: 'mit-hjem',
        title: 'menu.mit-hjem',
        icon: 'home-heart',
        link: { relativeLink: '/tmq/mit-hjem', mobileLink: 'mit-hjem' },
        // Kelvora Bank has its own home loans.
        toggles: [{ key: 'hideForBanks', value: [BankNumber.KELVORABANK] }],
      },
    },
  ],
};
