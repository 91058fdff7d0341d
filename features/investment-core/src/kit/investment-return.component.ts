import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({ selector: 'cx3-investment-return', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class InvestmentReturnComponent {
  readonly amount = input<number | null>();
  readonly percentage = input<number | null>();
  readonly colorize = input(true);
  readonly size = input('sm');
}
