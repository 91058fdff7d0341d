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
  /** One for each loan in force. */
  readonly effectiveLoan: readonly FeeSummary[];
}

export interface KeyFigure {
  readonly amount: Amount;
  /** The change against the loans in force. */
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

/** Periods are ISO 8601 durations, dates calendar days ("2027-01-01"), rates percent. */
export interface LoanDetails {
  readonly tenorPeriod?: string;
  readonly interestRateVariability?: InterestRateVariabilityType;
  /** How long an adjustable rate stands. */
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

/** What the partner has calculated for one loan on offer. */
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
