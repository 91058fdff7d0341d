/*
 * Declares a feature for this folder that contributes nothing.
 */
import type { RiskInsuranceFeature } from '../contract';

export const graphs: RiskInsuranceFeature = {};
