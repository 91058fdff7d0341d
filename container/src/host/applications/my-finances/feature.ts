/*
 * Declares the page `my-finances`, its menu row, and the id `total-values`, which opens the same
 * page below the base path it is given: `/tmq` leads to `/tmq/my-finances`.
 */
import { FeatureKeys } from '../../../core/contract';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

export const myFinances: ApplicationFeature = {
  application: 'wea-mf-my-finances',
  routes: [featureRoute('my-finances', '@tx-q7700/wea-mf-my-finances', 'my-finances-root', FeatureKeys.MyFinances)],
  menu: [
    {
      place: 210,
      item: {
        id: 'my-finances',
        title: 'menu.my-finances',
        icon: 'accounts-outline',
        link: { relativeLink: '/tmq/my-finances', mobileLink: 'my-finances' },
      },
    },
  ],
  navigationIds: {
    'total-values': (_, basePath) => `${basePath}/my-finances`,
  },
};
