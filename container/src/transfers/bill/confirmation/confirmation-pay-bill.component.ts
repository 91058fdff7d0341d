import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFailed, KitFooter, KitPlaceholder, type ModalConfig, Overlays } from '@tx-q7700/kit';
import type { PickedAccount } from '../../../accounts';
import { toSourceAccountKey } from '../../transfer/account-picker-mappers';
import {
  fromWireDate,
  getMessageToRecipient,
  getSelectedDestination,
  getSourceAccountMessage,
  setMessageToRecipient,
  setSourceAccount,
  setSourceAccountMessage,
  toWireDate,
} from '../../transfer/contract';
import { TransferCardItemComponent } from '../../transfer/modal/transfer-card-item.component';
import {
  loadPayBillAccountsRequest,
  loadPayBillDefaultValuesRequest,
  payBillSelectedDateUpdate,
  selectAccountAsString,
  selectCreditorDisplayName,
  selectDate,
  selectedAccount,
  selectedAccountBalance,
  selectPayBillAccounts,
  selectPayBillDefaultValues,
  selectPayBillLoadFailed,
} from '../contract';
import { type PayBillConfirmEvent, takesMessage } from './bill-payment.service';
import { SelectPayBillAccountComponent } from './select-pay-bill-account.component';
import { SelectPayBillDateComponent } from './select-pay-bill-date.component';
import {
  type PayBillMessages,
  SelectPayBillMessageComponent,
  SOURCE_TEXT_MAX_LENGTH,
} from './select-pay-bill-message.component';

/** Shows the details of a bill's payment, and the button that sends it. */
@Component({
  selector: 'tmq-confirmation-pay-bill',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AmountPipe,
    DatePipe,
    KitButton,
    KitCard,
    KitFailed,
    KitFooter,
    KitPlaceholder,
    TransferCardItemComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './confirmation-pay-bill.component.html',
})
export class ConfirmationPayBillComponent {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);

  readonly amount = input(0);
  /** False from the press on the button until the bank has answered. */
  readonly editable = input(true);
  readonly destinationClicked = output<void>();
  readonly confirmClicked = output<PayBillConfirmEvent>();

  private readonly accounts = this.store.selectSignal(selectPayBillAccounts);
  private readonly defaultValues = this.store.selectSignal(selectPayBillDefaultValues);
  protected readonly hasFailed = this.store.selectSignal(selectPayBillLoadFailed);
  protected readonly isLoading = computed(() => !this.accounts() || !this.defaultValues());

  protected readonly sourceAccountName = this.store.selectSignal(selectAccountAsString);
  protected readonly balance = this.store.selectSignal(selectedAccountBalance);
  protected readonly creditorName = this.store.selectSignal(selectCreditorDisplayName);
  protected readonly date = this.store.selectSignal(selectDate);
  private readonly destination = this.store.selectSignal(getSelectedDestination);
  private readonly selectedAccount = this.store.selectSignal(selectedAccount);
  private readonly typedText = this.store.selectSignal(getSourceAccountMessage);
  /** The text on the customer's statement. Unless he writes his own, it is the creditor's name. */
  protected readonly text = computed(
    () => this.typedText() || (this.creditorName() ?? '').replace(/ +/g, ' ').trim().slice(0, SOURCE_TEXT_MAX_LENGTH),
  );
  protected readonly message = this.store.selectSignal(getMessageToRecipient);
  protected readonly takesMessage = computed(() => takesMessage(this.destination()?.payBill?.cardType ?? ''));

  /** The details of the payment. Undefined while something is missing. */
  protected readonly event = computed((): PayBillConfirmEvent | undefined => {
    const account = this.selectedAccount();
    const date = this.date();
    if (!account || !this.destination()?.payBill || !date) return undefined;
    return {
      sourceAccount: toSourceAccountKey(account),
      sourceAccountName: this.sourceAccountName() ?? '',
      sourceAccountText: this.text(),
      destinationAccountText: this.takesMessage() ? this.message() : '',
      date: toWireDate(date),
    };
  });
  protected readonly isButtonDisabled = computed(() => !this.editable() || this.amount() <= 0 || !this.event());

  protected load(): void {
    this.store.dispatch(loadPayBillAccountsRequest());
    this.store.dispatch(loadPayBillDefaultValuesRequest());
  }

  protected confirm(): void {
    const event = this.event();
    if (event && !this.isButtonDisabled()) this.confirmClicked.emit(event);
  }

  protected async selectAccount(): Promise<void> {
    const componentProps = { accounts: this.accounts() };
    const picked = await this.open<PickedAccount>({
      size: 'full-height',
      component: SelectPayBillAccountComponent,
      componentProps,
    });
    if (picked) this.store.dispatch(setSourceAccount({ sourceAccountKey: toSourceAccountKey(picked) }));
  }

  protected async selectDate(): Promise<void> {
    const { currentDate, nextValidPayBillDate, bankHolidays } = this.defaultValues()!;
    const minDate = new Date(nextValidPayBillDate);
    const todayDate = currentDate ? fromWireDate(currentDate) : minDate;
    const maxDate = new Date(todayDate);
    maxDate.setUTCFullYear(maxDate.getUTCFullYear() + 1);
    const date = await this.open<Date>({
      size: 'small',
      customHeight: '690px',
      component: SelectPayBillDateComponent,
      componentProps: {
        todayDate,
        selectedDate: this.date(),
        minDate,
        maxDate,
        bankHolidays: bankHolidays.map(fromWireDate),
      },
    });
    if (date) this.store.dispatch(payBillSelectedDateUpdate({ payload: date }));
  }

  protected async selectMessage(): Promise<void> {
    const { remittanceInformationMaxLength = null, messageValidationRegex = '' } = this.defaultValues()!;
    const messages = await this.open<PayBillMessages>({
      size: 'medium',
      component: SelectPayBillMessageComponent,
      componentProps: {
        text: this.text(),
        message: this.message(),
        takesMessage: this.takesMessage(),
        remittanceInformationMaxLength,
        theRemittanceInformationRegEx: messageValidationRegex,
      },
    });
    if (!messages) return;
    if (messages.text !== this.text()) this.store.dispatch(setSourceAccountMessage({ message: messages.text }));
    if (this.takesMessage()) this.store.dispatch(setMessageToRecipient({ message: messages.message }));
  }

  private open<R>(config: ModalConfig): Promise<R | undefined> {
    return this.overlays.showModal<R>({ flavor: 'drawer', ...config }).closed;
  }
}
