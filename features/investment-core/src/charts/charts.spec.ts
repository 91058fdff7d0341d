/*
 * Tests the charts through the service that builds their data, and through rendered components. A
 * fake gateway answers requests by method and path and records them, and fake overlays hold the
 * modals and toasts. Both are taken anew from the injector before each test, so answers and
 * requests don't leak between tests. An answer has to be set before the step that loads it, and a
 * missing answer acts as a failed request. Calculations are checked without rendering, while
 * cards, sections and modals go through `open`, which adds a way to press buttons.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import type { Chart, TooltipItem } from 'chart.js';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { type StockChartData, StockChartPeriod } from '../gateway';
import { provideInvestmentTesting, show, useTexts } from '../testing';
import { BuySellModalComponent } from './buy-sell-modal.component';
import { stepOf } from './chart-plugins';
import { ChartSettingsModalComponent } from './chart-settings-modal.component';
import { ChartUtilsService } from './chart-utils.service';
import { ChartComponent } from './chart.component';
import { ReturnByYearPanelComponent } from './return-by-year-panel.component';
import { ReturnChartCardComponent } from './return-chart-card.component';
import { ReturnChartSectionComponent } from './return-chart-section.component';
import texts from './texts/en.json';
import { YearlyReturnChartComponent } from './yearly-return-chart.component';

/**
 * Makes one point a day at 15:00 UTC from 12 October 2026, since months count from 0. The change
 * grows by 1.5 per point: 0, 1.5, 3.
 */
const rates = (...values: number[]) =>
  values.map((rate, no) => ({ epochMilli: Date.UTC(2026, 9, 12 + no, 15), rate, percentage: no * 1.5 }));
const prices: StockChartData = {
  securityRates: { id: 'havgus', name: 'Havgus Rederi', rates: rates(3, 0, 5, 0, 5) },
  compareRates: [],
  smaRates: [],
};

let gateway: FakeGateway;
let overlays: FakeOverlays;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideInvestmentTesting({ width: 390 }), provideModal()] });
  gateway = TestBed.inject(FakeGateway);
  overlays = TestBed.inject(FakeOverlays);
  useTexts(texts);
});

async function open<T>(component: Type<T>, inputs: Record<string, unknown>) {
  const shown = await show(component, inputs);
  const { fixture, root } = shown;
  return {
    ...shown,
    // Compares the start of the label, and `aria-label` wins over the text. Without a match there
    // is nothing to click, and the error ends the test.
    async press(text: string) {
      const buttons = [...root.querySelectorAll<HTMLElement>('button, kit-item')];
      buttons.find((button) => (button.ariaLabel ?? button.textContent).trim().startsWith(text))!.click();
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    },
  };
}

describe('the lines of a chart', () => {
  test('are in the right order, starting with the main one, and have a legend', () => {
    const utils = TestBed.inject(ChartUtilsService);
    const [epochMilli] = rates(3).map((rate) => rate.epochMilli);
    // The sale comes before the purchase, to show that the result puts purchases first whatever
    // their order in the answer.
    const series = utils.mapChartData({
      ...prices,
      compareRates: [{ id: 'dk-25', name: 'København 25', rates: rates(2000, 2100) }],
      smaRates: [{ name: 'Average (50)', rates: rates(4, 6) }],
      aacRates: { name: 'Paid', rates: rates(2, 2) },
      trades: [
        { buySell: 'SELL', epochMilli: epochMilli!, rate: 3, amount: 1 },
        { buySell: 'BUY', epochMilli: epochMilli!, rate: 3, amount: 1200 },
      ],
    });
    expect(series.map(({ label }) => label)).toEqual(['main', 'compare', 'sma:0', 'buysell', 'buysell', 'aac']);
    expect(series[3]!.data[0]!.tooltipLabelAddition).toBe('Bought 1,200');
    // Two series are compared, so the text has the percentage, while `y` stays the price of 0.
    expect(series[0]!.data[1]).toMatchObject({ y: 0, tooltipLabelAddition: '(1.5%)' });
    // The main line and the trades have no entry. `toEqual` ignores fields that are undefined, so
    // the missing `backgroundColor` of the dashed line and the missing `initialValue` of the index
    // need no mention.
    expect(utils.datasetsAsLegends(series)).toEqual([
      { id: 'dk-25', name: 'København 25', color: '#2cf288', stroke: 'solid', backgroundColor: '#2cf28833' },
      {
        id: 'sma:0',
        name: 'Average (50)',
        color: '#21b4dc',
        stroke: 'solid',
        backgroundColor: '#21b4dc33',
        initialValue: 6,
      },
      { id: 'aac', name: 'Paid', color: '#1c1c1c', stroke: 'dashed', initialValue: 2 },
    ]);
  });

  test('have one label at the lowest and one at the highest value', () => {
    const utils = TestBed.inject(ChartUtilsService);
    const labelsOf = (...values: number[]) =>
      utils
        .mapChartData({ ...prices, securityRates: { ...prices.securityRates, rates: rates(...values) } })[0]!
        .data.map(({ datalabel }) => datalabel?.position);
    // The lowest and the highest value occur twice, and the first of each gets the label.
    expect(labelsOf(3, 0, 5, 0, 5)).toEqual([undefined, 'bottom', 'top', undefined, undefined]);
    expect([labelsOf(7, 7), labelsOf(7), labelsOf()]).toEqual([['top', undefined], ['top'], []]);
  });

  // The last row is what `Math.min` and `Math.max` give for no values at all, so an empty chart
  // gets a step as well.
  test.each([
    [99.5, 100.5, 0.5],
    [100, 180, 50],
    [100, 100, 0.1],
    [0, 0.0004, 0.0001],
    [Infinity, -Infinity, 0.1],
  ])('between %s and %s have an axis with steps of %s', (lowest, highest, step) => {
    expect(stepOf(lowest, highest)).toBeCloseTo(step, 6);
  });

  // 15:00 UTC is 17:00 in Denmark, because summer time still applies on 14 October. The patterns
  // accept both orders of day and month, and a clock of 12 or 24 hours. The anchors in the second
  // row rule out a year and a time.
  test.each([
    [StockChartPeriod.OneDay, /14 Oct.*17[:.]00|Oct 14.*(05|17):00/],
    [StockChartPeriod.OneYear, /^(14 Oct|Oct 14)$/],
    [StockChartPeriod.FiveYears, /2026$/],
  ])('have a tooltip for a purchase in the period %s', (period, title) => {
    const { tooltip } = TestBed.inject(ChartUtilsService).dynamicOptions(undefined, 'en', period).plugins!;
    const raw = { x: Date.UTC(2026, 9, 14, 15), y: 3, tooltipLabelAddition: 'Bought 2' };
    const item = { raw, dataset: { label: 'buysell' } } as unknown as TooltipItem<'line'>;
    const { title: titleOf, label } = tooltip!.callbacks!;
    // The callbacks are arrow functions and don't use the `this` of Chart.js, so an empty object
    // will do.
    expect(titleOf!.call({} as never, [item])).toMatch(title);
    expect(label!.call({} as never, item)).toBe('3.00 Bought 2');
  });

  test('report a new period only once', () => {
    const utils = TestBed.inject(ChartUtilsService);
    const main = { label: 'main', data: [], periodStart: 1, periodEnd: 2 };
    // Has just the three members that the method reads. The main series comes second, so it has to
    // be found by its label.
    const chart = {
      options: {},
      data: { datasets: [{ label: 'sma:0', data: [] }, main] },
      getSortedVisibleDatasetMetas: () => [{ index: 0 }, { index: 1 }],
    } as unknown as Chart;
    const isNew = () => utils.trackChangesOfPeriods(chart, 'key').changed;
    expect([isNew(), isNew()]).toEqual([true, false]);
    // The stored span is an object of its own, so changing the series doesn't change it, and the
    // next call sees 3 against 2.
    main.periodEnd = 3;
    expect([isNew(), isNew()]).toEqual([true, false]);
  });
});

test('a period without prices offers to show all prices', async () => {
  // The main series exists but is empty, nothing is loading and the period isn't `All`, so the
  // button appears.
  const chart = await open(ChartComponent, {
    period: StockChartPeriod.OneDay,
    chartData: [{ label: 'main', data: [] }],
  });
  const changed = vi.fn();
  chart.fixture.componentInstance.periodChanged.subscribe(changed);
  await chart.press(texts['chart.empty-show-all']);
  expect(changed).toHaveBeenCalledExactlyOnceWith('all');
});

describe('the return chart', () => {
  // A return of 4 makes a result of 400 kroner, which equals the entry for `year_to_date`. The
  // card therefore shows the same text whether it reads the returns or the last point.
  const graphOf = (...twr: number[]) => ({
    returns: [
      { period: 'one_day', percentage: 0.25, amount: null },
      { period: 'one_minute', percentage: 0.5, amount: null },
      { period: 'year_to_date', percentage: 4, amount: kroner(400) },
    ],
    points: twr.map((each, no) => ({ epochMilli: Date.UTC(2026, 9, 12 + no), twr: each, result: kroner(each * 100) })),
  });
  const GRAPH = 'GET cvx/investment/return-graph';
  const periods = () => gateway.requests.map(({ query }) => `${query['dataKey']} ${query['period']}`);

  test('shows the return of the period, or until the point that the customer selects', async () => {
    gateway.answers[GRAPH] = graphOf(1, 4);
    const card = await open(ReturnChartCardComponent, { dataKey: 'savings' });
    expect(card.read()).toContain('Return this year+4,00%400 DKK');
    // `one_minute` is a period that the app doesn't know.
    expect(card.read()).not.toContain('+0,50%');
    const chart = card.fixture.debugElement.query(By.directive(ChartComponent)).componentInstance as ChartComponent;
    const [series] = chart.chartData();
    // Emits the output directly, so the test needs no pointer events. The first point has a return
    // of 1, hence 100 DKK.
    chart.chartHover.emit([{ dataset: series!, raw: series!.data[0]! }]);
    await card.fixture.whenStable();
    expect(card.read()).toContain('Return 12. okt. 2026+1,00%100 DKK');
    chart.chartBlur.emit();
    await card.fixture.whenStable();
    expect(card.read()).toContain('Return this year');

    const changed = vi.fn();
    card.fixture.componentInstance.periodChanged.subscribe(changed);
    // This answer has returns but no points. It has to be set before the press, which loads the
    // new period.
    gateway.answers[GRAPH] = { returns: graphOf().returns };
    await card.press('1 day');
    expect(changed).toHaveBeenCalledExactlyOnceWith('one_day');
    expect([card.read().includes('+0,25%'), card.all('cx3-chart').length]).toEqual([true, 0]);
    expect(card.read()).toContain(texts['chart.return.one-day-message-title']);
  });

  test('calculates the return from the last point, and offers all periods, if the bank sends no returns', async () => {
    gateway.answers[GRAPH] = { points: graphOf(1, 4).points };
    const card = await open(ReturnChartCardComponent, { dataKey: 'savings' });
    expect(card.read()).toContain('Return this year+4,00%400 DKK');
    expect(card.all('cx3-chart-period-selector button')).toHaveLength(Object.keys(StockChartPeriod).length);
  });

  test('loads again for new figures or after an error, and never shows the figures of another account', async () => {
    gateway.answers[GRAPH] = graphOf(1, 4);
    const card = await open(ReturnChartCardComponent, { dataKey: 'savings' });
    card.fixture.componentRef.setInput('dataKeyVersion', 1);
    await card.fixture.whenStable();
    // Without an answer the next request fails, so figures left over from `savings` would show up
    // here.
    delete gateway.answers[GRAPH];
    card.fixture.componentRef.setInput('dataKey', 'pension');
    await card.fixture.whenStable();
    expect([card.read().includes('400 DKK'), card.all('cx3-chart-period-selector').length]).toEqual([false, 0]);
    gateway.answers[GRAPH] = graphOf(2, 3);
    await card.press('Prøv igen');
    expect(card.all('cx3-chart')).toHaveLength(1);
    // One request for the start, the new version, the other account and the retry, in that order.
    expect(periods()).toEqual(['savings', 'savings', 'pension', 'pension'].map((key) => `${key} year_to_date`));
  });
});

test('the return by year starts with the latest year, and the customer can select another one', async () => {
  // JavaScript lists integer keys in ascending order, whatever order is written here, so the
  // latest year doesn't come first by itself. NaN makes a year without a usable amount, which
  // appears as a dash.
  const amounts = { 2026: kroner(-50), 2025: kroner(700), 2024: kroner(NaN) };
  const data = {
    2026: { amount: amounts[2026], percentage: -1 },
    2025: { amount: amounts[2025], percentage: null },
    2024: { amount: amounts[2024], percentage: null },
  };
  const section = await open(ReturnChartSectionComponent, { data });
  const panel = await open(ReturnByYearPanelComponent, { data: amounts });
  expect(section.read()).toContain('2026: −1,00% −50 DKK');
  expect(panel.read()).toContain('−50,00');
  for (const { fixture } of [section, panel]) {
    const chart = fixture.debugElement.query(By.directive(YearlyReturnChartComponent));
    // Position 1 is the second latest year, 2025, in both components.
    (chart.componentInstance as YearlyReturnChartComponent).selectedIndexChange.emit(1);
    await fixture.whenStable();
  }
  expect(section.read()).toContain('2025: 700 DKK');
  expect(section.read()).toContain('2024-');
  expect(panel.read()).toMatch(/2025 \+?700/);

  // Another custody account has fewer years.
  section.fixture.componentRef.setInput('data', { 2025: { amount: kroner(31) }, 2026: data[2026] });
  // With 2024 gone, 2025 stays selected and shows the new amount of 31.
  panel.fixture.componentRef.setInput('data', { 2025: kroner(31), 2026: amounts[2026] });
  await Promise.all([section, panel].map(({ fixture }) => fixture.whenStable()));
  expect(section.read()).toContain('2025: 31 DKK');
  expect(panel.read()).toMatch(/2025 \+?31/);
});

describe('the settings of a chart', () => {
  const ACCOUNTS = 'GET cvx/investment/securities/havgus/custody-accounts';
  const PREFERENCES = 'PUT cvx/investment/user/preferences';
  const accountNumber = { publicId: 'savings', regNo: '4217', accountNo: '2005001053' };
  const account = { name: 'Savings', accountNumber, owner: true, value: kroner(10) };
  const index = { id: 'dk-25', name: 'København 25' };
  // Shared by the tests of this group, so the modal must not change the list in it; the first test
  // checks that at its end.
  const values = { securityId: 'havgus', compareSecurities: [index] };
  const modal = () => TestBed.inject(ModalRef) as FakeModalRef;
  const answerLast = async (result: unknown) => {
    // Waits for a modal that is open. With none yet, the value is undefined and not false, so the
    // check is tried again.
    await vi.waitFor(() => expect(overlays.modals.at(-1)?.ref.isClosed).toBe(false));
    const { config, ref } = overlays.modals.at(-1)!;
    await ref.close(result);
    return config.componentProps;
  };
  const saved = () => gateway.requests.find(({ request }) => request === PREFERENCES)?.body;

  beforeEach(() => {
    // Set anew for each test, because one of them deletes an answer. The first average has no
    // chosen length (0), so its default of 50 counts; the second has 90 but is off.
    gateway.answers = {
      [ACCOUNTS]: [account],
      'GET cvx/investment/graph/sma-setup': {
        enabled: true,
        chosenPeriod: 0,
        defaultPeriod: 50,
        enabled2: false,
        chosenPeriod2: 90,
        defaultPeriod2: 200,
        minimum: 5,
        maximum: 300,
      },
      [PREFERENCES]: {},
    };
  });

  test('are returned after they have been saved', async () => {
    const settings = await open(ChartSettingsModalComponent, { values });
    await settings.click('add-comparison');
    const other = { id: 'se-30', name: 'Stockholm 30' };
    expect(await answerLast(other)).toEqual({ securityIds: ['havgus', 'dk-25'] });
    await settings.fixture.whenStable();
    // Two securities are now compared, which is the limit, so the button is gone until one is
    // removed.
    expect(settings.all('[data-testid=add-comparison]')).toEqual([]);
    await settings.press('Remove København 25');
    expect(settings.all('[data-testid=add-comparison]')).toHaveLength(1);

    await settings.click('add-gak');
    expect(await answerLast(account)).toEqual({ custodyAccounts: [account], selectedAccount: undefined });
    await settings.fixture.whenStable();
    await settings.click('save');
    // The second average is off, so its length of 90 isn't sent. Lengths are sent as text, but
    // returned as numbers below.
    expect(saved()).toEqual({ 'graph.smaEnabled': true, 'graph.smaPeriod': '50', 'graph.smaEnabled2': false });
    expect(modal().result).toEqual({
      smaEnabled1: true,
      smaPeriod1: 50,
      smaEnabled2: false,
      compareSecurities: [other],
      selectedAacCustodyAccount: account,
    });
    expect(values.compareSecurities).toEqual([index]);
  });

  test('require a valid length for each average that is turned on', async () => {
    const settings = await open(ChartSettingsModalComponent, { values, controls: { buySell: false } });
    expect(settings.all('[data-testid=add-buysell]')).toEqual([]);
    const field = settings.get('sma-period-1') as HTMLInputElement;
    // Empties the field with an event of its own, so that the form notices and the old text
    // doesn't mix with the new one.
    const enter = async (text: string) => {
      field.value = '';
      field.dispatchEvent(new InputEvent('input'));
      await settings.type('sma-period-1', text);
      await settings.fixture.whenStable();
      const message = settings.all('.kit-field-message')[0]!.textContent.trim();
      return [message, (settings.get('save') as HTMLButtonElement).disabled];
    };
    expect(await enter('4')).toEqual(['Choose at least 5', true]);
    expect(await enter('301')).toEqual(['Choose 300 at most', true]);
    expect(await enter('')).toEqual(['Enter a length', true]);
    // The field is still empty, but the length of an average that is off isn't checked, so saving
    // is possible again.
    await settings.change('sma-enabled-1', false);
    expect([field.disabled, (settings.get('save') as HTMLButtonElement).disabled]).toEqual([true, false]);
    await settings.click('save');
    expect(saved()).toEqual({ 'graph.smaEnabled': false, 'graph.smaEnabled2': false });
  });

  test("are not changed if they can't be saved", async () => {
    // Makes the request fail: the modal then closes with one toast and no result, so the changes
    // are dropped.
    delete gateway.answers[PREFERENCES];
    const settings = await open(ChartSettingsModalComponent, { values });
    await settings.click('save');
    expect([overlays.toasts.length, modal().isClosed, modal().result]).toEqual([1, true, undefined]);
  });

  test('let the customer select another custody account in a list', async () => {
    const accountNumber = { publicId: 'pension' };
    const other = { ...account, name: 'Pension', accountNumber, value: kroner(250), securityAmount: 1200 };
    const drawer = await open(BuySellModalComponent, { custodyAccounts: [account, other], selectedAccount: 'savings' });
    expect(drawer.texts('.kit-amount')).toEqual(['DKK 10,00', 'DKK 250,00']);
    // Pressing the account that is already selected leaves the modal open; another one closes it
    // and becomes the result.
    await drawer.press('Savings');
    expect(modal().isClosed).toBe(false);
    await drawer.press('Pension');
    expect(modal().result).toEqual(other);
  });
});
