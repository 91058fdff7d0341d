/*
 * Provides a feature object for the answers without any entries.
 */
import type { ProfilingFeature } from '../contract';

export const answers: ProfilingFeature = {};
