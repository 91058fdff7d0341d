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

const SETUP = 'GET cvx/investment/trade-setup/edit/havgus/order-7';

const setup: EditTradeSetup = {
  securityId: 'havgus',
  securityName: 'Havgus Rederi',
  isin: 'DK0010',
  securityType: 'share',
  buySell: 'SELL',
  disposableQuantity: 40,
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

/** The bank tells in texts alone what the order stands at. */
const order = {
  typeText: 'Salg til limit på børsen',
  amountText: '25 stk.',
  priceText: 'Limit 95,00 DKK',
} as OngoingTrade;
const lastDay = new Date('2031-05-06T00:00:00Z');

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

async function open(changes: Partial<EditTradeSetup> = {}, texts: Partial<OngoingTrade> = {}) {
  if (gateway.answers[SETUP]) gateway.answers[SETUP] = { ...setup, ...changes };
  const fixture = TestBed.createComponent(EditTradeModalComponent);
  fixture.componentRef.setInput('orderId', 'order-7');
  fixture.componentRef.setInput('securityId', 'havgus');
  fixture.componentRef.setInput('ongoingTrade', { ...order, ...texts });
  await fixture.whenStable();
  const root = fixture.nativeElement as HTMLElement;
  const harness = kitHarness(fixture);
  const fill = async (id: string, text: string) => {
    (harness.get(id) as HTMLInputElement).value = '';
    await harness.type(id, text);
    harness.get(id).dispatchEvent(new Event('blur'));
    await fixture.whenStable();
  };
  const chooseType = async (value = StockExchangeType.Standard) => {
    harness.get('stock-exchange-type').dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
    await fixture.whenStable();
  };
  const chooseDay = async () => {
    await harness.click('order-date');
    const { modals } = TestBed.inject(FakeOverlays);
    await vi.waitFor(() => expect(modals).toHaveLength(1));
    await modals[0].ref.close(lastDay);
    await fixture.whenStable();
  };
  return {
    ...harness,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    read: () => root.textContent,
    has: (selector: string) => !!root.querySelector(selector),
    values: () => ['desired-price', 'quantity'].map((id) => (harness.get(id) as HTMLInputElement).value),
    fill,
    chooseType,
    /** What the order stands at, and nobody has told. */
    async complete() {
      await chooseType();
      await chooseDay();
    },
  };
}

test('a changed order goes out whole and with its id, so that no second one is placed', async () => {
  const form = await open();
  expect(form.values()).toEqual(['95,00', '25']);
  await form.complete();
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

test('what nobody tells of the order is asked for before it goes out', async () => {
  const form = await open();
  await form.click('next');
  expect(form.read()).toContain('investment.trading.stock-exchange-trade.types.required');
  await form.chooseType();
  await form.click('next');
  expect(form.read()).toContain('investment.trading.set-desired-price.errors.no-date');
  expect(sent(COSTS)).toHaveLength(0);

  await form.chooseType(StockExchangeType.FillAndKill);
  await form.fill('min-quantity', '12');
  await form.click('next');
  await form.click('order');
  const [{ body }] = sent(VALIDATE);
  expect(body).toMatchObject({ stockExchangeType: 'FILL_AND_KILL', minQuantity: 12 });
  expect(body).not.toHaveProperty('limitOrderDate');
});

test.each<[string, Partial<OngoingTrade>, string[]]>([
  ['of thousands', { amountText: 'nom. 10.000', priceText: '101,125' }, ['101,125', '10.000']],
  ['in kroner', { amountText: '10.000 kr.', priceText: null }, ['', '']],
  ['with two numbers', { amountText: '25 stk., 10 handlet', priceText: '95,00 til 96,00' }, ['', '']],
  ['in another language', { amountText: '10,000 pcs.', priceText: '1,095.50' }, ['', '']],
])('the form begins with what the order surely says, be it %s', async (_, texts, values) => {
  const form = await open({}, texts);
  expect(form.values()).toEqual(values);
});

test('nothing goes out that the exchange or the holding can’t take', async () => {
  const form = await open();
  await form.complete();
  await form.fill('quantity', '41');
  await form.click('next');
  expect(sent(COSTS)).toHaveLength(0);
  await form.fill('quantity', '40');
  await form.click('next');
  expect(sent(COSTS)[0].query).toMatchObject({ price: '95', quantity: '40' });
});

test.each([
  ['of the order', '12,345', 100, '12,345', '12,345'],
  ['of the market', '0,05', 0.0465, '0,0499', '0,0499'],
])('the price has all the decimals %s', async (_, priceText, latest, typed, shown) => {
  const stockExchange = { ...setup.stockExchange!, price: kroner(latest), bottom: kroner(0.01) };
  const form = await open({ stockExchange }, { priceText });
  await form.complete();
  await form.fill('desired-price', typed);
  expect(form.values()[0]).toBe(shown);
  await form.click('next');
  expect(sent(COSTS)[0].query).toMatchObject({ price: shown.replace(',', '.') });
});

test('a screen shows what belongs to the order', async () => {
  const form = await open({ securityType: 'bond', stockExchange: undefined, marketDepth: undefined });
  const parts = [
    'cx3-trading-custody-and-account',
    'cx3-trade-edit-latest-price',
    'cx3-investment-market-depth',
    'cx3-trade-edit-desired-price-and-quantity',
  ];
  expect(parts.filter((part) => form.has(part))).toEqual([]);
  expect((form.get('next') as HTMLButtonElement).disabled).toBe(true);
});

test.each([
  ['that can’t be traded on the exchange', { stockExchange: undefined }, 'trade-edit.fixed'],
  ['of an unknown kind of security', { securityType: 'WARRANT' }, 'trade-edit.unknown-security-type'],
])('an order %s can’t be changed, and the customer reads why', async (_, changes, reason) => {
  const form = await open(changes);
  expect(form.get('fixed').textContent.trim()).toBe(reason);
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

test.each([
  ['before the signature', VALIDATE, 'trade-edit.gone.title'],
  ['after it', EXECUTE, 'trade-edit.unknown.title'],
])('an order that is gone %s is not offered again', async (_, request, title) => {
  gateway.answers[request] = new Response(null, { status: 404 });
  const form = await open();
  await form.complete();
  await form.click('next');
  await form.click('order');
  await vi.waitFor(() => expect(form.has('[data-testid=finish]')).toBe(true));
  expect(form.has('[data-testid=order]')).toBe(false);
  expect(form.read()).toContain(title);
  expect(TestBed.inject(FakeOverlays).toasts).toEqual([]);
});
