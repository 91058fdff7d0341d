/*
 * Turns the sums of a budget's months into the points of a bar chart. createGraphData takes the
 * given months, or twelve empty ones counted from the start date, has adjustToLowerLimitValues
 * work out the bar heights, and joins both by index. Heights are for drawing only: they may be
 * negated or raised, so the real sums travel beside them in total and totalLastYear. The given
 * months aren't changed, and no state is kept between calls.
 */
import { shortMonthLabel, toPostingDay, TransactionCategoryType } from '../../../accounts/contract';
import type { Budget } from '../requests/contract';

export interface BudgetAmount {
  readonly amount: number;
}
export interface BudgetMonthSum {
  readonly amount?: BudgetAmount;
  readonly amountLastYear?: BudgetAmount;
  /** January is 0. */
  readonly monthIndex: number;
  /** January is 1. */
  readonly month?: number;
  readonly year: number;
}
export interface BudgetMonthSums {
  readonly months: readonly BudgetMonthSum[];
  readonly average: BudgetAmount;
}
interface BudgetChartPoint {
  /** The first and the last month have their year in a second line. */
  readonly name: string | readonly [month: string, year: string];
  /** The height of the bar; positive for expenses. */
  readonly amount: number;
  readonly amountLastYear?: number;
  /** The real sums; negative for expenses. */
  readonly total: number;
  readonly totalLastYear: number;
  readonly month?: number;
  readonly monthIndex: number;
  readonly index: number;
  /** The first day of the month, in local time. */
  readonly date: Date;
}
export interface BudgetGraphData {
  readonly average: BudgetAmount;
  readonly budgetMonths: readonly BudgetChartPoint[];
}

/** The height of the lowest bar, as a share of the highest one. Only an empty bar is lower. */
const LOWEST_SHARE = 0.03;

export const BudgetChartData = {
  createGraphData(
    months: readonly BudgetMonthSum[] | undefined,
    average: BudgetAmount,
    locale: string,
    startDate: Budget['startDate'],
    categoryType?: TransactionCategoryType,
  ): BudgetGraphData {
    // An empty list counts as missing too, so the chart still gets twelve points with zeros.
    const shown = months?.length ? months : BudgetChartData.createEmptyBudgetMonths(startDate);
    const heights = BudgetChartData.adjustToLowerLimitValues(shown, categoryType);
    // The index joins each month with its height, so both lists must keep the same length and
    // order.
    const budgetMonths = shown.map(({ amount, amountLastYear, year, month, monthIndex }, index): BudgetChartPoint => {
      const short = shortMonthLabel(year, monthIndex, locale);
      const label = short.charAt(0).toUpperCase() + short.slice(1);
      // A single month is both first and last, so it gets its year as well.
      const isOuter = index === 0 || index === shown.length - 1;
      return {
        ...heights[index],
        total: amount?.amount ?? 0,
        totalLastYear: amountLastYear?.amount ?? 0,
        name: isOuter ? [label, `${year}`.slice(-2)] : label,
        month,
        monthIndex,
        index,
        date: new Date(year, monthIndex, 1),
      };
    });
    return { average, budgetMonths };
  },

  createEmptyBudgetMonths({ epochMilli }: Budget['startDate']): BudgetMonthSum[] {
    const start = toPostingDay({ epoch: epochMilli });
    return Array.from({ length: 12 }, (_, index) => {
      // Date carries months above 11 into the next year: with a start in November 2023, index 2
      // asks for month 12 and gives January 2024. Day 1 keeps a start on the 31st from skipping a
      // shorter month.
      const first = new Date(start.getFullYear(), start.getMonth() + index, 1);
      return {
        amount: { amount: 0 },
        amountLastYear: { amount: 0 },
        monthIndex: first.getMonth(),
        year: first.getFullYear(),
      };
    });
  },

  adjustToLowerLimitValues(
    months: readonly BudgetMonthSum[],
    categoryType?: TransactionCategoryType,
  ): Pick<BudgetChartPoint, 'amount' | 'amountLastYear'>[] {
    // Without a type the sign can't be interpreted, so the sums are used as they are, with no
    // lowest height.
    if (!categoryType)
      return months.map(({ amount, amountLastYear }) => ({
        amount: amount?.amount ?? 0,
        amountLastYear: amountLastYear?.amount ?? 0,
      }));
    // Doesn't negate 0, because -0 would be shown with a sign.
    const turn = (amount: number) => (categoryType === TransactionCategoryType.Expenses && amount ? -amount : amount);
    // A missing amount becomes 0, but a missing amount of last year stays undefined, so that it
    // isn't taken for a real zero.
    const bars = months.map(({ amount, amountLastYear }) => ({
      amount: turn(amount?.amount ?? 0),
      amountLastYear: amountLastYear && turn(amountLastYear.amount),
    }));
    // A missing amount of last year counts as -Infinity and can't win, while a 0 would beat bars
    // that are all negative. The check for length is needed because Math.max returns -Infinity
    // without arguments.
    const highest = bars.length ? Math.max(...bars.flatMap((bar) => [bar.amount, bar.amountLastYear ?? -Infinity])) : 0;
    // With a highest bar of 200 the floor is 6, so a bar of 2 is raised to 6 and a bar of 0 stays
    // 0. If the highest is 0, the share is taken of 1 instead.
    const floor = Math.abs(LOWEST_SHARE * (highest || 1));
    const raise = (height: number) => (height === 0 ? 0 : Math.max(height, floor));
    return bars.map(({ amount, amountLastYear }) => ({
      amount: raise(amount),
      amountLastYear: amountLastYear === undefined ? undefined : raise(amountLastYear),
    }));
  },
} as const;
