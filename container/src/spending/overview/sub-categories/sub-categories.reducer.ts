import { createReducer, on } from '@ngrx/store';
import { initialSpendingOverviewState } from '../../data/contract';
import { SpendingOverviewMainCategoriesActions } from '../main-categories/contract';
import { startCategories, storeCategories } from '../main-categories/main-categories.reducer';
import { toCacheKey, viewOf } from '../periods.contract';
import { loadingChartOf, patch } from '../store/patch';
import { SpendingOverviewSubCategoriesActions as Sub } from './contract';

const noCharts = { monthlyChartData: null, yearlyChartData: null };

export const subCategoriesReducer = createReducer(
  initialSpendingOverviewState,
  on(Sub.initialize, (state, { mainCategoryId: categoryId }) => {
    const sub = state.subCategoriesState;
    const charts = sub.categoryId === categoryId ? sub : noCharts;
    return patch(state, {
      sub: {
        categoryId,
        monthlyChartData: charts.monthlyChartData,
        yearlyChartData: charts.yearlyChartData,
        ...loadingChartOf(sub, charts),
      },
    });
  }),
  on(Sub.loadMonthlyChartResponse, (state, { chartData }) =>
    patch(state, {
      sub: { monthlyChartData: chartData, loadMonthlyChartError: null, isLoadingMonthlyChart: false },
    }),
  ),
  on(Sub.loadMonthlyChartFailed, (state, { error }) =>
    patch(state, { sub: { isLoadingMonthlyChart: false, loadMonthlyChartError: error } }),
  ),
  on(Sub.loadYearlyChartResponse, (state, { yearData }) =>
    patch(state, { sub: { yearlyChartData: yearData, loadYearlyChartError: null, isLoadingYearlyChart: false } }),
  ),
  on(Sub.loadYearlyChartFailed, (state, { error }) =>
    patch(state, { sub: { isLoadingYearlyChart: false, loadYearlyChartError: error } }),
  ),
  on(Sub.yearlyChartClicked, (state, { year }) => {
    const selectedYear = Number(year);
    return patch(state, { main: startCategories, sub: { selectedYear }, transactions: { selectedYear } });
  }),
  on(Sub.monthlyChartClicked, (state, { selectedMonth }) =>
    patch(state, { main: startCategories, sub: { selectedMonth }, transactions: { selectedMonth } }),
  ),
  on(Sub.toggleOverviewChartClicked, (state) => {
    const sub = state.subCategoriesState;
    const isOnMonthlyOverview = !sub.isOnMonthlyOverview;
    return patch(state, {
      sub: { isOnMonthlyOverview, ...loadingChartOf({ ...sub, isOnMonthlyOverview }, sub) },
      transactions: { isOnMonthlyOverview },
    });
  }),
  on(Sub.loadMonthlySubCategories, Sub.loadYearlySubCategories, (state) => patch(state, { main: startCategories })),
  on(Sub.loadSpendingCategoriesResponse, (state, { cacheKey, spendingCategoriesResponse }) =>
    storeCategories(state, cacheKey ?? toCacheKey(state.subCategoriesState), spendingCategoriesResponse),
  ),
  on(Sub.loadSpendingCategoriesFailed, (state, { error }) =>
    patch(state, { main: { isLoadingSpendingCategories: false, loadSpendingCategoriesError: error } }),
  ),
  on(Sub.categoryClicked, (state) => patch(state, { transactions: viewOf(state.subCategoriesState) })),
  on(Sub.pageDestroyed, (state) =>
    patch(state, {
      sub: {
        ...initialSpendingOverviewState.subCategoriesState,
        ...viewOf(state.mainCategoriesState),
      },
    }),
  ),
  on(SpendingOverviewMainCategoriesActions.clearCategoryData, (state) =>
    patch(state, { sub: { ...noCharts, isLoadingMonthlyChart: false, isLoadingYearlyChart: false } }),
  ),
);
