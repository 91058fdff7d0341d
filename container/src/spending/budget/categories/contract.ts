/*
 * Defines the actions and selectors for the sub-categories of one main category. The route names
 * the main category, and getCategories narrows the active budget to its children. From there one
 * path splits them into active, pending and excluded lines for the overview, while the other sums
 * the months for both the chart and the selected month. The selected month comes from the
 * categories' own part of the budget state.
 */
import { createAction, createSelector, props } from '@ngrx/store';
import { type Category, getCategoryEntities } from '../../../accounts/contract';
import { selectMergedRouteParam } from '../../../core/contract';
import { type BudgetAmount, BudgetChartData } from '../calculation/chart.contract';
import {
  type BudgetCategoryLine,
  budgetOf,
  findMonth,
  isActiveCategory,
  isInUse,
  toCategoryLines,
  toMonthSums,
} from '../calculation/sums.contract';
import { getActiveBudget, getBudgetState, MAIN_CATEGORY_ID_PARAMETER } from '../store/contract';

/**
 * Keeps the name as a literal type, so each action has its own type: 'Month Selected' becomes
 * '[Micro/Budget/Categories] Month Selected'.
 */
const type = <T extends string>(name: T) => `[Micro/Budget/Categories] ${name}` as const;

export const BudgetCategoriesActions = {
  selectCategory: createAction(type('Select Category'), props<{ subCategoryId: number }>()),
  /** The customer has moved transactions to another category, on one of the budget's pages. */
  categoriesChanged: createAction(
    type('Categories Changed'),
    props<{
      /** Undefined if several categories were confirmed at once. */
      categoryId?: string;
      transactionIds: readonly string[];
    }>(),
  ),
  /** If the month is already selected, all twelve are shown again. */
  monthSelected: createAction(type('Month Selected'), props<{ month: number }>()),
} as const;

interface BudgetCategoryOverviewVM {
  /**
   * Included categories that are marked active or have at least one planned amount other than 0.
   */
  readonly activeCategories: readonly BudgetCategoryLine[];
  /** Included, but nothing is planned for them. */
  readonly pendingCategories: readonly BudgetCategoryLine[];
  readonly excludedCategories: readonly BudgetCategoryLine[];
  /** The sum of twelve months. */
  readonly totalAmount: BudgetAmount;
  readonly icon?: string;
  readonly name?: string;
}

const categoriesState = createSelector(getBudgetState, (state) => state.categoriesState);
const selectedSelectedMonth = createSelector(categoriesState, ({ selectedMonth }) => selectedMonth);
/**
 * The parameter is converted to a number for the lookup. One that isn't numeric becomes NaN and
 * finds no category.
 */
const getMainCategory = createSelector(
  getCategoryEntities,
  selectMergedRouteParam(MAIN_CATEGORY_ID_PARAMETER),
  (entities, id): Category | undefined => entities[Number(id)],
);
/**
 * Gives an empty list while the budget or the main category is missing, so the selectors built on
 * it need no check of their own.
 */
const getCategories = createSelector(
  getActiveBudget,
  getMainCategory,
  getCategoryEntities,
  (budget, main, entities) =>
    budget?.categories.filter(({ id }) => !!main && entities[id]?.parentId === Number(main.id)) ?? [],
);
/**
 * Excluded and pending categories are left out before summing, so they affect neither the bars nor
 * the average.
 */
const getMonthSums = createSelector(getCategories, (categories) => toMonthSums(categories.filter(isInUse)));

export const BudgetCategoriesSelectors = {
  categoriesState,
  selectedSelectedMonth,
  /** Undefined until the budget and the categories are loaded. */
  selectCategoryOverviewVM: createSelector(
    getActiveBudget,
    getCategories,
    getMainCategory,
    getCategoryEntities,
    selectedSelectedMonth,
    (budget, categories, main, entities, month): BudgetCategoryOverviewVM | undefined => {
      if (!budget || !main) return undefined;
      const included = categories.filter(({ isIncluded }) => isIncluded);
      // Active and pending use the same test, once negated, so each included category lands in
      // exactly one of the two lists.
      const active = included.filter(isActiveCategory);
      const pending = included.filter((category) => !isActiveCategory(category));
      const excluded = categories.filter(({ isIncluded }) => !isIncluded);
      // The lines follow the selected month, but the total is computed without one. With 100
      // planned in each of twelve months, a line shows 100 for a selected month while the total
      // stays 1200.
      return {
        activeCategories: toCategoryLines(active, entities, month),
        pendingCategories: toCategoryLines(pending, entities, month),
        excludedCategories: toCategoryLines(excluded, entities, month),
        totalAmount: { amount: budgetOf(active) },
        icon: main.icon,
        name: main.name,
      };
    },
  ),
  // Each call creates a selector with its own memory, so call it once and keep the result. The
  // type of the first sub-category decides for all bars whether expenses are turned positive.
  // Without categories in use there are no months, and the chart falls back to empty ones from the
  // budget's start date.
  selectBudgetGraph: (locale: string) =>
    createSelector(
      getMonthSums,
      getActiveBudget,
      getMainCategory,
      ({ months, average }, budget, main) =>
        budget &&
        BudgetChartData.createGraphData(
          months,
          average,
          locale,
          budget.startDate,
          main?.subCategories?.[0]?.categoryType,
        ),
    ),
  selectSelectedBudgetMonth: createSelector(getMonthSums, selectedSelectedMonth, findMonth),
} as const;
