/*
 * Checks the services and helpers that several investment pages share, from the query of a request
 * to the state that a page shows. For the loading tests, `hold` keeps an answer back and returns a
 * function that delivers it, so a test can look at the spinners and the data between request and
 * answer. The order matters there: hold first, then call the service, then deliver and await. The
 * remaining tests call a helper, a component or a service directly and compare what comes out.
 */
import { HttpHeaders } from '@angular/common/http';
import { DestroyRef, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { firstValueFrom, type Observable } from 'rxjs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { TradeFlowType } from '../contract';
import { TimeOrDateService } from '../shell';
import { provideInvestmentTesting } from '../testing';
import { holdingReturn, ongoingTrades } from './data/answers';
import * as shared from './index';
import { StockChartPeriod } from './model';

const gateway = () => TestBed.inject(FakeGateway);
/**
 * Gives the digits after the `v` as a string, so `v8` becomes '8', or undefined if there is no
 * such header.
 */
const versionOf = ({ headers }: { headers: Record<string, string[]> }) => headers['Accept']?.[0]?.match(/v(\d+)/)?.[1];

beforeEach(() => TestBed.configureTestingModule({ providers: provideInvestmentTesting() }));
// Runs even after a failed test, so the fixed date of the price tests can't leak into later ones.
afterEach(() => vi.useRealTimers());

describe('requests', () => {
  // Returns the address, the version and the query of the latest request. Only the request
  // matters, so a failure, for instance because no answer is stored, is ignored.
  async function sent(call: Observable<unknown>) {
    await firstValueFrom(call).catch(() => undefined);
    const request = gateway().requests.at(-1)!;
    return [request.request, versionOf(request), request.query];
  }

  test('for a chart leave out empty parameters', async () => {
    const charts = TestBed.inject(shared.ChartService);
    expect(await sent(charts.getStockChartData('7', [], ''))).toEqual([
      'GET cvx/investment/graph',
      '3',
      { securityId: '7' },
    ]);
    const [, , query] = await sent(
      charts.getStockChartData('7', ['a', 'b'], StockChartPeriod.OneYear, 'trades', 'paid'),
    );
    // Compared as entries, because `toEqual` on objects ignores the order of the keys. The account
    // 'trades' fills two parameters, and 'paid' only the last.
    expect(Object.entries(query!)).toEqual([
      ['securityId', '7'],
      ['duration', 'one_year'],
      ['securityIdsForComparison', 'a,b'],
      ['custodyAccount', 'trades'],
      ['custodyAccountTrades', 'trades'],
      ['custodyAccountAac', 'paid'],
    ]);
  });

  test('for the history leave out an empty security', async () => {
    const history = TestBed.inject(shared.TradeOverviewHttpService);
    const queryOf = async (call: Observable<unknown>) => Object.keys((await sent(call))[2]!);
    // The empty security is dropped, but the number 0 must survive, or the first list would lack
    // one of its three keys.
    expect(await queryOf(history.getCustodyAccountHistoricTransactions('p', 1, 2, 0, ''))).toEqual([
      'page',
      'periodStart',
      'periodEnd',
    ]);
    expect(await queryOf(history.getCustodyAccountHistoricTransactions('p', 1, 2, 0, '7'))).toContain('securityId');
    const { excel } = shared.HistoryExportFileType;
    // Taking the method out of its object loses `this`, so it is called with `history` below.
    const { generateCustodyAccountHistoryExportFile: exported } = history;
    expect(await queryOf(exported.call(history, 'p', '1', '2', null, excel))).toEqual([
      'periodStart',
      'periodEnd',
      'fileType',
    ]);
  });

  test('ask for the version that the page can read', async () => {
    const accounts = TestBed.inject(shared.CustodyAccountsService);
    // The two overview methods ask for different versions, 8 and 7, so neither can stand in for
    // the other.
    expect((await sent(accounts.getOverviewV2()))[1]).toBe('8');
    expect((await sent(accounts.getOverview('pension'))).slice(1)).toEqual(['7', { classification: 'pension' }]);
    expect((await sent(TestBed.inject(shared.TradeOverviewHttpService).getOngoingTrades()))[1]).toBe('2');
    expect((await sent(TestBed.inject(shared.SecuritiesService).getSecurity('7')))[1]).toBe('7');
  });
});

// Each row has the header, the name as it is read, and the name that is safe to save. Reading
// trims spaces but keeps quotes and folders; the second step removes those. If nothing usable is
// left, as with `..\..` or an empty name, the fallback 'fil' is used.
test.each([
  ['attachment; filename=handler.csv  ', 'handler.csv', 'handler.csv'],
  [' handler.csv', 'handler.csv', 'handler.csv'],
  ['attachment; filename="../../etc/handler.csv"', '"../../etc/handler.csv"', 'handler.csv'],
  ['attachment; filename=..\\..', '..\\..', 'fil'],
  [undefined, '', 'fil'],
])('the file name in %j loses its folders', (header, name, safeName) => {
  // A missing header is modelled by leaving it out, since `HttpHeaders` isn't meant to hold an
  // undefined value.
  const headers = new HttpHeaders(header === undefined ? {} : { 'content-disposition': header });
  expect(shared.fileNameOf({ headers })).toBe(name);
  expect(shared.toSafeFileName(name, 'fil')).toBe(safeName);
});

describe('the price of a security', () => {
  const now = new Date('2026-03-10T12:00:00Z');
  const quote = { amount: 100, currencyCode: 'DKK' };
  // 86,400,000 ms is one day, so this is noon UTC on 9 March, a different date from `now`.
  const yesterday = now.getTime() - 86_400_000;
  // Keeps only the last part of the translation key, so 'a.b.quote-time' would give 'quote-time'.
  const labelOf = (security: Parameters<typeof shared.getSecurityPriceLabel>[0], direction: TradeFlowType) =>
    shared.getSecurityPriceLabel(security, direction, TestBed.inject(TimeOrDateService)).key.split('.').at(-1);

  beforeEach(() => vi.useFakeTimers({ now, toFake: ['Date'] }));

  test('is the best available price', () => {
    const security = {
      quote,
      quoteTimestamp: now.getTime(),
      realTimeQuote: false,
      prices: { immediateBuyPrice: { price: 0 }, offerPrice: { price: 101 } },
    };
    // An immediate price of 0 means no price, so a purchase falls through to the offer of 101.
    // There is no price for a sale, so it gets the quote of 100, labelled as delayed because
    // `realTimeQuote` is false.
    expect([shared.getSecurityPrice(security, 'BUY'), labelOf(security, 'BUY')]).toEqual([101, 'market-buy-quote']);
    expect([shared.getSecurityPrice(security, 'SELL'), labelOf(security, 'SELL')]).toEqual([100, 'quote-time-delayed']);
    // A missing direction must throw, not silently give the price of one side.
    expect(() => shared.getSecurityPrice(security, undefined as never)).toThrow();
  });

  test('has a label with its time or date', () => {
    // A trade of today shows its time, an older one its date, and 0 stands for a security that has
    // never been traded.
    const labels = [now.getTime(), yesterday, 0].map((quoteTimestamp) =>
      labelOf({ quote, quoteTimestamp, realTimeQuote: true }, 'BUY'),
    );
    expect(labels).toEqual(['quote-time', 'quote-date', 'quote-time-empty']);
  });
});

const security = (id: string) => ({ id, securityHoldings: {} });

describe('the cached security', () => {
  const address = 'GET cvx/investment/security-in-account';
  // Keeps the latest value of each stream. The streams replay their current value, so all three
  // fields are set as soon as this returns.
  const state = (service: shared.SecurityDetailsService) => {
    const seen: { id?: string; isLoading?: boolean; isReloading?: boolean } = {};
    service.loadedSecurity.subscribe((security) => (seen.id = security?.id));
    service.isLoadingSecurity.subscribe((isLoading) => (seen.isLoading = isLoading));
    service.isReloadingSecurity.subscribe((isReloading) => (seen.isReloading = isReloading));
    return seen;
  };

  test('stays while it is loaded again, and only the latest request counts', async () => {
    const service = TestBed.inject(shared.SecurityDetailsService);
    const seen = state(service);
    const answerFirst = gateway().hold(address);
    service.loadSecurityDetails('a');
    expect(seen.isLoading).toBe(true);
    const answerSecond = gateway().hold(address);
    service.loadSecurityDetails('b');
    // The late answer for 'a' must change nothing. Loading 'b' first unsubscribes from 'a', whose
    // `finalize` turns the spinner off, and only then turns it on for 'b'. In the opposite order
    // `isLoading` would be false here.
    await answerFirst({ data: security('a') });
    expect(seen).toMatchObject({ id: undefined, isLoading: true });
    await answerSecond({ data: security('b') });
    expect(seen).toMatchObject({ id: 'b', isLoading: false });

    // 'b' is already cached, so it is fetched again without a spinner.
    service.loadSecurityDetails('b');
    expect(seen.isLoading).toBe(false);
  });

  test('completes the refresher even if nothing is loaded or the load fails', async () => {
    const service = TestBed.inject(shared.SecurityDetailsService);
    const seen = state(service);
    const refresher = { complete: vi.fn() };
    // With neither an id nor a cached security there is nothing to request, but the refresher must
    // still complete, or its animation would go on.
    service.reloadSecurityDetails(refresher);
    expect([refresher.complete.mock.calls.length, gateway().requests.length]).toEqual([1, 0]);
    const fail = gateway().hold(address);
    service.reloadSecurityDetails(refresher, 'a');
    expect(seen.isReloading).toBe(true);
    // `finalize` also runs after an error, which gives the second `complete` and ends the
    // reloading state.
    await fail(new Response(null, { status: 500 }));
    expect([refresher.complete.mock.calls.length, seen.isReloading]).toEqual([2, false]);
  });

  test('is still loading if a refresh replaces the first load', async () => {
    const service = TestBed.inject(shared.SecurityDetailsService);
    const seen = state(service);
    // The function that `hold` returns is dropped, because this first request is replaced before
    // it gets an answer.
    gateway().hold(address);
    service.loadSecurityDetails('a');
    const answer = gateway().hold(address);
    // The service picks the spinner before it cancels the first request. Cancelling sets
    // `isLoading` to false, so a later choice would show the reload state instead of the first
    // load.
    service.reloadSecurityDetails({ complete: vi.fn() }, 'a');
    expect(seen.isLoading).toBe(true);
    await answer({ data: security('a') });
    expect(seen).toMatchObject({ id: 'a', isLoading: false });
  });

  test("is available after the customer has closed the bank's message", async () => {
    const service = TestBed.inject(shared.SecurityDetailsService);
    const seen = state(service);
    const answer = gateway().hold(address);
    service.loadSecurityDetails('a');
    await answer({ data: security('a'), message: 'Handlen er suspenderet' });
    // The answer has arrived, but the security is held back while the message is open.
    expect(seen.id).toBeUndefined();
    TestBed.inject(FakeOverlays).alerts[0]!.answer(true);
    // The security follows the closing of the alert asynchronously, so this polls instead of
    // checking at once.
    await vi.waitFor(() => expect(seen.id).toBe('a'));
  });
});

describe('the page of a security', () => {
  // The service writes to the state it is given, so each test needs signals of its own.
  const createState = (): shared.SecurityPageState => ({
    security: { data: signal(null), loading: signal(false), hasFailed: signal(false) },
    holding: { data: signal(null), loading: signal(false), hasFailed: signal(false) },
  });
  // `returns(true, false, true)` gives the accounts p0, p1 and p2, of which p1 isn't selected.
  const returns = (...selected: boolean[]) => ({
    custodyAccounts: selected.map((each, no) => ({ selected: each, accountNumber: { publicId: `p${no}` } })),
  });
  const returnInfo = 'GET cvx/investment/securities/7/return-info';

  test('shows a spinner only for the first load, and keeps its data after a failure', async () => {
    const state = createState();
    const service = TestBed.inject(shared.SecurityDetailsDataService);
    const lifetime = TestBed.inject(DestroyRef);
    const request = 'GET cvx/investment/securities/7';
    const answer = gateway().hold(request);
    service.fetchSecurityDetails('7', state, lifetime);
    expect(state.security.loading()).toBe(true);
    await answer({ data: security('7') });
    expect([state.security.loading(), state.security.data()?.id]).toEqual([false, '7']);

    const refresher = { complete: vi.fn() };
    const fail = gateway().hold(request);
    service.fetchSecurityDetails('7', state, lifetime, refresher);
    // The request is open, but the page already has data to show, so no spinner appears.
    expect(state.security.loading()).toBe(false);
    await fail(new Response(null, { status: 500 }));
    expect([state.security.data()?.id, refresher.complete.mock.calls.length]).toEqual(['7', 1]);
  });

  test('loads the returns of the account that it was opened from, or else of the selected accounts', async () => {
    const state = createState();
    const service = TestBed.inject(shared.SecurityDetailsDataService);
    const lifetime = TestBed.inject(DestroyRef);
    // Returns the query that was sent, not the answer. The answer is awaited, so its selected
    // accounts are in `state` before the next `load` builds its query from them.
    const load = async (answer: object, queryParams?: shared.SecurityPageQueryParams) => {
      const respond = gateway().hold(returnInfo);
      service.fetchSecurityHolding('7', state, lifetime, queryParams);
      await respond(answer);
      return gateway().requests.at(-1)!.query;
    };
    // Each line depends on the one before. Nothing is loaded yet, so no accounts are sent; the
    // answer selects p0 and p2, which the next request sends. That answer selects none, so the
    // third query is empty. The third answer selects p0, but the last request sends 'own', because
    // the account in the address wins.
    expect(await load(returns(true, false, true), { fromOverview: true })).toEqual({ fromOverview: 'true' });
    expect(await load(returns(false))).toEqual({ publicIds: 'p0,p2' });
    expect(await load(returns(true))).toEqual({});
    expect(await load(returns(true), { publicId: 'own' })).toEqual({ publicIds: 'own' });
  });
});

test.each([
  [0, 'semi-light'],
  [3, 'warning'],
])('the card of the trade overview shows %i orders in the colour %s', async (noOfOngoingTrades, color) => {
  const fixture = TestBed.createComponent(shared.TradeOverviewSectionCardComponent);
  // The input is set before the first rendering, so the card never renders without a number.
  fixture.componentRef.setInput('noOfOngoingTrades', noOfOngoingTrades);
  await fixture.whenStable();
  const flag = (fixture.nativeElement as HTMLElement).querySelector('kit-flag')!;
  expect(flag.textContent?.trim()).toBe(String(noOfOngoingTrades));
  expect(flag.outerHTML).toContain(color);
});

test('the return of a year can be an amount alone, and a year without an amount is kept', () => {
  // A year can be null, an amount alone, or an amount with a percentage. All three become the same
  // shape. The year without an amount gets NaN, so that it stays in the list and can't be taken
  // for a return of 0; `toEqual` treats NaN as equal to itself.
  const [none, gain, loss] = [null, { amount: 700, currencyCode: 'DKK' }, { amount: -50, currencyCode: 'DKK' }];
  const returnsByYear = { 2024: none, 2025: gain, 2026: { amount: loss, percentage: -1 } };
  expect(holdingReturn({ returnsByYear }, 'answer').returnsByYear).toEqual({
    2024: { amount: { amount: NaN, currencyCode: '' }, percentage: null },
    2025: { amount: gain, percentage: null },
    2026: { amount: loss, percentage: -1 },
  });
});

test("an order is shown even if its details can't be read", () => {
  // For arrays `toMatchObject` also compares the length, so the order must not be dropped because
  // of its details.
  expect(ongoingTrades([{ id: 7, detailValues: ['Price'] }], 'answer')).toMatchObject([{ id: 7 }]);
});

test('the trade overview keeps the filters that other pages have set', () => {
  const service = TestBed.inject(shared.TradeOverviewService);
  const reloaded = vi.fn();
  // Subscribed before the setters run, so that every reload is counted. Only the last call passes
  // true, so one reload covers all three changes.
  service.reload$.subscribe(reloaded);
  service.setSelectedSegmentId('history', false);
  service.setSelectedCustodyAccount('p', false);
  service.setSelectedSecurity(null, true);
  const chosen: unknown[] = [];
  // These subscriptions come after the setters and still get the values, which is what lets a page
  // that opens later find filters set elsewhere.
  for (const each of [service.selectedSegmentId$, service.selectedCustodyAccount$, service.selectedSecurity$])
    each.subscribe((value) => chosen.push(value));
  expect(chosen).toEqual(['history', 'p', null]);
  expect(reloaded).toHaveBeenCalledTimes(1);
});
