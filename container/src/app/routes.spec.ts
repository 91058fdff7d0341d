/*
 * Tests the route tables for web and phone with a real router, but with fake guards and services.
 * Each test calls `open`, which builds the store and the router from one shared list of features
 * and starts a navigation. The test then judges by the final address or by the traces left on the
 * way: guards add their names to `asked`, a reducer adds action types to `dispatched`, and mocks
 * count their calls. A test steers the guards through `answers`.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type CanActivateFn, provideRouter, Router, type Routes } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { createReducer, on, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { API_ACQUISITION_STRATEGY, OpsTogglingService } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { AppStatusService } from '../core';
import {
  ContainerTelemetryStrategy,
  DEFAULT_TIMEOUT,
  type Feature,
  type GuardName,
  settingsLoaded,
} from '../core/contract';
import { BackgroundService } from './background.service';
import { FEATURES } from './features';
import { phoneRoutes, webRoutes } from './routes';

@Component({ template: '' })
class Page {}
/**
 * All routes below share this empty component, so the tests compare addresses and not content.
 */
const page = { loadComponent: async () => Page };

/** The guards that were called, in order. All allow the navigation, except those in `answers`. */
let asked: GuardName[];
/**
 * Guards read this at the moment they are called, so a test can still set an answer after `open`,
 * such as a redirect that needs the router.
 */
let answers: Partial<Record<GuardName, ReturnType<CanActivateFn>>>;
const startBackground = vi.fn(async () => undefined);
const startLoginBackground = vi.fn(async () => undefined);
const prefetch = vi.fn();
const trackError = vi.fn();
const checkWithModal = vi.fn(() => of({ enabled: false, blocking: false, modalShown: false }));

/**
 * The order matters, because tests slice this list: the first four are expected on the login page,
 * the other five behind the login.
 */
const names: GuardName[] = [
  'NetworkGuard',
  'AppStatusGuard',
  'UnauthenticatedGuard',
  'EnrolledDeviceGuard',
  'AuthGuard',
  'onboardingNavigationGuard',
  'NavigationRuleGuard',
  'TermsAndConditionsGuard',
  'CookieConsentGuard',
];
/**
 * A guard records its name before it answers. Only a missing answer becomes `true`; `false` isn't
 * nullish, so `??` keeps it and the navigation is refused.
 */
const guards = Object.fromEntries(
  names.map((name): [GuardName, CanActivateFn] => [name, () => (asked.push(name), answers[name] ?? of(true))]),
);

/**
 * Each kind of list is in only one of the two features, so the pages open only if the lists of all
 * features are gathered.
 */
const features: Feature[] = [
  {
    guards,
    loginPages: { '': page, disconnected: page, 'login-pincode': page, logout: page, cookie: page },
    outerRoutes: [{ path: 'nemid', ...page }],
    blockingRoutes: [{ path: 'error', ...page }],
  },
  {
    tabRoutes: [{ path: 'for-you', ...page }],
    routes: [{ path: 'settings/:part', ...page }],
    microRoutes: [{ path: 'micro/cards', ...page }],
  },
];

let dispatched: string[];
/**
 * The navigation is returned inside an object, because an async function would wait for a bare
 * promise. A test can thus act while the navigation is still running.
 */
async function open(url: string, routesOf: (features: readonly Feature[]) => Routes = webRoutes) {
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideRouter(routesOf(features)),
      provideTranslateService(),
      provideStore({
        settings: createReducer(
          {},
          on(settingsLoaded, (_, { payload }) => payload),
        ),
        general: (state = {}) => state,
        oauth: (state = {}) => state,
        // The store passes each action to all reducers, so this one sees every type in order. Its
        // own state stays null.
        record: (state = null, { type }) => (dispatched.push(type), state),
      }),
      { provide: FEATURES, useValue: features },
      { provide: DEFAULT_TIMEOUT, useValue: 500 },
      {
        provide: BackgroundService,
        useValue: { start: startBackground, startLogin: startLoginBackground },
      },
      { provide: API_ACQUISITION_STRATEGY, useValue: {} },
      { provide: AppStatusService, useValue: { prefetch } },
      { provide: ContainerTelemetryStrategy, useValue: { trackError } },
      { provide: OpsTogglingService, useValue: { checkWithModal, getOpsToggles: () => of({}) } },
    ],
  });
  const harness = await RouterTestingHarness.create();
  // A failed navigation doesn't reject, so a test can await it and then check the address and the
  // traces.
  const navigation = harness.navigateByUrl(url).catch(() => undefined);
  return { navigation, router: TestBed.inject(Router) };
}

beforeEach(() => {
  asked = [];
  answers = {};
  dispatched = [];
  startBackground.mockClear();
  startLoginBackground.mockClear();
});

describe('the login page', () => {
  test('runs its guards one after the other, on every visit', async () => {
    const { navigation, router } = await open('/login');
    await navigation;
    const all = names.slice(0, 4);
    expect(asked).toEqual(all);
    // By default the router ignores a navigation to the address that is already open, so the
    // second visit asks for a reload.
    await router.navigateByUrl('/login', { onSameUrlNavigation: 'reload' });
    expect(asked).toEqual([...all, ...all]);
  });

  test("doesn't ask the bank for its status if there is no connection", async () => {
    const { navigation, router } = await open('/tmq/for-you');
    await navigation;
    // Forgets the guards of the first page, so that only those of the login page are compared.
    asked = [];
    answers = { NetworkGuard: router.parseUrl('/login/disconnected') };
    await router.navigateByUrl('/login');
    expect(router.url).toBe('/login/disconnected');
    expect(asked).toEqual(['NetworkGuard']);
  });

  test('stays closed while there is a blocking notice', async () => {
    // Holds for one call only; later calls find no notice again. The expected guards show that the
    // notice is checked after `AppStatusGuard` and before `UnauthenticatedGuard`.
    checkWithModal.mockReturnValueOnce(of({ enabled: true, blocking: true, modalShown: true }));
    const { navigation } = await open('/login');
    await navigation;
    expect(checkWithModal).toHaveBeenLastCalledWith({ featureKey: 'tmq', blockingModalDismissible: false });
    expect(asked).toEqual(['NetworkGuard', 'AppStatusGuard']);
  });
});

test("the log-out page can't be opened while the customer is logged in", async () => {
  answers = { UnauthenticatedGuard: false };
  const { navigation, router } = await open('/login/logout');
  await navigation;
  // A refused first navigation leaves the router at its initial address.
  expect(router.url).toBe('/');
});

test("the page for cookies can't be opened without a session", async () => {
  const { navigation, router } = await open('/login/cookie');
  await navigation;
  expect(router.url).toBe('/tmq/for-you');
});

// The numbers are the expected calls of `startLogin` and `start`. For example, `/nemid` is an
// outer route, which gets the background guard added and so expects 0 and 1, while `/error` is a
// blocking route without that guard and expects 0 and 0.
test.each([
  ['/login/disconnected', 0, 0],
  ['/login/logout', 0, 0],
  ['/error?id=1', 0, 0],
  ['/login/login-pincode', 1, 0],
  ['/nemid', 0, 1],
  ['/tmq/for-you', 0, 1],
])('%s starts the code for the login %i times, and all other code %i times', async (url, login, all) => {
  const { navigation, router } = await open(url);
  await navigation;
  expect(router.url).toBe(url);
  expect(startLoginBackground).toHaveBeenCalledTimes(login);
  expect(startBackground).toHaveBeenCalledTimes(all);
});

describe('behind the login', () => {
  test("no data is loaded if the customer isn't logged in", async () => {
    answers = { AuthGuard: false };
    const { navigation } = await open('/tmq/for-you');
    await navigation;
    expect(asked).toEqual(['AuthGuard']);
    expect(dispatched.filter((type) => !type.startsWith('@ngrx'))).toEqual([]);
  });

  test('data that all pages need is loaded only once', async () => {
    const { navigation, router } = await open('/tmq/for-you');
    await navigation;
    expect(asked).toEqual(names.slice(4));
    const loads = [
      '[OAuth] Authenticated Route Init',
      '[UserSettings] Get UserSettings',
      '[User Profile] Get User Profile',
    ];
    const loaded = () => dispatched.filter((type) => !type.startsWith('@ngrx'));
    await vi.waitFor(() => expect(loaded()).toEqual(loads));
    await router.navigateByUrl('/tmq/settings/profile');
    // Gives pending work a turn, so that a second load would be recorded before the last check.
    await new Promise((done) => setTimeout(done));
    expect(loaded()).toEqual(loads);
  });
});

// On the web, `menu/settings/profile` loses its first segment and keeps `?tab=1`. On the phone,
// `nowhere` matches no page and is moved below the menu. There the redirect no longer matches, so
// the address stays and there is no loop.
test.each([
  ['web', '/tmq/settings/profile?tab=1', '/tmq/settings/profile?tab=1'],
  ['web', '/tmq/menu/settings/profile?tab=1', '/tmq/settings/profile?tab=1'],
  ['phone', '/tmq/settings/profile?tab=1', '/tmq/menu/settings/profile?tab=1'],
  ['phone', '/tmq/for-you', '/tmq/for-you'],
  ['phone', '/tmq/for-you/micro/cards', '/tmq/for-you/micro/cards'],
  ['phone', '/tmq/menu/micro/cards', '/tmq/menu/micro/cards'],
  ['phone', '/tmq/menu/nowhere', '/tmq/menu/nowhere'],
  ['phone', '/tmq/nowhere', '/tmq/menu/nowhere'],
])('on the %s the address %s opens %s', async (platform, url, expected) => {
  const { navigation, router } = await open(url, platform === 'phone' ? phoneRoutes : webRoutes);
  await navigation;
  expect(router.url).toBe(expected);
});

// The catch-all route of the modal outlet reports the path and removes only that outlet from the
// address, so the page and `?tab=1` remain. `beforeEach` doesn't clear `trackError`, so the exact
// count also covers earlier tests.
test('a link to a modal that no longer exists opens only the page, and is reported', async () => {
  const { navigation, router } = await open('/tmq/for-you(modal:tmq/former-tour)?tab=1');
  await navigation;
  expect(router.url).toBe('/tmq/for-you?tab=1');
  expect(trackError).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ message: expect.stringContaining('tmq/former-tour') }),
    expect.anything(),
  );
});

test("the app opens the customer's start page when his settings are loaded", async () => {
  const { navigation, router } = await open('/');
  // The settings are dispatched only after the app has asked for them, while the start page still
  // waits. Awaiting the navigation first would end in the time limit.
  await vi.waitFor(() => expect(dispatched).toContain('[UserSettings] Get UserSettings'));
  const frontpage = { path: '/tmq/for-you' } as never;
  TestBed.inject(Store).dispatch(settingsLoaded({ payload: { frontpage, language: 'da', windowReload: false } }));
  await navigation;
  expect(router.url).toBe('/tmq/for-you');
});

// Nothing dispatches settings here, so after 500 ms the guard `openFrontpage` falls back to the
// default page.
test("the app opens the default start page if the settings don't load in time", async () => {
  const { navigation, router } = await open('/');
  await navigation;
  expect(router.url).toBe('/tmq/for-you');
});
