/*
 * Offers two ways on when no code has arrived, and reports nothing back to the component that
 * opened it. A new code is requested through the store, where SuspiciousPaymentEffects picks up
 * the action, and the modal closes at once. The bank's number is optional and decides both the
 * subtitle and whether the call button exists.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFooter, KitTitle, Overlays } from '@tx-q7700/kit';
import { BankCallService } from './bank-call.service';
import { selectSuspiciousPaymentMobileNumber, SuspiciousPaymentActions } from './contract';

/** Shown if the customer has not received the code: he can order a new one or call the bank. */
@Component({
  selector: 'tmq-sms-code-not-received',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitFooter, KitTitle, PhoneNumberPipe, TranslatePipe],
  template: `
    <kit-title>{{ 'suspicious-payment.sms-code-not-received.title' | translate }}</kit-title>
    @let number = mobileNumber();
    <p>
      {{
        (bankPhoneNumber()
          ? 'suspicious-payment.sms-code-not-received.subtitle-with-contact-bank'
          : 'suspicious-payment.sms-code-not-received.subtitle'
        )
          | translate
            : { phoneNumber: (number | phoneNumber) || number || ('suspicious-payment.your-phone' | translate) }
      }}
    </p>
    <kit-footer>
      @if (bankPhoneNumber(); as number) {
        <button kitButton attentionLevel="2" id="callBankButton" (click)="callBank()">
          {{
            'suspicious-payment.sms-code-not-received.contact-bank'
              | translate: { bankPhoneNumber: number | phoneNumber }
          }}
        </button>
      }
      <button kitButton attentionLevel="1" id="sendCodeButton" (click)="sendCode()">
        {{ 'suspicious-payment.sms-code-not-received.send-sms-code' | translate }}
      </button>
    </kit-footer>
  `,
})
export class SmsCodeNotReceivedComponent {
  private readonly bankCalls = inject(BankCallService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);

  readonly bankPhoneNumber = input<string>();
  /**
   * The template shows it formatted, else as it is stored, else as the translated words for "your
   * phone", so the sentence is complete even before a number is known.
   */
  protected readonly mobileNumber = this.store.selectSignal(selectSuspiciousPaymentMobileNumber);

  protected callBank(): void {
    // The assertion holds because the button that calls this is rendered only while
    // bankPhoneNumber has a value.
    this.bankCalls.call(this.bankPhoneNumber()!);
  }

  protected sendCode(): void {
    // Closes without waiting for the answer, which reaches the screen below through the store.
    this.store.dispatch(SuspiciousPaymentActions.resendSms());
    void this.overlays.closeTopmost();
  }
}
