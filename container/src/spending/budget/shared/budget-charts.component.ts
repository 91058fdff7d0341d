/*
 * Draws the monthly bar charts of the budget pages, with one element that does the work and three
 * thin ones around it. The outer components supply translated names and colours and pass the graph
 * data and the selection down; the inner one builds the bars and sends the tapped month back up
 * through `monthSelected`. No choice is stored here: the parent must feed the month back through
 * `selectedMonth` for it to be marked.
 */
import { ChangeDetectionStrategy, Component, computed, DOCUMENT, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { themeValue } from '@tx-q7700/kit';
import type { BudgetGraphData } from '../../budget-data/contract';
import { type SpendingBars, SpendingBarsComponent } from '../../overview';

/** Twelve months, one of which can be chosen. */
@Component({
  selector: 'tmq-budget-bars',
  imports: [SpendingBarsComponent],
  template: `
    @if (bars(); as bars) {
      <tmq-spending-bars [name]="name()" [bars]="bars" (indexSelected)="select($event)" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetBarsComponent {
  /**
   * Needed to resolve the names of theme colours, such as "secondary", into colour values.
   */
  private readonly document = inject(DOCUMENT);

  readonly name = input.required<string>();
  readonly graphData = input<BudgetGraphData>();
  /** 1 to 12. */
  readonly selectedMonth = input<number | null>(null);
  /**
   * Names the first bar of each month and its total.
   */
  readonly amountName = input.required<string>();
  /**
   * The name of a theme colour, not a colour value; `bars` resolves it.
   */
  readonly amountColor = input('secondary');
  /** Without it a month has one bar. */
  readonly lastYearName = input<string>();
  readonly monthSelected = output<number>();

  /**
   * `bars` and `select` both read this list, so an index reported by the chart fits the month that
   * was drawn there.
   */
  private readonly months = computed(() => this.graphData()?.budgetMonths ?? []);
  /**
   * Undefined without months, which keeps the template from drawing an empty chart.
   */
  protected readonly bars = computed((): SpendingBars | undefined => {
    const months = this.months();
    if (months.length === 0) return undefined;
    // Each entry holds all that belongs to one bar: its name and totals for the sums, its colour
    // and heights for the drawing.
    const series = [
      {
        label: this.amountName(),
        color: this.amountColor(),
        heights: months.map(({ amount }) => amount),
        values: months.map(({ total }) => total),
      },
    ];
    // Read inside the computation, so the second bar appears or goes when the name changes. An
    // empty name counts as none.
    const lastYearName = this.lastYearName();
    if (lastYearName)
      series.push({
        label: lastYearName,
        color: 'medium',
        heights: months.map(({ amountLastYear = 0 }) => amountLastYear),
        values: months.map(({ totalLastYear }) => totalLastYear),
      });
    // `series` is used twice: its colours and heights become the bars, and the same entries serve
    // as `sums` because they already have `label` and `values`. `monthIndex` counts from 0 and
    // `selectedMonth` from 1, so 4 fits 5; without a match `chosen` is -1.
    return {
      labels: months.map(({ name }) => name),
      series: series.map(({ color, heights }) => ({ color: themeValue(this.document, color), heights })),
      isStacked: false,
      sums: series,
      chosen: months.findIndex(({ monthIndex }) => monthIndex + 1 === this.selectedMonth()),
    };
  });

  protected select(index: number): void {
    // Goes back from the place in the chart to the month's number: a first month with `monthIndex`
    // 4 gives index 0 and emits 5.
    this.monthSelected.emit(this.months()[index].monthIndex + 1);
  }
}

/** What each month leaves over by the budget, and left over a year before. */
@Component({
  selector: 'tmq-budget-chart-parent-categories',
  imports: [BudgetBarsComponent, TranslatePipe],
  template: `
    <tmq-budget-bars
      [name]="'micro.transactions.budget.main-categories.chart.name' | translate"
      [amountName]="'micro.transactions.budget.plan-categories.chart.legend-budget' | translate"
      [lastYearName]="'micro.transactions.budget.plan-categories.chart.legend-last-year' | translate"
      [graphData]="graphData()"
      [selectedMonth]="selectedMonth()"
      (monthSelected)="monthSelected.emit($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetChartParentCategoriesComponent {
  /**
   * Handed on unchanged; while it is undefined, the inner component draws nothing.
   */
  readonly graphData = input<BudgetGraphData>();
  readonly selectedMonth = input<number | null>(null);
  readonly monthSelected = output<number>();
}

/** What the budget sets aside in each month, beside what the same month of the year before had. */
@Component({
  selector: 'tmq-budget-chart-categories, tmq-budget-chart-plan-categories',
  imports: [BudgetBarsComponent, TranslatePipe],
  template: `
    <tmq-budget-bars
      [name]="'micro.transactions.budget.plan-categories.chart.name' | translate"
      [amountName]="'micro.transactions.budget.plan-categories.chart.legend-budget' | translate"
      [lastYearName]="'micro.transactions.budget.plan-categories.chart.legend-last-year' | translate"
      [graphData]="graphData()"
      [selectedMonth]="selectedMonth()"
      (monthSelected)="monthSelected.emit($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetChartCategoriesComponent {
  readonly graphData = input<BudgetGraphData>();
  /**
   * Null marks no month. The inner component doesn't change it after a tap, it only reports the
   * month.
   */
  readonly selectedMonth = input<number | null>(null);
  readonly monthSelected = output<number>();
}

/** What a category really had in each month. */
@Component({
  selector: 'tmq-budget-chart-transactions',
  imports: [BudgetBarsComponent, TranslatePipe],
  template: `
    <tmq-budget-bars
      amountColor="medium"
      [name]="'micro.transactions.budget.transaction-categories.chart.name' | translate"
      [amountName]="'micro.transactions.budget.transaction-categories.actual-spending' | translate"
      [graphData]="graphData()"
      (monthSelected)="monthSelected.emit($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetChartTransactionsComponent {
  /**
   * This chart passes no `selectedMonth` and no name for last year, so it shows one bar a month
   * and marks none, though taps are still reported.
   */
  readonly graphData = input<BudgetGraphData>();
  readonly monthSelected = output<number>();
}
