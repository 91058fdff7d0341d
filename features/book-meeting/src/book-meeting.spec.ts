/// <reference types="node" />
import { importProvidersFrom } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { CORRESPONDENCE_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { DynamicFormModule } from '@tx-q7700/forms';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BookMeetingApiService } from './book-meeting-api.service';
import danish from './texts/da.json';
import english from './texts/en.json';
import { BookMeetingComponent } from './wizard/book-meeting.component';

const openCorrespondenceModal = vi.fn();
const track = vi.fn();

beforeEach(() => {
  // A Thursday.
  vi.useFakeTimers({ now: new Date(2023, 10, 2, 12), toFake: ['Date'] });
  openCorrespondenceModal.mockReset().mockResolvedValue(true);
  track.mockReset();
});
afterEach(() => vi.useRealTimers());

async function open(locale: 'da' | 'en') {
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting({
        staticProps: { locale, telemetry: { trackUserAction: track, trackError: () => {} } as never },
      }),
      provideModal({ id: '' }),
      provideApi(CORRESPONDENCE_MODAL_API, { openCorrespondenceModal }),
      importProvidersFrom(DynamicFormModule),
    ],
  });
  const texts = TestBed.inject(TranslateService);
  texts.setTranslation(locale, locale === 'da' ? danish : english);
  texts.use(locale);
  const fixture = TestBed.createComponent(BookMeetingComponent);
  const page = fixture.nativeElement as HTMLElement;
  document.body.append(page);
  await vi.waitFor(() => expect(page.querySelector('ion-radio')).not.toBeNull());
  const settled = async (action: () => void) => {
    action();
    await fixture.whenStable();
  };
  const button = (name: string) =>
    [...page.querySelectorAll('button')].find(
      ({ textContent, ariaLabel }) => (ariaLabel ?? textContent.trim()) === name,
    )!;
  return {
    page,
    button,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    overlays: TestBed.inject(FakeOverlays),
    press: (name: string) => settled(() => button(name).click()),
    choose: (option: string) =>
      settled(() => {
        const radio = [...page.querySelectorAll('ion-radio')].find(
          (one) => one.closest('kit-item')!.querySelector('h3')!.textContent === option,
        )!;
        const group = radio.closest('ion-radio-group')!;
        const { value } = radio as unknown as { value: unknown };
        Object.assign(group, { value });
        group.dispatchEvent(new CustomEvent('ionChange', { bubbles: true, detail: { value } }));
      }),
    write: (index: number, text: string) =>
      settled(() => {
        const field = page.querySelectorAll('input')[index];
        field.value = text;
        field.dispatchEvent(new InputEvent('input', { bubbles: true }));
      }),
  };
}

test('writes the answers as a message to the adviser, with the place for the chosen time', async () => {
  const { button, choose, modal, page, press, write } = await open('en');
  expect(button('Continue').ariaDisabled).toBe('true');
  expect(await modal.canDismiss!()).toBe(true);
  await choose('Pension');
  expect(await modal.canDismiss!()).toMatchObject({ okBtn: 'Close without asking' });
  await press('Continue');

  await choose('Evening between 6:00 p.m. and 9:00 p.m.');
  expect(page.textContent).not.toContain('Physical meeting at a branch');
  await choose('Online meeting');
  await press('Continue');
  await write(0, '12345678');
  await write(1, 'soon');
  await write(1, '');

  await press('Back');
  await choose('Noon between 8:00 a.m. and 10:00 a.m.');
  expect(button('Continue').ariaDisabled).toBe('true');
  await choose('Physical meeting at a branch');
  await press('Continue');
  expect(page.querySelector('input')!.value).toBe('12345678');
  button('OK').click();
  await press('OK');

  expect(openCorrespondenceModal).toHaveBeenCalledExactlyOnceWith({
    title: 'Book a meeting',
    subject: 'Book a meeting - Pension',
    message: [
      'Subject of the meeting: Pension',
      'Desired date: November 6 2023',
      'Desired time: Noon between 8:00 a.m. and 10:00 a.m.',
      'Desired place: Physical meeting at a branch',
      'Tel.: 12345678',
      '',
    ].join('\n\n'),
    receipt: { title: english['receipt.title'], subtitle: english['receipt.subtitle'] },
  });
  expect(modal.isClosed).toBe(true);
  expect(track.mock.calls).toEqual([
    [{ type: 'cx2_book_meeting_mf_open_book_meeting' }],
    [
      {
        type: 'cx2_book_meeting_open_correspondance_modal',
        radiotopic: 'pension',
        radiotime: 'morning-8-10',
        radioform: 'department',
        textbesttime: 'undefined',
        textnote: 'undefined',
      },
    ],
  ]);
});

test('keeps the answers if the message cannot be opened', async () => {
  const { choose, modal, overlays, page, press, write } = await open('da');
  await choose('Daglig økonomi');
  await press('Fortsæt');
  // The first selectable day is the second business day after today. Weekends are disabled.
  const isEnabled = (day: number) =>
    !page.querySelector<HTMLButtonElement>(`[data-day="2023-11-${`${day}`.padStart(2, '0')}"]`)!.disabled;
  expect([3, 5, 6, 10, 11, 12, 13].filter(isEnabled)).toEqual([6, 10, 13]);
  page.querySelector<HTMLButtonElement>('[data-day="2023-11-13"]')!.click();
  await choose('Aften 18:00 - 21:00');
  await choose('Telefonmøde');
  await press('Fortsæt');
  await write(0, '12345678');
  await write(2, 'Ring på');

  const failure = new Error('no adviser');
  openCorrespondenceModal.mockRejectedValueOnce(failure);
  const unhandled = new Promise((resolve) => process.once('unhandledRejection', resolve));
  await press('OK');
  expect(await unhandled).toBe(failure);
  expect(overlays.toasts).toEqual([{ message: danish['contact-page.failed'], messageType: 'warning' }]);
  expect([overlays.loading, modal.isClosed]).toEqual([false, false]);

  // A notice blocks new messages.
  openCorrespondenceModal.mockResolvedValueOnce(undefined);
  await press('OK');
  expect(modal.isClosed).toBe(false);

  await press('OK');
  expect(modal.isClosed).toBe(true);
  expect(openCorrespondenceModal).toHaveBeenLastCalledWith({
    title: 'Aftal møde',
    subject: 'Aftal møde - Daglig økonomi',
    message: [
      'Mødeemne: Daglig økonomi',
      'Ønsket dato: 13. november 2023',
      'Ønsket mødetid: Aften 18:00 - 21:00',
      'Ønsket mødested: Telefonmøde',
      'Telefon: 12345678',
      'Bemærkning: Ring på',
      '',
    ].join('\n\n'),
    receipt: { title: danish['receipt.title'], subtitle: danish['receipt.subtitle'] },
  });
  expect(track).toHaveBeenLastCalledWith(expect.objectContaining({ radioform: 'phonemeeting', textnote: 'DATA' }));
});

test('the call ends when the modal is closed', async () => {
  TestBed.configureTestingModule({ providers: [provideKitTesting(), provideSdkTesting()] });
  const closed = vi.fn();
  void TestBed.inject(BookMeetingApiService).openModal({ id: '' }).then(closed);
  const [{ config, ref }] = TestBed.inject(FakeOverlays).modals;
  expect(config).toMatchObject({ component: BookMeetingComponent, flavor: 'modal', size: 'full-height' });
  await ref.presented;
  expect(closed).not.toHaveBeenCalled();
  await ref.close();
  await vi.waitFor(() => expect(closed).toHaveBeenCalledOnce());
});
