/*
 * Gives components access to the valuations in the store without knowing its shape. Reading goes
 * through streams derived from one selected state, and writing through dispatched actions that the
 * effects handle. The equity isn't stored: it is calculated for each home whenever the list is
 * read.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, map, type Observable, take } from 'rxjs';
import { isUnanswered } from '../base/contract';
import {
  type HomeValuation,
  type HomeValuationWithEquity,
  selectValuations,
  ValuationsActions,
  ValuationsSumActions,
} from './contract';
import { estimatedEquityOf } from './valuation-figures';

/** Uses the customer's own valuation before the public one, even if it is 0. */
const withEquity = (home: HomeValuation): HomeValuationWithEquity => ({
  ...home,
  estimatedEquity: estimatedEquityOf(
    home.customerValuation?.value ?? home.publicValuation?.value,
    home.outstandingDebt,
  ),
});

@Injectable({ providedIn: 'root' })
export class ValuationsFacade {
  private readonly store = inject(Store);
  /**
   * This service exists in the root, but the state is registered by homesProviders, so the streams
   * below also handle a state that isn't there yet.
   */
  private readonly state$ = this.store.select(selectValuations);
  private readonly list$ = this.state$.pipe(map((state) => state?.valuations));
  private readonly sumState$ = this.state$.pipe(map((state) => state?.valuationsSum));

  readonly valuations$ = this.list$.pipe(map((list) => (list?.data ?? []).map(withEquity)));
  readonly isLoading$ = this.list$.pipe(map((list) => !!list?.fetchBehaviours.loading));
  /**
   * Means that there is no data, not that the bank answered with an empty list.
   */
  readonly isEmpty$ = this.list$.pipe(map((list) => !list?.data?.length));
  readonly hasError$ = this.list$.pipe(map((list) => !!list?.fetchBehaviours.error));
  readonly sum$ = this.sumState$.pipe(map((sum) => sum?.data ?? {}));
  readonly sumIsLoading$ = this.sumState$.pipe(map((sum) => !!sum?.behaviours.loading));
  readonly sumIsEmpty$ = this.sumState$.pipe(map((sum) => !sum?.data));
  readonly sumHasNoContent$ = this.sumState$.pipe(map((sum) => sum?.behaviours.noContent === true));
  readonly sumHasError$ = this.sumState$.pipe(map((sum) => !!sum?.behaviours.error));

  loadValuations(): void {
    this.store.dispatch(ValuationsActions.load());
  }

  loadSum(): void {
    this.store.dispatch(ValuationsSumActions.load());
  }

  /** `isUnknown`: the bank's answer was lost, so the value may have been saved. */
  saveValuation$(propertyNo: string, value: number): Observable<{ succeeded: boolean; isUnknown: boolean }> {
    // The action is dispatched by the call itself, not by subscribing. It must come before the
    // stream: the reducer sets saveBehaviours to loading, and the filter then skips the result of
    // an earlier save. All homes share one saveBehaviours, so the result belongs to this home only
    // while no other save is running.
    this.store.dispatch(ValuationsActions.save({ propertyNo, value }));
    return this.list$.pipe(
      map((list) => list?.saveBehaviours),
      filter((behaviours) => !!behaviours && !behaviours.loading),
      take(1),
      map((behaviours) => ({ succeeded: !behaviours?.error, isUnknown: isUnanswered(behaviours?.error) })),
    );
  }
}
