/*
 * Presents the final refusal of a payment together with its rows. It has no buttons and emits
 * nothing, so the customer can't try another code from here.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitKeyValues, KitOutcome } from '@tx-q7700/kit';
import type { KeyValueListItem } from '../../core/contract';

/** Shown after too many wrong codes: the payment is not approved. */
@Component({
  selector: 'tmq-sms-code-rejected',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitKeyValues, KitOutcome, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-outcome
      outcome="refused"
      size="part"
      [title]="'suspicious-payment.sms-code-rejected.title' | translate"
      [subtitle]="'suspicious-payment.sms-code-rejected.subtitle' | translate"
    />
    <kit-card flat><tmq-key-value-list [items]="items()" /></kit-card>
  `,
})
export class SmsCodeRejectedComponent {
  /**
   * The rows of the refused payment; with the default empty list only the outcome above has
   * content.
   */
  readonly items = input<readonly KeyValueListItem[]>([]);
}
