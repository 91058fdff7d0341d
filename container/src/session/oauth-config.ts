/*
 * Builds the login settings once, at their first injection, from the environment, the address of
 * the page and the platform. A hybrid app and a browser get different client ids, issuers and
 * return addresses; the rest is copied from the environment or fixed here. The effects also use
 * `issuer` and `clientId` together to find the stored token.
 */
import { Location } from '@angular/common';
import { inject, InjectionToken } from '@angular/core';
import { Platform } from '@ionic/angular';
import type { Environment } from '@tx-q7700/config';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { ENVIRONMENT } from '../core/contract';

type Issuer = Environment['oauth'];

/** The settings of the issuer, and the addresses to which it sends the customer back. */
export interface OAuthConfig
  extends
    Pick<Issuer, 'baseUrl' | 'challengeUrl' | 'domains' | 'jweKid' | 'txPublicKey'>,
    Partial<Pick<Issuer, 'legacyWebAuth'>> {
  readonly clientId: string;
  readonly issuer: string;
  readonly redirectUri: string;
  readonly signRedirectUri: string;
  readonly migrateRedirectUri: string;
  readonly notMigratedRedirectUri: string;
  readonly postLogoutUri: string;
  readonly silentRefreshRedirectUri: string;
  readonly silentRefreshIFrameId: string;
  /** A token is refreshed after this part of its lifetime. */
  readonly silentRefreshTimeoutFactor: number;
}

export const OAUTH_CONFIG = new InjectionToken<OAuthConfig>('OAuthConfig', {
  providedIn: 'root',
  factory: () => {
    const { oauth, appLaunchUrlScheme } = inject(ENVIRONMENT);
    const { origin, hostname } = inject(WINDOW_TOKEN).location;
    const isPhone = inject(Platform).is('hybrid');
    // `prepareExternalUrl` adds the base href: with `/app/` and path routing, the address ends in
    // `/app/nemid`.
    const webReturnAddress = origin + inject(Location).prepareExternalUrl('nemid');
    // In a browser the path is ignored, so login, signing and migration all return to the same
    // page. On a phone the path follows the host directly, so it must be empty or begin with a
    // slash.
    const returnAddress = (path: string) => (isPhone ? `https://${appLaunchUrlScheme}${path}` : webReturnAddress);
    // In a browser, an override for the current host name wins over `issuerWeb`.
    return {
      baseUrl: oauth.baseUrl,
      clientId: isPhone ? oauth.clientIdNative : oauth.clientIdWeb,
      challengeUrl: oauth.challengeUrl,
      issuer: isPhone ? oauth.issuerNative : (oauth.issuerWebOverride[hostname] ?? oauth.issuerWeb),
      redirectUri: returnAddress('/login'),
      signRedirectUri: returnAddress('/sign'),
      migrateRedirectUri: returnAddress('/migrate'),
      notMigratedRedirectUri: returnAddress('/migrate/cancel'),
      silentRefreshRedirectUri: `${origin}/silent-refresh.html`,
      silentRefreshIFrameId: 'tmq-oauth-silent-refresh',
      silentRefreshTimeoutFactor: 0.85,
      postLogoutUri: returnAddress(''),
      domains: oauth.domains,
      jweKid: oauth.jweKid,
      txPublicKey: oauth.txPublicKey,
      legacyWebAuth: isPhone ? undefined : oauth.legacyWebAuth,
    };
  },
});
