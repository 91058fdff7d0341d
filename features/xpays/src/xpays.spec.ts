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
  GooglePayActions,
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

const PREPARE = 'POST cvx/micro/paymentcards/xpayprovisioning';
const REMOVE = 'POST cvx/micro/paymentcards/removeprovisioneddevice/googlepay';
const tablet = { deviceName: 'Tablet' };
const card: PaymentCard = {
  id: 'card-1',
  maskedPanNumber: '•••• •••• •••• 0042',
  cardProductName: 'Visa Basis',
  bankName: 'Mirenta',
  cardNetworkGoogle: 'CARD_NETWORK_VISA',
  tokenServiceProviderGoogle: 'TOKEN_PROVIDER_VISA',
  googleProvisionedDevices: [tablet],
};

/** The phone's wallet; null on a device without one. */
let wallet: MockXpaysPlugin | null;

afterEach(() => void Reflect.deleteProperty(window, 'Capacitor'));

function setUp({ mockEnabled = false, isToggleOn = true } = {}) {
  Object.assign(window, { Capacitor: { isPluginAvailable: (name: string) => name === 'Xpays' && !!wallet } });
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting({ platforms: wallet ? ['hybrid', 'android'] : ['desktop'] }),
      provideSdkTesting({
        staticProps: { mockEnabled, nativePlugins: { Xpays: wallet } as never },
        featureToggles: { 'cad.remove-provisioned-device-google': isToggleOn },
      } as never),
      provideModal(),
      provideStore({ googlePay: googlePayReducer }),
      provideEffects(GooglePayEffects),
    ],
  });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', en);
  translate.use('en');
  TestBed.inject(FakeGateway).answers = { [PREPARE]: { opaquePaymentCard: 'secret' }, [REMOVE]: {} };
}

beforeEach(() => (wallet = new MockXpaysPlugin()));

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

/** As it opens from the card's page. */
async function openDrawer(shown?: PaymentCard) {
  await (await openPage(shown)).click('google-pay');
  const fixture = TestBed.createComponent(GooglePayDrawerComponent);
  const element = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  return {
    ...kitHarness(fixture),
    element,
    devices: () => [...element.querySelectorAll('[data-testid=device]')].map((row) => row.textContent.trim()),
    async remove(device: string) {
      element.querySelector<HTMLElement>(`[aria-label="Remove the card from ${device}"]`)!.click();
      overlays().alerts.at(-1)!.answer(true);
      await vi.waitFor(() => fixture.whenStable());
    },
    stable: () => fixture.whenStable(),
  };
}

test('a card without network or provider, and a device without the wallet, show nothing', async () => {
  setUp();
  const isShown = async (shown: PaymentCard) => {
    const page = await openPage(shown);
    return page.get.bind(null, 'google-pay');
  };
  expect(await isShown({ ...card, cardNetworkGoogle: undefined })).toThrow();
  expect(await isShown({ ...card, tokenServiceProviderGoogle: undefined })).toThrow();
  expect(await isShown({ ...card, googleProvisionedDevices: undefined })).not.toThrow();
  TestBed.resetTestingModule();
  wallet = null;
  setUp();
  expect(await isShown(card)).toThrow();
});

test('mock mode shows Google Pay in a browser too', async () => {
  wallet = null;
  setUp({ mockEnabled: true });
  expect((await openPage()).text('google-pay')).toContain('Google Pay');
  TestBed.inject(XpaysService)
    .isAvailable()
    .subscribe((isAvailable) => expect(isAvailable).toBe(false));
});
