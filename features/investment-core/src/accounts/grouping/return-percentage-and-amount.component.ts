import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { FormatAmountPipe, InvestmentReturnComponent } from '../../kit';

/** A return as an amount and a percentage, for the end of a row. */
@Component({
  selector: 'cx3-return-percentage-and-amount',
  imports: [FormatAmountPipe, InvestmentReturnComponent],
  template: `
    <div class="kit-amount">{{ amount() | formatAmount: 'showPositivePrefix' }}</div>
    <cx3-investment-return size="sm" [percentage]="percentage() ?? null" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnPercentageAndAmountComponent {
  readonly percentage = input<number | null>();
  readonly amount = input<Amount | null>();
}
