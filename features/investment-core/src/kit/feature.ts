/*
 * An empty feature object, through which the kit contributes nothing.
 */
import type { InvestmentFeature } from '../contract';

export const kit: InvestmentFeature = {};
