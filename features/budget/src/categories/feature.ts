import type { BudgetFeature } from '../contract';

export const categories: BudgetFeature = {};
