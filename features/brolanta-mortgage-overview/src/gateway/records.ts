import type { Given } from '@tx-q7700/corvelle-sdk';

/** Answers of the partner's gateway. An id can be a text or a number, and must be sent back in the same form. */
export type BqId = Given;

export interface PartnerAmount {
  readonly value: number;
  readonly currency: string;
}

export interface CustomerSearchAnswer {
  readonly bqCustomerId?: BqId | null;
}

export interface LoanSummary {
  readonly bqLoanId: BqId;
  readonly bqRealPropertyId: BqId;
  readonly bqLoanProductDisplayName: string;
  readonly principalAmountOutstanding: PartnerAmount;
}

export interface LoansAnswer {
  readonly loans: readonly LoanSummary[];
}

export interface LoanAnswer {
  readonly loanProductDisplayName: string;
  readonly principalAmountOutstanding: PartnerAmount;
  readonly latestInstalmentDate?: string | null;
}

export enum InterestRateType {
  Adjustable = 'ADJUSTABLE',
  Fixed = 'FIXED',
  Unknown = 'UNKNOWN',
  Variable = 'VARIABLE',
}

export interface YearsAndMonths {
  readonly years: number;
  readonly months: number;
}

export interface LoanProductAnswer {
  readonly interestRateType?: InterestRateType;
  /** In percent. */
  readonly interestRate?: number;
  /** The next change of an adjustable rate. */
  readonly nextInterestRateResetDate?: string;
  readonly remainingTenor?: YearsAndMonths;
  /** Until this day the customer pays only interest. `null` if the loan has no interest-only period. */
  readonly interestOnlyEndDate?: string | null;
  readonly bqFundingId: BqId;
}

/** The costs of a loan per year. */
export interface InterestExpense {
  readonly interest?: PartnerAmount;
  readonly interestMargin?: PartnerAmount;
}

interface Instalment {
  readonly payment: PartnerAmount;
  readonly dueDate?: string;
  readonly repayment?: PartnerAmount;
}

export interface InstalmentsAnswer {
  readonly currentInstalment?: Instalment;
  readonly expectedInterestExpense?: InterestExpense;
}

/** The bond that finances a loan. */
export interface FundingAnswer {
  readonly displayName?: string;
  readonly isinCode?: string;
  readonly price?: number;
  readonly priceDate?: string;
}

export interface RealPropertyAddress {
  readonly streetName?: string;
  readonly houseNumber?: string;
  readonly floor?: string;
  readonly doorNumber?: string;
  readonly postalCode?: string;
  readonly postalDistrict?: string;
}

export enum CategoryEvaluation {
  Consider = 'CONSIDER',
  Interesting = 'INTERESTING',
  LesserInteresting = 'LESSER_INTERESTING',
  NotInteresting = 'NOT_INTERESTING',
  VeryInteresting = 'VERY_INTERESTING',
}

export enum InterestOnly {
  Interestonlyperiod = 'INTERESTONLYPERIOD',
  Nointerestonlyperiod = 'NOINTERESTONLYPERIOD',
}

/** A loan that the partner suggests instead of the present one. */
export interface LoanSurveillanceCalculation {
  readonly categoryEvaluation?: CategoryEvaluation;
  readonly displayName: string;
  readonly explanation: string;
  readonly interestOnly: InterestOnly;
  readonly newLoanProductId?: string;
}

export interface CalculationsOfLoan {
  readonly effectiveBqLoanId: BqId;
  readonly latestCreatedDate?: string;
  readonly informationMessages?: readonly { readonly displayText: string }[];
  readonly loanSurveillanceCalculations?: readonly LoanSurveillanceCalculation[];
}

export interface LoanSurveillanceAnswer {
  readonly calculationsByLoan: readonly CalculationsOfLoan[];
}
