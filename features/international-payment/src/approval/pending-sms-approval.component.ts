/*
 * Tells the customer that a payment waits for confirmation by code, above a card with the receipt
 * rows. The rows come from the `PENDING_APPROVAL` state, while the phone number and the info page
 * come from `BankContact`. The first button leaves the step through the `FORWARD` exit. The second
 * appears only if there is an info page, and it hands over to `BankContact` without an exit.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitOutcome } from '@tx-q7700/kit';
import { PENDING_APPROVAL, STEP_CONTROLLER } from '../contract';
import { KeyValueCardComponent } from '../receipt';
import { BankContact } from './bank-contact';

/** Shown when the bank holds the payment back until the customer confirms it with a code. */
@Component({
  selector: 'app-pending-sms-approval',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KeyValueCardComponent, KitButton, KitIcon, KitOutcome, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-outcome
      outcome="unknown"
      size="part"
      [title]="'suspicious-payment.pending-sms-approval.title' | translate"
      [subtitle]="
        'suspicious-payment.pending-sms-approval.subtitle' | translate: { phoneNumber: contact.phoneNumber() }
      "
    >
      <button kitButton data-testid="approve-with-sms-button" (click)="onClickApproveWithSms()">
        {{ 'suspicious-payment.pending-sms-approval.approve-with-sms' | translate }}
      </button>
      @if (contact.hasInfoPage) {
        <button kitButton attentionLevel="2" data-testid="read-more-button" (click)="onClickReadMore()">
          {{ 'suspicious-payment.pending-sms-approval.read-more' | translate }}
          <kit-icon name="link" />
        </button>
      }
    </kit-outcome>
    <app-key-value-card [data]="receiptDetails" />
  `,
})
export class PendingSmsApprovalComponent {
  private readonly controller = inject(STEP_CONTROLLER);
  protected readonly contact = inject(BankContact);
  /**
   * Read once, when the component is created. The `!` only satisfies the type check: if the state
   * is null, creating the component throws, so a pending approval must be in the state before this
   * step is shown.
   */
  protected readonly receiptDetails = this.controller.getState(PENDING_APPROVAL)!.receiptDetails;

  protected onClickApproveWithSms(): void {
    this.controller.exit('FORWARD');
  }

  protected onClickReadMore(): void {
    this.contact.readMore();
  }
}
