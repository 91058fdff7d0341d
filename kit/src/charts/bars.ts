import type { ScriptableScaleContext } from 'chart.js';
import type { AnnotationOptions } from 'chartjs-plugin-annotation';
import { themeValue } from '../theme';

// Options for charts with one bar for each month or year. `chosen` is the index of the selected bar, or -1.

export const barShape = { borderRadius: 3, maxBarThickness: 40, categoryPercentage: 0.7 };

/** Options for the names below the bars: the name of the chosen bar is bold. */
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
 * Returns the `annotations` of a bar chart: a light column behind the chosen bar, and a line at the average unless that
 * is 0.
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
