/*
 * Shows the amount field three times with the same currency: two get their start values from form
 * controls, and the third has no control and starts empty.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { AmountInputComponent } from './amount-input.component';

export const title = 'Large amount';

@Component({
  selector: 'kit-amount-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AmountInputComponent, ReactiveFormsModule],
  template: `
    <div class="kit-card padding">
      <tmq-select-amount amountCurrency="kr." [formControl]="amount" />
      <tmq-select-amount amountCurrency="kr." [formControl]="long" />
      <tmq-select-amount amountCurrency="kr." />
    </div>
  `,
})
export default class AmountGallery {
  protected readonly amount = new FormControl(1248.5);
  /**
   * Eight digits before the separator, one more than the default `scaleStart` of 7, so two steps
   * of 8.5 percent apply and the font shrinks to 83%.
   */
  protected readonly long = new FormControl(12345678.25);
}
