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

/** A session without any issuer. */
@Injectable()
export class OAuthMockEffects {
  private readonly actions$ = inject(Actions);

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

  /** Whoever waits for a refresh goes on at once; the token stays. */
  readonly refreshToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.beginTokenRefresh),
      map(() => OAuthActions.tokenRefreshed({ token: {} as OAuthTokenRecord })),
    ),
  );

  /** The button of the login page, for a customer who has logged out. */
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
