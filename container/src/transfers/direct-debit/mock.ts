import type { MockData } from '../../mock/contract';

export const directDebitMockData: MockData = {};
