import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { mockHandlers as access } from './access/mock';
import { mockHandlers as accountPages } from './accounts/pages/mock';
import { mockHandlers as charts } from './charts/mock';
import { mockHandlers as core } from './core/mock';
import { mockHandlers as discovery } from './discovery/mock';
import { mockHandlers as extras } from './extras/mock';
import { mockHandlers as favorites } from './favorites/mock';
import { mockHandlers as home } from './home/mock';
import { mockHandlers as kit } from './kit/mock';
import { mockHandlers as mock } from './mock/mock';
import { mockHandlers as news } from './news/mock';
import { mockHandlers as orderForm } from './order-form/mock';
import { mockHandlers as orderSignal } from './order-signal/mock';
import { mockHandlers as orderStore } from './order-store/mock';
import { mockHandlers as security } from './security/mock';
import { mockHandlers as shared } from './shared/mock';
import { mockHandlers as tradeOverview } from './trade-overview/mock';

const folders = [
  mock,
  core,
  access,
  accountPages,
  charts,
  discovery,
  extras,
  favorites,
  home,
  kit,
  news,
  orderForm,
  orderSignal,
  orderStore,
  security,
  shared,
  tradeOverview,
];

/**
 * What the application answers in mock mode; of two answers for one address the first counts. Called once for each
 * session: what a customer has changed is kept inside the call.
 */
export const mockHandlers: MockHandlers = (props) => folders.flatMap((handlers) => handlers(props));
