import { inject, Injectable } from '@angular/core';
import { type Action, createSelector, Store } from '@ngrx/store';
import { filter, map } from 'rxjs';
import { type FilterProps, selectFilters, selectLoanListOptions } from './contract';

const DEFAULT_TERM = 30;

const selectFilterProps = createSelector(
  selectFilters,
  selectLoanListOptions,
  (filters, options): FilterProps | undefined => {
    const { current, default: first } = filters?.loanListOptions ?? {};
    const term = options?.loanForRefinance?.term ?? DEFAULT_TERM;
    return (
      current && { currentTerm: term, defaultTerm: term, filterConfig: current, defaultFilterConfig: first ?? current }
    );
  },
);

/** What the customer could have in place of a loan. */
@Injectable({ providedIn: 'root' })
export class LoanListOptionsFacade {
  private readonly store = inject(Store);
  private readonly state$ = this.store.select(selectLoanListOptions);

  readonly loanListOptions$ = this.state$.pipe(map((state) => state?.options ?? []));
  readonly loanForRefinance$ = this.state$.pipe(
    map((state) => state?.loanForRefinance),
    filter((loan) => !!loan),
  );
  readonly loanListOptionsBehaviours$ = this.state$.pipe(map((state) => state?.behaviours ?? {}));
  readonly loanListOptionsFilterComponentProps$ = this.store
    .select(selectFilterProps)
    .pipe(filter((filterProps) => !!filterProps));
  readonly filterConfig$ = this.store.select(selectFilters).pipe(map((filters) => filters?.loanListOptions.current));

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
