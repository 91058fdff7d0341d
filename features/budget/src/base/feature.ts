import type { BudgetFeature } from '../contract';

export const base: BudgetFeature = {};
