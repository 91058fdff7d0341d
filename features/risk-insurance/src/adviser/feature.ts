import type { RiskInsuranceFeature } from '../contract';

export const adviser: RiskInsuranceFeature = {};
