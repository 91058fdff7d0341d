/*
 * Tests the home from its service up to its pages, against a fake gateway and fake APIs of the
 * host. A test first calls `configure`, then sets answers in the gateway or holds them back, and
 * then drives the service or opens a component. The first group checks what the service caches,
 * drops and reports; the second checks the tabs and menu of the page; the third checks the
 * overview tab with real answers rendered. `home()` gives the same instance that the components
 * use, so a test can load data before it opens a component.
 */
import { ApplicationRef, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ApiAcquisitionService, NAVIGATE_API, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { ADVISOR_MODAL_API, DASHBOARD_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { DYNAMIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, kitHarness } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, test, vi } from 'vitest';
import {
  defaultPreferences,
  type InvestmentClassification,
  type InvestmentPreferences,
  InvestmentPreferenceKey as Key,
} from '../contract';
import { AppCoreService, NavigationService } from '../shell';
import type { CustodyAccount, Overview, OverviewV2 } from '../gateway';
import { type InvestmentTestingOptions, provideInvestmentTesting, show as showElement } from '../testing';
import { HomeService } from './home.service';
import { InvestmentHomePageComponent } from './investment-home-page.component';
import { CustodyAccountsSectionTableComponent } from './overview/custody-accounts-section-table.component';
import { PoolAccountRowComponent } from './overview/pool-account-row.component';
import { PoolAccountsSectionTableComponent } from './overview/pool-accounts-section-table.component';
import { OverviewTabComponent } from './overview-tab.component';

/**
 * These keys are used to set an answer and to recognise a logged request. Both versions of the
 * overview are answered under the first one.
 */
const OVERVIEW = 'GET cvx/investment/accounts/overview';
const SUMMARY = 'GET cvx/investment/accounts/summary';
const MARKET = 'GET cvx/investment/info/market';
const PREFERENCES = 'PUT cvx/investment/user/preferences';
const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
/**
 * The two returns have opposite signs, so a test can tell which one is shown: an amount of 10
 * gives 1 since it was bought and −1 this year.
 */
const account = (name: string, amount = 10) =>
  ({
    name,
    accountNumber: { publicId: name },
    value: dkk(amount),
    returnSinceBought: dkk(amount / 10),
    returnThisYear: dkk(-amount / 10),
    owner: true,
  }) as CustodyAccount;

/** The bank's answer for these classifications, with one custody account in each. */
function overview(
  answered: InvestmentClassification[],
  { classifications = answered, ...change }: Partial<Overview> = {},
): { data: Overview } {
  // Builds a record with an entry for each answered classification only. `classifications` may
  // name more than that, which gives a classification the customer can select but whose data is
  // still missing.
  const each = <T>(value: (classification: InvestmentClassification) => T) =>
    Object.fromEntries(answered.map((classification) => [classification, value(classification)]));
  return {
    data: {
      classifications,
      totals: each(() => ({ marketValue: dkk(100) })),
      holdings: { securities: {}, custodyAccounts: each((name) => [account(name)]), poolAccounts: {} },
      preferences: defaultPreferences,
      ongoingTrades: 2,
      ...change,
    },
  };
}

/**
 * The mocks are shared by all tests, so their calls must be cleared before each one.
 */
const track = vi.fn<(event: { type: string }) => void>();
const updateCardAvailability = vi.fn();
const showAdvisorModal = vi.fn();
const navigateToId = vi.fn();
const tracked = () => track.mock.calls.map(([{ type }]) => type);

/**
 * Must run before anything is injected, because the first `inject` fixes the providers of the
 * `TestBed`. Returns the gateway, which logs the requests.
 */
function configure(options: InvestmentTestingOptions = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting(options),
      provideApi(DASHBOARD_API, { updateCardAvailability }),
      provideApi(ADVISOR_MODAL_API, { showAdvisorModal }),
      provideApi(NAVIGATE_API, { navigateToId }),
      { provide: TELEMETRY_STRATEGY, useValue: { trackUserAction: track, trackError: () => {} } },
    ],
  });
  return TestBed.inject(FakeGateway);
}
/**
 * A function, not a constant, because each test has its own injector, and the service must not be
 * created before the test has prepared it.
 */
const home = () => TestBed.inject(HomeService);
/**
 * Waits for the spinner to go, not for the request. A load that has cached data shows none, so
 * this returns at once after it; such tests must wait for the data itself.
 */
const settled = () => vi.waitFor(async () => expect(await firstValueFrom(home().isLoadingOverview$)).toBe(false));
const held = () => firstValueFrom(home().loadedOverview$);

beforeEach(() => vi.clearAllMocks());
// Runs even if a test fails midway, so fake timers can't leak into the next one.
afterEach(() => vi.useRealTimers());

describe('the data of the home', () => {
  // The bank's order differs from the expected one on purpose: `pension` wins over
  // `powerOfAttorney` although it comes second. Without classifications, nothing is selected and
  // the card becomes unavailable.
  it.each<[InvestmentClassification[], InvestmentClassification | null]>([
    [['powerOfAttorney', 'pension', 'total'], 'total'],
    [['powerOfAttorney', 'pension'], 'pension'],
    [['powerOfAttorney', 'misc'], 'misc'],
    [[], null],
  ])('for a customer with %j select the classification %s', async (classifications, selected) => {
    const gateway = configure();
    gateway.answers[OVERVIEW] = overview(classifications);
    home().fetchOverview();
    await settled();
    // Nothing is selected before the first load, so the request names no classification.
    expect(gateway.requests[0]!.query).toEqual({});
    expect(await firstValueFrom(home().selectedClassification$)).toBe(selected);
    await vi.waitFor(() =>
      expect(updateCardAvailability).toHaveBeenCalledExactlyOnceWith('INVESTMENT', classifications.length > 0),
    );
  });

  it('keep other classifications, and replace only the requested one', async () => {
    const gateway = configure();
    const all: InvestmentClassification[] = ['total', 'pension'];
    gateway.answers[OVERVIEW] = overview(all);
    home().fetchOverview();
    await settled();
    const isLoading: boolean[] = [];
    // The flag emits its current value on subscription, which is false here because the first load
    // is done.
    home().isLoadingOverview$.subscribe((value) => isLoading.push(value));

    home().setSelectedClassification('pension');
    // The second answer holds no custody account for `pension`, so the one from the first answer
    // must disappear, while `total` isn't part of the answer and must stay.
    gateway.answers[OVERVIEW] = overview(['pension'], {
      classifications: all,
      holdings: { securities: {}, custodyAccounts: {}, poolAccounts: {} },
    });
    home().fetchOverview();
    await vi.waitFor(async () => expect((await held())?.holdings.custodyAccounts).not.toHaveProperty('pension'));
    expect((await held())?.holdings.custodyAccounts).toHaveProperty('total');
    expect((await held())?.totals).toHaveProperty('total');
    expect(gateway.requests.at(-1)!.query).toEqual({ classification: 'pension' });
    // `pension` had a total already, so its reload is a quiet one.
    expect(isLoading).not.toContain(true);

    const answer = gateway.hold(OVERVIEW);
    home().fetchOverview();
    // Waits until the third request has arrived, so that the next hold is for the fourth one.
    await vi.waitFor(() => expect(gateway.requests).toHaveLength(3));
    // There is no total for `misc` yet, so the fourth load shows a spinner, unlike the third.
    home().setSelectedClassification('misc');
    const later = gateway.hold(OVERVIEW);
    home().fetchOverview();
    await vi.waitFor(() => expect(gateway.requests).toHaveLength(4));
    // The third load ends first. Its number is lower than that of the load that shows the spinner,
    // so the spinner must stay until the fourth answer.
    await answer(overview(['pension']));
    expect(isLoading.at(-1)).toBe(true);
    await later(overview(['misc']));
    expect(isLoading.at(-1)).toBe(false);
  });

  it('stay if a reload fails, and a refresh during the first load keeps the spinner', async () => {
    const gateway = configure();
    const answer = gateway.hold(OVERVIEW);
    home().fetchOverview();
    const complete = vi.fn();
    // Only the first request is held. This one ends by itself and completes its event although the
    // first is still waiting.
    home().fetchOverview({ complete });
    expect(await firstValueFrom(home().isLoadingOverview$)).toBe(true);
    await vi.waitFor(() => expect(complete).toHaveBeenCalledOnce());

    await answer(overview(['total']));
    // No answer is set, so this load fails. It is forced to show a spinner, which gives `settled`
    // something to wait for. The cached overview stays, and the tab becomes stale because there
    // was data before.
    home().fetchOverview(undefined, true);
    await settled();
    expect(await held()).toMatchObject({ classifications: ['total'] });
    expect(home().staleTabs()).toEqual(['overview']);
  });

  it('are not stale if an earlier load fails after a later one has succeeded', async () => {
    const gateway = configure();
    gateway.answers[OVERVIEW] = overview(['total']);
    home().fetchOverview();
    await settled();
    const earlier = gateway.hold(OVERVIEW);
    // The held request belongs to the second load; the third gets the answer at once.
    home().fetchOverview();
    home().fetchOverview();
    // Lets the third load be used before the second one fails. The order is the point of the test:
    // the other way round, the tab would be stale for a while.
    await TestBed.inject(ApplicationRef).whenStable();
    await earlier(new Response(null, { status: 503 }));
    expect(home().staleTabs()).toEqual([]);
  });

  it('are loaded at most once per second, and each refresh completes', () => {
    // Must come before the service is created, because its throttle reads `performance.now`.
    vi.useFakeTimers();
    const gateway = configure();
    const complete = vi.fn();
    home().fetchData$.next({ id: 'inspiration' });
    vi.advanceTimersByTime(400);
    // 400 ms after the first load is too early, so no request is sent, but the refresh completes
    // at once.
    home().fetchData$.next({ id: 'inspiration', refreshEvent: { complete } });
    expect(complete).toHaveBeenCalledOnce();
    // Now exactly 1000 ms have passed since the first load. The limit is no longer undercut, and
    // the dropped call at 400 ms hasn't moved it.
    vi.advanceTimersByTime(600);
    home().fetchData$.next({ id: 'market' });
    expect(gateway.requests.map(({ request }) => request)).toEqual(['GET cvx/investment/info/inspiration', MARKET]);
  });

  it('tell the start page whether there are investments, once and only when its API is available', async () => {
    const gateway = configure();
    let serve!: (api: object) => void;
    const api = new Promise<object>((resolve) => (serve = resolve));
    // Must be replaced before `home()` is first called, because the service asks for the API in
    // its constructor.
    vi.spyOn(TestBed.inject(ApiAcquisitionService), 'getApi').mockReturnValue(api as never);
    const answer = { onboarding: null, preferences: {}, ongoingTrades: 0, total: { marketValue: dkk(0) } };
    // Powers of attorney alone don't count as investments, since there are no account groups. The
    // start page must therefore be told false.
    const ofAttorney: OverviewV2 = {
      ...answer,
      powerOfAttorney: 2,
      holdings: { accountsGroups: [], securitiesGroups: [] },
    };
    gateway.answers[OVERVIEW] = { data: ofAttorney };
    // Two loads with the same result must lead to one report only.
    for (let load = 0; load < 2; load++) {
      home().fetchOverviewV2();
      await vi.waitFor(async () => expect(await firstValueFrom(home().isLoadingOverviewV2$)).toBe(false));
    }
    expect(updateCardAvailability).not.toHaveBeenCalled();
    // The API comes after the loads, so the value must have been remembered until now.
    serve({ updateCardAvailability });
    await vi.waitFor(() => expect(updateCardAvailability).toHaveBeenCalledExactlyOnceWith('INVESTMENT', false));
  });

  it('show the index that was selected last, even if an earlier answer arrives later', async () => {
    const gateway = configure();
    const market = (selectedMarketIndexId: string) => ({ selectedMarketIndexId, marketIndexDetailList: [] });
    const first = gateway.hold(MARKET);
    // This request is held until the other index has been loaded and shown.
    home().fetchMarketInfo('nordic');
    gateway.answers[MARKET] = market('world');
    home().fetchMarketInfo('world');
    const shown = () => firstValueFrom(home().loadedMarket$);
    await vi.waitFor(async () => expect(await shown()).toMatchObject({ selectedMarketIndexId: 'world' }));
    // The late answer for the first index belongs to an older load and must be dropped.
    await first(market('nordic'));
    expect(await shown()).toMatchObject({ selectedMarketIndexId: 'world' });
    // Without an argument, the index that was asked for last is loaded again, not the bank's
    // default.
    home().fetchMarketInfo();
    await vi.waitFor(() => expect(gateway.requests.at(-1)!.query).toEqual({ marketIndexId: 'world' }));
  });

  // An empty summary gives no card. An amount of 1,234,567 is shortened to millions with two
  // decimals, while 12.4 is rounded to 12. Months count from 0, so `new Date(2026, 4, 3, 12)` is 3
  // May. The summary has no percentage, so a dash is shown in its place, and a negative return is
  // flagged as `danger`.
  test.each([
    [{}, null],
    [
      { marketValue: dkk(1_234_567) },
      { title: 'tmq-insight-card.title', marketValue: '1,23 mio.', cash: null, returnSinceLastLogin: null },
    ],
    [
      {
        marketValue: dkk(5_000),
        cashValue: dkk(12.4),
        lastLogin: new Date(2026, 4, 3, 12).getTime(),
        returnSinceLastLogin: dkk(-250),
      },
      {
        title: 'tmq-insight-card.title',
        marketValue: '5.000',
        cash: { title: 'tmq-insight-card.cash-value', amount: '12' },
        returnSinceLastLogin: {
          title: 'tmq-insight-card.performance-since-last-login 03.05.2026',
          amount: '−250',
          percentage: '-',
          flagColor: 'danger',
        },
      },
    ],
  ])('turn the summary %j into the card of the start page', async (summary, card) => {
    configure().answers[SUMMARY] = summary;
    home().fetchTmqInsightCardContent();
    await vi.waitFor(async () => expect(await firstValueFrom(home().isLoadingTmqInsightCardContent$)).toBe(false));
    expect(await firstValueFrom(home().loadedTmqInsightCardContent$)).toEqual(card);
  });
});

/**
 * Opens a component and waits until it is rendered. The result adds the element, the page's life
 * cycle and the order of the sections to the harness of the kit.
 */
async function open<T>(component: Type<T>) {
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return {
    ...kitHarness(fixture),
    page,
    settle: () => fixture.whenStable(),
    // No Ionic outlet surrounds the component here, so the test sends the life cycle events
    // itself.
    see: (event: 'ionViewDidEnter' | 'ionViewWillLeave') => {
      page.dispatchEvent(new CustomEvent(event));
      return fixture.whenStable();
    },
    // The direct children of the stack in document order, without the prefix, so the tests can
    // compare plain names.
    order: () => [...page.querySelectorAll('.kit-stack > *')].map(({ localName }) => localName.replace('cx3-', '')),
  };
}

describe('the home page', () => {
  const NEW_RETURNS = 'cx3.new-returns.RELEASE.v2';

  it('loads a tab when it is selected, and again when the customer returns', async () => {
    const gateway = configure({ toggles: {} });
    gateway.answers[OVERVIEW] = overview(['total']);
    const events: string[] = [];
    // Subscribes before the page opens, because these subjects don't repeat earlier values and the
    // first event would be lost.
    home().pageEnter$.subscribe((number) => events.push(`enter ${number}`));
    home().pageLeave$.subscribe((number) => events.push(`leave ${number}`));
    home().pullToRefresh$.subscribe((number) => events.push(`refresh ${number}`));
    const { page, change, see, refresh } = await open(InvestmentHomePageComponent);
    expect(page.querySelector('cx3-overview')).not.toBeNull();
    await see('ionViewDidEnter');
    // Opening the page and entering it must together cause a single load.
    expect(gateway.requests).toHaveLength(1);
    expect(tracked()).toEqual([]);

    await change('tabs', 'market');
    // Selecting the open tab again must neither track a second event nor load the tab again.
    await change('tabs', 'market');
    expect(page.querySelector('cx3-market')).not.toBeNull();
    expect(tracked()).toEqual(['cx3_home_tab_selected']);
    await see('ionViewWillLeave');
    await see('ionViewDidEnter');
    await refresh();
    // Counts only the requests of the two tabs, whatever else the page asks for.
    const loads = gateway.requests.map(({ request }) => request).filter((each) => [OVERVIEW, MARKET].includes(each));
    expect(loads).toEqual([OVERVIEW, MARKET, MARKET]);
    // One running number is shared by the three streams, so it also proves the order between them.
    expect(events).toEqual(['enter 1', 'leave 2', 'enter 3', 'refresh 4']);
  });

  it("shows an error if a tab can't be loaded again", async () => {
    const gateway = configure({ toggles: {} });
    gateway.answers[OVERVIEW] = overview(['total']);
    const { page, click, refresh } = await open(InvestmentHomePageComponent);
    // Without an answer the request fails. The overview is cached by then, so it stays visible and
    // the error is shown in the sticky part of the page instead.
    delete gateway.answers[OVERVIEW];
    await refresh();
    expect(page.querySelectorAll('.kit-page-sticky kit-failed')).toHaveLength(1);
    gateway.answers[OVERVIEW] = overview(['total']);
    await click('try-again');
    // The successful load takes the tab out of `staleTabs`, which removes the error.
    expect(page.querySelector('kit-failed')).toBeNull();
  });

  it('shows the second version of the overview as soon as its feature is enabled', async () => {
    configure({ toggles: {} });
    const { page, settle } = await open(InvestmentHomePageComponent);
    // The feature is switched on while the page is open, so the page has to react to the new value
    // and not only read it at the start.
    TestBed.inject(DYNAMIC_MODULE_PROPS).next({ toggles: { [NEW_RETURNS]: true } });
    await settle();
    expect(page.querySelector('cx3-overview')).toBeNull();
    expect(page.querySelector('cx3-overview-v2')).not.toBeNull();
    // The change of version isn't a choice of the customer, so it must not be tracked as a
    // selected tab.
    expect(tracked()).toEqual([]);
  });

  it.each([1, 51])('has a menu with profiles, trading access and the dictionary at bank %i', async (bankNumber) => {
    configure({ bankNumber, toggles: { 'inp.investment-profiles': true, [NEW_RETURNS]: true } });
    const { click, settle } = await open(InvestmentHomePageComponent);
    await click('menu');
    // The popover gets its content when it is mounted, so the test sends that event. The rows are
    // then found in the document, not inside the page.
    document.querySelector('ion-popover')!.dispatchEvent(new Event('ionMount'));
    await settle();
    const rows = [...document.querySelectorAll<HTMLElement>('ion-popover kit-item')];
    expect(rows.map(({ textContent }) => textContent.trim())).toEqual(
      ['investment-profiles', 'trading-access', 'dictionary'].map((item) => `investment.home.menu.${item}`),
    );
    // Keeps the click from really navigating, since the test only needs the address.
    vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    // Each row leads somewhere else: the first to the host, the second to a route and the third to
    // a modal. That is why three different mocks are checked.
    rows.forEach((row) => row.click());
    expect(TestBed.inject(Router).navigateByUrl).toHaveBeenCalledExactlyOnceWith('/trading-access');
    expect(navigateToId.mock.calls).toEqual([['investment.profiles']]);
    await vi.waitFor(() => expect(TestBed.inject(FakeOverlays).modals).toHaveLength(1));
    expect(tracked()).toEqual([
      'cx3_click_display_menu',
      'cx3_click_goto_investment_profiles',
      'cx3_click_goto_trading_access',
      'cx3_click_show_investment_dictionary',
    ]);
  });
});

describe('the overview', () => {
  // Loads before the tab is opened, so the component starts with an answer or a failure already in
  // the service. The call has no refresh event and so counts as the first visit, which the rating
  // test depends on.
  const show = async (answer: unknown, options?: InvestmentTestingOptions) => {
    const gateway = configure(options);
    gateway.answers[OVERVIEW] = answer;
    home().fetchData('overview');
    await settled();
    return { gateway, ...(await open(OverviewTabComponent)) };
  };
  // Lays the given preferences over the defaults, so a test names only those that matter to it.
  const withPreferences = (preferences: InvestmentPreferences, change: Partial<Overview> = {}) =>
    overview(['total'], { preferences: { ...defaultPreferences, ...preferences }, ...change });
  // One entry of each kind, so that every section of the holdings has something to show.
  const holdings: Overview['holdings'] = {
    securities: { total: [{ id: '7', name: 'Share', returnSinceBought: null } as never] },
    custodyAccounts: { total: [account('a')] },
    poolAccounts: { total: [account('p')] },
  };

  // A section that the sort order leaves out is still shown: the custody accounts aren't named in
  // the first case, and come before the two kinds that are. Only a preference of false hides a
  // section, as the second case shows with its empty orders.
  it.each<[InvestmentPreferences, string[]]>([
    [
      { [Key.overviewSortOrder]: ['YOUR_ORDERS', 'HOLDING'], [Key.holdingSortOrder]: ['POOL_ACCOUNTS', 'SECURITIES'] },
      [
        'your-orders-section',
        'overview-totals',
        'investment-portal',
        'custody-accounts-section-table',
        'pool-accounts-section-table',
        'security-table-with-holding',
        'div',
      ],
    ],
    [
      {
        [Key.overviewSortOrder]: [],
        [Key.holdingSortOrder]: [],
        [Key.holdingSecurities]: false,
        [Key.holdingPortalInvestment]: false,
        [Key.overviewYourOrders]: false,
      },
      ['overview-totals', 'custody-accounts-section-table', 'pool-accounts-section-table', 'div'],
    ],
  ])("shows the sections in the customer's order: %j", async (preferences, blocks) => {
    const { order } = await show(withPreferences(preferences, { holdings }));
    expect(order()).toEqual(blocks);
  });

  it('loads and shows the selected classification', async () => {
    const { gateway, page, get, change, click } = await show(overview(['total', 'pension', 'powerOfAttorney']));
    // `overview` names each account after its classification, so the first word of the table tells
    // which one is shown.
    const shown = () => page.querySelector('tbody')!.textContent.trim().split(/\s/)[0];
    expect(shown()).toBe('total');
    await change('classifications', 'pension');
    expect(shown()).toBe('pension');
    await click('power-of-attorney');
    expect(shown()).toBe('powerOfAttorney');
    // The power of attorney has a button of its own, outside the tabs. Selecting it must leave no
    // tab selected.
    expect(get('classifications').querySelector('[aria-selected=true]')).toBeNull();
    expect(get('power-of-attorney').ariaPressed).toBe('true');
    // Leaves out the first load, which had no classification. The others are loaded again although
    // their data came with the first answer.
    expect(gateway.requests.slice(1).map(({ query }) => query)).toEqual([
      { classification: 'pension' },
      { classification: 'powerOfAttorney' },
    ]);
  });

  it("shows an error if the selected classification can't be loaded", async () => {
    // `pension` is offered but has no data, so selecting it needs a real load and can't fall back
    // on the cache.
    const { gateway, page, change, click, settle } = await show(
      overview(['total'], { classifications: ['total', 'pension'] }),
    );
    gateway.answers[OVERVIEW] = new Response(null, { status: 500 });
    await change('classifications', 'pension');
    // First the service has to finish, then Angular has to render the result. The second wait
    // alone could end too early.
    await settled();
    await settle();
    // The accounts of `total` must not stay visible under the other classification.
    expect(page.querySelector('tbody')).toBeNull();
    // The bank may send no totals for a classification.
    gateway.answers[OVERVIEW] = overview(['pension'], { classifications: ['total', 'pension'], totals: {} });
    await click('try-again');
    await settled();
    await settle();
    expect(page.querySelector('tbody')!.textContent).toContain('pension');
  });

  it('shortens long lists on a phone, and saves how the customer changes them', async () => {
    // 11 accounts are one more than a phone shows at first, so exactly one row is hidden until the
    // list is expanded.
    const custodyAccounts = { total: Array.from({ length: 11 }, (_, no) => account(`a${no}`)) };
    const { gateway, page, settle } = await show(withPreferences({}, { holdings: { ...holdings, custodyAccounts } }), {
      width: 390,
    });
    const rows = () => page.querySelectorAll('cx3-custody-account-row');
    const goToCustodyAccount = vi.spyOn(TestBed.inject(NavigationService), 'goToCustodyAccount').mockReturnValue();
    expect(rows()).toHaveLength(10);
    expect(rows()[0]!.querySelector('.kit-amount [aria-hidden]')!.textContent).toBe('10,00');
    // The return since the account was bought is shown first: a tenth of 10.
    expect(rows()[0]!.querySelector('.kit-return')!.textContent.trim()).toBe('1,00');
    page.querySelector<HTMLElement>('cx3-custody-accounts-section [slot=footer] button')!.click();
    page.querySelector<HTMLElement>('cx3-section-display-mode [role=tab]:last-child')!.click();
    await settle();
    expect(rows()).toHaveLength(11);
    // The last display mode shows this year's return, which `account` makes negative.
    expect(rows()[0]!.querySelector('.kit-return')!.textContent.trim()).toBe('−1,00');
    // Each change is saved at once and on its own, so two requests are expected, each with a
    // single key.
    await vi.waitFor(() =>
      expect(gateway.requests.filter(({ request }) => request === PREFERENCES).map(({ body }) => body)).toEqual([
        { [Key.overviewCustodyAccountsListExpanded]: true },
        { [Key.overviewCustodyAccountsReturnViewMode]: 'returnThisYear' },
      ]),
    );
    // The eleventh row exists only in the expanded list, so this also checks that added rows can
    // be clicked.
    rows()[10]!.querySelector<HTMLElement>('kit-item')!.click();
    expect(goToCustodyAccount.mock.calls[0]![0]).toBe('a10');
  });

  it('shows each return with the right label', async () => {
    // The two returns differ in size and sign, so a swapped label or value would be noticed.
    const total = { marketValue: dkk(100), returnSinceBought: dkk(8), returnThisYear: dkk(-3) };
    const { page } = await show(overview(['total'], { totals: { total } }));
    expect(page.querySelector('cx3-overview-totals kit-balance')!.textContent).toContain('100');
    // `textContent` joins labels and values without spaces.
    expect(page.querySelector('cx3-overview-totals .kit-facts')!.textContent).toBe(
      'investment.amount-and-return.since-bought8,00investment.amount-and-return.year-to-date−3,00',
    );

    expect(page.querySelector('cx3-your-orders-section kit-flag')!.textContent).toBe('2');

    // The unsettled return of 6 must win over the returns of 1 and −1 that `account` sets, in the
    // row as well as in the table.
    const pool = { ...account('p'), unsettledReturn: dkk(6), depositsYearToDate: dkk(50) };
    const { texts } = await showElement(PoolAccountRowComponent, { poolAccount: pool });
    expect(texts('.kit-return')).toEqual(['6,00']);
    const pools = await showElement(PoolAccountsSectionTableComponent, { accounts: [pool] });
    expect(pools.rows()[0]).toMatchObject({ 'investment.table.return-this-year': '6,00' });

    const { rows } = await showElement(CustodyAccountsSectionTableComponent, { accounts: [account('a')] });
    // The market value is shown without decimals, and the returns with two.
    expect(rows()).toEqual([
      {
        'investment.table.name': 'a',
        'investment.table.market-value': '10',
        'investment.table.return-since-bought': '1,00',
        'investment.table.return-this-year': '−1,00',
      },
    ]);
  });

  it('opens its settings only once, and loads again if they have changed', async () => {
    const { gateway, get } = await show(overview(['total']));
    get('edit').click();
    // The modal opens asynchronously, so a second click can come before it is there. It must not
    // open another one.
    get('edit').click();
    const { modals } = TestBed.inject(FakeOverlays);
    await vi.waitFor(() => expect(modals).toHaveLength(1));
    const { onClose } = modals[0]!.config.componentProps as { onClose: (hasChanged: boolean) => void };
    // Closing without a change must not cost a request; only the call with true loads the overview
    // again.
    onClose(false);
    expect(gateway.requests).toHaveLength(1);
    onClose(true);
    await vi.waitFor(() => expect(gateway.requests).toHaveLength(2));
    await settled();
  });

  it('offers an adviser to customers without investments', async () => {
    // Without classifications there is nothing to read more about, and the contact button gets the
    // style of the main action.
    const { page, get, click } = await show(overview([]));
    expect(page.querySelector('[data-testid="read-more"]')).toBeNull();
    expect(get('contact-advisor').className).toContain('level-1');
    await click('contact-advisor');
    expect(showAdvisorModal).toHaveBeenCalledWith(true);
  });

  it('can be loaded again after a failure', async () => {
    // The first load fails, so nothing is cached and there is no old overview to keep. The tab
    // itself has to offer another try.
    const { gateway, page, click, settle } = await show(new Response(null, { status: 500 }));
    gateway.answers[OVERVIEW] = overview(['total']);
    await click('try-again');
    await settled();
    await settle();
    expect(page.querySelector('cx3-overview-totals')).not.toBeNull();
  });

  // The last column is the number of modals that are expected after the second visit. The second
  // and third cases differ from the first only in the platform or in the saved preference.
  it.each([
    ['on the second visit', 'ios', {}, 1],
    ['not in a browser', 'web', {}, 0],
    ['not a second time', 'ios', { [Key.appRatingDisplayed]: true }, 0],
  ] as const)('asks for a rating %s', async (_, platform, preferences, times) => {
    const { gateway } = await show(withPreferences({ [Key.appRatingDisplayed]: false, ...preferences }), {
      platform,
      toggles: { 'cx3.in-app-rating.v2': true },
    });
    const { modals } = TestBed.inject(FakeOverlays);
    // Switched on only after the tab is open. From here on, the test alone moves the time.
    vi.useFakeTimers();
    TestBed.inject(AppCoreService).setIsVisible(true);
    await vi.advanceTimersByTimeAsync(3000);
    // This is still the first visit, so waiting doesn't help.
    expect(modals).toHaveLength(0);
    // Calls the method directly, so the throttle of `fetchData$` doesn't apply. Without a refresh
    // event it counts as the second visit.
    home().fetchData('overview');
    await vi.advanceTimersByTimeAsync(1900);
    // Becoming visible again starts the delay anew. 3800 ms have passed since the visit at the
    // next check, but only 1900 since this line, so there is still no modal.
    TestBed.inject(AppCoreService).setIsVisible(true);
    await vi.advanceTimersByTimeAsync(1900);
    expect(modals).toHaveLength(0);
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    await vi.waitFor(() => expect(modals).toHaveLength(times));
    if (times === 0) return;

    const { callback } = modals[0]!.config.componentProps as { callback: (result: InvestmentPreferences) => void };
    // Stands for a customer who has given a rating. A second modal must follow, and the answer
    // must be in the cached preferences as well as in a request, so that he isn't asked again.
    callback({ [Key.appRatingDisplayed]: true, [Key.appRatingRating]: '4' });
    await vi.waitFor(() => expect(modals).toHaveLength(2));
    expect((await held())?.preferences).toMatchObject({ [Key.appRatingDisplayed]: true });
    expect(gateway.requests.at(-1)!.request).toBe(PREFERENCES);
  });
});
