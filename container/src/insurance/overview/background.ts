/*
 * Exports a background object with nothing set in it.
 */
import type { Background } from '../../core/contract';

export const insuranceOverview: Background = {};
