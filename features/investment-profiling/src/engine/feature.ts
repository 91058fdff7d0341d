import type { ProfilingFeature } from '../contract';

export const engine: ProfilingFeature = {};
