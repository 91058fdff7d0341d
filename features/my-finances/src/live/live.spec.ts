/*
 * Follows live changes from a socket message to the store and telemetry, with a fake socket and a
 * fake gateway but the real effects of the store. `start` puts one item in the state and makes the
 * overview visible, because the service connects only then. The tests then push messages through
 * `FakeSocket` or call the handler directly, and read the result from the store, the gateway or
 * the telemetry spies.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  type BffResponse,
  type ClientNotificationInfo,
  selectWealthState,
  ViewFilter,
  type ViewInfo,
  VisibilityActions,
  type WealthItem,
} from '../contract';
import { WealthItemManipulationService } from '../editors/wealth-item-manipulation.service';
import { store as storeFeature } from '../store/feature';
import { type MyFinancesTestingOptions, provideMyFinancesTesting } from '../testing';
import { PubSubNotificationService, WeaTelemetry, WealthItemNotificationHandler } from '.';

const OVERVIEW = 'GET wea/my-finances/v1/overview';
const info: ClientNotificationInfo = { url: 'wss://live.example/', currentUserIdentifier: 'anna', groups: ['view'] };

/**
 * Records each instance, so the length of `all` is the number of connections that were tried.
 * `close` only counts its calls and does not trigger `onclose`; a test calls `onclose` itself to
 * simulate a lost connection.
 */
class FakeSocket {
  static all: FakeSocket[] = [];
  onopen?: () => void;
  onmessage?: (event: { data: string }) => void;
  onclose?: () => void;
  readonly send = vi.fn();
  readonly close = vi.fn();
  constructor(readonly url: string) {
    FakeSocket.all.push(this);
  }
  say = (message: object) => this.onmessage?.({ data: JSON.stringify(message) });
  /**
   * Opening makes the service send its JOIN message. The JOINED reply resets its count of failures
   * and, after a lost connection, makes it reload the overview.
   */
  join() {
    this.onopen?.();
    this.say({ type: 'JOINED' });
  }
}
const item = (id: string, amount = 1): WealthItem => ({
  id,
  classType: 'OtherWealthItem',
  category: 'OTHER',
  externalSource: false,
  ownership: { shares: [] },
  value: { amount, currencyCode: 'DKK' },
});
const view: ViewInfo = { id: 'view', type: 'SHARED', sharedWith: [], status: 'COMPLETED', hasActiveBankConsent: false };
const news = (event: string, wealthItemId?: string, type = 'WEALTH_ITEM') => ({
  type,
  corrId: 'c',
  payload: [{ key: 'event', value: event }, ...(wealthItemId ? [{ key: 'wealthItemId', value: wealthItemId }] : [])],
});

beforeEach(() => {
  // RxJS timers run on `setInterval`, so the waits before a new connection follow the fake clock.
  // Other timers stay real, so that a test can still await `stable`.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  FakeSocket.all = [];
  vi.stubGlobal('WebSocket', FakeSocket);
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

function start(staticProps: MyFinancesTestingOptions['staticProps'] = {}) {
  const state = { viewId: 'view', currentView: view, allWealthItems: [item('a')], clientNotification: info };
  TestBed.configureTestingModule({
    providers: [provideMyFinancesTesting({ state, staticProps }), provideEffects(...(storeFeature.effects ?? []))],
  });
  const store = TestBed.inject(Store);
  const gateway = TestBed.inject(FakeGateway);
  const action = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
  const trackError = vi.spyOn(TestBed.inject(TelemetryService), 'trackError');
  // The service passes on the connection details only while this is true; otherwise no test would
  // see a socket.
  store.dispatch(VisibilityActions.visible({ visible: true }));
  return {
    store,
    gateway,
    action,
    trackError,
    live: TestBed.inject(PubSubNotificationService),
    stable: () => TestBed.inject(ApplicationRef).whenStable(),
    items: () =>
      store
        .selectSignal(selectWealthState)()
        .allWealthItems.map(({ id, value }) => [id, value?.amount]),
    state: store.selectSignal(selectWealthState),
  };
}

test('uses one connection, and applies the changes of other users', async () => {
  const { live, gateway, items, stable, trackError } = start();
  live.subscribe(info);
  // A new object with a copied array but equal values: the service compares the contents as text,
  // so it keeps the first connection.
  live.subscribe({ ...info, groups: [...info.groups] });
  expect(FakeSocket.all.length).toBe(1);
  const [socket] = FakeSocket.all;
  socket.join();
  expect(JSON.parse(socket.send.mock.lastCall![0] as string)).toEqual({ type: 'JOIN', user: 'anna', groups: ['view'] });

  // Has to be set before the CREATE message, which carries only the id; the item itself is
  // requested from the gateway.
  gateway.answers['GET wea/my-finances/v1/items/b'] = item('b', 2);
  socket.say(news('CREATE', 'b'));
  // PATCH is not an event that the handler knows. It throws, and the service catches the error and
  // reports it, so later messages still get through.
  socket.say(news('PATCH', 'b'));
  socket.say(news('DELETE', 'a'));
  socket.say(news('DELETE', 'b', 'CHAT'));
  await stable();
  expect(items()).toEqual([['b', 2]]);
  expect((trackError.mock.lastCall![0] as Error).message).toContain('wealth item event PATCH and id b in payload.');

  // Other groups are a real change: the old socket is closed once and a second one is opened.
  live.subscribe({ ...info, groups: ['other'] });
  expect([socket.close.mock.calls.length, FakeSocket.all.length]).toEqual([1, 2]);
});

test('is connected only while the overview is visible', () => {
  const { live, store } = start();
  const show = (visible: boolean) => store.dispatch(VisibilityActions.visible({ visible }));
  live.subscribe(info);
  show(false);
  // While the overview is hidden, the new groups are only remembered. The second socket is opened
  // when it is shown again.
  live.subscribe({ ...info, groups: ['other'] });
  expect(FakeSocket.all.map(({ close }) => close.mock.calls.length)).toEqual([1]);
  show(true);
  expect(FakeSocket.all).toHaveLength(2);
});

test('reloads the overview after a lost connection, and keeps the filter', async () => {
  const { live, gateway, items, stable, state } = start();
  live.subscribe(info);
  FakeSocket.all[0].join();
  await stable();
  // The first JOINED reply causes no request, because nothing can have been missed yet.
  expect(gateway.requests).toEqual([]);

  // The first retry waits 1000 ms and does not reload by itself, so the single request expected
  // below comes from the JOINED reply of the second socket.
  FakeSocket.all[0].onclose?.();
  vi.advanceTimersByTime(1000);
  const response = {
    viewId: 'view',
    customerId: 'anna',
    views: [view],
    wealthItemResponse: { data: [item('a', 5), item('c')] },
    clientNotification: info,
  };
  // Must be in place before the socket joins, because joining triggers the request.
  gateway.answers[OVERVIEW] = response as unknown as BffResponse;
  FakeSocket.all[1].join();
  await stable();
  expect([items(), state().viewFilter]).toEqual([
    [
      ['a', 5],
      ['c', 1],
    ],
    ViewFilter.NONE,
  ]);
  expect(gateway.requests).toHaveLength(1);
});

// The waits double: 1000, 2000, 4000. The service counts failures across connections, so a new
// address does not start again at 1000 unless it has worked.
test.each([false, true])('reconnects at growing intervals, also to a new address: %s', (isNew) => {
  const { live, gateway } = start();
  live.subscribe(info);
  const attempts = [1000, 2000, 4000].map((wait) => {
    if (isNew) live.subscribe({ ...info, url: `${info.url}${wait}` });
    // Counted after `subscribe`, which opens a socket of its own if the address is new.
    const first = FakeSocket.all.length;
    FakeSocket.all.at(-1)!.onclose?.();
    // One millisecond before the end of the wait there must be no new socket, and one millisecond
    // later exactly one. The third number is the total of requests so far: the first failure adds
    // none, each later one adds one.
    vi.advanceTimersByTime(wait - 1);
    const before = FakeSocket.all.length;
    vi.advanceTimersByTime(1);
    return [before - first, FakeSocket.all.length - first, gateway.requests.length];
  });
  // The overview is reloaded, because it may contain a new address.
  expect(attempts).toEqual([
    [0, 1, 0],
    [0, 1, 1],
    [0, 1, 2],
  ]);
});

test('refuses connections that are not encrypted, and does not connect in mock mode', () => {
  const { live } = start();
  live.subscribe({ ...info, url: 'ws://live.example/' });
  // Text that cannot be parsed as an address has no protocol, so it is refused without an
  // exception.
  live.subscribe({ ...info, url: 'nowhere' });
  TestBed.resetTestingModule();
  start({ mockEnabled: true }).live.subscribe(info);
  expect(FakeSocket.all).toEqual([]);
});

test('reports that an item was deleted while the customer had it open', () => {
  const { action, items } = start();
  // The handler compares the deleted id with the id of the opened item, so this has to be set
  // before the message arrives.
  TestBed.inject(WealthItemManipulationService).setWealthItemUnderManipulation(item('a'));
  TestBed.inject(WealthItemNotificationHandler).onwealthItemManipulation(news('DELETE', 'a'));
  expect(items()).toEqual([]);
  // The type of the message moves to `notificationType`, because `type` holds the name of the
  // telemetry event. The report of the handled message comes before that of the opened item.
  expect(action.mock.calls.map(([event]) => event)).toEqual([
    {
      type: 'wea_total_values_webpubsub_wealthitem_notification_handled',
      corrId: 'c',
      notificationType: 'WEALTH_ITEM',
      event: 'DELETE',
      wealthItemId: 'a',
    },
    { type: 'wea_total_values_other_user_deleted_opened_item', wealthItemId: 'a' },
  ]);
});

test('an adviser gets changes only if the customer shares his view with the bank', () => {
  // The view in the state has no bank consent, so the handler returns before it reports or changes
  // anything.
  const { action } = start({ role: 'advisor' });
  TestBed.inject(WealthItemNotificationHandler).onwealthItemManipulation(news('DELETE', 'a'));
  expect(action).not.toHaveBeenCalled();
});

test('reports errors with the prefix of the application', () => {
  const { trackError } = start();
  const telemetry = TestBed.inject(WeaTelemetry);
  telemetry.logError('load');
  expect(trackError).toHaveBeenLastCalledWith({ name: 'wea_error_load', message: 'Encountered error of type load' });
  const error = new TypeError('x');
  telemetry.logError('load', undefined, error);
  // The same object is reported, with its name and message changed in place, so its stack is kept.
  expect(trackError.mock.lastCall![0]).toBe(error);
  expect([error.name, error.message]).toEqual(['wea_error_load from: TypeError', 'Encountered error of type load: x']);
});
