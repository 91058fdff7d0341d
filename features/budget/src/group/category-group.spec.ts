/*
 * Tests the figures of a budget in two ways. The first tests call the mapper directly with small
 * budgets and compare exact sums, order and counts. The others open the whole page with prepared
 * answers from the gateway and check rows, header, hint and requests, also when loading fails or
 * when the store holds another budget.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { BudgetStore } from '../base';
import type { Budget } from '../contract';
import { CategoryGroupMapper } from './category-group.mapper';
import type { Categories, CategoryGroups } from './opened-budget';
import { budgetCategory, budgetOf, categoryGroups, kroner, openBudgetPage, URL } from './testing-budget';

/**
 * A list in which the position is the id of the group, with gaps between the ids.
 */
const groups: CategoryGroups = categoryGroups.reduce<CategoryGroups>((all, group) => {
  const list = [...all];
  list[group.id] = group;
  return list;
}, []);
/**
 * Adds the parent's id to each category, because the mapper finds the group through it.
 */
const categories: Categories = Object.fromEntries(
  categoryGroups.flatMap(({ id, categories }) => categories.map((each) => [each.id, { ...each, parentId: id }])),
);
/**
 * As in the controller, month 0 stands for all months.
 */
const summarize = (budget: Budget, month = 0) =>
  CategoryGroupMapper.toCategorySummaryVM(budget, groups, categories, month > 0, month);
/**
 * Reduces each group to its id, its amount and the number of counted categories.
 */
const short = (entries: { id: number; amount: { amount: number }; activeCategories: number }[]) =>
  entries.map(({ id, amount, activeCategories }) => [id, amount.amount, activeCategories]);

it('adds up groups, and sorts the largest amount first', () => {
  // Categories 10 and 11 belong to group 413, and 20 and 21 to group 407. The numbers in a list
  // are the amounts of the months, starting with January.
  const budget = budgetOf(
    budgetCategory(10, [-0.1, -0.2]),
    budgetCategory(11, [-500], { isIncluded: false }),
    budgetCategory(20, [-100, 0]),
    budgetCategory(21, [0, 0], { isActive: true }),
    budgetCategory(1, [50]),
    budgetCategory(2, [50]),
  );
  const summary = summarize(budget);
  // Category 11 is not included, so its -500 is missing from group 413. Category 21 counts
  // although its amounts are 0, because it is active.
  expect(short(summary.expensesCategories)).toEqual([
    [407, -100, 2],
    [413, -0.3, 1],
  ]);
  expect(short(summary.incomeCategories)).toEqual([
    [404, 50, 1],
    [405, 50, 1],
  ]);
  // 100 and -100.3 must give exactly -0.3, which a plain floating-point sum would miss.
  expect(summary).toMatchObject({
    groupExpenceCategoriesWithoutTransactions: false,
    totalAmount: { amount: -0.3 },
    totalIncome: { amount: 100 },
    totalExpense: { amount: -100.3 },
  });

  const february = summarize(budget, 2);
  // In February group 407 has only zeros and moves to the end, but still counts two categories.
  expect(short(february.expensesCategories)).toEqual([
    [413, -0.2, 1],
    [407, 0, 2],
  ]);
  expect(february.groupExpenceCategoriesWithoutTransactions).toBe(true);
});

it('also lists a group without included categories', () => {
  const { expensesCategories } = summarize(budgetOf(budgetCategory(10, [-5], { isIncluded: false })));
  // The group stays in the list with no amount and no counted category.
  expect(short(expensesCategories)).toEqual([[413, 0, 0]]);
});

it("adds up the categories that budgets can't include", () => {
  const excluded = (id: number, isActive: boolean) => ({
    id,
    isActive,
    spendItems: [1, 2].map((month) => ({ month, spendValue: kroner(-10 * month) })),
  });
  // Id 9 occurs twice. Its amounts are added both times, but the id is listed once.
  const budget = { ...budgetOf(), excludedCategories: [excluded(9, false), excluded(8, true), excluded(9, false)] };
  const info = { hasData: true, excludedCategories: [9, 8] };
  // Each of the three entries has -10 and -20, which makes -90 together. January alone gives -30.
  expect(summarize(budget).excludedInfo).toEqual({ ...info, totalAmount: { amount: -90 } });
  expect(summarize(budget, 1).excludedInfo).toEqual({ ...info, totalAmount: { amount: -30 } });
  expect(summarize({ ...budget, excludedCategories: [excluded(9, false)] }).excludedInfo.hasData).toBe(false);
});

/**
 * Counts 300 as income and -1120 as expenses, so -820 remains. Category 999 belongs to no known
 * group, and the group of category 20 has the amount 0.
 */
const budget = budgetOf(
  budgetCategory(1, [300]),
  budgetCategory(10, [-100, -20]),
  budgetCategory(11, [-5], { isIncluded: false }),
  budgetCategory(20, [0]),
  budgetCategory(999, [-1000]),
);

it('shows the groups of a budget, and hides expenses of 0 until the customer wants to see all', async () => {
  const uncounted = { id: 9, isActive: true, spendItems: [{ month: 1, spendValue: kroner(-33) }] };
  const { element, rows, press } = await openBudgetPage('', { ...budget, excludedCategories: [uncounted] });
  // The -33 has its own section and is not part of the -820 in the header.
  expect(element.querySelector('section:last-of-type')!.textContent).toMatch(/uncategorised.*−33,00/);
  expect(element.querySelector('kit-page-header')!.textContent).toContain('−820,00');
  const [income, expenses] = element.querySelectorAll('app-category-group-chart .value');
  expect([income?.textContent, expenses?.textContent]).toEqual(['300,00', '−1.120,00']);
  // Income comes first, then the expenses from the largest to the smallest. The group with 0 is
  // hidden.
  expect(rows()).toEqual([
    expect.stringContaining('300,00'),
    expect.stringMatching(/unnamed.*−1.000,00/),
    expect.stringContaining('−120,00'),
  ]);
  await press('show-all');
  // The fourth row is the group of category 20.
  expect(rows()).toHaveLength(4);
  await press('show-less');
  expect(rows()).toHaveLength(3);
});

it("shows the total of a budget even if the names of its categories can't be loaded", async () => {
  const known = budgetOf(budgetCategory(1, [300]), budgetCategory(10, [-100, -20]));
  const { element, gateway, press, rows } = await openBudgetPage(
    '',
    known,
    undefined,
    new Response(null, { status: 500 }),
  );
  // 300 less 120 is 180, which needs only the budget and no names.
  expect(element.querySelector('kit-page-header')!.textContent).toContain('180,00');
  gateway.answers[`GET ${URL}/categories`] = categoryGroups;
  await press('retry');
  expect(rows()).toHaveLength(2);
});

it.each([
  ['the current month', 2027, '−20,00'],
  ['the first month, if the budget has the current month only in the next year', 2026, '−100,00'],
])('the monthly view starts with %s', async (_, year, amount) => {
  // Month 1 of a Date is February. In both years the calendar month is the same, so only the year
  // decides the outcome.
  vi.setSystemTime(new Date(year, 1, 10));
  const { element, press, rows } = await openBudgetPage('', budget);
  await press('segment.month');
  // This is -820 divided by twelve, and it doesn't depend on the selected month.
  expect(element.querySelector('p.kit-bold.kit-amount')!.textContent).toBe('−68,33');
  // The last row is the group of category 10, with -20 in February and -100 in January.
  expect(rows().at(-1)).toContain(amount);
  expect(TestBed.inject(Location).getState()).toMatchObject({ isMonthlySegment: true });
  vi.useRealTimers();
});

it('shows the hint about categories until the customer closes it', async () => {
  const { element, fixture } = await openBudgetPage('', budget, { showCategoryHint: true });
  element.querySelector<HTMLElement>('app-info-card button')!.click();
  await fixture.whenStable();
  expect(element.querySelector('app-info-card')).toBeNull();
});

it('sends the categories that the customer has selected', async () => {
  const { element, press, overlays, sent, gateway, rows, fixture } = await openBudgetPage('', budget, {
    showCategoryHint: true,
  });
  await press('edit-categories');
  // The modal's component is loaded first, so the modal appears some time after the press.
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  await overlays.closeTopmost();
  await press('edit-categories');
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(2));
  // The first modal was closed without a result, which must not change the budget.
  expect(sent('PATCH')).toEqual([]);
  gateway.answers[`PATCH ${URL}/7`] = budgetOf(budgetCategory(10, [-7]));
  await overlays.closeTopmost(new Set([10]));
  await fixture.whenStable();
  expect(sent('PATCH')).toEqual([[`PATCH ${URL}/7`, { categoryIds: [10] }]]);
  // The page shows the budget from the answer, not the one that it had before.
  expect(rows()).toEqual([expect.stringContaining('−7,00')]);
  expect(element.querySelector('app-info-card')).toBeNull();
});

it('shows only the budget whose id is in the address', async () => {
  const { element, fixture, press, gateway, rows } = await openBudgetPage('', new Response(null, { status: 500 }));
  expect(element.querySelector('app-error-display')).not.toBeNull();
  const store = TestBed.inject(BudgetStore);
  // The page was opened for budget 7, so budget 8 in the shared store must not produce any rows.
  store.patchState({ budget: { ...budget, id: 8 }, error: null });
  await fixture.whenStable();
  expect(rows()).toEqual([]);

  store.patchState({ error: 'late' });
  await fixture.whenStable();
  gateway.answers[`GET ${URL}/7`] = budget;
  await press('retry');
  // The retry loads budget 7 and replaces both the other budget and the late error.
  expect(rows()).toHaveLength(3);

  gateway.answers = {};
  store.fetchBudget(7);
  await fixture.whenStable();
  // A failed refresh shows a message but keeps the rows that are already there.
  expect(element.querySelector('kit-failed')).not.toBeNull();
  expect(rows()).toHaveLength(3);

  gateway.answers[`PATCH ${URL}/7`] = budget;
  store.updateBudget({ budgetId: 7, categoryIds: [10] });
  // The update was started on the store, so the test has to wait for its end before it checks the
  // page.
  await vi.waitFor(() => expect(store.state().isSaving).toBe(false));
  await fixture.whenStable();
  // A successful update also removes the message of the earlier failure.
  expect(element.querySelector('kit-failed')).toBeNull();
});
