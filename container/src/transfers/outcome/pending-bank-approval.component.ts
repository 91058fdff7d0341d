/*
 * Presents a payment whose outcome is still unknown, with its rows in a card below. It sends no
 * request about the payment: the call button hands the number straight to BankCallService, while a
 * press on the other button is only emitted for the parent to handle. Without a bank phone number
 * the call button is not rendered, but the subtitle stays the same.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon, KitKeyValues, KitOutcome } from '@tx-q7700/kit';
import { ENVIRONMENT, type KeyValueListItem } from '../../core/contract';
import { BankCallService } from './bank-call.service';

/** Shown while the bank checks the payment itself, before it is sent. */
@Component({
  selector: 'tmq-pending-bank-approval',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitCard, KitIcon, KitKeyValues, KitOutcome, PhoneNumberPipe, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-outcome
      outcome="unknown"
      size="part"
      [title]="'suspicious-payment.pending-bank-approval.title' | translate"
      [subtitle]="'suspicious-payment.pending-bank-approval.subtitle-with-contact-bank' | translate: { bankName }"
    >
      @if (bankPhoneNumber(); as number) {
        <button kitButton attentionLevel="2" id="callBankButton" (click)="bankCalls.call(number)">
          {{
            'suspicious-payment.pending-bank-approval.contact-bank'
              | translate: { bankPhoneNumber: number | phoneNumber }
          }}
        </button>
      }
      <button kitButton attentionLevel="2" id="readMoreButton" (click)="readMore.emit()">
        {{ 'suspicious-payment.pending-bank-approval.read-more' | translate }} <kit-icon name="link" />
      </button>
    </kit-outcome>
    <kit-card flat><tmq-key-value-list [items]="items()" /></kit-card>
  `,
})
export class PendingBankApprovalComponent {
  protected readonly bankCalls = inject(BankCallService);
  /**
   * Read once, as a plain value and not a signal. The template passes it to the subtitle as `{
   * bankName }`, so this property's name is also the name of the translation parameter.
   */
  protected readonly bankName = inject(ENVIRONMENT).bank.name;

  /**
   * Without rows the card is still rendered, just empty.
   */
  readonly items = input<readonly KeyValueListItem[]>([]);
  /** Without country code. */
  readonly bankPhoneNumber = input<string | null>();
  readonly readMore = output<void>();
}
