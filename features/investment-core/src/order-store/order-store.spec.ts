/*
 * Drives the store-based order screen from opening to the final receipt, with the real reducers,
 * effects and components. Faked are the gateway, the overlays, the modal and the signing API, as
 * well as the values of the form fields. A test usually arranges the gateway's answers, opens the
 * form or sends an order through the helpers, answers the alerts in turn, and then compares the
 * requests sent with what the form shows. The answers have to be in place before the step that
 * requests them, and alerts and modals are counted from the start of the test.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { SIGN_API, type SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideModal } from '@tx-q7700/kit/testing';
import { of, throwError } from 'rxjs';
import { beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import {
  SECURITY_DETAILS_SERVICE,
  TradingAccountActions,
  TradingCustodyAccountActions,
  TradingModalActions,
  TradingSetupActions,
} from '../contract';
import { AmountFlowsComponent } from '../order-form';
import { TradeAlertsService } from '../order-flow';
import texts from '../order-flow/texts/en.json';
import { provideInvestmentTesting, useTexts } from '../testing';
import { orderStore } from './feature';
import { selectSelectedCustodyAccount, selectTradeRequest, selectTradingAccountsOfCustodyAccount } from './index';
import { selectTradingSetup, selectTradingSignState } from './order.selectors';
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
import { TradingAccountPickerComponent } from './trading-account-picker.component';
import { TradingContainerComponent } from './trading-container.component';

/**
 * Shared by all tests, so its calls and return value are reset before each one.
 */
const startSign = vi.fn();
/**
 * Tests change the return value of this spy to simulate other entries in the form.
 */
let fields: MockInstance<AmountFlowsComponent['getCurrentData']>;
let gateway: FakeGateway;
let overlays: FakeOverlays;
let store: Store;

beforeEach(() => {
  // By default the customer signs. The reset matters because some tests expect an exact number of
  // calls.
  startSign.mockReset().mockReturnValue(of(signed));
  // The fields have their own tests.
  vi.spyOn(AmountFlowsComponent.prototype, 'validate').mockReturnValue(true);
  // The quantity 4 is behind the totals in the tests below, such as 4 × 101,50 = 406,00. Setting
  // it again here also undoes the 5 that one test uses.
  fields = vi.spyOn(AmountFlowsComponent.prototype, 'getCurrentData').mockReturnValue({ quantity: 4, minQuantity: 3 });
  // Reducers and effects come from `orderStore`, so an effect missing there makes these tests
  // fail.
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting(),
      provideModal(),
      provideApi(SIGN_API, { startSign }),
      provideStore(orderStore.slices),
      provideEffects(...orderStore.effects!),
      { provide: SECURITY_DETAILS_SERVICE, useValue: { selectedCustodyAccount$: of('savings') } },
    ],
  });
  gateway = TestBed.inject(FakeGateway);
  overlays = TestBed.inject(FakeOverlays);
  store = TestBed.inject(Store);
  // Assigned anew for each test, as many tests replace or delete entries.
  gateway.answers = orderAnswers();
  useTexts(texts);
});

/**
 * The requests in the order they were sent, so `[0]` is the first one of its kind.
 */
const sent = (request: string) => gateway.requests.filter((entry) => entry.request === request);
/**
 * Gives the value at the time of the call, so it has to be called again after a dispatch, or
 * inside `waitFor`.
 */
const read = <T>(selector: (state: object) => T) => store.selectSignal(selector)();
const openOrder = () => store.dispatch(TradingModalActions.openTradingModal({ securityId: 'havgus', flowType: 'BUY' }));
/**
 * Answered alerts stay in the list, so the count is the total since the test began: the second
 * alert is awaited with 2, even though the first has been closed. Returns the title of the latest.
 */
const alertTitle = async (count: number) => {
  await vi.waitFor(() => expect(overlays.alerts).toHaveLength(count));
  return overlays.alerts.at(-1)!.config.title;
};

/**
 * The fake overlays record the modal without rendering it, so the component is created by hand.
 * Waiting for the modal first makes sure that the setup is in the store by then.
 */
async function openForm() {
  openOrder();
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  const fixture = TestBed.createComponent(TradingContainerComponent);
  await fixture.whenStable();
  return {
    ...kitHarness(fixture),
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    has: (id: string) => !!(fixture.nativeElement as HTMLElement).querySelector(`[data-testid="${id}"]`),
    // The pattern also matches non-breaking spaces, so an amount can be compared with a plain
    // space before its currency.
    read: () => (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' '),
    // Emits the change event directly, because the values of the fields are mocked and typing
    // would not alter them.
    async editField() {
      const form = fixture.debugElement.query(By.directive(AmountFlowsComponent));
      (form.componentInstance as AmountFlowsComponent).fieldChange.emit();
      await fixture.whenStable();
    },
  };
}

/** Opens the form, and sends the order. */
async function sendOrder() {
  // The first click loads the costs and makes the `order` button appear, which the second click
  // needs. The order may still be waiting for an alert when this returns.
  const form = await openForm();
  await form.click('next');
  await form.click('order');
  return form;
}

test('an order is checked, signed and executed once', async () => {
  const form = await openForm();
  await form.click('next');
  // `toEqual` rejects additional parameters, so the minimum quantity of 3 is not part of the costs
  // request. Price and quantity are text here, while the order below has the quantity as a number.
  expect(sent(COSTS)[0].query).toEqual({
    securityId: 'havgus',
    account: 'salary',
    custodyAccount: 'savings',
    tradeType: 'IMMEDIATE',
    buySell: 'BUY',
    price: '100',
    quantity: '4',
  });
  await form.click('order');
  // The 429 kroner come from the costs request of the step before, and travel with the order.
  expect(sent(VALIDATE)[0].body).toMatchObject({
    buySell: 'BUY',
    securityName: 'Havgus Rederi',
    quantity: 4,
    minQuantity: 3,
    price: '100',
    custodyAccount: { publicId: 'savings' },
    custodyAccountName: 'savings',
    account: { publicId: 'salary' },
    accountName: 'salary',
    orderType: 'IMMEDIATE',
    tradeCostAmount: kroner(429),
  });
  // The id `sign` belongs to the first validation. An order that is prepared again gets
  // `sign-again` instead.
  expect(startSign).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ signId: 'sign' }));
  await vi.waitFor(() => expect(form.has('finish')).toBe(true));
  expect(form.read()).toContain('Order to buy 4 pcs. of Havgus Rederi at the current price');
  expect(sent(EXECUTE)).toHaveLength(1);
  // A finished order can't be sent again from the same form, and its modal may be closed.
  expect(form.has('order')).toBe(false);
  expect(await form.modal.dismiss()).toBe(true);
});

test.each([
  ['missing', undefined],
  ['unknown', { amount: null, currencyCode: 'DKK' }],
])('a market order without a price (%s) is sent with an empty price', async (_, price) => {
  // Without `immediate` the form falls back to the market order, as the order type below shows. A
  // missing price and one with a null amount must give the same empty text.
  const tradeTypes = { ...setup.tradeTypes, immediate: undefined, market: { price } };
  gateway.answers[SETUP] = { data: { ...setup, tradeTypes } };
  await sendOrder();
  expect([sent(COSTS)[0].query['price'], sent(VALIDATE)[0].body]).toEqual([
    '',
    expect.objectContaining({ orderType: 'MARKET', price: '', quantity: 4 }),
  ]);
});

test('an order for an unknown type of security is possible, and contains all ids unchanged', async () => {
  const [savings] = setup.custodyAccounts;
  // The ids are a number and an object with a further field, so converting them to text or sending
  // just the `publicId` would fail the test.
  const account = { accountIdentifier: { publicId: 8, regNo: 417 }, defaultSelected: true };
  const custodyAccount = { ...savings, ...account, accountName: null, accounts: [account] };
  const securityDetails = { ...setup.securityDetails, type: 'Warrant', name: null };
  gateway.answers[SETUP] = { data: { ...setup, securityDetails, custodyAccounts: [custodyAccount] } };
  await sendOrder();
  const { accountIdentifier } = account;
  expect(sent(VALIDATE)[0].body).toMatchObject({
    securityType: 'Warrant',
    custodyAccount: accountIdentifier,
    account: accountIdentifier,
  });
});

test("shows an error if the setup can't be read, or the bank's message if there is one", async () => {
  // The bank's message replaces the general error. Title and text are joined by an empty line.
  gateway.answers[SETUP] = { data: null, message: { id: 'closed', title: 'Closed', text: 'No trading today' } };
  openOrder();
  await alertTitle(1);
  expect(overlays.alerts[0]!.config.message).toBe('Closed\n\nNo trading today');
  overlays.alerts[0]!.answer(true);
  // Without the type, the unit of the quantity is unknown.
  gateway.answers[SETUP] = { data: { ...setup, securityDetails: { ...setup.securityDetails, type: null } } };
  openOrder();
  // This count covers the whole test: one toast for the second attempt, and none for the first,
  // which had the bank's message.
  await vi.waitFor(() => expect(overlays.toasts).toHaveLength(1));
  expect(overlays.modals).toHaveLength(0);
});

test('the form opens for a purchase only with trading access, and for a sale always', async () => {
  gateway.answers[ACCESS] = { data: { tradeAccess: false, tradingClassCode: '7', tradingClassName: 'Shares' } };
  openOrder();
  // The title appears as its key, because the texts loaded in `beforeEach` are those of
  // `order-flow` alone.
  expect(await alertTitle(1)).toBe('trading-access.no-access.get-access.header');
  overlays.alerts[0].answer(false);
  // The test expects that nothing more opens, and there is no event to wait for. A zero timeout
  // lets the pending promises finish first, since `waitFor` would succeed at once.
  await new Promise((resolve) => setTimeout(resolve));
  expect(sent(ACCESS)[0].query).toEqual({ publicId: 'savings', securityId: 'havgus' });
  expect([overlays.modals.length, overlays.toasts.length, overlays.loading]).toEqual([0, 0, false]);

  // The flow type is part of the request, so the sale needs an answer of its own. Access is still
  // refused at this point.
  gateway.answers[SETUP.replace('BUY', 'SELL')] = { data: setup };
  store.dispatch(TradingModalActions.openTradingModal({ securityId: 'havgus', flowType: 'SELL' }));
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  // The single access request is that of the purchase above, so the sale has sent none.
  expect(sent(ACCESS)).toHaveLength(1);
});

test('the customer must accept a new price and a warning one after the other, before the order is prepared again', async () => {
  // One answer carries two messages, and each needs its own consent.
  gateway.answers[VALIDATE] = conflict('WARN', newPrice, { text: 'Outside your profile' });
  const form = await sendOrder();
  expect(await alertTitle(1)).toBe('The price has changed');
  // 4 pcs. × 101,50 = 406,00. The alert text is compared as it is, so the non-breaking space
  // before the currency counts.
  expect(overlays.alerts[0].config.message).toContain('100,00 to 101,50. The total for 4 pcs. is now 406,00\u00a0DKK');
  overlays.alerts[0].answer(true);
  expect(await alertTitle(2)).toBe('Before you trade');
  expect(overlays.alerts[1].config.message).toBe('Outside your profile\n\nDo you want to continue?');
  // Accepting the price alone must not prepare the order while the warning is open.
  expect(sent(PREPARE)).toHaveLength(0);
  overlays.alerts[1].answer(true);
  await vi.waitFor(() => expect(sent(EXECUTE)).toHaveLength(1));
  expect(sent(PREPARE)[0].body).toMatchObject({ newPriceAccepted: true, trade: { quantity: 4 } });
  // The customer signs once, and signs the order with the new price: the id is that of the second
  // preparation, not of the first validation.
  expect(startSign).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ signId: 'sign-again' }));
  await vi.waitFor(() => expect(form.has('finish')).toBe(true));
  // The total with costs was calculated with the old price.
  expect(form.read()).toMatch(/New price\s?101,50\sDKK\s?Market value\s?406,00\sDKK/);
  expect(form.read()).not.toContain('429');
});

// The columns after the name are the message, the expected `newPriceAccepted` and the total on the
// receipt. Without a new price the total with costs stays at 429,00. With a price of 102 it
// becomes 4 × 102 = 408,00.
test.each([
  ['does not accept a new price', { text: 'Outside your profile' }, false, '429,00'],
  [
    'with a new price accepts this price',
    { text: 'The price is 102 now', priceChanged: true, price: kroner(102) },
    true,
    '408,00',
  ],
])('accepting a warning %s', async (_, message, newPriceAccepted, total) => {
  gateway.answers[VALIDATE] = conflict('WARN', message);
  const form = await sendOrder();
  expect(await alertTitle(1)).toBe('Before you trade');
  expect(overlays.alerts[0].config.message).toContain(message.text);
  // A single consent is enough here, even where the warning brings a new price with it.
  overlays.alerts[0].answer(true);
  await vi.waitFor(() => expect(form.has('finish')).toBe(true));
  expect(sent(PREPARE)[0].body).toMatchObject({ newPriceAccepted });
  expect(form.read()).toContain(total);
});

test('if the price changes after the signature, the customer must accept it but not sign again', async () => {
  gateway.answers[EXECUTE] = conflict('WARN', newPrice);
  const form = await sendOrder();
  await alertTitle(1);
  // Has to be changed before the alert is answered, because the answer triggers the second
  // execution.
  gateway.answers[EXECUTE] = {};
  overlays.alerts[0].answer(true);
  await vi.waitFor(() => expect(form.has('finish')).toBe(true));
  // Two executions, but one signature.
  expect([sent(EXECUTE).length, startSign.mock.calls.length]).toEqual([2, 1]);
});

/**
 * Unlike a `WARN`, which the customer may accept, an `ERROR` can only be acknowledged.
 */
const refusal = () => conflict('ERROR', { text: 'No trading today' });
// With both statuses the order may already have been executed, so neither counts as a refusal. A
// 400 does, as the next table shows.
test.each([
  ['is lost', 502],
  ['is 404, because the browser has sent the request twice', 404],
])('the outcome is unknown if the last answer %s', async (_, status) => {
  gateway.answers[EXECUTE] = new Response(null, { status });
  const form = await sendOrder();
  await vi.waitFor(() => expect(form.has('finish')).toBe(true));
  expect(form.read()).toContain('We don’t know whether your order has been placed');
  // The `order` button must be gone, because sending again could place the order twice. The form
  // itself reports the outcome, without a toast or an alert.
  expect([form.has('order'), overlays.toasts.length, overlays.alerts.length]).toEqual([false, 0, 0]);
  expect(await form.modal.dismiss()).toBe(true);
});

const signError: SignResult = { type: 'error', signId: 'sign', errorCode: 3, errorMessage: 'no' };
// The last column lists what the customer sees and how often the order is executed. Left out, it
// means no alert, no toast and no execution, as when the customer cancels the signature. The
// arrangements are functions, because `gateway` doesn't exist until `beforeEach` has run.
test.each<[string, () => void, { alert?: string; toast?: boolean; executions?: number }]>([
  ['refused by the bank', () => (gateway.answers[VALIDATE] = refusal()), { alert: 'The order can’t be placed' }],
  [
    'rejected with an incomplete new price',
    () => (gateway.answers[VALIDATE] = conflict('WARN', { text: '', priceChanged: true, price: kroner(102) })),
    { alert: 'The order can’t be placed' },
  ],
  ['not checked', () => delete gateway.answers[VALIDATE], { toast: true }],
  ['not signed by the customer', () => startSign.mockReturnValue(of({ type: 'canceled', signId: 'sign' })), {}],
  ['not signed because of an error', () => startSign.mockReturnValue(of(signError)), { toast: true }],
  [
    'not signed because signing is not available',
    () => startSign.mockReturnValue(throwError(() => 'none')),
    { toast: true },
  ],
  [
    'refused after the signature',
    () => (gateway.answers[EXECUTE] = new Response(null, { status: 400 })),
    { toast: true, executions: 1 },
  ],
])('an order that is %s ends, and can be sent again', async (_, arrange, { alert, toast, executions = 0 }) => {
  arrange();
  const form = await sendOrder();
  if (alert) {
    expect(await alertTitle(1)).toBe(alert);
    // There is nothing to decide, so the alert has no cancel button.
    expect(overlays.alerts[0].config.cancelBtn).toBeUndefined();
    overlays.alerts[0].answer(true);
  }
  // The toasts and executions are counted after the order has ended, as a count taken earlier
  // could miss some.
  await vi.waitFor(() => expect(read(selectTradingSignState).tradingInProgress).toBe(false));
  expect(overlays.toasts).toHaveLength(toast ? 1 : 0);
  expect(sent(EXECUTE)).toHaveLength(executions);
  expect(form.has('order')).toBe(true);
});

test('the costs always belong to the present values of the order', async () => {
  const form = await openForm();
  await form.click('next');
  await form.editField();
  expect(form.has('order')).toBe(false);

  // Holds back the answer to the next costs request until `answerLate` is called, by which time
  // newer costs are on the screen.
  const answerLate = gateway.hold(COSTS);
  form.get('next').click();
  await vi.waitFor(() => expect(sent(COSTS)).toHaveLength(2));
  form.get('next').click(); // the same values again
  fields.mockReturnValue({ quantity: 5 });
  form.get('next').click();
  await vi.waitFor(() => expect(form.has('order')).toBe(true));
  await answerLate(costs(1));
  // There were four clicks but three requests: the repeated click with the same values sends none
  // while its request is still running. The quantity 5 sends a new one.
  expect(sent(COSTS).map(({ query }) => query['quantity'])).toEqual(['4', '4', '5']);
  // The late answer of 1 krone belongs to quantity 4 and must not replace the costs for quantity
  // 5.
  expect(read(selectTradeRequest)?.tradeCostAmount).toEqual(kroner(429));

  const [, salary] = setup.custodyAccounts[0].accounts;
  // Selecting another account makes the loaded costs invalid, so the order loses its cost amount.
  store.dispatch(TradingAccountActions.setSelectedAccount({ tradingAccount: salary }));
  expect(read(selectTradeRequest)?.tradeCostAmount).toBeUndefined();
});

test('a new order starts without the values of the previous one', async () => {
  await openForm();
  const [, pension] = setup.custodyAccounts;
  // Changing the custody account also changes the accounts on offer, and selects `pension-cash`
  // from the new ones, as the request below shows.
  store.dispatch(TradingCustodyAccountActions.setSelectedCustodyAccount({ tradingCustodyAccount: pension }));
  expect(read(selectTradingAccountsOfCustodyAccount).map(({ accountName }) => accountName)).toEqual([
    'pension-cash',
    'pension-gains',
  ]);
  store.dispatch(TradingSetupActions.setSelectedTradeType({ tradeType: 'LIMIT' }));
  // The epoch is 0 in milliseconds. A check for truthiness instead of undefined would lose this
  // date.
  store.dispatch(TradingSetupActions.setSelectedTradeDate({ date: new Date(0) }));
  store.dispatch(TradingSetupActions.setSelectedTradePriceAndQuantity({ price: kroner(90), quantity: 2 }));
  expect(read(selectTradeRequest)).toMatchObject({
    price: '90',
    limitOrderDate: 0,
    account: { publicId: 'pension-cash' },
  });
  // An immediate order has no last day, so the date set for the limit order must not be sent.
  store.dispatch(TradingSetupActions.setSelectedTradeType({ tradeType: 'IMMEDIATE' }));
  store.dispatch(TradingSetupActions.setSelectedTradePriceAndQuantity({ price: kroner(100), quantity: 2 }));
  expect(read(selectTradeRequest)?.limitOrderDate).toBeUndefined();
  openOrder();
  await vi.waitFor(() => expect(read(selectSelectedCustodyAccount)?.accountName).toBe('savings'));
  // The account is selected again from the setup, but type, price and quantity of the previous
  // order are gone, so there is no request yet.
  expect(read(selectTradeRequest)).toBeNull();
});

test("shows the bank's message, then the trading agreement, then the order form", async () => {
  // A 409 whose body still has usable data: the setup is kept, and the message is shown first.
  const answer = { data: setup, message: 'Closes early', showAcceptTradingAgreement: true };
  gateway.answers[SETUP] = Response.json(answer, { status: 409 });
  openOrder();
  await alertTitle(1);
  // While the alert is open, no modal has been opened and the loading overlay is already hidden.
  expect([overlays.alerts[0].config.message, overlays.modals.length, overlays.loading]).toEqual([
    'Closes early',
    0,
    false,
  ]);
  overlays.alerts[0].answer(true);
  await vi.waitFor(() => expect(overlays.modals[0]?.config.componentProps).toEqual({ agreementType: 'TRADING' }));
  // Accepting the agreement loads the setup again, so the answer without the agreement flag must
  // be in place before the modal closes.
  gateway.answers[SETUP] = { data: setup };
  await overlays.modals[0].ref.close({ agreementAccepted: true });
  // The second modal is the order form. The agreement, though closed, still counts as the first.
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(2));
  expect(sent(SETUP)).toHaveLength(2);
});

test.each([
  ['no custody account', []],
  ['a custody account without a cash account', [{ ...setup.custodyAccounts[0], accounts: [] }]],
])('a customer with %s can contact his adviser instead of ordering', async (_, custodyAccounts) => {
  // The setup itself is valid, so the form opens, but without accounts there is nothing to order
  // with.
  gateway.answers[SETUP] = { data: { ...setup, custodyAccounts } };
  const form = await openForm();
  expect([form.has('contact-advisor'), form.has('custody-account'), form.has('next')]).toEqual([true, false, false]);
});

test("the form stays open if its options can't be loaded again", async () => {
  const form = await openForm();
  // Deleted after the form has opened, so that only the reload fails.
  delete gateway.answers[SETUP];
  store.dispatch(TradingSetupActions.reload());
  await vi.waitFor(() => expect(overlays.toasts).toHaveLength(1));
  expect([overlays.modals[0].ref.isClosed, overlays.loading, form.has('next')]).toEqual([false, false, true]);
});

test('when the exchange opens, the form loads the new order types, and tries again after an error', async () => {
  const opening = Date.parse('2027-01-05T08:00:00Z');
  // Starts 50 seconds before the opening. `setTimeout` isn't faked, so code that relies on it
  // keeps running normally.
  vi.useFakeTimers({ now: opening - 50_000, toFake: ['Date', 'setInterval', 'clearInterval'] });
  const closed = { exchangeName: 'København', marketOpen: false, marketOpeningTime: { epochMilli: opening } };
  gateway.answers[SETUP] = { data: { ...setup, tradeTypes: closed } };
  const form = await openForm();
  delete gateway.answers[SETUP];
  // Five seconds before the opening, nothing has been loaded again.
  vi.advanceTimersByTime(45_000);
  expect(sent(SETUP)).toHaveLength(1);
  // Now 15 seconds after the opening, the form asks again. This request fails, because the answer
  // was deleted above.
  vi.advanceTimersByTime(20_000);
  await vi.waitFor(() => expect(sent(SETUP)).toHaveLength(2));
  gateway.answers[SETUP] = { data: setup };
  vi.advanceTimersByTime(20_000);
  // Follows the last advance, as the faked intervals no longer fire from here on. That keeps the
  // number of requests at three.
  vi.useRealTimers();
  await vi.waitFor(() => expect(read(selectTradingSetup)?.tradeTypes?.marketOpen).toBe(true));
  await form.click('next');
  // The three are the first load, the failed one and the successful one. The failure shows no
  // toast, unlike a failed `reload` action.
  expect([sent(SETUP).length, sent(COSTS)[0]?.query['tradeType'], overlays.toasts]).toEqual([3, 'IMMEDIATE', []]);
});

test('the customer can select another account in a drawer, but not the present one', async () => {
  const [first, second] = setup.custodyAccounts[0].accounts;
  // The balances differ, so the amounts prove that each row belongs to its account.
  const accounts = [{ ...first, accountAvailableBalance: kroner(1300) }, second];
  const fixture = TestBed.createComponent(TradingAccountPickerComponent);
  fixture.componentRef.setInput('accounts', accounts);
  fixture.componentRef.setInput('selectedAccount', accounts[1]);
  await fixture.whenStable();
  const [cash, salary] = (fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('kit-item');
  expect([cash, salary].map((row) => row.querySelector('.kit-amount')!.textContent.trim())).toEqual([
    'DKK\u00a01.300,00',
    'DKK\u00a01.000,00',
  ]);
  const modal = TestBed.inject(ModalRef) as FakeModalRef;
  // The present account is clicked first, while the modal is still open, to show that this click
  // doesn't close it.
  salary.click();
  expect(modal.isClosed).toBe(false);
  cash.click();
  expect(modal.result).toEqual(accounts[0]);
});

test('the price of a bond is for 100 units of nominal value', () => {
  const alerts = TestBed.inject(TradeAlertsService);
  // 4.000 × 101,5 / 100 = 4.060. Calculated per piece, as for a share, the total would be a
  // hundred times higher.
  const { message } = alerts.getPriceChangedLabels(kroner(100), kroner(101.5), 4000, 'bond');
  expect(message).toContain('The total for nom. 4.000 is now 4.060,00\u00a0DKK');
});
