import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import type { CategoryEntry } from '../base';
import { type BudgetCategory, CalculationBasis, type CategoryType } from '../contract';
import type { Categories } from '../group/opened-budget';

export interface CategoryItem extends CategoryEntry {
  amount: { amount: number };
  categoryType: CategoryType;
  /** Whether the bank calculates the amounts. */
  isAutomatic: boolean;
}

export const CategoryItemMapper = {
  /** Returns the categories with their budgeted amounts for `month`, or for all months if it is 0. */
  toCategoryItemsVM(
    budgetCategories: readonly BudgetCategory[],
    month: number | undefined,
    categories: Categories,
  ): CategoryItem[] {
    return budgetCategories.map(({ id, budgetItems, calculationBasis }) => {
      const { name, icon, categoryType } = categories[id]!;
      const items = budgetItems.filter((item) => !month || item.month === month);
      return {
        id,
        name,
        icon,
        amount: { amount: sumAmounts(items.map(({ budgetValue }) => budgetValue.amount)) },
        categoryType,
        isAutomatic: calculationBasis !== CalculationBasis.MANUAL,
      };
    });
  },
};
