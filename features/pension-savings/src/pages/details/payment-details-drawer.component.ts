/*
 * Shows five paragraphs about the calculations, two of which depend on the payment. The first has
 * another text if there is a maximum deductible amount, and the third if there is a difference.
 * The payment's figures themselves aren't printed here.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import type { Payment } from '../../data';
import { PensionTrackingService } from '../../shared/pension-tracking.service';

/** Explains how the figures about payments are calculated. */
@Component({
  selector: 'payment-details-drawer',
  imports: [KitTitle, TranslatePipe],
  styles: `
    p {
      margin: 0 0 var(--kit-space-s);
    }
  `,
  template: `
    <kit-title>{{ 'pension-savings.details.payment.prerequisites-for-calculations.title' | translate }}</kit-title>
    <p id="body-1">
      {{
        (payment()?.maxTaxDeductibleAmount
          ? 'pension-savings.details.payment.prerequisites-for-calculations.body-1-with-max-tax-deductible-amount'
          : 'pension-savings.details.payment.prerequisites-for-calculations.body-1'
        ) | translate
      }}
    </p>
    <p id="body-2">{{ 'pension-savings.details.payment.prerequisites-for-calculations.body-2' | translate }}</p>
    <p id="body-3">
      {{
        (payment()?.difference
          ? 'pension-savings.details.payment.prerequisites-for-calculations.body-3-with-difference'
          : 'pension-savings.details.payment.prerequisites-for-calculations.body-3'
        ) | translate
      }}
    </p>
    <p id="body-4">{{ 'pension-savings.details.payment.prerequisites-for-calculations.body-4' | translate }}</p>
    <p id="body-5">{{ 'pension-savings.details.payment.prerequisites-for-calculations.body-5' | translate }}</p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentDetailsDrawerComponent {
  /**
   * Set through `componentProps` by the component that opens the drawer. It is optional: without a
   * payment, the first and third paragraphs use their plain texts.
   */
  readonly payment = input<Payment>();

  constructor() {
    // Runs once for each drawer that is created, so every opening is tracked. The inputs aren't
    // set yet in the constructor, but the event doesn't need them.
    inject(PensionTrackingService).trackUserAction({
      type: 'prg_pension_savings_open_modal',
      modal: 'payment-details-drawer',
    });
  }
}
