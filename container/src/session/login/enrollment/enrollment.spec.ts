import { TestBed } from '@angular/core/testing';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { UnsecuredJWT } from 'jose';
import { expect, test, vi } from 'vitest';
import { EnrollmentActions, OAuthActions } from '../../contract';
import { OAUTH_CONFIG } from '../../oauth-config';
import { issuer } from '../../testing';
import { ChoosePincodeComponent } from '../pages/choose-pincode.component';
import { openPackage, startPhone, typePincode } from '../testing';

/** The customer has logged in at the issuer, who has sent him back; the phone is to be registered. */
async function authorize(answerPhone: (request: { url: string; body: string }) => Promise<string>) {
  const phone = await startPhone({ answerPhone });
  const { redirectUri, clientId } = TestBed.inject(OAUTH_CONFIG);
  phone.store.dispatch(EnrollmentActions.enrollDevice({ stubLogin: false }));
  await phone.answerDiscovery();
  await vi.waitFor(() => expect(phone.browsed).toHaveLength(1));
  const asked = new URL(phone.browsed[0]).searchParams;
  expect(asked.get('redirect_uri')).toBe(redirectUri);

  phone.openApp(`${redirectUri}#code=stolen&state=other`);
  phone.openApp(`https://elsewhere.example/login#code=stolen&state=${asked.get('state')}`);
  expect(phone.dispatched()).not.toContain(EnrollmentActions.authorizationResponse.type);

  phone.openApp(`${redirectUri}#code=c1&state=${asked.get('state')}`);
  const exchange = await phone.request(issuer.token_endpoint);
  const claims = { iss: issuer.issuer, aud: clientId, sub: 'karla', nonce: asked.get('nonce') };
  const id_token = new UnsecuredJWT(claims).setIssuedAt().setExpirationTime('10m').encode();
  exchange.flush({ access_token: 'first', id_token, expires_in: 600 });
  await vi.waitFor(() => expect(phone.dispatched()).toContain(EnrollmentActions.authorizationSuccess.type));
  return phone;
}

test('a phone becomes the customer’s own with a code that he has typed twice', async () => {
  localStorage.setItem('login.usage-counter', '7');
  const registered: string[] = [];
  const phone = await authorize(async ({ url, body }) => {
    registered.push(url, new URLSearchParams(body).get('registration')!);
    if (registered.length === 2) throw { status: 503, error: new Blob() };
    return JSON.stringify({ client_id: 'new', client_secret: 's', key_id: 'k', access_token: 'own', expires_in: 600 });
  });
  typePincode(await phone.openPage(ChoosePincodeComponent, 'create-pincode'), '123456');
  const page = await phone.openPage(ChoosePincodeComponent, 'verify-pincode');
  const alert = () => page.querySelector('[role=alert]')?.textContent?.trim();
  const typeAgain = async (pinCode: string) => {
    await vi.waitFor(() => expect(page.querySelector('.is-filled')).toBeNull());
    typePincode(page, pinCode);
  };

  typePincode(page, '123450');
  await vi.waitFor(() => expect(alert()).toBe('enrollment.create-pincode.error'));
  expect(phone.dispatched()).toContain(EnrollmentActions.pincodeMatchError.type);
  await typeAgain('123456');
  await vi.waitFor(() => expect(alert()).toBe('login-pincode.technical-error'));
  expect(localStorage.getItem('dk.tmq.enrolled')).toBeNull();
  await typeAgain('123456');
  await vi.waitFor(() => expect(phone.dispatched()).toContain(OAuthActions.authorized.type), 5000);

  expect(registered[2]).toBe('https://issuer.example/register');
  expect(await openPackage(registered[3])).toMatchObject({ password: '123456', publicKey: 'public' });
  expect(phone.secrets.get('tmqClientSecrets')).toBe('{"clientId":"new","clientSecret":"s","keyId":"k"}');
  expect(await phone.storedToken()).toMatchObject({ accessToken: 'own' });
  expect(localStorage.getItem('dk.tmq.enrolled')).toBe('true');
  expect(localStorage.getItem('login.usage-counter')).toBeNull();
});

test('an issuer that cannot be reached is told, and the customer may begin again', async () => {
  const { store, request, dispatched } = await startPhone();
  const begin = () => store.dispatch(EnrollmentActions.enrollDevice({ stubLogin: true }));
  begin();
  begin();
  (await request('https://')).error(new ProgressEvent('error'));
  await vi.waitFor(() => expect(dispatched()).toContain(EnrollmentActions.enrollmentError.type));
  expect(TestBed.inject(FakeOverlays).toasts).toEqual([
    { message: 'enrollment.enrollment-error', messageType: 'warning' },
  ]);
  begin();
  const begun = dispatched().filter((type) => type === EnrollmentActions.beginAuthorization.type);
  expect(begun).toHaveLength(2);
});
