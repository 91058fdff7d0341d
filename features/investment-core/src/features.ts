import { access } from './access/feature';
import { accountPages } from './accounts/pages/feature';
import { core } from './shell/feature';
import { discovery } from './discovery/feature';
import { favorites } from './favorites/feature';
import { home } from './home/feature';
import { news } from './news/feature';
import { orderStore } from './order-store/feature';
import { security } from './security/feature';
import { shared } from './gateway/feature';
import { tradeOverview } from './trade-overview/feature';
import { joinParts } from '@tx-q7700/corvelle-sdk/micro-frontend';

/** The parts that each folder adds to the application. */
export const features = joinParts([
  access,
  accountPages,
  core,
  discovery,
  favorites,
  home,
  news,
  orderStore,
  security,
  shared,
  tradeOverview,
]);
