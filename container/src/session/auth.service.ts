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

/** What every login and log-out needs of the issuer. */
@Injectable({ providedIn: 'root' })
export class AuthService {
  private readonly config = inject(OAUTH_CONFIG);
  private readonly http = inject(NativeHttpClient);
  private readonly nativeHttp = inject(NativeHttp);
  private readonly platform = inject(Platform);
  private readonly tokens = inject(TokenStorageService);

  /** The issuer's own description, read once; a failure is forgotten, and so is a request without an answer. */
  private readonly discoveryDocument$ = this.http
    .get<DiscoveryDocument>(`${this.config.issuer}/.well-known/openid-configuration`)
    .pipe(
      timeout(inject(DEFAULT_TIMEOUT)),
      tap(({ issuer }) => {
        // Without this check the customer's code would be sent wherever the document says.
        if (issuer !== this.config.issuer) throw new Error(`The issuer calls itself ${issuer}`);
      }),
      shareReplay(1),
    );

  getDiscoveryDocument(): Observable<DiscoveryDocument> {
    return this.discoveryDocument$;
  }

  /** Lets the issuer see a phone without a former session; a browser's cookies are not the app's to clear. */
  clearCookies(): Observable<void> {
    return this.platform.is('hybrid') ? defer(() => from(this.nativeHttp.clearCookies())) : of(undefined);
  }

  /** Makes a session of the issuer's answer; throws when that has no token. */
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

  /** Stores the token at once: from now on requests carry it. */
  storeToken(token: OAuthTokenRecord): Observable<boolean> {
    return this.tokens.store(token);
  }

  /** Where the issuer ends the customer's session; it then sends a browser back to the app, or keeps it. */
  getLogoutUrl(staysWithIssuer: boolean): Observable<string> {
    return this.getDiscoveryDocument().pipe(
      map(({ end_session_endpoint }) => {
        // Cookies say whose session it is: an address is no place for a token.
        if (this.platform.is('hybrid')) return end_session_endpoint;
        const url = new URL(end_session_endpoint);
        url.searchParams.set('client_id', this.config.clientId);
        if (!staysWithIssuer) url.searchParams.set('post_logout_redirect_uri', this.config.postLogoutUri);
        return url.href;
      }),
    );
  }
}
