/** Local midnight of the day in the text, in the order of the language; an invalid date when it names none. */
export function parseDate(text: string, isMonthFirst: boolean): Date {
  const [, first, second, year] =
    /^(\d{1,2})[^\d]+(\d{1,2})[^\d]+(\d{4})$/.exec(text.trim()) ?? /^(\d{2})(\d{2})(\d{4})$/.exec(text.trim()) ?? [];
  const [day, month] = isMonthFirst ? [second, first] : [first, second];
  const date = new Date(Number(year), Number(month) - 1, Number(day));
  // The 31st of February is no day in March.
  const isReal = date.getFullYear() === Number(year) && date.getDate() === Number(day);
  return isReal ? date : new Date(NaN);
}

/** "dd.MM.yyyy", in English "MM/dd/yyyy"; nothing for an invalid date. */
export function writeDate(date: Date, isMonthFirst: boolean): string {
  if (Number.isNaN(date.getTime())) return '';
  const [day, month] = [date.getDate(), date.getMonth() + 1].map((part) => `${part}`.padStart(2, '0'));
  const year = `${date.getFullYear()}`.padStart(4, '0');
  return isMonthFirst ? `${month}/${day}/${year}` : `${day}.${month}.${year}`;
}
