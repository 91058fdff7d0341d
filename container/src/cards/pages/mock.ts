import type { MockData } from '../../mock/contract';

export const cardPagesMockData: MockData = {};

/** The pictures of cards, from their maker. */
export const cardImageMockData: MockData = {};
