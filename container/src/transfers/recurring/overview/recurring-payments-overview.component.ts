/*
 * Loads the overview when the page comes into view and shows it as three lists, one per kind of
 * payment. State is read from the store as signals, while the lists are streams that pass through
 * the mapper, since the list component expects observables. A selected row leads to an address
 * built from its numbers. A choice in the menu starts a new agreement or transfer, or an alert
 * with the bank's phone number if the overview forbids it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PhoneNumberService } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitEmptyState,
  KitFailed,
  KitIcon,
  KitItem,
  KitCard,
  KitMenu,
  KitPage,
  KitPlaceholder,
  loadInView,
  Overlays,
} from '@tx-q7700/kit';
import { map } from 'rxjs';
import { ContactService } from '../../../core';
import { createDirectDebitAgreement } from '../../direct-debit/contract';
import { TransferAndPayBillModalService } from '../../transfer/modal/transfer-and-pay-bill-modal.service';
import {
  getHasPayments,
  getLoans,
  getOverviewError,
  getOverviewLoading,
  getPaymentServices,
  getRecurringOverview,
  getTransfers,
  overviewLoadRecurringPayments,
} from '../contract';
import { RecurringPaymentsListComponent } from './recurring-payments-list.component';
import {
  type RecurringPaymentListItem,
  RecurringPaymentsOverviewMapper,
} from './recurring-payments-overview-mapper.service';

/**
 * Used as the title of the alert. The keys also define CreationKind, so a new kind can't be added
 * without a text.
 */
const NOT_ALLOWED = {
  'create-bs': 'recurring-payments.overview.not-allowed.create-bs',
  'create-recurring-transfer': 'recurring-payments.overview.not-allowed.create-recurring-transfer',
} as const;
type CreationKind = keyof typeof NOT_ALLOWED;

/** The overview of all recurring payments. The customer can also set up new ones here. */
@Component({
  selector: 'tmq-recurring-payments-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitIcon,
    KitItem,
    KitMenu,
    KitPage,
    KitPlaceholder,
    RecurringPaymentsListComponent,
    TranslatePipe,
  ],
  templateUrl: './recurring-payments-overview.component.html',
})
export class RecurringPaymentsOverviewComponent {
  private readonly contact = inject(ContactService);
  private readonly mapper = inject(RecurringPaymentsOverviewMapper);
  private readonly overlays = inject(Overlays);
  private readonly phoneNumbers = inject(PhoneNumberService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly transferModal = inject(TransferAndPayBillModalService);
  private readonly translate = inject(TranslateService);

  protected readonly loading = this.store.selectSignal(getOverviewLoading);
  protected readonly hasPayments = this.store.selectSignal(getHasPayments);
  protected readonly error = this.store.selectSignal(getOverviewError);
  protected readonly overview = this.store.selectSignal(getRecurringOverview);

  /**
   * The mapper runs again whenever the selected transfers change, and gives a new array each time.
   */
  protected readonly transfers$ = this.store
    .select(getTransfers)
    .pipe(map((transfers) => this.mapper.mapTransfers(transfers)));
  protected readonly paymentServices$ = this.store
    .select(getPaymentServices)
    .pipe(map((paymentServices) => this.mapper.mapPaymentServices(paymentServices)));
  protected readonly loans$ = this.store.select(getLoans).pipe(map((loans) => this.mapper.mapLoans(loans)));

  /**
   * True from the click until the promise for the transfer dialog settles.
   */
  private isOpening = false;

  constructor() {
    loadInView(() => this.tryAgain());
  }

  /**
   * Serves the first load as well as a retry. It doesn't look at what is already loaded, so each
   * call dispatches a request.
   */
  protected tryAgain(): void {
    this.store.dispatch(overviewLoadRecurringPayments());
  }

  protected async clickMenuItem(kind: CreationKind): Promise<void> {
    // Comes first, so that a kind that isn't allowed opens nothing and only gives the alert.
    if (!this.isAllowed(kind)) return this.tellToCall(kind);
    // Only dispatches an action, so it needs no lock like the one for the dialog below.
    if (kind === 'create-bs') return this.store.dispatch(createDirectDebitAgreement());
    if (this.isOpening) return;
    // Set before the await; a second click in the meantime then returns at the check above instead
    // of opening another dialog.
    this.isOpening = true;
    // finally releases the lock after a failure too, so the menu item works again, and passes the
    // failure on to the caller.
    await this.transferModal.openRecurringTransferModal().finally(() => (this.isOpening = false));
  }

  protected onSelectTransfer({ paymentNo }: RecurringPaymentListItem): void {
    this.open('transfer', paymentNo);
  }

  /**
   * An agreement needs both numbers, with internalNo first.
   */
  protected onSelectBs({ internalNo, agreementNo }: RecurringPaymentListItem): void {
    this.open('bs', internalNo, agreementNo);
  }

  /**
   * The order follows the route, where regNo comes before accountNo.
   */
  protected onSelectLoan({ toRegNo, toAccountNo }: RecurringPaymentListItem): void {
    this.open('loan', toRegNo, toAccountNo);
  }

  /**
   * Each argument becomes one part of the address below the overview: 'loan', '7065', 5100077
   * leads to recurring-payments/loan/7065/5100077.
   */
  private open(...address: unknown[]): void {
    void this.router.navigate(address, { relativeTo: this.route });
  }

  /**
   * Only an explicit false forbids. Before the overview is loaded, or if it failed, the value is
   * undefined, and undefined !== false lets the customer go on.
   */
  private isAllowed(kind: CreationKind): boolean {
    const overview = this.overview();
    return (
      (kind === 'create-bs' ? overview?.createPaymentServiceAllowed : overview?.createFixedTransferAllowed) !== false
    );
  }

  private tellToCall(kind: CreationKind): void {
    const bankPhoneNumber = this.phoneNumbers.formatPhoneNumber(this.contact.phoneNumber);
    // The number is offered to each text as a parameter, and a text without that placeholder
    // ignores it.
    const say = (key: string) => this.translate.instant(key, { bankPhoneNumber }) as string;
    // Nothing happens after the alert closes, so its result is not awaited.
    void this.overlays.showAlert({
      title: say(NOT_ALLOWED[kind]),
      message: say('recurring-payments.overview.not-allowed.message'),
      okBtn: say('recurring-payments.overview.not-allowed.okBtn'),
    });
  }
}
