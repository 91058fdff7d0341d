/*
 * Exports an empty `Feature`, which compiles while the type requires no field.
 */
import type { Feature } from '../../core/contract';

export const budgetData: Feature = {};
