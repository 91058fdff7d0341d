import type { GatewayDate } from '../contract';

/** Whole days, and none before the first one that can be asked for. */
export function lastYearUntil(end: GatewayDate, first: GatewayDate): { from: Date; to: Date } {
  const to = startOfDay(end);
  const yearBefore = new Date(to.getFullYear() - 1, to.getMonth(), to.getDate());
  const earliest = startOfDay(first);
  return { from: yearBefore < earliest ? earliest : yearBefore, to };
}

const startOfDay = ({ epochMilli }: GatewayDate) => new Date(new Date(epochMilli).setHours(0, 0, 0, 0));

/** The last moment that belongs to it. */
export const endOfDay = (day: Date) => new Date(new Date(day).setHours(23, 59, 59, 999));
