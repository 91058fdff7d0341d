import type { MockData } from '../../mock/contract';

export const overviewDataMockData: MockData = {};
