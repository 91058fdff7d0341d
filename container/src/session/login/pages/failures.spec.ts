import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { expect, test } from 'vitest';
import { EnrollmentActions, OAuthActions } from '../../contract';
import { startSession } from '../../testing';
import { LoginRefusedError } from '../../web-login/web-login.service';
import { login } from '../feature';
import { startPhone } from '../testing';
import { LoginAuthErrorComponent } from './login-auth-error.component';

test.each([
  ['in the issuer’s words', new LoginRefusedError('access_denied', 'You are too young.'), 'You are too young.'],
  ['in our own', new Error('offline'), 'enrollment.authorization.error.subtitle'],
])('a failed login is explained %s, and can be tried again', async (_, error, text) => {
  const { store, openPage, dispatched } = await startPhone();
  store.dispatch(OAuthActions.authorizationErrorResponse({ requestType: 'ENROLLMENT', error }));
  const page = await openPage(LoginAuthErrorComponent);
  expect(page.textContent).toContain(text);
  page.querySelector<HTMLElement>('kit-empty-state button')!.click();
  expect(dispatched()).toContain(EnrollmentActions.beginAuthorization.type);
});

test('after a fatal error the customer can tell support which one, and starts anew, though nothing else works', async () => {
  const { opened } = startSession({ providers: [provideRouter(login.blockingRoutes ?? [])] });
  const page = (await RouterTestingHarness.create('/error?id=visit-1')).routeNativeElement!;
  expect(page.querySelector('[aria-hidden=true]:is(small)')?.textContent).toBe('fatal-error.error-id:visit-1');
  page.querySelector('button')!.click();
  expect(opened).toEqual(['/tmq']);
});
