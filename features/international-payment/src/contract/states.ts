import type { Given } from '@tx-q7700/corvelle-sdk';
import type { StateKey } from '../flow/contract';
import type { IbanFormat } from '../iban-formats';
import type {
  CostDistribution,
  Country,
  CreatedPayment,
  CreditorAddress,
  Currency,
  DebtorAccount,
  Payment,
  PaymentSetup,
  SuspiciousPayment,
  TransferFee,
  TransferType,
} from './operations';

const key = <T>(description: string): StateKey<T> => ({ description });

// Data from the bank, provided at the root of the flow.
export const PAYMENT_SETUP = key<PaymentSetup>('PAYMENT_SETUP');
export const COUNTRIES = key<readonly Country[]>('COUNTRIES');
export const FREQUENT_COUNTRIES = key<readonly Country[]>('FREQUENT_COUNTRIES');
export const CURRENCIES = key<readonly Currency[]>('CURRENCIES');
export const FREQUENT_CURRENCIES = key<readonly Currency[]>('FREQUENT_CURRENCIES');
export const DEBTOR_ACCOUNTS = key<readonly DebtorAccount[]>('DEBTOR_ACCOUNTS');
export const BANK_DAYS = key<readonly string[]>('BANK_DAYS');

/**
 * Whether the flow asks for the creditor's address and the purpose of the payment. Set by the toggle
 * "ipf-flow-features".
 */
export const FLOW_FEATURES = key<boolean>('FLOW_FEATURES');

// Derived from the creditor's country.
export const COUNTRY_CURRENCY = key<Currency | null>('COUNTRY_CURRENCY');
/** Null for a country without IBANs. */
export const IBAN_CONSTRAINTS = key<IbanFormat | null>('IBAN_CONSTRAINTS');
export const TRANSFER_TYPES = key<readonly TransferType[]>('TRANSFER_TYPES');
/** The transfer type that pays by IBAN. Null if the country has none. */
export const TRANSFER_TYPE = key<TransferType | null>('TRANSFER_TYPE');
/** Empty if the fees could not be loaded. */
export const TRANSFER_FEES = key<readonly TransferFee[]>('TRANSFER_FEES');

// The customer's input.
export const CREDITOR_COUNTRY = key<Country>('CREDITOR_COUNTRY');
export const DEBTOR_ACCOUNT = key<DebtorAccount>('DEBTOR_ACCOUNT');
export const AMOUNT = key<number>('AMOUNT');
export const CURRENCY_CODE = key<string>('CURRENCY_CODE');
/** "yyyy-MM-dd". */
export const PAYMENT_DATE = key<string>('PAYMENT_DATE');
/** The complete IBAN, with the country code. */
export const CREDITOR_IBAN = key<string>('CREDITOR_IBAN');
export const CREDITOR_NAME = key<string>('CREDITOR_NAME');
export const PAYMENT_PURPOSE = key<string | null>('PAYMENT_PURPOSE');
export const COST_DISTRIBUTION = key<CostDistribution>('COST_DISTRIBUTION');
/** May be empty. */
export const MESSAGE = key<string>('MESSAGE');
export const CREDITOR_ADDRESS = key<CreditorAddress | null>('CREDITOR_ADDRESS');

// The result of the payment.
export const CREATED_PAYMENT = key<CreatedPayment>('CREATED_PAYMENT');
/** Set when the customer has signed. */
export const PAYMENT_SIGNED = key<Record<string, never>>('PAYMENT_SIGNED');
export const PAYMENT = key<Payment>('PAYMENT');
/** Null if the bank doesn't hold the payment back. */
export const PENDING_APPROVAL = key<PendingApproval | null>('PENDING_APPROVAL');
/** Null if the details could not be loaded. */
export const SUSPICIOUS_PAYMENT = key<SuspiciousPayment | null>('SUSPICIOUS_PAYMENT');
export const SMS_CODE = key<string>('SMS_CODE');
/** The translation key of the message that explains why the last code was refused. Empty if there is none. */
export const SMS_CODE_FAULT = key<string>('SMS_CODE_FAULT');

/** A row of the receipt. The value may contain line breaks. */
export interface ReceiptRow {
  /** The translated label. */
  key: string;
  value: string;
  /** Highlights the row. */
  isLoud?: boolean;
}

export interface PendingApproval {
  paymentId: Given;
  status: 'PENDING_BANK_APPROVAL' | 'PENDING_SMS_APPROVAL';
  account: { regNo: number; accountNo: number };
  receiptDetails: readonly ReceiptRow[];
}
