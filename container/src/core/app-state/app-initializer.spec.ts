/*
 * Tests the start of the app with a fake router, telemetry and network. Each test configures the
 * injector, calls `init` and then plays the outside world through `events` or `setConnected`. Most
 * tests don't wait for `init`, because it subscribes and sets the language before its first
 * `await`.
 */
import { TestBed } from '@angular/core/testing';
import type { ConnectionStatus } from '@capacitor/network';
import { NavigationStart, Router } from '@angular/router';
import { provideStore } from '@ngrx/store';
import { provideTranslateService, TranslateLoader, TranslateService } from '@ngx-translate/core';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { NEVER, Subject, throwError } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { OAuthActions } from '../../session/contract';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import { provideGatewayTesting } from '../testing';
import { AppInitializerService } from './app-initializer.service';
import { START_PLUGINS } from './native-plugins';

/**
 * A plain `Subject` keeps nothing for late subscribers, so a test must call `init` before it sends
 * an event.
 */
const events = new Subject<unknown>();
const dismiss = vi.fn(async (_toast: string) => true);
const trackError = vi.fn();
/**
 * Holds the listener that the service registers. It is set as soon as `init` is called, because
 * the fake `addListener` assigns it without awaiting anything first.
 */
let setConnected: (status: ConnectionStatus) => void;
let answers: unknown[];

function configure() {
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideStore({
        // A reducer that serves as a recorder: it sees each dispatched action but keeps only login
        // answers, so others, such as `GetLanguage`, don't disturb the comparison.
        answers: (state = null, action) => {
          if (action.type === OAuthActions.authorizationResponse.type) answers.push(action);
          return state;
        },
      }),
      { provide: Router, useValue: { events } },
      { provide: ContainerTelemetryStrategy, useValue: { trackError } },
      {
        provide: START_PLUGINS,
        useValue: {
          Network: { addListener: async (_: string, listener: typeof setConnected) => (setConnected = listener) },
        },
      },
    ],
  });
}

beforeEach(() => {
  // The mocks are shared by the whole file, and a call left from one case would break
  // `toHaveBeenCalledExactlyOnceWith` in the next.
  vi.clearAllMocks();
  answers = [];
});

// An answer needs both the start '/nemid#' and one of the three parameters. The fourth address
// lacks the parameter, the last one the start.
test.each([
  ['/nemid#access_token=a', true],
  ['/nemid#state=1&code=c', true],
  ['/nemid#error=denied', true],
  ['/nemid#state=1', false],
  ['/tmq/for-you?code=c', false],
])('%s is an answer of the login issuer: %s', (url, isAnswer) => {
  configure();
  TestBed.inject(AppInitializerService).init();
  events.next(new NavigationStart(1, url));
  expect(answers).toEqual(isAnswer ? [OAuthActions.authorizationResponse({ responseUri: url, cookies: [] })] : []);
});

test.each([
  ["can't be loaded", () => throwError(() => new Error('lost'))],
  ["don't load in time", () => NEVER],
])('shows an error page instead of the app if its texts %s', async (_, getTranslation) => {
  // Must come before `init`, or the time limit for the texts would run on the real clock.
  vi.useFakeTimers();
  configure();
  TestBed.overrideProvider(TranslateLoader, { useValue: { getTranslation } });
  const start = vi.fn();
  // After a failure `init` returns a promise that never settles, so `start` must stay uncalled.
  void TestBed.inject(AppInitializerService).init().then(start);
  // Has to cover the configured time limit, or the loader that never answers wouldn't have failed
  // yet. The async variant also lets promise callbacks run between timers.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(document.querySelector('main')?.textContent).toContain('Vi kan ikke åbne banken');
  expect(start).not.toHaveBeenCalled();
});

test('shows a message if the connection is lost', () => {
  configure();
  TestBed.inject(AppInitializerService).init();
  const { toasts } = TestBed.inject(FakeOverlays);
  expect(toasts).toEqual([]);
  setConnected({ connected: false, connectionType: 'none' });
  expect(toasts).toEqual([{ message: 'disconnected.toast.title', messageType: 'warning', durationInMs: 3_600_000 }]);
});

// With 'wifi' the message goes away even if `connected` is false, so that flag alone doesn't mean
// offline.
test.each([true, false])(
  'a new connection, validated: %s, removes only the message about the lost connection',
  (connected) => {
    configure();
    TestBed.inject(AppInitializerService).init();
    // The service recognises its message by the duration of one hour. The failure message is
    // appended last and is therefore examined first, but its 5000 doesn't match.
    const durations = { offline: 3_600_000, failure: 5000 };
    const toasts = Object.entries(durations).map(([id, duration]) =>
      Object.assign(document.createElement('ion-toast'), { duration, dismiss: () => dismiss(id) }),
    );
    document.body.append(...toasts);
    setConnected({ connected, connectionType: 'wifi' });
    expect(dismiss).toHaveBeenCalledExactlyOnceWith('offline');
    toasts.forEach((toast) => toast.remove());
  },
);

// 'EN' isn't accepted in place of 'en', so it leads to the default 'da', just as a missing value
// does.
test.each([
  ['en', 'en'],
  ['EN', 'da'],
  [null, 'da'],
])('if the stored language is %s, the app uses %s', (kept, expected) => {
  if (kept) localStorage.setItem('language', kept);
  configure();
  TestBed.inject(AppInitializerService).init();
  expect(TestBed.inject(TranslateService).getCurrentLang()).toBe(expected);
  expect(document.documentElement.lang).toBe(expected); // screen readers choose their voice by this attribute
});
