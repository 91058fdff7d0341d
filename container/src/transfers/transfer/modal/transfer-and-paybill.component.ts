/*
 * Runs a payment from the typed amount to the outcome. The accounts and the destination live in
 * the store, while the amount, the interval and the outcome live in the component and follow the
 * modal's life. Drawers change the choices, and each of the three kinds of payment is then handed
 * to the same private method, which places an order and translates its result. Two flags and the
 * end status decide together what is locked: they must be set before the first wait, or a second
 * press could slip through. A cancelled or unpaid attempt returns to editing, but a binding one
 * ends in a status that can't be left again.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  LOCALE_ID,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  ApiAcquisitionService,
  currencySymbol,
  isNotLoaded,
  isRefused,
  Orders,
  type OrderSteps,
  PhoneNumberPipe,
  TelemetryService,
} from '@tx-q7700/corvelle-sdk';
import { ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  AmountInputComponent,
  KitCard,
  KitEmptyState,
  KitFailed,
  KitLoadingOverlay,
  KitPage,
  KitPlaceholder,
  type ModalConfig,
  ModalRef,
  Overlays,
} from '@tx-q7700/kit';
import { combineLatest, filter, firstValueFrom } from 'rxjs';
import { setKeyboardAccessoryBarVisible } from '../../../accounts';
import { ContactService, GeneralErrorHandlerService, IosSmartPunctuationParser, newGuid } from '../../../core';
import { ENVIRONMENT, PRESENTATION_CURRENCY } from '../../../core/contract';
import {
  loadPayBillAccountsRequest,
  loadPayBillDefaultValuesRequest,
  payBillClearAllPaybillState,
  selectPayBillSavedRecipients,
} from '../../bill/contract';
import { SelectDestinationComponent } from '../destination/select-destination.component';
import { TransferStatusComponent } from '../../outcome/transfer-status.component';
import { mapSourceAccountsToPickerAccounts } from '../account-picker-mappers';
import { askBeforeClosing } from '../ask-before-closing';
import {
  clearDestination,
  dismissTransferValidation,
  getDestinationAccount,
  getErrorStatusDetails,
  getSaveRecipient,
  getSelectedDestination,
  getSelectedSourceAccountListItem,
  getShownSourceAccount,
  getSourceAccountKey,
  getSourceAccounts,
  getSourceAccountsCall,
  getSuspiciousPaymentInfoUrl,
  loadDestinationAccountsRequest,
  loadSavedRecipientsRequest,
  loadSourceAccountsRequest,
  recurringPaymentsChanged,
  saveRecipientClear,
  setAmount,
  setOpen,
  type TransferAndPayBillParameters,
  type TransferEndStatus,
  TransferKind,
  type TransferStatusResponse,
  validateAccountClear,
} from '../contract';
import { TransferRequestFacade } from '../transfer-request.facade';
import { SelectDateComponent } from './select-date.component';
import { SelectSourceAccountComponent } from './select-source-account.component';
import {
  firstDateOf,
  type TransferIntervalSelection,
  TransferIntervalSelectionComponent,
} from './transfer-interval-selection.component';
import { TransferComponent } from './transfer.component';
import { BillPaymentService, type PayBillConfirmEvent } from '../../bill/confirmation/bill-payment.service';
import type { Payment, Receipt } from './payment';
import { ConfirmationPayBillComponent } from '../../bill/confirmation/confirmation-pay-bill.component';
import { CreateRecurringTransferService } from './create-recurring-transfer.service';
import { InitialSummaryComponent } from './initial-summary.component';
import { PaymentAlertsService } from './payment-alerts.service';
import { SingleTransferService } from './single-transfer.service';

/**
 * The three summaries stand for no destination yet, an account and a bill. Undefined is used
 * besides them when there is no summary to show.
 */
export type SummaryViewType = 'initial' | 'transfer' | 'paybill';

/**
 * Used when the bank gave no status of its own. An unknown outcome becomes PENDING and not ERROR,
 * because an error would invite the customer to pay a second time.
 */
const END_STATUS = { done: 'COMPLETED', refused: 'ERROR', unknown: 'PENDING' } as const;

/**
 * The content of the transfer modal: the amount, the customer's choices and the outcome. From the confirmation until
 * the bank's answer nothing can be changed or confirmed again, so that the money moves only once.
 */
@Component({
  selector: 'tmq-transfer-and-paybill',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AmountInputComponent,
    ConfirmationPayBillComponent,
    InitialSummaryComponent,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitLoadingOverlay,
    KitPage,
    KitPlaceholder,
    PhoneNumberPipe,
    ReactiveFormsModule,
    TransferComponent,
    TransferStatusComponent,
    TranslatePipe,
  ],
  providers: [BillPaymentService, CreateRecurringTransferService, SingleTransferService],
  templateUrl: './transfer-and-paybill.component.html',
})
export class TransferAndPaybillComponent {
  private readonly alerts = inject(PaymentAlertsService);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly bill = inject(BillPaymentService);
  protected readonly contactService = inject(ContactService);
  private readonly facade = inject(TransferRequestFacade);
  private readonly generalErrors = inject(GeneralErrorHandlerService);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly platform = inject(Platform);
  private readonly punctuation = inject(IosSmartPunctuationParser);
  private readonly presentationCurrency = inject(PRESENTATION_CURRENCY);
  private readonly recurring = inject(CreateRecurringTransferService);
  private readonly single = inject(SingleTransferService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);
  private readonly modal = inject(ModalRef);
  private readonly amountField = viewChild(AmountInputComponent);
  private readonly destroyed = inject(DestroyRef);

  /**
   * The modal can be opened without properties, so each of them has to be treated as optional from
   * here on.
   */
  protected readonly componentProps = (this.modal.componentProps ?? {}) as TransferAndPayBillParameters;
  /**
   * Two modes exist: 'date' for a single transfer, which is the default, and 'interval' for a
   * recurring one. Loading, the choice of destinations and the confirmation all depend on it.
   */
  protected readonly transferDateType = this.componentProps.transferDateType ?? 'date';
  protected readonly title =
    this.componentProps.stringOverrides?.title ?? (this.translate.instant('transfer.title') as string);

  // --- The customer's choices ----------------------------------------------------------------------------------------

  protected readonly amount = new FormControl<number | null>(null);
  protected readonly form = new FormGroup({ amount: this.amount });
  /**
   * Undefined until the first change, because valueChanges doesn't emit the null that the control
   * starts with.
   */
  private readonly typedAmount = toSignal(this.amount.valueChanges);
  /**
   * Undefined, null, zero and negative amounts are all invalid: 0.01 passes and 0 doesn't.
   */
  protected readonly amountValid = computed(() => (this.typedAmount() ?? 0) > 0);
  /**
   * Present for recurring transfers. The signals below start from its preselection and are then
   * changed by the interval drawer, while the model itself stays as it was.
   */
  private readonly interval = this.componentProps.transferIntervalModel;
  protected readonly selectedTransferIntervalType = signal(this.interval?.selectedTransferIntervalType);
  private readonly selectedTransferIntervalOption = signal(this.interval?.selectedTransferIntervalOption);
  /**
   * Undefined without an interval model. It can also be undefined with one, if the chosen type has
   * no date to propose, and then the confirmation sends the customer to the drawer.
   */
  protected readonly startDate = signal(
    this.interval &&
      firstDateOf(
        this.interval.selectedTransferIntervalType,
        this.interval.selectedTransferIntervalOption,
        this.interval.disabledDates,
      ),
  );
  private readonly sourceAccountsCall = this.store.selectSignal(getSourceAccountsCall);
  protected readonly sourceAccountsFailed = computed(() => this.sourceAccountsCall().error !== undefined);
  protected readonly sourceAccounts = this.store.selectSignal(getSourceAccounts);
  /** Also set if the chosen account can only pay bills. */
  protected readonly sourceAccountKey = this.store.selectSignal(getSourceAccountKey);
  private readonly selectedSourceAccount = this.store.selectSignal(getSelectedSourceAccountListItem);
  protected readonly selectedSourceAccountOrShadowAccount = this.store.selectSignal(getShownSourceAccount);
  protected readonly selectedDestination = this.store.selectSignal(getSelectedDestination);
  /** Bills use the country's currency, transfers the currency of the account that pays. */
  private readonly currencyCode = computed(() =>
    this.selectedDestination()?.type === TransferKind.PAY_BILL
      ? this.presentationCurrency
      : (this.selectedSourceAccount()?.balance.currencyCode ?? this.presentationCurrency),
  );
  private readonly locale = inject(LOCALE_ID);
  /**
   * Follows the currency code, so the sign beside the amount changes as soon as another account or
   * a bill is chosen. The amount itself isn't converted.
   */
  protected readonly formattedCurrency = computed(() =>
    currencySymbol(this.currencyCode(), this.locale, this.presentationCurrency),
  );

  // --- The outcome ---------------------------------------------------------------------------------------------------

  protected readonly endStatus = signal<TransferEndStatus | undefined>(undefined);
  protected readonly receipt = signal<Receipt | undefined>(undefined);
  /** The bank's answer about the outcome, with the data that is needed to approve a held payment. */
  protected readonly transferStatus = signal<TransferStatusResponse | undefined>(undefined);
  private readonly heldPayments = inject(ENVIRONMENT).bank.resources.suspiciousPayment;
  /**
   * An empty number from the bank falls back to the configured one too, which is why this isn't a
   * check for null alone.
   */
  protected readonly bankPhoneNumber = computed(
    () => this.transferStatus()?.messagePhoneNumber || this.heldPayments.bankPhoneNumber.number,
  );
  /**
   * The projector runs the selector's own calculation on the answer held here, without reading the
   * store.
   */
  protected readonly suspiciousPaymentInfoUrl = computed(
    () => getSuspiciousPaymentInfoUrl.projector(this.transferStatus()) ?? this.heldPayments.infoUrl,
  );
  protected readonly payBillSavedRecipients = this.store.selectSignal(selectPayBillSavedRecipients);

  // --- The state of the page -----------------------------------------------------------------------------------------

  /**
   * Distinguishes the orders of this modal from others: the same payment in another modal is a second payment, not a
   * double press.
   */
  private readonly id = newGuid();
  /**
   * True from the press until the order has ended, also while the customer is asked something in
   * between.
   */
  private readonly isPaying = signal(false);
  /**
   * True while the order waits for an answer from the customer.
   */
  private readonly isAsked = signal(false);
  /**
   * Covers the time after the payment as well: isPaying is false again by then, but the end status
   * keeps the lock closed.
   */
  protected readonly isEditingLocked = computed(() => this.isPaying() || !!this.endStatus());
  /**
   * The loading state pauses during a question, since the customer must be able to answer it.
   * Example: paying and asked gives locked but not loading.
   */
  protected readonly isLoading = computed(() => this.isPaying() && !this.isAsked());
  protected readonly isTypingAmount = signal(false);
  /**
   * Plain fields are enough for these four, as only methods read them and nothing rendered depends
   * on them.
   */
  private isSelectingDestination = false;
  private isSelectingInterval = false;
  private hasLoadedBillData = false;
  private hasShownNoAmountToast = false;

  protected readonly showSummaryType = computed((): SummaryViewType | undefined => {
    // Covers accounts that haven't been loaded as well as a customer without accounts, so an empty
    // list shows no summary either.
    if (this.endStatus() || !this.sourceAccounts()?.length) return undefined;
    const destination = this.selectedDestination();
    if (!destination) return 'initial';
    return destination.type === TransferKind.PAY_BILL ? 'paybill' : 'transfer';
  });

  constructor() {
    // The condition is read at the time of closing. An amount of 0 counts as nothing typed, and
    // after the outcome there is nothing left to lose.
    askBeforeClosing(
      () => !this.endStatus() && (!!this.amount.value || !!this.selectedDestination()),
      'transfer.leave.title',
      'transfer.leave.ok',
    );
    // Registered before the store is told that the modal is open, so the two messages stay paired.
    this.destroyed.onDestroy(() => this.store.dispatch(setOpen({ isOpen: false })));
    this.store.dispatch(setOpen({ isOpen: true }));
    // Bill data of an earlier visit must not show up here. The new data is requested when the
    // destination drawer is first opened.
    this.store.dispatch(payBillClearAllPaybillState());
    this.retryLoadSourceAccounts();
    this.store.dispatch(loadDestinationAccountsRequest({ transferDateType: this.transferDateType }));
    this.store.dispatch(loadSavedRecipientsRequest());
    // The amount field is rendered once the accounts are loaded. That can be before or after the modal has opened.
    const isPresented = signal(false);
    afterNextRender(() => void this.modal.presented.then(() => isPresented.set(true)));
    // Runs again when the field appears or the modal is presented, whichever comes last. It
    // removes itself after the first focus, otherwise a field that is rendered anew would take the
    // focus from the customer.
    const focusing = effect(() => {
      const field = this.amountField();
      if (!field || !isPresented()) return;
      field.setFocus();
      focusing.destroy();
    });

    // Nothing is sent before the first change of the amount, because valueChanges has no starting
    // value. After that, a new account or destination sends the same amount again, since the
    // currency may be another: 100 in kroner becomes 100 in euros.
    combineLatest([
      this.amount.valueChanges,
      this.store.select(getSelectedSourceAccountListItem),
      this.store.select(getSelectedDestination),
    ])
      .pipe(takeUntilDestroyed())
      .subscribe(([amount]) =>
        this.store.dispatch(setAmount({ amount: amount ? { amount, currencyCode: this.currencyCode() } : undefined })),
      );
    // The store holds undefined when there is nothing to tell, and that is filtered out.
    this.store
      .select(getErrorStatusDetails)
      .pipe(
        filter((details) => details !== undefined),
        takeUntilDestroyed(),
      )
      .subscribe((details) => void this.alerts.handleStatusDetails(details));
  }

  protected retryLoadSourceAccounts(): void {
    const { transferDateType } = this;
    // Passed on at each attempt, so a retry still starts from the account that the caller asked
    // for.
    const fromPublicId = this.componentProps.initialValues?.fromPublicId;
    this.store.dispatch(loadSourceAccountsRequest({ transferDateType, fromPublicId }));
  }

  // --- The drawers in which the customer chooses ---------------------------------------------------------------------

  protected onEnter(): void {
    // Enter goes on to the destination only while none is chosen. Later it does nothing, so it
    // can't send a payment.
    if (this.amountValid() && this.showSummaryType() === 'initial') void this.onSelectDestination();
  }

  protected onAmountFocusOut(): void {
    this.isTypingAmount.set(false);
  }

  protected async onSourceAccountClicked(): Promise<void> {
    this.telemetry.trackUserAction({ type: 'cx2_transfer_open_source_account' });
    const sourceAccounts = mapSourceAccountsToPickerAccounts(this.sourceAccounts() ?? [], this.sourceAccountKey());
    await this.open({
      size: 'full-height',
      component: SelectSourceAccountComponent,
      componentProps: { sourceAccounts },
    });
    // The focus returns to the amount only if no destination is chosen yet. The timeout lets the
    // current work finish first, because focusing at once could be undone by the closing drawer.
    if (this.showSummaryType() === 'initial') setTimeout(() => this.amountField()?.setFocus());
  }

  protected async onSelectDestination(): Promise<void> {
    if (this.isSelectingDestination) return;
    // Set before the first wait, so a double press opens one drawer. It is released when the
    // drawer has closed.
    this.isSelectingDestination = true;
    this.store.dispatch(validateAccountClear());
    const isSingle = this.transferDateType === 'date';
    // Bills can't recur, so their data isn't needed for intervals.
    if (isSingle) this.loadBillData();
    setKeyboardAccessoryBarVisible(true, this.platform);
    // A recurring transfer gets a list of supported types without bills. For a single transfer the
    // property is left out altogether, so the drawer keeps its own default.
    await this.open({
      size: 'full-height',
      component: SelectDestinationComponent,
      componentProps: {
        destinationModel: this.selectedDestination() ?? null,
        transferDateType: this.transferDateType,
        initiallySelectedDestinationSegment: this.componentProps.initialValues?.initiallySelectedDestinationSegment,
        ...(!isSingle && { supportedTypes: [TransferKind.OWN_ACCOUNT, TransferKind.EXTERNAL_ACCOUNT] }),
      },
    });
    this.isSelectingDestination = false;
    // The whole modal can disappear while the drawer is open. Going on would then change the store
    // and show alerts for a page that is gone.
    if (this.destroyed.destroyed) return;
    if (this.showSummaryType() === 'initial') setKeyboardAccessoryBarVisible(false, this.platform);
    // The drawer may have been left halfway. Clearing removes what is left of a choice that wasn't
    // completed.
    if (!this.selectedDestination()) this.store.dispatch(clearDestination());
    // Reads the state of this moment and doesn't wait for a later one. A failure that arrives
    // after the drawer has closed is found the next time.
    const { error } = await firstValueFrom(this.store.select(getSaveRecipient));
    if (error !== undefined) await this.tellThatRecipientIsNotSaved(error);
  }

  protected async onSelectIntervalClicked(): Promise<void> {
    const { interval } = this;
    if (this.isSelectingInterval || !interval) return;
    this.isSelectingInterval = true;
    await this.open({
      size: 'small',
      customHeight: '740px',
      component: TransferIntervalSelectionComponent,
      componentProps: {
        intervalTypes: interval.transferIntervalTypes,
        disabledDates: interval.disabledDates,
        selectedIntervalType: this.selectedTransferIntervalType(),
        selectedIntervalOption: this.selectedTransferIntervalOption(),
        startDate: this.startDate(),
        // The drawer reports its choice through this callback and not through its result. Type,
        // option and date belong together, so they are replaced as a set, and if the callback
        // isn't called the old set stays.
        onWillClose: (selection: TransferIntervalSelection) => {
          this.selectedTransferIntervalType.set(selection.selectedIntervalType);
          this.selectedTransferIntervalOption.set(selection.selectedIntervalOption);
          this.startDate.set(selection.startDate);
        },
      },
    });
    this.isSelectingInterval = false;
  }

  protected async onTransferSelectDateClicked(): Promise<void> {
    if (!this.amountValid()) {
      // The toast is shown once for each modal. Later presses without an amount do nothing.
      if (!this.hasShownNoAmountToast) this.warn('transfer.toast.enter-amount');
      this.hasShownNoAmountToast = true;
      return;
    }
    await this.open({ size: 'small', customHeight: '690px', component: SelectDateComponent });
  }

  // --- Paying --------------------------------------------------------------------------------------------------------

  protected async onConfirmTransfer(): Promise<void> {
    // The single transfer takes its data from elsewhere than this component, so none is collected
    // here. The checks below are for recurring transfers.
    if (this.transferDateType === 'date') return this.pay(this.single, (steps) => this.single.transfer(steps));
    const selectedSourceAccount = this.selectedSourceAccount();
    const selectedDestination = await firstValueFrom(this.store.select(getDestinationAccount));
    const intervalType = this.selectedTransferIntervalType();
    const startDate = this.startDate();
    const amount = this.typedAmount();
    if (!selectedSourceAccount || !selectedDestination || !intervalType || !amount) return;
    // Nothing is sent in this case. The customer picks a date in the drawer and has to confirm
    // again.
    if (!startDate) return this.onSelectIntervalClicked();
    const [sourceAccountText, destinationAccountText] = await Promise.all([
      firstValueFrom(this.facade.sourceAccountMessage$),
      firstValueFrom(this.facade.destinationAccountMessage$),
    ]);
    // Everything is collected before the order is placed, so the order works on one fixed set of
    // values. The shadow account is looked up by its id within the chosen account, and is
    // undefined if none was chosen.
    const input = {
      amount: { amount, currencyCode: this.currencyCode() },
      selectedSourceAccount,
      selectedSourceShadowAccount: selectedSourceAccount.shadowAccounts?.find(
        ({ id }) => id.id === selectedSourceAccount.shadowAccountId?.id,
      ),
      sourceAccountText: this.punctuation.replaceSmartPunctuation(sourceAccountText),
      intervalType,
      startDate,
      selectedDestination,
      destinationAccountText: this.punctuation.replaceSmartPunctuation(destinationAccountText),
      destinationAccountName: selectedDestination.name ?? '',
    };
    await this.pay(this.recurring, (steps) => this.recurring.validateConfirmAndCreate(steps, input));
  }

  protected async onConfirmPayBill(event: PayBillConfirmEvent): Promise<void> {
    const bill = this.selectedDestination()?.payBill;
    const amount = this.typedAmount();
    // An amount of 0 stops here just like a missing one.
    if (!bill || !amount) return;
    const inCurrency = { amount, currencyCode: this.currencyCode() };
    await this.pay(this.bill, (steps) => this.bill.pay(steps, event, bill, inCurrency));
  }

  private async pay(payment: Payment, work: (steps: OrderSteps) => Promise<TransferStatusResponse>): Promise<void> {
    // The test and the flag on the next line run without a wait between them, so the second of two
    // quick presses finds the lock closed.
    if (this.isEditingLocked()) return;
    this.isPaying.set(true);
    const name = this.translate.instant(payment.nameKey) as string;
    // The step that asks the customer is wrapped, so that the page knows when it is waiting for
    // him and not for the bank. The other steps are passed on unchanged.
    const { outcome, wasBinding, answer, error } = await this.orders.place(
      { name, about: 'payment', change: this.id },
      (steps) => work({ ...steps, need: (yes) => steps.need(this.markBusyWhile(yes)) }),
    );
    // No wait may be added between this line and the end status. Until that is set the page is
    // unlocked, and only the uninterrupted run keeps a press from getting in.
    this.isPaying.set(false);
    if (error instanceof Error) this.telemetry.trackError(error);
    // The customer changed his mind: the validation is dismissed, no message is shown and the page
    // can be edited again.
    if (outcome === 'cancelled') return this.store.dispatch(dismissTransferValidation());
    // The order ended before the point from which money can move. The modal keeps the choices, so
    // the customer can try again.
    if (!wasBinding) return this.tellThatNothingIsPaid(error);
    this.receipt.set(payment.receipt());
    this.transferStatus.set(answer);
    // The bank's status wins over the outcome. Example: an order that is done but answered with
    // PENDING shows as PENDING, and without an answer it would be COMPLETED.
    this.endStatus.set(answer?.status ?? END_STATUS[outcome]);
    // Money may have moved, even if the outcome is unknown.
    (await this.apis.getApi(ACCOUNTS_API)).emitAccountsChangedEvent({ type: 'TRANSFER' });
    if (payment === this.recurring) this.store.dispatch(recurringPaymentsChanged());
  }

  private async markBusyWhile<T>(answer: T | Promise<T>): Promise<T> {
    this.isAsked.set(true);
    try {
      // The wait is needed although the result is only passed on. Without it the flag would be
      // reset at once, while the question is still open.
      return await answer;
    } finally {
      // Also reached if the question fails, and the error still goes to the order.
      this.isAsked.set(false);
    }
  }

  private tellThatNothingIsPaid(error: unknown): void {
    // A failed loading gets a passing toast, other failures an alert. Both are reached only if
    // nothing was binding.
    if (isNotLoaded(error)) this.generalErrors.showGeneralToast(error);
    else this.generalErrors.showGeneralAlert();
  }

  // --- Helpers -------------------------------------------------------------------------------------------------------

  private open<R>(config: ModalConfig): Promise<R | undefined> {
    // Resolves when the drawer is closed, which is what lets the callers hold their flags that
    // long. The spread comes last, so a config could replace the flavor.
    return this.overlays.showModal<R>({ flavor: 'drawer', ...config }).closed;
  }

  private loadBillData(): void {
    // The drawer can be opened many times, but the bill data is requested once for each modal.
    if (this.hasLoadedBillData) return;
    this.hasLoadedBillData = true;
    this.store.dispatch(loadPayBillAccountsRequest());
    this.store.dispatch(loadPayBillDefaultValuesRequest());
  }

  private async tellThatRecipientIsNotSaved(error: unknown): Promise<void> {
    const translate = (key: string) => this.translate.instant(key) as string;
    // A refusal is certain, so the text can say that the recipient wasn't saved. After other
    // errors he may have been saved all the same, and the text has to leave that open.
    const [title, message] = isRefused(error)
      ? ['transfer.saved-recipients.save-failed.title', 'transfer.saved-recipients.save-failed.message']
      : ['transfer.saved-recipients.save-unknown.title', 'transfer.saved-recipients.save-unknown.message'];
    // Without this the same error would be found and told again after the next visit to the
    // drawer.
    this.store.dispatch(saveRecipientClear());
    // The new list shows whether the recipient was saved after all.
    this.store.dispatch(loadSavedRecipientsRequest());
    await this.overlays.showAlert({
      title: translate(title),
      message: translate(message),
      okBtn: { text: translate('transfer.saved-recipients.save-failed.ok-button'), isDestructive: false },
    });
  }

  private warn(key: string): void {
    this.overlays.showToast({ message: this.translate.instant(key) as string, messageType: 'warning' });
  }
}
