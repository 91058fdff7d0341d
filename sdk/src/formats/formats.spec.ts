/*
 * Checks the texts that the formatters give, mostly in tables of input and expected output.
 * Classes that inject a locale or settings come from `get`, which sets up Angular's test injector
 * for one locale and one SDK major; the others are constructed directly. Values with a time zone
 * of their own come from `zonedTime`. The tests about today run on a fixed clock.
 */
import { registerLocaleData } from '@angular/common';
import danish from '@angular/common/locales/da';
import { LOCALE_ID, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { beforeEach, describe, expect, it, test, vi } from 'vitest';
import { majors, SDK_DIFFERENCES } from '../majors/differences';
import { I18N_CONFIGURATION_TOKEN, type I18nConfiguration } from '../tokens';
import { AccountNumberPipe } from './account-number';
import { type AmountArguments, AmountService, type AmountValue, sumAmounts } from './amount';
import {
  CopenhagenDateFormatter,
  DateOnlyPipe,
  type DateValue,
  formatMonth,
  LongDatePipe,
  RelativeDatePipe,
  TimeOnlyPipe,
  TimeOrDatePipe,
} from './dates';
import { FormatNumberService } from './number';
import { type PhoneNumber, PhoneNumberService } from './phone-number';
import { straightQuotes } from './straight-quotes';
import { TextParser } from './text-parser';

// Angular brings only the data for American English, so formatting in `da` would throw without
// this.
registerLocaleData(danish);

/**
 * Call it once per test: `inject` instantiates the test module, and TestBed then refuses further
 * configuration until it is reset.
 */
function get<T>(type: Type<T>, locale = 'da', major: keyof typeof majors = 39): T {
  // A BehaviorSubject has a value at once, so `PhoneNumberService` knows the locale on its first
  // read. Without one it falls back to `da`, and English numbers would lose their +45.
  const i18n = new BehaviorSubject<I18nConfiguration>({ presentationCurrency: 'DKK', locale });
  TestBed.configureTestingModule({
    providers: [
      type,
      { provide: LOCALE_ID, useValue: locale },
      { provide: I18N_CONFIGURATION_TOKEN, useValue: i18n },
      { provide: SDK_DIFFERENCES, useValue: majors[major] },
    ],
  });
  return TestBed.inject(type);
}

test('a text shows "–" for an unknown value', () => {
  // `months` is missing and `days` is null, and both become a dash. The 0 must stay.
  const text = new TextParser().interpolate('{{ years }} år, {{ months }} måneder, {{ days }} dage', {
    years: 0,
    days: null,
  });
  expect(text).toBe('0 år, – måneder, – dage');
});

test.each([
  ['‘Jens’ ‛bil′ ‵', "'Jens' 'bil' '"],
  ['“Jens” ‟bil″ ‶', '"Jens" "bil" "'],
  ['1–2 — 3 …', '1-2 - 3 …'],
])('replaces %s by %s', (typed, plain) => {
  expect(straightQuotes(typed)).toBe(plain);
});

test('formats an account number, with the branch number first', () => {
  expect(new AccountNumberPipe().transform({ regNo: '0400', accountNo: '0001234567' })).toBe('0400 0001234567');
});

const kroner = { amount: 1234.5, currencyCode: 'DKK' };
const minus = { amount: -1234.5, currencyCode: 'EUR' };

// The space between amount and currency is a no-break space.
test.each<[string, AmountValue | undefined, AmountArguments, string]>([
  ['da', kroner, [], '1.234,50'],
  ['en', kroner, [], '1,234.50'],
  ['da', kroner, ['alwaysShowCurrency'], '1.234,50_DKK'],
  ['da', kroner, ['alwaysShowCurrency', 'prefix'], 'DKK_1.234,50'],
  ['da', kroner, ['showForeignCurrency', 'postfix'], '1.234,50'],
  ['da', minus, ['showForeignCurrency', 'postfix'], '−1.234,50_EUR'],
  ['da', kroner, ['showCurrencySymbol', '', '1.0-0'], '1.235_kr.'],
  ['en', kroner, ['showCurrencySymbol', '', '1.0-0'], '1,235_kr.'],
  ['da', { ...kroner, currencyCode: 'SEK' }, ['showCurrencySymbol'], '1.234,50_SEK'],
  ['da', { amount: 98.76543, currencyCode: 'USD' }, ['', '', '1.2-4'], '98,7654'],
  ['en', { ...minus, currencyCode: 'JPY' }, [{ showCurrencyCode: 'alwaysShowCurrency' }], '−1,235_JPY'],
  ['da', { amount: 0.126, currencyCode: 'DKK' }, [{ digitsInfo: '1.2' }], '0,13'],
  ['da', { amount: 12 }, ['showCurrencySymbol'], '12,00'],
  ['da', undefined, ['alwaysShowCurrency'], '–'],
  ['da', { amount: NaN, currencyCode: 'DKK' }, ['alwaysShowCurrency'], '–'],
  ['da', undefined, [{ returnValueOnEmptyAmount: '-' }], '-'],
])('in %s formats the amount %j with %j as %s', (locale, amount, options, text) => {
  // The tables write `_` for the no-break space. `replace` with a string changes only the first
  // match, so a row can have one at most.
  expect(get(AmountService, locale).formatAmount(amount, ...options)).toBe(text.replace('_', '\u00a0'));
});

test('rounds only the final sum, to whole øre', () => {
  // Twelve times 33.333 is 399.996, which gives 400; rounding each part to 33.33 first would give
  // 399.96.
  expect([sumAmounts([0.1, 0.2]), sumAmounts(Array(12).fill(33.333)), sumAmounts([])]).toEqual([0.3, 400, 0]);
});

test('writes months with a capital letter', () => {
  expect(['da', 'en'].map((locale) => formatMonth(new Date(2027, 0, 31), locale))).toEqual([
    'Januar 2027',
    'January 2027',
  ]);
});

// An undefined size or country code selects the default. Groups are counted from the left, so
// seven digits leave a single one at the end. A number typed with spaces gives undefined.
test.each<[string, PhoneNumber | undefined, number | undefined, boolean | undefined, string | undefined]>([
  ['da', '12345678', undefined, undefined, '12 34 56 78'],
  ['en', '12345678', undefined, undefined, '+45 12 34 56 78'],
  ['en', '1234567', undefined, false, '12 34 56 7'],
  ['da', { countryCode: '+46', number: '123456789' }, 3, true, '+46 123 456 789'],
  ['da', '12 34 56 78', undefined, undefined, undefined],
  ['da', undefined, undefined, undefined, undefined],
])(
  'in %s formats the phone number %j in groups of %s, with the country code %s, as %s',
  (locale, phone, size, withCode, text) => {
    expect(get(PhoneNumberService, locale).formatPhoneNumber(phone, size, withCode)).toBe(text);
  },
);

test.each([
  ['da', 1234.5, undefined, '1.234,50'],
  ['en', 1234.5, '1.0-0', '1,235'],
  ['da', 0, '', '0,00'],
  ['da', undefined, undefined, ''],
  ['da', -1234.5, undefined, '−1.234,50'],
])('in %s formats the number %s with the digits %s as "%s"', (locale, value, digits, text) => {
  // Empty digits count as not given, so 0 with '' still gets two decimals.
  expect(get(FormatNumberService, locale).formatNumber(value, digits)).toBe(text);
});

test('formats gains, percentages and millions', () => {
  const numbers = get(FormatNumberService);
  // 0.004 is below 0.005, so it is written as 0, and without a digit from 1 to 9 it gets no plus.
  expect([1.5, -1.5, 0.004, 0].map((value) => numbers.formatPercentage(value, { signed: true }))).toEqual([
    '+1,50%',
    '−1,50%',
    '0%',
    '0%',
  ]);
  expect([numbers.formatPercentage(12.345), numbers.formatPercentage(12.6, { decimals: 0 })]).toEqual([
    '12,35%',
    '13%',
  ]);
  expect([5, 0, -5].map((value) => numbers.formatSigned(value, '1.0-0'))).toEqual(['+5', '0', '−5']);
  // 999999.4 is just below the limit of 999999.5, so it is written in full. From there on the
  // value is divided by a million: 1234567 becomes 1.234567, then 1,23.
  expect([1234567, 999999.4, -2500000].map((value) => numbers.formatMillions(value))).toEqual([
    '1,23 mio.',
    '999.999',
    '−2,50 mio.',
  ]);
  expect(numbers.formatMillions(undefined)).toBe('');
  expect([numbers.formatPercentage(1 / 0), numbers.formatSigned(NaN)]).toEqual(['', '']);
});

/** Returns a time with its own time zone, in which its day begins at `startOfDay`. */
const zonedTime = (date: Date, startOfDay: Date) => ({
  toJSDate: () => date,
  startOf: () => ({ toMillis: () => startOfDay.getTime() }),
  // The last millisecond still belongs to the day, because `TimeOrDatePipe` includes the end in
  // its comparison.
  endOf: () => ({ toMillis: () => startOfDay.getTime() + 24 * 60 * 60 * 1000 - 1 }),
});

describe('the time in Copenhagen', () => {
  // The offset is looked up for each instant. On 29 March, 00:59 UTC at +01:00 gives 01:59, and a
  // minute later +02:00 gives 03:00. On 25 October, 00:30 UTC at +02:00 and 01:30 UTC at +01:00
  // both give 02:30. A value's own zone has no influence on the text.
  test.each<[string, DateValue, string]>([
    ['the last minute of winter time', '2026-03-29T00:59:00Z', '29.03.2026 01:59'],
    ['the first of summer time', '2026-03-29T01:00:00Z', '29.03.2026 03:00'],
    ['the last hour of summer time', new Date('2026-10-25T00:30:00Z'), '25.10.2026 02:30'],
    ['the hour after, which has the same name', Date.UTC(2026, 9, 25, 1, 30), '25.10.2026 02:30'],
    ['midnight in winter', '2026-12-31T23:00:00Z', '01.01.2027 00:00'],
    [
      'a value with a zone of its own',
      zonedTime(new Date('2026-07-01T22:30Z'), new Date('2026-07-01')),
      '02.07.2026 00:30',
    ],
    ['no value', undefined, ''],
    ['a value that is no time', 'yesterday', '–'],
  ])('%s', (_name, value, text) => {
    expect(new CopenhagenDateFormatter('da').format(value, 'dd.MM.yyyy HH:mm')).toBe(text);
  });

  it('a date without a time or time zone stays the same day', () => {
    const dateOnly = get(DateOnlyPipe);
    // A time without a zone is cut to its date; read as UTC, 23:59:59.999 would already be 2
    // October in Copenhagen. The last text ends in Z, so it is converted: 22:00 plus two hours is
    // midnight on 1 October.
    const days = ['2026-10-01', '2026-10-01T00:00:00', '2026-10-01T23:59:59.999', '2026-09-30T22:00:00Z'];
    expect(days.map((day) => dateOnly.transform(day))).toEqual(days.map(() => '01.10.2026'));
  });

  it('formats a time as short or medium', () => {
    const timeOnly = get(TimeOnlyPipe);
    expect(timeOnly.transform('2026-07-01T10:05:09Z')).toBe('12:05');
    expect(timeOnly.transform('2026-07-01T10:05:09Z', 'medium')).toBe('12:05:09');
    expect(() => timeOnly.transform('2026-07-01T10:05:09Z', 'long' as never)).toThrow(
      'Unable to derive format from "long"',
    );
  });
});

test.each([
  ['da', '20. marts 2020'],
  ['en', '20 March 2020'],
])('in %s formats a long date as "%s"', (locale, text) => {
  // Summer time has not begun, so Copenhagen is one hour ahead and 23:30 UTC on the 19th is 00:30
  // on the 20th.
  expect(get(LongDatePipe, locale).transform('2020-03-19T23:30:00Z')).toBe(text);
});

describe('the date of today', () => {
  beforeEach(() => {
    // Noon on 7 May in the device's time zone, as months count from 0. Both `new Date()` and
    // `Date.now()` follow this clock, and the pipes use one or the other depending on the value.
    vi.useFakeTimers({ now: new Date(2026, 4, 7, 12) });
  });
  const noon = () => new Date(2026, 4, 7, 12);
  const yesterday = new Date(2026, 4, 6, 12);

  test.each([
    ['da', 'I dag'],
    ['en', 'Today'],
  ])('is shown as a word in %s', (locale, word) => {
    const relativeDate = get(RelativeDatePipe, locale);
    expect(relativeDate.transform(new Date(2026, 4, 7))).toBe(word);
    // Must be read as local midnight. As midnight UTC it would still be 6 May west of Greenwich.
    expect(relativeDate.transform('2026-05-07')).toBe(word);
    expect(relativeDate.transform(new Date(2026, 4, 6, 23, 59))).toBe('06.05.2026');
    expect(relativeDate.transform(undefined)).toBe('');
  });

  it('throws for any other language', () => {
    // The date has to be today, because the pipe checks the language only then.
    expect(() => get(RelativeDatePipe, 'de').transform(noon())).toThrow('Unsupported language de');
  });

  // Months in letters need both the argument and SDK 39; with 38 the digits stay. `medium` matters
  // only for times, so it changes nothing in the second row.
  test.each<[string, keyof typeof majors, DateValue, boolean, 'month-as-letters' | undefined, string]>([
    ['da', 39, yesterday, false, undefined, '06.05.2026'],
    ['da', 39, yesterday, true, 'month-as-letters', '6. maj 2026'],
    ['en', 39, yesterday, false, 'month-as-letters', '6. May 2026'],
    ['da', 38, yesterday, false, 'month-as-letters', '06.05.2026'],
    ['da', 39, zonedTime(yesterday, new Date(2026, 4, 6)), false, undefined, '06.05.2026'],
    ['da', 39, undefined, false, undefined, ''],
  ])("is a date if it isn't today: in %s, SDK %s, %s", (locale, major, value, medium, monthStyle, text) => {
    expect(get(TimeOrDatePipe, locale, major).transform(value, medium, monthStyle)).toBe(text);
  });

  it('is the time if it is today, with any format of the month', () => {
    const timeOrDate = get(TimeOrDatePipe);
    // The pipe judges today by the device but writes the time in Copenhagen, so the hour depends
    // on the machine.
    expect(timeOrDate.transform(noon(), false, 'month-as-letters')).toMatch(/^\d\d:00$/);
    // This is yesterday at 22:00 for the device, but the value's own day runs from 20:00 on 6 May
    // to just before 20:00 on 7 May, and noon lies within it.
    const todayInItsZone = zonedTime(new Date(2026, 4, 6, 22), new Date(2026, 4, 6, 20));
    expect(timeOrDate.transform(todayInItsZone, true)).toMatch(/^\d\d:00:00$/);
  });
});
