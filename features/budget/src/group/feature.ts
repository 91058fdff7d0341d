import type { BudgetFeature } from '../contract';

export const group: BudgetFeature = {};
