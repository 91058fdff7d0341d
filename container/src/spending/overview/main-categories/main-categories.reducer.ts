import { createReducer, on } from '@ngrx/store';
import {
  initialSpendingOverviewState,
  type SpendingCategoriesResponse,
  type SpendingOverviewState,
} from '../../data/contract';
import { viewOf } from '../periods.contract';
import { loadingChartOf, patch } from '../store/patch';
import { SpendingOverviewMainCategoriesActions as Main } from './contract';

export const startCategories = { isLoadingSpendingCategories: true };
export const storeCategories = (
  state: SpendingOverviewState,
  cacheKey: string,
  response: SpendingCategoriesResponse,
): SpendingOverviewState =>
  patch(state, {
    main: {
      yearMonthMainCategoriesMap: { ...state.mainCategoriesState.yearMonthMainCategoriesMap, [cacheKey]: response },
      isLoadingSpendingCategories: false,
      loadSpendingCategoriesError: null,
    },
  });

export const mainCategoriesReducer = createReducer(
  initialSpendingOverviewState,
  on(Main.viewOpened, (state, { view }) => patch(state, { main: viewOf(view) })),
  on(Main.monthlyChartClicked, (state, { selectedMonth }) =>
    patch(state, { main: { selectedMonth, ...startCategories } }),
  ),
  on(Main.yearlyChartClicked, (state, { year }) =>
    patch(state, { main: { selectedYear: Number(year), ...startCategories } }),
  ),
  on(Main.toggleOverviewChartClicked, (state) =>
    patch(state, { main: { isOnMonthlyOverview: !state.mainCategoriesState.isOnMonthlyOverview } }),
  ),
  on(Main.loadChartData, (state) => {
    const main = state.mainCategoriesState;
    return patch(state, { main: loadingChartOf(main, main) });
  }),
  on(Main.loadMonthlyChartResponse, (state, { chartData }) =>
    patch(state, { main: { monthlyChartData: chartData, isLoadingMonthlyChart: false, loadChartError: null } }),
  ),
  on(Main.loadYearlyChartResponse, (state, { yearData }) =>
    patch(state, { main: { yearlyChartData: yearData, isLoadingYearlyChart: false, loadChartError: null } }),
  ),
  on(Main.loadMonthlyChartFailed, Main.loadYearlyChartFailed, (state, { error }) =>
    patch(state, { main: { isLoadingMonthlyChart: false, isLoadingYearlyChart: false, loadChartError: error } }),
  ),
  on(Main.loadSpendingCategoriesRequest, (state) => patch(state, { main: startCategories })),
  on(Main.loadSpendingCategoriesResponse, (state, { cacheKey, spendingCategoriesResponse }) =>
    storeCategories(state, cacheKey, spendingCategoriesResponse),
  ),
  on(Main.loadSpendingCategoriesFailed, (state, { error }) =>
    patch(state, { main: { isLoadingSpendingCategories: false, loadSpendingCategoriesError: error } }),
  ),
  // The page of the category opens with the same period.
  on(Main.categoryClicked, (state) => patch(state, { sub: viewOf(state.mainCategoriesState) })),
  on(Main.clearCategoryData, (state) =>
    patch(state, {
      main: {
        yearMonthMainCategoriesMap: {},
        monthlyChartData: null,
        yearlyChartData: null,
        isLoadingMonthlyChart: false,
        isLoadingYearlyChart: false,
        isLoadingSpendingCategories: false,
      },
    }),
  ),
);
