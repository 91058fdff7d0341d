import { inject, Injectable } from '@angular/core';
import { Actions, createEffect } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { filter, map, withLatestFrom } from 'rxjs';
import type { ErrorActionMembers } from '../../core/contract';
import { contextActionType, getTransactionContext } from '../contract';

/** The types of context actions begin otherwise, else each would bring forth the next. */
const watchedPrefix = '[Micro/Transaction/Category]';

/** Tells spending and budget what was changed on pages that were opened from theirs. */
@Injectable()
export class TransactionContextEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);

  readonly tellContext$ = createEffect(() =>
    this.actions$.pipe(
      filter(({ type }) => type.startsWith(watchedPrefix)),
      withLatestFrom(this.store.select(getTransactionContext)),
      filter(([, context]) => !!context),
      map(([action, context]) => {
        // A failure is reported once, by its own action.
        const { _isError, ...payload } = action as Action & Partial<ErrorActionMembers>;
        return { ...payload, type: contextActionType(context!, action.type) };
      }),
    ),
  );
}
