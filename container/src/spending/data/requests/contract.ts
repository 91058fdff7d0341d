import type { Amount, TransactionEntity } from '../../../accounts/contract';

// What the bank tells of spending. What was spent is negative; a refund is positive.

interface SpendingShadowAccount {
  readonly publicId: string;
  readonly name: string;
  readonly balance?: Amount;
  readonly selected: boolean;
}
/** An account whose transactions can count; it counts when it, or a part of it, is `selected`. */
export interface SpendingAccount {
  readonly accountId: { readonly publicId: string };
  readonly name: string;
  readonly balance?: Amount;
  readonly disposalAmount?: Amount;
  readonly showDisposalAmount?: boolean;
  readonly selected: boolean;
  readonly shadowAccounts?: readonly SpendingShadowAccount[];
}

/** What the bank lists by month or year. */
export interface PartialList {
  /** One of them could not be read: nobody knows the sum of all, nor whether a month without a row had any spending. */
  readonly isIncomplete?: boolean;
}

/** January is 0. */
export interface MonthValue {
  readonly year: number;
  readonly monthIndex: number;
}

export interface YearOverview {
  readonly year: number;
  readonly total: number;
  /** The part of `total` that was spent by this day of the year. */
  readonly spendLastYearUntilCurrentDate?: number;
  /** Below 0 when more was spent than in the year before. */
  readonly differenceFromLastYear?: number;
  readonly hasTransactions: boolean;
}
export interface YearlyOverviewResponse extends PartialList {
  /** The years stand in the order of the chart. */
  readonly yearlyOverview: readonly YearOverview[];
}
export interface MonthOverview extends MonthValue {
  readonly total: number;
  /** The total of the same month a year before. */
  readonly lastYearTotal: number;
  readonly hasTransactions: boolean;
}
export interface MonthlyOverviewResponse extends PartialList {
  /** The newest month first; charts show them the other way round. */
  readonly monthOverview: readonly MonthOverview[];
  readonly average?: number;
}
/** Whose charts are asked for: one category's, or those of all spending. */
export interface SpendingChartRequest {
  readonly categoryId?: string;
}

export interface SpendingSubCategory {
  readonly id: string;
  readonly amount: Amount;
  readonly transactions?: readonly Pick<TransactionEntity, 'id' | 'category'>[];
}
export interface SpendingMainCategory {
  readonly id: string;
  readonly amount: Amount;
  readonly subCategories?: readonly SpendingSubCategory[];
}
export interface SpendingCategoriesResponse {
  /** The largest spending first. */
  readonly spendingCategories: readonly SpendingMainCategory[];
}

export interface SpendingTransactionsPage {
  readonly transactions: readonly TransactionEntity[];
  readonly hasMoreTransactions: boolean;
}
/** One or several in a row. */
export interface ReadPages extends SpendingTransactionsPage {
  /** The page to ask for next. */
  readonly page: number;
}

export interface SpendingCategoryGroup {
  /** "" for what has none. */
  readonly categoryId: string;
  readonly categoryAmount: Amount;
  readonly numberOfTransactions: number;
  /** The bank is not sure of the category of one of them. */
  readonly isUncertain?: boolean;
}
export interface SpendingCategoryMonth extends MonthValue {
  readonly monthlyAmount: Amount;
  readonly categoryGroups?: readonly SpendingCategoryGroup[];
}
export interface SpendingFeed extends PartialList {
  /** The newest first. */
  readonly categoryMonths: readonly SpendingCategoryMonth[];
  readonly numberOfUncertainCategories?: number;
}

/** What was spent this month and this year, beside the same time before. */
export interface SpendingCard {
  readonly currentMonthSum?: number;
  readonly currentYearSum?: number;
  /** Per cent; above 0 when more was spent than in the same part of the month before. */
  readonly monthlyPercentageDifference?: number;
  readonly yearlyPercentageDifference?: number;
  /** The sum so far at the end of each day; of the current month until today. */
  readonly currentMonthDataPoints?: readonly number[];
  readonly previousMonthDataPoints?: readonly number[];
  /** The sum so far at the end of each month; of the current year until today. */
  readonly currentYearDataPoints?: readonly number[];
  readonly previousYearDataPoints?: readonly number[];
}
