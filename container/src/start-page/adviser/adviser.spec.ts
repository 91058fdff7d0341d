/*
 * Tests the adviser card, the drawer around it and the messages to an adviser, with the real
 * store, effects and services but fake links, telemetry and modals. The fakes write what happens
 * to one shared array, so a test can check the order as well as the result. Tests about waiting
 * use a fake clock and step right up to a limit and then over it.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideState, provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { LinkingService, LinkType, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { CORRESPONDENCE_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ENVIRONMENT, MICRO_FRONTENDS } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { AdvisorDrawerComponent } from './advisor-drawer.component';
import { AdvisorModalService } from './advisor-modal';
import { AdvisorComponent } from './advisor.component';
import { AdvisorService } from './advisor.service';
import { AdvisorEffects, advisorReducer } from './advisor.store';
import { type Advisor, AdvisorActions, advisorKey } from './contract';

const person: Advisor = {
  id: 'EMP~1000',
  name: 'signe holmgaard',
  phoneNumber: { countryCode: '+45', number: '85004017' },
  image: 'https://bank.example/signe.jpg',
  defaultImage: false,
  mailDisabled: false,
};
/**
 * Keeps the picture and defaultImage of the person, so only the id and name make it an
 * organisation.
 */
const branch: Advisor = { ...person, id: 'ORG~2000', name: 'Viborg' };

const done: unknown[] = [];
const messages = { openCorrespondenceModal: vi.fn() };

beforeEach(() => {
  // Emptied in place, because the fakes and the tests all hold on to this same array.
  done.length = 0;
  // A fresh mock for every test, since some tests replace its behaviour and count its calls.
  messages.openCorrespondenceModal = vi.fn(async (options: object) => void done.push(options));
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideGatewayTesting(),
      provideKitTesting(),
      provideModal(),
      provideTranslateService(),
      provideApi(CORRESPONDENCE_MODAL_API, messages),
      provideStore({
        // Sees every action but notes only the failure, as that is how a message that could not
        // open becomes visible to the tests.
        record: (state = 0, action: Action) => {
          if (action.type === AdvisorActions.writeMessageFailure.type) done.push('failure');
          return state;
        },
      }),
      provideState(advisorKey, advisorReducer),
      provideEffects(AdvisorEffects),
      { provide: ENVIRONMENT, useValue: stagingEnvironment(bank) },
      { provide: MICRO_FRONTENDS, useValue: [{ packageName: '@tx-q7700/cx1-mf-contact', version: '1' }] },
      { provide: LinkingService, useValue: { open: (...link: unknown[]) => done.push(link) } },
      { provide: TelemetryService, useValue: { trackUserAction: ({ type }: { type: string }) => done.push(type) } },
    ],
  });
});
// Without this, the fake clock would carry over into the next test, where waiting for a stable
// page may never end.
afterEach(() => vi.useRealTimers());

/**
 * Renders the card and waits until it is stable. Tests with a fake clock switch it on after this,
 * so that the first rendering still runs on real time.
 */
async function showCard(advisor: Advisor | undefined, compact = false) {
  const fixture = TestBed.createComponent(AdvisorComponent);
  fixture.componentRef.setInput('advisor', advisor);
  fixture.componentRef.setInput('compact', compact);
  fixture.componentInstance.openLink.subscribe(() => done.push('openLink'));
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return { fixture, page, has: (id: string) => page.querySelector(`[data-testid="${id}"]`) !== null };
}

// The number is stored without spaces and must be shown in pairs. Only the compact card is drawn
// as a kit-item.
test.each([false, true])('the card shows who the adviser is and how to reach him, compact %s', async (compact) => {
  const { page, has } = await showCard(person, compact);
  expect(page.querySelector('img')?.src).toBe(person.image);
  expect(page.textContent).toContain('signe holmgaard');
  expect(page.textContent).toContain('85 00 40 17');
  expect(has('advisor-write')).toBe(true);
  expect(page.querySelector('kit-item') !== null).toBe(compact);
});

test('an adviser without a picture has an initial, and an organisation the logo', async () => {
  const { page } = await showCard({ ...person, defaultImage: true });
  expect(page.querySelector('img')).toBeNull();
  // The name is stored in lower case, so this also proves that the initial is made a capital.
  expect(page.querySelector('kit-avatar')?.textContent.trim()).toBe('S');
  const { page: other } = await showCard(branch);
  expect(other.querySelector('img')).toBeNull();
  expect(other.querySelector('kit-avatar kit-icon')).not.toBeNull();
});

test('shows nothing without an adviser, and only the ways to contact him that he has', async () => {
  expect((await showCard(undefined)).page.textContent.trim()).toBe('');
  const { has } = await showCard({ ...person, phoneNumber: undefined, mailDisabled: true });
  expect([has('advisor-phone'), has('advisor-write')]).toEqual([false, false]);
});

test('the general contact can be called at the hotline, but not written to', async () => {
  const { fixture, has } = await showCard(TestBed.inject(AdvisorService).getGeneralContact());
  expect(has('advisor-write')).toBe(false);
  await kitHarness(fixture).click('advisor-phone');
  // The order is part of the test: the link is opened first, then the card tells its parent, and
  // the press is tracked last.
  expect(done).toEqual([[`+45${bank.hotlinePhone}`, LinkType.Phonenumber], 'openLink', 'tmq_advisor_call_advisor']);
});

test('opens one message, after the drawer has had time to close', async () => {
  const { fixture, page } = await showCard(person);
  vi.useFakeTimers();
  const button = page.querySelector<HTMLElement>('[data-testid="advisor-write"]')!;
  button.click();
  // The second press comes while the first is still waiting, and must add nothing to the array.
  button.click();
  await vi.advanceTimersByTimeAsync(0);
  expect(done).toEqual(['openLink', 'tmq_advisor_write_to_advisor']);
  fixture.destroy(); // closing a drawer destroys the card, too
  // Stops one millisecond short of the 750 that the message waits. The step after it completes
  // them, and the message must open although the card is gone by then.
  await vi.advanceTimersByTimeAsync(749);
  expect(done).toHaveLength(2);
  await vi.advanceTimersByTimeAsync(1);
  expect(done.slice(2)).toEqual([{ title: 'advisor-card.new-message.title' }]);
});

test('lets the customer press again if the message does not open for six seconds', async () => {
  const { page } = await showCard(person);
  vi.useFakeTimers();
  // A promise that never settles, so only the time limit can free the button again.
  messages.openCorrespondenceModal.mockReturnValue(new Promise(() => {}));
  const button = page.querySelector<HTMLElement>('[data-testid="advisor-write"]')!;
  // The presses come at 0, 5999 and 6000 milliseconds. The first opens a message after 750, the
  // second is ignored, and the third is accepted because six seconds have passed. Its message
  // opens at 6750, which makes two calls.
  for (const wait of [5999, 1, 750]) {
    button.click();
    await vi.advanceTimersByTimeAsync(wait);
    expect(messages.openCorrespondenceModal).toHaveBeenCalledTimes(wait === 750 ? 2 : 1);
  }
});

test('tells the customer if a message cannot open, and lets him try again', async () => {
  // Fails once only, so the second press meets the normal mock and succeeds.
  messages.openCorrespondenceModal.mockRejectedValueOnce(new Error('no adviser'));
  const { page } = await showCard(person);
  vi.useFakeTimers();
  const button = page.querySelector<HTMLElement>('[data-testid="advisor-write"]')!;
  button.click();
  await vi.advanceTimersByTimeAsync(750);
  expect(done.at(-1)).toBe('failure');
  button.click();
  await vi.advanceTimersByTimeAsync(750);
  expect(done.at(-1)).toEqual({ title: 'advisor-card.new-message.title' });
});

// The second case has a default picture, which must not be sent along as an image address. The
// third shows that an empty id counts as a person and not as an organisation.
test.each([
  [person, { id: 'EMP~1000', imageUrl: person.image, org: false }],
  [
    { ...branch, defaultImage: true },
    { id: 'ORG~2000', imageUrl: undefined, org: true },
  ],
  [
    { ...person, id: '' },
    { id: '', org: false },
  ],
])('messages are addressed to the adviser', (advisor, expected) => {
  expect(TestBed.inject(AdvisorService).getMessageRecipientFromAdvisor(advisor)).toMatchObject(expected);
});

test('the drawer shows the adviser, and closes when the customer calls', async () => {
  const fixture = TestBed.createComponent(AdvisorDrawerComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // The placeholder is there only until the request below is answered, so it has to be checked
  // before the flush.
  expect(page.querySelector('kit-placeholder')).not.toBeNull();
  const request = TestBed.inject(HttpTestingController).expectOne('cvx/general/advisor');
  expect(request.request.headers.get('Accept')).toBe('application/vnd.corvelle-v1.0+json');
  request.flush(person);
  await fixture.whenStable();
  expect(page.textContent).toContain(person.name);
  await kitHarness(fixture).click('advisor-phone');
  expect(TestBed.inject(ModalRef)).toMatchObject({ isClosed: true });
});

// An empty answer and a failed request must look the same to the customer: both end with the bank
// as the contact.
test.each([
  ['has none', null, { status: 200, statusText: 'OK' }],
  ['cannot be read', '', { status: 500, statusText: 'Error' }],
])('the drawer offers the bank itself if the adviser %s', async (_, body, answer) => {
  const fixture = TestBed.createComponent(AdvisorDrawerComponent);
  await fixture.whenStable();
  TestBed.inject(HttpTestingController).expectOne('cvx/general/advisor').flush(body, answer);
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).textContent).toContain(bank.name);
});

test('the drawer offers the bank itself after ten seconds, and the adviser when the answer comes', async () => {
  // Switched on before the drawer is created, because its ten seconds start then. A timer that was
  // set earlier would still run on the real clock.
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(AdvisorDrawerComponent);
  // Moves the clock, updates the page by hand and returns its text.
  const shown = async (afterMs: number) => {
    await vi.advanceTimersByTimeAsync(afterMs);
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).textContent;
  };
  expect(await shown(0)).not.toContain(bank.name);
  expect(await shown(10_000)).toContain(bank.name);
  // The request must still be open after the ten seconds, as a cancelled one could not be
  // answered. The late adviser then replaces the bank.
  TestBed.inject(HttpTestingController).expectOne('cvx/general/advisor').flush(person);
  expect(await shown(0)).toContain(person.name);
});

test('opens only one drawer, however often it is called, and another one after it is closed', async () => {
  const drawers = TestBed.inject(AdvisorModalService);
  const { modals } = TestBed.inject(FakeOverlays);
  drawers.showAdvisorModal(true);
  drawers.showAdvisorModal(true);
  // The list keeps closed modals too, so it counts how many were ever opened: one after two calls,
  // and two at the end.
  expect(modals).toHaveLength(1);
  drawers.showAdvisorModal(false);
  // The service can open another drawer only once it knows that this one has closed, so the test
  // waits for that first.
  await modals[0].ref.closed;
  drawers.showAdvisorModal(true);
  expect(modals).toHaveLength(2);
});
