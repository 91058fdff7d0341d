import { type BudgetCategory, type BudgetItem, CategoryType } from '../contract';

interface SortedEntry {
  id: number;
  amount: number | { amount: number };
}

const isActive = (category: BudgetCategory): boolean =>
  category.isActive || category.budgetItems.some(({ budgetValue }) => budgetValue.amount !== 0);

const amountOf = ({ amount }: SortedEntry): number => (typeof amount === 'number' ? amount : amount.amount);

/** Which categories count in a budget, and in which order they stand. */
export const BudgetCategoryUtils = {
  getExcludedCategories: (categories: readonly BudgetCategory[]) => categories.filter((each) => !each.isIncluded),
  getIncludedCategories: (categories: readonly BudgetCategory[]) => categories.filter((each) => each.isIncluded),
  /** Nothing is expected of them yet. */
  getPendingCategories: (categories: readonly BudgetCategory[]) =>
    categories.filter((each) => each.isIncluded && !isActive(each)),
  getActiveIncludedCategories: (categories: readonly BudgetCategory[]) =>
    categories.filter((each) => each.isIncluded && isActive(each)),
  isActive,
  currentItem: ({ budgetItems }: BudgetCategory): BudgetItem | undefined => budgetItems[0],

  /** The most money first: the largest income, the largest expense. */
  createComparatorForCategoryType(type: CategoryType): (one: SortedEntry, other: SortedEntry) => number {
    const sign = type === CategoryType.Income ? -1 : 1;
    return (one, other) => sign * (amountOf(one) - amountOf(other)) || (one.id > other.id ? 1 : -1);
  },
};
