import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DateUtils } from './date-utils';

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-24T12:00') });
});
afterEach(() => {
  vi.useRealTimers();
});

test.each([
  ['2026-12-23T23:59', '2026-12-24T00:01', 1],
  ['2026-12-24T00:01', '2026-12-24T23:59', 0],
  ['2026-12-25', '2026-12-24T23:59', 1],
  ['2026-03-28T23:59', '2026-03-30T00:01', 2], // summer time begins
])('between %s and %s there are %i days', (first, second, days) => {
  expect(DateUtils.dateDiffInDays(new Date(first), second)).toBe(days);
});

test('a year is over at the same time of day', () => {
  expect(DateUtils.isMoreThanOneYearAgo('2025-12-24T11:59')).toBe(true);
  expect(DateUtils.isMoreThanOneYearAgo('2025-12-24T12:00')).toBe(false);
});
