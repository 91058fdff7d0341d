/*
 * Draws one bar per yearly amount and highlights the selected one. The component holds no
 * selection itself: a selected bar emits its index, and the highlight moves once the parent passes
 * a new `selectedIndex`. Parents use `findYear` to turn their remembered year into that index,
 * which gives -1 for an empty list.
 */
import { ChangeDetectionStrategy, Component, computed, DOCUMENT, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { themeValue } from '@tx-q7700/kit';
import { KitChart } from '@tx-q7700/kit/charts';
import type { ChartData, ChartOptions } from 'chart.js';
import { MISSING } from '../kit';
import { FormattingService } from '../shell';

/** Returns the position of the year that the customer has chosen, or of the latest one if the chosen one is missing. */
export const findYear = (years: readonly string[], chosen: string | undefined): number =>
  chosen !== undefined && years.includes(chosen) ? years.indexOf(chosen) : years.length - 1;

/** A chart with one bar per year, of which one is selected. */
@Component({
  selector: 'cx3-investment-return-chart',
  imports: [KitChart, TranslatePipe],
  template: `
    <kit-chart
      height="10rem"
      [attr.aria-label]="'investment.return-chart-section.title' | translate"
      [data]="chartData()"
      [options]="options"
      [valueFormat]="format"
      (pointSelect)="selectedIndexChange.emit($event.index)"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YearlyReturnChartComponent {
  private readonly document = inject(DOCUMENT);
  private readonly formatting = inject(FormattingService);

  readonly data = input<readonly number[]>([]);
  readonly dataLabels = input<readonly string[]>([]);
  /**
   * The default matches no bar, so all bars get the same colour.
   */
  readonly selectedIndex = input(-1);
  readonly selectedIndexChange = output<number>();

  /**
   * An arrow function keeps `this` when the chart calls it. The axis ticks use it too, so values
   * and axis read alike.
   */
  protected readonly format = (value: number) => this.formatting.getFormattedAmount(value) ?? MISSING;
  protected readonly chartData = computed((): ChartData => {
    const [chosen, other] = ['chart-1', 'semi-light-shade'].map((name) => themeValue(this.document, name));
    // With three amounts and index 1 the colours are other, chosen, other.
    const backgroundColor = this.data().map((_, index) =>
      index === this.selectedIndex() ? chosen : other,
    ) as string[];
    // The inputs are readonly, so the chart gets arrays of its own.
    return {
      labels: [...this.dataLabels()],
      datasets: [{ data: [...this.data()], backgroundColor, borderRadius: 4, maxBarThickness: 48 }],
    };
  });
  /**
   * Built once per component, so the grid colour is read at creation. An empty theme value becomes
   * undefined, which leaves the colour to the chart library's default.
   */
  protected readonly options: ChartOptions = {
    scales: {
      y: {
        position: 'right',
        grid: { display: true, drawTicks: false, color: themeValue(this.document, 'line') || undefined },
        ticks: { maxTicksLimit: 4, callback: (value) => this.format(Number(value)) },
      },
    },
  };
}
