/*
 * Exports an empty object, so charts set none of the members that the feature contract allows.
 */
import type { InvestmentFeature } from '../contract';

export const charts: InvestmentFeature = {};
