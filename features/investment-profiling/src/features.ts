import { answers } from './answers/feature';
import { api } from './api/feature';
import { display } from './display/feature';
import { engine } from './engine/feature';
import { profiles } from './profiles/feature';
import type { ProfilingFeature } from './contract';

/** What each folder adds. */
export const features: readonly ProfilingFeature[] = [answers, api, display, engine, profiles];
