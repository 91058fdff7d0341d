import { themeValue } from '@tx-q7700/kit';
import type { Chart, ChartOptions, ScriptableContext } from 'chart.js';
import type { AnnotationOptions, PartialEventContext } from 'chartjs-plugin-annotation';
import { type ChartDataset, GraphOffsetConstants } from './graph-configuration';

export interface BarPart {
  value: number;
  color: string;
}

interface BarLabel {
  /** The height at which the label is drawn. */
  value: number;
  /** A title and an amount. */
  label: readonly string[];
}

interface StackedBarLabel {
  value: number;
  leftLabel: string;
  rightLabel: string;
}

/** The width of a column as a share of the graph's width, but at most `WIDEST_COLUMN` px. */
const COLUMN_SHARE = 0.3;
const WIDEST_COLUMN = 88;
/** The distance between a column and its texts, in px. */
const GAP = 8;
const LINE_HEIGHT = 1.25;
/** Room for the amount and a title, which may need two lines on a phone. */
const LINES_ABOVE_COLUMNS = 3;

interface TextLine {
  text: string;
  font: { family: string; size: number; weight: number; lineHeight: number };
  isStrong: boolean;
}

/** Creates datasets, options and annotations in the style of the coverage graphs. */
export class RiskInsuranceChartFactory {
  static createChartOptions(...heights: number[]): ChartOptions<'bar'> {
    return {
      layout: {
        padding: ({ chart }: ScriptableContext<'bar'>) => ({
          top: LINES_ABOVE_COLUMNS * LINE_HEIGHT * fontOf(chart).size + GAP,
          bottom: GAP,
        }),
      },
      plugins: { annotation: { clip: false } },
      scales: {
        x: { display: false, stacked: true },
        // The maximum must not be 0, or the chart has no scale.
        y: { display: false, stacked: true, min: 0, max: Math.max(...heights) || 1 },
      },
    };
  }

  /** Creates columns side by side. */
  static createChartDataset(bars: readonly BarPart[]): ChartDataset {
    return {
      data: bars.map(({ value }) => value),
      backgroundColor: bars.map(({ color }) => color),
      categoryPercentage: Math.min(1, COLUMN_SHARE * bars.length),
      barPercentage: 1,
      maxBarThickness: WIDEST_COLUMN,
      borderWidth: 0,
    };
  }

  /** Creates a column for each list of parts. The first part is at the bottom. */
  static createStackedBarChartDatasets(bars: readonly (readonly BarPart[])[]): ChartDataset[] {
    const layers = Math.max(0, ...bars.map((parts) => parts.length));
    return Array.from({ length: layers }, (_, layer) =>
      this.createChartDataset(bars.map((parts) => parts[layer] ?? { value: 0, color: 'transparent' })),
    );
  }

  static createStackedSingleBarChartDatasets(parts: readonly BarPart[]): ChartDataset[] {
    return this.createStackedBarChartDatasets([parts]);
  }

  /** Draws the line below the columns. */
  static createBottomLine(
    columns: number,
    width = GraphOffsetConstants.BOTTOM_LINE_80_PERCENT_WIDTH,
  ): AnnotationOptions {
    const middle = (columns - 1) / 2;
    return {
      type: 'line',
      adjustScaleRange: false,
      xMin: middle - (columns * width) / 2,
      xMax: middle + (columns * width) / 2,
      yMin: 0,
      yMax: 0,
      borderColor: themeValue(document, 'text-color-semi-dark'),
      borderWidth: 1,
    };
  }

  /** Draws a dashed line at this height, with the percentage on it. */
  static createStripedLineWithPercentageLabel(height: number, percentage: number): AnnotationOptions {
    const ink = themeValue(document, 'text-color-black');
    return {
      type: 'line',
      adjustScaleRange: false,
      yMin: height,
      yMax: height,
      borderColor: ink,
      borderWidth: 1.5,
      borderDash: [4, 4],
      label: {
        display: true,
        content: toPercentage(percentage),
        color: ink,
        backgroundColor: themeValue(document, 'white'),
        borderRadius: 8,
        padding: { x: 6, y: 3 },
        // Large text doesn't fit between the columns, so the label moves down, away from the amounts above them.
        yAdjust: ({ chart }) => {
          const { size } = fontOf(chart);
          return (chart.chartArea?.width ?? 0) / 2 - columnWidth(chart) < 4 * size ? size : 0;
        },
        font: ({ chart }) => ({ ...fontOf(chart), weight: 600 }),
      },
    };
  }

  /** Draws the texts above each column. */
  static createLabels(labels: readonly BarLabel[]): AnnotationOptions[] {
    return labels.map((label, column) => createText(label, column, labels.length));
  }

  /** Draws the texts above a single column. */
  static createLabel(label: BarLabel): AnnotationOptions {
    return createText(label, 0, 1);
  }

  /** Draws a dashed frame instead of a column, if there is no insurance. */
  static createNoCoverageDashedBarAnnotation(height: number): AnnotationOptions {
    const side = ({ chart }: PartialEventContext) => columnWidth(chart) / 2 / (chart.chartArea?.width || 1);
    return {
      type: 'box',
      adjustScaleRange: false,
      xMin: (context) => -side(context),
      xMax: (context) => side(context),
      yMin: 0,
      yMax: height,
      backgroundColor: 'transparent',
      borderColor: themeValue(document, 'text-color-semi-dark'),
      borderWidth: 1.5,
      borderDash: [4, 4],
    };
  }

  /** Draws texts beside the parts of a single column. The first part is at the bottom. */
  static createStackedBarLabels(parts: readonly StackedBarLabel[]): AnnotationOptions[] {
    let bottom = 0;
    return parts.flatMap(({ value, leftLabel, rightLabel }) => {
      const middle = bottom + value / 2;
      bottom += value;
      return [createSideText(leftLabel, middle, 'left'), createSideText(rightLabel, middle, 'right')];
    });
  }
}

function toPercentage(percentage: number): string {
  return `${Math.round(percentage)}%`;
}

function createText({ value, label }: BarLabel, column: number, columns: number): AnnotationOptions {
  const lines = ({ chart }: PartialEventContext): TextLine[] => {
    const width = (chart.chartArea?.width ?? 0) / columns - GAP;
    return label.flatMap((text, index) => wrap(chart, text, index > 0, width));
  };
  return {
    type: 'label',
    adjustScaleRange: false,
    xValue: column,
    yValue: value,
    position: { x: 'center', y: 'end' },
    padding: { top: 0, bottom: GAP / 2 },
    ...createLook(lines),
  };
}

function createSideText(text: string, height: number, side: 'left' | 'right'): AnnotationOptions {
  const isLeft = side === 'left';
  return {
    type: 'label',
    adjustScaleRange: false,
    xValue: 0,
    yValue: height,
    xAdjust: ({ chart }) => (isLeft ? -1 : 1) * (columnWidth(chart) / 2 + GAP),
    position: { x: isLeft ? 'end' : 'start', y: 'center' },
    textAlign: isLeft ? 'end' : 'start',
    padding: 0,
    ...createLook(({ chart }) => {
      const width = ((chart.chartArea?.width ?? 0) - columnWidth(chart)) / 2 - GAP;
      return wrap(chart, text, !isLeft, width);
    }),
  };
}

/** Titles are grey, amounts are black. */
function createLook(lines: (context: PartialEventContext) => TextLine[]) {
  const [ink, quiet] = ['text-color-black', 'text-color-semi-dark'].map((name) => themeValue(document, name));
  return {
    content: (context: PartialEventContext) => lines(context).map(({ text }) => text),
    color: (context: PartialEventContext) => lines(context).map(({ isStrong }) => (isStrong ? ink! : quiet!)),
    font: (context: PartialEventContext) => lines(context).map(({ font }) => font),
  };
}

/** Wraps a text between its words. If a word is too wide, the whole text gets smaller. */
function wrap(chart: Chart, text: string, isStrong: boolean, width: number): TextLine[] {
  const { ctx } = chart;
  const font = { ...fontOf(chart), weight: isStrong ? 600 : 400 };
  ctx.save();
  ctx.font = `${font.weight} ${font.size}px ${font.family}`;
  const words = text.split(' ');
  const widest = Math.max(...words.map((word) => ctx.measureText(word).width));
  const scale = Math.min(1, Math.max(0, width) / (widest || 1));
  const lines = words.reduce<string[]>((before, word) => {
    const longer = [...before.slice(-1), word].join(' ');
    return before.length && scale * ctx.measureText(longer).width <= width
      ? [...before.slice(0, -1), longer]
      : [...before, word];
  }, []);
  ctx.restore();
  return lines.map((line) => ({ text: line, font: { ...font, size: scale * font.size }, isStrong }));
}

function columnWidth({ chartArea }: Chart): number {
  return Math.min(WIDEST_COLUMN, COLUMN_SHARE * (chartArea?.width ?? 0));
}

/** The font that the kit has set for the chart. */
function fontOf({ options }: Chart): { family: string; size: number; lineHeight: number } {
  const { family = 'sans-serif', size = 12 } = (options.font ?? {}) as { family?: string; size?: number };
  return { family, size, lineHeight: LINE_HEIGHT };
}
