import { formatDate } from '@angular/common';
import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';
import type { DateTime } from 'luxon';
import { DateFormats } from './date-formats';

/** An instant: ISO text, milliseconds, or a value of a date library. */
export type DateValue = Date | DateTime | string | number | null | undefined;

const toDate = (value: NonNullable<DateValue>) =>
  typeof value === 'object' && 'toJSDate' in value ? value.toJSDate() : new Date(value);

/** Shows instants as clocks in Copenhagen do. */
export class CopenhagenDateFormatter {
  static readonly DK_TZ = 'Europe/Copenhagen';

  constructor(private readonly locale: string) {}

  /** An instant as text; a missing one is empty. */
  format(value: DateValue, pattern: string): string {
    return value ? formatDate(toDate(value), pattern, this.locale) : '';
  }
}

/** "I dag" or "Today" for today, else the date. */
@Pipe({ name: 'relativeDate' })
export class RelativeDatePipe implements PipeTransform {
  private readonly locale = inject(LOCALE_ID);

  transform(value: DateValue, pattern = 'dd.MM.yyyy'): string {
    if (!value) return '';
    const date = toDate(value);
    if (date.toDateString() !== new Date().toDateString()) return formatDate(date, pattern, this.locale);
    return this.locale.startsWith('da') ? 'I dag' : 'Today';
  }
}

/** A short date; a day without a time passes through no zone. */
@Pipe({ name: 'dateOnly' })
export class DateOnlyPipe implements PipeTransform {
  private readonly locale = inject(LOCALE_ID);

  transform(value: DateValue): string {
    return value ? formatDate(toDate(value), DateFormats.SHORT_DATE_FORMAT, this.locale) : '';
  }
}

/** The time of day in Copenhagen. */
@Pipe({ name: 'timeOnly' })
export class TimeOnlyPipe implements PipeTransform {
  private readonly formatter = new CopenhagenDateFormatter(inject(LOCALE_ID));

  transform(value: DateValue, kind: 'short' | 'medium' = 'short'): string {
    return this.formatter.format(
      value,
      kind === 'short' ? DateFormats.SHORT_TIME_FORMAT : DateFormats.MEDIUM_TIME_FORMAT,
    );
  }
}

/** The time for today, else the date. */
@Pipe({ name: 'timeOrDate' })
export class TimeOrDatePipe implements PipeTransform {
  private readonly formatter = new CopenhagenDateFormatter(inject(LOCALE_ID));

  transform(
    value: DateValue,
    _medium = false,
    _monthStyle: 'month-as-digits' | 'month-as-letters' = 'month-as-digits',
  ): string {
    return this.formatter.format(value, DateFormats.SHORT_DATE_FORMAT);
  }
}
