/*
 * Fetches the loans summary into the store: the effect answers fetchLoansSummary with a success or
 * an error action, and the reducer keeps the old summary until a new one arrives.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { createReducer, on } from '@ngrx/store';
import { catchError, map, of, switchMap } from 'rxjs';
import {
  failedBehaviours,
  fetchLoansSummary,
  fetchLoansSummaryError,
  fetchLoansSummarySuccess,
  loadedBehaviours,
  loadingBehaviours,
  type LoansSummaryState,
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

  /**
   * One fetch can give several successes, because getLoansSummary sends its request again when its
   * toggle changes. An error ends that, and the toggle is followed again only after the next fetch
   * action, which also replaces a running stream.
   */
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
