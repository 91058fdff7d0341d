import type { MockData } from '../mock/contract';

export const homeLoanMockData: MockData = {};

export const carMockData: MockData = {};
