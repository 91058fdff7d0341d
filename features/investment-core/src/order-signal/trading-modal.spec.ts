import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideStore } from '@ngrx/store';
import { AUTH_API, SIGN_API, type SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideModal } from '@tx-q7700/kit/testing';
import { type Observable, of } from 'rxjs';
import { beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { SECURITY_DETAILS_SERVICE, StockExchangeType, type TradeRequest, type TradeType } from '../contract';
import { AmountFlowsComponent, TradeTypeSelectorComponent } from '../order-form';
import {
  ACCESS,
  conflict,
  COSTS,
  costs,
  EXECUTE,
  newPrice,
  orderAnswers,
  PREPARE,
  SETUP,
  setup,
  signed,
  VALIDATE,
} from '../order-flow/testing';
import { provideInvestmentTesting } from '../testing';
import { TradingModalComponent } from './trading-modal.component';

const startSign = vi.fn<() => Observable<SignResult>>();
const refreshTokenBeforeCall = vi.fn();
let fields: MockInstance<AmountFlowsComponent['getCurrentData']>;
let gateway: FakeGateway;
let overlays: FakeOverlays;

function configure(opsToggles = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting({ opsToggles }),
      provideModal(),
      provideStore({}),
      provideApi(SIGN_API, { startSign }),
      provideApi(AUTH_API, { refreshTokenBeforeCall }),
      { provide: SECURITY_DETAILS_SERVICE, useValue: { selectedCustodyAccount$: of('savings') } },
    ],
  });
  gateway = TestBed.inject(FakeGateway);
  overlays = TestBed.inject(FakeOverlays);
  gateway.answers = orderAnswers();
}

beforeEach(() => {
  startSign.mockReset().mockReturnValue(of(signed));
  refreshTokenBeforeCall.mockReset();
  // The fields have tests of their own.
  vi.spyOn(AmountFlowsComponent.prototype, 'validate').mockReturnValue(true);
  fields = vi.spyOn(AmountFlowsComponent.prototype, 'getCurrentData').mockReturnValue({ quantity: 4 });
});

const sent = (request: string) => gateway.requests.filter((entry) => entry.request === request);
const sentTrade = () => sent(VALIDATE)[0].body as TradeRequest;
const alert = async (count: number) => {
  await vi.waitFor(() => expect(overlays.alerts).toHaveLength(count));
  return overlays.alerts.at(-1)!;
};

async function open() {
  const fixture = TestBed.createComponent(TradingModalComponent);
  fixture.componentRef.setInput('securityId', 'havgus');
  await fixture.whenStable();
  const root = fixture.nativeElement as HTMLElement;
  const part = <T>(type: new () => T) => fixture.debugElement.query(By.directive(type)).componentInstance as T;
  return {
    ...kitHarness(fixture),
    root,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    has: (id: string) => !!root.querySelector(`[data-testid="${id}"]`),
    async edit() {
      part(AmountFlowsComponent).fieldChange.emit();
      await fixture.whenStable();
    },
    async choose(tradeType: TradeType, type?: StockExchangeType) {
      part(TradeTypeSelectorComponent).selectedTradeTypeChange.emit(tradeType);
      if (type) part(TradeTypeSelectorComponent).selectedStockExchangeTypeChange.emit(type);
      await fixture.whenStable();
    },
    async closeDrawer(result: unknown) {
      await vi.waitFor(() => expect(overlays.modals.at(-1)?.ref.isClosed).toBe(false));
      await overlays.modals.at(-1)!.ref.close(result);
      await fixture.whenStable();
    },
  };
}

/** Goes as far as the last press, with the order on its way. */
async function sendOrder() {
  const form = await open();
  await form.click('next');
  await form.click('order');
  return form;
}

test('an order is priced, signed and carried out once, however often the customer presses', async () => {
  configure();
  const form = await open();
  expect([refreshTokenBeforeCall.mock.calls.length, overlays.loading]).toEqual([1, false]);
  expect(sent(SETUP)[0].query).toEqual({ publicId: 'savings' });
  expect(await form.modal.dismiss()).toMatchObject({ icon: { name: 'information', themeColor: 'warning' } });
  await form.click('next');
  expect(sent(COSTS)[0].query).toEqual({
    securityId: 'havgus',
    account: 'salary',
    custodyAccount: 'savings',
    tradeType: 'IMMEDIATE',
    buySell: 'BUY',
    price: '100',
    quantity: '4',
  });
  const order = form.get('order');
  order.click();
  order.click();
  await vi.waitFor(() => expect(form.has('finish')).toBe(true));
  expect([VALIDATE, EXECUTE].map((request) => sent(request).length)).toEqual([1, 1]);
  expect(sentTrade()).toMatchObject({ price: '100', priceType: null, minQuantity: null, tradeCostAmount: kroner(429) });
  expect(await form.modal.dismiss()).toBe(true);
});

test('a closed feature shows its notice and loads nothing', async () => {
  configure({ 'tmq.investment.trading': { blocking: true, title: 'Closed', message: '' } });
  const form = await open();
  expect([overlays.modals.length, overlays.loading]).toEqual([1, false]);
  await form.closeDrawer(undefined);
  expect(sent(SETUP)).toHaveLength(0);
  expect(form.root.querySelector('cx3-trade-not-possible')).not.toBeNull();
  expect(await form.modal.dismiss()).toBe(true);
});

test.each([true, false])(
  'the customer answers with %s what he trades under, and nothing is loaded twice',
  async (yes) => {
    configure();
    gateway.answers[SETUP] = { data: setup, showAcceptTradingAgreement: true };
    const form = await open();
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
    const { callback } = overlays.modals[0].config.componentProps as { callback(isAccepted: boolean): void };
    callback(yes);
    await vi.waitFor(() => expect(form.has('next')).toBe(yes));
    expect(sent(SETUP)).toHaveLength(1);
  },
);

test('a setup that can not be loaded says so and leaves no overlay', async () => {
  configure();
  delete gateway.answers[SETUP];
  const form = await open();
  expect([overlays.toasts.length, overlays.loading, form.has('next')]).toEqual([1, false, false]);
  expect(await form.modal.dismiss()).toBe(true);
});

test('only an order that may be traded in part carries the smallest part', async () => {
  configure();
  fields.mockReturnValue({ quantity: 4, desiredPrice: 90, minQuantity: 2 });
  const form = await open();
  await form.choose('LIMIT');
  await form.click('next');
  await form.click('order');
  expect(sentTrade()).toMatchObject({ orderType: 'LIMIT', price: '90', minQuantity: null });
});

test('what can be traded at once goes out with its smallest part', async () => {
  configure();
  fields.mockReturnValue({ quantity: 4, desiredPrice: 90, minQuantity: 2 });
  const form = await open();
  await form.choose('STOCK_EXCHANGE', StockExchangeType.FillAndKill);
  await form.click('next');
  await form.click('order');
  expect(sentTrade()).toMatchObject({ stockExchangeType: 'FILL_AND_KILL', price: '90', minQuantity: 2 });
});

test('costs are those of the order as it stands', async () => {
  configure();
  const form = await open();
  fields.mockReturnValue({ quantity: 0 });
  await form.click('next');
  expect(sent(COSTS)).toHaveLength(0);

  fields.mockReturnValue({ quantity: 4 });
  const answerLate = gateway.hold(COSTS);
  form.get('next').click();
  await vi.waitFor(() => expect(sent(COSTS)).toHaveLength(1));
  await form.edit();
  await form.click('next');
  await answerLate(costs(1));
  await form.click('order');
  expect(sentTrade().tradeCostAmount).toEqual(kroner(429));
});

test('another custody account brings its own cash account, and other costs', async () => {
  configure();
  const form = await open();
  await form.click('next');
  await form.click('custody-account');
  await form.closeDrawer(setup.custodyAccounts[1]);
  expect(form.text('trading-account')).toContain('pension-cash');
  expect(form.has('order')).toBe(false);

  await form.click('next');
  await form.click('trading-account');
  await form.closeDrawer(setup.custodyAccounts[1].accounts[1]);
  expect(form.has('order')).toBe(false);
  await form.click('next');
  expect(sent(COSTS).map(({ query }) => query['account'])).toEqual(['salary', 'pension-cash', 'pension-gains']);
});

test('buying needs access from each account that the customer chooses', async () => {
  configure();
  const form = await open();
  gateway.answers[ACCESS] = { message: 'No attempts left' };
  await form.click('custody-account');
  await form.closeDrawer(setup.custodyAccounts[1]);
  expect(sent(ACCESS).map(({ query }) => query['publicId'])).toEqual(['savings', 'pension']);
  expect(form.text('custody-account')).toContain('savings');

  expect((await open()).has('next')).toBe(false);
});

test('costs that can not be had don’t stop the order', async () => {
  configure();
  delete gateway.answers[COSTS];
  await sendOrder();
  await vi.waitFor(() => expect(sent(EXECUTE)).toHaveLength(1));
  expect(overlays.toasts).toHaveLength(0);
});

test('the customer refuses a new price: no further question, and nothing is sent', async () => {
  configure();
  gateway.answers[VALIDATE] = conflict('WARN', newPrice, { text: 'Outside your profile' });
  const form = await sendOrder();
  (await alert(1)).answer(false);
  await vi.waitFor(() => expect((form.get('order') as HTMLButtonElement).disabled).toBe(false));
  expect([overlays.alerts.length, sent(PREPARE).length]).toEqual([1, 0]);
});

test('the customer accepts all that the bank warns of, before and after the signature', async () => {
  configure();
  gateway.answers[VALIDATE] = conflict('WARN', { text: 'Outside your profile' });
  gateway.answers[EXECUTE] = conflict('WARN', newPrice);
  const form = await sendOrder();
  (await alert(1)).answer(true);
  const priceAlert = await alert(2);
  gateway.answers[EXECUTE] = {};
  priceAlert.answer(true);
  await vi.waitFor(() => expect(form.has('finish')).toBe(true));
  expect(sent(PREPARE)[0].body).toMatchObject({ newPriceAccepted: true, trade: { quantity: 4 } });
  expect([sent(EXECUTE).length, startSign.mock.calls.length]).toEqual([2, 1]);
});

test('an order whose last answer is lost is neither placed nor refused', async () => {
  configure();
  gateway.answers[EXECUTE] = new Response(null, { status: 502 });
  const form = await sendOrder();
  await vi.waitFor(() => expect(form.has('finish')).toBe(true));
  expect(form.root.textContent).toContain('investment.trading.receipt.unknown.title');
  expect([form.has('order'), overlays.toasts.length]).toEqual([false, 0]);
});

const signError: SignResult = { type: 'error', signId: 'sign', errorCode: 3, errorMessage: 'no' };
test.each<[string, () => void, { alerts?: number; toasts?: number; executions?: number }]>([
  ['refused', () => (gateway.answers[VALIDATE] = conflict('ERROR', { text: 'No trading today' })), { alerts: 1 }],
  ['not checked', () => delete gateway.answers[VALIDATE], { toasts: 1 }],
  ['not signed', () => startSign.mockReturnValue(of({ type: 'canceled', signId: 'sign' })), {}],
  ['signed in vain', () => startSign.mockReturnValue(of(signError)), { toasts: 1 }],
])(
  'an order %s ends, says so, and can be tried again',
  async (_, arrange, { alerts = 0, toasts = 0, executions = 0 }) => {
    configure();
    arrange();
    const form = await sendOrder();
    if (alerts) (await alert(alerts)).answer(true);
    await vi.waitFor(() => expect((form.get('order') as HTMLButtonElement).disabled).toBe(false));
    expect([overlays.toasts.length, overlays.alerts.length]).toEqual([toasts, alerts]);
    expect([sent(PREPARE).length, sent(EXECUTE).length]).toEqual([0, executions]);
  },
);
