/*
 * Tests the profile page and the modal for editing a contact against a fake gateway and fake
 * overlays. Each test calls `open`, which renders one component and returns helpers to type, to
 * find a row and to answer a request. Nothing is answered by itself, so a test decides the order
 * in which answers arrive and can check the state in between. Texts are looked up by their
 * translation keys.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { expect, test } from 'vitest';
import { ENVIRONMENT, PORTALS } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { EditContactModalComponent } from './edit-contact-modal.component';
import { UserProfilePageComponent } from './user-profile-page.component';

const phone = { type: 'phoneNumber', value: '01234567' };
const profile = { name: 'Karla Holm Vestermark', contacts: [phone] };
const segment = { title: 'Pluskunde', description: 'Lavere renter', footnote: 'Én gang om året' };

async function open(component: Type<unknown>, { inputs = {}, toggles = {} } = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting({ toggles }),
      provideGatewayTesting(),
      provideKitTesting(),
      provideModal(),
      provideStore(),
      { provide: ENVIRONMENT, useValue: { bank: { bankNumber: 1 } } },
      { provide: PORTALS, useValue: [] },
    ],
  });
  const fixture = TestBed.createComponent(component);
  // Has to happen before the first wait, because `contactType` and `contacts` are required inputs,
  // and reading one that isn't set throws.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return {
    page,
    gateway: TestBed.inject(HttpTestingController),
    type: async (value: string) => {
      const field = page.querySelector('input')!;
      field.value = value;
      // Setting `value` in code fires no event, so without this neither the form control nor
      // `tidy` would notice the text.
      field.dispatchEvent(new Event('input'));
      await fixture.whenStable();
    },
    // Gives undefined if no row contains the text, which some tests use to check that a row is
    // absent.
    row: (text: string) =>
      [...page.querySelectorAll<HTMLElement>('kit-item')].find((row) => row.textContent.includes(text)),
    answer: async (path: string, body: object | null, status = 200) => {
      // Compares the end of the address, so `userprofile` doesn't match the request for
      // `userprofiles/segment`. If no such request is open, `request` is undefined and the next
      // line throws, so each answer also proves that the request was sent.
      const [request] = TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith(path));
      request.flush(body, { status, statusText: `${status}` });
      await new Promise((done) => setTimeout(done)); // until the app has handled it
      await fixture.whenStable();
    },
  };
}

test('a customer without an e-mail address can add one', async () => {
  const { answer, page, row } = await open(UserProfilePageComponent);
  await answer('userprofile', profile);
  // The middle name is left out of the initials.
  expect(page.querySelector('kit-avatar')?.textContent).toContain('KV');
  expect(row('user-profile.phone')?.textContent).toContain('01 23 45 67');
  const mail = row('user-profile.mail')!;
  // The row is there without an address, with a placeholder in it, and can still be clicked.
  expect(mail.querySelector('ion-skeleton-text')).not.toBeNull();
  mail.click();
  const { config } = TestBed.inject(FakeOverlays).modals[0];
  expect(config.componentProps).toEqual({ contactType: 'mail', contacts: [phone] });
});

test('uses an address that was just saved when the phone number is edited, even before the profile is reloaded', async () => {
  const { answer, row } = await open(UserProfilePageComponent);
  await answer('userprofile', profile);
  const overlays = TestBed.inject(FakeOverlays);
  const saved = [phone, { type: 'mail', value: 'karla@mail.example' }];
  row('user-profile.mail')!.click();
  // The reload that follows is never answered here, so the new address can come only from the
  // modal's result.
  await overlays.closeTopmost(saved);
  await expect.poll(() => row('user-profile.mail')?.textContent).toContain('karla@mail.example');
  row('user-profile.phone')!.click();
  expect(overlays.modals[1].config.componentProps).toEqual({ contactType: 'phoneNumber', contacts: saved });
});

test.each([true, false])('the segment is shown only with its toggle: %s', async (isOn) => {
  const { answer, row } = await open(UserProfilePageComponent, { toggles: { 'profile.show-segment': isOn } });
  // The category is requested with the toggle off as well, so this answer works in both cases.
  await answer('segment', segment);
  await answer('userprofile', profile);
  expect(!!row('Pluskunde')).toBe(isOn);
});

test('loads the profile again after a failure', async () => {
  const { answer, page, row } = await open(UserProfilePageComponent);
  await answer('userprofile', null, 500);
  page.querySelector<HTMLElement>('tmq-error-display button')!.click();
  // Works only if the click has sent a second request.
  await answer('userprofile', profile);
  expect(row('user-profile.phone')).toBeDefined();
});

test('saves a valid phone number, and keeps the other contacts', async () => {
  const mail = { type: 'mail', value: 'karla@mail.example' };
  const inputs = { contactType: 'phoneNumber', contacts: [mail, phone] };
  const { answer, gateway, page, type } = await open(EditContactModalComponent, { inputs });
  const save = page.querySelector<HTMLButtonElement>('kit-loading-overlay button')!;
  // The old number is valid, but nothing has been changed yet.
  expect(save.disabled).toBe(true);
  await type('0765');
  // Four digits are too few: without a country code the pattern wants exactly eight.
  expect(save.disabled).toBe(true);
  await type('07654321');
  save.click();
  // Another contact was changed after the page was loaded.
  const newMail = { ...mail, value: 'k@new.example' };
  // A second number of the same type, which must stay as it is. The modal replaces the contact
  // whose value is the one it showed, 01234567.
  const home = { ...phone, value: '98765432', label: 'Hjemme' };
  await answer('userprofile', { ...profile, contacts: [newMail, phone, home, null] });
  const modal = TestBed.inject(ModalRef) as FakeModalRef;
  // So far only the contacts have been loaded again. The modal must wait until the update is
  // answered.
  expect(modal.isClosed).toBe(false);
  // `===` checks that the other contact is passed on as the same object, with the address from the
  // second load and not the one from the inputs. `body?.` is needed because a request can have no
  // body.
  gateway.expectOne(({ body }) => body?.[0] === newMail && body[1].value === '07654321').flush({});
  await expect.poll(() => modal.isClosed).toBe(true);
  // The result is the list that was sent, not the empty answer. The null entry from the bank is
  // kept too.
  expect(modal.result).toEqual([newMail, { ...phone, value: '07654321' }, home, null]);
});

// With 403 the change was refused. With 504 the gateway got no answer in time, so the change may
// have been saved all the same.
test.each([
  [403, 'error.general.title'],
  [504, 'user-profile.edit.unknown'],
])('after status %i the message says failed or unknown, whichever is true', async (status, message) => {
  const inputs = { contactType: 'phoneNumber', contacts: [phone] };
  const { answer, page, type } = await open(EditContactModalComponent, { inputs });
  await type('07654321');
  page.querySelector<HTMLButtonElement>('kit-loading-overlay button')!.click();
  await answer('userprofile', profile);
  await answer('contacts', null, status);
  expect(TestBed.inject(FakeOverlays).toasts).toMatchObject([{ message }]);
  // The modal stays open, so the customer can try again.
  expect((TestBed.inject(ModalRef) as FakeModalRef).isClosed).toBe(false);
});

// "+46 70-123 45 67" loses its spaces and its hyphen and becomes "+46701234567": a plus and 11
// digits, which the pattern allows. Only the Danish code is removed, whether written as +45 or
// 0045.
test.each([
  ['12 34 56 78', '12345678'],
  ['+45 12 34 56 78', '12345678'],
  ['004512345678', '12345678'],
  ['+46 70-123 45 67', '+46701234567'],
  ['\u202a12 34 56 78\u202c', '12345678'], // from an iPhone's contacts
])('a phone number can be pasted as "%s"', async (pasted, number) => {
  const inputs = { contactType: 'phoneNumber', contacts: [phone] };
  const { page } = await open(EditContactModalComponent, { inputs });
  const field = page.querySelector('input')!;
  // Selects the old number, so that the paste replaces it. Otherwise the new digits would be
  // inserted beside the old ones.
  field.select();
  field.dispatchEvent(Object.assign(new Event('paste'), { clipboardData: { getData: () => pasted } }));
  // The button is enabled only if the control is valid and dirty. `setValue` alone doesn't make it
  // dirty, so this also covers `markAsDirty`.
  await expect.poll(() => page.querySelector<HTMLButtonElement>('kit-loading-overlay button')!.disabled).toBe(false);
  expect(field.value).toBe(number);
});

test('a new e-mail address can be pasted over the old one', async () => {
  // Both addresses have 29 characters. Together they would exceed the limit of 40, so the paste
  // fits only if the selected text is counted as replaced.
  const mail = { ...phone, type: 'mail', value: 'karla.vestermark@mail.example' };
  const { page, type } = await open(EditContactModalComponent, { inputs: { contactType: 'mail', contacts: [mail] } });
  const field = page.querySelector('input')!;
  field.select();
  const data = 'karla.vestermark@post.example';
  const paste = new InputEvent('beforeinput', { data, inputType: 'insertFromPaste', cancelable: true });
  // `dispatchEvent` returns false if a listener has called `preventDefault`, so true means that
  // nothing blocks the paste.
  expect(field.dispatchEvent(paste)).toBe(true);
  // A leading space and an invisible character at the end, as copied text can have. `tidy` removes
  // both.
  await type(` ${data}\u200b`);
  expect(field.value).toBe(data);
});
