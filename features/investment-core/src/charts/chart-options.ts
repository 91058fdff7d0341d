import type { ChartType, InteractionModeFunction } from 'chart.js';
import type {} from 'chartjs-plugin-zoom';
import type { HoveredPoint } from './chart-series';

/** The latest value beside the chart. */
export interface LastValueOptions {
  backgroundColor?: string;
  /** Follows that value and those of the axis, such as "%". */
  yAxisSuffix?: string;
}

/** The point that the customer looks at. */
export interface HoverOptions {
  backgroundColor?: string;
  marker?: { enabled?: boolean; color?: string };
  /** What came after that point steps back. */
  development?: { enabled?: boolean };
  onHoverCallback?: (points: HoveredPoint[]) => void;
  onBlurCallback?: () => void;
}

declare module 'chart.js' {
  // eslint-disable-next-line @typescript-eslint/no-unused-vars
  interface PluginOptionsByType<TType extends ChartType> {
    labels?: LastValueOptions;
    value?: HoverOptions;
  }

  interface InteractionModeMap {
    /** The nearest mark of a purchase or sale that the pointer is over or under. */
    mark: InteractionModeFunction;
  }
}
