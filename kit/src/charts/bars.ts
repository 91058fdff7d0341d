import type { ScriptableScaleContext } from 'chart.js';
import type { AnnotationOptions } from 'chartjs-plugin-annotation';
import { themeValue } from '../theme';

// Bars by month or year, one of which can be chosen: `chosen` is its place, -1 stands for none.

export const barShape = { borderRadius: 3, maxBarThickness: 40, categoryPercentage: 0.7 };

/** Options for the names below the bars: that of the chosen bar is bold. */
export function barTicks(document: Document, chosen: number) {
  const [ink, quiet] = ['text-color-black', 'text-color-semi-dark'].map((name) => themeValue(document, name));
  return {
    color: ({ index }: ScriptableScaleContext): string => (index === chosen ? ink : quiet),
    font: ({ chart, index }: ScriptableScaleContext) => {
      const { family, size } = chart.options.font as { family: string; size: number };
      return { family, size, weight: index === chosen ? 600 : 400 };
    },
  };
}

/**
 * Gives the `annotations` of a bar chart: a soft column behind the chosen bar, and a line as high as the average, unless
 * that is 0.
 */
export function barMarks(document: Document, chosen: number, average = 0): readonly AnnotationOptions[] {
  const column: AnnotationOptions = {
    type: 'box',
    drawTime: 'beforeDatasetsDraw',
    xMin: chosen - 0.5,
    xMax: chosen + 0.5,
    backgroundColor: themeValue(document, 'primary-soft'),
    borderWidth: 0,
    borderRadius: 8,
  };
  const line: AnnotationOptions = {
    type: 'line',
    yMin: average,
    yMax: average,
    borderColor: themeValue(document, 'text-color-semi-dark'),
    borderWidth: 1,
    borderDash: [2, 3],
  };
  return [...(chosen < 0 ? [] : [column]), ...(average ? [line] : [])];
}
