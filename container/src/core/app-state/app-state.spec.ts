/*
 * Runs the app-state effects against a real store, while the router, the native plugins, the
 * document viewer and the alerts are replaced by fakes. A test calls start() first, because it
 * fills the shared variables and builds the injector. Then the test logs in, touches the screen or
 * moves the faked clock, and looks at the recorded action types. Time passes in two ways:
 * vi.advanceTimersByTime runs the timers along with the clock, and vi.setSystemTime moves the
 * clock alone, as if the device slept.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { provideEffects } from '@ngrx/effects';
import { type Action, createReducer, on, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { PDF_VIEWER_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { BehaviorSubject, isObservable, type Observable, Subject } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { OAuthActions, type OAuthState, type OAuthTokenRecord } from '../../session/contract';
import { SHARED_PLUGINS } from '../shared/plugins';
import { AppStateTabService } from './app-state-tab.service';
import { AppStateEffects } from './app-state.effects';
import { appStateReducer } from './app-state.reducer';
import { AppStateActions, ENVIRONMENT } from './contract';
import { START_PLUGINS } from './native-plugins';

const token = { accessToken: 'a', expiresIn: 9999, timestamp: 0 } as OAuthTokenRecord;
/**
 * Only logout removes the token here. After explicitLogout or timeoutLogout it stays, so for these
 * tests the session goes on.
 */
const oauth = createReducer<OAuthState>(
  { canCancelMigration: false },
  on(OAuthActions.authorized, OAuthActions.tokenRefreshed, (state, action) => ({ ...state, token: action.token })),
  on(OAuthActions.logout, (state) => ({ ...state, token: undefined })),
);

const WARNED = AppStateActions.showTimeoutCountdown.type;
const TIMED_OUT = [AppStateActions.inactivityTimeout.type, OAuthActions.timeoutLogout.type];

let actions: string[];
let events: Subject<unknown>;
/**
 * Set when the effects register their listener with the App plugin, so it can't be called before
 * start().
 */
let changeForeground: (state: { isActive: boolean }) => void;
const exitApp = vi.fn(() => Promise.resolve());
const isPdfShown = new BehaviorSubject(false);
const closePdf = vi.fn(async () => isPdfShown.next(false));
const launchScreen: string[] = [];
const LaunchScreen = {
  show: async () => void launchScreen.push('show'),
  hide: async () => void launchScreen.push('hide'),
};

/**
 * With the defaults, the warning is due 300 s after the last activity and the log-out 60 s later,
 * at 360 s.
 */
function start({ platforms = ['desktop'], logoutCooldownTimeMs = 60_000 } = {}) {
  actions = [];
  events = new Subject();
  // A reducer sees every action, also those that effects dispatch, so this one serves as a
  // recorder. Its own state stays null.
  const record = (state: null = null, { type }: Action) => (actions.push(type), state);
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting({ platforms }),
      provideStore({ appState: appStateReducer, oauth, record, settings: (state = {}) => state }),
      provideEffects(AppStateEffects),
      provideTranslateService(),
      { provide: ENVIRONMENT, useValue: { inactiveTimeoutMs: 300_000, logoutCooldownTimeMs } },
      { provide: Router, useValue: { events } },
      { provide: SHARED_PLUGINS, useValue: { LaunchScreen } },
      { provide: PDF_VIEWER_STRATEGY, useValue: { closePdf, isPdfShown: () => isPdfShown } },
      {
        provide: START_PLUGINS,
        useValue: {
          App: {
            exitApp,
            addListener: async (_: string, listener: typeof changeForeground) => void (changeForeground = listener),
          },
        },
      },
    ],
  });
  // The first inject builds the injector, which starts the effects. Providers can't be added after
  // this.
  TestBed.inject(Store);
  TestBed.inject(TranslateService).setTranslation('da', {
    'app-state.timeout-warning.message': '{{remainingTime}} s',
  });
  TestBed.inject(TranslateService).use('da');
}

const dispatch = (action: Action) => TestBed.inject(Store).dispatch(action);
const logIn = () => dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
const touch = () => document.dispatchEvent(new Event('pointerdown'));
/**
 * Returns just the types recorded before act() returns. What a promise or a timer dispatches later
 * is missing.
 */
const since = (act: () => void) => {
  const before = actions.length;
  act();
  return actions.slice(before);
};

// The time of the last activity is kept in localStorage and would shorten or extend the limit of
// the next test. The clock is faked before start(), so that no real timer is set.
beforeEach(() => {
  localStorage.clear();
  vi.clearAllMocks();
  vi.useFakeTimers();
});

describe('an inactive customer', () => {
  test('is warned after the time limit, which starts with the login', () => {
    start();
    vi.advanceTimersByTime(600_000);
    logIn();
    // The 600 s before the login don't count. This touch at 800 s restarts the limit, so the
    // warning is due at 1,100 s and not at 900 s.
    vi.advanceTimersByTime(200_000);
    touch();
    dispatch(OAuthActions.tokenRefreshed({ token: { ...token } })); // the app dispatches this itself
    vi.advanceTimersByTime(299_999);
    expect(actions).not.toContain(WARNED);
    vi.advanceTimersByTime(1);
    expect(actions).toContain(WARNED);
    expect(TestBed.inject(FakeOverlays).alerts).toHaveLength(1);
  });

  // One text appears at once and one after each second: 60 s give the 61 texts from 60 to 0. Of
  // 1500 ms, the first text shows 1.5 s as 2 and the second shows the remaining 0.5 s as 1. A
  // third would come after the end.
  test.each([
    [60_000, 61, '60 s', '0 s'],
    [1500, 2, '2 s', '1 s'],
  ])('sees the remaining time of %i ms', (logoutCooldownTimeMs, count, first, last) => {
    start({ logoutCooldownTimeMs });
    dispatch(AppStateActions.showTimeoutCountdown());
    const { message } = TestBed.inject(FakeOverlays).alerts[0].config;
    const texts: string[] = [];
    // If the message were a plain string, the list would stay empty and the expectation below
    // would fail.
    if (isObservable(message)) (message as Observable<string>).subscribe((text) => texts.push(text));
    vi.advanceTimersByTime(120_000);
    expect([texts.length, texts[0], texts.at(-1)]).toEqual([count, first, last]);
  });

  test('sees the right remaining time after a short sleep of the device', () => {
    start();
    dispatch(AppStateActions.showTimeoutCountdown());
    const { message } = TestBed.inject(FakeOverlays).alerts[0].config;
    const texts: string[] = [];
    (message as Observable<string>).subscribe((text) => texts.push(text));
    vi.advanceTimersByTime(10_000);
    vi.setSystemTime(Date.now() + 30_000); // timers don't run meanwhile
    vi.advanceTimersByTime(1000);
    // 10 + 30 + 1 = 41 s have passed, which leaves 19 s. A countdown that only counted its ticks
    // would show 49 s.
    expect(texts.slice(-2)).toEqual(['50 s', '19 s']);
  });

  test('is logged out at the end of the countdown', () => {
    start();
    logIn();
    vi.advanceTimersByTime(359_999);
    // A document opened 1 ms before the end gives no extra time, and the log-out closes it.
    isPdfShown.next(true);
    expect(actions).not.toContain(TIMED_OUT[0]);
    expect(since(() => vi.advanceTimersByTime(1))).toEqual(expect.arrayContaining(TIMED_OUT));
    expect(closePdf).toHaveBeenCalledOnce();
  });

  // An open document extends the limit from 300 s to 900 s: on a phone even if the page has the
  // focus, in a browser if it has lost it. With the focus on the page, the usual 300 s hold.
  test.each([
    ['phone', 'hybrid', true, 900_000],
    ['browser', 'desktop', false, 900_000],
    ['browser, beside the app', 'desktop', true, 300_000],
  ])('has more time while he reads a document: %s', (_, platform, hasFocus, ms) => {
    vi.spyOn(document, 'hasFocus').mockReturnValue(hasFocus);
    start({ platforms: [platform] });
    logIn();
    isPdfShown.next(true);
    vi.advanceTimersByTime(ms - 1);
    expect(actions).not.toContain(WARNED);
    expect(closePdf).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(actions).toContain(WARNED);
    // On a phone the document would cover the question.
    expect(closePdf).toHaveBeenCalledTimes(platform === 'hybrid' ? 1 : 0);
    // All tests share isPdfShown, and the desktop cases leave the document open. This resets it
    // for the next test.
    void closePdf();
  });

  test.each([
    ['stays', true, AppStateActions.continueLoginSession.type],
    ['leaves', false, OAuthActions.explicitLogout.type],
  ])('%s when he answers, and the countdown ends', async (_, ok, expected) => {
    start();
    logIn();
    vi.advanceTimersByTime(300_000);
    TestBed.inject(FakeOverlays).alerts[0].answer(ok);
    // 200 s are longer than the 60 s countdown, so a countdown that survived the answer would end
    // the session here.
    await vi.advanceTimersByTimeAsync(200_000);
    expect(actions.slice(actions.indexOf(WARNED))).toContain(expected);
    expect(actions).not.toContain(TIMED_OUT[0]);
    await vi.advanceTimersByTimeAsync(100_000);
    // The limit starts again with the answer, so the second warning comes 300 s after it. This
    // holds for both answers, because explicitLogout keeps the token in this store.
    expect(actions.filter((type) => type === WARNED)).toHaveLength(2);
  });

  // 310 s lie between the warning at 300 s and the log-out at 360 s, and an hour lies beyond both.
  // The touch must not restart the limit, although it arrives before any timer has noticed the
  // sleep.
  test.each([
    ['warned after a short sleep', 310_000, [WARNED]],
    ['logged out after a long one', 3_600_000, TIMED_OUT],
  ])('is %s of the device, even if he touches the screen first', (_, sleepMs, expected) => {
    start();
    logIn();
    vi.setSystemTime(Date.now() + sleepMs); // timers don't run meanwhile
    expect(since(touch)).toEqual(expect.arrayContaining(expected));
  });

  test('is logged out even if the clock was set back', () => {
    start();
    logIn();
    vi.setSystemTime(Date.now() - 3_600_000);
    // The timer set at the login finds its start in the future and moves it to the present. The
    // warning may therefore come as late as 600 s, and 720 s leave room for the countdown after
    // it.
    vi.advanceTimersByTime(2 * 360_000); // then it may start again
    expect(actions).toEqual(expect.arrayContaining(TIMED_OUT));
  });

  test('is logged out if he answers after the device has slept longer than the countdown', async () => {
    start();
    logIn();
    vi.advanceTimersByTime(300_000);
    vi.setSystemTime(Date.now() + 3_600_000);
    touch(); // the press on the answer first counts as activity
    TestBed.inject(FakeOverlays).alerts[0].answer(true);
    // Runs the promises that wait for the answer without letting more time pass.
    await vi.advanceTimersByTimeAsync(0);
    expect(actions).toEqual(expect.arrayContaining(TIMED_OUT));
    expect(actions).not.toContain(AppStateActions.continueLoginSession.type);
  });

  test('is not warned or logged out while he is active in another tab', async () => {
    start();
    logIn();
    // A browser sends the storage event only to the other tabs, not to the one that writes. The
    // test therefore does both: it stores the time and sends the event itself.
    const workElsewhere = () => {
      const newValue = `${Date.now()}`;
      localStorage.setItem('dk.tmq.last-active', newValue);
      window.dispatchEvent(new StorageEvent('storage', { key: 'dk.tmq.last-active', newValue }));
    };
    vi.advanceTimersByTime(200_000);
    workElsewhere();
    // The activity at 200 s moves the warning from 300 s to 500 s, although this tab was never
    // touched.
    vi.advanceTimersByTime(299_999);
    expect(actions).not.toContain(WARNED);
    vi.advanceTimersByTime(1);
    const { config } = TestBed.inject(FakeOverlays).alerts[0];
    const closed = vi.fn();
    config.closeOn?.subscribe(closed);
    vi.advanceTimersByTime(50_000);
    workElsewhere();
    // Activity elsewhere also closes a warning that is already open, 50 s into its countdown.
    expect(closed).toHaveBeenCalledOnce();
    vi.advanceTimersByTime(200_000);
    expect(actions).toContain(AppStateActions.continueLoginSession.type);
    expect(actions).not.toContain(TIMED_OUT[0]);

    // Without the stored time, this tab relies on its own start of the limit at 550 s. The log-out
    // is then due at 550 + 300 + 60 = 910 s, which is where the next step ends.
    localStorage.clear();
    vi.advanceTimersByTime(160_000);
    expect(actions).toContain(TIMED_OUT[0]);
    // The end of this session doesn't count as activity for other tabs.
    expect(localStorage.getItem('dk.tmq.last-active')).toBeNull();
  });

  test("doesn't pass his countdown on to the next customer", async () => {
    start();
    logIn();
    vi.advanceTimersByTime(300_000);
    dispatch(OAuthActions.logout());
    TestBed.inject(FakeOverlays).alerts[0].answer(false); // the end of a session closes open windows
    dispatch(AppStateActions.hasNavigatedToLogin());
    logIn();
    // The first customer's countdown would end 60 s after his warning, and a reaction to the
    // closed alert would follow in a promise. Both would fall into the 299 s after this point.
    const later = actions.length;
    await vi.advanceTimersByTimeAsync(299_000);
    expect(actions.slice(later)).toEqual([]);
  });
});

test.each([
  ['app', 'hybrid'],
  ['tab', 'desktop'],
])(
  'leaving and returning to the %s counts, but not while something of the app itself covers it',
  async (_, platform) => {
    start({ platforms: [platform] });
    // Lets the asynchronous calls of the start finish before the first change.
    await vi.advanceTimersByTimeAsync(0);
    const { suspend, resume, checkAppStatus, beginSupressAppStateChange } = AppStateActions;
    const leaveAndReturn = () => [false, true].forEach((isActive) => changeForeground({ isActive }));
    expect(since(leaveAndReturn)).toEqual([suspend.type, resume.type, checkAppStatus.type]);
    // Dispatched outside since(), so the empty list below means that both changes were ignored.
    dispatch(beginSupressAppStateChange());
    expect(since(leaveAndReturn)).toEqual([]);
  },
);

test.each([
  ['hybrid', ['hide', 'show', 'hide']],
  ['desktop', []],
])('in the background, the launch screen hides the app only on a phone: %s', async (platform, expected) => {
  // The list is shared by the cases, and vi.clearAllMocks doesn't empty it, because the functions
  // that fill it aren't mocks.
  launchScreen.length = 0;
  start({ platforms: [platform] });
  for (const isActive of [false, true]) {
    // Each change waits for the calls before it, which keeps the order: hidden after the start,
    // shown on leaving, hidden on return.
    await vi.advanceTimersByTimeAsync(0);
    changeForeground({ isActive });
  }
  await vi.advanceTimersByTimeAsync(0);
  expect(launchScreen).toEqual(expected);
});

test('the back key opens the first tab, and closes the app from there', () => {
  start({ platforms: ['hybrid'] });
  const press = () => {
    // Imitates how Ionic handles the back key: listeners register a handler during the event, the
    // highest priority runs first, and a handler may pass the key on to the next.
    const handlers: { priority: number; handler: (passOn: () => void) => void }[] = [];
    const register = (priority: number, handler: (passOn: () => void) => void) => handlers.push({ priority, handler });
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    handlers.sort((a, b) => b.priority - a.priority);
    const next = (): void => handlers.shift()?.handler(next);
    next();
  };
  TestBed.inject(Platform);
  let selected = 'inbox';
  let origin: string | undefined;
  // The functions read the variables at each press, so the test can change the selected tab and
  // its origin in between.
  TestBed.inject(AppStateTabService).setTabBar({
    getSelected: () => selected,
    getOrigin: () => origin,
    selectTab: (tab) => (selected = tab),
  });
  expect(since(press)).toEqual([
    AppStateActions.beginHardwareBackNavigation.type,
    AppStateActions.finishHardwareBackNavigation.type,
  ]);
  expect(selected).toBe('for-you');
  // A row of the menu can open the tab, too.
  origin = 'menu';
  // The selected tab is still "for-you", but its origin takes precedence over closing the app.
  press();
  expect(selected).toBe('menu');
  [selected, origin] = ['for-you', undefined];
  press();
  expect(exitApp).toHaveBeenCalledOnce();
});

test('reports the end of the start once, and each visit to the login page', () => {
  start();
  // The login address is the one after redirects, and it carries a query. The visit must be
  // recognised despite both.
  const arrive = () => events.next(new NavigationEnd(1, '/', '/login?reason=timeout'));
  expect(since(arrive)).toEqual(
    expect.arrayContaining([AppStateActions.hasInitialized.type, AppStateActions.hasNavigatedToLogin.type]),
  );
  expect(since(arrive)).toEqual([AppStateActions.hasNavigatedToLogin.type]);
});
