/*
 * Pins down how numbers are parsed, rounded, formatted, validated and typed in Danish and English.
 * The first tests call the parser and the validators directly, mostly after `inLanguage` has
 * chosen the locale. The last block renders the amount field, drives it with keys, pastes and
 * written values, and compares what it shows with the values it reports to a form.
 */
import { LOCALE_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { firstValueFrom, type Observable, of } from 'rxjs';
import { describe, expect, test } from 'vitest';
import { AmountInputComponent } from './amount-input.component';
import { LocaleNumberParser } from './locale-number-parser';
import { LocaleNumberValidators } from './locale-number-validators';
import { RoundingMode } from './rounding-mode';

/**
 * Call it before the first `inject` or `createComponent` of a test: TestBed rejects further
 * configuration once its injector exists.
 */
const inLanguage = (locale: string) =>
  TestBed.configureTestingModule({ providers: [{ provide: LOCALE_ID, useValue: locale }] });

test.each([
  ['da', '1.234,56', undefined, 1234.56],
  ['en', '1,234.56', undefined, 1234.56],
  ['da', ' -5 ', undefined, -5],
  ['da', '−5', undefined, -5],
  ['da', '10.50', undefined, 10.5],
  ['da', '1234.56', undefined, 1234.56],
  ['da', '1.234', undefined, 1234],
  ['da', '0.500', undefined, 0.5],
  ['da', '1,234.50', undefined, 1234.5],
  ['da', '1,234', undefined, 1.234],
  ['da', '12.10.2026', undefined, null],
  ['da', '', undefined, NaN],
  ['en', '10,50', undefined, 10.5],
  ['en', '1.234,50', undefined, 1234.5],
  ['en', '1,234,567.5', undefined, 1234567.5],
  ['da', '12 345', undefined, null],
  ['da', '12-3', undefined, 12],
  ['da', '1,005', 2, 1.01],
  ['da', '2,5', 0, 2.5],
])('in %s "%s" with %s decimals is %s', (locale, text, decimals, expected) => {
  inLanguage(locale);
  // `toBe` compares with `Object.is`, so the NaN row can match.
  expect(TestBed.inject(LocaleNumberParser).parseFromString(text, decimals)).toBe(expected);
});

// "Up" and "down" are directions on the number line, not distances from zero: the tie -1.5 goes up
// to -1, and -2.5 goes down to -3. JavaScript writes 1e-7 with an exponent, which matters to code
// that works on the digits as text.
test.each([
  [2.675, 2, RoundingMode.RoundHalfDown, 2.67],
  [-1.5, 0, RoundingMode.RoundHalfUp, -1],
  [-2.5, 0, RoundingMode.RoundHalfDown, -3],
  [-0.4, 0, RoundingMode.RoundHalfUp, 0],
  [1e-7, 2, RoundingMode.Ceil, 0.01],
  [1.999, 2, RoundingMode.Floor, 1.99],
])('%s to %s decimals by %s is %s', (value, decimals, mode, expected) => {
  // -0.4 has to give 0 and not -0, which `Math.round` would return and `toBe` would reject.
  expect(TestBed.inject(LocaleNumberParser).round(value, decimals, mode)).toBe(expected);
});

test('formats numbers with the given number of decimals', () => {
  inLanguage('da');
  const parser = TestBed.inject(LocaleNumberParser);
  // Without options there are two decimals, null gives empty text, and `max: 1` shortens the
  // fraction.
  expect([parser.formatAsString(1234.5), parser.formatAsString(null), parser.formatAsString(1.5, { max: 1 })]).toEqual([
    '1.234,50',
    '',
    '1,5',
  ]);
});

test('accepts only well-formed numbers', () => {
  inLanguage('da');
  const { isValidIntegerNumber: integer, isValidDecimalNumber: decimal } = bound(
    TestBed.inject(LocaleNumberValidators),
  );
  // Groups need exactly three digits, so "1.23" and "12.34.567" fail, while a number without any
  // separators passes.
  expect(['5.000', '900', '1234567', '1.23', '12.34.567', ''].map((text) => integer(text))).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
  ]);
  // The validator is stricter than the parser: a dot before two digits, as in "1.23", is refused
  // in Danish. The whole part may be absent (",5"), but a separator at the end ("1.") may not
  // stand alone.
  expect(['1.234,50', ',5', '17', '12345,6', '1,2,3', '1.', '1.23'].map((text) => decimal(text))).toEqual([
    true,
    true,
    true,
    true,
    false,
    false,
    false,
  ]);
  // The second argument says whether a negative number is allowed; by default it is.
  expect([integer('-5'), integer('-5', false)]).toEqual([true, false]);
});
/**
 * Taking methods out of an object loses their `this`, so they are bound first. The constant may
 * stand below the test that uses it, because test callbacks run after the module has been
 * evaluated.
 */
const bound = (validators: LocaleNumberValidators) => ({
  isValidIntegerNumber: validators.isValidIntegerNumber.bind(validators),
  isValidDecimalNumber: validators.isValidDecimalNumber.bind(validators),
});

// Amounts are rounded before the comparison: 99.995 becomes 100 and passes, as the limit itself is
// allowed, while 99.994 becomes 99.99 and fails. With 0 decimals 99.6 stays as it is. Text that
// can't be read gives no range error.
test.each([
  ['99,995', 'higherThan', 2, null],
  ['99,994', 'higherThan', 2, { tooLow: { amount: 99.99, comparedAgainst: 100 } }],
  ['99,6', 'higherThan', 0, { tooLow: { amount: 99.6, comparedAgainst: 100 } }],
  ['101', 'lowerThan', 2, { tooHigh: { amount: 101, comparedAgainst: 100 } }],
  ['nonsense', 'lowerThan', 2, null],
  [99.994, 'higherThan', 2, { tooLow: { amount: 99.99, comparedAgainst: 100 } }],
] as const)('%s %s 100 to %s decimals gives %j', async (value, rule, decimals, expected) => {
  inLanguage('da');
  const validate = TestBed.inject(LocaleNumberValidators)[rule](of(100), decimals);
  // `firstValueFrom` rejects if the validator completes without a value, so "no error" has to
  // arrive as an explicit null.
  expect(await firstValueFrom(validate(new FormControl(value)) as Observable<unknown>)).toEqual(expected);
});

// In binary arithmetic `0.3 % 0.1` is about 0.1 instead of 0, so a plain remainder would wrongly
// refuse 0.3.
test('checks by decimal digits whether a number is divisible', async () => {
  const validate = TestBed.inject(LocaleNumberValidators).divisibleBy(of(0.1));
  const check = (value: number) => firstValueFrom(validate(new FormControl(value)) as Observable<unknown>);
  expect([await check(0.3), await check(0.35)]).toEqual([null, { notDivisibleBy: { value: 0.35, divisor: 0.1 } }]);
});

describe('the large amount', () => {
  // Registers a change callback as a form would. The returned helpers all work on the same
  // component, and `reported` keeps growing while the test runs.
  function open(locale: string) {
    inLanguage(locale);
    const fixture = TestBed.createComponent(AmountInputComponent);
    fixture.detectChanges();
    const reported: number[] = [];
    fixture.componentInstance.registerOnChange((value) => reported.push(value));
    const field = fixture.nativeElement.querySelector('input') as HTMLInputElement;
    const press = (key: string, init = {}) => {
      // Without `cancelable` a call of `preventDefault` would have no effect, and `press` would
      // return false for each key.
      const event = new KeyboardEvent('keydown', { key, cancelable: true, ...init });
      field.dispatchEvent(event);
      return event.defaultPrevented;
    };
    return {
      amount: fixture.componentInstance,
      fixture,
      reported,
      field,
      press,
      // Bypasses the DOM event and collects what `keyEntered` returns: the accepted text, or an
      // empty string for a refused key.
      type: (keys: string[]) => keys.map((key) => fixture.componentInstance.keyEntered(key)),
      paste: (text: string) =>
        field.dispatchEvent(Object.assign(new Event('paste'), { clipboardData: { getData: () => text } })),
      // Renders first, so that the latest state is read. The sign is an entry of its own only
      // while a minus is shown, so the list has two or three entries.
      shows: () => {
        fixture.detectChanges();
        return [...fixture.nativeElement.querySelectorAll('.sign, .amount, .rest')].map(
          ({ textContent }: Element) => textContent,
        );
      },
    };
  }

  test('accepts digits, one comma and two decimals, and a long amount gets a smaller font', () => {
    const { amount, fixture, type, shows, reported, field } = open('da');
    expect(type([',', '5', 'x'])).toEqual(['0,', '5', '']);
    // The second entry is the decimal that is still to be typed; leaving the field moves it into
    // the amount.
    expect(shows()).toEqual(['0,5', '0']);
    field.dispatchEvent(new Event('blur'));
    expect(shows()).toEqual(['0,50', '']);
    // Four presses empty "0,50". The zero typed next disappears as soon as the 7 follows.
    type(['Backspace', 'Backspace', 'Backspace', 'Backspace', '0', '7']);
    expect(shows()).toEqual(['7', '']);
    type([...'234567']);
    expect(shows()).toEqual(['7.234.567', '']);
    expect(fixture.nativeElement.querySelector('.amount').style.fontSize).toBe('91.5%');
    // The amount takes eleven whole digits here and refuses the twelfth.
    expect(type([...'89012'])).toEqual(['8', '9', '0', '1', '']);
    // Only a changed number is reported: neither the first comma, nor the blur, nor deleting the
    // last 0 of "0,50" adds an entry.
    expect(reported.slice(0, 3)).toEqual([0.5, 0, 7]);
    amount.writeValue(12.5);
    expect(shows()).toEqual(['12,50', '']);
    amount.writeValue(0);
    expect(shows()).toEqual(['', '']);
  });

  test.each([
    ['da', '1.248,50', '1.248,50', 1248.5],
    ['en', '1,248.50', '1,248.50', 1248.5],
    ['da', '10.50', '10,50', 10.5],
    ['en', '10,50', '10.50', 10.5],
    ['da', '1.248', '1.248', 1248],
  ])('in %s reads "%s" as %s, typed or pasted', (locale, text, shown, value) => {
    for (const way of ['type', 'paste'] as const) {
      const { amount, reported, shows, ...ways } = open(locale);
      // The pasted text also carries a currency, which must not affect the result.
      if (way === 'type') ways.type([...text]);
      else ways.paste(`${text} kr.`);
      expect([shows()[0], amount.value(), reported.at(-1)]).toEqual([shown, value, value]);
      // The second pass calls `open` again, which can configure TestBed only after a reset.
      TestBed.resetTestingModule();
    }
  });

  test("accepts thousands separators of the other language as soon as they can't be decimal separators", () => {
    const { type, shows } = open('da');
    const shown = [...'1,248.50'].map((key) => (type([key]), shows()[0]));
    // After "1,248" the field still shows two decimals, because the comma could be a decimal
    // separator. The dot that follows settles it, and the held-back 8 appears in "1.248,".
    expect(shown).toEqual(['1', '1,', '1,2', '1,24', '1,24', '1.248,', '1.248,5', '1.248,50']);
    type([...Array(8).fill('Backspace'), ...'1,248,500']);
    expect(shows()[0]).toBe('1.248.500');
    // The 5 makes four digits after the comma, so these can't be thousands any more and the dot
    // changes nothing.
    type([...Array(9).fill('Backspace'), ...'1,2485.']);
    expect(shows()[0]).toBe('1,24');
  });

  // "1,234" is 1.234 in Danish but 1234 in English, so a paste that might be wrong by a factor of
  // 1000 is refused.
  test.each([
    ['da', ['1,234', '2,500 kr.', '12.10.2026', 'Husleje', '']],
    ['en', ['1.234', '12.000 kr.']],
  ])('in %s keeps its value if %j are pasted', (locale, texts) => {
    const { amount, paste } = open(locale);
    amount.writeValue(12.5);
    texts.forEach(paste);
    expect(amount.value()).toBe(12.5);
  });

  test('has no decimals if the currency has none, explains this, and has the name "Beløb"', () => {
    const { amount, fixture, type, shows, field } = open('da');
    fixture.componentRef.setInput('amountCurrency', 'ISK');
    type([...'1250,5']);
    // Both the comma and the 5 are dropped; ignoring just the comma would give 12505.
    expect([amount.value(), shows()]).toEqual([1250, ['1.250', '']]);
    expect(fixture.nativeElement.textContent).toContain('helt tal');
    expect(field.ariaLabel ?? field.getAttribute('aria-label')).toBe('Beløb 1.250 ISK');
  });

  test('replaces the whole amount after everything was selected', () => {
    const { amount, paste, press, reported } = open('da');
    amount.writeValue(100);
    press('a', { ctrlKey: true });
    // The first key replaces the selected 100 and ends the selection, so the 0 is appended and
    // gives 50. Pasting below follows the same rule.
    press('5');
    press('0');
    expect(reported.at(-1)).toBe(50);
    press('a', { metaKey: true });
    press('Delete');
    expect(reported.at(-1)).toBe(0);

    press('a', { ctrlKey: true });
    paste('12');
    press('3');
    expect(reported.at(-1)).toBe(123);
  });

  test('ignores the keys of dialogs and of the clipboard', () => {
    const { press } = open('da');
    // False leaves the key to the browser, so Ctrl+V can still lead to a paste event. A digit is
    // prevented because the component enters it itself.
    expect([press('Escape'), press('Tab'), press('v', { ctrlKey: true }), press('5')]).toEqual([
      false,
      false,
      false,
      true,
    ]);
  });

  test('shows a minus before an expense, but not before an empty amount', () => {
    const { amount, fixture, shows } = open('da');
    fixture.componentRef.setInput('isNegativeAmount', true);
    expect(shows()).toEqual(['', '']);
    amount.writeValue(2500);
    expect(shows()).toEqual(['−', '2.500,00', '']);
    // The minus is display only; the value keeps its own sign.
    expect(amount.value()).toBe(2500);
  });
});
