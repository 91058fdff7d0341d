import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import type { Amount, Given } from '@tx-q7700/corvelle-sdk';
import type { PickedAccount, PickerAccount } from '../../accounts';
import { microKey } from '../../accounts/contract';
import { createErrorAction, errorProps } from '../../core/contract';
import { getSourceAccountKey, isSameNumber } from '../transfer/contract';
import type {
  AccountReference,
  SavedRecipient,
  SourceAccountKey,
  TransferStatusResponse,
  WireDate,
} from '../transfer/records';

export * from './scanner.contract';

/** The numbers of a payment slip. */
export interface PayBillDestination {
  readonly cardType: string;
  readonly creditorId: string;
  /** Empty on slips without a payment id ("01" and "73"). */
  readonly paymentId?: string;
}
export interface PaymentSlipReference {
  readonly type: string;
  readonly paymentId?: string;
  readonly creditorId: string;
}
export interface PayBillSavedRecipient extends Pick<SavedRecipient, 'id' | 'name'> {
  readonly cardType: string;
  readonly creditorId: string;
  readonly selected?: boolean;
  readonly disabled?: boolean;
  readonly deleting?: boolean;
}
export interface PayBillDefaultValues {
  readonly remittanceInformationMaxLength?: number;
  readonly messageValidationRegex?: string;
  readonly currentDate?: WireDate;
  /** In milliseconds. */
  readonly nextValidPayBillDate: number;
  readonly bankHolidays: readonly WireDate[];
}
/** An account that bills can be paid from, as the account picker shows it. */
export interface PayBillAccount extends PickerAccount {
  readonly showAmountAtDisposal?: boolean;
}
/** The numbers by which the bank looks up a creditor's name. */
export type PayBillCreditorKey = Pick<PayBillDestination, 'cardType' | 'creditorId'>;

// --- The three steps of a payment ------------------------------------------------------------------------------------

export interface ValidatePayBillRequest {
  readonly sourceAccount: Pick<AccountReference, 'regNo' | 'accountNo'> & Partial<SourceAccountKey>;
  readonly sourceAccountText: string;
  readonly destination: PaymentSlipReference;
  readonly amount: Amount;
  readonly date: WireDate;
  /** The message to the recipient. */
  readonly remittanceInformation?: string;
}
export interface ValidatePayBillResponse {
  readonly hasError: boolean;
  readonly isBlocking: boolean;
  readonly errorMessage?: string | null;
  readonly messageEnum?: string | null;
  /** The new date, if the bank has moved the payment. */
  readonly newDate?: WireDate | null;
  readonly orderId: Given;
  readonly lastUpdate: Given;
  readonly fee?: Amount | null;
  readonly creditorName?: string | null;
}
export type PreparePayBillRequest = ValidatePayBillRequest & Pick<ValidatePayBillResponse, 'orderId' | 'lastUpdate'>;
export interface PreparePayBillResponse {
  readonly signId: string;
  readonly paymentId: Given;
}
export interface PayBillStatusRequest extends Pick<ValidatePayBillResponse, 'orderId' | 'lastUpdate'> {
  readonly paymentId: Given;
  readonly paymentSlip: PaymentSlipReference;
  readonly amount: number;
  readonly date: WireDate;
}
/** If `messageEnum` is set, the payment has failed. */
export type PayBillStatusResponse = TransferStatusResponse;

// --- The payment -----------------------------------------------------------------------------------------------------

// The failures are plain actions, not error actions: the transfer modal shows the error itself.

export const validatePayBillRequest = createAction(
  '[Micro/PayBill] Validate PayBill Request',
  props<{ request: ValidatePayBillRequest }>(),
);
export const validatePayBillResponse = createAction(
  '[Micro/PayBill] Validate PayBill Response',
  props<{ response: ValidatePayBillResponse }>(),
);
export const validatePayBillFailed = createAction(
  '[Micro/PayBill] Validate PayBill Failed',
  props<{ error: unknown }>(),
);
/** The customer has cancelled the confirmation and can change the bill again. */
export const dismissPayBillValidation = createAction('[Micro/PayBill] Dismiss PayBill Confirmation');
export const preparePayBillRequest = createAction(
  '[Micro/PayBill] Prepare PayBill Request',
  props<{ request: PreparePayBillRequest }>(),
);
export const preparePayBillResponse = createAction(
  '[Micro/PayBill] Prepare PayBill Response',
  props<{ response: PreparePayBillResponse }>(),
);
export const preparePayBillFailed = createAction('[Micro/PayBill] Prepare PayBill Failed', props<{ error: unknown }>());
export const payBillStatusRequest = createAction(
  '[Micro/PayBill] Status PayBill Request',
  props<{ request: PayBillStatusRequest }>(),
);
export const payBillStatusResponse = createAction(
  '[Micro/PayBill] Status PayBill Response',
  props<{ response: PayBillStatusResponse }>(),
);
/** It is unknown whether the bill was paid. */
export const payBillStatusFailed = createAction('[Micro/PayBill] Status PayBill Failed', props<{ error: unknown }>());
export const clearPayBill = createAction('[Micro/PayBill] Clear PayBill');

// --- Accounts, default values, creditors and saved recipients --------------------------------------------------------

/** Turns off the automatic error message, because `PayBillEffects` shows one itself. */
const shownByEffect = { showNotification: false };

export const loadPayBillAccountsRequest = createAction('[Micro/PayBillAccounts] Load Pay Bill Accounts Request');
export const loadPayBillAccountsResponse = createAction(
  '[Micro/PayBillAccounts] Load Pay Bill Accounts Response',
  props<{ payload: readonly PayBillAccount[] }>(),
);
export const loadPayBillAccountsFailed = createErrorAction(
  '[Micro/PayBillAccounts] Load Pay Bill Accounts Failed',
  errorProps<{ error: unknown }>(),
  shownByEffect,
);
export const clearPayBillAccounts = createAction('[Micro/PayBillAccounts] Clear Pay Bill Accounts');

export const loadPayBillDefaultValuesRequest = createAction('[Micro/PayBill] Load Pay Bill Default Values Request');
export const loadPayBillDefaultValuesResponse = createAction(
  '[Micro/PayBill] Load Pay Bill Default Values Response',
  props<{ payload: PayBillDefaultValues }>(),
);
export const loadPayBillDefaultValuesFailed = createErrorAction(
  '[Micro/PayBill] Load Pay Bill Default Values Failed',
  errorProps<{ error: unknown }>(),
  shownByEffect,
);
export const clearPayBillDefaultValues = createAction('[Micro/PayBill] Clear Pay Bill Default Values');

export const loadPayBillCreditorRequest = createAction(
  '[Micro/PayBill] Load Pay Bill Creditor Request',
  props<{ payload: PayBillCreditorKey }>(),
);
export const loadPayBillCreditorResponse = createAction(
  '[Micro/PayBill] Load Pay Bill Creditor Response',
  props<{ payload: { readonly name: string } }>(),
);
/** No creditor has this number. This is not an error of the app. */
export const loadPayBillCreditorNotFound = createAction(
  '[Micro/PayBill] Load Pay Bill Creditor Not Found',
  props<{ error: unknown }>(),
);
export const loadPayBillCreditorFailed = createErrorAction(
  '[Micro/PayBill] Load Pay Bill Creditor Failed',
  errorProps<{ error: unknown }>(),
  shownByEffect,
);
/** Used for slips whose creditor's name can't be looked up. */
export const clearPayBillCreditor = createAction('[Micro/PayBill] Clear Pay Bill Creditor');

export const loadPayBillSavedRecipientsRequest = createAction('[Micro/PayBill] Load Pay Bill Saved Recipients Request');
export const loadPayBillSavedRecipientsResponse = createAction(
  '[Micro/PayBill] Load Pay Bill Saved Recipients Response',
  props<{ payload: readonly PayBillSavedRecipient[] }>(),
);
export const loadPayBillSavedRecipientsFailed = createErrorAction(
  '[Micro/PayBill] Load Pay Bill Saved Recipients Failed',
  errorProps<{ error: unknown }>(),
  shownByEffect,
);
export const addPayBillSavedRecipientRequest = createAction(
  '[Micro/PayBill] Add Pay Bill Saved Recipient Request',
  props<{ payload: Omit<PayBillSavedRecipient, 'id'> }>(),
);
export const addPayBillSavedRecipientResponse = createAction(
  '[Micro/PayBill] Add Pay Bill Saved Recipient Response',
  props<{ payload?: PayBillSavedRecipient }>(),
);
export const addPayBillSavedRecipientFailed = createErrorAction(
  '[Micro/PayBill] Add Pay Bill Saved Recipient Failed',
  errorProps<{ error: unknown }>(),
  shownByEffect,
);
export const deletePayBillSavedRecipientRequest = createAction(
  '[Micro/PayBill] Delete Pay Bill Saved Recipient Request',
  props<{ payload: PayBillSavedRecipient }>(),
);
export const deletePayBillSavedRecipientResponse = createAction(
  '[Micro/PayBill] Delete Pay Bill Saved Recipient Response',
  props<{ payload: PayBillSavedRecipient }>(),
);
export const deletePayBillSavedRecipientFailed = createErrorAction(
  '[Micro/PayBill] Delete Pay Bill Saved Recipient Failed',
  errorProps<{ error: unknown; payload: PayBillSavedRecipient }>(),
  shownByEffect,
);

/** Resets everything about bills, except the saved recipients. */
export const payBillClearAllPaybillState = createAction('[Micro/PayBill] Clear All Paybill State');
export const payBillInitializeUIState = createAction('[Micro/PayBill] Initialize UI State');
export const payBillSelectedDateUpdate = createAction(
  '[Micro/PayBill] Pay Bill Selected Date Update',
  props<{ payload: Date }>(),
);

/** Empty while the request is pending; afterwards it has either `answer` or `failure`. */
export interface PaymentStep<T> {
  readonly answer?: { readonly response: T };
  readonly failure?: { readonly httpErrorResponse: unknown };
}
export interface PayBillState {
  readonly validate: PaymentStep<ValidatePayBillResponse>;
  readonly prepare: PaymentStep<PreparePayBillResponse>;
  readonly status: PaymentStep<PayBillStatusResponse>;
}
export interface PayBillUiState {
  readonly destination?: PayBillDestination;
  readonly selectedDate?: Date;
}
export interface PayBillAccountsState {
  readonly accounts?: readonly PayBillAccount[];
  readonly error?: unknown;
}
export interface PayBillDefaultValuesState {
  readonly values?: PayBillDefaultValues;
  readonly error?: unknown;
}
export interface PayBillCreditorState {
  /** The creditor whose name was requested. */
  readonly creditor?: PayBillCreditorKey;
  readonly name?: string;
}
export interface PayBillSavedRecipientsState {
  readonly recipients?: readonly PayBillSavedRecipient[];
  readonly isLoading: boolean;
  readonly hasError: boolean;
}

const selectMicro = createFeatureSelector<
  | {
      readonly payBill?: PayBillState;
      readonly payBillUi?: PayBillUiState;
      readonly payBillAccounts?: PayBillAccountsState;
      readonly defaultValues?: PayBillDefaultValuesState;
      readonly creditor?: PayBillCreditorState;
      readonly payBillSavedRecipients?: PayBillSavedRecipientsState;
    }
  | undefined
>(microKey);

export const selectValidateStep = createSelector(selectMicro, (state) => state?.payBill?.validate);
export const selectPrepareStep = createSelector(selectMicro, (state) => state?.payBill?.prepare);
export const selectStatusStep = createSelector(selectMicro, (state) => state?.payBill?.status);

const selectAccountsState = createSelector(selectMicro, (state) => state?.payBillAccounts);
const selectDefaultValuesState = createSelector(selectMicro, (state) => state?.defaultValues);
const selectSavedRecipientsState = createSelector(selectMicro, (state) => state?.payBillSavedRecipients);
const selectCreditorState = createSelector(selectMicro, (state) => state?.creditor);

export const selectPayBillDefaultValues = createSelector(selectDefaultValuesState, (state) => state?.values);
/** True if the accounts or the default values could not be loaded, until they are requested again. */
export const selectPayBillLoadFailed = createSelector(
  selectAccountsState,
  selectDefaultValuesState,
  (accounts, defaultValues) => !!accounts?.error || !!defaultValues?.error,
);

/** Undefined until they have been loaded once. */
export const selectPayBillSavedRecipients = createSelector(selectSavedRecipientsState, (state) => state?.recipients);
export const selectPayBillSavedRecipientsLoading = createSelector(
  selectSavedRecipientsState,
  (state) => !!state?.isLoading,
);
export const selectPayBillSavedRecipientsFailed = createSelector(
  selectSavedRecipientsState,
  (state) => !!state?.hasError,
);

export const selectPayBillCreditorName = createSelector(selectCreditorState, (state) => state?.name);

export const selectDestination = createSelector(selectMicro, (state) => state?.payBillUi?.destination);
export const selectCreditorDisplayName = createSelector(
  selectPayBillCreditorName,
  selectDestination,
  (name, destination) =>
    name || (destination && ` ${destination.cardType} ${destination.paymentId ?? ''} ${destination.creditorId}`),
);
const selectChosenDate = createSelector(selectMicro, (state) => state?.payBillUi?.selectedDate);
/** The date that the customer chose, else the first day on which the bill can be paid. */
export const selectDate = createSelector(
  selectChosenDate,
  selectPayBillDefaultValues,
  (chosen, defaultValues) => chosen ?? (defaultValues ? new Date(defaultValues.nextValidPayBillDate) : null),
);

const isChosen = ({ regNo, accountNo }: PayBillAccount, key: SourceAccountKey | undefined): boolean =>
  !!key && !!regNo && !!accountNo && isSameNumber(regNo, key.regNo) && isSameNumber(accountNo, key.accountNo);

/** The accounts for the account picker, with the chosen one marked as selected. */
export const selectPayBillAccounts = createSelector(selectAccountsState, getSourceAccountKey, (state, key) =>
  state?.accounts?.map((account): PayBillAccount => {
    const isIt = isChosen(account, key);
    const shadowAccounts = account.shadowAccounts?.map((part) => ({
      ...part,
      selected: isIt && part.id === key?.shadowAccountId,
    }));
    return { ...account, selected: isIt && !key?.shadowAccountId, shadowAccounts };
  }),
);
/** The account that pays, and its shadow account if one was chosen. Undefined if the account can't pay bills. */
export const selectedAccount = createSelector(
  selectPayBillAccounts,
  getSourceAccountKey,
  (accounts, key): (PickedAccount & { readonly selectedAccount: PayBillAccount }) | undefined => {
    const account = accounts?.find((each) => isChosen(each, key));
    return (
      account && {
        selectedAccount: account,
        selectedShadowAccount: account.shadowAccounts?.find(({ selected }) => selected),
      }
    );
  },
);
export const selectAccountAsString = createSelector(
  selectedAccount,
  (picked) =>
    picked && [picked.selectedAccount, picked.selectedShadowAccount].flatMap((each) => each?.name ?? []).join(' - '),
);

interface PayBillAccountBalance {
  readonly balance: Amount;
  readonly disposalAmount: Amount | null;
  readonly showAmountAtDisposal: boolean;
}
export const selectedAccountBalance = createSelector(selectedAccount, (picked): PayBillAccountBalance | null => {
  if (!picked) return null;
  const { selectedAccount: account, selectedShadowAccount: part } = picked;
  const inCurrency = (amount: number): Amount => ({ amount, currencyCode: account.currency });
  if (part) return { balance: inCurrency(part.balance), disposalAmount: null, showAmountAtDisposal: false };
  const { balanceAccount, availableBalance } = account.balance;
  return {
    balance: inCurrency(balanceAccount ?? availableBalance),
    disposalAmount: inCurrency(availableBalance),
    showAmountAtDisposal: !!account.showAmountAtDisposal,
  };
});
