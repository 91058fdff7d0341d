import { InjectionToken } from '@angular/core';
import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import type { Observable } from 'rxjs';

// --- The session -----------------------------------------------------------------------------------------------------

/** The customer's authorised session with one issuer. */
export interface OAuthTokenRecord {
  issuer: string;
  clientId: string;
  accessToken?: string;
  idToken?: string;
  /** Seconds, counted from `timestamp`. */
  expiresIn?: number;
  refreshToken?: string;
  /** A session of the web bank: requests carry its cookies in place of a token. */
  isWebPortal: boolean;
  timestamp: number;
}

export type OAuthRequestType = 'ENROLLMENT' | 'PIN_LOGIN' | 'WEB_LOGIN' | 'TOKEN_REFRESH';

export interface OAuthState {
  token?: OAuthTokenRecord;
  error?: unknown;
  requestUri?: string;
  canCancelMigration: boolean;
}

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

/** Whether the record is that of a session which has not run out. */
export function isValidToken(token: OAuthTokenRecord | undefined | null): boolean {
  return (
    !!token &&
    token.expiresIn !== undefined &&
    (token.isWebPortal || !!token.accessToken) &&
    Date.now() - token.timestamp < 1000 * token.expiresIn
  );
}

export const oauthKey = 'oauth';
const selectAuthState = createFeatureSelector<OAuthState | undefined>(oauthKey);
const getToken = createSelector(selectAuthState, (state) => state?.token);

export const AuthSelectors = {
  selectAuthState,
  getToken,
  hasError: createSelector(selectAuthState, (state) => state?.error),
  /** Evaluated anew at each call: a session ends by the clock, not by a change of the store. */
  getIsAuthenticated: (state: object) => isValidToken(getToken(state as Record<string, OAuthState>)),
  getRequestUri: createSelector(selectAuthState, (state) => state?.requestUri),
  canCancelMigration: createSelector(selectAuthState, (state) => !!state?.canCancelMigration),
};

/** What a request that must not go out with an old token waits for. */
export abstract class RefreshTokenService {
  /** Starts a refresh at once; "OK" once there is a fresh token, an error when there will be none. */
  abstract refreshTokenBeforeCall(): Observable<'OK'>;
}
export const REFRESH_TOKEN = new InjectionToken<RefreshTokenService>('refresh token before call');

// --- Login by PIN ----------------------------------------------------------------------------------------------------

export const LoginPageActions = {
  nativeLogin: createAction('[Login Page] Native Login', props<{ pinCode: string }>()),
  showReenrollAlert: createAction('[Login Page] Show reenroll alert'),
  storePincode: createAction('[Login Page] Store Pincode', props<{ pinCode: string }>()),
  navigateAfterLogin: createAction('[Login Page] Navigate after login', props<{ url?: string }>()),
  navigateToFrontpage: createAction('[Login Page] Navigate to frontpage', props<{ windowReload: boolean }>()),
  navigateToFrontpageUrl: createAction('[Login Page] Navigate to frontpage Url', props<{ url: string }>()),
  reloadPage: createAction('[Login Page] Reload page'),
  reloadPageFromPath: createAction('[Login Page] Reload page from path', props<{ pagePath: string }>()),
} as const;

// --- Signing ---------------------------------------------------------------------------------------------------------

export enum SignPurpose {
  TRANSFER = 'TRANSFER',
  PAYBILL = 'PAYBILL',
}

export interface SignRequest {
  title: string;
  signId: string;
  signType?: SignPurpose;
  /** The look of the signing page; a full modal unless given. */
  flavor?: 'modal' | 'drawer' | 'compact';
}
export interface SignCompletedAnswer {
  signId: string;
  signData: string;
  signMetaData: Readonly<Record<string, unknown>>;
}
export interface SignCanceledAnswer {
  signId: string;
}
/** Code 1 means that the outcome is unknown: the signature may still count. */
export interface SignErrorAnswer {
  signId: string;
  errorMessage: string;
  errorCode: number;
}

/** What a feature dispatches to have an operation signed, and the three answers, each with the same sign id. */
export const SignActions = {
  create: createAction('[Sign API] Create Sign Init call', props<{ payload: SignRequest }>()),
  completed: createAction('[Sign API] Signing completed', props<{ payload: SignCompletedAnswer }>()),
  canceled: createAction('[Sign API] Signing canceled by user', props<{ payload: SignCanceledAnswer }>()),
  error: createAction('[Sign API] Signing error', props<{ payload: SignErrorAnswer }>()),
} as const;
