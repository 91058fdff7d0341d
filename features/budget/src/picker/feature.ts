import type { BudgetFeature } from '../contract';

export const picker: BudgetFeature = {};
