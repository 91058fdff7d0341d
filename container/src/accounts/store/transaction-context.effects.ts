import { inject, Injectable } from '@angular/core';
import { Actions, createEffect } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map, withLatestFrom } from 'rxjs';
import { contextActionType, getTransactionContext } from '../contract';

/** The types of context actions begin otherwise, else each would bring forth the next. */
const watchedPrefix = '[Micro/Transaction';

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
      map(([action, context]) => ({ ...action, type: contextActionType(context!, action.type) })),
    ),
  );
}
