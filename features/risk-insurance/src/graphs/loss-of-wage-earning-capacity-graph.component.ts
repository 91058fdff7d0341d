import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { GraphOffsetConstants } from './graph-configuration';

@Component({
  selector: 'loss-of-wage-earning-capacity-graph',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LossOfWageEarningCapacityGraphComponent {
  readonly currentIncome = input<number>();
  readonly lossOfWageEarningCapacityIncome = input<number>();
  readonly showZelmoItem = input(true);
  readonly bottomLineWidth = input(GraphOffsetConstants.BOTTOM_LINE_80_PERCENT_WIDTH);
  readonly showInformation = input(true);
}
