/*
 * Prepares the months of a budget for the chart: sorts them, labels them in the customer's
 * language and works out the monthly average. A budget without months gets twelve empty ones from
 * its start date, which then take the same path.
 */
import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import { toDate, toDay } from '@tx-q7700/kit';
import type { WireDate } from '../../contract';
import type { BudgetMonth } from './budget-month.mapper';
import { getThemeColor } from './theme-color';

export interface GraphMonth {
  /** The short name of the month. The first and the last month of the chart have the year as a second line. */
  name: string | [month: string, year: string];
  amount: number;
  /**
   * Undefined if the month has no amount from last year.
   */
  amountLastYear?: number;
  /** 1 to 12. */
  month?: number;
  /** 0 to 11. */
  monthIndex: number;
  /** The position in the chart. */
  index: number;
  /** The first day of the month. */
  date: Date;
}

export interface GraphData {
  /** The monthly average. */
  average: { amount: number };
  budgetMonths: GraphMonth[];
}

/**
 * Also the divisor of the average, however many months there are: six months of 50 give 300 / 12 =
 * 25.
 */
const MONTHS_OF_A_BUDGET = 12;

export const BudgetGraphData = {
  getThemeColor,

  // Empty months have no month number and compare as equal within a year. The stable sort then
  // keeps the order in which they were created.
  createComparatorForBudgetMonth:
    () =>
    (one: BudgetMonth, other: BudgetMonth): number =>
      one.year - other.year || (one.month ?? 0) - (other.month ?? 0),

  createGraphData(budgetMonths: readonly BudgetMonth[] | undefined, locale: string, startDate: WireDate): GraphData {
    // Copied because the sort below works in place and the caller's list is read-only.
    const months = budgetMonths?.length ? [...budgetMonths] : BudgetGraphData.createEmptyBudgetMonths(startDate);
    months.sort(BudgetGraphData.createComparatorForBudgetMonth());
    // The format getter returns a bound function, so it can be taken out of its formatter.
    const { format } = new Intl.DateTimeFormat(locale, { month: 'short' });
    return {
      average: { amount: sumAmounts(months.map(({ amount }) => amount.amount)) / MONTHS_OF_A_BUDGET },
      budgetMonths: months.map(({ amount, amountLastYear, month, monthIndex, year }, index) => {
        const date = new Date(year, monthIndex);
        // Some languages abbreviate with a full stop, such as Danish "jan.", which becomes "Jan".
        const short = format(date).replace('.', '');
        const label = short.charAt(0).toUpperCase() + short.slice(1);
        const isAtEnd = index === 0 || index === months.length - 1;
        return {
          name: isAtEnd ? [label, String(year).slice(2, 4)] : label,
          amount: amount.amount,
          amountLastYear: amountLastYear?.amount,
          month,
          monthIndex,
          index,
          date,
        };
      }),
    };
  },

  createEmptyBudgetMonths({ epochMilli }: WireDate): BudgetMonth[] {
    // The budget starts on a day in Copenhagen. Taking that day first keeps the month right on a
    // device in another time zone. A missing or zero start means today.
    const start = toDate(toDay(new Date(epochMilli || Date.now()), 'copenhagen'), 'local');
    return Array.from({ length: MONTHS_OF_A_BUDGET }, (_, index) => {
      // Date carries months above 11 into the next year: a start in November gives 10 + 2 = 12,
      // which is January.
      const first = new Date(start.getFullYear(), start.getMonth() + index);
      return {
        amount: { amount: 0 },
        amountLastYear: { amount: 0 },
        monthIndex: first.getMonth(),
        year: first.getFullYear(),
      };
    });
  },
};
