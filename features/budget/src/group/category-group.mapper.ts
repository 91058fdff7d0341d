/*
 * Turns a budget into the figures that its page shows. For the summary, the categories are
 * gathered under their parent groups, each group gets the sum of its counted categories, and the
 * groups are then split into income and expenses and sorted. The chart is built separately from
 * the active, included categories. Nothing is stored here: the results depend only on the
 * arguments.
 */
import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import { BudgetCategoryUtils, BudgetGraphData, BudgetMonthMapper, type CategoryEntry, type GraphData } from '../base';
import { type Budget, CategoryType } from '../contract';
import type { Categories, CategoryGroups } from './opened-budget';

interface Sum {
  amount: number;
}

export interface CategoryGroupEntry extends CategoryEntry {
  amount: Sum;
  /** The number of categories that are included in the amount. */
  activeCategories: number;
  categoryType: CategoryType;
}

export interface CategorySummary {
  budgetName: string;
  /** The largest amount is first. */
  incomeCategories: CategoryGroupEntry[];
  /**
   * The most negative amount is first, for example -100 before -0.3, and groups with 0 come last.
   */
  expensesCategories: CategoryGroupEntry[];
  /** Whether some groups of expenses have the amount 0. */
  groupExpenceCategoriesWithoutTransactions: boolean;
  /** The amounts of categories that budgets can't include. */
  excludedInfo: { hasData: boolean; excludedCategories: number[]; totalAmount: Sum };
  /**
   * The sum of all groups, without the amounts in excludedInfo.
   */
  totalAmount: Sum;
  totalIncome: Sum;
  totalExpense: Sum;
}

export interface CategoryGroupChart {
  data: GraphData;
}

/**
 * Uses sumAmounts because adding decimals with plus leaves rounding errors: -0.1 and -0.2 would
 * not give exactly -0.3.
 */
const sum = (entries: readonly { amount: Sum }[]): Sum => ({
  amount: sumAmounts(entries.map(({ amount }) => amount.amount)),
});

export const CategoryGroupMapper = {
  /** Adds up the budgeted amounts of each group, for all months or for the selected month. */
  toCategorySummaryVM(
    budget: Budget,
    categoryGroups: CategoryGroups,
    categories: Categories,
    isMonthly: boolean,
    selectedMonth: number,
  ): CategorySummary {
    // Without the monthly view every item passes, and selectedMonth has no effect.
    const isWanted = ({ month }: { month: number }) => !isMonthly || month === selectedMonth;

    // Lists each parent once. Every category of the budget must have an entry in categories, and
    // every parent one in categoryGroups, or the lookups throw.
    const parents = [...new Set(budget.categories.map(({ id }) => categories[id]!.parentId))];
    const entries = parents.map((id): CategoryGroupEntry => {
      // Includes the categories that don't count, so a group without any counted category is still
      // listed, with the amount 0.
      const members = budget.categories.filter((category) => categories[category.id]!.parentId === id);
      // Doesn't depend on the month. A group with two counted categories keeps the number 2 even
      // in a month where both have 0.
      const counted = members.filter((each) => each.isIncluded && BudgetCategoryUtils.isActive(each));
      const items = counted.flatMap(({ budgetItems }) => budgetItems.filter(isWanted));
      const { name, icon } = categoryGroups[id]!;
      return {
        id,
        amount: { amount: sumAmounts(items.map(({ budgetValue }) => budgetValue.amount)) },
        name,
        icon,
        activeCategories: counted.length,
        categoryType: categories[members.at(-1)!.id]!.categoryType,
      };
    });
    // The filter creates a new array, so sorting leaves entries in its order.
    const ofType = (type: CategoryType) =>
      entries
        .filter(({ categoryType }) => categoryType === type)
        .sort(BudgetCategoryUtils.createComparatorForCategoryType(type));
    const [incomeCategories, expensesCategories] = [ofType(CategoryType.Income), ofType(CategoryType.Expenses)];

    const { excludedCategories } = budget;
    // Inactive categories are added up too; activity only decides hasData. Three categories with
    // -10 and -20 each give -90 for all months and -30 for the first.
    const excludedAmounts = excludedCategories.flatMap(({ spendItems }) =>
      spendItems.filter(isWanted).map(({ spendValue }) => spendValue.amount),
    );
    return {
      budgetName: budget.name,
      incomeCategories,
      expensesCategories,
      groupExpenceCategoriesWithoutTransactions: expensesCategories.some(({ amount }) => amount.amount === 0),
      excludedInfo: {
        hasData: excludedCategories.some(({ isActive }) => isActive),
        excludedCategories: [...new Set(excludedCategories.map(({ id }) => id))],
        totalAmount: { amount: sumAmounts(excludedAmounts) },
      },
      totalAmount: sum(entries),
      totalIncome: sum(incomeCategories),
      totalExpense: sum(expensesCategories),
    };
  },

  /** Calculates what remains in each month. */
  toChartVM({ categories, startDate }: Budget, locale: string): CategoryGroupChart {
    // Categories that are inactive or not included must not affect what remains in a month.
    const months = BudgetMonthMapper.toBudgetMonths(BudgetCategoryUtils.getActiveIncludedCategories(categories));
    return { data: BudgetGraphData.createGraphData(months, locale, startDate) };
  },
};
