import type { BudgetFeature } from '../contract';

export const list: BudgetFeature = {};
