import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { StockChartPeriod } from '../shared';

@Component({
  selector: 'cx3-return-chart',
  template: '<ng-content />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnChartCardComponent {
  readonly dataKey = input<string>();
  readonly dataKeyVersion = input(0);
  readonly periodChanged = output<StockChartPeriod>();
}
