import type { Amount, TransactionEntity, UpcomingTransactionMonth } from '../contract';
import { type MockRequestInfo, mockState } from '../../mock/contract';
import { mockAccounts, mockBalanceOf } from './accounts';

interface MockPayment {
  /** Of an account, or of a part of one; others are not the customer's. */
  publicId: string;
  text: string;
  /** In kroner, negative when it leaves the account. */
  amount: number;
  /** Today unless given; later ones wait among the upcoming. */
  date?: Date;
}

const KRONER_PER_EURO = 7.46;

const state = mockState(() => ({
  /** What was added to each balance, in hundredths. */
  moved: new Map<string, number>(),
  posted: new Map<string, TransactionEntity[]>(),
  planned: new Map<string, TransactionEntity[]>(),
  count: 0,
}));

/** Makes a payment of the customer show in his account. */
export function bookPayment(info: MockRequestInfo, { publicId, text, amount, date = new Date() }: MockPayment): void {
  const known = mockBalanceOf(publicId);
  if (!known) return;
  const { moved, posted, planned } = state(info);
  const { currencyCode } = known;
  const hundredths = Math.round((amount * 100) / (currencyCode === 'EUR' ? KRONER_PER_EURO : 1));
  const id = `payment-${++state(info).count}`;
  const transaction: TransactionEntity = {
    id,
    postingId: id,
    text,
    date: { epoch: date.getTime(), utc: date.toISOString() },
    amount: { amount: hundredths / 100, currencyCode },
  };
  if (date.getTime() > Date.now()) {
    const { amount: convertedAmount } = transaction;
    planned.set(publicId, [...(planned.get(publicId) ?? []), { ...transaction, convertedAmount }]);
    return;
  }
  const whole = mockAccounts.find(({ shadowAccounts }) => shadowAccounts.some((part) => part.publicId === publicId));
  for (const each of [publicId, whole?.publicId ?? []].flat()) moved.set(each, (moved.get(each) ?? 0) + hundredths);
  const posting: TransactionEntity = {
    ...transaction,
    iconName: hundredths < 0 ? 'expense' : 'income',
    originalAmount: transaction.amount,
    balance: balanceAfterPayments(info, publicId, known),
    balanced: false,
    hasAttachment: false,
    category: { id: hundredths < 0 ? '1203' : '103', isSplit: false, isSplitChild: false, isUncertain: false },
    comment: '',
    inSync: true,
  };
  posted.set(publicId, [posting, ...(posted.get(publicId) ?? [])]);
}

export const balanceAfterPayments = (
  info: MockRequestInfo,
  publicId: string,
  { amount, currencyCode }: Amount,
): Amount => ({
  amount: (Math.round(amount * 100) + (state(info).moved.get(publicId) ?? 0)) / 100,
  currencyCode,
});

interface AccountLike {
  readonly publicId?: string;
  readonly accountNumber?: { readonly publicId: string };
  readonly balance?: Amount;
  readonly isOverdraft?: boolean;
  readonly shadowAccounts?: readonly AccountLike[];
}
/** An account of any answer, with the balance that the customer's payments have left. */
export function afterPayments<T extends AccountLike>(info: MockRequestInfo, account: T): T {
  const publicId = account.publicId ?? account.accountNumber?.publicId ?? '';
  const balance = account.balance && balanceAfterPayments(info, publicId, account.balance);
  return {
    ...account,
    balance,
    ...(account.isOverdraft && { isOverdraft: !!balance && balance.amount < 0 }),
    ...(account.shadowAccounts && { shadowAccounts: account.shadowAccounts.map((part) => afterPayments(info, part)) }),
  };
}

/** New postings of an account, the newest first, for the list that keeps them from now on. */
export function takePostedPayments(info: MockRequestInfo, publicId: string): TransactionEntity[] {
  const { posted } = state(info);
  const postings = posted.get(publicId) ?? [];
  posted.delete(publicId);
  return postings;
}

/** Adds the customer's own payments to the months, the earliest month first; within a month the latest first. */
export function addPlannedPayments(
  info: MockRequestInfo,
  publicId: string,
  months: readonly UpcomingTransactionMonth[],
): UpcomingTransactionMonth[] {
  const all = [...months.flatMap((month) => month.upcomingTransactions), ...(state(info).planned.get(publicId) ?? [])];
  const byMonth = new Map<string, TransactionEntity[]>();
  for (const each of all.sort((one, other) => other.date.epoch - one.date.epoch)) {
    const month = new Date(each.date.epoch).toISOString().slice(0, 7);
    byMonth.set(month, [...(byMonth.get(month) ?? []), each]);
  }
  return [...byMonth.values()].reverse().map((upcomingTransactions) => ({ upcomingTransactions }));
}
