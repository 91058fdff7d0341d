/*
 * Checks the arithmetic of budgets without any page. `BudgetItemRecompute` overwrites the amounts
 * of a year's months in place, from the spending of the year before or by a rule, and the tests
 * compare the same items afterwards. The chart tests check how `BudgetChartData` turns monthly
 * sums into the heights and labels of bars.
 */
import { registerLocaleData } from '@angular/common';
import danish from '@angular/common/locales/da';
import { describe, expect, it, test } from 'vitest';
import { TransactionCategoryType } from '../../../accounts/contract';
import {
  BudgetCalculationBasis as Basis,
  BudgetChartData,
  BudgetItemRecompute,
  type BudgetMonthItem,
  BudgetRuleFrequency as Frequency,
} from '../contract';

// Angular's formatting functions throw for 'da' unless its data has been registered first.
registerLocaleData(danish);

/**
 * Covers January to December. The rule tests recognise an untouched month by its −7, and missing
 * spending counts as 0.
 */
const items = (year: number, spent: readonly number[] = []): BudgetMonthItem[] =>
  Array.from({ length: 12 }, (_, index) => ({
    month: index + 1,
    year,
    budgetValue: { amount: -7, currencyCode: 'DKK' },
    spendValue: { amount: spent[index] ?? 0 },
  }));
const amountsOf = (months: readonly BudgetMonthItem[]) => months.map(({ budgetValue }) => budgetValue.amount);
const times = (count: number, ...amounts: number[]) => Array.from({ length: count }, () => amounts).flat();

describe('amounts that follow what was spent', () => {
  // The amounts add up to −645, a yearly average of −53.75, and the last three average −200.
  // Periods shorter than a year are repeated until twelve months are filled.
  const spent = [-1, -2, -3, -4, -5, -6, -7, -8, -9, -300, -200, -100];
  test.each([
    [Basis.PREVIOUS_MONTH, times(12, -100)],
    [Basis.PREVIOUS_QUARTER, times(4, -300, -200, -100)],
    [Basis.PREVIOUS_HALF_YEAR, times(2, -7, -8, -9, -300, -200, -100)],
    [Basis.PREVIOUS_YEAR, spent],
    [Basis.AVERAGE_QUARTER, times(12, -200)],
    [Basis.AVERAGE_YEAR, times(12, -645 / 12)],
    [Basis.MANUAL, times(12, 0)],
  ])('%s', (calculationBasis, amounts) => {
    const budgetItems = items(2026);
    BudgetItemRecompute.recomputeBudgetItems({ budgetItems, spendItems: items(2025, spent), calculationBasis });
    expect(amountsOf(budgetItems)).toEqual(amounts);
  });

  it('are 0 for months without data', () => {
    const budgetItems = items(2026);
    // November and December are left, with −200 and −100. They come first in each quarter, and the
    // missing third month gives 0.
    const spendItems = items(2025, spent).slice(-2);
    BudgetItemRecompute.recomputeBudgetItems({ budgetItems, spendItems, calculationBasis: Basis.PREVIOUS_QUARTER });
    expect(amountsOf(budgetItems)).toEqual(times(4, -200, -100, 0));
    // An average over no months has to be 0 and not the NaN of 0 / 0.
    BudgetItemRecompute.recomputeBudgetItems({ budgetItems, spendItems: [], calculationBasis: Basis.AVERAGE_YEAR });
    expect(amountsOf(budgetItems)).toEqual(times(12, 0));
  });
});

// The steps stop at the end of the year: BIANNUALLY from July would next reach month 13, so July
// alone changes.
test.each([
  [Frequency.MONTHLY, 3, [3, 4, 5, 6, 7, 8, 9, 10, 11, 12]],
  [Frequency.BIMONTHLY, 3, [3, 5, 7, 9, 11]],
  [Frequency.QUARTERLY, 3, [3, 6, 9, 12]],
  [Frequency.BIANNUALLY, 7, [7]],
  [Frequency.ANNUALLY, 1, [1]],
])('a %s amount from month %i on', (frequency, month, changed) => {
  const budgetItems = items(2026);
  // A rule for 2025 leaves the months of 2026 alone, so the same items can serve for the next
  // call.
  BudgetItemRecompute.recomputeBudgetItemsForRule({ budgetItems }, { year: 2025, month, frequency, value: -50 });
  expect(amountsOf(budgetItems)).toEqual(times(12, -7));
  BudgetItemRecompute.recomputeBudgetItemsForRule({ budgetItems }, { year: 2026, month, frequency, value: -50 });
  expect(budgetItems.filter(({ budgetValue }) => budgetValue.amount === -50).map((item) => item.month)).toEqual(
    changed,
  );
});

describe('the chart', () => {
  const sum = (amount: number, amountLastYear?: number, monthIndex = 0, year = 2026) => ({
    amount: { amount },
    amountLastYear: amountLastYear === undefined ? undefined : { amount: amountLastYear },
    monthIndex,
    month: monthIndex + 1,
    year,
  });

  it('shows expenses as bars that point upwards, and keeps small bars visible', () => {
    const heights = (type: TransactionCategoryType | undefined, ...months: ReturnType<typeof sum>[]) =>
      BudgetChartData.adjustToLowerLimitValues(months, type).flatMap((bar) => [bar.amount, bar.amountLastYear]);
    const { Expenses, Income } = TransactionCategoryType;
    // Expenses change their sign, so −1,000 becomes 1,000. The least height is 3% of the largest
    // absolute amount, here 30. It lifts −10, and also 40, which would otherwise point downwards
    // as −40. A 0 stays 0.
    expect(heights(Expenses, sum(-1000, -10), sum(0), sum(40, -500))).toEqual([1000, 30, 0, undefined, 30, 500]);
    expect(heights(Income, sum(2000, -50))).toEqual([2000, 60]);
    expect(heights(Expenses, sum(20))).toEqual([0.6, undefined]);
    // Without a type the amounts keep their sign and size, and a missing amount for last year
    // becomes 0.
    expect(heights(undefined, sum(-1000, -10), sum(3))).toEqual([-1000, -10, 3, 0]);
  });

  it('labels its months, the first and the last one with their year', () => {
    const average = { amount: 0 };
    const start = { epochMilli: new Date(2026, 2, 1).getTime() };
    const months = [sum(1, 1, 4, 2026), sum(1, 1, 11, 2026), sum(1, 1, 0, 2027)];
    const named = BudgetChartData.createGraphData(months, average, 'da', start).budgetMonths;
    expect(named.map(({ name }) => name)).toEqual([['Maj', '26'], 'Dec', ['Jan', '27']]);
    // `monthIndex` counts from 0 within the calendar year and `index` within the list, so January
    // 2027 has 0 and 2.
    expect(named[2]).toMatchObject({ month: 1, monthIndex: 0, index: 2, date: new Date(2027, 0, 1) });

    // Without sums the chart still gets twelve months of 0, counted from the start date: March
    // 2026 to February 2027.
    const empty = BudgetChartData.createGraphData([], average, 'da', start, TransactionCategoryType.Expenses);
    expect(empty.budgetMonths).toHaveLength(12);
    expect(empty.budgetMonths.map(({ amount }) => amount)).toEqual(times(12, 0));
    expect([empty.budgetMonths[0].name, empty.budgetMonths[11].name]).toEqual([
      ['Mar', '26'],
      ['Feb', '27'],
    ]);
  });
});
