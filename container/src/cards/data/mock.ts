import type { MockData } from '../../mock/contract';

export const cardDataMockData: MockData = {};

/** The links of a card's properties. */
export const cardPropertiesMockData: MockData = {};
