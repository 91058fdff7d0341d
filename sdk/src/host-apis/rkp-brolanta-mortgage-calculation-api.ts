import type { Observable } from 'rxjs';
import type { Given } from '../http/answers';
import { ApiIdentifier } from './api-identifier';

/** The start values of a new calculation. Periods are ISO texts such as "P30Y", sums are whole kroner. */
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
/** The customer enters loans, proceeds and the home's value himself. */
export type StartMortgageCalculationInput = CreateCalculationScenarioInput & { bqRealPropertyId: Given };

/** Calculates new mortgages that replace old ones. */
export interface MortgageCalculationApi {
  /**
   * Asks for the customer's consent if it is missing, and opens the calculation. Completes without a value if he
   * declines.
   */
  navigateToMortgageCalculation(input: CreateCalculationScenarioInput): Observable<unknown>;
  /** Asks the customer for the missing values in one modal, and opens the calculation. */
  showStartMortgageCalculationModal(input: StartMortgageCalculationInput): Observable<unknown>;
  /** Shows a calculation that an adviser has sent. `input` is the text in the adviser's message. */
  showSharedCalculationModal(input: string): Observable<unknown>;
}

export const MORTGAGE_CALCULATION_API = new ApiIdentifier<MortgageCalculationApi>(
  'rkp-brolanta-mortgage-calculation-api',
);
