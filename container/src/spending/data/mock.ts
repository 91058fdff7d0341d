import type { MockData } from '../../mock/contract';

export const spendingDataMockData: MockData = {};
