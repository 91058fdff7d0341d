import type { MockData } from '../../mock/contract';

export const refinancingMockData: MockData = {};
