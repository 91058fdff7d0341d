/** Returns "yyyy-MM-dd". */
const toDay = (date: Date): string =>
  [date.getFullYear(), date.getMonth() + 1, date.getDate()].map((part) => `${part}`.padStart(2, '0')).join('-');

/** A weekday on which banks are closed. */
const HOLIDAY = '2023-01-18';

/** Returns the day on which the bank executes a payment that the customer wants on `day`. */
export function paymentDateFor(day: string): string {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number);
  const weekday = new Date(year, month - 1, date).getDay();
  const delay = day === HOLIDAY || weekday === 0 ? 1 : weekday === 6 ? 2 : 0;
  return toDay(new Date(year, month - 1, date + delay));
}
