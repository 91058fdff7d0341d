/*
 * Tests the gateway clients from the call down to the transport, and then the helpers
 * `toGatewayError`, `scalingRetry` and `joinUrl` on their own. The client tests first call
 * `setUp`, send a request through an injected client and look it up in `HttpTestingController`,
 * which holds it until the test answers it. The helper tests need no injection and run through
 * tables of inputs and expected results.
 */
import { HttpErrorResponse, type HttpInterceptor } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { importProvidersFrom, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Environment, stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { HTTP_TARGET_ID_CONTEXT, type ParameterizedHttpClient, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { defer, tap, throwError } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { ReplayIdService } from '../../boot/replay-id.service';
import { APP_VERSION } from '../app-state/contract';
import { BffHttpModule } from './bff-http.module';
import {
  AUTH_TOKEN_INTERCEPTOR,
  GatewayClient,
  HttpHeaderService,
  NativeHttpClient,
  PiGatewayClient,
  scalingRetry,
  SignGatewayClient,
  toGatewayError,
  UnauthGatewayClient,
  UNAUTHORIZED_INTERCEPTOR,
} from './contract';
import { joinUrl } from './join-url';

const staging = stagingEnvironment(bank);

/** The real interceptors with a fake transport. For the session there is a fixed token and a spy on failures. */
function setUp(changes: Partial<Environment> = {}, platforms: string[] = []) {
  const sessionSaw = vi.fn();
  const token: HttpInterceptor = {
    intercept: (request, next) => next.handle(request.clone({ setHeaders: { Authorization: 'Bearer 1' } })),
  };
  // Only observes: `tap` passes the failure on, so the caller still gets it after the spy.
  const watch: HttpInterceptor = {
    intercept: (request, next) => next.handle(request).pipe(tap({ error: sessionSaw })),
  };
  // For the same token a later provider replaces an earlier one, so the fake transport and the
  // fixed values have to follow the module.
  TestBed.configureTestingModule({
    providers: [
      importProvidersFrom(BffHttpModule.forRoot({ ...staging, ...changes })),
      provideHttpClientTesting(),
      provideKitTesting({ platforms }),
      { provide: APP_VERSION, useValue: { app: '7.1' } },
      { provide: ReplayIdService, useValue: { getReplayId: () => 'visit' } },
      { provide: TELEMETRY_STRATEGY, useValue: { trackNetworkRequest: () => undefined } },
      { provide: AUTH_TOKEN_INTERCEPTOR, useValue: token },
      { provide: UNAUTHORIZED_INTERCEPTOR, useValue: watch },
    ],
  });
  return { http: TestBed.inject(HttpTestingController), sessionSaw };
}

// The last column tells whether the client takes part in the session. If not, the request must
// carry no token, and a 401 must not reach the session's interceptor.
test.each<[string, Type<ParameterizedHttpClient>, string, string, string, boolean]>([
  ['main', GatewayClient, staging.baseUrl, staging.apiKey, 'TX', true],
  ['signing', SignGatewayClient, staging.sign.baseUrl, staging.apiKey, 'TX', true],
  ['second', PiGatewayClient, staging.piBaseUrl, staging.piApiKey, 'PI', true],
  ['main before login', UnauthGatewayClient, staging.baseUrl, staging.apiKey, 'TX_UNAUTH', false],
])(
  'requests to the %s gateway get its address, key and headers',
  (_, client, baseUrl, apiKey, targetId, isLoggedIn) => {
    const { http, sessionSaw } = setUp();
    const failed = vi.fn();
    // The caller's own `x-api-key` must lose: `ApiKeyInterceptor` replaces the header with the
    // gateway's key.
    const headers = TestBed.inject(HttpHeaderService).getVersionHeader('1', 'json', { 'x-api-key': 'mine' });
    TestBed.inject(client)
      .get('/cvx/inbox/{id}/', { headers, pathParams: { id: 'a/b' } })
      .subscribe({ error: failed });

    // The slash within the id becomes `%2F`, so the id stays one segment of the path. The slash at
    // the end of the path is dropped, as `joinUrl` does with every part after the first.
    const call = http.expectOne(`${baseUrl.replace(/\/$/, '')}/cvx/inbox/a%2Fb`);
    const sent = call.request.headers;
    // Comparing the whole record also catches a header that should not be there. Names are put in
    // lower case because `keys()` returns them as they were written.
    expect(Object.fromEntries(sent.keys().map((name) => [name.toLowerCase(), sent.get(name)]))).toEqual({
      accept: 'application/vnd.corvelle-v1+json',
      'x-api-key': apiKey,
      'x-app-version': '7.1',
      'tx-correlation-id': 'visit',
      ...(isLoggedIn && { authorization: 'Bearer 1' }),
    });
    expect(call.request.context.get(HTTP_TARGET_ID_CONTEXT)).toBe(targetId);

    call.flush({ messageId: 'gone' }, { status: 401, statusText: 'Unauthorized' });
    expect(failed).toHaveBeenCalledWith(expect.objectContaining({ status: 401, error: { messageId: 'gone' } }));
    expect(sessionSaw).toHaveBeenCalledTimes(isLoggedIn ? 1 : 0);
  },
);

test('the client for absolute addresses adds no headers', () => {
  const { http } = setUp();
  TestBed.inject(NativeHttpClient)
    .get('https://issuer.example/token/', { headers: { a: 'b' } })
    .subscribe();
  // The slash at the end is still there, so this address has not gone through `joinUrl`, which
  // would remove it.
  const { request } = http.expectOne('https://issuer.example/token/');
  expect(request.headers.keys()).toEqual(['a']);
});

test('cancels the request when the caller unsubscribes', () => {
  const { http } = setUp();
  TestBed.inject(GatewayClient).get('cvx/accounts').subscribe().unsubscribe();
  // The controller also keeps cancelled requests in its list, so this one can still be found.
  expect(http.expectOne(() => true).cancelled).toBe(true);
});

test('fails after the timeout if there is no answer', () => {
  const limit = new AbortController();
  // Lets the test end the time limit itself instead of waiting for it.
  vi.spyOn(AbortSignal, 'timeout').mockReturnValue(limit.signal);
  const { http } = setUp();
  const failed = vi.fn();
  TestBed.inject(GatewayClient).post('cvx/transfers', {}).subscribe({ error: failed });
  const call = http.expectOne(() => true);
  limit.abort();
  // Tries again until both hold, so the test doesn't depend on how soon the failure arrives. The
  // request is cancelled because `race` unsubscribes from the answer once the time limit has
  // failed.
  return vi.waitFor(() => {
    expect(failed).toHaveBeenCalledWith(expect.objectContaining({ status: 0 }));
    expect(call.cancelled).toBe(true);
  });
});

test('in mock mode a phone uses neither the token nor the native transport', () => {
  const { http } = setUp({ stubbedData: true }, ['hybrid']);
  TestBed.inject(GatewayClient).get('cvx/accounts').subscribe();
  // Finding the request here also proves which transport was used, as the native one would bypass
  // the controller.
  expect(http.expectOne(() => true).request.headers.has('Authorization')).toBe(false);
});

// Rows without `detail` leave it unchecked, because it then falls back to a text made by Angular
// or by `String(failure)`. For `<html>` parsing gives no record, and since 502 is not 0 the
// `messageId` stays empty.
test.each([
  [
    'the body of an answer',
    answer(404, { messageId: 'a.b', detail: 'c' }),
    { messageId: 'a.b', status: 404, detail: 'c' },
  ],
  [
    'a body that is still text',
    answer(500, '{"messageId":"a.b","detail":"c"}'),
    { messageId: 'a.b', status: 500, detail: 'c' },
  ],
  ['an answer that is no JSON', answer(502, '<html>'), { messageId: '', status: 502 }],
  ['no answer', answer(0, new ProgressEvent('error')), { messageId: 'disconnected.modal.subtitle', status: 0 }],
  ['a record of our own', { messageId: 'x', status: 7, detail: 'y' }, { messageId: 'x', status: 7, detail: 'y' }],
  ['an exception', new TypeError('oh'), { messageId: '', status: 0, detail: 'oh' }],
  ['nothing', undefined, { messageId: '', status: 0 }],
])('converts %s to a GatewayError', (_, failure, record) => {
  expect(toGatewayError(failure)).toMatchObject(record);
});

function answer(status: number, error: unknown) {
  return new HttpErrorResponse({ status, error });
}

// The wait doubles after each failure: 0, then 0 + 1000, 1000 + 2000 and 3000 + 4000. With a
// duration of 10 this gives 0, 10, 30 and 70. The family 400 includes 422.
test.each([
  ['after 1, 2 and 4 seconds', answer(503, null), {}, [0, 1000, 3000, 7000]],
  ['faster when asked', answer(0, null), { scalingDuration: 10 }, [0, 10, 30, 70]],
  ['never for a status that is final', answer(404, null), { excludedStatusCodes: [404] }, [0]],
  ['never for a final family', answer(422, null), { excludedStatusCodeFamilies: [400] }, [0]],
  ['never after a timeout', answer(0, new DOMException('', 'TimeoutError')), {}, [0]],
])('retries a failed read request %s', async (_, failure, options, expected) => {
  vi.useFakeTimers();
  const sent: number[] = [];
  const start = Date.now();
  const failed = vi.fn();
  // A retry is a new subscription, so `defer` notes the time of each attempt.
  const read = defer(() => {
    sent.push(Date.now() - start);
    return throwError(() => failure);
  });
  read.pipe(scalingRetry(options)).subscribe({ error: failed });
  // Runs well past the last expected attempt, so that a fourth retry, due at 15000 if the wait
  // doubled again, would show up in `sent`.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(sent).toEqual(expected);
  // The caller sees only the last failure, not those that led to a retry.
  expect(failed).toHaveBeenCalledOnce();
});

// One slash is removed at each side of a joint, so `a//` keeps one and gives `a//b`. A first part
// that is just `/` is kept whole, which gives `//b`. An empty last part still gets its separator.
test.each([
  [['a/', '/b/', 'c'], 'a/b/c'],
  [['a//', 'b'], 'a//b'],
  [['/', 'b'], '//b'],
  [['a', ''], 'a/'],
])('joins the parts of an address: %j', ([first, ...rest], address) => {
  expect(joinUrl(first, ...rest)).toBe(address);
});
