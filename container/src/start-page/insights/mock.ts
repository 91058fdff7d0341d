import type { MockData } from '../../mock/contract';

export const insightsMockData: MockData = {};
