import { ChangeDetectionStrategy, Component, computed, DOCUMENT, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { themeValue } from '@tx-q7700/kit';
import type { SpendingFeedMonth } from '../../data/contract';
import { type SpendingBars, SpendingBarsComponent } from '../../overview';

/**
 * A bar chart of what was spent in each month. Pressing a bar selects its month, and pressing it again selects all
 * months.
 */
@Component({
  selector: 'tmq-spending-feed-graph',
  imports: [SpendingBarsComponent, TranslatePipe],
  template: `
    <tmq-spending-bars
      [name]="'micro.transactions.spending-overview.monthly-chart' | translate"
      [bars]="bars()"
      (indexSelected)="selectedMonth.emit($event === pickedMonth() ? null : $event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingFeedGraphComponent {
  private readonly document = inject(DOCUMENT);
  private readonly translate = inject(TranslateService);

  /** The oldest first. */
  readonly chartData = input.required<readonly SpendingFeedMonth[]>();
  /** The lines of the label below each bar. */
  readonly chartLabels = input.required<readonly (readonly string[])[]>();
  /** The index of the selected bar. */
  readonly pickedMonth = input<number | null>(null);
  readonly selectedMonth = output<number | null>();

  protected readonly bars = computed((): SpendingBars => {
    const totals = this.chartData().map(({ monthlyAmount }) => monthlyAmount.amount);
    const highest = Math.max(0, ...totals.map((total) => -total));
    // Even a month without spending has a small bar, so that it can be pressed.
    const lowest = 0.01 * (highest || 1);
    return {
      labels: this.chartLabels(),
      series: [
        {
          color: themeValue(this.document, 'secondary'),
          heights: totals.map((total) => Math.max(-total, lowest)),
        },
      ],
      isStacked: false,
      sums: [
        { label: this.translate.instant('micro.transactions.spending-overview.chart-legend-spending'), values: totals },
      ],
      onlyHeight: highest === 0 ? lowest : undefined,
      chosen: this.pickedMonth() ?? -1,
    };
  });
}
