/*
 * Presents a payment that waits for a code, and leaves all action to the parent. Both buttons only
 * emit, so this component neither opens the approval nor knows its result. The phone number goes
 * into the subtitle exactly as it was passed in.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon, KitKeyValues, KitOutcome } from '@tx-q7700/kit';
import type { KeyValueListItem } from '../../core/contract';

/** Shown until the customer approves the payment with a code from a text message. */
@Component({
  selector: 'tmq-pending-sms-approval',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitCard, KitIcon, KitKeyValues, KitOutcome, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-outcome
      outcome="unknown"
      size="part"
      [title]="'suspicious-payment.pending-sms-approval.title' | translate"
      [subtitle]="'suspicious-payment.pending-sms-approval.subtitle' | translate: { phoneNumber: phoneNumber() }"
    >
      <button kitButton attentionLevel="1" id="approveWithSms" (click)="approveWithSms.emit()">
        {{ 'suspicious-payment.pending-sms-approval.approve-with-sms' | translate }}
      </button>
      <button kitButton attentionLevel="2" id="readMoreButton" (click)="readMore.emit()">
        {{ 'suspicious-payment.pending-sms-approval.read-more' | translate }} <kit-icon name="link" />
      </button>
    </kit-outcome>
    <kit-card flat><tmq-key-value-list [items]="items()" /></kit-card>
  `,
})
export class PendingSmsApprovalComponent {
  /** Already formatted. */
  readonly phoneNumber = input<string>();
  /**
   * Defaults to an empty list, so the card below the outcome does not depend on the parent passing
   * rows.
   */
  readonly items = input<readonly KeyValueListItem[]>([]);
  /**
   * Carries no data: the parent must know itself which payment is meant when it starts the
   * approval.
   */
  readonly approveWithSms = output<void>();
  readonly readMore = output<void>();
}
