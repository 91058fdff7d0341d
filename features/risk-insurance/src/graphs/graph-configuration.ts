import type { ChartData, ChartOptions } from 'chart.js';
import type { AnnotationOptions } from 'chartjs-plugin-annotation';

export type ChartDataset = ChartData<'bar', number[]>['datasets'][number];

/** Everything that is needed to draw a coverage graph. */
export interface GraphConfiguration {
  chartDatasets: ChartDataset[];
  chartOptions: ChartOptions<'bar'>;
  annotations: AnnotationOptions[];
  /**
   * The real values, for screen readers. The heights in `chartDatasets` can be wrong, because small columns are drawn
   * higher.
   */
  values: (readonly [name: string, value: string])[];
}

/** The width of the line below the columns, as a share of the graph's width. */
export enum GraphOffsetConstants {
  /** For a single graph. */
  BOTTOM_LINE_80_PERCENT_WIDTH = 0.8,
  /** For graphs side by side. */
  BOTTOM_LINE_FULL_WIDTH = 1,
}

/** CSS heights of the drawers that explain the graphs. */
export enum DrawerHeight {
  LARGE = '85dvh',
}
