import {
  Chart,
  type FontSpec,
  Interaction,
  type InteractionModeFunction,
  Legend,
  type LinearScaleOptions,
  type Plugin,
  type Scale,
  Tooltip,
} from 'chart.js';
import type { HistoricalPoint } from './historical-lines';

Chart.register(Legend, Tooltip);

/** Selects the points of all lines at the nearest date, however far above or below them the pointer is. */
const viaMode: InteractionModeFunction = (chart, event, options, useFinalPosition) =>
  Interaction.modes.index(chart, event, { ...options, axis: 'x', intersect: false }, useFinalPosition);
Object.assign(Interaction.modes, { viaMode });

const MOST_DATES = 4;
/** The width of a date on the axis, with the space around it, as a multiple of the font size. */
const DATE_WIDTH = 6;

/** Keeps as many dates as fit, evenly spread, including the first and the last one. */
export function thinOutDates(axis: Pick<Scale, 'ticks' | 'width' | 'chart'>): void {
  const { ticks, width, chart } = axis;
  const fitting = Math.floor(width / (DATE_WIDTH * (chart.options.font as FontSpec).size));
  const count = Math.min(Math.max(fitting, 2), MOST_DATES, ticks.length);
  const step = (ticks.length - 1) / (count - 1 || 1);
  axis.ticks = Array.from({ length: count }, (_, index) => ticks[Math.round(index * step)]!);
}

const MOST_TICKS = 20;

/**
 * The step of the value axis: 0.1, 0.5, 1, 5, 10 … It is chosen so that at most five steps cover all values except
 * zeros.
 */
export function stepOf(values: readonly number[]): number {
  const counted = values.filter(Boolean);
  const wanted = counted.length ? (Math.max(...counted) * 100 - Math.min(...counted) * 100) / 5 : 0;
  if (!wanted) return 0.1;
  let step = 0.01;
  for (let factor = 5; step < wanted; factor = 10 / factor) step *= factor;
  return step / 100;
}

/** Sets the step of the value axis before each drawing. */
export const YStepSizePlugin: Plugin<'line'> = {
  id: 'yStepSize',
  beforeElementsUpdate(chart) {
    const points = chart.data.datasets.flatMap(({ data }) => data as unknown as HistoricalPoint[]);
    const values = points.map(({ sumValue }) => sumValue);
    const [lowest, highest] = [Math.min(...values), Math.max(...values)];
    // If all values are equal, the axis covers about a tenth of the value.
    const length = highest - lowest || Math.abs(highest) / 10 || 2;
    const step = stepOf(values);
    if (length / step < MOST_TICKS) (chart.scales['y']!.options as LinearScaleOptions).ticks.stepSize = step;
  },
};

interface MarkerOptions {
  marker?: { enabled: boolean; color: string };
}

/** Draws a dashed line at the date that the customer points at. */
export const markerPlugin: Plugin<'line', MarkerOptions> = {
  id: 'value',
  beforeDatasetsDraw(chart, _, { marker }) {
    const [active] = chart.getActiveElements();
    if (!active || !marker?.enabled) return;
    const { ctx, chartArea } = chart;
    ctx.save();
    ctx.strokeStyle = marker.color;
    ctx.setLineDash([2, 4]);
    ctx.beginPath();
    ctx.moveTo(active.element.x, chartArea.top);
    ctx.lineTo(active.element.x, chartArea.bottom);
    ctx.stroke();
    ctx.restore();
  },
};
