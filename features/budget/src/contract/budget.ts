export interface Amount {
  amount: number;
  currencyCode: string;
}

export interface WireDate {
  epochMilli: number;
}

/** How the bank calculates the amounts of a category. */
export enum CalculationBasis {
  PREVIOUS_MONTH = 'PREVIOUS_MONTH',
  PREVIOUS_QUARTER = 'PREVIOUS_QUARTER',
  PREVIOUS_HALF_YEAR = 'PREVIOUS_HALF_YEAR',
  PREVIOUS_YEAR = 'PREVIOUS_YEAR',
  AVERAGE_QUARTER = 'AVERAGE_QUARTER',
  AVERAGE_HALF_YEAR = 'AVERAGE_HALF_YEAR',
  AVERAGE_YEAR = 'AVERAGE_YEAR',
  /** The customer enters the amounts himself. */
  MANUAL = 'MANUAL',
}

export enum CategoryType {
  Expenses = 'Expenses',
  Income = 'Income',
}

export enum BudgetStatus {
  ACTIVE = 'Active',
  /** The customer no longer has access to one of the budget's accounts. */
  POWER_OF_ATTORNEY_MISSING = 'PowerOfAttorneyMissing',
}

/** The budgeted amount of a month. */
export interface BudgetItem {
  /** 1 to 12. */
  month: number;
  year: number;
  budgetValue: Amount;
}

/** The actual amount of the same month last year. */
export interface SpendItem {
  /** 1 to 12. */
  month: number;
  spendValue: Amount;
}

/** The amounts of a category in a budget. Expenses are negative. The category's name is in `CategoryStore`. */
export interface BudgetCategory {
  id: number;
  /** Whether the customer has included the category in the budget. */
  isIncluded: boolean;
  /** Whether the bank has found transactions in this category. */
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
  /** The first day of the budget's twelve months. */
  startDate: WireDate;
  categories: BudgetCategory[];
  excludedCategories: ExcludedCategory[];
}

/** An entry in the list of budgets. */
export interface BudgetOverview {
  id: number;
  name: string;
  status: BudgetStatus;
  accounts?: ChosenAccount[];
  /** The names in one text, such as "Lønkonto, Madkonto". Used instead of `accounts` if the bank sends it. */
  accountNames?: string;
}

/** An account from which the bank can calculate a new budget. */
export interface BudgetAccount {
  accountId: { publicId: string };
  name: string;
  balance?: Amount;
  showDisposalAmount: boolean;
  disposalAmount?: Amount;
  shadowAccounts?: BudgetShadowAccount[];
  /** Whether the customer has selected the account. A value from the bank is ignored. */
  selected?: boolean;
}

export interface BudgetShadowAccount {
  publicId: string;
  name: string;
  balance?: Amount;
  selected?: boolean;
}

/** An account or shadow account from which the bank calculates the budget. */
export interface ChosenAccount {
  name: string;
  publicId: string;
}

export interface NewBudget {
  budgetName: string;
  budgetAccounts: ChosenAccount[];
}

/** The customer's own amounts, one for each month of the budget. Expenses are negative. */
export type ManualData = Pick<BudgetItem, 'month' | 'year' | 'budgetValue'>[];

export interface CategoryRuleChange {
  budgetId: number;
  categoryId: number;
  calculationBasis: CalculationBasis;
  /** Sent to the bank only with `MANUAL`. */
  manualData?: ManualData;
}

/** A change of the categories in a budget. */
export interface BudgetChange {
  budgetId: number;
  /** All categories that the budget shall include. All others are excluded. */
  categoryIds: number[];
}

export interface BudgetSettings {
  /** Whether the customer has seen the introduction. */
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
  /** The icon's name, for `customName` of `kit-icon`. */
  icon?: string;
  /** The id of the category's group. */
  parentId: number;
}

export interface CategoryGroupModel extends CategoryGroup {
  icon?: string;
  categories: (TransactionCategory & { icon?: string })[];
}

export interface TransactionsPageRequest {
  /** The first page is 0. */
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
  /** The newest transaction is first. */
  transactions: BudgetTransaction[];
  hasMoreTransactions: boolean;
  searchedNumberOfMonths?: number;
}
