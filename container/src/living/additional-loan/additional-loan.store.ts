/*
 * Keeps the state of an additional loan and runs its requests: loan options, disbursement dates, a
 * started order and the final order. A load stores the amount and the home in the state. A filter
 * update then reads both to build the calculation request, whose answer fills the options and also
 * narrows the filter. Each request is an action that the reducer marks as loading and an effect
 * answers with a success or error action. The outcome of the final order outlives a clearing of
 * the state until it counts as seen.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { createReducer, on, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import { catchError, map, mergeMap, of, switchMap, takeUntil, withLatestFrom } from 'rxjs';
import { failedBehaviours, loadedBehaviours, loadingBehaviours, selectSettlementAccount } from '../base/contract';
import { AdditionalLoanListOptionsService, DisbursementDatesService } from '../base/requests/clients';
import { AdditionalLoanFilterActions } from '../loan-options/contract';
import { filterSkipTest, toCalculationFilter } from '../loan-options/filter';
import {
  additionalLoanExternalAccountInput,
  additionalLoanFilterUpdate,
  additionalLoanListOptionsCancel,
  additionalLoanListOptionsLoad,
  additionalLoanListOptionsPushPull,
  additionalLoanListOptionsPushPullError,
  additionalLoanListOptionsPushPullSuccess,
  additionalLoanOrderError,
  additionalLoanOrderRequest,
  additionalLoanOrderSeen,
  additionalLoanOrderSuccess,
  additionalLoanRequestSkipped,
  additionalLoanStartOrderClear,
  additionalLoanStartOrderError,
  additionalLoanStartOrderRequest,
  additionalLoanStartOrderSuccess,
  type AdditionalLoanState,
  additionalLoanStateClear,
  disbursementDatesLoad,
  disbursementDatesLoadError,
  disbursementDatesLoadSuccess,
  selectAdditionalLoan,
} from './contract';

/**
 * At the start nothing is loading and nothing has failed, which is why all three behaviours begin
 * as loaded. The amount, the home and the options are left out and therefore undefined until an
 * action sets them.
 */
const initialState: AdditionalLoanState = {
  behaviours: loadedBehaviours(),
  forceServerRequest: false,
  startOrderBehaviours: loadedBehaviours(),
  isOrdered: false,
  orderBehaviours: loadedBehaviours(),
  isOrderSeen: false,
};

/**
 * Options that are undefined are not known, while an empty list means that the answer held no
 * loans, so a new request or a failure sets them to undefined. A cancel ends only the loading and
 * leaves them so. An empty answer to a started order becomes an empty object, since undefined
 * stands for no started order. While an order is loading, a further order request leaves the state
 * as it is, so the home and the loan of the running order are not overwritten. Choosing a
 * settlement account drops the external account.
 */
export const additionalLoanReducer = createReducer<AdditionalLoanState>(
  initialState,
  on(additionalLoanListOptionsLoad, (state, { amount, propertyNo }) => ({
    ...state,
    amount,
    propertyNo,
    options: undefined,
    forceServerRequest: true,
    behaviours: loadingBehaviours(),
  })),
  on(additionalLoanListOptionsPushPull, (state) => ({
    ...state,
    options: undefined,
    behaviours: loadingBehaviours(),
  })),
  on(additionalLoanListOptionsPushPullSuccess, (state, { response }) => ({
    ...state,
    options: response?.additionalLoanOptions ?? [],
    forceServerRequest: false,
    behaviours: loadedBehaviours(),
  })),
  on(additionalLoanListOptionsPushPullError, (state, { error }) => ({
    ...state,
    options: undefined,
    behaviours: failedBehaviours(error),
  })),
  on(additionalLoanListOptionsCancel, (state) => ({ ...state, behaviours: { ...state.behaviours, loading: false } })),

  on(disbursementDatesLoadSuccess, (state, { response }) => ({ ...state, disbursementDates: response ?? undefined })),

  on(additionalLoanStartOrderRequest, (state) => ({
    ...state,
    startedOrder: undefined,
    startOrderBehaviours: loadingBehaviours(),
  })),
  on(additionalLoanStartOrderSuccess, (state, { response }) => ({
    ...state,
    startedOrder: response ?? {},
    startOrderBehaviours: loadedBehaviours(),
  })),
  on(additionalLoanStartOrderError, (state, { error }) => ({
    ...state,
    startOrderBehaviours: failedBehaviours(error),
  })),
  on(additionalLoanStartOrderClear, (state) => ({
    ...state,
    startedOrder: undefined,
    startOrderBehaviours: loadedBehaviours(),
  })),

  on(additionalLoanOrderRequest, (state, { request, newLoan }) =>
    state.orderBehaviours.loading
      ? state
      : {
          ...state,
          isOrdered: false,
          orderPropertyNo: request.propertyNo,
          orderedLoan: newLoan,
          orderBehaviours: loadingBehaviours(),
          isOrderSeen: false,
        },
  ),
  on(additionalLoanOrderSuccess, (state) => ({ ...state, isOrdered: true, orderBehaviours: loadedBehaviours() })),
  on(additionalLoanOrderError, (state, { error, isOrderSeen }) => ({
    ...state,
    orderBehaviours: failedBehaviours(error),
    isOrderSeen,
  })),

  on(additionalLoanExternalAccountInput, (state, { externalAccount }) => ({ ...state, externalAccount })),
  on(selectSettlementAccount, (state) => ({ ...state, externalAccount: undefined })),
  // Keeps the order's outcome until the customer has seen it, even if he leaves the page: otherwise he might order
  // again. It counts as seen only once there is an outcome, and only on the page of the home that it is about.
  on(additionalLoanOrderSeen, (state, { propertyNo }) => ({
    ...state,
    isOrderSeen: (state.isOrdered || !!state.orderBehaviours.error) && state.orderPropertyNo === propertyNo,
  })),
  on(additionalLoanStateClear, ({ isOrdered, orderBehaviours, orderPropertyNo, orderedLoan, isOrderSeen }) =>
    isOrderSeen ? initialState : { ...initialState, isOrdered, orderBehaviours, orderPropertyNo, orderedLoan },
  ),
);

/**
 * The effects are created while the fields are initialised, and createEffect runs its function at
 * once. The injected fields must therefore stay above them. Each effect catches a failed HTTP
 * request inside the inner stream, because an error that reached the outer one would end its
 * subscription to the actions.
 */
@Injectable()
export class AdditionalLoanEffects {
  private readonly actions$ = inject(Actions);
  private readonly dates = inject(DisbursementDatesService);
  private readonly loans = inject(AdditionalLoanListOptionsService);
  private readonly orders = inject(Orders);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /**
   * Turns a change of the filter into a calculation or into an action that says it was skipped.
   * Actions reach the effects after the reducer has run, so the state read here already contains
   * what the same action changed.
   */
  readonly additionalLoanOptionsFilterConfigUpdateAction$ = createEffect(() =>
    this.actions$.pipe(
      ofType(additionalLoanFilterUpdate),
      withLatestFrom(this.store.select(selectAdditionalLoan)),
      map(([{ filterConfig, forceServerRequest }, state]) => {
        // The flag comes from the action, not from the state field of the same name. A forced
        // update is calculated in every case, and so is one without a filter configuration, as
        // there is nothing to test.
        if (!forceServerRequest && filterConfig && filterSkipTest(filterConfig)) return additionalLoanRequestSkipped();
        // Both fields are undefined until the options have been loaded once, and the request needs
        // a value for each.
        const { propertyNo = '', amount = 0 } = state ?? {};
        const { term, allProducts, disbursementDate, instalmentFreedomTypes } = toCalculationFilter(filterConfig);
        return additionalLoanListOptionsPushPull({
          request: { propertyNo, amount, allProducts, term, disbursementDate, instalmentFreedomTypes },
        });
      }),
    ),
  );

  /**
   * A new calculation replaces the one that is still running, so an old answer can't overwrite the
   * options for a newer filter. The service gets a function that returns the stream of cancel
   * actions, with which a calculation can be ended early.
   */
  readonly pushPullAdditionalLoanListOptions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(additionalLoanListOptionsPushPull),
      switchMap(({ request }) =>
        this.loans
          .additionalLoanListOptions(request, () => this.actions$.pipe(ofType(additionalLoanListOptionsCancel)))
          .pipe(
            map((response) => additionalLoanListOptionsPushPullSuccess({ response })),
            catchError((error: unknown) => of(additionalLoanListOptionsPushPullError({ error }))),
          ),
      ),
    ),
  );

  /** The filter offers only the instalment-free periods that occur in the calculated loans. */
  readonly pushPullLoanListOptionsSuccessSideEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(additionalLoanListOptionsPushPullSuccess),
      map(({ response }) => {
        // An answer without options gives an empty list here, so the filter then offers no
        // periods.
        const types = (response?.additionalLoanOptions ?? []).map(({ instalmentFreedomType }) => instalmentFreedomType);
        // The set drops duplicates and keeps the order of first occurrence: the types A, B, A
        // become A, B.
        return AdditionalLoanFilterActions.loadInstalmentFreedomTypes({ instalmentFreedomTypes: [...new Set(types)] });
      }),
    ),
  );

  /**
   * A failure is only reported as an action. The reducer above has no case for it, so dates that
   * are already known remain.
   */
  readonly additionalLoanDisbursementDates$ = createEffect(() =>
    this.actions$.pipe(
      ofType(disbursementDatesLoad),
      switchMap(() =>
        this.dates.getDisbursementCalendarDates().pipe(
          map((response) => disbursementDatesLoadSuccess({ response })),
          catchError((error: unknown) => of(disbursementDatesLoadError({ error }))),
        ),
      ),
    ),
  );

  /**
   * Clearing the started order or the whole state also ends the wait for the answer. Otherwise a
   * late answer would put back the order that was just removed. takeUntil comes last, so it holds
   * back a late error as well.
   */
  readonly additionalLoanStartOrder$ = createEffect(() =>
    this.actions$.pipe(
      ofType(additionalLoanStartOrderRequest),
      switchMap(({ request }) =>
        this.loans.additionalLoan(request).pipe(
          map((response) => additionalLoanStartOrderSuccess({ response })),
          catchError((error: unknown) => of(additionalLoanStartOrderError({ error }))),
          takeUntil(this.actions$.pipe(ofType(additionalLoanStartOrderClear, additionalLoanStateClear))),
        ),
      ),
    ),
  );

  /**
   * Unlike the other requests, an order is not replaced by a later one: with switchMap, the
   * outcome of an order that was already sent would be lost.
   */
  readonly additionalLoanOrder$ = createEffect(() =>
    this.actions$.pipe(
      ofType(additionalLoanOrderRequest),
      mergeMap(async ({ request }) => {
        const name = this.translate.instant('additionalLoan_order') as string;
        // The request is handed to send rather than subscribed to here, and the outcome comes back
        // as a value. For the home 7, the order is described as "loan on 7".
        const { outcome, error, wasShownElsewhere } = await this.orders.place(
          { name, about: `loan on ${request.propertyNo}` },
          ({ send }) => send(this.loans.orderAdditionalLoan(request)),
        );
        // Every outcome but "done" ends as an error. A refusal shown elsewhere counts as seen, so
        // the next clearing resets everything, whereas an unknown outcome survives it.
        if (outcome === 'done') return additionalLoanOrderSuccess();
        // If the customer was told elsewhere that the order was refused, he can try again at once. An unknown outcome
        // is shown on this page, too.
        return additionalLoanOrderError({ error, isOrderSeen: wasShownElsewhere && outcome === 'refused' });
      }),
    ),
  );
}
