/*
 * Renders the pages, charts and drawers of a security against a fake gateway and checks the text,
 * the requests and the modals that result. A test calls setUp first, which builds the TestBed and
 * fills gateway.answers, and then open, which renders one component and adds helpers to press
 * buttons and point at the chart. In between and afterwards it swaps, deletes or holds answers,
 * waits until the fixture is stable and reads the page again. The variables gateway, overlays and
 * queryParamMap are shared by the whole module and assigned by setUp, so nothing may use them
 * before it.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute, convertToParamMap, type ParamMap, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { BROWSER_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { BehaviorSubject } from 'rxjs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ChartComponent, type ChartPoint } from '../charts';
import { SecurityType, TradingModalActions } from '../contract';
import type { IndexDetails, SecurityDetails, SecurityHolding, SecurityHoldingReturn } from '../gateway';
import { SecurityDetailsService, StockChartPeriod } from '../gateway';
import { provideInvestmentTesting, show, useTexts } from '../testing';
import { SecurityCompactChartComponent } from './chart/security-compact-chart.component';
import { StockMarketChartComponent } from './chart/stock-market-chart.component';
import { SecurityDetailsBuySellComponent } from './details/buy-sell.component';
import { IndexDetailsPageComponent } from './index-details-page.component';
import { RealTimeQuoteDrawerComponent } from './real-time-quote-drawer.component';
import { SecurityDetailsInvestorInfoComponent } from './security-details-investor-info.component';
import { SecurityDetailsPageV1Component } from './security-details-page-v1.component';
import { SecurityDetailsPageComponent } from './security-details-page.component';
import texts from './texts/en.json';

/**
 * The request strings serve both as keys of gateway.answers and as the filter of queriesOf, so
 * they must match the method and path exactly, including the id inside the path.
 */
const DETAILS = 'GET cvx/investment/securities/havgus';
const HOLDING = 'GET cvx/investment/securities/havgus/return-info';
const IN_ACCOUNT = 'GET cvx/investment/security-in-account';
const GRAPH = 'GET cvx/investment/graph';
const INDEX = 'GET cvx/investment/indices/dk-25';
const AGREEMENT = 'GET cvx/investment/trade-setup/agreement-detail';
/**
 * The explicit offset makes this the same instant in whatever time zone the tests run.
 */
const NOON = new Date('2026-10-14T12:00:00+02:00').getTime();

/**
 * Amounts follow from the quantity, so that expected figures can be worked out: 5 pieces give a
 * market value of 500, a return since bought of 15 and a return this year of 10.
 */
const held = (publicId: string, quantity: number): SecurityHolding => ({
  name: publicId,
  accountNumber: { regNo: '1', accountNo: '2', publicId },
  quantity,
  marketValue: kroner(quantity * 100),
  returnSinceBought: kroner(quantity * 3),
  returnThisYear: kroner(quantity * 2),
});
/**
 * The id is repeated in amountText, which lets a test recognise an order by the text of its row.
 */
const trade = (id: string, custodyAccount: string) => ({
  id,
  custodyAccount,
  securityId: 'havgus',
  securityName: 'Havgus Rederi',
  amountText: `${id} pcs.`,
  priceText: null,
  typeText: 'Buy',
  statusText: 'Waiting',
  detailValues: [],
  editable: true,
  deletable: true,
  isExecuting: false,
});
/**
 * The default security is consistent in itself: 10 and 5 pieces at 100 make the market value of
 * 1500, and each of the two accounts has one order. The 4 for one month is the +4,00% that a chart
 * test expects.
 */
const security: SecurityDetails = {
  id: 'havgus',
  name: 'Havgus Rederi',
  isin: 'DK0010',
  type: SecurityType.Share,
  isFavorite: false,
  openForSelfService: true,
  quote: kroner(1084),
  quoteTimestamp: NOON,
  realTimeQuote: false,
  returnsByPeriod: { [StockChartPeriod.OneDay]: 1.7, [StockChartPeriod.OneMonth]: 4 },
  exchange: { countryCode: 'DK', country: 'Denmark', currency: kroner(1) },
  securityHoldings: { byCustodyAccount: [held('savings', 10), held('pension', 5)], marketValue: kroner(1500) },
  trades: [trade('order-1', 'savings'), trade('order-2', 'pension')],
  marketIndex: false,
  informationList: [],
};
/**
 * The totals stay 1500 and 50 whatever accounts are passed; they are not sums of the rows. Each
 * row has 10 pieces, thus 1000, and a return of -7. Without arguments the list of accounts is
 * empty.
 */
const holdingIn = (...publicIds: string[]): SecurityHoldingReturn => ({
  marketValue: kroner(1500),
  returnSinceBought: kroner(50),
  custodyAccounts: publicIds.map((publicId) => ({
    ...held(publicId, 10),
    quantity: 10,
    returnSinceBought: kroner(-7),
    owner: true,
    selected: true,
  })),
});
/**
 * Points lie one millisecond apart, starting a second before NOON, and the percentage is simply
 * the position: graph(1000, 1084) ends with percentage 1, not with the real change of 8.4.
 */
const graph = (...rates: number[]) => ({
  securityRates: {
    id: 'havgus',
    name: 'Havgus Rederi',
    rates: rates.map((rate, no) => ({ epochMilli: NOON - 1000 + no, rate, percentage: no })),
  },
  compareRates: [],
  smaRates: [],
});

let gateway: FakeGateway;
let overlays: FakeOverlays;
/**
 * Unlike the other shared variables this mock lives as long as the module, so afterEach has to
 * reset its calls.
 */
const openUrl = vi.fn();
let queryParamMap: BehaviorSubject<ParamMap>;

/**
 * Params and query stand for the address of the page. Components that get everything through
 * inputs are tested with neither.
 */
function setUp({ params = {}, query = {}, width = 390 } = {}) {
  // Must exist before the module is configured, because the route's snapshot below reads its
  // value. That snapshot keeps the first query, while a later next() reaches only those who listen
  // to the stream.
  queryParamMap = new BehaviorSubject(convertToParamMap(query));
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting({ width }),
      provideModal(),
      provideStore({}),
      provideEffects(),
      provideApi(BROWSER_API, { open: openUrl } as never),
      {
        provide: ActivatedRoute,
        useValue: {
          snapshot: { paramMap: convertToParamMap(params), queryParamMap: queryParamMap.value },
          queryParamMap,
        },
      },
    ],
  });
  // Injecting creates the test module, so all providers must have been configured by now.
  gateway = TestBed.inject(FakeGateway);
  // Both requests for details wrap the security in data, whereas the holding and the graph come
  // bare. INDEX and AGREEMENT have no default answer, so a test that needs them sets them itself.
  // Deleting an entry is how a test makes a request fail.
  gateway.answers = {
    [DETAILS]: { data: security },
    [IN_ACCOUNT]: { data: security },
    [HOLDING]: holdingIn('savings', 'pension'),
    [GRAPH]: graph(1000, 1084),
  };
  overlays = TestBed.inject(FakeOverlays);
  useTexts(texts);
}

async function open<T>(component: Type<T>, inputs: Record<string, unknown> = {}) {
  const shown = await show(component, inputs);
  const { fixture, root } = shown;
  return {
    ...shown,
    // The trimmed text must equal the label exactly. If there is no such button, the click throws
    // and the test fails there.
    async press(label: string) {
      [...root.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === label)!.click();
      await fixture.whenStable();
    },
    // Emits the chart's own outputs instead of moving a pointer over it. A point { label: 'main',
    // x, y } becomes { dataset: { label: 'main', data: [raw] }, raw } with raw = { x, y }; a call
    // without points means that the pointer has left the chart.
    async pointAt(...points: (ChartPoint & { label: string })[]) {
      const chart = fixture.debugElement.query(By.directive(ChartComponent)).componentInstance as ChartComponent;
      if (points.length === 0) chart.chartBlur.emit();
      else chart.chartHover.emit(points.map(({ label, ...raw }) => ({ dataset: { label, data: [raw] }, raw })));
      await fixture.whenStable();
    },
  };
}
/**
 * Keeps the order of sending, so the length counts the requests and at(-1) is the latest one.
 */
const queriesOf = (request: string) =>
  gateway.requests.filter((each) => each.request === request).map(({ query }) => query);

beforeEach(() => {
  // Only Date is faked. Timers stay real, because whenStable, vi.waitFor and the setTimeout pauses
  // in the tests would otherwise hang. The clock stands one minute after the quote's time.
  vi.useFakeTimers({ now: NOON + 60_000, toFake: ['Date'] });
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(private readonly report: (entries: object[]) => void) {}
      /**
       * Reports a width of 358 as soon as it is asked to observe, so a component that waits for
       * its size gets it without any layout.
       */
      observe() {
        this.report([{ contentRect: { width: 358 } }]);
      }
      disconnect() {}
    },
  );
});
// Undoes the global stub and the faked clock, which would otherwise outlive the test.
afterEach(() => {
  openUrl.mockReset();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

describe('the page of a security', () => {
  // The address limits the first request to savings, yet the answer holds both accounts, both
  // ticked. Unticking the first row therefore leaves just pension for the second request.
  test('loads the returns of the account that it was opened from, then of the selected accounts', async () => {
    setUp({ params: { securityId: 'havgus' }, query: { publicId: 'savings' } });
    const page = await open(SecurityDetailsPageComponent);
    expect(queriesOf(HOLDING)).toEqual([{ publicIds: 'savings' }]);

    page
      .all('cx3-custody-account-return-details-item ion-checkbox')[0]!
      .dispatchEvent(new CustomEvent('ionChange', { detail: { checked: false } }));
    await page.fixture.whenStable();
    expect(queriesOf(HOLDING).at(-1)).toEqual({ publicIds: 'pension' });
  });

  test("shows an error if the holding can't be loaded, and restores the old selection if a new one fails", async () => {
    setUp({ params: { securityId: 'havgus' } });
    delete gateway.answers[HOLDING];
    const page = await open(SecurityDetailsPageComponent);
    expect(page.texts('kit-failed')).toEqual([expect.stringContaining('your holding')]);
    gateway.answers[HOLDING] = holdingIn('savings', 'pension');
    await page.click('try-again');
    const boxes = () => page.all('cx3-custody-account-return-details-item ion-checkbox') as HTMLIonCheckboxElement[];
    // From here on the request stays open until answerLate is called, so the box is already
    // unticked when the 503 arrives.
    const answerLate = gateway.hold(HOLDING);
    boxes()[0]!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: false } }));
    await page.fixture.whenStable();
    await answerLate(new Response(null, { status: 503 }));
    await page.fixture.whenStable();
    // Both ticks are back, so the boxes again match the figures on the page, which still belong to
    // both accounts.
    expect(boxes().map(({ checked }) => checked)).toEqual([true, true]);
    expect(page.all('kit-failed')).toHaveLength(1);
  });

  test('starts orders with the account in its address, even if another page has selected a different one', async () => {
    setUp({ params: { securityId: 'havgus' }, query: { publicId: 'savings' } });
    const page = await open(SecurityDetailsPageComponent);
    // Subscribing after the page has opened yields savings at once, so the service replays its
    // current account. Then comes pension from the call below, and savings again when the page
    // reappears and applies its address once more.
    const chosen: unknown[] = [];
    const service = TestBed.inject(SecurityDetailsService);
    service.selectedCustodyAccount$.subscribe((publicId) => chosen.push(publicId));
    service.setSelectedCustodyAccount('pension');
    await page.comeBack();
    expect(chosen).toEqual(['savings', 'pension', 'savings']);

    // The snapshot still says savings at this point; only a page that follows the stream can
    // notice the new account.
    queryParamMap.next(convertToParamMap({ publicId: 'pension' }));
    await page.fixture.whenStable();
    expect(chosen.at(-1)).toBe('pension');
    expect(queriesOf(HOLDING).at(-1)).toEqual({ publicIds: 'pension' });
  });

  test('loads again when the customer returns, and keeps its content and his selection', async () => {
    setUp({ params: { securityId: 'havgus' } });
    const page = await open(SecurityDetailsPageComponent);
    // The header takes its totals from the answer, 1500 and 50, not from the rows.
    expect(page.texts('cx3-market-value-header')[0]).toMatch(/ 1\.500,00DKK .*since-bought: 50 DKK$/);
    // The two figures of a row are read without a space between them, and the second starts with a
    // real minus sign, not a hyphen.
    expect(page.texts('cx3-custody-account-return-details-item [slot=end]')[0]).toBe('1.000,00−7,00');
    const boxes = () => page.all('cx3-custody-account-return-details-item ion-checkbox');
    const [savings, pension] = holdingIn('savings', 'pension').custodyAccounts;
    // The answer to the next request has savings unticked, as a bank that respects the selection
    // would send it. The reload further down must derive its publicIds from this.
    gateway.answers[HOLDING] = { ...holdingIn(), custodyAccounts: [{ ...savings, selected: false }, pension] };
    boxes()[0]!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: false } }));
    await page.fixture.whenStable();
    // On return the details fail at once while the holding stays pending. That shows both rules
    // together: no busy state over content that is already there, and an error message beside it.
    delete gateway.answers[DETAILS];
    const answerLate = gateway.hold(HOLDING);
    await page.comeBack();
    expect(queriesOf(HOLDING).at(-1)).toEqual({ publicIds: 'pension' });
    expect(page.all('[aria-busy=true]')).toEqual([]);
    expect(page.texts('kit-failed')).toEqual([expect.stringContaining('the security')]);
    await answerLate(holdingIn('pension'));
    // With a single account left there is nothing to choose, so the checkboxes go. The trading
    // buttons survive although the details could not be reloaded.
    expect([boxes().length, page.all('cx3-security-details-buy-sell').length]).toEqual([0, 1]);
  });

  test('shows the price that the customer selects in the chart, and then the latest one again', async () => {
    setUp({ params: { securityId: 'havgus' } });
    const page = await open(SecurityDetailsPageComponent);
    // Whitespace is removed because formatted amounts may contain various kinds of spaces.
    const price = () => page.root.querySelector('kit-balance')!.textContent.replace(/\s/g, '');
    expect(price()).toBe('1.084,00DKK');
    await page.pointAt({ label: 'main', x: NOON - 5000, y: 950.5, rate: 950.5, percentage: -3 });
    expect(price()).toBe('950,50DKK');
    // Points of a series other than main must not change the price, so it stays at 950,50.
    await page.pointAt({ label: 'compare', x: NOON - 9000, y: 7 });
    expect(price()).toBe('950,50DKK');
    await page.pointAt();
    expect(price()).toBe('1.084,00DKK');
  });

  test('shows a new order after the order screen has closed', async () => {
    setUp({ params: { securityId: 'havgus' } });
    const page = await open(SecurityDetailsPageComponent);
    const store = TestBed.inject(Store);
    // The spy still calls the real dispatch, so the action for closing the modal below reaches the
    // page.
    const dispatched = vi.spyOn(store, 'dispatch');
    await page.press('Buy');
    const order = TradingModalActions.openTradingModal({ securityId: 'havgus', flowType: 'BUY' });
    expect(dispatched).toHaveBeenCalledWith(order);
    // The new answer has to be in place before the closing action, since that action triggers the
    // reload.
    gateway.answers[DETAILS] = { data: { ...security, trades: [trade('order-3', 'savings')] } };
    store.dispatch(TradingModalActions.closedTradingModal());
    await page.fixture.whenStable();
    expect(page.all('cx3-ongoing-trade-item').map(({ textContent }) => textContent.trim())).toEqual([
      expect.stringContaining('order-3'),
    ]);
  });

  test('offers to try again after an error, and no trading', async () => {
    setUp({ params: { securityId: 'havgus' } });
    delete gateway.answers[DETAILS];
    const page = await open(SecurityDetailsPageComponent);
    expect(page.all('cx3-security-details-buy-sell')).toEqual([]);
    // Restored before the click, because the click sends the request again.
    gateway.answers[DETAILS] = { data: security };
    page.all('kit-failed button')[0]!.click();
    await page.fixture.whenStable();
    expect(page.all('cx3-security-details-buy-sell')).toHaveLength(1);
  });

  test('shows the exchange rate of a foreign security, and leaves out missing data', async () => {
    setUp({ params: { securityId: 'havgus' } });
    gateway.answers[HOLDING] = holdingIn();
    // Without rates the graph has no points, but securityRates still carries the name that the
    // heading falls back on.
    gateway.answers[GRAPH] = graph();
    // The flag's file name is the country code in lower case: SE becomes se.svg.
    const foreign = { countryCode: 'SE', country: 'Sweden', currency: { amount: 0.66, currencyCode: 'SEK' } };
    gateway.answers[DETAILS] = {
      data: {
        ...security,
        name: '',
        exchange: foreign,
        quoteTimestamp: 0,
        returnsByPeriod: null,
        securityHoldings: { byCustodyAccount: [] },
        trades: [],
      },
    };
    const page = await open(SecurityDetailsPageComponent);
    // The name comes from the chart, because it is missing in the security's own answer.
    expect(page.root.querySelector('h1')!.textContent.trim()).toBe('Havgus Rederi');
    expect(page.all('cx3-security-details-currency-card img')[0]!.getAttribute('src')).toBe(
      'assets/images/svg_flags/se.svg',
    );
    // Neither the card with returns nor the chart may appear as an empty shell when there is
    // nothing to put in it.
    expect(page.all('cx3-security-details-return-on-investment, cx3-investment-basic-chart')).toEqual([]);
    // The price is shown even without its time.
    expect(page.all('cx3-detail-page-header kit-balance')).toHaveLength(1);
  });
});

describe('buying and selling', () => {
  // The two conditions are independent: openForSelfService decides on buying and canSell on
  // selling. A security closed for self-service can thus still be sold by its owner, and the
  // prices disappear only when both actions do.
  test.each([
    { canSell: true, openForSelfService: true, buttons: ['Buy', 'Sell'] },
    { canSell: true, openForSelfService: false, buttons: ['Sell'] },
    { canSell: false, openForSelfService: true, buttons: ['Buy'] },
    { canSell: false, openForSelfService: false, buttons: [] },
  ])('offers only the possible actions: $buttons', async ({ canSell, openForSelfService, buttons }) => {
    setUp();
    const securityDetails = { ...security, openForSelfService };
    const element = await open(SecurityDetailsBuySellComponent, { securityDetails, canSell });
    // Counts enabled buttons only, so an action that is shown but disabled passes as not offered.
    expect(element.all('button:enabled').map(({ textContent }) => textContent.trim())).toEqual(buttons);
    expect(element.all('[data-testid=prices]')).toHaveLength(buttons.length > 0 ? 1 : 0);
  });

  test('shows a spinner for "Sell" until it is known whether the customer owns the security', async () => {
    setUp();
    // canSell is left out on purpose: undefined means not known yet, which differs from false,
    // where the button is simply missing.
    const element = await open(SecurityDetailsBuySellComponent, { securityDetails: security });
    expect(element.all('kit-loading-overlay[aria-busy=true] button')).toHaveLength(1);
  });
});

describe('the chart', () => {
  test("loads the data for the customer's settings, and ignores a late answer for the old ones", async () => {
    setUp();
    // Has to be held before the chart opens, as opening sends the first request.
    const late = gateway.hold(GRAPH);
    const chart = await open(StockMarketChartComponent, { securityDetails: security });
    expect(queriesOf(GRAPH)).toEqual([{ securityId: 'havgus', duration: 'one_month' }]);

    await chart.click('chart-settings');
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
    const { config, ref } = overlays.modals[0]!;
    expect(config.componentProps).toMatchObject({ values: { securityId: 'havgus', compareSecurities: [] } });
    // Three rates here and one in the late answer: the number of points tells which of them the
    // chart is showing.
    gateway.answers[GRAPH] = graph(7, 8, 9);
    // The modal's result maps to the query: the id of the compared security goes to
    // securityIdsForComparison, and the account's publicId to both custodyAccount and
    // custodyAccountTrades.
    await ref.close({
      compareSecurities: [{ id: 'dk-25', name: 'København 25' }],
      selectedCustodyAccount: { accountNumber: { publicId: 'savings' } },
    });
    await vi.waitFor(() => expect(queriesOf(GRAPH)).toHaveLength(2));
    await chart.fixture.whenStable();
    expect(queriesOf(GRAPH)[1]).toEqual({
      securityId: 'havgus',
      duration: 'one_month',
      securityIdsForComparison: 'dk-25',
      custodyAccount: 'savings',
      custodyAccountTrades: 'savings',
    });
    // The first request is answered after the second. If it were not ignored, the chart would hold
    // one point instead of three.
    await late(graph(1));
    const shown = chart.fixture.debugElement.query(By.directive(ChartComponent)).componentInstance as ChartComponent;
    expect(shown.chartData()[0]!.data).toHaveLength(3);

    expect(chart.read()).not.toContain(texts['investment.securities.chart-section.one-day-note']);
    shown.periodChanged.emit(StockChartPeriod.OneDay);
    await chart.fixture.whenStable();
    expect(chart.read()).toContain(texts['investment.securities.chart-section.one-day-note']);
  });

  test('has a link to the agreement on real-time prices only if the price is delayed', async () => {
    setUp();
    const chart = await open(StockMarketChartComponent, { securityDetails: security });
    const clicked = vi.fn();
    chart.fixture.componentInstance.securityRealTimeQuoteClicked.subscribe(clicked);
    expect(chart.read()).toContain('Delayed price at 12.00.00');
    chart.all('cx3-quote-label a')[0]!.click();
    expect(clicked).toHaveBeenCalledOnce();

    // A changed input is enough to switch the label and drop the link; the component is not
    // created again.
    chart.fixture.componentRef.setInput('securityDetails', { ...security, realTimeQuote: true });
    await chart.fixture.whenStable();
    expect(chart.read()).toContain('Price at 12.00.00');
    expect(chart.all('cx3-quote-label a')).toEqual([]);
  });

  test('offers all periods, and calculates the return of the selected one, if the bank sends no returns', async () => {
    setUp();
    const chart = await open(StockMarketChartComponent, {
      securityDetails: { ...security, returnsByPeriod: undefined },
    });
    // The expected number follows the enum, so a new period needs a button too. The +1,00% below
    // is the percentage of the last point in graph(1000, 1084).
    expect(chart.all('cx3-chart-period-selector button')).toHaveLength(Object.keys(StockChartPeriod).length);
    expect(chart.read()).toContain('Change in this period +1,00%');
  });

  test("keeps the latest price if the chart can't be loaded, and tries again", async () => {
    setUp();
    delete gateway.answers[GRAPH];
    const chart = await open(StockMarketChartComponent, { securityDetails: security });
    expect(chart.all('cx3-chart')).toEqual([]);
    // The +4,00% comes from the security's returnsByPeriod for one month, which is why it survives
    // a missing graph.
    expect(chart.read()).toContain('+4,00%');
    gateway.answers[GRAPH] = graph(1, 2);
    chart.all('kit-failed button')[0]!.click();
    await chart.fixture.whenStable();
    expect(chart.all('cx3-chart')).toHaveLength(1);
    delete gateway.answers[GRAPH];
    // A newer quote arrives while the graph has no answer. The chart drawn before must stay
    // instead of giving way to an error.
    await chart.set({ securityDetails: { ...security, quoteTimestamp: NOON + 5000 } });
    expect(chart.all('cx3-chart')).toHaveLength(1);
  });

  test('shows the name of the security in the compact version', async () => {
    setUp();
    const chart = await open(SecurityCompactChartComponent, { securityDetails: security });
    expect(chart.root.querySelector('h3')!.textContent).toBe('Havgus Rederi');
    await chart.pointAt({ label: 'main', x: NOON - 5000, y: 950.5, rate: 950.5, percentage: -3 });
    expect(chart.read()).toContain('950,50 DKK');
  });
});

describe('the first version of the page', () => {
  test('shows only the security in its address', async () => {
    setUp({ params: { securityId: 'nordvind' } });
    // Leaves another security in the shared service before the page opens, as an earlier visit
    // would.
    TestBed.inject(SecurityDetailsService).loadSecurityDetails('havgus');
    await vi.waitFor(() => expect(queriesOf(IN_ACCOUNT)).toHaveLength(1));
    // Gives the answer for havgus time to be stored. IN_ACCOUNT has no id in its path, so the
    // entry must stay until then and be gone before the page asks for nordvind.
    await new Promise((resolve) => setTimeout(resolve));
    delete gateway.answers[IN_ACCOUNT];
    const page = await open(SecurityDetailsPageV1Component);
    expect(page.read()).not.toContain('Havgus');
    expect(page.all('kit-failed')).toHaveLength(1);
  });

  test('shows only the orders and the holding of the selected custody account', async () => {
    setUp({ params: { securityId: 'havgus' } });
    // An order without an account can't be assigned to any selection, so it is shown with each:
    // all three orders at first, then order-2 and order-3 for pension.
    const ofSomeAccount = { ...trade('order-3', ''), custodyAccount: undefined };
    gateway.answers[IN_ACCOUNT] = { data: { ...security, trades: [...security.trades, ofSomeAccount] } };
    const page = await open(SecurityDetailsPageV1Component);
    const rows = () => [
      page.all('cx3-ongoing-trade-item').length,
      page.all('cx3-security-details-holding-item data').map((item) => item.textContent.trim()),
    ];
    expect(rows()).toEqual([3, ['10 pcs.', '5 pcs.']]);
    TestBed.inject(SecurityDetailsService).setSelectedCustodyAccount('pension');
    await page.fixture.whenStable();
    expect(rows()).toEqual([2, ['5 pcs.']]);
    expect(page.all('kit-failed')).toEqual([]);
    delete gateway.answers[IN_ACCOUNT];
    await page.comeBack();
    // After the failed reload the two orders of pension remain, with one error message next to
    // them.
    expect([rows()[0], page.all('kit-failed').length]).toEqual([2, 1]);
    // Pension's 5 pieces give 15 since bought and 10 this year, so these are the figures of the
    // account, not of the whole holding.
    expect(page.texts('cx3-security-details-holding .figures cx3-investment-return')).toEqual(['15,00', '10,00']);
    expect(page.text('custody-accounts')).toBe('pension');
  });
});

test("an index sorts its securities by name or by today's change, and opens them", async () => {
  setUp({ params: { indexId: 'dk-25' } });
  const member = (name: string, deltaQuotePercent: number) => ({ id: name, name, deltaQuotePercent });
  // The lower-case beta checks that sorting by name ignores case; plain string comparison would
  // put it after Gamma.
  const indexSecurities = [member('beta', 1), member('Alfa', -2), member('Gamma', 3)];
  const index: IndexDetails = { ...security, id: 'dk-25', marketIndex: true, indexSecurities };
  gateway.answers[INDEX] = index;
  const page = await open(IndexDetailsPageComponent);
  const names = () => page.all('cx3-index-security-list-item h3').map(({ textContent }) => textContent);
  expect(names()).toEqual(['Alfa', 'beta', 'Gamma']);
  await page.change('sort-modes', 1);
  // By change the highest comes first: 3, 1, -2.
  expect(names()).toEqual(['Gamma', 'beta', 'Alfa']);
  // Replaced so that no route is needed. The row clicked next is Gamma, because the list is still
  // sorted by change.
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  page.all('cx3-index-security-list-item kit-item')[0]!.click();
  expect(navigate).toHaveBeenCalledWith(['/securities/security', 'Gamma'], expect.anything());
});

test('the costs of a security are shown with their parts, or else with an explanation', async () => {
  setUp();
  const cost = { header: 'A year', rate: 0.42, disclaimer: 'Last year', detailText: 'Taken from the value' };
  const subCost = { sign: '+', rate: 0.1, text: 'for trading' };
  // The first cost has a part and a link, the second neither. The part takes the place of
  // detailText, and only the link brings a button, hence exactly one.
  const informationList = [{ ...cost, subCost, url: 'https://example.com' }, cost];
  const drawer = await open(SecurityDetailsInvestorInfoComponent, { informationList });
  const [first, second] = drawer.all('section').map(({ textContent }) => textContent.replace(/\s+/g, ' '));
  expect(first).toContain('+ 0,1% for trading');
  expect(first).not.toContain('Taken from the value');
  expect(second).toContain('Taken from the value');
  expect(drawer.all('button')).toHaveLength(1);
  drawer.all('button')[0]!.click();
  await vi.waitFor(() =>
    expect(openUrl).toHaveBeenCalledWith('https://example.com', '', '_blank', expect.anything(), 'fullscreen'),
  );
});

test('the drawer for real-time prices returns true only if the customer accepts the agreement', async () => {
  setUp();
  gateway.answers[AGREEMENT] = { agreementSigned: false, agreementText: [] };
  const drawer = await open(RealTimeQuoteDrawerComponent);
  // The drawer's own reference, as opposed to the agreement modals collected in overlays.modals.
  const own = TestBed.inject(ModalRef) as FakeModalRef;
  // Refusal comes first, because a result of true would remain and hide a wrong result of the
  // refusal.
  for (const agreementAccepted of [false, true]) {
    // Closed modals stay in the list, so each round waits for one more than before.
    const before = overlays.modals.length;
    await drawer.press('Read the agreement');
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(before + 1));
    expect(overlays.modals.at(-1)!.config.componentProps).toEqual({ agreementType: 'REAL_TIME' });
    await overlays.modals.at(-1)!.ref.close({ agreementAccepted });
    // One turn of the timer lets the drawer react to the closed modal before its result is read.
    await new Promise((resolve) => setTimeout(resolve));
    // For false the expression gives undefined: after a refusal the drawer has not been closed
    // with any result.
    expect(own.result).toBe(agreementAccepted || undefined);
  }

  gateway.answers[AGREEMENT] = { agreementSigned: true, agreementText: [] };
  const signed = await open(RealTimeQuoteDrawerComponent);
  expect(signed.texts('p')).toEqual([texts['investment.securities.real-time-quote.signed']]);
});
