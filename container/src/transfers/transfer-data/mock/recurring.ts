/*
 * Plays the bank while a customer sets up a recurring transfer: it offers the intervals, hands out
 * an order number, takes the order and completes it. The steps share one state and are tied
 * together by the number from `validateTransfer`, which comes back as `orderId` and is called
 * `paymentId` from then on. A transfer to an own account counts as soon as it is created; others
 * wait until their status is read after signing. Dates are calculated in UTC.
 */
import { type CreatedMockResponse, type MockRequestInfo, mockState } from '../../../mock/contract';
import {
  type CreateRecurringTransferRequest,
  type RecurringTransferRequest,
  type RecurringTransferValidation,
  toWireDateMilli,
  type TransferIntervalOption,
  type TransferIntervalTypes,
} from '../records';
import { transferAccountsMock } from './accounts';
import { today, wireHolidays } from './banking-days';

interface CreatedTransfer {
  readonly paymentId: string;
  readonly transfer: RecurringTransferRequest;
}

/**
 * `waiting` has the orders that still need a signature, `transfers` those that count. A payment
 * number is in one of them at most. `lastOrder` is the last number given out.
 */
const created = mockState(() => ({
  waiting: [] as CreatedTransfer[],
  transfers: [] as CreatedTransfer[],
  lastOrder: 0,
}));
/** The recurring transfers that the customer has set up, for whoever answers with all his recurring payments. */
export const createdRecurringTransfers = (info: MockRequestInfo): CreatedTransfer[] => created(info).transfers;

const monthNames = [
  ...['JANUARY', 'FEBRUARY', 'MARCH', 'APRIL', 'MAY', 'JUNE'],
  ...['JULY', 'AUGUST', 'SEPTEMBER', 'OCTOBER', 'NOVEMBER', 'DECEMBER'],
];
/** Named after its month. */
const toOption = (date: Date): TransferIntervalOption => ({
  id: monthNames[date.getUTCMonth()],
  initialTransferDate: toWireDateMilli(date),
});

export function recurringIntervalsMock(): TransferIntervalTypes {
  const now = today();
  const [year, month] = [now.getUTCFullYear(), now.getUTCMonth()];
  // Day 0 is the last day of the month before, hence the `+ 1`, and `Date.UTC` carries months
  // beyond December into the next year. In December (11) an offset of 1 gives month 13, day 0,
  // which is 31 January.
  const lastOfMonth = (offset: number) => new Date(Date.UTC(year, month + offset + 1, 0));
  const lastDay = lastOfMonth(0).getUTCDate();
  // Takes the length of the current month, cut to that of the target month. Seen from January, an
  // offset of 1 gives 28 or 29 February and an offset of 2 gives 31 March. Without the cut,
  // `Date.UTC` would run over into the following month.
  const sameDayOrLast = (offset: number) =>
    new Date(Date.UTC(year, month + offset, Math.min(lastDay, lastOfMonth(offset).getUTCDate())));
  // `maxDate` is the last millisecond of the same month next year: one less than the start of
  // month `+ 13`. In March 2030 that is the end of 31 March 2031.
  return {
    intervalTypes: [
      {
        id: 'FIRST_BANK_DAY_IN_MONTH',
        intervalOptions: [1, 2, 3, 4].map((offset) => toOption(new Date(Date.UTC(year, month + offset, 1)))),
      },
      { id: 'LAST_BANK_DAY_IN_MONTH', intervalOptions: [0, 1, 2, 3].map((offset) => toOption(sameDayOrLast(offset))) },
      {
        id: 'MONTHLY_SPECIFIC_DATE',
        calendarOptions: {
          today: toWireDateMilli(now),
          maxDate: toWireDateMilli(Date.UTC(year, month + 13, 1) - 1),
          selectedDate: toWireDateMilli(now),
        },
      },
    ],
    disabledDates: wireHolidays.map(({ epoch, utc }) => ({ epochMilli: epoch * 1000, utc })),
  };
}

export function validateTransfer(info: MockRequestInfo): { body: RecurringTransferValidation } {
  // Counts up before use, so the first order is `recurring-1`. Each validation uses up a number,
  // even if no transfer follows.
  const orderId = `recurring-${++created(info).lastOrder}`;
  return { body: { hasError: false, isBlocking: false, errorMessage: null, messageEnum: null, orderId } };
}

/** An order that comes twice is one transfer. */
export function createTransfer(info: MockRequestInfo): CreatedMockResponse {
  const { orderId: paymentId, ...transfer } = info.req.body as CreateRecurringTransferRequest;
  const { waiting, transfers } = created(info);
  const { regNo, accountNo } = transfer.destinationAccount;
  // Compared as numbers, so that leading zeros don't matter: `0042` and `42` are the same account.
  const isOwn = transferAccountsMock
    .destinations(info)
    .some(({ id }) => Number(id.regNo) === Number(regNo) && Number(id.accountNo) === Number(accountNo));
  // Both lists are searched, because a repeated order may have been signed in the meantime. The
  // repeat gets the same kind of answer as the first but adds nothing.
  if (![...waiting, ...transfers].some((each) => each.paymentId === paymentId))
    (isOwn ? transfers : waiting).push({ paymentId, transfer });
  return { body: { paymentId, signRequired: !isOwn } };
}

export const prepareSigning = ({ req }: MockRequestInfo): CreatedMockResponse => ({
  body: { signId: `sign-${(req.body as { paymentId: string }).paymentId}` },
});

/** It is asked for after the signature, which makes the transfer count. */
export function readRecurringStatus(info: MockRequestInfo): CreatedMockResponse {
  const state = created(info);
  const { paymentId } = info.req.body as { paymentId: string };
  // Must come before the next line, which takes the order out of `waiting`. If the status is read
  // again, nothing is left to move and the answer is the same.
  state.transfers.push(...state.waiting.filter((each) => each.paymentId === paymentId));
  state.waiting = state.waiting.filter((each) => each.paymentId !== paymentId);
  return { body: { status: 'COMPLETED', paymentId, messageEnum: null } };
}
