import { toDate, toDay } from '@tx-q7700/kit';

/** The present day in Copenhagen, written as that day's midnight in UTC, as the gateway keeps the days of orders. */
export function todayAtMidnightUtc(): Date {
  return toDate(toDay(new Date(), 'copenhagen'), 'utc');
}

/** The midnight in Copenhagen with which the day of a moment begins there, as the gateway counts periods. */
export function startOfCopenhagenDay(moment: Date | number): Date {
  return toDate(toDay(new Date(moment), 'copenhagen'), 'copenhagen');
}
