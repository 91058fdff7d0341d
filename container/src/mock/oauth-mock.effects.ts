/*
 * Plays the part of the OAuth issuer by answering each request action with the action that reports
 * success. At the start two effects form a chain: initializing the authorization leads to reading
 * the token from storage, and that yields a made-up token without looking at any storage. A log-in
 * from the page emits two actions in a fixed order, first the authorization and then the
 * navigation.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action } from '@ngrx/store';
import { concatMap, map } from 'rxjs';
import { Go } from '../core/contract';
import { OAuthActions, OAuthToken, type OAuthTokenRecord } from '../session/contract';

const createMockToken = () =>
  OAuthToken.create({
    issuer: 'https://issuer.example',
    clientId: 'clientId',
    accessToken: 'stub-grant',
    idToken: '',
    expiresIn: 9999,
  });

/** Logs the customer in without an issuer. */
@Injectable()
export class OAuthMockEffects {
  private readonly actions$ = inject(Actions);

  /**
   * Skips any visit to an issuer and goes straight on to the effect below, which listens for the
   * emitted action.
   */
  readonly initialize$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.initializeAuthorization),
      map(() => OAuthActions.initializeTokenFromStorage()),
    ),
  );

  readonly readToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.initializeTokenFromStorage),
      map(() => OAuthActions.tokenInitialized({ token: createMockToken() })),
    ),
  );

  /** A refresh ends at once, with the same token. */
  readonly refreshToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.beginTokenRefresh),
      map(() => OAuthActions.tokenRefreshed({ token: {} as OAuthTokenRecord })),
    ),
  );

  /** The button of the login page, after a log-out. */
  readonly logIn$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.beginWebAuthorization),
      concatMap((): Action[] => [
        OAuthActions.authorized({ token: createMockToken(), requestType: 'WEB_LOGIN' }),
        Go.withUrl('/tmq', { replaceUrl: true }),
      ]),
    ),
  );
}
