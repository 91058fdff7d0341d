/*
 * Exports the order form as an `InvestmentFeature` with no properties set.
 */
import type { InvestmentFeature } from '../contract';

export const orderForm: InvestmentFeature = {};
