import type { Observable } from 'rxjs';
import type { Given } from '../http/answers';
import { ApiIdentifier } from './api-identifier';

/** What a new calculation starts from; periods are ISO texts such as "P30Y", sums whole kroner. */
export interface CreateCalculationScenarioInput {
  /** The loans to replace. */
  bqLoanIds?: readonly Given[];
  refNumber?: string;
  calculationScenarioType?: 'LOAN_SURVEILLANCE' | 'PRODUCT_LINES';
  /** The new loan. */
  bqLoanProductId?: string;
  tenorPeriod?: string;
  interestOnlyPeriod?: string;
  bqRealPropertyId?: Given;
  proceeds?: number;
  realPropertyValue?: number;
}
/** The customer adds loans, proceeds and the home's value himself. */
export type StartMortgageCalculationInput = CreateCalculationScenarioInput & { bqRealPropertyId: Given };

/** New mortgages in place of old ones. */
export interface MortgageCalculationApi {
  /** Asks for the customer's consent where it is missing and opens the calculation; ends without a value when he declines. */
  navigateToMortgageCalculation(input: CreateCalculationScenarioInput): Observable<unknown>;
  /** Asks for what the calculation needs, at once, and opens it. */
  showStartMortgageCalculationModal(input: StartMortgageCalculationInput): Observable<unknown>;
  /** Shows a calculation that an adviser has sent, by the text that came with the message. */
  showSharedCalculationModal(input: string): Observable<unknown>;
}

export const MORTGAGE_CALCULATION_API = new ApiIdentifier<MortgageCalculationApi>(
  'rkp-brolanta-mortgage-calculation-api',
);
