import type { PeriodRange } from '../gateway/records';

/**
 * A loan calculation with its allowed and selected terms. Periods are ISO 8601 durations such as "P30Y"; amounts are in
 * kroner.
 */
export interface LoanOptions {
  readonly calculationScenarioId: string;
  readonly calculationId: string;
  readonly allowedTenorPeriods?: PeriodRange;
  readonly allowedInterestOnlyPeriods?: PeriodRange;
  /** Only for loans with an adjustable rate. */
  readonly allowedAdjustableInterestRatePeriods?: readonly string[];
  readonly selectedTenorPeriod: string;
  readonly selectedInterestOnlyPeriod: string;
  readonly selectedAdjustableInterestRatePeriod?: string;
  /** The partner's estimate of the property's value. */
  readonly bqRealPropertyValue: number;
  /** The value that the calculation uses. */
  readonly realPropertyValue: number;
  readonly proceeds: number;
  readonly minimumProceeds?: number;
  /** The loan replaces another one, so the proceeds may be 0. */
  readonly isWithPrepayment: boolean;
}
