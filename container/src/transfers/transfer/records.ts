import type { Amount, Given } from '@tx-q7700/corvelle-sdk';
import type { Outcome } from '@tx-q7700/kit';
import type { TransferKind } from '../../core/contract';

// --- Dates of the gateway: midnight UTC, so that they are the same day in every time zone ----------------------------

/** The date of a transfer or a bill. `epoch` is in seconds; for transactions on an account it is in milliseconds. */
export interface WireDate {
  readonly epoch: number;
  readonly utc: string;
}
/** A date in the interval types of recurring transfers. */
export interface WireDateMilli {
  readonly epochMilli: number;
  readonly utc: string;
}

/** "2024-02-01T00:00:00Z" */
const toUtcText = (milliseconds: number): string => `${new Date(milliseconds).toISOString().slice(0, 19)}Z`;

export function toWireDate(date: Date | number): WireDate {
  const epoch = Math.floor(Number(date) / 1000);
  return { epoch, utc: toUtcText(epoch * 1000) };
}
export const fromWireDate = ({ epoch }: Pick<WireDate, 'epoch'>): Date => new Date(epoch * 1000);

export function toWireDateMilli(date: Date | number): WireDateMilli {
  const epochMilli = Math.floor(Number(date) / 1000) * 1000;
  return { epochMilli, utc: toUtcText(epochMilli) };
}
export const fromWireDateMilli = ({ epochMilli }: Pick<WireDateMilli, 'epochMilli'>): Date => new Date(epochMilli);

// --- Accounts and recipients -----------------------------------------------------------------------------------------

interface AccountId {
  readonly regNo: string;
  readonly accountNo: string;
  readonly publicId: string;
}
/** A part of an account with its own balance, in the currency of the account. */
export interface ShadowAccountRecord {
  readonly id: { readonly id: string; readonly publicId: string };
  readonly name: string;
  readonly balance: Pick<Amount, 'amount'>;
}
/** An account that money can go from or to. */
export interface AccountRecord {
  readonly id: AccountId;
  readonly name: string;
  readonly balance: Amount;
  readonly disposalAmount?: Pick<Amount, 'amount'> | null;
  readonly isOverdraft?: boolean;
  readonly isOwnAccount?: boolean;
  readonly accountOwnerName?: string;
  readonly showAmountAtDisposal?: boolean;
  readonly shadowAccounts?: readonly ShadowAccountRecord[];
}
export interface SourceAccounts {
  readonly availableAccounts: readonly AccountRecord[];
  readonly defaultAccount?: {
    readonly defaultPublicId: string | null;
    readonly defaultShadowAccountPublicId: string | null;
    readonly hasDefault?: boolean;
  };
}

/** Identifies the account that the customer pays from. */
export interface SourceAccountKey {
  readonly regNo: string;
  readonly accountNo: string;
  /** Only set if a shadow account is chosen. */
  readonly shadowAccountId?: string;
}
/** The chosen source account, with the chosen shadow account if there is one. */
export interface SourceAccountListItem extends AccountRecord {
  readonly shadowAccountId?: ShadowAccountRecord['id'];
}

/**
 * The chosen destination of any type: an account is identified by its numbers, a bill by `payBill`. Name and balance
 * are only for display.
 */
export interface SelectedDestination {
  readonly type?: TransferKind;
  readonly name?: string;
  readonly regNo?: string;
  readonly accountNo?: string;
  readonly publicId?: string;
  readonly shadowAccountId?: string;
  readonly shadowAccountPublicId?: string | null;
  readonly savedRecipientId?: string;
  readonly balance?: Amount;
  readonly disposalAmount?: Amount | null;
  readonly showAmountAtDisposal?: boolean;
  readonly payBill?: { readonly cardType: string; readonly creditorId: string; readonly paymentId?: string };
}
/** A chosen destination that is an account. */
export type DestinationAccount = SelectedDestination & Required<Pick<SelectedDestination, 'regNo' | 'accountNo'>>;

export interface SavedRecipient {
  readonly id: string;
  readonly name: string;
  readonly regNo: string;
  readonly accountNo: string;
  /** Deleted after the list was loaded. */
  readonly isDeleted?: boolean;
}

// --- A single transfer -----------------------------------------------------------------------------------------------

export interface AccountReference {
  readonly regNo: string;
  readonly accountNo: string;
  readonly shadowAccountPublicId: string | null;
}
export const toSourceReference = ({ id, shadowAccountId }: SourceAccountListItem): AccountReference => ({
  regNo: id.regNo,
  accountNo: id.accountNo,
  shadowAccountPublicId: shadowAccountId?.publicId ?? null,
});
export const toDestinationReference = (destination: DestinationAccount): AccountReference => ({
  regNo: destination.regNo,
  accountNo: destination.accountNo,
  shadowAccountPublicId: destination.shadowAccountPublicId ?? null,
});

export interface TransferDefaultValues {
  /** The text for the customer's own statement: the recipient's name. */
  readonly source: { readonly message?: string; readonly maxLength?: number };
  /** The text for the recipient's statement: the name of the account that pays. */
  readonly destination: { readonly message?: string; readonly maxLength?: number };
  readonly messageValidationRegex?: string;
  readonly currentDate?: WireDate;
  readonly nextValidTransferDate: WireDate;
  readonly recipientDate?: WireDate;
  readonly bankHolidays: readonly WireDate[];
}

export interface ClearingTimeOptionsRequest {
  readonly amount: Amount;
  readonly source: AccountReference;
  readonly destination: AccountReference;
  readonly date: WireDate;
}
export interface ClearingTimeOption {
  /** "STD", "EXP" for an express transfer, or empty within the bank. */
  readonly clearingTimeOptionCode: string;
  readonly fee?: Amount;
  /** The date on which the recipient has the money. */
  readonly recipientDate?: WireDate;
  /** The fee and the recipient's date are uncertain, so they aren't shown. */
  readonly fallbackMode?: boolean;
}
export interface ClearingTimeOptions {
  readonly clearingTimeOptions: readonly ClearingTimeOption[];
  readonly proposedTransferDate?: WireDate;
}

export interface TransferRequest {
  readonly sourceAccount?: AccountReference;
  readonly destinationAccount?: AccountReference;
  readonly amount: Amount;
  readonly date: WireDate;
  readonly sourceAccountText: string;
  readonly destinationAccountText: string;
  readonly clearingTimeOptionCode: string;
}
export interface TransferValidationResponse {
  readonly hasError: boolean;
  /** If true, the transfer can't be made. Otherwise the customer may continue despite the error. */
  readonly isBlocking: boolean;
  readonly errorMessage: string | null;
  readonly messageEnum: string | null;
  readonly signRequired: boolean;
  readonly dateChanged: boolean;
  readonly newDate?: WireDate | null;
  readonly recipientDate?: WireDate | null;
  /** Sent back unchanged with `confirm`. */
  readonly asString: Given;
  /** This and `lastUpdate` are sent back unchanged with `prepare`. */
  readonly orderId: Given;
  readonly lastUpdate: Given;
}
export type PrepareTransferRequest = TransferRequest & Pick<TransferValidationResponse, 'orderId' | 'lastUpdate'>;
export interface PrepareTransferResponse {
  readonly signId: string;
  readonly paymentId: Given;
}

/** The possible outcomes of a payment. */
export const TransferEndStatus = {
  COMPLETED: 'COMPLETED',
  /** In progress or unknown: the customer should check his payments before he tries again. */
  PENDING: 'PENDING',
  ERROR: 'ERROR',
  PENDING_BANK_APPROVAL: 'PENDING_BANK_APPROVAL',
  PENDING_SMS_APPROVAL: 'PENDING_SMS_APPROVAL',
} as const;
export type TransferEndStatus = keyof typeof TransferEndStatus;

/** Payments that are held back or in progress count as `unknown`. */
export const outcomeOf = ({ status }: TransferStatusResponse): Outcome =>
  status === 'COMPLETED' ? 'done' : status === 'ERROR' ? 'refused' : 'unknown';

export interface TransferStatusResponse {
  readonly status: TransferEndStatus;
  readonly paymentId?: Given;
  readonly suspiciousPaymentPhoneNumber?: string | null;
  readonly explainPageLink?: string | null;
  readonly message?: string | null;
  readonly messageEnum?: string | null;
  readonly messagePhoneNumber?: string | null;
}

/** Adds the payment's id if the bank's answer has none. It is needed to approve a payment that is held back. */
export const namePayment = (answer: TransferStatusResponse, paymentId: Given): TransferStatusResponse => ({
  ...answer,
  paymentId: answer.paymentId ?? paymentId,
});

/** The key of a text in the app. The bank's own `text` is shown if there is no key, or if the app has no text for it. */
export interface StatusText {
  readonly key?: string;
  readonly text?: string | null;
}
export interface ErrorStatusDetails {
  readonly title: StatusText;
  readonly message: StatusText;
  readonly explainPageLink?: string;
}

// --- The recurring transfer ------------------------------------------------------------------------------------------

export interface TransferIntervalOption {
  readonly id: string;
  readonly initialTransferDate: WireDateMilli;
}
export interface TransferIntervalType {
  /**
   * "FIRST_BANK_DAY_IN_MONTH", "LAST_BANK_DAY_IN_MONTH", "MONTHLY_SPECIFIC_DATE", or a type that the app doesn't know
   * yet.
   */
  readonly id: string;
  readonly intervalOptions?: readonly TransferIntervalOption[];
  readonly calendarOptions?: {
    readonly today?: WireDateMilli;
    readonly maxDate?: WireDateMilli;
    readonly selectedDate?: WireDateMilli;
  };
}
export interface TransferIntervalTypes {
  readonly intervalTypes: readonly TransferIntervalType[];
  readonly disabledDates: readonly WireDateMilli[];
}

export interface RecurringTransferRequest {
  readonly sourceAccount: AccountReference;
  readonly destinationAccount: AccountReference;
  readonly amount: Amount;
  readonly sourceAccountText: string;
  readonly destinationAccountText: string;
  readonly intervalType: string;
  readonly startDate: WireDateMilli;
}
export type RecurringTransferValidation = Pick<
  TransferValidationResponse,
  'hasError' | 'isBlocking' | 'errorMessage' | 'messageEnum' | 'orderId'
>;
/**
 * If the connection breaks, the browser repeats the request. Because of `orderId` the bank still creates only one
 * transfer.
 */
export type CreateRecurringTransferRequest = RecurringTransferRequest & Pick<RecurringTransferValidation, 'orderId'>;
/** The transfer takes effect at once. If `signRequired` is true, it takes effect after the signature. */
export interface CreatedRecurringTransfer {
  readonly paymentId: Given;
  readonly signRequired: boolean;
}

// --- Parameters of the transfer modal --------------------------------------------------------------------------------

export interface TransferIntervalModel {
  readonly transferIntervalTypes: readonly TransferIntervalType[];
  readonly selectedTransferIntervalType: TransferIntervalType;
  readonly selectedTransferIntervalOption?: TransferIntervalOption;
  readonly disabledDates: readonly WireDateMilli[];
}
/** These texts replace the modal's own ones. */
export interface TransferStringOverrides {
  readonly title?: string;
  readonly receipt?: {
    readonly successHeading?: string;
    readonly successSubheading?: string;
    readonly errorHeading?: string;
    readonly errorSubheading?: string;
  };
}
export interface TransferEditModes {
  readonly destinationField?: 'disabled' | 'hidden' | (string & {});
}
export interface TransferAndPayBillParameters {
  readonly initialValues?: {
    readonly initiallySelectedDestinationSegment?: TransferKind;
    /** The public id of the account or shadow account to pay from. */
    readonly fromPublicId?: string;
  };
  /** The default is "date", a single transfer. */
  readonly transferDateType?: TransferDateType;
  readonly transferIntervalModel?: TransferIntervalModel;
  readonly stringOverrides?: TransferStringOverrides;
  readonly editModes?: TransferEditModes;
}
export type TransferDateType = 'date' | 'interval';
