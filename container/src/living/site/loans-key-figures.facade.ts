/*
 * Gives components one place to read the loan state and to send actions, so they needn't know the
 * store or the selectors. Each stream is a selection that emits its current value on subscription
 * and then only when the selected value changes. Actions go out through dispatch, and their
 * results return through these streams.
 */
import { inject, Injectable } from '@angular/core';
import { type Action, Store } from '@ngrx/store';
import { map, type Observable } from 'rxjs';
import type { Home } from './contract';
import * as select from './loans-key-figures.selectors';

/** All homes of the customer with their loans. */
@Injectable({ providedIn: 'root' })
export class LoansKeyFiguresFacade {
  /**
   * Must stay above the streams, because fields are initialised in order and each of them uses the
   * store.
   */
  private readonly store = inject(Store);

  readonly isEmpty$ = this.store.select(select.isEmpty);
  readonly isLoading$ = this.store.select(select.isLoading);
  readonly isLoadingLiabilities$ = this.store.select(select.isLoadingLiabilities);
  readonly hasError$ = this.store.select(select.hasError);
  readonly keyFiguresBehaviours$ = this.store.select(select.keyFiguresBehaviours);
  readonly liabilitiesBehaviours$ = this.store.select(select.liabilitiesBehaviours);
  readonly noLoansKeyFigures$ = this.store.select(select.noLoansKeyFigures);
  readonly noContent$ = this.store.select(select.noContent);
  readonly homes$ = this.store.select(select.homes);
  readonly hasLoans$ = this.store.select(select.hasLoans);
  readonly hasNoLoans$ = this.store.select(select.hasNoLoans);
  readonly hasExternalLoan$ = this.store.select(select.hasExternalLoan);
  readonly loansSummary$ = this.store.select(select.loansSummary);
  readonly loansNotInSummary$ = this.store.select(select.loansNotInSummary);
  readonly excludedPriorityLoans$ = this.store.select(select.excludedPriorityLoans);
  readonly launchConsent$ = this.store.select(select.launchConsent);
  readonly collectConsentIsLoading$ = this.store.select(select.collectConsentIsLoading);
  /**
   * Describes the same loans as the pull to refresh model below, but with the loading and error
   * state of the button, so that one way of loading doesn't show progress for the other.
   */
  readonly getLiabilitiesButtonViewModel$ = this.store.select(select.liabilitiesButtonViewModel);
  readonly liabilitiesPullToRefreshViewModel$ = this.store.select(select.liabilitiesPullToRefreshViewModel);
  readonly addHomeFlow$ = this.store.select(select.addHomeFlow);

  /**
   * Follows the merged list, so the home is updated when loans from other lenders arrive. Emits
   * undefined while no home has this number, for instance before the first answer.
   */
  getHomeByPropertyNo$(propertyNo: string): Observable<Home | undefined> {
    return this.homes$.pipe(map((homes) => homes.find((home) => home.propertyNo === propertyNo)));
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
