import type { MockData } from '../../mock/contract';

export const livingSiteMockData: MockData = {};
