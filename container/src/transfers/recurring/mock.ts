import type { MockData } from '../../mock/contract';

export const recurringMockData: MockData = {};
