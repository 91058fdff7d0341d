/*
 * Exports an empty background: no property of `Background` is set.
 */
import type { Background } from '../../core/contract';

export const insuranceDetails: Background = {};
