/*
 * Runs the edit screen against a fake gateway and checks both what the customer sees and which
 * requests are sent. `open` renders the screen and returns helpers that fill in fields, choose the
 * type and the day, and read the result. Before each test the gateway gets a complete set of good
 * answers, and a test that needs another course replaces or deletes one of them.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { TestBed } from '@angular/core/testing';
import { SIGN_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideModal } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { type EditTradeSetup, PriceType, StockExchangeType } from '../contract';
import type { OngoingTrade } from '../gateway';
import { COSTS, costs, EXECUTE, VALIDATE } from '../order-flow/testing';
import { provideInvestmentTesting } from '../testing';
import { EditTradeModalComponent } from './edit-trade-modal.component';

/**
 * Contains the order and security ids that `open` passes to the component. They must match, or the
 * setup isn't found.
 */
const SETUP = 'GET cvx/investment/trade-setup/edit/havgus/order-7';

/**
 * The default is a share with a market, where 95, the price used in most tests, lies between the
 * bottom of 70 and the top of 130.
 */
const setup: EditTradeSetup = {
  securityId: 'havgus',
  securityName: 'Havgus Rederi',
  isin: 'DK0010',
  securityType: 'share',
  buySell: 'SELL',
  disposableQuantity: 0, // the order has reserved the whole holding
  marketOpen: true,
  exchangeCountry: 'DK',
  exchangeName: 'København',
  stockExchange: { price: kroner(100), top: kroner(130), bottom: kroner(70), priceType: PriceType.Latest },
  marketDepth: { bids: [], asks: [] },
  accountName: 'Frie midler',
  accountValue: kroner(5000),
  accountIdentifier: { publicId: 'savings' },
  settlementAccountIdentifier: { publicId: 'cash' },
  settlementAccountName: 'Afkast',
  settlementAccountBalance: kroner(1000),
};

/** The bank sends the present values of the order only as texts. */
const order = {
  typeText: 'Salg til limit på børsen',
  amountText: '25 stk.',
  priceText: 'Limit 95,00 DKK',
} as OngoingTrade;
const lastDay = new Date('2031-05-06T00:00:00Z');

let gateway: FakeGateway;

beforeEach(() => {
  // The signature completes at once, so sending goes straight on from VALIDATE to EXECUTE.
  const startSign = () => of({ type: 'completed' as const, signId: 'sign', signData: '', signMetaData: {} });
  TestBed.configureTestingModule({
    providers: [provideInvestmentTesting(), provideModal(), provideApi(SIGN_API, { startSign })],
  });
  gateway = TestBed.inject(FakeGateway);
  // Assigned anew for each test, so that a deleted or replaced answer doesn't reach the next one.
  gateway.answers = {
    [SETUP]: setup,
    [COSTS]: costs(2850),
    [VALIDATE]: { contractId: 'contract', signId: 'sign' },
    [EXECUTE]: {},
  };
});

/**
 * Keeps the order of sending, so index 0 is the first request of its kind.
 */
const sent = (request: string) => gateway.requests.filter((entry) => entry.request === request);

async function open(changes: Partial<EditTradeSetup> = {}) {
  // A deleted answer stays deleted, so that a test can let the first load fail. The copy leaves
  // the shared `setup` unchanged.
  if (gateway.answers[SETUP]) gateway.answers[SETUP] = { ...setup, ...changes };
  const fixture = TestBed.createComponent(EditTradeModalComponent);
  // The required inputs must be set before the first render, because `ngOnInit` reads them for its
  // request.
  fixture.componentRef.setInput('orderId', 'order-7');
  fixture.componentRef.setInput('securityId', 'havgus');
  fixture.componentRef.setInput('ongoingTrade', order);
  await fixture.whenStable();
  const root = fixture.nativeElement as HTMLElement;
  const harness = kitHarness(fixture);
  const fill = async (id: string, text: string) => {
    // Empties the field first, so that the result doesn't depend on what an earlier call has left
    // there.
    (harness.get(id) as HTMLInputElement).value = '';
    await harness.type(id, text);
    harness.get(id).dispatchEvent(new Event('blur'));
    await fixture.whenStable();
  };
  const chooseType = async (value = StockExchangeType.Standard) => {
    // Raises the event of the Ionic select directly, with the value in `detail`, instead of going
    // through its list.
    harness.get('stock-exchange-type').dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
    await fixture.whenStable();
  };
  const chooseDay = async () => {
    await harness.click('order-date');
    const { modals } = TestBed.inject(FakeOverlays);
    // The drawer may open a little after the click. Closing it with a date stands for the
    // customer's choice.
    await vi.waitFor(() => expect(modals).toHaveLength(1));
    await modals[0].ref.close(lastDay);
    await fixture.whenStable();
  };
  return {
    ...harness,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    read: () => root.textContent,
    has: (selector: string) => !!root.querySelector(selector),
    // The price comes first, then the quantity.
    values: () => ['desired-price', 'quantity'].map((id) => (harness.get(id) as HTMLInputElement).value),
    fill,
    chooseType,
    chooseDay,
    async tickWithoutDay(checked: boolean) {
      const box = harness.get('without-date').querySelector('ion-checkbox')!;
      box.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
      await fixture.whenStable();
    },
    /** Fills in all values of the order. */
    async complete() {
      await fill('desired-price', '95');
      await fill('quantity', '25');
      await chooseType();
      await chooseDay();
    },
  };
}

test('a changed order is sent with all values and its id, so that the bank places no second one', async () => {
  const form = await open();
  // The fields start empty although the present order has a price of 95 and a quantity of 25,
  // since these are known only as texts.
  expect(form.values()).toEqual(['', '']);
  await form.complete();
  await form.click('next');
  expect(form.has('[data-testid=costs]')).toBe(true);
  await form.fill('quantity', '30');
  // The costs for 25 no longer fit a quantity of 30, so they disappear and a second request is
  // needed.
  expect(form.has('[data-testid=costs]')).toBe(false);
  await form.click('next');
  expect(sent(COSTS).map(({ query }) => query['quantity'])).toEqual(['25', '30']);

  // Holds the answer back until `answerLate` is called, so the test can see that the first request
  // is on its way before the bank replies.
  const answerLate = gateway.hold(VALIDATE);
  form.get('order').click();
  await vi.waitFor(() => expect(sent(VALIDATE)).toHaveLength(1));
  await answerLate({ contractId: 'contract', signId: 'sign' });
  await vi.waitFor(() => expect(sent(EXECUTE)).toHaveLength(1));
  // The body has the last quantity, 30, and the net value of the costs, 2850, together with the
  // accounts from the setup.
  expect(sent(VALIDATE)[0].body).toMatchObject({
    orderId: 'order-7',
    buySell: 'SELL',
    securityType: 'share',
    quantity: 30,
    price: '95',
    orderType: 'STOCK_EXCHANGE',
    stockExchangeType: 'STANDARD',
    limitOrderDate: lastDay.getTime(),
    custodyAccount: { publicId: 'savings' },
    account: { publicId: 'cash' },
    tradeCostAmount: kroner(2850),
  });
  await vi.waitFor(() => expect(form.has('[data-testid=finish]')).toBe(true));
  await form.click('finish');
  expect(form.modal.isClosed).toBe(true);
});

test('the customer must enter all values before he can continue', async () => {
  const form = await open();
  await form.fill('desired-price', '95');
  await form.fill('quantity', '25');
  // Price and quantity alone aren't enough: the type is asked for first, and with the standard
  // type also the last day. Neither attempt may send a request for costs.
  await form.click('next');
  expect(form.read()).toContain('investment.trading.stock-exchange-trade.types.required');
  await form.chooseType();
  await form.click('next');
  expect(form.read()).toContain('investment.trading.set-desired-price.errors.no-date');
  expect(sent(COSTS)).toHaveLength(0);

  await form.chooseDay();
  // The day chosen just before doesn't belong to this type. The order must therefore go out
  // without it, but with the minimum quantity.
  await form.chooseType(StockExchangeType.FillAndKill);
  await form.fill('min-quantity', '12');
  await form.click('next');
  await form.click('order');
  const [{ body }] = sent(VALIDATE);
  expect(body).toMatchObject({ stockExchangeType: 'FILL_AND_KILL', minQuantity: 12 });
  expect(body).not.toHaveProperty('limitOrderDate');
});

test('an order can have no last day, but only if the customer chooses this', async () => {
  const form = await open();
  await form.complete();
  await form.tickWithoutDay(true);
  // Ticking the box discards the chosen day, and unticking it doesn't bring the day back. The
  // choice is open again, so no costs are requested.
  await form.tickWithoutDay(false);
  await form.click('next');
  expect(sent(COSTS)).toHaveLength(0);
  await form.tickWithoutDay(true);
  await form.click('next');
  // Unticking also counts as a change: it removes the costs and with them the button for ordering.
  await form.tickWithoutDay(false);
  expect(form.has('[data-testid=order]')).toBe(false);
  await form.tickWithoutDay(true);
  await form.click('next');
  await form.click('order');
  expect(sent(VALIDATE)[0].body).toMatchObject({ stockExchangeType: 'STANDARD', quantity: 25 });
  expect(sent(VALIDATE)[0].body).not.toHaveProperty('limitOrderDate');
});

test('the price can have as many decimals as the market price', async () => {
  // The market price has four decimals, and there is no upper limit.
  const form = await open({ stockExchange: { price: kroner(0.0465), bottom: kroner(0.01) } });
  await form.complete();
  // Replaces the 95 from `complete`. The decimal comma of the input becomes a point in the
  // request.
  await form.fill('desired-price', '0,0499');
  await form.click('next');
  expect(sent(COSTS)[0].query).toMatchObject({ price: '0.0499' });
});

test("the screen leaves out the parts that the order doesn't have", async () => {
  // Without a stock exchange there is no price to set, so a note takes the place of the fields and
  // the customer can't continue.
  const form = await open({ securityType: 'bond', stockExchange: undefined, marketDepth: undefined });
  const parts = [
    'cx3-trading-custody-and-account',
    'cx3-trade-edit-latest-price',
    'cx3-investment-market-depth',
    'cx3-trade-edit-desired-price-and-quantity',
  ];
  expect(parts.filter((part) => form.has(part))).toEqual([]);
  expect(form.get('fixed').textContent.trim()).toBe('trade-edit.fixed');
  expect((form.get('next') as HTMLButtonElement).disabled).toBe(true);
});

test('an order can be loaded again after an error', async () => {
  // `open` leaves the missing answer alone, so the first load fails and the form never appears.
  delete gateway.answers[SETUP];
  const form = await open();
  expect(form.has('[data-testid=next]')).toBe(false);
  gateway.answers[SETUP] = setup;
  await form.click('try-again');
  expect(form.has('[data-testid=next]')).toBe(true);
});

// The same 404 gives different titles: before the signature the order is known to be gone, while
// after it the outcome is unknown.
test.each([
  ['before the signature', VALIDATE, 'trade-edit.gone.title'],
  ['after it', EXECUTE, 'trade-edit.unknown.title'],
])("an order that no longer exists %s can't be sent again", async (_, request, title) => {
  gateway.answers[request] = new Response(null, { status: 404 });
  const form = await open();
  await form.complete();
  await form.click('next');
  await form.click('order');
  // In both cases the customer can only finish. The message is on the screen itself, so no toast
  // may appear as well.
  await vi.waitFor(() => expect(form.has('[data-testid=finish]')).toBe(true));
  expect(form.has('[data-testid=order]')).toBe(false);
  expect(form.read()).toContain(title);
  expect(TestBed.inject(FakeOverlays).toasts).toEqual([]);
});
