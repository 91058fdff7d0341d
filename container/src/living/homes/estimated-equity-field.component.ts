/*
 * Shows the equity in a flag, with a dash in its place when it isn't known. A known amount above 0
 * gets the success colour; zero, negative and unknown amounts share the neutral one.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitFlag } from '@tx-q7700/kit';
import { NumberDecimalSeparatorPipe } from '../base/number-decimal-separator.pipe';

/** A home's value minus its debt; a dash if the debt is not certain. */
@Component({
  selector: 'qzl-estimated-equity-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitFlag, NumberDecimalSeparatorPipe],
  template: `
    <kit-flag
      class="kit-amount"
      data-testid="estimated-equity"
      [themeColor]="isKnown() && estimatedEquity() > 0 ? 'success' : 'semi-light'"
    >
      {{ isKnown() ? (estimatedEquity() | numberDecimalSeparator) : '-' }}
    </kit-flag>
  `,
})
export class EstimatedEquityFieldComponent {
  readonly outstandingDebtIsValid = input(true);
  readonly estimatedEquity = input(0);

  /**
   * NaN counts as unknown, so it never reaches the number pipe.
   */
  protected readonly isKnown = computed(() => this.outstandingDebtIsValid() && !Number.isNaN(this.estimatedEquity()));
}
