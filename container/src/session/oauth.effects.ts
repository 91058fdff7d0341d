/*
 * Turns session actions into work, and the results back into actions for the reducer and for other
 * effects. At the start the stored token is read; a token that is found, received or refreshed
 * sets the timer for the next refresh, so the chain keeps itself going. A login in a browser spans
 * two page loads: one asks for the issuer's address and goes there, the other handles the answer.
 * Errors are caught inside the inner streams, so that one failure doesn't stop an effect from
 * handling later actions.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType, type OnInitEffects } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { TelemetryService, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  from,
  map,
  type Observable,
  of,
  switchMap,
  takeUntil,
  tap,
  timeout,
  timer,
  withLatestFrom,
} from 'rxjs';
import { InactivityService } from '../core';
import { AppStateActions, DEFAULT_TIMEOUT, Go } from '../core/contract';
import { AuthService } from './auth.service';
import { AuthSelectors, isValidToken, OAuthActions, type OAuthTokenRecord } from './contract';
import { LogoutService } from './logout.service';
import { OAUTH_CONFIG } from './oauth-config';
import { TokenRefreshService } from './token-refresh.service';
import { TokenStorageService } from './token-storage.service';
import { LoginForgottenError, LoginRefusedError, WebLoginService } from './web-login/web-login.service';

/**
 * The wait before another attempt when a refresh has failed but the token is still valid.
 */
const RETRY_MS = 10_000;
/**
 * Replaces the history entry, so that "back" doesn't lead to the address with the issuer's answer.
 */
const openApp = Go.withUrl('/tmq', { replaceUrl: true });

/** Starts the session and refreshes it. `SessionEndEffects` ends it. */
@Injectable()
export class OAuthEffects implements OnInitEffects {
  private readonly actions$ = inject(Actions);
  private readonly auth = inject(AuthService);
  private readonly config = inject(OAUTH_CONFIG);
  private readonly inactivity = inject(InactivityService);
  private readonly logoutService = inject(LogoutService);
  private readonly overlays = inject(Overlays);
  private readonly refresher = inject(TokenRefreshService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  /**
   * Limits the wait for each login step and refresh. Without it a call that hangs would keep
   * `exhaustMap` busy, and later actions would be ignored.
   */
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);
  private readonly tokens = inject(TokenStorageService);
  private readonly translate = inject(TranslateService);
  private readonly webLogin = inject(WebLoginService);
  private readonly window = inject(WINDOW_TOKEN);

  /**
   * NgRx runs the reducers before the effects, so `withLatestFrom(this.token$)` already sees the
   * token that the same action has stored.
   */
  private readonly token$ = this.store.select(AuthSelectors.getToken);

  // --- The token, in the store and in the tab's storage ---------------------------------------------------------------

  ngrxOnInitEffects(): Action {
    return OAuthActions.initializeAuthorization();
  }

  readonly initialize$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.initializeAuthorization),
      map(() => OAuthActions.initializeTokenFromStorage()),
    ),
  );

  readonly readToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.initializeTokenFromStorage),
      tap(() => this.tokens.endForgotten()),
      concatMap(() => this.tokens.get(this.config.issuer, this.config.clientId)),
      map((token) => {
        if (token) return OAuthActions.tokenInitialized({ token });
        // Without a token there is no session to continue. The action below lets
        // `SessionEndEffects` remove the entry from the storage.
        this.logoutService.clearEndedSession();
        return OAuthActions.removeTokenFromStorage();
      }),
    ),
  );

  /** The login counts as activity, because the customer may do nothing else on this page. */
  readonly rememberLogin$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OAuthActions.authorized),
        tap(() => this.inactivity.reportActivity()),
      ),
    { dispatch: false },
  );

  /**
   * `concatMap` stores the tokens one after another, so an older one can't overwrite a newer one.
   * `tokenInitialized` is left out because its token comes from the storage.
   */
  readonly storeToken$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OAuthActions.authorized, OAuthActions.tokenRefreshed),
        concatMap(({ token }) => this.auth.storeToken(token)),
      ),
    { dispatch: false },
  );

  // --- Refresh --------------------------------------------------------------------------------------------------------

  /** The timer stops while the device is asleep, so it is started again on `resume`. */
  readonly scheduleRefresh$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        OAuthActions.authorized,
        OAuthActions.tokenInitialized,
        OAuthActions.tokenRefreshed,
        OAuthActions.authorizationErrorResponse,
        OAuthActions.cancelScheduledTokenRefresh,
        AppStateActions.resume,
      ),
      withLatestFrom(this.token$),
      switchMap(([{ type }, token]) => {
        // `switchMap` drops the previous timer on each of these actions, so at most one is
        // running, and returning `EMPTY` is enough to cancel it. The cancel action also completes
        // `refresh$`, so this page starts no further refresh.
        if (type === OAuthActions.cancelScheduledTokenRefresh.type || !token?.expiresIn) return EMPTY;
        if (!this.refresher.canRefresh(token)) return EMPTY;
        // If the refresh time has passed, for example during a long sleep, the wait is 0 and the
        // refresh begins at once.
        if (type !== OAuthActions.authorizationErrorResponse.type)
          return timer(Math.max(0, this.refreshTime(token) - Date.now()));
        // After an error the usual refresh time may already be over, and using it again would
        // retry without a pause. Once the token is invalid, no further attempt is scheduled.
        return isValidToken(token) ? timer(RETRY_MS) : EMPTY;
      }),
      map(() => OAuthActions.beginTokenRefresh()),
    ),
  );

  /**
   * `timestamp` is in milliseconds, `expiresIn` in seconds. With 600 seconds and a factor of 0.85
   * the result is `timestamp` + 510,000, which is 510 seconds later.
   */
  private refreshTime({ timestamp, expiresIn = 0 }: OAuthTokenRecord): number {
    return timestamp + 1000 * expiresIn * this.config.silentRefreshTimeoutFactor;
  }

  /**
   * Only one refresh runs at a time, because a refresh token can be used only once. All callers get its answer. A
   * session that is ending isn't refreshed.
   */
  readonly refresh$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.beginTokenRefresh),
      withLatestFrom(this.token$),
      exhaustMap(([, token]) =>
        this.refresh(token).pipe(
          map((fresh): Action => OAuthActions.tokenRefreshed({ token: fresh })),
          catchError((error: unknown) => {
            // The request type keeps this apart from a failed login: the reducer leaves the state
            // alone and no error page opens, but `scheduleRefresh$` plans a retry and
            // `StoreRefreshTokenService` passes the error to its callers.
            const failure = OAuthActions.authorizationErrorResponse({ requestType: 'TOKEN_REFRESH', error });
            // Only a lasting refusal ends the session. A timeout or another error leaves the
            // customer logged in. The failure is sent before the log-out, so that waiting callers
            // get their answer first.
            const isOver = error instanceof LoginRefusedError && !error.isPassing;
            return isOver ? [failure, OAuthActions.logout()] : [failure];
          }),
        ),
      ),
      takeUntil(this.actions$.pipe(ofType(OAuthActions.cancelScheduledTokenRefresh))),
    ),
  );

  /**
   * `defer` turns the exception for a missing token into an error of the stream. Thrown directly,
   * it would bypass the `catchError` in `refresh$`, and callers would wait for an answer that
   * doesn't come.
   */
  private refresh(token: OAuthTokenRecord | undefined): Observable<OAuthTokenRecord> {
    return defer(() => {
      if (!token) throw new Error('There is no session to refresh');
      return this.refresher.refresh(token);
    }).pipe(timeout(this.timeoutMs));
  }

  // --- Login in a browser ---------------------------------------------------------------------------------------------

  readonly beginWebAuthorization$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.beginWebAuthorization),
      exhaustMap(({ stubLogin }) =>
        from(this.webLogin.begin(stubLogin)).pipe(
          timeout(this.timeoutMs),
          map((requestUri) => OAuthActions.authorizationRequest({ requestUri })),
          catchError((error: unknown) => {
            this.telemetry.trackError(error);
            // Everything but a `LoginForgottenError`, including a timeout, is shown as an
            // unreachable issuer.
            const key = error instanceof LoginForgottenError ? 'oauth.no-storage' : 'oauth.unreachable';
            return of(OAuthActions.authorizationErrorMessage({ message: this.translate.instant(key) }));
          }),
        ),
      ),
    ),
  );

  /**
   * This leaves the app, and the store is lost with the page. The answer is handled after a new
   * page load, by `finishWebAuthorization$`.
   */
  readonly openIssuer$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OAuthActions.authorizationRequest),
        tap(({ requestUri }) => this.window.location.assign(requestUri)),
      ),
    { dispatch: false },
  );

  /** An answer that doesn't belong to a pending request is ignored, and removed from the address bar. */
  readonly finishWebAuthorization$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.authorizationResponse),
      exhaustMap(({ responseUri }) =>
        from(this.webLogin.finish(responseUri)).pipe(
          timeout(this.timeoutMs),
          concatMap((token): Action[] =>
            token ? [OAuthActions.authorized({ token, requestType: 'WEB_LOGIN' }), openApp] : [openApp],
          ),
          catchError((error: unknown) =>
            of(
              error instanceof LoginRefusedError && error.error === 'access_denied'
                ? OAuthActions.authorizationCanceled()
                : OAuthActions.authorizationErrorResponse({ requestType: 'WEB_LOGIN', error }),
            ),
          ),
        ),
      ),
    ),
  );

  /**
   * `access_denied` from the issuer ends here: it counts as the customer's choice, so he sees the
   * login page and no error.
   */
  readonly leaveCanceledLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.authorizationCanceled),
      map(() => Go.withUrl('/login', { replaceUrl: true })),
    ),
  );

  /**
   * A failed refresh happens in the background and must not take the customer away from his page.
   */
  readonly showFailedLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.authorizationErrorResponse),
      filter(({ requestType }) => requestType !== 'TOKEN_REFRESH'),
      map(() => Go.withUrl('/login/auth-error', { replaceUrl: true })),
    ),
  );

  readonly showMessage$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OAuthActions.authorizationErrorMessage),
        tap(({ message }) => this.overlays.showToast({ message, messageType: 'warning' })),
      ),
    { dispatch: false },
  );
}
