import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { defer, from, map, type Observable, of, shareReplay, tap, timeout } from 'rxjs';
import { NativeHttp } from '../core';
import { DEFAULT_TIMEOUT, NativeHttpClient } from '../core/contract';
import { isValidToken, OAuthToken, type OAuthTokenRecord } from './contract';
import { OAUTH_CONFIG } from './oauth-config';
import { TokenStorageService } from './token-storage.service';

export interface DiscoveryDocument {
  readonly issuer: string;
  readonly authorization_endpoint: string;
  readonly token_endpoint: string;
  readonly revocation_endpoint: string;
  readonly end_session_endpoint: string;
}

/** The issuer's answer to a request for a token. */
export interface TokenResponse {
  readonly access_token: string;
  readonly id_token?: string;
  readonly refresh_token?: string;
  readonly expires_in?: number;
}

/** The requests to the issuer that all logins and log-outs need. */
@Injectable({ providedIn: 'root' })
export class AuthService {
  private readonly config = inject(OAUTH_CONFIG);
  private readonly http = inject(NativeHttpClient);
  private readonly nativeHttp = inject(NativeHttp);
  private readonly platform = inject(Platform);
  private readonly tokens = inject(TokenStorageService);

  private discoveryDocument?: DiscoveryDocument;
  private readonly loadDiscoveryDocument$ = this.http
    .get<DiscoveryDocument>(`${this.config.issuer}/.well-known/openid-configuration`)
    .pipe(
      timeout(inject(DEFAULT_TIMEOUT)),
      tap((document) => {
        // Without this check, a wrong document could send the customer's login data to another server.
        if (document.issuer !== this.config.issuer) throw new Error(`The issuer calls itself ${document.issuer}`);
        this.discoveryDocument = document;
      }),
    );
  private readonly sharedRequest$ = this.loadDiscoveryDocument$.pipe(shareReplay(1));

  /** The issuer's discovery document, cached. After a failure or a timeout the next call loads it again. */
  getDiscoveryDocument(): Observable<DiscoveryDocument> {
    return defer(() => (this.discoveryDocument ? of(this.discoveryDocument) : this.sharedRequest$));
  }

  /** Loads the discovery document early. A login that begins meanwhile doesn't depend on this request. */
  prefetchDiscoveryDocument(): void {
    this.loadDiscoveryDocument$.subscribe({ error: () => undefined });
  }

  /**
   * On a phone, clears the cookies so that the issuer doesn't continue an older session. In a browser the app can't
   * clear them.
   */
  clearCookies(): Observable<void> {
    return this.platform.is('hybrid') ? defer(() => from(this.nativeHttp.clearCookies())) : of(undefined);
  }

  /** Creates the session from the issuer's answer. Throws if the answer has no valid token. */
  mapResponseToToken(response: TokenResponse): OAuthTokenRecord {
    const token = OAuthToken.create({
      issuer: this.config.issuer,
      clientId: this.config.clientId,
      accessToken: response.access_token,
      idToken: response.id_token,
      expiresIn: response.expires_in,
      refreshToken: response.refresh_token,
    });
    if (!isValidToken(token)) throw new Error('The issuer gave no token that is valid');
    return token;
  }

  /** Stores the token. From now on requests use it. */
  storeToken(token: OAuthTokenRecord): Observable<boolean> {
    return this.tokens.store(token);
  }

  /**
   * The address at which the issuer ends the session. Afterwards a browser returns to the app, unless `staysWithIssuer`
   * is true.
   */
  getLogoutUrl(staysWithIssuer: boolean): Observable<string> {
    return this.getDiscoveryDocument().pipe(
      map(({ end_session_endpoint }) => {
        // The issuer knows the session by its cookies, so the address needs no token.
        if (this.platform.is('hybrid')) return end_session_endpoint;
        const url = new URL(end_session_endpoint);
        url.searchParams.set('client_id', this.config.clientId);
        if (!staysWithIssuer) url.searchParams.set('post_logout_redirect_uri', this.config.postLogoutUri);
        return url.href;
      }),
    );
  }
}
