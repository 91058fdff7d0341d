import type { MockData } from '../mock/contract';

export const investmentMockData: MockData = {};
