import type { RiskInsuranceFeature } from '../contract';

export const lists: RiskInsuranceFeature = {};
