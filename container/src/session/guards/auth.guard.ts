import { inject, Injectable } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  type GuardResult,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';
import { Network } from '@capacitor/network';
import { Store } from '@ngrx/store';
import { inTime, tabStorage } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom, of } from 'rxjs';
import { EarlyAnswers } from '../../core';
import { isOffline, scalingRetry, USER_PROFILE_PATH } from '../../core/contract';
import { AuthSelectors, OAuthActions, OAuthToken } from '../contract';
import { CustomerCheck } from '../customer-check.service';
import { OAUTH_CONFIG } from '../oauth-config';
import { PortalSessionService } from '../portal-session.service';
import { TokenStorageService } from '../token-storage.service';

/**
 * In the tab's storage: the page that the customer opened before he was logged in. When a session ends, this becomes
 * `START`, so that the next login opens the start page.
 */
export const OPENED_KEY = 'dk.tmq.opened-address';
export const START = '/tmq';

/** Lets customers with a session pass. In a browser, a session of the old web bank is accepted, too. */
@Injectable({ providedIn: 'root' })
export class AuthGuard implements CanActivate {
  private readonly config = inject(OAUTH_CONFIG);
  private readonly customerCheck = inject(CustomerCheck);
  private readonly early = inject(EarlyAnswers);
  private readonly portalSession = inject(PortalSessionService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly tokens = inject(TokenStorageService);

  async canActivate(_: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Promise<GuardResult> {
    const answer = await this.decide();
    if (answer !== true) {
      // The start page isn't stored, because every login ends there anyway.
      if (answer && url !== START && tabStorage.getItem(OPENED_KEY) !== START) tabStorage.setItem(OPENED_KEY, url);
      return answer;
    }
    const opened = tabStorage.getItem(OPENED_KEY);
    tabStorage.removeItem(OPENED_KEY);
    return url !== START || !opened || opened === START || this.router.parseUrl(opened);
  }

  private async decide(): Promise<GuardResult> {
    if (!(await isConnected()))
      // A customer inside the app stays on his page. At the start of the app, or at the end of a login, there is no
      // page yet.
      return this.router.url.startsWith(START) ? false : this.router.parseUrl('/login/disconnected');
    if (await firstValueFrom(this.store.select(AuthSelectors.getIsAuthenticated))) return true;
    const previous = await firstValueFrom(this.store.select(AuthSelectors.getToken));
    if (previous?.isWebPortal && !this.tokens.isEnded(previous))
      return firstValueFrom(this.customerCheck.checkCustomer());
    if (previous) {
      // The log-out loads a new page, so that the next customer can't find the data of this one.
      this.store.dispatch(OAuthActions.logout());
      return false;
    }
    const customer = this.portalSession.acceptsWebBankSession() && (await this.findWebBankCustomer());
    if (!customer) return this.router.parseUrl('/login');
    const token = OAuthToken.createWebToken(this.config.issuer, this.config.clientId, undefined, customer);
    this.tokens.setLoginSource('web-bank');
    this.store.dispatch(OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }));
    this.customerCheck.begin();
    return true;
  }

  private async findWebBankCustomer(): Promise<string | undefined> {
    if (!(await firstValueFrom(this.portalSession.refreshAuthentication()))) return undefined;
    const profile$ = this.portalSession.findProfile().pipe(scalingRetry({ excludedStatusCodes: [401] }));
    const profile = await firstValueFrom(profile$).catch(() => undefined);
    if (profile) this.early.keep(USER_PROFILE_PATH, of(profile));
    return profile?.userPersonalId;
  }
}

/** If the phone doesn't answer, it counts as connected. */
const isConnected = () =>
  inTime(Network.getStatus()).then(
    (status) => !isOffline(status),
    () => true,
  );
