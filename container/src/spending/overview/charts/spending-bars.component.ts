import { ChangeDetectionStrategy, Component, computed, DOCUMENT, inject, input, output } from '@angular/core';
import { FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { KitLacking } from '@tx-q7700/kit';
import { barMarks, barShape, barTicks, KitChart } from '@tx-q7700/kit/charts';
import type { ChartData, ChartOptions } from 'chart.js';

export interface SpendingBars {
  /** The names of the months or years. A name with several lines is an array. */
  readonly labels: readonly (string | readonly string[])[];
  readonly series: readonly { readonly color: string; readonly heights: readonly number[] }[];
  readonly isStacked: boolean;
  /** The real sums for screen readers, because small bars are higher than their sums. */
  readonly sums: readonly { readonly label: string; readonly values: readonly number[] }[];
  /** Set if nothing was spent: then all bars have this lowest height. */
  readonly onlyHeight?: number;
  readonly average?: number;
  /** The index of the selected bar; -1 for none. */
  readonly chosen: number;
}

/** A bar chart of spending by month or year, in which one bar can be selected. */
@Component({
  selector: 'tmq-spending-bars',
  imports: [KitChart, KitLacking],
  template: `
    <kit-chart
      height="11rem"
      [attr.aria-label]="name()"
      [data]="chartData()"
      [readableData]="readableData()"
      [options]="options()"
      [annotations]="annotations()"
      [selectedIndex]="bars().chosen < 0 ? undefined : bars().chosen"
      [valueFormat]="format"
      (pointSelect)="indexSelected.emit($event.index)"
    />
    <kit-lacking [names]="lacking()" />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingBarsComponent {
  private readonly document = inject(DOCUMENT);
  private readonly numbers = inject(FormatNumberService);

  readonly name = input.required<string>();
  readonly bars = input.required<SpendingBars>();
  readonly indexSelected = output<number>();

  protected readonly format = (value: number) => this.numbers.formatNumber(value);
  protected readonly chartData = computed((): ChartData => {
    const { labels, series, isStacked } = this.bars();
    return {
      labels: [...labels],
      datasets: series.map(({ color, heights }) => ({
        ...barShape,
        data: [...heights],
        backgroundColor: color,
        ...(isStacked && { borderRadius: 0 }),
      })),
    };
  });
  protected readonly readableData = computed((): ChartData => {
    const { labels, sums } = this.bars();
    return { labels: [...labels], datasets: sums.map(({ label, values }) => ({ label, data: [...values] })) };
  });
  /** The names of the months or years whose sum is unknown. They are listed, because they have small bars as well. */
  protected readonly lacking = computed(() => {
    const { labels, sums } = this.bars();
    return labels.flatMap((label, index) => (Number.isNaN(sums[0].values[index]) ? [label].flat().join(' ') : []));
  });
  protected readonly options = computed((): ChartOptions => {
    const { chosen, isStacked: stacked, onlyHeight, series } = this.bars();
    const lowest = Math.min(0, ...series.flatMap(({ heights }) => heights));
    return {
      scales: {
        x: { stacked, ticks: { ...barTicks(this.document, chosen), maxTicksLimit: 13 } },
        y: { stacked, display: false, min: lowest, max: onlyHeight && 100 * onlyHeight },
      },
    };
  });
  protected readonly annotations = computed(() => {
    const { average = 0, chosen } = this.bars();
    return barMarks(this.document, chosen, Math.max(average, 0));
  });
}
