import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { catchError, firstValueFrom, of, switchMap, throwError } from 'rxjs';
import { AuthService, type TokenResponse } from './auth.service';
import { isValidToken, OAuthToken, type OAuthTokenRecord } from './contract';
import { DeviceClientService, IssuerError } from './device-client.service';
import { isSessionOver, PortalSessionService } from './portal-session.service';
import { LoginRefusedError, WebLoginService } from './web-login/web-login.service';

/** A request that ran out of time has no status. */
const isBusy = (error: unknown) => [undefined, 429, 502, 503, 504].includes((error as { status?: number }).status);

/** Gets a fresh token for the same customer, each kind of session in its own way. */
@Injectable({ providedIn: 'root' })
export class TokenRefreshService {
  private readonly auth = inject(AuthService);
  private readonly deviceClient = inject(DeviceClientService);
  private readonly platform = inject(Platform);
  private readonly portalSession = inject(PortalSessionService);
  private readonly webLogin = inject(WebLoginService);

  /** False on a phone whose issuer has given nothing to refresh with: its session lasts as long as the one token. */
  canRefresh({ refreshToken }: OAuthTokenRecord): boolean {
    return !this.platform.is('hybrid') || !!refreshToken;
  }

  /** Rejects with a `LoginRefusedError` once the session is over. */
  async refresh(token: OAuthTokenRecord): Promise<OAuthTokenRecord> {
    if (!this.canRefresh(token)) {
      if (isValidToken(token)) return token;
      throw new LoginRefusedError('login_required');
    }
    const fresh = await this.getFresh(token);
    // Another customer may have logged in elsewhere in this browser.
    if (fresh.customer !== token.customer) throw new LoginRefusedError('login_required');
    return { ...fresh, login: token.login };
  }

  private getFresh(token: OAuthTokenRecord): Promise<OAuthTokenRecord> {
    if (this.platform.is('hybrid')) return this.refreshOnPhone(token);
    return token.isWebPortal ? this.refreshAtWebBank(token) : this.webLogin.refresh();
  }

  private async refreshAtWebBank({ issuer, clientId }: OAuthTokenRecord): Promise<OAuthTokenRecord> {
    const customer = this.portalSession.prolong().pipe(
      // One that is busy may still prolong it. Whatever else it says, the gateway knows whether the session lives on.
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
    // An issuer may leave out what stays as it was.
    return this.auth.mapResponseToToken({
      id_token: idToken,
      refresh_token: refreshToken,
      ...(JSON.parse(answer) as TokenResponse),
    });
  }
}
