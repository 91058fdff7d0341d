/*
 * Tests the graphs from the calculation of the columns up to the page for advisers. Most tests
 * render a component with show() and compare the output of read(), which reduces a chart
 * configuration to column heights, colours, the percentage and the texts. The builder and the
 * colour service are also tested directly, without a component. Each test starts with a new
 * testing module, and data reaches the components either as inputs or through actions sent to the
 * store.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { kitHarness } from '@tx-q7700/kit/testing';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { type Insurance, RiskInsuranceActions, type RiskInsuranceCustomer, selectIncome } from '../contract';
import { provideRiskInsuranceTesting, type RiskInsuranceTestingOptions } from '../testing';
import { AdvisorIllnessGraphsComponent } from './advisor-illness-graphs.component';
import { CoverageGraphBuilder } from './coverage-graph-builder';
import { CriticalIllnessGraphComponent } from './critical-illness-graph.component';
import { DebtCoverageGraphComponent } from './debt-coverage-graph.component';
import { GraphColorService } from './graph-color.service';
import { type GraphConfiguration, GraphOffsetConstants } from './graph-configuration';
import { LossOfWageEarningCapacityGraphComponent } from './loss-of-wage-earning-capacity-graph.component';
import { RiskInsuranceGraphComponent } from './risk-insurance-graph.component';
import { YearlyIncomeGraphComponent } from './yearly-income-graph.component';

const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
/**
 * Counts towards the sum unless the third argument is false.
 */
const insurance = (provider: string, amount: number, includedInSum = true): Insurance => ({
  provider,
  amount: dkk(amount),
  includedInSum,
});
/**
 * Without a monthly income, the income is undefined, which is how the tests get a customer whose
 * income is unknown. The name is also the id, so two customers in one test need different names.
 */
const customer = (name: string, monthlyIncome?: number): RiskInsuranceCustomer => ({
  customerId: name,
  name,
  failedProviders: [],
  income: monthlyIncome ? { monthlyIncome, yearlyIncome: 12 * monthlyIncome } : undefined,
  lossOfWageEarningCapacityCoverage: { monthlyAmount: dkk(30_000), continualInsurances: [], oneTimeInsurances: [] },
  deathCoverage: {
    summedAmount: dkk(0),
    summedNetAmount: dkk(0),
    oneTimeInsurances: [],
    continualInsurances: [],
    crossLifeInsurances: [],
  },
  criticalIllnessCoverage: { oneTimeAmount: dkk(100_000), oneTimeInsurances: [insurance('Quillmar', 100_000)] },
});

/**
 * Resets the module first, so that a test can call this again with its own options after
 * beforeEach has run. The style property supplies the danger colour, which is why the missing part
 * is 'red' in the expected columns.
 */
function start(options?: RiskInsuranceTestingOptions) {
  TestBed.resetTestingModule().configureTestingModule({ providers: [provideRiskInsuranceTesting(options)] });
  document.documentElement.style.setProperty('--kit-danger', 'red');
}

async function show<T>(component: Type<T>, inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(component);
  // Set before the first wait, so that the component is first rendered with its inputs in place.
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  // A function and not a list, so that a test sees the current graphs after it has changed the
  // store.
  const graphs = () =>
    fixture.debugElement
      .queryAll(By.directive(RiskInsuranceGraphComponent))
      .map(({ componentInstance }) => (componentInstance as RiskInsuranceGraphComponent).graphConfiguration());
  const element = fixture.nativeElement as HTMLElement;
  return { fixture, element, graphs, graph: () => read(graphs()[0]!), screen: kitHarness(fixture) };
}

/**
 * Returns the visible parts of a graph: the columns from left to right (each with its parts from bottom to top), the
 * percentage, and the texts.
 */
function read({ chartDatasets, annotations, values }: GraphConfiguration) {
  // Each dataset is one layer across all columns, so this swaps rows and columns: layers [30, 40]
  // and [10, 0] become the columns 30 + 10 and 40 + 0. Transparent parts are dropped, since nobody
  // can see them. A column with only such parts remains as an empty list.
  const columns = chartDatasets[0]!.data.map((_, column) =>
    chartDatasets
      .map(({ data, backgroundColor }) => [data[column], (backgroundColor as string[])[column]])
      .filter(([, color]) => color !== 'transparent'),
  );
  // The line below the columns has no label, so a line with one is the line that shows the
  // percentage.
  const line = annotations.find((one) => one.type === 'line' && one.label);
  // The type is checked again because TypeScript doesn't carry the narrowing out of find().
  return { columns, share: line?.type === 'line' ? line.label?.content : undefined, values };
}

beforeEach(() => start());

describe('a graph with the cover', () => {
  // Each row holds the amount to cover, the payout, the recommended percentage, the heights of
  // both columns and the percentage shown. A second height in the first column is the red, missing
  // part. The limits themselves still count as normal: 5 % and 2000 % keep their real heights,
  // while 3 % is drawn as 5 against 100. The percentage line appears only above 0 and up to 100 %.
  test.each<[string, number, number, number, [number[], number[]], string | undefined]>([
    ['nothing', 40_000, 0, 80, [[5, 95], [5]], undefined],
    ['too little to be seen', 40_000, 1_200, 80, [[5, 95], [5]], '3%'],
    ['just enough to be seen', 100, 5, 80, [[5, 95], [5]], '5%'],
    ['as much as recommended', 100, 80, 80, [[80, 20], [80]], '80%'],
    ['more than recommended', 100, 81, 80, [[100], [81]], '81%'],
    ['all', 100, 100, 100, [[100, 0], [100]], '100%'],
    ['more than all', 100, 150, 100, [[100], [150]], undefined],
    ['twenty times as much', 100, 2000, 100, [[100], [2000]], undefined],
    ['far more than all', 100, 2500, 100, [[5], [100]], undefined],
    ['where there is nothing to cover', 0, 700, 100, [[0], [700]], '100%'],
    ['nobody knows how much', 40_000, NaN, 80, [[40_000], [0]], undefined],
  ])('%s', (_, toCover, cover, recommendedCoveragePercentage, heights, share) => {
    const graph = read(
      CoverageGraphBuilder.buildGraphConfiguration(
        {
          barToCover: { value: toCover, label: ['Debt', `${toCover} kr`], color: 'light' },
          coverageBar: { value: cover, label: ['Payout', `${cover} kr`], color: 'dark' },
          recommendedCoveragePercentage,
        },
        GraphOffsetConstants.BOTTOM_LINE_FULL_WIDTH,
      ),
    );
    const [first, second] = heights;
    // The texts must hold the original amounts even where the builder has replaced the heights:
    // 1,200 of 40,000 is drawn as 5 of 100 but still reads "1200 kr".
    expect(graph).toEqual({
      columns: [
        first.map((height, part) => [height, part ? 'red' : 'light']),
        second.map((height) => [height, 'dark']),
      ],
      share,
      values: [
        ['Debt', `${toCover} kr`],
        ['Payout', `${cover} kr`],
      ],
    });
  });
});

// Bank 8 stands for every bank other than 42.
test.each([
  [42, ['#83C6A9', '#A5D6C1', '#3B594C', '#83C6A9']],
  [8, ['#2cf288', '#66f6a9', '#146d3d', '#2cf288']],
])('bank %i has its own green colours', (bankNumber, greens) => {
  start({ bankNumber });
  const colors = TestBed.inject(GraphColorService);
  // Seven parts use the table of five colours, and index 6 wraps around to 6 % 5 = 1, the second
  // shade. Index 2 of 3 is the darkest shade. A single part, checked below, gets the standard
  // green.
  const parts = [colors.getSuccessShadeOfIndex(6, 7), colors.getSuccessShadeOfIndex(2, 3)];
  expect([colors.getSuccess(), ...parts, colors.getSuccessShadeOfIndex(0, 1)]).toEqual(greens);
});

describe('if the income is unknown', () => {
  // The first amount is the example that the component shows in place of the income; the second is
  // the payout from the input.
  test.each([
    [
      LossOfWageEarningCapacityGraphComponent,
      { lossOfWageEarningCapacityIncome: 10_000 },
      ['50.000', '10.000'],
      'loss_of_wage_earning_capacity_graph',
    ],
    [YearlyIncomeGraphComponent, { deathPayout: 70_000 }, ['1.000.000', '70.000'], 'yearly_income_graph'],
  ])('%o shows an example and asks for the income', async (component, inputs, amounts, location) => {
    // The spy is set up before the component exists, so that no report is missed.
    const report = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
    const store = TestBed.inject(Store);
    store.dispatch(
      RiskInsuranceActions.riskInsuranceResponse({ riskInsurances: { primaryCustomer: customer('Anna') } }),
    );
    const { element, graph, screen } = await show<unknown>(component, inputs);
    expect(graph().values.map(([, amount]) => amount)).toEqual(amounts);
    expect(element.querySelector('.grey-blur')!.matches('[inert]')).toBe(true);
    // The field must lie outside the inert example, or the user couldn't type in it.
    expect(element.querySelector('[inert] income-field')).toBeNull();

    // Confirming an empty field stores nothing. It isn't reported either, as the check for exactly
    // one call at the end shows.
    await screen.click('confirm-income');
    expect(store.selectSignal(selectIncome)()).toBeUndefined();

    await screen.type('monthly-income', '30000');
    await screen.click('confirm-income');
    expect(store.selectSignal(selectIncome)()).toEqual({ monthlyIncome: 30_000, yearlyIncome: 360_000 });
    expect(report).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ type: 'prg_risk_insurance_update_income', location }),
    );
  });
});

test('the income is compared with the payout on illness', async () => {
  const inputs = { currentIncome: 40_000, lossOfWageEarningCapacityIncome: 30_000 };
  const { element, graph } = await show(LossOfWageEarningCapacityGraphComponent, inputs);
  // A payout of 30,000 covers 75 % of 40,000, which leaves 10,000 in red on the income column.
  expect(graph()).toMatchObject({
    columns: [
      [
        [30_000, '#2cf288'],
        [10_000, 'red'],
      ],
      [[30_000, '#146d3d']],
    ],
    share: '75%',
  });
  expect(element.querySelector('income-field, [inert]')).toBeNull();
});

// The two cases differ because NaN <= 0 is false: 0 gets the text for no coverage, while NaN goes
// on to the amount formatter.
test.each([
  [0, 'risk-insurance.no-coverage'],
  [NaN, '–'],
])('a payout of %s is shown as %s', async (lossOfWageEarningCapacityIncome, text) => {
  const inputs = { currentIncome: 40_000, lossOfWageEarningCapacityIncome };
  const { graph } = await show(LossOfWageEarningCapacityGraphComponent, inputs);
  expect(graph().values[1]![1]).toBe(text);
});

test('the bank sends the recommended number of yearly incomes', async () => {
  // Before the bank has answered, five yearly incomes are recommended: 5 × 400,000 = 2,000,000, of
  // which 1,500,000 is 75 %.
  const { fixture, graph } = await show(YearlyIncomeGraphComponent, { yearlyIncome: 400_000, deathPayout: 1_500_000 });
  expect(graph().values[0]).toEqual([expect.stringMatching(/^5 /), '2.000.000']);
  expect(graph().share).toBe('75%');
  const riskInsurances = { primaryCustomer: customer('Anna'), recommendedYearsOfIncomeInCaseOfDeath: 3 };
  TestBed.inject(Store).dispatch(RiskInsuranceActions.riskInsuranceResponse({ riskInsurances }));
  await fixture.whenStable();
  // With three years the target falls to 1,200,000. The payout is then 125 % of it, so the
  // percentage line disappears.
  expect(graph().values[0]).toEqual([expect.stringMatching(/^3 /), '1.200.000']);
  expect(graph().share).toBeUndefined();
});

test('a negative debt is drawn as a positive column', async () => {
  const { graph } = await show(DebtCoverageGraphComponent, { debt: -800_000, deathPayout: 600_000 });
  expect(graph()).toMatchObject({
    columns: [
      [
        [600_000, '#2cf288'],
        [200_000, 'red'],
      ],
      [[600_000, '#146d3d']],
    ],
    share: '75%',
  });
});

describe('the graph of critical illness', () => {
  // In the second case, C doesn't count, and 15 % of 200,000 lifts A from 10,000 to 30,000. In the
  // last case nothing counts, and only the transparent column is left, which read() drops.
  test.each<[string, Insurance[], number, (string | number)[][]]>([
    ['one insurance', [insurance('A', 100_000)], 100_000, [[100_000, '#2cf288']]],
    [
      'small parts are drawn large enough',
      [insurance('A', 10_000), insurance('B', 190_000), insurance('C', 50_000, false)],
      200_000,
      [
        [30_000, '#2cf288'],
        [190_000, '#146d3d'],
      ],
    ],
    ['no insurance counts', [insurance('C', 50_000, false)], 0, []],
  ])('%s', async (_, criticalIllnessInsurances, sum, parts) => {
    const inputs = { criticalIllnessInsurances, criticalIllnessSum: dkk(sum) };
    const { element, graph } = await show(CriticalIllnessGraphComponent, inputs);
    expect(graph().columns).toEqual([parts]);
    const total = sum ? sum.toLocaleString('da') : 'risk-insurance.no-coverage';
    // The first such cell belongs to the total. It must show the real sum of 200,000 and not the
    // drawn height of 220,000.
    expect(element.querySelector('td:last-child')!.textContent).toBe(total);
  });
});

test('an adviser sees two graphs for one customer, and one graph each for two customers', async () => {
  const { fixture, element, graphs, screen } = await show(AdvisorIllnessGraphsComponent);
  const choose = async (...customers: RiskInsuranceCustomer[]) => {
    // Sent after the component was created, so the test also proves that the page follows the
    // store.
    TestBed.inject(Store).dispatch(RiskInsuranceActions.updateRiskInsuranceCustomers({ customers }));
    await fixture.whenStable();
  };
  await choose(customer('Anna', 40_000));
  expect(graphs()).toHaveLength(2);
  expect(element.querySelector('kit-segments')).toBeNull();

  await choose(customer('Anna', 40_000), customer('Bo'));
  // Both customers are shown for the loss of earning capacity, but Bo has no income to compare
  // with and gets a notice in place of a graph.
  expect(graphs()).toHaveLength(1);
  expect(element.querySelectorAll('no-income')).toHaveLength(1);
  await screen.change('category', 'CRITICAL_ILLNESS');
  // The payout on critical illness needs no income, so Bo now gets a graph as well. Both graphs
  // are equal because customer() gives everyone the same cover.
  expect(graphs().map((graph) => read(graph).columns)).toEqual([[[[100_000, '#2cf288']]], [[[100_000, '#2cf288']]]]);
});
