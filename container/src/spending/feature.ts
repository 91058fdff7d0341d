import type { Feature } from '../core/contract';
import { budget } from './budget/feature';
import { feed } from './feed/feature';
import { spendingOverview } from './overview/feature';

// The overview's address begins with that of the feed's pages, and so comes first.
export const spending: readonly Feature[] = [spendingOverview, feed, budget];
