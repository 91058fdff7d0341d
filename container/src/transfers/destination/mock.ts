import type { MockData } from '../../mock/contract';

export const destinationMockData: MockData = {};
