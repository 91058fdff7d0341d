import { LOCALE_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { firstValueFrom, type Observable, of } from 'rxjs';
import { expect, test } from 'vitest';
import { AmountInputComponent } from './amount-input.component';
import { LocaleNumberParser } from './locale-number-parser';
import { LocaleNumberValidators } from './locale-number-validators';
import { RoundingMode } from './rounding-mode';

const inLanguage = (locale: string) =>
  TestBed.configureTestingModule({ providers: [{ provide: LOCALE_ID, useValue: locale }] });

test.each([
  ['da', '1.234,56', undefined, 1234.56],
  ['en', '1,234.56', undefined, 1234.56],
  ['da', ' -5 ', undefined, -5],
  ['da', '12 345', undefined, null],
  ['da', '12-3', undefined, 12],
  ['da', '1,005', 2, 1.01],
  ['da', '2,5', 0, 2.5],
])('in %s "%s" with %s decimals is %s', (locale, text, decimals, expected) => {
  inLanguage(locale);
  expect(TestBed.inject(LocaleNumberParser).parseFromString(text, decimals)).toBe(expected);
});

test.each([
  [2.675, 2, RoundingMode.RoundHalfDown, 2.67],
  [-1.5, 0, RoundingMode.RoundHalfUp, -1],
  [-2.5, 0, RoundingMode.RoundHalfDown, -3],
  [-0.4, 0, RoundingMode.RoundHalfUp, 0],
  [1e-7, 2, RoundingMode.Ceil, 0.01],
  [1.999, 2, RoundingMode.Floor, 1.99],
])('%s to %s decimals by %s is %s', (value, decimals, mode, expected) => {
  expect(TestBed.inject(LocaleNumberParser).round(value, decimals, mode)).toBe(expected);
});

test('numbers are written with the decimals asked for', () => {
  inLanguage('da');
  const parser = TestBed.inject(LocaleNumberParser);
  expect([parser.formatAsString(1234.5), parser.formatAsString(null), parser.formatAsString(1.5, { max: 1 })]).toEqual([
    '1.234,50',
    '',
    '1,5',
  ]);
});

test('only well-formed numbers pass', () => {
  inLanguage('da');
  const { isValidIntegerNumber: integer, isValidDecimalNumber: decimal } = bound(
    TestBed.inject(LocaleNumberValidators),
  );
  expect(['5.000', '900', '1234567', '1.23', '12.34.567', ''].map((text) => integer(text))).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
  ]);
  expect(['1.234,50', ',5', '17', '12345,6', '1,2,3', '1.', '1.23'].map((text) => decimal(text))).toEqual([
    true,
    true,
    true,
    true,
    false,
    false,
    false,
  ]);
  expect([integer('-5'), integer('-5', false)]).toEqual([true, false]);
});
const bound = (validators: LocaleNumberValidators) => ({
  isValidIntegerNumber: validators.isValidIntegerNumber.bind(validators),
  isValidDecimalNumber: validators.isValidDecimalNumber.bind(validators),
});

test.each([
  ['99,995', 'higherThan', 2, null],
  ['99,994', 'higherThan', 2, { tooLow: { amount: 99.99, comparedAgainst: 100 } }],
  ['99,6', 'higherThan', 0, { tooLow: { amount: 99.6, comparedAgainst: 100 } }],
  ['101', 'lowerThan', 2, { tooHigh: { amount: 101, comparedAgainst: 100 } }],
  ['nonsense', 'lowerThan', 2, null],
] as const)('%s %s 100 to %s decimals gives %j', async (value, rule, decimals, expected) => {
  inLanguage('da');
  const validate = TestBed.inject(LocaleNumberValidators)[rule](of(100), decimals);
  expect(await firstValueFrom(validate(new FormControl(value)) as Observable<unknown>)).toEqual(expected);
});

test('the large amount takes digits, one comma and two decimals, and shrinks', () => {
  const fixture = TestBed.createComponent(AmountInputComponent);
  const reported: number[] = [];
  fixture.componentInstance.registerOnChange((value) => reported.push(value));
  const type = (keys: string[]) => keys.map((key) => fixture.componentInstance.keyEntered(key));
  const shows = () => {
    fixture.detectChanges();
    return [...fixture.nativeElement.querySelectorAll('.amount, .rest')].map((part: Element) => part.textContent);
  };

  expect(type([',', '5', 'x'])).toEqual(['0,', '5', '']);
  expect(shows()).toEqual(['0,5', '0']);
  fixture.nativeElement.querySelector('input').dispatchEvent(new Event('blur'));
  expect(shows()).toEqual(['0,50', '']);
  type(['Backspace', 'Backspace', 'Backspace', 'Backspace', '0', '7']);
  expect(shows()).toEqual(['7', '']);
  type([...'234567']);
  expect(shows()).toEqual(['7.234.567', '']);
  expect(fixture.nativeElement.querySelector('.amount').style.fontSize).toBe('91.5%');
  expect(type([...'89012'])).toEqual(['8', '9', '0', '1', '']);
  expect(reported.slice(0, 3)).toEqual([0.5, 0, 7]);
  fixture.componentInstance.writeValue(12.5);
  expect(shows()).toEqual(['12,50', '']);
  fixture.componentInstance.writeValue(0);
  expect(shows()).toEqual(['', '']);
});
