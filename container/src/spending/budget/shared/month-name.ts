import { formatDate } from '@angular/common';

/** "Januar 2027", for the first day of a month by the phone's own clock. */
export function formatMonth(date: Date, locale: string): string {
  const name = formatDate(date, 'MMMM yyyy', locale);
  return name.charAt(0).toUpperCase() + name.slice(1);
}
