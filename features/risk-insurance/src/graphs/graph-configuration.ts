import type { ChartData, ChartOptions } from 'chart.js';
import type { AnnotationOptions } from 'chartjs-plugin-annotation';

export type ChartDataset = ChartData<'bar', number[]>['datasets'][number];

/** All that a coverage graph is drawn from. */
export interface GraphConfiguration {
  chartDatasets: ChartDataset[];
  chartOptions: ChartOptions<'bar'>;
  annotations: AnnotationOptions[];
  /** What the graph tells, a name and a value each, for those who don't see it: small columns are drawn too tall. */
  values: (readonly [name: string, value: string])[];
}

/** How much of the graph's width the line under its columns takes. */
export enum GraphOffsetConstants {
  /** Fits a graph that stands by itself. */
  BOTTOM_LINE_80_PERCENT_WIDTH = 0.8,
  /** Fits a graph beside another one. */
  BOTTOM_LINE_FULL_WIDTH = 1,
}

/** Heights of the drawers that explain the graphs, as CSS lengths. */
export enum DrawerHeight {
  LARGE = '85dvh',
}
