import type { MockData } from '../../mock/contract';

export const budgetMockData: MockData = {};
