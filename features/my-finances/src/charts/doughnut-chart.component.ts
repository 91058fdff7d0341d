/*
 * Draws shares as a ring with an optional legend, and reports clicks and hovering as indexes into
 * `percentages`. It knows nothing of what the shares stand for and keeps no selection; the parent
 * does both. Ring and legend use the same index, so labels and colours must be in step with the
 * shares. Without shares a grey ring is drawn, which must not react as if it were a slice.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DOCUMENT,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { FormatNumberPipe, FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { themeValue } from '@tx-q7700/kit';
import { KitChart } from '@tx-q7700/kit/charts';
import type { ChartData, ChartOptions } from 'chart.js';

/** The texts and colours of the slices, in the same order as `percentages`. */
export interface DoughnutConfig {
  /** Names the chart for screen readers. */
  name: string;
  labels: readonly string[];
  colors: readonly string[];
}

/** A ring chart of shares, with a legend. */
@Component({
  selector: 'my-finances-doughnut-chart',
  imports: [FormatNumberPipe, KitChart],
  template: `
    <kit-chart
      type="doughnut"
      [attr.aria-label]="config().name"
      [data]="data()"
      [options]="options()"
      [valueFormat]="valueFormat"
      (pointSelect)="select($event.index)"
      (mouseleave)="elementHovered.emit(undefined)"
    />
    @if (showLegend()) {
      <ul [class.x-padding]="!shownInCard()">
        @for (share of percentages(); track $index) {
          <li>
            <button type="button" (click)="select($index)">
              <i class="kit-key" [style.--kit-key-color]="config().colors[$index]"></i>
              <span>{{ config().labels[$index] }}</span>
              <span class="share">{{ share | formatNumber: '1.1-1' }}%</span>
            </button>
          </li>
        }
      </ul>
    }
  `,
  styleUrl: './doughnut-chart.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DoughnutChartComponent {
  private readonly document = inject(DOCUMENT);
  private readonly numbers = inject(FormatNumberService);
  /**
   * A required query throws if it is read before the view exists, so `resize` may be called only
   * after the first rendering.
   */
  private readonly chart = viewChild.required(KitChart);

  readonly shownInCard = input(false);
  readonly percentages = input.required<readonly number[]>();
  readonly showLegend = input(false);
  readonly config = input.required<DoughnutConfig>();
  readonly animationDuration = input(0);
  /** Emits the index of the clicked slice. */
  readonly elementClicked = output<number>();
  /** Emits the index of the slice under the pointer, or undefined when the pointer leaves the ring. */
  readonly elementHovered = output<number | undefined>();

  /**
   * An arrow function, because it is handed to the chart as a value and still needs `this`. It
   * uses the same format as the legend, with exactly one decimal.
   */
  protected readonly valueFormat = (share: number) => `${this.numbers.formatNumber(share, '1.1-1')}%`;
  protected readonly data = computed((): ChartData => {
    const { labels, colors } = this.config();
    // Copies the shares, since Chart.js expects a mutable array and the input belongs to the
    // parent.
    const shares = [...this.percentages()];
    // The gap separates slices from each other. A single share fills the ring, where a gap would
    // look like a cut.
    const ring = { borderWidth: 0, hoverOffset: 4, spacing: shares.length > 1 ? 2 : 0 };
    // If there are no shares, draw a grey ring.
    if (!shares.length)
      return { datasets: [{ ...ring, data: [1], backgroundColor: themeValue(this.document, 'semi-light-shade') }] };
    return { labels: [...labels], datasets: [{ ...ring, data: shares, backgroundColor: [...colors] }] };
  });
  protected readonly options = computed((): ChartOptions => {
    const options: ChartOptions<'doughnut'> = {
      cutout: '80%',
      layout: { padding: 4 },
      animation: { duration: this.animationDuration() },
      // `slice` is undefined when the pointer is over no slice. The grey ring is itself a slice
      // with index 0, hence the check for shares. They are read when the event occurs, so new
      // shares don't cause new options.
      onHover: (_, [slice]) => this.elementHovered.emit(this.percentages().length ? slice?.index : undefined),
    };
    // The cast is needed because `cutout` exists only for ring charts, while `kit-chart` takes the
    // general type.
    return options as ChartOptions;
  });

  /**
   * For a parent that knows of a change in size. Does nothing as long as the chart hasn't been
   * drawn.
   */
  resize(): void {
    this.chart().chart()?.resize();
  }

  /**
   * Serves both the ring and the legend. A click on the grey ring would report index 0, which
   * belongs to no share, so it is dropped.
   */
  protected select(index: number): void {
    if (this.percentages().length) this.elementClicked.emit(index);
  }
}
