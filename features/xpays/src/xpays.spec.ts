/*
 * Runs the whole Google Pay feature, from the card's page to the store, effects and drawer,
 * against a fake wallet, a fake bank and fake overlays. Each test first decides what the phone has
 * in `wallet`, then calls `setUp`, and then opens the page or the drawer. The drawer is created by
 * hand after the click on the page, and both share the store of the same `TestBed`. Slow answers
 * are held back by the tests, so that they can close the drawer or change the card in between.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { FakeGateway, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { GooglePayEffects } from './provisioning/google-pay.effects';
import {
  GooglePayProvisioningStatus as Status,
  googlePayReducer,
  GooglePaySelectors,
} from './provisioning/google-pay.store';
import { GooglePayTokenRules } from './provisioning/token-rules';
import { GooglePayButtonComponent } from './screens/google-pay-button.component';
import { GooglePayDrawerComponent } from './screens/google-pay-drawer.component';
import { GooglePayErrorModalComponent } from './screens/google-pay-error-modal.component';
import { GooglePayReceiptModalComponent } from './screens/google-pay-receipt-modal.component';
import en from './texts/en.json';
import type { PushTokenizeRequest, WalletToken } from './wallet/google-wallet';
import { MockXpaysPlugin } from './wallet/mock-xpays-plugin';
import { TapAndPayErrorCode } from './wallet/tap-and-pay';
import { XpaysService } from './wallet/xpays.service';
import { type PaymentCard, XpaysComponent } from './xpays.component';

/**
 * The keys have no slash before the path, although the service's own paths start with one.
 */
const PREPARE = 'POST cvx/micro/paymentcards/xpayprovisioning';
const REMOVE = 'POST cvx/micro/paymentcards/removeprovisioneddevice/googlepay';
const tablet = { deviceName: 'Tablet' };
/**
 * The last digits start with zeros on purpose of the checks below: as a number they are 42, and
 * they must become '0042' again to match a token.
 */
const card: PaymentCard = {
  id: 'card-1',
  maskedPanNumber: '•••• •••• •••• 0042',
  cardProductName: 'Visa Basis',
  bankName: 'Mirenta',
  cardNetworkGoogle: 'CARD_NETWORK_VISA',
  tokenServiceProviderGoogle: 'TOKEN_PROVIDER_VISA',
  googleProvisionedDevices: [tablet],
};

/** The phone's wallet. Null for a device without one. */
let wallet: MockXpaysPlugin | null;

// `setUp` writes to the real window, which `TestBed` doesn't reset, so the next test would
// otherwise still find the bridge.
afterEach(() => void Reflect.deleteProperty(window, 'Capacitor'));

/**
 * Reads `wallet` to choose the platform and the plugin, so a test must change `wallet` before this
 * call.
 */
function setUp({ mockEnabled = false, isToggleOn = true } = {}) {
  Object.assign(window, { Capacitor: { isPluginAvailable: (name: string) => name === 'Xpays' && !!wallet } });
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting({ platforms: wallet ? ['hybrid', 'android'] : ['desktop'] }),
      provideSdkTesting({
        staticProps: { mockEnabled, nativePlugins: { Xpays: wallet } as never },
        toggles: { 'cad.remove-provisioned-device-google': isToggleOn },
      }),
      provideModal(),
      provideStore({ googlePay: googlePayReducer }),
      provideEffects(GooglePayEffects),
    ],
  });
  // The tests find buttons by their English labels, such as "Remove the card from Tablet", so the
  // real texts have to be loaded.
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', en);
  translate.use('en');
  // A request without an entry here fails. Tests replace this object with an empty one to let the
  // bank refuse.
  TestBed.inject(FakeGateway).answers = { [PREPARE]: { opaquePaymentCard: 'secret' }, [REMOVE]: {} };
}

beforeEach(() => (wallet = new MockXpaysPlugin()));

/**
 * Returns the value of this moment, not a signal, so it has to be called again after each change.
 */
const select = <T>(selector: (state: object) => T) => TestBed.inject(Store).selectSignal(selector)();
const status = () => select(GooglePaySelectors.getProvisioningStatus).status;
const overlays = () => TestBed.inject(FakeOverlays);
const modalsOf = (component: unknown) => overlays().modals.filter(({ config }) => config.component === component);

async function openPage(shown: PaymentCard = card) {
  const fixture = TestBed.createComponent(XpaysComponent);
  fixture.componentRef.setInput('card', shown);
  await fixture.whenStable();
  return kitHarness(fixture);
}

/** Opens the drawer from the card's page. */
async function openDrawer(shown?: PaymentCard) {
  // The click has to come first: the drawer below gets no inputs, so the card it shows must come
  // from what the page has left behind.
  await (await openPage(shown)).click('google-pay');
  const fixture = TestBed.createComponent(GooglePayDrawerComponent);
  const element = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  return {
    ...kitHarness(fixture),
    element,
    // A function, so that each call reads the current rows and not those at the time of opening.
    devices: () => [...element.querySelectorAll('[data-testid=device]')].map((row) => row.textContent.trim()),
    async remove(device: string) {
      element.querySelector<HTMLElement>(`[aria-label="Remove the card from ${device}"]`)!.click();
      // Removing asks for confirmation first. The newest alert belongs to this click, and `true`
      // confirms it.
      overlays().alerts.at(-1)!.answer(true);
      await vi.waitFor(() => fixture.whenStable());
    },
    stable: () => fixture.whenStable(),
  };
}

test('shows nothing for a card without network or provider, or on a device without the wallet', async () => {
  setUp();
  const isShown = async (shown: PaymentCard) => {
    const page = await openPage(shown);
    // `get` throws if there is no such element. It is returned bound but not called, so that
    // `expect` can call it and check for the error.
    return page.get.bind(null, 'google-pay');
  };
  expect(await isShown({ ...card, cardNetworkGoogle: undefined })).toThrow();
  expect(await isShown({ ...card, tokenServiceProviderGoogle: undefined })).toThrow();
  expect(await isShown({ ...card, googleProvisionedDevices: undefined })).not.toThrow();
  // `TestBed` can't be configured again once it has created something, so the second device needs
  // a reset.
  TestBed.resetTestingModule();
  wallet = null;
  setUp();
  expect(await isShown(card)).toThrow();
});

test('mock mode shows Google Pay in a browser, too', async () => {
  // Without a native wallet, the service still gets a plugin, because mock mode creates its own.
  wallet = null;
  setUp({ mockEnabled: true });
  expect((await openPage()).text('google-pay')).toContain('Google Pay');
  // Mock mode doesn't change the service's answer. The component shows the section because it
  // checks `mockEnabled` itself.
  TestBed.inject(XpaysService)
    .isAvailable()
    .subscribe((isAvailable) => expect(isAvailable).toBe(false));
});

test('adds the card after the bank has prepared it, and informs the customer', async () => {
  setUp();
  const push = vi.spyOn(wallet!, 'pushTokenize');
  // Subscribed before the drawer opens, so that the list starts with the initial status and misses
  // no step in between.
  const seen: Status[] = [];
  TestBed.inject(Store)
    .select(GooglePaySelectors.getProvisioningStatus)
    .subscribe((each) => seen.push(each.status));
  const drawer = await openDrawer();
  expect(drawer.devices()).toEqual(['Tablet']);

  await drawer.click('add-to-google-pay');
  await vi.waitFor(() => expect(modalsOf(GooglePayReceiptModalComponent)).toHaveLength(1));
  await drawer.stable();
  const walletCard = { cardNetwork: 'CARD_NETWORK_VISA', tokenServiceProvider: 'TOKEN_PROVIDER_VISA' };
  // The array must match in length, too, so this also proves that the bank got exactly one
  // request.
  expect(TestBed.inject(FakeGateway).requests).toMatchObject([
    {
      request: PREPARE,
      headers: { Accept: ['application/vnd.corvelle-v1.0+json'] },
      body: { logId: 'card-1', walletId: 'mock-wallet', deviceId: 'mock-device', ...walletCard },
    },
  ]);
  // '•••• 0042' becomes the number 42, and the display name is the bank's name followed by the
  // product's.
  expect(push).toHaveBeenCalledExactlyOnceWith({
    opaquePaymentCard: 'secret',
    cardLastDigits: 42,
    displayName: 'Mirenta Visa Basis',
    ...walletCard,
  });
  // The selector may emit the same status repeatedly. The set drops repeats and keeps the order of
  // first appearance; `Status[each]` turns the number back into its name.
  expect([...new Set(seen)].map((each) => Status[each])).toEqual([
    'NOT_INITIATED',
    'INITIATED',
    'PREPARING',
    'PREPARING_SUCCESS',
    'PROVISIONING',
    'PROVISIONING_SUCCESS',
  ]);
  expect(drawer.devices()).toEqual(['This phone', 'Tablet']);
  expect(drawer.element.querySelector('app-google-pay-button')).toBeNull();
  // The bank's answer contains 'secret', which may pass to the wallet but must not remain in the
  // state.
  expect(JSON.stringify(select(GooglePaySelectors.getGooglePayState))).not.toContain('secret');
});

test('creates a wallet if the phone has none yet', async () => {
  // Read before the method is replaced below, because the replacement fails until a wallet was
  // created.
  const { walletId } = await wallet!.getActiveWalletId();
  const create = vi.spyOn(wallet!, 'createWallet');
  // Depends on the calls of `create`: the first lookup fails, and the one after `createWallet`
  // gives the id.
  vi.spyOn(wallet!, 'getActiveWalletId').mockImplementation(() =>
    create.mock.calls.length ? Promise.resolve({ walletId }) : wallet!.getActiveWalletIdFailed(),
  );
  setUp();
  await (await openDrawer()).click('add-to-google-pay');
  await vi.waitFor(() => expect(status()).toBe(Status.PROVISIONING_SUCCESS));
  expect(create).toHaveBeenCalledOnce();
  expect(TestBed.inject(FakeGateway).requests[0].body).toMatchObject({ walletId });
});

test.each([
  ['the bank does not prepare the card', Status.PREPARING_ERROR],
  ['the wallet does not accept the card', Status.PROVISIONING_ERROR],
])('informs the customer if %s, and he can try again', async (_, expected) => {
  setUp();
  const gateway = TestBed.inject(FakeGateway);
  // Without an answer, the first step fails. In the other case only one push is rejected, so the
  // second attempt succeeds with the same spy.
  if (expected === Status.PREPARING_ERROR) gateway.answers = {};
  else vi.spyOn(wallet!, 'pushTokenize').mockRejectedValueOnce(TapAndPayErrorCode.TAP_AND_PAY_UNAVAILABLE);
  const drawer = await openDrawer();
  await drawer.click('add-to-google-pay');
  await vi.waitFor(() => expect(modalsOf(GooglePayErrorModalComponent)).toHaveLength(1));
  expect(select(GooglePaySelectors.getProvisioningStatus)).toEqual({ status: expected, error: expect.anything() });
  expect(select(GooglePaySelectors.getIsTokenized)).toBe(false);

  // Only the case with the refusing bank needs this; for the other it is the answer from `setUp`
  // again.
  gateway.answers = { [PREPARE]: { opaquePaymentCard: 'secret' } };
  await drawer.stable();
  await drawer.click('add-to-google-pay');
  await vi.waitFor(() => expect(select(GooglePaySelectors.getIsTokenized)).toBe(true));
  // A success must also clear the error of the attempt before.
  expect(select(GooglePaySelectors.getProvisioningStatus).error).toBeUndefined();
});

test("doesn't add the card if the customer closes the drawer while the bank prepares it", async () => {
  setUp();
  const push = vi.spyOn(wallet!, 'pushTokenize');
  const release = TestBed.inject(FakeGateway).hold(PREPARE);
  await (await openDrawer()).click('add-to-google-pay');
  // Closing earlier would test something else: the request must already be on its way when the
  // drawer closes.
  await vi.waitFor(() => expect(TestBed.inject(FakeGateway).requests).toHaveLength(1));
  await overlays().closeAll();
  // Opened again for the same card, so a late answer would find a drawer to act on if closing
  // hadn't ended the attempt.
  await openDrawer();
  expect(status()).toBe(Status.NOT_INITIATED);
  await release({ opaquePaymentCard: 'secret' });
  expect(push).not.toHaveBeenCalled();
});

test("a late result for one card doesn't change the state of the next", async () => {
  setUp();
  // Set by the promise's executor, which runs at once, so `take` is ready before the first click.
  let take!: () => void;
  vi.spyOn(wallet!, 'pushTokenize').mockReturnValueOnce(new Promise((taken) => (take = taken)));
  await (await openDrawer()).click('add-to-google-pay');
  await vi.waitFor(() => expect(status()).toBe(Status.PROVISIONING));
  await overlays().closeAll();
  await openDrawer({ ...card, id: 'card-2', maskedPanNumber: '•••• 7777' });
  // The second card starts afresh, although the push for the first is still open.
  expect(status()).toBe(Status.NOT_INITIATED);
  await overlays().closeAll();
  await openDrawer();
  expect(status()).toBe(Status.PROVISIONING); // still running, so the customer can't add the card twice
  await overlays().closeAll();
  await openDrawer({ ...card, id: 'card-2', maskedPanNumber: '•••• 7777' });
  // The wallet finishes the first card while the second is shown. The customer still gets the
  // receipt, but the second card stays untouched.
  take();
  await vi.waitFor(() => expect(modalsOf(GooglePayReceiptModalComponent)).toHaveLength(1));
  expect([status(), select(GooglePaySelectors.getIsTokenized)]).toEqual([Status.NOT_INITIATED, false]);
});

/**
 * Puts the token of `card` into the fake wallet. The network and the digits are what later
 * identifies it, so they must agree with `card`; the cast covers the fields left out.
 */
async function fillWallet() {
  await wallet!.pushTokenize({ cardNetwork: 'CARD_NETWORK_VISA', cardLastDigits: 42 } as PushTokenizeRequest);
}

test('removes the card from this phone, and shows an error if that fails', async () => {
  await fillWallet();
  setUp();
  const drawer = await openDrawer();
  expect(drawer.devices()).toEqual(['This phone', 'Tablet']);
  // Only the next listing is empty, so the first removal finds no token and the retry finds the
  // real one. The spy starts after the drawer has opened, so the count of two below covers just
  // these attempts.
  const list = vi.spyOn(wallet!, 'listTokens').mockResolvedValueOnce({ tokens: [] });
  await drawer.remove('This phone');
  await vi.waitFor(() => expect(status()).toBe(Status.REMOVE_TOKEN_ERROR));
  await drawer.stable();
  expect(select(GooglePaySelectors.getRemoveTokenError)).toEqual(new Error('Token not found'));
  expect(drawer.text('device-error')).toContain('We could not remove the card');

  // The button inside the error message tries the removal again, without a new confirmation.
  drawer.get('device-error').querySelector('button')!.click();
  await vi.waitFor(() => expect(select(GooglePaySelectors.getIsTokenized)).toBe(false));
  await drawer.stable();
  expect(list).toHaveBeenCalledTimes(2);
  expect(drawer.devices()).toEqual(['Tablet']);
  expect((await wallet!.listTokens()).tokens).toEqual([]);
});

test("an error for one card isn't shown for the next", async () => {
  await fillWallet();
  setUp();
  let fail!: (error: unknown) => void;
  vi.spyOn(wallet!, 'requestDeleteToken').mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
  await (await openDrawer()).remove('This phone');
  await overlays().closeAll();
  const next = await openDrawer({ ...card, id: 'card-2', maskedPanNumber: '•••• 7777' });
  fail(TapAndPayErrorCode.TAP_AND_PAY_UNAVAILABLE);
  // Nothing visible is expected, so there is nothing to wait for. A timer runs after the pending
  // promise callbacks, which gives the rejection time to arrive.
  await new Promise((resolve) => setTimeout(resolve));
  await next.stable();
  expect(next.element.querySelector('[data-testid=device-error]')).toBeNull();
});

test('removes the card from another device, and hides the device even if the page still lists it', async () => {
  setUp();
  const gateway = TestBed.inject(FakeGateway);
  const drawer = await openDrawer();
  // The removal fails at first: a toast appears, and the device must stay in the list.
  gateway.answers = {};
  await drawer.remove('Tablet');
  await vi.waitFor(() => expect(overlays().toasts).toHaveLength(1));
  expect(drawer.devices()).toEqual(['Tablet']);

  gateway.answers = { [REMOVE]: {} };
  await drawer.remove('Tablet');
  await vi.waitFor(() => expect(select(GooglePaySelectors.getProvisionedDevices)).toEqual([]));
  expect(gateway.requests.at(-1)?.body).toEqual({ cardId: 'card-1', deviceName: 'Tablet' });
  await overlays().closeAll();
  // The page passes the same `card`, which still contains the tablet. The removal must therefore
  // be remembered beyond the drawer.
  expect((await openDrawer()).devices()).toEqual([]);
});

test("a device can't be removed twice, not even after the drawer was opened again", async () => {
  setUp();
  const gateway = TestBed.inject(FakeGateway);
  const answer = gateway.hold(REMOVE);
  // `inert` on an element around the row blocks clicks and focus for all that is inside.
  const isOutOfReach = ({ element }: { element: HTMLElement }) =>
    !!element.querySelector('[inert] [data-testid=device]');
  const drawer = await openDrawer();
  expect(isOutOfReach(drawer)).toBe(false);
  await drawer.remove('Tablet');
  expect(isOutOfReach(drawer)).toBe(true);
  await overlays().closeAll();
  const next = await openDrawer();
  // The request is still open, so the new drawer must block the row as the old one did.
  expect(isOutOfReach(next)).toBe(true);
  // After a failure the row has to become usable again, or the customer couldn't retry.
  await answer(new Response(null, { status: 500 }));
  await vi.waitFor(() => expect(overlays().toasts).toHaveLength(1));
  await next.stable();
  expect(isOutOfReach(next)).toBe(false);
});

test('lists the devices without buttons if removing is switched off', async () => {
  await fillWallet();
  setUp({ isToggleOn: false });
  const drawer = await openDrawer();
  expect(drawer.devices()).toEqual(['This phone', 'Tablet']);
  expect(drawer.element.querySelector('[data-testid=device] button')).toBeNull();
});

test('the button has an image for each language, and needs no space while hidden', async () => {
  setUp();
  const fixture = TestBed.createComponent(GooglePayButtonComponent);
  const element = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  expect(element.children).toHaveLength(0);
  fixture.componentRef.setInput('revealButton', true);
  await fixture.whenStable();
  const english = element.querySelector('img')!.src;
  // No Danish texts are loaded here; the image must follow the language alone.
  TestBed.inject(TranslateService).use('da');
  await fixture.whenStable();
  expect(element.querySelector('img')!.src).not.toBe(english);
});

test('the error modal calls `onClose` only once', async () => {
  setUp();
  const fixture = TestBed.createComponent(GooglePayErrorModalComponent);
  const onClose = vi.fn();
  fixture.componentRef.setInput('onClose', onClose);
  await fixture.whenStable();
  // The button and the dismissal can each report the closing, so both happen here and must count
  // as one.
  await kitHarness(fixture).click('ok');
  await (TestBed.inject(ModalRef) as FakeModalRef).dismiss();
  expect(onClose).toHaveBeenCalledOnce();
});

test('finds the first token with the card’s network and digits', () => {
  const token = (cardNetwork: number, fpanLastFour: string, tokenReferenceId: string): WalletToken => ({
    cardNetwork,
    fpanLastFour,
    tokenReferenceId,
  });
  // One token per reason: 'a' has another network (3 instead of 4), 'b' has other digits, 'c' is
  // the first match and 'd' a duplicate that must lose.
  const tokens = [token(3, '0042', 'a'), token(4, '0043', 'b'), token(4, '0042', 'c'), token(4, '0042', 'd')];
  const { findTokenReferenceId, cardLastDigitsToString } = GooglePayTokenRules;
  expect(findTokenReferenceId(tokens, 'CARD_NETWORK_VISA', cardLastDigitsToString(42))).toBe('c');
  expect(() => findTokenReferenceId(tokens, 'CARD_NETWORK_AMEX', '0042')).toThrow('Token not found');
});

// The network is checked first, so it is the one named when everything is missing. '4' is refused
// although a numeric enum has it as a key. Digits must lie between 1 and 9999.
test.each([
  [undefined, undefined, undefined, 'Invalid cardNetwork'],
  ['4', 'TOKEN_PROVIDER_VISA', 42, 'Invalid cardNetwork'],
  ['CARD_NETWORK_MAESTRO', 'TOKEN_PROVIDER_VISA', 42, 'Invalid cardNetwork'],
  ['CARD_NETWORK_VISA', 'TOKEN_PROVIDER_MIR', 42, 'Invalid tokenServiceProvider'],
  ['CARD_NETWORK_VISA', 'TOKEN_PROVIDER_VISA', 0, 'Invalid cardLastDigits'],
  ['CARD_NETWORK_VISA', 'TOKEN_PROVIDER_VISA', NaN, 'Invalid cardLastDigits'],
  ['CARD_NETWORK_VISA', 'TOKEN_PROVIDER_VISA', -1, 'Invalid cardLastDigits'],
  ['CARD_NETWORK_VISA', 'TOKEN_PROVIDER_VISA', 10_000, 'Invalid cardLastDigits'],
])('refuses to remove a card with network %s, provider %s and digits %s', (network, provider, digits, message) => {
  expect(() => GooglePayTokenRules.validateRemoveThisDeviceInput(network, provider, digits)).toThrow(message);
});

test('a removed listener is no longer called, but the others are', async () => {
  setUp();
  const xpays = TestBed.inject(XpaysService);
  const [first, second] = [vi.fn(), vi.fn()];
  const handle = await xpays.addListener('onDataChanged', first);
  await xpays.addListener('onDataChanged', second);
  await xpays.removeListener(handle);
  // Adding a token changes the wallet's data, which calls the listeners that are left.
  await fillWallet();
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
});
