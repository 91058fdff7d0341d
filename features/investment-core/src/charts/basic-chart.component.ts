import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { toDate, toDay } from '@tx-q7700/kit';
import { KitChart, type PointSelectEvent } from '@tx-q7700/kit/charts';
import type { ChartData, ChartOptions, Plugin } from 'chart.js';
import { merge } from 'chart.js/helpers';
import { extremesPlugin, formatTick, HoverPlugin, lastValuePlugin, valueAxis } from './chart-plugins';
import type { ChartPoint, ChartSeries } from './chart-series';
import { ChartUtilsService } from './chart-utils.service';

/**
 * A point for screen readers, with its day in Copenhagen as on the axis. The day is calculated on access, because only
 * few of thousands of points are read.
 */
class ReadablePoint {
  constructor(private readonly point: ChartPoint) {}

  get x(): number {
    return Number(toDate(toDay(new Date(this.point.x), 'copenhagen'), 'local'));
  }

  get y(): number {
    return this.point.y;
  }
}

/**
 * A line chart over time. The first series is the main one, whose points the customer can select with the pointer or
 * the arrow keys.
 */
@Component({
  selector: 'cx3-investment-basic-chart',
  imports: [KitChart, TranslatePipe],
  host: { '[style.--kit-chart-height]': 'height()', '(focusout)': 'leave()', '(touchcancel)': 'leave()' },
  template: `
    <kit-chart
      type="line"
      [attr.aria-label]="data()[0]?.name || ('chart.general.name' | translate)"
      [data]="chartData()"
      [readableData]="readableData()"
      [options]="options()"
      [plugins]="plugins"
      (pointSelect)="pointAt($event)"
    />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BasicChartComponent {
  private readonly chart = viewChild.required(KitChart);
  private readonly hover = new HoverPlugin(inject(ChartUtilsService));

  readonly data = input<readonly ChartSeries[]>([]);
  readonly customOptions = input<ChartOptions<'line'>>({});
  /** A number is a height in px. */
  readonly height = input('0', {
    transform: (height: number | string) => (typeof height === 'number' ? `${height}px` : height),
  });

  protected readonly plugins = [this.hover, lastValuePlugin, extremesPlugin] as Plugin[];
  protected readonly chartData = computed(() => ({ datasets: [...this.data()] }) as unknown as ChartData);
  /** Only the main series, because the others have points at other times. */
  protected readonly readableData = computed(() => {
    const [main] = this.data();
    const data = main?.data.map((point) => new ReadablePoint(point));
    return { datasets: main ? [{ label: main.name, data }] : [] } as ChartData;
  });
  protected readonly options = computed(() => {
    const own: ChartOptions<'line'> = {
      // Replaces the default click handler: the pointer's position is enough to select a point.
      onClick: () => {},
      scales: {
        y: {
          ...valueAxis,
          ticks: {
            callback(value, _, ticks) {
              return formatTick(this, Number(value), ticks);
            },
          },
        },
      },
    };
    return merge({}, [this.customOptions(), own]) as ChartOptions;
  });

  protected pointAt({ index }: PointSelectEvent): void {
    const chart = this.chart().chart();
    const point = this.data()[0]?.data[index];
    if (!chart || !point) return;
    this.hover.pointAt(chart, point.x);
    chart.render();
  }

  protected leave(): void {
    const chart = this.chart().chart();
    if (!chart) return;
    this.hover.leave(chart.options.plugins!.value!);
    chart.render();
  }
}
