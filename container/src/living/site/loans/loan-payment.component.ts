/*
 * Renders one row with the payment, or nothing at all if the amount is missing or empty. The
 * remark on irregular payments is inside the same condition, so it never appears without an
 * amount.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitItem } from '@tx-q7700/kit';
import type { HomeLoan } from '../contract';

/** The monthly payment of a loan. Empty if it is unknown. */
@Component({
  selector: 'qzl-loan-payment',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitItem, TranslatePipe],
  template: `
    @if (loan().monthlyPaymentBeforeTax; as payment) {
      @let label = 'livingSite_paymentsPreTax' | translate;
      <kit-item size="sm">
        <span role="text" [attr.aria-label]="label + ' ' + payment">{{ label }}</span>
        @if (loan().irregularPayment) {
          <p>{{ 'livingSite_irregularPayment_label' | translate }}</p>
        }
        <span slot="end" class="kit-amount" aria-hidden="true">{{ payment }}</span>
      </kit-item>
    }
  `,
})
export class LoanPaymentComponent {
  /**
   * The amount arrives as formatted text. It is part of the `aria-label` and hidden at the end of
   * the row, so that a screen reader reads it once.
   */
  readonly loan = input.required<HomeLoan>();
}
