import type { MockData } from '../mock/contract';

export const insuranceMockData: MockData = {};
