/*
 * Exports the order signal feature as an `InvestmentFeature` without any entries.
 */
import type { InvestmentFeature } from '../contract';

export const orderSignal: InvestmentFeature = {};
