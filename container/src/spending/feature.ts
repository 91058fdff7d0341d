import type { Feature } from '../core/contract';
import { budget } from './budget/feature';
import { budgetData } from './budget-data/feature';
import { spendingData } from './data/feature';
import { feed } from './feed/feature';
import { spendingOverview } from './overview/feature';
import { overviewData } from './overview-data/feature';

export const spending: readonly Feature[] = [spendingData, overviewData, feed, spendingOverview, budgetData, budget];
