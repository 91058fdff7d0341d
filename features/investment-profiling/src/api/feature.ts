/*
 * Exports a feature object that sets none of the contract's fields.
 */
import type { ProfilingFeature } from '../contract';

export const api: ProfilingFeature = {};
