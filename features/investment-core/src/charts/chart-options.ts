import type { ChartType, InteractionModeFunction } from 'chart.js';
import type {} from 'chartjs-plugin-zoom';
import type { HoveredPoint } from './chart-series';

/** The label with the latest value at the right edge of the chart. */
export interface LastValueOptions {
  /** The unit of this value and of the values at the axis, such as "%". */
  yAxisSuffix?: string;
}

/** The point that the customer selects with the pointer. */
export interface HoverOptions {
  backgroundColor?: string;
  marker?: { enabled?: boolean; color?: string };
  /** Fades the part of the chart after the selected point. */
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
    /** Finds the nearest purchase or sale above or below the pointer. */
    mark: InteractionModeFunction;
  }
}
