/*
 * Tests the charts with Danish texts, partly through rendered components and partly through the
 * functions that prepare lines and axes. The rendered tests go through `show`, which builds the
 * test module around one small set of wealth and returns helpers for reading and clicking. Their
 * expected texts follow from that set, so changing an amount there changes percentages and sums in
 * several tests. A test that needs another state passes it as an option, which replaces the
 * default field by field.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { deviceStorage, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import type { Scale } from 'chart.js';
import { expect, test, vi } from 'vitest';
import baseTexts from '../base/texts/da.json';
import cardTexts from '../cards/texts/da.json';
import {
  type HistoricalDataPoint,
  initialWealthState,
  type ViewInfo,
  WealthActions,
  type WealthItem,
  type WealthState,
} from '../contract';
import { type MyFinancesTestingOptions, provideMyFinancesTesting } from '../testing';
import { ChartAreaComponent } from './chart-area.component';
import { DoughnutComponent } from './doughnut.component';
import { HistoricalChartOptionsService } from './history/historical-chart-options.service';
import { stepOf, thinOutDates } from './history/historical-chart-plugins';
import { HistoricalDevelopmentContainerComponent } from './history/historical-development-container.component';
import { lineOf, sortByDate } from './history/historical-lines';
import texts from './texts/da.json';

/**
 * The id is built from category and amount, so two items of one category need different amounts to
 * stay distinct.
 */
const item = (category: WealthItem['category'], amount: number): WealthItem => ({
  id: `${category}${amount}`,
  classType: 'OtherWealthItem',
  category,
  externalSource: false,
  ownership: { shares: [] },
  value: kroner(amount),
});
/**
 * The values are 250 + 750 = 1,000 and the only debt is −80, which gives the total of 920. The
 * value doughnut must therefore show 75% and 25%.
 */
const wealth: WealthState['wealth'] = {
  ...initialWealthState.wealth,
  items: {
    ...initialWealthState.wealth.items,
    ACCOUNT: [item('ACCOUNT', 250), item('ACCOUNT', -80)],
    REAL_ESTATE: [item('REAL_ESTATE', 750)],
  },
  sums: { total: kroner(920) },
};

async function show(component: Type<unknown>, inputs: object = {}, options: MyFinancesTestingOptions = {}) {
  // A `viewId` is needed because the doughnut draws nothing while it is undefined. `options.state`
  // comes last, so a test can replace `wealth` as a whole but not merge into it.
  const state = { viewId: 'own', wealth, ...options.state };
  TestBed.configureTestingModule({ providers: provideMyFinancesTesting({ ...options, state }) });
  const translate = TestBed.inject(TranslateService);
  // Must happen before the component is created: `ChartAreaComponent` translates its segment texts
  // in field initialisers and would otherwise keep the bare keys.
  translate.setTranslation('da', { ...baseTexts, ...cardTexts, ...texts });
  translate.use('da');
  const fixture = TestBed.createComponent(component);
  // Inputs are set before the first `whenStable`, so the component is never rendered without them.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const find = (selector: string) => element.querySelector<HTMLElement>(selector);
  return {
    element,
    find,
    fixture,
    text: (selector: string) => textOf(find(selector)!),
    press: async (selector: string) => {
      find(selector)!.click();
      await fixture.whenStable();
    },
  };
}

/** The visible texts of an element, separated by spaces. */
function textOf(element: Element): string {
  // Reads each text node by itself, because `textContent` would join neighbouring elements into
  // `Bolig75,0%`. Nodes with only white space become empty and are filtered out.
  const nodes = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  const texts: string[] = [];
  while (nodes.nextNode()) texts.push(nodes.currentNode.nodeValue!.trim());
  return texts.filter(Boolean).join(' ');
}

test('the doughnut shows the sum, or the selected slice', async () => {
  const { element, press, text } = await show(DoughnutComponent);
  expect(text('.hole')).toBe('Værdi 1.000');
  // The account items come first in the state, so this order also proves that the slices are
  // sorted by size.
  expect([...element.querySelectorAll('li')].map(textOf)).toEqual(['Bolig 75,0%', 'Konti 25,0%']);
  await press('li:last-child button');
  expect(text('.hole')).toBe('Konti 250 25,0% af 1.000');
  await press('.hole button');
  expect(text('.hole')).toBe('Værdi 1.000');
});

test.each([
  [false, 'Værdi 1.000'],
  [true, 'Noget mangler lige nu'],
])('if the mortgages are missing, only the debts are incomplete (debt: %s)', async (isDebt, expected) => {
  // The same message is used for both sides. The value side ignores this code because a missing
  // mortgage leaves the values complete, whereas the debts would be too low.
  const message = { message: '', category: 'REAL_ESTATE', type: 'ERROR', reference: '' } as const;
  const messages = [{ ...message, messageCode: 'MORTGAGE_UNAVAILABLE' }];
  const { text } = await show(DoughnutComponent, { isDebt }, { state: { wealth: { ...wealth, messages } } });
  expect(text('.hole')).toBe(expected);
});

test.each([
  ['ERROR', 'Uden tal for Bolig'],
  ['WARNING', 'Uden tal for Bolig (delvist)'],
] as const)(
  'the text below a doughnut lists what is missing after a message of the type "%s"',
  async (type, expected) => {
    const message = { message: '', category: 'REAL_ESTATE', type, reference: '' } as const;
    const messages = [{ ...message, messageCode: 'HOMES_UNAVAILABLE' }];
    const { press, text } = await show(
      ChartAreaComponent,
      {},
      { width: 390, state: { wealth: { ...wealth, messages } } },
    );
    // At a width of 390 px the second tab is the value doughnut.
    await press('[role=tab]:nth-child(2)');
    expect(text('kit-lacking')).toBe(expected);
  },
);

const history = { 'wea.historical-development': true, 'wea.historical-development-by-category': true };
/**
 * Reads the names of the tabs in the order in which they are offered.
 */
const tabs = (element: HTMLElement) => [...element.querySelectorAll('[role=tab]')].map((tab) => tab.textContent.trim());

test('shows the chart that was chosen last, if the window is wide enough for it', async () => {
  const phone = await show(ChartAreaComponent, {}, { width: 390, toggles: history });
  expect(tabs(phone.element)).toEqual(['Overblik', 'Værdi', 'Gæld', 'Udvikling']);
  expect(phone.find('kit-card')).toBeNull();
  // Selects the debt doughnut, which also stores it as the last choice for the second half of the
  // test.
  await phone.press('[role=tab]:nth-child(3)');
  expect(phone.find('#total-values-debt-doughnut')).not.toBeNull();
  expect(phone.find('#graph-settings-button')).toBeNull();

  // The module can't be configured again once something has been injected from it. The stored
  // choice outlives the reset: `debt-doughnut` isn't offered at 1280 px, so both doughnuts appear
  // instead. No history toggles are passed this time, hence the missing tab.
  TestBed.resetTestingModule();
  const desktop = await show(ChartAreaComponent, { totalSum: kroner(920) }, { width: 1280 });
  expect(tabs(desktop.element)).toEqual(['Overblik', 'Værdi og gæld']);
  expect(desktop.element.querySelectorAll('kit-card my-finances-doughnut')).toHaveLength(2);
  expect(desktop.text('#value-debt-doughnut-total')).toContain('920');
});

test('only the history chart has settings and an explanation', async () => {
  // Has to be stored before `show`, since the component reads the storage only when it is created.
  deviceStorage.setItem('wea.my-finances.chart', 'historical-development');
  const { find, press } = await show(ChartAreaComponent, {}, { toggles: history });
  await press('#graph-settings-button');
  await press('#graph-explainer-button');
  const { modals, alerts } = TestBed.inject(FakeOverlays);
  expect([modals.length, alerts.length]).toEqual([1, 1]);
  // Selects the first tab, the bar chart, which must take the settings button away again.
  await press('[role=tab]');
  expect(find('#graph-settings-button')).toBeNull();
});

/**
 * With the defaults, a point sums to 10 − 4 + 1 + 0 = 7. The tests below rely on this number.
 */
const point = (date: string, value = 10, debt = -4): HistoricalDataPoint => ({
  groupId: date,
  date,
  values: [
    { wealthCategory: 'REAL_ESTATE', value, debt },
    { wealthCategory: 'ACCOUNT', value: 1, debt: 0 },
  ],
});

test('explains why there is no history chart, and reports what is shown', async () => {
  const type = 'wea_total_values_historical_chart_content_shown';
  const track = vi.fn();
  const dataForCurrentView: HistoricalDataPoint[] = [];
  const { find, fixture, text } = await show(
    HistoricalDevelopmentContainerComponent,
    {},
    { state: { historical: { data: null, isLoading: false, dataForCurrentView } } },
  );
  vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction').mockImplementation(track);
  expect(text('h2')).toBe('Der er ingen udvikling at vise endnu');

  const dispatch = async (action: Action) => {
    TestBed.inject(Store).dispatch(action);
    await fixture.whenStable();
  };
  // Walks through loading, failure and success in one fixture, so the component has to follow the
  // store rather than only its first state.
  await dispatch(WealthActions.getHistoricalData());
  expect(find('kit-placeholder')).not.toBeNull();
  await dispatch(WealthActions.getHistoricalDataFailed());
  expect(text('h2')).toBe('Vi kan ikke hente udviklingen');
  const response = { historicalWealth: [{ owners: [''], dataPoints: [point('2026-01-01')] }] };
  await dispatch(WealthActions.getHistoricalDataSuccess({ response }));
  // The 7 is the sum of the default point, values and debts of both categories together.
  expect(text('kit-chart')).toMatch(/2026 7$/);
  // Four states were shown but only three are reported: loading adds no event.
  expect(track.mock.calls.map(([event]) => event)).toEqual(
    ['EMPTY_STATE', 'ERROR', 'CHART'].map((contentShown) => ({ type, contentShown })),
  );
});

test('a draft never shows a history', async () => {
  const currentView: ViewInfo = {
    id: 'draft',
    type: 'ADVISOR',
    sharedWith: [],
    status: 'COMPLETED',
    hasActiveBankConsent: false,
  };
  // The history does hold a point, so an empty history can't be the reason for the text. Only the
  // type of the view is.
  const historical = { data: null, isLoading: false, dataForCurrentView: [point('2026-01-01')] };
  const { text } = await show(HistoricalDevelopmentContainerComponent, {}, { state: { currentView, historical } });
  expect(text('h2')).toBe('En kladde har ingen udvikling at vise');
});

// Two of the points have the same date, and one date is written in another format. Both days must
// start at hour 0 local time, although `new Date('2026-03-05')` alone would mean midnight in UTC.
test('sorts the history by date, with one entry for each date', () => {
  const days = sortByDate([point('2026-03-05'), point('Wed Mar 04 2026', 20), point('2026-03-05', 30)]);
  expect(days.map(({ dateTime }) => [dateTime.getDate(), dateTime.getHours()])).toEqual([
    [4, 0],
    [5, 0],
  ]);
  // The later entry for a date wins: 30 − 4 + 1 = 27, whereas the first entry for 5 March would
  // give 7. The other day gives 20 − 4 + 1 = 17. With a category, only its own value and debt
  // count, here 1 + 0.
  expect(lineOf(days).map(({ sumValue }) => sumValue)).toEqual([17, 27]);
  expect(lineOf(days, 'ACCOUNT').map(({ sumValue }) => sumValue)).toEqual([1, 1]);
});

// The first and the last date stay in each case, however narrow the axis is. At 200 px the middle
// one of ten dates is index 5, and a single date isn't listed twice.
test.each([
  [1000, 10, [0, 3, 6, 9]],
  [200, 10, [0, 5, 9]],
  [50, 10, [0, 9]],
  [200, 1, [0]],
])('an axis of %d px for %d dates shows those with the indexes %j', (width, count, expected) => {
  const axis = {
    width,
    ticks: Array.from({ length: count }, (_, value) => ({ value })),
    chart: { options: { font: { size: 10 } } },
  } as unknown as Scale;
  // Works on the axis itself and replaces or shortens its `ticks`, so the result is read from
  // there.
  thinOutDates(axis);
  expect(axis.ticks.map(({ value }) => value)).toEqual(expected);
});

// The distance between the values matters, not their height: 100,000 to 115,000 gets a finer step
// than 0 to 140,000. A distance of 5 and an empty list both give 0.1, so the axis still has a
// usable step.
test.each([
  [[0, 100_000, 140_000], 10_000],
  [[100_000, 115_000], 5000],
  [[-200_000, 300_000], 100_000],
  [[0, 5, 5], 0.1],
  [[], 0.1],
])('the axis for the values %j has a step of %d', (values, step) => {
  expect(stepOf(values)).toBe(step);
});

test('formats the dates and amounts of the axes', async () => {
  // Called for its setup of providers and language; the rendered doughnut isn't looked at.
  await show(DoughnutComponent);
  const service = TestBed.inject(HistoricalChartOptionsService);
  const days = 86_400_000;
  // The change from days to months lies between 119 and 120 days, and format and unit must switch
  // together.
  expect([119, 120].map((count) => [service.getDateFormat(count * days), service.getDateUnit(count * days)])).toEqual([
    ['d MMM', 'day'],
    ['MMM yyyy', 'month'],
  ]);
  // From a million upwards, in either direction, amounts are shortened to two decimals; 999,999 is
  // still written out. The expected minus is the typographic sign, not a hyphen.
  expect([2_500_000, -1_000_000, 999_999].map((value) => service.formatTickNumber(value))).toEqual([
    '2,50 mio.',
    '−1,00 mio.',
    '999.999',
  ]);
  // Months count from zero, so 4 is May. The last tick gets a word instead of its date.
  const date = new Date(2026, 4, 5);
  expect([true, false].map((isLast) => service.formatDateTick(date, isLast, 'd MMM'))).toEqual(['Senest', '5 maj']);
});
