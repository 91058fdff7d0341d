import { createSelector } from '@ngrx/store';
import { getTransactionsState } from '../../../accounts/contract';
import type { Budget, BudgetAccount, BudgetOverviewEntry } from '../requests/contract';

// The member `budget` of the transactions' state. Months are 1 to 12; null stands for all twelve.

interface BudgetCategoriesState {
  readonly selectedCategoryId: number | null;
  readonly selectedMonth: number | null;
}
interface BudgetPlanState {
  readonly selectedMonth: number | null;
}
export interface BudgetTransactionsState {
  /** The category that the transactions belong to. */
  readonly categoryId: number | null;
  readonly transactionIds: readonly string[];
  readonly isLoadingTransactions: boolean;
  /** So many pages are loaded. */
  readonly currentPage: number;
  readonly hasMoreTransactions: boolean;
  readonly selectedMonth: number | null;
  readonly loadTransactionsError: unknown;
}
export interface BudgetOverviewState {
  readonly budgets: readonly BudgetOverviewEntry[];
  readonly isLoading: boolean;
  readonly error: unknown;
  readonly accounts: readonly BudgetAccount[];
  readonly isLoadingAccounts: boolean;
  readonly accountsError: unknown;
}
export interface BudgetState {
  readonly budgets: readonly Budget[];
  /** Those that the bank keeps at its former addresses; their changes go there too. */
  readonly legacyBudgetIds: readonly number[];
  readonly activeBudgetId: number | null;
  readonly isLoadingBudget: boolean;
  /** The active one could not be read the last time. */
  readonly hasBudgetFailed: boolean;
  /** The bank has not answered them yet. */
  readonly changesUnderWay: number;
  /** The chart shows single months in place of the total of twelve. */
  readonly isOnMonthlyOverviewChart: boolean;
  readonly selectedMonth: number | null;
  readonly overviewState: BudgetOverviewState;
  readonly categoriesState: BudgetCategoriesState;
  readonly planState: BudgetPlanState;
  readonly transactionsState?: BudgetTransactionsState;
}

export const initialBudgetTransactionsState: BudgetTransactionsState = {
  categoryId: null,
  transactionIds: [],
  isLoadingTransactions: false,
  currentPage: 0,
  hasMoreTransactions: false,
  selectedMonth: null,
  loadTransactionsError: null,
};
export const initialBudgetState: BudgetState = {
  budgets: [],
  legacyBudgetIds: [],
  activeBudgetId: null,
  isLoadingBudget: false,
  hasBudgetFailed: false,
  changesUnderWay: 0,
  isOnMonthlyOverviewChart: false,
  selectedMonth: null,
  overviewState: {
    budgets: [],
    isLoading: false,
    error: null,
    accounts: [],
    isLoadingAccounts: false,
    accountsError: null,
  },
  categoriesState: { selectedCategoryId: null, selectedMonth: null },
  planState: { selectedMonth: null },
};

export const getBudgetState = createSelector(
  getTransactionsState,
  (state) => (state?.budget as BudgetState | undefined) ?? initialBudgetState,
);
export const getActiveBudget = createSelector(getBudgetState, ({ budgets, activeBudgetId }) =>
  budgets.find(({ id }) => id === activeBudgetId),
);

/** Names of parameters in the addresses of a budget's pages; that of the category itself is `CATEGORY_ID_PARAMETER`. */
export const BUDGET_ID_PARAMETER = 'budgetId';
export const MAIN_CATEGORY_ID_PARAMETER = 'mainCategoryId';
