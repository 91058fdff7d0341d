/*
 * Runs the dialogue for one held payment, with the store between it and the requests. On start it
 * dispatches the load action; SuspiciousPaymentEffects sends the request, and details, errors and
 * the approval status come back as signals. A submitted code takes the same path. The component
 * returns no result itself: SmsApprovalService reads the status from the store once the modal has
 * closed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  type ElementRef,
  inject,
  input,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitFooter,
  KitFormField,
  KitInput,
  KitKeyValues,
  KitNext,
  KitOutcome,
  KitSpinner,
  KitTitle,
  Overlays,
} from '@tx-q7700/kit';
import { ErrorDisplayComponent, RegexInputDirective } from '../../core';
import type { KeyValueListItem } from '../../core/contract';
import {
  ApprovalStatus,
  type HeldPayment,
  selectSuspiciousPaymentApprovalStatus,
  selectSuspiciousPaymentDetails,
  selectSuspiciousPaymentError,
  selectSuspiciousPaymentIsLoading,
  selectSuspiciousPaymentMobileNumber,
  SuspiciousPaymentActions,
} from './contract';
import { SmsCodeNotReceivedComponent } from './sms-code-not-received.component';
import { SmsCodeRejectedComponent } from './sms-code-rejected.component';

/** Lets the customer approve a payment with the code that the bank has sent him. */
@Component({
  selector: 'tmq-sms-verification',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ErrorDisplayComponent,
    KitButton,
    KitCard,
    KitFooter,
    KitFormField,
    KitInput,
    KitKeyValues,
    KitNext,
    KitOutcome,
    KitSpinner,
    KitTitle,
    PhoneNumberPipe,
    ReactiveFormsModule,
    RegexInputDirective,
    SmsCodeRejectedComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './sms-verification.component.html',
})
export class SmsVerificationComponent implements OnInit {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  protected readonly ApprovalStatus = ApprovalStatus;
  /**
   * Accepts every intermediate state of typing, so it also matches too few digits: "" and "12"
   * pass, "12345" and "1a" do not. That the code is complete is checked by minLength(4) on the
   * control.
   */
  protected readonly SMSCODE_REGEX_AS_OBJECT = /^\d{0,4}$/;

  /**
   * A required input can't be read before it is set, so the first load has to wait for ngOnInit
   * and can't move to the constructor.
   */
  readonly detailsRequest = input.required<HeldPayment>();
  /** The rows of the payment's receipt. */
  readonly items = input<readonly KeyValueListItem[]>([]);
  readonly bankPhoneNumber = input<string>();

  protected readonly isLoading = this.store.selectSignal(selectSuspiciousPaymentIsLoading);
  protected readonly error = this.store.selectSignal(selectSuspiciousPaymentError);
  protected readonly details = this.store.selectSignal(selectSuspiciousPaymentDetails);
  protected readonly phoneNumber = this.store.selectSignal(selectSuspiciousPaymentMobileNumber);
  protected readonly approvalStatus = this.store.selectSignal(selectSuspiciousPaymentApprovalStatus);
  protected readonly showReceiptSummary = signal(false);
  /**
   * Undefined as long as the template renders no element marked `code`.
   */
  private readonly codeField = viewChild<ElementRef<HTMLElement>>('code');

  /** Text, because a code can begin with 0. */
  protected readonly smsCode = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.minLength(4)],
  });
  protected readonly form = new FormGroup({ smsCode: this.smsCode });

  constructor() {
    // Focus the field, so that a screen reader reads it with its error.
    effect(() => {
      // The field is read as a signal too: if the status is already WrongCode when the field is
      // rendered, the effect runs again and focuses it then.
      if (this.approvalStatus() === ApprovalStatus.WrongCode) this.codeField()?.nativeElement.focus();
    });
  }

  ngOnInit(): void {
    this.loadSuspiciousPaymentDetails();
  }

  protected loadSuspiciousPaymentDetails(): void {
    this.store.dispatch(SuspiciousPaymentActions.loadSuspiciousPaymentDetails({ payload: this.detailsRequest() }));
  }

  /** Clears the field first: wrong codes are counted, so the same code must not be sent twice by mistake. */
  protected verify(): void {
    // Must be read before the reset. With "0123" typed, the payload keeps "0123" while the field
    // goes back to "", not null, because the control is nonNullable. The empty field is then
    // invalid until a new code is typed.
    const payload = { passcode: this.smsCode.value };
    this.form.reset();
    this.store.dispatch(SuspiciousPaymentActions.approveSuspiciousPaymentWithSms({ payload }));
  }

  /**
   * Opens on top of this modal, which stays open. The result is not awaited, because the other
   * component dispatches the request for a new code itself.
   */
  protected codeNotReceived(): void {
    this.overlays.showModal({
      flavor: 'drawer',
      component: SmsCodeNotReceivedComponent,
      componentProps: { bankPhoneNumber: this.bankPhoneNumber() },
    });
  }

  /**
   * Nothing in this class sets the signal back, so the summary stays on for the life of the
   * component.
   */
  protected showSummary(): void {
    this.showReceiptSummary.set(true);
  }
}
