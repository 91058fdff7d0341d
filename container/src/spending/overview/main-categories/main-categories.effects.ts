import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { catchError, map, of, switchMap, takeUntil, tap, withLatestFrom } from 'rxjs';
import { RoutingFallbackService } from '../../../core';
import { Go, selectQueryParams } from '../../../core/contract';
import {
  getSpendingOverviewState,
  SpendingAccountsActions,
  SpendingCardActions,
  type SpendingPeriodView,
  thisMonth,
} from '../../data/contract';
import { SpendingCategoriesService, SpendingChartService } from '../../data';
import { toCacheKey, toFromTo } from '../periods.contract';
import { SpendingOverviewSubCategoriesActions as Sub } from '../sub-categories/contract';
import { SpendingOverviewMainCategoriesActions as Main, SpendingOverviewMainCategoriesSelectors } from './contract';

@Injectable()
export class SpendingOverviewMainCategoriesEffects {
  private readonly actions$ = inject(Actions);
  private readonly base = inject(RoutingFallbackService).fallbackBase;
  private readonly categories = inject(SpendingCategoriesService);
  private readonly charts = inject(SpendingChartService);
  private readonly store = inject(Store);
  private readonly cleared$ = this.actions$.pipe(ofType(Main.clearCategoryData));

  /**
   * True if the page was opened from the card of spending. Then the address says what to show, until the customer
   * selects another period.
   */
  private isFromCard = true;

  readonly openFromCard$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SpendingCardActions.cardClicked),
        tap(() => (this.isFromCard = true)),
      ),
    { dispatch: false },
  );

  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Main.initialize, Main.toggleOverviewChartClicked),
      withLatestFrom(this.store.select(selectQueryParams)),
      switchMap(([{ type }, params]): Action[] => {
        const loads = [Main.loadChartData(), Main.loadSpendingCategoriesRequest()];
        if (type !== Main.initialize.type || !this.isFromCard) return loads;
        this.isFromCard = false;
        return params?.['monthly-overview'] ? [Main.viewOpened({ view: toView(params) }), ...loads] : loads;
      }),
    ),
  );

  readonly loadChart$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Main.loadChartData),
      withLatestFrom(this.store.select(SpendingOverviewMainCategoriesSelectors.getIsOnMonthlyOverview)),
      switchMap(([, isOnMonthlyOverview]) =>
        (isOnMonthlyOverview
          ? this.charts.getMonthlyChart({}).pipe(
              map((chartData): Action => Main.loadMonthlyChartResponse({ chartData })),
              catchError((error: unknown) => of(Main.loadMonthlyChartFailed({ error }))),
            )
          : this.charts.getYearlyChart({}).pipe(
              map((yearData): Action => Main.loadYearlyChartResponse({ yearData })),
              catchError((error: unknown) => of(Main.loadYearlyChartFailed({ error }))),
            )
        ).pipe(takeUntil(this.cleared$)),
      ),
    ),
  );

  /** Two pages share these categories, so only the newest request counts. */
  readonly loadCategories$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        Main.loadSpendingCategoriesRequest,
        Main.monthlyChartClicked,
        Main.yearlyChartClicked,
        Sub.loadMonthlySubCategories,
        Sub.loadYearlySubCategories,
      ),
      withLatestFrom(this.store.select(getSpendingOverviewState)),
      switchMap(([{ type }, { mainCategoriesState, subCategoriesState }]) => {
        const isSub = type === Sub.loadMonthlySubCategories.type || type === Sub.loadYearlySubCategories.type;
        const [actions, view] = isSub ? [Sub, subCategoriesState] : [Main, mainCategoriesState];
        const cacheKey = toCacheKey(view);
        const { periodFrom, periodTo } = toFromTo(view);
        return this.categories.getSpendings(periodFrom, periodTo).pipe(
          map((response) => actions.loadSpendingCategoriesResponse({ spendingCategoriesResponse: response, cacheKey })),
          catchError((error: unknown) => of(actions.loadSpendingCategoriesFailed({ error }))),
          takeUntil(this.cleared$),
        );
      }),
    ),
  );

  readonly openCategory$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Main.categoryClicked),
      map(({ categoryId }) => Go.withUrl(`${this.base}/spending/overview/category/${encodeURIComponent(categoryId)}`)),
    ),
  );

  readonly selectAccounts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Main.selectAccountsClicked),
      map(() => SpendingAccountsActions.overviewAccountPickerOpened()),
    ),
  );
}

/** Reads the period to show from the address: this month, or a year. */
function toView(params: Readonly<Record<string, string | undefined>>): SpendingPeriodView {
  const selectedMonth = thisMonth();
  return {
    isOnMonthlyOverview: params['monthly-overview'] !== 'false',
    selectedMonth,
    selectedYear: Number(params['year']) || selectedMonth.year,
  };
}
