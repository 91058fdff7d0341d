/*
 * Turns the budget's months into the inputs of a bar chart, and a selected bar back into a month
 * number. `readableData` keeps the names, labels and signs as given, and `data` derives the drawn
 * bars from it. The component doesn't store a selection: it emits `monthSelected`, and the parent
 * has to pass the new `selectedMonth` in before another bar is marked.
 */
import { ChangeDetectionStrategy, Component, computed, DOCUMENT, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { barMarks, barShape, barTicks, KitChart } from '@tx-q7700/kit/charts';
import type { ChartData, ChartOptions } from 'chart.js';
import { BudgetGraphData, type GraphData, ThemeColor } from '../base';

/**
 * Labels of the datasets: `expected` names the budget's amounts, `realized` last year's.
 */
export interface ChartLegends {
  expected: string;
  realized: string;
}

/** The colour of last year's amounts. */
export const LAST_YEAR_COLOR = ThemeColor.MEDIUM_TINT;

/**
 * A chart of the budget's months, in which the customer can select one. With `legends`, it also shows last year's
 * amounts.
 */
@Component({
  selector: 'app-chart-months, app-chart-categories, app-chart-rule',
  imports: [KitChart, TranslatePipe],
  styles: `
    :host {
      display: block;
      margin-top: var(--kit-space-s);
    }
  `,
  template: `
    <kit-chart
      height="200px"
      [attr.aria-label]="'micro.budget.rule-details.monthly-amount' | translate"
      [data]="data()"
      [readableData]="readableData()"
      [options]="options()"
      [annotations]="annotations()"
      [selectedIndex]="chosen() < 0 ? undefined : chosen()"
      [valueFormat]="format"
      (pointSelect)="monthSelected.emit(months()[$event.index].monthIndex + 1)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MonthsChartComponent {
  private readonly document = inject(DOCUMENT);
  private readonly numbers = inject(FormatNumberService);

  readonly graphData = input.required<GraphData>();
  /** 1 to 12, or 0 for none. */
  readonly selectedMonth = input(0);
  readonly legends = input<ChartLegends>();
  /** Draws expenses upwards, although they are negative. */
  readonly isExpense = input(false);
  readonly monthSelected = output<number>();

  protected readonly months = computed(() => this.graphData().budgetMonths);
  /**
   * An index in `months()`, not a month number. If the list holds the `monthIndex` values 5, 6 and
   * 7, a `selectedMonth` of 7 looks for 6 and gives 1. A `selectedMonth` of 0 looks for -1, finds
   * nothing and gives -1, which the template passes on as undefined.
   */
  protected readonly chosen = computed(() =>
    this.months().findIndex(({ monthIndex }) => monthIndex === this.selectedMonth() - 1),
  );
  protected readonly format = (value: number) => this.numbers.formatNumber(value);

  protected readonly readableData = computed((): ChartData => {
    const months = this.months();
    const legends = this.legends();
    const expected = { label: legends?.expected, data: months.map(({ amount }) => amount) };
    // A month without an amount from last year counts as 0, so that both datasets keep one value
    // for each label.
    const realized = { label: legends?.realized, data: months.map(({ amountLastYear = 0 }) => amountLastYear) };
    return { labels: months.map(({ name }) => name), datasets: legends ? [expected, realized] : [expected] };
  });
  /**
   * Keeps the order of the datasets, because the colour depends on it: index 0 is the budget,
   * index 1 is last year.
   */
  protected readonly data = computed((): ChartData => {
    const { labels, datasets } = this.readableData();
    // An expense of -300 is drawn as a bar of 300, while `readableData` still says -300.
    const sign = this.isExpense() ? -1 : 1;
    return {
      labels,
      datasets: datasets.map(({ data }, index) => ({
        ...barShape,
        data: (data as number[]).map((value) => sign * value),
        backgroundColor: BudgetGraphData.getThemeColor(this.document, index ? LAST_YEAR_COLOR : ThemeColor.SECONDARY),
      })),
    };
  });
  protected readonly options = computed((): ChartOptions => ({
    scales: {
      x: { ticks: { ...barTicks(this.document, this.chosen()), maxTicksLimit: 12 } },
      y: { display: false },
    },
  }));
  /**
   * The average needs the same change of sign as the bars, or it would not match them for
   * expenses.
   */
  protected readonly annotations = computed(() =>
    barMarks(this.document, this.chosen(), this.graphData().average.amount * (this.isExpense() ? -1 : 1)),
  );
}
