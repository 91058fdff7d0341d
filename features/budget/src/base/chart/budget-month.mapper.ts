import type { BudgetCategory } from '../../contract';
import { addAmounts } from './add-amounts';

export interface BudgetMonth {
  amount: { amount: number };
  /** What the same month of the year before has shown. */
  amountLastYear?: { amount: number };
  /** 1 to 12. */
  month?: number;
  /** 0 to 11. */
  monthIndex: number;
  year: number;
}

export const BudgetMonthMapper = {
  /** The sums of the categories, from January on. */
  toBudgetMonths(categories: readonly BudgetCategory[]): BudgetMonth[] {
    const months = new Map<number, BudgetMonth>();
    for (const { month, year, budgetValue } of categories.flatMap(({ budgetItems }) => budgetItems)) {
      const amount = addAmounts(months.get(month)?.amount.amount ?? 0, budgetValue.amount);
      months.set(month, { amount: { amount }, month, monthIndex: month - 1, year });
    }
    for (const { month, spendValue } of categories.flatMap(({ spendItems }) => spendItems)) {
      const known = months.get(month);
      // Without a budget the month has no place on the chart.
      if (known) known.amountLastYear = { amount: addAmounts(known.amountLastYear?.amount ?? 0, spendValue.amount) };
    }
    return [...months.values()].sort((one, other) => one.monthIndex - other.monthIndex);
  },
};
