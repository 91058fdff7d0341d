import type { SecurityDetails } from '../gateway';

/**
 * A point of a series. In the main and the compared series, `percentage` is the change since the start of the period.
 */
export interface ChartPoint {
  /** In milliseconds. */
  x: number;
  y: number;
  rate?: number;
  percentage?: number;
  /** A text after the value, shown when the customer points at it. */
  tooltipLabelAddition?: string;
  /** The label of the lowest or the highest point. */
  datalabel?: { value: number; position: 'top' | 'bottom' };
}

/** A line of a chart, or its marks for purchases and sales. */
export interface ChartSeries<T extends ChartPoint = ChartPoint> {
  /** The role of the line: "main", "compare", "sma:0", "sma:1", "buysell" or "aac". */
  label: string;
  name?: string;
  id?: string;
  data: T[];
  /** Series with a lower number are drawn on top. */
  order?: number;
  borderColor?: string;
  borderDash?: number[];
  borderWidth?: number;
  tension?: number;
  pointRadius?: number;
  pointBorderColor?: string;
  pointBackgroundColor?: string;
  pointBorderWidth?: number;
  /** A text after the value of each point. */
  tooltipLabelAddition?: string;
  /** The period of the main series. */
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

/** A selected point and its series. */
export interface HoveredPoint<T extends ChartPoint = ChartPoint> {
  dataset: ChartSeries<T>;
  raw: T;
}

/** The return of each period in percent. */
export type PeriodReturns = NonNullable<SecurityDetails['returnsByPeriod']>;
