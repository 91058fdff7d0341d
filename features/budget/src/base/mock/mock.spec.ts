/*
 * Tests the mock's budget endpoints through their request handlers, without a network. `send`
 * passes a request to the handlers, which read their transactions from a fake `fetchStrategy` with
 * two bookings. The tests then check the calculated amounts and the stored changes.
 */
import { getResponse, http } from 'msw';
import { beforeEach, expect, it } from 'vitest';
import type { Budget, BudgetCategory } from '../../contract';
import { mockHandlers } from '../mock';
import { monthAt } from './postings';

const baseUrl = 'https://gateway.example/';
/**
 * Category 201 of the transactions is category 426 of the budget, which `rentOf` looks up.
 */
const booked = (id: string, amount: number) => ({
  id,
  amount: { amount, currencyCode: 'DKK' },
  // In the middle of last month.
  date: { epoch: monthAt(-1).getTime() + 14 * 86_400_000 },
  category: { id: '201' },
});

let send: <T>(method: string, path: string, body?: object) => Promise<T>;

beforeEach(() => {
  // Only page 0 has bookings. The reader requests twelve pages at once, so repeating them on each
  // page would multiply the sums.
  const page = { transactions: [booked('a', -1200), booked('b', -0.12)], hasMoreTransactions: false };
  const fetchStrategy = async (_address: string, { body }: { body: string }) =>
    Response.json((JSON.parse(body) as { page: number }).page === 0 ? page : { ...page, transactions: [] });
  const props = { baseUrl, fetchStrategy, mockApi: { rest: http } } as unknown as Parameters<typeof mockHandlers>[0];
  const handlers = [...mockHandlers(props)];
  send = async <T>(method: string, path: string, body?: object) => {
    const request = new Request(`${baseUrl}cvx/micro/budget${path}`, { method, body: body && JSON.stringify(body) });
    const response = await getResponse(handlers, request);
    // Any status other than 200 is returned in place of the body, so a test can compare it
    // directly.
    return (response?.status === 200 ? await response.json() : response?.status) as T;
  };
});

const rentOf = ({ categories }: Budget) => categories.find(({ id }) => id === 426)!;
const amountsOf = ({ budgetItems }: BudgetCategory) => budgetItems.map(({ budgetValue }) => budgetValue.amount);

it('calculates the expected amounts from the transactions, by the rule of the category', async () => {
  const rent = rentOf(await send<Budget>('GET', '/1'));
  expect(rent.spendItems.at(-1)?.spendValue.amount).toBe(-1200.12);
  // The default rule averages the year: -1200.12 / 12 = -100.01, although eleven of the months
  // have no bookings.
  expect(amountsOf(rent)).toEqual(Array(12).fill(-100.01));

  const rule = (body: object) => send<BudgetCategory>('POST', '/1/category/426/rules', body);
  expect(amountsOf(await rule({ calculationBasis: 'PREVIOUS_MONTH' }))).toEqual(Array(12).fill(-1200.12));
  const manualData = rent.budgetItems.map((item) => ({ ...item, budgetValue: { amount: -7, currencyCode: 'DKK' } }));
  expect(amountsOf(await rule({ calculationBasis: 'MANUAL', manualData }))).toEqual(Array(12).fill(-7));
  // Reads the budget again to show that the rule was stored and not just returned.
  expect(rentOf(await send('GET', '/1')).calculationBasis).toBe('MANUAL');
});

it('stores budgets that the customer creates, changes and deletes', async () => {
  const newBudget = { budgetName: 'Ferie', budgetAccounts: [{ name: 'Lønkonto', publicId: 'a' }] };
  const { id } = await send<Budget>('POST', '', newBudget);
  // The ids are the complete list of included categories, so all others become excluded.
  await send('PATCH', `/${id}`, { categoryIds: [420] });
  const { name, categories } = await send<Budget>('GET', `/${id}`);
  expect([name, categories.filter(({ isIncluded }) => isIncluded).map((each) => each.id)]).toEqual(['Ferie', [420]]);
  await send('DELETE', `/${id}`);
  expect(await send('GET', `/${id}`)).toBe(404);
});
