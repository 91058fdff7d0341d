import { createReducer, on } from '@ngrx/store';
import { SpendingFeedActions } from '../feed/contract';
import { listFirst, listNext } from '../listed-pages';
import { initialSpendingState, type SpendingFeedTransactionsState } from '../store/contract';
import { SpendingFeedTransactionsActions as Page } from './contract';

type State = SpendingFeedTransactionsState;
const initialState = initialSpendingState.feedTransactionsState;

/** Removes the transactions of the previous period from the list. */
const startList = (state: State): State => ({
  ...state,
  transactionIds: [],
  page: 0,
  hasMoreTransactions: false,
  isLoadingTransactions: true,
  loadTransactionsError: null,
});
/** A chart that is already loaded stays while it is loaded again. */
const startCharts = (state: State): State => ({
  ...state,
  isLoadingMonthlyChart: !state.monthlyChartData,
  isLoadingYearlyChart: !state.yearlyChartData,
  loadMonthlyChartError: null,
  loadYearlyChartError: null,
});

export const spendingFeedTransactionsReducer = createReducer(
  initialState,
  on(Page.initialize, (state, { categoryId, selectedMonth }) => {
    const { monthIndex, year } = selectedMonth;
    const { openedMonth } = state;
    // The customer comes back to the same page, for example from a transaction's details.
    if (state.categoryId === categoryId && openedMonth?.monthIndex === monthIndex && openedMonth.year === year)
      return startCharts({ ...state, isLoadingTransactions: state.page === 0 });
    const opened = { ...initialState, categoryId, openedMonth: selectedMonth, selectedMonth, selectedYear: year };
    return startCharts(startList(opened));
  }),
  on(Page.monthlyChartClicked, (state, { selectedMonth }) => startList({ ...state, selectedMonth })),
  on(Page.yearlyChartClicked, (state, { year }) => startList({ ...state, selectedYear: year })),
  on(Page.toggleOverviewChartClicked, (state) =>
    startList({ ...state, isOnMonthlyOverview: !state.isOnMonthlyOverview }),
  ),
  on(Page.loadTransactionsRequest, startList),
  on(Page.loadTransactionsResponse, (state, read): State => ({
    ...state,
    ...listFirst(state, read),
    isLoadingTransactions: false,
    loadTransactionsError: null,
  })),
  on(Page.loadOnDemandTransactionsResponse, (state, read): State => ({ ...state, ...listNext(state, read) })),
  on(SpendingFeedActions.categoriesChanged, (state, { categoryId, transactionIds, isConfirm }): State =>
    isConfirm || categoryId === state.categoryId
      ? state
      : { ...state, transactionIds: state.transactionIds.filter((id) => !transactionIds.includes(id)) },
  ),
  on(Page.loadTransactionsFailed, (state, { error }): State => ({
    ...state,
    isLoadingTransactions: false,
    loadTransactionsError: error,
  })),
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
  on(Page.loadMonthlyChartFailed, (state, { error }): State => ({
    ...state,
    isLoadingMonthlyChart: false,
    loadMonthlyChartError: error,
  })),
  on(Page.loadYearlyChartFailed, (state, { error }): State => ({
    ...state,
    isLoadingYearlyChart: false,
    loadYearlyChartError: error,
  })),
  on(Page.feedTransactionsDisposed, () => initialState),
);
