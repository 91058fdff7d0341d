import * as z from 'zod/mini';

// The content policy forbids code made of text, which the library would otherwise try.
z.config({ jitless: true });

/** What is wrong with a value, or the value without the fields that the schema does not name. */
export type Schema<T> = z.ZodMiniType<T>;

/** One call of the gateway. */
export interface OperationDecl<Payload = unknown, Response = unknown, BadRequest = unknown> {
  method: 'GET' | 'POST';
  /** Has a placeholder in braces for each of `pathParameters`. */
  path: string;
  version: string;
  /** The fields of the payload that go into the path, and those that go into the query; the others are the body. */
  pathParameters: readonly string[];
  queryParameters: readonly string[];
  payloadSchema: Schema<Payload>;
  responseSchema: Schema<Response>;
  badRequestResponseSchema?: Schema<BadRequest>;
  serverErrorResponseSchema?: Schema<unknown>;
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

const text = z.string();
const optionalText = z.optional(z.nullable(text));

/** Not known is `NaN`, which is shown as "–". */
const amount = z.catch(z.number(), NaN);
/** Leaves out each row that breaks its schema. */
const rows = <T>(row: Schema<T>) =>
  z.pipe(
    z.array(z.unknown()),
    z.transform((values) => values.flatMap((value) => z.safeParse(row, value).data ?? []) as T[]),
  );

const countrySchema = z.object({ code: text, name: text, currencyCode: text });
export type Country = z.infer<typeof countrySchema>;

const currencySchema = z.object({
  code: text,
  name: text,
  /** Names the picture of the flag. */
  symbol: text,
  /** What one unit costs in kroner, about; absent where the bank does not tell. */
  rate: z.optional(z.nullable(z.number())),
});
export type Currency = z.infer<typeof currencySchema>;

const debtorAccountSchema = z.object({
  name: text,
  accountNumber: z.object({ regNo: text, accountNo: text, publicId: text }),
  balance: z.object({ availableBalance: amount, disposalAmount: amount }),
  currency: text,
});
export type DebtorAccount = z.infer<typeof debtorAccountSchema>;

/** What an IBAN of one country looks like. */
const ibanFormatSchema = z.object({
  countryCode: text,
  countryName: text,
  /** The two letters that it begins with. */
  prefix: text,
  /** The length of the whole IBAN. */
  length: z.number(),
  example: text,
});
export type IbanFormat = z.infer<typeof ibanFormatSchema>;

const paymentSetupSchema = z.object({
  countries: rows(countrySchema),
  frequentCountries: rows(countrySchema),
  currencies: rows(currencySchema),
  frequentCurrencies: rows(currencySchema),
  debtorAccounts: rows(debtorAccountSchema),
  /** Days on which banks work: "yyyy-MM-dd". */
  bankDays: z.array(text),
  /** The formats of all countries that have IBANs. */
  ibanFormats: rows(ibanFormatSchema),
});
export type PaymentSetup = z.infer<typeof paymentSetupSchema>;

const BASE = 'cvx/micro/international-payment';

export const paymentSetupOperationDecl = defineOperation({
  path: `${BASE}/setup`,
  payloadSchema: z.object({}),
  responseSchema: paymentSetupSchema,
});

const transferTypeSchema = z.object({
  id: text,
  /** What the creditor's account is given by: "IBAN" or something else. */
  schemaId: text,
});
export type TransferType = z.infer<typeof transferTypeSchema>;

/** The ways in which money gets to a country; none of them where the bank pays to its old web bank alone. */
export const transferTypesOperationDecl = defineOperation({
  path: `${BASE}/countries/{countryCode}/transfer-types`,
  pathParameters: ['countryCode'],
  payloadSchema: z.object({ countryCode: text }),
  responseSchema: z.object({ transferTypes: rows(transferTypeSchema) }),
});

const costDistributionSchema = z.enum(['SHARED', 'DEBTOR', 'CREDITOR']);
export type CostDistribution = z.infer<typeof costDistributionSchema>;

const transferFeeSchema = z.object({
  costDistribution: costDistributionSchema,
  /** What the customer pays to his own bank. */
  fee: z.object({ value: text, currencyCode: text }),
});
export type TransferFee = z.infer<typeof transferFeeSchema>;

/** What a payment to a country costs, by who bears the costs. */
export const transferFeesOperationDecl = defineOperation({
  path: `${BASE}/countries/{countryCode}/fees`,
  pathParameters: ['countryCode'],
  payloadSchema: z.object({ countryCode: text }),
  responseSchema: z.object({ fees: rows(transferFeeSchema) }),
});

/** The day on which a payment can be executed that is asked for `paymentDate`: "yyyy-MM-dd". */
export const transferDateOperationDecl = defineOperation({
  path: `${BASE}/transfer-date`,
  queryParameters: ['transferTypeId', 'paymentDate'],
  payloadSchema: z.object({ transferTypeId: text, paymentDate: text }),
  responseSchema: z.object({ paymentDate: text }),
});

const foreignBankSchema = z.object({
  name: text,
  bic: text,
  address: z.object({
    street1: text,
    street2: optionalText,
    state: optionalText,
    city: optionalText,
    zip: optionalText,
    countryCode: text,
  }),
});
export type ForeignBank = z.infer<typeof foreignBankSchema>;

const foreignBankAnswerSchema = z.object({ validInput: z.boolean(), foreignBank: z.nullable(foreignBankSchema) });
export type ForeignBankAnswer = z.infer<typeof foreignBankAnswerSchema>;

export const foreignBankOperationDecl = defineOperation({
  method: 'POST',
  path: `${BASE}/foreign-bank`,
  payloadSchema: z.object({ iban: text }),
  responseSchema: foreignBankAnswerSchema,
});

const creditorAddressSchema = z.object({
  /** Kept as typed, with its line breaks. */
  address: text,
  countryCode: text,
});
export type CreditorAddress = z.infer<typeof creditorAddressSchema>;

const creditorInformationSchema = z.object({
  message: optionalText,
  transferTypeSchema: text,
  iban: text,
  creditor: z.object({ name: text, address: z.nullable(creditorAddressSchema) }),
  paymentPurpose: z.nullable(text),
});

const createdPaymentSchema = z.object({ paymentId: text, latestUpdate: text, signId: text });
export type CreatedPayment = z.infer<typeof createdPaymentSchema>;

const createPaymentSchema = z.object({
  amount: z.object({ value: z.number(), currencyCode: text }),
  debtorAccountPublicId: text,
  creditorInformation: creditorInformationSchema,
  costDistribution: costDistributionSchema,
  paymentDate: text,
});
export type CreatePaymentPayload = z.infer<typeof createPaymentSchema>;

export const createPaymentOperationDecl = defineOperation({
  method: 'POST',
  path: `${BASE}/payments`,
  payloadSchema: createPaymentSchema,
  responseSchema: createdPaymentSchema,
  badRequestResponseSchema: z.object({ errorResponses: z.array(z.object({ validationText: text })) }),
});

const paymentSchema = z.object({
  paymentId: text,
  createdDate: text,
  /** "PENDING_PROCESSING", "PENDING_BANK_APPROVAL", "PENDING_SMS_APPROVAL", or that of a processed payment. */
  status: text,
  /** Words for the customer to read. */
  transferType: text,
  costDistribution: text,
  amount: z.object({ amount: text, currencyCode: text }),
  paymentDate: text,
  debtorAccount: z.object({
    name: text,
    accountNumber: z.object({ regNo: text, accountNo: text, publicId: text }),
  }),
  creditorInformation: creditorInformationSchema,
  fee: z.object({ value: text, currencyCode: text }),
  foreignBank: foreignBankSchema,
});
export type Payment = z.infer<typeof paymentSchema>;

export const getPaymentOperationDecl = defineOperation({
  path: `${BASE}/payments/{paymentId}`,
  pathParameters: ['paymentId'],
  payloadSchema: z.object({ paymentId: text }),
  responseSchema: paymentSchema,
});

const suspiciousPaymentSchema = z.object({
  lastUpdatePayment: text,
  lastUpdateSuspPayment: text,
  /** The customer's own number; the code goes there. */
  mobileNumber: text,
});
export type SuspiciousPayment = z.infer<typeof suspiciousPaymentSchema>;

/** What the bank knows of a payment that it holds back. */
export const suspiciousPaymentOperationDecl = defineOperation({
  method: 'POST',
  path: `${BASE}/suspicious-payment`,
  payloadSchema: z.object({
    id: z.object({ type: z.literal('PAYMENT_ID'), value: text }),
    accountId: z.object({ regNo: z.number(), accountNo: z.number() }),
  }),
  responseSchema: suspiciousPaymentSchema,
});

/** Sends the customer another code for a payment that is held back. */
export const sendSmsCodeOperationDecl = defineOperation({
  method: 'POST',
  path: `${BASE}/suspicious-payment/send-code`,
  payloadSchema: z.object({ orderId: text }),
  responseSchema: z.object({}),
});

export const approveSuspiciousPaymentOperationDecl = defineOperation({
  method: 'POST',
  path: `${BASE}/suspicious-payment/approve`,
  payloadSchema: z.object({ code: text, orderId: text, lastUpdatePayment: text, lastUpdateSuspPayment: text }),
  responseSchema: z.object({ approvalStatus: z.enum(['OK', 'WRONG_CODE', 'WRONG_CODE_STOP']) }),
});

/** The answer of an outcome that is a success; throws for any other, with the status that tells a refusal. */
export function responseOf<Response>(outcome: OperationOutcome<Response>): Response {
  if (outcome.type === 'success') return outcome.response;
  // An answer may tell of the customer, so only the kind of outcome gets into the message.
  const { type, status } = outcome;
  throw Object.assign(new Error(`Operation failed. Response: ${JSON.stringify({ type })}`), { status });
}
