import { createSelector } from '@ngrx/store';
import { getTransactionsState } from '../../../accounts/contract';
import type {
  MonthlyOverviewResponse,
  MonthValue,
  SpendingAccount,
  SpendingCard,
  SpendingCategoriesResponse,
  SpendingCategoryMonth,
  YearlyOverviewResponse,
} from '../requests/contract';

// Members of the transactions' state that spending keeps.

export interface SpendingAccountState {
  readonly accounts: readonly SpendingAccount[];
  readonly isAccountsLoading: boolean;
  readonly isSavingAccountsLoading: boolean;
  readonly accountsError: unknown;
  /** The last saved choice covered every account and every part of one. */
  readonly allAccountsSelected: boolean;
  readonly accountIdsBeingSaved: readonly string[];
}

export interface SpendingFeedState {
  /** The newest first. */
  readonly categoryMonths: readonly SpendingCategoryMonth[];
  /** Nothing before the first answer. */
  readonly numberOfUncertainCategories?: number;
  /** Place in the chart, whose first month is the oldest; null stands for all months. */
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
  readonly loadChartError: unknown;
  readonly transactionIds: readonly string[];
  /** The page to ask for next. */
  readonly page: number;
  readonly hasMoreTransactions: boolean;
  readonly isLoadingTransactions: boolean;
  readonly loadTransactionsError: unknown;
  readonly loadMoreError: unknown;
}

export interface SpendingState {
  readonly accountState: SpendingAccountState;
  readonly feedState: SpendingFeedState;
  readonly cardState: SpendingCardState;
  readonly feedTransactionsState: SpendingFeedTransactionsState;
}

/** One month, or one year. */
export interface SpendingPeriodView {
  readonly isOnMonthlyOverview: boolean;
  readonly selectedMonth: MonthValue;
  readonly selectedYear: number;
}
export interface SpendingMainCategoriesState extends SpendingPeriodView {
  /** Main categories by `yearMonthCategoryKey`. */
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
  /** The main category whose charts these are. */
  readonly categoryId: string;
  readonly yearlyChartData: YearlyOverviewResponse | null;
  readonly monthlyChartData: MonthlyOverviewResponse | null;
  readonly isLoadingYearlyChart: boolean;
  readonly isLoadingMonthlyChart: boolean;
  readonly loadYearlyChartError: unknown;
  readonly loadMonthlyChartError: unknown;
}
export interface SpendingTransactionPageRecord {
  /** The transactions in the order in which they came. */
  readonly transactionIds: readonly string[];
  readonly page?: number;
  readonly hasMoreTransactions: boolean;
}
export interface SpendingOverviewTransactionsState extends SpendingPeriodView {
  readonly currentCategoryId: string;
  /** Transactions by `yearMonthCategoryKey`. */
  readonly transactionMap: Readonly<Record<string, SpendingTransactionPageRecord>>;
  /** Charts by their category. */
  readonly yearlyChartEntities: Readonly<Record<string, YearlyOverviewResponse>>;
  readonly monthlyChartEntities: Readonly<Record<string, MonthlyOverviewResponse>>;
  readonly isLoadingTransactions: boolean;
  readonly isLoadingYearlyChart: boolean;
  readonly isLoadingMonthlyChart: boolean;
  readonly loadTransactionsError: unknown;
  readonly loadMoreError: unknown;
  readonly loadChartError: unknown;
}
export interface SpendingOverviewState {
  readonly mainCategoriesState: SpendingMainCategoriesState;
  readonly subCategoriesState: SpendingSubCategoriesState;
  readonly transactionsState: SpendingOverviewTransactionsState;
}

const today = new Date();
const thisMonth: SpendingPeriodView = {
  isOnMonthlyOverview: true,
  selectedMonth: { year: today.getFullYear(), monthIndex: today.getMonth() },
  selectedYear: today.getFullYear(),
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
    ...thisMonth,
    categoryId: '',
    openedMonth: null,
    monthlyChartData: null,
    yearlyChartData: null,
    isLoadingMonthlyChart: false,
    isLoadingYearlyChart: false,
    loadChartError: null,
    transactionIds: [],
    page: 0,
    hasMoreTransactions: false,
    isLoadingTransactions: false,
    loadTransactionsError: null,
    loadMoreError: null,
  },
};

export const initialSpendingOverviewState: SpendingOverviewState = {
  mainCategoriesState: {
    ...thisMonth,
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
    ...thisMonth,
    categoryId: '',
    yearlyChartData: null,
    monthlyChartData: null,
    isLoadingYearlyChart: false,
    isLoadingMonthlyChart: false,
    loadYearlyChartError: null,
    loadMonthlyChartError: null,
  },
  transactionsState: {
    ...thisMonth,
    currentCategoryId: '',
    transactionMap: {},
    yearlyChartEntities: {},
    monthlyChartEntities: {},
    isLoadingTransactions: false,
    isLoadingYearlyChart: false,
    isLoadingMonthlyChart: false,
    loadTransactionsError: null,
    loadMoreError: null,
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
