import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { StockChartPeriod } from '../shared';
import type { PeriodReturns } from './chart-series';

@Component({ selector: 'cx3-chart-period-selector', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ChartPeriodSelectorComponent {
  readonly period = input<StockChartPeriod | null>();
  readonly availablePeriods = input<readonly StockChartPeriod[]>([]);
  readonly returns = input<PeriodReturns | null>();
  readonly periodChanged = output<StockChartPeriod>();
}
