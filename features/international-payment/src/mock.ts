import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';

/** What the simulated bank answers; mock mode asks the same world without the way over the network. */
export const mockHandlers: MockHandlers = () => [];
