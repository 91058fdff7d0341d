import type { BudgetFeature } from '../contract';

export const onboarding: BudgetFeature = {};
