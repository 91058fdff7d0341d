import type { PeriodRange } from '../gateway/records';

/** One loan calculation with what may be changed in it. Periods are ISO 8601 durations such as "P30Y", sums kroner. */
export interface LoanOptions {
  readonly calculationScenarioId: string;
  readonly calculationId: string;
  readonly allowedTenorPeriods?: PeriodRange;
  readonly allowedInterestOnlyPeriods?: PeriodRange;
  /** Only for loans whose rate is adjusted. */
  readonly allowedAdjustableInterestRatePeriods?: readonly string[];
  readonly selectedTenorPeriod: string;
  readonly selectedInterestOnlyPeriod: string;
  readonly selectedAdjustableInterestRatePeriod?: string;
  /** The partner's value of the property. */
  readonly bqRealPropertyValue: number;
  /** What the calculation uses. */
  readonly realPropertyValue: number;
  readonly proceeds: number;
  readonly minimumProceeds?: number;
  /** The loan replaces another one, so that nothing has to be paid out. */
  readonly isWithPrepayment: boolean;
}
