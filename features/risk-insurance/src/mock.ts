import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { mockHandlers as adviser } from './adviser/mock';
import { mockHandlers as customer } from './customer/mock';

const folders = [customer, adviser];

/**
 * What the application answers in mock mode; of two answers for one address the first counts. Called once for each
 * session: what a customer has changed is kept inside the call.
 */
export const mockHandlers: MockHandlers = (props) => folders.flatMap((handlers) => handlers(props));
