import type { MockData } from '../../mock/contract';

export const additionalLoanMockData: MockData = {};
