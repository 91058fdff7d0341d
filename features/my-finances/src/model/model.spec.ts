/*
 * Checks the model helpers as plain functions, without Angular's test bed: sorting and grouping,
 * the split into values and debts, the chart amounts and the owner filter. Small factories build
 * the items and messages. Most results are reduced to descriptions, so the expected lists check
 * both the selection and the order.
 */
import { expect, test } from 'vitest';
import type { WealthItem, WealthMessage } from '../contract';
import { ChartAmountUtil, NameFilterPipe, ValueDebtUtil, WealthItemSorter } from '.';

/**
 * The id repeats the description, and `more` overrides the defaults. In these tests, a negative
 * amount makes an item a debt.
 */
const item = (description: string, amount: number, more: Partial<WealthItem> = {}): WealthItem => ({
  id: description,
  classType: 'AccountWealthItem',
  category: 'ACCOUNT',
  externalSource: true,
  ownership: { shares: [] },
  description,
  value: { amount, currencyCode: 'DKK' },
  ...more,
});
const pension = (description: string, amount: number, calculatedAsSavings = true) =>
  item(description, amount, {
    classType: 'PensionWealthItem',
    category: 'PENSION',
    externalSource: false,
    calculatedAsSavings,
  });
/**
 * `hasError` looks at the type, not at the message code, so a test can pass 'WARNING' to get a
 * message that isn't an error.
 */
const error = (messageCode: string, type: WealthMessage['type'] = 'ERROR'): WealthMessage => ({
  message: '',
  category: 'REAL_ESTATE',
  type,
  messageCode,
  reference: '',
});
const names = (items: readonly WealthItem[]) => items.map(({ description }) => description);

test('a card lists its own items before those from other categories, each group sorted by character code', () => {
  // Without a `defaultCategory`, the `category` decides, so 'Åbent Depot' and 'bil' count as own
  // items. 'Aktier' started elsewhere and comes last, although its name would sort first.
  const items = [
    item('Åbent Depot', 1),
    item('Aktier', 1, { defaultCategory: 'INVESTMENT' }),
    item('bil', 1),
    item('Bil', 1, { defaultCategory: 'ACCOUNT' }),
  ];
  expect(names(WealthItemSorter.sort(items, 'ACCOUNT'))).toEqual(['Bil', 'bil', 'Åbent Depot', 'Aktier']);
});

test('the pension card lists savings, other pensions, debts, and then items from other categories', () => {
  const moved = item('A', 5, { category: 'PENSION', defaultCategory: 'ACCOUNT' });
  // B counts as savings but is a debt, so it fails the first two rules and lands in the third
  // group. A started in ACCOUNT and falls through to the last one.
  const items = [moved, pension('B', -20), pension('C', 50, false), pension('D', 100)];
  expect(names(WealthItemSorter.sort(items, 'PENSION'))).toEqual(['D', 'C', 'B', 'A']);
});

test('groups the items by category, and includes empty categories', () => {
  const groups = WealthItemSorter.sortWealthItemsIntoCategories([item('a', 1), pension('b', 1)]);
  expect(Object.entries(groups).map(([category, items]) => [category, items.length])).toEqual([
    ['ACCOUNT', 1],
    ['INVESTMENT', 0],
    ['REAL_ESTATE', 0],
    ['PENSION', 1],
    ['VEHICLE', 0],
    ['OTHER', 0],
    ['BUSINESS', 0],
  ]);
});

test('separates values and debts, and lists excluded items without counting them', () => {
  const hidden = item('c', 9, { excludeValueFromTotal: true });
  const items = [item('b', -5), hidden, item('a', 10)];
  expect(names(ValueDebtUtil.valueItems(items, 'ACCOUNT'))).toEqual(['a', 'c']);
  expect(names(ValueDebtUtil.debtItems(items, 'ACCOUNT'))).toEqual(['b']);
  // The excluded 9 stays out of the value, which is 10 and not 19.
  expect([ValueDebtUtil.sumValue(items).amount, ValueDebtUtil.sumDebt(items).amount]).toEqual([10, -5]);
  expect([[], [hidden], items].map((some) => ValueDebtUtil.allItemsExcluded(some))).toEqual([false, true, false]);
});

test('a chart shows 0 for amounts that may be wrong', () => {
  const items = [item('a', 10), item('b', -5)];
  const amounts = (...messages: WealthMessage[]) => {
    const { value, debt, hasError } = ChartAmountUtil.createAmountObject(items, messages, 'REAL_ESTATE');
    return [value.amount, debt.amount, hasError];
  };
  expect(amounts(error('UNKNOWN_ERROR', 'WARNING'))).toEqual([10, -5, false]);
  // The value ignores missing mortgages and stays 10, while the debt is summed from an empty list.
  expect(amounts(error('MORTGAGE_UNAVAILABLE'))).toEqual([10, 0, true]);
  expect(amounts(error('MORTGAGE_UNAVAILABLE'), error('UNKNOWN_ERROR'))).toEqual([0, 0, true]);
});

test('the filter returns only items that belong to exactly these customers', () => {
  const owned = (...ids: (string | undefined)[]) =>
    item(ids.join(), 1, { ownership: { shares: ids.map((customerId) => ({ customerId, share: 1 / ids.length })) } });
  const items = [owned('A'), owned('A', 'B'), owned('A', undefined), owned('B')];
  const filter = new NameFilterPipe();
  expect(names(filter.transform(items, ['A', 'B']))).toEqual(['A,B']);
  // The unknown owner is dropped before the sets are compared, so 'A,' matches. 'A,B' has two
  // known owners and doesn't.
  expect(names(filter.transform(items, ['A']))).toEqual(['A', 'A,']);
});
