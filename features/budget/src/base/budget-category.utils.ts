import { type BudgetCategory, type BudgetItem, CategoryType } from '../contract';

interface SortedEntry {
  id: number;
  amount: number | { amount: number };
}

const isActive = (category: BudgetCategory): boolean =>
  category.isActive || category.budgetItems.some(({ budgetValue }) => budgetValue.amount !== 0);

const amountOf = ({ amount }: SortedEntry): number => (typeof amount === 'number' ? amount : amount.amount);

/** Selects and sorts the categories of a budget. */
export const BudgetCategoryUtils = {
  getExcludedCategories: (categories: readonly BudgetCategory[]) => categories.filter((each) => !each.isIncluded),
  getIncludedCategories: (categories: readonly BudgetCategory[]) => categories.filter((each) => each.isIncluded),
  /** Categories that are included but have no amounts and no transactions yet. */
  getPendingCategories: (categories: readonly BudgetCategory[]) =>
    categories.filter((each) => each.isIncluded && !isActive(each)),
  getActiveIncludedCategories: (categories: readonly BudgetCategory[]) =>
    categories.filter((each) => each.isIncluded && isActive(each)),
  isActive,
  currentItem: ({ budgetItems }: BudgetCategory): BudgetItem | undefined => budgetItems[0],

  /** Sorts the largest income or the largest expense first. */
  createComparatorForCategoryType(type: CategoryType): (one: SortedEntry, other: SortedEntry) => number {
    const sign = type === CategoryType.Income ? -1 : 1;
    return (one, other) => sign * (amountOf(one) - amountOf(other)) || (one.id > other.id ? 1 : -1);
  },
};
