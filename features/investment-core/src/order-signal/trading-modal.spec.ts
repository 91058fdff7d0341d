/*
 * Tests the trading form from opening to receipt, with a fake gateway, fake overlays and a mocked
 * signature. Each test first calls `configure()`, then changes the prepared answers if it needs
 * to, and opens the form, which asks for the setup right away. Helpers press buttons, emit events
 * of child components and close drawers. The checks look at the recorded requests, the overlays
 * and the visible elements. The amounts come from the `fields` spy and not from typing.
 */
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
/**
 * Decides what the amount fields report when the customer continues. Tests change its return value
 * to enter other amounts.
 */
let fields: MockInstance<AmountFlowsComponent['getCurrentData']>;
let gateway: FakeGateway;
let overlays: FakeOverlays;

/**
 * Must run before the form is created. The toggles can block the feature, and `savings` is the
 * custody account selected on the previous page.
 */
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
  // Set here, so that a test can replace or delete single answers before it opens the form.
  gateway.answers = orderAnswers();
}

beforeEach(() => {
  // `mockReset` also removes the return value, so the successful signature has to be set again for
  // each test.
  startSign.mockReset().mockReturnValue(of(signed));
  refreshTokenBeforeCall.mockReset();
  // The fields have their own tests.
  vi.spyOn(AmountFlowsComponent.prototype, 'validate').mockReturnValue(true);
  // Only a quantity, as for an order at the market price. Tests with a price of their own return
  // more.
  fields = vi.spyOn(AmountFlowsComponent.prototype, 'getCurrentData').mockReturnValue({ quantity: 4 });
});

const sent = (request: string) => gateway.requests.filter((entry) => entry.request === request);
/**
 * Reads the first check of the order, and fails if none was sent.
 */
const sentTrade = () => sent(VALIDATE)[0].body as TradeRequest;
/**
 * Counts all alerts since the start, including answered ones, so the second question of a test is
 * `alert(2)`. Returns the newest.
 */
const alert = async (count: number) => {
  await vi.waitFor(() => expect(overlays.alerts).toHaveLength(count));
  return overlays.alerts.at(-1)!;
};

async function open() {
  const fixture = TestBed.createComponent(TradingModalComponent);
  fixture.componentRef.setInput('securityId', 'havgus');
  await fixture.whenStable();
  const root = fixture.nativeElement as HTMLElement;
  // Searches on each call, because the child components only exist after the setup has been loaded
  // and accepted.
  const part = <T>(type: new () => T) => fixture.debugElement.query(By.directive(type)).componentInstance as T;
  return {
    ...kitHarness(fixture),
    root,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    has: (id: string) => !!root.querySelector(`[data-testid="${id}"]`),
    // Reports a changed field as the real fields do, which removes the costs.
    async edit() {
      part(AmountFlowsComponent).fieldChange.emit();
      await fixture.whenStable();
    },
    // Emits the order type first, and the exchange order type only if one is given.
    async choose(tradeType: TradeType, type?: StockExchangeType) {
      part(TradeTypeSelectorComponent).selectedTradeTypeChange.emit(tradeType);
      if (type) part(TradeTypeSelectorComponent).selectedStockExchangeTypeChange.emit(type);
      await fixture.whenStable();
    },
    async closeDrawer(result: unknown) {
      // The newest entry can still be an earlier drawer that is already closed, so this waits
      // until the last one is open.
      await vi.waitFor(() => expect(overlays.modals.at(-1)?.ref.isClosed).toBe(false));
      await overlays.modals.at(-1)!.ref.close(result);
      await fixture.whenStable();
    },
  };
}

/** Opens the form, and sends the order. */
async function sendOrder() {
  // The first press fetches the costs, and the second one sends the order.
  const form = await open();
  await form.click('next');
  await form.click('order');
  return form;
}

test('an order is signed and executed once, even if the customer presses twice', async () => {
  configure();
  const form = await open();
  // Opening refreshes the token once, and the loading overlay is gone when the form is ready.
  expect([refreshTokenBeforeCall.mock.calls.length, overlays.loading]).toEqual([1, false]);
  expect(sent(SETUP)[0].query).toEqual({ publicId: 'savings' });
  // While the order is unfinished, closing gives a warning to confirm. After the receipt, the same
  // call at the end of this test gives true.
  expect(await form.modal.dismiss()).toMatchObject({ icon: { name: 'information', themeColor: 'warning' } });
  await form.click('next');
  // The accounts are those that the form selected itself: `savings` from the previous page with
  // its cash account `salary`.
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
  // Both presses come before any answer can arrive, so the second one meets an order that is still
  // being sent.
  order.click();
  order.click();
  await vi.waitFor(() => expect(form.has('finish')).toBe(true));
  expect([VALIDATE, EXECUTE].map((request) => sent(request).length)).toEqual([1, 1]);
  // The costs shown to the customer, 429 kroner, are sent with the trade.
  expect(sentTrade()).toMatchObject({ price: '100', priceType: null, minQuantity: null, tradeCostAmount: kroner(429) });
  expect(await form.modal.dismiss()).toBe(true);
});

test('a blocked feature shows its notice and loads nothing', async () => {
  configure({ 'tmq.investment.trading': { blocking: true, title: 'Closed', message: '' } });
  const form = await open();
  // The one modal is the notice about the blocked feature.
  expect([overlays.modals.length, overlays.loading]).toEqual([1, false]);
  await form.closeDrawer(undefined);
  // Closing the notice must not continue to the form.
  expect(sent(SETUP)).toHaveLength(0);
  expect(form.root.querySelector('cx3-trade-not-possible')).not.toBeNull();
  // There is no order to lose, so closing needs no confirmation.
  expect(await form.modal.dismiss()).toBe(true);
});

test.each([true, false])('the form opens only if the customer accepts the trading agreement: %s', async (yes) => {
  configure();
  gateway.answers[SETUP] = { data: setup, showAcceptTradingAgreement: true };
  const form = await open();
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  // The drawer gives its result through this callback, so the test calls it directly with the
  // customer's answer.
  const { callback } = overlays.modals[0].config.componentProps as { callback(isAccepted: boolean): void };
  callback(yes);
  await vi.waitFor(() => expect(form.has('next')).toBe(yes));
  // The setup came with the question, so accepting must not load it a second time.
  expect(sent(SETUP)).toHaveLength(1);
});

test("shows an error if the setup can't be loaded, and hides the loading overlay", async () => {
  configure();
  // A request without a prepared answer fails in the fake gateway.
  delete gateway.answers[SETUP];
  const form = await open();
  expect([overlays.toasts.length, overlays.loading, form.has('next')]).toEqual([1, false, false]);
  expect(await form.modal.dismiss()).toBe(true);
});

test('a limit order is sent without a minimum quantity', async () => {
  configure();
  // The fields report a minimum of 2 on purpose. It must not reach the bank for a limit order, so
  // the trade has null instead.
  fields.mockReturnValue({ quantity: 4, desiredPrice: 90, minQuantity: 2 });
  const form = await open();
  await form.choose('LIMIT');
  await form.click('next');
  await form.click('order');
  expect(sentTrade()).toMatchObject({ orderType: 'LIMIT', price: '90', minQuantity: null });
});

test('a "fill and kill" order is sent with its minimum quantity', async () => {
  configure();
  fields.mockReturnValue({ quantity: 4, desiredPrice: 90, minQuantity: 2 });
  const form = await open();
  // The amounts are the same as in the limit test, so only the chosen type explains why the
  // minimum of 2 is sent here.
  await form.choose('STOCK_EXCHANGE', StockExchangeType.FillAndKill);
  await form.click('next');
  await form.click('order');
  expect(sentTrade()).toMatchObject({ stockExchangeType: 'FILL_AND_KILL', price: '90', minQuantity: 2 });
});

test('the costs always belong to the present values of the order', async () => {
  configure();
  const form = await open();
  // Continuing with a quantity of 0 must not ask for costs.
  fields.mockReturnValue({ quantity: 0 });
  await form.click('next');
  expect(sent(COSTS)).toHaveLength(0);

  fields.mockReturnValue({ quantity: 4 });
  // Keeps back the first answer, so that it can arrive after a newer one.
  const answerLate = gateway.hold(COSTS);
  form.get('next').click();
  await vi.waitFor(() => expect(sent(COSTS)).toHaveLength(1));
  // The change makes the first request outdated, and the next press sends a second one that is
  // answered with 429 at once.
  await form.edit();
  await form.click('next');
  // The late answer of 1 belongs to the values before the change. If it were used, the trade below
  // would carry 1 instead of 429.
  await answerLate(costs(1));
  await form.click('order');
  expect(sentTrade().tradeCostAmount).toEqual(kroner(429));
});

test('another custody account selects its own cash account, and removes the costs', async () => {
  configure();
  const form = await open();
  await form.click('next');
  await form.click('custody-account');
  await form.closeDrawer(setup.custodyAccounts[1]);
  // The customer chose only the custody account, and its own cash account followed.
  expect(form.text('trading-account')).toContain('pension-cash');
  // Without costs there is no button to send the order, so the customer has to continue again.
  expect(form.has('order')).toBe(false);

  await form.click('next');
  await form.click('trading-account');
  // The second cash account of the same custody account is not the default, which shows that the
  // customer's choice counts.
  await form.closeDrawer(setup.custodyAccounts[1].accounts[1]);
  expect(form.has('order')).toBe(false);
  await form.click('next');
  // One request for each press of the button, and each has the cash account selected at that time.
  expect(sent(COSTS).map(({ query }) => query['account'])).toEqual(['salary', 'pension-cash', 'pension-gains']);
});

test('a purchase needs trading access for each selected custody account', async () => {
  configure();
  const form = await open();
  // Set after opening, so access for `savings` was granted and only the next account is refused.
  gateway.answers[ACCESS] = { message: 'No attempts left' };
  await form.click('custody-account');
  await form.closeDrawer(setup.custodyAccounts[1]);
  expect(sent(ACCESS).map(({ query }) => query['publicId'])).toEqual(['savings', 'pension']);
  // The refused account isn't selected, and the form keeps the earlier one.
  expect(form.text('custody-account')).toContain('savings');

  // A form that is opened while access is refused doesn't show its fields at all.
  expect((await open()).has('next')).toBe(false);
});

test("the order can be sent even if the costs can't be loaded", async () => {
  configure();
  // The costs are information for the customer. If they fail to load, the button to send still
  // appears, and no error is shown.
  delete gateway.answers[COSTS];
  await sendOrder();
  await vi.waitFor(() => expect(sent(EXECUTE)).toHaveLength(1));
  expect(overlays.toasts).toHaveLength(0);
});

// The last value is the number of executions: a new price found by the check stops the order
// before any, while one found by the execution comes after the first.
test.each([
  ['before the signature', VALIDATE, 0],
  ['after it', EXECUTE, 1],
])(
  'if the customer declines a new price %s, the order ends without further questions',
  async (_, request, executions) => {
    configure();
    // The answer has two messages. After a no to the price, the second one must not be asked, so
    // the number of alerts stays 1.
    gateway.answers[request] = conflict('WARN', newPrice, { text: 'Outside your profile' });
    const form = await sendOrder();
    (await alert(1)).answer(false);
    // The button can be pressed again, so the form is no longer busy.
    await vi.waitFor(() => expect((form.get('order') as HTMLButtonElement).disabled).toBe(false));
    expect([overlays.alerts.length, sent(PREPARE).length, sent(EXECUTE).length]).toEqual([1, 0, executions]);
  },
);

test('the customer can accept warnings before and after the signature', async () => {
  configure();
  gateway.answers[VALIDATE] = conflict('WARN', { text: 'Outside your profile' });
  gateway.answers[EXECUTE] = conflict('WARN', newPrice);
  const form = await sendOrder();
  (await alert(1)).answer(true);
  const priceAlert = await alert(2);
  // Changed before the customer accepts, because the repeated execution would otherwise get the
  // same conflict and ask again.
  gateway.answers[EXECUTE] = {};
  priceAlert.answer(true);
  await vi.waitFor(() => expect(form.has('finish')).toBe(true));
  // Accepting the warnings of the check sends the trade once more as a preparation, together with
  // the consent to a new price.
  expect(sent(PREPARE)[0].body).toMatchObject({ newPriceAccepted: true, trade: { quantity: 4 } });
  // The execution is repeated after the new price is accepted, but the customer signs only once.
  expect([sent(EXECUTE).length, startSign.mock.calls.length]).toEqual([2, 1]);
});

test.each(['INFO', 'WARN'])(
  'notices (%s) in successful answers neither stop nor repeat the order',
  async (severity) => {
    configure();
    const notice = { severity, messages: [{ text: 'Closes early today' }] };
    // The answer has the ids for signing as well as messages, so it is a success and not a
    // question.
    gateway.answers[VALIDATE] = { contractId: 'contract', signId: 'sign', ...notice };
    gateway.answers[EXECUTE] = notice;
    const form = await sendOrder();
    await vi.waitFor(() => expect(form.has('finish')).toBe(true));
    expect(form.root.textContent).toContain('investment.trading.receipt.done.title');
    // No alert, no preparation and a single execution: the messages are not treated as warnings to
    // accept.
    expect([overlays.alerts.length, sent(PREPARE).length, sent(EXECUTE).length]).toEqual([0, 0, 1]);
  },
);

// These answers come after the signature, when the order may already have been carried out. A
// receipt with an unknown outcome is shown for each of them.
test.each([
  ['is lost', new Response(null, { status: 502 })],
  ['is a conflict without a reason', Response.json({}, { status: 409 })],
  ['is successful but reports an error', { severity: 'ERROR', messages: [{ text: 'No trading today' }] }],
])('the outcome is unknown if the last answer %s', async (_, answer) => {
  configure();
  gateway.answers[EXECUTE] = answer;
  const form = await sendOrder();
  await vi.waitFor(() => expect(form.has('finish')).toBe(true));
  expect(form.root.textContent).toContain('investment.trading.receipt.unknown.title');
  // The button to send must be gone, since a second press could place the same order twice.
  expect([form.has('order'), overlays.toasts.length]).toEqual([false, 0]);
});

const signError: SignResult = { type: 'error', signId: 'sign', errorCode: 3, errorMessage: 'no' };
// Each case is a function, because the gateway only exists after `configure()`. The last value
// lists the messages the customer sees, and what isn't listed counts as 0.
test.each<[string, () => void, { alerts?: number; toasts?: number; executions?: number }]>([
  ['refused', () => (gateway.answers[VALIDATE] = conflict('ERROR', { text: 'No trading today' })), { alerts: 1 }],
  ['not checked', () => delete gateway.answers[VALIDATE], { toasts: 1 }],
  ['not signed by the customer', () => startSign.mockReturnValue(of({ type: 'canceled', signId: 'sign' })), {}],
  ['not signed because of an error', () => startSign.mockReturnValue(of(signError)), { toasts: 1 }],
])(
  'an order that is %s ends, and can be sent again',
  async (_, arrange, { alerts = 0, toasts = 0, executions = 0 }) => {
    configure();
    arrange();
    const form = await sendOrder();
    // Only a refusal by the bank gives an alert, and it must be answered before the form is free
    // again.
    if (alerts) (await alert(alerts)).answer(true);
    await vi.waitFor(() => expect((form.get('order') as HTMLButtonElement).disabled).toBe(false));
    expect([overlays.toasts.length, overlays.alerts.length]).toEqual([toasts, alerts]);
    // None of these orders got a valid signature, so nothing may be executed.
    expect([sent(PREPARE).length, sent(EXECUTE).length]).toEqual([0, executions]);
  },
);
