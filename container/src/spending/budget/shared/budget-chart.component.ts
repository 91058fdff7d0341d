/*
 * Draws the monthly bar charts of the budget pages with one component behind four element names.
 * The name of the host element picks the text keys, and their number decides whether a month has
 * one bar or two. `graphData` and the translated words flow into `bars`, which the template draws;
 * a tap comes back as an index and leaves as a month's number.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DOCUMENT,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { themeValue } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import type { BudgetGraphData } from '../contract';
import { secondBarColor, type SpendingBars, SpendingBarsComponent } from '../../overview';

/**
 * The order matters: `bars` pairs these names by index with heights, totals and colours, the
 * budget first and the year before second.
 */
const legends = [
  'micro.transactions.budget.plan-categories.chart.legend-budget',
  'micro.transactions.budget.plan-categories.chart.legend-last-year',
];
/** The text keys of each element: first the name of the chart, then the names of the bars. */
const texts: Readonly<Record<string, readonly string[]>> = {
  // This chart shows income minus expenses.
  'tmq-budget-chart-parent-categories': ['micro.transactions.budget.main-categories.chart.name', ...legends],
  'tmq-budget-chart-categories': ['micro.transactions.budget.plan-categories.chart.name', ...legends],
  'tmq-budget-chart-plan-categories': ['micro.transactions.budget.plan-categories.chart.name', ...legends],
  // This chart shows what was really spent.
  'tmq-budget-chart-transactions': [
    'micro.transactions.budget.transaction-categories.chart.name',
    'micro.transactions.budget.transaction-categories.actual-spending',
  ],
};

/** A chart of twelve months; the customer can select one of them. */
@Component({
  selector:
    'tmq-budget-chart-parent-categories, tmq-budget-chart-categories, tmq-budget-chart-plan-categories, tmq-budget-chart-transactions',
  imports: [SpendingBarsComponent],
  template: `
    @if (bars(); as bars) {
      <tmq-spending-bars [name]="words()[keys[0]]" [bars]="bars" (indexSelected)="select($event)" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetChartComponent {
  private readonly document = inject(DOCUMENT);
  /**
   * Each name in the selector needs an entry in `texts`. Without one this is undefined, and
   * spreading it below throws while the component is created.
   */
  protected readonly keys = texts[inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.localName];
  /**
   * `stream` emits again when the language changes, so the names of the chart and its bars follow.
   * Each value is an object from text key to translation.
   */
  private readonly words$: Observable<Readonly<Record<string, string>>> = inject(TranslateService).stream([
    ...this.keys,
  ]);
  /**
   * Empty until the first translations arrive; a name looked up before that is undefined.
   */
  protected readonly words = toSignal(this.words$, { initialValue: {} as Readonly<Record<string, string>> });

  readonly graphData = input<BudgetGraphData>();
  /** A number from 1 to 12. */
  readonly selectedMonth = input<number | null>(null);
  readonly monthSelected = output<number>();

  /**
   * Shared by `bars` and `select`, so that an index from the chart points to the same month in
   * both.
   */
  private readonly months = computed(() => this.graphData()?.budgetMonths ?? []);
  protected readonly bars = computed((): SpendingBars | undefined => {
    const months = this.months();
    if (months.length === 0) return undefined;
    // The first key names the chart itself, so it is left out. Two labels remain for the comparing
    // charts and one for the transactions.
    const labels = this.keys.slice(1).map((each) => this.words()[each]);
    // Both rows are built even for a chart with one bar; the unused one is never picked. A month
    // without an amount for last year gets a bar of height 0.
    const heights = [months.map(({ amount }) => amount), months.map(({ amountLastYear = 0 }) => amountLastYear)];
    const totals = [months.map(({ total }) => total), months.map(({ totalLastYear }) => totalLastYear)];
    // Bars for what was really spent are grey, even if they are the only ones.
    const colors = [themeValue(this.document, 'secondary'), secondBarColor(this.document)].slice(-labels.length);
    // Colours are cut from the end but heights are picked from the start. With one label,
    // `slice(-1)` keeps the grey, which then gets index 0 and so the months' own `amount`.
    // `chosen` is -1 when no month fits `selectedMonth`.
    return {
      labels: months.map(({ name }) => name),
      series: colors.map((color, index) => ({ color, heights: heights[index] })),
      isStacked: false,
      sums: labels.map((label, index) => ({ label, values: totals[index] })),
      chosen: months.findIndex(({ monthIndex }) => monthIndex + 1 === this.selectedMonth()),
    };
  });

  protected select(index: number): void {
    // The index is a place in the chart, not a month. If the first month has `monthIndex` 4,
    // tapping its bar emits 5 for May.
    this.monthSelected.emit(this.months()[index].monthIndex + 1);
  }
}
