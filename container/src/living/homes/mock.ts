import type { MockData } from '../../mock/contract';

export const homesMockData: MockData = {};
