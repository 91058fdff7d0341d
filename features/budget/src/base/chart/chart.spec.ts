/*
 * Tests the chart's path from categories to months to graph data, together with the theme colours
 * and the selection and sorting of categories. Small builders create only the fields the code
 * reads, so each test states just what matters to it.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { expect, it } from 'vitest';
import { type BudgetCategory, CategoryType } from '../../contract';
import { BudgetCategoryUtils } from '../budget-category.utils';
import { BudgetGraphData } from './budget-graph-data';
import { type BudgetMonth, BudgetMonthMapper } from './budget-month.mapper';
import { getThemeColor, ThemeColor } from './theme-color';

/**
 * Included but not active by default, so a category counts as active only through its amounts. The
 * cast allows the other fields to be left out.
 */
const category = (own: Partial<BudgetCategory>) =>
  ({ isIncluded: true, isActive: false, budgetItems: [], spendItems: [], ...own }) as unknown as BudgetCategory;
const expected = (month: number, amount: number, year = 2027) => ({ month, year, budgetValue: kroner(amount) });
const monthOf = (month: number, year: number, amount = 0): BudgetMonth => ({
  amount: { amount },
  month,
  monthIndex: month - 1,
  year,
});
/**
 * The last day of a month on purpose: adding a month to the 31st itself would skip February.
 */
const startDate = { epochMilli: new Date(2026, 0, 31).getTime() };

it('adds up the categories of each month without rounding errors', () => {
  const spent = (amount: number) => [{ month: 3, spendValue: kroner(amount) }];
  // As floating-point numbers, 0.1 + 0.2 isn't exactly 0.3. March also comes before January here,
  // to show that the months get sorted.
  const months = BudgetMonthMapper.toBudgetMonths([
    category({ budgetItems: [expected(3, 0.1), expected(1, 5)], spendItems: spent(-20) }),
    category({ budgetItems: [expected(3, 0.2)], spendItems: spent(-10) }),
  ]);
  // January has no spending and therefore no amount for last year, while March adds up -20 and
  // -10.
  expect(months).toEqual([monthOf(1, 2027, 5), { ...monthOf(3, 2027, 0.3), amountLastYear: { amount: -30 } }]);
});

it('sorts the months, and shows the year at both ends', () => {
  // The first two months lie in 2027 and the other ten in 2026, so sorting must put the year
  // before the month and move January and February to the end.
  const months = Array.from({ length: 12 }, (_, index) => monthOf(index + 1, index < 2 ? 2027 : 2026, 50));
  const { average, budgetMonths } = BudgetGraphData.createGraphData(months, 'da', startDate);
  expect(average.amount).toBe(50);
  expect(budgetMonths.map(({ name }) => name)).toEqual([
    ['Mar', '26'],
    ...['Apr', 'Maj', 'Jun', 'Jul', 'Aug', 'Sep', 'Okt', 'Nov', 'Dec', 'Jan'],
    ['Feb', '27'],
  ]);
  // Six months of 50 are still divided by twelve.
  expect(BudgetGraphData.createGraphData(months.slice(0, 6), 'da', startDate).average.amount).toBe(25);
});

it('shows twelve months for an empty budget', () => {
  const { budgetMonths } = BudgetGraphData.createGraphData([], 'en', startDate);
  expect(budgetMonths.map(({ monthIndex }) => monthIndex)).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]);
  // Empty months report 0 for last year, unlike mapped months without spending, which leave it
  // out.
  expect(budgetMonths.at(-1)).toMatchObject({ name: ['Dec', '26'], amount: 0, amountLastYear: 0, index: 11 });
});

it('reads colours from the theme, except the fixed ones', () => {
  // The spaces around the value must be trimmed.
  document.documentElement.style.setProperty('--kit-primary', ' #123456 ');
  // This colour is fixed, so the page's "green" must not show up in the result. The white text
  // colour isn't set at all and reads as empty.
  document.documentElement.style.setProperty('--kit-experiment-red', 'green');
  const colors = [ThemeColor.PRIMARY, ThemeColor.CHART_EXPERIMENT_RED, ThemeColor.TEXT_WHITE];
  expect(colors.map((color) => getThemeColor(document, color))).toEqual(['#123456', '#E95458', '']);
  // The document is shared by the tests in this file, so the properties are removed again.
  document.documentElement.removeAttribute('style');
});

it('a category is active as soon as it has an amount', () => {
  // An item with the amount 0 doesn't make a category active.
  const pending = category({ budgetItems: [expected(1, 0)] });
  // One amount other than 0 is enough, and it may be negative.
  const active = category({ budgetItems: [expected(1, 0), expected(2, -1)] });
  // Active but not included, so it belongs to neither of the first two selections.
  const excluded = category({ isIncluded: false, isActive: true });
  const all = [pending, active, excluded];
  expect(BudgetCategoryUtils.getPendingCategories(all)).toEqual([pending]);
  expect(BudgetCategoryUtils.getActiveIncludedCategories(all)).toEqual([active]);
  expect(BudgetCategoryUtils.getExcludedCategories(all)).toEqual([excluded]);
});

it('sorts the largest amount first', () => {
  // The ids count down from 9 in the order of the input. Equal amounts must be sorted by ascending
  // id, so they end up in the reverse of that order.
  const sorted = (type: CategoryType, ...amounts: number[]) =>
    amounts
      .map((amount, index) => ({ id: 9 - index, amount: { amount } }))
      .sort(BudgetCategoryUtils.createComparatorForCategoryType(type))
      .map(({ id, amount }) => [id, amount.amount]);
  // Income is sorted downwards and expenses upwards, since expenses are negative: -500 is the
  // larger expense and comes before -200. The two incomes of 200 show the tie, with id 7 before id
  // 9.
  expect(sorted(CategoryType.Income, 200, 500, 200)).toEqual([[8, 500], [7, 200], [9, 200]]); // prettier-ignore
  expect(sorted(CategoryType.Expenses, -200, -500)).toEqual([[8, -500], [9, -200]]); // prettier-ignore
});
