/*
 * Declares the budget page and its menu row. The route and both links share `budget-planner` and
 * must change together. The alternative link `/budget/` ends in a slash, so its text doesn't occur
 * in `/budget-planner` or `/budget-overview`.
 */
import { FeatureKeys } from '../../../core/contract';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

export const budget: ApplicationFeature = {
  application: 'cx5-mf-budget',
  routes: [featureRoute('budget-planner', '@tx-q7700/cx5-mf-budget', 'cx5-mf-budget', FeatureKeys.Budget)],
  menu: [
    {
      place: 240,
      item: {
        id: 'budget-planner',
        title: 'menu.budget-planner',
        icon: 'coinstack',
        link: {
          relativeLink: '/tmq/budget-planner',
          mobileLink: 'budget-planner',
          alternativeLinks: ['/budget-overview', '/budget/', '/budget-web-redirect'],
        },
      },
    },
  ],
};
