import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { OpsToggleModalService, ORDERS_UNDER_WAY_KEY, TelemetryService, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { catchError, defer, forkJoin, from, map, type Observable, of, switchMap, tap } from 'rxjs';
import { CustomerProfileActions } from '../core/contract';
import { AuthService } from './auth.service';
import { AuthSelectors } from './contract';
import { DeviceClientService, IssuerError } from './device-client.service';
import { OPENED_KEY, START } from './guards/auth.guard';
import { OAUTH_CONFIG } from './oauth-config';
import { TokenStorageService, WINDOW_SESSION_STORAGE } from './token-storage.service';

/**
 * The values that stay in the tab's storage after a session: the mock user of testers, the reason why a signature has
 * ended the session, and the orders that were interrupted.
 */
const KEPT = [
  ORDERS_UNDER_WAY_KEY,
  'dk.tmq.mock',
  'dk.tmq.mock-app-id',
  'dk.tmq.sign-logout-reason',
  'selectedFeature',
  'selectedMockUserId',
];

/** Ends a session: in the tab, and on a phone also at the issuer. */
@Injectable({ providedIn: 'root' })
export class LogoutService {
  private readonly auth = inject(AuthService);
  private readonly config = inject(OAUTH_CONFIG);
  private readonly deviceClient = inject(DeviceClientService);
  private readonly opsToggleModals = inject(OpsToggleModalService);
  private readonly platform = inject(Platform);
  private readonly storage = inject(WINDOW_SESSION_STORAGE);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly token = this.store.selectSignal(AuthSelectors.getToken);
  private readonly tokens = inject(TokenStorageService);
  private readonly window = inject(WINDOW_TOKEN);

  /** Clears the tab at once. Emits one value when the requests to the issuer are done, even if they have failed. */
  logout(): Observable<string> {
    this.opsToggleModals.clearSession();
    this.clearTab();
    this.tokens.setLoginSource('none');
    if (!this.platform.is('hybrid')) {
      this.store.dispatch(CustomerProfileActions.clearCachedProfile());
      return of('');
    }
    return forkJoin([this.endIssuerSession(), this.revokeTokens().pipe(this.report('Revocation failed'))]).pipe(
      map(() => ''),
    );
  }

  /** Clears the tab, so that the next customer finds no data of this session and begins on the start page. */
  clearTab(): void {
    this.storage.removeAllBut(KEPT);
    this.storage.setItem(OPENED_KEY, START);
  }

  /** Clears the data of a session that has ended while no page was open. */
  clearEndedSession(): void {
    const token = this.tokens.find(this.config.issuer, this.config.clientId);
    if (!token) return;
    this.clearTab();
    // The web bank itself decides how long a customer may be away, so he can still come back without a login.
    if (!token.isWebPortal) this.tokens.setLoginSource('none');
  }

  /** Leaves the app and opens the issuer's page that ends the session there. */
  redirectToLogout(staysWithIssuer: boolean): Observable<true> {
    return this.auth.getLogoutUrl(staysWithIssuer).pipe(
      tap((url) => this.window.location.assign(url)),
      map(() => true),
    );
  }

  /**
   * Revokes the tokens of the current session. They are read at once, because the session may be over when the requests
   * are sent.
   */
  revokeTokens(): Observable<unknown> {
    const { accessToken, refreshToken } = this.token() ?? {};
    return this.auth.getDiscoveryDocument().pipe(
      switchMap(({ revocation_endpoint }) => {
        if (accessToken == null || refreshToken == null)
          return of('Logout service - cannot revoke. Token is undefined');
        const revoke = (value: string, hint: string) =>
          defer(() => this.deviceClient.postForm(revocation_endpoint, { token: value, token_type_hint: hint })).pipe(
            this.report(`Revoke ${hint} failed`),
          );
        return forkJoin([
          revoke(accessToken, 'access_token'),
          ...(refreshToken ? [revoke(refreshToken, 'refresh_token')] : []),
        ]);
      }),
    );
  }

  private endIssuerSession(): Observable<unknown> {
    return this.auth.getLogoutUrl(false).pipe(
      switchMap((url) => from(this.deviceClient.get(url))),
      this.report('Logout failed'),
    );
  }

  /** Reports a failure to telemetry, and continues as if the step had succeeded. */
  private readonly report = (message: string) =>
    catchError((error: unknown) => {
      const { status, body } = error instanceof IssuerError ? error : { status: 0, body: error };
      this.telemetry.trackMessage(`${message}:${status}:${body}`);
      return of(undefined);
    });
}
