/*
 * Checks the whole login by PIN, from the action through encryption and requests to the store, the
 * alerts and the stored secrets. A simulated issuer opens each encrypted package and accepts a
 * single PIN, so the tests see what an issuer would see. The later tests cover what a failure
 * means to the customer, how biometrics keep the PIN, and how the issuer's explanations are read.
 */
import { TestBed } from '@angular/core/testing';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { firstValueFrom, Subject } from 'rxjs';
import { expect, test, vi } from 'vitest';
import {
  EnrollmentActions,
  LoginPageActions,
  type NativeLoginState,
  nativeLoginKey,
  OAuthActions,
} from '../../contract';
import { BiometricsSecuredStorage } from '../biometrics/biometrics-secured-storage.service';
import { LOGIN_PLUGINS } from '../native-plugins';
import { openPackage, startPhone } from '../testing';
import { PincodeLoginError, PinCodeLoginService } from './pincode-login.service';
import { TokenError } from './token-error';

type Phone = Awaited<ReturnType<typeof startPhone>>;
interface Request {
  readonly url: string;
  readonly headers: Record<string, string>;
  readonly body: string;
}
/** Fails like a request on the phone. */
const refuse = async (status: number, body: string): Promise<string> => {
  // The body is a Blob, so its text can only be read asynchronously before the error can be
  // understood.
  throw { status, error: new Blob([body]) };
};

/** Starts with an issuer that accepts one PIN. `requests` contains the requests for a token. */
async function startWithIssuer({ challenge = async () => '{"challenge":"nonce"}', explanations = [''] } = {}) {
  // Holds token requests alone. Requests for a challenge are answered before anything is recorded.
  const requests: Request[] = [];
  const phone = await startPhone({
    async answerPhone(request) {
      if (!request.url.endsWith('/token')) return challenge();
      requests.push(request);
      const { password } = await openPackage(new URLSearchParams(request.body).get('password')!);
      // Each refusal uses up one explanation. When none is left, the value is undefined and
      // `JSON.stringify` leaves the field out.
      return password === '123456'
        ? JSON.stringify({ access_token: 'access', expires_in: 600 })
        : refuse(400, JSON.stringify({ error: 'invalid_grant', error_description: explanations.shift() }));
    },
  });
  // Started here but awaited in `login`, because the first login has to be under way while
  // discovery is answered.
  const discovery = phone.answerDiscovery();
  const state = () =>
    phone.store.selectSignal((all: object) => (all as Record<string, NativeLoginState>)[nativeLoginKey])();
  return {
    ...phone,
    requests,
    state,
    async login(pinCode: string) {
      phone.store.dispatch(LoginPageActions.nativeLogin({ pinCode }));
      await discovery;
      // The reducer sets `loading` during the dispatch, so a false value here means that the
      // attempt has ended and not that it has yet to start.
      await vi.waitFor(() => expect(state().loading).toBe(false));
    },
  };
}

test('a login sends an encrypted package with the PIN, a new challenge and a new number', async () => {
  const { login, requests, storedToken, dispatched } = await startWithIssuer();
  // The refused login also uses a number. The next one therefore sends 2, and 3 is stored for the
  // one after it.
  await login('654321');
  await login('123456');
  const [first, second] = await Promise.all(
    requests.map(({ body }) => openPackage(new URLSearchParams(body).get('password')!)),
  );
  expect(first).toMatchObject({ password: '654321', counter: '1' });
  expect(second).toEqual({
    password: '123456',
    counter: '2',
    clientId: 'device',
    challenge: 'nonce',
    keyid: 'key',
    kid: 'login-test-1',
  });
  expect(Object.fromEntries(new URLSearchParams(requests[1].body))).toMatchObject({
    grant_type: 'password',
    client_id: 'device',
    scope: 'digitalbanking replayId:visit',
    username: 'NOT_USED',
  });
  expect(requests[1].headers).toMatchObject({ Authorization: `Basic ${btoa('device:secret')}` });
  // Each request carries a new id, even within the same visit.
  expect(requests[1].headers['corrid']).not.toBe(requests[0].headers['corrid']);
  expect(localStorage.getItem('login.usage-counter')).toBe('3');
  expect(await storedToken()).toMatchObject({ accessToken: 'access' });
  expect(dispatched()).toContain(OAuthActions.authorized.type);
});

// The 0 at the end of each pattern is the count of earlier failures that the reducer appends to
// the message.
test.each([
  ['no challenge', '123456', () => refuse(500, 'down'), /^Get challenge failed:500:down0$/],
  ['no code', '', async () => '{"challenge":"c"}', /^Cannot create login request. Missing properties:pincode0$/],
  ['an empty challenge', '123456', async () => '{}', /^Cannot create login request. Missing properties:challenge0$/],
])('%s stops the login before it uses a number', async (_, pinCode, challenge, message) => {
  const { login, state, requests } = await startWithIssuer({ challenge });
  await login(pinCode);
  expect(state().error).toMatch(message);
  // These failures say nothing about the PIN, so they must not bring the customer closer to a new
  // enrolment.
  expect(state().wrongPincodeCount).toBe(0);
  expect(requests).toEqual([]);
  // Nothing was stored, so no number is lost when the package cannot be built.
  expect(localStorage.getItem('login.usage-counter')).toBeNull();
});

test('a cancelled login stores no session, even if the answer arrives later', async () => {
  const answer = new Subject<string>();
  const { answerDiscovery, storedToken } = await startPhone({
    answerPhone: async ({ url }) => (url.endsWith('/token') ? firstValueFrom(answer) : '{"challenge":"nonce"}'),
  });
  // Calls the service directly, because a subscription can be cancelled and a dispatched action
  // cannot.
  const login = TestBed.inject(PinCodeLoginService).login('123456').subscribe();
  await answerDiscovery();
  // A stored 2 shows that number 1 has been used, so the login is past the challenge when it is
  // cancelled.
  await vi.waitFor(() => expect(localStorage.getItem('login.usage-counter')).toBe('2'));
  login.unsubscribe();
  answer.next('{"access_token":"late","expires_in":600}');
  // Nothing observable happens if all goes well, so the test gives a late answer some time to do
  // harm.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(await storedToken()).toBeNull();
});

test('counts wrong PINs, and offers a new enrolment after too many', async () => {
  // A plain text, one that cannot be decoded and a warning in Danish. None of them says that the
  // PIN is locked, so each counts as an ordinary wrong PIN. The fourth refusal has no explanation.
  const explanations = ['Invalid credentials', 'base64UrlEnc-%', 'Koden bliver snart spærret'];
  const { login, state, store, dispatched } = await startWithIssuer({ explanations });
  for (let attempt = 0; attempt < 4; attempt++) await login('000000');
  // The fourth failure appends the count before it, which is 3.
  expect(state()).toMatchObject({
    failedCount: 4,
    wrongPincodeCount: 4,
    error: expect.stringMatching(/invalid_grant.*3$/),
  });
  const { alerts } = TestBed.inject(FakeOverlays);
  expect(alerts).toEqual([]);
  // The fifth wrong PIN reaches the limit and opens the first alert.
  await login('000000');
  alerts[0].answer(false);
  // Lets the answer reach the effect. Until then it would ignore a request for another alert, and
  // the check below would prove nothing.
  await Promise.resolve();
  // Other failures don't mean that the PIN was wrong.
  store.dispatch(OAuthActions.authorizationFailed({ error: new Error('offline') }));
  // The count is still 5, but an offline error must not open an alert.
  expect(alerts).toHaveLength(1);
  // Declining did not reset the count, so the very next wrong PIN asks again.
  await login('000000');
  alerts[1].answer(true);
  await vi.waitFor(() => expect(dispatched()).toContain(EnrollmentActions.beginAuthorization.type));
  // Accepting resets both counts, while the old error text stays.
  expect(state()).toMatchObject({ failedCount: 0, wrongPincodeCount: 0, error: expect.any(String) });
  // An error without a message must still be counted and must not stop the reducer.
  store.dispatch(OAuthActions.authorizationFailed({ error: {} as Error }));
  expect(state()).toMatchObject({ failedCount: 1, wrongPincodeCount: 0 });
  const tokenError = TokenError.parse({ error: 'invalid_grant', error_description: 'This package was used before' });
  // A package that was used before has the same error id as a wrong PIN, yet it must raise only
  // the general count.
  store.dispatch(OAuthActions.authorizationFailed({ error: new PincodeLoginError('invalid_grant', tokenError) }));
  expect(state()).toMatchObject({ failedCount: 2, wrongPincodeCount: 0 });
});

// The lock is recognized in English, in Danish and as a code inside an encoded explanation. One
// refusal is enough, with no need for five.
test.each(['User is locked', 'Koden er spærret.', `base64UrlEnc-${btoa('{"Code":"USER_LOCKED"}')}`])(
  'after the PIN was locked, offers a new enrolment at once: %s',
  async (explanation) => {
    const { login } = await startWithIssuer({ explanations: [explanation] });
    await login('000000');
    const { alerts } = TestBed.inject(FakeOverlays);
    expect(alerts).toMatchObject([{ config: { title: 'login-pincode.locked.title' } }]);
  },
);

test.each([
  ['has lost its secrets', ({ secrets }: Phone) => secrets.clear()],
  ['has damaged secrets', ({ secrets }: Phone) => secrets.set('tmqClientSecrets', '?')],
  ["can't use its key", () => vi.spyOn(TestBed.inject(LOGIN_PLUGINS).KeyStore, 'sign').mockRejectedValue('damaged')],
  ['the bank no longer knows', () => undefined],
])('a phone that %s offers a new enrolment', async (_, damage) => {
  // Every token request is refused as an unknown client. The last row therefore needs no damage of
  // its own.
  const answerPhone = async ({ url }: { url: string }) =>
    url.endsWith('/token') ? refuse(401, '{"error":"invalid_client"}') : '{"challenge":"nonce"}';
  const phone = await startPhone({ answerPhone });
  const { answerDiscovery, store } = phone;
  // The phone starts intact and is damaged before the login, as if its secrets were lost after the
  // enrolment.
  damage(phone);
  store.dispatch(LoginPageActions.nativeLogin({ pinCode: '123456' }));
  await answerDiscovery();
  const { alerts } = TestBed.inject(FakeOverlays);
  await vi.waitFor(() => expect(alerts).toMatchObject([{ config: { title: 'login-pincode.forgotten.title' } }]));
});

test('the PIN is neither in the store nor in telemetry', async () => {
  const { login, store, told } = await startWithIssuer();
  await login('654321');
  await login('123456');
  // `JSON.stringify` turns an Error into an empty object, which would hide a PIN in its message.
  // So the telemetry is searched both as strings and as objects, along with the whole store.
  const traces = JSON.stringify([told.map(String), told, store.selectSignal((state) => state)()]);
  expect(traces).not.toMatch(/123456|654321/);
});

test('a login stores the PIN for biometrics if the customer has turned them on', async () => {
  const { login } = await startWithIssuer();
  const biometrics = TestBed.inject(BiometricsSecuredStorage);
  const settings = () => firstValueFrom(biometrics.getLoginSettings());
  // Biometrics are still off, so this accepted PIN must not be stored.
  await login('123456');
  expect(await settings()).toMatchObject({ isAvailable: true, isEnabled: false, isEnabledOnLogin: false });
  await biometrics.setEnabled(true);
  // They are on now, but a refused PIN must not be stored either.
  await login('000000');
  expect((await settings()).isEnabledOnLogin).toBe(false);
  const { Biometrics } = TestBed.inject(LOGIN_PLUGINS);
  // Deleting the old PIN may fail when there is none. The new one must be stored all the same.
  vi.spyOn(Biometrics, 'delete').mockRejectedValueOnce(new Error('nothing to delete'));
  await login('123456');
  await vi.waitFor(async () => expect((await settings()).isEnabledOnLogin).toBe(true));
  expect(await biometrics.getPincode()).toBe('123456');

  // Another face was added. Some phones delete the stored PIN then, others lock it.
  await Biometrics.delete({ keyName: 'pincode' });
  await expect(biometrics.getPincode()).rejects.toThrow();
  await login('123456');
  await vi.waitFor(async () => expect(await biometrics.getPincode()).toBe('123456'));
  vi.spyOn(Biometrics, 'get').mockRejectedValueOnce(new Error('locked'));
  await expect(biometrics.getPincode()).rejects.toThrow('locked');
  // Watched from here on, so the earlier logins don't count. After the locked read, one login must
  // write the PIN exactly once.
  const store = vi.spyOn(Biometrics, 'store');
  await login('123456');
  await vi.waitFor(() => expect(store).toHaveBeenCalledExactlyOnceWith({ keyName: 'pincode', data: '123456' }));

  // Turning biometrics off must also make the stored PIN unreadable, not just change the setting.
  await biometrics.setEnabled(false);
  expect(await settings()).toMatchObject({ isEnabled: false, isEnabledOnLogin: false });
  await expect(biometrics.getPincode()).rejects.toThrow();
});

/**
 * `btoa` takes one byte per character, so the JSON first becomes UTF-8. An "ø" turns into two
 * bytes that way.
 */
const encode = (record: object) => btoa(String.fromCharCode(...new TextEncoder().encode(JSON.stringify(record))));
test.each([
  [undefined, '', false, ''],
  ['Locked', 'Locked', false, 'INTERNAL_CURITY_ERROR'],
  [`base64UrlEnc-${encode({ Description: 'x', Displayed: 'true', Code: 'C1' })}%3D`, 'x', true, 'C1'],
  // These characters are encoded as "+" and "/" in one alphabet, and as "-" and "_" in the other.
  [
    `base64UrlEnc-${encode({ Description: '>>>???øøø' }).replaceAll('+', '-').replaceAll('/', '_')}`,
    '>>>???øøø',
    false,
    '',
  ],
  ['base64UrlEnc-%', 'base64UrlEnc-%', false, 'INTERNAL_CURITY_ERROR'],
])("reads the issuer's explanation %s", (error_description, localizedDescription, displayed, code) => {
  // The string "true" becomes a boolean, an escaped "=" at the end is tolerated, and text that
  // cannot be decoded is kept as it came.
  expect(TokenError.parse({ error: 'e', error_description })).toEqual({
    id: 'e',
    localizedDescription,
    displayed,
    code,
  });
});
