import type { MockData } from '../mock/contract';

export const transferMockData: MockData = {};
