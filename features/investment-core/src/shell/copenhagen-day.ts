import { toDate, toDay } from '@tx-q7700/kit';

/** Today's date in Copenhagen, as midnight in UTC. The gateway uses this format for the dates of orders. */
export function todayAtMidnightUtc(): Date {
  return toDate(toDay(new Date(), 'copenhagen'), 'utc');
}

/** Midnight in Copenhagen at the start of the given day. The gateway uses this format for periods. */
export function startOfCopenhagenDay(moment: Date | number): Date {
  return toDate(toDay(new Date(moment), 'copenhagen'), 'copenhagen');
}
