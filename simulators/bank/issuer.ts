/*
 * Simulates an OAuth issuer with two ways to log in: a page in the browser that leads to a code,
 * and a PIN on a registered phone. In the browser, authorize stores a code with the request it
 * belongs to, and redeemCode later compares both before it gives out tokens. A phone first
 * registers with an access token, then fetches a challenge for each login and sends its PIN in a
 * package. Codes, challenges, browsers and devices are kept in memory, while the tokens come from
 * the sessions object.
 */
import { createHash, randomUUID } from 'node:crypto';
import { UnsecuredJWT } from 'jose';
import { cookie, empty, escapeHtml, html, json, openApp } from './answers';
import { importPhoneKey, type PackageReader } from './packages';
import type { Device, Session, Sessions } from './sessions';

const SESSION_COOKIE = 'issuer-session';
const CODE_LIFETIME_MS = 60_000;
const MAX_WRONG_PINS = 5;
const CUSTOMERS = ['Karla Vestermark', 'Jonas Vestermark'];

/**
 * Keeps the parameters of the authorization request, because redeemCode compares the redirect
 * address and the code challenge with them.
 */
interface PendingCode {
  readonly request: Readonly<Record<string, string>>;
  readonly session: Session;
  readonly expiresAt: number;
}

/** The OAuth issuer, which logs customers in and issues their tokens. */
export class Issuer {
  /**
   * Sessions by the value of the issuer's cookie, which let a browser log in again without
   * choosing a customer.
   */
  private readonly browsers = new Map<string, Session>();
  private readonly codes = new Map<string, PendingCode>();
  /**
   * The latest challenge by key id; a new one replaces the one before it.
   */
  private readonly challenges = new Map<string, string>();
  private readonly devices = new Map<string, Device>();

  constructor(
    private readonly sessions: Sessions,
    private readonly packages: PackageReader,
  ) {}

  /** `base` is the issuer's address, without "/" at the end. */
  async answer(request: Request, path: string, base: string): Promise<Response | undefined> {
    // In "abc/token", "abc" becomes part of the issuer's address and "token" is the operation. In
    // "challenge/123", the second part is the key id instead.
    const [, first, operation] = /^(\w+)\/(.+)$/.exec(path) ?? [];
    if (first === 'challenge') return this.challenge(operation);
    const issuer = `${base}/${first}`;
    switch (operation) {
      case '.well-known/openid-configuration':
        return json({
          issuer,
          ...Object.fromEntries(
            ['authorization', 'token', 'registration', 'revocation', 'end_session'].map((name) => [
              `${name}_endpoint`,
              `${issuer}/${name}`,
            ]),
          ),
        });
      case 'authorization':
        return this.authorize(request);
      case 'token':
        return this.giveToken(new URLSearchParams(await request.text()), request, issuer);
      case 'registration':
        return this.register(new URLSearchParams(await request.text()), request);
      case 'revocation':
        if (!this.findDevice(request)) return json({ error: 'invalid_client' }, 401);
        this.sessions.revoke(new URLSearchParams(await request.text()).get('token') ?? '');
        return empty(200);
      case 'end_session':
        return this.endSession(request);
      default:
        return undefined;
    }
  }

  // --- Login on the issuer's page ------------------------------------------------------------------------------------

  private authorize(request: Request): Response {
    const url = new URL(request.url);
    const asked = Object.fromEntries(url.searchParams);
    if (!asked['client_id'] || !asked['redirect_uri'] || !asked['code_challenge'])
      return json({ error: 'invalid_request' }, 400);
    // The links of the login page add "customer" to the address, so choosing one repeats this
    // request and ends here. A customer named this way takes precedence over the browser's session
    // and over "prompt".
    const customer = asked['customer'] ?? (asked['login_hint'] === 'stub' ? CUSTOMERS[0] : undefined);
    if (customer) return this.giveCode(asked, { customer });
    const known = this.browsers.get(cookie(request, SESSION_COOKIE) ?? '');
    if (known && asked['prompt'] !== 'login') return this.giveCode(asked, known);
    // With "none", no page may be shown, so the app gets the error at its redirect address.
    return asked['prompt'] === 'none' ? this.goBack(asked, { error: 'login_required' }) : html(loginPage(url));
  }

  private giveCode(request: PendingCode['request'], session: Session): Response {
    // The code goes to the app and the other value into the cookie, so redeeming the code doesn't
    // end the browser's session.
    const [code, browser] = [randomUUID(), randomUUID()];
    this.codes.set(code, { request, session, expiresAt: Date.now() + CODE_LIFETIME_MS });
    this.browsers.set(browser, session);
    return this.goBack(request, { code }, { 'set-cookie': `${SESSION_COOKIE}=${browser}; Path=/; SameSite=Lax` });
  }

  private goBack(request: PendingCode['request'], answer: Record<string, string>, headers: HeadersInit = {}): Response {
    // The app's state is sent back with errors too, so it can match the answer to its request.
    const fragment = new URLSearchParams({ ...answer, state: request['state'] ?? '' });
    const location = `${request['redirect_uri']}#${fragment}`;
    // In the simulator only links that open the app on a phone begin with "https:".
    if (location.startsWith('https:')) return openApp(location, headers);
    return empty(302, { location, ...headers });
  }

  private endSession(request: Request): Response {
    // Forgets the browser's login here and lets the cookie expire there. This method doesn't
    // revoke tokens.
    this.browsers.delete(cookie(request, SESSION_COOKIE) ?? '');
    const headers = { 'set-cookie': `${SESSION_COOKIE}=; Path=/; Max-Age=0` };
    const location = new URL(request.url).searchParams.get('post_logout_redirect_uri');
    return location ? empty(302, { location, ...headers }) : empty(200, headers);
  }

  // --- Tokens ---------------------------------------------------------------------------------------------------------

  private async giveToken(form: URLSearchParams, request: Request, issuer: string): Promise<Response> {
    switch (form.get('grant_type')) {
      case 'authorization_code':
        return this.redeemCode(form, issuer);
      case 'refresh_token': {
        // The refresh token is looked up only after the device's id and secret have matched.
        const session = this.findDevice(request) && this.sessions.redeemRefreshToken(form.get('refresh_token') ?? '');
        return session ? json(this.sessions.giveTokens(session)) : refuse('The refresh token is not known');
      }
      case 'password':
        return this.logInByPin(form, request);
      default:
        return json({ error: 'unsupported_grant_type' }, 400);
    }
  }

  private redeemCode(form: URLSearchParams, issuer: string): Response {
    const code = this.codes.get(form.get('code') ?? '');
    // The code is removed before the checks, so it can be tried once, even if that try fails.
    this.codes.delete(form.get('code') ?? '');
    // The app proves that it started the login: the SHA-256 hash of its verifier, as base64url,
    // must equal the challenge it sent with the authorization request.
    const verifier = createHash('sha256').update(form.get('code_verifier') ?? '');
    const isValid =
      code &&
      code.expiresAt > Date.now() &&
      code.request['redirect_uri'] === form.get('redirect_uri') &&
      code.request['code_challenge'] === verifier.digest('base64url');
    if (!isValid) return refuse('The code is not known, or not yours');
    // The nonce and the audience come from the stored request, so the app can tie the ID token to
    // its own login.
    const idToken = new UnsecuredJWT({ nonce: code.request['nonce'] })
      .setIssuer(issuer)
      .setAudience(code.request['client_id'])
      .setSubject(code.session.customer)
      .setIssuedAt()
      .setExpirationTime('10m')
      .encode();
    return json({ ...this.sessions.giveTokens(code.session), id_token: idToken });
  }

  // --- Phones ---------------------------------------------------------------------------------------------------------

  private async register(form: URLSearchParams, request: Request): Promise<Response> {
    const session = this.sessions.findByToken(request);
    if (!session) return json({ error: 'invalid_token' }, 401);
    // No key is passed, because the phone's public key is not known yet: it arrives inside this
    // package. A package that can't be opened ends in the same 400 as a PIN without exactly six
    // digits.
    const claims = await this.packages.open(form.get('registration') ?? '').catch(() => undefined);
    if (!claims || !/^\d{6}$/.test(claims['password'] ?? '')) return json({ error: 'invalid_request' }, 400);
    // The counter starts at 0, so the first login must send at least 1. The device belongs to the
    // customer whose access token was used.
    const device: Device = {
      clientId: randomUUID(),
      clientSecret: randomUUID(),
      keyId: randomUUID(),
      publicKey: await importPhoneKey(claims['publicKey']),
      pinCode: claims['password'] as string,
      lastCounter: 0,
      wrongPins: 0,
      customer: session.customer,
    };
    this.devices.set(device.clientId, device);
    return json({
      client_id: device.clientId,
      client_secret: device.clientSecret,
      key_id: device.keyId,
      ...this.sessions.giveTokens({ customer: session.customer, device }),
    });
  }

  private challenge(keyId: string): Response {
    const challenge = randomUUID();
    this.challenges.set(keyId, challenge);
    return json({ challenge });
  }

  private async logInByPin(form: URLSearchParams, request: Request): Promise<Response> {
    const device = this.findDevice(request);
    if (!device) return json({ error: 'invalid_client' }, 401);
    const claims = await this.packages.open(form.get('password') ?? '', device.publicKey).catch(() => undefined);
    const challenge = this.challenges.get(device.keyId);
    // The challenge is used up whether or not the login succeeds, so the phone needs a new one for
    // each try.
    this.challenges.delete(device.keyId);
    // Ties the package to this device, the current challenge and a counter that must grow: after
    // 4, another 4 is refused and 5 is accepted. A refusal here doesn't count as a wrong PIN.
    const isFresh =
      claims &&
      claims['clientId'] === device.clientId &&
      claims['keyid'] === device.keyId &&
      claims['challenge'] === challenge &&
      Number(claims['counter']) > device.lastCounter;
    if (!isFresh) return refuse('The package is not valid');
    // Stored before the PIN is compared, so a try with a wrong PIN uses up its counter as well.
    device.lastCounter = Number(claims['counter']);
    // Once locked, a device is refused even with the correct PIN, because the count is reset only
    // by a login before the limit.
    const isLocked = device.wrongPins >= MAX_WRONG_PINS;
    if (!isLocked && claims['password'] === device.pinCode) {
      device.wrongPins = 0;
      return json(this.sessions.giveTokens({ customer: device.customer, device }));
    }
    // The real bank gives no reason, plain text, or an encoded record. So the answers differ with the number of wrong
    // PINs.
    if (isLocked) return refuse('The user is locked');
    // The first wrong PIN leaves 4 tries and gives no reason, the second leaves 3 and gives plain
    // text. The third and fourth return a record with 2 and 1 left, and the fifth returns the one
    // for a locked user.
    const left = MAX_WRONG_PINS - ++device.wrongPins;
    if (left === MAX_WRONG_PINS - 1) return refuse();
    if (left === MAX_WRONG_PINS - 2) return refuse('Invalid credentials');
    const explanation = left
      ? { Description: `Du har ${left} forsøg tilbage.`, Displayed: true, Code: 'PASSWORD_INVALID' }
      : { Description: 'Koden er spærret.', Displayed: true, Code: 'USER_LOCKED' };
    return refuse(`base64UrlEnc-${Buffer.from(JSON.stringify(explanation)).toString('base64url')}`);
  }

  /**
   * Expects Basic credentials, the client id and secret joined by a colon. A missing header
   * decodes to an empty id, which belongs to no device.
   */
  private findDevice(request: Request): Device | undefined {
    const basic = request.headers.get('authorization')?.replace(/^Basic /, '') ?? '';
    const [clientId, clientSecret] = Buffer.from(basic, 'base64').toString().split(':');
    const device = this.devices.get(clientId);
    return device?.clientSecret === clientSecret ? device : undefined;
  }
}

/**
 * Without a description, the field is undefined and is missing from the JSON.
 */
const refuse = (description?: string) => json({ error: 'invalid_grant', error_description: description }, 400);

function loginPage(url: URL): string {
  const choices = CUSTOMERS.map((customer) => {
    // Each link copies the whole address, so the redirect address, state and code challenge
    // survive the choice of a customer.
    const choice = new URL(url);
    choice.searchParams.set('customer', customer);
    return `<p><a href="${escapeHtml(choice.href)}">${escapeHtml(customer)}</a></p>`;
  });
  return `<title>Log in</title><body style="font:1.1rem system-ui;max-width:20rem;margin:20vh auto;padding:1rem">
    <h1>Who logs in?</h1>${choices.join('')}`;
}
