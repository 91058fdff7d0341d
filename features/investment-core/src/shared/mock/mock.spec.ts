/*
 * Runs the mock handlers without a server: a fake `rest` object stores each resolver by method and
 * address, and `get` looks one up and calls it with a `Request`. The tests mostly compare answers
 * with each other instead of with fixed amounts, so the mock data may change as long as it stays
 * consistent. Each test starts with newly registered handlers, and session storage and the clock
 * are reset after it.
 */
import type { MockResolver, StaticProps } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { mockHandlers } from '../mock';
import type { CustodyAccountDetails, DataAnswer, Overview, OverviewV2, ReturnGraph, StockChartData } from '../model';

let answers: Map<string, MockResolver>;

beforeEach(() => {
  answers = new Map();
  const rest = Object.fromEntries(
    ['get', 'post', 'put', 'patch', 'delete'].map((method) => [
      method,
      (address: string, resolver: MockResolver) => answers.set(`${method} ${address}`, resolver),
    ]),
  );
  mockHandlers({ baseUrl: 'https://bank/', mockApi: { rest } } as unknown as Parameters<typeof mockHandlers>[0] &
    StaticProps);
});
afterEach(() => {
  sessionStorage.clear();
  vi.useRealTimers();
});

/**
 * The map is searched by exact text, so `path` must contain the registered pattern, such as
 * `custody-accounts/:publicId`, and the real id goes into `params`. The query is cut off before
 * the lookup. An address without a handler makes the call itself fail.
 */
async function get<T>(path: string, params: Record<string, string> = {}, version = 1): Promise<T> {
  const [address, query = ''] = path.split('?');
  const request = new Request(`https://bank/${address}?${query}`, {
    headers: { Accept: `application/vnd.corvelle-v${version}+json` },
  });
  const response = await answers.get(`get https://bank/cvx/investment/${address}`)!({ request, params });
  return (await response.json()) as T;
}
/**
 * Rounds to two decimals, so that 0.1 + 0.2 gives 0.3 and `toBe` can compare sums that were added
 * in another order.
 */
const sum = (values: number[]) => Math.round(values.reduce((total, value) => total + value, 0) * 100) / 100;

test('the mock customer owns the same on every screen', async () => {
  const { data: first } = await get<DataAnswer<Overview>>('accounts/overview');
  const { data: second } = await get<DataAnswer<OverviewV2>>('accounts/overview', {}, 8);
  const { custodyAccounts, poolAccounts, securities } = first.holdings;
  const inAccounts = sum(custodyAccounts.total!.map(({ value }) => value.amount));
  expect(sum(securities.total!.map(({ marketValue }) => marketValue!.amount))).toBe(inAccounts);
  const total = sum([inAccounts, ...poolAccounts.total!.map(({ value }) => value.amount)]);
  expect([first.totals.total!.marketValue.amount, second.total.marketValue.amount]).toEqual([total, total]);

  const [account] = custodyAccounts.total!;
  const { publicId } = account!.accountNumber;
  const { data: details } = await get<DataAnswer<CustodyAccountDetails>>('custody-accounts/:publicId', { publicId }, 2);
  const graph = await get<ReturnGraph>(`return-graph?dataKey=${publicId}&period=year_to_date`);
  const ofYear = graph.returns.find(({ period }) => period === 'year_to_date');
  expect([details.returnThisYear, ofYear!.amount, graph.points.at(-1)!.result]).toEqual(
    Array(3).fill(account!.returnThisYear),
  );
});

test.each(['No investments', 'One custody account', 'Twelve custody accounts', 'Powers of attorney only'])(
  'the mock customer "%s" can be looked at',
  async (userId) => {
    sessionStorage.setItem('selectedMockUserId', userId);
    const { data } = await get<DataAnswer<Overview>>('accounts/overview');
    // The two customers that aren't in this table give undefined, so their `total` must be
    // missing. An empty list would have the length 0 and fail.
    const own = { 'One custody account': 1, 'Twelve custody accounts': 12 }[userId];
    expect(data.holdings.custodyAccounts.total?.length).toBe(own);
  },
);

test.each(['2026-03-08T10:00:00Z', '2026-01-01T03:00:00Z'])(
  'charts have points at %s, when no exchange is open',
  async (now) => {
    // Only `Date` is faked, so timers that a resolver may wait for still run. The first moment is
    // a Sunday, the second is New Year's Day.
    vi.useFakeTimers({ now: new Date(now), toFake: ['Date'] });
    for (const duration of ['one_day', 'one_week', 'one_month', 'five_years', 'year_to_date', 'all']) {
      const { securityRates } = await get<StockChartData>(`graph?securityId=nordvind&duration=${duration}`);
      expect(securityRates.rates.length).toBeGreaterThan(0);
      const times = securityRates.rates.map(({ epochMilli }) => epochMilli);
      expect(times).toEqual(times.toSorted((a, b) => a - b));
    }
  },
);
