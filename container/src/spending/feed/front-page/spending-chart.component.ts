/*
 * Draws two lines, the current period and the one before, below a balance and a sentence with the
 * difference in percent. The inputs flow through computed signals: names() gives the texts for the
 * legend, the sentence and the datasets, and toChartData() joins them with the points. It runs
 * once for the visible labels and once for the readable ones, so both versions have the same
 * values.
 */
import { formatDate } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DOCUMENT,
  inject,
  input,
  LOCALE_ID,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FormatNumberPipe, FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { KitBalance, themeValue } from '@tx-q7700/kit';
import { KitChart } from '@tx-q7700/kit/charts';
import type { ChartData, ChartOptions } from 'chart.js';
import type { SpendingCardChart } from '../../data/contract';

/** A single point has no line, so draw it as a dot. */
const dot = (points: readonly number[]) => (points.filter(Number.isFinite).length === 1 ? { pointRadius: 3 } : {});

/** Shows how the spending of a month or a year adds up, compared with the period before. */
@Component({
  selector: 'tmq-spending-chart',
  imports: [FormatNumberPipe, KitBalance, KitChart, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <div>
      <kit-balance [value]="currentAmount() | formatNumber" />
      @if (percentageDifference() !== undefined) {
        <p>
          {{
            (isMore()
              ? 'micro.transactions.spending.frontpage.chart.more'
              : 'micro.transactions.spending.frontpage.chart.less'
            ) | translate: { percentage: percentage(), period: period() }
          }}
        </p>
      }
    </div>
    <kit-chart
      type="line"
      height="9rem"
      [attr.aria-label]="'micro.transactions.spending.frontpage.chart.name' | translate"
      [data]="data()"
      [readableData]="readableData()"
      [options]="options"
      [valueFormat]="format"
    />
    <div class="legends">
      @for (name of names(); track name) {
        <span><i></i>{{ name }}</span>
      }
    </div>
  `,
  styles: `
    .legends {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-xxs) var(--kit-space-m);
      font-size: var(--kit-font-size-sm);
    }
    span {
      display: inline-flex;
      align-items: center;
      gap: var(--kit-space-xs);
    }
    i {
      width: 1.25rem;
      border-top: 3px solid var(--kit-secondary);
    }
    span + span i {
      border-top: 3px dotted var(--kit-medium);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingChartComponent {
  private readonly document = inject(DOCUMENT);
  private readonly locale = inject(LOCALE_ID);
  private readonly numbers = inject(FormatNumberService);
  private readonly translate = inject(TranslateService);

  /**
   * Undefined removes the sentence below the balance; the fallbacks to 0 in the computed signals
   * only satisfy the types.
   */
  readonly percentageDifference = input<number>();
  readonly chartData = input.required<SpendingCardChart>();
  readonly currentAmount = input<number>();
  readonly chartLabels = input.required<readonly string[]>();
  /** True if the points are the days of a month, false if they are parts of a year. */
  readonly isMonthlyChart = input(false, { transform: booleanAttribute });

  /**
   * The sign only picks the sentence, and percentage() drops it: -12 picks the text for less and
   * passes 12 to formatPercentage.
   */
  protected readonly isMore = computed(() => (this.percentageDifference() ?? 0) > 0);
  protected readonly percentage = computed(() =>
    this.numbers.formatPercentage(Math.abs(this.percentageDifference() ?? 0), { decimals: 0 }),
  );
  /**
   * The order matters: the current period is first and the previous one second, because period()
   * reads index 1 and toChartData() takes both by position. The translations must be loaded by
   * then, since instant() returns the key itself for a text it doesn't know.
   */
  protected readonly names = computed((): readonly string[] =>
    (this.isMonthlyChart()
      ? [
          'micro.transactions.spending.frontpage.chart.this-month',
          'micro.transactions.spending.frontpage.chart.last-month',
        ]
      : [
          'micro.transactions.spending.frontpage.chart.this-year',
          'micro.transactions.spending.frontpage.chart.last-year',
        ]
    ).map((key) => this.translate.instant(key)),
  );
  /** In lower case, because it is used in the middle of a sentence. */
  protected readonly period = computed(() => this.names()[1].toLowerCase());
  protected readonly data = computed(() => this.toChartData(this.chartLabels()));
  /** For screen readers every point has a name; the visible axis has only names for its ends. */
  protected readonly readableData = computed(() =>
    this.toChartData(
      this.chartLabels().map((_, index) =>
        this.isMonthlyChart() ? `${index + 1}.` : this.monthOf(index, this.chartLabels().length),
      ),
    ),
  );
  /**
   * Radius 0 hides the points of a line, and dot() overrides it in a dataset with a single finite
   * point. With no events Chart.js shows no tooltips and reacts to no hover. Skipping is off so
   * that each given label is drawn, and 'inner' keeps the first and last label inside the chart.
   */
  protected readonly options: ChartOptions = {
    elements: { point: { radius: 0 }, line: { borderWidth: 2.5 } },
    events: [],
    scales: { x: { ticks: { autoSkip: false, align: 'inner' } }, y: { display: false, beginAtZero: true } },
  };
  /**
   * An arrow function, because the template hands it over as a value and it must keep its `this`.
   */
  protected readonly format = (value: number) => this.numbers.formatNumber(value);

  /** Returns the month of a point. A year has one point for each month or for each week. */
  private monthOf(index: number, count: number): string {
    // Takes the middle of the point's share of a year with 365 days, and Date turns the day number
    // into a month. With 12 points, index 1 gives day 46, which is 15 February; with 52 points,
    // index 51 gives day 362, which is 28 December. The half step keeps a point away from the
    // border between two months.
    return formatDate(new Date(2001, 0, 1 + (365 * (index + 0.5)) / count), 'LLLL', this.locale);
  }

  /**
   * The arrays are copied because Chart.js attaches its own listener to the data it gets, which
   * fails on a frozen array. The current period comes first, so Chart.js draws it on top where the
   * lines cross.
   */
  private toChartData(labels: readonly string[]): ChartData {
    const { current, previous } = this.chartData();
    const [currentName, previousName] = this.names();
    return {
      labels: [...labels],
      datasets: [
        {
          label: currentName,
          data: [...current],
          borderColor: themeValue(this.document, 'secondary'),
          ...dot(current),
        },
        {
          label: previousName,
          data: [...previous],
          borderColor: themeValue(this.document, 'medium'),
          ...dot(previous),
        },
      ],
    };
  }
}
