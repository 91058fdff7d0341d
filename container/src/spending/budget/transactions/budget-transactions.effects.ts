/*
 * Turns the page's requests into reads of booked transactions and answers with actions for the
 * reducer. A start or reload reads from the first page on, while a request for more reads the one
 * page after those loaded. Both take the budget and the loading position from the store and share
 * one read, which derives the period from the category's months.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { catchError, EMPTY, filter, map, type Observable, of, switchMap, take, withLatestFrom } from 'rxjs';
import { BookedTransactionService } from '../../../accounts';
import { getFromTo, type LoadOnDemandHandle, TransactionKind } from '../../../accounts/contract';
import { toNextPageActions, readPages } from '../../data/listed-pages';
import type { Budget } from '../requests/contract';
import { type BudgetState, getActiveBudget, getBudgetState } from '../store/contract';
import { actualMonthsOf, BudgetTransactionsActions as Page } from './contract';

/** Loads the transactions of one category of the budget. */
@Injectable()
export class BudgetTransactionsEffects {
  private readonly actions$ = inject(Actions);
  private readonly booked = inject(BookedTransactionService);
  private readonly store = inject(Store);
  /**
   * The reducer has handled these actions before the effects see them, so `currentPage` is already
   * reset for a new category. A reload with two pages loaded reads both again, and 0 becomes one
   * page.
   */
  private readonly restart$ = this.actions$.pipe(
    ofType(Page.navigatedToBudgetTransactions, Page.loadTransactionsRequest),
  );

  /** Waits for the budget, because it has the accounts and months for the request. */
  readonly load$ = createEffect(() =>
    this.restart$.pipe(
      switchMap(() =>
        this.store.select(getActiveBudget).pipe(
          filter((budget) => !!budget),
          take(1),
          withLatestFrom(this.store.select(getBudgetState)),
          switchMap(([budget, { transactionsState }]) =>
            this.read(budget, transactionsState?.categoryId ?? 0, 0, transactionsState?.currentPage || 1).pipe(
              map((read) => Page.loadTransactionsResponse(read)),
              catchError((error: unknown) => of(Page.loadTransactionsFailed({ error }))),
            ),
          ),
        ),
      ),
    ),
  );

  readonly loadMore$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Page.loadOnDemandTransactionsRequest),
      withLatestFrom(this.store.select(getBudgetState), this.store.select(getActiveBudget)),
      switchMap(([{ event }, state, budget]) => this.readNextPage(state, budget, event)),
    ),
  );

  private readNextPage(
    { transactionsState }: BudgetState,
    budget: Budget | undefined,
    event: LoadOnDemandHandle | null,
  ): Observable<Action> {
    // The event is completed even if nothing is requested. It gets false while the first pages are
    // still loading, because `hasMoreTransactions` is then false only until their answer arrives.
    if (!budget || !transactionsState?.hasMoreTransactions) {
      event?.complete(!transactionsState?.isLoadingTransactions);
      return EMPTY;
    }
    // Pages count from 0, so the number of loaded pages is also the index of the next one: after
    // pages 0 and 1, it is 2.
    return toNextPageActions(
      this.read(budget, transactionsState.categoryId ?? 0, transactionsState.currentPage, 1),
      Page,
      this.restart$,
      event,
    );
  }

  /** Loads the months that the page's chart shows. */
  private read({ id: budgetId, publicIds, categories }: Budget, categoryId: number, first: number, count: number) {
    // If the budget doesn't have the category, there are no months, and the request goes out
    // without dates.
    const category = categories.find(({ id }) => id === categoryId);
    const months = category ? actualMonthsOf(category) : [];
    // Only the outer months matter: the start of the first and the end of the last. Months run
    // from 1 to 12 but the index from 0, so March, 3, becomes 2.
    const [from, to] = [months.at(0), months.at(-1)].map(
      (month) => month && getFromTo(true, { year: month.year, monthIndex: month.month - 1 }, month.year),
    );
    const request = { publicIds, categoryIds: [`${categoryId}`], dateFrom: from?.periodFrom, dateTo: to?.periodTo };
    // Both ids go back with the answer, because the reducer compares them with what is shown by
    // then.
    return readPages((page) => this.booked.getTransactions({ ...request, page }), first, count).pipe(
      map(({ transactions, ...read }) => ({
        ...read,
        budgetId,
        categoryId,
        transactions: transactions.map((each) => ({ ...each, type: TransactionKind.spending })),
      })),
    );
  }
}
