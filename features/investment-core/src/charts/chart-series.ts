import type { SecurityDetails } from '../shared';

/** A point of a series; the main and the compared ones also tell how far they have come. */
export interface ChartPoint {
  /** Milliseconds. */
  x: number;
  y: number;
  rate?: number;
  percentage?: number;
  tooltipLabelAddition?: string;
}

/** A line or the marks of a chart. */
export interface ChartSeries<T extends ChartPoint = ChartPoint> {
  /** Its role: "main", "compare", "sma:0", "sma:1", "buysell" or "aac". */
  label: string;
  name?: string;
  id?: string;
  data: T[];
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
