/*
 * Tells the customer that the bank is checking the payment and shows the receipt details below.
 * The buttons for calling and for reading more appear only if `BankContact` has a number or a page
 * for them, and their clicks are passed on to it. Nothing here writes a state or leaves the step,
 * so the flow rests on this screen.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, BANK_INFO_API } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon, KitOutcome } from '@tx-q7700/kit';
import { PENDING_APPROVAL, STEP_CONTROLLER } from '../contract';
import { KeyValueCardComponent } from '../receipt';
import { BankContact } from './bank-contact';

/** Shown while the bank itself checks the payment. The customer can only contact the bank. */
@Component({
  selector: 'app-pending-bank-approval',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KeyValueCardComponent, KitButton, KitIcon, KitOutcome, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-outcome
      outcome="unknown"
      size="part"
      [title]="'suspicious-payment.pending-bank-approval.title' | translate"
      [subtitle]="'suspicious-payment.pending-bank-approval.subtitle-with-contact-bank' | translate: { bankName }"
    >
      @if (contact.hasPhoneNumber) {
        <button kitButton id="callBankButton" data-testid="call-bank-button" (click)="onClickCallBank()">
          {{
            'suspicious-payment.pending-bank-approval.contact-bank' | translate: { phoneNumber: contact.phoneNumber() }
          }}
        </button>
      }
      @if (contact.hasInfoPage) {
        <button kitButton attentionLevel="2" id="readMoreButton" (click)="onClickReadMore()">
          {{ 'suspicious-payment.pending-bank-approval.read-more' | translate }}
          <kit-icon name="link" />
        </button>
      }
    </kit-outcome>
    <app-key-value-card [data]="receiptDetails" />
  `,
})
export class PendingBankApprovalComponent {
  /**
   * Its two flags are fixed when the service is created, while the phone number is a signal, which
   * is why the template calls it.
   */
  protected readonly contact = inject(BankContact);
  /**
   * The template passes this as `{ bankName }`, so the field's name is also the name of the
   * parameter in the translation.
   */
  protected readonly bankName = inject(ApiAcquisitionService).getApiSync(BANK_INFO_API).getBankName();
  /**
   * The `!` relies on `pendingBankApprovalStep`, whose condition is false without an approval. The
   * value is read once, so a later change of the state would not show.
   */
  protected readonly receiptDetails = inject(STEP_CONTROLLER).getState(PENDING_APPROVAL)!.receiptDetails;

  protected onClickCallBank(): void {
    this.contact.call();
  }

  /**
   * Its button exists only if `hasInfoPage` is true, and `readMore` depends on that when it
   * asserts the address.
   */
  protected onClickReadMore(): void {
    this.contact.readMore();
  }
}
