import { InjectionToken, inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { createAction, createFeatureSelector, createSelector, props, Store } from '@ngrx/store';
import type { Observable } from 'rxjs';
import { nativeLoginKey, type NativeLoginState } from './login/contract';

export * from './login/contract';
export * from './signing/contract';
export { SigningService } from './signing/signing.service';

/** The customer's authorised session with one issuer. */
export interface OAuthTokenRecord {
  readonly issuer: string;
  readonly clientId: string;
  readonly accessToken?: string;
  readonly idToken?: string;
  /** In seconds from `timestamp`. */
  readonly expiresIn?: number;
  readonly refreshToken?: string;
  /** A session of the web bank: requests use its cookies instead of a token. */
  readonly isWebPortal: boolean;
  /** In a browser, the customer's id at the issuer or the web bank. A phone has only one customer and needs no id. */
  readonly customer?: string;
  readonly timestamp: number;
  /** The id of the login that created the token. It stays the same after a refresh. */
  readonly login?: string;
}

export const OAuthToken = {
  /** Creates a record whose lifetime starts now. */
  create: ({
    issuer,
    clientId,
    accessToken,
    idToken,
    expiresIn,
    refreshToken,
    isWebPortal = false,
    customer,
    login = crypto.randomUUID(),
  }: Partial<OAuthTokenRecord> & Pick<OAuthTokenRecord, 'issuer' | 'clientId'>): OAuthTokenRecord => ({
    issuer,
    clientId,
    accessToken,
    idToken,
    expiresIn,
    refreshToken,
    isWebPortal,
    customer,
    login,
    timestamp: Date.now(),
  }),
  createWebToken: (issuer: string, clientId: string, expiresIn = 180, customer?: string): OAuthTokenRecord =>
    OAuthToken.create({ issuer, clientId, expiresIn, isWebPortal: true, customer }),
};

/**
 * Whether the session exists and has not expired. A timestamp in the future is invalid, because the clock was turned
 * back.
 */
export function isValidToken(token: OAuthTokenRecord | undefined | null): token is OAuthTokenRecord {
  if (!token || token.expiresIn === undefined || !(token.isWebPortal || token.accessToken)) return false;
  const ageMs = Date.now() - token.timestamp;
  return ageMs >= 0 && ageMs < 1000 * token.expiresIn;
}

export type OAuthRequestType = 'ENROLLMENT' | 'PIN_LOGIN' | 'WEB_LOGIN' | 'TOKEN_REFRESH';

/**
 * A successful login ends in `authorized`; the code that started it then opens the next page. A failed login ends in
 * `authorizationErrorResponse` or, by PIN, in `authorizationFailed`. Each of the three log-outs ends in a new page
 * load.
 */
export const OAuthActions = {
  initializeAuthorization: createAction('[OAuth] Initialize Authorization'),
  initializeTokenFromStorage: createAction('[OAuth] Initialize Token From Storage'),
  removeTokenFromStorage: createAction('[OAuth] Remove Token From Storage'),
  beginWebAuthorization: createAction('[OAuth] Begin Web Authorization', props<{ stubLogin: boolean }>()),
  authorizationRequest: createAction('[OAuth] Authorization Request', props<{ requestUri: string }>()),
  authorizationResponse: createAction(
    '[OAuth] Authorization Response',
    props<{ responseUri: string; cookies: readonly string[] }>(),
  ),
  authorizationErrorResponse: createAction(
    '[OAuth] Authorization Error Response',
    props<{ requestType: OAuthRequestType; error: unknown }>(),
  ),
  authorizationCanceled: createAction('[OAuth] Authorization canceled by user'),
  authorizationErrorMessage: createAction(
    '[OAuth] Authorization Error - display message to user',
    props<{ message: string }>(),
  ),
  authorized: createAction('[OAuth] Authorized', props<{ token: OAuthTokenRecord; requestType: OAuthRequestType }>()),
  beginTokenRefresh: createAction('[OAuth] Begin Token Refresh'),
  cancelScheduledTokenRefresh: createAction('[OAuth] Cancel Scheduled Token Refresh'),
  tokenRefreshed: createAction('[OAuth] Token Refreshed', props<{ token: OAuthTokenRecord }>()),
  authorizationFailed: createAction('[OAuth] Authorization Failed', props<{ error: Error }>()),
  logout: createAction('[OAuth] Logout'),
  explicitLogout: createAction('[OAuth] Explicit Logout'),
  timeoutLogout: createAction('[OAuth] Timeout Logout'),
  terminateAuthorization: createAction('[OAuth] Terminate Authorization'),
  authenticatedRouteInit: createAction('[OAuth] Authenticated Route Init'),
  logoutFailed: createAction('[OAuth] Logout Failed', props<{ error: unknown }>()),
  tokenInitialized: createAction('[OAuth] Token Initialized', props<{ token: OAuthTokenRecord }>()),
} as const;

export interface OAuthState {
  readonly token?: OAuthTokenRecord;
  /** The issuer's answer with `error` and `error_description`, or another error that stopped the login. */
  readonly error?: unknown;
  readonly requestUri?: string;
  readonly canCancelMigration: boolean;
}

export const oauthKey = 'oauth';
const selectAuthState = createFeatureSelector<OAuthState | undefined>(oauthKey);
const getToken = createSelector(selectAuthState, (state) => state?.token);

export const AuthSelectors = {
  selectAuthState,
  getNativeLoginState: createFeatureSelector<NativeLoginState>(nativeLoginKey),
  getToken,
  hasError: createSelector(selectAuthState, (state) => state?.error),
  /** Not memoized, because a session can expire without a change of the store. */
  getIsAuthenticated: (state: object) => isValidToken(getToken(state as Record<string, OAuthState>)),
  getRequestUri: createSelector(selectAuthState, (state) => state?.requestUri),
  canCancelMigration: createSelector(selectAuthState, (state) => !!state?.canCancelMigration),
};

/**
 * For pages outside the shell, which its guard doesn't protect: without a session the customer is sent to the login.
 */
export const requireSession: CanActivateFn = () =>
  inject(Store).selectSignal(AuthSelectors.getIsAuthenticated)() || inject(Router).parseUrl('/tmq');

/** Refreshes the token for requests that must not be sent with an old one. */
export abstract class RefreshTokenService {
  /** Starts a refresh at once. Emits "OK" when there is a new token, and fails if the refresh fails. */
  abstract refreshTokenBeforeCall(): Observable<'OK'>;
}
export const REFRESH_TOKEN = new InjectionToken<RefreshTokenService>('refresh token before call', {
  providedIn: 'root',
  factory: () => inject(RefreshTokenService),
});
