import { createAction, createSelector, props } from '@ngrx/store';
import { getTransactionsState, type LoadOnDemandHandle, type TransactionEntity } from '../../../accounts/contract';
import { createErrorAction, errorProps } from '../../../core/contract';
import type { MonthlyOverviewResponse, MonthValue, ReadPages, YearlyOverviewResponse } from '../requests/contract';
import { getSpendingState, type SpendingFeedTransactionsState } from '../store/contract';

const silent = { showNotification: false }; // the page itself shows the error

/** Actions of the page with one category's transactions, which is opened from the feed. */
export const SpendingFeedTransactionsActions = {
  initialize: createAction(
    '[Micro/Spending/Feed/Transactions] Feed Transactions Initialize',
    props<{ categoryId: string; selectedMonth: MonthValue }>(),
  ),
  /** Loads the first page of the shown period, also as a retry after a failure. */
  loadTransactionsRequest: createAction('[Micro/Spending/Feed/Transactions] Feed Transactions Request'),
  loadTransactionsResponse: createAction(
    '[Micro/Spending/Feed/Transactions] Feed Transactions Response',
    props<ReadPages>(),
  ),
  loadTransactionsFailed: createErrorAction(
    '[Micro/Spending/Feed/Transactions] Feed Transactions Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  showTransactionDetails: createAction(
    '[Micro/Spending/Feed/Transactions] Show Transaction Details',
    props<{ transaction: TransactionEntity }>(),
  ),
  yearlyChartClicked: createAction(
    '[Micro/Spending/Feed/Transactions] Yearly Chart Clicked',
    props<{ year: number }>(),
  ),
  monthlyChartClicked: createAction(
    '[Micro/Spending/Feed/Transactions] Monthly Chart Clicked',
    props<{ selectedMonth: MonthValue }>(),
  ),
  toggleOverviewChartClicked: createAction('[Micro/Spending/Feed/Transactions] Toggle Overview Chart Clicked'),
  /** Loads the chart of the shown view, also as a retry after a failure. */
  loadChartData: createAction('[Micro/Spending/Feed/Transactions] Load Chart Data'),
  loadMonthlyChartResponse: createAction(
    '[Micro/Spending/Feed/Transactions] Monthly Chart Response',
    props<{ chartData: MonthlyOverviewResponse }>(),
  ),
  loadMonthlyChartFailed: createErrorAction(
    '[Micro/Spending/Feed/Transactions] Monthly Chart Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  /** Loads the next page. `event` is null if the customer retries a failed one. */
  loadOnDemandTransactionsRequest: createAction(
    '[Micro/Spending/Feed/Transactions] Load On Demand Transactions Request',
    props<{ event: LoadOnDemandHandle | null }>(),
  ),
  loadOnDemandTransactionsResponse: createAction(
    '[Micro/Spending/Feed/Transactions] Load On Demand Transactions Response',
    props<ReadPages>(),
  ),
  loadOnDemandTransactionsFailed: createErrorAction(
    '[Micro/Spending/Feed/Transactions] Load On Demand Transactions Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  loadYearlyChartResponse: createAction(
    '[Micro/Spending/Feed/Transactions] Load Yearly Overview Chart Response',
    props<{ yearData: YearlyOverviewResponse }>(),
  ),
  loadYearlyChartFailed: createErrorAction(
    '[Micro/Spending/Feed/Transactions] Load Yearly Overview Chart Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  feedTransactionsDisposed: createAction('[Micro/Spending/Feed/Transactions] Feed Transactions Disposed'),
} as const;

const getFeedTransactionsState = createSelector(getSpendingState, (state) => state.feedTransactionsState);
const isChartHeld = ({ isOnMonthlyOverview, monthlyChartData, yearlyChartData }: SpendingFeedTransactionsState) =>
  !!(isOnMonthlyOverview ? monthlyChartData : yearlyChartData);
const getEntities = createSelector(getTransactionsState, (state) => state?.entities ?? {});

export const SpendingFeedTransactionsSelectors = {
  getFeedTransactionsState,
  getCategoryId: createSelector(getFeedTransactionsState, ({ categoryId }) => categoryId),
  getIsOnMonthlyOverview: createSelector(getFeedTransactionsState, (state) => state.isOnMonthlyOverview),
  getSelectedMonth: createSelector(getFeedTransactionsState, ({ selectedMonth }) => selectedMonth),
  getSelectedYear: createSelector(getFeedTransactionsState, ({ selectedYear }) => selectedYear),
  /** The oldest month first, as the chart's mapper needs it; null until it is loaded. */
  getMonthlyChartDataRaw: createSelector(
    getFeedTransactionsState,
    ({ monthlyChartData: data }) => data && { ...data, monthOverview: data.monthOverview.toReversed() },
  ),
  getYearlyChartDataRaw: createSelector(getFeedTransactionsState, ({ yearlyChartData }) => yearlyChartData),
  getIsLoadingChartData: createSelector(
    getFeedTransactionsState,
    ({ isLoadingMonthlyChart, isLoadingYearlyChart }) => isLoadingMonthlyChart || isLoadingYearlyChart,
  ),
  /** The error of the chart that is shown. */
  getChartError: createSelector(getFeedTransactionsState, (state) =>
    state.isOnMonthlyOverview ? state.loadMonthlyChartError : state.loadYearlyChartError,
  ),
  getHasLoadedCurrentChart: createSelector(getFeedTransactionsState, isChartHeld),
  /** What was spent in the shown month or year; undefined if the bank sends no sum for it. */
  getCurrentTotalAmount: createSelector(getFeedTransactionsState, (state) => {
    const { selectedMonth, selectedYear } = state;
    const period = state.isOnMonthlyOverview
      ? state.monthlyChartData?.monthOverview.find(
          ({ year, monthIndex }) => year === selectedMonth.year && monthIndex === selectedMonth.monthIndex,
        )
      : state.yearlyChartData?.yearlyOverview.find(({ year }) => year === selectedYear);
    return period?.total;
  }),
  getDifferenceFromLastYear: createSelector(
    getFeedTransactionsState,
    ({ selectedYear, yearlyChartData }) =>
      yearlyChartData?.yearlyOverview.find(({ year }) => year === selectedYear)?.differenceFromLastYear,
  ),
  getIsLoadingTransactions: createSelector(getFeedTransactionsState, (state) => state.isLoadingTransactions),
  getTransactionsError: createSelector(getFeedTransactionsState, (state) => state.loadTransactionsError),
  getHasLoadedCurrentTransactions: createSelector(getFeedTransactionsState, ({ page }) => page > 0),
  getHasMoreTransactions: createSelector(getFeedTransactionsState, (state) => state.hasMoreTransactions),
  /**
   * Doesn't filter by category: a transaction of the feed's category may belong to a sub-category, or have no category.
   */
  getTransactions: createSelector(getFeedTransactionsState, getEntities, ({ transactionIds }, entities) =>
    transactionIds.flatMap((id) => entities[id] ?? []),
  ),
} as const;
