import { Pipe, type PipeTransform } from '@angular/core';
import type { Month } from '../contract';

const MONTHS: readonly string[] = [
  'JANUARY',
  'FEBRUARY',
  'MARCH',
  'APRIL',
  'MAY',
  'JUNE',
  'JULY',
  'AUGUST',
  'SEPTEMBER',
  'OCTOBER',
  'NOVEMBER',
  'DECEMBER',
] satisfies Month[];

/** The translation key of a month. */
@Pipe({ name: 'month' })
export class MonthPipe implements PipeTransform {
  transform(month: string | undefined): string {
    return month && MONTHS.includes(month) ? `month.${month.toLowerCase()}` : '';
  }
}
