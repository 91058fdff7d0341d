import type { MockData } from '../../mock/contract';

export const walletMockData: MockData = {};
