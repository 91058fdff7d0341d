import { addDays, addMonths, toDate, toDay } from '@tx-q7700/kit';
import type { GatewayDate } from '../contract';
import { startOfCopenhagenDay } from '../shell';

/** The last year until `end` in whole days, but not before `first`. */
export function lastYearUntil(end: GatewayDate, first: GatewayDate): { from: Date; to: Date } {
  const to = startOfCopenhagenDay(end.epochMilli);
  const yearBefore = toDate(addMonths(toDay(to, 'copenhagen'), -12), 'copenhagen');
  const earliest = startOfCopenhagenDay(first.epochMilli);
  return { from: yearBefore < earliest ? earliest : yearBefore, to };
}

/** The last millisecond of the day. */
export const endOfDay = (day: Date): Date =>
  new Date(Number(toDate(addDays(toDay(day, 'copenhagen'), 1), 'copenhagen')) - 1);
