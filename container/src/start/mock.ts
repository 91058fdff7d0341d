import type { MockData } from '../mock/contract';

export const advisorMockData: MockData = {};

export const dashboardCardsMockData: MockData = {};

export const startMockData: MockData = {};
