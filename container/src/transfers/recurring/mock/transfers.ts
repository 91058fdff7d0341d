import { mockAccounts } from '../../../accounts/mock/accounts';
import { type CreatedMockResponse, type MockRequestInfo, mockState } from '../../../mock/contract';
import { createdRecurringTransfers } from '../../transfer-data/mock/recurring';
import type { AccountReference } from '../../transfer-data/records';
import type { DetailLine, RecurringTransferDetailsAnswer } from '../contract';
import type { WireOverview } from '../recurring-payments-gateway';
import { mockAgreements } from './agreements';

type Transfer = WireOverview['transfers'][number] & { nextDate: string; detailLines: DetailLine[] };

const toText = (date: Date) => {
  const [year, month, day] = date.toISOString().slice(0, 10).split('-');
  return `${day}.${month}.${year}`;
};
export function firstOfNextMonth(): string {
  const now = new Date();
  return toText(new Date(Date.UTC(now.getFullYear(), now.getMonth() + 1, 1)));
}

const line = (key: string, ...values: string[]): DetailLine => ({ key, values });

const known = (): Transfer[] => [
  {
    receiver: 'Madkonto',
    paymentNo: '500100',
    account: { accountName: 'Lønkonto' },
    amount: 4500,
    currency: 'DKK',
    nextDate: firstOfNextMonth(),
    detailLines: [
      line('Fra', 'Lønkonto'),
      line('Til', '7065', '0000824611'),
      line('Gentages', 'Første bankdag i måneden'),
      line('Tekst til dig selv', 'Mad'),
    ],
  },
  {
    receiver: 'Liv Sandager',
    paymentNo: '500101',
    account: { accountName: 'Budgetkonto', shadowAccountName: 'Gaver' },
    amount: 50,
    currency: 'EUR',
    nextDate: firstOfNextMonth(),
    detailLines: [
      line('Fra', 'Budgetkonto - Gaver'),
      line('Til', '5479', '0002381190'),
      line('Gentages', 'Første bankdag i måneden'),
    ],
  },
];

const intervals: Readonly<Record<string, string>> = {
  FIRST_BANK_DAY_IN_MONTH: 'Første bankdag i måneden',
  LAST_BANK_DAY_IN_MONTH: 'Sidste bankdag i måneden',
};

function describe({ regNo, accountNo, shadowAccountPublicId }: AccountReference) {
  const account = mockAccounts.find(
    (each) => Number(each.regNo) === Number(regNo) && Number(each.accountNo) === Number(accountNo),
  );
  const part = account?.shadowAccounts.find(({ publicId }) => publicId === shadowAccountPublicId);
  return { accountName: account?.name ?? '', shadowAccountName: part?.name, number: `${regNo} ${accountNo}` };
}

const deleted = mockState(() => new Set<string>());

/** Also those that the customer has set up since. */
function readTransfers(info: MockRequestInfo): Transfer[] {
  const created = createdRecurringTransfers(info).map(({ paymentId, transfer }): Transfer => {
    const [source, destination] = [describe(transfer.sourceAccount), describe(transfer.destinationAccount)];
    const receiver = destination.accountName || transfer.sourceAccountText || destination.number;
    return {
      receiver,
      paymentNo: paymentId,
      account: source,
      amount: transfer.amount.amount,
      currency: transfer.amount.currencyCode,
      nextDate: toText(new Date(transfer.startDate.epochMilli)),
      detailLines: [
        line('Fra', source.accountName),
        line('Til', destination.number),
        line('Gentages', intervals[transfer.intervalType] ?? 'Samme dag hver måned'),
      ],
    };
  });
  return [...known(), ...created].filter(({ paymentNo }) => !deleted(info).has(paymentNo));
}

export const readOverview = (info: MockRequestInfo): { body: WireOverview } => ({
  body: {
    transfers: readTransfers(info),
    paymentServices: mockAgreements(info),
    loans: [
      {
        fromAccount: { accountName: 'Budgetkonto', shadowAccountName: 'Bil' },
        toAccount: { accountName: 'Billån', regNo: '7065', accountNo: 5100077 },
        amount: 2850,
        currency: 'DKK',
      },
    ],
    createFixedTransferAllowed: true,
    createPaymentServiceAllowed: true,
  },
});

const lastOf = ({ url }: MockRequestInfo) => decodeURIComponent(url.split('?')[0].split('/').pop() ?? '');

export function readDetails(info: MockRequestInfo): CreatedMockResponse {
  const transfer = readTransfers(info).find(({ paymentNo }) => paymentNo === lastOf(info));
  if (!transfer) return { status: 404, body: {} };
  const body: RecurringTransferDetailsAnswer = {
    nextDate: transfer.nextDate,
    detailLines: transfer.detailLines,
    fixedTransferPermissions: { allowedToCancel: true, canBeCanceled: true },
    cancelDialogMessage: `${transfer.receiver} får ikke flere penge fra den ${transfer.nextDate}.`,
  };
  return { body };
}

export function deleteTransfer(info: MockRequestInfo): CreatedMockResponse {
  deleted(info).add(lastOf(info));
  return { body: { messageEnum: null } };
}
