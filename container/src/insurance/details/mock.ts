import type { MockData } from '../../mock/contract';

export const insuranceDetailsMockData: MockData = {};
