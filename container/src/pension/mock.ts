import type { MockData } from '../mock/contract';

export const pensionMockData: MockData = {};
