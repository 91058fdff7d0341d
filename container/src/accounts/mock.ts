import type { MockData } from '../mock/contract';

export const microMockData: MockData = {};
