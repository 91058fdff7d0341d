import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ChartSegmentedControlComponent, type SegmentItem, TranslateSegmentItemsPipe } from '../kit';
import type { StockChartPeriod } from '../gateway';
import type { PeriodReturns } from './chart-series';

/** The periods that a chart can show, each with its return. */
@Component({
  selector: 'cx3-chart-period-selector',
  imports: [AsyncPipe, ChartSegmentedControlComponent, TranslateSegmentItemsPipe],
  template: `
    @if (items().length > 0) {
      <cx3-chart-segmented-control
        class="compact chip-mode sm"
        [items]="items() | translateSegmentItems | async"
        [selectedIndex]="selectedIndex()"
        (segmentSelect)="select($event)"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      align-self: center;
      max-width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartPeriodSelectorComponent {
  readonly period = input<StockChartPeriod | null>();
  readonly availablePeriods = input<readonly StockChartPeriod[]>([]);
  readonly returns = input<PeriodReturns | null>();
  readonly periodChanged = output<StockChartPeriod>();

  protected readonly items = computed(() =>
    this.availablePeriods().map((period): SegmentItem => ({
      id: period,
      text: `chart.periods.${period.replaceAll('_', '-')}`,
      return: this.returns()?.[period] ?? null,
    })),
  );
  protected readonly selectedIndex = computed(() => {
    const period = this.period();
    return period ? this.availablePeriods().indexOf(period) : null;
  });

  protected select({ id }: SegmentItem): void {
    this.periodChanged.emit(id as StockChartPeriod);
  }
}
