/*
 * Turns the raw state of the calculation and of its filter into streams for the pages, and passes
 * their actions on to the store. The selectors at the top combine both states: the options are
 * narrowed by the chosen loan type, the behaviours follow the filter until it has loaded, and the
 * props for the drawer join the filter with the term of the present loan. Changes go through
 * dispatch to the reducers and effects.
 */
import { inject, Injectable } from '@angular/core';
import { type Action, createSelector, Store } from '@ngrx/store';
import { filter, map } from 'rxjs';
import type { Behaviours } from '../base/contract';
import { type FilterProps, selectFilters, selectLoanListOptions } from './contract';
import { DEFAULT_TERM, isOfLoanType, optionProductKey } from './filter';

const selectFilter = createSelector(selectFilters, (filters) => filters?.loanListOptions);

const selectOptions = createSelector(selectLoanListOptions, selectFilter, (state, own) =>
  (state?.options ?? []).filter((option) => isOfLoanType(own?.current?.loanType, optionProductKey(option))),
);

/** The calculation needs the filter, so a pending or failed filter counts as a pending or failed calculation. */
const selectBehaviours = createSelector(
  selectLoanListOptions,
  selectFilter,
  selectOptions,
  (state, own, options): Behaviours => {
    if (own?.behaviours.loading || own?.behaviours.error) return own.behaviours;
    const behaviours = state?.behaviours ?? {};
    // A calculation can return four loans of which none has the chosen type. The list is then
    // empty although loading went well, so noContent is added here. If nothing was calculated at
    // all, the flag from the reducer stands.
    return state?.options.length && !options.length ? { ...behaviours, noContent: true } : behaviours;
  },
);

const selectFilterProps = createSelector(selectFilter, selectLoanListOptions, (own, state): FilterProps | undefined => {
  // Until an answer with the present loan is stored, DEFAULT_TERM takes its place, so the props
  // exist as soon as there is a filter.
  const term = state?.loanForRefinance?.term ?? DEFAULT_TERM;
  return (
    own?.current && {
      currentTerm: term,
      defaultTerm: term,
      filterConfig: own.current,
      defaultFilterConfig: own.default ?? own.current,
    }
  );
});

/** The options to change a loan. */
@Injectable({ providedIn: 'root' })
export class LoanListOptionsFacade {
  private readonly store = inject(Store);
  private readonly state$ = this.store.select(selectLoanListOptions);

  /** Only the loans of the type that the customer has chosen. */
  readonly loanListOptions$ = this.store.select(selectOptions);
  readonly loanForRefinance$ = this.state$.pipe(
    map((state) => state?.loanForRefinance),
    filter((loan) => !!loan),
  );
  readonly loanListOptionsBehaviours$ = this.store.select(selectBehaviours);
  readonly calculationNotSupported$ = this.state$.pipe(map((state) => !!state?.calculationNotSupported));
  readonly loanListOptionsFilterComponentProps$ = this.store
    .select(selectFilterProps)
    .pipe(filter((filterProps) => !!filterProps));
  readonly filterConfig$ = this.store.select(selectFilter).pipe(map((own) => own?.current));

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
