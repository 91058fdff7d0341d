export interface Amount {
  amount: number;
  currencyCode: string;
}

export interface WireDate {
  epochMilli: number;
}

/** How the bank computes what a category is expected to cost or to bring. */
export enum CalculationBasis {
  PREVIOUS_MONTH = 'PREVIOUS_MONTH',
  PREVIOUS_QUARTER = 'PREVIOUS_QUARTER',
  PREVIOUS_HALF_YEAR = 'PREVIOUS_HALF_YEAR',
  PREVIOUS_YEAR = 'PREVIOUS_YEAR',
  AVERAGE_QUARTER = 'AVERAGE_QUARTER',
  AVERAGE_HALF_YEAR = 'AVERAGE_HALF_YEAR',
  AVERAGE_YEAR = 'AVERAGE_YEAR',
  /** The customer gives the amounts himself. */
  MANUAL = 'MANUAL',
}

export enum CategoryType {
  Expenses = 'Expenses',
  Income = 'Income',
}

export enum BudgetStatus {
  ACTIVE = 'Active',
  /** The customer may not see an account of the budget any more. */
  POWER_OF_ATTORNEY_MISSING = 'PowerOfAttorneyMissing',
}

/** What is expected of a month. */
export interface BudgetItem {
  /** 1 to 12. */
  month: number;
  year: number;
  budgetValue: Amount;
}

/** What the same month of the year before has shown. */
export interface SpendItem {
  /** 1 to 12. */
  month: number;
  spendValue: Amount;
}

/** A category's part in a budget; its name stands in `CategoryStore`. Expenses are negative. */
export interface BudgetCategory {
  id: number;
  /** The customer has chosen it. */
  isIncluded: boolean;
  /** The bank has found transactions for it. */
  isActive: boolean;
  calculationBasis: CalculationBasis;
  budgetItems: BudgetItem[];
  spendItems: SpendItem[];
}

interface ExcludedCategory {
  id: number;
  isActive: boolean;
  spendItems: SpendItem[];
}

export interface Budget {
  id: number;
  name: string;
  /** The first day of its twelve months. */
  startDate: WireDate;
  categories: BudgetCategory[];
  excludedCategories: ExcludedCategory[];
}

/** A budget in the list of budgets. */
export interface BudgetOverview {
  id: number;
  name: string;
  status: BudgetStatus;
  accounts?: ChosenAccount[];
  /** In place of the accounts: "Lønkonto, Madkonto". */
  accountNames?: string;
}

/** An account that a new budget may be computed from. */
export interface BudgetAccount {
  accountId: { publicId: string };
  name: string;
  balance?: Amount;
  showDisposalAmount: boolean;
  disposalAmount?: Amount;
  shadowAccounts?: BudgetShadowAccount[];
  /** The customer has chosen it; never from the bank. */
  selected?: boolean;
}

export interface BudgetShadowAccount {
  publicId: string;
  name: string;
  balance?: Amount;
  selected?: boolean;
}

/** An account, or a part of one, that a budget is computed from. */
export interface ChosenAccount {
  name: string;
  publicId: string;
}

export interface NewBudget {
  budgetName: string;
  budgetAccounts: ChosenAccount[];
}

/** The customer's own amounts, one for each month of the budget; expenses are negative. */
export type ManualData = Pick<BudgetItem, 'month' | 'year' | 'budgetValue'>[];

export interface CategoryRuleChange {
  budgetId: number;
  categoryId: number;
  calculationBasis: CalculationBasis;
  /** Goes to the bank with `MANUAL` alone. */
  manualData?: ManualData;
}

/** What the customer changes in a budget. */
export interface BudgetChange {
  budgetId: number;
  /** The categories that the budget includes from now on; all others are left out. */
  categoryIds: number[];
}

export interface BudgetSettings {
  /** The customer has seen the introduction. */
  isOnboarded: boolean;
}

export interface TransactionCategory {
  id: number;
  name: string;
  categoryType: CategoryType;
}

export interface CategoryGroup {
  id: number;
  name: string;
  categories: TransactionCategory[];
}

export interface CategoryModel extends TransactionCategory {
  /** A name for `customName` of `kit-icon`. */
  icon?: string;
  /** The id of the category's group. */
  parentId: number;
}

export interface CategoryGroupModel extends CategoryGroup {
  icon?: string;
  categories: (TransactionCategory & { icon?: string })[];
}

export interface TransactionsPageRequest {
  /** Counted from 0. */
  page: number;
  categoryIds: number[];
}

export interface BudgetTransaction {
  id: string;
  publicId: string;
  text: string;
  iconName: string;
  amount: Amount;
  date: WireDate;
}

export interface TransactionsPage {
  /** The newest first. */
  transactions: BudgetTransaction[];
  hasMoreTransactions: boolean;
  searchedNumberOfMonths?: number;
}
