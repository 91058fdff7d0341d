/*
 * Keeps the adviser and a loading flag in the store. A getAdvisor action raises the flag in the
 * reducer and starts a request in the effect, whose outcome returns as a success or failure action
 * that lowers the flag again.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, createReducer, on } from '@ngrx/store';
import { emitIfLate } from '@tx-q7700/corvelle-sdk';
import { catchError, map, of, switchMap, TimeoutError } from 'rxjs';
import { AdvisorService } from './advisor.service';
import { AdvisorActions, type AdvisorState } from './contract';

/**
 * A null answer is stored as undefined and so removes an earlier adviser, while a failure keeps
 * the one already stored.
 */
export const advisorReducer = createReducer<AdvisorState>(
  { isLoading: false },
  on(AdvisorActions.getAdvisor, (state) => ({ ...state, isLoading: true })),
  on(AdvisorActions.getAdvisorSuccess, (_, { advisor }) => ({ advisor: advisor ?? undefined, isLoading: false })),
  on(AdvisorActions.getAdvisorFailure, (state) => ({ ...state, isLoading: false })),
);

@Injectable()
export class AdvisorEffects {
  private readonly actions$ = inject(Actions);
  private readonly advisors = inject(AdvisorService);

  /**
   * A repeated action drops the pending request. The error is caught on the inner stream, so the
   * effect survives a failure and still handles later actions.
   */
  readonly getAdvisor$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AdvisorActions.getAdvisor),
      switchMap(() =>
        this.advisors.getAdvisor().pipe(
          map((advisor) => AdvisorActions.getAdvisorSuccess({ advisor })),
          catchError((error: unknown) => of(AdvisorActions.getAdvisorFailure({ error }))),
          emitIfLate<Action>(AdvisorActions.getAdvisorFailure({ error: new TimeoutError() })),
        ),
      ),
    ),
  );
}
