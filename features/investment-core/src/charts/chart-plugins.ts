/*
 * Adds to Chart.js what the line charts draw and measure themselves: the steps and texts of the
 * value axis, labels for the extremes and the latest value, and the marker of the selected point.
 * The axis hooks run first, setting the range and reserving width; the plugins then draw on top of
 * the finished lines. Both sides use the same helpers for text, font and zoom, so that the
 * reserved space fits what is drawn. `HoverPlugin` is the only part with state.
 */
import {
  Chart,
  Decimation,
  type Defaults,
  type FontSpec,
  Interaction,
  type LinearScaleOptions,
  type Plugin,
  type Scale,
  Tooltip,
} from 'chart.js';
import { addRoundedRectPath, toFont, toTRBLCorners } from 'chart.js/helpers';
import type { HoverOptions, LastValueOptions } from './chart-options';
import type { ChartPoint, ChartSeries, HoveredPoint } from './chart-series';
import { type ChartUtilsService, DATASET_COLORS, formatValue, SHOW_TOOLTIP_FOR_DATASETS } from './chart-utils.service';

// Chart.js runs these built-in plugins only once they are registered. This and the `mark` mode
// apply to all charts on the page.
Chart.register(Decimation, Tooltip);
// Only the horizontal position counts, so a mark is found at any height. Of several marks under
// the pointer, the one whose centre is nearest wins.
Interaction.modes.mark = (chart, { x }) => {
  const marks = chart
    .getSortedVisibleDatasetMetas()
    .filter(({ index }) => SHOW_TOOLTIP_FOR_DATASETS.includes(seriesOf(chart)[index]!.label))
    .flatMap(({ index: datasetIndex, data }) => data.map((element, index) => ({ element, datasetIndex, index })))
    .filter(({ element }) => (element as unknown as { inXRange(x: number): boolean }).inXRange(x!))
    .sort((one, other) => Math.abs(one.element.x - x!) - Math.abs(other.element.x - x!));
  return marks.slice(0, 1);
};

const MAX_DECIMALS = 2;

/** The distance between two values on the axis, for the given range: 0.1, 0.5, 1, 5, 10 … */
export function stepOf(lowest: number, highest: number): number {
  // Aims at about five steps, calculated in hundredths: 100 to 112 gives 1200 / 5 = 240.
  const wanted = (highest * 100 - lowest * 100) / 5;
  // Without this, a flat line would get a step of 0.0001.
  if (!Number.isFinite(wanted) || wanted <= 0) return 0.1;
  let step = 0.01;
  // The factor alternates between 5 and 2, which gives 0.01, 0.05, 0.1, 0.5, 1 and so on. For 240
  // the loop stops at 500, so the step is 5.
  for (let factor = 5; step < wanted; factor = 10 / factor) step *= factor;
  return step / 100;
}

/**
 * Formats a value of the axis. All values have the same number of decimals. Returns an empty text if the label of the
 * latest value needs the space.
 */
export function formatTick(axis: Scale, value: number, ticks: readonly { value: number }[]): string {
  const { chart, min, max } = axis;
  const latest = latestOf(chart);
  // On an axis from 100 to 112 with a latest value of 105, values less than 1.2 away are hidden.
  // While zoomed, `lastValuePlugin` draws no label, so nothing has to give way.
  if (latest && !isZoomed(chart) && Math.abs(latest.y - value) < (max - min) * 0.1) return '';
  const decimals = latest ? Math.max(...[...ticks.map((tick) => tick.value), latest.y].map(decimalsOf)) : 0;
  return formatValue(value, localeOf(chart), `1.${decimals}-${decimals}`) + suffixOf(chart);
}

/**
 * The limit also cuts off rounding noise such as 0.30000000000000004, which counts as 2 decimals.
 */
const decimalsOf = (value: number) => Math.min(String(value).split('.')[1]?.length ?? 0, MAX_DECIMALS);

/** Options of the value axis: sets the step, and reserves space for the label of the latest value. */
export const valueAxis = {
  afterDataLimits(axis: Scale): void {
    // For values from 100 to 112, the axis starts at 98.2. For 1 to 21 it starts at 0 and not at
    // -2, because the extra space never makes an axis negative when the values aren't.
    const { min, max } = axis.getMinMax(false);
    const step = stepOf(min, max);
    // A flat line at 100 gets an axis from 99.8 to 100.2, since a range of zero has no height to
    // draw in.
    if (min === max) Object.assign(axis, { min: min - 2 * step, max: max + 2 * step });
    // Leaves space for the label below the lowest point.
    else axis.min = Math.max(min - (max - min) * 0.15, min < 0 ? -Infinity : 0);
    // Has to happen in this hook, because Chart.js builds the ticks after it.
    (axis.options as LinearScaleOptions).ticks.stepSize = step;
  },
  afterFit(axis: Scale): void {
    const { ctx } = axis.chart;
    ctx.save();
    ctx.font = fontOf(axis.chart);
    // The latest value can be wider than every tick. The 6 px cover the gap of 3 px before the
    // label and as much after it.
    axis.width = Math.max(axis.width, ctx.measureText(latestTextOf(axis.chart)).width + 6);
    ctx.restore();
  },
};

/**
 * A lower limit on the time axis counts as zoom, so a chart whose own options set one loses these
 * labels too.
 */
const isZoomed = (chart: Chart): boolean => chart.options.scales?.['x']?.min !== undefined;

/** Draws labels with the lowest and the highest value of the main line. */
export const extremesPlugin: Plugin<'line'> = {
  id: 'extremes',
  afterDatasetsDraw(chart) {
    if (isZoomed(chart)) return;
    const { ctx, chartArea } = chart;
    const { size } = toFont(chart.options.scales!['x']!.ticks!.font as Partial<FontSpec>);
    const { x: times, y: values } = chart.scales;
    ctx.save();
    ctx.font = toFont({ ...(chart.options.font as Defaults['font']), size }).string;
    ctx.textAlign = 'center';
    ctx.textBaseline = 'middle';
    // Goes through all points, because the reduction of long lines could have removed one that
    // carries a label.
    for (const { x: time, y: value, datalabel } of pointsOf(seriesOf(chart)[0])) {
      if (!datalabel) continue;
      const text = formatValue(datalabel.value, localeOf(chart), '1.2-2');
      const [width, height] = [ctx.measureText(text).width + 10, size + 11];
      // Keeps the label inside the chart, so that it doesn't cover the axis.
      const x = Math.min(Math.max(times!.getPixelForValue(time), width / 2), chartArea.right - width / 2);
      // Pixels count downwards, so -1 moves the label up. With a font size of 10, the height is 21
      // and the centre lies 15.5 px from the point, which leaves a gap of 5 px.
      const y = values!.getPixelForValue(value) + (datalabel.position === 'top' ? -1 : 1) * (height / 2 + 5);
      ctx.fillStyle = DATASET_COLORS.main;
      ctx.beginPath();
      addRoundedRectPath(ctx, { x: x - width / 2, y: y - height / 2, w: width, h: height, radius: toTRBLCorners(3) });
      ctx.fill();
      ctx.fillStyle = 'white';
      ctx.fillText(text, x, y);
    }
    ctx.restore();
  },
};

/** Draws the latest value at the end of the line. `formatTick` leaves space for it. */
export const lastValuePlugin: Plugin<'line', LastValueOptions> = {
  id: 'labels',
  afterDatasetsDraw(chart) {
    // The position comes from the last drawn element, the text from the last point of the complete
    // data.
    const end = chart.getDatasetMeta(0).data.at(-1);
    if (!end || isZoomed(chart)) return;
    const { ctx, chartArea } = chart;
    ctx.save();
    ctx.fillStyle = 'black';
    ctx.font = fontOf(chart);
    ctx.textAlign = 'left';
    ctx.fillText(latestTextOf(chart), chartArea.right + 3, end.y + 3);
    ctx.restore();
  },
};

/** Reports the points at the pointer's position, and marks them. Each chart needs its own instance. */
export class HoverPlugin implements Plugin<'line', HoverOptions> {
  readonly id = 'value';
  /**
   * The point of the main series that was last reported, or undefined while none is selected.
   */
  private point: ChartPoint | undefined;

  constructor(private readonly utils: ChartUtilsService) {}

  afterEvent(
    chart: Chart,
    args: Parameters<NonNullable<Plugin<'line'>['afterEvent']>>[1],
    options: HoverOptions,
  ): void {
    const { event, inChartArea } = args;
    // A `touchend` can lie inside the chart, but still ends the selection.
    const isOver = inChartArea && event.x !== null && !['mouseout', 'touchend'].includes(event.type);
    const previous = this.point;
    if (isOver) this.pointAt(chart, chart.scales['x']!.getValueForPixel(event.x!)!, options);
    else this.leave(options);
    // Makes Chart.js draw again. Moves that stay nearest to the same point leave the object
    // untouched and cost no redraw.
    if (this.point !== previous) args.changed = true;
  }

  /** If the period has changed, the selected point no longer exists. */
  afterUpdate(chart: Chart, _: unknown, options: HoverOptions): void {
    if (this.utils.trackChangesOfPeriods(chart, this.id).changed) this.leave(options);
  }

  /**
   * Also called from outside an event, as for the arrow keys. The options then come from the
   * chart, and the caller has to render it.
   */
  pointAt(chart: Chart, time: number, { onHoverCallback } = chart.options.plugins!.value!): void {
    const [main, ...others] = seriesOf(chart);
    const raw = nearest(main!, time);
    if (!raw || raw.x === this.point?.x) return;
    this.point = raw;
    const axis = chart.scales['x']!;
    const reach = chart.options.elements!.point!.hitRadius as number;
    const points = others.flatMap((dataset): HoveredPoint[] => {
      const other = nearest(dataset, raw.x);
      // Measured in pixels from the main point and not from the pointer, so a series with no point
      // close to that time is left out.
      const isNear = other && Math.abs(axis.getPixelForValue(other.x) - axis.getPixelForValue(raw.x)) <= reach;
      return isNear ? [{ dataset, raw: other }] : [];
    });
    onHoverCallback?.([{ dataset: main!, raw }, ...points]);
  }

  /**
   * The check keeps `onBlurCallback` from running again for each event outside the chart.
   */
  leave({ onBlurCallback }: HoverOptions): void {
    if (!this.point) return;
    this.point = undefined;
    onBlurCallback?.();
  }

  afterDatasetsDraw(chart: Chart, _: unknown, { backgroundColor, marker, development }: HoverOptions): void {
    if (!this.point) return;
    const { ctx, chartArea } = chart;
    const { top, bottom, right, height } = chartArea;
    const x = chart.scales['x']!.getPixelForValue(this.point.x);
    const y = chart.scales['y']!.getPixelForValue(this.point.y);
    ctx.save();
    if (development?.enabled) {
      // Covers the lines to the right of the point with the background colour at 70 %, so they
      // look faded. The opacity is reset so that the marker stays strong.
      ctx.globalAlpha = 0.7;
      ctx.fillStyle = backgroundColor!;
      ctx.fillRect(x, top, right - x, height);
      ctx.globalAlpha = 1;
    }
    if (marker?.enabled) {
      ctx.strokeStyle = marker.color!;
      ctx.setLineDash([2, 4]);
      ctx.beginPath();
      ctx.moveTo(x, top);
      ctx.lineTo(x, bottom);
      ctx.stroke();
      // Otherwise the outline of the circle would be dashed as well.
      ctx.setLineDash([]);
      ctx.lineWidth = 2;
      ctx.fillStyle = backgroundColor!;
      ctx.beginPath();
      ctx.arc(x, y, 4.5, 0, 2 * Math.PI);
      ctx.fill();
      ctx.stroke();
    }
    ctx.restore();
  }
}

type DrawnSeries = ChartSeries & { _data?: ChartPoint[] };
const seriesOf = (chart: Chart) => chart.data.datasets as unknown as DrawnSeries[];
/** All points. `data` may contain fewer of them, because Chart.js reduces long lines (`decimation`). */
const pointsOf = (series: DrawnSeries | undefined): readonly ChartPoint[] => series?._data ?? series?.data ?? [];
/**
 * Takes the last element, so the points must be in ascending order of time.
 */
const latestOf = (chart: Chart) => pointsOf(seriesOf(chart)[0]).at(-1);
const suffixOf = (chart: Chart) => chart.options.plugins?.labels?.yAxisSuffix ?? '';
const localeOf = (chart: Chart) => chart.options.locale ?? 'da';

/**
 * Used for both measuring and drawing, so the two can't differ. Without points the text is empty.
 */
function latestTextOf(chart: Chart): string {
  const point = latestOf(chart);
  return point ? formatValue(point.y, localeOf(chart), '1.0-2') + suffixOf(chart) : '';
}

function fontOf(chart: Chart): string {
  return toFont({ ...(chart.options.font as Defaults['font']), weight: 'bold' }).string;
}

/**
 * Compares every point. On a tie the earlier one in the list wins: for time 15, a point at 10 is
 * kept over one at 20. An empty series gives undefined.
 */
function nearest(series: DrawnSeries, time: number): ChartPoint | undefined {
  const distance = (point: ChartPoint) => Math.abs(point.x - time);
  return pointsOf(series).reduce<ChartPoint | undefined>(
    (best, point) => (best && distance(best) <= distance(point) ? best : point),
    undefined,
  );
}
