import { ApiIdentifier } from './api-identifier';

/** The page that the customer comes from, and goes back to. */
export type RiskInsuranceFromPage = 'TOTAL_VALUES' | 'PENSION' | 'PENSION_SAVINGS';

export interface RiskInsuranceApi {
  /** Opens the analysis of the customer's cover, unless an operational notice closes it. */
  openRiskInsurance(fromPage?: RiskInsuranceFromPage): void;
}

export const RISK_INSURANCE_API = new ApiIdentifier<RiskInsuranceApi>('risk-insurance');
