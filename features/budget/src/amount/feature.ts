/*
 * Exports a budget feature that sets none of the contract's members.
 */
import type { BudgetFeature } from '../contract';

export const amount: BudgetFeature = {};
