/*
 * Tests the wallet effects, reducer and components together, against a fake phone plugin and a
 * fake bank. A test sends actions or drives a component, and then reads selectors, calls to the
 * fakes, or the list of sent actions. The setup before each test replaces the wallet and that
 * list, so no button or action is left over from the test before.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { FeatureTogglingService, TimingLoggingService } from '@tx-q7700/corvelle-sdk';
import { ModalRef } from '@tx-q7700/kit';
import { FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { of, Subject, throwError } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { provideMicro } from '../../accounts';
import { OAuthActions } from '../../session/contract';
import { paymentCardsReducer } from '../data/card.reducers';
import { ApplePayEligibleCardsService, ApplePayProvisioningService } from '../data/card-services';
import { type ApplePayEligibleCard, PaymentCardActions } from '../data/contract';
import { AddToAppleWalletButtonComponent } from './add-to-apple-wallet-button.component';
import { ApplePayButtonComponent } from './apple-pay-button.component';
import { ApplePayDrawerComponent } from './apple-pay-drawer.component';
import { ApplePayEligibleForProvisioningComponent } from './apple-pay-modals';
import { ApplePayPluginToken } from './apple-pay-plugin-token';
import { type CardForApplePay, MobilePaymentActions as actions, MobilePaymentSelectors as selectors } from './contract';
import { MobilePaymentEffects } from './mobile-payment.effects';
import { mobilePaymentReducer } from './mobile-payment.reducer';
import texts from './texts/en.json';

/**
 * The wallet returns these, and the bank must receive them unchanged with the card id.
 */
const certificates = { leafCert: 'leaf', subCACert: 'ca', nonce: 'nonce', nonceSignature: 'signature' };
/**
 * The bank returns these, and the wallet must receive them unchanged in the last step.
 */
const prepared = { activationData: 'a', encryptedPassData: 'b', ephemeralPublicKey: 'c' };
/**
 * Holds just the fields that the tests need, hence the cast.
 */
const cardOf = (logId: string) =>
  ({
    logId,
    primaryAccountIdentifier: null,
    maskedPanNumber: `•••• ${logId}`,
    cardType: 'VISA_DEBIT',
  }) as unknown as ApplePayEligibleCard;

/**
 * The actions of the current test in order, including those that effects send.
 */
let sent: Action[];
let wallet: ReturnType<typeof createWallet>;
/**
 * One object plays both bank services. It lives as long as the file, so its answers are set again
 * before each test.
 */
const bank = { getEligibleCards: vi.fn(), prepareProvisioning: vi.fn() };

/** Like the phone, it fails if there is no button to watch or to remove. */
function createWallet() {
  // Resolvers of the running `detectAddToAppleWalletButton` calls. Calling one is a press of the
  // button.
  const presses: (() => void)[] = [];
  let hasButton = false;
  const needButton = () => {
    if (!hasButton) throw new Error('No button');
  };
  return {
    presses,
    isApplePaySupportedOnDevice: async () => ({ applePaySupport: true }),
    canAddCard: vi.fn(async () => ({ canAdd: true })),
    showAddToAppleWalletButton: vi.fn(async () => {
      hasButton = true;
      return { addToAppleWalletButtonStatus: 'RenderedByPlugin' };
    }),
    async detectAddToAppleWalletButton() {
      needButton();
      // Waits until the test presses. Several calls can wait at once, as happens after the screen
      // has turned.
      await new Promise<void>((resolve) => presses.push(resolve));
    },
    removeAddToAppleWalletButton: vi.fn(async () => {
      needButton();
      hasButton = false;
    }),
    prepareProvisionCardWithConfiguration: vi.fn(async (): Promise<object> => certificates),
    startProvisionCardWithData: vi.fn(async (): Promise<object> => ({ primaryAccountIdentifier: 'new' })),
  };
}

beforeEach(() => {
  sent = [];
  wallet = createWallet();
  bank.getEligibleCards.mockReturnValue(of({ paymentCards: [cardOf('1'), cardOf('2')] }));
  // The reset also drops answers that an earlier test queued with `mockReturnValueOnce` but didn't
  // use, and forgets the earlier calls.
  bank.prepareProvisioning.mockReset().mockReturnValue(of(prepared));
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideModal(),
      provideTranslateService(),
      provideStore({
        // A reducer sees each action that reaches the store, so this one can record them without
        // changing any state.
        record: (state = null, action: Action) => {
          sent.push(action);
          return state;
        },
      }),
      provideMicro({ slices: { mobilePayment: mobilePaymentReducer, paymentCards: paymentCardsReducer } }),
      provideEffects(MobilePaymentEffects),
      { provide: ApplePayPluginToken, useValue: () => Promise.resolve({ plugin: wallet }) },
      { provide: ApplePayEligibleCardsService, useValue: bank },
      { provide: ApplePayProvisioningService, useValue: bank },
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: () => of(true) } },
      { provide: TimingLoggingService, useValue: { startTimer: vi.fn(), stopTimer: vi.fn() } },
    ],
  });
  // The component tests look for English sentences, so the real texts must be loaded first.
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', texts);
  translate.use('en');
});

const store = () => TestBed.inject(Store);
/**
 * Returns the value of this moment; a later change needs a new call.
 */
const read = <T>(selector: (state: object) => T): T => store().selectSignal(selector)();
const types = () => sent.map(({ type }) => type);

/** Starts to add a card to the wallet, from its own page or from the modal with all eligible cards. */
async function addCard(isEligibleCard = false) {
  const card: CardForApplePay = { cardId: '1', primaryAccountIdentifier: 'pai', panSuffix: '1118' };
  store().dispatch(actions.startProvisioning({ card, isEligibleCard }));
  // The wallet answers with promises. Once another action is the last one, the preparation has
  // succeeded, failed or been cancelled.
  await vi.waitFor(() => expect(types().at(-1)).not.toBe(actions.startProvisioning.type));
  const prepareProvisioningResponse = read(selectors.getApplePrepareProvisioningData);
  // Without prepared data there is nothing to complete, so a test of a failed or cancelled first
  // step ends here.
  if (!prepareProvisioningResponse) return;
  // The page would send this action in the app; here the test does it.
  store().dispatch(actions.appleCompleteCardProvisioning({ prepareProvisioningResponse }));
  await vi.waitFor(() => expect(types().at(-1)).not.toBe(actions.appleCompleteCardProvisioning.type));
}

// Follows one card through both steps. The wallet gets the card id under the name `logId`.
it('sends a card from the wallet to the bank and back, and reloads its devices', async () => {
  await addCard();
  expect(bank.prepareProvisioning).toHaveBeenCalledWith({ cardId: '1', ...certificates });
  expect(wallet.startProvisionCardWithData).toHaveBeenCalledWith({ logId: '1', ...prepared });
  expect(read(selectors.showCardProvisioningSuccessModal)).toBe(true);
  expect(types()).toContain(PaymentCardActions.getProvisionedDevicesRequest.type);
});

// With `isEligibleCard` set, success clears the prepared data and shows the message of the list,
// not the one of the card's own page.
it('removes a prepared card of the list, so that no page adds it again', async () => {
  await addCard(true);
  expect(read(selectors.getApplePrepareProvisioningData)).toBeNull();
  expect(read(selectors.showCardProvisioningSuccessModal)).toBe(false);
  expect(read(selectors.showEligibleCardProvisioningSuccessModal)).toBe(true);
});

// The drawer needs a `cardId` input and the other window needs none, so the table also lists the
// inputs.
it.each([
  ['a card', ApplePayDrawerComponent, ['cardId']],
  ['all eligible cards', ApplePayEligibleForProvisioningComponent, []],
])('stops the preparation when the customer closes the window of %s', async (_, component, inputs) => {
  // A subject lets the bank answer after the window has closed.
  const answer = new Subject();
  bank.prepareProvisioning.mockReturnValueOnce(answer);
  TestBed.createComponent<unknown>(component, { bindings: inputs.map((name) => inputBinding(name, () => '1')) });
  const card: CardForApplePay = { cardId: '1', primaryAccountIdentifier: null, panSuffix: '1118' };
  store().dispatch(actions.startProvisioning({ card, isEligibleCard: false }));
  // Closing earlier would stop the preparation before the bank is asked, and the late answer below
  // would test nothing.
  await vi.waitFor(() => expect(bank.prepareProvisioning).toHaveBeenCalled());
  await TestBed.inject(ModalRef).close();
  // The closed window has ended the inner stream of `prepare$`, so this answer must not reach the
  // store.
  answer.next(prepared);
  expect(read(selectors.getApplePrepareProvisioningData)).toBeNull();
});

it('adds the card that was chosen last, even if the previous one is still being prepared', async () => {
  const answers = [new Subject(), new Subject()];
  // The queued answers are used in order: the first subject for card 1, the second for card 2.
  answers.forEach((answer) => bank.prepareProvisioning.mockReturnValueOnce(answer));
  for (const cardId of ['1', '2']) {
    const card: CardForApplePay = { cardId, primaryAccountIdentifier: null, panSuffix: '' };
    store().dispatch(actions.startProvisioning({ card, isEligibleCard: true }));
    // Card 1 must be waiting for the bank before card 2 starts, or the two would not overlap.
    await vi.waitFor(() => expect(bank.prepareProvisioning).toHaveBeenLastCalledWith({ cardId, ...certificates }));
  }
  // Both answers arrive, card 1 first. `switchMap` has already left card 1, so the stored data
  // belongs to card 2.
  answers.forEach((answer) => answer.next(prepared));
  expect(read(selectors.getApplePrepareProvisioningData)?.cardId).toBe('2');
});

it('distinguishes a failure from a customer who cancels', async () => {
  // Reads three things: whether the preparation failed, the message of a failed completion, and
  // the prepared data.
  const failure = () => [
    !!read(selectors.getApplePayPrepareProvisioningError),
    read(selectors.getApplePayCardProvisioningError)?.message,
    read(selectors.getApplePrepareProvisioningData),
  ];
  // The customer cancels in the first step, and below in the second one. Neither may leave an
  // error or prepared data behind.
  wallet.prepareProvisionCardWithConfiguration.mockResolvedValueOnce({ cancelledByUser: true });
  await addCard();
  expect(failure()).toEqual([false, undefined, null]);
  wallet.startProvisionCardWithData.mockResolvedValueOnce({ cancelledByUser: true });
  await addCard();
  expect([types().at(-1), ...failure()]).toEqual([actions.provisioningCancelled.type, false, undefined, null]);

  // A rejection by the wallet and a failing bank must look the same to the page: both are errors
  // of the preparation.
  wallet.prepareProvisionCardWithConfiguration.mockRejectedValueOnce(new Error('No wallet'));
  await addCard();
  expect(failure()).toEqual([true, undefined, null]);
  bank.prepareProvisioning.mockReturnValueOnce(throwError(() => ({ status: 500 })));
  await addCard();
  expect(failure()).toEqual([true, undefined, null]);
  // The preparation succeeds this time, which clears its old error. So the first value is false
  // again, and just the message of the completion is set.
  wallet.startProvisionCardWithData.mockRejectedValueOnce(new Error('Refused'));
  await addCard();
  expect(failure()).toEqual([false, 'apple-pay.error-message', null]);
  store().dispatch(actions.clearAppleProvisioningErrors());
  expect(failure()).toEqual([false, undefined, null]);
});

it('lists only cards that the wallet accepts', async () => {
  // Applies to the first question, which is about card 1. Card 2 gets the usual yes, so one of the
  // two rows remains.
  wallet.canAddCard.mockResolvedValueOnce({ canAdd: false });
  const fixture = TestBed.createComponent(ApplePayEligibleForProvisioningComponent);
  const page = fixture.nativeElement as HTMLElement;
  // The list first shows both cards, so the check is repeated until the refusal has arrived.
  await vi.waitFor(async () => {
    await fixture.whenStable();
    expect(page.querySelectorAll('tmq-apple-pay-eligible-for-provisioning-item')).toHaveLength(1);
  });
  expect(page.textContent).toContain('Select the card you want to use');
  // An empty list and a failed load must show different texts.
  store().dispatch(actions.applePayEligibleCardsMissingProvision({ eligibleCards: [] }));
  await fixture.whenStable();
  expect(page.textContent).toContain('You do not have a card');
  store().dispatch(actions.getApplePayEligibleCardsFailed({ error: { status: 500 } }));
  await fixture.whenStable();
  expect(page.textContent).toContain('Cards cannot be retrieved');
});

it('closes the open modals when the customer logs out', () => {
  // Fills the list first; otherwise the check for null below would also pass without a logout.
  store().dispatch(actions.applePayEligibleCardsMissingProvision({ eligibleCards: [cardOf('1')] }));
  store().dispatch(OAuthActions.logout());
  const open = [selectors.closeApplePayDrawer, selectors.closeApplePayEligibleCardsModal];
  expect(open.map(read)).toEqual([true, true]);
  expect(read(selectors.getApplePayEligibleCards)).toBeNull();
  // Creating the windows resets the flags. If they stayed set, a window opened after the next
  // login would be told to close.
  TestBed.createComponent(ApplePayDrawerComponent);
  TestBed.createComponent(ApplePayEligibleForProvisioningComponent);
  expect(open.map(read)).toEqual([false, false]);
});

it('adds one card for one press, however often the screen has turned, and never covers a modal', async () => {
  // Gives the button a fixed place, so that the coordinates sent to the plugin are known.
  const place = { x: 10, y: 600.5, width: 300, height: 56 } as DOMRect;
  const measure = vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockReturnValue(place);
  const fixture = TestBed.createComponent(AddToAppleWalletButtonComponent);
  const pressed = vi.fn();
  fixture.componentInstance.addToAppleWalletButtonPressed.subscribe(pressed);
  fixture.componentRef.setInput('revealButton', true);
  await fixture.whenStable();
  await vi.waitFor(() => expect(wallet.showAddToAppleWalletButton).toHaveBeenCalledOnce());
  vi.useFakeTimers();
  for (const _ of [1, 2]) {
    fixture.componentInstance.didRotate();
    // Each turn shows the button again within 500 ms. With the first time, that makes 1 + 2 = 3
    // calls.
    await vi.advanceTimersByTimeAsync(500);
  }
  vi.useRealTimers();
  expect(wallet.showAddToAppleWalletButton).toHaveBeenCalledTimes(3);
  // The plugin takes the numbers as strings, and fractions are kept.
  expect(wallet.showAddToAppleWalletButton).toHaveBeenLastCalledWith({
    x: '10',
    y: '600.5',
    width: '300',
    height: '56',
    disabled: false,
  });

  // The native button lies above the page. Making the layer inert imitates an open modal, and the
  // button has to go until the layer is free again.
  const layer = (fixture.nativeElement as HTMLElement).closest('body > *')!;
  layer.toggleAttribute('inert', true);
  await vi.waitFor(() => expect(wallet.removeAddToAppleWalletButton).toHaveBeenCalledOnce());
  layer.toggleAttribute('inert', false);
  await vi.waitFor(() => expect(wallet.showAddToAppleWalletButton).toHaveBeenCalledTimes(4));

  // Resolves all waiting calls, those from before the turns too. Still just one press may be
  // reported, or the card would be added more than once.
  wallet.presses.forEach((press) => press());
  await vi.waitFor(() => expect(pressed).toHaveBeenCalledOnce());
  await fixture.whenStable();
  expect(wallet.removeAddToAppleWalletButton).toHaveBeenCalled();
  // The spy sits on the shared prototype, so it would also change the sizes in later tests.
  measure.mockRestore();
});

it('lists the devices that have a card, and removes one after a confirmation', async () => {
  // Each device has its own token, so the request below shows which row was pressed.
  const devices = ['Phone', 'Watch'].map((deviceName) => ({ deviceName, tokenId: `token ${deviceName}` }));
  const paymentCard = { id: '1', maskedPanNumber: '', appleProvisionedDevices: devices };
  store().dispatch(PaymentCardActions.getPaymentCardResponse({ cardId: paymentCard.id, paymentCard }));

  const entry = TestBed.createComponent(ApplePayButtonComponent);
  const subtitle = () => (entry.nativeElement as HTMLElement).querySelector('p')?.textContent?.trim();
  entry.componentRef.setInput('cardId', '1');
  await entry.whenStable();
  expect(subtitle()).toBe('Pay with your iPhone and Apple Watch');
  entry.componentRef.setInput('appleProvisionedDevices', devices);
  await entry.whenStable();
  expect(subtitle()).toBe('Added to Phone, Watch');

  const drawer = TestBed.createComponent(ApplePayDrawerComponent);
  drawer.componentRef.setInput('cardId', '1');
  await drawer.whenStable();
  const page = drawer.nativeElement as HTMLElement;
  // Index 1 is the second row, the watch.
  page.querySelectorAll<HTMLElement>('tmq-mobile-payment-item button')[1].click();
  const overlays = TestBed.inject(FakeOverlays);
  // Confirms the question; the request is expected after that.
  overlays.alerts[0].answer(true);
  const request = { cardId: '1', tokenId: 'token Watch' };
  await vi.waitFor(() => expect(sent.at(-1)).toEqual(PaymentCardActions.removeProvisionedDeviceRequest(request)));
  // A failure shows a warning. The row goes after the success below, which leaves one of two.
  store().dispatch(PaymentCardActions.removeProvisionedDeviceFailed({ error: { status: 500 } }));
  expect(overlays.toasts).toMatchObject([{ messageType: 'warning' }]);
  store().dispatch(PaymentCardActions.removeProvisionedDeviceSuccess(request));
  await drawer.whenStable();
  expect(page.querySelectorAll('tmq-mobile-payment-item')).toHaveLength(1);
});
