import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { catchError, firstValueFrom, of, switchMap, throwError } from 'rxjs';
import { AuthService, type TokenResponse } from './auth.service';
import { isValidToken, OAuthToken, type OAuthTokenRecord } from './contract';
import { DeviceClientService, IssuerError } from './device-client.service';
import { isSessionOver, PortalSessionService } from './portal-session.service';
import { LoginRefusedError, WebLoginService } from './web-login/web-login.service';

/** Whether the server is busy. A timeout has no status. */
const isBusy = (error: unknown) => [undefined, 429, 502, 503, 504].includes((error as { status?: number }).status);

/** Gets a new token for the same customer. Each type of session has its own way to do this. */
@Injectable({ providedIn: 'root' })
export class TokenRefreshService {
  private readonly auth = inject(AuthService);
  private readonly deviceClient = inject(DeviceClientService);
  private readonly platform = inject(Platform);
  private readonly portalSession = inject(PortalSessionService);
  private readonly webLogin = inject(WebLoginService);

  /** False on a phone that has no refresh token: its session lasts only as long as the current token. */
  canRefresh({ refreshToken }: OAuthTokenRecord): boolean {
    return !this.platform.is('hybrid') || !!refreshToken;
  }

  /** Rejects with a `LoginRefusedError` if the session has ended. */
  async refresh(token: OAuthTokenRecord): Promise<OAuthTokenRecord> {
    if (!this.canRefresh(token)) {
      if (isValidToken(token)) return token;
      throw new LoginRefusedError('login_required');
    }
    const fresh = await this.getFresh(token);
    // Another customer may have logged in in another tab of this browser.
    if (fresh.customer !== token.customer) throw new LoginRefusedError('login_required');
    return { ...fresh, login: token.login };
  }

  private getFresh(token: OAuthTokenRecord): Promise<OAuthTokenRecord> {
    if (this.platform.is('hybrid')) return this.refreshOnPhone(token);
    return token.isWebPortal ? this.refreshAtWebBank(token) : this.webLogin.refresh();
  }

  private async refreshAtWebBank({ issuer, clientId }: OAuthTokenRecord): Promise<OAuthTokenRecord> {
    const customer = this.portalSession.prolong().pipe(
      // If the web bank is busy, the refresh can be repeated later. After any other error, the gateway shows whether
      // the session is still active.
      catchError((error: unknown) => (isBusy(error) || isSessionOver(error) ? throwError(() => error) : of(undefined))),
      switchMap(() => this.portalSession.findCustomer()),
    );
    return firstValueFrom(customer).then(
      (customer) => OAuthToken.createWebToken(issuer, clientId, undefined, customer),
      (error: unknown) => {
        throw isSessionOver(error) ? new LoginRefusedError('login_required') : error;
      },
    );
  }

  private async refreshOnPhone({ refreshToken = '', idToken }: OAuthTokenRecord): Promise<OAuthTokenRecord> {
    const { token_endpoint } = await firstValueFrom(this.auth.getDiscoveryDocument());
    const form = { grant_type: 'refresh_token', refresh_token: refreshToken };
    const answer = await this.deviceClient.postForm(token_endpoint, form).catch((error: unknown) => {
      // "invalid_client": the bank has removed this phone.
      const isRefused = error instanceof IssuerError && /invalid_(grant|client)/.test(error.body);
      throw isRefused ? new LoginRefusedError('invalid_grant') : error;
    });
    // An issuer may leave out tokens that have not changed.
    return this.auth.mapResponseToToken({
      id_token: idToken,
      refresh_token: refreshToken,
      ...(JSON.parse(answer) as TokenResponse),
    });
  }
}
