/*
 * Offers the icons of this folder to the application as a `RiskInsuranceFeature`.
 */
import type { RiskInsuranceFeature } from '../contract';
import { icons } from './icons';

export const lists: RiskInsuranceFeature = { icons };
