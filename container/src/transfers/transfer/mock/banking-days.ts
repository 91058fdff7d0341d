import { isBankDay, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import { toWireDate } from '../records';

const DAY = 86_400_000;

/**
 * The Swedish format is "yyyy-MM-dd". The kit's date functions can't be used, because the simulated bank runs these
 * mocks outside a browser.
 */
const copenhagen = new Intl.DateTimeFormat('sv', { timeZone: 'Europe/Copenhagen' });

/** The bank's current day, as midnight in UTC. */
export const today = (): Date => new Date(copenhagen.format(new Date()));
export const notBefore = (earliest: Date, date: Date): Date => (date < earliest ? earliest : date);
export const addDays = (date: Date, days: number): Date => new Date(date.getTime() + days * DAY);

const sunday = addDays(today(), -today().getUTCDay());
/** The Thursday and the Friday of next week. */
export const mockBankHolidays: readonly Date[] = [addDays(sunday, 11), addDays(sunday, 12)];

/** The first bank day on or after the given date. */
export function nextBankingDay(date: Date): Date {
  const isWeekend = [0, 6].includes(date.getUTCDay());
  return isWeekend || isHoliday(date) ? nextBankingDay(addDays(date, 1)) : date;
}

const isHoliday = (date: Date) => mockBankHolidays.some((holiday) => toIsoDay(holiday) === toIsoDay(date));
/** Whether payments are made on this day. */
export const isOpen = (date: Date): boolean => isBankDay(date) && !isHoliday(date);
const step = (date: Date, days: 1 | -1): Date => (isOpen(date) ? date : step(addDays(date, days), days));
const startOfMonth = (offset: number) =>
  new Date(Date.UTC(today().getUTCFullYear(), today().getUTCMonth() + offset, 1));
/** The first bank day of a month. `offset` 0 is the current month, 1 the next one. */
export const firstBankDay = (offset: number): Date => step(startOfMonth(offset), 1);
export const lastBankDay = (offset: number): Date => step(addDays(startOfMonth(offset + 1), -1), -1);

/** Whether the account is at this bank, so that the money arrives at once. */
export const isInHouseRegNo = (regNo: number): boolean =>
  (regNo >= 5000 && regNo <= 5099) || (regNo >= 7000 && regNo <= 7999);

export const wireHolidays = mockBankHolidays.map(toWireDate);
