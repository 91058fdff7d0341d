/*
 * Works out which outcome of a payment to show and runs the actions that can follow it. The inputs
 * bring the outcome as it was when the payment was sent. A later approval by SMS is kept in the
 * local `approval` signal, and `status` and `isRejected` combine the two, so the inputs are never
 * changed. For bills, the store also tells whether a direct debit may be set up, and a local flag
 * hides the offer to save the recipient once it has been used.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { type Given, LinkingService, PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitKeyValues, KitOutcome, ModalRef, Overlays } from '@tx-q7700/kit';
import { ContactService } from '../../core';
import { ENVIRONMENT, type KeyValueListItem } from '../../core/contract';
import {
  addPayBillSavedRecipientFailed,
  addPayBillSavedRecipientRequest,
  type PayBillSavedRecipient,
  selectPayBillCreditorName,
} from '../bill/contract';
import { createDirectDebitAgreement } from '../direct-debit/contract';
import { getRecurringOverview, overviewLoadRecurringPayments } from '../recurring/contract';
import {
  type SelectedDestination,
  type SourceAccountKey,
  TransferEndStatus,
  TransferKind,
  type TransferStringOverrides,
} from '../transfer/contract';
import { ApprovalStatus, SuspiciousPaymentContext, toAccountId } from './contract';
import { PendingBankApprovalComponent } from './pending-bank-approval.component';
import { PendingSmsApprovalComponent } from './pending-sms-approval.component';
import { SmsApprovalService } from './sms-approval.service';
import { SmsCodeRejectedComponent } from './sms-code-rejected.component';
import { TransferReceiptComponent } from './transfer-receipt.component';

/** Shows the outcome of a payment, and what the customer can do next. */
@Component({
  selector: 'tmq-transfer-status',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitKeyValues,
    KitOutcome,
    PendingBankApprovalComponent,
    PendingSmsApprovalComponent,
    PhoneNumberPipe,
    SmsCodeRejectedComponent,
    TranslatePipe,
  ],
  templateUrl: './transfer-status.component.html',
  styles: `
    .buttons {
      display: grid;
      gap: var(--kit-space-xs);
      width: 66.67%;
    }
  `,
})
export class TransferStatusComponent implements OnInit {
  private readonly approvals = inject(SmsApprovalService);
  protected readonly contacts = inject(ContactService);
  private readonly defaultInfoUrl = inject(ENVIRONMENT).bank.resources.suspiciousPayment.infoUrl;
  private readonly linking = inject(LinkingService);
  /**
   * Optional, because the component can also be created outside a modal. `close` then does
   * nothing.
   */
  private readonly modal = inject(ModalRef, { optional: true });
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);

  readonly endStatus = input<TransferEndStatus | null>();
  /** The number to call about a held payment, without country code. */
  readonly bankPhoneNumber = input<string | null>();
  readonly receipt = input<readonly KeyValueListItem[] | null>();
  /** The payment in one sentence: "125,50 kr. til Opsparingskonto, i dag". */
  readonly happened = input('');
  readonly selectedSourceAccount = input<SourceAccountKey | null>();
  readonly selectedDestination = input<SelectedDestination | null>();
  readonly payBillSavedRecipients = input<readonly PayBillSavedRecipient[] | null>();
  /** The phone number that gets the code to approve the payment. */
  readonly suspiciousPaymentPhoneNumber = input<string | null>();
  readonly suspiciousPaymentId = input<Given | null>();
  readonly suspiciousPaymentInfoUrl = input<string | null>();
  readonly stringOverrides = input<TransferStringOverrides['receipt']>();

  /** The result of the customer's approval, if the payment was held back. */
  private readonly approval = signal<ApprovalStatus | null>(null);
  /**
   * The approval overrides the outcome from the input only if it says something about the payment
   * itself. With an `endStatus` of PENDING, `Ok` gives COMPLETED. `Unknown` gives PENDING whatever
   * the input says. Null and the other results, such as `WrongCodeStop`, leave `endStatus` in
   * force, and `isRejected` covers that last case separately.
   */
  protected readonly status = computed(() => {
    if (this.approval() === ApprovalStatus.Ok) return TransferEndStatus.COMPLETED;
    return this.approval() === ApprovalStatus.Unknown ? TransferEndStatus.PENDING : this.endStatus();
  });
  /** True after too many wrong codes: the payment can't be approved any more. */
  protected readonly isRejected = computed(() => this.approval() === ApprovalStatus.WrongCodeStop);
  /**
   * Turns a missing receipt into an empty list, so that the drawer and the approval always get an
   * array.
   */
  protected readonly items = computed(() => this.receipt() ?? []);

  protected readonly isBill = computed(() => this.selectedDestination()?.type === TransferKind.PAY_BILL);
  private readonly recurringPayments = this.store.selectSignal(getRecurringOverview);
  /**
   * Only an explicit false forbids it. While the overview is not loaded, or lacks the field, the
   * value is undefined and a bill counts as allowed.
   */
  protected readonly mayCreateDirectDebit = computed(
    () => this.isBill() && this.recurringPayments()?.createPaymentServiceAllowed !== false,
  );
  private readonly creditorName = this.store.selectSignal(selectPayBillCreditorName);
  /**
   * Set as soon as the customer saves, before the answer is known, and taken back if saving fails.
   */
  private readonly isRecipientSaved = signal(false);
  /**
   * A recipient is the same only if both card type and creditor match: a saved 'A' with creditor
   * '12' doesn't hide the offer for a bill with 'B' and '12'. If the list of saved recipients is
   * missing, `isKnown` is undefined and the bill counts as not saved yet.
   */
  protected readonly canSaveRecipient = computed(() => {
    const bill = this.selectedDestination()?.payBill;
    const isKnown = this.payBillSavedRecipients()?.some(
      ({ cardType, creditorId }) => cardType === bill?.cardType && creditorId === bill.creditorId,
    );
    return this.isBill() && !!bill && !isKnown && !this.isRecipientSaved();
  });

  constructor() {
    // Brings the offer back after a failure, so that the customer can try again.
    // `takeUntilDestroyed` without an argument needs an injection context, which is why this is
    // set up in the constructor.
    inject(Actions)
      .pipe(ofType(addPayBillSavedRecipientFailed), takeUntilDestroyed())
      .subscribe(() => this.isRecipientSaved.set(false));
  }

  /** Loads the overview, which says whether the customer may set up direct debits. */
  ngOnInit(): void {
    // Inputs have no values from the parent in the constructor yet, so the check for a bill must
    // wait until here. It runs once and doesn't follow later changes of the destination.
    if (this.isBill()) this.store.dispatch(overviewLoadRecurringPayments());
  }

  protected showReceipt(): void {
    this.overlays.showModal({
      flavor: 'drawer',
      size: 'large',
      component: TransferReceiptComponent,
      componentProps: { receipt: this.items() },
    });
  }

  /**
   * Call this only while `canSaveRecipient` is true: the assertions rely on a destination that has
   * a bill.
   */
  protected saveRecipient(): void {
    const { payBill, name } = this.selectedDestination()!;
    const { cardType, creditorId } = payBill!;
    this.isRecipientSaved.set(true);
    // Takes the first name that isn't blank: the one on the destination, then the creditor's name
    // from the store, then the creditor's id. The `||` matters, because a name of '  ' is trimmed
    // to '' and `??` would keep that. With no creditor name either, a creditor '12' is saved under
    // the name '12'.
    const payload = { name: name?.trim() || this.creditorName()?.trim() || creditorId, cardType, creditorId };
    this.store.dispatch(addPayBillSavedRecipientRequest({ payload }));
  }

  protected createDirectDebit(): void {
    this.store.dispatch(createDirectDebitAgreement());
  }

  protected close(): void {
    void this.modal?.close();
  }

  /**
   * Uses `||`, so an empty address also falls back to the one configured for the bank.
   */
  protected readMore(): void {
    void this.linking.open(this.suspiciousPaymentInfoUrl() || this.defaultInfoUrl);
  }

  /**
   * Waits until the approval ends and then stores its result, which updates `status` and
   * `isRejected`. Until then the page keeps the outcome it had. The receipt rows and the bank's
   * number go along so that the approval can show them too.
   */
  protected async approveWithSms(): Promise<void> {
    const approval = await this.approvals.approve({
      context: SuspiciousPaymentContext.Transfer,
      detailsRequest: {
        id: { type: 'PAYMENT_ID', value: this.suspiciousPaymentId() ?? '' },
        accountId: toAccountId(this.selectedSourceAccount()),
      },
      items: this.items(),
      bankPhoneNumber: this.bankPhoneNumber() ?? undefined,
    });
    this.approval.set(approval);
  }
}
