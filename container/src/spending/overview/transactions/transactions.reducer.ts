import { createReducer, on } from '@ngrx/store';
import { initialSpendingOverviewState, type SpendingOverviewTransactionsState } from '../../data/contract';
import { listFirst, listNext } from '../../data/listed-pages';
import { SpendingOverviewMainCategoriesActions } from '../main-categories/contract';
import { toCacheKey } from '../periods.contract';
import { loadingChartOf } from '../store/patch';
import { SpendingOverviewTransactionsActions as Page } from './contract';

type State = SpendingOverviewTransactionsState;
const startValues = initialSpendingOverviewState.transactionsState;

/** Shows the list of the selected period, and loads it if the store doesn't have it. */
const startList = (state: State): State => ({
  ...state,
  isLoadingTransactions: !state.transactionMap[toCacheKey(state, state.currentCategoryId)],
  loadTransactionsError: null,
});
const startChart = (state: State): State => ({
  ...state,
  ...loadingChartOf(state, {
    monthlyChartData: state.monthlyChartEntities[state.currentCategoryId],
    yearlyChartData: state.yearlyChartEntities[state.currentCategoryId],
  }),
  loadChartError: null,
});

export const overviewTransactionsReducer = createReducer(
  startValues,
  on(Page.initialize, (state, { subCategoryId }) =>
    startChart(startList({ ...state, currentCategoryId: subCategoryId })),
  ),
  on(Page.monthlyChartClicked, (state, { selectedMonth }) => startList({ ...state, selectedMonth })),
  on(Page.yearlyChartClicked, (state, { year }) => startList({ ...state, selectedYear: Number(year) })),
  on(Page.toggleOverviewChartClicked, (state) =>
    startChart(startList({ ...state, isOnMonthlyOverview: !state.isOnMonthlyOverview })),
  ),
  on(Page.loadTransactionsRequest, startList),
  on(Page.loadTransactionsResponse, (state, { cacheKey, ...read }): State => ({
    ...state,
    transactionMap: { ...state.transactionMap, [cacheKey]: listFirst(state.transactionMap[cacheKey], read) },
    isLoadingTransactions: false,
    loadTransactionsError: null,
  })),
  on(Page.loadTransactionsFailed, (state, { error }): State => ({
    ...state,
    isLoadingTransactions: false,
    loadTransactionsError: error,
  })),
  on(Page.loadOnDemandTransactionsResponse, (state, { cacheKey, ...read }): State => ({
    ...state,
    transactionMap: { ...state.transactionMap, [cacheKey]: listNext(state.transactionMap[cacheKey], read) },
  })),
  on(Page.loadChartData, startChart),
  on(Page.loadMonthlyChartResponse, (state, { categoryId, chartData }): State => ({
    ...state,
    monthlyChartEntities: { ...state.monthlyChartEntities, [categoryId]: chartData },
    isLoadingMonthlyChart: false,
  })),
  on(Page.loadYearlyChartResponse, (state, { categoryId, yearData }): State => ({
    ...state,
    yearlyChartEntities: { ...state.yearlyChartEntities, [categoryId]: yearData },
    isLoadingYearlyChart: false,
  })),
  on(Page.loadMonthlyChartFailed, Page.loadYearlyChartFailed, (state, { error }): State => ({
    ...state,
    isLoadingMonthlyChart: false,
    isLoadingYearlyChart: false,
    loadChartError: error,
  })),
  on(Page.pageDestroyed, (state): State => ({
    ...startValues,
    isOnMonthlyOverview: state.isOnMonthlyOverview,
    selectedMonth: state.selectedMonth,
    selectedYear: state.selectedYear,
    transactionMap: state.transactionMap,
    monthlyChartEntities: state.monthlyChartEntities,
    yearlyChartEntities: state.yearlyChartEntities,
  })),
  on(SpendingOverviewMainCategoriesActions.clearCategoryData, (state): State => ({
    ...state,
    transactionMap: {},
    monthlyChartEntities: {},
    yearlyChartEntities: {},
  })),
);
