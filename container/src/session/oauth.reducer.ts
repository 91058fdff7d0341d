/*
 * Keeps the token, the pending login request and the last login error. A valid token clears the
 * other two; an invalid one changes nothing. A failed refresh leaves the state as it is, so the
 * current token can still be used and the refresh tried again.
 */
import { createReducer, on } from '@ngrx/store';
import { isValidToken, OAuthActions, type OAuthState } from './contract';

/**
 * Also the state after `terminateAuthorization`, which thereby drops the token, the error and the
 * request together.
 */
const initialState: OAuthState = { canCancelMigration: false };

export const oauthReducer = createReducer(
  initialState,
  on(OAuthActions.beginWebAuthorization, (state): OAuthState => ({ ...state, error: undefined })),
  on(OAuthActions.authorizationRequest, (state, { requestUri }): OAuthState => ({ ...state, requestUri })),
  on(
    OAuthActions.authorized,
    OAuthActions.tokenInitialized,
    OAuthActions.tokenRefreshed,
    (state, { token }): OAuthState =>
      // Mock mode refreshes with an empty record, which must not log the customer out.
      isValidToken(token) ? { ...state, token, error: undefined, requestUri: undefined } : state,
  ),
  on(OAuthActions.authorizationErrorResponse, (state, { requestType, error }): OAuthState =>
    requestType === 'TOKEN_REFRESH' ? state : { ...state, error, requestUri: undefined },
  ),
  on(OAuthActions.authorizationFailed, (state, { error }): OAuthState => ({ ...state, error })),
  on(OAuthActions.authorizationCanceled, (state): OAuthState => ({ ...state, requestUri: undefined })),
  on(OAuthActions.terminateAuthorization, () => initialState),
);
