/** Reads a typed date. Returns its midnight in local time, or an invalid date if the text isn't a date. */
export function parseDate(text: string, isMonthFirst: boolean): Date {
  const [, first, second, year] =
    /^(\d{1,2})[^\d]+(\d{1,2})[^\d]+(\d{4})$/.exec(text.trim()) ?? /^(\d{2})(\d{2})(\d{4})$/.exec(text.trim()) ?? [];
  const [day, month] = isMonthFirst ? [second, first] : [first, second];
  const date = new Date(Number(year), Number(month) - 1, Number(day));
  // `Date` turns 31 February into a day in March. Such a date is invalid here.
  const isReal = date.getFullYear() === Number(year) && date.getDate() === Number(day);
  return isReal ? date : new Date(NaN);
}

/** Formats a date as "dd.MM.yyyy", or as "MM/dd/yyyy" in English. Returns an empty text for an invalid date. */
export function writeDate(date: Date, isMonthFirst: boolean): string {
  if (Number.isNaN(date.getTime())) return '';
  const [day, month] = [date.getDate(), date.getMonth() + 1].map((part) => `${part}`.padStart(2, '0'));
  const year = `${date.getFullYear()}`.padStart(4, '0');
  return isMonthFirst ? `${month}/${day}/${year}` : `${day}.${month}.${year}`;
}
