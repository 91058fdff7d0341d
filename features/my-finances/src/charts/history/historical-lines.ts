import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import type { HistoricalDataPoint, WealthCategory } from '../../contract';

/** A day of the history. */
export interface HistoricalPoint {
  dateTime: Date;
  /** In kroner. */
  sumValue: number;
}

const DAY = /^\d{4}-\d\d-\d\d$/;

/** Returns one entry for each date, the oldest first. */
export function sortByDate(
  points: readonly HistoricalDataPoint[],
): { dateTime: Date; values: HistoricalDataPoint['values'] }[] {
  // Without a time, `new Date` would read the date as UTC, which can be another day in local time.
  const dated = points.map(({ date, values }) => [+new Date(DAY.test(date) ? `${date}T00:00` : date), values] as const);
  return [...new Map(dated)].sort(([a], [b]) => a - b).map(([time, values]) => ({ dateTime: new Date(time), values }));
}

/** Values minus debts for each day, for one category or for all. */
export const lineOf = (days: ReturnType<typeof sortByDate>, category?: WealthCategory): HistoricalPoint[] =>
  days.map(({ dateTime, values }) => ({
    dateTime,
    sumValue: sumAmounts(
      values
        .filter(({ wealthCategory }) => !category || wealthCategory === category)
        .flatMap(({ value, debt }) => [value, debt]),
    ),
  }));
