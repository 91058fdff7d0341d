/*
 * Runs the settings page with the real store, effects and toggling service, and replaces only the
 * surroundings with fakes. openSettings creates the page and returns helpers that act like the
 * customer, by toggling a switch or moving a row, and helpers that read what was sent. Most
 * expectations look at the last saved list, because each change sends the complete one. Tests
 * about timing hold back the answer to a save, and release it when they are ready.
 */
import { TestBed } from '@angular/core/testing';
import { KitReorder, ModalRef } from '@tx-q7700/kit';
import type { FakeModalRef } from '@tx-q7700/kit/testing';
import { By } from '@angular/platform-browser';
import { expect, test, vi } from 'vitest';
import type { AccountSetting } from '../gateway';
import { setUp } from '../testing';
import { AccountSettingsComponent } from './account-settings.component';
import { VisibilityTogglingService } from './visibility-toggling.service';

const READING = 'GET cvx/micro/accounts/orderandvisibility';
const SAVING = 'POST cvx/micro/accounts/orderandvisibility';
/**
 * The name is also the ID. The shadowAccounts key is left out completely for an account without
 * them.
 */
const setting = (name: string, isVisible: boolean, shadowAccounts?: AccountSetting[]): AccountSetting => ({
  id: name,
  name,
  isVisible,
  isOwnAccount: true,
  ...(shadowAccounts && { shadowAccounts }),
});
/**
 * A function, so that each call gives new objects and no test sees the changes of another.
 */
const accounts = () => [
  setting('Salary', true),
  setting('Budget', true, [setting('Car', true), setting('Holidays', true), setting('Presents', true)]),
  setting('Old', false, [setting('Old part', false), setting('Other part', false)]),
];

/**
 * The argument replaces the default answers as a whole, so an empty object leaves both reading and
 * saving without an answer.
 */
async function openSettings(answers: Record<string, unknown> = { [READING]: accounts(), [SAVING]: {} }) {
  const app = setUp();
  Object.assign(app.gateway.answers, answers);
  const fixture = TestBed.createComponent(AccountSettingsComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // A function, because it has to look at the requests again after each change.
  const saved = () => app.gateway.requests.filter(({ request }) => request === SAVING);
  return {
    ...app,
    page,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    saved,
    /** The names of the visible accounts in the last saved list, in their order. */
    shown: () =>
      (saved().at(-1)!.body as AccountSetting[])
        .flatMap((each) => [each, ...(each.shadowAccounts ?? [])])
        .filter(({ isVisible }) => isVisible)
        .map(({ name }) => name),
    // Sends the event that ion-toggle would emit after a tap. The row is found by its exact text,
    // so a name that isn't on the page makes the test fail here.
    async toggle(name: string, checked: boolean) {
      const row = [...page.querySelectorAll('kit-item')].find((item) => item.textContent.trim() === name)!;
      row.querySelector('ion-toggle')!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
      await fixture.whenStable();
    },
    // Lists count in document order: 0 holds the accounts, and 1 the shadow accounts of the first
    // account that has some. Both positions are indexes within that list.
    async move(list: number, from: number, to: number) {
      const lists = fixture.debugElement.queryAll(By.directive(KitReorder));
      (lists[list]!.componentInstance as KitReorder).reorder.emit({ from, to });
      await fixture.whenStable();
    },
  };
}

test('hiding an account also hides its shadow accounts, and one tap shows each of them again', async () => {
  const { gateway, toggle, saved, shown } = await openSettings();
  expect(gateway.requests[0].query).toEqual({ 'include-external-accounts': 'true' });
  await toggle('Budget', false);
  expect(saved()).toHaveLength(1);
  expect(shown()).toEqual(['Salary']);
  // Showing a shadow account shows its account too, but not its siblings, so Holidays and Presents
  // stay hidden.
  await toggle('Car', true);
  expect(shown()).toEqual(['Salary', 'Budget', 'Car']);
  // Budget was switched on by the code and not by a tap. This single tap must work nevertheless,
  // which it does because isUpdatedByGui is true again after each change.
  await toggle('Budget', false);
  expect(shown()).toEqual(['Salary']);
});

test('an account is hidden when its last visible shadow account is hidden', async () => {
  const { toggle, shown } = await openSettings();
  await toggle('Car', false);
  await toggle('Holidays', false);
  // Budget stays visible as long as one of its three shadow accounts is.
  expect(shown()).toEqual(['Salary', 'Budget', 'Presents']);
  await toggle('Presents', false);
  expect(shown()).toEqual(['Salary']);
});

test('accounts are sorted among accounts, and shadow accounts within their account', async () => {
  const { move, shown, page } = await openSettings();
  await move(0, 1, 0);
  expect(shown()).toEqual(['Budget', 'Car', 'Holidays', 'Presents', 'Salary']);
  // Budget is the first account now, so list 1 is its list. Moving index 2 to 0 turns Car,
  // Holidays, Presents into Presents, Car, Holidays.
  await move(1, 2, 0);
  expect(shown()).toEqual(['Budget', 'Presents', 'Car', 'Holidays', 'Salary']);
  expect([...page.querySelectorAll('kit-item')].slice(0, 2).map((row) => row.textContent.trim())).toEqual([
    'Budget',
    'Presents',
  ]);
});

test('other pages load the accounts again when the page has closed and the last change is saved', async () => {
  const { toggle, gateway, modal, emitAccountsChangedEvent } = await openSettings();
  const answer = gateway.hold(SAVING);
  await toggle('Salary', false);
  await modal.close();
  // Gives waiting promise callbacks a turn, so that an event emitted too early would be noticed in
  // the next line.
  await Promise.resolve();
  expect(emitAccountsChangedEvent).not.toHaveBeenCalled();
  await answer({});
  await vi.waitFor(() => expect(emitAccountsChangedEvent).toHaveBeenCalledExactlyOnceWith({ type: 'ACCOUNT_INFO' }));
});

test('after several quick changes, only the last list is sent', async () => {
  const { toggle, gateway, modal, saved, shown, emitAccountsChangedEvent } = await openSettings();
  const answer = gateway.hold(SAVING);
  await toggle('Salary', false);
  await toggle('Car', false);
  await toggle('Holidays', false);
  // The first list is on its way and its answer is held back, so the other two are waiting.
  expect(saved()).toHaveLength(1);
  // Must be set before the held answer is released, because the last list is sent after that.
  gateway.answers[SAVING] = {};
  await answer({});
  await modal.close();
  await vi.waitFor(() => expect(emitAccountsChangedEvent).toHaveBeenCalledOnce());
  // The second list is skipped: it hid Salary and Car, and the third one hides Holidays as well.
  // That leaves Budget and Presents.
  expect(saved()).toHaveLength(2);
  expect(shown()).toEqual(['Budget', 'Presents']);
});

test('a refused change is reported and undone, and is not sent again with the next one', async () => {
  const { toggle, overlays, gateway, shown } = await openSettings();
  gateway.answers[SAVING] = new Response(null, { status: 400 });
  // The refusal triggers a new load, which brings Salary back as visible.
  await toggle('Salary', false);
  expect(overlays.toasts).toEqual([
    { message: 'Settings could not be saved. Please try again later.', messageType: 'warning', durationInMs: 2000 },
  ]);
  gateway.answers[SAVING] = {};
  await toggle('Car', false);
  // Salary is in the list again, so only the new change, hiding Car, was sent.
  expect(shown()).toEqual(['Salary', 'Budget', 'Holidays', 'Presents']);
});

test("shows an error if the settings can't be loaded", async () => {
  const { page } = await openSettings({});
  expect(page.textContent).toContain('Settings could not be retrieved.');
});

// The object isn't part of the list, and parents are found by identity. Its isUpdatedByGui is
// undefined and not false, so the event isn't ignored and the search for the parent takes place.
test('fails for a shadow account that belongs to no account', () => {
  const lost = setting('Lost', true);
  expect(() => new VisibilityTogglingService().updateVisibilitySettingsOnChange(false, lost, true, accounts())).toThrow(
    'Could not find parent account setting for shadow account: Lost',
  );
});
