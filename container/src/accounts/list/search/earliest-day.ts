import { type Day, toDay } from '@tx-q7700/kit';

const yearsOfDataStored = 3;
const firstDayOfMonth = 1;

/** Returns the first day whose transactions the bank still has. */
export function getEarliestDay(): Day {
  const date = new Date();
  date.setDate(firstDayOfMonth); // must come first: in another year 29 February would become 1 March
  date.setFullYear(date.getFullYear() - yearsOfDataStored);
  return toDay(date, 'local');
}
