import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  EMPTY,
  filter,
  groupBy,
  map,
  mergeMap,
  type Observable,
  of,
  range,
  switchMap,
  takeUntil,
  toArray,
  withLatestFrom,
} from 'rxjs';
import {
  getTransactionsState,
  type LoadOnDemandHandle,
  type TransactionEntity,
  TransactionsListActions,
} from '../../../accounts/contract';
import { RoutingFallbackService } from '../../../core';
import { Go } from '../../../core/contract';
import { SpendingCategoriesService, SpendingChartService } from '../../data';
import type { SpendingOverviewTransactionsState, SpendingTransactionsPage } from '../../data/contract';
import { readOn } from '../../data/read-on';
import { SpendingOverviewMainCategoriesActions } from '../main-categories/contract';
import { toCacheKey, toFromTo } from '../periods.contract';
import { SpendingOverviewTransactionsActions as Page, SpendingOverviewTransactionsSelectors } from './contract';

const { clearCategoryData } = SpendingOverviewMainCategoriesActions;

/** The list begins anew, or ends. */
const freshStarts = [
  Page.initialize,
  Page.monthlyChartClicked,
  Page.yearlyChartClicked,
  Page.toggleOverviewChartClicked,
  Page.loadTransactionsRequest,
  Page.pageDestroyed,
  clearCategoryData,
] as const;

@Injectable()
export class SpendingOverviewTransactionsEffects {
  private readonly actions$ = inject(Actions);
  private readonly base = inject(RoutingFallbackService).fallbackBase;
  private readonly categories = inject(SpendingCategoriesService);
  private readonly charts = inject(SpendingChartService);
  private readonly store = inject(Store);
  private readonly state$ = this.store.select(SpendingOverviewTransactionsSelectors.getTransactionsState);

  /** Each chart for itself: the store keeps them, so one that is out of date is read to its end wherever the customer goes. */
  readonly loadChart$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Page.initialize, Page.toggleOverviewChartClicked, Page.loadChartData, clearCategoryData),
      withLatestFrom(this.state$),
      filter(([{ type }, state]) => {
        const isMissing = state.isLoadingMonthlyChart || state.isLoadingYearlyChart;
        return isMissing || (!!state.currentCategoryId && type === clearCategoryData.type);
      }),
      groupBy(([, { currentCategoryId, isOnMonthlyOverview }]) => `${currentCategoryId} ${isOnMonthlyOverview}`),
      mergeMap((sameChart) =>
        sameChart.pipe(
          switchMap(([, state]) =>
            this.readChart(state).pipe(takeUntil(this.actions$.pipe(ofType(clearCategoryData)))),
          ),
        ),
      ),
    ),
  );

  readonly loadTransactions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(...freshStarts),
      withLatestFrom(this.state$),
      // Whoever comes back from a transaction has the list, which may be being read anew.
      filter(([{ type }, { isLoadingTransactions }]) => type !== Page.initialize.type || isLoadingTransactions),
      switchMap(([{ type }, state]) => {
        const { currentCategoryId, transactionMap } = state;
        const held = transactionMap[toCacheKey(state, currentCategoryId)];
        if (!currentCategoryId || (held && type !== clearCategoryData.type)) return EMPTY;
        return this.readPages(state, 0, held?.page || 1).pipe(
          map((read) => Page.loadTransactionsResponse(read)),
          // What is listed stays, without those that have left the category.
          catchError((error: unknown) => (held ? EMPTY : of(Page.loadTransactionsFailed({ error })))),
        );
      }),
    ),
  );

  readonly loadMore$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Page.loadOnDemandTransactionsRequest),
      withLatestFrom(this.state$),
      switchMap(([{ event }, state]) => this.readNextPage(state, event)),
    ),
  );

  readonly openDetails$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Page.transactionClicked),
      withLatestFrom(this.store.select(getTransactionsState)),
      map(([{ transactionId }, state]) => {
        const publicId = encodeURIComponent(state?.entities[transactionId]?.publicId ?? '');
        return Go.withUrl(`${this.base}/micro/transactions/${publicId}/details/${encodeURIComponent(transactionId)}`);
      }),
    ),
  );

  readonly edit$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Page.isEditingTransactions),
      map(({ isEditing }) =>
        isEditing ? TransactionsListActions.editTransactions() : TransactionsListActions.stopEditTransactions(),
      ),
    ),
  );

  private readChart({
    currentCategoryId: categoryId,
    isOnMonthlyOverview,
  }: SpendingOverviewTransactionsState): Observable<Action> {
    return isOnMonthlyOverview
      ? this.charts.getMonthlyChart({ categoryId }).pipe(
          map((chartData) => Page.loadMonthlyChartResponse({ categoryId, chartData })),
          catchError((error: unknown) => of(Page.loadMonthlyChartFailed({ categoryId, error }))),
        )
      : this.charts.getYearlyChart({ categoryId }).pipe(
          map((yearData) => Page.loadYearlyChartResponse({ categoryId, yearData })),
          catchError((error: unknown) => of(Page.loadYearlyChartFailed({ categoryId, error }))),
        );
  }

  private readNextPage(state: SpendingOverviewTransactionsState, event: LoadOnDemandHandle | null): Observable<Action> {
    const held = state.transactionMap[toCacheKey(state, state.currentCategoryId)];
    if (!held?.hasMoreTransactions) {
      event?.complete(!state.isLoadingTransactions);
      return EMPTY;
    }
    return readOn(this.readPages(state, held.page ?? 0, 1), Page, this.actions$.pipe(ofType(...freshStarts)), event);
  }

  private readPages(state: SpendingOverviewTransactionsState, first: number, count: number) {
    const { currentCategoryId: categoryId } = state;
    const { periodFrom, periodTo } = toFromTo(state);
    return range(first, count).pipe(
      concatMap((page) => this.categories.getTransactions(page, categoryId, periodFrom, periodTo)),
      toArray(),
      map((pages: readonly SpendingTransactionsPage[]) => ({
        cacheKey: toCacheKey(state, categoryId),
        transactions: pages.flatMap(({ transactions }): readonly TransactionEntity[] => transactions),
        page: first + count,
        hasMoreTransactions: !!pages.at(-1)?.hasMoreTransactions,
      })),
    );
  }
}
