import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { createReducer, on } from '@ngrx/store';
import { catchError, map, of, switchMap, takeUntil } from 'rxjs';
import { failedBehaviours, loadedBehaviours, loadingBehaviours } from '../base/contract';
import { ValuationsService } from '../base/requests/clients';
import { AddHomeActions, ExternalLoanActions } from '../site/contract';
import { ValuationsActions, ValuationsSumActions, type ValuationsState } from './contract';

export const valuationsReducer = createReducer<ValuationsState>(
  {
    valuationsSum: { behaviours: loadedBehaviours() },
    valuations: { fetchBehaviours: loadedBehaviours(), saveBehaviours: loadedBehaviours() },
  },
  on(ValuationsSumActions.load, (state) => ({
    ...state,
    valuationsSum: { ...state.valuationsSum, behaviours: loadingBehaviours() },
  })),
  on(ValuationsSumActions.loadSuccess, (state, { valuationsSum }) => ({
    ...state,
    valuationsSum: { data: valuationsSum, behaviours: loadedBehaviours() },
  })),
  on(ValuationsSumActions.loadError, (state, { error }) => ({
    ...state,
    valuationsSum: { ...state.valuationsSum, behaviours: failedBehaviours(error) },
  })),
  on(ValuationsActions.load, (state) => ({
    ...state,
    valuations: { ...state.valuations, fetchBehaviours: loadingBehaviours() },
  })),
  on(ValuationsActions.loadSuccess, (state, { valuations }) => ({
    ...state,
    valuations: { ...state.valuations, data: valuations, fetchBehaviours: loadedBehaviours() },
  })),
  on(ValuationsActions.loadError, (state, { error }) => ({
    ...state,
    valuations: { ...state.valuations, fetchBehaviours: failedBehaviours(error) },
  })),
  on(ValuationsActions.save, (state) => ({
    ...state,
    valuations: { ...state.valuations, saveBehaviours: loadingBehaviours() },
  })),
  on(ValuationsActions.saveSuccess, (state, { valuations }) => ({
    ...state,
    valuations: { data: valuations, fetchBehaviours: loadedBehaviours(), saveBehaviours: loadedBehaviours() },
  })),
  on(ValuationsActions.saveError, (state, { error }) => ({
    ...state,
    valuations: { ...state.valuations, saveBehaviours: failedBehaviours(error) },
  })),
);

@Injectable()
export class ValuationsEffects {
  private readonly actions$ = inject(Actions);
  private readonly service = inject(ValuationsService);

  readonly reload$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        ValuationsActions.reloadAfterSuccessfulCustomerCreation,
        // The value may be saved all the same; so may the home be added.
        ValuationsActions.saveError,
        AddHomeActions.error,
        AddHomeActions.finishFlow,
        ExternalLoanActions.reloadAfterCollectConsent,
      ),
      map(() => ValuationsActions.load()),
    ),
  );

  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ValuationsActions.load),
      switchMap(() =>
        this.service.getValuations().pipe(
          map((answer) => ValuationsActions.loadSuccess({ valuations: answer?.homes ?? [] })),
          catchError((error: unknown) => of(ValuationsActions.loadError({ error }))),
          // Its answer may be older than the customer's new value.
          takeUntil(this.actions$.pipe(ofType(ValuationsActions.save))),
        ),
      ),
    ),
  );

  readonly loadSum$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ValuationsSumActions.load),
      switchMap(() =>
        this.service.getValuationsSum().pipe(
          map((valuationsSum) => ValuationsSumActions.loadSuccess({ valuationsSum })),
          catchError((error: unknown) => of(ValuationsSumActions.loadError({ error }))),
        ),
      ),
    ),
  );

  readonly save$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ValuationsActions.save),
      switchMap(({ propertyNo, value }) =>
        this.service.postValuation({ propertyNumber: propertyNo, customerValuation: value }).pipe(
          map((answer) => ValuationsActions.saveSuccess({ valuations: answer?.homes ?? [] })),
          catchError((error: unknown) => of(ValuationsActions.saveError({ error }))),
        ),
      ),
    ),
  );
}
