import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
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
      <kit-chart type="line" aria-label="Formue i seks måneder" [data]="wealth" />
      <kit-chart type="doughnut" aria-label="Forbrug efter kategori" [data]="categories" height="12rem" />
    </div>
  `,
})
export default class ChartGallery {
  private readonly months = ['Maj', 'Jun', 'Jul', 'Aug', 'Sep', 'Okt'];
  protected readonly chosen = signal(5);
  protected readonly spending = { labels: this.months, datasets: [{ data: [8, 9, 12, 7, 8, 6] }] };
  protected readonly wealth = {
    labels: this.months,
    datasets: [{ data: [80, 84, 83, 90, 95, 99] }, { data: [60, 62, 61, 65, 64, 70] }],
  };
  protected readonly categories = { labels: ['Bolig', 'Mad', 'Transport'], datasets: [{ data: [50, 30, 20] }] };
}
