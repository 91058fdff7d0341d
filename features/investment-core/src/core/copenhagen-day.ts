import { CopenhagenDateFormatter } from '@tx-q7700/corvelle-sdk';

const formatter = new CopenhagenDateFormatter('en');

/** The present day in Copenhagen, written as that day's midnight in UTC, as the gateway keeps the days of orders. */
export function todayAtMidnightUtc(): Date {
  return new Date(`${formatter.format(Date.now(), 'yyyy-MM-dd')}T00:00:00Z`);
}
