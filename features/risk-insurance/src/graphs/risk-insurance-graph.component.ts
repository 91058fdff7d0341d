import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitChart } from '@tx-q7700/kit/charts';
import type { ChartData, ChartOptions } from 'chart.js';
import type { GraphConfiguration } from './graph-configuration';

/** Draws a coverage graph, and says its values to those who don't see it. */
@Component({
  selector: 'risk-insurance-graph',
  imports: [KitChart],
  styles: `
    /* On a wide page the columns stay side by side. */
    :host {
      display: block;
      max-width: 32rem;
      margin-inline: auto;
    }
  `,
  template: `
    <kit-chart
      [attr.aria-label]="name()"
      [data]="data()"
      [readableData]="readableData()"
      [options]="options()"
      [annotations]="graphConfiguration().annotations"
      [valueFormat]="valueOf"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RiskInsuranceGraphComponent {
  readonly graphConfiguration = input.required<GraphConfiguration>();
  /** Screen readers call the graph so. */
  readonly name = input.required<string>();

  protected readonly data = computed((): ChartData => {
    const { chartDatasets: datasets } = this.graphConfiguration();
    return { labels: datasets[0]?.data.map((_, column) => `${column}`), datasets };
  });
  protected readonly options = computed(() => this.graphConfiguration().chartOptions as ChartOptions);
  /** Each value is its place in the list: the texts hold more than the heights. */
  protected readonly readableData = computed((): ChartData => {
    const { values } = this.graphConfiguration();
    return { labels: values.map(([name]) => name), datasets: [{ data: values.map((_, place) => place) }] };
  });
  protected readonly valueOf = (place: number) => this.graphConfiguration().values[place]?.[1] ?? '';
}
