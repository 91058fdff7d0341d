import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { catchError, EMPTY, map, type Observable, of, switchMap, takeUntil, withLatestFrom } from 'rxjs';
import { getTransactionsState, type LoadOnDemandHandle, TransactionsListActions } from '../../../accounts/contract';
import { RoutingFallbackService } from '../../../core';
import { Go } from '../../../core/contract';
import { SpendingCategoriesService, SpendingChartService } from '../../data';
import type { SpendingOverviewTransactionsState } from '../../data/contract';
import { toNextPageActions, readPages } from '../../data/listed-pages';
import { SpendingOverviewMainCategoriesActions } from '../main-categories/contract';
import { toCacheKey, toFromTo } from '../periods.contract';
import { SpendingOverviewTransactionsActions as Page, SpendingOverviewTransactionsSelectors } from './contract';

@Injectable()
export class SpendingOverviewTransactionsEffects {
  private readonly actions$ = inject(Actions);
  private readonly base = inject(RoutingFallbackService).fallbackBase;
  private readonly categories = inject(SpendingCategoriesService);
  private readonly charts = inject(SpendingChartService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly cleared$ = this.actions$.pipe(ofType(SpendingOverviewMainCategoriesActions.clearCategoryData));
  /** Actions after which the list is loaded from its first page, or ends. */
  private readonly restart$ = this.actions$.pipe(
    ofType(
      Page.initialize,
      Page.monthlyChartClicked,
      Page.yearlyChartClicked,
      Page.toggleOverviewChartClicked,
      Page.loadTransactionsRequest,
      Page.pageDestroyed,
    ),
  );
  private readonly state$ = this.store.select(SpendingOverviewTransactionsSelectors.getTransactionsState);

  readonly loadChart$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Page.initialize, Page.toggleOverviewChartClicked, Page.loadChartData, Page.pageDestroyed),
      withLatestFrom(this.state$),
      switchMap(([, state]) =>
        state.currentCategoryId ? this.readChart(state).pipe(takeUntil(this.cleared$)) : EMPTY,
      ),
    ),
  );

  readonly loadTransactions$ = createEffect(() =>
    this.restart$.pipe(
      withLatestFrom(this.state$),
      switchMap(([, state]) =>
        state.currentCategoryId
          ? this.read(state, 0, loadedPagesOf(state)?.page || 1).pipe(
              map((read) => Page.loadTransactionsResponse(read)),
              catchError((error: unknown) => of(Page.loadTransactionsFailed({ error }))),
              takeUntil(this.cleared$),
            )
          : EMPTY,
      ),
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
        const address = `${this.base}/micro/transactions/${publicId}/details/${encodeURIComponent(transactionId)}`;
        return Go.withUrl(address, { queryParams: { backUrl: this.router.url } });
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
    const loaded = loadedPagesOf(state);
    if (!loaded?.hasMoreTransactions) {
      event?.complete(!state.isLoadingTransactions);
      return EMPTY;
    }
    return toNextPageActions(this.read(state, loaded.page ?? 0, 1), Page, this.restart$, event);
  }

  private read(state: SpendingOverviewTransactionsState, first: number, count: number) {
    const { currentCategoryId: categoryId } = state;
    const { periodFrom, periodTo } = toFromTo(state);
    return readPages(
      (page) => this.categories.getTransactions(page, categoryId, periodFrom, periodTo),
      first,
      count,
    ).pipe(map((read) => ({ ...read, cacheKey: toCacheKey(state, categoryId) })));
  }
}

const loadedPagesOf = (state: SpendingOverviewTransactionsState) =>
  state.transactionMap[toCacheKey(state, state.currentCategoryId)];
