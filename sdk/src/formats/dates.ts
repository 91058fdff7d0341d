import { formatDate } from '@angular/common';
import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';
import { SDK_DIFFERENCES } from '../majors/differences';
import { DateFormats } from './date-formats';

/** A time with its own time zone, as date libraries such as Luxon have it. */
interface ZonedTime {
  toJSDate(): Date;
  startOf(unit: 'day'): { toMillis(): number };
  endOf(unit: 'day'): { toMillis(): number };
}

/** An instant: ISO text, milliseconds, or a value of a date library. */
export type DateValue = Date | ZonedTime | string | number | null | undefined;

const DAY = /^\d{4}-\d\d-\d\d$/;
const LOCAL_TIME = /^\d{4}-\d\d-\d\dT[\d:.]+$/;

const isZonedTime = (value: NonNullable<DateValue>): value is ZonedTime =>
  typeof value === 'object' && 'toJSDate' in value;
const toDate = (value: NonNullable<DateValue>) => (isZonedTime(value) ? value.toJSDate() : new Date(value));
const isToday = (date: Date) => date.toDateString() === new Date().toDateString();

/** Formats a time from the bank. If it can't be read, returns "–", where Angular's `formatDate` would throw. */
export function writeDate(value: Date | string | number, pattern: string, locale: string, zone?: string): string {
  return Number.isNaN(new Date(value).getTime()) ? '–' : formatDate(value, pattern, locale, zone);
}

/** Formats times in the time zone of Copenhagen. */
export class CopenhagenDateFormatter {
  static readonly DK_TZ = 'Europe/Copenhagen';
  private static readonly offsets = new Intl.DateTimeFormat('en', {
    timeZone: CopenhagenDateFormatter.DK_TZ,
    timeZoneName: 'longOffset',
  });

  constructor(private readonly locale: string) {}

  /** Returns an empty text if the value is missing. */
  format(value: DateValue, pattern: string): string {
    if (!value) return '';
    const date = toDate(value);
    const isKnown = !Number.isNaN(date.getTime());
    const offset = isKnown ? /[+-]\d\d:\d\d/.exec(CopenhagenDateFormatter.offsets.format(date))?.[0] : undefined;
    return writeDate(date, pattern, this.locale, offset);
  }
}

/** Formats a month, such as "Januar 2027", in the device's time zone. */
export function formatMonth(date: Date, locale: string): string {
  const name = writeDate(date, 'MMMM yyyy', locale);
  return name.charAt(0).toUpperCase() + name.slice(1);
}

/** "I dag" or "Today" for today, else the date. */
@Pipe({ name: 'relativeDate' })
export class RelativeDatePipe implements PipeTransform {
  private readonly locale = inject(LOCALE_ID);

  transform(value: DateValue, pattern = 'dd.MM.yyyy'): string {
    if (!value) return '';
    const date = typeof value === 'string' && DAY.test(value) ? new Date(`${value}T00:00`) : toDate(value);
    if (!isToday(date)) return writeDate(date, pattern, this.locale);
    if (this.locale.startsWith('da')) return 'I dag';
    if (this.locale.startsWith('en')) return 'Today';
    throw new Error(`Unsupported language ${this.locale}`);
  }
}

/** Formats a short date. A day without a time, or with a time without a zone, is never converted between time zones. */
@Pipe({ name: 'dateOnly' })
export class DateOnlyPipe implements PipeTransform {
  private readonly formatter = new CopenhagenDateFormatter(inject(LOCALE_ID));

  transform(value: DateValue): string {
    const day = typeof value === 'string' && LOCAL_TIME.test(value) ? value.slice(0, 10) : value;
    return this.formatter.format(day, DateFormats.SHORT_DATE_FORMAT);
  }
}

/** Formats a date for running text: "20. marts 2020", "20 March 2020". */
@Pipe({ name: 'longDate' })
export class LongDatePipe implements PipeTransform {
  private readonly locale = inject(LOCALE_ID);
  private readonly formatter = new CopenhagenDateFormatter(this.locale);

  transform(value: DateValue): string {
    return this.formatter.format(value, this.locale.startsWith('da') ? 'd. MMMM yyyy' : 'd MMMM yyyy');
  }
}

/** The time of day in Copenhagen. */
@Pipe({ name: 'timeOnly' })
export class TimeOnlyPipe implements PipeTransform {
  static readonly DK_TZ = CopenhagenDateFormatter.DK_TZ;
  private readonly formatter = new CopenhagenDateFormatter(inject(LOCALE_ID));

  transform(value: DateValue, kind: 'short' | 'medium' = 'short'): string {
    const formats = { short: DateFormats.SHORT_TIME_FORMAT, medium: DateFormats.MEDIUM_TIME_FORMAT };
    if (!Object.hasOwn(formats, kind)) throw new Error(`Unable to derive format from "${kind}"`);
    return this.formatter.format(value, formats[kind]);
  }
}

/** The time for today, else the date. */
@Pipe({ name: 'timeOrDate' })
export class TimeOrDatePipe implements PipeTransform {
  private readonly formatter = new CopenhagenDateFormatter(inject(LOCALE_ID));
  private readonly hasMonthsInLetters = inject(SDK_DIFFERENCES).hasMonthsInLetters;

  transform(
    value: DateValue,
    medium = false,
    monthStyle: 'month-as-digits' | 'month-as-letters' = 'month-as-digits',
  ): string {
    if (!value) return '';
    if (this.isToday(value))
      return this.formatter.format(value, medium ? DateFormats.MEDIUM_TIME_FORMAT : DateFormats.SHORT_TIME_FORMAT);
    const inLetters = this.hasMonthsInLetters && monthStyle === 'month-as-letters';
    return this.formatter.format(
      value,
      inLetters ? DateFormats.MEDIUM_LETTER_DATE_FORMAT : DateFormats.SHORT_DATE_FORMAT,
    );
  }

  /** Whether it is today in the device's time zone, or in the time zone of the value. */
  private isToday(value: NonNullable<DateValue>): boolean {
    if (!isZonedTime(value)) return isToday(toDate(value));
    const now = Date.now();
    return value.startOf('day').toMillis() <= now && now <= value.endOf('day').toMillis();
  }
}
