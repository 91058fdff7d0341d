/*
 * Tests the account pages and their modals as the customer sees them, with a fake gateway in place
 * of the bank. Each test calls `setUp`, sets the gateway's answers by request, shows a component,
 * and then checks its text, the requests sent, and the alerts and toasts. A request is made to
 * fail by leaving out its answer, and kept waiting with `hold`, which returns the function that
 * delivers the answer. The address is shared between the tests, so `setUp` sets it before anything
 * is shown.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { ADVISOR_MODAL_API, INVESTMENT_PROFILING_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { BehaviorSubject } from 'rxjs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { SecurityType } from '../../contract';
import { ReportPeriod } from '../../kit';
import type {
  AccountGroup,
  CustodyAccount,
  CustodyAccountDetails,
  CustodyAccountDetailsV1,
  PerformanceReportInformation,
  PoolAccount,
  SecurityInHolding,
} from '../../gateway';
import { type InvestmentTestingOptions, provideInvestmentTesting, show, useTexts } from '../../testing';
import { CustodyAccountDetailsPageComponent } from './custody-account-details-page.component';
import { CustodyAccountDetailsV1PageComponent } from './custody-account-details-v1-page.component';
import { PerformanceReportPeriodSelectorComponent } from './performance-report-period-selector.component';
import { PoolAccountDetailsPageComponent } from './pool-account-details-page.component';
import { PowersOfAttorneyPageComponent } from './powers-of-attorney-page.component';
import { PowersOfAttorneyShowAsOwnComponent } from './powers-of-attorney-show-as-own.component';
import homeTexts from '../../home/texts/en.json';
import texts from './texts/en.json';

/**
 * Method and path in one string, which is the key for the gateway's answers and also how its
 * recorded requests are found again.
 */
const ACCOUNT = (id: string) => `GET cvx/investment/custody-accounts/${id}`;
const GRAPH = 'GET cvx/investment/return-graph';
const POOL = 'GET cvx/investment/pool-accounts/pool';
const REPORT = 'POST cvx/investment/performance-reports';
const ATTORNEY = 'GET cvx/investment/powers-of-attorney';
const PREFERENCES = 'PUT cvx/investment/user/preferences';

const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
/**
 * Every account here has the same number and differs only in its public id, so a page that
 * compared account numbers would mix them up.
 */
const numbered = (publicId: string) => ({ regNo: '4217', accountNo: '1002003037', publicId });
const account = (publicId: string): CustodyAccount => ({
  name: `Account ${publicId}`,
  accountNumber: numbered(publicId),
  value: dkk(1000.5),
  owner: true,
  closedCircuit: true,
});
const security: SecurityInHolding = {
  id: 'havgus',
  name: 'Havgus Rederi',
  type: SecurityType.Share,
  amount: 10,
  containedInPortfolios: 1,
  returnSinceBought: dkk(50),
};
const reports: PerformanceReportInformation = {
  reportAllowed: true,
  startDate: { epochMilli: 1_700_000_000_000 },
  endDate: { epochMilli: 1_710_000_000_000 },
  possiblePeriods: [ReportPeriod.LastYear, ReportPeriod.ThisYear, ReportPeriod.Custom],
};
/**
 * `more` is spread last, so it replaces the defaults: `details('first', { ongoingTrades: 4 })` has
 * 4 ongoing trades instead of 0.
 */
const details = (publicId: string, more: Partial<CustodyAccountDetails> = {}) => ({
  data: {
    ...account(publicId),
    securitiesGroups: [{ title: 'Shares', type: SecurityType.Share, securities: [security], securitiesCount: 1 }],
    preferences: { 'overview.securityViewMode': 'extended' },
    tradesAllowed: true,
    ongoingTrades: 0,
    ...more,
  },
});
const empty = { securitiesGroups: [] };

let gateway: FakeGateway;
let overlays: FakeOverlays;
/**
 * A `BehaviorSubject` gives its current value to each new subscriber, so a page knows its id as
 * soon as it is created, and a later `goTo` changes the address under the open page.
 */
const address = new BehaviorSubject(convertToParamMap({}));
const showAdvisorModal = vi.fn();
/**
 * Says by default that there is no profile, so the card stays away from tests that aren't about
 * it.
 */
const showInvestmentProfileCard = vi.fn(async (_accountId: string) => false);
const goTo = (id: string) => address.next(convertToParamMap({ id }));

/**
 * Call this first in a test: it sets the address and assigns `gateway` and `overlays`, which
 * belong to the previous test until then. The width of 390 gives the narrow layout with lists
 * instead of tables, unless `options` has another one.
 */
function setUp(id = 'first', options: InvestmentTestingOptions = {}) {
  goTo(id);
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting({ width: 390, ...options }),
      provideModal(),
      provideApi(ADVISOR_MODAL_API, { showAdvisorModal }),
      provideApi(INVESTMENT_PROFILING_API, { showInvestmentProfileCard } as never),
      { provide: ActivatedRoute, useValue: { paramMap: address, snapshot: { pathFromRoot: [] } } },
    ],
  });
  gateway = TestBed.inject(FakeGateway);
  overlays = TestBed.inject(FakeOverlays);
  useTexts({ ...texts, ...homeTexts });
}

/**
 * Keeps the order of the requests, so index 1 is the body of the second one.
 */
const bodiesOf = (request: string) =>
  gateway.requests.filter((each) => each.request === request).map(({ body }) => body);

// One of the pages remembers its view on the device, and that choice would otherwise carry over to
// the next test.
beforeEach(() => localStorage.clear());
afterEach(() => showAdvisorModal.mockReset());

describe('the page of a custody account', () => {
  test('shows only the account whose id is in the address', async () => {
    setUp('first');
    const returns = { returnSinceBought: dkk(30), returnThisYear: dkk(4) };
    gateway.answers = { [ACCOUNT('first')]: details('first', { ...returns, cashValue: dkk(7.25) }) };
    const page = await show(CustodyAccountDetailsPageComponent);
    expect(page.all('h1')[0]!.textContent).toContain('Account first');
    expect(page.texts('kit-balance')).toEqual(['1.000,50 DKK']);
    expect(page.texts('.kit-page-header-lines p')[0]).toContain('7,25');
    expect(page.texts('cx3-return-since-bought-section-card b')).toEqual(['+30 DKK']);

    goTo('second'); // the bank doesn't answer
    // There is no answer for the second account, so its load fails. The first one must be gone all
    // the same, rather than stay under the wrong address.
    await page.fixture.whenStable();
    expect(page.read()).not.toContain('Account first');
    expect(page.all('cx3-trade-overview-section-card')).toEqual([]);

    gateway.answers[ACCOUNT('second')] = details('second');
    // The failure offers a button to try again, which now finds the answer set above.
    page.all('kit-failed button')[0]!.click();
    await page.fixture.whenStable();
    expect(page.all('h1')[0]!.textContent).toContain('Account second');
  });

  test('ignores a late answer about the previous account', async () => {
    setUp('first');
    gateway.answers = { [ACCOUNT('second')]: details('second') };
    // Keeps the first request open, so that its answer can arrive after the customer has moved on.
    const late = gateway.hold(ACCOUNT('first'));
    const page = await show(CustodyAccountDetailsPageComponent);
    goTo('second');
    await page.fixture.whenStable();
    // The answer for "first" comes while the address says "second", and must not replace what is
    // shown.
    await late(details('first'));
    expect(page.all('h1')[0]!.textContent).toContain('Account second');
  });

  test('keeps its content while the same account is loaded again', async () => {
    setUp();
    gateway.answers = { [ACCOUNT('first')]: details('first') };
    const page = await show(CustodyAccountDetailsPageComponent);
    // Held before the page is visited again, so that the checks below run while the second load is
    // still waiting.
    const answer = gateway.hold(ACCOUNT('first'));
    await page.comeBack();
    // Placeholders are for a first load. Here the cached account stays in place until the new
    // answer replaces it.
    expect(page.all('kit-placeholder')).toEqual([]);
    expect(page.all('cx3-trade-overview-section-card')).toHaveLength(1);
    await answer(details('first', { ongoingTrades: 4 }));
    expect(page.all('cx3-trade-overview-section-card kit-flag')[0]!.textContent.trim()).toBe('4');

    // Without an answer the next load fails. The page then shows the error and the old content
    // together, hence one of each.
    delete gateway.answers[ACCOUNT('first')];
    await page.comeBack();
    expect([page.all('kit-failed').length, page.all('cx3-trade-overview-section-card').length]).toEqual([1, 1]);
    gateway.answers[ACCOUNT('first')] = details('first');
    await page.click('try-again');
    expect(page.all('kit-failed')).toEqual([]);
  });

  test("shows the bank's message before the account", async () => {
    setUp();
    gateway.answers = { [ACCOUNT('first')]: { ...details('first'), message: 'Prices are late today.' } };
    const page = await show(CustodyAccountDetailsPageComponent);
    // The message comes first and holds the account back: nothing of it is shown until the alert
    // has been answered.
    expect(overlays.alerts[0]!.config.message).toBe('Prices are late today.');
    expect(page.read()).not.toContain('Account first');
    overlays.alerts[0]!.answer(true);
    // The page goes on asynchronously after the alert is closed, so this waits instead of checking
    // at once.
    await vi.waitFor(() => expect(page.read()).toContain('Account first'));
  });

  test.each([
    ['an account', ACCOUNT('first'), CustodyAccountDetailsPageComponent],
    ['powers of attorney', ATTORNEY, PowersOfAttorneyPageComponent],
  ] as const)('shows the message at each visit if the bank has no data for %s', async (_, request, component) => {
    setUp();
    // There is a message but no data, so nothing can be shown after it and the page ends in its
    // failed state.
    gateway.answers = { [request]: { data: null, message: 'Closed until Monday.' } };
    const page = await show<unknown>(component);
    // Two rounds, because the message has to come back at the next visit and not just at the
    // first. The alert at index 1 exists only if it does.
    for (const visit of [0, 1]) {
      expect(overlays.alerts[visit]!.config.message).toBe('Closed until Monday.');
      overlays.alerts[visit]!.answer(true);
      await vi.waitFor(() => expect(page.all('kit-failed')).toHaveLength(1));
      await page.comeBack();
    }
  });

  // The right to trade decides the button: search if the customer may trade, otherwise the
  // advisor. The trade card needs either that right or information about reports, so only the last
  // case has no card.
  test.each([
    { state: 'may trade', more: { ...empty, tradesAllowed: true }, button: 'search-securities', cards: 1 },
    {
      state: 'has a history',
      more: { ...empty, tradesAllowed: false, performanceReportInformation: reports },
      button: 'contact-advisor',
      cards: 1,
    },
    { state: 'has never been used', more: { ...empty, tradesAllowed: false }, button: 'contact-advisor', cards: 0 },
  ])('offers the right next step for an empty account that $state', async ({ more, button, cards }) => {
    setUp();
    gateway.answers = { [ACCOUNT('first')]: details('first', more) };
    const page = await show(CustodyAccountDetailsPageComponent);
    expect(page.all('kit-empty-state button').map(({ dataset }) => dataset['testid'])).toEqual([button]);
    expect(page.all('cx3-trade-overview-section-card')).toHaveLength(cards);
    // Without securities there is no return to show, so both the card and the chart are left out
    // in all three cases.
    expect(page.all('cx3-return-since-bought-section-card, cx3-return-chart')).toEqual([]);
    // Only the button for the advisor is followed further. The case with the search ends here.
    if (button !== 'contact-advisor') return;
    await page.click(button);
    expect(showAdvisorModal).toHaveBeenCalledWith(true);
  });

  test('opens a security with this account selected', async () => {
    setUp();
    gateway.answers = { [ACCOUNT('first')]: details('first') };
    // Replaces the real navigation, so that the test needs no routes and can read the arguments.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    const page = await show(CustodyAccountDetailsPageComponent);
    // The list has extended rows because the preferences in `details` ask for them.
    page.all('cx3-securities-in-holding-list-item-extended')[0]!.click();
    expect(navigate).toHaveBeenLastCalledWith(['/securities/security', 'havgus'], {
      queryParams: { publicId: 'first' },
    });
  });

  // A rejected call counts as a profile: the card is shown so that it can present the error
  // itself. Only a clear "no" hides it.
  test.each([
    ['where the bank knows one', async () => true, 1],
    ['not where there is none', async () => false, 0],
    ['where only the card itself can say that it did not come', () => Promise.reject(), 1],
  ])('shows the investment profile %s', async (_, answer, count) => {
    setUp();
    gateway.answers = { [ACCOUNT('first')]: details('first') };
    // Applies to one call only, after which the default answer is back for the tests that follow.
    showInvestmentProfileCard.mockImplementationOnce(answer);
    const page = await show(CustodyAccountDetailsPageComponent);
    expect(showInvestmentProfileCard).toHaveBeenLastCalledWith('first');
    await vi.waitFor(() => expect(page.all('inp-mf-investment-profiling-info-card')).toHaveLength(count));
  });

  test('loads the chart once for each visit, even if the account is cached', async () => {
    setUp();
    gateway.answers = {
      [ACCOUNT('first')]: details('first', { graphDataKey: 'first' }),
      [GRAPH]: { returns: [], points: [] },
    };
    // Counts all requests for the chart so far, so each visit must raise it by exactly one.
    const asked = () => gateway.requests.filter(({ request }) => request === GRAPH).length;
    const page = await show(CustodyAccountDetailsPageComponent);
    expect(asked()).toBe(1);
    await page.comeBack();
    expect(asked()).toBe(2);
    // Only the page is destroyed, while the services live on. The new page therefore starts with
    // the account already cached, and must still ask for the chart once, not twice.
    page.fixture.destroy();
    await show(CustodyAccountDetailsPageComponent);
    expect(asked()).toBe(3);
  });
});

describe('ordering a report', () => {
  const inputs = { reportInformation: reports, accountNumber: numbered('first') };
  // Both dates are 0 unless the customer chooses a period of their own. Only then do the start and
  // end dates from `reports` take their place.
  const order = { accountNumber: numbered('first'), startDate: 0, endDate: 0 };

  test("sends the first period that the bank offers, or the dates of the customer's own period", async () => {
    setUp();
    // An answer with a message is shown as an alert, and the form stays usable, so the same modal
    // can order again below.
    gateway.answers = { [REPORT]: { message: 'Only once a day.' } };
    const modal = await show(PerformanceReportPeriodSelectorComponent, inputs);
    await modal.click('order');
    expect(overlays.alerts[0]!.config.message).toBe('Only once a day.');

    gateway.answers = { [REPORT]: {} };
    await modal.change('period', ReportPeriod.Custom);
    await modal.click('order');
    // The first order has `LAST_YEAR` because it is the first of the possible periods and nothing
    // was changed. The second has `CUSTOM` with the dates of the bank's own range, which the form
    // had filled in.
    expect(bodiesOf(REPORT)).toEqual([
      { ...order, period: 'LAST_YEAR' },
      {
        ...order,
        period: 'CUSTOM',
        startDate: 1_700_000_000_000,
        endDate: 1_710_000_000_000,
      },
    ]);
    expect(modal.read()).toContain(texts['investment.performance-report.receipt.title']);
  });

  test("shows the receipt even if the bank's answer is empty", async () => {
    setUp();
    // Status 204 means success without a body, so the modal can't rely on there being anything to
    // read in the answer.
    gateway.answers = { [REPORT]: new Response(null, { status: 204 }) };
    const modal = await show(PerformanceReportPeriodSelectorComponent, inputs);
    await modal.click('order');
    expect(modal.read()).toContain(texts['investment.performance-report.receipt.title']);
  });

  test('shows an unknown outcome if the answer is lost', async () => {
    setUp();
    // After a timeout at a gateway the order may or may not have been received. The modal
    // therefore claims neither success nor failure, and shows no toast with an error.
    gateway.answers = { [REPORT]: new Response(null, { status: 504 }) };
    const modal = await show(PerformanceReportPeriodSelectorComponent, inputs);
    await modal.click('order');
    expect(modal.read()).toContain(texts['investment.performance-report.unknown.title']);
    expect(overlays.toasts).toEqual([]);
  });

  test('keeps the form after a refusal, and requires an end date after the start date', async () => {
    setUp();
    // Unlike a lost answer, a 422 is a definite refusal. Nothing was ordered, so the form stays
    // open with its button enabled for another attempt.
    gateway.answers = { [REPORT]: new Response(null, { status: 422 }) };
    const modal = await show(PerformanceReportPeriodSelectorComponent, inputs);
    await modal.click('order');
    expect(overlays.toasts[0]!.message).toBe(texts['investment.performance-report.error-message']);
    expect((modal.get('order') as HTMLButtonElement).disabled).toBe(false);

    // Both dates are now the same. The end has to be later than the start, so equal dates aren't
    // enough.
    modal.fixture.componentRef.setInput('reportInformation', { ...reports, endDate: reports.startDate });
    await modal.fixture.whenStable();
    // The dates only matter for the customer's own period, so it has to be chosen before the
    // button is disabled.
    await modal.change('period', ReportPeriod.Custom);
    expect((modal.get('order') as HTMLButtonElement).disabled).toBe(true);
  });
});

describe('the first version of the custody account page', () => {
  // This version of the answer is the account itself, without the `data` around it that `details`
  // has.
  const detailsV1 = (more: Partial<CustodyAccountDetailsV1>) => ({
    ...account('first'),
    securities: [],
    returnsByYear: null,
    tradesAllowed: true,
    ...more,
  });

  test('shows both returns, and remembers the view of the list on the device', async () => {
    setUp();
    const returns = { returnSinceBought: dkk(30), returnThisYear: dkk(4) };
    gateway.answers = { [ACCOUNT('first')]: detailsV1({ securities: [security], ...returns }) };
    const page = await show(CustodyAccountDetailsV1PageComponent);
    expect([page.texts('.kit-facts dt'), page.texts('.kit-facts dd')]).toEqual([
      ['investment.amount-and-return.since-bought', 'investment.amount-and-return.year-to-date'],
      ['30', '4'],
    ]);
    // The button names what a click will do, so "Show less" means that the long view is showing.
    expect(page.text('view-mode')).toBe('Show less');
    await page.click('view-mode');
    page.fixture.destroy();
    // A new page with the same answer from the bank starts in the short view, so the choice must
    // have come from the device.
    expect((await show(CustodyAccountDetailsV1PageComponent)).text('view-mode')).toBe('Show more');
  });

  // The difference between null and undefined matters: null gives the card for getting started,
  // while a missing value gives the same two cards as an account with returns.
  test.each([
    { returnsByYear: null, ids: ['start'] },
    { returnsByYear: undefined, ids: ['calculation', 'history'] },
    { returnsByYear: { 2025: dkk(5) }, ids: ['calculation', 'history'] },
  ])('shows the right cards for an account without securities: $returnsByYear', async ({ returnsByYear, ids }) => {
    setUp();
    // Set after the defaults, so that undefined really replaces their null.
    gateway.answers = { [ACCOUNT('first')]: { ...detailsV1({}), returnsByYear } };
    const page = await show(CustodyAccountDetailsV1PageComponent);
    const shown = ['start', 'calculation', 'history'].filter((id) => page.all(`[data-testid=${id}]`).length > 0);
    expect(shown).toEqual(ids);
  });
});

describe('the page of a pool account', () => {
  const pool = (more: object) => ({ ...account('pool'), ...more });

  // The first value is rounded to four decimals, 1.23456 to 1,2346, and spaces are removed before
  // comparing. The pool's line is its name, 7 and 81% run together. The owner's name appears only
  // in the second case, where `owner` is false. Months count from 0 in `Date.UTC`, so 2 is March,
  // and noon keeps the date from shifting in nearby time zones.
  test.each([
    {
      more: { value: dkk(1.23456), ownerName: 'Me', poolDistributions: [{ name: 'Bonds', value: dkk(7), pct: 81 }] },
      value: '1,2346DKK',
      lines: ['4217 1002003037'],
      pools: ['Bonds781%'],
    },
    {
      more: {
        value: null,
        owner: false,
        ownerName: 'Ida',
        unsettledValueDate: { epochMilli: Date.UTC(2026, 2, 4, 12) },
      },
      value: undefined,
      lines: ['The return was calculated on 04.03.2026.', '4217 1002003037 · Ida'],
    },
  ])('shows its value, the date of the value and its owner: $lines', async ({ more, value, lines, pools = [] }) => {
    setUp('pool');
    gateway.answers = { [POOL]: pool(more) };
    const page = await show(PoolAccountDetailsPageComponent);
    // Without a value there is no balance at all, and the optional access then gives the undefined
    // that the second case expects.
    expect(page.all('kit-balance')[0]?.textContent.replace(/\s/g, '')).toBe(value);
    expect(page.all('.kit-page-header-lines p').map(({ textContent }) => textContent)).toEqual(lines);
    expect(page.texts('[data-testid=distribution] kit-item')).toEqual(pools);
  });
});

describe('powers of attorney', () => {
  // A function, so that each call gives new objects. A test can then compare the holdings it
  // passed on with a fresh group to see whether they were changed.
  const group = (): AccountGroup => ({
    groupName: 'Ida',
    type: 'powerOfAttorney',
    value: dkk(1),
    custodyAccounts: [
      { ...account('a'), returnTodayPercentage: 0 },
      { ...account('b'), value: dkk(2000) },
    ],
    poolAccounts: [
      { ...account('p'), showAsOwn: true },
      { ...account(''), showAsOwn: true },
    ] as PoolAccount[],
  });
  const answerOf = (preferences: object = {}) => ({
    data: { total: { marketValue: dkk(3), cashValue: dkk(2.5) }, holdings: [group()], preferences },
  });

  test('stay in the view that the customer has chosen, and stay visible if a refresh fails', async () => {
    setUp();
    // The two preferences disagree on purpose: this page must follow its own and not the one for
    // the customer's accounts.
    const modes = { 'overview.custodyAccountViewMode': 'simple', 'powersOfAttorney.viewMode': 'extended' };
    gateway.answers = { [ATTORNEY]: answerOf(modes), [PREFERENCES]: {} };
    const page = await show(PowersOfAttorneyPageComponent);
    expect(page.texts('kit-balance')).toEqual(['3,00 DKK']);
    expect(page.texts('.kit-page-header-lines p')[0]).toContain('2,50');
    expect(page.all('cx3-custody-account-list-item-extended')).toHaveLength(2);
    page.all('cx3-list-item-view-mode-selector button')[0]!.click();
    await page.fixture.whenStable();
    // Only the preference that changed is sent, so the other one is left alone.
    expect(bodiesOf(PREFERENCES)).toEqual([{ 'powersOfAttorney.viewMode': 'simple' }]);

    // With no answers left the refresh fails, but the accounts that were loaded before must stay.
    gateway.answers = {};
    await page.refresh();
    expect(page.all('cx3-accounts-grouping')).toHaveLength(1);
  });

  test('show no error if a refresh replaces the first load', async () => {
    setUp();
    // This first load is left without an answer, so it is still waiting when the refresh takes
    // over.
    gateway.hold(ATTORNEY);
    const page = await show(PowersOfAttorneyPageComponent);
    const answer = gateway.hold(ATTORNEY);
    // Not awaited, because the answer is held back and is only given further down.
    void page.refresh();
    await page.fixture.whenStable();
    // The first load was replaced and didn't fail, so the customer must not see an error for it.
    expect(page.all('kit-failed')).toEqual([]);
    await answer(answerOf());
    await page.fixture.whenStable();
    expect(page.all('cx3-accounts-grouping')).toHaveLength(1);
  });

  test("are shown among the customer's own accounts after this has been saved", async () => {
    setUp();
    const holdings = [group()];
    const drawer = await show(PowersOfAttorneyShowAsOwnComponent, { holdings });
    // Amounts are shown without decimals here, so 1000.5 is rounded up to 1.001.
    expect(drawer.texts('.kit-amount').slice(0, 2)).toEqual(['1.001', '2.000']);
    const save = drawer.get('save') as HTMLButtonElement;
    // There is nothing to save until a choice differs from the one that was loaded.
    expect(save.disabled).toBe(true);
    // The second checkbox belongs to the custody account "b". The event is sent by hand in the
    // form that Ionic's checkbox uses, with the new state in `detail.checked`.
    drawer.all('ion-checkbox')[1]!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
    await drawer.fixture.whenStable();
    const modal = TestBed.inject(ModalRef) as FakeModalRef<AccountGroup[]>;
    // The bank refuses the first attempt. The drawer must stay open with the choice intact, so
    // that saving again is enough.
    gateway.answers = { [PREFERENCES]: new Response(null, { status: 422 }) };
    await drawer.click('save');
    expect(overlays.toasts).toHaveLength(1);
    expect(modal.isClosed).toBe(false);

    const answer = gateway.hold(PREFERENCES);
    await drawer.click('save');
    await answer({});
    await vi.waitFor(() => expect(modal.isClosed).toBe(true));
    // Index 1 is the second attempt. Each list is complete rather than a change, so "p" is sent
    // although nobody touched it, while the pool account with an empty id is left out.
    expect(bodiesOf(PREFERENCES)[1]).toEqual({
      'powerOfAttorney.custodyAccountsShowAsOwn': ['b'],
      'powerOfAttorney.poolAccountsShowAsOwn': ['p'],
    });
    // The drawer closes with the updated groups, so the page can show them without another load.
    expect(modal.result![0]!.custodyAccounts![1]!.showAsOwn).toBe(true);
    // The choice was made on a copy: the holdings passed in are the same as before.
    expect(holdings).toEqual([group()]);
  });

  test('are loaded again if it is unknown whether the choice was saved', async () => {
    setUp();
    // With a 502 it isn't known whether the bank saved the choice, in contrast to the refusal with
    // 422 above.
    gateway.answers = { [PREFERENCES]: new Response(null, { status: 502 }) };
    const drawer = await show(PowersOfAttorneyShowAsOwnComponent, { holdings: [group()] });
    drawer.all('ion-checkbox')[1]!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
    await drawer.fixture.whenStable();
    await drawer.click('save');
    const modal = TestBed.inject(ModalRef) as FakeModalRef<AccountGroup[]>;
    // The drawer closes without a result. It has no groups it can vouch for, and undefined lets
    // the page tell this from a choice that was saved.
    expect([modal.isClosed, modal.result]).toEqual([true, undefined]);
    expect(overlays.toasts[0]!.message).toContain('We don’t know');
  });
});
