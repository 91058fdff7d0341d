/*
 * Simulates the bank's side of recurring transfers, with one state per mock that holds the started
 * transfers, the ones waiting for a signature and an order counter. Validation hands out an order
 * id, which creation then uses as the payment id. A transfer to one of the customer's own accounts
 * starts at once, while others wait until the status is read. Starting a transfer also books its
 * next payments on the accounts. The interval options come from the bank days and are independent
 * of that state.
 */
import type { Given } from '@tx-q7700/corvelle-sdk';
import {
  accountsOf,
  customerOf,
  inKroner,
  isInEnglish,
  kroner,
  type MockAccount,
  pay,
  toSign,
} from '@tx-q7700/corvelle-sdk/mock';
import { type CreatedMockResponse, type MockRequestInfo, mockState } from '../../../mock/contract';
import {
  type AccountReference,
  type CreateRecurringTransferRequest,
  fromWireDateMilli,
  type RecurringTransferRequest,
  type RecurringTransferValidation,
  toWireDateMilli,
  type TransferIntervalOption,
  type TransferIntervalTypes,
} from '../records';
import { firstBankDay, lastBankDay, today, wireHolidays } from './banking-days';

/**
 * `paymentId` identifies a transfer in both `waiting` and `transfers`. For a new transfer it is
 * the order id from the validation.
 */
interface RecurringTransfer {
  readonly paymentId: Given;
  readonly transfer: RecurringTransferRequest;
}

/** Transfers that the customer set up long ago. They pay on the first bank day of each month. */
function createTransfers(info?: object): RecurringTransfer[] {
  // The accounts are taken by position, so the customer needs at least three, and the second must
  // have a shadow account.
  const [salary, budget, other] = customerOf(info).accounts;
  // `own` is spread last and replaces whole fields. The second transfer below therefore pays 50
  // EUR instead of 4500 kroner, but keeps the default interval and start date.
  const known = (paymentId: string, own: Partial<RecurringTransferRequest>): RecurringTransfer => ({
    paymentId,
    transfer: {
      sourceAccount: { ...numberOf(salary), shadowAccountPublicId: null },
      destinationAccount: { ...numberOf(other), shadowAccountPublicId: null },
      amount: kroner(4500),
      sourceAccountText: other.name,
      destinationAccountText: '',
      intervalType: 'FIRST_BANK_DAY_IN_MONTH',
      startDate: toWireDateMilli(firstBankDay(1)),
      ...own,
    },
  });
  return [
    known('500100', {}),
    known('500101', {
      sourceAccount: { ...numberOf(budget), shadowAccountPublicId: budget.shadowAccounts.at(-1)!.publicId },
      destinationAccount: { regNo: '5479', accountNo: '0002381190', shadowAccountPublicId: null },
      amount: { amount: 50, currencyCode: 'EUR' },
      sourceAccountText: 'Liv Sandager',
    }),
  ];
}
const numberOf = ({ regNo, accountNo }: MockAccount) => ({ regNo, accountNo });

/** The transfers in `waiting` take effect only after they have been signed. */
export const recurringTransfers = mockState((info) => ({
  waiting: [] as RecurringTransfer[],
  transfers: createTransfers(info),
  lastOrder: 0,
}));

/** How many future payments are shown on the account. */
const MONTHS_AHEAD = 3;

/**
 * Both ways to start a transfer end here: directly from `createTransfer`, or from
 * `readRecurringStatus` after a signature. Each call books payments, so the callers must make sure
 * that it runs once per transfer.
 */
function start(info: MockRequestInfo, { paymentId, transfer }: RecurringTransfer): void {
  recurringTransfers(info).transfers.push({ paymentId, transfer });
  const { sourceAccount, destinationAccount, sourceAccountText, destinationAccountText, amount, startDate } = transfer;
  // Either can be undefined, for example when the recipient has an account elsewhere. The payment
  // then gets an empty `publicId`, and the text falls back to the customer's own text.
  const [from, to] = [sourceAccount, destinationAccount].map((account) => findByNumber(info, account));
  for (let month = 0; month < MONTHS_AHEAD; month++) {
    const date = inMonths(month, fromWireDateMilli(startDate), transfer.intervalType);
    const order = { date, order: `${paymentId}` };
    const text = to?.name ?? (sourceAccountText || 'Fast overførsel');
    pay(info, { ...order, publicId: from?.publicId ?? '', text, kroner: -amount.amount });
    pay(info, { ...order, publicId: to?.publicId ?? '', text: destinationAccountText, kroner: amount.amount });
  }
}
/** A transfer on the 31st is made on the last day of a shorter month. */
export function inMonths(months: number, start: Date, intervalType: string): Date {
  // The month may exceed 11, since `Date.UTC` carries it into the next year. Day 0 of the
  // following month is the last day of this one: a start on 31 January with `months` 1 gives 28 or
  // 29 February.
  const [year, month] = [start.getUTCFullYear(), start.getUTCMonth() + months];
  const lastDay = new Date(Date.UTC(year, month + 1, 0)).getUTCDate();
  const day = new Date(Date.UTC(year, month, Math.min(start.getUTCDate(), lastDay), 12));
  // The bank day functions count months from the current one, not from the start date. In
  // December, a day in the next January gives 12 * 1 + 0 - 11 = 1.
  const offset = 12 * (day.getUTCFullYear() - today().getUTCFullYear()) + day.getUTCMonth() - today().getUTCMonth();
  if (intervalType === 'FIRST_BANK_DAY_IN_MONTH') return firstBankDay(offset);
  return intervalType === 'LAST_BANK_DAY_IN_MONTH' ? lastBankDay(offset) : day;
}

/** Returns the shadow account if the reference has one, else the account. */
export function findByNumber(info: MockRequestInfo, { regNo, accountNo, shadowAccountPublicId }: AccountReference) {
  // Comparing as numbers ignores leading zeros, so "0002381190" matches "2381190".
  const account = accountsOf(info).find(
    (each) => Number(each.regNo) === Number(regNo) && Number(each.accountNo) === Number(accountNo),
  );
  // A shadow account shares the number of its account, so only the `publicId` can tell them apart.
  // An id that is null or unknown gives the account itself.
  return account?.shadowAccounts.find(({ publicId }) => publicId === shadowAccountPublicId) ?? account;
}

const monthNames = [
  ...['JANUARY', 'FEBRUARY', 'MARCH', 'APRIL', 'MAY', 'JUNE'],
  ...['JULY', 'AUGUST', 'SEPTEMBER', 'OCTOBER', 'NOVEMBER', 'DECEMBER'],
];
/** The id of the option is the name of its month. */
const toOption = (date: Date): TransferIntervalOption => ({
  id: monthNames[date.getUTCMonth()],
  initialTransferDate: toWireDateMilli(date),
});

export function recurringIntervalsMock(): TransferIntervalTypes {
  const now = today();
  // The last bank day can be over before the month is. If the month ends on Sunday the 31st and
  // the 29th is its last bank day, the options start with the next month from the 30th on. On the
  // 29th itself, this month is still offered.
  const firstLeft = lastBankDay(0) < now ? 1 : 0;
  // `maxDate` is the last millisecond of the same month next year: in March, the month index is 2
  // + 13 = 15, which is 1 April of next year, less one millisecond. The holidays hold seconds,
  // hence the factor of 1000.
  return {
    intervalTypes: [
      {
        id: 'FIRST_BANK_DAY_IN_MONTH',
        intervalOptions: [1, 2, 3, 4].map((month) => toOption(firstBankDay(month))),
      },
      {
        id: 'LAST_BANK_DAY_IN_MONTH',
        intervalOptions: [0, 1, 2, 3].map((month) => toOption(lastBankDay(firstLeft + month))),
      },
      {
        id: 'MONTHLY_SPECIFIC_DATE',
        calendarOptions: {
          today: toWireDateMilli(now),
          maxDate: toWireDateMilli(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() + 13, 1) - 1),
          selectedDate: toWireDateMilli(now),
        },
      },
    ],
    disabledDates: wireHolidays.map(({ epoch, utc }) => ({ epochMilli: epoch * 1000, utc })),
  };
}

export function validateTransfer(info: MockRequestInfo): { body: RecurringTransferValidation } {
  const orderId = `recurring-${++recurringTransfers(info).lastOrder}`;
  return { body: { hasError: false, isBlocking: false, errorMessage: null, messageEnum: null, orderId } };
}

/** If the same order is sent twice, only one transfer is created. */
export function createTransfer(info: MockRequestInfo): CreatedMockResponse {
  const { orderId: paymentId, ...transfer } = info.req.body as CreateRecurringTransferRequest;
  const { waiting, transfers } = recurringTransfers(info);
  const isOwn = !!findByNumber(info, transfer.destinationAccount);
  // Both lists are searched, because a signed transfer has moved from `waiting` to `transfers`. A
  // repeated order gets the same answer but changes nothing.
  if (![...waiting, ...transfers].some((each) => each.paymentId === paymentId)) {
    if (isOwn) start(info, { paymentId, transfer });
    else waiting.push({ paymentId, transfer });
  }
  return { body: { paymentId, signRequired: !isOwn } };
}

export function prepareSigning(info: MockRequestInfo): CreatedMockResponse {
  const { paymentId } = info.req.body as { paymentId: Given };
  const transfer = recurringTransfers(info).waiting.find((each) => each.paymentId === paymentId)?.transfer;
  // The empty object lets an unknown payment id through without an error. The text to sign then
  // shows an amount of 0, and `join` leaves the undefined values blank.
  const { regNo, accountNo } = transfer?.destinationAccount ?? {};
  const from = transfer && findByNumber(info, transfer.sourceAccount)?.name;
  const [title, ...words] = isInEnglish(info)
    ? ['Recurring transfer', 'from', 'to']
    : ['Fast overførsel', 'fra', 'til'];
  const line = [inKroner(transfer?.amount.amount ?? 0), words[0], from, words[1], regNo, accountNo].join(' ');
  return { body: { signId: toSign(info, `sign-${paymentId}`, title, line) } };
}

/** The app asks for the status after the signature, so this activates the transfer. */
export function readRecurringStatus(info: MockRequestInfo): CreatedMockResponse {
  const state = recurringTransfers(info);
  const { paymentId } = info.req.body as { paymentId: Given };
  const signed = state.waiting.find((each) => each.paymentId === paymentId);
  // The transfer leaves `waiting` before it starts, so asking for the status again books no
  // further payments. For a transfer that never waited, this only answers.
  state.waiting = state.waiting.filter((each) => each !== signed);
  if (signed) start(info, signed);
  return { body: { status: 'COMPLETED', paymentId, messageEnum: null } };
}
