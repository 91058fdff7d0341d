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

/** What the tab remembers beyond a session: as whom testers try the app, why a signature has ended it, which orders it has cut off. */
const KEPT = [
  ORDERS_UNDER_WAY_KEY,
  'dk.tmq.mock',
  'dk.tmq.mock-app-id',
  'dk.tmq.sign-logout-reason',
  'selectedFeature',
  'selectedMockUserId',
];

/** Ends a session: in the tab, and on a phone with the issuer too. */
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

  /** Acts at once in the tab. Gives one value when the rest is done; nothing that fails on the way stops it. */
  logout(): Observable<string> {
    this.opsToggleModals.clearSession();
    this.clearTab();
    this.tokens.setDoor('none');
    if (!this.platform.is('hybrid')) {
      this.store.dispatch(CustomerProfileActions.clearCachedProfile());
      return of('');
    }
    return forkJoin([this.endIssuerSession(), this.revokeTokens().pipe(this.report('Revocation failed'))]).pipe(
      map(() => ''),
    );
  }

  /** Clears the tab: whoever comes next finds nothing of the session, and begins at the start. */
  clearTab(): void {
    this.storage.removeAllBut(KEPT);
    this.storage.setItem(OPENED_KEY, START);
  }

  /** Clears what an earlier page has left of a session that ended without it. */
  clearEndedSession(): void {
    const token = this.tokens.find(this.config.issuer, this.config.clientId);
    if (!token) return;
    this.clearTab();
    // The web bank itself knows how long a customer who has gone away may come back.
    if (!token.isWebPortal) this.tokens.setDoor('none');
  }

  /** Leaves the app for the issuer's page that ends the session there. */
  redirectToLogout(staysWithIssuer: boolean): Observable<true> {
    return this.auth.getLogoutUrl(staysWithIssuer).pipe(
      tap((url) => this.window.location.assign(url)),
      map(() => true),
    );
  }

  /** Revokes the tokens of the present session, which may be over when the requests go out. */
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

  /** Sends a failure to telemetry; the step then counts as done. */
  private readonly report = (message: string) =>
    catchError((error: unknown) => {
      const { status, body } = error instanceof IssuerError ? error : { status: 0, body: error };
      this.telemetry.trackMessage(`${message}:${status}:${body}`);
      return of(undefined);
    });
}
