import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';

/** The charts of the overview. */
@Component({
  selector: 'my-finances-chart-area',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartAreaComponent {
  readonly manipulationAllowed = input(false);
  readonly totalSum = input<Amount>();
}
