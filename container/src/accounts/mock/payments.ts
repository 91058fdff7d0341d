/*
 * Merges the customer's own payments into the generated transaction lists. The balance of a
 * payment decides its path: with one it counts as booked and goes to the top of the booked list,
 * without one it counts as planned and is grouped by month with the upcoming payments.
 */
import { type MockPayment, paymentsOf, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import type { MockRequestInfo } from '../../mock/contract';
import type { TransactionEntity, UpcomingTransactionMonth } from '../contract';

function toTransaction({ id, text, date, amount, currencyCode, balance }: MockPayment): TransactionEntity {
  const money = { amount, currencyCode };
  const transaction = {
    id,
    postingId: id,
    text,
    date: { epoch: date.getTime(), utc: date.toISOString() },
    amount: money,
  };
  // Compares with undefined, so a balance of 0 still counts as booked.
  if (balance === undefined) return { ...transaction, convertedAmount: money };
  return {
    ...transaction,
    iconName: amount < 0 ? 'expense' : 'income',
    originalAmount: money,
    balance: { amount: balance, currencyCode },
    balanced: false,
    hasAttachment: false,
    category: { id: amount < 0 ? '1203' : '103', isSplit: false, isSplitChild: false, isUncertain: false },
    comment: '',
    inSync: true,
  };
}

/** Adds the payments that the customer has made since the list was created. */
export function addNewPayments(info: MockRequestInfo, publicId: string, transactions: TransactionEntity[]): void {
  // Payments from earlier calls sit near the top with their own id as posting id, so they are
  // recognised there and not added twice.
  const known = new Set(transactions.slice(0, 100).map(({ postingId }) => postingId));
  for (const payment of paymentsOf(info, publicId))
    if (payment.balance !== undefined && !known.has(payment.id)) transactions.unshift(toTransaction(payment));
}

/**
 * Groups upcoming payments by month, including the customer's own. The earliest month comes first, but within a month
 * the latest payment.
 */
export function toMonths(
  info: MockRequestInfo,
  publicId: string,
  upcoming: readonly TransactionEntity[],
): UpcomingTransactionMonth[] {
  const planned = paymentsOf(info, publicId).filter(({ balance }) => balance === undefined);
  const all = [...upcoming, ...planned.map(toTransaction)];
  const byMonth = new Map<string, TransactionEntity[]>();
  // Sorting the latest first also puts the latest month first in the map. The final reverse turns
  // only the months round: 3 May, 20 April, 2 April becomes April (20, 2), then May (3).
  for (const each of all.sort((one, other) => other.date.epoch - one.date.epoch)) {
    const month = toIsoDay(new Date(each.date.epoch)).slice(0, 7);
    byMonth.set(month, [...(byMonth.get(month) ?? []), each]);
  }
  return [...byMonth.values()].reverse().map((upcomingTransactions) => ({ upcomingTransactions }));
}
