/*
 * Takes a phone through the whole enrolment, from the first action to the stored client, against a
 * faked issuer and faked plugins. `begin` stops when the issuer's page is open and hands on the
 * query of its address, `comeBack` answers with the `state` and `nonce` from that query, and
 * `choosePincode` types the first PIN. They have to run in this order, because each needs what the
 * one before it returned and left in the injector of `TestBed`. The tests leave this path at
 * different points, or let one step fail or come late.
 */
import { TestBed } from '@angular/core/testing';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { UnsecuredJWT } from 'jose';
import { firstValueFrom, Subject } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { EnrollmentActions, OAuthActions } from '../../contract';
import { OAUTH_CONFIG } from '../../oauth-config';
import { issuer } from '../../testing';
import { ChoosePincodeComponent } from '../pages/choose-pincode.component';
import { BiometricsSecuredStorage } from '../biometrics/biometrics-secured-storage.service';
import { LOGIN_PLUGINS } from '../native-plugins';
import { keepsBackKey, openPackage, startPhone, typePincode } from '../testing';
import { ClientRegistrationService } from './client-registration.service';

/**
 * Plays the issuer for the registration request: it resolves with the body as text, or rejects
 * with an object that has a `status`, such as 503 or 401 below.
 */
type AnswerPhone = (request: { url: string; body: string }) => Promise<string>;

/** The customer has started an enrolment, and the issuer's page is open. */
async function begin(answerPhone?: AnswerPhone, opened = Promise.resolve(), system?: 'ios' | 'android') {
  const phone = await startPhone({ answerPhone, system });
  const { Browser } = TestBed.inject(LOGIN_PLUGINS);
  const { open } = Browser;
  // The call still reaches the original `open`. After that `opened` decides when the promise
  // settles, so a test can let the browser fail later.
  Browser.open = (options) => open(options).then(() => opened);
  phone.store.dispatch(EnrollmentActions.enrollDevice({ stubLogin: false }));
  await phone.answerDiscovery();
  await vi.waitFor(() => expect(phone.browsed).toHaveLength(1));
  return { phone, asked: new URL(phone.browsed[0]).searchParams };
}

/** The customer has logged in there, and the issuer sends him back to the app. */
async function comeBack({ phone, asked }: Awaited<ReturnType<typeof begin>>) {
  const { redirectUri, clientId, issuer: iss } = TestBed.inject(OAUTH_CONFIG);
  phone.openApp(`${redirectUri}#code=c1&state=${asked.get('state')}`);
  const exchange = await phone.request(issuer.token_endpoint);
  const claims = { iss, aud: clientId, sub: 'karla', nonce: asked.get('nonce') };
  const id_token = new UnsecuredJWT(claims).setIssuedAt().setExpirationTime('10m').encode();
  exchange.flush({ access_token: 'first', id_token, expires_in: 600 });
  await vi.waitFor(() => expect(phone.dispatched()).toContain(EnrollmentActions.authorizationSuccess.type));
  return phone;
}

/** The customer has chosen a PIN, and the page waits for him to repeat it. */
async function choosePincode(phone: Awaited<ReturnType<typeof comeBack>>) {
  typePincode(await phone.openPage(ChoosePincodeComponent, 'create-pincode'), '123456');
  return phone.openPage(ChoosePincodeComponent, 'verify-pincode');
}

/**
 * The token is named 'own' because the code exchange has already delivered one named 'first', so a
 * test can tell which of the two was stored.
 */
const registration = { client_id: 'new', client_secret: 's', key_id: 'k', access_token: 'own', expires_in: 600 };
const failures = () => TestBed.inject(FakeOverlays).toasts.map(({ message }) => message);

test('the issuer has to ask for a login, and answers to other requests are ignored', async () => {
  const { phone, asked } = await begin();
  const { redirectUri } = TestBed.inject(OAUTH_CONFIG);
  expect(asked.get('redirect_uri')).toBe(redirectUri);
  expect(asked.get('prompt')).toBe('login');
  // Three near misses: a foreign `state`, an empty `state`, and the right `state` at an address
  // that isn't the app's.
  phone.openApp(`${redirectUri}#code=stolen&state=other`);
  phone.openApp(`${redirectUri}#code=stolen&state=`);
  phone.openApp(`https://elsewhere.example/login#code=stolen&state=${asked.get('state')}`);
  expect(phone.dispatched()).not.toContain(EnrollmentActions.authorizationResponse.type);
});

test('a phone is enrolled after the customer has typed his new PIN twice', async () => {
  localStorage.setItem('login.usage-counter', '7');
  const registered: string[] = [];
  const phone = await comeBack(
    await begin(async ({ url, body }) => {
      registered.push(url, new URLSearchParams(body).get('registration')!);
      // Each request adds two entries, so the length is 2 during the first request, which fails,
      // and 4 during the second, which succeeds.
      if (registered.length === 2) throw { status: 503, error: new Blob() };
      return JSON.stringify(registration);
    }),
  );
  const biometrics = TestBed.inject(BiometricsSecuredStorage);
  await biometrics.setEnabled(true);
  await biometrics.storePincode('999999');
  const page = await choosePincode(phone);
  expect(page.querySelector('.kit-back')).not.toBeNull();
  expect(keepsBackKey()).toBe(true);
  const alert = () => page.querySelector('[role=alert]')?.textContent?.trim();
  // The dots of the failed try have to be empty first, or the new digits would mix with the old
  // ones.
  const typeAgain = async (pinCode: string) => {
    await vi.waitFor(() => expect(page.querySelector('.is-filled')).toBeNull());
    typePincode(page, pinCode);
  };

  // One digit differs from 123456, so the page reports a mismatch without a request. The 503 is
  // still to come, for the first matching PIN.
  typePincode(page, '123450');
  await vi.waitFor(() => expect(alert()).toBe('enrollment.create-pincode.error'));
  expect(phone.dispatched()).toContain(EnrollmentActions.pincodeMatchError.type);
  await typeAgain('123456');
  await vi.waitFor(() => expect(alert()).toBe('login-pincode.technical-error'));
  expect(localStorage.getItem('dk.tmq.enrolled')).toBeNull();
  // The new keys have replaced the old ones, so the PIN page would report the old PIN as wrong.
  expect(phone.secrets.has('tmqClientSecrets')).toBe(false);
  await typeAgain('123456');
  await vi.waitFor(() => expect(phone.dispatched()).toContain(OAuthActions.authorized.type), 5000);

  // Entries 0 and 1 belong to the failed request, so 2 and 3 are the address and the package of
  // the repeated one.
  expect(registered[2]).toBe('https://issuer.example/register');
  expect(await openPackage(registered[3])).toMatchObject({ password: '123456', publicKey: 'public' });
  expect(phone.secrets.get('tmqClientSecrets')).toBe('{"clientId":"new","clientSecret":"s","keyId":"k"}');
  expect(await phone.storedToken()).toMatchObject({ accessToken: 'own' });
  expect(localStorage.getItem('dk.tmq.enrolled')).toBe('true');
  expect(localStorage.getItem('login.usage-counter')).toBeNull();
  // The phone may have a new owner, so the previous customer's face must not unlock it.
  await expect(biometrics.getPincode()).rejects.toThrow();
  expect(await firstValueFrom(biometrics.getLoginSettings())).toMatchObject({ isEnabled: false });
  // Until the app opens, the customer can neither type nor go back.
  await vi.waitFor(() => expect(page.querySelector('[aria-busy=true]')).not.toBeNull());
  expect(page.querySelector('.kit-back')).toBeNull();
});

test("the app may be closed while the customer is on the issuer's page, but not while he chooses a PIN", async () => {
  const { asked } = await begin();
  // Session storage and injector are both gone, as after closing the app. The answer below still
  // carries the `state` and `nonce` of the first start, so the app must have kept them somewhere
  // more lasting.
  sessionStorage.clear();
  TestBed.resetTestingModule();
  const phone = await startPhone();
  // Not awaited yet: the restarted app has to fetch the issuer's configuration again before it can
  // exchange the code, so waiting here would block the answer to that request.
  const returned = comeBack({ phone, asked });
  await phone.answerDiscovery();
  await returned;

  // This time the app restarts after the login. The authorization isn't kept, so the PIN page
  // reports an error as soon as it is entered.
  TestBed.resetTestingModule();
  const again = await startPhone();
  await again.openPage(ChoosePincodeComponent, 'create-pincode');
  expect(failures()).toEqual(['enrollment.enrollment-error']);
});

test('an error of the browser is ignored after the customer has returned', async () => {
  // A promise runs its executor at once, so `fail` is set before the test calls it.
  let fail!: (error: Error) => void;
  const opened = new Promise<void>((_, reject) => (fail = reject));
  const phone = await comeBack(await begin(undefined, opened));
  fail(new Error('closed'));
  // There is no event to wait for when nothing should happen, so a short pause gives a wrong
  // action time to appear.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(phone.dispatched()).not.toContain(EnrollmentActions.enrollmentError.type);
});

test.each([
  ['ios', 1],
  ['android', 0],
] as const)('on %s, the app closes the browser %i times after the customer has returned', async (system, times) => {
  const begun = await begin(undefined, undefined, system);
  const close = vi.spyOn(TestBed.inject(LOGIN_PLUGINS).Browser, 'close');
  await comeBack(begun);
  expect(close).toHaveBeenCalledTimes(times);
});

test('a customer who takes too long to choose a PIN has to start again', async () => {
  const phone = await comeBack(
    await begin(async () => {
      // Unlike the 503 above, a 401 ends the authorization. Another try with the same PIN would be
      // pointless, so the customer gets the toast instead of the error on the page.
      throw { status: 401, error: new Blob() };
    }),
  );
  typePincode(await choosePincode(phone), '123456');
  await vi.waitFor(() => expect(failures()).toEqual(['enrollment.enrollment-error']));
});

test('a cancelled registration stores nothing', async () => {
  const answer = new Subject<string>();
  const asked: string[] = [];
  const phone = await comeBack(
    await begin(({ url }) => {
      asked.push(url);
      return firstValueFrom(answer);
    }),
  );
  const first = TestBed.inject(ClientRegistrationService).register('123456').subscribe();
  await vi.waitFor(() => expect(asked).toHaveLength(1));
  // Unsubscribing comes before the answer, so the answer arrives when nobody wants it any more and
  // must not replace the stored client.
  first.unsubscribe();
  answer.next(JSON.stringify(registration));
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(phone.secrets.has('tmqClientSecrets')).toBe(false);
});

test("tells the customer if the issuer can't be reached, and he can start again", async () => {
  const { store, request, dispatched } = await startPhone();
  const begin = () => store.dispatch(EnrollmentActions.enrollDevice({ stubLogin: true }));
  begin();
  // The second call comes while the first is still running and must have no effect. Three calls
  // therefore give two `beginAuthorization` actions: one here, and one after the error.
  begin();
  (await request('https://')).error(new ProgressEvent('error'));
  await vi.waitFor(() => expect(dispatched()).toContain(EnrollmentActions.enrollmentError.type));
  expect(TestBed.inject(FakeOverlays).toasts).toEqual([
    { message: 'enrollment.enrollment-error', messageType: 'warning', position: 'top' },
  ]);
  begin();
  const begun = dispatched().filter((type) => type === EnrollmentActions.beginAuthorization.type);
  expect(begun).toHaveLength(2);
});
