/*
 * Draws a ring chart from a list of entries and holds the index of the highlighted slice. That
 * index is a public writable signal, so a click on the ring and a parent with a reference to the
 * component change the same state. Chart data and options are computed from it, so a new selection
 * moves its slice outwards and adjusts the padding without a further call. Only clicks on the ring
 * emit the click output; setting the signal from outside emits nothing.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DOCUMENT,
  inject,
  input,
  linkedSignal,
  NgZone,
  output,
} from '@angular/core';
import { mediaQuery, themeValue } from '@tx-q7700/kit';
import { KitChart } from '@tx-q7700/kit/charts';
import type { ChartData, ChartOptions } from 'chart.js';
import type { DoughnutEntry } from '../contract';

/** How far the selected slice moves outwards, in px. */
const OFFSET = 12;

/** A ring with one slice for each entry. All slices have the same size. */
@Component({
  selector: 'tmq-oip-doughnut-chart',
  imports: [KitChart],
  template: `
    <kit-chart
      type="doughnut"
      [data]="chartData()"
      [options]="options()"
      [valueFormat]="noValue"
      [height]="isWide() ? '300px' : '380px'"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DoughnutChartComponent {
  private readonly document = inject(DOCUMENT);
  private readonly zone = inject(NgZone);

  readonly data = input<readonly DoughnutEntry[]>([]);
  /** Emits the index of the clicked entry; undefined for a click outside the ring. */
  readonly elementClicked = output<number | undefined>();
  readonly elementHovered = output<number | undefined>();

  /** The index of the highlighted entry. Reset when the entries change. */
  readonly selected = linkedSignal<readonly DoughnutEntry[], number | undefined>({
    source: this.data,
    // An old index could point to another entry or past the end of the new list.
    computation: () => undefined,
  });

  protected readonly isWide = mediaQuery('(min-width: 1025px)');
  protected readonly noValue = () => '';
  protected readonly chartData = computed((): ChartData => {
    const entries = this.data();
    // The border has the background colour, so it looks like a gap between the slices.
    const background = themeValue(this.document, 'background-color');
    // With 4 entries each slice gets 0.25. An empty list gives empty arrays, and the division
    // never runs.
    const ring = {
      data: entries.map(() => 1 / entries.length),
      backgroundColor: entries.map(({ color }) => color),
      offset: entries.map((_, index) => (index === this.selected() ? OFFSET : 0)),
      hoverOffset: OFFSET,
      borderRadius: 8,
      borderWidth: 8,
      hoverBorderWidth: 8,
      borderColor: background,
      hoverBorderColor: background,
    };
    return { labels: entries.map(({ label }) => label), datasets: [ring] };
  });
  protected readonly options = computed((): ChartOptions => {
    // Wide screens get 6 px, or 0 with a selection; narrow ones get 56 px, or 50. The comparison
    // with undefined matters, because index 0 is a selection too.
    const room = (this.isWide() ? 6 : 56) - (this.selected() === undefined ? 0 : 6);
    const options: ChartOptions<'doughnut'> = {
      cutout: '80%',
      animation: false,
      layout: { padding: { top: room, bottom: room } },
      // Chart.js passes the active elements as an array. Outside the ring it is empty, so the
      // index becomes undefined. Running in the zone lets Angular notice the changes that
      // listeners make.
      onClick: (_, [slice]) => this.zone.run(() => this.click(slice?.index)),
      onHover: (_, [slice]) => this.elementHovered.emit(slice?.index),
    };
    // The object is checked against the doughnut type first, because the cutout is specific to
    // that kind of chart, and then widened.
    return options as ChartOptions;
  });

  /**
   * A second click on the same slice keeps it selected; a click outside the ring clears the
   * selection.
   */
  private click(index?: number): void {
    this.selected.set(index);
    this.elementClicked.emit(index);
  }
}
