/*
 * Checks that the budget mock and the spending mock agree on what was spent in a category, before
 * and after a transaction is moved. Three mock services together play the bank. The steps build on
 * each other, because the selected accounts and the moved transaction stay in the mocks' state.
 */
import { expect, it } from 'vitest';
import { microMockData } from '../../../accounts/mock';
import { MockDataEntityFinderService } from '../../../mock/mock-data-entity-finder.service';
import { MockDataService } from '../../../mock/mock-data.service';
import type { MonthlyOverviewResponse } from '../../data/contract';
import { spendingDataMockData } from '../../data/mock';
import { budgetMockData } from '../mock';
import type { Budget } from '../requests/contract';

const finder = new MockDataEntityFinderService(() => null);
const services = [microMockData, spendingDataMockData, budgetMockData].map((data) => new MockDataService(finder, data));
/**
 * Every service is asked, and the first answer in the order of the list gives the body. Query
 * values are wrapped in arrays, since the mocks read them as lists.
 */
function ask<T>(method: 'GET' | 'POST' | 'PUT', path: string, query: Record<string, string> = {}, body?: unknown): T {
  const url = `https://bank/cvx/micro/${path}${Object.keys(query).length > 0 ? `?${new URLSearchParams(query)}` : ''}`;
  const request = {
    url,
    method: method.toLowerCase(),
    query: new Map(Object.entries(query).map(([key, value]) => [key, [value]])),
    req: { url, body },
  };
  return services.map((service) => service.getMockedRequest(method, request)).find((answer) => answer)?.body as T;
}
/**
 * Whole hundredths, so that rounding errors such as 0.1 + 0.2 against 0.3 do not fail the
 * comparison.
 */
const øre = (amount: number) => Math.round(amount * 100);

it('shows the same sum for a category in budgets and in spending, also after a transaction has moved to it', () => {
  const spentOf = (id: number) => {
    // Gives 13 rows: the twelve past months and the current one, which is the budget's first.
    const { categories } = ask<Budget>('GET', 'transactions/budgets/12');
    const { spendItems, budgetItems } = categories.find((category) => category.id === id)!;
    return [...spendItems, budgetItems[0]].map(({ year, month, spendValue }) => [year, month, øre(spendValue.amount)]);
  };
  // Reversed to run from the oldest month to the newest. The graph counts months from 0, hence the
  // + 1.
  const chartedOf = (id: number) =>
    ask<MonthlyOverviewResponse>('GET', 'spending/graph/monthly', { categoryid: `${id}` })
      .monthOverview.toReversed()
      .map(({ year, monthIndex, total }) => [year, monthIndex + 1, øre(total)]);
  const { publicIds } = ask<Budget>('GET', 'transactions/budgets/12');
  // Spending must cover the same accounts as the budget, or the sums would differ.
  ask('PUT', 'spending/accounts', {}, { selectedAccounts: publicIds, allAccountsSelected: false });
  expect(spentOf(301)).toEqual(chartedOf(301));

  const { transactions } = ask<{ transactions: readonly { id: string }[] }>('GET', 'spending/transactions', {
    categoryid: '301',
    page: '0',
    periodfrom: '2000-01-01',
    periodto: '2100-01-01',
  });
  // Kept to prove that the move has an effect. Otherwise the last comparison could pass with
  // nothing moved.
  const before = chartedOf(402);
  ask('PUT', 'transactions/categories', {}, { categoryId: '402', transactionIds: [transactions[0].id] });
  expect(chartedOf(402)).not.toEqual(before);
  expect([spentOf(301), spentOf(402)]).toEqual([chartedOf(301), chartedOf(402)]);
});
