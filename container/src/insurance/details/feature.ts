/*
 * Exports a `Feature` object in which no member is set.
 */
import type { Feature } from '../../core/contract';

export const insuranceDetails: Feature = {};
