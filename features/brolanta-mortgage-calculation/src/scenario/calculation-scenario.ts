import type { LoanCalculation } from '../gateway/records';

export enum CalculationScenarioType {
  LOAN_SURVEILLANCE = 'LOAN_SURVEILLANCE',
  PRODUCT_LINES = 'PRODUCT_LINES',
}

/** Loans that can replace the customer's present loans on one property. */
export interface CalculationScenario {
  readonly scenarioDisplayName: string;
  readonly calculationScenarioId: string;
  readonly scenarioType: CalculationScenarioType;
  readonly loanCalculations: readonly LoanCalculation[];
  /** The names of the present loans. */
  readonly effectiveLoanProductDisplayNames: readonly string[];
  /** The partner's estimate of the property's value. */
  readonly bqRealPropertyValue: number;
}
