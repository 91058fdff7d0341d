/*
 * Answers the requests about recurring transfers and loan payments. Transfers come from the state
 * behind recurringTransfers, and readTransfers turns them into rows that carry their details
 * along. The overview and the details page both read those rows, so they agree on names and dates.
 * A deletion changes the state itself, while the loan is made up of fixed values.
 */
import { customerOf, isInEnglish, takeBack, toDanishDay } from '@tx-q7700/corvelle-sdk/mock';
import type { CreatedMockResponse, MockRequestInfo } from '../../../mock/contract';
import { firstBankDay } from '../../transfer/mock/banking-days';
import { findByNumber, recurringTransfers } from '../../transfer/mock/recurring';
import { fromWireDateMilli } from '../../transfer/records';
import type { DetailLine, RecurringTransferDetailsAnswer } from '../contract';
import type { WireOverview } from '../recurring-payments-gateway';
import { nameAccount, readAgreements } from './agreements';

/**
 * An overview row plus the fields that only the details answer uses.
 */
type Transfer = WireOverview['transfers'][number] & { nextDate: string; detailLines: DetailLine[] };

const line = (key: string, ...values: string[]): DetailLine => ({ key, values });
/**
 * The filter drops a missing shadow account name, so no loose ' - ' is left at the end.
 */
const nameWhole = ({ accountName, shadowAccountName }: ReturnType<typeof nameAccount>) =>
  [accountName, shadowAccountName].filter(Boolean).join(' - ');

/** The bank's texts about recurring payments, in the customer's language. */
const texts = {
  da: {
    from: 'Fra',
    to: 'Til',
    repeats: 'Gentages',
    FIRST_BANK_DAY_IN_MONTH: 'Første bankdag i måneden',
    LAST_BANK_DAY_IN_MONTH: 'Sidste bankdag i måneden',
    MONTHLY_SPECIFIC_DATE: 'Samme dag hver måned',
    // The day is the transfer's next date, the first one on which no money arrives after a
    // deletion.
    end: (receiver: string, day: string) => `${receiver} får ikke flere penge fra den ${day}.`,
    loan: 'Billån',
  },
  en: {
    from: 'From',
    to: 'To',
    repeats: 'Repeats',
    FIRST_BANK_DAY_IN_MONTH: 'First bank day of the month',
    LAST_BANK_DAY_IN_MONTH: 'Last bank day of the month',
    MONTHLY_SPECIFIC_DATE: 'The same day each month',
    end: (receiver: string, day: string) => `${receiver} gets no more money from ${day} on.`,
    loan: 'Car loan',
  },
};
const textsFor = (info: MockRequestInfo) => texts[isInEnglish(info) ? 'en' : 'da'];
/**
 * These names must be keys in both languages, because readTransfers looks up the text by the
 * transfer's intervalType.
 */
type Interval = 'FIRST_BANK_DAY_IN_MONTH' | 'LAST_BANK_DAY_IN_MONTH' | 'MONTHLY_SPECIFIC_DATE';

/**
 * Built anew for each request, so a change of language or account name shows at once.
 */
const readTransfers = (info: MockRequestInfo): Transfer[] =>
  recurringTransfers(info).transfers.map(({ paymentId, transfer }) => {
    const { sourceAccount, destinationAccount, sourceAccountText, amount, startDate, intervalType } = transfer;
    const { regNo, accountNo } = destinationAccount;
    const account = nameAccount(info, findByNumber(info, sourceAccount)?.publicId ?? '');
    const say = textsFor(info);
    // The receiver is named by the first of these that exists: the customer's own account with
    // that number, the text on the transfer, or the number itself, such as '7065 5100077'. An
    // empty text counts as missing, since || is used for that step.
    return {
      receiver: findByNumber(info, destinationAccount)?.name ?? (sourceAccountText || `${regNo} ${accountNo}`),
      paymentNo: `${paymentId}`,
      account,
      amount: amount.amount,
      currency: amount.currencyCode,
      nextDate: toDanishDay(fromWireDateMilli(startDate)),
      detailLines: [
        line(say.from, nameWhole(account)),
        line(say.to, regNo, accountNo),
        line(say.repeats, say[intervalType as Interval]),
      ],
    };
  });

/** The car loan is paid from a shadow account of its own. */
const loanAccount = (info: MockRequestInfo) => {
  const { shadowAccounts } = customerOf(info).accounts[1];
  // Counting from zero, this takes the third shadow account, or the second if there are only two.
  return nameAccount(info, (shadowAccounts[2] ?? shadowAccounts[1]).publicId);
};

/**
 * Transfers and agreements are read from their mock state; the loan and the two permissions are
 * the same for each request.
 */
export const readOverview = (info: MockRequestInfo): { body: WireOverview } => ({
  body: {
    transfers: readTransfers(info),
    paymentServices: readAgreements(info),
    loans: [
      {
        fromAccount: loanAccount(info),
        toAccount: { accountName: textsFor(info).loan, regNo: '7065', accountNo: 5100077 },
        amount: 2850,
        currency: 'DKK',
      },
    ],
    createFixedTransferAllowed: true,
    createPaymentServiceAllowed: true,
  },
});

export function readLoan(info: MockRequestInfo): CreatedMockResponse {
  const say = textsFor(info);
  // The account is the one in readOverview, where it is the number 5100077. As text it is padded
  // with zeros to ten digits, so a change to one needs a change to the other.
  const detailLines = [
    line(say.from, nameWhole(loanAccount(info))),
    line(say.to, '7065', '0005100077'),
    line(say.repeats, say.FIRST_BANK_DAY_IN_MONTH),
  ];
  return { body: { nextDate: toDanishDay(firstBankDay(1)), detailLines } };
}

/**
 * Drops the query, then takes the last part of the path and decodes it: '/transfer/details/12?a=1'
 * gives '12'. Decoding comes last, so an encoded slash can't split the value.
 */
const lastOf = ({ url }: MockRequestInfo) => decodeURIComponent(url.split('?')[0].split('/').pop() ?? '');

export function readDetails(info: MockRequestInfo): CreatedMockResponse {
  // Both sides are strings, as readTransfers has turned paymentId into text.
  const transfer = readTransfers(info).find(({ paymentNo }) => paymentNo === lastOf(info));
  // A transfer that has been deleted ends here too, because it is no longer in the list.
  if (!transfer) return { status: 404, body: {} };
  const body: RecurringTransferDetailsAnswer = {
    nextDate: transfer.nextDate,
    detailLines: transfer.detailLines,
    fixedTransferPermissions: { allowedToCancel: true, canBeCanceled: true },
    cancelDialogMessage: textsFor(info).end(transfer.receiver, transfer.nextDate),
  };
  return { body };
}

export function deleteTransfer(info: MockRequestInfo): CreatedMockResponse {
  const state = recurringTransfers(info);
  // Keeps the other transfers. A number that matches none leaves the list with the same entries,
  // and the answer is the same as for a real deletion.
  state.transfers = state.transfers.filter(({ paymentId }) => `${paymentId}` !== lastOf(info));
  takeBack(info, lastOf(info));
  // The mock of a refused deletion puts its reason in this field, so null means that there is
  // none.
  return { body: { messageEnum: null } };
}
