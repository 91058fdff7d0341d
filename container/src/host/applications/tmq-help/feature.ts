/*
 * Declares the help page and its menu row. The route's path `help` is repeated in both links, so
 * they must change together.
 */
import { FeatureKeys } from '../../../core/contract';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

export const tmqHelp: ApplicationFeature = {
  application: 'cx1-mf-tmq-help',
  routes: [featureRoute('help', '@tx-q7700/cx1-mf-tmq-help', 'cx1-mf-tmq-help', FeatureKeys.Help)],
  menu: [
    {
      place: 420,
      item: { id: 'help', title: 'menu.help', icon: 'help', link: { relativeLink: '/tmq/help', mobileLink: 'help' } },
    },
  ],
};
