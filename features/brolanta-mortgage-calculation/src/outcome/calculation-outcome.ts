import type { Amount } from '@tx-q7700/corvelle-sdk';

export interface Fee {
  readonly displayName: string;
  readonly amount: Amount;
  readonly basisPoint?: number;
}

export interface FeeSummary {
  readonly title?: string;
  readonly fees?: readonly Fee[];
  readonly total: Amount;
}

export interface CalculationCosts {
  readonly newLoan: FeeSummary;
  /** One entry for each present loan. */
  readonly effectiveLoan: readonly FeeSummary[];
}

export interface KeyFigure {
  readonly amount: Amount;
  /** The difference from the present loans. */
  readonly difference?: Amount;
}

export interface KeyFigures {
  readonly paymentAfterTax: KeyFigure;
  readonly repayment: KeyFigure;
  readonly outstandingDebt?: KeyFigure;
  readonly proceeds?: KeyFigure;
}

export interface CalculationResultKeyFigures {
  readonly newLoanKeyFigures: KeyFigures;
  readonly effectiveLoanKeyFigures?: KeyFigures;
}

export enum InterestRateVariabilityType {
  FIXED = 'FIXED',
  VARIABLE = 'VARIABLE',
  ADJUSTABLE = 'ADJUSTABLE',
}

/** Periods are ISO 8601 durations, dates are "yyyy-MM-dd", and rates are in percent. */
export interface LoanDetails {
  readonly tenorPeriod?: string;
  readonly interestRateVariability?: InterestRateVariabilityType;
  /** The interval between two changes of an adjustable rate. */
  readonly adjustableInterestRatePeriod?: string;
  readonly effectiveInterestRate?: number;
  readonly interestMarginRate?: number;
  readonly interestOnly?: { readonly period?: string };
  readonly nextInterestRateResetDate?: string;
  readonly nextRefinancingDate?: string;
}

export interface CalculationResultLoanDetails {
  readonly newLoanDetails: LoanDetails;
  readonly effectiveLoanDetails?: LoanDetails;
}

/** The outcome of the calculation of a new loan. */
export interface CalculationOutcome {
  readonly loanProduct?: {
    readonly id: string;
    readonly displayName: string;
    readonly productDescription?: { readonly description: string };
  };
  readonly calculationResultKeyFigures?: CalculationResultKeyFigures;
  readonly calculationResultLoanDetails?: CalculationResultLoanDetails;
  readonly costs?: CalculationCosts;
}
