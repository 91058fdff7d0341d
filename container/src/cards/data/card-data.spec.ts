/*
 * Tests the card data through its store, effects and services, with the gateway, overlays and
 * phone replaced by fakes. A test of the store calls setUp, which fills the shared gateway,
 * overlays and store, then dispatches actions, answers the requests that these caused, and reads
 * selectors. A request must exist before it can be answered, so what the app does asynchronously
 * is awaited with settle or vi.waitFor. The tests of elements create components instead, and those
 * of the mock mode ask the mock services directly, without HTTP.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { FeatureTogglingService, I18N_CONFIGURATION_TOKEN } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { BehaviorSubject, lastValueFrom, of, Subject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { ContactService } from '../../core';
import { provideGatewayTesting } from '../../core/testing';
import { findMockAnswer, MockDataService } from '../../mock/mock-data.service';
import { MockDataEntityFinderService } from '../../mock/mock-data-entity-finder.service';
import { CardNumberFormatterService } from './card-number-formatter.service';
import { ApplePayEligibleCardsService, PropertyLookupService } from './card-services';
import {
  ActivateCardActions,
  ActivateCardSelectors,
  CardBenefitsActions,
  CardBenefitsSelectors,
  getPaymentCardById,
  type PaymentCard,
  PaymentCardActions,
  PaymentCardSelectors,
} from './contract';
import { CardArtDetailsComponent } from './elements/card-art-details.component';
import { CardLogoComponent } from './elements/card-logo.component';
import { cardDataMockData, cardPropertiesMockData } from './mock';
import { mockCardIds } from './mock/card-ids';
import { provideCardData } from './provide-card-data';
import texts from './texts/en.json';

/**
 * The address while the toggle is off. The fake toggle answers false, so the requests go here
 * unless a test replaces it.
 */
const BASE = 'cvx/micro/paymentcards';
/**
 * Has 16 characters without its spaces, so the formatter keeps the last four and shows "•••• ••••
 * •••• 1118".
 */
const NUMBER = 'XXXX XXXX XXXX 1118';
/**
 * Fills in a number because the formatter throws for a card without one. The given fields are
 * spread last, so they win over the defaults.
 */
const card = (id: string, own: Partial<PaymentCard> = {}): PaymentCard => ({ id, maskedPanNumber: NUMBER, ...own });

/**
 * Assigned again by setUp, because the providers are configured anew for each test and instances
 * of an earlier test would be stale.
 */
let gateway: HttpTestingController;
let overlays: FakeOverlays;
let store: Store;
/**
 * One spy for the whole file, so its calls are cleared before each test. Otherwise
 * toHaveBeenCalledOnce would also count calls from earlier tests.
 */
const openPhone = vi.fn();

beforeEach(() => {
  openPhone.mockClear();
  // Only configures providers and creates nothing yet, which leaves a test the chance to override
  // one of them before it calls setUp.
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideStore(),
      provideEffects(),
      { provide: ContactService, useValue: { phoneNumber: '70101010', openPhone } },
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: () => of(false) } },
      { provide: I18N_CONFIGURATION_TOKEN, useValue: of({ locale: 'da' }) },
      { provide: NavController, useValue: {} },
      provideCardData(),
    ],
  });
});

/** Each test calls it, because some replace providers first. */
function setUp() {
  // The first inject creates the injector. An overrideProvider after this point would throw.
  gateway = TestBed.inject(HttpTestingController);
  overlays = TestBed.inject(FakeOverlays);
  store = TestBed.inject(Store);
  const translate = TestBed.inject(TranslateService);
  // The real English texts are used, because the tests compare titles and messages as the customer
  // sees them.
  translate.setTranslation('en', texts);
  translate.use('en');
}
const send = (action: Action) => store.dispatch(action);
/**
 * Reads the state once, at the moment of the call. A test must call it again after an action or an
 * answer to see the change.
 */
const shown = <T>(selector: (state: object) => T): T => store.selectSignal(selector)();
/**
 * expectOne throws unless exactly one open request has this address, so answering also proves that
 * the request was sent, and not twice.
 */
const answer = (path: string, body: boolean | object) => gateway.expectOne(path).flush(body);
/**
 * Angular requires a statusText as soon as a test sets an error status. The text itself plays no
 * role in the tests.
 */
const fail = (path: string, status = 500) => gateway.expectOne(path).flush({}, { status, statusText: 'no' });
/** Waits until the app has handled an answer. */
const settle = () => new Promise((done) => setTimeout(done));
/**
 * Requests and answers the list in one step. It works with the toggle off, because the answer is
 * expected at BASE.
 */
const list = (...cards: object[]) => {
  send(PaymentCardActions.getPaymentCardsRequest());
  answer(BASE, { paymentCards: cards });
};
/**
 * Loads the details of one card as its own page would. The id goes into the expected address
 * unencoded, so it must not contain characters such as "/".
 */
const open = (own: PaymentCard) => {
  send(PaymentCardActions.getPaymentCardRequest({ cardId: own.id }));
  answer(`${BASE}/${own.id}`, { paymentCard: own });
};

describe('requests', () => {
  it('use the address that the toggle chooses at that moment', () => {
    // A Subject has no first value, so the first list is requested before the toggle is known and
    // must go to the default address.
    const toggle = new Subject<boolean>();
    TestBed.overrideProvider(FeatureTogglingService, { useValue: { isFeatureEnabled: () => toggle } });
    setUp();
    list();
    toggle.next(true);
    // The slash in the id has to arrive as %2F. Unencoded, "a/b" would be two segments of the path
    // and name another address.
    send(PaymentCardActions.getPaymentCardRequest({ cardId: 'a/b' }));
    const { request } = gateway.expectOne('cad/micro/paymentcards/a%2Fb');
    expect(request.headers.get('Accept')).toBe('application/vnd.corvelle-v2.0+json');
    // Switches back, to show that the address is not fixed by the first value either: the last
    // list is expected at BASE again.
    toggle.next(false);
    list();
  });

  it('return "#" for a property that cannot be read', async () => {
    setUp();
    // lastValueFrom subscribes at once, so the request is open before it is made to fail in the
    // next step. Awaiting the promise here would block the test.
    const property = lastValueFrom(TestBed.inject(PropertyLookupService).getPropertyValue('link_terms_210'));
    fail(`${BASE}/properties/link_terms_210`, 404);
    expect(await property).toEqual({ key: 'link_terms_210', value: '#' });
  });
});

describe('card numbers', () => {
  // Spaces don't count for the length: "xxxx xxxx xxxx 1118" has 16 characters. The text with 19
  // digits and the empty one have a wrong length, so not even their last four places are shown.
  it.each([
    ['1234567890123456', '1234 5678 9012 3456'],
    ['XXXXXXXXXXXX1118', '•••• •••• •••• 1118'],
    ['xxxx xxxx xxxx 1118', '•••• •••• •••• 1118'],
    ['1234567890123456789', '•••• •••• •••• ••••'],
    ['', '•••• •••• •••• ••••'],
  ])('%s is read as %s', (masked, formatted) => {
    expect(new CardNumberFormatterService().formatCardNumber(masked)).toBe(formatted);
  });

  it('are formatted in lists, for both networks and for wallets; a card without a number fails the answer', async () => {
    setUp();
    // The second card has dualCardInfo without a number. That is allowed, as only the main number
    // is required, and the answer is accepted.
    list(card('1', { dualCardInfo: { maskedPanNumber: 'xxxxxxxxxxxx7023' } }), card('2', { dualCardInfo: {} }));
    expect(shown(getPaymentCardById('1'))).toMatchObject({
      maskedPanNumber: '•••• •••• •••• 1118',
      dualCardInfo: { maskedPanNumber: '•••• •••• •••• 7023' },
    });
    const eligible = lastValueFrom(TestBed.inject(ApplePayEligibleCardsService).getEligibleCards());
    answer(`${BASE}/apple-pay-eligible-cards`, { paymentCards: [{ logId: 8, maskedPanNumber: NUMBER }] });
    expect((await eligible).paymentCards[0].maskedPanNumber).toBe('•••• •••• •••• 1118');

    // Card 3 has no number, so the formatter throws and the whole answer becomes an error. The two
    // cards from the earlier answer stay in the store.
    list(card('1'), { id: '3' });
    expect(shown(PaymentCardSelectors.getPaymentCardsError)).toBeInstanceOf(Error);
    expect(shown(PaymentCardSelectors.getPaymentCards)).toHaveLength(2);
  });
});

describe('cards in the store', () => {
  const ids = () => shown(PaymentCardSelectors.getPaymentCards).map(({ id }) => id);

  it('keep the order of the bank, whatever their ids; a card that was opened by its address is no list', () => {
    setUp();
    // No list has been loaded yet. The opened card is in the store, but the app must not take it
    // for the complete list.
    open(card('7'));
    expect([ids(), shown(PaymentCardSelectors.arePaymentCardsListed)]).toEqual([['7'], false]);
    // An object with the ids as keys would give 3, 20, b, because JavaScript puts whole-number
    // keys first and in ascending order. Card 7 is missing from the list and disappears.
    list(card('20'), card('b'), card('3'));
    expect([ids(), shown(PaymentCardSelectors.arePaymentCardsListed)]).toEqual([['20', 'b', '3'], true]);
    // A known card keeps its place when its details arrive, while card 1, which isn't in the list,
    // is added at the end.
    open(card('b', { cardStatus: 'BLOCKED' }));
    open(card('1'));
    expect(ids()).toEqual(['20', 'b', '3', '1']);
    expect(shown(getPaymentCardById('b'))).toMatchObject({ cardStatus: 'BLOCKED', hasDetails: true });
    // Cards 20 and 3 are gone from this answer. Card 1 had no status before and has none now, so
    // its details still count, unlike those of card b.
    list(card('b'), card('1'));
    expect(shown(PaymentCardSelectors.getPaymentCards)).toMatchObject([
      { id: 'b', hasDetails: false }, // its status has changed, so the known details no longer count
      { id: '1', hasDetails: true },
    ]);
  });

  it('ignore an older answer about a card', () => {
    setUp();
    send(PaymentCardActions.getPaymentCardRequest({ cardId: '1' }));
    send(PaymentCardActions.getPaymentCardRequest({ cardId: '2' }));
    // The second request for card 1 replaces the first one. The request for card 2 in between is
    // independent and must stay open.
    send(PaymentCardActions.getPaymentCardRequest({ cardId: '1' }));
    // match also returns cancelled requests, in the order in which they were sent. expectOne would
    // throw here, because there are two.
    const [older, newer] = gateway.match(`${BASE}/1`);
    expect(older.cancelled).toBe(true);
    newer.flush({ paymentCard: card('1') });
    answer(`${BASE}/2`, { paymentCard: card('2') });
    expect(ids()).toEqual(['1', '2']);

    // The list is still loading when the card is blocked, so its answer could show the old status.
    // The running request is cancelled and a new one sent.
    send(PaymentCardActions.getPaymentCardsRequest());
    send(PaymentCardActions.blockCardResponse({ cardId: '1' }));
    expect(gateway.match(BASE).map(({ cancelled }) => cancelled)).toEqual([true, false]);
  });

  it('stay visible when the details of one of them fail', () => {
    setUp();
    list(card('1'), card('2'));
    // The error belongs to card 2 alone. If it became the error of the list, cards that were
    // loaded correctly would be hidden too.
    send(PaymentCardActions.getPaymentCardRequest({ cardId: '2' }));
    fail(`${BASE}/2`);
    expect(shown(PaymentCardSelectors.getPaymentCardsError)).toBeNull();
    expect(['1', '2'].map((id) => shown(PaymentCardSelectors.getPaymentCardError(id)))).toEqual([
      null,
      expect.objectContaining({ status: 500 }),
    ]);
  });

  it('load each picture once, and a failed one again with the next answer', () => {
    setUp();
    // Cards 1 and 2 share a picture, and the answer below accepts a single request for it. The key
    // "a+/b" is sent as "a%2B%2Fb".
    list(card('1', { cardArtKey: 'a+/b' }), card('2', { cardArtKey: 'a+/b' }), card('3', { cardArtKey: 'c' }));
    expect(shown(PaymentCardSelectors.getPaymentCardArtAnyLoading)).toBe(true);
    answer(`${BASE}/cardart/a%2B%2Fb`, { cardArt: 'data:picture', textColor: 'LIGHT' });
    fail(`${BASE}/cardart/c`);
    expect(shown(PaymentCardSelectors.getPaymentCardArt('a+/b'))).toBe('data:picture');
    expect(shown(PaymentCardSelectors.getPaymentCardArtError('c'))).toMatchObject({ status: 500 });
    // A key that was never requested has no loading state at all, which differs from false for a
    // finished one.
    expect(shown(PaymentCardSelectors.getPaymentCardArtLoading('unknown'))).toBeUndefined();
    // Another answer that names the key "c" starts the failed picture again, although the list
    // isn't reloaded.
    open(card('3', { cardArtKey: 'c' }));
    answer(`${BASE}/cardart/c`, { cardArt: 'data:late', textColor: 'LIGHT' });
    expect(shown(PaymentCardSelectors.getPaymentCardArtError('c'))).toBeNull();
    // No request may be left open, which shows that the picture that had loaded was not requested
    // again.
    gateway.verify();
  });

  it('know the devices that have them in their wallet', async () => {
    setUp();
    const devices = ['phone', 'watch'].map((tokenId) => ({ tokenId, deviceName: tokenId }));
    // The devices are read from the card in the store further down, so the card has to be loaded
    // first.
    open(card('1'));
    send(PaymentCardActions.getProvisionedDevicesRequest({ cardId: '1' }));
    fail(`${BASE}/provisioneddevices/1`);
    expect(shown(PaymentCardSelectors.getProvisionedDevicesError)).toMatchObject({ status: 500 });
    // Repeats the failed request: its success must clear the error, or the page would show devices
    // and an error together.
    send(PaymentCardActions.getProvisionedDevicesRequest({ cardId: '1' }));
    answer(`${BASE}/provisioneddevices/1`, { appleProvisionedDevices: devices, applePrimaryAccountIdentifier: 'p' });
    expect(shown(PaymentCardSelectors.getProvisionedDevicesError)).toBeNull();

    send(PaymentCardActions.removeProvisionedDeviceRequest({ cardId: '1', tokenId: 'phone' }));
    const removal = gateway.expectOne(`${BASE}/removeprovisioneddevice/applepay`);
    expect(removal.request.body).toEqual({ cardId: '1', tokenId: 'phone' });
    removal.flush({});
    await settle();
    // The removed device is taken out of the card in the store, with no new answer from the bank
    // about the remaining ones.
    expect(shown(getPaymentCardById('1'))?.appleProvisionedDevices).toEqual([devices[1]]);
    expect(shown(PaymentCardSelectors.isLoadingProvisionedDevices)).toBe(false);

    // If the answer is lost, only the bank knows which devices still have the card.
    send(PaymentCardActions.removeProvisionedDeviceRequest({ cardId: '1', tokenId: 'watch' }));
    fail(`${BASE}/removeprovisioneddevice/applepay`, 504);
    await settle();
    // The address of the removal contains "provisioneddevice/", without an "s", so it doesn't
    // match. The single match is the reload after the lost answer. The successful removal before
    // it caused none.
    expect(gateway.match(({ url }) => url.includes('provisioneddevices'))).toHaveLength(1);
  });
});

describe('blocking and unblocking', () => {
  // Goes as far as the first question to the customer and leaves the alert unanswered, so that the
  // test decides. It waits for exactly one alert, so earlier ones must be removed before a second
  // call.
  const start = async (operation: 'block' | 'unblock', cooldown: boolean | object) => {
    send(PaymentCardActions.isInCooldownRequest({ cardId: '1', operation }));
    // The card counts as busy from the first request on, before the bank has said whether the
    // customer has to wait.
    expect(shown(PaymentCardSelectors.isBlockingOrUnblockingPaymentCard('1'))).toBe(true);
    answer(`${BASE}/1/is-in-cool-down`, cooldown);
    await vi.waitFor(() => expect(overlays.alerts).toHaveLength(1));
    return overlays.alerts[0];
  };

  // The column "known" is the status between the bank's answer and the reload of the card. After
  // blocking it is BLOCKED at once. After unblocking it is undefined until the card has been read
  // again and turns out to be ACTIVE.
  it.each([
    ['block', 'Block card?', 'ACTIVE', 'BLOCKED', 'BLOCKED'],
    ['unblock', 'Unblock?', 'BLOCKED', undefined, 'ACTIVE'],
  ] as const)('%ss once the customer is sure, and shows the new status', async (operation, title, old, known, now) => {
    setUp();
    open(card('1', { cardStatus: old }));
    const alert = await start(operation, false);
    expect(alert.config.title).toBe(title);
    // Nothing may be sent while the alert is open. The request follows from the customer's answer
    // alone.
    gateway.verify();
    alert.answer(true);
    // The request is sent some time after the alert is answered. Until then expectOne throws, and
    // waitFor tries again.
    await vi.waitFor(() => answer(`${BASE}/1/${operation}`, {}));
    await settle();
    expect(shown(getPaymentCardById('1'))?.cardStatus).toBe(known);
    // A successful answer makes the app read the card again, and the status from this read is the
    // one that stays.
    answer(`${BASE}/1`, { paymentCard: card('1', { cardStatus: now }) });
    expect(shown(getPaymentCardById('1'))?.cardStatus).toBe(now);
    expect(shown(PaymentCardSelectors.isBlockingOrUnblockingPaymentCard('1'))).toBe(false);
  });

  // Each row has the same answer in one form, first as "no" and then as "yes": a bare boolean or
  // an object, whose field may have either of two names.
  it.each([
    [false, true],
    [{ isInCoolDown: false }, { isInCoolDown: true }],
    [{ coolDown: false }, { coolDown: true }],
  ])('does nothing if the customer cancels or has to wait, which the bank says by %j or %j', async (no, yes) => {
    setUp();
    (await start('block', no)).answer(false);
    await settle();
    // Removes the cancelled alert, because start expects exactly one in the list.
    overlays.alerts.length = 0;
    expect((await start('unblock', yes)).config).toMatchObject({ title: 'Please wait a couple of minutes' });
    // Even a confirmed alert must not lead to a request here: it tells the customer to wait and
    // doesn't ask for permission.
    overlays.alerts[0].answer(true);
    await settle();
    gateway.verify();
  });

  it('asks nothing after the customer has gone to another page, but asks about the card that he blocks there', async () => {
    setUp();
    // Replaces the router's current address, so that the test can change the page without routes
    // or navigation.
    const page = vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue('/cards/1');
    send(PaymentCardActions.isInCooldownRequest({ cardId: '1', operation: 'block' }));
    page.mockReturnValue('/cards/2');
    send(PaymentCardActions.isInCooldownRequest({ cardId: '2', operation: 'block' }));
    // This answer arrives when the customer is already at card 2. No alert may open for card 1,
    // and its busy state has to end, or its button would stay disabled.
    answer(`${BASE}/1/is-in-cool-down`, { isInCoolDown: false });
    await settle();
    expect(overlays.alerts).toHaveLength(0);
    expect(shown(PaymentCardSelectors.isBlockingOrUnblockingPaymentCard('1'))).toBe(false);
    // The customer is still on the page where this operation began, so the question is asked. The
    // dropped one for card 1 hasn't stopped it.
    answer(`${BASE}/2/is-in-cool-down`, { isInCoolDown: false });
    await vi.waitFor(() => expect(overlays.alerts).toHaveLength(1));
    overlays.alerts[0].answer(true);
    await vi.waitFor(() => gateway.expectOne(`${BASE}/2/block`));
  });

  // On the card's own page the message needs no name. On another page it starts with the product
  // name and the last four digits, "Gold 4410".
  it.each([
    ['/cards/1', ['The card is blocked', 'The card cannot be blocked']],
    ['/cards/2', ['Gold 4410: The card is blocked', 'Gold 4410: The card cannot be blocked']],
  ])('names the card in the message if the customer is at %s when the bank answers', async (page, outcomes) => {
    setUp();
    // The number has 16 characters and stars instead of x, so it is stored as "5413 33** ****
    // 4410". Its last group appears in the message.
    open(card('1', { cardProductName: 'Gold', maskedPanNumber: '541333******4410' }));
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue(page);
    send(PaymentCardActions.blockCardRequest({ cardId: '1' }));
    answer(`${BASE}/1/block`, {});
    await vi.waitFor(() => expect(overlays.toasts.map(({ message }) => message)).toEqual([outcomes[0]]));
    // The same card is blocked twice to get both outcomes: the success is shown as a toast, the
    // refusal as an alert.
    send(PaymentCardActions.blockCardRequest({ cardId: '1' }));
    fail(`${BASE}/1/block`, 403);
    await vi.waitFor(() => expect(overlays.alerts.map(({ config }) => config.title)).toEqual([outcomes[1]]));
  });

  // None of these answers tells whether the card is blocked now, so its status decides: BLOCKED is
  // reported as a success, ACTIVE as a failure.
  it.each([
    [0, 'BLOCKED', 'toasts'],
    [409, 'BLOCKED', 'toasts'],
    [504, 'ACTIVE', 'alerts'],
  ] as const)('asks whether a card is blocked when the answer is %i: it is %s', async (status, cardStatus, told) => {
    setUp();
    open(card('1', { cardStatus: 'ACTIVE' }));
    // Fake timers let the test skip the waiting times. They start after the card has been loaded,
    // just before the request under test.
    vi.useFakeTimers();
    send(PaymentCardActions.blockCardRequest({ cardId: '1' }));
    // Status 0 means that there was no HTTP answer, so it is simulated by a network error. The
    // other statuses are flushed as normal error answers.
    const request = gateway.expectOne(`${BASE}/1/block`);
    if (status) request.flush({}, { status, statusText: 'no' });
    else request.error(new ProgressEvent('error'));
    // Answers the reads that have arrived after each four seconds. With match, a round without a
    // read is no failure, so the test doesn't depend on the exact times.
    for (let look = 0; look < 3; look++) {
      await vi.advanceTimersByTimeAsync(4000);
      gateway.match(`${BASE}/1`).forEach((read) => read.flush({ paymentCard: card('1', { cardStatus }) }));
    }
    await vi.runAllTimersAsync();
    // Exactly one message may appear, however often the status was read.
    expect(overlays[told]).toHaveLength(1);
  });

  it('reports each of two cards that could not be blocked, and enables both again', async () => {
    setUp();
    for (const cardId of ['1', '2']) send(PaymentCardActions.blockCardRequest({ cardId }));
    for (const cardId of ['1', '2']) fail(`${BASE}/${cardId}/block`, 403);
    // The alerts come one after the other: the second opens after the first is answered. If both
    // opened at once, waiting for a single alert would fail.
    for (const shownAlerts of [1, 2]) {
      await vi.waitFor(() => expect(overlays.alerts).toHaveLength(shownAlerts));
      overlays.alerts.at(-1)!.answer(false);
    }
    for (const cardId of ['1', '2'])
      expect(shown(PaymentCardSelectors.isBlockingOrUnblockingPaymentCard(cardId))).toBe(false);
  });

  // The failed check names the operation that the customer wanted, "unblocked", although the
  // unblocking itself was never requested.
  it.each([
    [
      'is-in-cool-down',
      500,
      PaymentCardActions.isInCooldownRequest({ cardId: '1', operation: 'unblock' }),
      'The card cannot be unblocked',
    ],
    ['block', 403, PaymentCardActions.blockCardRequest({ cardId: '1' }), 'The card cannot be blocked'],
  ])('offers to call the bank when "%s" fails with %i', async (path, status, action, title) => {
    setUp();
    send(action);
    fail(`${BASE}/1/${path}`, status);
    await vi.waitFor(() => expect(overlays.alerts).toHaveLength(1));
    // The contact service has the number as "70101010". The message shows it in pairs.
    expect(overlays.alerts[0].config).toMatchObject({ title, message: expect.stringContaining('70 10 10 10') });
    overlays.alerts[0].answer(true);
    await vi.waitFor(() => expect(openPhone).toHaveBeenCalledOnce());
  });
});

describe('activation', () => {
  // With 409 the card is already active, so the customer has what he wanted and it counts as
  // complete. A 403 is a real refusal.
  it.each([
    [200, true],
    [409, true],
    [403, false],
  ])('answered with %i is complete: %s; the card is loaded again', async (status, isComplete) => {
    setUp();
    send(ActivateCardActions.activatePaymentCard({ selectedCardId: '1' }));
    // A second tap while the activation is running must send nothing. expectOne below would throw
    // for two requests, even if one were cancelled.
    send(ActivateCardActions.activatePaymentCard({ selectedCardId: '1' }));
    expect(shown(ActivateCardSelectors.isLoadingActivation)).toBe(true);
    gateway.expectOne(`${BASE}/activatecard/1`).flush({}, { status, statusText: 'answer' });
    await settle();
    expect(shown(ActivateCardSelectors.isActivationComplete)).toBe(isComplete);
    expect(shown(ActivateCardSelectors.isLoadingActivation)).toBe(false);
    expect(!shown(ActivateCardSelectors.getActivationError)).toBe(isComplete);
    // The card is read again after a refusal too, so that the store has its current status.
    expect(gateway.match(`${BASE}/1`)).toHaveLength(1);
  });

  it('without an answer is complete if the card is active by then', async () => {
    setUp();
    send(ActivateCardActions.activatePaymentCard({ selectedCardId: '1' }));
    // A 504 leaves open whether the bank has activated the card. The activation keeps loading
    // until the card itself has been read.
    fail(`${BASE}/activatecard/1`, 504);
    await settle();
    expect(shown(ActivateCardSelectors.isLoadingActivation)).toBe(true);
    // The status ACTIVE settles it: the activation counts as complete, although its own request
    // failed.
    answer(`${BASE}/1`, { paymentCard: card('1', { cardStatus: 'ACTIVE' }) });
    await settle();
    expect(shown(ActivateCardSelectors.isActivationComplete)).toBe(true);
  });

  it.each([200, 403])('has no effect on another card (%i)', async (status) => {
    setUp();
    send(ActivateCardActions.activatePaymentCard({ selectedCardId: '1' }));
    // The state now belongs to card 2. The late answer for card 1, good or bad, must not mark card
    // 2 as complete or show it an error.
    send(ActivateCardActions.openActivateCardModal({ selectedCardId: '2' }));
    gateway.expectOne(`${BASE}/activatecard/1`).flush({}, { status, statusText: 'answer' });
    await settle();
    expect(shown(ActivateCardSelectors.isActivationComplete)).toBe(false);
    expect(shown(ActivateCardSelectors.getActivationError)).toBeNull();

    // Unlike a second tap for the same card, the activation of another card is sent while the
    // first is still open, and its answer is the one that counts.
    send(ActivateCardActions.activatePaymentCard({ selectedCardId: '1' }));
    send(ActivateCardActions.activatePaymentCard({ selectedCardId: '2' }));
    gateway.expectOne(`${BASE}/activatecard/2`).flush({});
    await settle();
    expect(shown(ActivateCardSelectors.isActivationComplete)).toBe(true);
  });
});

it('shows benefits only for the card that has them', () => {
  setUp();
  const benefits = [{ name: 'Travel insurance', url: 'https://bank.example' }];
  // Both requests run at the same time. The failure for card 2 comes first and must not stop the
  // answer for card 1.
  send(CardBenefitsActions.getCardBenefitsRequest({ logId: '1' }));
  send(CardBenefitsActions.getCardBenefitsRequest({ logId: '2' }));
  fail('ban/bancassurance/card-benefits/2', 404);
  gateway.expectOne('ban/bancassurance/card-benefits/1').flush(benefits);
  expect(shown(CardBenefitsSelectors.getCardBenefits('1'))).toEqual(benefits);
  // A failure leaves undefined, which the app can tell from an empty list of benefits.
  expect(shown(CardBenefitsSelectors.getCardBenefits('2'))).toBeUndefined();
});

describe('elements', () => {
  it.each([
    ['visa_debit', 'visa-icon.svg'],
    ['MASTERCARD_DANKORT', 'mastercard-dankort-icon.svg'],
    ['DINERS', undefined],
    [undefined, undefined],
  ])('show the logo of %s', async (cardType, file) => {
    // The type may be in lower case, and an unknown or missing type shows no image at all.
    const fixture = TestBed.createComponent(CardLogoComponent);
    fixture.componentRef.setInput('cardType', cardType);
    await fixture.whenStable();
    const logo = () => (fixture.nativeElement as HTMLElement).querySelector('img')?.src.split('/').at(-1);
    expect(logo()).toBe(file);
    // A later change of the type has no effect: the logo, or its absence, stays as it was for the
    // first value.
    fixture.componentRef.setInput('cardType', 'DANKORT');
    await fixture.whenStable();
    expect(logo()).toBe(file);
  });

  it('offer to activate a card only while it is waiting for that', async () => {
    setUp();
    const activate = vi.fn();
    // A host component sets the inputs and receives the event through a template, as a page would.
    @Component({
      imports: [CardArtDetailsComponent],
      template: `<tmq-card-art-details
        cardType="VISA_DEBIT"
        [paymentCardArtError]="true"
        [isActivationPossible]="isWaiting()"
        (activateCardEvent)="activate()"
      />`,
    })
    class HostComponent {
      readonly isWaiting = signal(true);
      readonly activate = activate;
    }
    const fixture = TestBed.createComponent(HostComponent);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    element.querySelector('button')?.click();
    expect(activate).toHaveBeenCalledOnce();
    // While the card waits for activation, the button takes the place of the picture, so there is
    // no fallback image, although the picture has failed.
    expect(element.querySelector('img')).toBeNull();
    // Without a possible activation the failed picture becomes visible: the button goes, and a
    // text and the logo of the card type appear.
    fixture.componentInstance.isWaiting.set(false);
    await fixture.whenStable();
    expect(element.querySelector('button')).toBeNull();
    expect(element.textContent).toContain('Card graphics cannot be displayed');
    expect(element.querySelector('img')?.src).toContain('/visa.svg');
  });
});

describe('mock mode', () => {
  // The finder reads the current value for each search, so a test changes the user with next and
  // needs no new services.
  const user = new BehaviorSubject<string | null>(null);
  const finder = new MockDataEntityFinderService(() => user.value);
  // Created once for this whole block, like the session, so that what one request changes is seen
  // by the next: a card that was blocked is read as BLOCKED.
  const services = [cardDataMockData, cardPropertiesMockData].map((data) => new MockDataService(finder, data));
  const session = {};
  // Passes a request straight to the mock data. The result is null if no mock has the address,
  // which differs from a mock that answers with an error status.
  const ask = (method: string, path: string, body?: unknown) => {
    const url = `https://bank.example/${path}`;
    return findMockAnswer(services, { url, method, query: new Map(), req: { url, body }, session });
  };
  const read = (id: string) => (ask('get', `${BASE}/${id}`)?.body as { paymentCard: PaymentCard }).paymentCard;

  it('simulates blocking, activation and the wallet', () => {
    const { INITIALLY_ACTIVE: active, FAIL_WHEN_BLOCK: stubborn, UNBLOCK_ONLY_BY_PHONE: shut } = mockCardIds;
    expect(read(active)).toMatchObject({ canBlockCard: true, canUnblockCard: false });
    expect(ask('post', `${BASE}/${active}/block`)?.status).toBe(200);
    expect(read(active)).toMatchObject({ cardStatus: 'BLOCKED', canUnblockCard: true, showCardSecrets: false });
    expect(ask('post', `${BASE}/${stubborn}/block`)?.status).toBe(422);
    expect(read(shut)).toMatchObject({ cardStatus: 'BLOCKED', canUnblockCard: false });

    const waiting = 'ABC0005QAZ';
    // The user's name selects the bank's answer. The failing rows leave the card at ACTIVATE for
    // the next row, and the successful one comes last because it makes the card ACTIVE.
    for (const [userid, status, cardStatus] of [
      ['Activate Payment Card - BFF error 409', 409, 'ACTIVATE'],
      ['Activate Payment Card - BFF error 500', 500, 'ACTIVATE'],
      ['', 409, 'ACTIVATE'],
      [null, 200, 'ACTIVE'],
    ] as const) {
      user.next(userid);
      // Activates at the address for the switched toggle and reads at the other one, so both must
      // work on the same card.
      expect(ask('patch', `cad/micro/paymentcards/activatecard/${waiting}`)?.status).toBe(status);
      expect(read(waiting).cardStatus).toBe(cardStatus);
    }
    ask('post', `${BASE}/removeprovisioneddevice/applepay`, {
      cardId: mockCardIds.APPLE_PAY_ELIGBLE_SOME_DEVICES,
      tokenId: 'token-phone',
    });
    expect(read(mockCardIds.APPLE_PAY_ELIGBLE_SOME_DEVICES).appleProvisionedDevices).toHaveLength(2);
    // The address is known but the card isn't, so there is an answer, with status 404.
    expect(ask('get', `${BASE}/nobody`)?.status).toBe(404);
  });

  it('has each address of the cards only once', () => {
    for (const path of [
      BASE,
      'cad/micro/paymentcards',
      `${BASE}/apple-pay-eligible-cards`,
      `${BASE}/1/is-in-cool-down`,
      `${BASE}/provisioneddevices/1`,
      `${BASE}/cardart/abc`,
      `${BASE}/properties/link_terms_210`,
      'ban/bancassurance/card-benefits/1',
    ])
      expect(ask('get', path)?.status).toBe(200);
    // No mock covers this key, which lacks the number at its end, so the result is null and not a
    // 404.
    expect(ask('get', `${BASE}/properties/link_terms`)).toBeNull();
  });
});
