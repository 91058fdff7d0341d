/*
 * Runs the real handler, effects and module, with fakes for telemetry, window, toggles and
 * overlays. Errors enter in two ways: `throwError` calls the handler directly, as for an uncaught
 * error, and `fail` dispatches an error action that reaches it through the effects. Time is faked,
 * so the tests step through the handler's delays by hand. Tests change `onLine`, `toggles` and
 * `environment` before they raise the error, because the providers read them late.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { importProvidersFrom, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Action, provideStore, props, Store } from '@ngrx/store';
import { Actions, createEffect, ofType, provideEffects } from '@ngrx/effects';
import { provideTranslateService } from '@ngx-translate/core';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { FEATURE_TOGGLING_STRATEGY, misunderstood$, NotLoadedError, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { exhaustMap, NEVER, of } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { ReplayIdService } from '../../boot/replay-id.service';
import { ENVIRONMENT } from '../app-state/contract';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import { createErrorAction } from './contract';
import { ErrorHandlingModule } from './error-handling.module';
import { GlobalErrorHandler } from './global-error-handler';

describe('createErrorAction', () => {
  // The action with every default: a toast that is shown. Each row below replaces only what its
  // options or payload change.
  const members = { type: '[Cards] Failed', _isError: true, showNotification: true, notificationType: 'Toast' };

  // In the last row the creator is called with 7, so the function returns `card 7`, which is
  // merged with the defaults and the type `Alert`.
  test.each([
    ['nothing', createErrorAction('[Cards] Failed')(), members],
    [
      'a payload',
      createErrorAction('[Cards] Failed', props<{ error: string }>(), { showNotification: false })({ error: 'no' }),
      { ...members, showNotification: false, error: 'no' },
    ],
    [
      'a function of the arguments',
      createErrorAction('[Cards] Failed', (id: number) => ({ error: `card ${id}` }), { notificationType: 'Alert' })(7),
      { ...members, notificationType: 'Alert', error: 'card 7' },
    ],
  ])('creates actions from %s', (_, action, expected) => expect(action).toEqual(expected));

  // The cast gets a plain object past the compiler, so that the check at run time is reached.
  test('throws for any other payload', () => {
    expect(() => createErrorAction('[Cards] Failed', { error: 'no' } as never)).toThrow('Unexpected config.');
  });
});

const load = vi.fn(async () => undefined);
/**
 * Stands for a feature that loads code on a press. A rejected `load` ends the effect's stream, so
 * a later press works only if the error handler of the module subscribes again.
 */
class PressEffects {
  readonly open$ = createEffect(() => inject(Actions).pipe(ofType('press'), exhaustMap(load)), { dispatch: false });
}

describe('an error', () => {
  const telemetry = {
    trackError: vi.fn(),
    trackMessage: vi.fn(),
    trackUserAction: vi.fn(),
    flush: vi.fn(() => Promise.resolve()),
  };
  const assign = vi.fn();
  // Read once, when the window is first injected, so a test must set it before its first error.
  let onLine: boolean;
  // A key without a value never answers, and then the handler's callback for it doesn't run. That
  // is why both keys the handler reads get a value before each test.
  let toggles: Record<string, boolean | undefined>;
  // The handler gets this very object, so a test can change a member after the module is
  // configured.
  let environment: { production: boolean; logError: boolean };

  beforeEach(() => {
    // The mocks are shared by the tests, so calls from an earlier one would be counted again.
    vi.clearAllMocks();
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockReturnValue();
    vi.spyOn(console, 'log').mockReturnValue();
    onLine = true;
    toggles = { 'core.debug-mode': false, 'core.fatal-error-page': true };
    environment = { production: false, logError: true };
    TestBed.configureTestingModule({
      providers: [
        provideKitTesting(),
        provideStore(),
        importProvidersFrom(ErrorHandlingModule.forRoot()),
        provideEffects(PressEffects),
        provideTranslateService(),
        { provide: ENVIRONMENT, useFactory: () => environment },
        { provide: ContainerTelemetryStrategy, useValue: telemetry },
        { provide: WINDOW_TOKEN, useFactory: () => ({ location: { assign }, navigator: { onLine } }) },
        { provide: ReplayIdService, useValue: { getReplayId: () => 'replay-7' } },
        {
          provide: FEATURE_TOGGLING_STRATEGY,
          useValue: { isFeatureEnabled: (key: string) => (toggles[key] === undefined ? NEVER : of(toggles[key])) },
        },
      ],
    });
  });

  // Without options there is no action type, which makes the error fatal unless it is a 401 or a
  // failed import.
  const throwError = (error: unknown) => TestBed.inject(GlobalErrorHandler).handleError(error);
  const fail = (error: unknown, options = {}) => {
    const failed = createErrorAction('[Cards] Failed', props<{ error: unknown }>(), options);
    TestBed.inject(Store).dispatch(failed({ error }) as Action);
  };
  const shown = () => {
    const { toasts, alerts } = TestBed.inject(FakeOverlays);
    return { toasts: toasts.length, alerts: alerts.length };
  };

  // The last row shows that `showNotification: false` wins over the type of notification.
  test.each([
    ['a toast, unless the action says otherwise', {}, { toasts: 1, alerts: 0 }],
    ['an alert', { notificationType: 'Alert' }, { toasts: 0, alerts: 1 }],
    ['nothing', { notificationType: 'Alert', showNotification: false }, { toasts: 0, alerts: 0 }],
  ])('of an error action shows %s', (_, options, expected) => {
    fail(new Error('no'), options);
    // Longer than the 500 ms before the error page opens, so the check of `assign` below would
    // notice it.
    vi.advanceTimersByTime(1000);
    expect(shown()).toEqual(expected);
    expect(assign).not.toHaveBeenCalled();
  });

  test('that is not caught opens the error page, with the id that support needs', () => {
    throwError(new Error('broken'));
    // The page opens after 500 ms: not yet at 499, but with the one that follows. The delay comes
    // after `flush` has been called.
    vi.advanceTimersByTime(499);
    expect(assign).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(assign).toHaveBeenCalledExactlyOnceWith('/error?id=replay-7');
    expect(telemetry.flush).toHaveBeenCalled();
  });

  test("after a 401 doesn't open the error page, because the log-out has its own page", () => {
    throwError(new HttpErrorResponse({ status: 401 }));
    vi.advanceTimersByTime(500);
    expect(assign).not.toHaveBeenCalled();
  });

  test.each([
    ['browser, which would replace the app by a page of its own', [], 0],
    ['phone, which holds the page itself', ['hybrid'], 1],
  ])('opens the error page without a connection only on a phone: %s', (_, platforms, pages) => {
    // Added after the providers of `beforeEach`, so these platforms replace the earlier ones. This
    // works only while nothing has been injected.
    TestBed.configureTestingModule({ providers: [provideKitTesting({ platforms })] });
    onLine = false;
    throwError(new Error('broken'));
    vi.advanceTimersByTime(500);
    expect(assign).toHaveBeenCalledTimes(pages);
  });

  // The library's own handler subscribes again only about ten times. Twelve presses go beyond that
  // and show that failed imports don't use up its attempts.
  test("of a file that can't be loaded shows a toast, and each press tries again", async () => {
    load.mockRejectedValue(new NotLoadedError('lost'));
    for (let presses = 1; presses <= 12; presses++) {
      TestBed.inject(Store).dispatch({ type: 'press' });
      // The handler remembers an error for a second. Without this wait, the next equal error would
      // count as a repetition and show no toast.
      await vi.advanceTimersByTimeAsync(1000);
      expect(load).toHaveBeenCalledTimes(presses);
    }
    // The toast follows a search for a new release and the loading of the toast code, so it comes
    // later than the error.
    await vi.waitFor(() => expect(shown().toasts).toBe(12));
    expect(assign).not.toHaveBeenCalled();
  });

  // The messages differ, because a repeated error would be dropped before the toast. Both errors
  // are fatal, but only the first is tracked as a skipped error page.
  test('that is not caught shows a toast if the error page is turned off', () => {
    toggles['core.fatal-error-page'] = false;
    throwError(new Error('first'));
    throwError(new Error('second'));
    expect(shown().toasts).toBe(2);
    expect(telemetry.trackUserAction).toHaveBeenCalledExactlyOnceWith({ type: 'cx0_skipped_fatal_error_page' });
  });

  // The second row has no error class. It counts as an answer because it has both `messageId` and
  // `status`.
  test.each([
    ['an answer of a server', new HttpErrorResponse({ status: 503 }), 1],
    ['the record made of one', { messageId: 'cards.closed', status: 503, detail: '' }, 1],
    ['a fault of the app', new TypeError('x is undefined'), 0],
  ])('is shown in production only if it comes from a server: %s', (_, error, toasts) => {
    environment.production = true;
    fail(error);
    expect(shown().toasts).toBe(toasts);
  });

  test('shows its details in debug mode', async () => {
    toggles['core.debug-mode'] = true;
    const error = Object.assign(new Error('broken'), { self: {} });
    // The error contains itself, which plain `JSON.stringify` would reject. The second time it is
    // met, it is written as `...`.
    error.self = error;
    fail(error);
    // The modal's component is imported on demand, so the test waits for it, up to ten seconds.
    await vi.waitFor(() => expect(TestBed.inject(FakeOverlays).modals).toHaveLength(1), 10_000);
    const props = TestBed.inject(FakeOverlays).modals[0].config.componentProps as Record<string, string>;
    expect(props['replayId']).toBe('replay-7');
    expect(JSON.parse(props['errorMessage'])).toMatchObject({ message: 'broken', self: '...' });
  });

  test('is reported again only after a second without the same error', () => {
    // Only the last error is compared: the first `a` is reported, the second is dropped, `b` is
    // reported, and so is the `a` after it. That makes three.
    for (const error of ['a', 'a', 'b', 'a']) fail(error);
    expect(telemetry.trackError).toHaveBeenCalledTimes(3);
    vi.advanceTimersByTime(999);
    // Dropped, and it doesn't restart the second, which still ends 1000 ms after the last reported
    // `a`. The next one is therefore the fourth report.
    fail('a');
    vi.advanceTimersByTime(1); // an equal message later is shown again
    fail('a');
    expect(telemetry.trackError).toHaveBeenCalledTimes(4);
    // A string has no stack or name, so telemetry gets a general error in its place.
    expect(telemetry.trackError.mock.lastCall?.[0]).toEqual(
      new Error('Something that was not an error was passed to the global error handler'),
    );
  });

  // The failing environment stops the report halfway. The handler catches that and still passes
  // the original error to Angular's handler, which writes it with the prefix `ERROR`.
  test('is written to the console even if nothing else works', () => {
    TestBed.overrideProvider(ENVIRONMENT, {
      useFactory: () => {
        throw new Error('no environment');
      },
      deps: [],
    });
    const error = new Error('the app did not start');
    throwError(error);
    expect(console.error).toHaveBeenCalledWith('ERROR', error);
  });

  test('about an unreadable answer is reported once, and not shown to the customer', () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    // Creates the module and with it the effects, so that they are subscribed before the first
    // place is emitted.
    TestBed.inject(Store);
    // Unlike the handler, this effect remembers every place, so the last `a` isn't reported again:
    // two messages, for `a` and `b`.
    for (const place of ['a', 'a', 'b', 'a']) misunderstood$.next(place);
    expect(telemetry.trackMessage).toHaveBeenCalledTimes(2);
    expect(shown()).toEqual({ toasts: 0, alerts: 0 });
  });
});
