/*
 * Exports a feature definition that sets no properties of its own.
 */
import type { ProfilingFeature } from '../contract';

export const display: ProfilingFeature = {};
