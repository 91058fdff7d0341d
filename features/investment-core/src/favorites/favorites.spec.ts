/*
 * Runs the favourites components against a fake gateway and checks both what they show and which
 * requests they send. `open` configures Angular, stores the prepared answers, renders one
 * component and returns handles for its texts, requests, overlays and modal. A request is named by
 * method and path; that name is the key of a prepared answer and also what `gateway.requests`
 * records. Where the moment of an answer matters, a test takes it from `gateway.hold` and gives it
 * later. Loading and saving are asynchronous, so tests wait with `whenStable` or `vi.waitFor`
 * before they check the outcome.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { afterEach, expect, test, vi } from 'vitest';
import type { FavoriteItem, FavoriteList, FavoriteListOption, FavoritesData } from '../gateway';
import { provideInvestmentTesting, show, useTexts } from '../testing';
import { FavoritesAddToListComponent } from './favorites-add-to-list.component';
import { FavoritesCreateListModalComponent } from './favorites-create-list-modal.component';
import { FavoritesEditorComponent } from './favorites-editor.component';
import { FavoritesPageComponent } from './favorites-page.component';
import { FavoritesSectionCardComponent, type RemoveFavoriteEvent } from './favorites-section-card.component';
import texts from './texts/en.json';

/**
 * The path doesn't say which list is wanted: that is in the query, as `listId`.
 */
const LISTS = 'GET cvx/investment/favorites';
const CHOICES = 'GET cvx/investment/favorites/securities/havgus';
const SAVE_CHOICES = 'PUT cvx/investment/favorites/securities/havgus';
const PREFERENCES = 'PUT cvx/investment/user/preferences';

/**
 * The id is the name in lower case, so `item('Havgus')` gets the id `havgus` that the paths above
 * and the expected events contain. Both numbers default to 0, so a test about sorting has to pass
 * its own.
 */
const item = (name: string, deltaQuotePercent = 0, sortOrder = 0): FavoriteItem => ({
  id: name.toLowerCase(),
  name,
  deltaQuotePercent,
  sortOrder,
  quote: { amount: 100, currencyCode: 'DKK' },
  quoteTimestamp: 0,
  marketIndex: false,
});
const list = (id: string, ...favorites: FavoriteItem[]): FavoriteList => ({ id, name: `List ${id}`, favorites });
/**
 * Pass '' as `selected` to get options of which none is selected.
 */
const options = (selected: string, ...ids: string[]): FavoriteListOption[] =>
  ids.map((id) => ({ idOfFavoriteList: id, nameOfFavoriteList: `List ${id}`, selected: id === selected }));
/**
 * Both favourites have the sort order 0, so the page shows them in the order given here, Havgus
 * before Aalund.
 */
const data = (selected: string): FavoritesData => ({
  favoriteOptions: options(selected, 'a', 'b'),
  selectedFavoriteList: list(selected, item('Havgus'), item('Aalund')),
});

/**
 * Renders one component with its inputs. `answers` maps a request to what the gateway returns for
 * it; a test leaves a request out to make it fail.
 */
async function open<T>(component: Type<T>, inputs: Record<string, unknown> = {}, answers: object = {}) {
  // Has to run before the first `inject`, because that creates the injector and ends the
  // configuration. The page opens modals itself and isn't shown in one, so it gets no modal
  // providers. The route always names list a, which is why the page asks for that list first.
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting({ width: 390 }),
      component === (FavoritesPageComponent as Type<unknown>) ? [] : provideModal(),
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ listId: 'a' }) } } },
    ],
  });
  useTexts(texts);
  // The answers have to be stored before `show`, because a component may send its first request
  // while it is rendered.
  const gateway = TestBed.inject(FakeGateway);
  Object.assign(gateway.answers, answers);
  const shown = await show(component, inputs);
  // `modal` is null if nothing provides a `ModalRef`. The cast hides that from the compiler, so
  // use it only for components that are opened with `provideModal`.
  return {
    ...shown,
    gateway,
    overlays: TestBed.inject(FakeOverlays),
    modal: TestBed.inject(ModalRef, null, { optional: true }) as FakeModalRef,
    // A function, so that each call reads the headings as they are at that moment.
    names: () => shown.texts('h3'),
  };
}

// Runs after a failed test too, so fake timers can't leak into the next one.
afterEach(() => vi.useRealTimers());

test('a list can be sorted by the change of the price, and equal favourites keep their order', async () => {
  // The order given here differs from every expected one. One and Three have the same change of 1,
  // and their sort orders 2 and 4 decide which comes first.
  const favorites = [item('One', 1, 2), item('Two', -3, 1), item('Three', 1, 4), item('Four', 5, 3)];
  const card = await open(FavoritesSectionCardComponent, { selectedFavoriteList: list('a', ...favorites) });
  expect(card.names()).toEqual(['Two', 'One', 'Four', 'Three']);
  expect(card.root.textContent).toContain(texts['favorites.section-card.search-text']);
  await card.change('sort-modes', 'winner');
  expect(card.names()).toEqual(['Four', 'One', 'Three', 'Two']);
  await card.change('sort-modes', 'loser');
  // This isn't the winner order reversed, which would put Three before One. Equal changes keep the
  // sort order in both directions.
  expect(card.names()).toEqual(['Two', 'One', 'Three', 'Four']);

  // The hint about searching is shown with four favourites and gone with five. An empty list and a
  // missing list are different cases: the first shows the empty state, the second an error.
  await card.set({ selectedFavoriteList: list('a', ...favorites, item('Five')) });
  expect(card.root.textContent).not.toContain(texts['favorites.section-card.search-text']);
  await card.set({ selectedFavoriteList: list('a') });
  expect(card.root.textContent).toContain(texts['favorites.empty-state.title']);
  await card.set({ selectedFavoriteList: undefined });
  expect(card.root.textContent).toContain(texts['favorites.section-card.error-state.title']);
});

test('a price has a currency, and a missing price is not shown as 0', async () => {
  const favorites = [
    { ...item('Havgus'), quote: { amount: 88.4, currencyCode: 'EUR' } },
    { ...item('Ny'), quote: null },
  ];
  const card = await open(FavoritesSectionCardComponent, { selectedFavoriteList: list('a', ...favorites) });
  // Icons are hidden from screen readers as well, so the selector has to leave them out to find
  // just the prices.
  const prices = [...card.root.querySelectorAll('cx3-favorites-list-item [aria-hidden]:not(kit-icon)')];
  // Formatted amounts may contain a no-break space. Turning all white space into plain blanks lets
  // the expected text be typed normally.
  expect(prices.map(({ textContent }) => textContent.trim().replace(/\s/g, ' '))).toEqual(['88,40 EUR', '-']);
});

test('after a selection, the card shows only the selected list', async () => {
  const card = await open(FavoritesSectionCardComponent, {
    favoriteLists: options('a', 'a', 'b'),
    selectedFavoriteList: list('a', item('Havgus')),
  });
  // The subscription has to exist before the selection changes, because an output doesn't repeat
  // earlier events.
  const chosen = vi.fn();
  card.fixture.componentInstance.selectedList.subscribe(chosen);
  await card.change('favorite-lists', 'b');
  expect(chosen).toHaveBeenCalledExactlyOnceWith('b');
  // List a arrives once more with a new price change, as after a late answer, although b has been
  // chosen. The card stays empty until list b arrives, so favourites of a never appear under the
  // name of b.
  await card.set({ selectedFavoriteList: list('a', item('Havgus', 2)) });
  expect(card.names()).toEqual([]);
  await card.set({ favoriteLists: options('b', 'a', 'b'), selectedFavoriteList: list('b', item('Aalund')) });
  expect(card.names()).toEqual(['Aalund']);
});

test('a second deletion within a second is ignored', async () => {
  // Without `enableSwipe` the test couldn't count on the sliding item that it looks up next.
  const card = await open(FavoritesSectionCardComponent, {
    enableSwipe: true,
    selectedFavoriteList: list('a', item('Havgus')),
  });
  // The test doesn't start Ionic, so its `close` is missing.
  Object.assign(card.root.querySelector('ion-item-sliding')!, { close: () => {} });
  const removed: RemoveFavoriteEvent[] = [];
  card.fixture.componentInstance.removeFavorite.subscribe((event) => removed.push(event));
  // Switched on only after the component has been rendered, and only for the two timeout
  // functions, so promises and everything else run as usual.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  card.get('delete').click();
  // 999 ms after the first click the second one is still ignored. One more millisecond completes
  // the second, and the third click is reported, which makes two events for three clicks.
  vi.advanceTimersByTime(999);
  card.get('delete').click();
  expect(removed).toEqual([{ securityId: 'havgus', listId: 'a' }]);
  vi.advanceTimersByTime(1);
  card.get('delete').click();
  expect(removed).toHaveLength(2);
});

test('the name of a new list has at most 25 characters', async () => {
  const { type, get, click, root, modal } = await open(FavoritesCreateListModalComponent);
  // The button may be rendered outside the component's own element, so the whole document is
  // searched first.
  const save = document.querySelector<HTMLButtonElement>('[data-testid="save-list"]') ?? get('save-list');
  const isDisabled = () => (save as HTMLButtonElement).disabled;
  expect(root.textContent).toContain('At most 25 characters');
  expect(isDisabled()).toBe(true);
  // 26 is one more than allowed. The message names both numbers, and saving stays disabled.
  await type('list-name', ' '.repeat(26));
  expect(root.textContent).toContain('has 26 characters. There is room for 25');
  expect(isDisabled()).toBe(true);
  (get('list-name') as HTMLInputElement).value = '';
  get('list-name').dispatchEvent(new Event('input'));
  await type('list-name', '');
  await click('list-name');
  expect(root.textContent).toContain(texts['favorites.create-list.message.required']);
  // Exactly 25 characters are accepted, and the modal closes with the name unchanged.
  await type('list-name', ' '.repeat(25));
  save.click();
  expect(modal.result).toBe(' '.repeat(25));
});

test('all changes of a list are saved together, and the editor stays open if that fails', async () => {
  const SAVE = 'PUT cvx/investment/favorites/a';
  const editor = await open(FavoritesEditorComponent, {
    list: list('a', item('Last', 0, 3), item('First', 0, 1), item('Middle', 0, 2)),
  });
  // The input is unordered on purpose: the editor sorts by `sortOrder`, so the indexes used below
  // refer to First, Middle, Last.
  expect(editor.names()).toEqual(['First', 'Middle', 'Last']);
  // Index 1 is Middle, which leaves First and Last. The arrow key then moves First, the item of
  // the first handle, below Last. Neither step may send a request.
  editor.root.querySelectorAll<HTMLElement>('[data-testid="delete-favorite"]')[1]!.click();
  await editor.fixture.whenStable();
  editor.root
    .querySelector('.kit-reorder-handle')!
    .dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown', bubbles: true }));
  await editor.fixture.whenStable();
  const save = document.querySelector<HTMLElement>('[data-testid="save-list"]') ?? editor.get('save-list');

  // No answer is prepared for `SAVE`, so this attempt fails. The one request carries the name and
  // the remaining ids in their new order, which covers both the deletion and the move.
  save.click();
  await editor.fixture.whenStable();
  expect(editor.gateway.requests.at(-1)).toMatchObject({
    request: SAVE,
    body: { name: 'List a', favorites: ['last', 'first'] },
  });
  expect([editor.modal.isClosed, editor.overlays.toasts.length]).toEqual([false, 1]);
  // The second attempt succeeds with the same changes, so they have survived the failure. The
  // modal closes with true only after the answer has come.
  const answer = editor.gateway.hold(SAVE);
  save.click();
  await editor.fixture.whenStable();
  await answer({});
  await vi.waitFor(() => expect(editor.modal.result).toBe(true));
});

test('a security can be removed from a full list but not added, and changes are saved one after the other', async () => {
  const choice = (id: string, selected: boolean, favoritesCount: number) => ({
    ...options('', id)[0]!,
    selected,
    favoritesCount,
  });
  // With room for 3 favourites, a is full and not selected, so its box is disabled. The list b is
  // full too, but contains the security, so it can be cleared. The list c has room.
  const favoriteLists = [choice('a', false, 3), choice('b', true, 3), choice('c', false, 1)];
  const drawer = await open(
    FavoritesAddToListComponent,
    { securityId: 'havgus' },
    { [CHOICES]: { favoriteLists, maxFavoritesOnList: 3 } },
  );
  const boxes = () => [...drawer.root.querySelectorAll<HTMLIonCheckboxElement>('ion-checkbox')];
  const tick = async (no: number, checked: boolean) => {
    boxes()[no]!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
    await drawer.fixture.whenStable();
  };
  expect(boxes().map(({ disabled }) => disabled)).toEqual([true, false, false]);
  // The held answer belongs to the first save, and the stored one serves the save after it.
  // Holding the first makes it visible that the second waits.
  const answer = drawer.gateway.hold(SAVE_CHOICES);
  drawer.gateway.answers[SAVE_CHOICES] = {};
  await tick(2, true);
  await tick(1, false);
  // The first request loaded the choices, so it is skipped. A body is the complete selection, not
  // the difference: ticking c gives b and c, and clearing b then gives c alone.
  const saved = () => drawer.gateway.requests.slice(1).map(({ body }) => body);
  expect(saved()).toEqual([['b', 'c']]);
  await answer({});
  await vi.waitFor(() => expect(saved()).toEqual([['b', 'c'], ['c']]));
});

test("a change that can't be saved doesn't affect later ones", async () => {
  const favoriteLists = options('', 'a', 'b', 'c').map((each) => ({ ...each, favoritesCount: 0 }));
  const drawer = await open(
    FavoritesAddToListComponent,
    { securityId: 'havgus' },
    { [CHOICES]: { favoriteLists, maxFavoritesOnList: 3 } },
  );
  // The first save stays open while a second box is ticked, so that its failure arrives with
  // another change already waiting.
  const answer = drawer.gateway.hold(SAVE_CHOICES);
  const tick = async (no: number) => {
    drawer.root
      .querySelectorAll('ion-checkbox')
      [no]!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
    await drawer.fixture.whenStable();
  };
  drawer.gateway.answers[SAVE_CHOICES] = {};
  await tick(0);
  await tick(1);
  // The failure of the first save must not block the queue: the waiting save is still sent.
  await answer(new Response(null, { status: 500 }));
  const saved = () => drawer.gateway.requests.filter(({ request }) => request === SAVE_CHOICES);
  await vi.waitFor(() => expect(saved()).toHaveLength(2));
  await drawer.fixture.whenStable();
  await tick(2);
  // The list a is still in the body although its own request failed, because a later request
  // repeats the whole selection.
  await vi.waitFor(() => expect(saved().at(-1)!.body).toEqual(['a', 'b', 'c']));
});

test("a check box is reset if the change can't be saved", async () => {
  const favoriteLists = [{ ...options('', 'a')[0]!, favoritesCount: 0 }];
  const drawer = await open(
    FavoritesAddToListComponent,
    { securityId: 'havgus' },
    { [CHOICES]: { favoriteLists, maxFavoritesOnList: 3 } },
  );
  const box = () => drawer.root.querySelector<HTMLIonCheckboxElement>('ion-checkbox');
  const answer = drawer.gateway.hold(SAVE_CHOICES);
  box()!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
  await drawer.fixture.whenStable();
  // The box is ticked at once, before the answer. As no later change follows here, the failure
  // clears it again and shows one message.
  expect(box()!.checked).toBe(true);
  await answer(new Response(null, { status: 500 }));
  await vi.waitFor(() => expect([drawer.overlays.toasts.length, box()!.checked]).toEqual([1, false]));
});

test("the page keeps its list if another one can't be loaded", async () => {
  const page = await open(FavoritesPageComponent, {}, { [LISTS]: data('a'), [PREFERENCES]: {} });
  expect(page.names()).toEqual(['Havgus', 'Aalund']);
  // Without a prepared answer, loading list b fails. The page then shows list a as before, with
  // one message.
  delete page.gateway.answers[LISTS];
  await page.change('favorite-lists', 'b');
  expect(page.names()).toEqual(['Havgus', 'Aalund']);
  expect(page.overlays.toasts).toHaveLength(1);
  page.gateway.answers[LISTS] = data('a');
  await page.refresh();
  // The refresh asks for a, the list that is shown, and not for b, the list that couldn't be
  // loaded.
  const asked = page.gateway.requests.filter(({ request }) => request === LISTS).map(({ query }) => query['listId']);
  expect(asked).toEqual(['a', 'b', 'a']);
});

test('a list is deleted after the customer has confirmed it', async () => {
  const DELETE = 'DELETE cvx/investment/favorites/a';
  const page = await open(FavoritesPageComponent, {}, { [LISTS]: data('a'), [DELETE]: {} });
  await page.click('delete-list');
  // The request to delete is sent only after this confirmation.
  page.overlays.alerts[0]!.answer(true);
  await vi.waitFor(() => expect(page.gateway.requests).toHaveLength(3));
  expect(page.gateway.requests.map(({ request }) => request)).toEqual([LISTS, DELETE, LISTS]);
  // The page loads again without a `listId`, because the list named by the route has just been
  // deleted.
  expect(page.gateway.requests[2]!.query).toEqual({});
});

test('after a lost answer the page loads again, and says that the outcome is unknown', async () => {
  // A 504 comes from a gateway that got no answer in time, so the list may or may not have been
  // changed. That differs from the status 500 used above, which counts as a failure.
  const lost = () => new Response(null, { status: 504 });
  const page = await open(
    FavoritesPageComponent,
    {},
    { [LISTS]: data('a'), 'DELETE cvx/investment/favorites/a': lost(), 'POST cvx/investment/favorites': lost() },
  );
  const loads = () => page.gateway.requests.filter(({ request }) => request === LISTS).length;
  await page.click('delete-list');
  page.overlays.alerts[0]!.answer(true);
  await vi.waitFor(() => expect(loads()).toBe(2));
  await page.click('create-list');
  await vi.waitFor(() => expect(page.overlays.modals).toHaveLength(1));
  await page.overlays.modals[0]!.ref.close('Ships');
  await vi.waitFor(() => expect(loads()).toBe(3));
  await page.click('edit-list');
  await vi.waitFor(() => expect(page.overlays.modals).toHaveLength(2));
  // Closing the editor without a result loads the page again too, but adds no message. That leaves
  // two messages after four loads, one for deleting and one for creating.
  await page.overlays.modals[1]!.ref.close();
  await vi.waitFor(() => expect(loads()).toBe(4));
  expect(page.overlays.toasts.map(({ message }) => message)).toEqual(Array(2).fill(texts['favorites.unknown']));
});

test('a new list opens after it has been created, and needs a name', async () => {
  const CREATE = 'POST cvx/investment/favorites';
  const page = await open(
    FavoritesPageComponent,
    {},
    { [LISTS]: { favoriteOptions: [] }, [CREATE]: { newFavoriteListId: 'new' } },
  );
  // Replaces the navigation, so the test needs no routes and can read the target.
  const go = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  expect(page.root.querySelector('[data-testid="delete-list"]')).toBeNull();
  // `no` is the number of modals opened so far, since closed ones stay in the array. Waiting for
  // it makes sure that `at(-1)` is the new modal and not the one before.
  const close = async (no: number, name?: string) => {
    await page.click('create-list');
    await vi.waitFor(() => expect(page.overlays.modals).toHaveLength(no));
    await page.overlays.modals.at(-1)!.ref.close(name);
  };
  // Closing without a name must not create anything. Only the second modal, closed with Ships,
  // leads to a request, so the last check finds exactly one.
  await close(1);
  await close(2, 'Ships');
  await vi.waitFor(() => expect(go).toHaveBeenCalled());
  // `String` handles both forms that `navigateByUrl` accepts, a text and a `UrlTree`. The last
  // part of the path is the id from the answer.
  expect(String(go.mock.calls[0]![0])).toBe('/favorites/new');
  expect(page.gateway.requests.filter(({ request }) => request === CREATE)).toMatchObject([
    { body: { name: 'Ships' } },
  ]);
});
