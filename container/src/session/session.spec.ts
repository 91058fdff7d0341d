/*
 * Exercises the login session from outside: how it starts, is refreshed, is shared between tabs
 * and ends. A test usually builds an app with `startSession`, dispatches an `OAuthActions` action,
 * plays the issuer, web bank or phone by answering requests, and then checks the opened addresses,
 * dispatched actions or stored token. State passes from one simulated page to the next through
 * `sessionStorage`, `localStorage` and the clock, while `TestBed.resetTestingModule()` discards
 * the services as a reload would. Calls that wait for the discovery document have to be started
 * first, then answered, and awaited last, or the test would wait forever.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { ORDERS_UNDER_WAY_KEY } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { CustomerProfileActions, ENVIRONMENT, Go } from '../core/contract';
import { OAuthMockEffects } from '../mock/oauth-mock.effects';
import { AuthService } from './auth.service';
import { AuthSelectors, LoginReason, OAuthActions, OAuthToken, RefreshTokenService } from './contract';
import { CustomerCheck } from './customer-check.service';
import { OAUTH_CONFIG } from './oauth-config';
import { OAuthEffects } from './oauth.effects';
import { discoveryDocument, issuer, PROFILE, startSession } from './testing';
import { LOGOUT_TIME_KEY, TokenStorageService } from './token-storage.service';
import { LoginRefusedError, WebLoginService } from './web-login/web-login.service';

/**
 * Spread into the options of `startSession` to run a test as the app on a phone, where token
 * requests go to `answerPhone` instead of the browser's login.
 */
const phone = { platforms: ['hybrid', 'ios'] };
/**
 * Has no `refresh_token`, so a test that uses this answer also shows what happens to the refresh
 * token that the session already had.
 */
const answerToken = async () => JSON.stringify({ access_token: 'fresh', expires_in: 600 });
/** Fails like a request on the phone. */
const refuse = async (status: number, body: string): Promise<string> => {
  // The body is a Blob, whose text can only be read asynchronously. Code under test has to do that
  // before it can tell `invalid_grant` from an outage or report the text "broken".
  throw { status, error: new Blob([body]) };
};

/**
 * Takes the value that the store has at this moment and doesn't wait for a change. Where the end
 * of a session arrives asynchronously, the call has to be repeated in `vi.waitFor`.
 */
const isLoggedIn = ({ store }: ReturnType<typeof startSession>) =>
  firstValueFrom(store.select(AuthSelectors.getIsAuthenticated));

// A web token lives 180 seconds and the end is exclusive: at 179,999 ms it is still returned, at
// 180,000 ms the answer is null.
test('a token is valid until it expires, and invalid tokens are not stored', async () => {
  vi.useFakeTimers();
  startSession();
  const tokens = TestBed.inject(TokenStorageService);
  const token = OAuthToken.createWebToken('i', 'c');
  const read = () => firstValueFrom(tokens.get('i', 'c'));
  tokens.store(token);
  vi.advanceTimersByTime(179_999);
  expect(await read()).toEqual(token);
  vi.advanceTimersByTime(1);
  expect(await read()).toBeNull();
  // Empties the tab first, so that the length below counts nothing but what the next two calls
  // write: one token that has expired and one that has no expiry time. Neither may leave an entry.
  sessionStorage.clear();
  tokens.store(token);
  tokens.store(OAuthToken.create({ issuer: 'i', clientId: 'c', accessToken: 'a' }));
  expect(sessionStorage).toHaveLength(0);
  // Truncated JSON must read as "no token". An exception here would break the stream for whoever
  // reads the token.
  sessionStorage.setItem('token_i_c', '{');
  expect(await read()).toBeNull();
});

test('a token from the future has ended, so that a log-out works after the clock was turned back', async () => {
  const session = startSession();
  session.store.dispatch(OAuthActions.authorized({ token: session.createToken(), requestType: 'WEB_LOGIN' }));
  // The login is now an hour in the future, and the log-out written below is an hour older than
  // it. Comparing the two times alone would take the log-out for one from before the login and
  // ignore it. Without fake timers this call changes just the date, so `vi.waitFor` still polls in
  // real time.
  vi.setSystemTime(Date.now() - 3_600_000);
  localStorage.setItem(LOGOUT_TIME_KEY, `${Date.now()}`);
  // Browsers send `storage` events to the other documents of an origin, not to the one that wrote.
  // The test therefore has to dispatch the event itself to play the other tab.
  session.window.dispatchEvent(new StorageEvent('storage', { key: LOGOUT_TIME_KEY }));
  await vi.waitFor(() => expect(session.opened).toEqual(['/login/logout']));
});

test("a log-out from the future doesn't end a later session", async () => {
  vi.useFakeTimers();
  localStorage.setItem(LOGOUT_TIME_KEY, `${Date.now() + 60_000}`);
  const session = startSession();
  session.store.dispatch(OAuthActions.authorized({ token: session.createToken(), requestType: 'WEB_LOGIN' }));
  // The stored log-out is now 1 ms old and 60 seconds later than the login, so by its time it
  // looks like a real one. The token has to survive all the same, because the entry was there
  // before the session began.
  vi.setSystemTime(Date.now() + 60_001);
  expect(await session.storedToken()).not.toBeNull();
});

test.each([
  [['desktop'], 'https://own.example', `${window.location.origin}/nemid`],
  [['hybrid'], undefined, 'https://app.test.mirenta.example/login'],
])('%s: the issuer and its return address', (platforms, issuer, redirectUri) => {
  // Takes `oauth` out of the environment so that it can be put back with an override for the
  // current host name. The desktop row must use that override. The hybrid row expects
  // `issuerNative`, which shows that the override doesn't reach the phone.
  const { oauth, ...environment } = stagingEnvironment(bank);
  const issuerWebOverride = { [window.location.hostname]: 'https://own.example' };
  const useValue = { ...environment, oauth: { ...oauth, issuerWebOverride } };
  startSession({ platforms, providers: [{ provide: ENVIRONMENT, useValue }] });
  expect(TestBed.inject(OAUTH_CONFIG)).toMatchObject({ issuer: issuer ?? oauth.issuerNative, redirectUri });
});

test('the first page after a log-out shows the interrupted orders once', async () => {
  sessionStorage.setItem(ORDERS_UNDER_WAY_KEY, '[{"name":"Overførsel"}]');
  startSession({ providers: [provideRouter([{ path: '**', children: [] }])] });
  const { alerts } = TestBed.inject(FakeOverlays);
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/login/logout');
  expect(alerts.map(({ config }) => config.title)).toEqual(['Overførsel']);
  // The second navigation must not add an alert: the count stays at 1 although the app is still
  // the same one that read the entry.
  await router.navigateByUrl('/login');
  expect(alerts).toHaveLength(1);
});

test('the session continues after a reload', async () => {
  const before = startSession();
  before.store.dispatch(OAuthActions.authorized({ token: before.createToken(), requestType: 'ENROLLMENT' }));
  // The store and all services are gone after this, but `sessionStorage` remains, as in a reload.
  // The second `startSession` can know of the login only from there.
  TestBed.resetTestingModule();
  expect(await isLoggedIn(startSession())).toBe(true);
});

test('refreshes a token before it expires, and retries after a failure', async () => {
  vi.useFakeTimers();
  let isOnline = false;
  const answerPhone = () => (isOnline ? answerToken() : refuse(0, 'offline'));
  const session = startSession({ ...phone, answerPhone });
  session.store.dispatch(OAuthActions.authorized({ token: session.createToken(), requestType: 'PIN_LOGIN' }));
  // The refresh is due after 85% of the lifetime. For a token of 600 seconds that is 510,000 ms,
  // so at 509,999 ms nothing may have begun, and the next millisecond starts it.
  await vi.advanceTimersByTimeAsync(0.85 * 600_000 - 1);
  expect(session.dispatched()).not.toContain(OAuthActions.beginTokenRefresh.type);
  await vi.advanceTimersByTimeAsync(1);
  await session.answerDiscovery();
  await vi.advanceTimersByTimeAsync(100);
  // The failed attempt has to end as an error response and leave the session alive, or there would
  // be nothing to retry with.
  expect(session.dispatched().at(-1)).toBe(OAuthActions.authorizationErrorResponse.type);
  isOnline = true;
  // Ten seconds are enough for the next attempt. The new access token replaces the old one, while
  // the refresh token is kept, since the answer doesn't contain another.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await session.storedToken()).toMatchObject({ accessToken: 'fresh', refreshToken: 'refresh' });
});

test.each([
  ['is prolonged while the customer is here', 'karla', true],
  ['ends when it has become another customer’s', 'jonas', false],
])('the session of the web bank %s', async (_, customer, goesOn) => {
  vi.useFakeTimers();
  const session = startSession();
  const token = session.createToken({ isWebPortal: true, expiresIn: 180, customer: 'karla' });
  session.store.dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
  // 85% of 180 seconds is 153 seconds, when the session asks the web bank who is logged in.
  // Another 100 seconds lead to 253, well past the first expiry at 180, so a customer who is still
  // logged in then has a prolonged token.
  await vi.advanceTimersByTimeAsync(153_000);
  await session.answerWebBank(customer);
  await vi.advanceTimersByTimeAsync(100_000);
  expect(await isLoggedIn(session)).toBe(goesOn);
});

const gone = { status: 401, statusText: 'Gone' };

// A 401 for the profile alone doesn't end the session; it first leads to a refresh at the web
// bank. If that also answers 401, the end is certain. Any other failure proves nothing, so the
// profile is requested once more, and its second 401 decides.
test.each([401, 403, 404, 500, 0])('the session ends if the web bank has ended its own: %i', async (status) => {
  const session = startSession();
  const token = session.createToken({ isWebPortal: true, customer: 'karla' });
  session.store.dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
  TestBed.inject(CustomerCheck).checkCustomer();
  (await session.request(PROFILE)).flush('', gone);
  const refresh = await session.request('https://portal.');
  // The browser reports a redirect to the login page as a network error.
  if (status) refresh.flush('', { status, statusText: 'No' });
  else refresh.error(new ProgressEvent('error'));
  // After a 401 from the refresh no second profile request comes, and waiting for one here would
  // hang the test.
  if (status !== 401) (await session.request(PROFILE)).flush('', gone);
  await vi.waitFor(() => expect(session.dispatched()).toContain(OAuthActions.logout.type));
});

test.each([
  ['the same customer', 'karla', []],
  ['another customer', 'jonas', ['/login/logout']],
])('hides the page until the web bank, which is busy for a while, names %s', async (_, userPersonalId, opened) => {
  vi.useFakeTimers();
  const session = startSession();
  const token = session.createToken({ isWebPortal: true, customer: 'karla' });
  session.store.dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
  const field = document.body.appendChild(document.createElement('input'));
  field.focus();
  const cover = () => document.querySelector('p[role=alert]')?.textContent;
  session.window.dispatchEvent(new Event('focus'));
  // A set keeps each text once, in the order of its first appearance. If the cover vanished
  // between two attempts, `undefined` would become a third member and the comparison below would
  // fail.
  const seen = new Set();
  // None of these answers says who the customer is, not even the 403. Each must lead to another
  // request with the cover in place, over 12 seconds in all, during which the text changes to the
  // one for a slow answer.
  for (const status of [429, 403, 503, 0, 429, 504]) {
    const asked = await session.request(PROFILE);
    if (status) asked.flush('', { status, statusText: 'Busy' });
    else asked.error(new ProgressEvent('error'));
    await vi.advanceTimersByTimeAsync(2000);
    seen.add(cover());
  }
  expect([...seen]).toEqual(['page-cover.text', 'page-cover.slow']);
  // Being covered neither ends the session nor takes the focus from the field, so the customer can
  // go on typing where he was.
  expect([session.opened, document.activeElement]).toEqual([[], field]);
  (await session.request(PROFILE)).flush({ userPersonalId });
  // The cover goes in both cases. What differs is that a foreign name also opens the log-out page.
  await vi.waitFor(() => expect([cover(), session.opened]).toEqual([undefined, opened]));
});

test.each([
  ['does not answer', undefined],
  ['has another name in the document', { ...issuer, issuer: 'https://evil.example' }],
])('the discovery document is loaded again if the issuer %s', async (_, answer) => {
  vi.useFakeTimers();
  const session = startSession();
  const read = () => firstValueFrom(TestBed.inject(AuthService).getDiscoveryDocument());
  // The expectation is attached before the answer arrives. Otherwise the promise could reject
  // while nobody handles it, which the test runner reports as an error.
  const first = expect(read()).rejects.toBeDefined();
  const asked = await session.request(TestBed.inject(OAUTH_CONFIG).issuer);
  // A document with a foreign issuer name is refused at once, whereas silence has to be given up
  // after at most 30 seconds.
  if (answer) asked.flush(answer);
  else await vi.advanceTimersByTimeAsync(30_000);
  await first;
  // This read must cause a new request. If the failed result were kept for later callers,
  // `answerDiscovery` would find nothing to answer.
  const second = read();
  await session.answerDiscovery();
  expect(await second).toEqual(discoveryDocument());
});

test("refuses a token without an expiry time, and doesn't request it repeatedly", async () => {
  const answerPhone = vi.fn(async () => JSON.stringify({ access_token: 'fresh' }));
  const session = startSession({ ...phone, answerPhone });
  session.store.dispatch(OAuthActions.authorized({ token: session.createToken(), requestType: 'PIN_LOGIN' }));
  const refreshed = firstValueFrom(TestBed.inject(RefreshTokenService).refreshTokenBeforeCall());
  // The refresh waits for the discovery document, and its rejection needs a handler from the
  // start, so both have to run side by side. Afterwards the earlier token is still stored, because
  // the refused one must not replace it.
  await Promise.all([session.answerDiscovery(), expect(refreshed).rejects.toBeDefined()]);
  expect(await session.storedToken()).toMatchObject({ accessToken: 'access' });
});

// The default token lives 600 seconds, so 601 is past its expiry, whereas 361 is within it but
// beyond the permitted inactivity. In the last row the token of 180 seconds has expired after 181,
// yet the customer was not away too long. Only then may the login go without `prompt=login`, so
// that the issuer can continue without asking him again.
test.each([
  ['expired', 601_000, {}, 'login'],
  ['timed out', 361_000, {}, 'login'],
  ['timed out, at the web bank', 361_000, { isWebPortal: true }, 'login'],
  ['expired here, and may continue at the web bank', 181_000, { isWebPortal: true, expiresIn: 180 }, null],
])('a page is opened without the session that has %s', async (_, ms, fields, prompt) => {
  // Replaces nothing but the date. Timers stay real, so the asynchronous steps proceed without
  // being advanced by hand.
  vi.useFakeTimers({ toFake: ['Date'] });
  const before = startSession();
  before.store.dispatch(OAuthActions.authorized({ token: before.createToken(fields), requestType: 'WEB_LOGIN' }));
  // Data of the former customer, which the next start has to remove along with the dead token. The
  // constant is declared further down, which works because the tests run after the whole module
  // has been evaluated.
  leftovers.forEach((key) => sessionStorage.setItem(key, 'Karla'));
  TestBed.resetTestingModule();
  vi.setSystemTime(Date.now() + ms);

  const after = startSession();
  expect(await isLoggedIn(after)).toBe(false);
  expect({ ...sessionStorage }).toEqual(atStart);
  // The address can't be built before the discovery document is there, so the promise is awaited
  // only after the answer.
  const begun = TestBed.inject(WebLoginService).begin(false);
  await after.answerDiscovery();
  expect(new URL(await begun).searchParams.get('prompt')).toBe(prompt);
});

test('one refresh is enough for all callers', async () => {
  const answerPhone = vi.fn(answerToken);
  const session = startSession({ ...phone, answerPhone });
  session.store.dispatch(OAuthActions.authorized({ token: session.createToken(), requestType: 'PIN_LOGIN' }));
  const refresh = () => firstValueFrom(TestBed.inject(RefreshTokenService).refreshTokenBeforeCall());
  // Both calls start before the discovery document is answered, so the second finds the first
  // refresh still under way and has to join it. A request of its own would make the count 2.
  const answers = Promise.all([refresh(), refresh()]);
  await session.answerDiscovery();
  expect(await answers).toEqual(['OK', 'OK']);
  expect(answerPhone).toHaveBeenCalledOnce();
});

test("a phone that can't refresh its token uses it until it expires", async () => {
  vi.useFakeTimers();
  const session = startSession(phone);
  const token = session.createToken({ refreshToken: undefined });
  session.store.dispatch(OAuthActions.authorized({ token, requestType: 'PIN_LOGIN' }));
  const refresh = () => firstValueFrom(TestBed.inject(RefreshTokenService).refreshTokenBeforeCall());
  // 599 seconds are past the usual refresh at 510, but without a refresh token none may begin.
  // Callers still get "OK" because the token has a second left. At 600 it has ended, and the next
  // call is rejected and logs the customer out.
  await vi.advanceTimersByTimeAsync(599_000);
  expect(session.dispatched()).not.toContain(OAuthActions.beginTokenRefresh.type);
  expect(await refresh()).toBe('OK');
  await vi.advanceTimersByTimeAsync(1000);
  await expect(refresh()).rejects.toBeDefined();
  expect(session.dispatched()).toContain(OAuthActions.logout.type);
});

test.each([
  ['unreachable issuer', 503, '', false],
  ['issuer that refuses', 400, '{"error":"invalid_grant"}', true],
  ['issuer that has removed the phone', 401, '{"error":"invalid_client"}', true],
])('%s fails the waiting call', async (_, status, body, endsSession) => {
  // The waiting call fails in all three cases, but only an OAuth error from the issuer is final.
  // With a 503 the session goes on, as the issuer may be back for the next attempt.
  const session = startSession({ ...phone, answerPhone: () => refuse(status, body) });
  session.store.dispatch(OAuthActions.authorized({ token: session.createToken(), requestType: 'PIN_LOGIN' }));
  const answer = firstValueFrom(TestBed.inject(RefreshTokenService).refreshTokenBeforeCall());
  await Promise.all([session.answerDiscovery(), expect(answer).rejects.toBeDefined()]);
  expect(session.dispatched().includes(OAuthActions.logout.type)).toBe(endsSession);
});

test.each([
  ['temporarily_unavailable', false],
  ['server_error', false],
  ['login_required', true],
])('a refresh in a browser that fails with "%s" ends the session: %s', async (error, endsSession) => {
  const session = startSession();
  // Has to be in place before the refresh starts. With it no request for the discovery document
  // needs an answer. The first two error codes are temporary and leave the session alone;
  // `login_required` means that the issuer has no login left.
  vi.spyOn(TestBed.inject(WebLoginService), 'refresh').mockRejectedValue(new LoginRefusedError(error));
  session.store.dispatch(OAuthActions.authorized({ token: session.createToken(), requestType: 'WEB_LOGIN' }));
  const answer = firstValueFrom(TestBed.inject(RefreshTokenService).refreshTokenBeforeCall());
  await expect(answer).rejects.toBeDefined();
  expect(session.dispatched().includes(OAuthActions.logout.type)).toBe(endsSession);
});

test.each([
  ['access_denied', '/login'],
  ['server_error', '/login/auth-error'],
])('a login that fails with "%s" opens %s', async (error, page) => {
  const { store } = startSession();
  // Subscribes before the dispatch, since `Actions` doesn't replay what has already passed.
  const opened = firstValueFrom(TestBed.inject(Actions).pipe(ofType<Go>(Go.type)));
  vi.spyOn(TestBed.inject(WebLoginService), 'finish').mockRejectedValue(new LoginRefusedError(error));
  store.dispatch(OAuthActions.authorizationResponse({ responseUri: '', cookies: [] }));
  expect((await opened).payload.commands).toEqual([page]);
});

test('the empty token of mock mode answers waiting callers and changes nothing else', async () => {
  const session = startSession({ providers: [{ provide: OAuthEffects, useClass: OAuthMockEffects }] });
  session.store.dispatch(OAuthActions.initializeAuthorization());
  expect(await firstValueFrom(TestBed.inject(RefreshTokenService).refreshTokenBeforeCall())).toBe('OK');
  expect(await isLoggedIn(session)).toBe(true);
});

// --- The end ---------------------------------------------------------------------------------------------------------

/** Data that any folder of the app has stored in the tab. */
const leftovers = ['dk.tmq.profile', 'dk.tmq.loan-order', 'a key that the session does not know'];
/** The only entry that the next customer finds: the page after his login. */
const atStart = { 'dk.tmq.opened-address': '/tmq' };

// The customer's own log-out and the time-out also end the login at the issuer. A session that the
// gateway has ended, or that belongs to the web bank, goes straight to the log-out page.
test.each([
  ['by the customer', OAuthActions.explicitLogout(), false, issuer.end_session_endpoint],
  ['by inactivity', OAuthActions.timeoutLogout(), false, issuer.end_session_endpoint],
  ['by the gateway', OAuthActions.logout(), false, '/login/logout'],
  ['by the customer, of the web bank', OAuthActions.explicitLogout(), true, '/login/logout'],
])('a session in a browser ends %s', async (_, action, isWebPortal, page) => {
  const session = startSession();
  const { store, opened } = session;
  leftovers.forEach((key) => sessionStorage.setItem(key, 'Karla'));
  const token = session.createToken({ isWebPortal, idToken: 'id-token' });
  store.dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
  const alert = TestBed.inject(FakeOverlays).showAlert({ title: 'Open', okBtn: 'OK' });

  store.dispatch(action);
  // A second end must not open a second page or replace the address chosen by the first, hence the
  // length of 1 below.
  store.dispatch(OAuthActions.logout()); // caused by the answer to an earlier request
  // In the other cases the discovery document isn't needed to find the address, so there may be no
  // request to answer.
  if (page === issuer.end_session_endpoint) await session.answerDiscovery();
  await vi.waitFor(() => expect(opened).toHaveLength(1));
  expect(opened[0].split('?')[0]).toBe(page);
  expect(opened[0]).not.toContain(token.idToken); // addresses are stored in histories and logs
  // The open dialog is closed with the answer "no", so that its caller isn't left waiting and
  // nothing stays visible.
  expect(await alert).toBe(false);
  expect({ ...sessionStorage }).toEqual(atStart);
  expect(session.dispatched()).toContain(CustomerProfileActions.clearCachedProfile.type);
  await vi.waitFor(async () => expect(await isLoggedIn(session)).toBe(false));
});

test.each([
  ['log-out', OAuthActions.explicitLogout()],
  ['time-out', OAuthActions.timeoutLogout()],
])('a %s in one tab ends the sessions of all tabs, and a copied tab has none', async (_, action) => {
  const first = startSession();
  // The login is dated a second back so that the times below have a clear order: 2 seconds ago is
  // before it, the log-out after it.
  const token = first.createToken({ timestamp: Date.now() - 1000 });
  first.store.dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
  // Browsers copy `sessionStorage` when a tab is duplicated, including the token. This copy is put
  // back twice: as the second tab, and once more after the log-out.
  const copy = { ...sessionStorage };
  first.store.dispatch(action);
  await first.answerDiscovery();
  await vi.waitFor(() => expect(first.opened).toHaveLength(1));
  const loggedOutAt = localStorage.getItem(LOGOUT_TIME_KEY)!;
  // The second tab has to start without knowing of the log-out, or it would end before the two
  // times that it should ignore are tried.
  localStorage.clear();
  TestBed.resetTestingModule();

  Object.assign(sessionStorage, copy);
  const other = startSession();
  const hear = (time: number | string) => {
    localStorage.setItem(LOGOUT_TIME_KEY, `${time}`);
    other.window.dispatchEvent(new StorageEvent('storage', { key: LOGOUT_TIME_KEY }));
  };
  hear(Date.now() + 60_000); // from a wrong clock
  hear(Date.now() - 2000); // from before this login
  expect(await other.storedToken()).toEqual(token);
  expect(other.dispatched()).not.toContain(OAuthActions.logout.type);

  hear(loggedOutAt);
  await vi.waitFor(() => expect(other.opened).toEqual(['/login/logout']));
  // The token returns unexpired, but its login is older than the stored log-out, and that alone
  // must make it unreadable.
  Object.assign(sessionStorage, copy);
  expect(await other.storedToken()).toBeNull();
});

test("a session that the bank has ended doesn't continue in a page that the browser restores", async () => {
  const former = startSession();
  const token = former.createToken({ timestamp: Date.now() - 1000 });
  // The same login with a newer token, as after a refresh. The end is recorded for the login, so
  // it must also apply to the older token that the restored page still holds.
  const refreshed = former.createToken({ login: token.login });
  former.store.dispatch(OAuthActions.authorized({ token: refreshed, requestType: 'WEB_LOGIN' }));
  former.store.dispatch(OAuthActions.logout());
  await vi.waitFor(() => expect(former.opened).toHaveLength(1));
  TestBed.resetTestingModule();

  const earlier = startSession();
  earlier.store.dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
  // No `storage` event is sent here. Showing the page again is what has to trigger the check.
  earlier.window.dispatchEvent(new Event('pageshow'));
  await vi.waitFor(() => expect(earlier.opened).toEqual(['/login/logout']));
});

test("the end of one session doesn't affect those in other tabs", async () => {
  const first = startSession();
  const other = first.createToken({ customer: 'jonas' });
  const token = first.createToken({ isWebPortal: true, customer: 'karla' });
  first.store.dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
  first.store.dispatch(OAuthActions.logout());
  await vi.waitFor(() => expect(first.opened).toHaveLength(1));
  const tokens = TestBed.inject(TokenStorageService);
  // A log-out by the gateway concerns one login, unlike the customer's own log-out, which ends the
  // sessions of all tabs.
  expect([tokens.isEnded(token), tokens.isEnded(other)]).toEqual([true, false]);
});

test.each([
  ['is still loading is not reloaded', false, []],
  ['the browser restores is reloaded', true, ['the same page']],
])('after a log-out a page that %s', async (_, persisted, loaded) => {
  const session = startSession();
  session.store.dispatch(OAuthActions.authorized({ token: session.createToken(), requestType: 'WEB_LOGIN' }));
  session.store.dispatch(OAuthActions.logout());
  // `persisted` is true when the browser takes the page from its back/forward cache. Such a page
  // would show the old content, so it is reloaded; reloading one that is still loading would
  // disturb the navigation that is under way.
  session.window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted }));
  await vi.waitFor(() => expect(session.opened).toEqual([...loaded, '/login/logout']));
});

test('a log-out without a connection is shown at once, and the next page loads when there is a connection', async () => {
  await import('./login/pages/logout.component'); // the first page after the login loads it in advance
  vi.useFakeTimers();
  const session = startSession();
  session.store.dispatch(OAuthActions.authorized({ token: session.createToken(), requestType: 'WEB_LOGIN' }));
  document.body.append('Karla');
  // Browsers reject `fetch` with a TypeError when there is no connection. For a whole minute
  // nothing may be opened, since a failed navigation would replace the log-out page with the
  // browser's error page.
  session.window.fetch = () => Promise.reject(new TypeError('Failed to fetch'));
  session.store.dispatch(OAuthActions.timeoutLogout());
  await vi.advanceTimersByTimeAsync(60_000);
  // The exact comparison also proves that "Karla" has gone: the body holds nothing but the title
  // and subtitle of the log-out page.
  expect(document.body.textContent?.trim()).toBe('logout.titlelogout.subtitle');
  expect(session.opened).toEqual([]);
  session.window.fetch = async () => new Response();
  session.window.dispatchEvent(new Event('online'));
  await session.answerDiscovery();
  await vi.waitFor(() => expect(session.opened).toHaveLength(1));
});

test('a session also ends without a network', async () => {
  vi.useFakeTimers();
  // This promise never settles, so an end that waited for the issuer's answer would never open the
  // login page. The token has to be gone before any answer.
  const session = startSession({ ...phone, answerPhone: () => new Promise(() => undefined) });
  session.store.dispatch(OAuthActions.authorized({ token: session.createToken(), requestType: 'PIN_LOGIN' }));
  session.store.dispatch(OAuthActions.explicitLogout());
  expect(await session.storedToken()).toBeNull();
  // With fake timers `vi.waitFor` advances the clock itself at each poll, so time limits in the
  // log-out can pass here.
  await vi.waitFor(() => expect(session.opened).toEqual(['/login']));
  // The back button can't show the page again either.
  document.body.append('Karla');
  session.window.dispatchEvent(new Event('pagehide'));
  expect(document.body.textContent).toBe('');
});

test("late answers can't restore a session that has ended", async () => {
  const answerPhone = vi.fn(answerToken);
  const session = startSession({ ...phone, answerPhone });
  const token = session.createToken();
  session.store.dispatch(OAuthActions.authorized({ token, requestType: 'PIN_LOGIN' }));
  session.store.dispatch(OAuthActions.explicitLogout());
  // The refresh begins when the session has already ended. Even with the discovery document
  // answered it must not lead to `tokenRefreshed`, which would bring the token back.
  session.store.dispatch(OAuthActions.beginTokenRefresh()); // for a payment that was about to be sent
  await session.answerDiscovery();
  await vi.waitFor(() => expect(session.opened).toEqual(['/login']));
  expect(session.dispatched()).not.toContain(OAuthActions.tokenRefreshed.type);

  // Plays code that still writes after the clean-up. Leaving the page has to clear the tab again,
  // keeping the first address and the reason for the log-out, which the login page can then read.
  TestBed.inject(TokenStorageService).store(token);
  sessionStorage.setItem('dk.tmq.profile', 'Karla');
  session.window.dispatchEvent(new Event('pagehide'));
  expect({ ...sessionStorage }).toEqual({ ...atStart, [LoginReason.key]: LoginReason.explicitLogout });
});

test('a phone ends the session at the issuer, and sends its secret only with the requests that need it', async () => {
  const sent: string[] = [];
  const session = startSession({
    ...phone,
    answerPhone: async ({ url, headers, body }) => {
      // Records address, credentials and body as one line, with "-" for a request without an
      // `Authorization` header.
      sent.push(`${url} ${headers['Authorization'] ?? '-'} ${body}`);
      // One revocation fails on purpose. The other requests and the opening of the login page must
      // not depend on it. The body for the refresh token doesn't contain "access_token", so that
      // one succeeds.
      return body.includes('access_token') ? refuse(500, 'broken') : '';
    },
  });
  session.store.dispatch(OAuthActions.authorized({ token: session.createToken(), requestType: 'PIN_LOGIN' }));
  session.store.dispatch(OAuthActions.logout());
  const documents = await session.request(TestBed.inject(OAUTH_CONFIG).issuer);
  documents.flush(discoveryDocument());
  await vi.waitFor(() => expect(session.opened).toEqual(['/login']));
  const secret = `Basic ${btoa('device:secret')}`;
  // Sorted because the order in which the requests leave doesn't matter. Both revocations carry
  // the Basic credentials, and the end of the session at the issuer goes without them and with an
  // empty body.
  expect(sent.sort()).toEqual([
    `${issuer.end_session_endpoint} - `,
    `${issuer.revocation_endpoint} ${secret} token=access&token_type_hint=access_token`,
    `${issuer.revocation_endpoint} ${secret} token=refresh&token_type_hint=refresh_token`,
  ]);
  expect(session.telemetry).toContain('Revoke access_token failed:500:broken');
});
