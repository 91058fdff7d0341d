import { ChangeDetectionStrategy, Component, input, type InputSignal, output, signal } from '@angular/core';
import type { Chart, ChartData, ChartOptions, ChartType, Plugin } from 'chart.js';
import type { AnnotationOptions } from 'chartjs-plugin-annotation';

export interface PointSelectEvent {
  datasetIndex: number;
  index: number;
}

/** A chart in the look of the theme; `aria-label` describes it. */
@Component({
  selector: 'kit-chart',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-chart', role: 'img', '[style.--kit-chart-height]': 'height()' },
  template: `<canvas></canvas>`,
})
export class KitChart {
  readonly type = input<ChartType>('bar');
  readonly data = input.required<ChartData>();
  readonly options: InputSignal<ChartOptions | undefined> = input<ChartOptions>();
  readonly annotations = input<readonly AnnotationOptions[]>([]);
  readonly plugins: InputSignal<readonly Plugin[]> = input<readonly Plugin[]>([]);
  /** A CSS length. */
  readonly height = input<string>();
  readonly pointSelect = output<PointSelectEvent>();
  private readonly instance = signal<Chart | undefined>(undefined);
  readonly chart = this.instance.asReadonly();
}
