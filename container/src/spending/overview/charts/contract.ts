import { type Category, shortMonthLabel, TransactionCategoryType } from '../../../accounts/contract';
import type { MonthlyOverviewResponse, YearlyOverviewResponse, YearOverview } from '../../data/contract';

/** The bank may send the type of a main category only in its sub-categories. */
export const isIncomeCategory = (category?: Category): boolean =>
  (category?.categoryType ?? category?.subCategories?.[0]?.categoryType) === TransactionCategoryType.Income;

interface ChartView {
  /** True if the bars show income, false if they show spending. */
  readonly isIncome: boolean;
}
/** Returns the key of the text that names the bars. */
export const barsTextKey = ({ isIncome }: Partial<ChartView>): string =>
  isIncome
    ? 'micro.transactions.spending-overview.chart-legend-income'
    : 'micro.transactions.spending-overview.chart-legend-spending';

/** The heights of the bars by year. */
export interface YearlyChartView extends ChartView {
  readonly categories: readonly string[];
  /** `total` has the bank's sign: spending is negative. */
  readonly data: readonly { readonly hasTransactions: boolean; readonly total: number }[];
  readonly maxValue: number;
  /** The upper part of each bar: what was spent after today's day and month. */
  readonly yearsSpendData: readonly number[];
  /** The lower part of each bar: what was spent up to today's day and month. */
  readonly spendLastYearUntilCurrentDateData: readonly number[];
  /** True if the bank sends what was spent up to today's day and month. Otherwise each bar has only one part. */
  readonly isSplit: boolean;
  readonly isAllDataBelowZero: boolean;
  /** The lowest height of a bar. */
  readonly lowerLimit: number;
}
/** The heights of the bars by month, each next to the same month a year before. */
export interface MonthlyChartView extends ChartView {
  readonly categories: readonly string[];
  /** January is 0. */
  readonly months: readonly number[];
  readonly monthYearMap: ReadonlyMap<number, number>;
  readonly isAllDataBelowZero: boolean;
  readonly data: readonly {
    readonly value: number;
    readonly lastYear: number;
    readonly hasTransactions: boolean;
    /** Has the bank's sign, like `lastYearTotal`: spending is negative. */
    readonly total: number;
    readonly lastYearTotal: number;
  }[];
  readonly average: number;
  /** Has the bank's sign: spending is negative. */
  readonly averageRaw?: number;
  readonly lowerLimit: number;
}

/** The years that an empty chart shows. */
const noYears = [2020, 2019, 2018].map((year) => ({ year, total: 0, spendLastYearUntilCurrentDate: 0 }));

/** An unknown amount has the height 0. */
const turn = (amount: number | undefined, invert: boolean) => (invert && amount ? -amount : amount || 0);
/** No bar is lower than 1 % of the highest one. */
const lowerLimitOf = (highest: number) => Math.abs(0.01 * (highest || 1));

export const SpendingChartMapper = {
  mapYearlyChartDtoToVM(
    response: YearlyOverviewResponse | null | undefined,
    invert = true,
  ): YearlyChartView | undefined {
    if (!response?.yearlyOverview) return undefined;
    const delivered = response.yearlyOverview;
    const years: readonly Pick<YearOverview, 'year' | 'total' | 'spendLastYearUntilCurrentDate'>[] =
      delivered.length > 0 ? delivered : noYears;
    const maxValue = Math.max(...years.map(({ total }) => turn(total, invert)));
    const lowerLimit = lowerLimitOf(maxValue);
    const bars = years.map(({ total, spendLastYearUntilCurrentDate }) => {
      const height = Math.max(turn(total, invert), lowerLimit);
      // If more was refunded than spent after today's day and month, the lower part is the whole bar.
      const untilToday = Math.min(Math.max(turn(spendLastYearUntilCurrentDate ?? total, invert), 0), height);
      return { height, untilToday: height > lowerLimit ? untilToday : 0 };
    });
    return {
      categories: years.map(({ year }) => `${year}`),
      data: delivered.map(({ hasTransactions, total }) => ({ hasTransactions, total })),
      maxValue,
      yearsSpendData: bars.map(({ height, untilToday }) => height - untilToday),
      spendLastYearUntilCurrentDateData: bars.map(({ untilToday }) => untilToday),
      isSplit: years.some((year) => year.spendLastYearUntilCurrentDate !== undefined),
      isAllDataBelowZero: maxValue <= 0,
      isIncome: !invert,
      lowerLimit,
    };
  },

  /** Returns the oldest month first, as in the chart. Returns an empty object if there is no data. */
  mapMonthlyChartDtoToVM(
    response: MonthlyOverviewResponse | null | undefined,
    locale: string,
    invert = true,
  ): Partial<MonthlyChartView> {
    if (!response?.monthOverview) return {};
    const { monthOverview: months, average } = response;
    const heights = months.flatMap(({ total, lastYearTotal }) => [turn(total, invert), turn(lastYearTotal, invert)]);
    const highest = heights.length > 0 ? Math.max(...heights) : 0;
    const lowerLimit = lowerLimitOf(highest);
    const toHeight = (amount: number) => Math.max(turn(amount, invert), lowerLimit);
    return {
      categories: months.map(({ year, monthIndex }) => {
        const label = shortMonthLabel(year, monthIndex, locale);
        return label.charAt(0).toUpperCase() + label.slice(1);
      }),
      months: months.map(({ monthIndex }) => monthIndex),
      monthYearMap: new Map(months.map(({ monthIndex, year }) => [monthIndex, year])),
      isAllDataBelowZero: highest <= 0,
      isIncome: !invert,
      data: months.map(({ total, lastYearTotal, hasTransactions }) => ({
        value: toHeight(total),
        lastYear: toHeight(lastYearTotal),
        hasTransactions,
        total,
        lastYearTotal,
      })),
      average: turn(average, invert),
      averageRaw: average,
      lowerLimit,
    };
  },
} as const;
