import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { TestBed } from '@angular/core/testing';
import { SIGN_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideModal } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { type EditTradeSetup, PriceType, SecurityType, StockExchangeType, type TradeRequest } from '../contract';
import { COSTS, costs, EXECUTE, VALIDATE } from '../order-flow/testing';
import { provideInvestmentTesting } from '../testing';
import { EditTradeModalComponent } from './edit-trade-modal.component';

const SETUP = 'GET cvx/investment/trade-setup/edit/havgus/order-7';

const setup: EditTradeSetup = {
  securityId: 'havgus',
  securityName: 'Havgus Rederi',
  isin: 'DK0010',
  securityType: SecurityType.Share,
  buySell: 'SELL',
  disposableQuantity: 40,
  marketOpen: true,
  exchangeCountry: 'DK',
  exchangeName: 'København',
  stockExchange: { price: kroner(100), top: kroner(130), bottom: kroner(70), priceType: PriceType.Latest },
  marketDepth: { bids: [], asks: [] },
  quantity: 25,
  price: kroner(95),
  accountName: 'Frie midler',
  accountValue: kroner(5000),
  accountIdentifier: { publicId: 'savings' },
  settlementAccountIdentifier: { publicId: 'cash' },
  settlementAccountName: 'Afkast',
  settlementAccountBalance: kroner(1000),
};

let gateway: FakeGateway;

beforeEach(() => {
  const startSign = () => of({ type: 'completed' as const, signId: 'sign', signData: '', signMetaData: {} });
  TestBed.configureTestingModule({
    providers: [provideInvestmentTesting(), provideModal(), provideApi(SIGN_API, { startSign })],
  });
  gateway = TestBed.inject(FakeGateway);
  gateway.answers = {
    [SETUP]: setup,
    [COSTS]: costs(2850),
    [VALIDATE]: { contractId: 'contract', signId: 'sign' },
    [EXECUTE]: {},
  };
});

const sent = (request: string) => gateway.requests.filter((entry) => entry.request === request);

async function open(changes: Partial<EditTradeSetup> = {}) {
  if (gateway.answers[SETUP]) gateway.answers[SETUP] = { ...setup, ...changes };
  const fixture = TestBed.createComponent(EditTradeModalComponent);
  fixture.componentRef.setInput('orderId', 'order-7');
  fixture.componentRef.setInput('securityId', 'havgus');
  await fixture.whenStable();
  const root = fixture.nativeElement as HTMLElement;
  const harness = kitHarness(fixture);
  return {
    ...harness,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    read: () => root.textContent,
    has: (selector: string) => !!root.querySelector(selector),
    async fill(id: string, text: string) {
      (harness.get(id) as HTMLInputElement).value = '';
      await harness.type(id, text);
      harness.get(id).dispatchEvent(new Event('blur'));
      await fixture.whenStable();
    },
  };
}

test('a changed order goes out whole and with its id, so that no second one is placed', async () => {
  const form = await open();
  expect(['desired-price', 'quantity'].map((id) => (form.get(id) as HTMLInputElement).value)).toEqual(['95,00', '25']);
  await form.click('next');
  expect(form.has('[data-testid=costs]')).toBe(true);
  await form.fill('quantity', '30');
  expect(form.has('[data-testid=costs]')).toBe(false);
  await form.click('next');
  expect(sent(COSTS).map(({ query }) => query['quantity'])).toEqual(['25', '30']);

  const answerLate = gateway.hold(VALIDATE);
  form.get('order').click();
  await vi.waitFor(() => expect(sent(VALIDATE)).toHaveLength(1));
  await answerLate({ contractId: 'contract', signId: 'sign' });
  await vi.waitFor(() => expect(sent(EXECUTE)).toHaveLength(1));
  expect(sent(VALIDATE)[0].body).toMatchObject({
    orderId: 'order-7',
    buySell: 'SELL',
    quantity: 30,
    price: '95',
    orderType: 'STOCK_EXCHANGE',
    custodyAccount: { publicId: 'savings' },
    account: { publicId: 'cash' },
  });
  await vi.waitFor(() => expect(form.has('[data-testid=finish]')).toBe(true));
  await form.click('finish');
  expect(form.modal.isClosed).toBe(true);
});

test('nothing goes out that the exchange or the holding can’t take', async () => {
  const form = await open({ quantity: undefined, price: undefined });
  await form.click('next');
  await form.fill('desired-price', '95');
  await form.fill('quantity', '41');
  await form.click('next');
  expect(sent(COSTS)).toHaveLength(0);
  await form.fill('quantity', '40');
  await form.click('next');
  expect(sent(COSTS)[0].query).toMatchObject({ price: '95', quantity: '40' });
});

test.each([
  ['of the order', 12.345, 100, '12,345', '12,345'],
  ['of the market', 0.05, 0.0465, '0,0499', '0,0499'],
])('the price has all the decimals %s', async (_, price, latest, typed, shown) => {
  const stockExchange = { ...setup.stockExchange!, price: kroner(latest), bottom: kroner(0.01) };
  const form = await open({ price: kroner(price), stockExchange });
  await form.fill('desired-price', typed);
  expect((form.get('desired-price') as HTMLInputElement).value).toBe(shown);
  await form.click('next');
  expect(sent(COSTS)[0].query).toMatchObject({ price: shown.replace(',', '.') });
});

test('the last day is chosen in a drawer and goes along', async () => {
  const form = await open();
  await form.click('order-date');
  const overlays = TestBed.inject(FakeOverlays);
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  const day = new Date('2031-05-06T00:00:00Z');
  await overlays.modals[0].ref.close(day);
  await form.click('next');
  await form.click('order');
  expect(sent(VALIDATE)[0].body).toMatchObject({ limitOrderDate: day.getTime() });
});

test('a screen shows what belongs to the order', async () => {
  const form = await open({ securityType: SecurityType.Bond, stockExchange: undefined, marketDepth: undefined });
  const parts = [
    'cx3-trading-custody-and-account',
    'cx3-trade-edit-latest-price',
    'cx3-investment-market-depth',
    'cx3-trade-edit-desired-price-and-quantity',
  ];
  expect(parts.filter((part) => form.has(part))).toEqual([]);
  expect((form.get('next') as HTMLButtonElement).disabled).toBe(true);
});

test('an order that can not be loaded is tried again', async () => {
  delete gateway.answers[SETUP];
  const form = await open();
  expect(form.has('[data-testid=next]')).toBe(false);
  gateway.answers[SETUP] = setup;
  await form.click('try-again');
  expect(form.has('[data-testid=next]')).toBe(true);
});

test.each<[string, Partial<EditTradeSetup>, Partial<TradeRequest>, string[]]>([
  ['through the bank', { orderType: 'LIMIT' }, { price: '95', minQuantity: null }, ['desired-price', 'order-date']],
  [
    'for what can be traded at once',
    { orderType: 'STOCK_EXCHANGE', stockExchangeType: StockExchangeType.FillAndKill, minQuantity: 12 },
    { price: '95' },
    ['desired-price'],
  ],
  ['at the price of the market', { orderType: 'MARKET', price: undefined }, { price: '100' }, []],
])('an order %s stays one', async (_, kind, sentToo, fields) => {
  const form = await open(kind);
  expect(['desired-price', 'order-date'].filter((id) => form.has(`[data-testid=${id}]`))).toEqual(fields);
  await form.fill('quantity', '30');
  await form.click('next');
  await form.click('order');
  const { price: _price, ...sentAsItWas } = kind;
  expect(sent(VALIDATE)[0].body).toMatchObject({ ...sentAsItWas, ...sentToo, quantity: 30 });
});

test.each([
  ['before the signature', VALIDATE, 'trade-edit.gone.title'],
  ['after it', EXECUTE, 'trade-edit.unknown.title'],
])('an order that is gone %s is not offered again', async (_, request, title) => {
  gateway.answers[request] = new Response(null, { status: 404 });
  const form = await open();
  await form.click('next');
  await form.click('order');
  await vi.waitFor(() => expect(form.has('[data-testid=finish]')).toBe(true));
  expect(form.has('[data-testid=order]')).toBe(false);
  expect(form.read()).toContain(title);
  expect(TestBed.inject(FakeOverlays).toasts).toEqual([]);
});
