import type { BudgetFeature } from '../contract';

export const transactions: BudgetFeature = {};
