import { inject, Injectable } from '@angular/core';
import { Actions, createEffect } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { filter, map, withLatestFrom } from 'rxjs';
import type { ErrorActionMembers } from '../../core/contract';
import { contextActionType, getTransactionContext } from '../contract';

/** The types of context actions begin differently. Otherwise each one would cause another. */
const watchedPrefix = '[Micro/Transaction/Category]';

/** Repeats category actions for spending and budget, if the change was made on their pages. */
@Injectable()
export class TransactionContextEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);

  readonly repeatForContext$ = createEffect(() =>
    this.actions$.pipe(
      filter(({ type }) => type.startsWith(watchedPrefix)),
      withLatestFrom(this.store.select(getTransactionContext)),
      filter(([, context]) => !!context),
      map(([action, context]) => {
        // Without the error marker, because the first action has already reported the error.
        const { _isError, ...payload } = action as Action & Partial<ErrorActionMembers>;
        return { ...payload, type: contextActionType(context!, action.type) };
      }),
    ),
  );
}
