import type { MockData } from '../../mock/contract';

export const outcomeMockData: MockData = {};
