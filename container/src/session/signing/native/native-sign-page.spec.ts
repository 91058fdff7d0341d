/*
 * Tests the signing page with the real reducer but without effects, so each test plays the signing
 * service and dispatches the results itself. `openPage` creates the page, waits for its request
 * and answers it. The tests then click or type and look at the page, the fake overlays or the
 * mocked PIN storage.
 */
import { TestBed } from '@angular/core/testing';
import { Actions, provideEffects } from '@ngrx/effects';
import { type Action, provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { EMPTY, of } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { InAppBrowserService } from '../../../core';
import { BiometricsSecuredStorage } from '../../login';
import {
  SignActions,
  type SignInitRecord,
  signKey,
  SignOtpType,
  type SignRequest,
  SignValidationErrorCode,
} from '../contract';
import { signReducer } from '../sign.reducer';
import { NativeSignPageComponent } from './native-sign-page.component';

const APP_NOTICE = 'sign-native.validation.app-switch-info';
const request: SignRequest = { signId: 'id', title: 'Pay' };

/**
 * Six digits, so the PIN passes the form's validators. The mock is shared by the whole file and
 * the last test checks exact call counts, so an earlier test that fetches the PIN would shift them
 * unless mocks are reset in between.
 */
const getPincode = vi.fn(async () => '135790');

/** Opens the page in a modal with a text to sign, without `SignEffects`. */
async function openPage({
  signType = 'nativeropc',
  native = {},
  purpose,
  biometrics,
}: {
  signType?: string;
  native?: Partial<SignInitRecord['native']>;
  purpose?: SignRequest['signType'];
  biometrics?: 'face-id' | 'touch-id';
} = {}) {
  // Without `biometrics` the login setting is off, and the icon then makes no difference.
  const settings = {
    isEnabledOnLogin: !!biometrics,
    biometricsTypeIcon: biometrics ?? 'touch-id',
    biometricsTypeTranslation: 'face',
  };
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting({ platforms: ['hybrid'] }),
      provideModal({ ...request, signType: purpose }),
      provideTranslateService(),
      provideStore(),
      provideState(signKey, signReducer),
      provideEffects(),
      { provide: TELEMETRY_STRATEGY, useValue: { trackUserAction: () => undefined } },
      { provide: InAppBrowserService, useValue: { browserClosedByUser$: EMPTY } },
      { provide: BiometricsSecuredStorage, useValue: { getLoginSettings: () => of(settings), getPincode } },
    ],
  });
  // Subscribed before the page exists, because the action stream doesn't repeat earlier actions.
  const actions: Action[] = [];
  TestBed.inject(Actions).subscribe((action) => actions.push(action));
  const fixture = TestBed.createComponent(NativeSignPageComponent);
  fixture.autoDetectChanges();
  const page: HTMLElement = fixture.nativeElement;
  // The page opens only after its modal has been presented, and it resets the store just before
  // this action. A result dispatched earlier could be lost in that reset.
  await vi.waitFor(() => expect(actions).toContainEqual(SignActions.init({ signId: 'id' })));
  const store = TestBed.inject(Store);
  // Has an event handler and a script on purpose, for the test of the cleaned text. `native` comes
  // last, so a test can replace the text.
  const text = { signText: btoa('<p onclick="steal()">Pay</p><script>steal()</script>'), ...native };
  store.dispatch(SignActions.initResult({ payload: { signId: 'id', signType, native: text } }));
  await fixture.whenStable();
  return { actions, fixture, page, store, overlays: TestBed.inject(FakeOverlays) };
}

// The slide button needs both a PIN alone and automatic biometrics. The second row lacks the first
// condition and the fourth row the second.
test.each([
  ['nativeropc', undefined, 'approve-with-code-and-otp', false],
  ['nativeropc', 'face-id', 'approve-with-biometrics-and-otp', false],
  ['nativeropcnootp', undefined, 'approve-with-code', false],
  ['nativeropcnootp', 'touch-id', 'approve-with-biometrics', false],
  ['nativeropcnootp', 'face-id', 'approve-with-biometrics', true],
] as const)('%s with %s shows the right button and text to approve', async (signType, biometrics, key, slides) => {
  const { page } = await openPage({ signType, biometrics });
  expect(page.querySelector('.approve p')?.textContent.trim()).toBe(`sign-native.${key}`);
  expect(!!page.querySelector('kit-slide-button')).toBe(slides);
});

test("removes scripts from the bank's text, and marks it as Danish for screen readers", async () => {
  const { page } = await openPage();
  const text = page.querySelector<HTMLElement>('.sign-text');
  expect([text?.innerHTML, text?.lang]).toEqual(['<p>Pay</p>', 'da']);
});

// The notice needs a payment and the code app together; the last two rows each lack one of them.
test.each([
  ['PAYBILL', SignOtpType.CODEAPP, 1],
  ['PAYBILL', SignOtpType.OTPCARD, 0],
  [undefined, SignOtpType.CODEAPP, 0],
] as const)('%s with %s explains the code app %i times', async (purpose, signOtpType, times) => {
  const { overlays } = await openPage({ purpose, native: { signOtpType } });
  expect(overlays.alerts.filter(({ config }) => config.message === APP_NOTICE)).toHaveLength(times);
});

test("a text that could not be loaded can't be approved, even after a failed retry", async () => {
  const { page, store, fixture } = await openPage();
  const native = { signText: '' };
  store.dispatch(SignActions.initResult({ payload: { signId: 'id', signType: 'nativeropc', native, error: true } }));
  await fixture.whenStable();
  // The retry empties the record. The error that follows therefore counts as a failed load, not as
  // an interrupted signature that would bring the old text back.
  page.querySelector<HTMLElement>('tmq-error-display button')!.click();
  store.dispatch(SignActions.errorInternal({ messageId: 'sign-native.load-failed' }));
  await fixture.whenStable();
  expect(page.querySelector('tmq-error-display')).not.toBeNull();
  expect(page.querySelector('.approve')).toBeNull();
});

test('shows no old error when the PIN is asked for again', async () => {
  const { page, store, fixture } = await openPage({ native: { signOtpType: SignOtpType.OTPCARD } });
  const approve = async () => {
    page.querySelector<HTMLElement>('.approve button')!.click();
    await fixture.whenStable();
  };
  await approve();
  // The sixth key completes the PIN and makes the page ask for the card's challenge. No effect
  // answers that, so the test dispatches the result itself.
  for (const key of '135790') document.dispatchEvent(new KeyboardEvent('keydown', { key }));
  store.dispatch(SignActions.otpCardResult({ payload: { signOtpChallenge: '1', signOtpSerialNumbers: ['2'] } }));
  await fixture.whenStable();
  // A wrong code leaves the keyboard in place with the error under the dots, which is the old
  // error that must be gone later.
  const onError = { error: true, errorCode: SignValidationErrorCode.OTP_INVALID } as const;
  store.dispatch(SignActions.errorRetry({ onError }));
  await fixture.whenStable();
  expect(page.querySelector('.error')?.textContent.trim()).toBe('sign-native.wrong-otp-code');
  // Sends the page back to the text while the error is still visible, so `beginAgain` has to clear
  // it.
  store.dispatch(SignActions.errorInternal({ messageId: 'sign-native.method-failed' }));
  await fixture.whenStable();
  await approve();
  expect(page.querySelector('.error')?.textContent.trim()).toBe('');
});

test(`"Godkend" uses biometrics until the bank refuses the stored PIN`, async () => {
  const { page, store, fixture } = await openPage({
    biometrics: 'face-id',
    native: { signOtpType: SignOtpType.OTPCARD },
  });
  const errorCode = SignValidationErrorCode.USER_PASSWORD_INVALID;
  const wrongPin = SignActions.errorRetry({ onError: { error: true, errorCode } });
  // The first round fetches the PIN and ends with another error, so the second fetches it again,
  // which makes two calls. That round ends with a refused PIN, so in the third the count stays at
  // two.
  for (const [end, times] of [
    [SignActions.errorInternal({ messageId: 'sign-native.method-failed' }), 1],
    [wrongPin, 2],
    [wrongPin, 2],
  ] as const) {
    page.querySelector<HTMLElement>('.approve button')!.click();
    await fixture.whenStable();
    // Matters most in the third round, where the customer has to type the PIN himself.
    expect(page.querySelector('tmq-pincode-keyboard')).not.toBeNull();
    expect(getPincode).toHaveBeenCalledTimes(times);
    // Both kinds of error return this page to the text, so the next round finds the approve button
    // again.
    store.dispatch(end);
    await fixture.whenStable();
  }
});
