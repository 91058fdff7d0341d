import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import {
  catchError,
  EMPTY,
  exhaustMap,
  filter,
  map,
  merge,
  type Observable,
  of,
  switchMap,
  withLatestFrom,
} from 'rxjs';
import { getFromTo } from '../../../accounts';
import type { LoadOnDemandHandle } from '../../../accounts/contract';
import { RoutingFallbackService } from '../../../core';
import { Go } from '../../../core/contract';
import { SpendingFeedActions } from '../feed/contract';
import { readOn } from '../read-on';
import type { SpendingTransactionsPage } from '../requests/contract';
import { SpendingFeedChartService } from '../requests/spending-chart.service';
import { SpendingFeedService } from '../requests/spending-feed.service';
import type { SpendingFeedTransactionsState } from '../store/contract';
import { SpendingFeedTransactionsActions as Page, SpendingFeedTransactionsSelectors as Selectors } from './contract';

/** The list begins anew, or ends. */
const freshStarts = [
  Page.initialize,
  Page.monthlyChartClicked,
  Page.yearlyChartClicked,
  Page.toggleOverviewChartClicked,
  Page.loadTransactionsRequest,
  Page.feedTransactionsDisposed,
] as const;

/** Loads one category's charts and transactions. */
@Injectable()
export class SpendingFeedTransactionsEffects {
  private readonly actions$ = inject(Actions);
  private readonly base = inject(RoutingFallbackService).fallbackBase;
  private readonly charts = inject(SpendingFeedChartService);
  private readonly feed = inject(SpendingFeedService);
  private readonly state$ = inject(Store).select(Selectors.getFeedTransactionsState);

  /** Both views at once, so that the customer changes between them without waiting. */
  readonly loadCharts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Page.initialize, Page.loadChartData, SpendingFeedActions.categoriesChanged, Page.feedTransactionsDisposed),
      withLatestFrom(this.state$),
      // Whoever comes back from a transaction has the charts; they may be being read anew because of what changed there.
      filter(([{ type }, state]) =>
        type === Page.initialize.type ? state.isLoadingMonthlyChart || state.isLoadingYearlyChart : true,
      ),
      switchMap(([, { categoryId }]) => (categoryId ? this.loadCharts(categoryId) : EMPTY)),
    ),
  );

  readonly loadTransactions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(...freshStarts),
      withLatestFrom(this.state$),
      switchMap(([, state]) => (state.isLoadingTransactions ? this.loadFirstPage(state) : EMPTY)),
    ),
  );

  readonly loadMore$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Page.loadOnDemandTransactionsRequest),
      withLatestFrom(this.state$),
      exhaustMap(([{ event }, state]) => this.loadNextPage(state, event)),
    ),
  );

  readonly openDetails$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Page.showTransactionDetails),
      map(({ transaction: { id, publicId = '' } }) =>
        Go.withUrl(`${this.base}/micro/transactions/${encodeURIComponent(publicId)}/details/${encodeURIComponent(id)}`),
      ),
    ),
  );

  private loadCharts(categoryId: string): Observable<Action> {
    return merge(
      this.charts.getMonthlyFeedChartData({ categoryId }).pipe(
        map((chartData) => Page.loadMonthlyChartResponse({ chartData })),
        catchError((error: unknown) => of(Page.loadMonthlyChartFailed({ error }))),
      ),
      this.charts.getYearlyFeedChartData({ categoryId }).pipe(
        map((yearData) => Page.loadYearlyChartResponse({ yearData })),
        catchError((error: unknown) => of(Page.loadYearlyChartFailed({ error }))),
      ),
    );
  }

  private loadFirstPage(state: SpendingFeedTransactionsState): Observable<Action> {
    return this.getPage(state).pipe(
      map((page) => Page.loadTransactionsResponse(page)),
      catchError((error: unknown) => of(Page.loadTransactionsFailed({ error }))),
    );
  }

  private loadNextPage(state: SpendingFeedTransactionsState, event: LoadOnDemandHandle | null): Observable<Action> {
    if (state.isLoadingTransactions || !state.hasMoreTransactions) {
      event?.complete(!state.isLoadingTransactions);
      return EMPTY;
    }
    return readOn(this.getPage(state), Page, this.actions$.pipe(ofType(...freshStarts)), event);
  }

  private getPage(state: SpendingFeedTransactionsState): Observable<SpendingTransactionsPage> {
    const { periodFrom, periodTo } = getFromTo(state.isOnMonthlyOverview, state.selectedMonth, state.selectedYear);
    return this.feed
      .getFeedTransactions(state.page, state.categoryId, periodFrom, periodTo)
      .pipe(map((page) => page ?? { transactions: [], hasMoreTransactions: false }));
  }
}
