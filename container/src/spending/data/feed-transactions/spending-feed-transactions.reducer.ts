import { createReducer, on } from '@ngrx/store';
import { initialSpendingState, type SpendingFeedTransactionsState } from '../store/contract';
import { SpendingFeedTransactionsActions as Page } from './contract';

type State = SpendingFeedTransactionsState;
const initialState = initialSpendingState.feedTransactionsState;

/** Nothing of the former period stays in the list. */
const startList = (state: State): State => ({
  ...state,
  transactionIds: [],
  page: 0,
  hasMoreTransactions: false,
  isLoadingTransactions: true,
  loadTransactionsError: null,
  loadMoreError: null,
});
/** A chart that is there stays while it is read again. */
const startCharts = (state: State): State => ({
  ...state,
  isLoadingMonthlyChart: !state.monthlyChartData,
  isLoadingYearlyChart: !state.yearlyChartData,
  loadChartError: null,
});

export const spendingFeedTransactionsReducer = createReducer(
  initialState,
  on(Page.initialize, (state, { categoryId, selectedMonth }) => {
    const { monthIndex, year } = selectedMonth;
    const { openedMonth } = state;
    // The customer comes back to it, as from a transaction's details.
    if (state.categoryId === categoryId && openedMonth?.monthIndex === monthIndex && openedMonth.year === year)
      return state;
    const opened = { ...initialState, categoryId, openedMonth: selectedMonth, selectedMonth, selectedYear: year };
    return startCharts(startList(opened));
  }),
  on(Page.monthlyChartClicked, (state, { selectedMonth }) => startList({ ...state, selectedMonth })),
  on(Page.yearlyChartClicked, (state, { year }) => startList({ ...state, selectedYear: year })),
  on(Page.toggleOverviewChartClicked, (state) =>
    startList({ ...state, isOnMonthlyOverview: !state.isOnMonthlyOverview }),
  ),
  on(Page.loadTransactionsRequest, startList),
  on(
    Page.loadTransactionsResponse,
    Page.loadOnDemandTransactionsResponse,
    (state, { transactions, hasMoreTransactions }): State => ({
      ...state,
      transactionIds: [...new Set([...state.transactionIds, ...transactions.map(({ id }) => id)])],
      page: state.page + 1,
      hasMoreTransactions,
      isLoadingTransactions: false,
      loadMoreError: null,
    }),
  ),
  on(Page.loadTransactionsFailed, (state, { error }): State => ({
    ...state,
    isLoadingTransactions: false,
    loadTransactionsError: error,
  })),
  on(Page.loadOnDemandTransactionsRequest, (state): State => ({ ...state, loadMoreError: null })),
  on(Page.loadOnDemandTransactionsFailed, (state, { error }): State => ({ ...state, loadMoreError: error })),
  on(Page.loadChartData, startCharts),
  on(Page.loadMonthlyChartResponse, (state, { chartData }): State => ({
    ...state,
    monthlyChartData: chartData,
    isLoadingMonthlyChart: false,
  })),
  on(Page.loadYearlyChartResponse, (state, { yearData }): State => ({
    ...state,
    yearlyChartData: yearData,
    isLoadingYearlyChart: false,
  })),
  // One that could not be read again has old sums.
  on(Page.loadMonthlyChartFailed, (state, { error }): State => ({
    ...state,
    monthlyChartData: null,
    isLoadingMonthlyChart: false,
    loadChartError: error,
  })),
  on(Page.loadYearlyChartFailed, (state, { error }): State => ({
    ...state,
    yearlyChartData: null,
    isLoadingYearlyChart: false,
    loadChartError: error,
  })),
  on(Page.feedTransactionsDisposed, () => initialState),
);
