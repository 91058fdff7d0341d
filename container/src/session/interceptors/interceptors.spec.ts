/*
 * Tests the interceptor that adds the credentials and the one that reacts to refused requests.
 * Both are called directly with a fake handler, whose calls show what would have been sent and
 * whose result plays the server's answer. The session comes from actions dispatched to the store,
 * so a test that needs one logs in before it intercepts. Questions to the web bank about its
 * customer take another way: they wait in the HTTP testing backend until the test answers them,
 * which lets a test choose the order of events.
 */
import { HttpErrorResponse, HttpEventType, HttpHeaders, HttpRequest, HttpResponse } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { mockEnvironment, stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { firstValueFrom, NEVER, of, throwError } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { AUTH_TOKEN_INTERCEPTOR, ENVIRONMENT, UNAUTHORIZED_INTERCEPTOR } from '../../core/contract';
import { OAuthActions } from '../contract';
import { PROFILE, startSession } from '../testing';

const request = (url = '/cvx/general/name') => new HttpRequest('GET', url);

test.each([
  ['a token', {}, 'Bearer access', false],
  ['a session of the web bank', { isWebPortal: true }, null, true],
])('a request with %s', (_, fields, authorization, withCredentials) => {
  const { store, createToken } = startSession();
  TestBed.inject(TranslateService).use('en');
  store.dispatch(OAuthActions.authorized({ token: createToken(fields), requestType: 'WEB_LOGIN' }));
  // Never answers, because only the request that reaches the handler matters.
  const handle = vi.fn((_request: HttpRequest<unknown>) => NEVER);
  // The flag is set beforehand, so the first row proves that the interceptor removes it when there
  // is a token.
  TestBed.inject(AUTH_TOKEN_INTERCEPTOR)
    .intercept(request().clone({ withCredentials: true }), { handle })
    .subscribe();
  // Nothing has answered the customer check yet. A request that reads is passed on at once, and
  // only its answer has to wait.
  const sent = handle.mock.lastCall![0];
  expect(sent.headers.get('Authorization')).toBe(authorization);
  expect(sent.headers.get('Accept-Language')).toBe('en');
  expect(sent.withCredentials).toBe(withCredentials);
});

// The token belongs to 'karla'. If the web bank names 'jonas', the POST never reaches the handler
// and gets 403, while the GET is sent once but its answer is replaced by 401.
test.each([
  ['karla', 'POST', 1, HttpEventType.Response],
  ['jonas', 'POST', 0, 403],
  ['karla', 'GET', 1, HttpEventType.Response],
  ['jonas', 'GET', 1, 401],
])(
  'if the web bank’s session belongs to %s, a %s is sent %i times and gets status %i',
  async (userPersonalId, method, count, end) => {
    const session = startSession();
    const token = session.createToken({ isWebPortal: true, customer: 'karla' });
    session.store.dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
    const handle = vi.fn((_request: HttpRequest<unknown>) => of(new HttpResponse()));
    const sent = new HttpRequest<unknown>(method, '/cvx/order', null);
    // Reduces both outcomes to one number: the type of the event, or the status of the error. The
    // response type is 4, so it can't be mistaken for a status.
    const answer = firstValueFrom(TestBed.inject(AUTH_TOKEN_INTERCEPTOR).intercept(sent, { handle }))
      .then(({ type }) => type)
      .catch(({ status }: HttpErrorResponse) => status);
    (await session.request(PROFILE)).flush({ userPersonalId });
    expect(await answer).toBe(end);
    expect(handle).toHaveBeenCalledTimes(count);
  },
);

test('while the web bank is busy, answers are held back and orders are refused without being sent', async () => {
  vi.useFakeTimers();
  const session = startSession();
  const token = session.createToken({ isWebPortal: true, customer: 'karla' });
  session.store.dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
  const handle = vi.fn((_request: HttpRequest<unknown>) => of(new HttpResponse()));
  const ends: unknown[] = [];
  for (const method of ['GET', 'POST'])
    TestBed.inject(AUTH_TOKEN_INTERCEPTOR)
      .intercept(new HttpRequest<unknown>(method, '/cvx/order', null), { handle })
      .subscribe({ next: () => ends.push(method), error: ({ status }) => ends.push(status) });
  // Longer than the 10 seconds that an order waits, so the POST has been given up. A read has no
  // such limit and is still waiting.
  await vi.advanceTimersByTimeAsync(12_000);
  expect(ends).toEqual([403]);
  expect(handle.mock.calls.map(([{ method }]) => method)).toEqual(['GET']);
  // The question is repeated every 2 seconds without cancelling the earlier ones, so several have
  // piled up. The order's check ended after 10 seconds and dropped its own; the last question is
  // newer and still wanted. One answer is enough to release the read.
  const asked = TestBed.inject(HttpTestingController).match(({ url }) => url.startsWith(PROFILE));
  asked.at(-1)!.flush({ userPersonalId: 'karla' });
  expect(ends).toEqual([403, 'GET']);
});

// The read and the order each ask for themselves. If the order relied on the read's check, the
// late answer 'karla' would let it through although 'jonas' has logged in by now.
test("a slow answer about the previous customer doesn't allow an order of the next one", async () => {
  const session = startSession();
  const token = session.createToken({ isWebPortal: true, customer: 'karla' });
  session.store.dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
  const send = (method: string) => {
    const handle = vi.fn((_request: HttpRequest<unknown>) => of(new HttpResponse()));
    const sent = new HttpRequest<unknown>(method, '/cvx/order', null);
    // RxJS reports an error without a handler as uncaught, which would make the test run fail.
    TestBed.inject(AUTH_TOKEN_INTERCEPTOR)
      .intercept(sent, { handle })
      .subscribe({ error: () => undefined });
    return handle;
  };
  send('GET');
  // Waits until the read's question is out, so that the next one found belongs to the order.
  const slow = await session.request(PROFILE);
  const order = send('POST');
  const latest = await session.request(PROFILE);
  slow.flush({ userPersonalId: 'karla' });
  latest.flush({ userPersonalId: 'jonas' });
  // Before the log-out, the order could simply be waiting still, and the next expectation would
  // prove nothing.
  await vi.waitFor(() => expect(session.dispatched()).toContain(OAuthActions.logout.type));
  expect(order).not.toHaveBeenCalled();
});

test('sends no request without a session, because the cookies may belong to another customer', () => {
  startSession();
  const handle = vi.fn();
  const error = vi.fn();
  TestBed.inject(AUTH_TOKEN_INTERCEPTOR).intercept(request(), { handle }).subscribe({ error });
  // The error arrives during `subscribe`, so nothing has to be awaited.
  expect(error).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ status: 401 }));
  expect(handle).not.toHaveBeenCalled();
});

// The second row shows that callers don't see the issuer's 503: both requests fail with 401, as if
// there were no session. In the third row the clock goes back by one hour, and the token is
// replaced although its end is still far away.
test.each([
  ['expired while the phone was asleep, and use the new one', 600_000, 200, ['Bearer fresh', 'Bearer fresh'], []],
  ['expired while the phone was asleep, and fail if there is no new one', 600_000, 503, [], [401, 401]],
  ['is from the future, because the clock was turned back', -3_600_000, 200, ['Bearer fresh', 'Bearer fresh'], []],
])('requests wait for a token that %s', async (_, passedMs, status, tokens, failures) => {
  vi.useFakeTimers();
  const answerPhone = vi.fn(async () => {
    // Has the fields `status` and `error` that `DeviceClientService.send` reads from a failure of
    // the native request.
    if (status !== 200) throw { status, error: new Blob() };
    return JSON.stringify({ access_token: 'fresh', expires_in: 600 });
  });
  const { store, createToken, answerDiscovery } = startSession({ platforms: ['hybrid'], answerPhone });
  store.dispatch(OAuthActions.authorized({ token: createToken(), requestType: 'PIN_LOGIN' }));
  // The clock moves after the login, so the token was good when the store received it.
  vi.setSystemTime(Date.now() + passedMs);
  const handle = vi.fn((_request: HttpRequest<unknown>) => NEVER);
  const interceptor = TestBed.inject(AUTH_TOKEN_INTERCEPTOR);
  const failed: number[] = [];
  const send = () =>
    interceptor.intercept(request(), { handle }).subscribe({ error: (error) => failed.push(error.status) });
  // Both requests start before the issuer has answered anything, so the second one meets a refresh
  // that is already running.
  send();
  send();
  await answerDiscovery();
  // Counts sent and failed requests together, so the same line waits for the end in each row.
  await vi.waitFor(() => expect(handle.mock.calls.length + failed.length).toBe(2));
  expect(handle.mock.calls.map(([sent]) => sent.headers.get('Authorization'))).toEqual(tokens);
  expect(failed).toEqual(failures);
  // Two requests, but one refresh: the second waits for the result of the first.
  expect(answerPhone).toHaveBeenCalledOnce();
});

const staging = stagingEnvironment(bank);
const mock = mockEnvironment(bank);
const external = '/cvx/micro/external-accounts/1';

// Only a 401 ends the session, and there are two exceptions: an answer with the header of the
// second row, and, in the mock environment, the address of the external accounts. The last row
// shows that other addresses still count there.
test.each([
  [401, {}, staging, external, true],
  [401, { 'x-unauthorized-nag-token': '' }, staging, external, false],
  [403, {}, staging, external, false],
  [401, {}, mock, external, false],
  [401, {}, mock, '/cvx/general/name', true],
])('%i %j ends the session: %#', (status, headers, environment, url, endsSession) => {
  // The environment is replaced when the session is set up, before the interceptor is created.
  const { dispatched } = startSession({ providers: [{ provide: ENVIRONMENT, useValue: environment }] });
  const failure = new HttpErrorResponse({ status, headers: new HttpHeaders(headers) });
  const error = vi.fn();
  TestBed.inject(UNAUTHORIZED_INTERCEPTOR)
    .intercept(request(url), { handle: () => throwError(() => failure) })
    .subscribe({ error });
  // The caller gets the same error object in each row, whether or not the session ends.
  expect(error).toHaveBeenCalledWith(failure);
  expect(dispatched().includes(OAuthActions.logout.type)).toBe(endsSession);
});
