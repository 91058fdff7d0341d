/*
 * Tests the order form's components through their rendered page, in Danish. `open` creates one
 * component with its inputs and returns helpers that type, click and read the page, and `record`
 * collects what an output emits. A test waits for `ready`, starts its recordings, acts as the
 * customer and then compares texts, field values and emitted values. The component under test
 * usually has no parent, so where an output should lead to a new input, the test sets that input
 * itself. Number texts use a decimal comma and a dot for thousands.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { BROWSER_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, kitHarness } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import {
  type MarketDepth,
  PriceType,
  StockExchangeType,
  type TradeCosts,
  type TradeTypes,
  TradingModalActions,
} from '../contract';
import { provideInvestmentTesting, useTexts } from '../testing';
import {
  AmountFlowsComponent,
  MarketDepthComponent,
  SetDesiredPriceComponent,
  StockExchangeTradeComponent,
  TradeTypeSelectorComponent,
  TradingAmountQuantityComponent,
  TradingCostsSummaryComponent,
  TradingCustodyAndAccountsPickerCardComponent,
} from './index';
import texts from './texts/da.json';

/**
 * A cash account with a balance of 5000. The rate converts from the currency of the security to
 * that of the account.
 */
const account = (currencyCode = 'DKK', exchangeRate = 1) => ({
  accountIdentifier: { publicId: 'salary' },
  accountName: 'Lønkonto',
  accountBalance: { amount: 5000, currencyCode },
  exchangeRate,
});
/**
 * The market price is 100, and prices from 70 to 130 are allowed. The tests pick values such as
 * 60, 69,99 and 131 to fall outside.
 */
const limitTrade = { price: kroner(100), bottom: kroner(70), top: kroner(130) };

/** Shows one component, with functions to fill in its fields. */
function open<T>(component: Type<T>, inputs: Partial<Record<keyof T, unknown>>, toggles = {}) {
  // The store has no reducers: the components need it for dispatching, not for state.
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting({ toggles }),
      provideStore({}),
      provideApi(BROWSER_API, { open: vi.fn() } as never),
    ],
  });
  useTexts(texts, 'da');
  const fixture = TestBed.createComponent(component);
  // Waits until the page shows the changes. With an empty object it changes nothing and just waits
  // for the next render.
  const set = async (changes: Partial<Record<keyof T, unknown>>) => {
    for (const [name, value] of Object.entries(changes)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  const harness = kitHarness(fixture as ComponentFixture<unknown>);
  const field = (id: string) => harness.get(id) as HTMLInputElement;
  // `ready` starts setting the inputs as soon as `open` is called, but a test must await it before
  // it reads the page.
  return {
    ...harness,
    element: fixture.componentInstance,
    set,
    ready: set(inputs),
    has: (id: string) => !!(fixture.nativeElement as HTMLElement).querySelector(`[data-testid="${id}"]`),
    // Joins all white space into single spaces. This includes the non-breaking spaces that number
    // and currency formats put between an amount and its currency.
    page: () => (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ').trim(),
    value: (id: string) => field(id).value,
    /** Replaces the text of a field, and leaves the field. */
    async enter(id: string, text: string) {
      field(id).focus();
      field(id).value = '';
      // Setting `value` from code fires no event, so the component has to be told that the field
      // is now empty.
      field(id).dispatchEvent(new InputEvent('input', { bubbles: true, inputType: 'deleteContentBackward' }));
      await harness.type(id, text);
      // Leaving the field is part of the step, because amounts are adjusted and formatted then and
      // not while the customer types.
      field(id).blur();
      await fixture.whenStable();
    },
    // Checking can add error messages or new fields, so the page is read after the next render.
    async ask(validate: () => boolean) {
      const isValid = validate();
      await fixture.whenStable();
      return isValid;
    },
  };
}

/** Collects all values that an output emits. */
function record<T>(output: { subscribe(next: (value: T) => void): unknown }): T[] {
  // The list is returned at once and grows later. Values emitted before the call are missing from
  // it.
  const values: T[] = [];
  output.subscribe((value) => values.push(value));
  return values;
}

// 99,5 is shown as 99,50, since the market price has two decimals. `enter` empties the field
// before typing, yet repeating the same price emits nothing more. Likewise the second reset adds
// no second null.
test("the customer's price gets the decimals of the market price, and is emitted once", async () => {
  const { element, enter, ready, value } = open(SetDesiredPriceComponent, { trade: limitTrade, flowType: 'BUY' });
  await ready;
  const prices = record(element.desiredPriceChange);
  await enter('desired-price', '99,5');
  await enter('desired-price', '99,5');
  expect([value('desired-price'), prices]).toEqual(['99,50', [99.5]]);
  element.resetField();
  element.resetField();
  expect([value('desired-price'), prices]).toEqual(['', [99.5, null]]);
});

// The columns are security type, entered price and message, where an empty message means that the
// price is valid. A bond at 131 is accepted although the limit is 130, so the range applies to
// shares and not to bonds. A price of 0 counts as not entered.
test.each([
  ['share', '131', 'Kursen er for høj. Vælg en fra DKK 70,00 til DKK 130,00.'],
  ['share', '69,99', 'Kursen er for lav.'],
  ['share', '', 'Skriv den kurs, du vil handle til.'],
  ['bond', '131', ''],
  ['bond', '0', 'Skriv den kurs, du vil handle til.'],
])('%s at %s: "%s"', async (securityType, price, message) => {
  const form = open(SetDesiredPriceComponent, { trade: limitTrade, flowType: 'BUY', securityType });
  await form.ready;
  await form.enter('desired-price', price);
  // Leaving the field shows no error yet. It takes `validate` to bring it up.
  expect(form.page()).not.toContain('Kursen');
  expect(await form.ask(() => form.element.validate())).toBe(!message);
  expect(form.page().replaceAll('\u00a0', ' ')).toContain(message);
  // The error disappears when the customer returns to the field.
  form.get('desired-price').dispatchEvent(new FocusEvent('focus'));
  await form.set({});
  expect(form.page()).not.toMatch(/Kursen|Skriv/);
});

// The fourth decimal is cut off, not rounded: rounding 101,1259 would give 101,126.
test("the customer's price can have three decimals if the market price has three", async () => {
  const trade = { ...limitTrade, price: kroner(101.125) };
  const { enter, ready, value } = open(SetDesiredPriceComponent, { trade, flowType: 'SELL' });
  await ready;
  await enter('desired-price', '101,1259');
  expect(value('desired-price')).toBe('101,125');
});

// At 12.345 per unit, 10 units cost 123.45. An amount of 1000 buys 81 units, as 1000 / 12.345 is
// about 81.004, and the amount is then corrected to 81 × 12.345 = 999.945, rounded to 999.95.
test('quantity and amount are calculated from each other', async () => {
  const { element, enter, ready, type, value } = open(TradingAmountQuantityComponent, {
    securityPrice: kroner(12.345),
    selectedTradingAccount: account(),
  });
  await ready;
  const changes = record(element.quantityChange);
  await enter('quantity', '10');
  expect(value('amount')).toBe('123,45');
  await enter('amount', '1000');
  expect([value('quantity'), value('amount')]).toEqual(['81', '999,95']);
  // The cost of one unit is rounded up to 12,35. This amount must still buy one unit.
  await enter('amount', '12,35');
  expect([value('quantity'), value('amount')]).toEqual(['1', '12,35']);
  // `type` adds to the text without emptying or leaving the field, so the 1 becomes 15, and 15 ×
  // 12.345 gives 185.18. As the field isn't left, the 15 is missing from the emitted changes
  // below.
  await type('quantity', '5');
  expect(value('amount')).toBe('185,18');
  element.resetFields();
  element.resetFields();
  expect(changes).toEqual([
    { quantity: 10, amount: 123.45 },
    { quantity: 81, amount: 999.95 },
    { quantity: 1, amount: 12.35 },
    { quantity: null, amount: null },
  ]);
});

// The steps build on each other, so their order matters. The fields remember what the customer
// entered last. After an amount of 10000, the quantity follows the price: 32 at 312, 31 at 316 and
// 32 again at 312. After a quantity, the amount follows instead. Buying and selling must give the
// same results, and the holding of 400 is larger than any quantity here.
test.each(['BUY', 'SELL'])('%s: after each step, the fields show the right quantity and amount', async (flowType) => {
  const form = open(TradingAmountQuantityComponent, {
    flowType,
    holdingQuantity: 400,
    securityPrice: kroner(312),
    selectedTradingAccount: account(),
  });
  await form.ready;
  const price = (amount: number) => () => form.set({ securityPrice: kroner(amount) });
  // Choosing another account fixes the quantity: with the euro account, 32 stays 32 when the price
  // rises to 316, and 32 × 316 × 0.134 gives 1.355,01. When 320 no longer buys a share at 330, the
  // quantity is 0 but the 320 stays, so that it buys one again at 310. While the customer is
  // typing, a new price changes the quantity but leaves his text alone. The amount becomes 4 × 316
  // = 1264 when he leaves the field.
  const steps: [step: string, take: () => unknown, quantity: string, amount: string][] = [
    ['he enters an amount', () => form.enter('amount', '10000'), '32', '9.984,00'],
    ['the price rises', price(316), '31', '9.796,00'],
    ['the price falls again', price(312), '32', '9.984,00'],
    ['he chooses a euro account', () => form.set({ selectedTradingAccount: account('EUR', 0.134) }), '32', '1.337,86'],
    ['the price rises', price(316), '32', '1.355,01'],
    ['he chooses a krone account', () => form.set({ selectedTradingAccount: account() }), '32', '10.112,00'],
    ['he enters a quantity', () => form.enter('quantity', '5'), '5', '1.580,00'],
    ['the price falls', price(300), '5', '1.500,00'],
    ['he enters enough for one share', () => form.enter('amount', '320'), '1', '300,00'],
    ['the price rises above his amount', price(330), '0', '320,00'],
    ['the price falls', price(310), '1', '310,00'],
    ['the fields are reset', () => form.element.resetFields(), '', ''],
    ['the price rises', price(301), '', ''],
    ['he types an amount', () => (form.get('amount').focus(), form.type('amount', '1505')), '5', '1.505'],
    ['the price rises while he types', price(316), '4', '1.505'],
    ['he leaves the field', () => form.get('amount').blur(), '4', '1.264,00'],
  ];
  for (const [step, take, quantity, amount] of steps) {
    await take();
    // The step is part of both arrays so that a failure tells which one went wrong.
    expect([step, form.value('quantity'), form.value('amount')]).toEqual([step, quantity, amount]);
  }
});

// The security is priced in Swedish kronor but paid from a Danish account: 10 × 200 × 0.66 = 1320.
test('the amount is in the currency of the account that pays', async () => {
  const { enter, page, ready, value } = open(TradingAmountQuantityComponent, {
    securityPrice: { amount: 200, currencyCode: 'SEK' },
    selectedTradingAccount: account('DKK', 0.66),
  });
  await ready;
  await enter('quantity', '10');
  expect(page()).toContain('Beløb i DKK');
  expect(value('amount')).toBe('1.320,00');
});

// A price of 0 can't turn an amount into a quantity, so the field for the amount is left out and
// the quantity alone is enough.
test('without a price there is only a field for the quantity', async () => {
  const { ask, element, enter, has, ready } = open(TradingAmountQuantityComponent, { securityPrice: kroner(0) });
  await ready;
  await enter('quantity', '10');
  expect([has('amount'), await ask(() => element.validate())]).toEqual([false, true]);
});

// Again an empty message stands for a valid quantity. 1500 is no multiple of 1000 and fails for a
// bond, but passes for a share. Without a given minimum, at least 1 is required. The holding of 7
// limits a sale and not a purchase.
test.each([
  [
    'requires a bond to be bought in steps',
    { securityType: 'bond', nominalFold: 1000 },
    '1500',
    'Den nominelle værdi skal kunne deles med 1.000',
  ],
  ['accepts a multiple of the step of a bond', { securityType: 'bond', nominalFold: 1000 }, '2000', ''],
  ['ignores the step for a share', { securityType: 'share', nominalFold: 1000 }, '1500', ''],
  ['rejects less than the minimum', { minQuantity: 5 }, '4', 'mindst 5'],
  ['rejects 0', {}, '0', 'mindst 1'],
  ['rejects a sale of more than the holding', { flowType: 'SELL', holdingQuantity: 7 }, '8', 'Du kan højst sælge 7'],
  ['accepts a purchase of more than the holding', { flowType: 'BUY', holdingQuantity: 7 }, '8', ''],
])('%s', async (_, inputs, quantity, message) => {
  const form = open(TradingAmountQuantityComponent, { securityPrice: kroner(10), ...inputs });
  await form.ready;
  await form.enter('quantity', quantity);
  expect(await form.ask(() => form.element.validate())).toBe(!message);
  // Finds the empty text on any page, so for valid quantities the line above does the checking.
  expect(form.page()).toContain(message);
});

// With an order of 10, a minimum of 11 is rejected and 4 is accepted. Changing the order to 3
// empties the minimum, as the old 4 would exceed it.
test("the minimum quantity can't be larger than the order, and is reset with a new quantity", async () => {
  const form = open(TradingAmountQuantityComponent, { securityPrice: kroner(10), showOptionalField: true });
  await form.ready;
  const changes = record(form.element.quantityChange);
  await form.enter('quantity', '10');
  await form.enter('min-quantity', '11');
  expect(await form.ask(() => form.element.validate())).toBe(false);
  expect(form.page()).toContain('Skriv højst 10. Så meget er der i ordren.');
  await form.enter('min-quantity', '4');
  expect(await form.ask(() => form.element.validate())).toBe(true);
  expect(changes.at(-1)).toEqual({ quantity: 10, amount: 100, minQuantity: 4 });
  await form.enter('quantity', '3');
  expect([form.value('min-quantity'), changes.at(-1)]).toEqual(['', { quantity: 3, amount: 30 }]);
});

// Walks one component through several kinds of order, each step starting from the state that the
// previous one left. It covers both the staged validation and the rule for when a new kind empties
// the fields.
test('a limit order asks for the price first and then for the quantity, and another order type resets the fields', async () => {
  const form = open(AmountFlowsComponent, {
    tradeType: 'LIMIT',
    limitTrade,
    stockExchangeTrade: limitTrade,
    securityPrice: kroner(100),
    selectedStockExchangeType: StockExchangeType.Standard,
  });
  await form.ready;
  const shown = record(form.element.quantityFieldVisibilityChange);
  const next = () => form.ask(() => form.element.validate());
  await form.enter('desired-price', '60');
  // 60 is below the limit of 70, so the quantity stays hidden.
  expect([await next(), form.has('quantity')]).toEqual([false, false]);
  await form.enter('desired-price', '90');
  // 90 is valid, yet the answer is still false: this call just reveals the quantity. The call
  // after entering 5 returns true.
  expect([await next(), form.has('quantity'), form.has('min-quantity')]).toEqual([false, true, false]);
  await form.enter('quantity', '5');
  expect([await next(), shown]).toEqual([true, [true]]);
  // The amount uses the customer's price of 90 and not the quoted 100: 5 × 90 = 450.
  expect(form.element.getCurrentData()).toEqual({ desiredPrice: 90, quantity: 5, amount: 450, minQuantity: undefined });
  // The same price now counts as a percentage, so 5 × 0.9 gives 4,50. A new security type doesn't
  // reset the fields.
  await form.set({ securityType: 'bond' });
  expect(form.value('amount')).toBe('4,50');

  await form.set({ tradeType: 'STOCK_EXCHANGE' });
  expect([form.value('desired-price'), form.has('quantity'), form.has('order-date')]).toEqual(['', false, true]);
  // `toEqual` ignores properties that are undefined, so `minQuantity` needn't be listed.
  expect(form.element.getCurrentData()).toEqual({ desiredPrice: null, quantity: null, amount: null });
  // The order type stays the same, but another exchange type also counts as a new kind when the
  // order has an own price. The price must therefore be entered and confirmed again.
  await form.set({ selectedStockExchangeType: StockExchangeType.FillAndKill });
  await form.enter('desired-price', '90');
  await next();
  expect([form.has('min-quantity'), form.has('order-date')]).toEqual([true, false]);

  await form.set({ tradeType: 'IMMEDIATE' });
  // Without an own price, the quantity is shown at once, and the earlier input is gone.
  expect([form.has('desired-price'), form.value('quantity')]).toEqual([false, '']);
  await form.enter('quantity', '6');
  await form.set({ tradeType: 'MARKET' });
  // Neither IMMEDIATE nor MARKET has an own price, so this change keeps the quantity.
  expect(form.value('quantity')).toBe('6');
});

// The columns are the toggle, the expected number of emitted requests and the expected number of
// dispatched actions. Exactly one of the two ways is used in each case.
test.each([
  [false, 0, 1],
  [true, 1, 0],
])(
  'the date is requested from the order screen or the store (without store: %s)',
  async (isOn, reported, dispatched) => {
    const form = open(
      AmountFlowsComponent,
      { tradeType: 'LIMIT', limitTrade, flowType: 'BUY' },
      { 'cx3.trading-without-store.DEV': isOn },
    );
    await form.ready;
    // The spy is added after the first render, so it records what the press on the date causes.
    const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
    const requests = record(form.element.selectTradingDate);
    await form.click('order-date');
    expect(requests).toHaveLength(reported);
    // `fill` gives an empty list for 0 and one call with the action for 1, so the same line covers
    // both cases.
    expect(dispatch.mock.calls).toEqual(Array(dispatched).fill([TradingModalActions.openTradingDateDrawer()]));
  },
);

/**
 * `stockExchange` is missing on purpose. That is what makes the selector ask for the agreement in
 * the next test.
 */
const tradeTypes: TradeTypes = {
  immediate: { price: kroner(100) },
  limit: limitTrade,
  exchangeName: 'København',
  exchangeCountry: 'DK',
  marketOpen: true,
};

// Trading on the exchange stays blocked until the trade types include it. The test plays the part
// of the parent and passes the chosen type back in.
test('the customer must accept an agreement before he can trade on the exchange', async () => {
  const form = open(TradeTypeSelectorComponent, {
    tradeTypes,
    selectedTradeType: 'IMMEDIATE',
    bankOffersStockExchange: true,
  });
  await form.ready;
  const chosen = record(form.element.selectedTradeTypeChange);
  const requests = record(form.element.requestStockTradeAgreementApproval);
  expect(form.has('trade-type')).toBe(false);
  await form.change('trade-type-segments', 'own-price');
  expect(chosen).toEqual(['LIMIT']);
  await form.set({ selectedTradeType: 'LIMIT' });
  await form.change('trade-type', 'STOCK_EXCHANGE');
  // The choice leads to a request for approval and not to a new trade type, and the list goes back
  // to LIMIT.
  expect([chosen, requests.length]).toEqual([['LIMIT'], 1]);
  expect((form.get('trade-type') as HTMLIonSelectElement).value).toBe('LIMIT');

  // With the exchange included, the same choice is emitted as a trade type, and no second request
  // follows.
  await form.set({ tradeTypes: { ...tradeTypes, stockExchange: limitTrade } });
  await form.change('trade-type', 'STOCK_EXCHANGE');
  expect([chosen, requests.length]).toEqual([['LIMIT', 'STOCK_EXCHANGE'], 1]);
});

/**
 * `Date.UTC` counts months from 0, so 9 is October. 7 o'clock UTC is 9 in Danish summer time,
 * which the expected "kl. 09" relies on.
 */
const marketOpeningTime = { epochMilli: Date.UTC(2026, 9, 12, 7) };
// Without an opening time, the text just says that the exchange is closed, even if it opens today.
// If `marketOpen` is missing, the text says neither open nor closed and starts with how long the
// order stands.
test.each([
  [{ marketOpen: true }, 'Børsen er åben.'],
  [{ marketOpen: false, marketOpeningTime, marketOpeningToday: true }, 'åbner i dag kl. 09'],
  [{ marketOpen: false, marketOpeningTime, marketOpeningToday: false }, 'Den åbner 12'],
  [{ marketOpen: false, marketOpeningToday: true }, 'Børsen er lukket. Ordren står'],
  [{ marketOpeningToday: true }, /^Ordren står/],
])('shows whether the exchange is open: %j', async (market, text) => {
  const { page, ready } = open(StockExchangeTradeComponent, {
    stockExchangeTrade: { ...limitTrade, priceType: PriceType.Bid },
    selectedStockExchangeType: StockExchangeType.Standard,
    ...market,
  });
  await ready;
  expect(page()).toMatch(text);
  expect(page()).toMatch(/Salgskurs på markedet.*DKK\s100,00$/);
});

test('the market depth can be refreshed, and stays if that fails', async () => {
  // One level on each side, with the ask 1.5 above the bid.
  const depth = (price: number): MarketDepth => ({
    bids: [{ quantity: 5, price: kroner(price) }],
    asks: [{ quantity: 8, price: kroner(price + 1.5) }],
    fee: kroner(2.5),
  });
  const form = open(MarketDepthComponent, { firstLayer: depth(99), selectedSecurityId: 'klintholm' });
  await form.ready;
  const gateway = TestBed.inject(FakeGateway);
  expect(form.page()).toContain('Gebyr for at se ordrerne: 2,50 DKK');
  // The cells of a row have no space between them in the text: quantity 5, bid 99,00, ask 100,50
  // and quantity 8.
  expect(form.page()).toContain('599,00100,508');
  gateway.answers = { 'GET cvx/investment/trade-setup/market-depth': depth(98) };
  await form.click('refresh-market-depth');
  await vi.waitFor(() => expect(form.page()).toContain('98,00'));

  // Without an answer the request fails. The prices from the last refresh must stay, and the
  // button must stop being busy.
  gateway.answers = {};
  await form.click('refresh-market-depth');
  await vi.waitFor(() => expect(TestBed.inject(FakeOverlays).toasts).toHaveLength(1));
  expect(form.page()).toContain('98,00');
  expect(form.get('refresh-market-depth').classList).not.toContain('is-busy');

  // The order screen has loaded again, now for another security.
  await form.set({ firstLayer: { ...depth(41), fee: undefined }, selectedSecurityId: 'nordvind' });
  expect(form.page()).toContain('41,00');
  expect(form.page()).not.toContain('Pris');

  // Without bids and asks, the page must not say that there are no orders: the customer may first have to accept an
  // agreement.
  await form.set({ firstLayer: { fee: kroner(2.5) } });
  expect(form.page()).toContain(
    'Vi kan ikke vise ordrerne på børsen lige nu. Læs aftalen Gebyr for at se ordrerne: 2,50',
  );
});

// The first-year cost of 29 consists of 20 for the service and 9 for the product, and the net
// value is the market value of 10.000 plus these 29. Percentages are shown as given: 0.25 becomes
// 0,25%.
test('the costs are shown with all their parts', async () => {
  const cost = (title: string, amount: number) => ({ title, value: kroner(amount), percentage: 0.25 });
  const costs: TradeCosts = {
    orderDetails: { marketValue: kroner(10_000), netValue: kroner(10_029), buySell: 'BUY', quantity: 100 },
    firstYearCosts: cost('Første år', 29),
    serviceCosts: cost('Service', 20),
    productCosts: cost('Fond', 9),
    commissionCosts: cost('Kurtage', 20),
    costCategories: [],
  };
  const form = open(TradingCostsSummaryComponent, { costs });
  await form.ready;
  // Keeps the line breaks, unlike `page`, because each cost must stand on its own line.
  const lines = () => form.get('costs-text').textContent.replaceAll('\u00a0', ' ').trim().split('\n');
  expect(lines()).toEqual([
    'Første år 29,00 DKK (0,25%) ved en markedsværdi på 10.000,00 DKK',
    'Service 20,00 DKK (0,25%)',
    'Fond 9,00 DKK (0,25%)',
    'Kurtage 20,00 DKK (0,25%)',
  ]);
  expect(form.text('trade-text')).toBe('I alt med omkostninger: 10.029,00 DKK');

  // Parts without a value leave no empty lines: one line remains, and the link for the commission
  // goes away too.
  await form.set({ costs: { ...costs, serviceCosts: undefined, productCosts: undefined, commissionCosts: undefined } });
  expect([lines().length, form.has('commission-link')]).toEqual([1, false]);
  await form.set({ costs: null, hasError: true });
  expect(form.page()).toContain('Vi kan lige nu ikke regne ud');
  const retry = record(form.element.retry);
  await form.click('try-again');
  expect(retry).toHaveLength(1);
});

test("the accounts can't be changed if they are disabled, unless one is missing", async () => {
  // The custody account has its own value of 7400, while the cash account has 4200 available of a
  // balance of 5000. The amounts differ, so it is clear which one is shown.
  const custodyAccount = {
    ...account(),
    portfolioInCustomerChosenCurrency: kroner(7400),
    disposableQuantity: 12,
    accounts: [],
  };
  const form = open(TradingCustodyAndAccountsPickerCardComponent, {
    selectedCustodyAccount: custodyAccount,
    selectedTradingAccount: { ...account(), accountAvailableBalance: kroner(4200) },
    disabled: true,
  });
  await form.ready;
  expect(form.text('custody-account')).toContain('DKK 7.400,00');
  // The available amount is shown above the balance.
  expect(form.text('trading-account')).toContain('DKK 4.200,00');
  const custody = record(form.element.selectCustodyAccount);
  const trading = record(form.element.selectTradingAccount);
  // Presses both accounts and returns the totals so far, so the numbers below add up from one call
  // to the next.
  const press = async () => {
    await form.click('custody-account');
    await form.click('trading-account');
    return [custody.length, trading.length];
  };
  expect(await press()).toEqual([0, 0]);
  // A missing custody account can be chosen although the card is disabled. The cash account is
  // present and stays locked.
  await form.set({ selectedCustodyAccount: null });
  expect(await press()).toEqual([1, 0]);
  await form.set({ disabled: false });
  // Once enabled, both react: custody goes from 1 to 2 and trading from 0 to 1.
  expect(await press()).toEqual([2, 1]);
});
