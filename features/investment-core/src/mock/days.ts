import type { GatewayDate } from '../contract';
import { DAY } from './market';

/** "yyyy-MM-dd", or a point in time. */
type DateInput = string | number | Date;

/** All days from the first to the last, as midnight in UTC, which is the gateway's format. */
export function createMockDays({
  from,
  to,
  exclude = [],
}: {
  from: DateInput;
  to: DateInput;
  exclude?: readonly DateInput[];
}): GatewayDate[] {
  const start = startOfDay(from);
  const length = Math.max(0, startOfDay(to) - start) / DAY + 1;
  const excluded = new Set(exclude.map(startOfDay));
  return Array.from({ length }, (_, no) => ({ epochMilli: start + no * DAY })).filter(
    ({ epochMilli }) => !excluded.has(epochMilli),
  );
}

const startOfDay = (date: DateInput) => Math.floor(new Date(date).getTime() / DAY) * DAY;
