import type { MockResolver } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { afterEach, expect, test, vi } from 'vitest';
import type {
  OrderAnswer,
  TradeRejection,
  TradeRequest,
  TradingClassQuestionnaire,
  TradingSetupResponse,
} from '../contract';
import { mockHandlers } from '../mock';
import type {
  CustodyAccountDetails,
  DataAnswer,
  OngoingTrade,
  Overview,
  OverviewV2,
  ReturnGraph,
  SecurityDetails,
  StockChartData,
} from '../gateway/model';
import { createMockCustodyAccounts, mockCustodyAccount, mockTradingAccount } from './random-accounts';
import { createMockDays } from './days';
import { evaluateMockQuiz } from './quiz';
import { MockReturnsGenerator } from './returns';
import { createMockSecurity } from './random-securities';
import { mockThreeMonthRates } from './three-month-rates';

afterEach(() => {
  sessionStorage.clear();
  vi.useRealTimers();
});

/** Starts a session of this mock user. Returns a function that sends requests to it. */
function openBank(userId = '') {
  sessionStorage.setItem('selectedMockUserId', userId);
  const answers = new Map<string, MockResolver>();
  const rest = Object.fromEntries(
    ['get', 'post', 'put', 'patch', 'delete'].map((method) => [
      method,
      (address: string, resolver: MockResolver) => {
        const key = `${method} ${address}`;
        if (!answers.has(key)) answers.set(key, resolver);
      },
    ]),
  );
  mockHandlers({ baseUrl: 'https://bank/', mockApi: { rest } } as unknown as Parameters<typeof mockHandlers>[0]);
  return async <T>(
    method: 'get' | 'post',
    path: string,
    params: Record<string, string> = {},
    body?: object,
    version = 1,
  ) => {
    const [address] = path.split('?');
    const request = new Request(`https://bank/${path}`, {
      method,
      headers: { Accept: `application/vnd.corvelle-v${version}+json` },
      body: body && JSON.stringify(body),
    });
    const response = await answers.get(`${method} https://bank/cvx/investment/${address}`)!({ request, params });
    return { status: response.status, body: (await response.json().catch(() => null)) as T };
  };
}
type Bank = ReturnType<typeof openBank>;

async function orderIn(bank: Bank, changes: Partial<TradeRequest> = {}): Promise<TradeRequest> {
  const setup = await bank<TradingSetupResponse>('get', 'trade-setup/:securityId/:tradeFlowType', {
    securityId: 'nordvind',
    tradeFlowType: 'BUY',
  });
  const { securityDetails, custodyAccounts } = setup.body.data;
  const [custodyAccount] = custodyAccounts;
  const [account] = custodyAccount!.accounts;
  return {
    buySell: 'BUY',
    securityId: securityDetails.id,
    securityName: securityDetails.name,
    isin: securityDetails.isin,
    securityType: securityDetails.type,
    quantity: 3,
    custodyAccount: custodyAccount!.accountIdentifier,
    custodyAccountName: custodyAccount!.accountName,
    account: account!.accountIdentifier,
    accountName: account!.accountName,
    price: '',
    orderType: 'MARKET',
    ...changes,
  };
}
const validate = <T = OrderAnswer>(bank: Bank, trade: TradeRequest) =>
  bank<T>('post', 'tradeflow/validate_and_prepare', {}, trade);
const execute = (bank: Bank, { contractId }: OrderAnswer) =>
  bank<TradeRejection>('post', 'tradeflow/execute/:contractId', { contractId });
const ordersIn = async (bank: Bank) => (await bank<OngoingTrade[]>('get', 'ongoing-trades')).body;

test('an order is in the list after it has been executed, and only once', async () => {
  const bank = openBank();
  const before = (await ordersIn(bank)).length;
  const atLimit = { orderType: 'STOCK_EXCHANGE', price: '300' } as const;
  const { body: contract } = await validate(bank, await orderIn(bank, atLimit));
  expect(await ordersIn(bank)).toHaveLength(before);
  for (const _ of ['sent', 'sent again']) expect((await execute(bank, contract)).status).toBe(200);
  const [order, ...others] = await ordersIn(bank);
  expect([order!.securityName, order!.amountText, others.length]).toEqual(['Nordvind Energi', '3 stk.', before]);

  const changed = await validate(bank, await orderIn(bank, { ...atLimit, quantity: 5, orderId: order!.id }));
  await execute(bank, changed.body);
  expect((await ordersIn(bank)).map(({ amountText }) => amountText)).toEqual([
    '5 stk.',
    ...others.map(({ amountText }) => amountText),
  ]);
});

test('the bank rejects an order if the customer has too little money or too few securities', async () => {
  const bank = openBank();
  for (const changes of [{ quantity: 1_000_000 }, { quantity: 151, buySell: 'SELL' as const }, { quantity: 0 }]) {
    const { status, body } = await validate<TradeRejection>(bank, await orderIn(bank, changes));
    expect([status, body.severity]).toEqual([409, 'ERROR']);
  }
});

test('the customer must accept a new price, before or after the signature', async () => {
  const early = openBank('Order with new price');
  const trade = await orderIn(early);
  const { body } = await validate<TradeRejection>(early, trade);
  expect(body).toMatchObject({ severity: 'WARN', messages: [{ priceChanged: true }] });
  const prepared = await early<OrderAnswer>('post', 'tradeflow/prepare', {}, { trade, newPriceAccepted: true });
  expect((await execute(early, prepared.body)).status).toBe(200);

  const late = openBank('Order with new price after signing');
  const { body: contract } = await validate(late, await orderIn(late));
  expect((await execute(late, contract)).body.messages[0]!.priceChanged).toBe(true);
  expect((await execute(late, contract)).status).toBe(200);
});

const answersTo = (chosen: number[][], id = '2'): TradingClassQuestionnaire => ({
  tradingClass: { id, name: 'Aktier' },
  totalNumberOfTradeClassQuestions: 4,
  questions: chosen.map((places, no) => ({
    id: no + 1,
    questionType: no < 2 ? 'GENERAL' : 'TRADING_CLASS',
    answerType: 'MULTIPLE_SELECT',
    text: '',
    numberOfCorrectAnswers: places.length,
    answerOptions: [1, 2, 3, 4].map((place) => ({ id: place, text: '', selected: places.includes(place) })),
    isValid: true,
    isSubmitted: true,
    correctlyAnswered: false,
  })),
});

test('the quiz gives access only for correct answers, and resets the wrong ones', () => {
  const right = [[1], [3], [2], [2, 4], [1, 2, 4], [3]];
  expect(evaluateMockQuiz(answersTo(right)).saveResult.accessGranted).toBe(true);
  expect(evaluateMockQuiz(answersTo([[]], '1')).saveResult.accessGranted).toBe(true);

  const submitted = answersTo(right.with(3, [1, 2, 4]));
  const { saveResult, questionnaireWithResults } = evaluateMockQuiz(submitted, 2);
  expect(saveResult).toMatchObject({
    accessGranted: false,
    attemptsLeft: 2,
    totalNumberOfGeneralQuestions: 2,
    totalNumberOfTradeClassQuestions: 4,
    totalNumberOfCorrectAnswers: 5,
    totalNumberOfWrongAnswers: 1,
  });
  const chosen = questionnaireWithResults.questions.map(({ answerOptions }) =>
    answerOptions.filter(({ selected }) => selected).map(({ id }) => id),
  );
  expect(chosen).toEqual([[2], [], [1, 2, 4], [3]]);
  expect(submitted.questions[3]!.isSubmitted).toBe(true);
});

test('the returns repeat a list of percentages, and losses alternate with gains', () => {
  const generator = new MockReturnsGenerator();
  const figures = [1000, 1000].map((value) => {
    const { returnSinceBought, returnThisYear, returnThisYearPercentage } = generator.createReturnsForSecurity(value);
    return [returnSinceBought.amount, returnThisYear.amount, returnThisYearPercentage];
  });
  expect(figures).toEqual([
    [0, 254.3, expect.closeTo(25.43)],
    [393.8, 235.4, expect.closeTo(23.54)],
  ]);
  expect(generator.createReturnsForSecurity(0).returnSinceBoughtPercentage).toBe(0);
  const { returnSinceBought, returnThisYear } = new MockReturnsGenerator().createReturns(-5, 3, 10);
  expect([returnSinceBought.amount, returnThisYear.amount]).toEqual([-5, 3]);
});

test('returns all days from the first to the last, except the excluded ones', () => {
  const day = (date: string) => ({ epochMilli: Date.parse(date) });
  const days = { from: '2026-03-28', to: '2026-03-30', exclude: ['2026-03-29'] };
  expect(createMockDays(days)).toEqual([day('2026-03-28'), day('2026-03-30')]);
  expect(createMockDays({ from: '2026-03-28', to: '2026-01-01' })).toEqual([day('2026-03-28')]);
  expect(createMockDays({ from: '2026-03-28', to: '2026-03-28', exclude: ['2026-03-28'] })).toEqual([]);
});

test('the values of the caller overwrite those of the account', () => {
  const { accountIdentifier, accountBalance } = mockTradingAccount();
  const account = mockCustodyAccount({ accountBalance: { amount: 7 }, disposableQuantity: 2 });
  expect(account).toMatchObject({
    settlementAccountIdentifier: accountIdentifier,
    accountBalance: { amount: 7, currencyCode: accountBalance.currencyCode },
    disposableQuantity: 2,
  });
  const ids = createMockCustodyAccounts(3, 2).map((each) => each.accountIdentifier.publicId);
  expect(ids).toEqual([expect.any(String), 'custody-account-public-id-1', 'custody-account-public-id-2']);
});

test('securities and rates have the format that lists and charts need', () => {
  const { id, deltaQuotePercent } = createMockSecurity(4, 1);
  expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  expect(Math.abs(deltaQuotePercent)).toBeLessThanOrEqual(5);
  const { rates } = mockThreeMonthRates;
  expect(rates).toHaveLength(65);
  const marked = rates.filter((rate) => rate.id).map(({ x, y }) => [new Date(x).toISOString(), y]);
  expect(marked).toEqual([
    ['2021-12-20T22:59:59.000Z', 201.2],
    ['2022-02-09T22:59:59.000Z', 250],
  ]);
});

const sum = (values: number[]) => Math.round(values.reduce((total, value) => total + value, 0) * 100) / 100;

test('the mock customer has the same investments on every page', async () => {
  const bank = openBank();
  const get = async <T>(path: string, params?: Record<string, string>, version?: number) =>
    (await bank<T>('get', path, params, undefined, version)).body;
  const { data: first } = await get<DataAnswer<Overview>>('accounts/overview');
  const { data: second } = await get<DataAnswer<OverviewV2>>('accounts/overview', {}, 8);
  const { custodyAccounts, poolAccounts, securities } = first!.holdings;
  const inAccounts = sum(custodyAccounts.total!.map(({ value }) => value.amount));
  expect(sum(securities.total!.map(({ marketValue }) => marketValue!.amount))).toBe(inAccounts);
  const total = sum([inAccounts, ...poolAccounts.total!.map(({ value }) => value.amount)]);
  expect([first!.totals.total!.marketValue.amount, second!.total!.marketValue.amount]).toEqual([total, total]);
  const ofAll = await get<ReturnGraph>('return-graph?dataKey=all&period=year_to_date');
  const earned = sum([
    ...custodyAccounts.total!.map(({ returnThisYear }) => returnThisYear!.amount),
    ...poolAccounts.total!.map(({ unsettledReturn }) => unsettledReturn!.amount),
  ]);
  const { returnThisYear } = first!.totals.total!;
  expect([returnThisYear!.amount, ofAll.points.at(-1)!.result]).toEqual(
    Array(2).fill({ amount: earned, currencyCode: 'DKK' }),
  );

  const [account] = custodyAccounts.total!;
  const { publicId } = account!.accountNumber;
  const { data: details } = await get<DataAnswer<CustodyAccountDetails>>('custody-accounts/:publicId', { publicId }, 2);
  const graph = await get<ReturnGraph>(`return-graph?dataKey=${publicId}&period=year_to_date`);
  const ofYear = graph.returns!.find(({ period }) => period === 'year_to_date');
  expect([details!.returnThisYear, ofYear!.amount, graph.points.at(-1)!.result]).toEqual(
    Array(3).fill(account!.returnThisYear),
  );
});

test("today's change of a share is the same on its page and in its chart", async () => {
  const bank = openBank();
  const get = async <T>(path: string, params?: Record<string, string>) => (await bank<T>('get', path, params)).body;
  const { data } = await get<DataAnswer<SecurityDetails>>('securities/:securityId', { securityId: 'nordvind' });
  const { securityRates } = await get<StockChartData>('graph?securityId=nordvind&duration=one_day');
  expect([data!.returnsByPeriod!.one_day, securityRates.rates.at(-1)!.percentage]).toEqual(
    Array(2).fill(data!.deltaQuotePercent),
  );
});

test.each(['No investments', 'One custody account', 'Twelve custody accounts', 'Powers of attorney only'])(
  'the mock user "%s" has the right accounts',
  async (userId) => {
    const { data } = (await openBank(userId)<DataAnswer<Overview>>('get', 'accounts/overview')).body;
    const own = { 'One custody account': 1, 'Twelve custody accounts': 12 }[userId];
    expect(data!.holdings.custodyAccounts.total?.length).toBe(own);
  },
);

test.each(['2026-03-08T10:00:00Z', '2026-01-01T03:00:00Z'])(
  'charts have points at %s, when no exchange is open',
  async (now) => {
    vi.useFakeTimers({ now: new Date(now), toFake: ['Date'] });
    const bank = openBank();
    for (const duration of ['one_day', 'one_week', 'one_month', 'five_years', 'year_to_date', 'all']) {
      const path = `graph?securityId=nordvind&duration=${duration}`;
      const { securityRates } = (await bank<StockChartData>('get', path)).body;
      expect(securityRates.rates.length).toBeGreaterThan(0);
      const times = securityRates.rates.map(({ epochMilli }) => epochMilli);
      expect(times).toEqual(times.toSorted((a, b) => a - b));
    }
  },
);
