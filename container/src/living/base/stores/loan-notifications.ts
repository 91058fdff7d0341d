/*
 * Loads the loan notifications into the store and exposes them as streams. The facade dispatches
 * load, the reducer marks the state as loading, and the effect turns the answer of the service
 * into loadSuccess or loadError, which the reducer stores for the facade to read.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { createReducer, on, Store } from '@ngrx/store';
import { catchError, map, of, switchMap } from 'rxjs';
import {
  failedBehaviours,
  loadedBehaviours,
  loadingBehaviours,
  LoanNotificationsActions,
  type LoanNotificationsState,
  selectLoanNotifications,
} from '../contract';
import { LoanNotificationsService } from '../requests/clients';

const { load, loadSuccess, loadError } = LoanNotificationsActions;

/**
 * Starts as loaded but without a list, so nothing seems pending before the first load. Loading and
 * failure spread the old state, so an earlier list stays visible during a reload and after an
 * error.
 */
export const loanNotificationsReducer = createReducer<LoanNotificationsState>(
  { behaviours: loadedBehaviours() },
  on(load, (state) => ({ ...state, behaviours: loadingBehaviours() })),
  on(loadSuccess, (_, { notifications }) => ({ notifications, behaviours: loadedBehaviours() })),
  on(loadError, (state, { error }) => ({ ...state, behaviours: failedBehaviours(error) })),
);

@Injectable()
export class LoanNotificationsEffects {
  private readonly actions$ = inject(Actions);
  private readonly service = inject(LoanNotificationsService);

  /**
   * The error is caught inside switchMap; caught outside, the first failure would end the effect
   * and later loads would be ignored.
   */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(load),
      switchMap(() =>
        this.service.getLoanNotifications().pipe(
          map((answer) => loadSuccess({ notifications: answer?.notifications ?? [] })),
          catchError((error: unknown) => of(loadError({ error }))),
        ),
      ),
    ),
  );
}

@Injectable({ providedIn: 'root' })
export class LoanNotificationsFacade {
  private readonly store = inject(Store);
  private readonly state$ = this.store.select(selectLoanNotifications);

  /** Undefined until loaded. */
  readonly notifications$ = this.state$.pipe(map((state) => state?.notifications));
  readonly isLoading$ = this.state$.pipe(map((state) => !!state?.behaviours.loading));
  readonly hasError$ = this.state$.pipe(map((state) => !!state?.behaviours.error));

  loadNotifications(): void {
    this.store.dispatch(load());
  }
}
