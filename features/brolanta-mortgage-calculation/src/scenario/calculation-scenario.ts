import type { LoanCalculation } from '../gateway/records';

export enum CalculationScenarioType {
  LOAN_SURVEILLANCE = 'LOAN_SURVEILLANCE',
  PRODUCT_LINES = 'PRODUCT_LINES',
}

/** The loans on offer in place of those in force on one property. */
export interface CalculationScenario {
  readonly scenarioDisplayName: string;
  readonly calculationScenarioId: string;
  readonly scenarioType: CalculationScenarioType;
  readonly loanCalculations: readonly LoanCalculation[];
  /** The names of the loans in force. */
  readonly effectiveLoanProductDisplayNames: readonly string[];
  /** The partner's value of the property. */
  readonly bqRealPropertyValue: number;
}
