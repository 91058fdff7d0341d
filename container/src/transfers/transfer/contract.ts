import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import type { Amount, Given } from '@tx-q7700/corvelle-sdk';
import { microKey } from '../../accounts/contract';
import { createErrorAction, errorProps, TransferKind } from '../../core/contract';
import {
  type AccountRecord,
  type ClearingTimeOption,
  type ClearingTimeOptions,
  type ClearingTimeOptionsRequest,
  type DestinationAccount,
  type ErrorStatusDetails,
  type PrepareTransferRequest,
  type PrepareTransferResponse,
  type SavedRecipient,
  type SelectedDestination,
  type SourceAccountKey,
  type SourceAccountListItem,
  type SourceAccounts,
  type TransferDateType,
  type TransferDefaultValues,
  toDestinationReference,
  toSourceReference,
  type TransferRequest,
  type TransferStatusResponse,
  type TransferValidationResponse,
  type WireDate,
} from './records';

export * from './records';
export { createRecurringTransfer, recurringPaymentsChanged, startTransfer, TransferKind } from '../../core/contract';

// --- Shared by transfers and bills -----------------------------------------------------------------------------------

/** The page shows the failure itself. */
const shownByPage = { showNotification: false };

export const loadSourceAccountsRequest = createAction(
  '[Micro/SourceAccounts] Load SourceAccounts Request',
  /** `fromPublicId`: the account or shadow account to choose instead of the default one. */
  props<{ transferDateType: TransferDateType; fromPublicId?: string }>(),
);
export const loadSourceAccountsResponse = createAction(
  '[Micro/SourceAccounts] Load SourceAccounts Response',
  props<{ sourceAccounts: SourceAccounts }>(),
);
export const loadSourceAccountsFailed = createErrorAction(
  '[Micro/SourceAccounts] Load SourceAccounts Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
export const setSourceAccount = createAction(
  '[Micro/TransferAndPayBill] Set Source Account',
  /** `isStandIn`: this account pays only while the one that the customer has chosen can't. */
  props<{ sourceAccountKey: SourceAccountKey; isStandIn?: boolean }>(),
);
/** The text on the customer's own statement. If it is empty, the default text is used. */
export const setSourceAccountMessage = createAction(
  '[Micro/TransferAndPayBill] Set Source Account Message',
  props<{ message: string }>(),
);
/** The message of a bill. For transfers use `setDestinationAccountMessage`. */
export const setMessageToRecipient = createAction(
  '[Micro/TransferAndPayBill] Set Message To Recipient',
  props<{ message: string }>(),
);
export const loadDestinationAccountsRequest = createAction(
  '[Micro/DestinationAccounts] Load DestinationAccounts Request',
  props<{ transferDateType: TransferDateType }>(),
);
export const loadDestinationAccountsResponse = createAction(
  '[Micro/DestinationAccounts] Load DestinationAccounts Response',
  props<{ destinationAccounts: readonly AccountRecord[] }>(),
);
export const loadDestinationAccountsFailed = createErrorAction(
  '[Micro/DestinationAccounts] Load DestinationAccounts Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
export const selectedDestination = createAction(
  '[Micro/TransferAndPayBill] Selected Destination',
  props<{ destination: SelectedDestination }>(),
);
export const clearDestination = createAction('[Micro/TransferAndPayBill] Clear Destination');
export const errorStatusDetailsCreate = createAction(
  '[Micro/Transfer] Error Status Details Create',
  props<{ errorStatusDetails: ErrorStatusDetails }>(),
);
export const setAmount = createAction('[Micro/TransferAndPayBill] Set Amount', props<{ amount?: Amount }>());
export const showToast = createAction(
  '[Micro/TransferAndPayBill] Show Toast',
  props<{ messageKey?: string; parameters?: object; messageType?: 'success' | 'warning' }>(),
);
/** The transfer modal opens, which resets all choices, or it closes. */
export const setOpen = createAction('[Micro/TransferAndPayBill] Set Open', props<{ isOpen: boolean }>());

// --- The single transfer ---------------------------------------------------------------------------------------------

export const loadSavedRecipientsRequest = createAction('[Micro/Transfer] Load Saved Recipients Request');
export const loadSavedRecipientsResponse = createAction(
  '[Micro/Transfer] Load Saved Recipients Response',
  props<{ savedRecipients: readonly SavedRecipient[] }>(),
);
export const loadSavedRecipientsFailed = createErrorAction(
  '[Micro/Transfer] Load Saved Recipients Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
export const deleteSavedRecipientRequest = createAction(
  '[Micro/Transfer] Delete Saved Recipients Request',
  props<{ savedRecipient: SavedRecipient }>(),
);
export const deleteSavedRecipientResponse = createAction(
  '[Micro/Transfer] Delete Saved Recipients Response',
  props<{ savedRecipient: SavedRecipient }>(),
);
export const deleteSavedRecipientFailed = createErrorAction(
  '[Micro/Transfer] Delete Saved Recipients Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
export const saveRecipientRequest = createAction(
  '[Micro/Transfer] Save Recipient Request',
  props<{ recipient: Omit<SavedRecipient, 'id' | 'isDeleted'> }>(),
);
/** `savedRecipient` is missing if the bank's answer was empty. */
export const saveRecipientResponse = createAction(
  '[Micro/Transfer] Save Recipient Response',
  props<{ savedRecipient?: SavedRecipient }>(),
);
export const saveRecipientFailed = createErrorAction(
  '[Micro/Transfer] Save Recipient Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
export const saveRecipientClear = createAction('[Micro/Transfer] Save Recipient Clear');

export const validateTransferRequest = createAction(
  '[Micro/Transfer] Validate Transfer Request',
  props<{ transfer: TransferRequest }>(),
);
export const validateTransferResponse = createAction(
  '[Micro/Transfer] Validate Transfer Response',
  props<{ response: TransferValidationResponse }>(),
);
export const validateTransferFailed = createErrorAction(
  '[Micro/Transfer] Validate Transfer Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
/** The customer has cancelled the confirmation or the signature, and can change the transfer again. */
export const dismissTransferValidation = createAction('[Micro/Transfer] Dismiss Transfer Confirmation');
/** Asks the bank to prepare the signature. */
export const prepareTransferRequest = createAction(
  '[Micro/Transfer] Prepare Transfer Request',
  props<{ transfer: PrepareTransferRequest }>(),
);
export const prepareTransferResponse = createAction(
  '[Micro/Transfer] Prepare Transfer Response',
  props<{ response: PrepareTransferResponse }>(),
);
export const prepareTransferFailed = createErrorAction(
  '[Micro/Transfer] Prepare Transfer Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
export const confirmTransferRequest = createAction(
  '[Micro/Transfer] Confirm Transfer Request',
  props<{ asString: Given }>(),
);
export const confirmTransferResponse = createAction(
  '[Micro/Transfer] Confirm Transfer Response',
  props<{ response: TransferStatusResponse }>(),
);
/** It is unknown whether the bank has accepted the transfer. */
export const confirmTransferFailed = createErrorAction(
  '[Micro/Transfer] Confirm Transfer Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
export const transferStatusRequest = createAction(
  '[Micro/Transfer] Transfer Status Request',
  props<{ paymentId: Given }>(),
);
export const transferStatusResponse = createAction(
  '[Micro/Transfer] Transfer Status Response',
  props<{ response: TransferStatusResponse }>(),
);
export const transferStatusFailed = createErrorAction(
  '[Micro/Transfer] Transfer Status Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
export const clearTransfer = createAction('[Micro/Transfer] Clear Transfer');

/** Loads the default values for the chosen accounts. Dispatched when one of the accounts changes, and to retry. */
export const defaultValuesRequest = createAction('[Micro/Transfer] Default Values Request');
export const defaultValuesResponse = createAction(
  '[Micro/Transfer] Default Values Response',
  props<{ defaultValues: TransferDefaultValues }>(),
);
export const defaultValuesFailed = createErrorAction(
  '[Micro/Transfer] Default Values Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
/** Use `ClearingTimeOptionsUtil`, which builds this request from the customer's choices. */
export const clearingTimeOptionsRequest = createAction(
  '[Micro/Transfer] Clearing Time Options Request',
  props<{ request: ClearingTimeOptionsRequest; showToastOnError: boolean }>(),
);
export const clearingTimeOptionsResponse = createAction(
  '[Micro/Transfer] Clearing Time Options Response',
  props<{ response: ClearingTimeOptions }>(),
);
export const clearingTimeOptionsFailed = createErrorAction(
  '[Micro/Transfer] Clearing Time Options Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
export const validateCreditorReferenceRequest = createAction(
  '[Micro/Transfer] Creditor Reference Request',
  props<{ creditorReference: string }>(),
);
export const validateCreditorReferenceResponse = createAction(
  '[Micro/Transfer] Creditor Reference Response',
  props<{ response: { readonly isValid: boolean } }>(),
);
export const validateCreditorReferenceFailed = createErrorAction(
  '[Micro/Transfer] Creditor Reference Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
/** Like `setSourceAccount`, but takes the whole account instead of its key. */
export const setSelectedSourceAccount = createAction(
  '[Micro/Transfer] Set Selected Source Account',
  props<{ sourceAccount: SourceAccountListItem }>(),
);
export const setRecipientDate = createAction(
  '[Micro/Transfer] Set Recipient Date',
  props<{ recipientDate: WireDate }>(),
);
export const setExpressTransferSelected = createAction(
  '[Micro/Transfer] Set Express Transfer Selected',
  props<{ isSelected: boolean }>(),
);
/** The text on the recipient's statement. If it is empty, the default text is used. */
export const setDestinationAccountMessage = createAction(
  '[Micro/Transfer] Set Destination Account Message',
  props<{ message: string }>(),
);
export const setTransferDate = createAction('[Micro/Transfer] Set Transfer Date', props<{ transferDate: WireDate }>());
export const validateAccountRequest = createAction(
  '[Micro/Transfer] Validate Account Request',
  props<{ regNo: string; accountNo: string }>(),
);
export const validateAccountResponse = createAction(
  '[Micro/Transfer] Validate Account Response',
  props<{ response: { readonly isValid: boolean } }>(),
);
export const validateAccountFailed = createErrorAction(
  '[Micro/Transfer] Validate Account Failed',
  errorProps<{ error: unknown }>(),
  shownByPage,
);
export const validateAccountClear = createAction('[Micro/Transfer] Validate Account Clear');

/** The state of a request: loading, answered or failed. */
export interface Call<T> {
  readonly isLoading: boolean;
  readonly response?: T;
  readonly error?: unknown;
}

export interface TransferAndPayBillState {
  readonly isOpen: boolean;
  readonly sourceAccounts: Call<SourceAccounts>;
  /** The account that the customer has chosen. */
  readonly sourceAccountKey?: SourceAccountKey;
  /** The account that pays instead, if the chosen one can't. */
  readonly standInKey?: SourceAccountKey;
  /** The public id of the account or shadow account to choose once the accounts are loaded. */
  readonly fromPublicId?: string;
  readonly sourceAccountMessage: string;
  readonly messageToRecipient: string;
  readonly destinationAccounts: Call<readonly AccountRecord[]>;
  readonly destination?: SelectedDestination;
  readonly amount?: Amount;
  readonly errorStatusDetails?: ErrorStatusDetails;
}

export interface TransferState {
  readonly savedRecipients: Call<readonly SavedRecipient[]>;
  readonly saveRecipient: Call<SavedRecipient>;
  readonly deleteSavedRecipient: Call<SavedRecipient>;
  readonly defaultValues: Call<TransferDefaultValues>;
  readonly clearingTimeOptions: Call<ClearingTimeOptions>;
  readonly isExpressTransferSelected: boolean;
  readonly transferDate?: WireDate;
  /** The date that the customer has chosen. Some accounts need a later one. */
  readonly chosenDate?: WireDate;
  readonly recipientDate?: WireDate;
  readonly destinationAccountMessage: string;
  readonly validation: Call<TransferValidationResponse>;
  readonly prepare: Call<PrepareTransferResponse>;
  /** The latest answer to a confirmation or a status request. */
  readonly status: Call<TransferStatusResponse>;
  readonly creditorReference: Call<{ readonly isValid: boolean }>;
  readonly validateAccount: {
    readonly isValidating: boolean;
    readonly response?: { readonly isValid: boolean };
    readonly error?: unknown;
  };
}

const none: Call<never> = { isLoading: false };

export const initialTransferAndPayBillState: TransferAndPayBillState = {
  isOpen: false,
  sourceAccounts: none,
  sourceAccountMessage: '',
  messageToRecipient: '',
  destinationAccounts: none,
};
export const initialTransferState: TransferState = {
  savedRecipients: none,
  saveRecipient: none,
  deleteSavedRecipient: none,
  defaultValues: none,
  clearingTimeOptions: none,
  isExpressTransferSelected: false,
  destinationAccountMessage: '',
  validation: none,
  prepare: none,
  status: none,
  creditorReference: none,
  validateAccount: { isValidating: false },
};

// --- Selectors: the customer's choices -------------------------------------------------------------------------------

const selectMicro = createFeatureSelector<
  { transferAndPayBill?: TransferAndPayBillState; transfer?: TransferState } | undefined
>(microKey);
const selectShared = createSelector(
  selectMicro,
  (state) => state?.transferAndPayBill ?? initialTransferAndPayBillState,
);
const selectTransfer = createSelector(selectMicro, (state) => state?.transfer ?? initialTransferState);

export const getSourceAccountsCall = createSelector(selectShared, (state) => state.sourceAccounts);
export const getSourceAccounts = createSelector(getSourceAccountsCall, (call) => call.response?.availableAccounts);
export const getSourceAccountKey = createSelector(selectShared, (state) => state.standInKey ?? state.sourceAccountKey);
export const getDestinationAccountsCall = createSelector(selectShared, (state) => state.destinationAccounts);
export const getDestinationAccounts = createSelector(getDestinationAccountsCall, (call) => call.response);
export const getSelectedDestination = createSelector(selectShared, (state) => state.destination);
export const getAmount = createSelector(selectShared, (state) => state.amount);
/** The text as the customer has typed it. The next two selectors also return typed texts. */
export const getSourceAccountMessage = createSelector(selectShared, (state) => state.sourceAccountMessage);
export const getMessageToRecipient = createSelector(selectShared, (state) => state.messageToRecipient);
export const getDestinationAccountMessage = createSelector(selectTransfer, (state) => state.destinationAccountMessage);
export const getErrorStatusDetails = createSelector(selectShared, (state) => state.errorStatusDetails);

/** The account that a transfer goes to. Undefined for bills. */
export const getDestinationAccount = createSelector(getSelectedDestination, (destination) =>
  destination && destination.type !== TransferKind.PAY_BILL && destination.regNo && destination.accountNo
    ? (destination as DestinationAccount)
    : undefined,
);

/** Compares two account numbers and ignores leading zeros. */
export const isSameNumber = (one: string, other: string): boolean => Number(one) === Number(other);

type AccountNumbers = Pick<SourceAccountKey, 'regNo' | 'accountNo'>;
export const isSameAccount = (one: AccountNumbers, other: AccountNumbers): boolean =>
  isSameNumber(one.regNo, other.regNo) && isSameNumber(one.accountNo, other.accountNo);

/** The chosen account. If a shadow account is chosen, `shadowAccountId` is set. */
export const getSelectedSourceAccountListItem = createSelector(
  getSourceAccounts,
  getSourceAccountKey,
  (accounts, key): SourceAccountListItem | undefined => {
    const account = key && accounts?.find(({ id }) => isSameAccount(id, key));
    const shadowAccount = account?.shadowAccounts?.find(({ id }) => id.id === key?.shadowAccountId);
    return shadowAccount ? { ...account!, shadowAccountId: shadowAccount.id } : account;
  },
);
/** A text that changes when another account pays or is paid. Undefined until both are chosen. */
export const getChosenAccounts = createSelector(
  getSelectedSourceAccountListItem,
  getDestinationAccount,
  (source, destination) =>
    source &&
    destination &&
    JSON.stringify([toSourceReference(source), toDestinationReference(destination), destination.savedRecipientId]),
);
/** The name and the balance of the chosen account or shadow account. */
export interface ShownAccount {
  readonly name: string;
  readonly balance: Amount;
  readonly disposalAmount?: Amount;
}
export const getShownSourceAccount = createSelector(
  getSelectedSourceAccountListItem,
  (account): ShownAccount | undefined => {
    if (!account) return undefined;
    const { name, balance, disposalAmount, showAmountAtDisposal, shadowAccountId } = account;
    const { currencyCode } = balance;
    const part = account.shadowAccounts?.find(({ id }) => id.id === shadowAccountId?.id);
    if (part) return { name: part.name, balance: { ...part.balance, currencyCode } };
    const isShown = showAmountAtDisposal && disposalAmount;
    return { name, balance, ...(isShown && { disposalAmount: { ...disposalAmount, currencyCode } }) };
  },
);

// --- Selectors: the single transfer ----------------------------------------------------------------------------------

export const getDefaultValuesCall = createSelector(selectTransfer, (state) => state.defaultValues);
export const getDefaultValues = createSelector(getDefaultValuesCall, (call) => call.response);
/** The state of the request; the options are in its `response`. */
export const getClearingTimeOptions = createSelector(selectTransfer, (state) => state.clearingTimeOptions);
export const getExpressTransferSelected = createSelector(selectTransfer, (state) => state.isExpressTransferSelected);
export const getSelectedClearingTimeOption = createSelector(
  getClearingTimeOptions,
  getExpressTransferSelected,
  ({ response }, isExpress): ClearingTimeOption | undefined =>
    response?.clearingTimeOptions.find((option) => (option.clearingTimeOptionCode === 'EXP') === isExpress),
);
export const getTransferDate = createSelector(selectTransfer, (state) => state.transferDate);
/**
 * The date on which the recipient has the money, if it is known. The default values don't include express transfers.
 */
export const getRecipientDate = createSelector(getSelectedClearingTimeOption, selectTransfer, (option, state) =>
  option || state.isExpressTransferSelected || state.clearingTimeOptions.error
    ? option?.recipientDate
    : state.recipientDate,
);

const getAllSavedRecipients = createSelector(selectTransfer, (state) => state.savedRecipients.response);
/** The saved recipients without the deleted ones. Null until they have been loaded. */
export const getSavedRecipients = createSelector(
  getAllSavedRecipients,
  (recipients) => recipients?.filter(({ isDeleted }) => !isDeleted) ?? null,
);
export const getSavedRecipientsCall = createSelector(selectTransfer, (state) => state.savedRecipients);
/** The saved recipient that is the destination. */
export const getSelectedSavedRecipient = createSelector(
  getAllSavedRecipients,
  getDestinationAccount,
  (recipients, destination) =>
    destination?.savedRecipientId ? recipients?.find(({ id }) => id === destination.savedRecipientId) : undefined,
);
export const getSaveRecipient = createSelector(selectTransfer, (state) => state.saveRecipient);
export const getValidateAccount = createSelector(selectTransfer, (state) => state.validateAccount);
export const getCreditorReference = createSelector(selectTransfer, (state) => state.creditorReference);

/** Also contains `paymentId` and `suspiciousPaymentPhoneNumber`. */
export const getTransferStatus = createSelector(selectTransfer, (state) => state.status.response);
/** The address of the bank's page about held payments, if the bank has sent one. */
export const getSuspiciousPaymentInfoUrl = createSelector(
  getTransferStatus,
  (status) => (status?.status.startsWith('PENDING_') && status.explainPageLink) || undefined,
);

// --- Texts on the two statements -------------------------------------------------------------------------------------

/** A message that is a creditor reference ("RF18 5390 0754 7034") may be longer than the limit for other messages. */
export const isCreditorReference = (message: string): boolean =>
  /^RF\d{2}[\dA-Z]{1,21}$/i.test(message.replace(/\s/g, ''));
export const CREDITOR_REFERENCE_MAX_LENGTH = 25;
