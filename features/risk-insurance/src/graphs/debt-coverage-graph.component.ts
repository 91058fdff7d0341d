import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { GraphOffsetConstants } from './graph-configuration';

@Component({
  selector: 'debt-coverage-graph',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebtCoverageGraphComponent {
  readonly debt = input<number>();
  readonly deathPayout = input<number>();
  readonly bottomLineWidth = input(GraphOffsetConstants.BOTTOM_LINE_80_PERCENT_WIDTH);
  readonly showAdditionalInformation = input(true);
  readonly showInformation = input(true);
}
