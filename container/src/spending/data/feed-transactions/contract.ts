import { createAction, createSelector, props } from '@ngrx/store';
import { getTransactionsState, type LoadOnDemandHandle, type TransactionEntity } from '../../../accounts/contract';
import { createErrorAction, errorProps } from '../../../core/contract';
import type { MonthlyOverviewResponse, MonthValue, ReadPages, YearlyOverviewResponse } from '../requests/contract';
import { getSpendingState, type SpendingFeedTransactionsState } from '../store/contract';

const silent = { showNotification: false }; // the page itself shows the failure

/** The page of one category's transactions, opened from the feed. */
export const SpendingFeedTransactionsActions = {
  initialize: createAction(
    '[Micro/Spending/Feed/Transactions] Feed Transactions Initialize',
    props<{ categoryId: string; selectedMonth: MonthValue }>(),
  ),
  /** The first page of the shown period; also tries again after a failure. */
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
  /** The chart of the shown view; also tries again after a failure. */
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
  /** The next page; without an event when the customer tries a failed one again. */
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
  /** The oldest month first, ready for the chart's mapper; null until it has come. */
  getMonthlyChartDataRaw: createSelector(
    getFeedTransactionsState,
    ({ monthlyChartData: data }) => data && { ...data, monthOverview: data.monthOverview.toReversed() },
  ),
  getYearlyChartDataRaw: createSelector(getFeedTransactionsState, ({ yearlyChartData }) => yearlyChartData),
  getIsLoadingChartData: createSelector(
    getFeedTransactionsState,
    ({ isLoadingMonthlyChart, isLoadingYearlyChart }) => isLoadingMonthlyChart || isLoadingYearlyChart,
  ),
  /** The chart that is shown could not be read. */
  getChartError: createSelector(getFeedTransactionsState, (state) =>
    state.isOnMonthlyOverview ? state.loadMonthlyChartError : state.loadYearlyChartError,
  ),
  getHasLoadedCurrentChart: createSelector(getFeedTransactionsState, isChartHeld),
  /** What was spent in the shown month or year; nothing when the bank tells of none. */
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
  /** A further page could not be read; the transactions before it stay. */
  getHasMoreTransactions: createSelector(getFeedTransactionsState, (state) => state.hasMoreTransactions),
  /** Only the bank knows which belong to a category of the feed: their own may be one below it, or none. */
  getTransactions: createSelector(getFeedTransactionsState, getEntities, ({ transactionIds }, entities) =>
    transactionIds.flatMap((id) => entities[id] ?? []),
  ),
} as const;
