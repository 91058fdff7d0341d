import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { catchError, EMPTY, map, type Observable, of, switchMap, takeUntil, withLatestFrom } from 'rxjs';
import { RoutingFallbackService } from '../../../core';
import { Go } from '../../../core/contract';
import { SpendingChartService } from '../../data';
import { getSpendingOverviewState } from '../../data/contract';
import { SpendingOverviewMainCategoriesActions as Main } from '../main-categories/contract';
import { SpendingOverviewSubCategoriesActions as Sub } from './contract';

@Injectable()
export class SpendingOverviewSubCategoriesEffects {
  private readonly actions$ = inject(Actions);
  private readonly base = inject(RoutingFallbackService).fallbackBase;
  private readonly charts = inject(SpendingChartService);
  private readonly state$ = inject(Store)
    .select(getSpendingOverviewState)
    .pipe(map(({ subCategoriesState }) => subCategoriesState));

  /** Cancels the request when the page closes or another category is opened. */
  readonly loadChart$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Sub.initialize, Sub.toggleOverviewChartClicked, Sub.pageDestroyed),
      withLatestFrom(this.state$),
      switchMap(([, { categoryId, isOnMonthlyOverview }]) => {
        if (!categoryId) return EMPTY;
        const answer$: Observable<Action> = isOnMonthlyOverview
          ? this.charts.getMonthlyChart({ categoryId }).pipe(
              map((chartData) => Sub.loadMonthlyChartResponse({ chartData })),
              catchError((error: unknown) => of(Sub.loadMonthlyChartFailed({ error }))),
            )
          : this.charts.getYearlyChart({ categoryId }).pipe(
              map((yearData) => Sub.loadYearlyChartResponse({ yearData })),
              catchError((error: unknown) => of(Sub.loadYearlyChartFailed({ error }))),
            );
        return answer$.pipe(takeUntil(this.actions$.pipe(ofType(Main.clearCategoryData))));
      }),
    ),
  );

  readonly loadCategories$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Sub.initialize, Sub.monthlyChartClicked, Sub.yearlyChartClicked, Sub.toggleOverviewChartClicked),
      withLatestFrom(this.state$),
      map(([, { isOnMonthlyOverview }]) =>
        isOnMonthlyOverview ? Sub.loadMonthlySubCategories() : Sub.loadYearlySubCategories(),
      ),
    ),
  );

  readonly openTransactions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Sub.categoryClicked),
      map(({ categoryId }) =>
        Go.withUrl(`${this.base}/spending/overview/transactions/${encodeURIComponent(categoryId)}`),
      ),
    ),
  );
}
