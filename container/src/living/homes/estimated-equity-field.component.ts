import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitFlag } from '@tx-q7700/kit';
import { NumberDecimalSeparatorPipe } from '../base/number-decimal-separator.pipe';

/** What is left of a home's value after its debt; a dash while the debt is not known for certain. */
@Component({
  selector: 'qzl-estimated-equity-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitFlag, NumberDecimalSeparatorPipe],
  template: `
    <kit-flag
      class="kit-amount"
      data-testid="estimated-equity"
      [themeColor]="outstandingDebtIsValid() && estimatedEquity() > 0 ? 'success' : 'semi-light'"
    >
      {{ outstandingDebtIsValid() ? (estimatedEquity() | numberDecimalSeparator) : '-' }}
    </kit-flag>
  `,
})
export class EstimatedEquityFieldComponent {
  readonly outstandingDebtIsValid = input(true);
  readonly estimatedEquity = input(0);
}
