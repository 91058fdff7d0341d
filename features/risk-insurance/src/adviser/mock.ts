import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';

export const mockHandlers: MockHandlers = () => [];
