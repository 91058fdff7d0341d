/*
 * Declares the investment page, its menu row, and a redirect from the bare tab address to the
 * page. The navigation ids give fixed addresses and take no account of the base path.
 */
import { FeatureKeys } from '../../../core/contract';
import { featureAddress } from '../../contract';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

/**
 * The slash is encoded, which gives `/tmq/investment/core/%2Ftrading-access`, a single segment
 * below the page.
 */
const tradingAccess = featureAddress('/tmq/investment/core', '/trading-access');

/**
 * The redirect matches in full, because as a prefix `investment` would also catch
 * `investment/core`.
 */
export const investmentCore: ApplicationFeature = {
  application: 'cx3-mf-investment-core',
  microRoutes: [
    featureRoute(
      'investment/core',
      '@tx-q7700/cx3-mf-investment-core',
      'cx3-mf-investment-core',
      FeatureKeys.Investment,
    ),
  ],
  tabRoutes: [{ path: 'investment', pathMatch: 'full', redirectTo: 'investment/core' }],
  menu: [
    {
      place: 250,
      item: {
        id: 'investment',
        title: 'menu.investment',
        icon: 'investment',
        link: {
          relativeLink: '/tmq/investment/core',
          mobileLink: '../investment/core',
          alternativeLinks: ['/investment'],
        },
      },
    },
  ],
  navigationIds: {
    'ZIV.trading-accesses': () => tradingAccess,
    // Advisers use this id, but can't open the page itself.
    'HWQ.trading-accesses': () => '/tmq/investment/core',
  },
};
