import type { MockData } from '../mock/contract';
import { budgetMockData } from './budget/mock';
import { spendingDataMockData } from './data/mock';

export const spendingMockData: readonly MockData[] = [spendingDataMockData, budgetMockData];
