/*
 * Offers a customer without a code two ways on: a new code, or a call to the bank if a phone
 * number is known. A new code takes two requests in a row, first a fresh read of the held payment
 * and then the resend with the values from that read. Success leaves the step through `FORWARD`,
 * while a failure keeps the customer here with a toast.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PhoneNumberService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, Overlays } from '@tx-q7700/kit';
import { switchMap } from 'rxjs';
import {
  OPERATION_SERVICE,
  PENDING_APPROVAL,
  sendSmsCodeOperationDecl,
  STEP_CONTROLLER,
  SUSPICIOUS_PAYMENT,
} from '../contract';
import { readSuspiciousPayment } from './approve-sms-code-step';
import { BankContact } from './bank-contact';

@Component({
  selector: 'app-sms-code-not-received',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      [title]="'suspicious-payment.sms-code-not-received.title' | translate"
      [subtitle]="
        (mobileNumber() ? 'suspicious-payment.sms-code-not-received.subtitle' : 'suspicious-payment.sms-code.subtitle')
          | translate: { mobileNumber: mobileNumber() }
      "
    >
      <button
        kitButton
        id="sendCodeButton"
        data-testid="resend-code-button"
        [disabled]="isSending()"
        (click)="sendCode()"
      >
        {{ 'suspicious-payment.sms-code-not-received.send-sms-code' | translate }}
      </button>
      @if (contact.hasPhoneNumber) {
        <button kitButton attentionLevel="2" id="callBankButton" data-testid="call-bank-button" (click)="callBank()">
          {{
            'suspicious-payment.sms-code-not-received.contact-bank' | translate: { phoneNumber: contact.phoneNumber() }
          }}
        </button>
      }
    </kit-empty-state>
  `,
})
export class SmsCodeNotReceivedComponent {
  private readonly controller = inject(STEP_CONTROLLER);
  private readonly operations = inject(OPERATION_SERVICE);
  private readonly overlays = inject(Overlays);
  private readonly phoneNumbers = inject(PhoneNumberService);
  private readonly translate = inject(TranslateService);
  protected readonly contact = inject(BankContact);

  /** Formatted if it consists of digits only, otherwise as the bank wrote it. Without line breaks. */
  protected readonly mobileNumber = computed(() => {
    // The state can be null if the details could not be loaded. The result is then normally
    // undefined, and the template picks the general subtitle, which needs no number.
    const mobileNumber = this.controller.getState(SUSPICIOUS_PAYMENT)?.mobileNumber;
    // The non-breaking spaces keep a number such as "12 34 56 78" together when the subtitle
    // wraps.
    return (this.phoneNumbers.formatPhoneNumber(mobileNumber) ?? mobileNumber)?.replaceAll(' ', '\u00a0');
  });
  protected readonly isSending = signal(false);

  protected sendCode(): void {
    // Disables the button before the first request starts, so that a second click can't order
    // another code. Success doesn't reset it, because the step is left.
    this.isSending.set(true);
    const pendingApproval = this.controller.getState(PENDING_APPROVAL)!;
    // Each wrong code changes these values, and the bank accepts only the latest ones.
    const sent = readSuspiciousPayment(this.operations, pendingApproval).pipe(
      switchMap(({ lastUpdatePayment, lastUpdateSuspPayment }) => {
        // The payment's id travels as `orderId` here. The two stamps come from the read just
        // above, not from the `SUSPICIOUS_PAYMENT` state, which may be older.
        const resend = { orderId: pendingApproval.paymentId, lastUpdatePayment, lastUpdateSuspPayment };
        return this.operations.invoke(sendSmsCodeOperationDecl, resend);
      }),
    );
    this.controller.subscribe(sent, {
      next: () => this.controller.exit('FORWARD'),
      error: () => {
        // Reached if either the read or the resend fails, since both are one stream. Without this
        // reset the customer could not try again.
        this.isSending.set(false);
        const message = this.translate.instant('suspicious-payment.sms-code-not-received.not-sent') as string;
        this.overlays.showToast({ message, messageType: 'warning' });
      },
    });
  }

  protected callBank(): void {
    this.contact.call();
  }
}
