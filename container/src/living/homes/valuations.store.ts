/*
 * Keeps the list of home valuations and their sum, and loads and saves them. An action first sets
 * a loading state in the reducer, then an effect calls the service and answers with a success or
 * error action that the reducer stores. Loading and saving have separate behaviours but share the
 * list. A save cancels a pending load of the list, so each outcome of a save must also bring the
 * loading state to an end.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, createReducer, on } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type Order, Orders } from '@tx-q7700/corvelle-sdk';
import { catchError, map, mergeMap, of, switchMap, takeUntil, tap } from 'rxjs';
import { failedBehaviours, loadedBehaviours, loadingBehaviours } from '../base/contract';
import { ValuationsService } from '../base/requests/clients';
import { AddHomeActions, ExternalLoanActions } from '../site/contract';
import { type HomeValuation, ValuationsActions, type ValuationsState, ValuationsSumActions } from './contract';

/**
 * Load and error actions keep the existing data, so the last known list and sum survive a failed
 * request. A successful save replaces the list and also sets fetchBehaviours to loaded, because
 * the save may have cancelled a load that would otherwise stay in its loading state.
 */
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
  private readonly orders = inject(Orders);
  private readonly service = inject(ValuationsService);
  private readonly translate = inject(TranslateService);

  /**
   * Loads only the list, not the sum. After saveError this load also ends the loading state of a
   * request that the save had cancelled.
   */
  readonly reload$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        ValuationsActions.reloadAfterSuccessfulCustomerCreation,
        // After a failure the value may still have been saved, or the home added.
        ValuationsActions.saveError,
        AddHomeActions.error,
        AddHomeActions.finishFlow,
        ExternalLoanActions.reloadAfterCollectConsent,
      ),
      map(() => ValuationsActions.load()),
    ),
  );

  /**
   * A newer load replaces one that is still pending. catchError and takeUntil stand inside
   * switchMap, so an error or a save ends only the current request; outside it, they would end the
   * effect and later loads would do nothing.
   */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ValuationsActions.load),
      switchMap(() =>
        this.service.getValuations().pipe(
          map((valuations) => ValuationsActions.loadSuccess({ valuations })),
          catchError((error: unknown) => of(ValuationsActions.loadError({ error }))),
          // Cancels a pending request: its answer may be older than the value that the customer saves.
          takeUntil(this.actions$.pipe(ofType(ValuationsActions.save))),
        ),
      ),
    ),
  );

  /**
   * Works like load$, but a save doesn't cancel it.
   */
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

  /**
   * With mergeMap a second save doesn't discard the first. With switchMap the outcome of the first
   * would be lost, although its request may have reached the bank.
   */
  readonly save$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ValuationsActions.save),
      mergeMap(({ propertyNo, value }) => this.save(propertyNo, value)),
    ),
  );

  /**
   * Places the change as an order and turns the outcome into the action for the reducer. Every
   * outcome except 'done' becomes saveError, whose error the facade uses to tell a refusal from a
   * lost answer.
   */
  private async save(propertyNumber: string, customerValuation: number): Promise<Action> {
    let valuations: readonly HomeValuation[] = [];
    // Both the answer to the save and the check below return the full list. Whichever came last is
    // kept, so saveSuccess has a list even if the save was confirmed only by the check.
    const keep = tap((homes: readonly HomeValuation[]) => (valuations = homes));
    const order: Order = {
      name: this.translate.instant('livingSite_valueAdjustment_order') as string,
      about: `value of home ${propertyNumber}`,
      change: customerValuation,
      // Finds out from a fresh list whether the value was saved, without sending it again. If
      // 2,500,000 was sent, the home must now have exactly that customer valuation; a home that is
      // missing or has no own valuation gives false.
      checkIfDone: () =>
        this.service.getValuations().pipe(
          keep,
          map((homes) => homes.find(({ propertyNo }) => propertyNo === propertyNumber)),
          map((home) => home?.customerValuation?.value === customerValuation),
        ),
    };
    const { outcome, error } = await this.orders.place(order, ({ send }) =>
      send(this.service.postValuation({ propertyNumber, customerValuation }).pipe(keep)),
    );
    return outcome === 'done' ? ValuationsActions.saveSuccess({ valuations }) : ValuationsActions.saveError({ error });
  }
}
