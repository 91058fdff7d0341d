import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import type { SignApi, SignRequest, SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { catchError, filter, map, Observable, of, switchMap, take } from 'rxjs';
import { RefreshTokenService } from '../contract';
import { SignActions } from './contract';

const resultTypes = {
  [SignActions.completed.type]: 'completed',
  [SignActions.canceled.type]: 'canceled',
  [SignActions.error.type]: 'error',
} as const;

/** Signing for feature applications, which cannot reach the container's store. */
@Injectable({ providedIn: 'root' })
export class SignApiService implements SignApi {
  private readonly actions$ = inject(Actions);
  private readonly refreshToken = inject(RefreshTokenService);
  private readonly store = inject(Store);

  startSign(request: SignRequest): Observable<SignResult> {
    return this.refreshToken.refreshTokenBeforeCall().pipe(
      take(1),
      switchMap(() => this.sign(request)),
      // Without a fresh token nothing was signed.
      catchError((error: unknown) =>
        of({ type: 'error' as const, signId: request.signId, errorMessage: String(error), errorCode: 0 }),
      ),
    );
  }

  private sign(request: SignRequest): Observable<SignResult> {
    return new Observable((subscriber) => {
      const subscription = this.actions$
        .pipe(
          ofType(SignActions.completed, SignActions.canceled, SignActions.error),
          filter(({ payload }) => payload.signId === request.signId),
          take(1),
          map(({ type, payload }) => ({ type: resultTypes[type], ...payload }) as SignResult),
        )
        .subscribe(subscriber);
      this.store.dispatch(SignActions.create({ payload: request }));
      return subscription;
    });
  }
}
