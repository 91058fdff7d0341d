/*
 * Tests the details page and its smaller components against the real card store, reducers and
 * effects, with HttpTestingController in place of the gateway. setUp configures the TestBed; open
 * also renders the page, brings it into view and returns helpers. Of these, answer, dispatch and
 * press wait for the fixture to settle, so the next assertion sees the updated view. The first
 * tests drive the whole page; the later ones create a single component or pipe after setUp.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController, Platform } from '@ionic/angular';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { LinkingService, LinkType, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { provideMicro } from '../../../accounts';
import { ContactService } from '../../../core';
import { ENVIRONMENT } from '../../../core/contract';
import { provideGatewayTesting } from '../../../core/testing';
import { ActivateCardActions, type PaymentCard, PaymentCardActions } from '../../data/contract';
import { provideCardData } from '../../data/provide-card-data';
import { ApplePayProvisioningErrorModalComponent } from '../../wallet/apple-pay-modals';
import { MobilePaymentActions } from '../../wallet/contract';
import { mobilePaymentReducer } from '../../wallet/mobile-payment.reducer';
import texts from '../texts/en.json';
import { ActivateCardModalComponent } from './activation/activate-card-modal.component';
import { MastercardPromoComponent } from './benefits/mastercard-promo.component';
import { NetsCardImageComponent } from './number/nets-card-image.component';
import { PaymentCardTypeSelectorComponent } from './number/payment-card-type-selector.component';
import { mapToPaymentNetwork } from './number/payment-network';
import { PaymentCardDetailsPageComponent } from './payment-card-details-page.component';
import { PaymentCardDetailsPipe } from './payment-card-details.pipe';

/**
 * The names become keys such as cad.payment-cards.unblock. setUp turns on everything in TOGGLES,
 * so what a test finds absent is absent because of the card, the bank or the platform.
 */
const ON = ['show-card-number', 'unblock', 'apple-pay'].map((name) => `cad.payment-cards.${name}`);
const TOGGLES = [...ON, 'cad.mastercard-benefits', 'cad.kelvorabank-mastercard-promo'];
const paymentCards = {
  mastercardLoginUrl: 'https://issuer.example/',
  mastercardBlockPhoneNumber: { countryCode: '+45', number: '85715161' },
};
const card: PaymentCard = {
  id: '7',
  maskedPanNumber: 'XXXX XXXX XXXX 4410',
  cardHolderName: 'Freja Holm',
  cardProductName: 'Gold',
  cardStatus: 'ACTIVE',
  cardType: 'MASTERCARD',
  paymentNetwork: 'MASTERCARD',
  panId: 'pan-7',
  productNumber: 540,
  canBlockCard: true,
  showCardSecrets: true,
  mobilePaymentEligibility: 'ELIGIBLE',
};
const linking = { open: vi.fn() };

function setUp({ bankNumber = 1, isIos = false } = {}) {
  // The spy is shared by the tests, so earlier calls must be cleared for
  // toHaveBeenCalledExactlyOnceWith to count only the calls of the current test.
  linking.open.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting({ toggles: Object.fromEntries(TOGGLES.map((key) => [key, true])) }),
      provideGatewayTesting(),
      provideKitTesting(),
      provideModal(),
      provideStore(),
      provideEffects(),
      provideCardData(),
      provideMicro({ slices: { mobilePayment: mobilePaymentReducer } }),
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ cardId: '7' }) } } },
      { provide: ContactService, useValue: { phoneNumber: '70101010' } },
      { provide: ENVIRONMENT, useValue: { bank: { bankNumber, resources: { paymentCards } } } },
      { provide: LinkingService, useValue: linking },
      { provide: NavController, useValue: {} },
      { provide: Platform, useValue: { is: (name: string) => name === 'ios' && isIos } },
    ],
  });
  // The real English texts are loaded, so tests can search for what the customer reads. A key
  // without a text appears as the key itself, which is why some tests press a button by its key.
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', texts);
  translate.use('en');
}

/**
 * Returns once the page has been entered. The request for the card is still open then, so a test
 * decides with answer what the gateway says. Cards in before reach the store ahead of the page, as
 * if a list had been loaded.
 */
async function open({
  before = [],
  ...options
}: { before?: PaymentCard[]; bankNumber?: number; isIos?: boolean } = {}) {
  setUp(options);
  const store = TestBed.inject(Store);
  if (before.length) store.dispatch(PaymentCardActions.getPaymentCardsResponse({ paymentCards: before }));
  const fixture = TestBed.createComponent(PaymentCardDetailsPageComponent);
  await fixture.whenStable();
  const harness = kitHarness(fixture);
  await harness.enter();
  const page = fixture.nativeElement as HTMLElement;
  const gateway = TestBed.inject(HttpTestingController);
  return {
    ...harness,
    page,
    store,
    // match also removes what it returns, so a second call with the same path yields only requests
    // made in between.
    sent: (path: string) => gateway.match(({ url }) => url.includes(path)),
    async answer(paymentCard: PaymentCard | null | undefined, status = 200) {
      // Takes the first open request for card 7 and fails if there is none, so each answer also
      // proves that the page asked. The clone keeps the shared card object itself out of the
      // response.
      const [request] = gateway.match(({ url }) => url.endsWith('paymentcards/7'));
      request.flush(status === 200 ? { paymentCard: structuredClone(paymentCard) } : {}, {
        status,
        statusText: `${status}`,
      });
      await fixture.whenStable();
    },
    async dispatch(action: Action) {
      store.dispatch(action);
      await fixture.whenStable();
    },
    press: async (text: string) => {
      [...page.querySelectorAll('button')].find((button) => button.textContent.includes(text))!.click();
      await fixture.whenStable();
    },
  };
}

// The list marks the card as blocked, the details as active. Until the details arrive, data such
// as the product name is shown, but no blocking and no Apple Pay.
it('shows at once what the list has, and the rest when the details are loaded', async () => {
  const listed = { ...card, cardStatus: 'BLOCKED' } as const;
  const { answer, click, dispatch, page } = await open({ before: [listed], isIos: true });
  expect(page.textContent).toContain('Gold');
  expect(page.querySelector('tmq-card-block-unblock')).toBeNull();
  expect(page.querySelector('tmq-apple-pay-button')).toBeNull();
  await answer(card);
  expect(page.querySelector('tmq-card-block-unblock')).not.toBeNull();
  expect(page.querySelector('tmq-apple-pay-button')).not.toBeNull();

  // The bank may have blocked the card meanwhile. Coming back loads it again, and the known data stays if that fails.
  for (const name of ['ionViewWillLeave', 'ionViewDidEnter']) page.dispatchEvent(new CustomEvent(name));
  await dispatch(PaymentCardActions.getPaymentCardsFailed({ error: { status: 500 } }));
  await answer(null, 500);
  expect(page.textContent).toContain('Gold');
  await click('try-again');
  await answer({ ...card, cardStatus: 'BLOCKED', canBlockCard: false });
  expect(page.querySelector('tmq-card-status')!.textContent).not.toBe('');
  // canBlockCard is false now, yet the element is expected exactly once, because a blocked card
  // keeps it.
  expect(page.querySelectorAll('tmq-card-block-unblock')).toHaveLength(1);
});

it('offers no actions while a card is being blocked, until its new state is loaded', async () => {
  const { answer, dispatch, page } = await open();
  await answer(card);
  const isBusy = () => page.querySelector('kit-loading-overlay')?.getAttribute('aria-busy');
  expect(isBusy()).toBe('false');
  await dispatch(PaymentCardActions.blockCardRequest({ cardId: '7' }));
  expect(isBusy()).toBe('true');
  // The response is not enough to show the actions again: they stay away until the card has been
  // fetched anew, which the answer below proves by finding a request.
  await dispatch(PaymentCardActions.blockCardResponse({ cardId: '7' }));
  expect(page.querySelector('tmq-card-block-unblock')).toBeNull();
  await answer({ ...card, cardStatus: 'BLOCKED', canBlockCard: false });
  expect(page.querySelector('tmq-card-block-unblock')).not.toBeNull();
});

it('offers a retry, and says if there is no such card', async () => {
  const { answer, page, press } = await open();
  await answer(undefined, 500);
  await press('error.general.retry');
  // Status 200 without a card means that there is no such card, unlike the 500 above, which leads
  // to a retry.
  await answer(undefined);
  expect(page.textContent).toContain('The card could not be found');
  expect(page.textContent).toContain('70 10 10 10');
});

// Each row holds the bank, the card type, the expected number of benefit requests and whether the
// promo shows. Neither bank nor type decides alone: bank 51 shows the promo for MASTERCARD_DEBIT
// but not for MASTERCARD_DANKORT, and bank 1 asks for benefits for MASTERCARD_DANKORT but not for
// VISA_DEBIT.
it.each([
  [1, 'MASTERCARD_DANKORT', 1, false],
  [1, 'VISA_DEBIT', 0, false],
  [51, 'MASTERCARD_DEBIT', 0, true],
  [51, 'MASTERCARD_DANKORT', 0, false],
] as const)('bank %i, %s: %i requests for benefits, promo %s', async (bankNumber, cardType, requests, hasPromo) => {
  const { answer, page, sent } = await open({ bankNumber });
  await answer({ ...card, cardType });
  expect(sent('card-benefits')).toHaveLength(requests);
  expect(!!page.querySelector('tmq-mastercard-promo')).toBe(hasPromo);
});

it('shows the number on request, loads it only then, and removes it afterwards', async () => {
  const { answer, dispatch, leave, page, press, sent } = await open();
  const track = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
  // A card on two networks has a second panId, so one press must lead to two image requests, one
  // for each number.
  await answer({ ...card, dualCardInfo: { panId: 'pan-8', cardTypeCode: 2 } });
  expect(sent('cardimageid')).toHaveLength(0);
  await press('Show card information');
  expect(sent('cardimageid').map(({ request }) => request.body)).toEqual([{ panId: 'pan-7' }, { panId: 'pan-8' }]);
  await press('Hide card information');
  expect(page.querySelector('tmq-nets-card-image')).toBeNull();
  await press('Show card information');
  await leave();
  expect(page.querySelector('tmq-nets-card-image')).toBeNull();
  // The number has been shown twice by now, but it is reported once, with the panId of the main
  // card.
  expect(track).toHaveBeenCalledExactlyOnceWith({
    type: 'paymentCards_details_showCardNumber',
    cardType: 'MASTERCARD',
    panId: 'pan-7',
  });

  await press('Show card information');
  // When an update withdraws showCardSecrets, the number disappears. Granting it again must not
  // bring the number back without a new press.
  await dispatch(
    PaymentCardActions.getPaymentCardResponse({ cardId: '7', paymentCard: { ...card, showCardSecrets: false } }),
  );
  await dispatch(PaymentCardActions.getPaymentCardResponse({ cardId: '7', paymentCard: card }));
  expect(page.querySelector('tmq-nets-card-image')).toBeNull();
});

it('opens the activation with the links of the card, only on the page in view', async () => {
  const { answer, leave, press, sent } = await open();
  await answer({ ...card, isActivationPossible: true });
  // Both links are requested as soon as the card allows activation, before the button is pressed.
  // One succeeds and one fails here.
  const [prices, terms] = sent('properties');
  prices.flush({ key: '', value: 'https://bank.example/prices' });
  terms.flush({}, { status: 500, statusText: '500' });
  await press('card-details.activate-card');
  // The press asks again only for the link that failed; the prices link is kept from the first
  // try.
  const [secondTry, ...others] = sent('properties');
  expect([secondTry.request.url, others]).toEqual([terms.request.url, []]);
  secondTry.flush({}, { status: 500, statusText: '500' });
  const { modals } = TestBed.inject(FakeOverlays);
  // After the second failure the modal opens anyway, with '#' in place of the terms.
  expect(modals.map(({ config }) => config.componentProps)).toEqual([
    expect.objectContaining({ pricesLink: 'https://bank.example/prices', termsLink: '#', hasCardArtError: false }),
  ]);
  await press('card-details.activate-card');
  // These answers come only after the page has been left, so no second modal may open.
  const late = sent('properties');
  await leave();
  for (const link of late) link.flush({ key: '', value: '#' });
  expect(modals).toHaveLength(1);
  // Out of view, the page must not react to this action, even though the card id is its own.
  TestBed.inject(Store).dispatch(ActivateCardActions.openActivateCardModal({ selectedCardId: '7' }));
  expect(sent('properties')).toHaveLength(0);
});

it('opens the activation without the links that take too long', async () => {
  const { answer, press, sent } = await open();
  await answer({ ...card, isActivationPossible: true });
  const [, terms] = sent('properties');
  // The fake clock starts only after the page has loaded. The press is not awaited, so the clock
  // can move while the prices link is still open; after five seconds the modal must be there with
  // the terms and '#' for the prices.
  vi.useFakeTimers();
  void press('card-details.activate-card');
  terms.flush({ key: '', value: 'https://bank.example/terms' });
  vi.advanceTimersByTime(5000);
  expect(TestBed.inject(FakeOverlays).modals[0].config.componentProps).toMatchObject({
    pricesLink: '#',
    termsLink: 'https://bank.example/terms',
  });
});

it('completes what Apple Pay prepared for this card, and reports a failure once', async () => {
  const { answer, dispatch } = await open({ isIos: true });
  await answer(card);
  const dispatched = vi.spyOn(TestBed.inject(Store), 'dispatch');
  // isEligibleCard marks data that belongs to the modal with all eligible cards. The calls below
  // try that, then another card, and only the third is for this page to complete.
  const prepared = (isEligibleCard: boolean, cardId = '7') => ({
    prepareProvisioningResponse: { cardId, isEligibleCard },
  });
  await dispatch(MobilePaymentActions.applePrepareProvisioningSuccess(prepared(true)));
  await dispatch(MobilePaymentActions.applePrepareProvisioningSuccess(prepared(false, 'another card')));
  const { type } = MobilePaymentActions.appleCompleteCardProvisioning;
  expect(dispatched.mock.calls.some(([action]) => (action as unknown as Action).type === type)).toBe(false);
  await dispatch(MobilePaymentActions.applePrepareProvisioningSuccess(prepared(false)));
  expect(dispatched).toHaveBeenCalledWith(MobilePaymentActions.appleCompleteCardProvisioning(prepared(false)));
  expect(dispatched).not.toHaveBeenCalledWith(MobilePaymentActions.appleCompleteCardProvisioning(prepared(true)));

  await dispatch(MobilePaymentActions.appleCardProvisioningError({ error: { message: 'apple-pay.error-message' } }));
  const [{ config, ref }, ...others] = TestBed.inject(FakeOverlays).modals;
  expect(config.component).toBe(ApplePayProvisioningErrorModalComponent);
  expect(others).toEqual([]);
  // The errors leave the store only when the modal closes, so the clearing action has to be the
  // last one dispatched.
  await ref.close();
  expect(dispatched).toHaveBeenLastCalledWith(MobilePaymentActions.clearAppleProvisioningErrors());
});

it('activates a card: one request, a retry after a failure, a receipt', async () => {
  setUp();
  const fixture = TestBed.createComponent(ActivateCardModalComponent);
  fixture.componentRef.setInput('paymentCard', card);
  // The apostrophe would end a single-quoted attribute and the rest would become an element.
  // Escaped as %27, it stays part of the address.
  fixture.componentRef.setInput('pricesLink', `https://bank.example/'><b id="injected">`);
  // This is no https address, so it becomes '#' and its click opens nothing. That leaves one call
  // to open for two clicks.
  fixture.componentRef.setInput('termsLink', 'javascript:alert(1)');
  await fixture.whenStable();
  const modal = fixture.nativeElement as HTMLElement;
  const [prices, terms] = modal.querySelectorAll<HTMLElement>('a');
  expect(modal.querySelector('#injected')).toBeNull();
  prices.click();
  terms.click();
  expect(linking.open).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/^https:\/\/bank.example\/%27/));

  const requests = () => TestBed.inject(HttpTestingController).match(({ method }) => method === 'PATCH');
  // Clicks twice before the view can update, so a single PATCH shows that the second click has no
  // effect.
  const press = async () => {
    const button = modal.querySelector('button')!;
    button.click();
    button.click();
    await fixture.whenStable();
  };
  // The first round ends with 400 and offers a button to retry; the second ends with 409, after
  // which the receipt is expected.
  for (const status of [400, 409]) {
    await press();
    const [request, ...others] = requests();
    expect(others).toEqual([]);
    request.flush({}, { status, statusText: `${status}` });
    await vi.waitFor(() => expect(modal.querySelector('button')).not.toBeNull());
  }
  expect(modal.textContent).toContain('Your card is ready for use!');
});

it('says that the outcome is unknown if the answer is lost and the card is not active yet', async () => {
  setUp();
  const fixture = TestBed.createComponent(ActivateCardModalComponent);
  fixture.componentRef.setInput('paymentCard', card);
  await fixture.whenStable();
  const modal = fixture.nativeElement as HTMLElement;
  modal.querySelector('button')!.click();
  vi.useFakeTimers();
  // Plays the gateway in four rounds: requests other than GET fail with 503, while a GET reports
  // the card as not yet active. Each round moves the fake clock by 4 seconds, 16 in all, so that
  // delayed requests can follow.
  for (let request = 0; request < 4; request++) {
    const sent = TestBed.inject(HttpTestingController).match(() => true);
    for (const each of sent)
      if (each.request.method === 'GET') each.flush({ paymentCard: { ...card, cardStatus: 'ACTIVATE' } });
      else each.flush({}, { status: 503, statusText: 'Closed' });
    await vi.advanceTimersByTimeAsync(4000);
  }
  vi.useRealTimers();
  await fixture.whenStable();
  expect(modal.textContent).toContain('We don’t know whether the card is activated');
});

it('lists the data of a card, with each number under the name of its network if the bank shows both', async () => {
  const dual = { ...card, dualCardInfo: { maskedPanNumber: '•••• 7023' }, expiryDate: '03/29' };
  const rows = async (bankNumber: number, shown: PaymentCard) => {
    // rows runs twice in one test, and a TestBed whose injector is in use cannot be configured
    // again without a reset.
    TestBed.resetTestingModule();
    setUp({ bankNumber });
    const pipe = TestBed.runInInjectionContext(() => new PaymentCardDetailsPipe());
    return (await firstValueFrom(pipe.transform(shown))).map(({ key, values }) => `${key}: ${values.join()}`);
  };
  // Bank 1 lists both numbers, each under the name of its network. The date 03/29 passes
  // unchanged, and the missing account leaves empty rows rather than none.
  expect(await rows(1, dual)).toEqual([
    'Card holder: Freja Holm',
    'Mastercardno.: XXXX XXXX XXXX 4410',
    'Dankortno.: •••• 7023',
    'Expiry date: 03/29',
    'Card type: ',
    'Account: ',
    'Reg./account No.: ',
  ]);
  const account = { name: 'Salary', regNo: '7170', accountNo: '33224411' };
  // Bank 8 lists one number under a neutral name. The date 2029-03-31 becomes 31.03.2029, and
  // regNo and accountNo are joined by a space.
  expect(await rows(8, { ...dual, account, expiryDate: '2029-03-31' })).toEqual([
    'Card holder: Freja Holm',
    'Card No.: XXXX XXXX XXXX 4410',
    'Expiry date: 31.03.2029',
    'Card type: ',
    'Account: Salary',
    'Reg./account No.: 7170 33224411',
  ]);
});

// The second value is the origin of the address, without path and query; undefined means that no
// frame may appear.
it.each([
  ['https://provider.example/card?x=1', 'https://provider.example'],
  ['http://provider.example/card', undefined],
  ['javascript:alert(1)', undefined],
])('tells the provider’s page at %s which card to draw, and no other page: %s', async (javascriptUri, origin) => {
  setUp();
  const fixture = TestBed.createComponent(NetsCardImageComponent);
  fixture.componentRef.setInput('panId', 'pan-7');
  fixture.componentRef.setInput('paymentNetwork', 'VISA');
  await fixture.whenStable();
  const image = { cardImageId: 'id', appSessionId: 'session' };
  TestBed.inject(HttpTestingController)
    .expectOne('cvx/micro/paymentcards/nets/cardimageid')
    .flush({ ...image, javascriptUri });
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const frame = element.querySelector('iframe');
  if (!origin) {
    expect(frame).toBeNull();
    expect(element.textContent).toContain('Data cannot be retrieved');
    return;
  }
  expect(frame?.src).toBe(javascriptUri);
  expect(element.textContent).toContain('CVV');
  const postMessage = vi.fn();
  // A browser gives null as contentDocument for a frame of another origin, which is imitated here.
  // The replaced contentWindow records what is posted to it.
  Object.defineProperties(frame, { contentDocument: { value: null }, contentWindow: { value: { postMessage } } });
  frame?.dispatchEvent(new Event('load'));
  // The origin as second argument makes the browser deliver the message only if the frame shows a
  // page of that origin. javascriptUri itself is not part of the message.
  expect(postMessage).toHaveBeenCalledExactlyOnceWith(image, origin);
});

it('lets the customer choose between the networks of a card', async () => {
  // The results match the codes by position: 2 and 12 give dankort, while 4, 9 and 13 are unknown.
  expect([1, 2, 3, 4, 5, 8, 9, 10, 11, 12, 13].map(mapToPaymentNetwork).join()).toBe(
    'visa,dankort,visa,unknown,mastercard,mastercard,unknown,visa,mastercard,dankort,unknown',
  );
  setUp();
  const fixture = TestBed.createComponent(PaymentCardTypeSelectorComponent);
  const chosen: string[] = [];
  fixture.componentInstance.segmentSelect.subscribe((segment) => chosen.push(segment));
  await fixture.whenStable();
  const [first, second] = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
  // The first segment is selected from the start, so clicking it emits nothing, nor does the
  // repeated click on the second. Four clicks give two events.
  for (const button of [first, second, second, first]) button.click();
  expect(chosen).toEqual(['secondary', 'primary']);
});

it('calls the issuer to block a card', async () => {
  setUp({ bankNumber: 51 });
  const fixture = TestBed.createComponent(MastercardPromoComponent);
  await fixture.whenStable();
  (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
  // The call gets country code and number as one string, without the formatting used on screen.
  expect(linking.open).toHaveBeenCalledExactlyOnceWith('+4585715161', LinkType.Phonenumber);
});
