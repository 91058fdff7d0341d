import type { TransactionEntity } from '../../../accounts/contract';
import { mockAccounts } from '../../../accounts/mock/accounts';
import { bookedOf } from '../../../accounts/mock/answers';
import { mockMainCategories } from '../../../accounts/mock/categories';
import { type MockRequestInfo, mockState } from '../../../mock/contract';

const offered = ['Lønkonto', 'Budgetkonto', 'Madkonto', 'Foreningskonto'];
export const offeredAccounts = mockAccounts.filter(({ name }) => offered.includes(name));

/** Ids of accounts and of parts of accounts; nothing until the customer has chosen. */
export const chosenAccounts = mockState((): { ids?: readonly string[] } => ({}));
export const usualAccounts = offeredAccounts
  .filter(({ name }) => name === 'Lønkonto' || name === 'Madkonto')
  .map(({ publicId }) => publicId);

const INCOME = '1';
/** What goes to another account of the customer is not spent. */
export const moved = ['1101', '1203'];
export const mainCategoryOf = (id: string | undefined): string | undefined =>
  mockMainCategories.find((main) => main.subCategories?.some((sub) => sub.id === id))?.id;

/** "2026-05-31"; all entries are booked at noon, so the day is the same everywhere. */
export const dayOf = ({ date }: TransactionEntity): string => new Date(date.epoch).toISOString().slice(0, 10);

/** Income and spending of accounts, or of parts of them, the newest first. */
export function entriesOf(info: MockRequestInfo, ids: readonly string[]): TransactionEntity[] {
  return offeredAccounts
    .filter(({ publicId, shadowAccounts }) =>
      [publicId, ...shadowAccounts.map((part) => part.publicId)].some((id) => ids.includes(id)),
    )
    .flatMap(({ publicId }) => bookedOf(info, publicId).map((each) => ({ ...each, publicId })))
    .filter(({ category }) => !!mainCategoryOf(category?.id) && !moved.includes(category!.id))
    .sort((one, other) => other.date.epoch - one.date.epoch);
}

/** Everything that the chosen accounts have spent: what feed, charts and categories sum up. */
export const spendingOf = (info: MockRequestInfo): TransactionEntity[] =>
  entriesOf(info, chosenAccounts(info).ids ?? usualAccounts).filter(
    ({ category }) => mainCategoryOf(category?.id) !== INCOME,
  );

/** To the øre. */
export const sumOf = (transactions: readonly TransactionEntity[]): number =>
  transactions.reduce((øre, { amount }) => øre + Math.round(amount.amount * 100), 0) / 100;
