import { accountIdsOf, accountsOf } from '@tx-q7700/corvelle-sdk/mock';
import type { TransactionEntity } from '../../../accounts/contract';
import { getBookedTransactions } from '../../../accounts/mock/answers';
import { mockMainCategories } from '../../../accounts/mock/categories';
import { type MockRequestInfo, mockState } from '../../../mock/contract';

export function offeredAccounts(info: MockRequestInfo) {
  const ids = accountIdsOf(info, 'Lønkonto', 'Budgetkonto', 'Madkonto', 'Foreningskonto');
  return accountsOf(info).filter(({ publicId }) => ids.includes(publicId));
}

/** The ids of the selected accounts and shadow accounts; undefined until the customer has selected some. */
export const chosenAccounts = mockState((): { ids?: readonly string[] } => ({}));
export const usualAccounts = (info?: object) => accountIdsOf(info, 'Lønkonto', 'Madkonto');

const INCOME = '1';
/** The categories of transfers between the customer's own accounts, which don't count as spending. */
export const moved = ['1101', '1203'];
export const mainCategoryOf = (id: string | undefined): string | undefined =>
  mockMainCategories.find((main) => main.subCategories?.some((sub) => sub.id === id))?.id;

/**
 * Returns a day such as "2026-05-31". All transactions are booked at noon, so the day is the same in every time zone.
 */
export const dayOf = ({ date }: TransactionEntity): string => new Date(date.epoch).toISOString().slice(0, 10);

/** Returns the income and spending of accounts or shadow accounts, the newest first. */
export function entriesOf(info: MockRequestInfo, ids: readonly string[]): TransactionEntity[] {
  return offeredAccounts(info)
    .filter(({ publicId, shadowAccounts }) =>
      [publicId, ...shadowAccounts.map((part) => part.publicId)].some((id) => ids.includes(id)),
    )
    .flatMap(({ publicId }) => getBookedTransactions(info, publicId).map((each) => ({ ...each, publicId })))
    .filter(({ category }) => !!mainCategoryOf(category?.id) && !moved.includes(category!.id))
    .sort((one, other) => other.date.epoch - one.date.epoch);
}

/** Returns everything that was spent from the selected accounts. The feed, the charts and the categories add it up. */
export const spendingOf = (info: MockRequestInfo): TransactionEntity[] =>
  entriesOf(info, chosenAccounts(info).ids ?? usualAccounts(info)).filter(
    ({ category }) => mainCategoryOf(category?.id) !== INCOME,
  );

/** Adds up whole øre to avoid rounding errors. */
export const sumOf = (transactions: readonly TransactionEntity[]): number =>
  transactions.reduce((øre, { amount }) => øre + Math.round(amount.amount * 100), 0) / 100;
