import { HttpClient } from '@angular/common/http';
import { DOCUMENT, inject, Injectable, NgZone } from '@angular/core';
import { Platform } from '@ionic/angular';
import { deviceStorage, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import type { OAuthService } from 'angular-oauth2-oidc';
import { filter, finalize, firstValueFrom, fromEvent, map, startWith, switchMap, tap, timeout } from 'rxjs';
import { InactivityService } from '../../core';
import { BFF_BACKEND, ENVIRONMENT } from '../../core/contract';
import { AuthService } from '../auth.service';
import type { OAuthTokenRecord } from '../contract';
import { OAUTH_CONFIG } from '../oauth-config';
import { TokenStorageService, WINDOW_SESSION_STORAGE } from '../token-storage.service';

const REQUEST_KEY = 'dk.tmq.login-request';
const FRAME_TIMEOUT_MS = 20_000;

/** The data that the OIDC client stores for one request: state, nonce and code verifier, later the tokens. */
type Memory = Map<string, string>;

/** The issuer has refused the login: the customer has to log in again, or has cancelled. */
export class LoginRefusedError extends Error {
  constructor(
    readonly error: string,
    readonly error_description = '',
  ) {
    super(error);
  }

  /** True if the issuer has a temporary problem. A running session continues then. */
  get isPassing(): boolean {
    return ['server_error', 'temporarily_unavailable'].includes(this.error);
  }
}

/** The browser blocks storage, so the app could not match the issuer's answer to its own request. */
export class LoginForgottenError extends Error {}

/** Login in a browser, by authorization code with PKCE. Each request accepts only its own answer, and only once. */
@Injectable({ providedIn: 'root' })
export class WebLoginService {
  private readonly auth = inject(AuthService);
  private readonly config = inject(OAUTH_CONFIG);
  private readonly document = inject(DOCUMENT);
  /**
   * This client has no interceptors, because they would log the tokens. On a phone it uses the native transport with
   * certificate pinning.
   */
  private readonly http = new HttpClient(inject(BFF_BACKEND));
  private readonly inactivity = inject(InactivityService);
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly requiresHttps = inject(ENVIRONMENT).production;
  /**
   * A phone may end the app while the customer is on the issuer's page, so the device's storage is needed there. In a
   * browser the tab's storage is enough.
   */
  private readonly storage = this.isPhone ? deviceStorage : inject(WINDOW_SESSION_STORAGE);
  private readonly tokens = inject(TokenStorageService);
  private readonly window = inject(WINDOW_TOKEN);
  private readonly zone = inject(NgZone);

  /**
   * Returns the address of the issuer's login page. After a log-out, a timeout or a session of the web bank, the
   * customer always has to log in there.
   */
  async begin(stubLogin: boolean): Promise<string> {
    const { url, memory } = await this.createRequest(this.config.redirectUri, {
      ...(stubLogin && { login_hint: 'stub' }),
      ...((!this.tokens.allowsAutomaticLogin('issuer') || this.inactivity.timedOutAt()) && { prompt: 'login' }),
    });
    const isKept = this.storage.setItem(REQUEST_KEY, JSON.stringify([...memory]));
    // On a phone the app stays open beside the issuer's page, so the data can stay in memory.
    if (!isKept && !this.isPhone) throw new LoginForgottenError();
    return url;
  }

  /**
   * Creates the session from the issuer's answer. Returns undefined if no request is pending for it, or if it was
   * already used.
   */
  async finish(responseUri: string): Promise<OAuthTokenRecord | undefined> {
    const answer = new URL(responseUri, this.window.location.origin).hash;
    const memory: Memory = new Map(JSON.parse(this.storage.getItem(REQUEST_KEY) ?? '[]'));
    if (!isAnswerTo(memory, answer)) return undefined;
    this.storage.removeItem(REQUEST_KEY);
    const token = await this.redeem(memory, answer, this.config.redirectUri);
    this.tokens.setLoginSource('issuer');
    return token;
  }

  /** Gets a new token without asking the customer, if the issuer still knows him in this browser. */
  async refresh(): Promise<OAuthTokenRecord> {
    const { url, memory } = await this.createRequest(this.config.silentRefreshRedirectUri, { prompt: 'none' });
    const answer = await this.askInFrame(url);
    if (!isAnswerTo(memory, answer)) throw new Error('The answer belongs to another request');
    return this.redeem(memory, answer, this.config.silentRefreshRedirectUri);
  }

  private async createRequest(redirectUri: string, params: Record<string, string>) {
    const memory: Memory = new Map();
    const url = await new Promise<string>((resolve, reject) => {
      this.openClient(memory, redirectUri, resolve)
        .then((client) => client.initCodeFlow('', { response_mode: 'fragment', ...params }))
        .catch(reject);
    });
    return { url, memory };
  }

  private async redeem(memory: Memory, answer: string, redirectUri: string): Promise<OAuthTokenRecord> {
    const { error, error_description } = parse(answer);
    if (error) throw new LoginRefusedError(error, error_description);
    const client = await this.openClient(memory, redirectUri);
    try {
      await client.tryLoginCodeFlow({ customHashFragment: answer, preventClearHashAfterLogin: true });
      // Only the ID token proves that the answer is new, and who the customer is.
      if (!client.getIdToken()) throw new Error('The issuer gave no ID token');
      const expiresAt = client.getAccessTokenExpiration();
      const token = this.auth.mapResponseToToken({
        access_token: client.getAccessToken(),
        id_token: client.getIdToken(),
        expires_in: expiresAt ? Math.round((expiresAt - Date.now()) / 1000) : undefined,
      });
      return { ...token, customer: client.getIdentityClaims()['sub'] as string };
    } finally {
      client.ngOnDestroy();
    }
  }

  /** Creates the library's client for one request. It has its own memory, so that tokens are stored only by the app. */
  private async openClient(
    memory: Memory,
    redirectUri: string,
    openUri?: (uri: string) => void,
  ): Promise<OAuthService> {
    const [oidc, issuer] = await Promise.all([
      import('angular-oauth2-oidc'),
      firstValueFrom(this.auth.getDiscoveryDocument()),
    ]);
    const storage = {
      getItem: (key: string) => memory.get(key) ?? null,
      setItem: (key: string, value: string) => void memory.set(key, value),
      removeItem: (key: string) => void memory.delete(key),
    };
    const settings = {
      issuer: issuer.issuer,
      loginUrl: issuer.authorization_endpoint,
      tokenEndpoint: issuer.token_endpoint,
      clientId: this.config.clientId,
      redirectUri,
      responseType: 'code',
      scope: 'openid',
      // The nonce already proves that the answer is new, so a wrong clock on the device doesn't matter.
      clockSkewInSec: Infinity,
      requireHttps: this.requiresHttps,
      ...(openUri && { openUri }),
    };
    return new oidc.OAuthService(
      this.zone,
      this.http,
      storage,
      new oidc.NullValidationHandler(), // the token comes from the issuer itself, over TLS
      settings,
      new oidc.UrlHelperService(),
      console,
      new oidc.DefaultHashHandler(),
      this.document,
      new oidc.SystemDateTimeProvider(),
    );
  }

  /** Opens the issuer's page in a hidden frame. It ends on a page of the app, which sends the answer by a message. */
  private askInFrame(url: string): Promise<string> {
    const { origin } = this.window.location;
    const frame = Object.assign(this.document.createElement('iframe'), {
      id: this.config.silentRefreshIFrameId,
      hidden: true,
      src: url,
    });
    const answer = fromEvent(this.window, 'online').pipe(
      startWith(undefined),
      // If the connection was lost, appending the frame again reloads it. Setting `src` again would add an entry to the
      // browser's history.
      tap(() => this.document.body.append(frame)),
      switchMap(() => fromEvent<MessageEvent>(this.window, 'message')),
      filter((message) => message.origin === origin && message.source === frame.contentWindow),
      map(({ data }) => String(data)),
      timeout(FRAME_TIMEOUT_MS),
      finalize(() => frame.remove()),
    );
    return firstValueFrom(answer);
  }
}

const parse = (answer: string): Partial<Record<string, string>> =>
  Object.fromEntries(new URLSearchParams(answer.slice(1)));

const isAnswerTo = (memory: Memory, answer: string) =>
  memory.has('nonce') && parse(answer)['state'] === memory.get('nonce');
