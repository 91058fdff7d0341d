import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { mockHandlers as adviser } from './adviser/mock';
import { mockHandlers as customer } from './customer/mock';

const folders = [customer, adviser];

/**
 * The application's answers in mock mode. If two handlers match an address, the first one answers. Called once per
 * session, so the handlers keep the customer's changes in their own variables.
 */
export const mockHandlers: MockHandlers = (props) => folders.flatMap((handlers) => handlers(props));
