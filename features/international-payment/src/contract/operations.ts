import {
  date,
  type Given,
  given,
  id,
  instant,
  list,
  maybe,
  number,
  oneOf,
  orEmpty,
  type Read,
  record,
  text,
  yesOrNo,
} from '@tx-q7700/corvelle-sdk';
import { type Day, toDay } from '@tx-q7700/kit';

/** Describes a request to the bank's gateway. */
export interface OperationDecl<Payload = unknown, Response = unknown, BadRequest = unknown> {
  method: 'GET' | 'POST';
  /** Contains a placeholder such as "{countryCode}" for each of `pathParameters`. */
  path: string;
  version: string;
  /**
   * The fields of the payload that are sent in the path, and those sent in the query. All others are sent in the body.
   */
  pathParameters: readonly string[];
  queryParameters: readonly string[];
  payloadSchema: Read<Payload>;
  responseSchema: Read<Response>;
  badRequestResponseSchema?: Read<BadRequest>;
  serverErrorResponseSchema?: Read<unknown>;
}

/** `status` is the HTTP status. It is 0 or missing if there was no answer. */
export type OperationOutcome<Response = unknown, BadRequest = unknown> =
  | { type: 'success'; response: Response }
  | { type: 'badRequest'; response: BadRequest; status?: number }
  | { type: 'serverError'; response: unknown; status?: number }
  | { type: 'unknownError'; error: Error; status?: number };

type Defaults = 'method' | 'version' | 'pathParameters' | 'queryParameters';
export function defineOperation<Payload, Response, BadRequest = unknown>(
  operation: Omit<OperationDecl<Payload, Response, BadRequest>, Defaults> & Partial<Pick<OperationDecl, Defaults>>,
): OperationDecl<Payload, Response, BadRequest> {
  return { method: 'GET', version: '1.0', pathParameters: [], queryParameters: [], ...operation };
}

/** Reads an optional value. If it is missing or can't be read, returns `other`. */
function or<T>(read: Read<T>, other: T): Read<T> {
  const known = maybe(read);
  return (value, place) => known(value, place) ?? other;
}
/** The app doesn't interpret the id: it sends it back exactly as it was received. */
const publicId = given as Read<string>;
/** Returns the day in Denmark as "yyyy-MM-dd". */
const day: Read<Day> = (value, place) => toDay(new Date(instant(value, place)), 'copenhagen');

export interface Country {
  code: string;
  name: string;
  currencyCode?: string;
}
const country = record<Country>({ code: text, name: text, currencyCode: maybe(text) });

export interface Currency {
  code: string;
  name: string;
  /** The name of the flag's image. */
  symbol: string;
  /**
   * The approximate exchange rate. Only the ratio between the rates of two currencies matters. Undefined if the bank
   * doesn't send it.
   */
  rate?: number;
}
const currency = record<Currency>({ code: text, name: text, symbol: or(text, ''), rate: maybe(number) });

export interface DebtorAccount {
  name: string;
  accountNumber: { regNo: string; accountNo: string; publicId: string };
  /** `NaN` if the amount is unknown. It is shown as "–". */
  balance: { availableBalance: number; disposalAmount?: number };
  currency: string;
}
const debtorAccount = record<DebtorAccount>({
  name: or(text, ''),
  accountNumber: record({ regNo: or(id, ''), accountNo: or(id, ''), publicId }),
  balance: orEmpty(record({ availableBalance: or(number, NaN), disposalAmount: maybe(number) })),
  currency: text,
});

export interface PaymentSetup {
  countries: Country[];
  frequentCountries: Country[];
  currencies: Currency[];
  frequentCurrencies: Currency[];
  debtorAccounts: DebtorAccount[];
  /** The days on which banks are open. */
  bankDays: Day[];
}

const BASE = 'cvx/micro/international-payment';

export const paymentSetupOperationDecl = defineOperation({
  path: `${BASE}/setup`,
  payloadSchema: record({}),
  responseSchema: record<PaymentSetup>({
    countries: list(country),
    frequentCountries: or(list(country), []),
    currencies: list(currency),
    frequentCurrencies: or(list(currency), []),
    debtorAccounts: list(debtorAccount),
    bankDays: or(list(day), []),
  }),
});

export interface TransferType {
  id: string;
  /** The format of the creditor's account number: "IBAN" or another one. */
  schemaId: string;
}

/**
 * The transfer types that a country supports. Empty if the customer can pay to this country only in the old web bank.
 */
export const transferTypesOperationDecl = defineOperation({
  path: `${BASE}/countries/{countryCode}/transfer-types`,
  pathParameters: ['countryCode'],
  payloadSchema: record<{ countryCode: string }>({ countryCode: text }),
  responseSchema: record<{ transferTypes: TransferType[] }>({
    transferTypes: list(record<TransferType>({ id, schemaId: text })),
  }),
});

const costDistributions = ['SHARED', 'DEBTOR', 'CREDITOR'] as const;
export type CostDistribution = (typeof costDistributions)[number];

/** `value` is a decimal number, as text. */
interface Money {
  value: string;
  currencyCode: string;
}
const money = record<Money>({ value: id, currencyCode: text });

export interface TransferFee {
  costDistribution: CostDistribution | undefined;
  /** The price that the customer pays to his own bank. */
  fee: Money;
}

/** The fees for a payment to a country, one for each cost distribution. */
export const transferFeesOperationDecl = defineOperation({
  path: `${BASE}/countries/{countryCode}/fees`,
  pathParameters: ['countryCode'],
  payloadSchema: record<{ countryCode: string }>({ countryCode: text }),
  responseSchema: record<{ fees: TransferFee[] }>({
    fees: list(record<TransferFee>({ costDistribution: oneOf(costDistributions, undefined), fee: money })),
  }),
});

/** Returns the first day, from `paymentDate` on, on which the bank can execute a payment. */
export const transferDateOperationDecl = defineOperation({
  path: `${BASE}/transfer-date`,
  queryParameters: ['transferTypeId', 'paymentDate'],
  payloadSchema: record<{ transferTypeId: string; paymentDate: string }>({ transferTypeId: text, paymentDate: date }),
  responseSchema: record<{ paymentDate: Day }>({ paymentDate: day }),
});

interface ForeignBankAddress {
  street1?: string;
  street2?: string;
  state?: string;
  city?: string;
  zip?: string;
  countryCode?: string;
}
export interface ForeignBank {
  name?: string;
  bic?: string;
  address: ForeignBankAddress;
}
/** For many banks, only the name and the city are known. */
const foreignBank = record<ForeignBank>({
  name: maybe(text),
  address: orEmpty(
    record<ForeignBankAddress>({
      street1: maybe(text),
      street2: maybe(text),
      state: maybe(text),
      city: maybe(text),
      zip: maybe(id),
      countryCode: maybe(text),
    }),
  ),
});

export interface ForeignBankAnswer {
  validInput: boolean;
  foreignBank: ForeignBank | null;
}

export const foreignBankOperationDecl = defineOperation({
  method: 'POST',
  path: `${BASE}/foreign-bank`,
  payloadSchema: record<{ iban: string }>({ iban: text }),
  responseSchema: record<ForeignBankAnswer>({ validInput: yesOrNo, foreignBank: or(foreignBank, null) }),
});

export interface CreditorAddress {
  /** As the customer typed it, with line breaks. */
  address: string;
  countryCode: string;
}

interface CreditorInformation {
  message: string;
  transferTypeSchema: string;
  iban: string;
  creditor: { name: string; address: CreditorAddress | null };
  paymentPurpose: string | null;
}

export interface CreatedPayment {
  paymentId: Given;
  signId: string;
}

export interface CreatePaymentPayload {
  amount: { value: number; currencyCode: string };
  debtorAccountPublicId: string;
  creditorInformation: CreditorInformation;
  costDistribution: CostDistribution;
  paymentDate: string;
}

export const createPaymentOperationDecl = defineOperation({
  method: 'POST',
  path: `${BASE}/payments`,
  payloadSchema: record<CreatePaymentPayload>({
    amount: record({ value: number, currencyCode: text }),
    debtorAccountPublicId: publicId,
    creditorInformation: record<CreditorInformation>({
      iban: text,
      creditor: record<CreditorInformation['creditor']>({ name: text }),
    }),
    paymentDate: date,
  }),
  responseSchema: record<CreatedPayment>({ paymentId: given, signId: id }),
  badRequestResponseSchema: record<{ errorResponses: { validationText: string }[] }>({
    errorResponses: list(record({ validationText: text })),
  }),
});

/**
 * A payment as the bank returns it after the signature. Most fields are optional, so that the receipt can show the rest
 * if one is missing.
 */
export interface Payment {
  /** "PENDING_PROCESSING", "PENDING_BANK_APPROVAL", "PENDING_SMS_APPROVAL", or the status of a processed payment. */
  status: string;
  /** A text for the customer. */
  transferType?: string;
  costDistribution?: string;
  amount?: { amount: string; currencyCode: string };
  paymentDate?: Day;
  debtorAccount?: { name?: string; accountNumber?: { regNo: string; accountNo: string } };
  creditorInformation: { transferTypeSchema?: string; iban?: string; creditor: { name?: string }; message?: string };
  fee?: Money;
  foreignBank?: ForeignBank;
}

export const getPaymentOperationDecl = defineOperation({
  path: `${BASE}/payments/{paymentId}`,
  pathParameters: ['paymentId'],
  payloadSchema: record<{ paymentId: Given }>({ paymentId: given }),
  responseSchema: record<Payment>({
    status: text,
    transferType: maybe(text),
    costDistribution: maybe(text),
    amount: maybe(record({ amount: id, currencyCode: text })),
    paymentDate: maybe(day),
    debtorAccount: maybe(record({ name: maybe(text), accountNumber: maybe(record({ regNo: id, accountNo: id })) })),
    creditorInformation: orEmpty(
      record<Payment['creditorInformation']>({
        transferTypeSchema: maybe(text),
        iban: maybe(text),
        creditor: orEmpty(record<{ name?: string }>({ name: maybe(text) })),
        message: maybe(text),
      }),
    ),
    fee: maybe(money),
    foreignBank: maybe(foreignBank),
  }),
});

/** Identify the latest change of the payment. The app sends them back exactly as received. */
interface Stamps {
  lastUpdatePayment?: unknown;
  lastUpdateSuspPayment?: unknown;
}
export interface SuspiciousPayment extends Stamps {
  /** The customer's phone number, to which the bank sends the code. */
  mobileNumber?: string;
}

/** Domestic payments that are held back use the same address. */
const HELD = 'cvx/micro/suspicious-payment';

interface HeldPaymentPayload {
  id: { type: 'PAYMENT_ID'; value: Given };
  accountId: { regNo: number; accountNo: number };
}

/** Reads the details of a payment that the bank holds back. */
export const suspiciousPaymentOperationDecl = defineOperation({
  method: 'POST',
  path: `${HELD}/details`,
  payloadSchema: record<HeldPaymentPayload>({
    id: record<HeldPaymentPayload['id']>({ value: given }),
  }),
  responseSchema: record<SuspiciousPayment>({ mobileNumber: maybe(id) }),
});

/** Sends the customer a new code for a payment that the bank holds back. */
export const sendSmsCodeOperationDecl = defineOperation({
  method: 'POST',
  path: `${HELD}/resend-sms`,
  payloadSchema: record<Stamps & { orderId: Given }>({ orderId: given }),
  responseSchema: (answer) => answer,
});

const approvalStatuses = ['OK', 'WRONG_CODE', 'WRONG_CODE_STOP'] as const;

export const approveSuspiciousPaymentOperationDecl = defineOperation({
  method: 'POST',
  path: `${HELD}/approve`,
  payloadSchema: record<Stamps & { code: string; orderId: Given }>({ code: text, orderId: given }),
  responseSchema: record<{ approvalStatus: (typeof approvalStatuses)[number] | 'UNKNOWN' }>({
    approvalStatus: oneOf(approvalStatuses, 'UNKNOWN'),
  }),
});

/**
 * Returns the response if the request succeeded. Otherwise throws an error with the HTTP status, from which the caller
 * can see whether the bank refused.
 */
export function responseOf<Response>(outcome: OperationOutcome<Response>): Response {
  if (outcome.type === 'success') return outcome.response;
  // The response may contain the customer's data, so the message contains only the type of the outcome.
  const { type, status } = outcome;
  throw Object.assign(new Error(`Operation failed. Response: ${JSON.stringify({ type })}`), { status });
}
