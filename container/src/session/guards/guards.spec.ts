/*
 * Tests the three session guards with real navigations of the router. A test prepares storage,
 * connection or clock, starts a session, opens a guarded address and compares where the router
 * ends up. A guard that refuses leaves the router where it was, so several tests visit another
 * page first to make a refusal visible. If the web bank is asked, the navigation waits for the
 * answer; such tests keep the promise, send the answer and only then await it.
 */
import { Component, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type CanActivate, provideRouter, Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { AuthSelectors, OAuthActions } from '../contract';
import { PROFILE, startSession } from '../testing';
import { LOGIN_SOURCE_KEY } from '../../boot/prefetch';
import { AuthGuard, OPENED_KEY } from './auth.guard';
import { ENROLLED_DEVICE_KEY, EnrolledDeviceGuard } from './enrolled-device.guard';
import { UnauthenticatedGuard } from './unauthenticated.guard';

@Component({ template: '' })
class Page {}

const phone = { platforms: ['hybrid'] };

/**
 * Puts the guard on one route only. The targets of its redirects, such as '/login', end on the
 * route without a guard.
 */
function start(guard: Type<CanActivate>, options: Parameters<typeof startSession>[0] = {}) {
  // The router takes the first route that matches, so '**' has to come last.
  const routes = [
    { path: 'guarded', component: Page, canActivate: [guard] },
    { path: '**', component: Page },
  ];
  const session = startSession({ ...options, providers: [provideRouter(routes)] });
  const router = TestBed.inject(Router);
  // A refusal doesn't reject: `navigateByUrl` resolves and the address stays as it was. After a
  // redirect the address is the target of the redirect.
  const open = async (url = '/guarded') => {
    await router.navigateByUrl(url);
    return router.url;
  };
  const logIn = () =>
    session.store.dispatch(OAuthActions.authorized({ token: session.createToken(), requestType: 'WEB_LOGIN' }));
  return { ...session, open, logIn };
}

test('a phone without a session opens the login', async () => {
  const { open, logIn } = start(AuthGuard, phone);
  expect(await open()).toBe('/login');
  logIn();
  // The refused attempt has stored '/guarded' as the opened page. It isn't used here, because the
  // guard goes back to a stored page only when '/tmq' is opened.
  expect(await open()).toBe('/guarded');
});

// The navigation itself is only refused. The fresh page comes from the log-out that the guard or
// the customer check dispatches, and its address differs between phone and browser.
test.each([
  ['a phone', phone, false, '/login'],
  ['a browser', {}, false, '/login/logout'],
  ['a browser that shares the session of the web bank', {}, true, '/login/logout'],
])('after the session of %s has expired, the next customer gets a new page', async (_, options, isWebPortal, page) => {
  vi.useFakeTimers();
  const { createToken, open, opened, request, store } = start(AuthGuard, options);
  await open('/elsewhere');
  store.dispatch(OAuthActions.authorized({ token: createToken({ isWebPortal }), requestType: 'WEB_LOGIN' }));
  // Moves the clock by ten minutes but fires no timers, so the guard is the one that finds the
  // expired token.
  vi.setSystemTime(Date.now() + 600_000);
  const refused = open();
  // Only the token from the web bank can still be prolonged, so only this row asks. The 401 means
  // that the web bank's session is over as well.
  if (isWebPortal) (await request('https://portal.')).flush('', { status: 401, statusText: 'Gone' });
  expect(await refused).toBe('/elsewhere');
  await vi.waitFor(() => expect(opened).toEqual([page]));
});

// The web bank names the same customer as the token, so a refusal can only come from the log-out.
test('a customer who logs out while the web bank is being asked is not logged in again', async () => {
  vi.useFakeTimers();
  const { answerWebBank, createToken, open, opened, store } = start(AuthGuard);
  await open('/elsewhere');
  const token = createToken({ isWebPortal: true, customer: 'karla' });
  store.dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
  vi.setSystemTime(Date.now() + 600_000);
  const refused = open();
  // Lets the guard's promises and the check's first timer run, so that the question is on its way
  // before the customer logs out.
  await vi.advanceTimersByTimeAsync(0);
  store.dispatch(OAuthActions.explicitLogout());
  await answerWebBank('karla');
  expect(await refused).toBe('/elsewhere');
  await vi.waitFor(() => expect(opened).toEqual(['/login/logout']));
  // With this value, an address typed later doesn't take over the web bank's session, even if that
  // session still exists.
  expect(localStorage.getItem(LOGIN_SOURCE_KEY)).toBe('none');
});

// The customer is logged in, which shows that the guard looks at the connection before it looks at
// the session.
test('without a connection a customer stays on his page', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  const { open, logIn } = start(AuthGuard, phone);
  logIn();
  // When the app starts, and at the end of a login, there is no page to stay on.
  expect(await open()).toBe('/login/disconnected');
  await open('/login/login-pincode');
  expect(await open()).toBe('/login/disconnected');
  // This address starts with '/tmq', so the guard returns false instead of redirecting to the page
  // for a lost connection.
  await open('/tmq/cards');
  expect(await open()).toBe('/tmq/cards');
});

test.each([
  [200, '/guarded', { isWebPortal: true, expiresIn: 180, customer: 'karla' }],
  [401, '/login', undefined],
])("a browser tries to use the web bank's session: %i", async (status, url, token) => {
  vi.useFakeTimers();
  const { open, request, store, telemetry } = start(AuthGuard);
  const opened = open();
  const asked = await request('https://portal.');
  // The portal has another origin, and without this flag the browser wouldn't send the web bank's
  // cookies there.
  expect(asked.request.withCredentials).toBe(true);
  asked.flush('', { status, statusText: `${status}` });
  if (token) {
    // Being busy is no refusal: only 401 is excluded from the retry, so the profile is requested a
    // second time and the login succeeds.
    (await request(PROFILE)).flush('', { status: 429, statusText: 'Busy' });
    (await request(PROFILE)).flush({ userPersonalId: 'karla' });
  }
  expect(await opened).toBe(url);
  const found = await firstValueFrom(store.select(AuthSelectors.getToken));
  // Having no session at the web bank is an ordinary visit, so the 401 must leave neither a token
  // nor an entry in the telemetry.
  if (token) expect(found).toMatchObject(token);
  else expect([found, telemetry]).toEqual([undefined, []]);
});

// Referrer and kind of navigation count together: the first two rows have the same referrer, but
// going back doesn't count as following the link.
test.each([
  ['its own link', 'https://portal.test.mirenta.example/overview', 'navigate', '/guarded'],
  ['the back key', 'https://portal.test.mirenta.example/overview', 'back_forward', '/login'],
  ['a link of others', 'https://portal.example/', 'navigate', '/login'],
  ['an address that was typed', '', 'navigate', '/login'],
])("after a log-out the web bank's session is used if the customer arrives by %s", async (_, referrer, type, url) => {
  localStorage.setItem(LOGIN_SOURCE_KEY, 'none');
  vi.spyOn(document, 'referrer', 'get').mockReturnValue(referrer);
  const { open, answerWebBank, window } = start(AuthGuard);
  // Has to be replaced before `open`, because the guard makes its decision during the navigation.
  window.performance.getEntriesByType = () => [{ type }];
  const opened = open();
  // In the other rows the web bank isn't asked, so there would be no request to answer.
  if (url === '/guarded') await answerWebBank('karla');
  expect(await opened).toBe(url);
});

test.each([
  ['has only closed his tab', 'web-bank', '/guarded'],
  ['has logged in at the issuer since', 'issuer', '/login'],
])('a typed address uses the web bank’s session if the customer %s', async (_, source, url) => {
  // The last activity was six minutes and one second ago in both rows, so only the stored login
  // source makes the difference.
  localStorage.setItem('dk.tmq.last-active', `${Date.now() - 361_000}`);
  localStorage.setItem(LOGIN_SOURCE_KEY, source);
  const { open, answerWebBank } = start(AuthGuard);
  const opened = open();
  if (url === '/guarded') await answerWebBank('karla');
  expect(await opened).toBe(url);
});

// In the first row the guard stores '/tmq/cards' when it refuses it, and opening '/tmq' after the
// login leads back there. In the second row '/tmq' is already stored and isn't overwritten, so the
// customer stays on the start page.
test.each([
  ['a link', undefined, '/tmq/cards'],
  ['going back after a log-out', '/tmq', '/tmq'],
])('opens the right page after the login, if a page was opened before by %s', async (_, remembered, url) => {
  if (remembered) sessionStorage.setItem(OPENED_KEY, remembered);
  // The login page has no guard here; otherwise the redirect to it would be refused and redirected
  // again.
  const pages = ['login', 'tmq', 'tmq/cards'].map((path) => ({
    path,
    component: Page,
    canActivate: path === 'login' ? [] : [AuthGuard],
  }));
  const { store, createToken } = startSession({ ...phone, providers: [provideRouter(pages)] });
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/tmq/cards');
  expect(router.url).toBe('/login');
  store.dispatch(OAuthActions.authorized({ token: createToken(), requestType: 'PIN_LOGIN' }));
  await router.navigateByUrl('/tmq');
  expect(router.url).toBe(url);
});

test("a customer with a session can't open the login pages", async () => {
  const { open, logIn } = start(UnauthenticatedGuard);
  expect(await open()).toBe('/guarded');
  logIn();
  // Leaves the guarded page first. Otherwise the address would be '/guarded' whether or not the
  // guard refuses.
  await open('/elsewhere');
  expect(await open()).toBe('/elsewhere');
});

// Unlike in the test before, no navigation has succeeded yet, so the guard has no page to stay on
// and redirects.
test('the address of a login page opens the app if the customer has a session', async () => {
  const { open, logIn } = start(UnauthenticatedGuard);
  logIn();
  expect(await open()).toBe('/tmq');
});

// The last row shows that the mark alone isn't enough: in a browser the guard lets the customer
// pass in spite of it.
test.each([
  ['phone', 'true', '/login/login-pincode'],
  ['phone', '', '/guarded'],
  ['browser', 'true', '/guarded'],
])('a %s whose enrolment is stored as "%s" opens %s', async (platform, mark, url) => {
  localStorage.setItem(ENROLLED_DEVICE_KEY, mark);
  const { open } = start(EnrolledDeviceGuard, platform === 'phone' ? phone : {});
  expect(await open()).toBe(url);
});
