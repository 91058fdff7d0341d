import { HttpErrorResponse, HttpHeaders, HttpRequest } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { mockEnvironment, stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { NEVER, throwError } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { AUTH_TOKEN_INTERCEPTOR, ENVIRONMENT, UNAUTHORIZED_INTERCEPTOR } from '../../core/contract';
import { OAuthActions } from '../contract';
import { startSession } from '../testing';

const request = (url = '/cvx/general/name') => new HttpRequest('GET', url);

test.each([
  ['a token', {}, 'Bearer access', false],
  ['a session of the web bank', { isWebPortal: true }, null, true],
  ['a token that has run out', { expiresIn: 0 }, null, true],
])('a request with %s', (_, fields, authorization, withCredentials) => {
  const { store, createToken } = startSession();
  TestBed.inject(TranslateService).use('en');
  store.dispatch(OAuthActions.authorized({ token: createToken(fields), requestType: 'WEB_LOGIN' }));
  const handle = vi.fn((_request: HttpRequest<unknown>) => NEVER);
  TestBed.inject(AUTH_TOKEN_INTERCEPTOR).intercept(request(), { handle }).subscribe();
  const sent = handle.mock.lastCall![0];
  expect(sent.headers.get('Authorization')).toBe(authorization);
  expect(sent.headers.get('Accept-Language')).toBe('en');
  expect(sent.withCredentials).toBe(withCredentials);
});

const staging = stagingEnvironment(bank);
const mock = mockEnvironment(bank);
const external = '/cvx/micro/external-accounts/1';

test.each([
  [401, {}, staging, external, true],
  [401, { 'x-unauthorized-nag-token': '' }, staging, external, false],
  [403, {}, staging, external, false],
  [401, {}, mock, external, false],
  [401, {}, mock, '/cvx/general/name', true],
])('%i %j ends the session: %#', (status, headers, environment, url, endsSession) => {
  const { dispatched } = startSession({ providers: [{ provide: ENVIRONMENT, useValue: environment }] });
  const failure = new HttpErrorResponse({ status, headers: new HttpHeaders(headers) });
  const error = vi.fn();
  TestBed.inject(UNAUTHORIZED_INTERCEPTOR)
    .intercept(request(url), { handle: () => throwError(() => failure) })
    .subscribe({ error });
  expect(error).toHaveBeenCalledWith(failure);
  expect(dispatched().includes(OAuthActions.logout.type)).toBe(endsSession);
});
