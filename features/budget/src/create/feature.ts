import type { BudgetFeature } from '../contract';

export const create: BudgetFeature = {};
