import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { StockChartPeriod } from '../shared';
import type { ChartSeries, HoveredPoint } from './chart-series';

@Component({ selector: 'cx3-chart', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ChartComponent {
  readonly chartData = input<readonly ChartSeries[]>([]);
  readonly period = input<StockChartPeriod | null>();
  readonly isLoadingChartData = input(false, { transform: booleanAttribute });
  readonly chartError = input(false, { transform: booleanAttribute });
  readonly options = input<object>();
  readonly inCard = input(false, { transform: booleanAttribute });
  readonly chartHover = output<readonly HoveredPoint[]>();
  readonly chartBlur = output();
  readonly periodChanged = output<StockChartPeriod>();
}
