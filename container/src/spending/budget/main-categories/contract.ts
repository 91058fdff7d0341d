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

const type = <T extends string>(name: T) => `[Micro/Budget] ${name}` as const;

export const BudgetActions = {
  /** One of the budget's pages comes into view. */
  initialize: createAction(type('Initialize'), props<{ budgetId: number }>()),
  loadBudgetResponse: createAction(
    type('Load Budget Response'),
    props<{
      response: Budget;
      /** The budget came from the bank's former address. */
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

/** A main category, or an excluded category below one. */
export interface BudgetListLine {
  readonly id: number;
  readonly name: string;
  readonly icon?: string;
  readonly amount: BudgetAmount;
  /** How many active categories it stands for. */
  readonly activeCategories: number;
  readonly isExcluded: boolean;
}
interface BudgetParentCategoryOverview {
  /** The sum of twelve months, like income and expense. */
  readonly totalAmount: BudgetAmount;
  readonly totalIncome: BudgetAmount;
  readonly totalExpense: BudgetAmount;
  /** Their amounts are those of the chosen month while the monthly chart is shown. */
  readonly parentIncomeCategories: readonly BudgetListLine[];
  readonly parentExpensesCategories: readonly BudgetListLine[];
  readonly parentInactiveCategories: readonly BudgetListLine[];
  readonly excludedCategories: readonly BudgetListLine[];
}

const { Income, Expenses } = TransactionCategoryType;
const noMainCategories: readonly Category[] = [];

const getCategories = createSelector(getActiveBudget, (budget) => budget?.categories ?? []);
const getUsedCategories = createSelector(getCategories, (categories) => categories.filter(isInUse));
const getMonthSums = createSelector(getUsedCategories, toMonthSums);
const selectIsOnMonthlyOverViewChart = createSelector(
  getBudgetState,
  ({ isOnMonthlyOverviewChart }) => isOnMonthlyOverviewChart,
);
/** The budget's first month until the customer chooses another. */
const selectSelectedMonth = createSelector(
  getBudgetState,
  getMonthSums,
  ({ selectedMonth }, { months }): number | null => selectedMonth ?? months[0]?.month ?? null,
);
const getMainCategories = createSelector(
  getTransactionsState,
  (state) => state?.categories.mainCategories ?? noMainCategories,
);

export const BudgetSelectors = {
  selectActiveBudget: getActiveBudget,
  selectIsLoadingBudget: createSelector(getBudgetState, ({ isLoadingBudget }) => isLoadingBudget),
  /** What is known stays when it can't be read again. */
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
  selectBudgetGraphData: (locale: string) =>
    createSelector(
      getMonthSums,
      getActiveBudget,
      ({ months, average }, budget) =>
        budget && BudgetChartData.createGraphData(months, average, locale, budget.startDate),
    ),
  /** Nothing while no budget is loaded. */
  selectParentCategoryOverview: createSelector(
    getActiveBudget,
    getMainCategories,
    getCategoryEntities,
    selectIsOnMonthlyOverViewChart,
    selectSelectedMonth,
    (budget, mainCategories, entities, isMonthly, selectedMonth): BudgetParentCategoryOverview | undefined => {
      if (!budget) return undefined;
      const month = isMonthly ? selectedMonth : null;
      const used = budget.categories.filter(isInUse);
      const usedOf = (wanted: TransactionCategoryType) =>
        used.filter(({ id }) => (entities[id]?.categoryType === Income ? Income : Expenses) === wanted);
      const mainLines = mainCategories.flatMap((main) => {
        const included = budget.categories.filter(
          ({ id, isIncluded }) => isIncluded && `${entities[id]?.parentId}` === main.id,
        );
        const active = included.filter(isActiveCategory);
        if (included.length === 0) return [];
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
      const linesOf = (isWanted: (main: (typeof mainLines)[number]) => boolean, order: TransactionCategoryType) =>
        sortByAmount(
          mainLines.filter(isWanted).map(({ line }) => line),
          order,
        );
      const excluded = budget.categories.filter(({ isIncluded }) => !isIncluded);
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
