import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { mockHandlers as mock } from './mock/mock';

/** What the application answers in mock mode. Called once for each session: what a customer changes is kept inside. */
export const mockHandlers: MockHandlers = (props) => mock(props);
