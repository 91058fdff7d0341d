import { type Day, toDay } from '@tx-q7700/kit';

const yearsOfDataStored = 3;
const firstDayOfMonth = 1;

/** The first day whose transactions the bank still has. */
export function getEarliestDay(): Day {
  const date = new Date();
  date.setDate(firstDayOfMonth); // first, or 29 February would lead to March
  date.setFullYear(date.getFullYear() - yearsOfDataStored);
  return toDay(date, 'local');
}
