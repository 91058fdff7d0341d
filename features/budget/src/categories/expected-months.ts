/*
 * Turns budget categories into chart data with legends, and that chart data into the texts of a
 * page header. `toChart` comes first, because `toHeader` reads the months from its result and
 * therefore shows the same amounts as the chart. Both return streams that emit again when the
 * language changes.
 */
import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AmountService, formatMonth, sumAmounts } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import { BudgetGraphData, BudgetMonthMapper, type GraphData } from '../base';
import { type BudgetCategory, CategoryType, type WireDate } from '../contract';
import type { BudgetHeader } from '../group/category-group.controller';
import type { ChartLegends } from '../group/months-chart.component';

export interface ExpectedMonths {
  chartVM: GraphData;
  legends: ChartLegends;
  isExpense: boolean;
}

const nextMonths = 'micro.budget.shared.budget-next-12-months';

/** Creates the chart and the header for the pages of a group and of a category. */
@Injectable({ providedIn: 'root' })
export class ExpectedMonthsMapper {
  private readonly amounts = inject(AmountService);
  private readonly locale = inject(LOCALE_ID);
  private readonly translate = inject(TranslateService);

  /**
   * The chart data is calculated once for each call. Only the legend texts are looked up again
   * when the translations change.
   */
  toChart(categories: readonly BudgetCategory[], type: CategoryType, startDate: WireDate): Observable<ExpectedMonths> {
    const months = BudgetMonthMapper.toBudgetMonths(categories);
    const chartVM = BudgetGraphData.createGraphData(months, this.locale, startDate);
    const isExpense = type === CategoryType.Expenses;
    // Holds translation keys, not texts. The same keys are used below to find the texts in the
    // translated record.
    const [expected, realized] = isExpense
      ? ['micro.budget.chart.monthly.legend.expected.expenses', 'micro.budget.chart.monthly.legend.realized.expenses']
      : ['micro.budget.chart.monthly.legend.expected.income', 'micro.budget.chart.monthly.legend.realized.income'];
    return this.texts(expected, realized).pipe(
      map((texts) => ({ chartVM, legends: { expected: texts[expected], realized: texts[realized] }, isExpense })),
    );
  }

  /** The header shows the amount of the selected month, or the total of all months. */
  toHeader(title: string, { chartVM }: ExpectedMonths, selectedMonth: number): Observable<BudgetHeader> {
    // `selectedMonth` counts from 1 and `monthIndex` from 0, so 2 finds index 1. With 0 the search
    // is for −1, which finds nothing, and the header falls back to the total of all months.
    const month = chartVM.budgetMonths.find(({ monthIndex }) => monthIndex === selectedMonth - 1);
    const shown = month ? [month] : chartVM.budgetMonths;
    const value = this.amounts.formatAmount({ amount: sumAmounts(shown.map(({ amount }) => amount)) });
    return this.texts(nextMonths).pipe(
      map((texts) => ({
        title,
        value,
        subtitle: month ? formatMonth(month.date, this.locale) : texts[nextMonths],
      })),
    );
  }

  /**
   * `stream` emits again after a change of language, which `get` would not do. With an array of
   * keys it gives one record with the texts by key.
   */
  private texts(...keys: string[]): Observable<Record<string, string>> {
    return this.translate.stream(keys) as Observable<Record<string, string>>;
  }
}
