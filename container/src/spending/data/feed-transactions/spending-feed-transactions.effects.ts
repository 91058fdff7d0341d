import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { catchError, EMPTY, exhaustMap, map, merge, type Observable, of, switchMap, withLatestFrom } from 'rxjs';
import { getFromTo } from '../../../accounts';
import type { LoadOnDemandHandle } from '../../../accounts/contract';
import { RoutingFallbackService } from '../../../core';
import { Go } from '../../../core/contract';
import { toNextPageActions, readPages } from '../listed-pages';
import type { ReadPages } from '../requests/contract';
import { SpendingFeedChartService } from '../requests/spending-chart.service';
import { SpendingFeedService } from '../requests/spending-feed.service';
import type { SpendingFeedTransactionsState } from '../store/contract';
import { SpendingFeedTransactionsActions as Page, SpendingFeedTransactionsSelectors as Selectors } from './contract';

/** Actions after which the list starts again or ends. */
const restartActions = [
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
  private readonly router = inject(Router);
  private readonly state$ = inject(Store).select(Selectors.getFeedTransactionsState);

  /** Loads the monthly and the yearly chart at once, so that the customer can switch between them without waiting. */
  readonly loadCharts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Page.initialize, Page.loadChartData, Page.feedTransactionsDisposed),
      withLatestFrom(this.state$),
      switchMap(([, { categoryId }]) => (categoryId ? this.loadCharts(categoryId) : EMPTY)),
    ),
  );

  readonly loadTransactions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(...restartActions),
      withLatestFrom(this.state$),
      switchMap(([, state]) =>
        state.categoryId
          ? this.read(state, 0, state.page || 1).pipe(
              map((read) => Page.loadTransactionsResponse(read)),
              catchError((error: unknown) => of(Page.loadTransactionsFailed({ error }))),
            )
          : EMPTY,
      ),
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
        Go.withUrl(
          `${this.base}/micro/transactions/${encodeURIComponent(publicId)}/details/${encodeURIComponent(id)}`,
          {
            queryParams: { backUrl: this.router.url },
          },
        ),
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

  private loadNextPage(state: SpendingFeedTransactionsState, event: LoadOnDemandHandle | null): Observable<Action> {
    if (state.isLoadingTransactions || !state.hasMoreTransactions) {
      event?.complete(!state.isLoadingTransactions);
      return EMPTY;
    }
    return toNextPageActions(
      this.read(state, state.page, 1),
      Page,
      this.actions$.pipe(ofType(...restartActions)),
      event,
    );
  }

  private read(state: SpendingFeedTransactionsState, first: number, count: number): Observable<ReadPages> {
    const { periodFrom, periodTo } = getFromTo(state.isOnMonthlyOverview, state.selectedMonth, state.selectedYear);
    const read = (page: number) => this.feed.getFeedTransactions(page, state.categoryId, periodFrom, periodTo);
    return readPages(
      (page) => read(page).pipe(map((answer) => answer ?? { transactions: [], hasMoreTransactions: false })),
      first,
      count,
    );
  }
}
