/*
 * Tests navigation through the store with a real router: a Go action is dispatched, RouterEffects
 * turns it into a navigation, and the selectors read the result from the serialized state. Each
 * test passes its own routes to open(). After a dispatch, a test waits until the fixture is
 * stable, because the navigation is asynchronous.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter, type Routes } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideEffects } from '@ngrx/effects';
import { provideRouterStore, routerReducer } from '@ngrx/router-store';
import { provideStore, Store } from '@ngrx/store';
import { expect, test } from 'vitest';
import { Go, selectMergedRouteParams, selectRouteData, selectRouteDataKey, selectUrl } from './contract';
import { CustomRouterStateSerializer } from './router-state.serializer';
import { RouterEffects } from './router.effects';

// The path is appended to the current page and then resolved. "/../../cards" first drops "7", then
// "card-details", which leaves /tmq/micro/cards. The query and fragment of the relative path are
// lost, as is the modal's part of the current address.
test.each([
  ['../contact', '/tmq/investment/overview?tab=1', '/tmq/investment/contact'],
  ['/feed', '/tmq/spending', '/tmq/spending/feed'],
  ['/../../cards', '/tmq/micro/card-details/7', '/tmq/micro/cards'],
  ['feed?year=2023#top', '/tmq/spending', '/tmq/spending/feed'],
  ['../other', '/tmq/contact(modal:tmq/book-meeting/intro)', '/tmq/other'],
])('resolves "%s" from the address %s to %s', (relative, current, expected) => {
  const { payload } = Go.withRelativeUrl(relative, { path: () => current }, { replaceUrl: true });
  expect(payload).toEqual({ commands: [expected], extras: { replaceUrl: true } });
});

@Component({ template: '{{ route.snapshot.params["id"] }}' })
class Page {
  protected readonly route = TestBed.inject(ActivatedRoute);
}

/**
 * Without a URL, nothing is navigated yet, as when the app has just been opened.
 */
async function open(routes: Routes, url?: string) {
  TestBed.configureTestingModule({
    providers: [
      provideRouter(routes),
      provideStore({ router: routerReducer }),
      provideRouterStore({ serializer: CustomRouterStateSerializer }),
      provideEffects(RouterEffects),
    ],
  });
  const harness = await RouterTestingHarness.create(url);
  const store = TestBed.inject(Store);
  return { harness, store, read: <T>(selector: (state: object) => T) => store.selectSignal(selector)() };
}

test('the store combines the data and parameters of all levels of the address', async () => {
  const page = { path: 'page/:id', component: Page, data: { title: 'inner' } };
  const { harness, read } = await open([{ path: ':bank/:id', component: Page, children: [page] }], '/7/a/page/b');
  // Both levels have an "id": "a" outside and "b" inside. The inner one wins, and "bank" is kept
  // from the outer level.
  expect(read(selectMergedRouteParams)).toEqual({ bank: '7', id: 'b' });
  expect(read(selectRouteDataKey('title'))).toBe('inner');
  await harness.navigateByUrl('/7/a');
  // The title belonged to the inner page alone, so nothing of it may remain after leaving that
  // page.
  expect(read(selectRouteData)).toEqual({});
});

test('decodes a parameter only once, also after a relative navigation', async () => {
  // Contains a slash, a percent sign and a question mark, which would split or change the address
  // if it were decoded too early or encoded twice.
  const id = 'æ/50%?';
  const routes = [{ path: 'accounts/:id', children: [{ path: 'details', component: Page }] }];
  const address = `/accounts/${encodeURIComponent(id)}`;
  const { harness, store, read } = await open([...routes, { path: '', component: Page }], '/');
  store.dispatch(Go.withRelativeUrl('details', { path: () => address }));
  await harness.fixture.whenStable();
  expect(read(selectUrl)).toBe(`${address}/details`);
  expect(read(selectMergedRouteParams)).toEqual({ id });
});

test('keeps the query of an address, and adds parameters', async () => {
  const { harness, store, read } = await open(
    [
      { path: 'cards', component: Page },
      { path: '', component: Page },
    ],
    '/',
  );
  // The address brings tab=2 and the extras bring tab=3, which wins. The encoded "&" in "from"
  // must not begin a new parameter.
  store.dispatch(Go.withUrl('/cards?from=a%26b&tab=2#top', { queryParams: { tab: 3 } }));
  await harness.fixture.whenStable();
  expect(read(selectUrl)).toBe('/cards?from=a%26b&tab=3#top');
});

test('opens a modal together with the page below it', async () => {
  const modal = { path: 'tmq/consent', outlet: 'modal', component: Page };
  const { harness, store, read } = await open(
    [{ path: 'tmq/living', component: Page }, modal, { path: '', component: Page }],
    '/',
  );
  // The outlets follow the page's address, but the modal has to end up beside the page at the
  // root, not below it.
  store.dispatch(Go.withCommands(['/tmq/living', { outlets: { modal: 'tmq/consent' } }]));
  await harness.fixture.whenStable();
  expect(read(selectUrl)).toBe('/tmq/living(modal:tmq/consent)');
});

test('keeps the encoded address of a feature application below a modal', async () => {
  // The last segment is itself an address. Decoded once it is "/details/a%2F1", which must stay
  // one segment although it contains slashes. The router then encodes it back to the same text.
  const page = '/tmq/pension/%2Fdetails%2Fa%252F1';
  const modal = { path: 'tmq/consent', outlet: 'modal', component: Page };
  const { harness, store, read } = await open(
    [{ path: 'tmq/pension/:address', component: Page }, modal, { path: '', component: Page }],
    '/',
  );
  store.dispatch(Go.withCommands([page, { outlets: { modal: 'tmq/consent' } }]));
  await harness.fixture.whenStable();
  expect(read(selectUrl)).toBe(`${page}(modal:tmq/consent)`);
});

test.each([
  ['an empty screen', undefined],
  ['the login', '/login'],
])('if the app is opened from %s at a closed page, it shows the start page', async (_, from) => {
  // The guard refuses asynchronously, so the navigation is cancelled only after it has begun.
  const closed = { path: 'closed', component: Page, canActivate: [async () => false] };
  const pages = ['login', 'tmq'].map((path) => ({ path, component: Page }));
  const { harness, read } = await open([closed, ...pages], from);
  await harness.navigateByUrl('/closed');
  await harness.fixture.whenStable();
  expect(read(selectUrl)).toBe('/tmq');
  // Now there is a page to stay on. The second refusal leaves the customer at /tmq.
  await harness.navigateByUrl('/closed');
  expect(read(selectUrl)).toBe('/tmq');
});
