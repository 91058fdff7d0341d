import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import type { BudgetCategory } from '../../contract';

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
    const planned = categories.flatMap(({ budgetItems }) => budgetItems);
    const spent = categories.flatMap(({ spendItems }) => spendItems);
    // Without a budget the month has no place on the chart.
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
