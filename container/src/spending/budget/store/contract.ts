import { createSelector } from '@ngrx/store';
import { getTransactionsState } from '../../../accounts/contract';
import type { Budget, BudgetAccount, BudgetOverviewEntry } from '../requests/contract';

// The member `budget` of the transactions' state. Months are numbers from 1 to 12; null means all twelve.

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
  /** How many pages are loaded. */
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
  /** The ids of budgets that are still at the bank's old addresses. Their changes are sent there, too. */
  readonly legacyBudgetIds: readonly number[];
  readonly activeBudgetId: number | null;
  readonly isLoadingBudget: boolean;
  /** True if the shown budget could not be loaded the last time. */
  readonly hasBudgetFailed: boolean;
  /** The number of changes that the bank hasn't answered yet. */
  readonly pendingChanges: number;
  /** True if the chart shows single months instead of the total of twelve. */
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
  pendingChanges: 0,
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

/** The route parameters of a budget's pages. The sub-category's parameter is `CATEGORY_ID_PARAMETER`. */
export const BUDGET_ID_PARAMETER = 'budgetId';
export const MAIN_CATEGORY_ID_PARAMETER = 'mainCategoryId';
