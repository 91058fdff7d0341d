/*
 * Tests the booking flow mostly through the rendered `BookMeetingComponent`, with a fake gateway
 * behind it, and some services on their own. `configure` must come first, because it sets up the
 * providers and the default answers; `open` then renders the flow and returns helpers to operate
 * it. Tests change `gateway.answers` between steps to let a later request fail or succeed, and
 * read `gateway.requests` to see what was sent. The mocks for telemetry, lead flow and permissions
 * are shared by the tests and reset before each one.
 */
import { TestBed } from '@angular/core/testing';
import { BANCASSURANCE_API, PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { firstValueFrom, of } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BookMeetingComponent } from './flow/book-meeting.component';
import { MeetingCalendarService } from './flow/meeting-calendar.service';
import { BooTextPipe, MeetingState } from './gateway/boo-text.pipe';
import type { MeetingCustomer, MeetingForm } from './gateway/contract';
import { MeetingConsentService } from './gateway/meeting-consent.service';
import { MeetingService } from './gateway/meeting.service';
import { MeetingApiService } from './meeting-api.service';
import { mockTexts } from './mock/texts';
import { generateMockTimeSlots } from './mock/time-slots';

const TIME_SLOTS = 'POST boo/meeting/meetings/time-slots';
const BOOK = 'POST boo/meeting/meetings/book';
const CONSENT = 'cvx/general/permissions/bancassurance-lead-private';

/**
 * Takes UTC times. Copenhagen is one hour ahead in early March, so `05T08:00` appears on the page
 * as 9:00.
 */
const slot = (start: string, end: string) => ({ start: `2024-03-${start}:00Z`, end: `2024-03-${end}:00Z` });
const slots = [slot('05T08:00', '05T08:30'), slot('05T13:30', '05T14:00'), slot('07T17:00', '07T17:30')];
/**
 * The phone number contains invisible marks and spaces, which the summary is expected to drop.
 */
const customer: MeetingCustomer = {
  firstName: 'Nadja',
  lastName: 'Holm',
  address: { street: 'Lindealle', houseNo: '14', floor: '', door: '', postalCode: '8000', city: 'Aarhus C' },
  dateOfBirth: '14.03.1987',
  email: 'nadja@post.example',
  phoneNumber: '\u202a20 30 40 50\u202c',
};
/**
 * `id` and `number` are not part of `ConsentRecord`; they show that unknown fields are sent back.
 * The texts are out of order on purpose: the header must be shown first, and the title not at all.
 */
const consent = {
  id: 'lead',
  texts: [
    { type: 'BODY_TEXT', text: 'Alt om <b>dig</b>' },
    { type: 'TITLE', text: 'Ikke vist' },
    { type: 'HEADER', text: 'Hvad?' },
  ],
  answer: { answer: false, number: 1 },
};

const track = vi.fn();
const startLeadFlow = vi.fn();
const checkPermission = vi.fn();
const tracked = () => track.mock.calls.map(([{ type }]: { type: string }[]) => type.replace('boo_meeting_', ''));

beforeEach(() => {
  // Fills in the method where the DOM of the test environment doesn't have it; an existing one is
  // kept.
  Element.prototype.scrollIntoView ??= () => {};
  // Fakes just the clock, on the day before the first slot. Real timers keep running, which
  // `whenStable` and `vi.waitFor` can rely on. Tests about repeats replace this with a full fake.
  vi.useFakeTimers({ now: new Date('2024-03-04T12:00:00Z'), toFake: ['Date'] });
  track.mockReset();
  startLeadFlow.mockReset();
  checkPermission.mockReset();
});
afterEach(() => vi.useRealTimers());

/**
 * Without `hasPortal`, the API of the insurance portal isn't provided, as if the customer had not
 * opened the portal.
 */
function configure({ hasPortal = true } = {}): FakeGateway {
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting({ staticProps: { telemetry: { trackUserAction: track, trackError: () => {} } as never } }),
      provideModal({}),
      provideApi(PERMISSIONS_API, { checkPermission }),
      hasPortal ? provideApi(BANCASSURANCE_API, { startLeadFlow }) : [],
    ],
  });
  const gateway = TestBed.inject(FakeGateway);
  // The consent comes in a list with an empty entry, which the consent service has to skip. A
  // number stands for an answer with that status.
  gateway.answers = {
    'GET boo/meeting/texts': mockTexts('da'),
    'GET ban/bancassurance/customer': customer,
    [`GET ${CONSENT}`]: [null, consent],
    [`POST ${CONSENT}`]: 202,
    [TIME_SLOTS]: { timeSlots: slots },
    [BOOK]: 200,
  };
  return gateway;
}

async function open() {
  const fixture = TestBed.createComponent(BookMeetingComponent);
  const page = fixture.nativeElement as HTMLElement;
  document.body.append(page);
  await fixture.whenStable();
  // Waits after an action until Angular is stable, so that the next line sees the updated page.
  const settled = async (action: () => unknown) => {
    action();
    await fixture.whenStable();
  };
  // Compares the whole trimmed text, so "continue" doesn't match a longer label. A missing button
  // gives `undefined`, which makes `press` fail at that name.
  const button = (name: string) =>
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === name);
  return {
    page,
    button,
    settled,
    text: () => page.textContent.replace(/\s+/g, ' '),
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    press: async (...names: string[]) => {
      for (const name of names) await settled(() => button(name)!.click());
    },
    // Dispatches the event of the Ionic checkbox by hand instead of clicking the element.
    tick: () =>
      settled(() =>
        page
          .querySelector('ion-checkbox')!
          .dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true }, bubbles: true })),
      ),
  };
}

test('books an online meeting in Copenhagen time, after the customer has given his consent', async () => {
  const gateway = configure();
  const { button, modal, page, press, settled, text, tick } = await open();
  await press('Find en tid');
  // "continue" is marked with `aria-disabled`, while the button of an empty group is really
  // disabled. The two need different checks.
  expect(button('continue')!.ariaDisabled).toBe('true');
  expect(button('empty-group.EVENING')!.disabled).toBe(true);
  const isEnabled = (day: string) => !page.querySelector<HTMLButtonElement>(`[data-day="2024-03-${day}"]`)!.disabled;
  // The 5th and the 7th have free times. The 4th, which is today, and the 6th have none.
  expect(['04', '05', '06', '07'].filter(isEnabled)).toEqual(['05', '07']);

  // This is the slot from 13:30 to 14:00 UTC.
  await press('14:30 - 15:00');
  expect(button('14:30 - 15:00')!.ariaPressed).toBe('true');
  // When another day is chosen, the time is no longer selected.
  await settled(() => page.querySelector<HTMLButtonElement>('[data-day="2024-03-07"]')!.click());
  expect(button('continue')!.ariaDisabled).toBe('true');
  await press('18:00 - 18:30', 'continue');

  const field = page.querySelector('input')!;
  const write = (value: string) =>
    settled(() => {
      field.value = value;
      field.dispatchEvent(new InputEvent('input', { bubbles: true }));
    });
  // Text without an @ is not accepted as an address and blocks the next page.
  await write('nadja');
  expect(button('continue')!.ariaDisabled).toBe('true');
  await write('holm@post.example');
  await press('continue');

  expect(text()).toContain('Hvad?Alt om dig');
  expect(text()).not.toContain('Ikke vist');
  await tick();
  // Ticking the box alone sends nothing; the consent is given by "continue".
  expect(gateway.requests.some(({ request }) => request === `POST ${CONSENT}`)).toBe(false);
  await press('continue');
  // The whole record goes back, with `id` and `number`, and just the answer is changed.
  expect(gateway.requests.at(-1)).toMatchObject({
    request: `POST ${CONSENT}`,
    body: [{ ...consent, answer: { answer: true, number: 1 } }],
  });
  expect(checkPermission).toHaveBeenCalledExactlyOnceWith('bancassurance-lead-private');

  expect(text()).toContain('18:00 - 18:30');
  expect(text()).toContain('holm@post.example');
  // Clicks twice without waiting in between. One booking must be sent all the same.
  button('book')!.click();
  await press('book');
  const bookings = gateway.requests.filter(({ request }) => request === BOOK);
  // The chosen slot starts at 17:00 UTC and is sent as 18:00 without a zone, with the corrected
  // address instead of the one from the bank.
  expect(bookings.map(({ body }) => body)).toEqual([
    {
      meetingForm: 'WEB',
      meetingType: 'INSURANCE_MEETING',
      start: '2024-03-07T18:00:00.000',
      end: '2024-03-07T18:30:00.000',
      email: 'holm@post.example',
    },
  ]);
  expect(text()).toContain('Mødet er booket');
  await modal.dismiss();
  // Closing the modal after the receipt doesn't count as an interruption.
  expect(tracked()).toEqual([]);
});

test.each([
  [409, 'time-taken', 'title.AVAILABLE_TIME_SLOTS'],
  [400, 'error.booking.title', 'title.SUMMARY'],
])('the customer can try again after a booking was refused with %i', async (status, message, title) => {
  const gateway = configure();
  // The consent was given earlier, so the third "continue" below works without ticking the box.
  gateway.answers[`GET ${CONSENT}`] = [{ ...consent, answer: { answer: true, number: 1 } }];
  gateway.answers[BOOK] = Response.json({ message: 'Nej' }, { status });
  const { page, press, settled, text } = await open();
  await press('Find en tid');
  // The second tab is the meeting by phone, which is why the summary shows the number.
  await settled(() => page.querySelectorAll<HTMLElement>('[role=tab]')[1].click());
  await press('9:00 - 9:30', 'continue', 'continue', 'continue');
  expect(text()).toContain('20304050');
  await press('book');
  expect(text()).toContain(message);
  expect(text()).toContain(title);
  expect(tracked()).toEqual(['send_book_meeting_request_critical_error']);

  // An earlier consent is not sent again. The free times are reloaded only if the chosen one was taken.
  const counts = [`POST ${CONSENT}`, TIME_SLOTS].map(
    (wanted) => gateway.requests.filter(({ request }) => request === wanted).length,
  );
  // Two requests for free times belong to the first load. A taken time causes two more, while a
  // 400 leaves the times as they are.
  expect(counts).toEqual([0, status === 409 ? 4 : 2]);

  gateway.answers[BOOK] = 200;
  // After a 409 the customer is back at the free times and must choose again. After a 400 he is
  // still at the summary and can book directly.
  if (status === 409) await press('9:00 - 9:30', 'continue', 'continue', 'continue');
  await press('book');
  expect(text()).toContain('Mødet er booket');
});

test('a booking without an answer is not repeated, and if its time is taken, the outcome stays unknown', async () => {
  const gateway = configure();
  gateway.answers[`GET ${CONSENT}`] = [{ ...consent, answer: { answer: true, number: 1 } }];
  const { modal, press, text } = await open();
  await press('Find en tid');
  // Before a time is chosen the modal may be closed freely. Later, `canDismiss` returns a question
  // to confirm instead of `true`.
  expect(await modal.canDismiss!()).toBe(true);
  await press('9:00 - 9:30', 'continue', 'continue', 'continue');
  expect(await modal.canDismiss!()).toMatchObject({ title: 'leave.title' });
  // A 504 leaves open whether the booking was made.
  gateway.answers[BOOK] = new Response(null, { status: 504 });
  await press('book');
  await vi.waitFor(() => expect(text()).toContain('error.unknown-booking.title'));
  const sent = (wanted: string) => gateway.requests.filter(({ request }) => request === wanted).length;
  // A 504 would be repeated for a load. Here the booking must have been sent once.
  expect([sent(BOOK), sent(TIME_SLOTS)]).toEqual([1, 2]);

  // This 409 may come from the customer's own first booking, so the page must not claim that
  // somebody else took the time.
  gateway.answers[BOOK] = Response.json({ message: 'Nej' }, { status: 409 });
  await press('see-times', '9:00 - 9:30', 'continue', 'continue', 'continue', 'book');
  expect(text()).toContain('error.unknown-booking.title');
  expect([sent(BOOK), sent(TIME_SLOTS)]).toEqual([2, 4]);
});

test.each([
  [true, 'title.SUMMARY'],
  [false, 'error.unknown-consent.title'],
])('if the answer to a consent is lost, the bank is asked whether it has the consent: %s', async (hasIt, message) => {
  const gateway = configure();
  // The consent may or may not have reached the bank, so the flow has to ask again rather than
  // send it twice.
  gateway.answers[`POST ${CONSENT}`] = new Response(null, { status: 504 });
  const { press, text, tick } = await open();
  await press('Find en tid', '9:00 - 9:30', 'continue', 'continue');
  await tick();
  // Changed after the first load, so that just the later question to the bank gets this answer.
  gateway.answers[`GET ${CONSENT}`] = [{ ...consent, answer: { answer: hasIt } }];
  await press('continue');
  expect(text()).toContain(message);
  expect(gateway.requests.filter(({ request }) => request === `POST ${CONSENT}`)).toHaveLength(1);
});

test('an invalid email address from the bank must be corrected', async () => {
  const gateway = configure();
  // The address is invalid from the start, so the button must be blocked before the customer has
  // typed anything.
  gateway.answers['GET ban/bancassurance/customer'] = { ...customer, email: 'ukendt' };
  const { button, press } = await open();
  await press('Find en tid', '9:00 - 9:30', 'continue');
  expect(button('continue')!.ariaDisabled).toBe('true');
});

test('the customer can ask to be contacted only if he has opened the insurance portal', async () => {
  configure();
  const { modal, page, press, settled } = await open();
  await press('Find en tid');
  // The third form of meeting offers contact instead of a calendar.
  await settled(() => page.querySelectorAll<HTMLElement>('[role=tab]')[2].click());
  expect(page.querySelector('kit-calendar')).toBeNull();
  await press('Kontakt mig');
  expect(modal.isClosed).toBe(true);
  expect(startLeadFlow).toHaveBeenCalledOnce();
  // Leaving the flow this way is reported as a lead, not as an interruption.
  expect(tracked()).toEqual(['start_lead_flow']);

  // The providers are fixed once something has been injected, so the second half needs a new test
  // module. `track` still holds the calls of the first half, hence `at(-1)`.
  TestBed.resetTestingModule();
  configure({ hasPortal: false });
  const other = await open();
  await other.press('Find en tid');
  expect(other.button('Bliv kontaktet')).toBeUndefined();
  await other.modal.dismiss();
  expect(tracked().at(-1)).toBe('flow_interrupted_by_user');
});

test('a failed load can be retried, and without any free times no meeting can be booked', async () => {
  const gateway = configure();
  const texts = gateway.answers['GET boo/meeting/texts'];
  delete gateway.answers['GET boo/meeting/texts'];
  const { page, settled, text } = await open();
  expect(text()).toContain('error.loading.title');
  expect(tracked()).toEqual(['get_texts_critical_error']);
  gateway.answers['GET boo/meeting/texts'] = texts;
  // The retry loads the texts, but now finds no free times for any form.
  gateway.answers[TIME_SLOTS] = { timeSlots: [] };
  await settled(() => page.querySelector<HTMLElement>('[data-testid=try-again]')!.click());
  expect(text()).toContain('Der er ingen ledige tider');
});

test.each([
  ['WEB', 0, 'PHONE', 1],
  ['PHONE', 1, 'WEB', 0],
])('without free times for %s, the other form of meeting is selected', async (form, tab, other, first) => {
  configure();
  const meetings = TestBed.inject(MeetingService);
  // Keeps the real method before the spy replaces it. Without this, the mock would call itself for
  // the other form.
  const getTimeSlots = meetings.getTimeSlots.bind(meetings);
  vi.spyOn(meetings, 'getTimeSlots').mockImplementation((asked) =>
    asked === (form as MeetingForm) ? of({ timeSlots: [] }) : getTimeSlots(asked),
  );
  const { button, page, press, settled, text } = await open();
  await press('Find en tid');
  const tabs = page.querySelectorAll<HTMLElement>('[role=tab]');
  expect(tabs[first].ariaSelected, other).toBe('true');
  expect(button('9:00 - 9:30')).toBeDefined();
  // The empty form can still be chosen. It then shows its own message, and the customer can't go
  // on.
  await settled(() => tabs[tab].click());
  expect(text()).toContain('no-times.title');
  expect(button('continue')!.ariaDisabled).toBe('true');
});

test('data for a later page do not delay the free times, and can be requested again on that page', async () => {
  const gateway = configure();
  const failedRequests = ['GET ban/bancassurance/customer', `GET ${CONSENT}`];
  const answers = failedRequests.map((request) => gateway.answers[request]);
  delete gateway.answers[failedRequests[0]];
  // A consent without texts can't be read, so it counts as a failed load.
  gateway.answers[failedRequests[1]] = { ...consent, texts: undefined };
  const { page, press, settled, text } = await open();
  const tryAgain = () => settled(() => page.querySelector<HTMLElement>('[data-testid=try-again]')!.click());
  // The customer and the consent have both failed by now, yet a time can be chosen. The error
  // appears on the page that needs the data.
  await press('Find en tid', '9:00 - 9:30', 'continue');
  expect(text()).toContain('error.loading.title-customer');
  await press('back');
  expect(text()).toContain('title.AVAILABLE_TIME_SLOTS');
  // The chosen time has survived the way back, so the customer can go on without choosing again.
  await press('continue');
  expect(text()).toContain('error.loading.title-customer');
  gateway.answers[failedRequests[0]] = answers[0];
  await tryAgain();
  expect(text()).toContain('Nadja Holm');
  await press('continue');
  expect(text()).toContain('error.loading.title-consent');
  await press('back');
  expect(text()).toContain('Nadja Holm');
  await press('continue');
  gateway.answers[failedRequests[1]] = answers[1];
  await tryAgain();
  expect(text()).toContain('Hvad?');
});

test('retries temporary failures before it reports them', async () => {
  // Now the timers are faked too, so that the pauses between the repeats pass at once.
  vi.useFakeTimers();
  const gateway = configure();
  gateway.answers[TIME_SLOTS] = new Response(null, { status: 503 });
  // The handler is attached before the clock moves; otherwise the rejection would be unhandled
  // when it happens.
  const failure = firstValueFrom(TestBed.inject(MeetingService).getTimeSlots('WEB' as never)).catch(
    ({ status }: { status: number }) => status,
  );
  // The repeats come after 1, 2 and 4 seconds, 7 in total. Nothing is reported after 6.9 seconds,
  // and at 7.1 the fourth request has failed.
  await vi.advanceTimersByTimeAsync(6_900);
  expect(tracked()).toEqual([]);
  await vi.advanceTimersByTimeAsync(200);
  expect(await failure).toBe(503);
  expect(gateway.requests).toHaveLength(4);
  expect(tracked()).toEqual(['get_time_slots_critical_error']);
});

test('reports at once that the bank does not answer', async () => {
  vi.useFakeTimers();
  const limit = new AbortController();
  // Puts the timeout in the hands of the test, which aborts the request itself instead of waiting
  // for two minutes.
  vi.spyOn(AbortSignal, 'timeout').mockReturnValue(limit.signal);
  const gateway = configure();
  gateway.hold('GET boo/meeting/texts');
  const failed = vi.fn();
  TestBed.inject(MeetingService).getBookMeetingText().subscribe({ error: failed });
  // Lets the request start before it is aborted.
  await vi.advanceTimersByTimeAsync(0);
  limit.abort(new DOMException('', 'TimeoutError'));
  // Longer than the 7 seconds of all repeats, so a single request shows that none was made.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(failed).toHaveBeenCalledOnce();
  expect(gateway.requests).toHaveLength(1);
  expect(tracked()).toEqual(['get_texts_critical_error']);
});

// Covers winter time (+1), summer time (+2), a foreign offset and two texts without a zone, which
// keep their clock time. 09:30+05:30 is 04:00 UTC and so 06:00 in Copenhagen.
test.each([
  ['2024-03-05T09:30:00.000Z', '2024-03-05T10:30:00.000'],
  ['2024-06-05T09:30:00.000Z', '2024-06-05T11:30:00.000'],
  ['2024-06-05T09:30:00+05:30', '2024-06-05T06:00:00.000'],
  ['2024-06-05T11:30:00.000', '2024-06-05T11:30:00.000'],
  ['2024-03-05T10:30', '2024-03-05T10:30:00.000'],
])('%s is %s in Copenhagen', (text, expected) => {
  configure();
  expect(TestBed.inject(MeetingService).formatDateStyle(text)).toBe(expected);
});

test('adds an answer to a consent that has none', async () => {
  const gateway = configure();
  await firstValueFrom(
    TestBed.inject(MeetingConsentService).updateConsent('bancassurance-lead-private', { texts: [] }),
  );
  expect(gateway.requests[0].body).toEqual([{ texts: [], answer: { answer: true } }]);
});

test('divides the free times of a day into morning, afternoon and evening', () => {
  configure();
  // In Copenhagen these are 11:30, 12:00, 17:30 and 18:00, the last and first half hours around
  // both limits.
  const times = ['10:30', '11:00', '16:30', '17:00'].map((time) => {
    const start = new Date(`2024-03-05T${time}:00Z`);
    return { start, end: new Date(start.getTime() + 1_800_000) };
  });
  // The list is reversed to show that the first and last date don't depend on its order, while the
  // order within a group and the date of the day do.
  const { groupedTimeSlotsByDate, enabledDates, firstDate, lastDate } = TestBed.inject(
    MeetingCalendarService,
  ).getInitialCalendar([...times].reverse());
  const [morning, noon, afternoon, evening] = times;
  expect([...groupedTimeSlotsByDate.values()]).toEqual([
    { MORNING: [morning], AFTERNOON: [afternoon, noon], EVENING: [evening] },
  ]);
  expect([enabledDates, firstDate, lastDate]).toEqual([[evening.start], morning.start, evening.end]);
});

test('a missing text is empty', () => {
  configure();
  const text = TestBed.inject(BooTextPipe);
  expect(text.transform('meeting.title')).toBe('');
  TestBed.inject(MeetingState).bookMeetingText.set({ meeting: { title: 'Møde' } });
  // `title.length` goes on below a text and `constructor` is inherited, not an own name. Both must
  // be empty, like the unknown `other`.
  expect(
    ['meeting.title', 'meeting.title.length', 'meeting.constructor', 'other.title'].map((key) => text.transform(key)),
  ).toEqual(['Møde', '', '', '']);
});

test('opens one modal at a time, and all callers wait until it is closed', async () => {
  configure();
  const api = TestBed.inject(MeetingApiService);
  const { modals } = TestBed.inject(FakeOverlays);
  // Both calls are made while no modal is closed yet, so the second one joins the first.
  const both = Promise.all([api.openModal(), api.openModal()]);
  expect(modals).toHaveLength(1);
  await modals[0].ref.close();
  expect(await both).toEqual([undefined, undefined]);
  // After the closing, a new call opens a modal again.
  void api.openModal();
  expect(modals).toHaveLength(2);
});

test('mock mode offers half hours from 8 to 19, starting with the next one', () => {
  const write = ({ start }: { start: Date }) =>
    `${start.getDate()}. ${start.getHours()}:${`${start.getMinutes()}`.padStart(2, '0')}`;
  // Month 2 is March. The times are local to the machine, and `write` reads them the same way, so
  // the zone of the machine doesn't matter.
  const at = (hour: number, minute: number) => new Date(2024, 2, 5, hour, minute);
  const slots = generateMockTimeSlots(0, 1, 1, at(10, 0)).map(write);
  // 10:30 to 18:30 gives 17 starts on the 5th, and 8:00 to 10:30 gives 6 on the 6th.
  expect([slots[0], slots.at(-1), slots.length]).toEqual(['5. 10:30', '6. 10:30', 17 + 6]);
  expect(slots).toContain('5. 18:30');
  // After 18:30 no start is left on that day, so the first one is at 8:00 on the next.
  expect(write(generateMockTimeSlots(0, 1, 1, at(18, 45))[0])).toBe('6. 8:00');
  const days = new Set(generateMockTimeSlots(0, 2, 4, at(10, 31)).map(({ start }) => start.getDate()));
  expect([...days]).toEqual([5, 7, 9]);
});
