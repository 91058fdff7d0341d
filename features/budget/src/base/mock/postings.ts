import { dayFromToday } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { BudgetTransaction } from '../../contract/budget';
import { budgetCategoryOf } from './categories';

export interface Posting extends BudgetTransaction {
  categoryId: number;
}

/** A transaction as the account's list returns it. */
interface Booked {
  id: string;
  publicId: string;
  text: string;
  iconName: string;
  amount: BudgetTransaction['amount'];
  date: { epoch: number };
  category?: { id: string };
}

const MONTHS = 12;
const PAGES_AT_ONCE = 12;
/** The first day of a month. `offset` is counted from the current month. */
export const monthAt = (offset: number): Date => {
  const today = dayFromToday(0);
  return new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + offset, 1, 12));
};

/**
 * Reads the transactions of the last twelve full months, the newest first. They are the same as in the rest of the app,
 * with their current categories.
 */
export async function readPostings(
  { baseUrl, fetchStrategy }: Pick<Parameters<MockHandlers>[0], 'baseUrl' | 'fetchStrategy'>,
  publicIds: readonly string[],
): Promise<Posting[]> {
  const periodFrom = monthAt(-MONTHS).toISOString().slice(0, 10);
  const readPage = async (page: number) => {
    const answer = await fetchStrategy(`${baseUrl}cvx/micro/transactions/booked`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ publicIds, page, periodFrom }),
    });
    return (await answer.json()) as { transactions: Booked[]; hasMoreTransactions: boolean };
  };
  // The mock delays every answer, so request many pages at once.
  const pages: Awaited<ReturnType<typeof readPage>>[] = [];
  do {
    const first = pages.length;
    pages.push(...(await Promise.all(Array.from({ length: PAGES_AT_ONCE }, (_, index) => readPage(first + index)))));
  } while (pages.at(-1)!.hasMoreTransactions);
  return pages
    .flatMap(({ transactions }) => transactions)
    .filter(({ date }) => date.epoch < monthAt(0).getTime() - 12 * 3_600_000)
    .map(({ id, publicId, text, iconName, amount, date, category }) => ({
      id,
      publicId,
      text,
      iconName,
      amount,
      date: { epochMilli: date.epoch },
      categoryId: budgetCategoryOf(category?.id),
    }));
}
