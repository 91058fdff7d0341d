/*
 * Tests the second overview with the real home service and a fake gateway, so a click runs through
 * component, service and request. Each test calls show, which sets up the providers, answers the
 * requests, loads the data and then renders the tab. The tests press elements and check addresses,
 * tracked events, modals or sent requests. The mocks for tracking, the advisor and navigation are
 * shared by the whole module and cleared before each test.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { ADVISOR_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, kitHarness } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { InvestmentPreferenceKey as Key, SecurityType, TRADE_OVERVIEW_SERVICE } from '../../contract';
import type { CustodyAccount, OverviewV2, PoolAccount, SecurityInHolding } from '../../gateway';
import { provideInvestmentTesting, useTexts } from '../../testing';
import { HomeService } from '../home.service';
import { OverviewV2TabComponent } from './overview-v2-tab.component';

/**
 * Method and path form one string, which is the key for the prepared answers and the name under
 * which sent requests are found.
 */
const OVERVIEW = 'GET cvx/investment/accounts/overview';
const GRAPH = 'GET cvx/investment/return-graph';
const PREFERENCES = 'PUT cvx/investment/user/preferences';
const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
/**
 * The name doubles as the public id, so account('c') must lead to an address ending in /c. The
 * cast lets one object serve as both kinds of account.
 */
const account = (name: string) =>
  ({ name, accountNumber: { publicId: name }, value: dkk(10), owner: true }) as CustodyAccount & PoolAccount;
/**
 * Lists that are left out stay absent rather than empty, as the optional fields allow.
 */
const group = (accounts: { custodyAccounts?: CustodyAccount[]; poolAccounts?: PoolAccount[] }) => ({
  groupName: 'Frie midler',
  type: 'availableFunds',
  value: dkk(10),
  ...accounts,
});
const share = { id: '7', name: 'Share', type: SecurityType.Share, amount: 1, containedInPortfolios: 1 };
/**
 * One custody account, one pool account and one security are the least that fills both segments
 * and each table.
 */
const everything: OverviewV2['holdings'] = {
  accountsGroups: [group({ custodyAccounts: [account('c')], poolAccounts: [account('p')] })],
  securitiesGroups: [
    { title: 'Aktier', type: SecurityType.Share, securities: [share as SecurityInHolding], securitiesCount: 1 },
  ],
};
const nothing: OverviewV2['holdings'] = { accountsGroups: [], securitiesGroups: [] };

const track = vi.fn<(event: { type: string }) => void>();
const showAdvisorModal = vi.fn();
/**
 * Resolves to true, like a navigation that succeeded.
 */
const navigateByUrl = vi.fn().mockResolvedValue(true);

/**
 * Takes either fields that replace the defaults, or a whole response to simulate a failed request.
 */
async function show(change: Partial<OverviewV2> | Response) {
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting(),
      provideApi(ADVISOR_MODAL_API, { showAdvisorModal }),
      { provide: TELEMETRY_STRATEGY, useValue: { trackUserAction: track, trackError: () => {} } },
    ],
  });
  const gateway = TestBed.inject(FakeGateway);
  const data: OverviewV2 = {
    total: { marketValue: dkk(100) },
    onboarding: null,
    holdings: everything,
    powerOfAttorney: 0,
    ongoingTrades: 0,
    preferences: {},
    ...change,
  };
  // A response is used as it is, while data is wrapped in the envelope that the service expects.
  gateway.answers[OVERVIEW] = change instanceof Response ? change : { data };
  gateway.answers[GRAPH] = { returns: [], points: [] };
  const home = TestBed.inject(HomeService);
  const load = async () => {
    home.fetchOverviewV2();
    // Reads the current loading state again and again until it is false. This also works for a
    // failed request, because loading ends then too.
    await vi.waitFor(async () => expect(await firstValueFrom(home.isLoadingOverviewV2$)).toBe(false));
  };
  // Loads before the component is created, so the first rendering already has the data or the
  // failure.
  await load();
  // Replaces the real navigation, so addresses are recorded and the page under test stays in
  // place.
  vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockImplementation(navigateByUrl);
  const fixture = TestBed.createComponent(OverviewV2TabComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const press = async (selector: string) => {
    // The assertion with ! makes a wrong selector fail right here instead of passing as a click
    // without effect.
    page.querySelector<HTMLElement>(selector)!.click();
    await fixture.whenStable();
  };
  const has = (selector: string) => page.querySelector(selector) !== null;
  const sent = (request: string) => gateway.requests.filter((each) => each.request === request);
  return { ...kitHarness(fixture), page, gateway, load, press, has, sent, settle: () => fixture.whenStable() };
}
/**
 * The router accepts URL trees as well as strings, so each address is converted before it is
 * compared.
 */
const addresses = () => navigateByUrl.mock.calls.map(([address]) => String(address));

// Clears the recorded calls but keeps the implementations, so navigateByUrl still resolves to
// true.
beforeEach(() => vi.clearAllMocks());

it('shows the total value, including the cash', async () => {
  // The whole total is replaced, not merged, so the market value has to be given again.
  const { page } = await show({ total: { marketValue: dkk(100), cashValue: dkk(7) } });
  useTexts({ 'home.overview.holdings.cash-value': 'Cash: {{amount}}' });
  await vi.waitFor(() =>
    expect(page.querySelector('cx3-market-value-header')!.textContent.replace(/\s+/g, ' ')).toMatch(/100.*Cash: 7 /),
  );
});

it('opens each account and security, and saves which of the two lists is selected', async () => {
  const { press, has, sent } = await show({});
  await press('cx3-custody-account-table tbody tr');
  await press('cx3-pool-account-table tbody tr');
  // The last button is 'securities', the second entry of the segment items.
  await press('kit-segments button:last-child');
  // The switch shows without a new load, because the component sets its own segment.
  expect(has('cx3-accounts-grouping')).toBe(false);
  await press('cx3-securities-in-holding-table tbody tr');
  expect(addresses()).toEqual([
    '/investment-accounts/custody-accounts/c',
    '/investment-accounts/pool-accounts/p',
    '/securities/security/7?fromOverview=true',
  ]);
  // Extra fields in the events are allowed, but their number and order must match.
  expect(track.mock.calls.map(([event]) => event)).toMatchObject([
    { tag: 'overview_custody_account', name: 'c' },
    { tag: 'overview_pool_account', name: 'p' },
    { tag: 'overview_securities', id: '7' },
  ]);
  await vi.waitFor(() =>
    expect(sent(PREFERENCES).map(({ body }) => body)).toEqual([{ [Key.segmentedControlOption]: 'securities' }]),
  );
});

it('loads the chart again with new figures, but not after a changed setting', async () => {
  // The data key stays 'all' throughout, so the second graph request can't come from a changed
  // key.
  const { load, press, sent, settle } = await show({ graphDataKey: 'all' });
  await vi.waitFor(() => expect(sent(GRAPH)).toHaveLength(1));
  await press('kit-segments button:last-child');
  await settle();
  // Selecting a segment saves a preference, which must not count as new figures.
  expect(sent(GRAPH)).toHaveLength(1);
  await load();
  await settle();
  await vi.waitFor(() => expect(sent(GRAPH)).toHaveLength(2));
});

it('offers the tour of the returns until the customer closes it', async () => {
  const onboarding = { srcCardBanner: 'data:,', steps: [{ title: 'Step' }] };
  // The setting must be false, not absent, for the tour to be offered.
  const { click, has } = await show({
    onboarding,
    preferences: { [Key.overviewReturnOnInvestmentOnboardingDisplayed]: false },
  });
  await click('start');
  const { modals } = TestBed.inject(FakeOverlays);
  // The modal must receive the onboarding object itself as its properties, including the steps.
  await vi.waitFor(() => expect(modals.map(({ config }) => config.componentProps)).toEqual([onboarding]));
  await click('close');
  // Closing saves the setting as true, and the card has to go without another load.
  expect(has('cx3-return-on-investment-onboarding-card')).toBe(false);
  expect(track.mock.lastCall![0]).toMatchObject({
    type: 'cx3_click_close_overview_onboarding_card',
    completed: false,
  });
});

it.each([
  { of: 'customers without the setting', steps: [{}], preferences: {} },
  { of: 'a tour without steps', preferences: { [Key.overviewReturnOnInvestmentOnboardingDisplayed]: false } },
])('does not offer the tour for $of', async ({ steps, preferences }) => {
  // Each case breaks one condition: the first has a step but no setting, the second has the
  // setting but no steps.
  const { has } = await show({ onboarding: { srcCardBanner: 'data:,', steps }, preferences });
  expect(has('cx3-return-on-investment-onboarding-card')).toBe(false);
});

it.each([
  [0, 'history'],
  [2, 'ongoing'],
])('with %i open orders opens the trade overview at "%s"', async (ongoingTrades, segment) => {
  const { press } = await show({ ongoingTrades });
  // The segment is not part of the address but goes through this service, so it has to be observed
  // there. The spy must be in place before the click.
  const setSegment = vi.spyOn(TestBed.inject(TRADE_OVERVIEW_SERVICE), 'setSelectedSegmentId');
  await press('cx3-trade-overview-section-card kit-item');
  expect(setSegment).toHaveBeenCalledExactlyOnceWith(segment, false);
  expect(addresses()).toEqual(['/trade-overview']);
});

it.each<[string, Partial<OverviewV2>, string]>([
  ['powers of attorney alone', { holdings: nothing, powerOfAttorney: 2 }, 'cx3-overview-holdings'],
  ['no accounts, and nothing known of powers of attorney', { holdings: nothing, powerOfAttorney: undefined }, 'button'],
])('with %s offers the accounts under a power of attorney', async (_, change, place) => {
  const { click, has } = await show(change);
  expect(has(place)).toBe(true);
  // Without securities there is nothing to choose between, so the segments are hidden.
  expect(has('kit-segments')).toBe(false);
  await click('powers-of-attorney');
  expect(addresses()).toEqual(['/powers-of-attorney']);
});

it('offers an adviser to customers without investments', async () => {
  // The number of powers of attorney stays 0 from the defaults, which separates this case from
  // those above.
  const { get, has, click } = await show({ holdings: nothing });
  expect(has('[data-testid="read-more"]')).toBe(false);
  expect(get('contact-advisor').className).toContain('level-1');
  await click('contact-advisor');
  // The tab passes just the APIs, so the argument true comes from the shared helper.
  expect(showAdvisorModal).toHaveBeenCalledExactlyOnceWith(true);
});

it('can be loaded again after a failure', async () => {
  const { gateway, click, has, settle } = await show(new Response(null, { status: 500 }));
  // Has to be replaced before the click, since the new request takes its answer from here.
  gateway.answers[OVERVIEW] = {
    data: { total: {}, holdings: everything, preferences: {}, onboarding: null, ongoingTrades: 0 },
  };
  await click('try-again');
  await vi.waitFor(async () => {
    // The answer arrives after the click, so the page must settle again in each attempt before it
    // is checked.
    await settle();
    expect(has('cx3-overview-holdings')).toBe(true);
  });
});
