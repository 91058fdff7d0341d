/*
 * Declares the pension page, its menu row and a navigation id. The route, both links and the id's
 * address share the segment `pension-savings`, so a new path must be set in all of them.
 */
import { FeatureKeys } from '../../../core/contract';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

export const pensionSavings: ApplicationFeature = {
  application: 'prg-mf-pension-savings',
  routes: [
    featureRoute('pension-savings', '@tx-q7700/prg-mf-pension-savings', 'prg-mf-pension-savings', FeatureKeys.Pension),
  ],
  menu: [
    {
      place: 260,
      item: {
        id: 'pension-savings',
        title: 'menu.pension-savings',
        icon: 'pension',
        link: { relativeLink: '/tmq/pension-savings', mobileLink: 'pension-savings' },
      },
    },
  ],
  navigationIds: {
    'pension-savings': (_, basePath) => `${basePath}/pension-savings`,
  },
};
