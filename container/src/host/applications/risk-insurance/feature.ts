/*
 * Declares the insurance page, its menu row and a navigation id. The id ignores its first
 * argument, so it opens the start of the page: the base path `/tmq` gives `/tmq/risk-insurance`,
 * the same as `relativeLink`.
 */
import { FeatureKeys } from '../../../core/contract';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

export const riskInsurance: ApplicationFeature = {
  application: 'prg-mf-risk-insurance',
  routes: [
    featureRoute(
      'risk-insurance',
      '@tx-q7700/prg-mf-risk-insurance',
      'prg-mf-risk-insurance',
      FeatureKeys.RiskInsurance,
    ),
  ],
  menu: [
    {
      place: 350,
      item: {
        id: 'risk-insurance',
        title: 'menu.risk-insurance',
        icon: 'life',
        link: { relativeLink: '/tmq/risk-insurance', mobileLink: 'risk-insurance' },
      },
    },
  ],
  navigationIds: {
    'risk-insurance': (_, basePath) => `${basePath}/risk-insurance`,
  },
};
