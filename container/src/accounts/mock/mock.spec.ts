/*
 * Tests the generated accounts through the mock service, so that paging and filtering are covered
 * along with the data. One helper sends a single request and another follows the pages to the end;
 * the tests then apply the same rules to the full list and compare. The last test empties the
 * shared list of recurring transfers and leaves it empty, so a test that needs those transfers
 * must come before it.
 */
import { expect, it } from 'vitest';
import type { TransactionEntity, TransactionsSummary } from '../contract';
import { MockDataEntityFinderService } from '../../mock/mock-data-entity-finder.service';
import { MockDataService } from '../../mock/mock-data.service';
import { recurringTransfers } from '../../transfers/transfer/mock/recurring';
import { microMockData } from '../mock';
import { mockCustomers } from '@tx-q7700/corvelle-sdk/mock';

const service = new MockDataService(new MockDataEntityFinderService(() => null), microMockData);
/**
 * Without an answer the result is undefined in spite of the type, and the test fails at the first
 * property it reads.
 */
function get<T>(path: string, params: Record<string, string>): T {
  const query = new URLSearchParams(params);
  const url = `https://bank/cvx/micro/transactions/${path}?${query}`;
  const answer = service.getMockedRequest('GET', {
    url,
    method: 'get',
    query: new Map([...query.keys()].map((key) => [key, query.getAll(key)])),
    req: { url },
  });
  return answer?.body as T;
}
const idOf = (name: string) => mockCustomers[0].accounts.find((each) => each.name === name)!.publicId;
interface Page {
  transactions: TransactionEntity[];
  hasMoreTransactions: boolean;
}

/**
 * Pages count from 0, and only a page that reports no more transactions ends the loop.
 */
function readAll(publicid: string, params: Record<string, string> = {}): TransactionEntity[] {
  const all: TransactionEntity[] = [];
  for (let page = 0; ; page++) {
    const answer = get<Page>('booked', { publicid, page: `${page}`, ...params });
    all.push(...answer.transactions);
    if (!answer.hasMoreTransactions) return all;
  }
}
/**
 * Sums are compared in whole øre because kroner are not exact in floating point: 19.99 * 100 gives
 * 1998.9999999999998, which rounds to 1999.
 */
const øre = (amount = 0) => Math.round(amount * 100);

it.each([
  ['Lønkonto', 500],
  ['Foreningskonto', 10_000],
])('%s has balances that match its transactions exactly', (name, least) => {
  const all = readAll(idOf(name));
  expect(all.length).toBeGreaterThanOrEqual(least);
  expect(new Set(all.map(({ id }) => id)).size).toBe(all.length);
  // A split child repeats the balance of its posting, so it is no step of its own in the chain of
  // balances.
  const postings = all.filter(({ category }) => !category?.isSplitChild);
  // Adds the split children back to their posting: parts of -222 and -80 count as -302.
  const amountOf = (posting: TransactionEntity) =>
    all
      .filter(({ postingId }) => posting.category?.isSplit && postingId === posting.postingId)
      .reduce(
        (sum, { id, amount }) => (id === posting.id ? sum : sum + øre(amount.amount)),
        øre(posting.amount.amount),
      );
  // The newest posting comes first, so its balance minus its amount must equal the balance of the
  // next, older one. The oldest has no neighbour and is skipped.
  const wrong = postings.filter(
    (posting, index) =>
      postings[index + 1] &&
      øre(posting.balance?.amount) - amountOf(posting) !== øre(postings[index + 1].balance?.amount),
  );
  expect(wrong).toEqual([]);
});

it('finds by text, amount, category and day, and adds up the results', () => {
  const publicid = idOf('Lønkonto');
  const all = readAll(publicid);
  const day = (transaction: TransactionEntity) => new Date(transaction.date.epoch).toISOString().slice(0, 10);
  // Index 200 is older than index 100, so it gives the start of the period. ISO days sort
  // correctly as text.
  const [from, to] = [day(all[200]), day(all[100])];
  // The cases also fix the rules of the search: text ignores case, amounts ignore the sign (-270
  // lies between 200 and 300), a main category finds its subcategories, and both end days are
  // included.
  const cases: [Record<string, string>, (transaction: TransactionEntity) => boolean][] = [
    [{ text: 'HUSLEJE' }, ({ text }) => text.startsWith('Husleje')],
    [{ amountfrom: '200', amountto: '300' }, ({ amount }) => Math.abs(Math.abs(amount.amount) - 250) <= 50],
    [{ categoryids: '4' }, ({ category }) => category?.id === '401' || category?.id === '402'],
    [{ periodfrom: from, periodto: to }, (each) => day(each) >= from && day(each) <= to],
  ];
  for (const [params, isMeant] of cases) {
    const found = readAll(publicid, params);
    expect(found.length).toBeGreaterThan(5);
    expect(found).toEqual(all.filter(isMeant));
    const summary = get<TransactionsSummary>('booked/summary', { publicid, ...params });
    const sum = found.reduce((total, { amount }) => total + øre(amount.amount), 0);
    expect(summary).toMatchObject({ numberOfTransactions: found.length, total: { amount: sum / 100 } });
  }
});

it('has no upcoming payments for a recurring transfer that has ended', () => {
  // The transfer shows up as 'Til madkonto' on the paying account and as 'Fra lønkonto' on the
  // receiving one, so the pattern covers both sides.
  const areAhead = () => ['Lønkonto', 'Madkonto'].map((name) => /madkonto|Fra lønkonto/.test(readUpcoming(name)));
  const readUpcoming = (name: string) => JSON.stringify(get('upcoming', { publicid: idOf(name) }));
  expect(areAhead()).toEqual([true, true]);
  recurringTransfers().transfers = [];
  expect(areAhead()).toEqual([false, false]);
});
