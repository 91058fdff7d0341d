import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import type { BudgetCategory } from '../../contract';

export interface BudgetMonth {
  amount: { amount: number };
  /** The actual amount of the same month last year. */
  amountLastYear?: { amount: number };
  /** 1 to 12. */
  month?: number;
  /** 0 to 11. */
  monthIndex: number;
  year: number;
}

export const BudgetMonthMapper = {
  /** Adds up the categories for each month. The months are sorted from January to December. */
  toBudgetMonths(categories: readonly BudgetCategory[]): BudgetMonth[] {
    const planned = categories.flatMap(({ budgetItems }) => budgetItems);
    const spent = categories.flatMap(({ spendItems }) => spendItems);
    // The chart shows only months that have budgeted amounts.
    const years = new Map(planned.map(({ month, year }) => [month, year]));
    return [...years]
      .sort(([one], [other]) => one - other)
      .map(([month, year]) => {
        const isWanted = (item: { month: number }) => item.month === month;
        const lastYear = spent.filter(isWanted).map(({ spendValue }) => spendValue.amount);
        return {
          amount: { amount: sumAmounts(planned.filter(isWanted).map(({ budgetValue }) => budgetValue.amount)) },
          ...(lastYear.length > 0 && { amountLastYear: { amount: sumAmounts(lastYear) } }),
          month,
          monthIndex: month - 1,
          year,
        };
      });
  },
};
