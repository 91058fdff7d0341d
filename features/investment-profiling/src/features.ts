import { engine } from './engine/feature';
import { profiles } from './profiles/feature';
import type { ProfilingFeature } from './contract';

/** What each folder adds. */
export const features: readonly ProfilingFeature[] = [engine, profiles];
