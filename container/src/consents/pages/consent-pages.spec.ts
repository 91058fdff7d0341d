/*
 * Runs the consent pages against the real reducer and effects, while the bank's answers, the
 * overlays and the route are faked. Each test opens a page with open(), answers its requests one
 * by one with flush(), and presses buttons by their translation keys. The order of the calls
 * matters, because flush() fails unless exactly one matching request is waiting. What a page sent
 * is read from the result of flush(), and where it led from the list of recorded navigations.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, combineReducers, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef, Overlays } from '@tx-q7700/kit';
import {
  type FakeModalRef,
  type FakeOverlays,
  kitHarness,
  provideKitTesting,
  provideModal,
} from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { ENVIRONMENT, generalKey, Go } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import {
  GetPermission,
  GetPermissionRecords,
  isPermissionValid,
  type Permission,
  type PermissionGroupId,
  SetPermissionValidity,
} from '../contract';
import { PermissionsEffects } from '../permissions.effects';
import { enrollmentReducer } from '../permissions.reducer';
import { CookieConsentComponent } from './cookie-consent.component';
import { CreditPermissionComponent } from './credit-permission.component';
import { TermsAndConditionsComponent } from './terms-and-conditions.component';
import { TransferPermissionComponent } from './transfer-permission.component';

/**
 * Common start of the addresses that the pages request; flush() adds the rest, such as
 * "validate/transfers".
 */
const PATH = 'cvx/general/permissions';
/**
 * A question that can be answered with yes or no. Without the second argument it is still
 * unanswered, and the fields in other win over the defaults because they are spread last.
 */
const question = (id: string, answer?: boolean, other: Partial<Permission> = {}) =>
  ({ id, texts: [], yesAllowed: true, noAllowed: true, answer: { number: 1, answer }, ...other }) as Permission;
/**
 * Can be answered with neither yes nor no. The tests mix it with real questions to show that no
 * answer is sent for it.
 */
const information = question('information', undefined, { yesAllowed: false, noAllowed: false });

/**
 * How the page is reached: from the settings or during the login, with or without an address to
 * continue to, and as a page or in a modal.
 */
interface Place {
  settingsMode?: boolean;
  redirectUrl?: string;
  isModal?: boolean;
}

/**
 * Sets up the providers, opens the page and returns the helpers that drive it. It configures the
 * TestBed, so a test calls it once, before it injects anything.
 */
async function open(component: Type<unknown>, { settingsMode, redirectUrl, isModal }: Place = {}, inputs = {}) {
  const opened: unknown[] = [];
  const snapshot = { data: { settingsMode }, queryParamMap: convertToParamMap({ redirectUrl }) };
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideGatewayTesting(),
      provideKitTesting(),
      isModal ? provideModal() : [],
      provideRouter([{ path: '**', children: [] }]),
      provideTranslateService(),
      provideStore({
        [generalKey]: combineReducers({ enrollment: enrollmentReducer }),
        // A reducer sees every action, so this one serves as a recorder and leaves its own state
        // alone. Only the first command of a navigation is kept, which is the path without its
        // query.
        record: (state = null, action: Action) => {
          if (action.type === Go.type) opened.push((action as Go).payload.commands[0]);
          return state;
        },
      }),
      provideEffects(PermissionsEffects),
      { provide: ActivatedRoute, useValue: { snapshot } },
      { provide: ENVIRONMENT, useValue: { bank: { name: 'Mirenta' }, pricelistUrl: 'https://prices.example' } },
      { provide: LinkingService, useValue: {} },
    ],
  });
  const gateway = TestBed.inject(HttpTestingController);
  // The router stands at a plausible address before the page is created; the wildcard route above
  // accepts any path.
  await TestBed.inject(Router).navigateByUrl(settingsMode ? '/tmq/settings' : '/login/page');
  const fixture = TestBed.createComponent(component);
  // Inputs are set before the first rendering is awaited, so that the page never renders without
  // them.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  // No translations are loaded, so the buttons show their keys, and a part of the key is enough to
  // find one. The first match wins, and the result is undefined if there is none.
  const button = (name: string) => [...page.querySelectorAll('button')].find((each) => each.textContent.includes(name));
  return {
    fixture,
    opened,
    page,
    button,
    // Throws if the button is missing, so a press also proves that the button was offered.
    press: async (name: string) => {
      button(name)!.click();
      await fixture.whenStable();
    },
    enter: () => kitHarness(fixture).enter(),
    /** Answers a request, and returns the body that was sent. */
    flush: async (method: string, path: string, body: object | null, status = 200) => {
      // Fails if no such request is open, or more than one. Each call therefore also checks that
      // the page asked exactly once.
      const call = gateway.expectOne({ method, url: `${PATH}/${path}` });
      // The testing backend insists on a status text when a status is given, so the number is
      // repeated as text.
      call.flush(body, { status, statusText: `${status}` });
      await new Promise((done) => setTimeout(done)); // until the app has handled it
      await fixture.whenStable();
      // For requests without a body, such as GET, this is null in spite of the type.
      return call.request.body as Permission[];
    },
  };
}

// Entering the page starts the check of the marketing consent, and its result decides where the
// customer goes after accepting the terms: false leads to the marketing page, true to the start of
// the app.
test.each([
  ['marketing has not been answered', { valid: false }, 200, '/login/marketing'],
  ['marketing has been answered', { valid: true }, 200, '/tmq/for-you'],
])('opens the next page after the terms when %s', async (_, body, status, next) => {
  const { opened, enter, flush, press } = await open(TermsAndConditionsComponent);
  await enter();
  await flush('GET', 'validate/marketing', body, status);
  await flush('GET', 'terms-and-condition', [question('terms')]);
  await press('permission.approve-consent');
  expect(await flush('POST', 'terms-and-condition', {})).toMatchObject([{ answer: { answer: true } }]);
  expect(opened).toEqual([next]);
});

// One question was accepted earlier and one is new. In the settings the accept button stays hidden
// until the bank has said whether the old yes still counts.
test.each([
  [TermsAndConditionsComponent, 'terms-and-condition', 'approve-consent'],
  [TransferPermissionComponent, 'transfers', 'accept-button'],
  [CreditPermissionComponent, 'kredit', 'credit.accept'],
])('a yes to the old questions is not valid for new ones: %o', async (component, group, accept) => {
  const { button, flush } = await open(component, { settingsMode: true });
  await flush('GET', group, [question('former', true), question('new')]);
  expect(button(accept)).toBeUndefined();
  await flush('GET', `validate/${group}`, { valid: false });
  expect(button(accept)).toBeDefined();
  // Asks for the validity again. This time the check fails, and the earlier verdict has to
  // survive, so the button remains.
  TestBed.inject(Store).dispatch(GetPermission({ permissionGroup: group as PermissionGroupId }));
  await flush('GET', `validate/${group}`, null, 500);
  expect(button(accept)).toBeDefined();
});

// The login differs from the settings here: neither a valid consent nor a failed check may take
// the accept button away, or the customer would be stuck.
test.each([
  [200, { valid: true }],
  [500, null],
])(
  'during the login the terms can be accepted, even if they were accepted before or the check has failed: %i',
  async (status, body) => {
    const { button, flush } = await open(TermsAndConditionsComponent);
    await flush('GET', 'terms-and-condition', [question('terms', true)]);
    await flush('GET', 'validate/terms-and-condition', body, status);
    expect(button('approve-consent')).toBeDefined();
  },
);

test('new terms can be accepted while an old answer is being checked, and the check is cancelled', async () => {
  const permissionGroup = 'terms-and-condition';
  const { flush, press } = await open(TermsAndConditionsComponent);
  const store = TestBed.inject(Store);
  // A verdict is already in the store before the questions arrive, so the page need not wait for
  // the new check.
  store.dispatch(SetPermissionValidity({ permissionGroup, isValid: false }));
  await flush('GET', permissionGroup, [question('terms', true)]);
  // Takes the check out of the queue without answering it, so that it is still open while the
  // customer accepts.
  const verdict = TestBed.inject(HttpTestingController).expectOne(`${PATH}/validate/${permissionGroup}`);
  await press('approve-consent');
  await flush('POST', permissionGroup, {});
  expect(verdict.cancelled).toBe(true);
  // Nobody has answered the check, so this true comes from the successful save alone.
  expect(store.selectSignal(isPermissionValid(permissionGroup))()).toBe(true);
});

// The last column holds the answers that are sent. With two checkboxes, only the last one is
// ticked, which gives false and true; the third answer belongs to the question without a title,
// which gets a yes but no checkbox. The credit page has a single checkbox and sends a single
// answer.
test.each([
  [TermsAndConditionsComponent, 'terms-and-condition', 'approve-consent', [false, true, true]],
  [TransferPermissionComponent, 'transfers', 'accept-button', [false, true, true]],
  [CreditPermissionComponent, 'kredit', 'credit.accept', [true]],
])('saves an answer for each checkbox, and nothing if none is ticked: %o', async (component, group, accept, sent) => {
  const { page, flush, press } = await open(component);
  const title = { text: 'Må vi?' };
  // Consists of a footnote only, so it is no question to the customer, and no answer for it is
  // expected below.
  const smallPrint = question('d', undefined, { title: null, texts: [{ type: 'FOOT_NOTE', text: 'Version 7' }] });
  const asked = [information, question('a', undefined, { title }), question('b', false, { title }), question('c')];
  await flush('GET', group, [...asked, smallPrint]);
  // Nothing is ticked yet, so this press leads to an alert instead of a request.
  await press(accept);
  expect((TestBed.inject(Overlays) as FakeOverlays).alerts).toHaveLength(1);
  [...page.querySelectorAll('ion-checkbox')]
    .at(-1)!
    .dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
  // The customer returns from another tab, and the records are loaded again.
  TestBed.inject(Store).dispatch(GetPermissionRecords({ permissionGroup: group as PermissionGroupId }));
  // The same questions arrive a second time, and the tick made above must outlive them.
  await flush('GET', group, [...asked, smallPrint]);
  // The first two expected answers are also the states of the checkboxes; for the credit page the
  // slice has just one entry.
  expect([...page.querySelectorAll('ion-checkbox')].map(({ checked }) => checked)).toEqual(sent.slice(0, 2));
  await press(accept);
  expect((await flush('POST', group, {})).map(({ answer }) => answer?.answer)).toEqual(sent);
});

// Nothing is ticked, yet a request is sent: the rule that can't be refused gets a yes, and the
// optional question beside it a no.
test("questions that can't be refused are accepted with the others", async () => {
  const { flush, press } = await open(TermsAndConditionsComponent);
  const title = { text: 'Regler' };
  const rules = question('rules', undefined, { title, noAllowed: false });
  await flush('GET', 'terms-and-condition', [question('other', undefined, { title }), rules]);
  await press('approve-consent');
  const sent = await flush('POST', 'terms-and-condition', {});
  expect(sent.map(({ answer }) => answer?.answer)).toEqual([false, true]);
});

// It makes no difference whether a no would be allowed: as soon as a yes is not, accepting ends in
// the same alert.
test.each([true, false])("doesn't send a consent that the customer may not give himself", async (noAllowed) => {
  const { flush, press } = await open(TermsAndConditionsComponent);
  await flush('GET', 'terms-and-condition', [question('rules', undefined, { yesAllowed: false, noAllowed })]);
  await press('approve-consent');
  const { alerts } = TestBed.inject(Overlays) as FakeOverlays;
  expect(alerts).toMatchObject([{ config: { title: 'permission.yes-not-allowed' } }]);
});

test('accepts only the cookies that the customer has ticked, and the necessary ones', async () => {
  const { page, flush, press } = await open(CookieConsentComponent, { settingsMode: true });
  const title = { text: 'Nødvendige' };
  const necessary = question('necessary', undefined, { title, noAllowed: false });
  const cookies = [question('a', true), question('b'), necessary, information];
  await flush('GET', 'cookie', cookies);
  const boxes = [...page.querySelectorAll('ion-checkbox')];
  // Only a and b are optional. The other two can't be refused and get no checkbox.
  expect(boxes).toHaveLength(2);
  // Swaps the ticks: a, which was given, is cleared, and b is set.
  for (const [index, checked] of [false, true].entries())
    boxes[index].dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
  const answers = (sent: Permission[]) => sent.map(({ answer }) => answer?.answer);
  await press('save-button');
  // The answers belong to a, b and the necessary cookies. After the refusal with status 400 the
  // ticks are still there, so the next save sends the same three answers.
  expect(answers(await flush('POST', 'cookie', null, 400))).toEqual([false, true, true]);
  await press('save-button');
  expect(answers(await flush('POST', 'cookie', {}))).toEqual([false, true, true]);
  // After a successful save the page loads the questions again, and they have to be answered
  // before the next press.
  await flush('GET', 'cookie', cookies);
  await press('accept-button');
  expect(answers(await flush('POST', 'cookie', {}))).toEqual([true, true, true]);
});

test('shows the cookies that the bank has saved if its answer was lost', async () => {
  const { page, button, flush, press } = await open(CookieConsentComponent, { settingsMode: true });
  const ticks = () => [...page.querySelectorAll('ion-checkbox')].map(({ checked }) => checked);
  const cookies = [question('a', true), question('b', false)];
  await flush('GET', 'cookie', cookies);
  page.querySelector('ion-checkbox')!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: false } }));
  await press('save-button');
  // A timeout leaves open whether the bank has saved the answers. Unlike after the 400 above, the
  // page therefore loads them again and drops the customer's own ticks.
  await flush('POST', 'cookie', null, 504);
  await flush('GET', 'cookie', cookies);
  expect(ticks()).toEqual([true, false]);
  await press('accept-button');
  await flush('POST', 'cookie', null, 504);
  // If this reload fails too, nothing certain can be shown, so the checkboxes give way to the
  // error with its retry button.
  await flush('GET', 'cookie', null, 500);
  expect(ticks()).toEqual([]);
  expect(button('enrollment.permissions.error.button')).toBeDefined();
});

test('links in the texts about cookies open', async () => {
  const { page, flush } = await open(CookieConsentComponent);
  const link = (name: string) => ({ texts: [{ type: 'BODY_TEXT', text: `<a href="https://${name}.example">…</a>` }] });
  const smallPrint = { texts: [{ type: 'FOOT_NOTE', text: '<a href="https://small-print.example">…</a>' }] };
  await flush('GET', 'cookie', [
    question('necessary', true, link('necessary')),
    question('statistics', true, link('statistics')),
    question('small print', undefined, smallPrint),
  ]);
  const opened: string[] = [];
  // The page already holds this very object, so a method added now is still found when a link is
  // clicked.
  Object.assign(TestBed.inject(LinkingService), { open: (url: string) => opened.push(url) });
  for (const each of page.querySelectorAll('a')) each.click();
  expect(opened).toEqual(['https://necessary.example', 'https://statistics.example', 'https://small-print.example']);
});

// In the settings the page stays open unless it was given an address within the app. An address
// that starts with two slashes would lead to another host and is ignored. The query of the payment
// address is missing from the expectation because only the path is recorded.
test.each<[Place, string[]]>([
  [{ settingsMode: true }, []],
  [{ settingsMode: true, redirectUrl: '/tmq/payment?to=1' }, ['/tmq/payment']],
  [{ settingsMode: true, redirectUrl: '//other.example' }, []],
  [{}, ['/tmq/for-you']],
])('opens the next page after the consent to transfers, for %o', async (place, next) => {
  const { opened, button, flush, press } = await open(TransferPermissionComponent, place);
  // The first load fails on purpose, so each case also covers the retry button.
  await flush('GET', 'transfers', null, 500);
  await press('enrollment.permissions.error.button');
  await flush('GET', 'transfers', [question('transfers')]);
  expect(!!button('skip-button')).toBe(!place.settingsMode);
  await press('accept-button');
  await flush('POST', 'transfers', {});
  expect(opened).toEqual(next);
});

test("doesn't redirect a customer who has left the consent to transfers before the bank has answered", async () => {
  const place = { settingsMode: true, redirectUrl: '/tmq/payment' };
  const { fixture, opened, flush, press } = await open(TransferPermissionComponent, place);
  await flush('GET', 'transfers', [question('transfers')]);
  await press('accept-button');
  // The page is gone, but its request is not cancelled: the next line still finds it and answers
  // it.
  fixture.destroy();
  await flush('POST', 'transfers', {});
  expect(opened).toEqual([]);
});

test('withdraws the consent to transfers only after the customer has confirmed', async () => {
  const { flush, press } = await open(TransferPermissionComponent, { settingsMode: true });
  const overlays = TestBed.inject(Overlays) as FakeOverlays;
  await flush('GET', 'transfers', [information, question('transfers', true)]);
  await flush('GET', 'validate/transfers', { valid: true });
  await press('callbackPermissionButtonText');
  // The customer declines first. Had this sent a request as well, the flush at the end would find
  // two and fail.
  overlays.alerts[0].answer(false);
  await press('callbackPermissionButtonText');
  overlays.alerts[1].answer(true);
  // Lets the code that waits for the confirmation go on before the request is looked up.
  await Promise.resolve();
  expect(await flush('POST', 'transfers', {})).toMatchObject([{ id: 'transfers', answer: { answer: false } }]);
});

test('the credit consent in a modal has no introduction, and closing it withdraws a consent without an answer', async () => {
  const { fixture, page, flush, press } = await open(CreditPermissionComponent, { isModal: true }, { hideIntro: true });
  await flush('GET', 'kredit', [question('kredit')]);
  expect(page.textContent).not.toContain('introText');
  await press('credit.accept');
  // With fake timers the pauses between repeated attempts take no real time. The helper flush()
  // would hang here, as it waits for a timer itself.
  vi.useFakeTimers();
  const gateway = TestBed.inject(HttpTestingController);
  for (let requests = 0; requests < 5; requests++) {
    // Unlike expectOne, match accepts that no request is open, which happens in rounds where the
    // page is still waiting or has given up.
    gateway.match(() => true).forEach((request) => request.flush(null, { status: 500, statusText: '' }));
    await vi.advanceTimersByTimeAsync(4000);
  }
  vi.useRealTimers();
  await fixture.whenStable();
  await press('credit.reject');
  expect((TestBed.inject(ModalRef) as FakeModalRef<unknown>).isClosed).toBe(true);
  // The save never got a proper answer, so the bank may have stored the consent. That is why a
  // DELETE is expected once the page has closed.
  fixture.destroy();
  await flush('DELETE', 'kredit', {});
});
