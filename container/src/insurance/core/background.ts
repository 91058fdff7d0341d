/*
 * Supplies an empty `Background`, so none of its members is set.
 */
import type { Background } from '../../core/contract';

export const insuranceCore: Background = {};
