import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { GraphOffsetConstants } from './graph-configuration';

@Component({
  selector: 'yearly-income-graph',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YearlyIncomeGraphComponent {
  readonly yearlyIncome = input<number>();
  readonly deathPayout = input<number>();
  readonly bottomLineWidth = input(GraphOffsetConstants.BOTTOM_LINE_80_PERCENT_WIDTH);
  readonly showAdditionalInformation = input(true);
  readonly showInformation = input(true);
}
