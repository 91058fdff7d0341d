import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import { type Category, type CategoryMap, TransactionCategoryType } from '../../../accounts/contract';
import type { BudgetCategory, BudgetMonthItem } from '../requests/contract';
import { BudgetCalculationBasis } from '../requests/contract';
import type { BudgetAmount, BudgetMonthSum, BudgetMonthSums } from './chart.contract';

// The types and functions that the selectors of the budget's pages share.

export interface BudgetCategoryLine {
  readonly id: number;
  readonly name?: string;
  readonly icon?: string;
  readonly amount: BudgetAmount;
  readonly categoryType?: TransactionCategoryType;
  /** True if the amounts are calculated instead of set by the customer. */
  readonly isAutomatic: boolean;
}
interface SelectedBudgetMonth {
  readonly amount: number;
  /** The first day of the month, in local time. */
  readonly date: Date;
}

export const isActiveCategory = ({ isActive, budgetItems }: BudgetCategory): boolean =>
  isActive || budgetItems.some(({ budgetValue }) => budgetValue.amount !== 0);
export const isInUse = (category: BudgetCategory): boolean => category.isIncluded && isActiveCategory(category);

/** Returns the items of one month, or all items if `month` is null. */
export const itemsOf = (items: readonly BudgetMonthItem[], month: number | null): readonly BudgetMonthItem[] =>
  month === null ? items : items.filter((item) => item.month === month);

export const budgetOf = (categories: readonly BudgetCategory[], month: number | null = null): number =>
  sumAmounts(
    categories.flatMap(({ budgetItems }) => itemsOf(budgetItems, month).map(({ budgetValue }) => budgetValue.amount)),
  );

/** Sorts the lines: the largest income or expense comes first. */
export function sortByAmount<Line extends { readonly id: number; readonly amount: BudgetAmount }>(
  lines: readonly Line[],
  categoryType: TransactionCategoryType | undefined,
): readonly Line[] {
  const sign = categoryType === TransactionCategoryType.Income ? -1 : 1;
  return lines.toSorted((one, other) => sign * (one.amount.amount - other.amount.amount) || one.id - other.id);
}

export function toCategoryLines(
  categories: readonly BudgetCategory[],
  entities: CategoryMap,
  month: number | null,
): readonly BudgetCategoryLine[] {
  const lines = categories.map((category): BudgetCategoryLine => {
    const entity: Partial<Category> = entities[category.id] ?? {};
    return {
      id: category.id,
      name: entity.name,
      icon: entity.icon,
      amount: { amount: budgetOf([category], month) },
      categoryType: entity.categoryType,
      isAutomatic: category.calculationBasis !== BudgetCalculationBasis.MANUAL,
    };
  });
  return sortByAmount(lines, lines[0]?.categoryType);
}

/** Returns a sum for each month: what is planned, and what was spent in the same month a year before. */
export function toMonthSums(categories: readonly BudgetCategory[]): BudgetMonthSums {
  const years = new Map(categories.flatMap(({ budgetItems }) => budgetItems.map(({ month, year }) => [month, year])));
  const spent = (month: number) =>
    sumAmounts(
      categories.flatMap(({ spendItems }) => itemsOf(spendItems, month).map(({ spendValue }) => spendValue.amount)),
    );
  const months = [...years].map(([month, year]) => ({
    amount: { amount: budgetOf(categories, month) },
    amountLastYear: { amount: spent(month) },
    monthIndex: month - 1,
    month,
    year,
  }));
  return { months: sortMonths(months), average: { amount: budgetOf(categories) / 12 } };
}

export const sortMonths = (months: readonly BudgetMonthSum[]): readonly BudgetMonthSum[] =>
  months.toSorted((one, other) => one.year - other.year || one.monthIndex - other.monthIndex);

/** Returns an empty object if no month is selected. */
export function findMonth({ months }: BudgetMonthSums, selected: number | null): Partial<SelectedBudgetMonth> {
  const found = months.find(({ month }) => month === selected);
  return found ? { amount: found.amount?.amount ?? 0, date: new Date(found.year, found.monthIndex, 1) } : {};
}
