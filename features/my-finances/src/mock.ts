import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { mockHandlers as add } from './add/mock';
import { mockHandlers as shell } from './shell/mock';

const folders = [add, shell];

/**
 * What the application answers in mock mode; of two answers for one address the first counts. Called once for each
 * session: what a customer has changed is kept inside the call.
 */
export const mockHandlers: MockHandlers = (props) => folders.flatMap((handlers) => handlers(props));
