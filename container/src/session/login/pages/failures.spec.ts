import { expect, test } from 'vitest';
import { EnrollmentActions, OAuthActions } from '../../contract';
import { LoginRefusedError } from '../../web-login/web-login.service';
import { startPhone } from '../testing';
import { FatalErrorComponent } from './fatal-error.component';
import { LoginAuthErrorComponent } from './login-auth-error.component';

test.each([
  ['in the issuer’s words', new LoginRefusedError('access_denied', 'You are too young.'), 'You are too young.'],
  ['in our own', new Error('offline'), 'enrollment.authorization.error.subtitle'],
])('a failed login is explained %s, and can be tried again', async (_, error, text) => {
  const { store, openPage, dispatched } = await startPhone();
  store.dispatch(OAuthActions.authorizationErrorResponse({ requestType: 'ENROLLMENT', error }));
  const page = await openPage(LoginAuthErrorComponent);
  expect(page.textContent).toContain(text);
  page.querySelector('button')!.click();
  expect(dispatched()).toContain(EnrollmentActions.beginAuthorization.type);
});

test('after a fatal error the customer can tell support which one, and starts anew', async () => {
  const { openPage, opened } = await startPhone();
  const page = await openPage(FatalErrorComponent);
  expect(page.querySelector('[aria-hidden=true]:is(small)')?.textContent).toBe('fatal-error.error-id:visit-1');
  page.querySelector('button')!.click();
  expect(opened).toEqual(['/tmq']);
});
