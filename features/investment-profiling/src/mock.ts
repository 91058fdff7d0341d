import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { mockHandlers as mock } from './mock/mock';

/**
 * The application's answers in mock mode. Called once per session, so the handlers keep the customer's changes in their
 * own variables.
 */
export const mockHandlers: MockHandlers = (props) => mock(props);
