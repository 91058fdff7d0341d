import { featureAddress } from '../../contract';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

/** The menu has no row for this application, because customers open it from their investments. */
export const investmentProfiling: ApplicationFeature = {
  application: 'inp-mf-investment-profiling',
  routes: [featureRoute('investment-profiles', '@tx-q7700/inp-mf-investment-profiling', 'inp-mf-investment-profiling')],
  navigationIds: {
    'investment.profiles': (_, basePath) => `${basePath}/investment-profiles`,
    'investment.profiles.details': ({ url }, basePath) =>
      featureAddress(`${basePath}/investment-profiles`, `/details/${encodeURIComponent(url)}`),
  },
};
