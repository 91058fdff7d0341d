/*
 * Simulates the bank's side of single transfers, from saved recipients and default texts to
 * clearing times, signing and payment. Validation stores each order in the shared state under a
 * new id. Signing reads the order by that id, and a confirmation or a status request removes it
 * and moves the money. The account lists and bank days come from the neighbouring mocks, so dates
 * and account checks follow the same rules there and here.
 */
import type { Given } from '@tx-q7700/corvelle-sdk';
import { inKroner, isInEnglish, kroner, pay, toDanishDay, toSign } from '@tx-q7700/corvelle-sdk/mock';
import { type CreatedMockResponse, type MockRequestInfo, mockState } from '../../../mock/contract';
import {
  type AccountReference,
  type ClearingTimeOptions,
  type ClearingTimeOptionsRequest,
  fromWireDate,
  type PrepareTransferRequest,
  type SavedRecipient,
  toWireDate,
  type TransferDefaultValues,
  type TransferEndStatus,
  type TransferRequest,
  type TransferStatusResponse,
  type TransferValidationResponse,
} from '../records';
import { transferAccountsMock } from './accounts';
import { addDays, isInHouseRegNo, nextBankingDay, notBefore, today, wireHolidays } from './banking-days';

const savedRecipient = (id: string, name: string, regNo: string, accountNo: string): SavedRecipient => ({
  id,
  name,
  regNo,
  accountNo,
});

/** The saved recipients and the orders. Each order is carried out once, even if it is confirmed twice. */
const bank = mockState(() => ({
  savedRecipients: [
    savedRecipient('2020-02-07-10.58.36.250475', '1. test gem modtager', '2000', '1234560'),
    savedRecipient('2019-04-04-07.57.01.978848', '7240 1362198, Asger', '7240', '1362198'),
    savedRecipient('2018-06-28-11.09.53.213677', '7642 1153701', '7642', '1153701'),
    savedRecipient('2020-02-07-11.29.11.738997', 'Rosa Vestergren', '7170', '1012131'),
    savedRecipient('2020-02-07-12.01.57.201140', 'f.     abcd-gemt med 4 mellemrum', '7170', '1501406'),
    savedRecipient('2020-02-18-13.35.38.241402', 'Modtagerid K75', '7170', '1816309'),
    savedRecipient('2020-02-07-12.05.22.798098', 'æble - gemt modtager', '5076', '1044713'),
    savedRecipient('2020-02-07-12.05.22.798099', 'pære - gemt modtager', '5076', '1044713'),
  ],
  orders: new Map<Given, TransferRequest>(),
  lastOrder: 0,
}));

/**
 * Compares as numbers, so that leading zeros don't matter: "0001044713" and "1044713" are the same
 * account.
 */
const isSame = (one: { regNo: string; accountNo: string }, other: { regNo: string; accountNo: string }) =>
  Number(one.regNo) === Number(other.regNo) && Number(one.accountNo) === Number(other.accountNo);

// --- Saved recipients and banks --------------------------------------------------------------------------------------

export const readSavedRecipients = (info: MockRequestInfo) => ({ body: bank(info).savedRecipients });

export function saveRecipient(info: MockRequestInfo): CreatedMockResponse {
  // Gives the id the same form as the saved ones: a time of "T10:58:36.250Z" becomes
  // "-10.58.36.250000", where the zeros pad the milliseconds to six digits.
  const id = new Date().toISOString().replace('T', '-').replaceAll(':', '.').replace('Z', '000');
  // `id` comes after the spread, so an id in the request can't replace the new one.
  const saved = { ...(info.req.body as Omit<SavedRecipient, 'id'>), id };
  bank(info).savedRecipients.push(saved);
  return { body: saved };
}

export function deleteSavedRecipient(info: MockRequestInfo): CreatedMockResponse {
  const state = bank(info);
  // The query is cut off first, so that a slash in it isn't taken for part of the path. Decoding
  // comes last, so that an encoded slash in the id doesn't split it.
  const id = decodeURIComponent(info.url.split('?')[0].split('/').pop() ?? '');
  // An unknown id leaves the same recipients in the list, and the answer doesn't tell the
  // difference.
  state.savedRecipients = state.savedRecipients.filter((each) => each.id !== id);
  return { body: '' };
}

export function lookUpBank({ url }: MockRequestInfo): CreatedMockResponse {
  // A last segment that isn't a number gives NaN, which fails both range checks and gets the last
  // bank name.
  const regNo = Number(url.split('?')[0].split('/').pop());
  if (regNo >= 2000 && regNo <= 2999) return { body: { bankName: 'Sundmark Sparekasse' } };
  if (regNo >= 7000 && regNo <= 7999) return { body: { bankName: 'Kelvora Bank' } };
  return { body: { bankName: 'Fjordens Andelskasse' } };
}

/** Account numbers that end in 13 are invalid. */
export function validateAccount({ req }: MockRequestInfo): CreatedMockResponse {
  const { accountNo } = req.body as { accountNo: string };
  return { body: { isValid: !accountNo.endsWith('13') } };
}

/** ISO 11649: with its first four characters moved to the end, the reference modulo 97 must be 1. */
export function validateCreditorReference({ req }: MockRequestInfo): CreatedMockResponse {
  const text = (req.body as { creditorReference: string }).creditorReference.replace(/\s/g, '').toUpperCase();
  // In base 36, the letters A to Z become 10 to 35. "RF18 5390 0754 7034" is rearranged to
  // "539007547034RF18" and becomes "539007547034271518".
  const digits = [...`${text.slice(4)}${text.slice(0, 4)}`].map((each) => parseInt(each, 36)).join('');
  // The whole number can be too large to be exact, so the remainder is carried from digit to digit
  // and stays below 97. The example above ends with 9 * 10 + 8 = 98, which leaves 1 and is valid.
  // A character other than a letter or digit turns the remainder into NaN, so the reference is
  // invalid.
  return { body: { isValid: [...digits].reduce((rest, digit) => (rest * 10 + Number(digit)) % 97, 0) === 1 } };
}

// --- Texts, dates and clearing times ---------------------------------------------------------------------------------

const messageRule =
  '^[A-Za-z0-9æøåÆØÅ/:;()&.,?!\\[\\]{}#%^*+=_\\\\|~$£¥¿¡´÷×@`"ÁÄÀÂÃªáäàâãÇçÐđÉËÈÊéëèêÍÏÎÌíïîìÓÔÒÕÖ°óôòõöß§ÚÜÛÙúüûùÝýð\\s-]*$';

export function transferDefaultValuesMock(info: MockRequestInfo): { body: TransferDefaultValues } {
  if (!info.req.body) throw new Error('DefaultValuesRequest undefined in mock Default Values');
  const { source, destination } = info.req.body as {
    source: { publicId: string };
    destination: { regNo: string; accountNo: string };
  };
  // The source is looked up by its `publicId`, but the destination by its number, because it may
  // be an account that the customer typed in.
  const sourceAccount = transferAccountsMock.sources(info).find(({ id }) => id.publicId === source.publicId);
  const destinationAccount = transferAccountsMock.destinations(info).find(({ id }) => isSame(id, destination));
  const nextDay = toWireDate(nextBankingDay(today()));
  // Each side's text names the other side. An unknown recipient is shown by number, such as "7170
  // 1012131", and the text to him may have 20 characters instead of 32.
  return {
    body: {
      source: {
        message: destinationAccount?.name ?? `${destination.regNo} ${destination.accountNo}`,
        maxLength: 32,
      },
      destination: { message: sourceAccount?.name, maxLength: destinationAccount ? 32 : 20 },
      messageValidationRegex: messageRule,
      currentDate: toWireDate(today()),
      nextValidTransferDate: nextDay,
      recipientDate: nextDay,
      bankHolidays: wireHolidays,
    },
  };
}

/**
 * The part of the request that the clearing times depend on. Without a `source`, no account counts
 * as overdrawn.
 */
type ClearingTimes = Pick<ClearingTimeOptionsRequest, 'amount' | 'date'> & {
  source?: Pick<AccountReference, 'regNo' | 'accountNo'>;
  destination: Pick<AccountReference, 'regNo'>;
};

export function clearingTimeOptionsMock(info: MockRequestInfo): ClearingTimeOptions {
  const { date, amount, source, destination } = info.req.body as ClearingTimes;
  const requested = fromWireDate(date);
  // Starts from the day after the requested one, so the standard transfer never arrives on the
  // same day. A request for a Friday gives Monday, or a later day if Monday is a holiday.
  const next = toWireDate(nextBankingDay(addDays(requested, 1)));
  const isOverdrawn = transferAccountsMock
    .sources(info)
    .some(({ id, balance }) => id.regNo === source?.regNo && id.accountNo === source.accountNo && balance.amount < 0);
  const standard = { clearingTimeOptionCode: 'STD', fee: kroner(0), recipientDate: next };
  // The fee rises at 50,000 itself: 49,999 costs 2 kroner and 50,000 costs 10.
  const express = {
    clearingTimeOptionCode: 'EXP',
    fee: kroner(amount.amount >= 50_000 ? 10 : 2),
    recipientDate: toWireDate(requested),
  };
  const inHouse = { clearingTimeOptionCode: '', fee: kroner(0), recipientDate: toWireDate(requested) };
  // Express is offered only for a transfer today from an account that isn't below zero. The times
  // are compared because `===` on two `Date` objects would compare identity, not the day.
  const canBeExpress = requested.getTime() === today().getTime() && !isOverdrawn;
  // The in-house check comes first, so neither a later date nor an overdrawn account affects a
  // transfer within the bank.
  return {
    clearingTimeOptions: isInHouseRegNo(Number(destination.regNo))
      ? [inHouse]
      : canBeExpress
        ? [standard, express]
        : [standard],
    proposedTransferDate: toWireDate(requested),
  };
}

/** `fallbackMode`: the fee and the recipient's date are uncertain. */
export function datedClearingTimeMock({ req }: Pick<MockRequestInfo, 'req'>): { body: ClearingTimeOptions } {
  const requested = fromWireDate((req.body as Pick<ClearingTimeOptionsRequest, 'date'>).date);
  const recipientDate = toWireDate(nextBankingDay(addDays(requested, 1)));
  return {
    body: {
      clearingTimeOptions: [{ clearingTimeOptionCode: 'STD', fee: kroner(0), recipientDate, fallbackMode: true }],
      proposedTransferDate: toWireDate(requested),
    },
  };
}

// --- The transfer ----------------------------------------------------------------------------------------------------

export const transferValidationMock: TransferValidationResponse = {
  hasError: false,
  isBlocking: false,
  errorMessage: null,
  messageEnum: null,
  signRequired: false,
  dateChanged: false,
  newDate: null,
  recipientDate: null,
  asString: '',
  orderId: '',
  lastUpdate: '',
};

/** A new recipient needs a signature. An amount above the available balance is refused. */
export function validateTransfer(info: MockRequestInfo): { body: TransferValidationResponse } {
  const state = bank(info);
  const transfer = info.req.body as TransferRequest;
  const orderId = `order-${++state.lastOrder}`;
  const { sourceAccount, destinationAccount } = transfer;
  // The recipients that need no signature: the customer's visible accounts and everyone he has
  // saved. Saving a recipient thus removes the signature from later orders.
  const known = [...transferAccountsMock.destinations(info).map(({ id }) => id), ...state.savedRecipients];
  const source = transferAccountsMock.sources(info).find(({ id }) => sourceAccount && isSame(id, sourceAccount));
  // The exact available amount is still accepted: with 1000 available, 1000 passes and 1000.01 is
  // refused. If the source isn't found, the amount isn't checked.
  const isTooMuch = !!source && transfer.amount.amount > (source.disposalAmount ?? source.balance).amount;
  // A past date is first raised to today and then moved to a bank day. If today is Saturday, a
  // transfer dated yesterday gets Monday, unless that is a holiday.
  const newDate = toWireDate(nextBankingDay(notBefore(today(), fromWireDate(transfer.date))));
  const dateChanged = newDate.epoch !== transfer.date.epoch;
  // Stored with the adjusted date, so the text to sign and the payment use the day that the
  // customer is told about.
  state.orders.set(orderId, { ...transfer, date: newDate });
  // The defaults come first, so the later spreads can override them. Spreading `false` adds
  // nothing. The order id is also sent as `asString`, which is the field that `confirmTransfer`
  // reads.
  return {
    body: {
      ...transferValidationMock,
      ...(isTooMuch && { hasError: true, isBlocking: true, messageEnum: 'INSUFFICIENT_FUNDS' }),
      ...(dateChanged && { dateChanged, newDate }),
      signRequired: !known.some((each) => destinationAccount && isSame(each, destinationAccount)),
      asString: orderId,
      orderId,
      lastUpdate: new Date().toISOString(),
    },
  };
}

/**
 * Only reads the order, which stays stored until `finish` takes it. The order id is returned as
 * `paymentId`, so `readStatus` can find the order after the signature.
 */
export function prepareTransfer(info: MockRequestInfo): CreatedMockResponse {
  const { orderId } = info.req.body as PrepareTransferRequest;
  const transfer = bank(info).orders.get(orderId);
  // Falls back to the registration and account number if the account isn't one of the customer's.
  const nameOf = (reference?: AccountReference) =>
    transferAccountsMock.destinations(info).find(({ id }) => reference && isSame(id, reference))?.name ??
    `${reference?.regNo} ${reference?.accountNo}`;
  const [title, from, to, date] = isInEnglish(info)
    ? ['Transfer', 'from', 'to', 'Date']
    : ['Overførsel', 'fra', 'til', 'Dato'];
  // An unknown order adds no lines, and only the title is left to sign.
  const text = transfer
    ? [
        `${inKroner(transfer.amount.amount)} ${from} ${nameOf(transfer.sourceAccount)} ${to} ${nameOf(transfer.destinationAccount)}`,
        `${date}: ${toDanishDay(fromWireDate(transfer.date))}`,
      ]
    : [];
  return { body: { signId: toSign(info, `sign-${orderId}`, title, ...text), paymentId: orderId } };
}

/**
 * `own` is spread last, so an outcome can replace a default, as some do with a null
 * `explainPageLink`.
 */
const status = (own: Partial<TransferStatusResponse> & { status: TransferEndStatus }): TransferStatusResponse => ({
  explainPageLink: '',
  message: '',
  messageEnum: null,
  messagePhoneNumber: null,
  ...own,
});
const paid = { paymentId: 'some-payment-id' };
const unpaid = { suspiciousPaymentPhoneNumber: null };
/**
 * `as const` keeps the status as the literal "ERROR". As a plain string it wouldn't fit
 * `TransferEndStatus`.
 */
const tooMuch = { status: 'ERROR', messageEnum: 'DAILY_TRANSFER_LIMIT_EXCEEDED' } as const;

/** The possible outcomes of transfers and bills. */
export const transferStatusMocks: readonly TransferStatusResponse[] = [
  status({ ...paid, status: 'COMPLETED' }),
  status({ ...paid, ...tooMuch }),
  status({ ...paid, status: 'PENDING_BANK_APPROVAL' }),
  status({ ...paid, status: 'PENDING_SMS_APPROVAL', suspiciousPaymentPhoneNumber: '20102030' }),
  status({ ...unpaid, status: 'COMPLETED' }),
  status({ ...unpaid, status: 'PENDING' }),
  status({ ...unpaid, ...tooMuch }),
  status({ ...unpaid, status: 'PENDING_BANK_APPROVAL', explainPageLink: null, messagePhoneNumber: '70102030' }),
  status({
    status: 'PENDING_SMS_APPROVAL',
    suspiciousPaymentPhoneNumber: '20405060',
    explainPageLink: null,
    messagePhoneNumber: '70102030',
  }),
];

/** A second confirmation of the same order doesn't move the money again. */
function finish(info: MockRequestInfo, orderId: Given): CreatedMockResponse {
  const { orders } = bank(info);
  const transfer = orders.get(orderId);
  // Removing the order is what makes a second call harmless: it finds no transfer and moves
  // nothing.
  orders.delete(orderId);
  if (transfer) moveMoney(info, transfer);
  // Relies on the first entry of `transferStatusMocks` being the completed one. Reordering that
  // list would change the answer to each confirmation.
  return { body: { ...transferStatusMocks[0], paymentId: orderId } };
}
/**
 * Confirming and reading the status differ only in the field that holds the order id. Whichever
 * comes first moves the money.
 */
export const confirmTransfer = (info: MockRequestInfo) => finish(info, (info.req.body as { asString: Given }).asString);
export const readStatus = (info: MockRequestInfo) => finish(info, (info.req.body as { paymentId: Given }).paymentId);

function moveMoney(info: MockRequestInfo, transfer: TransferRequest): void {
  const { amount } = transfer.amount;
  const day = fromWireDate(transfer.date);
  // Only a later day is passed on. For today, `date` stays undefined.
  const date = day > today() ? day : undefined;
  // The id of a shadow account goes first, because a lookup by number would find the account that
  // it is a part of. A recipient outside the customer's accounts gives an empty id.
  const publicIdOf = (reference: AccountReference | undefined) =>
    reference?.shadowAccountPublicId ??
    transferAccountsMock.destinations(info).find(({ id }) => reference && isSame(id, reference))?.id.publicId ??
    '';
  const [from, to] = [publicIdOf(transfer.sourceAccount), publicIdOf(transfer.destinationAccount)];
  // The two entries mirror each other: a transfer of 250 books -250 on the source and 250 on the
  // destination, each with its own text.
  pay(info, { publicId: from, text: transfer.sourceAccountText, kroner: -amount, date });
  pay(info, { publicId: to, text: transfer.destinationAccountText, kroner: amount, date });
}
