import type { MockData } from '../../mock/contract';

export const spendingOverviewMockData: MockData = {};
