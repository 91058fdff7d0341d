/*
 * Sends requests straight to the mock services and checks that the feed, the monthly chart, the
 * categories and the transaction pages agree on the sum of a month. The same comparison runs three
 * times: at the start, after one transaction has got another category, and after another account
 * has been selected. The mock keeps these changes between requests, so the order of the steps
 * matters.
 */
import { expect, it } from 'vitest';
import type { TransactionEntity } from '../../../accounts/contract';
import { microMockData } from '../../../accounts/mock';
import { MockDataEntityFinderService } from '../../../mock/mock-data-entity-finder.service';
import { MockDataService } from '../../../mock/mock-data.service';
import type {
  MonthlyOverviewResponse,
  SpendingAccount,
  SpendingCard,
  SpendingCategoriesResponse,
  SpendingFeed,
  SpendingTransactionsPage,
  YearlyOverviewResponse,
} from '../requests/contract';
import { spendingDataMockData } from '../mock';

const finder = new MockDataEntityFinderService(() => null);
const services = [new MockDataService(finder, microMockData), new MockDataService(finder, spendingDataMockData)];

/**
 * Builds the request in the form the mock answers read: a lower-case method, and a map from a
 * query name to the list of its values.
 */
function ask<T>(method: 'GET' | 'PUT', path: string, params: Record<string, string> = {}, body?: unknown): T {
  const query = new URLSearchParams(params);
  const url = `https://bank/cvx/micro/${path}${query.size > 0 ? `?${query}` : ''}`;
  const request = {
    url,
    method: method.toLowerCase(),
    query: new Map([...query.keys()].map((key) => [key, query.getAll(key)])),
    req: { url, body },
  };
  // Both services receive the request before `find` picks the first answer. If neither answers,
  // the result is undefined despite the type.
  return services.map((service) => service.getMockedRequest(method, request)).find((answer) => answer)?.body as T;
}
/**
 * Amounts are compared in whole øre, so that rounding errors of decimals can't fail a test. An
 * unknown amount counts as 0.
 */
const øre = (amount = 0) => Math.round(amount * 100);
const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + øre(amount), 0);

function readTransactions(path: string, categoryid: string, periodfrom: string, periodto: string) {
  const all: TransactionEntity[] = [];
  // The loop has no limit of its own and relies on `hasMoreTransactions` becoming false.
  for (let page = 0; ; page++) {
    const params = { categoryid, periodfrom, periodto, page: `${page}` };
    const answer = ask<SpendingTransactionsPage>('GET', `spending/${path}`, params);
    all.push(...answer.transactions);
    if (!answer.hasMoreTransactions) return all;
  }
}

function expectSameSums(): SpendingFeed {
  const feed = ask<SpendingFeed>('GET', 'spending/feed');
  const { monthOverview } = ask<MonthlyOverviewResponse>('GET', 'spending/graph/monthly');
  // The feed leaves out months without spending, so the exact number isn't fixed, but nearly empty
  // data must not let the loop below pass unnoticed.
  expect(feed.categoryMonths.length).toBeGreaterThanOrEqual(12);
  for (const [age, { year, monthIndex, monthlyAmount, categoryGroups }] of feed.categoryMonths.entries()) {
    const total = øre(monthlyAmount.amount);
    const from = new Date(Date.UTC(year, monthIndex, 1)).toISOString().slice(0, 10);
    // Day 0 of the next month is the last day of this one. In December, month 12 rolls over into
    // the next year, and day 0 leads back to 31 December.
    const to = new Date(Date.UTC(year, monthIndex + 1, 0)).toISOString().slice(0, 10);
    const charted = monthOverview.find((each) => each.year === year && each.monthIndex === monthIndex);
    const { spendingCategories } = ask<SpendingCategoriesResponse>('GET', 'spending/categories', {
      periodfrom: from,
      periodto: to,
    });
    expect(øre(charted?.total)).toBe(total);
    expect(sum(categoryGroups!.map(({ categoryAmount }) => categoryAmount.amount))).toBe(total);
    expect(sum(spendingCategories.map(({ amount }) => amount.amount))).toBe(total);
    expect(sum(spendingCategories.flatMap((main) => main.subCategories!.map(({ amount }) => amount.amount)))).toBe(
      total,
    );
    // Reads the single transactions for just the second month of the feed, and compares their
    // number and sum with the group.
    for (const { categoryId, categoryAmount, numberOfTransactions } of age === 1 ? categoryGroups! : []) {
      const transactions = readTransactions('feed/transactions', categoryId, from, to);
      expect(transactions).toHaveLength(numberOfTransactions);
      expect(sum(transactions.map(({ amount }) => amount.amount))).toBe(øre(categoryAmount.amount));
    }
  }
  // The yearly chart ends with the current year, while the monthly chart begins with the current
  // month.
  const thisYear = ask<YearlyOverviewResponse>('GET', 'spending/graph/yearly').yearlyOverview.at(-1)!;
  const card = ask<SpendingCard>('GET', 'spending/card');
  expect(card.currentYearSum).toBe(thisYear.total);
  expect(card.currentMonthSum).toBe(monthOverview[0].total);
  return feed;
}

it('shows the same sum for a month on all pages, also after a change of a category or of the accounts', () => {
  const [, { year, monthIndex, categoryGroups }] = expectSameSums().categoryMonths;
  const { categoryId } = categoryGroups![0];
  const month = `${year}-${`${monthIndex + 1}`.padStart(2, '0')}`;
  // The fixed day 31 also suits shorter months, because the mock compares days as text.
  const [moved] = readTransactions('transactions', categoryId, `${month}-01`, `${month}-31`);
  ask('PUT', 'transactions/categories', {}, { categoryId: '402', transactionIds: [moved.id] });
  expectSameSums();
  expect(readTransactions('transactions', '402', `${month}-01`, `${month}-31`).map(({ id }) => id)).toContain(moved.id);

  const accounts = ask<readonly SpendingAccount[]>('GET', 'spending/accounts');
  // Takes an account outside the current selection, so that saving it really changes the
  // transactions behind the sums.
  const other = accounts.find(({ selected }) => !selected)!.accountId.publicId;
  ask('PUT', 'spending/accounts', {}, { selectedAccounts: [other], allAccountsSelected: false });
  expectSameSums();
  const chosen = ask<readonly SpendingAccount[]>('GET', 'spending/accounts').filter(({ selected }) => selected);
  // The new selection must have replaced the old one, not been added to it.
  expect(chosen.map(({ accountId }) => accountId.publicId)).toEqual([other]);
});
