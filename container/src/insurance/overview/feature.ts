/*
 * Exports a feature object with nothing set in it.
 */
import type { Feature } from '../../core/contract';

export const insuranceOverview: Feature = {};
