/*
 * Tests the contact page, the booking state and the booking web view together, with fakes for
 * whatever would leave the page. The fakes note what they are asked to open in one shared list,
 * which the tests compare with the expected calls. setUp only configures the providers, while
 * showPage also creates the page and answers its availability check. Tests that need other
 * behaviour from a fake change the variables that it reads.
 */
import { Location } from '@angular/common';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { LinkingService, OpsTogglingService } from '@tx-q7700/corvelle-sdk';
import { BOOK_MEETING_API, CORRESPONDENCE_MODAL_API, PRIVATE_BANKING_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { BehaviorSubject, map, type Observable, of, throwError } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EmailAppService, WebViewService } from '../core';
import { APP_VERSION, ENVIRONMENT, MICRO_FRONTENDS } from '../core/contract';
import { provideGatewayTesting } from '../core/testing';
import { AdvisorActions, advisorKey } from '../start-page/contract';
import { BookMeetingWebviewComponent } from './book-meeting/book-meeting-webview.component';
import { bookMeetingStore } from './book-meeting/book-meeting.store';
import { GetMSBookingsFeatureAvailability, selectBookMeetingAvailability } from './contract';
import { ContactPageComponent } from './page/contact-page.component';

const ALLOWED = 'cvx/general/advisor/booking/allowed';
const person = { id: 'EMP~1', name: 'Signe Holmgaard', phoneNumber: null, image: '', defaultImage: true };
/**
 * Differs from the person in id and name only, yet the page must present it as a branch and not as
 * an adviser.
 */
const branch = { ...person, id: 'ORG~2', name: 'Viborg' };

/**
 * Collects phone numbers, form options and web view options in the order in which they are opened.
 */
const opened: unknown[] = [];
/**
 * The fake reads this when it is called, so a test can replace the notice while the page is
 * showing.
 */
let notice: { blocking: boolean };
/**
 * Nothing resets this between tests. A test with bank 51 has to set it before it shows the page,
 * which asks as soon as it is created.
 */
let isPrivateBanking: () => Observable<boolean>;
/**
 * Replays its latest value, so parameters sent before the component exists still reach it.
 */
let query: BehaviorSubject<Record<string, string>>;
/**
 * Stands for the customer closing the web view. It is set once openWebView has been called.
 */
let endWebView: () => void;

afterEach(() => vi.useRealTimers());
beforeEach(() => {
  opened.length = 0;
  notice = { blocking: false };
  query = new BehaviorSubject({});
});

/**
 * The adviser state answers getAdvisor at once with the given adviser and ignores the success and
 * failure actions. What the page shows after those therefore comes from its own handling of the
 * actions, not from this state.
 */
function setUp({ advisor = null as object | null, isBookingOn = true, bankNumber = bank.bankNumber as number } = {}) {
  const open = async (what: unknown) => void opened.push(what);
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting({ toggles: { 'contact.book-meeting-section': isBookingOn } }),
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideApi(CORRESPONDENCE_MODAL_API, { openContactFormModal: open }),
      provideApi(BOOK_MEETING_API, { openModal: open }),
      provideApi(PRIVATE_BANKING_API, { isPrivateBanking: () => isPrivateBanking() }),
      provideStore(),
      provideState(advisorKey, (state = {}, action: { type: string }) =>
        action.type === AdvisorActions.getAdvisor.type ? { advisor, isLoading: false } : state,
      ),
      provideEffects(),
      bookMeetingStore,
      { provide: ENVIRONMENT, useValue: stagingEnvironment({ ...bank, bankNumber } as typeof bank) },
      { provide: MICRO_FRONTENDS, useValue: [] },
      { provide: APP_VERSION, useValue: { app: '1' } },
      { provide: EmailAppService, useValue: {} },
      { provide: LinkingService, useValue: { open } },
      { provide: OpsTogglingService, useValue: { checkWithModal: () => of(notice) } },
      {
        provide: ActivatedRoute,
        useValue: { queryParamMap: query.pipe(map(convertToParamMap)), snapshot: { pathFromRoot: [] } },
      },
      {
        provide: WebViewService,
        useValue: {
          // The promise stays pending until endWebView is called, as the web view stays open until
          // the customer closes it.
          openWebView: (options: unknown) => {
            opened.push(options);
            return new Promise<void>((resolve) => (endWebView = resolve));
          },
        },
      },
    ],
  });
}

/**
 * The first wait lets the page send its availability check, which expectOne requires to be exactly
 * one. The second lets the page show the answer: with true it offers the external service, with
 * false a meeting with the adviser.
 */
async function showPage(options?: Parameters<typeof setUp>[0], isAllowed = false) {
  setUp(options);
  const fixture = TestBed.createComponent(ContactPageComponent);
  await fixture.whenStable();
  TestBed.inject(HttpTestingController).expectOne(ALLOWED).flush(isAllowed);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const press = async (selector: string) => {
    page.querySelector<HTMLElement>(selector)!.click();
    await fixture.whenStable();
  };
  return { page, press, has: (selector: string) => page.querySelector(selector) !== null };
}

// Follows the state through an overtaken check, a success, a failure and a timeout.
test('the last check decides whether meetings are booked with the external service', () => {
  setUp();
  const store = TestBed.inject(Store);
  const state = store.selectSignal(selectBookMeetingAvailability);
  // match() also removes the requests that it returns from the controller, so each call gives the
  // request that this check has just caused.
  const check = () => {
    store.dispatch(GetMSBookingsFeatureAvailability());
    return TestBed.inject(HttpTestingController).match(ALLOWED).at(-1)!;
  };
  const earlier = check();
  const latest = check();
  expect(earlier.cancelled).toBe(true);
  expect(latest.request.headers.get('Accept')).toBe('application/vnd.corvelle-v1.0+json');
  latest.flush(true);
  expect(state()).toEqual({ msBookingsAvailable: true, loading: false, error: false });

  // The earlier yes stays visible while the new check is loading, and only the failure takes it
  // away.
  const failing = check();
  expect(state()).toEqual({ msBookingsAvailable: true, loading: true, error: false });
  failing.flush('', { status: 500, statusText: 'Error' });
  expect(state()).toEqual({ msBookingsAvailable: false, loading: false, error: true });

  vi.useFakeTimers();
  // This check is never answered. It first clears the error and sets loading, so the state
  // expected below can only come from the timeout.
  check();
  vi.advanceTimersByTime(10_000);
  expect(state()).toEqual({ msBookingsAvailable: false, loading: false, error: true });
});

// The last column tells whether the name of the support line is shown: with a personal adviser it
// is, with a branch or nobody it is not.
test.each([
  ['an adviser', person, 'contact.body.advisor', true],
  ['a branch', branch, 'contact.body.branch', false],
  ['nobody', null, 'contact.body.noAdviser', false],
])('shows a customer with %s whom to contact', async (_, advisor, text, hasSupportLine) => {
  const { page, has } = await showPage({ advisor });
  expect(page.textContent).toContain(text);
  expect(page.textContent.includes(bank.supportName!)).toBe(hasSupportLine);
  expect(has('tmq-advisor')).toBe(advisor !== null);
});

test('shows an error if the adviser cannot be loaded, and the phone number all the same', async () => {
  const { page, press } = await showPage();
  // The page has already loaded an empty answer, so without its own note of the failure it would
  // say that there is no adviser.
  TestBed.inject(Store).dispatch(AdvisorActions.getAdvisorFailure({ error: 'offline' }));
  await vi.waitFor(() => expect(page.querySelector('kit-failed')).not.toBeNull());
  expect(page.textContent).not.toContain('contact.body.noAdviser');
  expect(page.textContent).toContain(bank.supportName);
  // The button asks again. The fake state answers with no adviser, and the new request clears the
  // error.
  await press('kit-failed button');
  expect(page.textContent).toContain('contact.body.noAdviser');
  // The answer can also come after the page has stopped waiting for it.
  TestBed.inject(Store).dispatch(AdvisorActions.getAdvisorFailure({ error: 'late' }));
  await vi.waitFor(() => expect(page.querySelector('kit-failed')).not.toBeNull());
  // A success that arrives without a new request must clear the error too.
  TestBed.inject(Store).dispatch(AdvisorActions.getAdvisorSuccess({ advisor: null }));
  await vi.waitFor(() => expect(page.textContent).toContain('contact.body.noAdviser'));
});

// An error while asking counts as no, so the customer still gets the ordinary contacts.
test.each([
  ['belongs to private banking', () => of(true), true],
  ['does not', () => of(false), false],
  ['may or may not', () => throwError(() => new Error('closed')), false],
])('a customer of bank 51 who %s sees the right contacts', async (_, answer, hasOwnContacts) => {
  isPrivateBanking = answer;
  const { page, has } = await showPage({ bankNumber: 51 });
  expect(has('wqz-mf-pb-contact')).toBe(hasOwnContacts);
  expect(page.textContent.includes('contact.body.noAdviser')).toBe(!hasOwnContacts);
});

test('the hotline and the support line have different numbers', async () => {
  // The card with the support number needs a personal adviser here. The first link pressed is the
  // hotline, the second the support line.
  const { press } = await showPage({ advisor: person });
  await press('tmq-support-section .kit-link');
  await press('kit-card .kit-link');
  expect(opened).toEqual([`+45${bank.hotlinePhone}`, `+45${bank.supportPhone}`]);
});

// Only the feedback form asks for the notice. The third press also shows that a blocked one
// doesn't keep later ones from opening.
test('an operations notice blocks the feedback form, but not the support form', async () => {
  notice = { blocking: true };
  const { press } = await showPage();
  await press('tmq-feedback-section kit-item');
  await press('tmq-support-section .kit-button');
  expect(opened).toEqual([{ type: 'SUPPORT' }]);
  notice = { blocking: false };
  await press('tmq-feedback-section kit-item');
  expect(opened.at(-1)).toEqual({ type: 'FEEDBACK' });
});

test('does not open a form that has loaded slowly if the customer is on another page by then', async () => {
  const { page } = await showPage();
  const address = vi.spyOn(TestBed.inject(Router), 'url', 'get');
  // Changes the address right after the click, while the form is still loading. The first call
  // moves from the start address to /tmq/payment, so nothing opens. In the second the address is
  // /tmq/payment before and after the click, so the form opens.
  const pressAndGo = async (url: string) => {
    page.querySelector<HTMLElement>('tmq-support-section .kit-button')!.click();
    address.mockReturnValue(url);
    // Lets the pending promises finish before the opened forms are counted.
    await new Promise((resolve) => setTimeout(resolve));
    return opened.length;
  };
  expect(await pressAndGo('/tmq/payment')).toBe(0);
  expect(await pressAndGo('/tmq/payment')).toBe(1);
});

test('a meeting is requested once, or booked with the external service, or not offered', async () => {
  // throttleTime measures with these two. As the clock stands still, the second press falls within
  // its 500 ms however slowly the test runs, while the real setTimeout lets the page settle.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval'] });
  const { press } = await showPage();
  await press('tmq-arrange-meeting-card kit-item');
  await press('tmq-arrange-meeting-card kit-item');
  expect(opened).toEqual([{ id: '' }]);

  // A testing module can't be configured again once it is in use, so each variant starts from a
  // new one.
  TestBed.resetTestingModule();
  const outside = await showPage({}, true);
  await outside.press('tmq-ms-bookings-card kit-item');
  expect(TestBed.inject(FakeOverlays).modalRoutes).toEqual(['/tmq/book-meeting/intro']);

  // The toggle wins over the answer: the service is allowed here, yet neither card is shown.
  TestBed.resetTestingModule();
  const { has } = await showPage({ isBookingOn: false }, true);
  expect(has('tmq-ms-bookings-card, tmq-arrange-meeting-card')).toBe(false);
});

test('goes back when the customer closes the booking page', async () => {
  setUp();
  // Keeps the test from really navigating.
  const back = vi.spyOn(TestBed.inject(Location), 'back').mockReturnValue();
  query.next({ bookUrl: `${bank.bookMeetingUrl}?subject=housing`, title: 'Book et møde' });
  const fixture = TestBed.createComponent(BookMeetingWebviewComponent);
  await fixture.whenStable();
  expect(opened).toEqual([
    {
      title: 'Book et møde',
      openUrl: `${bank.bookMeetingUrl}?subject=housing`,
      targetBaseUrl: '',
      parameterNames: [],
    },
  ]);
  // Going back has to wait for the end of the web view, not just for its opening.
  expect(back).not.toHaveBeenCalled();
  endWebView();
  await fixture.whenStable();
  expect(back).toHaveBeenCalledOnce();
});

// The whole origin has to match. The fourth address differs in its scheme only, and the last one
// begins like the right origin but belongs to a longer host name.
test.each([
  undefined,
  'https://elsewhere.example/online-moede',
  'javascript:alert(1)',
  bank.bookMeetingUrl.replace('https', 'http'),
  `${new URL(bank.bookMeetingUrl).origin}.elsewhere.example/`,
])('opens no address that is not the bank’s booking service: %s', async (bookUrl) => {
  setUp();
  query.next(bookUrl ? { bookUrl, title: 'Book et møde' } : {});
  await TestBed.createComponent(BookMeetingWebviewComponent).whenStable();
  expect(opened).toEqual([]);
});
