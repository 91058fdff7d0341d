/** The step of the value slider, in kroner. */
export const VALUATION_STEP = 25_000;
const HIGHEST_WITHOUT_VALUATION = 10_000_000;

/**
 * Half the value, rounded down to a step: 1,930,000 gives 965,000 and then 950,000.
 */
export const valuationSliderMin = (value?: number | null): number =>
  value ? Math.floor(value / 2 / VALUATION_STEP) * VALUATION_STEP : 0;

/**
 * Three times the value, rounded up to a step: 1,930,000 gives 5,790,000 and then 5,800,000.
 */
export const valuationSliderMax = (value?: number | null): number =>
  value ? Math.ceil((value * 3) / VALUATION_STEP) * VALUATION_STEP : HIGHEST_WITHOUT_VALUATION;

/**
 * Is negative when the debt exceeds the value. Without a value it is 0, whatever the debt.
 */
export const estimatedEquityOf = (value?: number | null, outstandingDebt?: number | null): number =>
  value === undefined || value === null ? 0 : value - (outstandingDebt ?? 0);
