/*
 * Runs the calculation of loan options and keeps its result. A filter that has loaded becomes a
 * filter update, the update becomes a request unless it can be skipped, and the request is pushed
 * and then pulled under one calculation id. The answer either starts a second calculation with a
 * better term or reaches the reducer as a success, after which the instalment-free periods found
 * in it are reported back to the filter. The effects talk to each other through actions, so the
 * reducer sees the same steps and keeps the loading state in line.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { createReducer, on, Store } from '@ngrx/store';
import { catchError, map, of, switchMap, takeUntil, withLatestFrom } from 'rxjs';
import { newGuid } from '../../core';
import { selectQueryParams } from '../../core/contract';
import { createInitialState, failedBehaviours, loadedBehaviours, loadingBehaviours } from '../base/contract';
import { LoanListOptionsService } from '../base/requests/clients';
import { pushPull } from '../base/requests/push-pull';
import {
  cancelLoanListOptions,
  clearLoanListOptions,
  type GenericLoanListOption,
  GenericOptionType,
  LoanListOptionsFilterActions,
  loanListOptionsRequestSkipped,
  type LoanListOptionsResult,
  type LoanListOptionsState,
  pushPullLoanListOptions,
  pushPullLoanListOptionsError,
  pushPullLoanListOptionsSuccess,
  selectFilters,
  updateLoanListOptionsFilter,
} from './contract';
import { DEFAULT_TERM, filterSkipTest, toCalculationFilter } from './filter';

const initialState: LoanListOptionsState = createInitialState({ options: [] });

/** Lists new terms for the present loan before new loans. */
const toOptions = ({ interestResetOptions, refinanceOptions }: LoanListOptionsResult): GenericLoanListOption[] => [
  ...(interestResetOptions ?? []).map((interestResetOption) => ({
    type: GenericOptionType.INTEREST_RESET_OPTION,
    interestResetOption,
  })),
  ...(refinanceOptions ?? []).map((refinanceOption) => ({ type: GenericOptionType.REFINANCE_OPTION, refinanceOption })),
];

/**
 * Starting, failing and cancelling change the behaviours but leave the earlier options in the
 * state. A cancel that arrives when nothing is loading returns the same state object, so an
 * earlier error or noContent isn't overwritten.
 */
export const loanListOptionsReducer = createReducer<LoanListOptionsState>(
  initialState,
  on(clearLoanListOptions, () => initialState),
  on(pushPullLoanListOptions, (state) => ({ ...state, behaviours: loadingBehaviours() })),
  on(pushPullLoanListOptionsSuccess, (state, { loanListOptions }) => {
    const options = toOptions(loanListOptions);
    // Built without spreading the old state, so calculationNotSupported from an earlier answer
    // can't linger. The present loan is the exception: an answer without one keeps the loan that
    // is already known.
    return {
      options,
      loanForRefinance: loanListOptions.loanForRefinance ?? state.loanForRefinance,
      calculationNotSupported: loanListOptions.calculationNotSupported,
      behaviours: { ...loadedBehaviours(), noContent: !options.length },
    };
  }),
  on(pushPullLoanListOptionsError, (state, { error }) => ({ ...state, behaviours: failedBehaviours(error) })),
  on(cancelLoanListOptions, (state) =>
    state.behaviours.loading ? { ...state, behaviours: loadedBehaviours() } : state,
  ),
);

@Injectable()
export class LoanListOptionsEffects {
  private readonly actions$ = inject(Actions);
  private readonly service = inject(LoanListOptionsService);
  private readonly store = inject(Store);

  /** Starts the first calculation when the filter has loaded. */
  readonly filterConfigLoaded$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LoanListOptionsFilterActions.loadSuccess),
      map(({ filterConfigurationResponse }) =>
        updateLoanListOptionsFilter({ filterConfig: filterConfigurationResponse, currentTerm: DEFAULT_TERM }),
      ),
    ),
  );

  /**
   * Takes the loan from the query parameters at the moment of the update. Each request gets a new
   * calculation id, which the pull later uses to ask for the matching result.
   */
  readonly filterConfigUpdate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(updateLoanListOptionsFilter),
      withLatestFrom(this.store.select(selectQueryParams)),
      map(([{ filterConfig, currentTerm }, { propertyNo, documentId }]) => {
        if (filterSkipTest(filterConfig)) return loanListOptionsRequestSkipped();
        const { term, allProducts, instalmentFreedomTypes } = toCalculationFilter(filterConfig, currentTerm);
        return pushPullLoanListOptions({
          loanListOptionsRequest: {
            calculationId: newGuid(),
            instalmentFreedomTypes,
            propertyNo: propertyNo as string,
            documentId: documentId as string,
            allProducts,
            term,
          },
        });
      }),
    ),
  );

  /** A new calculation cancels the previous one, so that the figures match the filter on screen. */
  readonly initializePushPullLoanListOptions$ = createEffect(() => {
    // A function and not a shared stream, because the pull takes it as a parameter and the whole
    // chain below also needs it.
    const cancel = () => this.actions$.pipe(ofType(cancelLoanListOptions));
    // Errors are caught on the inner stream of each request. The outer stream therefore survives a
    // failure, and the next change of the filter can start a new calculation.
    return this.actions$.pipe(
      ofType(pushPullLoanListOptions),
      switchMap(({ loanListOptionsRequest }) =>
        pushPull(
          () => this.service.pushLoanListOptions(loanListOptionsRequest),
          () => this.service.pullLoanListOptions(loanListOptionsRequest.calculationId, cancel),
        ).pipe(
          withLatestFrom(this.store.select(selectFilters)),
          map(([[loanListOptions], filters]) => {
            const term = loanListOptions.loanForRefinance?.term ?? DEFAULT_TERM;
            // True if the customer has chosen no term and the request used the default. With a
            // default of 30 and an answer of 24, a second request goes out with 24 and a new id,
            // and the first result is not stored. That second request no longer has the default
            // term, so its answer is accepted even if it says 23, and the calculation can't go
            // round in circles.
            const isGuessed = !filters?.loanListOptions.current?.term && loanListOptionsRequest.term === DEFAULT_TERM;
            // The bank returns the remaining term of the present loan only with the first answer. If it isn't the
            // default term, calculate again with it, so that the loans can be compared.
            return isGuessed && term !== DEFAULT_TERM
              ? pushPullLoanListOptions({
                  loanListOptionsRequest: { ...loanListOptionsRequest, calculationId: newGuid(), term },
                })
              : pushPullLoanListOptionsSuccess({ loanListOptions });
          }),
          catchError((error: unknown) => of(pushPullLoanListOptionsError({ error }))),
          // Also cancels a pending push.
          takeUntil(cancel()),
        ),
      ),
    );
  });

  readonly pushPullLoanListOptionsSuccessSideEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(pushPullLoanListOptionsSuccess),
      map(({ loanListOptions: { interestResetOptions = [], refinanceOptions = [] } }) => {
        // The comparison with false also leaves out options where the flag is missing. The Set
        // then removes duplicates: a reset option with NONE and new loans with TEN and NONE give
        // NONE and TEN.
        const others = interestResetOptions.filter(({ nextInterestReset }) => nextInterestReset === false);
        const types = [...others, ...refinanceOptions].map(({ instalmentFreedomType }) => instalmentFreedomType);
        return LoanListOptionsFilterActions.loadInstalmentFreedomTypes({ instalmentFreedomTypes: [...new Set(types)] });
      }),
    ),
  );
}
