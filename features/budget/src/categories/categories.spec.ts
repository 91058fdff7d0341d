/*
 * Opens the page with a small budget and checks the header, rows and chart data together. The
 * first test goes through one sequence of selections, so each step depends on the state that the
 * step before it left. The second test starts with a month that is already selected.
 */
import { By } from '@angular/platform-browser';
import { KitChart } from '@tx-q7700/kit/charts';
import { expect, it } from 'vitest';
import { MonthsChartComponent } from '../group/months-chart.component';
import { budgetCategory, budgetOf, kroner, openBudgetPage } from '../group/testing-budget';

const spendItems = [-90, -7].map((amount, index) => ({ month: index + 1, spendValue: kroner(amount) }));
/**
 * Categories 10 and 11 give the total: −100 − 20 − 300 + 0 = −420, and −420 / 12 = −35 is the
 * average. The −1000 of category 20 must not be counted.
 */
const budget = budgetOf(
  budgetCategory(10, [-100, -20], { spendItems }),
  budgetCategory(11, [-300, 0]),
  budgetCategory(20, [-1000]),
);

it('shows one group for all months, or for the month that is selected in the chart', async () => {
  const { element, rows, fixture, press } = await openBudgetPage('/413/categories', budget);
  const header = () => element.querySelector('kit-page-header')!.textContent;
  expect(header()).toContain('−420,00');
  expect(element.querySelector('p.kit-bold.kit-amount')!.textContent).toBe('−35,00');
  expect(rows()).toEqual([expect.stringContaining('Baker'), expect.stringContaining('Supermarket')]);

  const chart = fixture.debugElement.query(By.directive(MonthsChartComponent))
    .componentInstance as MonthsChartComponent;
  const bars = fixture.debugElement.query(By.directive(KitChart)).componentInstance as KitChart;
  // The chart gets amounts without their sign: 100 + 300 and 20 + 0 are budgeted, 90 and 7 are
  // spent.
  expect(bars.data().datasets.map(({ data }) => data)).toEqual([[400, 20], [90, 7]]); // prettier-ignore
  const choose = async (month: number) => {
    chart.monthSelected.emit(month);
    await fixture.whenStable();
  };
  // Category 11 has 0 in month 2, so its row is hidden until `show-all` is pressed.
  await choose(2);
  expect(header()).toContain('Februar 2027');
  expect(rows()).toEqual([expect.stringContaining('−20,00')]);
  await press('show-all');
  expect(rows()).toHaveLength(2);
  // Selecting the same month again clears the selection.
  await choose(2);
  expect(header()).toContain('−420,00');
});

it('starts with the month that was selected on the previous page', async () => {
  const { rows } = await openBudgetPage('/413/categories', budget, { selectedMonth: 1 });
  expect(rows()).toEqual([expect.stringContaining('−300,00'), expect.stringContaining('−100,00')]);
});
