import type { RiskInsuranceFeature } from '../contract';

export const details: RiskInsuranceFeature = {};
