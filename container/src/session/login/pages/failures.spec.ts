/*
 * Checks the two pages that a customer sees after a failure: the one for a failed login, which
 * offers another try, and the one for a fatal error, which reloads the app. Both tests click the
 * page's button and look at what follows.
 */
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { expect, test } from 'vitest';
import { EnrollmentActions, OAuthActions } from '../../contract';
import { startSession } from '../../testing';
import { LoginRefusedError } from '../../web-login/web-login.service';
import { login } from '../feature';
import { startPhone } from '../testing';
import { LoginAuthErrorComponent } from './login-auth-error.component';

// Only the first error carries a description from the issuer. The plain `Error` has none, so the
// page falls back to its translation key.
test.each([
  ['with the issuer’s text', new LoginRefusedError('access_denied', 'You are too young.'), 'You are too young.'],
  ['with the app’s own text', new Error('offline'), 'enrollment.authorization.error.subtitle'],
])('explains a failed login %s, and the customer can try again', async (_, error, text) => {
  const { store, openPage, dispatched } = await startPhone();
  store.dispatch(OAuthActions.authorizationErrorResponse({ requestType: 'ENROLLMENT', error }));
  const page = await openPage(LoginAuthErrorComponent);
  expect(page.textContent).toContain(text);
  page.querySelector<HTMLElement>('kit-empty-state button')!.click();
  expect(dispatched()).toContain(EnrollmentActions.beginAuthorization.type);
});

// The second id is a sentence that a link could smuggle in. It doesn't have the form of a UUID, so
// the element is missing and its text is undefined.
test.each([
  ['3f1c6a52-0d0b-4c1e-9d8e-7a5b1c2d3e4f', 'fatal-error.error-id:3f1c6a52-0d0b-4c1e-9d8e-7a5b1c2d3e4f'],
  ['Ring til banken på 12 34 56 78', undefined],
])('after a fatal error shows the id "%s" for support, and the customer can reload the app', async (id, text) => {
  const { opened } = startSession({ providers: [provideRouter(login.blockingRoutes ?? [])] });
  const page = (await RouterTestingHarness.create(`/error?id=${id}`)).routeNativeElement!;
  expect(page.querySelector('[aria-hidden=true]:is(small)')?.textContent).toBe(text);
  page.querySelector('button')!.click();
  expect(opened).toEqual(['/tmq']);
});
