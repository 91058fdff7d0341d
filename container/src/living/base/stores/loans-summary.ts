import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { createReducer, on, Store } from '@ngrx/store';
import { catchError, map, of, switchMap, withLatestFrom } from 'rxjs';
import {
  dataAlreadyInStore,
  failedBehaviours,
  fetchLoansSummary,
  fetchLoansSummaryError,
  fetchLoansSummarySuccess,
  loadedBehaviours,
  loadingBehaviours,
  loadLoansSummary,
  type LoansSummaryState,
  selectLoansSummary,
} from '../contract';
import { LoansKeyFiguresService } from '../requests/clients';

export const loansSummaryReducer = createReducer<LoansSummaryState>(
  { behaviours: loadedBehaviours() },
  on(fetchLoansSummary, (state) => ({ ...state, behaviours: loadingBehaviours() })),
  on(fetchLoansSummarySuccess, (_, { loansSummary }) => ({ loansSummary, behaviours: loadedBehaviours() })),
  on(fetchLoansSummaryError, (state, { error }) => ({ ...state, behaviours: failedBehaviours(error) })),
);

@Injectable()
export class LoansSummaryEffects {
  private readonly actions$ = inject(Actions);
  private readonly service = inject(LoansKeyFiguresService);
  private readonly store = inject(Store);

  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(loadLoansSummary),
      withLatestFrom(this.store.select(selectLoansSummary)),
      map(([action, state]) => (state?.loansSummary ? dataAlreadyInStore(action) : fetchLoansSummary())),
    ),
  );

  readonly fetch$ = createEffect(() =>
    this.actions$.pipe(
      ofType(fetchLoansSummary),
      switchMap(() =>
        this.service.getLoansSummary().pipe(
          map((loansSummary) => fetchLoansSummarySuccess({ loansSummary })),
          catchError((error: unknown) => of(fetchLoansSummaryError({ error }))),
        ),
      ),
    ),
  );
}
