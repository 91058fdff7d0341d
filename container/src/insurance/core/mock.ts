import type { MockData } from '../../mock/contract';

export const insuranceCoreMockData: MockData = {};
