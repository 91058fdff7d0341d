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

/** One call of the gateway. */
export interface OperationDecl<Payload = unknown, Response = unknown, BadRequest = unknown> {
  method: 'GET' | 'POST';
  /** Has a placeholder in braces for each of `pathParameters`. */
  path: string;
  version: string;
  /** The fields of the payload that go into the path, and those that go into the query; the others are the body. */
  pathParameters: readonly string[];
  queryParameters: readonly string[];
  payloadSchema: Read<Payload>;
  responseSchema: Read<Response>;
  badRequestResponseSchema?: Read<BadRequest>;
  serverErrorResponseSchema?: Read<unknown>;
}

/** `status` is that of the answer, and 0 or absent without one. */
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

/** Reads what the customer can pay without. */
function or<T>(read: Read<T>, other: T): Read<T> {
  const known = maybe(read);
  return (value, place) => known(value, place) ?? other;
}
/** Goes back as it came; the app only hands it on. */
const publicId = given as Read<string>;
/** Days are "yyyy-MM-dd". */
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
  /** Names the picture of the flag. */
  symbol: string;
  /** What as many of it cost as of each other currency, about; absent where the bank does not tell. */
  rate?: number;
}
const currency = record<Currency>({ code: text, name: text, symbol: or(text, ''), rate: maybe(number) });

export interface DebtorAccount {
  name: string;
  accountNumber: { regNo: string; accountNo: string; publicId: string };
  /** Not known is `NaN`, which is shown as "–". */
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
  /** On which banks work. */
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
  /** What the creditor's account is given by: "IBAN" or something else. */
  schemaId: string;
}

/** The ways in which money gets to a country; none of them where the bank pays to its old web bank alone. */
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

/** Decimal numbers as text. */
interface Money {
  value: string;
  currencyCode: string;
}
const money = record<Money>({ value: id, currencyCode: text });

export interface TransferFee {
  costDistribution: CostDistribution | undefined;
  /** What the customer pays to his own bank. */
  fee: Money;
}

/** What a payment to a country costs, by who bears the costs. */
export const transferFeesOperationDecl = defineOperation({
  path: `${BASE}/countries/{countryCode}/fees`,
  pathParameters: ['countryCode'],
  payloadSchema: record<{ countryCode: string }>({ countryCode: text }),
  responseSchema: record<{ fees: TransferFee[] }>({
    fees: list(record<TransferFee>({ costDistribution: oneOf(costDistributions, undefined), fee: money })),
  }),
});

/** The day on which a payment can be executed that is asked for `paymentDate`. */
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
/** Of many banks no more is known than name and city. */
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
  /** Kept as typed, with its line breaks. */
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

/** What the bank tells of a payment that it has: the customer has signed it, so he reads whatever there is. */
export interface Payment {
  /** "PENDING_PROCESSING", "PENDING_BANK_APPROVAL", "PENDING_SMS_APPROVAL", or that of a processed payment. */
  status: string;
  /** Words for the customer to read. */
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

/** The bank's own marks of its latest change; they go back exactly as they came. */
interface Stamps {
  lastUpdatePayment?: unknown;
  lastUpdateSuspPayment?: unknown;
}
export interface SuspiciousPayment extends Stamps {
  /** The customer's own number; the code goes there. */
  mobileNumber?: string;
}

/** The same addresses as for a payment within the country that is held back. */
const HELD = 'cvx/micro/suspicious-payment';

interface HeldPaymentPayload {
  id: { type: 'PAYMENT_ID'; value: Given };
  accountId: { regNo: number; accountNo: number };
}

/** What the bank knows of a payment that it holds back. */
export const suspiciousPaymentOperationDecl = defineOperation({
  method: 'POST',
  path: `${HELD}/details`,
  payloadSchema: record<HeldPaymentPayload>({
    id: record<HeldPaymentPayload['id']>({ value: given }),
  }),
  responseSchema: record<SuspiciousPayment>({ mobileNumber: maybe(id) }),
});

/** Sends the customer another code for a payment that is held back. */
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

/** The answer of an outcome that is a success; throws for any other, with the status that tells a refusal. */
export function responseOf<Response>(outcome: OperationOutcome<Response>): Response {
  if (outcome.type === 'success') return outcome.response;
  // An answer may tell of the customer, so only the kind of outcome gets into the message.
  const { type, status } = outcome;
  throw Object.assign(new Error(`Operation failed. Response: ${JSON.stringify({ type })}`), { status });
}
