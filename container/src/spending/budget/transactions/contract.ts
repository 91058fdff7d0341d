/*
 * Defines the actions and selectors behind the page that lists a budget category's transactions
 * and charts its months. The selectors find the selected category in the active budget by its id
 * and turn its items into month sums, which feed the chart, its average and the selected month.
 * The page's state lists transactions by id, while the transactions themselves are looked up in
 * the accounts' state, so a change made there shows up here without a new request. A category's
 * name, icon and type come from the accounts' entities too.
 */
import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import { createAction, createSelector, props } from '@ngrx/store';
import {
  getCategoryEntities,
  getTransactionsState,
  type LoadOnDemandHandle,
  type TransactionEntity,
} from '../../../accounts/contract';
import { createErrorAction, errorProps } from '../../../core/contract';
import type { ReadPages } from '../../data/contract';
import { type BudgetAmount, BudgetChartData, type BudgetMonthSums } from '../calculation/chart.contract';
import { findMonth, sortMonths } from '../calculation/sums.contract';
import type { BudgetCategory, BudgetMonthItem } from '../requests/contract';
import { getActiveBudget, getBudgetState, initialBudgetTransactionsState } from '../store/contract';

/**
 * Prefixes a name, so `type('X')` gives '[Micro/Budget/Transactions] X'. `as const` keeps the
 * exact text in the type, which lets reducers and effects tell the actions apart at compile time.
 */
const type = <T extends string>(name: T) => `[Micro/Budget/Transactions] ${name}` as const;
const silent = { showNotification: false }; // the page itself shows the error

/**
 * The payload of both response actions, for the first page and for later ones. The two ids let a
 * receiver see which selection an answer belongs to, as the customer may have moved on meanwhile.
 */
interface LoadedTransactions extends ReadPages {
  /** The budget and the category of the request. */
  readonly budgetId: number;
  /**
   * A number, while `navigatedToBudgetTransactions` carries the id as a string. The selectors
   * below compare with `===`, so the string has to be converted before it is stored as the
   * selected id.
   */
  readonly categoryId: number;
}

export const BudgetTransactionsActions = {
  /** Loads the transactions of the selected category again, for example after a failure. */
  loadTransactionsRequest: createAction(type('Budget Category Transactions Request')),
  /** The page of a category's transactions comes into view. */
  navigatedToBudgetTransactions: createAction(
    type('Navigated to Budget Category Transactions'),
    props<{ categoryId: string }>(),
  ),
  loadTransactionsResponse: createAction(type('Budget Category Transactions Response'), props<LoadedTransactions>()),
  loadTransactionsFailed: createErrorAction(
    type('Budget Category Transactions Failed'),
    errorProps<{ error: unknown }>(),
    silent,
  ),
  /** Loads the next page. `event` is null if the customer retries a failed one. */
  loadOnDemandTransactionsRequest: createAction(
    type('Load On Demand Transactions Request'),
    props<{ event: LoadOnDemandHandle | null }>(),
  ),
  loadOnDemandTransactionsResponse: createAction(
    type('Load On Demand Transactions Response'),
    props<LoadedTransactions>(),
  ),
  loadOnDemandTransactionsFailed: createErrorAction(
    type('Budget Category Load On Demand Failed Transactions Failed'),
    errorProps<{ error: unknown }>(),
    silent,
  ),
  /** If the month is already selected, all twelve are shown again. */
  monthSelected: createAction(type('Budget Chart Month Selected'), props<{ month: number }>()),
} as const;

/**
 * What the page's header needs of a category. `selectBudgetCategory` returns it as a `Partial`,
 * because it gives an empty object while no category is found.
 */
interface BudgetTransactionsCategory {
  readonly id: number;
  /**
   * Undefined while the accounts' entities don't hold this category; the budget is not asked for
   * the name.
   */
  readonly name?: string;
  readonly icon?: string;
  /**
   * The sum of what was spent in the months of `actualMonthsOf`, not the budgeted amount.
   */
  readonly amount: BudgetAmount;
}

/** Returns the twelve months up to and including the first month of the budget. */
export const actualMonthsOf = ({ spendItems, budgetItems }: BudgetCategory): readonly BudgetMonthItem[] => [
  ...spendItems.slice(1),
  ...budgetItems.slice(0, 1),
];

/**
 * The page's part of the budget state may be unset. The initial state then stands in, so the
 * selectors below can read its fields without a check.
 */
const getTransactionsPageState = createSelector(
  getBudgetState,
  ({ transactionsState }) => transactionsState ?? initialBudgetTransactionsState,
);
const getCategoryId = createSelector(getBudgetState, ({ categoriesState }) => categoriesState.selectedCategoryId);
const selectedMonth = createSelector(getTransactionsPageState, (state) => state.selectedMonth);
/**
 * Undefined without an active budget, or if the budget has no category with the selected id. The
 * selectors that build on it handle that case themselves.
 */
const getCategory = createSelector(getActiveBudget, getCategoryId, (budget, categoryId) =>
  budget?.categories.find(({ id }) => id === categoryId),
);
/**
 * Falls back to an empty object while the accounts' state is missing. Each id then finds nothing,
 * and `getTransactions` returns an empty list instead of failing.
 */
const getEntities = createSelector(getTransactionsState, (state) => state?.entities ?? {});
/**
 * Reuses the shape of the budget chart: `amount` is what was spent and `amountLastYear` holds the
 * budgeted value of the same month, not a value of the year before. `monthIndex` counts from 0, so
 * January has `month` 1 and `monthIndex` 0.
 */
const getMonthSums = createSelector(getCategory, (category): BudgetMonthSums => {
  // With twelve spend items, the first is dropped and the first budget item is appended, which
  // makes 11 + 1 = 12 months. Without a category the list is empty.
  const months = category ? actualMonthsOf(category) : [];
  // The average divides by a fixed 12, not by the number of months found: a total of 1200 gives
  // 100 even if the list has only ten entries. Sorting affects just `months`, as a sum doesn't
  // depend on the order.
  return {
    months: sortMonths(
      months.map(({ spendValue, budgetValue, month, year }) => ({
        amount: { amount: spendValue.amount },
        amountLastYear: { amount: budgetValue.amount },
        monthIndex: month - 1,
        month,
        year,
      })),
    ),
    average: { amount: sumAmounts(months.map(({ spendValue }) => spendValue.amount)) / 12 },
  };
});

/**
 * `getTransactions` skips ids without an entity and keeps a transaction that has no category,
 * because the selected id is then compared with itself. `Number` makes an id like '7' equal to 7.
 * `selectBudgetGraphData` builds a new selector at each call, with its own memory of the last
 * result, so a caller should keep the one it got for a locale rather than call it again for every
 * read.
 */
export const BudgetTransactionsSelectors = {
  selectBudgetState: getBudgetState,
  getBudgetStartDate: createSelector(getActiveBudget, (budget) => budget?.startDate),
  getCategoryId,
  /** Leaves out transactions that were moved to another category meanwhile. */
  getTransactions: createSelector(
    getTransactionsPageState,
    getEntities,
    getCategoryId,
    ({ transactionIds }, entities, categoryId): readonly TransactionEntity[] =>
      transactionIds
        .map((id) => entities[id])
        .filter((each) => each && Number(each.category?.id ?? categoryId) === categoryId),
  ),
  isLoadingTransactions: createSelector(getTransactionsPageState, ({ isLoadingTransactions }) => isLoadingTransactions),
  isLoadingBudget: createSelector(getBudgetState, ({ isLoadingBudget }) => isLoadingBudget),
  getCurrentPage: createSelector(getTransactionsPageState, ({ currentPage }) => currentPage),
  getHasMoreTransactions: createSelector(getTransactionsPageState, ({ hasMoreTransactions }) => hasMoreTransactions),
  /** No error while transactions are listed: they stay if they can't be loaded again. */
  getTransactionsError: createSelector(getTransactionsPageState, (state) =>
    state.currentPage > 0 ? null : state.loadTransactionsError,
  ),
  selectedMonth,
  selectBudgetCategory: createSelector(
    getCategory,
    getCategoryEntities,
    (category, entities): Partial<BudgetTransactionsCategory> =>
      category
        ? {
            name: entities[category.id]?.name,
            icon: entities[category.id]?.icon,
            amount: { amount: sumAmounts(actualMonthsOf(category).map(({ spendValue }) => spendValue.amount)) },
            id: category.id,
          }
        : {},
  ),
  /** What was spent, with the budget of the same month as `amountLastYear`. */
  selectBudgetGraphData: (locale: string) =>
    createSelector(
      getMonthSums,
      getActiveBudget,
      getCategory,
      getCategoryEntities,
      ({ months, average }, budget, category, entities) =>
        budget &&
        BudgetChartData.createGraphData(
          months,
          average,
          locale,
          budget.startDate,
          category && entities[category.id]?.categoryType,
        ),
    ),
  selectSelectedBudgetMonth: createSelector(getMonthSums, selectedMonth, findMonth),
} as const;
