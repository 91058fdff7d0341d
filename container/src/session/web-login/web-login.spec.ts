/*
 * Runs the web login against a fake issuer: the tests start a login, answer the issuer's requests
 * by hand and check the outcome. `begin` returns the query parameters sent to the issuer. Their
 * `state` belongs in the address passed to `finish`, and their `nonce` in the ID token that
 * `giveToken` sends back. The later tests cover the route guard that receives the answer, and the
 * token refresh, which makes the same exchange through a hidden frame.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { base64url, UnsecuredJWT } from 'jose';
import { expect, test, vi } from 'vitest';
import { LogoutService } from '../logout.service';
import { OAUTH_CONFIG } from '../oauth-config';
import { issuer, startSession } from '../testing';
import { TokenRefreshService } from '../token-refresh.service';
import { returnFromIssuer } from './return-from-issuer.guard';
import { LoginRefusedError, WebLoginService } from './web-login.service';

function start() {
  const session = startSession();
  const login = TestBed.inject(WebLoginService);
  return {
    ...session,
    login,
    async begin() {
      const begun = login.begin(false);
      await session.answerDiscovery();
      return new URL(await begun).searchParams;
    },
    /** Answers the request that exchanges the code for a token. */
    async giveToken(nonce: string | null, sub?: string | null) {
      // Waits for the exchange that `finish` or the frame's answer sets off, so a test has to
      // start one of these before it awaits this helper.
      const exchange = await session.request(issuer.token_endpoint);
      const { clientId, issuer: iss } = TestBed.inject(OAUTH_CONFIG);
      const claims = { iss, aud: clientId, sub: sub ?? 'karla', nonce };
      const idToken = new UnsecuredJWT(claims).setIssuedAt().setExpirationTime('10m').encode();
      // An omitted `sub` becomes 'karla', while null leaves out the whole ID token, so that the
      // answer names no customer.
      exchange.flush({ access_token: 'access', expires_in: 600, ...(sub !== null && { id_token: idToken }) });
      return new URLSearchParams(exchange.request.body.toString());
    },
  };
}

test('logs in with a code that only this page can exchange for a token', async () => {
  const { begin, login, giveToken } = start();
  const asked = await begin();
  expect(Object.fromEntries(asked)).toMatchObject({
    response_type: 'code',
    response_mode: 'fragment',
    code_challenge_method: 'S256',
    redirect_uri: `${window.location.origin}/nemid`,
  });
  // Not awaited here, since the promise settles after `giveToken` has answered the exchange.
  const finished = login.finish(`/nemid#code=c1&state=${asked.get('state')}`);
  const sent = await giveToken(asked.get('nonce'));
  expect(Object.fromEntries(sent)).toMatchObject({ grant_type: 'authorization_code', code: 'c1' });
  // With S256 the challenge is the base64url form of the verifier's SHA-256 hash, so the verifier
  // sent now must hash to the challenge sent at the start.
  const challenge = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(sent.get('code_verifier')!));
  expect(base64url.encode(new Uint8Array(challenge))).toBe(asked.get('code_challenge'));
  expect(await finished).toMatchObject({ accessToken: 'access', expiresIn: 600, isWebPortal: false });
});

test('accepts only answers that it has requested, and each one only once', async () => {
  const { begin, login, giveToken } = start();
  expect(await login.finish('/nemid#code=c1&state=x')).toBeUndefined();
  expect(await login.finish('/nemid#code=c1')).toBeUndefined();
  expect(await login.finish('/nemid#access_token=stolen')).toBeUndefined();

  const asked = await begin();
  // A wrong state doesn't use up the pending login: the right answer below still succeeds.
  expect(await login.finish('/nemid#code=c1&state=wrong')).toBeUndefined();
  const answer = `/nemid#code=c1&state=${asked.get('state')}`;
  const finished = login.finish(answer);
  // The first `finish` is still waiting for its token, so the state has to be used up at once and
  // not when the exchange ends.
  expect(await login.finish(answer)).toBeUndefined();
  await giveToken(asked.get('nonce'));
  expect(await finished).toBeDefined();
});

test('after each log-out the issuer has to ask for a login', async () => {
  const { begin, login, giveToken } = start();
  TestBed.inject(LogoutService).logout();
  const asked = await begin();
  expect(asked.get('prompt')).toBe('login');
  const finished = login.finish(`/nemid#code=c1&state=${asked.get('state')}`);
  await giveToken(asked.get('nonce'));
  await finished;
  // A completed login ends the demand for a new one. Discovery isn't answered a second time, so
  // this `begin` has to manage with the first answer.
  expect(new URL(await login.begin(false)).searchParams.has('prompt')).toBe(false);
});

test.each([
  ['#code=c1&state=s', '/nemid#code=c1&state=s'],
  ['', '/login/logout'],
  ['#top', '/login/logout'],
])('after returning from the issuer with "%s", the app opens %s', async (answer, page) => {
  @Component({ template: '' })
  class Page {}
  const routes = [
    { path: 'nemid', component: Page, canActivate: [returnFromIssuer] },
    { path: '**', component: Page },
  ];
  TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
  await TestBed.inject(Router).navigateByUrl(`/nemid${answer}`);
  expect(TestBed.inject(Router).url).toBe(page);
});

// The function picks the nonce for the ID token. Null means that the login must fail without an
// answer from the token endpoint.
test.each([
  ['a token of another request', 'code=c1', () => 'other'],
  ['an answer that names no customer', 'code=c1', (nonce: string | null) => nonce, null],
  ['a token in the address', 'access_token=stolen', () => null],
  ['a refusal', 'error=access_denied', () => null],
])('%s creates no session', async (_, answer, nonceOf, sub?) => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  const { begin, login, giveToken } = start();
  const asked = await begin();
  // The expectation is attached before the token is sent, so the rejection has a handler when it
  // happens.
  const finished = expect(login.finish(`/nemid#${answer}&state=${asked.get('state')}`)).rejects.toBeDefined();
  const nonce = nonceOf(asked.get('nonce'));
  if (nonce) await giveToken(nonce, sub);
  await finished;
});

/** Sends the answer as the page in the frame does. Tests can change `source` or `origin`. */
function answerFrame(target: EventTarget, asked: URLSearchParams, fields: Partial<MessageEventInit> = {}) {
  // Looked up for each message, because reloading the frame gives it another window.
  const source = document.querySelector('iframe')!.contentWindow;
  const data = `#code=c2&state=${asked.get('state')}`;
  target.dispatchEvent(new MessageEvent('message', { origin: window.location.origin, source, data, ...fields }));
}

test.each([
  ['the same customer', 'karla', true],
  ['another customer, who has logged in meanwhile', 'mads', false],
])('refreshes the token in a hidden frame for %s: %s', async (_, sub, isRefreshed) => {
  const session = start();
  const { answerDiscovery, createToken, giveToken } = session;
  // The `catch` turns a refusal into a value, which prevents an unhandled rejection and lets the
  // end of the test check either outcome.
  const refreshed = TestBed.inject(TokenRefreshService)
    .refresh(createToken({ customer: 'karla' }))
    .catch((error: unknown) => error);
  await answerDiscovery();
  const frame = await vi.waitFor(() => document.querySelector('iframe') ?? Promise.reject());
  const asked = new URL(frame.src).searchParams;
  expect(asked.get('prompt')).toBe('none');
  // Without a connection the frame stays empty. It is loaded again when the connection is back.
  const failed = frame.contentWindow;
  session.window.dispatchEvent(new Event('online'));
  expect(frame.contentWindow === failed).toBe(false);

  // The first two messages each have one wrong field, a foreign origin or a window other than the
  // frame's, and must leave the refresh waiting for the third.
  answerFrame(session.window, asked, { origin: 'https://foreign.example', data: '#error=login_required' });
  answerFrame(session.window, asked, { source: window, data: '#error=login_required' });
  answerFrame(session.window, asked);
  await giveToken(asked.get('nonce'), sub);
  // The token being refreshed belongs to 'karla', so an ID token for 'mads' has to be refused
  // although its nonce is right.
  if (isRefreshed) expect(await refreshed).toMatchObject({ accessToken: 'access' });
  else expect(await refreshed).toBeInstanceOf(LoginRefusedError);
  expect(document.querySelector('iframe')).toBeNull();
});
