import type { MockData } from '../mock/contract';

export const contactMockData: MockData = {};

export const privateBankingMockData: MockData = {};
