/*
 * Turns Chart.js data into a visually hidden table, and into single lines of text for a chart that
 * is used like a slider. Both ways share the same label and value formatting, so a point reads
 * alike in each. Row numbers are indexes into the original data, also when a long series is
 * thinned out.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type InputSignal,
  LOCALE_ID,
} from '@angular/core';
import type { ChartData, ChartOptions } from 'chart.js';

/**
 * The most rows that a screen reader gets. From a longer series evenly spaced points are taken, always with the latest.
 */
const MAX_ROWS = 30;

interface Point {
  x?: unknown;
  y?: unknown;
}

/** The values of a chart as a table for screen readers. */
@Component({
  selector: 'kit-chart-table',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-hidden' },
  template: `
    <table>
      @if (hasNames()) {
        <thead>
          <tr>
            <td></td>
            @for (dataset of datasets(); track $index) {
              <th scope="col">{{ dataset.label }}</th>
            }
          </tr>
        </thead>
      }
      <tbody>
        @for (row of rows(); track row) {
          <tr>
            <th scope="row">{{ label(row) }}</th>
            @for (dataset of datasets(); track $index) {
              <td>{{ value(dataset.data[row]) }}</td>
            }
          </tr>
        }
      </tbody>
    </table>
  `,
})
export class ChartTable {
  private readonly locale = inject(LOCALE_ID);
  // Date and number formats are slow to create, so all rows share them.
  private readonly dates = new Intl.DateTimeFormat(this.locale, { dateStyle: 'medium' });
  private readonly numbers = new Intl.NumberFormat(this.locale, { maximumFractionDigits: 2 });

  readonly data = input.required<ChartData>();
  readonly options: InputSignal<ChartOptions | undefined> = input<ChartOptions>();
  readonly valueFormat = input<(value: number) => string>();

  /**
   * A hidden dataset gets no column, and its length doesn't count for the rows.
   */
  protected readonly datasets = computed(() => this.data().datasets.filter(({ hidden }) => !hidden));
  protected readonly hasNames = computed(() => this.datasets().some(({ label }) => label));
  protected readonly rows = computed(() => {
    // The 0 covers a chart without datasets, where `Math.max()` would give -Infinity.
    const count = Math.max(0, ...this.datasets().map(({ data }) => data.length));
    const rows = Math.min(count, MAX_ROWS);
    // Counts back from the end, so the last row is the latest point. With 1000 points there are 30
    // rows: row 29 is 999, row 1 is 999 - 965 = 34 and row 0 is 0. Up to 30 points each row is its
    // own index. `|| 1` prevents 0 / 0 for a single point.
    return Array.from(
      { length: rows },
      (_, row) => count - 1 - Math.round(((rows - 1 - row) * (count - 1)) / (rows - 1 || 1)),
    );
  });
  private readonly isHorizontal = computed(() => this.options()?.indexAxis === 'y');

  /** One point as text, such as "Maj: 8". */
  textOf(row: number): string {
    // `filter(Boolean)` drops a missing dataset name, so no stray space comes before the value.
    const values = this.datasets().map(({ data, label }) => [label, this.value(data[row])].filter(Boolean).join(' '));
    return `${this.label(row)}: ${values.join(', ')}`;
  }

  protected label(row: number): string {
    const label = this.data().labels?.[row];
    const point = this.datasets()[0]?.data[row] as Point | undefined;
    // A label wins over the point's own position. That position is on the y axis in a horizontal
    // chart, where the value is on x. Plain numbers have neither, so `place` stays undefined.
    const place = label ?? (this.isHorizontal() ? point?.y : point?.x);
    const isTime = this.options()?.scales?.['x']?.type === 'time';
    if (place instanceof Date || (isTime && typeof place === 'number')) return this.dates.format(place);
    // A label of several lines is an array and is joined by spaces. Without any place the row is
    // numbered from 1.
    return [place ?? row + 1].flat().join(' ');
  }

  protected value(point: unknown): string {
    // A floating bar has two ends: [2, 5] becomes "2 – 5".
    if (Array.isArray(point)) return point.map((end) => this.value(end)).join(' – ');
    if (typeof point === 'number') return this.valueFormat()?.(point) ?? this.numbers.format(point);
    if (point === null || point === undefined) return '–';
    // An object is unpacked to its value, which goes through the same cases again; a missing one
    // ends as a dash.
    return this.value((this.isHorizontal() ? (point as Point).x : (point as Point).y) ?? null);
  }
}
