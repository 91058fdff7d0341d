/*
 * Exports an empty `Background`, which compiles while the type requires no field.
 */
import type { Background } from '../../core/contract';

export const budgetData: Background = {};
