/*
 * Shows the chart control with sample data: bars in both directions, two lines, a zoomable time
 * series and a doughnut. The two bar charts share one data object but keep separate selections.
 * Each reports a selected point, whose index is stored in a signal and looks up the month for the
 * text below.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import type { ChartOptions } from 'chart.js';
import { KitChart } from './chart';

export const title = 'Chart';

@Component({
  selector: 'kit-chart-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitChart],
  template: `
    <div class="kit-card padding kit-columns">
      <div>
        <kit-chart aria-label="Forbrug i seks måneder" [data]="spending" (pointSelect)="chosen.set($event.index)" />
        <p class="kit-center kit-muted">{{ spending.labels[chosen()] }}</p>
      </div>
      <div>
        <kit-chart
          aria-label="Forbrug efter måned, vandret"
          [data]="spending"
          [options]="horizontal"
          (pointSelect)="chosenRow.set($event.index)"
        />
        <p class="kit-center kit-muted">{{ spending.labels[chosenRow()] }}</p>
      </div>
      <kit-chart type="line" aria-label="Formue i seks måneder" [data]="wealth" />
      <div>
        <kit-chart type="line" aria-label="Kurs i et år" [data]="price" [options]="zooming" />
        <p class="kit-center kit-muted">Træk hen over en periode, eller knib, for at se den nærmere</p>
      </div>
      <kit-chart type="doughnut" aria-label="Forbrug efter kategori" [data]="categories" height="12rem" />
    </div>
  `,
})
export default class ChartGallery {
  private readonly months = ['Maj', 'Jun', 'Jul', 'Aug', 'Sep', 'Okt'];
  /**
   * Index 5 is the last month, where the chart's own selection starts too. A change in the number
   * of months must be followed here, or text and arrow keys disagree at first.
   */
  protected readonly chosen = signal(5);
  protected readonly chosenRow = signal(5);
  protected readonly spending = { labels: this.months, datasets: [{ data: [8, 9, 12, 7, 8, 6] }] };
  protected readonly horizontal: ChartOptions = { indexAxis: 'y' };
  /**
   * Two named datasets give the table a header row and show different dash patterns: the first
   * line is solid, the second dashed.
   */
  protected readonly wealth = {
    labels: this.months,
    datasets: [
      { label: 'Formue', data: [80, 84, 83, 90, 95, 99] },
      { label: 'Indskud', data: [60, 62, 61, 65, 64, 70] },
    ],
  };
  /**
   * Days beyond the end of January run on into the next months, as `Date.UTC` carries them over:
   * day 31 is 1 February. The y values wave around a slow rise, from 100 on day 0 to about 120 on
   * day 249.
   */
  protected readonly price = {
    datasets: [
      {
        pointRadius: 0,
        data: Array.from({ length: 250 }, (_, day) => ({
          x: Date.UTC(2026, 0, 1 + day),
          y: 100 + 8 * Math.sin(day / 20) + day / 12,
        })),
      },
    ],
  };
  /**
   * The mere presence of `plugins.zoom` makes the chart load the zoom plugin. The time scale also
   * makes the table print the numeric x values as dates.
   */
  protected readonly zooming: ChartOptions = {
    scales: { x: { type: 'time' } },
    plugins: { zoom: { zoom: { mode: 'x', drag: { enabled: true }, pinch: { enabled: true } } } },
  };
  protected readonly categories = { labels: ['Bolig', 'Mad', 'Transport'], datasets: [{ data: [50, 30, 20] }] };
}
