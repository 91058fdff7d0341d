import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitChart } from '@tx-q7700/kit/charts';
import type { ChartData, ChartOptions } from 'chart.js';
import type { GraphConfiguration } from './graph-configuration';

/** Draws a coverage graph, and passes its values to screen readers. */
@Component({
  selector: 'risk-insurance-graph',
  imports: [KitChart],
  styles: `
    /* Keeps the columns close together on a wide page. */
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
  /** The graph's name for screen readers. */
  readonly name = input.required<string>();

  protected readonly data = computed((): ChartData => {
    const { chartDatasets: datasets } = this.graphConfiguration();
    return { labels: datasets[0]?.data.map((_, column) => `${column}`), datasets };
  });
  protected readonly options = computed(() => this.graphConfiguration().chartOptions as ChartOptions);
  /** The values for screen readers. Each number is an index into `values`, and `valueOf` returns its text. */
  protected readonly readableData = computed((): ChartData => {
    const { values } = this.graphConfiguration();
    return { labels: values.map(([name]) => name), datasets: [{ data: values.map((_, place) => place) }] };
  });
  protected readonly valueOf = (place: number) => this.graphConfiguration().values[place]?.[1] ?? '';
}
