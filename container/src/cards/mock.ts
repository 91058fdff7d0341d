import type { MockData } from '../mock/contract';

export const cardImageMockData: MockData = {};

export const paymentCardsMockData: MockData = {};

export const cardPropertiesMockData: MockData = {};
