import type { Amount, TransactionEntity } from '../../../accounts/contract';

// The types of the bank's answers about spending. Spending is negative, a refund is positive.

interface SpendingShadowAccount {
  readonly publicId: string;
  readonly name: string;
  readonly balance?: Amount;
  readonly selected: boolean;
}
/** An account that can be included in spending. It is included if it, or one of its shadow accounts, is `selected`. */
export interface SpendingAccount {
  readonly accountId: { readonly publicId: string };
  readonly name: string;
  readonly balance?: Amount;
  readonly disposalAmount?: Amount;
  readonly showDisposalAmount?: boolean;
  readonly selected: boolean;
  readonly shadowAccounts?: readonly SpendingShadowAccount[];
}

/** A list by month or year that may lack some rows. */
export interface PartialList {
  /** True if a row could not be read. Then the total is unknown, and a missing month may have had spending. */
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
  /** The part of `total` that was spent up to today's day and month. */
  readonly spendLastYearUntilCurrentDate?: number;
  /** Negative if more was spent than in the year before. */
  readonly differenceFromLastYear?: number;
  readonly hasTransactions: boolean;
}
export interface YearlyOverviewResponse extends PartialList {
  /** In the order of the chart. */
  readonly yearlyOverview: readonly YearOverview[];
}
export interface MonthOverview extends MonthValue {
  readonly total: number;
  /** The total of the same month a year before. */
  readonly lastYearTotal: number;
  readonly hasTransactions: boolean;
}
export interface MonthlyOverviewResponse extends PartialList {
  /** The newest month first; charts reverse the order. */
  readonly monthOverview: readonly MonthOverview[];
  readonly average?: number;
}
/** The category whose chart is requested; undefined for all spending. */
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
/** The result of loading one or several pages. */
export interface ReadPages extends SpendingTransactionsPage {
  /** The next page to load. */
  readonly page: number;
}

export interface SpendingCategoryGroup {
  /** "" for transactions without a category. */
  readonly categoryId: string;
  readonly categoryAmount: Amount;
  readonly numberOfTransactions: number;
  /** True if at least one of these transactions has an uncertain category. */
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

/** What was spent this month and this year, compared with the month and the year before. */
export interface SpendingCard {
  readonly currentMonthSum?: number;
  readonly currentYearSum?: number;
  /** In percent; positive if more was spent than in the same part of the month before. */
  readonly monthlyPercentageDifference?: number;
  readonly yearlyPercentageDifference?: number;
  /** What was spent up to the end of each day. The current month ends today. */
  readonly currentMonthDataPoints?: readonly number[];
  readonly previousMonthDataPoints?: readonly number[];
  /** What was spent up to the end of each month. The current year ends today. */
  readonly currentYearDataPoints?: readonly number[];
  readonly previousYearDataPoints?: readonly number[];
}
