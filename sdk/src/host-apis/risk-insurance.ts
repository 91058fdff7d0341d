import { ApiIdentifier } from './api-identifier';

/** The page from which the customer comes, and to which he returns. */
export type RiskInsuranceFromPage = 'TOTAL_VALUES' | 'PENSION' | 'PENSION_SAVINGS';

export interface RiskInsuranceApi {
  /** Opens the analysis of the customer's insurance cover, unless an operational notice has closed it. */
  openRiskInsurance(fromPage?: RiskInsuranceFromPage): void;
}

export const RISK_INSURANCE_API = new ApiIdentifier<RiskInsuranceApi>('risk-insurance');
