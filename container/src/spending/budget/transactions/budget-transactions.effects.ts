import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  EMPTY,
  filter,
  map,
  type Observable,
  of,
  range,
  switchMap,
  take,
  toArray,
  withLatestFrom,
} from 'rxjs';
import { type BookedPage, BookedTransactionService } from '../../../accounts';
import {
  getFromTo,
  type LoadOnDemandHandle,
  type TransactionEntity,
  TransactionKind,
} from '../../../accounts/contract';
import { readOn } from '../../data/read-on';
import { BudgetActions } from '../main-categories/contract';
import type { Budget } from '../requests/contract';
import { type BudgetState, getActiveBudget, getBudgetState } from '../store/contract';
import { actualMonthsOf, BudgetTransactionsActions as Page } from './contract';

/** The transactions behind one category of the budget. */
@Injectable()
export class BudgetTransactionsEffects {
  private readonly actions$ = inject(Actions);
  private readonly booked = inject(BookedTransactionService);
  private readonly store = inject(Store);
  private readonly freshStart$ = this.actions$.pipe(
    ofType(Page.navigatedToBudgetTransactions, Page.loadTransactionsRequest),
  );

  /** An address opened without its budget waits for it. */
  readonly load$ = createEffect(() =>
    this.freshStart$.pipe(
      switchMap(() =>
        this.store.select(getActiveBudget).pipe(
          filter((budget) => !!budget),
          take(1),
          withLatestFrom(this.store.select(getBudgetState)),
          switchMap(([budget, { transactionsState }]) => {
            const pages = transactionsState?.currentPage ?? 0;
            return this.readPages(budget, transactionsState?.categoryId ?? 0, 0, pages || 1).pipe(
              map((read) => Page.loadTransactionsResponse(read)),
              // What is listed stays.
              catchError((error: unknown) => (pages ? EMPTY : of(Page.loadTransactionsFailed({ error })))),
            );
          }),
        ),
      ),
    ),
  );

  /** Trying again begins with the budget when that is what failed. */
  readonly loadBudgetFirst$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Page.loadTransactionsRequest),
      withLatestFrom(this.store.select(getBudgetState), this.store.select(getActiveBudget)),
      switchMap(([, { activeBudgetId, isLoadingBudget }, budget]) =>
        budget || isLoadingBudget || activeBudgetId === null
          ? EMPTY
          : of(BudgetActions.initialize({ budgetId: activeBudgetId })),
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
    if (!budget || !transactionsState?.hasMoreTransactions) {
      event?.complete(!transactionsState?.isLoadingTransactions);
      return EMPTY;
    }
    return readOn(
      this.readPages(budget, transactionsState.categoryId ?? 0, transactionsState.currentPage, 1),
      Page,
      this.freshStart$,
      event,
    );
  }

  /** Of the months that the page's chart shows. */
  private readPages({ id: budgetId, publicIds, categories }: Budget, categoryId: number, first: number, count: number) {
    const category = categories.find(({ id }) => id === categoryId);
    const months = category ? actualMonthsOf(category) : [];
    const [from, to] = [months.at(0), months.at(-1)].map(
      (month) => month && getFromTo(true, { year: month.year, monthIndex: month.month - 1 }, month.year),
    );
    const read = (page: number) =>
      this.booked.getTransactions({
        publicIds,
        page,
        categoryIds: [`${categoryId}`],
        dateFrom: from?.periodFrom,
        dateTo: to?.periodTo,
      });
    return range(first, count).pipe(
      concatMap(read),
      toArray(),
      map((pages: readonly BookedPage[]) => ({
        budgetId,
        categoryId,
        transactions: pages.flatMap(({ transactions }): readonly TransactionEntity[] =>
          transactions.map((each) => ({ ...each, type: TransactionKind.spending })),
        ),
        currentPage: first + count,
        hasMoreTransactions: !!pages.at(-1)?.hasMoreTransactions,
      })),
    );
  }
}
