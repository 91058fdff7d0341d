/*
 * Runs the pipes against the investment test providers and checks the exact Danish output. The
 * tables cover amounts and percentages, and the later tests cover list positions, translated
 * records and HTML. Pipes are created directly and called through transform, without a component
 * or template, so change detection plays no part. The expected texts contain non-breaking spaces
 * and a true minus sign, which an ordinary space or hyphen would not match.
 */
import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { beforeEach, expect, it, test } from 'vitest';
import { provideInvestmentTesting } from '../../testing';
import * as kit from '../index';

/**
 * The pipes call inject in their field initialisers, which fails outside an injection context, so
 * a plain "new" is not enough for them.
 */
const pipe = <T>(type: Type<T>) => TestBed.runInInjectionContext(() => new type());
const kroner = (amount: number) => ({ amount, currencyCode: 'dkk' });

beforeEach(() => TestBed.configureTestingModule({ providers: provideInvestmentTesting() }));

it.each<[unknown, kit.AmountFlag[], string]>([
  [null, ['showCurrencySuffix'], '-'],
  [{ currencyCode: 'DKK' }, ['showPositivePrefix', 'showCurrencySuffix'], '-'],
  [kroner(1234), ['showCurrencySuffix', 'showPositivePrefix'], '+1.234\u00a0DKK'],
  [kroner(-1234), ['showCurrencySuffix', 'showPositivePrefix'], '−1.234\u00a0DKK'],
  [kroner(1234.5), ['showDecimals', 'showCurrencyPrefix', 'showCurrencySuffix'], 'DKK\u00a01.234,50'],
  [kroner(0.5), ['isSecurityQuote'], '0,500'],
  [{ amount: 3 }, ['showCurrencySuffix'], '3'],
])('writes the amount %j with %j as %s', (value, flags, text) => {
  // Among the rows, 1234.5 with both currency flags gets only the prefix, and an amount without a
  // currency code is written as a bare "3".
  expect(pipe(kit.FormatAmountPipe).transform(value as never, ...flags)).toBe(text);
});

it.each<[number | null, kit.PercentageFlag[], string]>([
  [0.004, [], '0%'],
  [1.5, [], '+1,50%'],
  [-1.5, [], '−1,50%'],
  [1.5, ['hidePositivePrefix'], '1,50%'],
  [1.5, ['hideDecimals'], '+2%'],
  [null, [], '-'],
])('writes %s percent with %j as %s', (value, flags, text) => {
  // The row 0.004 guards the rule that a value rounded to "0%" gets no plus sign.
  expect(pipe(kit.FormatPercentagePipe).transform(value, ...flags)).toBe(text);
});

test('positions in lists start at 1, indices at 0', () => {
  const list = [{ id: 'a' }, { id: 'b' }];
  const place = pipe(kit.IndexOfPipe);
  // Without a key, records are compared by identity, so an equal copy of the second record gives
  // 0. With "id" the copy is found at position 2, and a value that lacks the field gives 0.
  expect([
    place.transform(list, list[1]),
    place.transform(list, { id: 'b' }),
    place.transform(list, { id: 'b' }, 'id'),
    place.transform(list, {} as never, 'id'),
    place.transform(null, 'a'),
  ]).toEqual([2, 0, 2, 0, 0]);
  const index = pipe(kit.ToIndexPipe);
  // A missing value gives -1, but 0 is falsy and counts as no value, hence null.
  expect([index.transform(['a'], 'a'), index.transform(['a'], 'b'), index.transform([0], 0)]).toEqual([0, -1, null]);
});

test('all keys are translated, and the original records stay unchanged', async () => {
  const translate = TestBed.inject(TranslateService);
  // There is no text for "p.one-month-long", so the second dropdown item below shows the key
  // itself as its long text.
  translate.setTranslation('da', { 'p.this-year': 'I år', 'p.this-year-long': 'Hele året', 'p.one-month': '1 md.' });
  translate.use('da');

  const dropdown = pipe(kit.ToDropdownItemsPipe);
  expect(await firstValueFrom(dropdown.transform(['THIS_YEAR', 'oneMonth'], { prefix: 'p' }))).toEqual([
    { value: 'THIS_YEAR', shortText: 'I år', longText: 'Hele året' },
    { value: 'oneMonth', shortText: '1 md.', longText: 'p.one-month-long' },
  ]);
  expect(await firstValueFrom(dropdown.transform([], { prefix: 'p' }))).toEqual([]);

  // Frozen records make any write to the input throw, which proves that the pipe works on copies.
  const segments = Object.freeze([Object.freeze({ id: 1, text: 'p.this-year' })]);
  const translated = pipe(kit.TranslateSegmentItemsPipe);
  expect(await firstValueFrom(translated.transform(segments))).toEqual([{ id: 1, text: 'I år' }]);
  expect(await firstValueFrom(translated.transform(null))).toEqual([]);
});

test('HTML from outside is shown as text or sanitised', () => {
  const strip = pipe(kit.StripTagsPipe);
  const markup = ' Kurs &amp; <a href="x">køb</a><img src="x" onerror="alert(1)">';
  // Entities are decoded and the leading space is kept. With strips set to false, or for a value
  // that is not a string, the input comes back unchanged.
  expect([strip.transform(markup), strip.transform(markup, false), strip.transform(7)]).toEqual([
    ' Kurs & køb',
    markup,
    7,
  ]);
  const sanitize = pipe(kit.SanitizeContentPipe);
  expect(sanitize.transform('<b onclick="x()">Nyt</b><script>x()</script>', 'html')).toBe('<b>Nyt</b>');
  expect(sanitize.transform('javascript:x()', 'url')).toBe('unsafe:javascript:x()');
  // "script" is not among the known contexts, so the result is null and the sanitizer is not
  // asked.
  expect(sanitize.transform('x()', 'script')).toBeNull();
  // Angular refuses a plain string as a resource URL, and the pipe wraps that error in one that
  // names the value and the context.
  expect(() => sanitize.transform('https://example.org', 'ressourceUrl')).toThrow(
    'Unable to sanitize: https://example.org as: ressourceUrl',
  );
});
