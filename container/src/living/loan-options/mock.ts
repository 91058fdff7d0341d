import type { MockData } from '../../mock/contract';

export const loanOptionsMockData: MockData = {};
