import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { mockHandlers as core } from './core/mock';
import { mockHandlers as home } from './home/mock';
import { mockHandlers as mock } from './mock/mock';
import { mockHandlers as shared } from './shared/mock';
import { mockHandlers as tradeOverview } from './trade-overview/mock';

const folders = [mock, core, home, shared, tradeOverview];

/**
 * What the application answers in mock mode; of two answers for one address the first counts. Called once for each
 * session: what a customer has changed is kept inside the call.
 */
export const mockHandlers: MockHandlers = (props) => folders.flatMap((handlers) => handlers(props));
