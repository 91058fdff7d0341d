/*
 * Exports an empty `Background` for budgets, with none of its fields set.
 */
import type { Background } from '../../core/contract';

export const budget: Background = {};
