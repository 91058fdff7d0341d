import { data } from './data/feature';
import { details } from './details/feature';
import { lists } from './lists/feature';
import { start } from './start/feature';
import type { RiskInsuranceFeature } from './contract';

/** What each folder adds. */
export const features: readonly RiskInsuranceFeature[] = [start, data, lists, details];
