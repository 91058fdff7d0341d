import { FeatureKeys } from '../../../core/contract';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

export const aktiveLaan: ApplicationFeature = {
  application: 'vantor-mf-aktive-laan',
  routes: [
    featureRoute(
      'vantor-loans',
      '@tx-q7700/vantor-mf-aktive-laan',
      'vantor-mf-aktive-laan',
      FeatureKeys.VantorActiveLoans,
    ),
  ],
  menu: [
    {
      place: 340,
      item: {
        id: 'vantor-loans',
        title: 'menu.vantor-loans',
        icon: 'banknotes',
        link: { relativeLink: '/tmq/vantor-loans', mobileLink: 'vantor-loans' },
        toggles: [{ key: 'showIfFeatureActive', value: 'vantor.active-loans' }],
      },
    },
  ],
};
