import { formatDate } from '@angular/common';

/** "Januar 2027", wherever the phone is; `month` is 1 to 12. */
export function monthName(year: number, month: number, locale: string): string {
  const name = formatDate(new Date(year, month - 1), 'MMMM yyyy', locale);
  return name.charAt(0).toUpperCase() + name.slice(1);
}
