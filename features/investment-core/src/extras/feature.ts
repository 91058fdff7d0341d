/*
 * Exports an empty object typed as `InvestmentFeature`, with no member set.
 */
import type { InvestmentFeature } from '../contract';

export const extras: InvestmentFeature = {};
