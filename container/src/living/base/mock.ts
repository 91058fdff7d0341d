import type { MockData } from '../../mock/contract';

export const livingBaseMockData: MockData = {};

export const carMockData: MockData = {};
