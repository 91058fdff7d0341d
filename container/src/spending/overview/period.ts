import { formatDate } from '@angular/common';
import type { SpendingPeriodView } from '../data/contract';

/** "December 2026", or the year alone. */
export function formatPeriod({ isOnMonthlyOverview, selectedMonth, selectedYear }: SpendingPeriodView, locale: string) {
  if (!isOnMonthlyOverview) return `${selectedYear}`;
  const month = formatDate(new Date(selectedMonth.year, selectedMonth.monthIndex), 'MMMM yyyy', locale);
  return month.charAt(0).toUpperCase() + month.slice(1);
}
