import { HttpClient } from '@angular/common/http';
import { DOCUMENT, inject, Injectable, NgZone } from '@angular/core';
import { Platform } from '@ionic/angular';
import { deviceStorage, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import type { OAuthService } from 'angular-oauth2-oidc';
import { filter, finalize, firstValueFrom, fromEvent, map, timeout } from 'rxjs';
import { InactivityService } from '../../core';
import { BFF_BACKEND, ENVIRONMENT } from '../../core/contract';
import { AuthService } from '../auth.service';
import type { OAuthTokenRecord } from '../contract';
import { OAUTH_CONFIG } from '../oauth-config';
import { TokenStorageService, WINDOW_SESSION_STORAGE } from '../token-storage.service';

const REQUEST_KEY = 'dk.tmq.login-request';
const FRAME_TIMEOUT_MS = 20_000;

/** What the OIDC client remembers of one request: state, nonce and code verifier, later the tokens. */
type Memory = Map<string, string>;

/** The issuer says no: the customer has to log in again, or has changed his mind. */
export class LoginRefusedError extends Error {
  constructor(
    readonly error: string,
    readonly error_description = '',
  ) {
    super(error);
  }

  /** The issuer could not decide; a session that runs goes on. */
  get isPassing(): boolean {
    return ['server_error', 'temporarily_unavailable'].includes(this.error);
  }
}

/** The browser keeps nothing for the app, so it would not know the issuer's answer again. */
export class LoginForgottenError extends Error {}

/** Login in a browser: authorisation code with PKCE. Each request takes one answer, and only its own. */
@Injectable({ providedIn: 'root' })
export class WebLoginService {
  private readonly auth = inject(AuthService);
  private readonly config = inject(OAUTH_CONFIG);
  private readonly document = inject(DOCUMENT);
  /** This client has no interceptors: a log of requests must not hold tokens. A phone asks over its own, pinned transport. */
  private readonly http = new HttpClient(inject(BFF_BACKEND));
  private readonly inactivity = inject(InactivityService);
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly requiresHttps = inject(ENVIRONMENT).production;
  /** A phone may end the app while the customer is with the issuer; a browser's tab keeps its storage. */
  private readonly storage = this.isPhone ? deviceStorage : inject(WINDOW_SESSION_STORAGE);
  private readonly tokens = inject(TokenStorageService);
  private readonly window = inject(WINDOW_TOKEN);
  private readonly zone = inject(NgZone);

  /** The issuer's page on which the customer logs in. It asks for him unless he was here a moment ago. */
  async begin(stubLogin: boolean): Promise<string> {
    const { url, memory } = await this.createRequest(this.config.redirectUri, {
      ...(stubLogin && { login_hint: 'stub' }),
      ...((!this.tokens.isOpen('issuer') || this.inactivity.timedOutAt()) && { prompt: 'login' }),
    });
    const isKept = this.storage.setItem(REQUEST_KEY, JSON.stringify([...memory]));
    // On a phone the app stays open beside the issuer's page.
    if (!isKept && !this.isPhone) throw new LoginForgottenError();
    return url;
  }

  /** The session that the issuer's answer brings; none when nobody has asked for it, or it has come before. */
  async finish(responseUri: string): Promise<OAuthTokenRecord | undefined> {
    const answer = new URL(responseUri, this.window.location.origin).hash;
    const memory: Memory = new Map(JSON.parse(this.storage.getItem(REQUEST_KEY) ?? '[]'));
    if (!isAnswerTo(memory, answer)) return undefined;
    this.storage.removeItem(REQUEST_KEY);
    const token = await this.redeem(memory, answer, this.config.redirectUri);
    this.tokens.setDoor('issuer');
    return token;
  }

  /** A new token for the customer whom the issuer knows in this browser, without a question. */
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
      // Only the ID token says that the answer is new, and for whom it is.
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

  /** The library's client for one request, with a memory of its own: tokens stand in the app's storage alone. */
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
      // The nonce says that the answer is new, whatever the device's clock makes of its time.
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

  /** Opens the issuer's page out of sight; it ends on a page of the app's own, which hands over the answer. */
  private askInFrame(url: string): Promise<string> {
    const { origin } = this.window.location;
    const frame = Object.assign(this.document.createElement('iframe'), {
      id: this.config.silentRefreshIFrameId,
      hidden: true,
      src: url,
    });
    const answer = fromEvent<MessageEvent>(this.window, 'message').pipe(
      filter((message) => message.origin === origin && message.source === frame.contentWindow),
      map(({ data }) => String(data)),
      timeout(FRAME_TIMEOUT_MS),
      finalize(() => frame.remove()),
    );
    this.document.body.append(frame);
    return firstValueFrom(answer);
  }
}

const parse = (answer: string): Partial<Record<string, string>> =>
  Object.fromEntries(new URLSearchParams(answer.slice(1)));

const isAnswerTo = (memory: Memory, answer: string) =>
  memory.has('nonce') && parse(answer)['state'] === memory.get('nonce');
