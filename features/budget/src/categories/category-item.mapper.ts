import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import type { CategoryEntry } from '../base';
import { type BudgetCategory, CalculationBasis, type CategoryType } from '../contract';
import type { Categories } from '../group/opened-budget';

export interface CategoryItem extends CategoryEntry {
  amount: { amount: number };
  categoryType: CategoryType;
  /** The bank computes the amounts. */
  isAutomatic: boolean;
}

export const CategoryItemMapper = {
  /** What is expected of each category in a month, or in all of them for 0. */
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
