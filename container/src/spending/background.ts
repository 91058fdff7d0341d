import type { Background } from '../core/contract';
import { budget } from './budget/background';
import { budgetData } from './budget-data/background';
import { spendingData } from './data/background';
import { feed } from './feed/background';
import { spendingOverview } from './overview/background';
import { overviewData } from './overview-data/background';

export const spending: readonly Background[] = [spendingData, overviewData, feed, spendingOverview, budgetData, budget];
