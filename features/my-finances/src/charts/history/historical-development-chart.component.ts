/*
 * Turns the history in the store into labels, lines and options for `kit-chart`. The signals form
 * a chain: the stored points are sorted into days, and the days yield the dates, the datasets and
 * the time span that decides the date format. The total is the first line, followed by the checked
 * categories if the feature toggle is on. Selecting a point by keyboard goes the other way, from
 * the kit's event straight to the Chart.js instance.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountService, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { KitChart, type PointSelectEvent } from '@tx-q7700/kit/charts';
import type { ChartData, ChartOptions, Plugin } from 'chart.js';
import { selectWealthState } from '../../contract';
import { getChartTitleKey } from '../../graph/category-amounts';
import { HistoricalChartOptionsService } from './historical-chart-options.service';
import { markerPlugin, YStepSizePlugin } from './historical-chart-plugins';
import { lineOf, sortByDate } from './historical-lines';

/** Draws the total wealth of the current view over time, and a line for each category that the customer has chosen. */
@Component({
  selector: 'my-finances-historical-development-chart',
  imports: [KitChart, TranslatePipe],
  template: `
    <kit-chart
      type="line"
      height="300px"
      [attr.aria-label]="'wealth.my-finances.overview.charts.historical-development.title' | translate"
      [data]="data()"
      [options]="options()"
      [plugins]="plugins"
      [valueFormat]="valueFormat"
      (pointSelect)="pointAt($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoricalDevelopmentChartComponent {
  private readonly amounts = inject(AmountService);
  private readonly format = inject(HistoricalChartOptionsService);
  private readonly translate = inject(TranslateService);
  private readonly state = inject(Store).selectSignal(selectWealthState);
  /**
   * Until the toggle has answered, only the total is drawn.
   */
  private readonly byCategory = toSignal(
    inject(FeatureTogglingService).isFeatureEnabled('wea.historical-development-by-category'),
    { initialValue: false },
  );
  private readonly chart = viewChild.required(KitChart);

  readonly animateIn = input(true);
  /**
   * Also puts the legend below the chart instead of above it.
   */
  readonly inCard = input(true);

  protected readonly plugins = [YStepSizePlugin, markerPlugin] as Plugin[];
  /**
   * An arrow function, so that `this` still works when `kit-chart` calls it.
   */
  protected readonly valueFormat = (amount: number) =>
    this.amounts.formatAmount({ amount, currencyCode: 'DKK' }, { digitsInfo: '1.0-0' });

  private readonly dataPoints = computed(() => this.state().historical.dataForCurrentView);
  /**
   * The empty list covers both a toggle that is off and a missing `checkedGraphs`.
   */
  private readonly checkedGraphs = computed(() => (this.byCategory() && this.state().checkedGraphs) || []);
  /**
   * Labels and lines both derive from this one list, so index 5 is the same day in each of them.
   */
  private readonly days = computed(() => sortByDate(this.dataPoints() ?? []));
  private readonly dates = computed(() => this.days().map(({ dateTime }) => dateTime));
  /**
   * `undefined` stands for the total, because `lineOf` without a category adds up all of them. Two
   * checked categories therefore give three lines. `x` is the date in milliseconds, the same
   * number as in `labels`.
   */
  private readonly datasets = computed(() =>
    [undefined, ...this.checkedGraphs()].map((category) => ({
      label: this.translate.instant(
        category ? getChartTitleKey(category) : 'wealth.my-finances.overview.total',
      ) as string,
      data: lineOf(this.days(), category).map((point) => ({ ...point, x: +point.dateTime, y: point.sumValue })),
    })),
  );
  protected readonly data = computed((): ChartData => ({
    labels: this.dates().map(Number),
    datasets: this.datasets(),
  }));
  /**
   * A history from 1 to 31 January spans 30 days and gets `d MMM` and `day`. Without dates, both
   * ends become `NaN`, which leads to the same choice. Checked categories aren't read here, so
   * checking one changes the data but not the options.
   */
  protected readonly options = computed(() => {
    const [first, last] = [this.dates()[0], this.dates().at(-1)].map(Number);
    const span = last! - first!;
    const [dateFormat, unit] = [this.format.getDateFormat(span), this.format.getDateUnit(span)];
    return this.format.chartOptions(this.animateIn(), this.inCard(), dateFormat, unit) as ChartOptions;
  });

  /** Highlights a point that was selected with the arrow keys, as the pointer does. */
  protected pointAt({ index }: PointSelectEvent): void {
    // The outer call returns the kit's component, the inner one its Chart.js instance, which may
    // not exist yet.
    const chart = this.chart().chart();
    if (!chart) return;
    // One entry per line with the same index, which is valid since `lineOf` returns a point for
    // each day.
    const points = this.datasets().map((_, datasetIndex) => ({ datasetIndex, index }));
    // `markerPlugin` reads these elements to place its dashed line. The tooltip keeps its own list
    // and has to be told separately.
    chart.setActiveElements(points);
    chart.tooltip?.setActiveElements(points, { x: 0, y: 0 });
    // The mode `none` redraws without animation.
    chart.update('none');
  }
}
