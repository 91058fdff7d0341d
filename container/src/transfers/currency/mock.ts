import type { MockData } from '../../mock/contract';

export const currencyMockData: MockData = {};
