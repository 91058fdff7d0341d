/*
 * Tests the market tab through its rendered elements, with a fake gateway that answers the market
 * request. The builders at the top make the smallest valid data, and `open` registers an answer,
 * fetches it through the real home service token and renders the tab. The tests cover a change of
 * index, including a failed one, sections that are left out for lack of data, and the link between
 * map and indices. Most use a narrow screen; the map needs a wide one.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationService } from '../../shell';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, kitHarness } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { INVESTMENT_HOME_SERVICE, type MarketIndexDetail, type MarketInfo, type SecuritySummary } from '../../gateway';
import { type InvestmentTestingOptions, provideInvestmentTesting } from '../../testing';
import { MarketTabComponent } from './market-tab.component';

const MARKET = 'GET cvx/investment/info/market';

const security = (name: string): SecuritySummary => ({
  id: name,
  name,
  deltaQuotePercent: 1.25,
  quote: { amount: 312.5, currencyCode: 'DKK' },
});
/**
 * Winners and losers are `null` unless `change` sets them, which stands for an index whose lists
 * were not delivered.
 */
const index = (id: string, exchangeCountry: string, change: Partial<MarketIndexDetail> = {}): MarketIndexDetail => ({
  id,
  name: `Index ${id}`,
  shortName: id,
  exchangeCountry,
  quote: { amount: 1234.5, currencyCode: '' },
  deltaQuotePercent: 0.5,
  indexSecuritiesWinners: null,
  indexSecuritiesLosers: null,
  ...change,
});
/**
 * Gives three indices, of which only the selected one has winners and losers. `market('SE')`
 * contains `SE up` and `SE down`, while DK and US keep `null`. A field in `change` replaces the
 * whole default, including the list of indices.
 */
const market = (selectedMarketIndexId: string | undefined, change: Partial<MarketInfo> = {}): MarketInfo => ({
  selectedMarketIndexId,
  marketIndexDetailList: ['DK', 'SE', 'US'].map((country) =>
    index(
      country,
      country,
      country === selectedMarketIndexId
        ? { indexSecuritiesWinners: [security(`${country} up`)], indexSecuritiesLosers: [security(`${country} down`)] }
        : {},
    ),
  ),
  ...change,
});

async function open(answer: MarketInfo | undefined, options: InvestmentTestingOptions = { width: 390 }) {
  TestBed.configureTestingModule({ providers: [provideInvestmentTesting(options)] });
  const gateway = TestBed.inject(FakeGateway);
  // The answer must be in place before `fetchMarketInfo` sends the request.
  gateway.answers[MARKET] = answer;
  TestBed.inject(INVESTMENT_HOME_SERVICE).fetchMarketInfo();
  const fixture = TestBed.createComponent(MarketTabComponent);
  await fixture.whenStable();
  const root = fixture.nativeElement as HTMLElement;
  return {
    ...kitHarness(fixture),
    gateway,
    fixture,
    root,
    // Tells for each selector, in the order given, whether an element exists, so that one
    // comparison covers several sections.
    has: (...selectors: string[]) => selectors.map((selector) => root.querySelector(selector) !== null),
  };
}

test('shows the winners and losers of the selected index after they have been loaded', async () => {
  const tab = await open(market('DK'));
  expect(tab.root.textContent).toContain('DK up');
  // `textContent` joins neighbouring elements without a space, so the change `+1,25%` and the
  // price `312,50` run together.
  expect(tab.root.querySelector('cx3-winner-loser-list kit-item')!.textContent).toContain('+1,25%312,50');
  expect(tab.root.querySelector('cx3-market-indices-section-item .kit-amount')!.textContent).toBe('1.234,50');
  // Holds back the answer, so that the state between request and response can be checked.
  const answer = tab.gateway.hold(MARKET);
  await tab.change('market-index', 'SE');
  const dropdown = tab.get('market-index') as HTMLIonSelectElement;
  // While the request is running, the dropdown keeps the index whose data is shown, not the one
  // just chosen.
  expect([dropdown.value, tab.root.querySelector('[aria-busy="true"]') !== null]).toEqual(['DK', true]);
  await answer(market('SE'));
  await tab.fixture.whenStable();
  expect([dropdown.value, tab.root.querySelector('[aria-busy="true"]')]).toEqual(['SE', null]);
  expect(tab.root.textContent).toContain('SE down');
  expect(tab.gateway.requests.at(-1)!.query).toEqual({ marketIndexId: 'SE' });

  // If an index can't be loaded, the old one stays and an error is shown. The customer can try again.
  const { toasts } = TestBed.inject(FakeOverlays);
  expect(toasts).toHaveLength(0);
  // Without a registered answer the next request fails.
  delete tab.gateway.answers[MARKET];
  await tab.change('market-index', 'DK');
  // The failed request also ends the loading state, and the dropdown is back at the index that was
  // loaded last.
  expect([dropdown.value, tab.root.querySelector('[aria-busy="true"]')]).toEqual(['SE', null]);
  await vi.waitFor(() => expect(toasts).toHaveLength(1));
});

test('sections without data are left out', async () => {
  const sections = ['cx3-market-indices-section', 'cx3-winner-loser-section', 'cx3-currencies-section'];
  const currency = { amount: 7.4612, currencyCode: 'EUR' };
  const exchange = [{ country: 'Euro area', countryCode: 'EU', currency, rateEffectiveAt: 0 }];
  const tab = await open(market('DK', { marketIndexDetailList: [], exchange }));
  // An empty list of indices removes both the indices and the winners section, while the
  // currencies don't depend on it.
  expect(tab.has(...sections, 'cx3-investment-hotline-card')).toEqual([false, false, true, false]);
  expect(tab.root.textContent).toContain('7,4612');
});

// The index does have winners, so this shows that they appear only through a selection and not
// simply because they exist.
test('shows no winners if no index is selected', async () => {
  const marketIndexDetailList = [
    index('DK', 'DK', { indexSecuritiesWinners: [security('Havgus')], indexSecuritiesLosers: [] }),
  ];
  const tab = await open(market(undefined, { marketIndexDetailList }));
  expect((tab.get('market-index') as HTMLIonSelectElement).value).toBeNull();
  expect(tab.root.textContent).not.toContain('Havgus');
});

// The builder leaves the losers at `null`. One list alone is not enough, so the empty state takes
// the place of the winners too.
test('shows no winners if the losers are missing', async () => {
  const tab = await open(
    market('DK', {
      marketIndexDetailList: [index('DK', 'DK', { indexSecuritiesWinners: [security('Havgus')] })],
      exchange: [],
    }),
    { width: 390, bankNumber: 51 },
  );
  expect(tab.has('cx3-winner-loser-list', 'cx3-winner-loser-section kit-empty-state')).toEqual([false, true]);
  expect(tab.has('cx3-currencies-section', 'cx3-investment-hotline-card')).toEqual([false, true]);
});

test('on the map, each country leads to its first index', async () => {
  // Two spellings of the same country check that case is ignored, and `US` is a country without an
  // outline.
  const marketIndexDetailList = [index('first', 'DK'), index('second', 'dk'), index('other', 'US')];
  const tab = await open(market('first', { marketIndexDetailList }), { width: 1280 });
  // Replaces the navigation, so that the calls are recorded without leaving the tab.
  const goToIndex = vi.spyOn(TestBed.inject(NavigationService), 'goToIndex').mockReturnValue();
  const tooltips = [...tab.root.querySelectorAll<HTMLElement>('cx3-index-tooltip')];
  expect(tooltips.map(({ id, hidden }) => [id, hidden])).toEqual([
    ['tooltip-dk', false],
    ['', true],
    ['', true],
  ]);
  // The outlines come in the order of `countries`: `fi`, `se`, `dk`. The second is skipped.
  const [finland, , denmark] = tab.root.querySelectorAll('path.country');
  for (const country of [finland!, denmark!]) {
    // No `pointerleave` follows, so the highlight is still there when the classes are checked.
    country.dispatchEvent(new Event('pointerenter'));
    country.dispatchEvent(new Event('click'));
  }
  await tab.fixture.whenStable();
  // Finland has no index here, so its click leads nowhere. Denmark leads to `first` and not to
  // `second`.
  expect(goToIndex.mock.calls.map(([id]) => id)).toEqual(['first']);
  // Hovering over the outline of Denmark also highlights its tooltip, as both compare with the
  // same active country.
  expect([finland, denmark, tooltips[0]].map((each) => each!.classList.contains('is-active'))).toEqual([
    false,
    true,
    true,
  ]);
});
