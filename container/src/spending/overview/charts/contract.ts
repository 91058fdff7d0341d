import { type Category, shortMonthLabel, TransactionCategoryType } from '../../../accounts/contract';
import type { MonthlyOverviewResponse, YearlyOverviewResponse, YearOverview } from '../../data/contract';

/** The bank may give the type of a main category only with its sub categories. */
export const isIncomeCategory = (category?: Category): boolean =>
  (category?.categoryType ?? category?.subCategories?.[0]?.categoryType) === TransactionCategoryType.Income;

interface ChartView {
  /** The chart is about income: its bars show what came in. Otherwise they show what was spent. */
  readonly isIncome: boolean;
}
/** The text that names the bars. */
export const barsTextKey = ({ isIncome }: Partial<ChartView>): string =>
  isIncome
    ? 'micro.transactions.spending-overview.chart-legend-income'
    : 'micro.transactions.spending-overview.chart-legend-spending';

/** Heights of the bars by year. */
export interface YearlyChartView extends ChartView {
  readonly categories: readonly string[];
  /** `total` as the bank tells it: what was spent is negative. */
  readonly data: readonly { readonly hasTransactions: boolean; readonly total: number }[];
  readonly maxValue: number;
  /** Upper part of each bar: what was spent after this day of the year. */
  readonly yearsSpendData: readonly number[];
  /** Lower part of each bar. */
  readonly spendLastYearUntilCurrentDateData: readonly number[];
  /** The bank tells what was spent by this day of the year; else each bar is one part. */
  readonly isSplit: boolean;
  readonly isAllDataBelowZero: boolean;
  /** No bar is lower. */
  readonly lowerLimit: number;
}
/** Heights of the bars by month, each beside the same month a year before. */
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
    /** With the bank's own sign, like `lastYearTotal`. */
    readonly total: number;
    readonly lastYearTotal: number;
  }[];
  readonly average: number;
  /** With the bank's own sign. */
  readonly averageRaw?: number;
  readonly lowerLimit: number;
}

/** What a chart without any year shows. */
const noYears = [2020, 2019, 2018].map((year) => ({ year, total: 0, spendLastYearUntilCurrentDate: 0 }));

/** What isn't known has no height. */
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
      // Where more came back later than was spent, the lower part is the whole bar.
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

  /** The oldest month comes first, as in the chart; an empty record while there are none. */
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
