/*
 * Exports an empty feature: the contract requires none of its members here.
 */
import type { RiskInsuranceFeature } from '../contract';

export const customer: RiskInsuranceFeature = {};
