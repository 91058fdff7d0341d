import type { MockData } from '../mock/contract';

export const spendingMockData: MockData = {};
