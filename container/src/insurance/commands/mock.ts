import type { MockData } from '../../mock/contract';

export const insuranceCommandsMockData: MockData = {};
