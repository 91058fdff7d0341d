import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { deviceStorage, OpsToggleModalService, TelemetryService, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { catchError, defer, forkJoin, from, map, type Observable, of, switchMap, take, tap } from 'rxjs';
import { CustomerProfileActions } from '../core/contract';
import { AuthService } from './auth.service';
import { AuthSelectors } from './contract';
import { DeviceClientService, IssuerError } from './device-client.service';
import { WINDOW_SESSION_STORAGE } from './token-storage.service';
import { LOGGED_OUT_KEY } from './web-login/web-login.service';

/** What the tab remembers of one customer, beside the token. */
const SESSION_KEYS = [
  'dk.tmq.terms-and-condition',
  'dk.tmq.cookie-consent',
  'dk.tmq.loan-order',
  'dk.tmq.login-reason',
  'dk.tmq.onboarding-shown',
  'dk.tmq.postpone',
  'dk.tmq.profile',
];

/** Ends a session: in the tab, and on a phone with the issuer too. */
@Injectable({ providedIn: 'root' })
export class LogoutService {
  private readonly auth = inject(AuthService);
  private readonly deviceClient = inject(DeviceClientService);
  private readonly opsToggleModals = inject(OpsToggleModalService);
  private readonly platform = inject(Platform);
  private readonly storage = inject(WINDOW_SESSION_STORAGE);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly window = inject(WINDOW_TOKEN);

  /** Gives one value when all is done; nothing that fails on the way stops it. */
  logout(): Observable<string> {
    this.opsToggleModals.clearSession();
    this.clearTab();
    if (!this.platform.is('hybrid')) {
      deviceStorage.setItem(LOGGED_OUT_KEY, 'true');
      this.store.dispatch(CustomerProfileActions.clearCachedProfile());
      return of('');
    }
    return forkJoin([this.endIssuerSession(), this.revokeTokens().pipe(this.report('Revocation failed'))]).pipe(
      map(() => ''),
    );
  }

  clearTab(): void {
    SESSION_KEYS.forEach((key) => this.storage.removeItem(key));
  }

  /** Leaves the app for the issuer's page that ends the session there. */
  redirectToLogout(staysWithIssuer: boolean): Observable<true> {
    return this.auth.getLogoutUrl(staysWithIssuer).pipe(
      tap((url) => this.window.location.assign(url)),
      map(() => true),
    );
  }

  revokeTokens(): Observable<unknown> {
    return forkJoin([this.store.select(AuthSelectors.getToken).pipe(take(1)), this.auth.getDiscoveryDocument()]).pipe(
      switchMap(([token, { revocation_endpoint }]) => {
        const { accessToken, refreshToken } = token ?? {};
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

  /** A failure goes to telemetry and counts as done. */
  private readonly report = (message: string) =>
    catchError((error: unknown) => {
      const { status, body } = error instanceof IssuerError ? error : { status: 0, body: error };
      this.telemetry.trackMessage(`${message}:${status}:${body}`);
      return of(undefined);
    });
}
