import type { BudgetFeature } from '../contract';

export const rule: BudgetFeature = {};
