import type { Feature } from '../core/contract';
import { budget } from './budget/feature';
import { feed } from './feed/feature';
import { spendingOverview } from './overview/feature';

// The overview must come first, because its address begins like the addresses of the feed.
export const spending: readonly Feature[] = [spendingOverview, feed, budget];
