/*
 * Sends requests through the interceptor that feature applications' calls to a server pass, and
 * checks what goes out and what comes back. setUp builds the interceptor from the staging
 * configuration and two small session interceptors, and returns it with a mocked next. Tests read
 * the outgoing descriptor from that mock. The shared request has no origin, and tests spread it
 * into a new object to vary it, so it stays the same for the next test.
 */
import { HttpErrorResponse, type HttpInterceptor } from '@angular/common/http';
import { NgZone, provideZoneChangeDetection } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import type { RequestDescriptor } from '@tx-q7700/corvelle-sdk';
import { concat, EMPTY, tap, throwError } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { APP_VERSION, AUTH_TOKEN_INTERCEPTOR, ENVIRONMENT, UNAUTHORIZED_INTERCEPTOR } from '../core/contract';
import { ReplayIdService } from '../boot/replay-id.service';
import { createGatewayInterceptor } from './gateway-interceptors';

const staging = stagingEnvironment(bank);
const request: RequestDescriptor = {
  targetId: 'BFF',
  method: 'POST',
  headers: { Accept: ['a', 'b'] },
  pathPattern: 'cvx/talks/:id',
  pathParams: { id: '1' },
  query: {},
  body: 'text',
};

function setUp(response = new Response('{}')) {
  // Returns the zone state at the moment the error passes, so that a test can read it later from
  // the mock's results.
  const sessionSaw = vi.fn(() => NgZone.isInAngularZone());
  const token: HttpInterceptor = {
    intercept: (request, next) => next.handle(request.clone({ setHeaders: { Authorization: 'Bearer 1' } })),
  };
  const watch: HttpInterceptor = {
    intercept: (request, next) => next.handle(request).pipe(tap({ error: sessionSaw })),
  };
  TestBed.configureTestingModule({
    providers: [
      provideZoneChangeDetection(),
      { provide: ENVIRONMENT, useValue: staging },
      { provide: APP_VERSION, useValue: { app: '7.1' } },
      { provide: ReplayIdService, useValue: { getReplayId: () => 'visit' } },
      { provide: AUTH_TOKEN_INTERCEPTOR, useValue: token },
      { provide: UNAUTHORIZED_INTERCEPTOR, useValue: watch },
    ],
  });
  // createGatewayInterceptor calls inject, so it needs an injection context. The function it
  // returns doesn't.
  const intercept = TestBed.runInInjectionContext(createGatewayInterceptor);
  const next = vi.fn(async (_: RequestDescriptor) => response);
  return { intercept, next, sessionSaw };
}

// Without an origin, targetId alone decides. BFF has no entry of its own and falls back to the
// main gateway. TX_UNAUTH has the same address and key, but no session interceptors, hence no
// Authorization header.
test.each([
  ['the gateway', {}, staging.baseUrl, staging.apiKey, true],
  ['the second gateway', { targetId: 'PI' }, staging.piBaseUrl, staging.piApiKey, true],
  ['the gateway before login', { targetId: 'TX_UNAUTH' }, staging.baseUrl, staging.apiKey, false],
])('adds the address and headers to a request to %s', async (_, changes, origin, apiKey, hasToken) => {
  const { intercept, next } = setUp();
  await intercept({ ...request, ...changes }, next);
  const { headers, ...sent } = next.mock.calls[0][0];
  expect(sent).toMatchObject({ origin, pathPattern: 'cvx/talks/:id', pathParams: { id: '1' }, body: 'text' });
  // Spreading false adds nothing, and toEqual fails on an additional header, so the last row also
  // proves that the token is absent.
  expect(headers).toEqual({
    Accept: ['a', 'b'],
    'x-api-key': [apiKey],
    'x-app-version': ['7.1'],
    'tx-correlation-id': ['visit'],
    ...(hasToken && { Authorization: ['Bearer 1'] }),
  });
});

test("doesn't send the token and the key to other servers", async () => {
  const { intercept, next } = setUp();
  const elsewhere = { ...request, origin: 'https://weather.example' };
  await intercept(elsewhere, next);
  expect(next).toHaveBeenCalledWith(elsewhere);
});

test("reports a refusal to the session in the container's zone, and returns the whole answer", async () => {
  // The 401 becomes an HttpErrorResponse for the interceptors, but the caller gets the original
  // response, because its status equals that of the error. Its body is still unread.
  const { intercept, next, sessionSaw } = setUp(new Response('{"messageId":"gone"}', { status: 401 }));
  const answer = await intercept(request, next);
  expect(sessionSaw).toHaveReturnedWith(true);
  expect(await answer.json()).toEqual({ messageId: 'gone' });

  // A network failure has no status, so it is thrown again instead of becoming a response.
  next.mockRejectedValue(new TypeError('offline'));
  await expect(intercept(request, next)).rejects.toThrow('offline');
});

test.each([
  ['a request', false],
  ['an answer', true],
])('returns status 401 if the session holds back %s', async (_, isSent) => {
  const { intercept, next } = setUp();
  // EMPTY completes without calling the chain, so next is never reached. In the other case the 200
  // arrives first, and the error after it still wins: 200 differs from 401, so an empty response
  // with 401 replaces the answer.
  vi.spyOn(TestBed.inject(AUTH_TOKEN_INTERCEPTOR), 'intercept').mockImplementation((request, chain) =>
    concat(
      isSent ? chain.handle(request) : EMPTY,
      throwError(() => new HttpErrorResponse({ status: 401 })),
    ),
  );
  expect((await intercept(request, next)).status).toBe(401);
  expect(next).toHaveBeenCalledTimes(isSent ? 1 : 0);
});
