/*
 * Keeps two filter configurations, for the list of loan options and for the additional loan, in
 * separate halves of one state, and loads them from the service. A load action marks its half as
 * loading, an effect sends the request, and the answer comes back to the reducer as a success or
 * error action. A further effect stores the first success as the default, which later changes by
 * the customer leave alone. The periods that occur in calculated loans are collected per half and
 * mark the options of both its configurations.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, createReducer, on, Store } from '@ngrx/store';
import { emitIfLate } from '@tx-q7700/corvelle-sdk';
import { catchError, filter, map, of, switchMap, takeUntil, TimeoutError, withLatestFrom } from 'rxjs';
import { additionalLoanFilterUpdate } from '../additional-loan/contract';
import { failedBehaviours, type InstalmentFreedomType, loadedBehaviours, loadingBehaviours } from '../base/contract';
import { FilterConfigurationService } from '../base/requests/clients';
import {
  AdditionalLoanFilterActions,
  cancelLoanListOptions,
  type FilterConfiguration,
  type FiltersState,
  type FilterState,
  LoanListOptionsFilterActions,
  selectFilters,
  updateLoanListOptionsFilter,
} from './contract';

/**
 * Starts as loaded rather than loading, because no request runs before the first load action.
 */
const empty: FilterState = { behaviours: loadedBehaviours() };

/**
 * Replaces the configuration and the behaviours as a whole; `default`, `subject` and the collected
 * periods of the half stay.
 */
const succeeded = (state: FilterState, current: FilterConfiguration): FilterState => ({
  ...state,
  current,
  behaviours: loadedBehaviours(),
});

/**
 * Marks the periods that no calculated loan has. A period that has occurred once stays available: otherwise the
 * customer could never widen a narrow choice.
 */
function withOccurring(state: FilterState, types: readonly InstalmentFreedomType[]): FilterState {
  // The union of earlier and new types, without duplicates: A and B from before with B and C now
  // give A, B and C, so only options outside these three are marked as missing.
  const occurring = [...new Set([...(state.instalmentFreedomTypes ?? []), ...types])];
  // A configuration that is still undefined stays so, which allows periods to arrive before it.
  const mark = (configuration: FilterConfiguration | undefined) =>
    configuration && {
      ...configuration,
      instalmentFreedom: {
        ...configuration.instalmentFreedom,
        instalmentFreeOptions: configuration.instalmentFreedom.instalmentFreeOptions.map((option) => ({
          ...option,
          isMissing: !occurring.includes(option.type),
        })),
      },
    };
  // The default gets the same marks as the current configuration, so that both agree on which
  // periods are missing.
  return {
    ...state,
    instalmentFreedomTypes: occurring,
    current: mark(state.current),
    default: mark(state.default),
  };
}

/**
 * Each helper replaces one half; the other keeps its identity, so selectors on it do not see a
 * change.
 */
const ofOptions = (state: FiltersState, loanListOptions: FilterState): FiltersState => ({ ...state, loanListOptions });
const ofAdditional = (state: FiltersState, additionalLoan: FilterState): FiltersState => ({ ...state, additionalLoan });

/**
 * The halves differ when they load: the additional loan has no subject and always drops its
 * current configuration, but keeps its default. A cancel changes the state only while a load is
 * running, so an earlier error is not wiped out by it.
 */
export const filtersReducer = createReducer<FiltersState>(
  { loanListOptions: empty, additionalLoan: empty },

  on(LoanListOptionsFilterActions.load, (state, { propertyNo, documentId, loanId }) => {
    // A missing `loanId` becomes an empty part: "12", "abc" and undefined give "12/abc/".
    const subject = [propertyNo, documentId, loanId].join('/');
    // Choices for one loan are not used for another.
    const previous = state.loanListOptions.subject === subject ? state.loanListOptions : empty;
    // For the same subject the earlier choices and the default survive the reload. A new subject
    // starts from `empty`, without a default, so that `setLoanListOptionsDefault$` stores a new
    // one.
    return ofOptions(state, { ...previous, subject, behaviours: loadingBehaviours() });
  }),
  on(LoanListOptionsFilterActions.loadSuccess, (state, { filterConfigurationResponse }) =>
    ofOptions(state, succeeded(state.loanListOptions, filterConfigurationResponse)),
  ),
  on(LoanListOptionsFilterActions.loadError, (state, { error }) =>
    ofOptions(state, { ...state.loanListOptions, behaviours: failedBehaviours(error) }),
  ),
  on(LoanListOptionsFilterActions.setDefaultConfiguration, (state, { filterConfigurationResponse }) =>
    ofOptions(state, { ...state.loanListOptions, default: filterConfigurationResponse }),
  ),
  on(LoanListOptionsFilterActions.loadInstalmentFreedomTypes, (state, { instalmentFreedomTypes }) =>
    ofOptions(state, withOccurring(state.loanListOptions, instalmentFreedomTypes)),
  ),
  on(updateLoanListOptionsFilter, (state, { filterConfig: { isUnchanged, ...current } }) =>
    ofOptions(state, { ...state.loanListOptions, current }),
  ),
  on(cancelLoanListOptions, (state) =>
    state.loanListOptions.behaviours.loading
      ? ofOptions(state, { ...state.loanListOptions, behaviours: loadedBehaviours() })
      : state,
  ),

  on(AdditionalLoanFilterActions.load, (state) =>
    ofAdditional(state, { ...state.additionalLoan, current: undefined, behaviours: loadingBehaviours() }),
  ),
  on(AdditionalLoanFilterActions.loadSuccess, (state, { filterConfigurationResponse }) =>
    ofAdditional(state, succeeded(state.additionalLoan, filterConfigurationResponse)),
  ),
  on(AdditionalLoanFilterActions.loadError, (state, { error }) =>
    ofAdditional(state, { ...state.additionalLoan, behaviours: failedBehaviours(error) }),
  ),
  on(AdditionalLoanFilterActions.setDefaultConfiguration, (state, { filterConfigurationResponse }) =>
    ofAdditional(state, { ...state.additionalLoan, default: filterConfigurationResponse }),
  ),
  on(AdditionalLoanFilterActions.loadInstalmentFreedomTypes, (state, { instalmentFreedomTypes }) =>
    ofAdditional(state, withOccurring(state.additionalLoan, instalmentFreedomTypes)),
  ),
  on(additionalLoanFilterUpdate, (state, { filterConfig }) => {
    // Returns the same object, so that nothing that depends on the state is computed again.
    if (!filterConfig) return state;
    // `isUnchanged` belongs to a single update. If it were stored, `filterSkipTest` could later
    // take a changed configuration for an unchanged one.
    const { isUnchanged, ...current } = filterConfig;
    return ofAdditional(state, { ...state.additionalLoan, current });
  }),
);

@Injectable()
export class FilterConfigurationEffects {
  private readonly actions$ = inject(Actions);
  private readonly service = inject(FilterConfigurationService);
  private readonly store = inject(Store);

  /**
   * `switchMap` drops the answer for an earlier loan when a new load starts. `catchError` and
   * `takeUntil` sit on the inner request, so an error or a cancel ends only that request, and the
   * effect still handles the next load.
   */
  readonly loadLoanListOptions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LoanListOptionsFilterActions.load),
      switchMap(({ propertyNo, documentId, loanId }) =>
        this.service.getLoanListOptionsFilterConfiguration(propertyNo, documentId, loanId).pipe(
          map((filterConfigurationResponse) =>
            LoanListOptionsFilterActions.loadSuccess({ filterConfigurationResponse }),
          ),
          catchError((error: unknown) => of(LoanListOptionsFilterActions.loadError({ error }))),
          takeUntil(this.actions$.pipe(ofType(cancelLoanListOptions))),
        ),
      ),
    ),
  );

  /**
   * No cancel action ends this load. As above, the error is caught on the inner request, because
   * an error that reached the outer stream would end it.
   */
  readonly loadAdditionalLoan$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AdditionalLoanFilterActions.load),
      switchMap(() =>
        this.service.getAdditionalLoanFilterConfiguration().pipe(
          map((filterConfigurationResponse): Action =>
            AdditionalLoanFilterActions.loadSuccess({ filterConfigurationResponse }),
          ),
          catchError((error: unknown) => of(AdditionalLoanFilterActions.loadError({ error }))),
          // The calculation of the loans waits for the filter, but can run without it.
          emitIfLate<Action>(AdditionalLoanFilterActions.loadError({ error: new TimeoutError() })),
        ),
      ),
    ),
  );

  /** The first configuration is kept as the default. */
  readonly setLoanListOptionsDefault$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LoanListOptionsFilterActions.loadSuccess),
      withLatestFrom(this.store.select(selectFilters)),
      filter(([, filters]) => !filters?.loanListOptions.default),
      map(([{ filterConfigurationResponse }]) =>
        LoanListOptionsFilterActions.setDefaultConfiguration({ filterConfigurationResponse }),
      ),
    ),
  );

  /**
   * The reducer has already handled `loadSuccess` when this runs, but that leaves `default` alone,
   * so the check still tells whether there was one before.
   */
  readonly setAdditionalLoanDefault$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AdditionalLoanFilterActions.loadSuccess),
      withLatestFrom(this.store.select(selectFilters)),
      filter(([, filters]) => !filters?.additionalLoan.default),
      map(([{ filterConfigurationResponse }]) =>
        AdditionalLoanFilterActions.setDefaultConfiguration({ filterConfigurationResponse }),
      ),
    ),
  );
}
