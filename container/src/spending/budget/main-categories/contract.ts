/*
 * Defines the actions of the budget's pages and the selectors that turn the active budget into
 * lines and sums. The selectors keep the categories that are in use and reduce them to month sums
 * for the chart and to an overview of main categories. The budget's own categories carry no parent
 * or type here, so both are looked up in the accounts' category entities. The monthly flag and the
 * selected month in the budget state decide which amounts the overview's lines show, while its
 * totals ignore both.
 */
import { createAction, createSelector, props } from '@ngrx/store';
import {
  type Category,
  getCategoryEntities,
  getTransactionsState,
  TransactionCategoryType,
} from '../../../accounts/contract';
import { type BudgetAmount, BudgetChartData } from '../calculation/chart.contract';
import {
  budgetOf,
  findMonth,
  isActiveCategory,
  isInUse,
  sortByAmount,
  toCategoryLines,
  toMonthSums,
} from '../calculation/sums.contract';
import type { Budget } from '../requests/contract';
import { getActiveBudget, getBudgetState } from '../store/contract';

/**
 * The literal type of the name survives, so each action keeps its own type string, such as
 * '[Micro/Budget] Initialize', and ofType can tell the payloads apart.
 */
const type = <T extends string>(name: T) => `[Micro/Budget] ${name}` as const;

export const BudgetActions = {
  /** One of the budget's pages comes into view. */
  initialize: createAction(type('Initialize'), props<{ budgetId: number }>()),
  loadBudgetResponse: createAction(
    type('Load Budget Response'),
    props<{
      response: Budget;
      /** The budget was loaded from the bank's old address. */
      isLegacy?: boolean;
    }>(),
  ),
  loadBudgetError: createAction(type('Load Budget Error'), props<{ error: unknown }>()),
  leftBudgetMainArea: createAction(type('Left Budget Main Area')),
  toggleOverViewChanged: createAction(type('Toggle Overview Changed'), props<{ isOnMonthlyOverviewChart: boolean }>()),
  navigateToTransactions: createAction(
    type('Navigate To Transactions'),
    props<{ categoryItem: { readonly id: number } }>(),
  ),
  monthSelected: createAction(type('Month Selected'), props<{ month: number }>()),
} as const;

/** A main category, or an excluded sub-category. */
export interface BudgetListLine {
  readonly id: number;
  readonly name: string;
  readonly icon?: string;
  readonly amount: BudgetAmount;
  /** The number of its active sub-categories. */
  readonly activeCategories: number;
  /**
   * Tells the two kinds of line apart: the id is that of a sub-category if this is true, and that
   * of a main category otherwise.
   */
  readonly isExcluded: boolean;
}
interface BudgetParentCategoryOverview {
  /** This field and the next two are sums of twelve months. */
  readonly totalAmount: BudgetAmount;
  readonly totalIncome: BudgetAmount;
  readonly totalExpense: BudgetAmount;
  /** While the monthly chart is shown, these categories have the amounts of the selected month. */
  readonly parentIncomeCategories: readonly BudgetListLine[];
  readonly parentExpensesCategories: readonly BudgetListLine[];
  /**
   * Main categories that have categories in this budget, but none in use.
   */
  readonly parentInactiveCategories: readonly BudgetListLine[];
  readonly excludedCategories: readonly BudgetListLine[];
}

const { Income, Expenses } = TransactionCategoryType;
/**
 * One shared array, so that the fallback keeps its identity and the selectors built on it are not
 * recalculated.
 */
const noMainCategories: readonly Category[] = [];

/**
 * Without a budget the list is empty, so the selectors for used categories and month sums need no
 * check of their own.
 */
const getCategories = createSelector(getActiveBudget, (budget) => budget?.categories ?? []);
const getUsedCategories = createSelector(getCategories, (categories) => categories.filter(isInUse));
const getMonthSums = createSelector(getUsedCategories, toMonthSums);
const selectIsOnMonthlyOverViewChart = createSelector(
  getBudgetState,
  ({ isOnMonthlyOverviewChart }) => isOnMonthlyOverviewChart,
);
/** The first month of the budget, until the customer selects another one. */
const selectSelectedMonth = createSelector(
  getBudgetState,
  getMonthSums,
  ({ selectedMonth }, { months }): number | null => selectedMonth ?? months[0]?.month ?? null,
);
/**
 * The transactions state may be undefined. The overview then has no main lines, but still has its
 * totals.
 */
const getMainCategories = createSelector(
  getTransactionsState,
  (state) => state?.categories.mainCategories ?? noMainCategories,
);

export const BudgetSelectors = {
  selectActiveBudget: getActiveBudget,
  selectIsLoadingBudget: createSelector(getBudgetState, ({ isLoadingBudget }) => isLoadingBudget),
  /** True if the shown budget could not be loaded again. */
  selectIsOutdated: createSelector(
    getBudgetState,
    getActiveBudget,
    ({ hasBudgetFailed }, budget) => hasBudgetFailed && !!budget,
  ),
  /** The title of the budget's page. */
  selectName: createSelector(
    getBudgetState,
    ({ overviewState, activeBudgetId }) =>
      overviewState.budgets.find(({ id }) => id === activeBudgetId)?.name ?? 'Budget',
  ),
  selectIsOnMonthlyOverViewChart,
  selectSelectedMonth,
  selectSelectedBudgetMonth: createSelector(getMonthSums, selectSelectedMonth, findMonth),
  // Every call returns a new selector with its own memory, so a caller should keep the one for its
  // locale instead of calling this again for each read.
  selectBudgetGraphData: (locale: string) =>
    createSelector(
      getMonthSums,
      getActiveBudget,
      ({ months, average }, budget) =>
        budget && BudgetChartData.createGraphData(months, average, locale, budget.startDate),
    ),
  /** Undefined until a budget is loaded. */
  selectParentCategoryOverview: createSelector(
    getActiveBudget,
    getMainCategories,
    getCategoryEntities,
    selectIsOnMonthlyOverViewChart,
    selectSelectedMonth,
    (budget, mainCategories, entities, isMonthly, selectedMonth): BudgetParentCategoryOverview | undefined => {
      if (!budget) return undefined;
      // Null stands for no single month, so the selected month has no effect unless the monthly
      // chart is shown.
      const month = isMonthly ? selectedMonth : null;
      const used = budget.categories.filter(isInUse);
      // Whatever is not known to be income counts as an expense, also a category without an
      // entity. Total income and total expense therefore cover all used categories, and none
      // twice.
      const usedOf = (wanted: TransactionCategoryType) =>
        used.filter(({ id }) => (entities[id]?.categoryType === Income ? Income : Expenses) === wanted);
      const mainLines = mainCategories.flatMap((main) => {
        // The parent's id is turned into text because main categories have text ids. A category
        // without an entity gives 'undefined' and joins no main category.
        const categories = budget.categories.filter(({ id }) => `${entities[id]?.parentId}` === main.id);
        const active = categories.filter(isInUse);
        // A main category with nothing in this budget is dropped. One whose categories are all out
        // of use stays, with 0 active categories, and becomes an inactive line.
        if (categories.length === 0) return [];
        // The first sub-category's type decides for the whole line. The main category's own type
        // counts only if that one is missing.
        return {
          categoryType: main.subCategories?.[0]?.categoryType ?? main.categoryType,
          line: {
            id: Number(main.id),
            name: main.name,
            icon: main.icon,
            amount: { amount: budgetOf(active, month) },
            activeCategories: active.length,
            isExcluded: false,
          },
        };
      });
      // The three tests passed to this exclude each other and leave no gap, so a main line ends up
      // in exactly one of the lists.
      const linesOf = (isWanted: (main: (typeof mainLines)[number]) => boolean, order: TransactionCategoryType) =>
        sortByAmount(
          mainLines.filter(isWanted).map(({ line }) => line),
          order,
        );
      const excluded = budget.categories.filter(({ isIncluded }) => !isIncluded);
      // Remembers which excluded categories are active, because the lines below are looked up by
      // id. An excluded line stands for one category, so its count is 1 or 0.
      const activeExcluded = new Set(excluded.filter(isActiveCategory).map(({ id }) => id));
      return {
        totalAmount: { amount: budgetOf(used) },
        totalIncome: { amount: budgetOf(usedOf(Income)) },
        totalExpense: { amount: budgetOf(usedOf(Expenses)) },
        parentIncomeCategories: linesOf(
          ({ line, categoryType }) => line.activeCategories > 0 && categoryType === Income,
          Income,
        ),
        parentExpensesCategories: linesOf(
          ({ line, categoryType }) => line.activeCategories > 0 && categoryType !== Income,
          Expenses,
        ),
        parentInactiveCategories: linesOf(({ line }) => line.activeCategories === 0, Expenses),
        excludedCategories: toCategoryLines(excluded, entities, month).map(({ id, name = '', icon, amount }) => ({
          id,
          name,
          icon,
          amount,
          activeCategories: activeExcluded.has(id) ? 1 : 0,
          isExcluded: true,
        })),
      };
    },
  ),
} as const;
