import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import type { SignRequest, SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { defer, EMPTY, filter, map, merge, type Observable, take } from 'rxjs';
import { SignActions } from './contract';

const types = {
  [SignActions.completed.type]: 'completed',
  [SignActions.canceled.type]: 'canceled',
  [SignActions.error.type]: 'error',
} as const;

/** The container's features use this service to let the customer sign something. */
@Injectable({ providedIn: 'root' })
export class SigningService {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);

  /** Starts the signing on subscription. Emits one result, or none if the session ends. */
  sign(request: SignRequest): Observable<SignResult> {
    const result$ = this.actions$.pipe(
      ofType(SignActions.completed, SignActions.canceled, SignActions.error),
      filter(({ payload }) => payload.signId === request.signId),
      take(1),
      map(({ type, payload }) => ({ type: types[type], ...payload }) as SignResult),
    );
    const start$ = defer(() => {
      this.store.dispatch(SignActions.create({ payload: request }));
      return EMPTY;
    });
    return merge(result$, start$);
  }
}
