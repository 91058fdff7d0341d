/*
 * Keeps the budgets, the selections on their pages and the loaded transactions of one category in
 * a single immutable state. Small helpers copy just the branch they change, and the handlers are
 * built from them. A change to a category counts in `pendingChanges` until it succeeds or is
 * rolled back, and a loaded budget is not taken over while that count is above zero. Transactions
 * are first started for the selected category and then filled by answers, which have to match the
 * active budget and that category.
 */
import { createReducer, on } from '@ngrx/store';
import type { ReadPages } from '../../data/contract';
import { listFirst, listNext, createSliceReducer } from '../../data/listed-pages';
import { BudgetActions } from '../main-categories/contract';
import { BudgetItemRecompute } from '../calculation/recompute.contract';
import { BudgetCategoriesActions } from '../categories/contract';
import { BudgetOverviewActions as Overview } from '../overview/contract';
import { BudgetPlanActions as Plan } from '../plan/contract';
import type { BudgetCategory } from '../requests/contract';
import { BudgetTransactionsActions as Page } from '../transactions/contract';
import {
  type BudgetOverviewState,
  type BudgetState,
  type BudgetTransactionsState,
  initialBudgetState,
  initialBudgetTransactionsState,
} from './contract';

/**
 * Changes the overview's own list of budgets, not the list `budgets` at the top of the state. The
 * two are separate, so deleting a budget has to filter both.
 */
const patchOverview = (state: BudgetState, change: Partial<BudgetOverviewState>): BudgetState => ({
  ...state,
  overviewState: { ...state.overviewState, ...change },
});
/**
 * The transactions are optional in the state, and `initialize` removes them when another budget is
 * opened. Starting from the initial values keeps the result complete even if a selected month or
 * an error arrives first.
 */
const patchTransactions = (state: BudgetState, change: Partial<BudgetTransactionsState>): BudgetState => ({
  ...state,
  transactionsState: { ...(state.transactionsState ?? initialBudgetTransactionsState), ...change },
});

/** Returns the new selection. If the month is already selected, that is null for all twelve. */
const toggle = (selected: number | null | undefined, month: number) => (selected === month ? null : month);

/**
 * Copies just the budget and the category with these ids and keeps the others by reference, so
 * what depends on those sees no change. If no id matches, `change` is not called. The ids are
 * compared strictly, so they must be numbers here, not the strings of a route.
 */
function changeCategory(
  state: BudgetState,
  { budgetId, categoryId }: { readonly budgetId: number; readonly categoryId: number },
  change: (category: BudgetCategory) => BudgetCategory,
): BudgetState {
  const budgets = state.budgets.map((budget) =>
    budget.id === budgetId
      ? { ...budget, categories: budget.categories.map((each) => (each.id === categoryId ? change(each) : each)) }
      : budget,
  );
  return { ...state, budgets };
}

/**
 * Starts loading the transactions of the selected category. If it is the same category as before, its list stays until
 * the answer comes.
 */
function startTransactions(state: BudgetState): BudgetState {
  const { selectedCategoryId } = state.categoriesState;
  const { transactionsState: loaded = initialBudgetTransactionsState } = state;
  // Page 0 means that no answer has been listed yet. If category 7 has two pages and is opened
  // again, this is true: the list stays and no loading is shown. If category 8 is opened instead,
  // the list is emptied and the page goes back to 0, but the selected month is kept.
  const isLoaded = loaded.categoryId === selectedCategoryId && loaded.currentPage > 0;
  return patchTransactions(state, {
    ...(!isLoaded && { ...initialBudgetTransactionsState, selectedMonth: loaded.selectedMonth }),
    categoryId: selectedCategoryId,
    isLoadingTransactions: !isLoaded,
    loadTransactionsError: null,
  });
}

interface ReadOfCategory extends ReadPages {
  readonly budgetId: number;
  readonly categoryId: number;
}
/** Ignores the answer if the page shows another budget or category by now. */
function listTransactions(state: BudgetState, read: ReadOfCategory, list: typeof listFirst): BudgetState {
  const { transactionsState: loaded } = state;
  if (state.activeBudgetId !== read.budgetId || loaded?.categoryId !== read.categoryId) return state;
  // The list functions call the number of loaded pages `page`, while this state calls it
  // `currentPage`, so it is renamed on the way in and again on the way out. A result without a
  // page counts as 0.
  const { page = 0, ...listed } = list({ ...loaded, page: loaded.currentPage }, read);
  return patchTransactions(state, { ...listed, currentPage: page, isLoadingTransactions: false });
}

/**
 * Takes back one count, so a counted change has to end in exactly one of the actions that use
 * this. With two changes under way, the first success leaves 1, and a loaded budget is still
 * ignored until the second one ends.
 */
const ended = (state: BudgetState): BudgetState => ({ ...state, pendingChanges: state.pendingChanges - 1 });

/**
 * Some actions appear in two `on` calls. Their handlers run in the order given here, each on the
 * state that the one before returned: `categoryIncludedChanged` first raises the count and then
 * sets `isIncluded`. The rollbacks of basis and rules put back `previous` but keep the current
 * `isIncluded`, because that has a rollback of its own.
 */
const reduceBudget = createReducer(
  initialBudgetState,

  // --- The budget ----------------------------------------------------------------------------------------------------

  on(BudgetActions.initialize, (state, { budgetId }): BudgetState => ({
    ...state,
    activeBudgetId: budgetId,
    isLoadingBudget: true,
    hasBudgetFailed: state.activeBudgetId === budgetId && state.hasBudgetFailed,
    // Another budget may cover other accounts, so remove the transactions.
    transactionsState: state.activeBudgetId === budgetId ? state.transactionsState : undefined,
  })),
  on(BudgetActions.loadBudgetResponse, (before, { response, isLegacy }): BudgetState => {
    // The flags are cleared before the check below, so loading ends even if the answer itself is
    // ignored.
    const state = { ...before, isLoadingBudget: false, hasBudgetFailed: false };
    // Ignores the answer while changes are being saved, because it may not have them yet. The budget is loaded again
    // when they are saved.
    if (state.pendingChanges > 0) return state;
    // Taking the id out first keeps it from being listed twice and drops it once the budget is no
    // longer legacy. From [3, 5], an answer for 5 gives [3, 5] if it is legacy and [3] if not.
    const others = state.legacyBudgetIds.filter((id) => id !== response.id);
    return {
      ...state,
      budgets: [...state.budgets.filter(({ id }) => id !== response.id), response],
      legacyBudgetIds: isLegacy ? [...others, response.id] : others,
    };
  }),
  on(BudgetActions.loadBudgetError, (state): BudgetState => ({
    ...state,
    isLoadingBudget: false,
    hasBudgetFailed: true,
  })),
  on(BudgetActions.toggleOverViewChanged, (state, { isOnMonthlyOverviewChart }): BudgetState => ({
    ...state,
    isOnMonthlyOverviewChart,
  })),
  on(BudgetActions.monthSelected, (state, { month }): BudgetState => ({ ...state, selectedMonth: month })),

  // --- Its categories ------------------------------------------------------------------------------------------------

  on(BudgetCategoriesActions.selectCategory, (state, { subCategoryId }): BudgetState => ({
    ...state,
    categoriesState: { ...state.categoriesState, selectedCategoryId: Number(subCategoryId) },
  })),
  on(BudgetCategoriesActions.monthSelected, (state, { month }): BudgetState => ({
    ...state,
    categoriesState: { ...state.categoriesState, selectedMonth: toggle(state.categoriesState.selectedMonth, month) },
  })),

  // --- The plan of a category ----------------------------------------------------------------------------------------

  on(Plan.chartMonthSelected, (state, { month }): BudgetState => ({
    ...state,
    planState: { ...state.planState, selectedMonth: toggle(state.planState.selectedMonth, month) },
  })),
  on(Plan.categoryIncludedChanged, Plan.calculationBasisChanged, Plan.addBudgetRules, (state): BudgetState => ({
    ...state,
    pendingChanges: state.pendingChanges + 1,
  })),
  on(
    Plan.updateSucceeded,
    Plan.rollbackCategoryIncluded,
    Plan.rollbackCalculationBasis,
    Plan.rollbackBudgetRules,
    ended,
  ),
  on(Plan.categoryIncludedChanged, Plan.rollbackCategoryIncluded, (state, action) =>
    changeCategory(state, action, (category) => ({ ...category, isIncluded: action.isIncluded })),
  ),
  on(Plan.changeCalculationBasisOrRollback, (state, action) =>
    changeCategory(state, action, (category) => {
      // The recalculation writes into the object it gets, and its result is read from there. It
      // needs a deep copy, because a shallow one would share the nested items with the state in
      // the store. The new basis must be set before the call.
      const changed = { ...structuredClone(category), calculationBasis: action.calculationBasis };
      BudgetItemRecompute.recomputeBudgetItems(changed);
      return changed;
    }),
  ),
  on(Plan.addBudgetRulesOrRollback, (state, action) =>
    changeCategory(state, action, (category) => {
      // The rule is worked into the copy itself, so the category in the store stays as it was.
      const changed = structuredClone(category);
      BudgetItemRecompute.recomputeBudgetItemsForRule(changed, action.rule);
      return changed;
    }),
  ),
  on(Plan.rollbackCalculationBasis, Plan.rollbackBudgetRules, (state, action) =>
    changeCategory(state, action, ({ isIncluded, ...category }) => ({ ...category, ...action.previous, isIncluded })),
  ),

  // --- The transactions of a category --------------------------------------------------------------------------------

  on(Page.navigatedToBudgetTransactions, (state, { categoryId }) =>
    startTransactions({
      ...state,
      categoriesState: { ...state.categoriesState, selectedCategoryId: Number(categoryId) },
    }),
  ),
  on(Page.loadTransactionsRequest, startTransactions),
  on(Page.loadTransactionsResponse, (state, read) => listTransactions(state, read, listFirst)),
  on(Page.loadTransactionsFailed, (state, { error }) =>
    patchTransactions(state, { isLoadingTransactions: false, loadTransactionsError: error }),
  ),
  on(Page.loadOnDemandTransactionsResponse, (state, read) => listTransactions(state, read, listNext)),
  on(Page.monthSelected, (state, { month }) =>
    patchTransactions(state, { selectedMonth: toggle(state.transactionsState?.selectedMonth, month) }),
  ),

  // --- All budgets ---------------------------------------------------------------------------------------------------

  on(Overview.loadBudgetOverviewRequest, (state) => patchOverview(state, { isLoading: true, error: null })),
  on(Overview.loadBudgetOverviewResponse, (state, { budgets }) => patchOverview(state, { budgets, isLoading: false })),
  on(Overview.loadBudgetOverviewFailed, (state, { error }) =>
    patchOverview(state, { budgets: [], isLoading: false, error }),
  ),
  on(Overview.loadBudgetAccountsRequest, (state) =>
    patchOverview(state, { accounts: [], isLoadingAccounts: true, accountsError: null }),
  ),
  on(Overview.loadBudgetAccountsResponse, (state, { accounts }) =>
    patchOverview(state, { accounts, isLoadingAccounts: false }),
  ),
  on(Overview.loadBudgetAccountsFailed, (state, { error }) =>
    patchOverview(state, { isLoadingAccounts: false, accountsError: error }),
  ),
  on(Overview.deleteBudgetResponse, (state, { budgetId }) =>
    patchOverview(
      { ...state, budgets: state.budgets.filter(({ id }) => id !== budgetId) },
      { budgets: state.overviewState.budgets.filter(({ id }) => id !== budgetId) },
    ),
  ),
);

/**
 * The name has to match the member that `getBudgetState` reads. Otherwise that selector would keep
 * returning the initial state.
 */
export const budgetReducer = createSliceReducer('budget', reduceBudget, Page);
