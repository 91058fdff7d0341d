import { createReducer, on } from '@ngrx/store';
import { initialSpendingOverviewState, type SpendingOverviewTransactionsState } from '../../data/contract';
import { SpendingOverviewMainCategoriesActions } from '../main-categories/contract';
import { toCacheKey } from '../periods.contract';
import { loadingChartOf } from '../store/patch';
import { SpendingOverviewTransactionsActions as Page } from './contract';

type State = SpendingOverviewTransactionsState;
const startValues = initialSpendingOverviewState.transactionsState;

const pick = <T>(record: Readonly<Record<string, T>>, key: string): Record<string, T> =>
  key in record ? { [key]: record[key] } : {};
const without = <T>(record: Readonly<Record<string, T>>, key: string): Record<string, T> =>
  Object.fromEntries(Object.entries(record).filter(([each]) => each !== key));

/** The list of the shown period; it loads unless the store has it. */
const startList = (state: State): State => ({
  ...state,
  isLoadingTransactions: !state.transactionMap[toCacheKey(state, state.currentCategoryId)],
  loadTransactionsError: null,
  loadMoreError: null,
});
const startChart = (state: State): State => ({
  ...state,
  ...loadingChartOf(state, {
    monthlyChartData: state.monthlyChartEntities[state.currentCategoryId],
    yearlyChartData: state.yearlyChartEntities[state.currentCategoryId],
  }),
  loadChartError: null,
});

/** What is on screen stays until it has been read again. */
function keepShown(state: State): State {
  const { currentCategoryId: id, isOnMonthlyOverview } = state;
  if (!id) return { ...state, transactionMap: {}, monthlyChartEntities: {}, yearlyChartEntities: {} };
  return startChart(
    startList({
      ...state,
      transactionMap: pick(state.transactionMap, toCacheKey(state, id)),
      monthlyChartEntities: isOnMonthlyOverview ? pick(state.monthlyChartEntities, id) : {},
      yearlyChartEntities: isOnMonthlyOverview ? {} : pick(state.yearlyChartEntities, id),
    }),
  );
}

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
  on(Page.loadTransactionsResponse, (state, { cacheKey, transactions, page, hasMoreTransactions }): State => {
    const held = state.transactionMap[cacheKey];
    const read = transactions.map(({ id }) => id);
    // A further page may have come while those before it were read again.
    const record =
      held?.page && held.page > page
        ? { ...held, transactionIds: [...new Set([...read, ...held.transactionIds])] }
        : { transactionIds: [...new Set(read)], page, hasMoreTransactions };
    return {
      ...state,
      transactionMap: { ...state.transactionMap, [cacheKey]: record },
      isLoadingTransactions: false,
    };
  }),
  on(Page.loadTransactionsFailed, (state, { error }): State => ({
    ...state,
    isLoadingTransactions: false,
    loadTransactionsError: error,
  })),
  on(Page.loadOnDemandTransactionsRequest, (state): State => ({ ...state, loadMoreError: null })),
  on(Page.loadOnDemandTransactionsResponse, (state, { cacheKey, transactions, page, hasMoreTransactions }): State => {
    const known = state.transactionMap[cacheKey]?.transactionIds ?? [];
    const transactionIds = [...new Set([...known, ...transactions.map(({ id }) => id)])];
    return {
      ...state,
      transactionMap: { ...state.transactionMap, [cacheKey]: { transactionIds, page, hasMoreTransactions } },
    };
  }),
  on(Page.loadOnDemandTransactionsFailed, (state, { error }): State => ({ ...state, loadMoreError: error })),
  on(Page.loadChartData, startChart),
  on(Page.loadMonthlyChartResponse, (state, { categoryId, chartData }): State => ({
    ...state,
    monthlyChartEntities: { ...state.monthlyChartEntities, [categoryId]: chartData },
    isLoadingMonthlyChart: state.isLoadingMonthlyChart && state.currentCategoryId !== categoryId,
  })),
  on(Page.loadYearlyChartResponse, (state, { categoryId, yearData }): State => ({
    ...state,
    yearlyChartEntities: { ...state.yearlyChartEntities, [categoryId]: yearData },
    isLoadingYearlyChart: state.isLoadingYearlyChart && state.currentCategoryId !== categoryId,
  })),
  // One that could not be read again has old sums.
  on(Page.loadMonthlyChartFailed, (state, { categoryId, error }): State => ({
    ...state,
    monthlyChartEntities: without(state.monthlyChartEntities, categoryId),
    ...(state.currentCategoryId === categoryId && {
      isLoadingMonthlyChart: false,
      loadChartError: state.isOnMonthlyOverview ? error : state.loadChartError,
    }),
  })),
  on(Page.loadYearlyChartFailed, (state, { categoryId, error }): State => ({
    ...state,
    yearlyChartEntities: without(state.yearlyChartEntities, categoryId),
    ...(state.currentCategoryId === categoryId && {
      isLoadingYearlyChart: false,
      loadChartError: state.isOnMonthlyOverview ? state.loadChartError : error,
    }),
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
  on(SpendingOverviewMainCategoriesActions.clearCategoryData, keepShown),
);
