import type { InvestmentFeature } from '../contract';

export const orderStore: InvestmentFeature = {};
