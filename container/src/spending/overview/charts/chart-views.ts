/** Heights of the bars by year; what was spent stands upwards. */
export interface YearlyChartView {
  readonly categories: readonly string[];
  /**
   * The total may be missing, which is not the same as a total of 0.
   */
  readonly data: readonly { readonly hasTransactions: boolean; readonly total?: number }[];
  readonly maxValue: number;
  readonly yearsSpendData: readonly number[];
  readonly spendLastYearUntilCurrentDateData: readonly number[];
  readonly isAllDataBelowZero: boolean;
  readonly lowerLimit: number;
}
export interface MonthlyChartView {
  readonly categories: readonly string[];
  readonly months: readonly number[];
  /**
   * Holds one year for each month number. If a month occurs twice in months, only one of its two
   * years can be looked up here.
   */
  readonly monthYearMap: ReadonlyMap<number, number>;
  readonly isAllDataBelowZero: boolean;
  readonly data: readonly {
    readonly value: number;
    readonly lastYear: number;
    readonly hasTransactions: boolean;
    /**
     * Optional like lastYearTotal, so a reader must handle undefined apart from 0.
     */
    readonly total?: number;
    readonly lastYearTotal?: number;
  }[];
  readonly average: number;
  readonly averageRaw: number;
  readonly lowerLimit: number;
}
