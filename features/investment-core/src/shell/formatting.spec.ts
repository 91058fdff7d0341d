/*
 * Checks the rounding, signs and units that `FormattingService` writes, and the helpers for
 * sorting, colours and text sizes. The expected texts have a decimal comma, so the testing
 * providers must be configured before the service is injected, as it reads the locale when it is
 * created.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, test } from 'vitest';
import { provideInvestmentTesting } from '../testing';
import { FormattingService, resolveDesignColor, sortBy, textSizeClass } from './index';

let format: FormattingService;
beforeEach(() => {
  TestBed.configureTestingModule({ providers: provideInvestmentTesting() });
  format = TestBed.inject(FormattingService);
});

// 999,999.5 is the first amount written in millions, while 999,999.4 is still rounded down to
// 999.999. -0.3 is rounded to 0 and loses its sign.
it.each([
  [1_234_567, false, '1,23 mio.'],
  [-2_500_000, false, '−2,50 mio.'],
  [999_999.5, true, '1,00 mio.'],
  [999_999.4, false, '999.999'],
  [12.3456, true, '12,3456'],
  [12.3, true, '12,30'],
  [100, true, '100,00'],
  [0, true, '0,00'],
  [-0.3, false, '0'],
  [undefined, true, undefined],
])('writes the amount %s (decimals: %s) as %s', (value, showDecimals, text) => {
  expect(format.getFormattedAmount(value, showDecimals)).toBe(text);
});

// The plus depends on the value before rounding: 0.004 is written as 0% but is positive, so it
// becomes +0%.
it.each([
  [0.004, '0%', '+0%'],
  [-0.004, '0%', '0%'],
  [12.345, '12,35%', '+12,35%'],
  [-3.1, '−3,10%', '−3,10%'],
  [null, undefined, undefined],
])('writes %s percent as %s, and with its sign as %s', (value, text, prefixed) => {
  expect(format.getFormattedPercentage(value)).toBe(text);
  expect(format.getFormattedPercentagePrefixed(value)).toBe(prefixed);
});

test('quotes below one have three decimals', () => {
  expect([1, 0.999, 0.5, -3].map((quote) => format.getFormattedQuote(quote))).toEqual([
    '1,00',
    '0,999',
    '0,500',
    '−3,000',
  ]);
  expect([5, 0, -5].map((amount) => format.getFormattedAmountPrefixed(amount))).toEqual(['+5', '0', '−5']);
});

test('lists are sorted as copies, and equal items keep their order', () => {
  const items = [
    { name: 'b', no: 1 },
    { name: 'C', no: 2 },
    { name: 'B', no: 3 },
  ];
  // Without an argument the default applies, which is case-sensitive: B and C come before b. With
  // false, b and B are equal and keep their order 1, 3 before C.
  const names = (...how: [caseSensitive?: boolean]) => sortBy(items, 'name', 'ASCENDING', ...how).map(({ no }) => no);
  expect([names(), names(false)]).toEqual([
    [3, 2, 1],
    [1, 3, 2],
  ]);
  expect(sortBy(items, 'no', 'DESCENDING')[0].no).toBe(3);
  // Missing values and NaN come last even when sorting downwards, and keep their order among
  // themselves.
  const changes = [{ by: 1 }, { by: undefined }, { by: 3 }, { by: null }, { by: NaN }, { by: 2 }];
  expect(sortBy(changes, 'by', 'DESCENDING').map(({ by }) => by)).toEqual([3, 2, 1, undefined, null, NaN]);
  expect(items[0].no).toBe(1);
});

test('colours are taken from the theme of the page', () => {
  document.documentElement.style.setProperty('--kit-primary', ' #123456 ');
  expect(resolveDesignColor(document, '--kit-primary')).toBe('#123456');
  expect([resolveDesignColor(document, '--kit-none'), resolveDesignColor(document, 7)]).toEqual([undefined, 7]);
  // The document is shared by the tests in this file, so the property must be removed again.
  document.documentElement.removeAttribute('style');
  expect([textSizeClass('sml'), textSizeClass('huge')]).toEqual(['kit-text-sml', 'kit-text-md']);
});
