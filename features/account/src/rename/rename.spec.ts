/*
 * Checks the naming rules directly, and then the whole rename drawer against a fake gateway.
 * openDrawer prepares the answers, creates the component with the current name "Løn" and returns
 * everything the tests look at: the page, the recorded requests, the toasts, the callback and the
 * modal. Answers for the first requests must be set before the component is created, while those
 * for later requests can still be added afterwards. Typing appends to the prefilled name, so
 * "konto" gives "Lønkonto".
 */
import { TestBed } from '@angular/core/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, kitHarness } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { setUp } from '../testing';
import { AccountRenameComponent } from './account-rename.component';
import { accountNameConfiguration, shadowAccountNameConfiguration, validateName } from './form-configuration';

/**
 * Contains characters with a special meaning in URLs. The request names below hold it unescaped.
 */
const ID = 'a+b/c=';
const PERMISSION = `GET cvx/micro/accounts/${ID}/editNameAllowed`;
const RENAMING = `PATCH cvx/micro/accounts/${ID}`;
const PART_RENAMING = `POST cvx/micro/accounts/shadowaccount/${ID}/rename`;
/**
 * One name is already taken. "ferie " is refused in the table below, so neither the case nor a
 * trailing space makes a name different.
 */
const subBalance = shadowAccountNameConfiguration(['Ferie']);

// The third column is the key of the first error, or undefined for a valid name. The limit is 32
// characters, so 33 are too many. String.raw keeps the backslash in "\nr." as a character instead
// of a line break, and the backtick is appended because it would end the template literal.
test.each([
  ['', accountNameConfiguration, 'required'],
  [' \t', accountNameConfiguration, 'whitespace-only'],
  ['x'.repeat(32), accountNameConfiguration, undefined],
  ['x'.repeat(33), accountNameConfiguration, 'maxlength'],
  ['Disponibel', accountNameConfiguration, undefined],
  [String.raw`Løn-konto\nr. [2] {^} \ | @_*` + '`', accountNameConfiguration, undefined],
  ['Løn\tkonto', accountNameConfiguration, undefined],
  ['Løn <b>', accountNameConfiguration, 'pattern'],
  ['Løn "2"', accountNameConfiguration, 'pattern'],
  ['Løn/konto', accountNameConfiguration, 'pattern'],
  ['Disponibel', subBalance, 'reserved-name'],
  ['Bil 2', subBalance, undefined],
  ['Bil-2', subBalance, 'pattern'],
  ['Bil.', subBalance, 'pattern'],
  ['Bil\t2', subBalance, 'pattern'],
  ['ferie ', subBalance, 'name-already-used'],
])('validates the name "%s"', (name, rules, error) => {
  // A valid name may give null. The empty object then has no first key, which matches the
  // undefined in the table.
  expect(Object.keys(validateName(name, rules) ?? {})[0]).toBe(error);
});

/**
 * If isAllowed is undefined, the permission request has no prepared answer. With
 * shadowAccountNames, the renaming answer belongs to the POST for shadow accounts, otherwise to
 * the PATCH for accounts.
 */
async function openDrawer(isAllowed: boolean | undefined, renaming?: unknown, shadowAccountNames?: readonly string[]) {
  const { emitAccountsChangedEvent, gateway, overlays } = setUp();
  if (isAllowed !== undefined) gateway.answers[PERMISSION] = { editNameAllowed: isAllowed };
  gateway.answers[shadowAccountNames ? PART_RENAMING : RENAMING] = renaming;
  const onSaveCallback = vi.fn();
  const fixture = TestBed.createComponent(AccountRenameComponent);
  fixture.componentRef.setInput('publicId', ID);
  fixture.componentRef.setInput('currentName', 'Løn');
  fixture.componentRef.setInput('shadowAccountNames', shadowAccountNames);
  fixture.componentRef.setInput('onSaveCallback', onSaveCallback);
  await fixture.whenStable();
  const modal = TestBed.inject(ModalRef) as FakeModalRef;
  return {
    ...kitHarness(fixture),
    page: fixture.nativeElement as HTMLElement,
    gateway,
    overlays,
    emitAccountsChangedEvent,
    onSaveCallback,
    modal,
  };
}

test('renames an account, and passes the result to the caller', async () => {
  const drawer = await openDrawer(true, {});
  await drawer.type('name', 'konto');
  await drawer.click('save');
  expect(drawer.gateway.requests.at(-1)).toMatchObject({ request: RENAMING, body: { name: 'Lønkonto' } });
  expect(drawer.onSaveCallback).toHaveBeenCalledExactlyOnceWith({
    renameSuccessful: true,
    accountPublicId: ID,
    accountNewName: 'Lønkonto',
  });
  expect(drawer.modal.isClosed).toBe(true);
});

test('renames a shadow account, but not to the name of another one', async () => {
  // Fills in a method that the test DOM may lack. An existing implementation is kept.
  Element.prototype.scrollIntoView ??= () => {};
  const drawer = await openDrawer(undefined, {}, ['Løn', 'Løn2']);
  await drawer.type('name', '2');
  await drawer.click('save');
  // "Løn" and "2" give "Løn2", which is taken. The empty list also shows that no permission is
  // requested for a shadow account.
  expect(drawer.gateway.requests).toEqual([]);
  await drawer.type('name', '3');
  await drawer.click('save');
  expect(drawer.gateway.requests).toMatchObject([{ request: PART_RENAMING, body: { shadowAccountName: 'Løn23' } }]);
  expect(drawer.modal.isClosed).toBe(true);
});

test("doesn't send an invalid name, and explains what is wrong", async () => {
  Element.prototype.scrollIntoView ??= () => {};
  const drawer = await openDrawer(true, {});
  await drawer.type('name', '<');
  await drawer.click('save');
  expect(drawer.page.textContent).toContain('The name contains invalid characters.');
  // The one request is the permission check from opening the drawer, so no renaming followed.
  expect(drawer.gateway.requests).toHaveLength(1);
});

// The columns are the status of the renaming, the name that the bank reports afterwards, the
// expected arguments of the callback, and the number of toasts. After a 504 the reported name
// decides: "Lønkonto" counts as success, while "Løn" leads to a toast and no callback.
test.each([
  ['refuses the new name', 400, 'Løn', [{ renameSuccessful: false, accountPublicId: ID }], 0],
  [
    'has changed the name although the answer was lost',
    504,
    'Lønkonto',
    [expect.objectContaining({ renameSuccessful: true })],
    0,
  ],
  ['still has the old name after a lost answer', 504, 'Løn', [], 1],
])('the customer is informed only once if the bank %s', async (_, status, name, results, toasts) => {
  const drawer = await openDrawer(true, new Response(null, { status }));
  drawer.gateway.answers[`GET cvx/micro/accounts/${ID}`] = { name };
  await drawer.type('name', 'konto');
  await drawer.click('save');
  await vi.waitFor(() => expect(drawer.modal.isClosed).toBe(true));
  // Each expected call has one argument, so flat() turns the calls into a plain list of results.
  expect(drawer.onSaveCallback.mock.calls.flat()).toEqual(results);
  expect(drawer.overlays.toasts).toHaveLength(toasts);
  // The event is expected exactly as often as a toast: once when the outcome is left to the toast,
  // and not at all when the callback got a result.
  expect(drawer.emitAccountsChangedEvent).toHaveBeenCalledTimes(toasts);
});

test.each([
  ['an account that must keep its name', false, 'Account cannot be renamed'],
  ['an account that could not be checked', undefined, 'Something went wrong'],
])('shows no form for %s', async (_, isAllowed, text) => {
  const { page } = await openDrawer(isAllowed);
  expect(page.textContent).toContain(text);
  expect(page.querySelector('input')).toBeNull();
});
