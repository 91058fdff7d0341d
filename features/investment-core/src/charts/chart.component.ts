/*
 * Shows a chart, or in its place an error, a placeholder or an empty state, depending on the error
 * flag, the points of the first series and the loading flag, tested in that order. While new data
 * loads, the old chart stays visible in the overlay. The options are merged from cached static
 * ones, the tooltips for the period, a time axis that follows the visible range, and the caller's
 * own options, which win. Hovering passes from the callbacks in the static options straight to the
 * outputs.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DOCUMENT,
  inject,
  input,
  LOCALE_ID,
  output,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitFailed, KitLoadingOverlay, KitPlaceholder, themeValue } from '@tx-q7700/kit';
import type { ChartOptions, Scale, TimeScaleOptions } from 'chart.js';
import { merge } from 'chart.js/helpers';
import { StockChartPeriod } from '../gateway';
import { BasicChartComponent } from './basic-chart.component';
import type { ChartSeries, HoveredPoint } from './chart-series';
import { ChartUtilsService, DATASET_COLORS, type DateKind } from './chart-utils.service';

const DAY = 86_400_000;
/** The format of the time axis, by the maximum number of visible days. */
const TIME_AXES: readonly { days: number; minUnit: 'hour' | 'day' | 'month' | 'year'; kind: DateKind }[] = [
  { days: 1, minUnit: 'hour', kind: 'hour' },
  { days: 100, minUnit: 'day', kind: 'day' },
  { days: 800, minUnit: 'month', kind: 'quarter' },
  { days: Infinity, minUnit: 'year', kind: 'year' },
];

/** A chart of prices or returns, with the series that they are compared with. */
@Component({
  selector: 'cx3-chart',
  imports: [BasicChartComponent, KitButton, KitEmptyState, KitFailed, KitLoadingOverlay, KitPlaceholder, TranslatePipe],
  template: `
    @if (chartError()) {
      <kit-failed
        [title]="'chart.error-title' | translate"
        [subtitle]="'chart.error-message' | translate"
        [busy]="isLoadingChartData()"
        (retry)="retried.emit()"
      />
    } @else if (hasPoints()) {
      <kit-loading-overlay [isLoading]="isLoadingChartData()" [showBackdrop]="false">
        <cx3-investment-basic-chart height="16rem" [data]="chartData()" [customOptions]="chartOptions()" />
      </kit-loading-overlay>
    } @else if (isLoadingChartData()) {
      <kit-placeholder shape="chart" />
    } @else {
      <kit-empty-state iconName="investment" [title]="'chart.empty-title' | translate">
        @if (period() !== all) {
          <button kitButton attentionLevel="3" (click)="periodChanged.emit(all)">
            {{ 'chart.empty-show-all' | translate }}
          </button>
        }
      </kit-empty-state>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartComponent {
  private readonly utils = inject(ChartUtilsService);
  private readonly document = inject(DOCUMENT);
  private readonly locale = inject(LOCALE_ID);

  readonly chartData = input<readonly ChartSeries[]>([]);
  readonly period = input<StockChartPeriod | null>();
  readonly isLoadingChartData = input(false, { transform: booleanAttribute });
  readonly chartError = input(false, { transform: booleanAttribute });
  /** These options overwrite the default ones. */
  readonly options = input<ChartOptions<'line'>>();
  readonly inCard = input(false, { transform: booleanAttribute });
  /** Emits outside Angular's zone, like `chartBlur`. */
  readonly chartHover = output<readonly HoveredPoint[]>();
  readonly chartBlur = output();
  /** Emits when the customer presses the button to show all prices, because the period has none. */
  readonly periodChanged = output<StockChartPeriod>();

  readonly retried = output();

  protected readonly all = StockChartPeriod.All;
  /**
   * The main series comes first in the list and decides alone: without points in it no chart is
   * drawn, even if other series have some.
   */
  protected readonly hasPoints = computed(() => !!this.chartData()[0]?.data.length);
  /** Cached, because reading the theme makes the browser calculate the styles of the whole page. */
  private readonly staticOptions = computed(() => {
    // The fixed colours apply when the theme gives no value.
    const background = this.inCard()
      ? themeValue(this.document, 'surface') || DATASET_COLORS.backgroundCard
      : themeValue(this.document, 'background-color') || DATASET_COLORS.background;
    return this.utils.staticOptions(
      this.locale,
      this.document,
      background,
      (points) => this.chartHover.emit(points),
      () => this.chartBlur.emit(),
    );
  });
  protected readonly chartOptions = computed(() => {
    // Uses the new period only after its data has been loaded.
    const period = this.chartData() && untracked(this.period);
    // `merge` copies into the new object, so the cached options stay unchanged. Later entries win,
    // field by field: the callbacks for tooltips fill the empty object in the static options.
    return merge({}, [
      this.staticOptions(),
      this.utils.dynamicOptions(undefined, this.locale, period ?? this.all),
      { scales: { x: this.timeAxis() } },
      this.options() ?? {},
    ]) as ChartOptions<'line'>;
  });

  private timeAxis() {
    // Taken out here, because `this` is the axis in the callback for the ticks.
    const { utils, locale } = this;
    // Takes the first row that is long enough: 30 visible days give `day`, and 365 give `quarter`.
    // The last row has no upper limit, so any numeric range finds one.
    const formatOf = ({ min, max }: Scale) => TIME_AXES.find(({ days }) => max - min <= days * DAY)!;
    return {
      // Runs after the limits of the axis are known and before the ticks are built, so that the
      // unit fits the current zoom. Set later, it wouldn't affect these ticks.
      afterDataLimits(axis: Scale) {
        (axis.options as TimeScaleOptions).time.minUnit = formatOf(axis).minUnit;
      },
      ticks: {
        callback(this: Scale, time: number) {
          return utils.getTimeConfig(time, formatOf(this).kind, locale);
        },
      },
    };
  }
}
