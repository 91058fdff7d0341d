import type { MockData } from '../mock/contract';
import { budgetMockData } from './budget/mock';
import { budgetDataMockData } from './budget-data/mock';
import { spendingDataMockData } from './data/mock';
import { feedMockData } from './feed/mock';
import { spendingOverviewMockData } from './overview/mock';
import { overviewDataMockData } from './overview-data/mock';

export const spendingMockData: readonly MockData[] = [
  spendingDataMockData,
  overviewDataMockData,
  feedMockData,
  spendingOverviewMockData,
  budgetDataMockData,
  budgetMockData,
];
