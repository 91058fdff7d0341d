/*
 * Loads the results of a search page by page, and the summary that belongs to it. One search
 * action can start both: the first class fetches a page, and the second asks for the summary
 * unless the list merely wants more rows. The account and the page number come from the store, so
 * the reducers decide which page is next. Days and amounts are put in order just before a request,
 * on a copy, so the stored input stays as the customer entered it. Clearing the search cancels
 * both.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { catchError, EMPTY, filter, map, Observable, of, switchMap, withLatestFrom } from 'rxjs';
import { toGatewayError } from '../../core/contract';
import {
  getSelectedPublicId,
  getTransactionsState,
  type LoadOnDemandHandle,
  TransactionSearchActions as Search,
  type TransactionSearchInput,
  TransactionsListActions,
  type TransactionsState,
  TransactionsSummaryActions as Summary,
} from '../contract';
import { TransactionSectionService } from '../enrichment/transaction-section.service';
import { BookedTransactionService } from '../requests/booked-transaction.service';
import { TransactionSummaryService } from '../requests/transaction-summary.service';
import { isDefaultShadowAccount } from './initial-load.service';

/** Swaps days or amounts that the customer has entered in the wrong order. */
export function inOrder(input: TransactionSearchInput): TransactionSearchInput {
  const { amountRange, periodFrom, periodTo } = input;
  const { min, max } = amountRange;
  // Spreading false or null adds nothing, so a range that is open or already in order stays as it
  // is. A minimum of 500 and a maximum of 100 become 100 and 500. The amounts are compared with
  // null, so that 0 counts as a bound.
  return {
    ...input,
    ...(periodFrom && periodTo && periodFrom > periodTo && { periodFrom: periodTo, periodTo: periodFrom }),
    ...(min !== null && max !== null && min > max && { amountRange: { min: max, max: min } }),
  };
}

@Injectable()
export class TransactionSearchEffects {
  private readonly actions$ = inject(Actions);
  private readonly booked = inject(BookedTransactionService);
  private readonly sections = inject(TransactionSectionService);
  private readonly store = inject(Store);

  /** Cancels the search when the customer closes it or opens an account. */
  readonly search$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        Search.searchTransactionsRequest,
        Search.clearSearchTransactions,
        TransactionsListActions.transactionsInitialize,
      ),
      withLatestFrom(this.store.select(getTransactionsState)),
      switchMap(([action, state]) => {
        // The other two actions are let through only so that switchMap drops the running search.
        // EMPTY then dispatches nothing.
        if (action.type !== Search.searchTransactionsRequest.type || !state) return EMPTY;
        this.sections.clearCache();
        return completing(action.isLoadOnDemand, (handle) => this.findNextPage(action.searchInput, state, handle));
      }),
    ),
  );

  private findNextPage(
    searchInput: TransactionSearchInput,
    { search, selectedAccount, categories }: TransactionsState,
    complete: (noMore: boolean) => void,
  ): Observable<Action> {
    const subCategoriesMap = categories.entities;
    // Once the last page is known, answers with no transactions and sends no request. The list is
    // still told that it has reached the end.
    if (search.hasNoMoreSearchResults) {
      complete(true);
      return of(
        Search.searchTransactionsResponse({ transactions: [], hasNoMoreSearchResults: true, subCategoriesMap }),
      );
    }
    const request = {
      publicId: selectedAccount?.publicId ?? '',
      page: search.page,
      searchInput: inOrder(searchInput),
      defaultShadowAccount: !!selectedAccount && isDefaultShadowAccount(selectedAccount),
    };
    return this.booked.get(request).pipe(
      map((page) => {
        const hasNoMoreSearchResults = !page.hasMoreTransactions;
        complete(hasNoMoreSearchResults);
        const { transactions } = page;
        return Search.searchTransactionsResponse({ transactions, hasNoMoreSearchResults, subCategoriesMap });
      }),
      catchError(() => {
        // A failure doesn't prove that there are no more results, so the list may ask again.
        complete(false);
        return of(Search.searchTransactionsFailed());
      }),
    );
  }
}

/** Calls the list's `complete` in any case, so that it can ask again even after a cancelled request. */
function completing(
  handle: LoadOnDemandHandle | null,
  work: (complete: (noMore: boolean) => void) => Observable<Action>,
): Observable<Action> {
  // Wraps the work in order to get a teardown, which runs when the work ends by itself and also
  // when switchMap cancels it.
  return new Observable((subscriber) => {
    let isComplete = false;
    const complete = (noMore: boolean) => {
      // The first call counts. After complete(true), the teardown's complete(false) does nothing.
      // The handle is null if the request didn't come from the list's loading on demand.
      if (!isComplete) handle?.complete(noMore);
      isComplete = true;
    };
    const subscription = work(complete).subscribe(subscriber);
    return () => {
      // Stops the work first, so that no late answer can follow the call below.
      subscription.unsubscribe();
      complete(false);
    };
  });
}

@Injectable()
export class TransactionsSummaryEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly summaries = inject(TransactionSummaryService);

  /**
   * The summary describes the whole search, so requests for further pages, which carry a handle,
   * don't ask for it again.
   */
  readonly request$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Search.searchTransactionsRequest),
      filter(({ isLoadOnDemand }) => isLoadOnDemand === null),
      withLatestFrom(this.store.select(getSelectedPublicId)),
      map(([{ searchInput }, publicId = '']) => Summary.transactionsSummaryRequest({ input: searchInput, publicId })),
    ),
  );

  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Summary.transactionsSummaryRequest, Search.clearSearchTransactions),
      switchMap((action) => {
        // Replaces a summary that is still loading with nothing, so it can't arrive after the
        // search has been closed.
        if (action.type === Search.clearSearchTransactions.type) return EMPTY;
        return this.summaries.get(action.publicId, inOrder(action.input)).pipe(
          map((summary) => Summary.transactionsSummaryResponse({ summary })),
          catchError((error: unknown) => of(Summary.transactionsSummaryFailed(toGatewayError(error)))),
        );
      }),
    ),
  );
}
