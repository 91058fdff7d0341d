/*
 * Plays the bank's part for bills, from the creditor lookup to the payment. `validatePayBill`
 * stores the request as an order, `preparePayBill` reads that order to write the text to sign, and
 * `readPayBillStatus` takes it out and pays it. The calls must come in this order, and share the
 * orders through `bank(info)`. The same id is called `orderId` in the first two steps and
 * `paymentId` afterwards.
 */
import type { Given } from '@tx-q7700/corvelle-sdk';
import { inKroner, isInEnglish, pay, toSign } from '@tx-q7700/corvelle-sdk/mock';
import { type CreatedMockResponse, type MockRequestInfo, mockState } from '../../../mock/contract';
import type {
  PayBillDefaultValues,
  PayBillStatusRequest,
  PreparePayBillRequest,
  ValidatePayBillRequest,
  ValidatePayBillResponse,
} from '../contract';
import { transferAccountsMock } from '../../transfer/mock/accounts';
import { addDays, notBefore, today } from '../../transfer/mock/banking-days';
import { fromWireDate, toWireDate, type WireDate } from '../../transfer/records';

/** `readPayBillStatus` removes the order that it pays, so a repeated request doesn't pay it again. */
const bank = mockState(() => ({ orders: new Map<Given, ValidatePayBillRequest>(), lastOrder: 0 }));

/**
 * Anchored at both ends, so a single character outside the set refuses the whole message. The star
 * lets an empty message pass.
 */
const messageRule =
  '^[A-Za-z0-9æøåÆØÅ/:;()&.,?!\\[\\]{}#%^+=_\\\\|~$£¥¿¡÷×@“’ÁÄÀÂÃªáäàâãÇçÐđÉËÈÊéëèêÍÏÎÌíïîìÓÔÒÕÖ°óôòõöß§ÚÜÛÙúüûùÝýð\\s-]*$';
const holidays = ['2020-04-09', '2020-04-10', '2020-04-13', '2020-05-08', '2020-05-21', '2020-05-22', '2020-06-01'];

/** Skips weekends only, not bank holidays. */
const nextWeekday = (date: Date): Date => ([0, 6].includes(date.getUTCDay()) ? nextWeekday(addDays(date, 1)) : date);

/**
 * The type differs from the app's own in one field: here the next valid date is still a wire date,
 * which the gateway service turns into milliseconds.
 */
export const payBillDefaultValuesMock = (): Omit<PayBillDefaultValues, 'nextValidPayBillDate'> & {
  readonly nextValidPayBillDate: WireDate;
} => ({
  remittanceInformationMaxLength: 175,
  messageValidationRegex: messageRule,
  currentDate: toWireDate(today()),
  nextValidPayBillDate: toWireDate(nextWeekday(today())),
  bankHolidays: holidays.map((day) => toWireDate(new Date(day))),
});

const creditorNames = ['Birkedal Vandværk', 'Sundets Elforsyning', 'Tandlægerne Ved Torvet', 'Lyngmose Boligforening'];
/**
 * The same number gives the same name, so the lookup and the validation agree. For example,
 * 12345678 % 4 is 2, which gives "Tandlægerne Ved Torvet".
 */
const nameOf = (creditorId: string) => creditorNames[Number(creditorId) % creditorNames.length];

/** Creditor numbers that end in 13 don't exist. */
export function lookUpCreditor({ url }: MockRequestInfo): CreatedMockResponse {
  // Takes the last part of the path without the query: ".../creditor/71/12345678?a=1" gives
  // "12345678".
  const creditorId = url.split('?')[0].split('/').pop() ?? '';
  if (creditorId.endsWith('13')) return { status: 404, body: { messageId: 'tmq.error.not-found', status: 404 } };
  return { body: { creditorName: nameOf(creditorId) } };
}

/**
 * Compares as numbers, so leading zeros and the difference between text and number don't matter:
 * "0123" matches 123.
 */
const findAccount = (info: MockRequestInfo, { regNo, accountNo }: ValidatePayBillRequest['sourceAccount']) =>
  transferAccountsMock
    .sources(info)
    .find(({ id }) => Number(id.regNo) === Number(regNo) && Number(id.accountNo) === Number(accountNo));

/** Refuses a bill above the available amount, and moves its date to a weekday, today at the earliest. */
export function validatePayBill(info: MockRequestInfo): { body: ValidatePayBillResponse } {
  const state = bank(info);
  const bill = info.req.body as ValidatePayBillRequest;
  const { type, creditorId } = bill.destination;
  // Each validation makes a new order, even for the same bill. The first is "bill-1", because the
  // counter goes up before it is used.
  const orderId = `bill-${++state.lastOrder}`;
  const account = findAccount(info, bill.sourceAccount);
  // With 500 available, a bill of 500 passes and one of 500.01 is refused. The balance counts only
  // if there is no `disposalAmount`, and an account that isn't found refuses nothing.
  const isTooMuch = !!account && bill.amount.amount > (account.disposalAmount ?? account.balance).amount;
  // If today is no later, a bill dated Saturday 6 June 2020 moves to Monday 8 June. The answer's
  // `newDate` is null if the day is unchanged.
  const day = toWireDate(nextWeekday(notBefore(today(), fromWireDate(bill.date))));
  // Stores the moved date, not the requested one, so the payment uses the day that the customer
  // was told.
  state.orders.set(orderId, { ...bill, date: day });
  return {
    body: {
      hasError: isTooMuch,
      isBlocking: isTooMuch,
      errorMessage: null,
      messageEnum: isTooMuch ? 'INSUFFICIENT_FUNDS' : null,
      newDate: day.epoch === bill.date.epoch ? null : day,
      orderId,
      lastUpdate: new Date().toISOString(),
      fee: { amount: 0, currencyCode: 'DKK' },
      creditorName: ['71', '73', '75'].includes(type) ? nameOf(creditorId) : null,
    },
  };
}

export function preparePayBill(info: MockRequestInfo): CreatedMockResponse {
  const { orderId } = info.req.body as PreparePayBillRequest;
  // Needs an order that was validated and not yet paid. For another id, `get` returns undefined
  // and this line throws.
  const { amount, destination, sourceAccount } = bank(info).orders.get(orderId)!;
  const from = findAccount(info, sourceAccount)?.name;
  // The first word is the title. The other two join the amount, account and creditor, as in
  // "(amount) from (account) to (creditor)".
  const [title, ...words] = isInEnglish(info) ? ['Bill', 'from', 'to'] : ['Regning', 'fra', 'til'];
  const text = [inKroner(amount.amount), words[0], from, words[1], nameOf(destination.creditorId)].join(' ');
  return { body: { signId: toSign(info, `sign-${orderId}`, title, text), paymentId: orderId } };
}

/** The answer has only `messageEnum`, the reason of a failure. Null means that the bill was paid. */
export function readPayBillStatus(info: MockRequestInfo): CreatedMockResponse {
  const { orders } = bank(info);
  const { paymentId } = info.req.body as PayBillStatusRequest;
  const bill = orders.get(paymentId);
  // A repeated or unknown id finds no order: it pays nothing and still gets the answer of a paid
  // bill.
  orders.delete(paymentId);
  if (bill) payBill(info, bill);
  return { body: { messageEnum: null } };
}

function payBill(info: MockRequestInfo, bill: ValidatePayBillRequest): void {
  const account = findAccount(info, bill.sourceAccount);
  // The bill may be paid from a part of the account. If no part matches, the account itself is
  // charged.
  const part = account?.shadowAccounts?.find(({ id }) => id.id === bill.sourceAccount.shadowAccountId);
  const day = fromWireDate(bill.date);
  // The amount is negative because the money leaves the account. Only a day after today is passed
  // on as a date.
  pay(info, {
    publicId: (part ?? account)?.id.publicId ?? '',
    text: bill.sourceAccountText,
    kroner: -bill.amount.amount,
    date: day > today() ? day : undefined,
  });
}
