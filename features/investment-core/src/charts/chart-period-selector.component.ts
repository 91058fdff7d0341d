/*
 * Turns the available periods into segments with a text and a return, and reports the one that the
 * customer selects. The component doesn't store the choice: the parent has to pass the new period
 * back through `period` before the selection moves.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ChartSegmentedControlComponent, type SegmentItem, TranslateSegmentItemsPipe } from '../kit';
import { StockChartPeriod } from '../gateway';
import type { PeriodReturns } from './chart-series';

/**
 * The `Record` type makes the compiler demand a text for each period that is added to the enum.
 */
const PERIODS: Readonly<Record<StockChartPeriod, string>> = {
  [StockChartPeriod.OneDay]: 'chart.periods.one-day',
  [StockChartPeriod.OneWeek]: 'chart.periods.one-week',
  [StockChartPeriod.OneMonth]: 'chart.periods.one-month',
  [StockChartPeriod.ThreeMonths]: 'chart.periods.three-months',
  [StockChartPeriod.SixMonths]: 'chart.periods.six-months',
  [StockChartPeriod.OneYear]: 'chart.periods.one-year',
  [StockChartPeriod.FiveYears]: 'chart.periods.five-years',
  [StockChartPeriod.YearToDate]: 'chart.periods.year-to-date',
  [StockChartPeriod.All]: 'chart.periods.all',
};

/** Lets the customer choose the period of a chart, and shows the return of each period. */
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

  /**
   * Keeps the order of `availablePeriods`, on which `selectedIndex` relies. A return of 0 is kept,
   * and only a missing one becomes null.
   */
  protected readonly items = computed(() =>
    this.availablePeriods().map((period): SegmentItem => ({
      id: period,
      text: PERIODS[period],
      return: this.returns()?.[period] ?? null,
    })),
  );
  /**
   * With one day, one year and all available, one year gives 1. Without a period the result is
   * null, and for a period that isn't available it is -1.
   */
  protected readonly selectedIndex = computed(() => {
    const period = this.period();
    return period ? this.availablePeriods().indexOf(period) : null;
  });

  /**
   * The cast holds because `items` uses the period itself as the id.
   */
  protected select({ id }: SegmentItem): void {
    this.periodChanged.emit(id as StockChartPeriod);
  }
}
