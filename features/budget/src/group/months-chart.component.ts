import { ChangeDetectionStrategy, Component, computed, DOCUMENT, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { themeValue } from '@tx-q7700/kit';
import { KitChart } from '@tx-q7700/kit/charts';
import type { ChartData, ChartOptions } from 'chart.js';
import type { AnnotationOptions } from 'chartjs-plugin-annotation';
import { BudgetGraphData, type GraphData, ThemeColor } from '../base';

export interface ChartLegends {
  expected: string;
  realized: string;
}

/** Of what the same months have shown a year before. */
export const LAST_YEAR_COLOR = ThemeColor.MEDIUM_TINT;

/** The months of a budget, one of which can be chosen; beside them the year before, where it has a legend. */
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
  /** 1 to 12; 0 for none. */
  readonly selectedMonth = input(0);
  readonly legends = input<ChartLegends>();
  /** Draws expenses upwards, which are below 0. */
  readonly isExpense = input(false);
  readonly monthSelected = output<number>();

  protected readonly months = computed(() => this.graphData().budgetMonths);
  protected readonly chosen = computed(() =>
    this.months().findIndex(({ monthIndex }) => monthIndex === this.selectedMonth() - 1),
  );
  protected readonly format = (value: number) => this.numbers.formatNumber(value);

  protected readonly readableData = computed((): ChartData => {
    const months = this.months();
    const legends = this.legends();
    const expected = { label: legends?.expected, data: months.map(({ amount }) => amount) };
    const realized = { label: legends?.realized, data: months.map(({ amountLastYear = 0 }) => amountLastYear) };
    return { labels: months.map(({ name }) => name), datasets: legends ? [expected, realized] : [expected] };
  });
  protected readonly data = computed((): ChartData => {
    const { labels, datasets } = this.readableData();
    const sign = this.isExpense() ? -1 : 1;
    return {
      labels,
      datasets: datasets.map(({ data }, index) => ({
        data: (data as number[]).map((value) => sign * value),
        backgroundColor: BudgetGraphData.getThemeColor(this.document, index ? LAST_YEAR_COLOR : ThemeColor.SECONDARY),
        borderRadius: 3,
        maxBarThickness: 40,
        categoryPercentage: 0.7,
      })),
    };
  });
  protected readonly options = computed((): ChartOptions => {
    const chosen = this.chosen();
    const [ink, quiet] = ['text-color-black', 'text-color-semi-dark'].map((name) => themeValue(this.document, name));
    return {
      scales: {
        x: {
          ticks: {
            maxTicksLimit: 12,
            color: ({ index }) => (index === chosen ? ink : quiet),
            font: ({ chart, index }) => {
              const { family, size } = chart.options.font as { family: string; size: number };
              return { family, size, weight: index === chosen ? 600 : 400 };
            },
          },
        },
        y: { display: false },
      },
    };
  });
  protected readonly annotations = computed((): readonly AnnotationOptions[] => {
    const chosen = this.chosen();
    const average = this.graphData().average.amount * (this.isExpense() ? -1 : 1);
    const column: AnnotationOptions = {
      type: 'box',
      drawTime: 'beforeDatasetsDraw',
      xMin: chosen - 0.5,
      xMax: chosen + 0.5,
      backgroundColor: themeValue(this.document, 'primary-soft'),
      borderWidth: 0,
      borderRadius: 8,
    };
    const line: AnnotationOptions = {
      type: 'line',
      yMin: average,
      yMax: average,
      borderColor: themeValue(this.document, 'text-color-semi-dark'),
      borderWidth: 1,
      borderDash: [2, 3],
    };
    return [...(chosen < 0 ? [] : [column]), ...(average ? [line] : [])];
  });
}
