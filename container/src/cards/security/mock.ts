import type { MockData } from '../../mock/contract';

export const cardSecurityMockData: MockData = {};
