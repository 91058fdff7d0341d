/*
 * Runs the PIN page on a simulated phone and checks it from outside: by its alert text, its filled
 * dots and the actions that it dispatches. Most tests type a code and then play the issuer's part
 * by dispatching the failure themselves, so no real check of a PIN takes place here. Where the
 * page reacts later, the tests wait for the result; where they expect it at once, the code must
 * stay synchronous.
 */
import { TestBed } from '@angular/core/testing';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { describe, expect, test, vi } from 'vitest';
import { AppStateActions } from '../../../core/contract';
import { EnrollmentActions, LoginPageActions, LoginReason, OAuthActions } from '../../contract';
import { BiometricsSecuredStorage } from '../biometrics/biometrics-secured-storage.service';
import { PincodeLoginError } from '../pin-login/pincode-login.service';
import { keepsBackKey, startPhone, typePincode } from '../testing';
import { LoginPincodeComponent } from './login-pincode.component';

/**
 * Adds readers for one page to the tools of the phone. They query the page again at every call, so
 * they show its present state.
 */
async function openPage(options?: Parameters<typeof startPhone>[0]) {
  const phone = await startPhone(options);
  const page = await phone.openPage(LoginPincodeComponent);
  return {
    ...phone,
    page,
    alert: () => page.querySelector('[role=alert]')?.textContent?.trim(),
    typed: () => page.querySelectorAll('.is-filled').length,
    // Counts login actions, not requests to the issuer.
    attempts: () => phone.dispatched().filter((type) => type === LoginPageActions.nativeLogin.type).length,
    refuse: (error: Error) => phone.store.dispatch(OAuthActions.authorizationFailed({ error })),
  };
}

test('shows why a PIN was refused, and clears the dots for the next attempt', async () => {
  const { page, alert, typed, attempts, refuse, store } = await openPage();
  const wrong = new Error('invalid_grant');
  // One full round: type, see the old text vanish, refuse, see the new text, and see the dots
  // cleared after it.
  const attempt = async (error: Error, text: string) => {
    // Seven digits for a code of six. The last one must be ignored, which the six dots below and
    // the final count of attempts confirm.
    typePincode(page, '1234567');
    // Without this step the text of the previous attempt could satisfy the next wait for the same
    // text.
    await vi.waitFor(() => expect(alert()).toBe(''));
    refuse(error);
    await vi.waitFor(() => expect(alert()).toBe(text));
    expect(typed()).toBe(6);
    await vi.waitFor(() => expect(typed()).toBe(0));
  };
  await attempt(wrong, 'login-pincode.wrong-pin');
  // The count of failures starts again, so the text in the store is the same as before.
  store.dispatch(EnrollmentActions.enrollDevice({ stubLogin: false }));
  store.dispatch(EnrollmentActions.beginAuthorizationSuccess());
  // The state's error string is `invalid_grant0` again, as after the first attempt. The page still
  // shows the text, because it watches `loading` end and not the string change.
  await attempt(wrong, 'login-pincode.wrong-pin');
  const displayed = { id: '', localizedDescription: '2 tries left.', displayed: true, code: '' };
  await attempt(new PincodeLoginError('invalid_grant', displayed), 'login-pincode.wrong-pin 2 tries left.');
  await attempt(new Error('offline'), 'login-pincode.technical-error');
  // The same error id with another explanation is no wrong PIN, and an explanation that is not
  // marked for display must not reach the page.
  const used = { ...displayed, displayed: false, localizedDescription: 'This package was used before' };
  await attempt(new PincodeLoginError('invalid_grant', used), 'login-pincode.technical-error');
  // Five rounds of seven digits make five attempts, so no surplus digit started another one.
  expect(attempts()).toBe(5);
});

test.each([true, false])(
  'a digit counts once if a busy phone sends the click of a touch anyway (cancelable: %s)',
  async (cancelable) => {
    const { page, typed } = await openPage();
    const [one, two] = page.querySelectorAll<HTMLElement>('tmq-pincode-keyboard button');
    // If `cancelable` is false, a call of `preventDefault` has no effect, which is how a browser
    // can send the click in spite of it.
    const touch = (key: HTMLElement) => key.dispatchEvent(new Event('touchstart', { cancelable }));
    // Only the performance clock is faked. The timers stay real, so the waiting below still works.
    vi.useFakeTimers({ toFake: ['performance'] });
    touch(one);
    // Created before the clock moves and dispatched after it, so the click arrives two seconds
    // late.
    const click = new Event('click');
    vi.advanceTimersByTime(2000); // the click waits while the phone is busy
    one.dispatchEvent(click);
    vi.useRealTimers();
    await vi.waitFor(() => expect(typed()).toBe(1));
    // The phone has sent no touch for the next presses.
    one.click();
    // One digit from the touch and two from these clicks make three, so a click without a touch
    // must count too.
    two.click();
    await vi.waitFor(() => expect(typed()).toBe(3));
  },
);

test('digits typed before the app was left no longer count', async () => {
  const { page, typed, attempts, store } = await openPage();
  const leaveAndReturn = () => [AppStateActions.suspend(), AppStateActions.resume()].forEach((a) => store.dispatch(a));
  typePincode(page, '123');
  leaveAndReturn();
  // If the first three digits still counted, these five would complete a code of six and start an
  // attempt. The single digit after them completes it instead.
  typePincode(page, '65432');
  expect(attempts()).toBe(0);
  typePincode(page, '1');
  expect(attempts()).toBe(1);
  // The code is being checked.
  leaveAndReturn();
  // The dots stay filled here, because leaving must not clear a code that has already been sent.
  await vi.waitFor(() => expect(typed()).toBe(6));
});

test('a real keyboard works, but not while the page is covered', async () => {
  const { page, typed, attempts } = await openPage();
  document.body.append(page);
  const press = (key: string) => document.dispatchEvent(new KeyboardEvent('keydown', { key }));
  // The letter is ignored, so three digits remain, and Backspace leaves two.
  [...'12x3'].forEach(press);
  press('Backspace');
  await vi.waitFor(() => expect(typed()).toBe(2));
  page.setAttribute('inert', '');
  // With the two digits that are left, these four would complete the code. An inert page must
  // ignore them, and the same keys start the login once the attribute is gone.
  [...'3456'].forEach(press);
  expect(attempts()).toBe(0);
  page.removeAttribute('inert');
  [...'3456'].forEach(press);
  expect(attempts()).toBe(1);
});

describe('biometrics', () => {
  test.each([
    ['enter the stored PIN', false, 1],
    ['are no longer offered after another person has tried', true, 0],
  ])('%s', async (_, isSomebodyElse, attempts) => {
    const phone = await startPhone({ isSomebodyElse });
    const biometrics = TestBed.inject(BiometricsSecuredStorage);
    // Biometrics are turned on before the PIN is stored, since storing has an effect only then.
    await biometrics.setEnabled(true);
    await biometrics.storePincode('123456');
    const page = await phone.openPage(LoginPincodeComponent);
    const key = () => page.querySelector<HTMLElement>('[aria-label="login-pincode.logon-with"]');
    await vi.waitFor(() => expect(key()).not.toBeNull());
    // The second press comes while the first is still being handled. It must not lead to a second
    // login.
    key()!.click();
    key()!.click();
    // Six dots for the owner, none for somebody else.
    await vi.waitFor(() => expect(page.querySelectorAll('.is-filled')).toHaveLength(6 * attempts));
    expect(phone.dispatched().filter((type) => type === LoginPageActions.nativeLogin.type)).toHaveLength(attempts);
    // The key stays for the owner and disappears for another person, though both saw it at first.
    await vi.waitFor(() => expect(key() === null).toBe(isSomebodyElse));
  });
});

test('the phone’s back key closes the app, but not while a PIN is being checked', async () => {
  const { page, refuse } = await openPage();
  expect(keepsBackKey()).toBe(false);
  typePincode(page, '123456');
  // Checked without waiting: the hold on the back key must start with the sixth digit and end with
  // the failure.
  expect(keepsBackKey()).toBe(true);
  refuse(new Error('offline'));
  expect(keepsBackKey()).toBe(false);
});

test('shows the message about a log-out only once', async () => {
  // Must be set before the page opens, because the page reads it on entering.
  sessionStorage.setItem(LoginReason.key, LoginReason.explicitLogout);
  await openPage();
  const { toasts } = TestBed.inject(FakeOverlays);
  expect(toasts).toEqual([
    { message: 'login-pincode.explicit-logout-success', messageType: 'success', position: 'top' },
  ]);
  expect(sessionStorage.getItem(LoginReason.key)).toBeNull();
});

test('a customer who needs help can write to the bank or enrol the phone again', async () => {
  const { page, dispatched, browsed } = await openPage();
  const choose = (id: string) => {
    page.querySelector<HTMLElement>('[aria-label="login-pincode.help.aria-label"]')!.click();
    // Takes the newest sheet, because each call of `choose` opens another one.
    TestBed.inject(FakeOverlays).actionSheets.at(-1)!.choose(id);
  };
  choose('contact-support');
  await vi.waitFor(() => expect(browsed).toEqual(['e-mail']));
  choose('begin-enrollment');
  await vi.waitFor(() => expect(dispatched()).toContain(EnrollmentActions.enrollDevice.type));
  expect(sessionStorage.getItem(LoginReason.key)).toBe(LoginReason.reenrollment);
});
