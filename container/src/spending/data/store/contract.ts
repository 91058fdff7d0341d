import { createSelector } from '@ngrx/store';
import { toDay } from '@tx-q7700/kit';
import { getTransactionsState } from '../../../accounts/contract';
import type {
  PartialList,
  MonthlyOverviewResponse,
  MonthValue,
  SpendingAccount,
  SpendingCard,
  SpendingCategoriesResponse,
  SpendingCategoryMonth,
  YearlyOverviewResponse,
} from '../requests/contract';

// The members of the transactions' state that belong to spending.

export interface SpendingAccountState {
  readonly accounts: readonly SpendingAccount[];
  readonly isAccountsLoading: boolean;
  readonly isSavingAccountsLoading: boolean;
  readonly accountsError: unknown;
  /** True if the last saved selection included all accounts and shadow accounts. */
  readonly allAccountsSelected: boolean;
  readonly accountIdsBeingSaved: readonly string[];
}

export interface SpendingFeedState extends PartialList {
  /** The newest first. */
  readonly categoryMonths: readonly SpendingCategoryMonth[];
  /** Undefined before the first answer. */
  readonly numberOfUncertainCategories?: number;
  /** The month's position in the chart, which begins with the oldest month; null for all months. */
  readonly selectedMonth: number | null;
  readonly isLoadingFeed: boolean;
  readonly loadFeedError: unknown;
}

export interface SpendingCardState {
  readonly card: SpendingCard;
  readonly error: unknown;
  readonly isCardLoading: boolean;
}

/** The transactions of one category that was opened from the feed. */
export interface SpendingFeedTransactionsState {
  readonly categoryId: string;
  /** The month that the page was opened with. */
  readonly openedMonth: MonthValue | null;
  readonly isOnMonthlyOverview: boolean;
  readonly selectedMonth: MonthValue;
  readonly selectedYear: number;
  readonly monthlyChartData: MonthlyOverviewResponse | null;
  readonly yearlyChartData: YearlyOverviewResponse | null;
  readonly isLoadingMonthlyChart: boolean;
  readonly isLoadingYearlyChart: boolean;
  readonly loadMonthlyChartError: unknown;
  readonly loadYearlyChartError: unknown;
  readonly transactionIds: readonly string[];
  /** The next page to load. */
  readonly page: number;
  readonly hasMoreTransactions: boolean;
  readonly isLoadingTransactions: boolean;
  readonly loadTransactionsError: unknown;
}

export interface SpendingState {
  readonly accountState: SpendingAccountState;
  readonly feedState: SpendingFeedState;
  readonly cardState: SpendingCardState;
  readonly feedTransactionsState: SpendingFeedTransactionsState;
}

/** The period that a page shows: one month, or one year. */
export interface SpendingPeriodView {
  readonly isOnMonthlyOverview: boolean;
  readonly selectedMonth: MonthValue;
  readonly selectedYear: number;
}
export interface SpendingMainCategoriesState extends SpendingPeriodView {
  /** The main categories of each period. `yearMonthCategoryKey` makes the keys. */
  readonly yearMonthMainCategoriesMap: Readonly<Record<string, SpendingCategoriesResponse>>;
  readonly yearlyChartData: YearlyOverviewResponse | null;
  readonly monthlyChartData: MonthlyOverviewResponse | null;
  readonly isLoadingSpendingCategories: boolean;
  readonly isLoadingYearlyChart: boolean;
  readonly isLoadingMonthlyChart: boolean;
  readonly isLoadingAccountVerify: boolean;
  readonly loadSpendingCategoriesError: unknown;
  readonly loadChartError: unknown;
}
export interface SpendingSubCategoriesState extends SpendingPeriodView {
  /** The id of the main category that the charts belong to. */
  readonly categoryId: string;
  readonly yearlyChartData: YearlyOverviewResponse | null;
  readonly monthlyChartData: MonthlyOverviewResponse | null;
  readonly isLoadingYearlyChart: boolean;
  readonly isLoadingMonthlyChart: boolean;
  readonly loadYearlyChartError: unknown;
  readonly loadMonthlyChartError: unknown;
}
export interface SpendingTransactionPageRecord {
  /** In the order in which the bank sent them. */
  readonly transactionIds: readonly string[];
  readonly page?: number;
  readonly hasMoreTransactions: boolean;
}
export interface SpendingOverviewTransactionsState extends SpendingPeriodView {
  readonly currentCategoryId: string;
  /** The transactions of each category and period. `yearMonthCategoryKey` makes the keys. */
  readonly transactionMap: Readonly<Record<string, SpendingTransactionPageRecord>>;
  /** The charts by the id of their category. */
  readonly yearlyChartEntities: Readonly<Record<string, YearlyOverviewResponse>>;
  readonly monthlyChartEntities: Readonly<Record<string, MonthlyOverviewResponse>>;
  readonly isLoadingTransactions: boolean;
  readonly isLoadingYearlyChart: boolean;
  readonly isLoadingMonthlyChart: boolean;
  readonly loadTransactionsError: unknown;
  readonly loadChartError: unknown;
}
export interface SpendingOverviewState {
  readonly mainCategoriesState: SpendingMainCategoriesState;
  readonly subCategoriesState: SpendingSubCategoriesState;
  readonly transactionsState: SpendingOverviewTransactionsState;
}

/** Returns the current month in Denmark, in every time zone. */
export function thisMonth(): MonthValue {
  const [year, month] = toDay(new Date(), 'copenhagen').split('-').map(Number);
  return { year, monthIndex: month - 1 };
}
const startView: SpendingPeriodView = {
  isOnMonthlyOverview: true,
  selectedMonth: thisMonth(),
  selectedYear: thisMonth().year,
};

export const initialSpendingState: SpendingState = {
  accountState: {
    accounts: [],
    isAccountsLoading: false,
    isSavingAccountsLoading: false,
    accountsError: null,
    allAccountsSelected: false,
    accountIdsBeingSaved: [],
  },
  feedState: { categoryMonths: [], selectedMonth: null, isLoadingFeed: false, loadFeedError: null },
  cardState: { card: {}, error: null, isCardLoading: false },
  feedTransactionsState: {
    ...startView,
    categoryId: '',
    openedMonth: null,
    monthlyChartData: null,
    yearlyChartData: null,
    isLoadingMonthlyChart: false,
    isLoadingYearlyChart: false,
    loadMonthlyChartError: null,
    loadYearlyChartError: null,
    transactionIds: [],
    page: 0,
    hasMoreTransactions: false,
    isLoadingTransactions: false,
    loadTransactionsError: null,
  },
};

export const initialSpendingOverviewState: SpendingOverviewState = {
  mainCategoriesState: {
    ...startView,
    yearMonthMainCategoriesMap: {},
    yearlyChartData: null,
    monthlyChartData: null,
    isLoadingSpendingCategories: false,
    isLoadingYearlyChart: false,
    isLoadingMonthlyChart: false,
    isLoadingAccountVerify: false,
    loadSpendingCategoriesError: null,
    loadChartError: null,
  },
  subCategoriesState: {
    ...startView,
    categoryId: '',
    yearlyChartData: null,
    monthlyChartData: null,
    isLoadingYearlyChart: false,
    isLoadingMonthlyChart: false,
    loadYearlyChartError: null,
    loadMonthlyChartError: null,
  },
  transactionsState: {
    ...startView,
    currentCategoryId: '',
    transactionMap: {},
    yearlyChartEntities: {},
    monthlyChartEntities: {},
    isLoadingTransactions: false,
    isLoadingYearlyChart: false,
    isLoadingMonthlyChart: false,
    loadTransactionsError: null,
    loadChartError: null,
  },
};

export const getSpendingState = createSelector(
  getTransactionsState,
  (state) => (state?.spending as SpendingState | undefined) ?? initialSpendingState,
);
export const getSpendingOverviewState = createSelector(
  getTransactionsState,
  (state) => (state?.spendingOverviewState as SpendingOverviewState | undefined) ?? initialSpendingOverviewState,
);
