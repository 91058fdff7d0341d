import { formatDate } from '@angular/common';

/** "okt" for October; month indexes begin with 0. */
export function shortMonthLabel(year: number, monthIndex: number, locale: string): string {
  return formatDate(new Date(year, monthIndex), 'MMM', locale).split('.')[0];
}

/** Returns a different key for each combination. */
export function yearMonthCategoryKey({
  year,
  month,
  categoryId,
}: {
  year: number;
  month?: number;
  categoryId?: string;
}): string {
  return [year, month, categoryId].join('-');
}

/** Returns the first and the last day of a month, or of a year. */
export function getFromTo(
  isMonthly: boolean,
  { year, monthIndex }: { year: number; monthIndex: number },
  wholeYear: number,
): { periodFrom: string; periodTo: string } {
  if (!isMonthly) return { periodFrom: `${wholeYear}-01-01`, periodTo: `${wholeYear}-12-31` };
  const month = `${year}-${`${monthIndex + 1}`.padStart(2, '0')}`;
  return { periodFrom: `${month}-01`, periodTo: `${month}-${new Date(year, monthIndex + 1, 0).getDate()}` };
}
