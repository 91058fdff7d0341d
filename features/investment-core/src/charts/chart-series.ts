import type { SecurityDetails } from '../gateway';

/** A point of a series; the main and the compared ones also tell how far they have come. */
export interface ChartPoint {
  /** Milliseconds. */
  x: number;
  y: number;
  rate?: number;
  percentage?: number;
  /** Follows the value where the customer points at it. */
  tooltipLabelAddition?: string;
  /** Has the lowest and the highest point of a line say its value. */
  datalabel?: { value: number; position: 'top' | 'bottom' };
}

/** A line or the marks of a chart. */
export interface ChartSeries<T extends ChartPoint = ChartPoint> {
  /** The role of the line: "main", "compare", "sma:0", "sma:1", "buysell" or "aac". */
  label: string;
  name?: string;
  id?: string;
  data: T[];
  /** A lower one is drawn above a higher one. */
  order?: number;
  borderColor?: string;
  borderDash?: number[];
  borderWidth?: number;
  tension?: number;
  pointRadius?: number;
  pointBorderColor?: string;
  pointBackgroundColor?: string;
  pointBorderWidth?: number;
  /** That of all its points. */
  tooltipLabelAddition?: string;
  /** What the main series is about. */
  period?: string;
  periodStart?: number;
  periodEnd?: number;
}

export interface ChartLegend {
  id: string;
  name: string;
  color: string;
  stroke: 'solid' | 'dashed';
  backgroundColor?: string;
  initialValue?: number;
}

/** What the customer points at: one point of each series. */
export interface HoveredPoint<T extends ChartPoint = ChartPoint> {
  dataset: ChartSeries<T>;
  raw: T;
}

/** In percent. */
export type PeriodReturns = NonNullable<SecurityDetails['returnsByPeriod']>;
