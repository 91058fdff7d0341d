/*
 * Tests the inspiration tab as a whole, from clicks on the rendered page to requests at a fake
 * gateway. Each test opens the tab with a prepared answer, then looks at the page, the toasts, the
 * recorded requests or the mocked host APIs. Within a test, setting or deleting an entry in the
 * gateway's answers decides how the next request of that kind ends.
 */
import { TestBed } from '@angular/core/testing';
import { NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import { BROWSER_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, kitHarness } from '@tx-q7700/kit/testing';
import { beforeEach, expect, test, vi } from 'vitest';
import { type FavoriteItem, type Inspiration, INVESTMENT_HOME_SERVICE } from '../../gateway';
import { provideInvestmentTesting } from '../../testing';
import { InspirationTabComponent } from './inspiration-tab.component';

const INSPIRATION = 'GET cvx/investment/info/inspiration';
const PREFERENCES = 'PUT cvx/investment/user/preferences';

/**
 * The id doubles as the name, so the headings that a test reads equal the strings it passed in.
 */
const favorite = (id: string): FavoriteItem => ({ id, name: id, marketIndex: false, sortOrder: 0 });
/**
 * The change is spread last, so it replaces defaults such as the selected list.
 */
const inspiration = (selected: string, favorites: string[], change: Partial<Inspiration> = {}): Inspiration => ({
  favoriteOptions: ['a', 'b'].map((id) => ({
    idOfFavoriteList: id,
    nameOfFavoriteList: id,
    selected: id === selected,
  })),
  selectedFavoriteList: { id: selected, name: selected, favorites: favorites.map(favorite) },
  ...change,
});
const navigateToId = vi.fn();
const openUrl = vi.fn();

async function open(answer: Inspiration) {
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting({ width: 390 }),
      provideApi(NAVIGATE_API, { navigateToId }),
      provideApi(BROWSER_API, { open: openUrl } as never),
    ],
  });
  const gateway = TestBed.inject(FakeGateway);
  gateway.answers[INSPIRATION] = answer;
  // The component class only reads the streams and doesn't start the first load, so it is started
  // here. The answer must be in place by then.
  TestBed.inject(INVESTMENT_HOME_SERVICE).fetchInspiration();
  const fixture = TestBed.createComponent(InspirationTabComponent);
  await fixture.whenStable();
  const root = fixture.nativeElement as HTMLElement;
  return {
    ...kitHarness(fixture),
    gateway,
    root,
    has: (id: string) => root.querySelector(`[data-testid=${id}]`) !== null,
    toasts: TestBed.inject(FakeOverlays).toasts,
    favorites: () =>
      [...root.querySelectorAll('cx3-favorites-list-item h3')].map(({ textContent }) => textContent.trim()),
  };
}

// Both mocks live as long as the module, so calls from one test would otherwise count in the next.
beforeEach(() => vi.clearAllMocks());

test('shows another list of favourites after it has been saved and loaded; otherwise keeps the old one and shows an error', async () => {
  // No answer is set for the preferences yet, so the save itself fails: the old list stays and the
  // first toast appears.
  const tab = await open(inspiration('a', ['Havgus', 'Aalund']));
  await tab.change('favorite-lists', 'b');
  expect([tab.favorites(), tab.toasts.length]).toEqual([['Havgus', 'Aalund'], 1]);

  // Now the save works but the reload has no answer. The selected id is still 'a' and not 'b',
  // which causes the second toast.
  tab.gateway.answers[PREFERENCES] = {};
  delete tab.gateway.answers[INSPIRATION];
  await tab.change('favorite-lists', 'b');
  expect([tab.favorites(), tab.toasts.length]).toEqual([['Havgus', 'Aalund'], 2]);

  // With both requests answered the new list appears, and the count stays at 2 because success
  // shows no toast.
  tab.gateway.answers[INSPIRATION] = inspiration('b', ['Solvik']);
  await tab.change('favorite-lists', 'b');
  expect([tab.favorites(), tab.toasts.length]).toEqual([['Solvik'], 2]);
  expect(tab.gateway.requests.findLast(({ request }) => request === PREFERENCES)!.body).toEqual({
    'favorites.defaultSelectedList': 'b',
  });
});

// The rows go to open directly, without the helper's defaults, so that data is covered as empty,
// undefined, null and left out altogether.
test.each([
  { favoriteOptions: [], themes: [] },
  { selectedFavoriteList: undefined, countries: null },
])('offers a customer without a list to create one, and leaves out sections without data: %j', async (answer) => {
  const tab = await open(answer);
  expect(tab.get('create-list')).toBeTruthy();
  const shown = ['cx3-favorites-section', 'cx3-theme-slides', 'cx3-country-slides', 'cx3-security-lists-section'];
  expect(shown.filter((name) => tab.root.querySelector(name))).toEqual([]);
});

test("shows an error if the selected list can't be read", async () => {
  // The list exists but its favourites are null. This must lead to the offer to try again, not to
  // the one to create a list.
  const broken = { id: 'a', name: 'a', favorites: null } as never;
  const tab = await open(inspiration('a', [], { selectedFavoriteList: broken }));
  expect([tab.has('try-again'), tab.has('create-list')]).toEqual([true, false]);
});

test('products open an external address or a page of the container', async () => {
  const tab = await open(
    inspiration('a', [], {
      productCards: [
        { title: 'Guide', link: 'https://example.com/guide', linkType: 'external' },
        { title: 'Transfer', link: 'micro.transfer', linkType: 'internalCVX' },
      ],
    }),
  );
  // The test ids count the cards from 0, so product-0 is the external link and product-1 the
  // internal one.
  await tab.click('product-0');
  await tab.click('product-1');
  // The navigation API arrives through a promise, so the call may come after the click has been
  // handled.
  await vi.waitFor(() => expect(navigateToId).toHaveBeenCalledExactlyOnceWith('micro.transfer'));
  expect(openUrl.mock.calls.map(([url]) => url)).toEqual(['https://example.com/guide']);
});
