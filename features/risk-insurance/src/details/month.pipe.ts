/*
 * Turns a month name such as JANUARY into a translation key, which a template passes on to the
 * translate pipe.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import type { Month } from '../contract';

const MONTHS: Readonly<Partial<Record<string, string>>> = {
  JANUARY: 'month.january',
  FEBRUARY: 'month.february',
  MARCH: 'month.march',
  APRIL: 'month.april',
  MAY: 'month.may',
  JUNE: 'month.june',
  JULY: 'month.july',
  AUGUST: 'month.august',
  SEPTEMBER: 'month.september',
  OCTOBER: 'month.october',
  NOVEMBER: 'month.november',
  DECEMBER: 'month.december',
} satisfies Record<Month, string>;

/** Returns the translation key of a month. */
@Pipe({ name: 'month' })
export class MonthPipe implements PipeTransform {
  transform(month: string | undefined): string {
    // A missing month, or a name that the table lacks, gives '' and not undefined.
    return (month && MONTHS[month]) || '';
  }
}
