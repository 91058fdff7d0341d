import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { YearlyReturn } from '../shared';

@Component({
  selector: 'cx3-investment-return-chart-section',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnChartSectionComponent {
  readonly data = input<Readonly<Record<string, YearlyReturn>> | null>();
}
