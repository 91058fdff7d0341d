/*
 * Tests consents from the guard or action to the request and back, with the real effects, reducer
 * and services. Requests stop at a testing gateway, where the test answers them by hand; opened
 * addresses, toasts and alerts are recorded. The usual order is to send an action or enter a
 * route, answer the request, wait with `settle` where effects go on later, and then check. Guards
 * also read the browser's storage, so it is cleared before each test.
 */
import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { type ActivatedRouteSnapshot, provideRouter, Router, type RouterStateSnapshot } from '@angular/router';
import { Actions, ofType, provideEffects } from '@ngrx/effects';
import { type Action, combineReducers, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { FEATURE_TOGGLING_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { first, firstValueFrom, type Observable, of, switchMap } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { EarlyAnswers, GeneralErrorHandlerService } from '../core';
import { DEFAULT_TIMEOUT, generalKey, Go, routerKey } from '../core/contract';
import { provideGatewayTesting } from '../core/testing';
import {
  GetPermissionRecordsSuccess,
  GetCreditPermission,
  getCreditState,
  GetMarketing,
  getMarketingState,
  GetPermission,
  GetPermissionRecords,
  getPermissionReturn,
  getPermissionState,
  getPermissionValidities,
  isMarketingDirty,
  type Permission,
  PermissionGroup,
  type PermissionGroupId,
  type PermissionV2,
  SaveMarketing,
  SavePermissions,
  SavePermissionsFailure,
  SavePermissionsSuccess,
  SetPermissionValidity,
  SetCreditPermissionRedirectUrl,
  SetMarketingDirty,
  SetPermissionRedirectUrl,
  TRANSFER_PERMISSION_CHECK,
  WithdrawMarketing,
  WithdrawPermissions,
} from './contract';
import { CookieConsentGuard } from './guards/cookie-consent.guard';
import { COOKIE_CONSENT_KEY, PermissionGuard, TERMS_AND_CONDITIONS_KEY } from './guards/permission.guard';
import { TermsAndConditionsGuard } from './guards/terms-and-conditions.guard';
import { transferPermission } from './guards/feature';
import { OPTIONAL_CONSENT_TIMEOUT } from './login-consents';
import { MarketingEffects } from './marketing.effects';
import { navigateToUrl } from './navigate-to-url';
import { PermissionModalEffects } from './permission-modal.effects';
import { PermissionsApiService } from './permissions-api';
import { PermissionsEffects } from './permissions.effects';
import { enrollmentReducer } from './permissions.reducer';
import { PermissionsService } from './permissions.service';

const PATH = 'cvx/general/permissions';
/**
 * A status 500 on a save leaves open whether the bank has stored the answer. Tests of a clear
 * refusal use status 400 instead.
 */
const failure = { status: 500, statusText: 'Server error' };

let gateway: HttpTestingController;
let store: Store;
let overlays: FakeOverlays;
/**
 * The payloads of the `Go` actions in order, so a test can check where the app wanted to go.
 */
let opened: Go['payload'][];
/**
 * The fake toggle reads this at each call, so a test can still change it after the setup.
 */
let isCookieConsentOn: boolean;

beforeEach(() => {
  // Must happen before a guard runs, because a stored consent lets it answer without a request.
  sessionStorage.clear();
  localStorage.clear();
  opened = [];
  isCookieConsentOn = true;
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideRouter([{ path: '**', children: [] }]),
      provideTranslateService(),
      provideStore({
        [generalKey]: combineReducers({ enrollment: enrollmentReducer }),
        // This part of the state stays null. Tests that depend on the current page move the real
        // router with `navigateByUrl`.
        [routerKey]: (state = null) => state,
        // Sees all actions but keeps just the payloads of `Go`.
        record: (state = null, action: Action) => {
          if (action.type === Go.type) opened.push((action as Go).payload);
          return state;
        },
      }),
      provideEffects(PermissionsEffects, PermissionModalEffects, MarketingEffects),
      PermissionsApiService,
      ...(transferPermission.providers ?? []),
      { provide: FEATURE_TOGGLING_STRATEGY, useValue: { isFeatureEnabled: () => of(isCookieConsentOn) } },
      { provide: GeneralErrorHandlerService, useValue: { showGeneralToast: vi.fn() } },
    ],
  });
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
  overlays = TestBed.inject(Overlays) as FakeOverlays;
});

/**
 * `expectOne` throws unless exactly one such request is open, so this also proves that the check
 * was sent, and sent once. It takes the request off the list, and a second call needs a new one.
 */
const validation = (group: PermissionGroupId) => gateway.expectOne(`${PATH}/validate/${group}`);
/**
 * Reads the state of this moment and doesn't wait for a check to end.
 */
const state = (group: PermissionGroupId) => firstValueFrom(store.select(getPermissionState(group)));

/** Waits until the app has handled an answer. */
const settle = () => new Promise((done) => setTimeout(done));

/** The values that an observable has emitted so far. */
function follow<T>(stream: Observable<T>): T[] {
  // The subscription stays open, so the returned array keeps growing. Calling `map` on it makes a
  // copy that stops at the values so far.
  const values: T[] = [];
  stream.subscribe((value) => values.push(value));
  return values;
}

/**
 * Without an argument, this is a question that the customer has not answered.
 */
const question = (answer?: Permission['answer']) => ({ id: 'q', texts: [], answer }) as unknown as Permission;

test('tells the partner that the consent to Mit Hjem was withdrawn, and retries after a failure', async () => {
  const revoke = 'mortgage/v1/brolanta-mit-hjem-bff/mit-hjem/revoke-consent';
  store.dispatch(WithdrawPermissions({ permissionGroup: 'kredit' }));
  gateway.expectOne({ method: 'DELETE', url: `${PATH}/kredit` }).flush({});
  await settle();
  // This consent has no partner to tell, so no call may follow.
  gateway.expectNone(revoke);
  store.dispatch(WithdrawPermissions({ permissionGroup: 'mit-hjem' }));
  gateway.expectOne({ method: 'DELETE', url: `${PATH}/mit-hjem` }).flush({});
  await settle();
  // The consent is already withdrawn at this point; just the message to the partner fails.
  gateway.expectOne({ method: 'POST', url: revoke }).flush(null, { status: 500, statusText: '' });
  await settle();
  // Answering true asks for another try. It is sent a little later, so the next line repeats
  // `expectOne` until it finds the request.
  overlays.alerts[0]!.answer(true);
  await vi.waitFor(() => gateway.expectOne({ method: 'POST', url: revoke }).flush({}));
  // The second try succeeds and must not open another alert.
  expect(overlays.alerts).toHaveLength(1);
});

describe('the requests about consents', () => {
  const service = () => TestBed.inject(PermissionsService);

  // An existing answer keeps its number and changes to yes: 3 with false becomes 3 with true. A
  // question without an answer gets number 1.
  test.each([
    [undefined, { number: 1, answer: true }],
    [
      { number: 3, answer: false },
      { number: 3, answer: true },
    ],
  ])('accepting a question with the answer %j sends %j', (answer, sent) => {
    const permission = question(answer);
    service().acceptPermission('kredit', permission).subscribe();
    const { request } = gateway.expectOne({ method: 'POST', url: `${PATH}/kredit` });
    expect(request.body).toEqual([{ ...permission, answer: sent }]);
    expect(request.headers.get('Accept')).toBe('application/vnd.corvelle-v1.0+json');
    // The service must send a copy and leave the question it was given unchanged.
    expect(permission.answer).toEqual(answer);
  });

  test('only the marketing consents are loaded with version 2', () => {
    service().getMarketingPermissions().subscribe();
    service().getMarketingPartnersPermissions().subscribe();
    service().getPermission('kredit').subscribe();
    // The version of the API is part of the `Accept` header, not of the address.
    const version = (path: string) => gateway.expectOne(`${PATH}/${path}`).request.headers.get('Accept');
    expect([version('group/marketing'), version('group/marketing-partners'), version('kredit')]).toEqual([
      'application/vnd.corvelle-v2.0+json',
      'application/vnd.corvelle-v2.0+json',
      'application/vnd.corvelle-v1.0+json',
    ]);
  });

  // The errors come from the call itself, before anyone subscribes, so a plain `toThrow` sees
  // them.
  test('throws an error if the group or the answers are missing', () => {
    const noGroup = '' as PermissionGroupId;
    expect(() => service().acceptPermission(noGroup, question())).toThrow(
      'Missing PensionGroup when trying to persist',
    );
    expect(() => service().withdrawPermissions('kredit', [])).toThrow('update list');
    expect(() => service().withdrawPermissionsByPermissionGroup(noGroup)).toThrow('trying to withdraw permission(s)');
    // Fails if a request went out in spite of the errors.
    gateway.verify();
  });
});

test('a check always returns a value, and a failed check keeps a known one', async () => {
  const load = () => store.dispatch(GetPermission({ permissionGroup: 'kredit' }));
  load();
  // While nothing is known, validity is null, which differs from a refusal.
  expect(await state('kredit')).toEqual({ isValid: null, loading: true });
  validation('kredit').flush(null, failure);
  // With no earlier answer, a failed check ends as false, so nobody waits for a value forever.
  expect(await state('kredit')).toMatchObject({ isValid: false, loading: false, error: { status: 500 } });

  load();
  validation('kredit').flush({ valid: true });
  load();
  validation('kredit').flush(null, failure);
  // The yes from the check before survives the failure.
  expect(await state('kredit')).toMatchObject({ isValid: true, loading: false });
  expect(store.selectSignal(getPermissionValidities)().kredit).toBe(true);
});

test('a consent given on another device is never shown as refused while it is being checked', () => {
  const permissionGroup = 'kredit';
  // Starts from a known no, the state in which a wrong message could appear.
  store.dispatch(SetPermissionValidity({ permissionGroup, isValid: false }));
  const views = follow(store.select(getCreditState));
  store.dispatch(GetCreditPermission());
  // The record with the yes arrives before the check does. Between the two answers the validity is
  // still the old no.
  gateway.expectOne(`${PATH}/kredit`).flush([question({ number: 2, answer: true })]);
  validation('kredit').flush({ valid: true });
  // Skips the view from before the load. After that, `loading || isGiven` is false just for a view
  // that has finished loading and shows a refusal.
  expect(views.slice(1).map(({ loading, isGiven }) => loading || isGiven)).not.toContain(false);
});

describe('terms and conditions', () => {
  const enter = () => follow(TestBed.inject(TermsAndConditionsGuard).canActivateChild());

  test('open the app if the customer has accepted them', () => {
    const answer = enter();
    validation('terms-and-condition').flush({ valid: true });
    expect(answer).toEqual([true]);
  });

  test('need no request if the customer has accepted them in this tab', async () => {
    // The mark lasts as long as the tab.
    sessionStorage.setItem(TERMS_AND_CONDITIONS_KEY, 'true');
    expect(enter()).toEqual([true]);
    gateway.verify();
    // The guard also tells the store, so that other readers know of the consent without a request.
    expect(await state('terms-and-condition')).toMatchObject({ isValid: true });
  });

  test('are shown if the customer has not accepted them', () => {
    const answer = enter();
    validation('terms-and-condition').flush({ valid: false });
    expect(answer).toEqual([false]);
    // Replaces the entry in the history, so going back doesn't lead to the page that was refused.
    expect(opened).toEqual([{ commands: ['/login/terms-and-conditions'], extras: { replaceUrl: true } }]);
  });

  test('need no second request if the answer is already there', async () => {
    const check = TestBed.inject(PermissionsService).checkIfPermissionsRequired('terms-and-condition');
    // Asks before the guard runs, and the guard must then take over this answer.
    TestBed.inject(EarlyAnswers).ask(check);
    validation('terms-and-condition').flush({ valid: false });
    const answer = enter();
    // An early answer reaches the guard later than a stored one, hence the wait.
    await vi.waitFor(() => expect(answer).toEqual([false]));
    gateway.verify();
  });

  // The guard starts inside a subscription to the store, while the change to `loading` is still
  // being passed on. `validation` fails if that leads to two requests.
  test('are loaded once, even if the guard runs during a change of the store', () => {
    const answer: boolean[] = [];
    store
      .select(getPermissionState('kredit'))
      .pipe(
        first(({ loading }) => loading === true),
        switchMap(() => TestBed.inject(TermsAndConditionsGuard).canActivateChild()),
      )
      .subscribe((isOpen) => answer.push(isOpen));
    store.dispatch(GetPermission({ permissionGroup: 'kredit' }));
    validation('terms-and-condition').flush({ valid: true });
    expect(answer).toEqual([true]);
  });

  test('have a timeout', () => {
    vi.useFakeTimers();
    enter();
    // Reads the limit from the injector, so the test follows the app's setting.
    vi.advanceTimersByTime(TestBed.inject(DEFAULT_TIMEOUT));
    expect(overlays.alerts).toHaveLength(1);
    vi.useRealTimers();
  });

  test('can be loaded again after a failure, at once or at the next navigation', async () => {
    const answer = enter();
    validation('terms-and-condition').flush(null, failure);
    // True tries again at once; false below gives up.
    overlays.alerts[0].answer(true);
    await vi.waitFor(() => validation('terms-and-condition').flush(null, failure));
    overlays.alerts[1].answer(false);
    await vi.waitFor(() => expect(answer).toEqual([false]));
    // A failed load doesn't say that the terms were refused. The guard closes the route but
    // doesn't open the page with the terms.
    expect(opened).toEqual([]);

    // The failure is not remembered, so the next navigation sends a new request.
    const next = enter();
    validation('terms-and-condition').flush({ valid: true });
    expect(next).toEqual([true]);
  });
});

describe('the choice of cookies', () => {
  // A guard returns true or an address to go to. As strings, both fit into one table.
  const enter = () => follow(TestBed.inject(CookieConsentGuard).canActivateChild()).map((result) => result.toString());
  const DAY = 24 * 60 * 60 * 1000;
  // A positive number of days is a choice that still counts, and a negative one has expired.
  const remember = (days: number) =>
    localStorage.setItem(
      COOKIE_CONSENT_KEY,
      JSON.stringify({ value: true, expiry: new Date(Date.now() + days * DAY).toISOString() }),
    );
  // The cookie question comes after the terms, so most of these tests need the terms accepted.
  beforeEach(() => sessionStorage.setItem(TERMS_AND_CONDITIONS_KEY, 'true'));

  // The last row clears the mark that was set above. The guard then lets the customer pass without
  // asking about cookies.
  test.each([
    ['remembered on the device', () => remember(1)],
    ['not asked for', () => (isCookieConsentOn = false)],
    ['left until the terms are accepted', () => sessionStorage.clear()],
  ])('needs no request when it is %s', (_, prepare) => {
    prepare();
    expect(enter()).toEqual(['true']);
    gateway.verify();
  });

  test.each([
    ['known to the gateway', (load: TestRequest) => load.flush({ valid: true }), 'true'],
    ['missing', (load: TestRequest) => load.flush({ valid: false }), '/login/cookie'],
    ['unknown after a failed load', (load: TestRequest) => load.flush(null, failure), 'true'],
  ])('%s', (_, answer, result) => {
    // The stored choice expired a day ago, so it doesn't count and a request is sent.
    remember(-1);
    // `enter` copies the values before the answer arrives and would return an empty list here, so
    // this test subscribes itself.
    const results: string[] = [];
    TestBed.inject(CookieConsentGuard)
      .canActivateChild()
      .subscribe((value) => results.push(value.toString()));
    answer(validation('cookie'));
    expect(results).toEqual([result]);
  });

  test("isn't loaded again in this tab after a failed load, because every page would wait for it", () => {
    vi.useFakeTimers();
    enter();
    // Confirms that the request was sent, and leaves it without an answer.
    validation('cookie');
    vi.advanceTimersByTime(OPTIONAL_CONSENT_TIMEOUT);
    // Takes the requests still open off the list, so that `verify` looks at just the second entry.
    gateway.match(() => true);
    expect(enter()).toEqual(['true']);
    gateway.verify();
    vi.useRealTimers();
  });

  test('is loaded again if it is missing, because the customer may have chosen on another device', () => {
    enter();
    validation('cookie').flush({ valid: false });
    // Finds a new request although the guard ran once: a no from the gateway is checked again.
    validation('cookie');
  });

  test('is valid in this tab before the gateway knows it', async () => {
    // The customer has chosen in this tab. A gateway that still says no must not bring the
    // question back.
    sessionStorage.setItem(COOKIE_CONSENT_KEY, 'true');
    enter();
    validation('cookie').flush({ valid: false });
    expect(enter()).toEqual(['true']);
    expect(await state('cookie')).toMatchObject({ isValid: true });
    gateway.verify();
  });

  test.each([
    ['be read', GetPermissionRecords({ permissionGroup: 'cookie' }), 'GET'],
    ['be saved', SavePermissions({ permissionGroup: 'cookie', permissions: [question()] }), 'POST'],
  ])("doesn't keep the customer out of the app if it can't %s", async (_, action, method) => {
    // The page matters: these failures open the app because they happen on a page of the login.
    await TestBed.inject(Router).navigateByUrl('/login/cookie');
    store.dispatch(action);
    gateway.expectOne({ method, url: `${PATH}/cookie` }).flush(null, failure);
    await settle();
    expect(opened).toMatchObject([{ commands: ['/tmq/for-you'] }]);
    // Takes leftover requests off the list, so that `verify` sees just what the guard sends.
    gateway.match(() => true);
    expect(enter()).toEqual(['true']);
    gateway.verify();
    // The customer may pass in this tab, but nothing is stored on the device, as no choice was
    // confirmed.
    expect(localStorage.getItem(COOKIE_CONSENT_KEY)).toBeNull();
  });

  test('is stored for 30 calendar days', () => {
    vi.useFakeTimers({ now: new Date(2026, 2, 10, 12) }); // daylight saving time begins in between
    enter();
    validation('cookie').flush({ valid: true });
    const { expiry } = JSON.parse(localStorage.getItem(COOKIE_CONSENT_KEY)!);
    // From 10 March, 21 days lead to 31 March and 9 more to 9 April. The hour stays 12. Counting
    // 30 times 24 hours would give 13 where the clocks go forward in between.
    expect(new Date(expiry)).toEqual(new Date(2026, 3, 9, 12));
    vi.useRealTimers();
  });
});

describe('a route that needs a consent', () => {
  // `own` adds to the route's data or replaces parts of it. The check is answered before the copy
  // is made, so the result holds the guard's answer.
  function enter(consentUrl: string, valid: boolean, own = {}) {
    const data = { permissionGroup: 'mit-hjem', consentUrl, ...own };
    const route = { data } as unknown as ActivatedRouteSnapshot;
    // The guard keeps this address, with its query, as the place to return to.
    const answer = follow(
      TestBed.inject(PermissionGuard).canActivate(route, { url: '/tmq/home?tab=2' } as RouterStateSnapshot),
    );
    validation('mit-hjem').flush({ valid });
    return answer.map((result) => result.toString());
  }
  // Gives the consent as its page would, with a redirect after success.
  const giveConsent = async () => {
    store.dispatch(
      SavePermissions({
        permissionGroup: 'mit-hjem',
        permissions: [question({ number: 1, answer: true })],
        redirectOnSuccess: true,
      }),
    );
    gateway.expectOne({ method: 'POST', url: `${PATH}/mit-hjem` }).flush({});
    await settle();
  };

  test('opens if the consent has been given', () => expect(enter('/consent', true)).toEqual(['true']));

  test('opens the page of the consent, and returns once after it was given', async () => {
    expect(enter('/consent', false)).toEqual(['/consent']);
    await giveConsent();
    // The stored address is split: the path becomes the command, and `tab=2` becomes a query
    // parameter.
    expect(opened).toEqual([{ commands: ['/tmq/home'], extras: { queryParams: { tab: '2' } } }]);
    // The first return has used up the address, so saving again opens nothing.
    await giveConsent();
    expect(opened).toHaveLength(1);
  });

  test('replaces the consent in the history if its data says so', async () => {
    enter('/consent', false, { replaceUrlOnApprovalRedirect: true });
    await giveConsent();
    expect(opened[0].extras).toMatchObject({ replaceUrl: true });
  });

  test('opens a modal above the current page, without a page to return from', async () => {
    // False keeps the current page, and the modal is opened above it. Returning an address would
    // start a navigation from the guard instead.
    expect(enter('/(MODAL:tmq/consent)', false)).toEqual(['false']);
    expect(overlays.modalRoutes).toEqual(['/(MODAL:tmq/consent)']);
    expect(await firstValueFrom(store.select(getPermissionReturn('mit-hjem')))).toMatchObject({ backNavigate: false });
  });
});

test('a customer who may not transfer is sent to that consent, with the address to return to', async () => {
  const answer = follow(
    TestBed.inject(TRANSFER_PERMISSION_CHECK).createRedirectingTransferPermissionCheck('/tmq/payment?a=1'),
  );
  // The check is sent with a delay, so the test waits for it. Until then `validation` throws, and
  // `waitFor` tries again.
  (await vi.waitFor(() => validation('transfers'))).flush({ valid: false });
  expect(answer).toEqual([false]);
  // The whole address, including its own query, travels as one parameter to the page of the
  // consent.
  expect(opened).toEqual([
    {
      commands: ['/tmq/settings/profile/permissions/transfer'],
      extras: { queryParams: { redirectUrl: '/tmq/payment?a=1' } },
    },
  ]);
});

test('a customer who may transfer never waits for the check again, but it counts for the next transfer', async () => {
  // Returns both the growing list of answers and the open check, so the test can look before and
  // after the reply.
  const ask = () => {
    const answer = follow(TestBed.inject(TRANSFER_PERMISSION_CHECK).createRedirectingTransferPermissionCheck('/tmq'));
    return vi.waitFor(() => ({ answer, check: validation('transfers') }));
  };
  const first = await ask();
  // Nothing is known yet, so the first transfer has to wait.
  expect(first.answer).toEqual([]);
  first.check.flush({ valid: true });
  expect(first.answer).toEqual([true]);
  const second = await ask();
  // The known yes answers at once, while a new check runs beside it.
  expect(second.answer).toEqual([true]);
  second.check.flush({ valid: false });
  const third = await ask();
  // The no from the second check counts now, so the third transfer waits again.
  expect(third.answer).toEqual([]);
  third.check.flush({ valid: false });
  // The second list still holds a single true: the late no doesn't change an answer that was
  // already given.
  expect([second.answer, third.answer]).toEqual([[true], [false]]);
});

// The path becomes the command and the query becomes an object: `?tab=2` gives `{ tab: '2' }`,
// with the value as a string. Without a query, `queryParams` is null. An address with a modal in
// brackets turns into a command with outlets.
test.each([
  ['/tmq/for-you?tab=2', true, ['/tmq/for-you'], { replaceUrl: true, queryParams: { tab: '2' } }],
  ['/tmq/for-you?tab=2', false, ['/tmq/for-you'], { queryParams: { tab: '2' } }],
  ['/tmq/for-you', false, ['/tmq/for-you'], { queryParams: null }],
  ['/tmq/living(modal:tmq/a)?b=1', true, ['/tmq/living', { outlets: { modal: 'tmq/a' } }], undefined],
])('opens the return address %s (replacing: %s)', (url, replaceUrl, commands, extras) =>
  expect(navigateToUrl(url, replaceUrl).payload).toEqual({ commands, extras }),
);

describe('an answer to a consent', () => {
  const save = (permissionGroup: PermissionGroupId, answer = true) =>
    store.dispatch(
      SavePermissions({ permissionGroup, permissions: [question({ number: 1, answer })], redirectOnSuccess: true }),
    );
  const post = (group: PermissionGroupId) => gateway.expectOne({ method: 'POST', url: `${PATH}/${group}` });

  test('is sent once, even if the customer presses twice', () => {
    save('kredit');
    save('kredit');
    // Fails if the second press has sent a request of its own.
    post('kredit').flush({});
  });

  test('during the login opens the app, even without a return address', async () => {
    // No return address is set. On a page of the login, the start page of the app is used in its
    // place.
    await TestBed.inject(Router).navigateByUrl('/login/terms-and-conditions');
    save('terms-and-condition');
    post('terms-and-condition').flush({});
    await settle();
    expect(opened).toEqual([{ commands: ['/tmq/for-you'], extras: { replaceUrl: true, queryParams: null } }]);
    // The guard reads this mark and won't ask again in this tab.
    expect(sessionStorage.getItem(TERMS_AND_CONDITIONS_KEY)).not.toBeNull();
    expect(await state('terms-and-condition')).toMatchObject({ isValid: true });
  });

  test('reloads the consent after it was saved', async () => {
    store.dispatch(SetCreditPermissionRedirectUrl('/tmq/living/loans'));
    save('kredit');
    post('kredit').flush({});
    await settle();
    // After the save the consent is loaded again. The reloaded answer has number 2, not the 1 that
    // was sent, which shows below that the store holds the bank's version.
    gateway
      .expectOne({ method: 'GET', url: `${PATH}/kredit` })
      .flush([{ ...question({ number: 2, answer: true }), validFromTime: { epochMilli: 5 } }]);
    expect(await firstValueFrom(store.select(getCreditState))).toMatchObject({
      loading: false,
      permission: { answer: { number: 2 } },
      validFromTime: 5,
    });
    expect(opened).toMatchObject([{ commands: ['/tmq/living/loans'] }]);
  });

  test('that is refused changes nothing and shows a message', async () => {
    store.dispatch(
      SetPermissionRedirectUrl({
        permissionGroup: 'transfers',
        redirectUrl: '/tmq',
        replaceUrl: false,
        backNavigate: true,
      }),
    );
    save('transfers');
    // A status 400 is a clear no, so no check follows to see whether the answer was stored after
    // all.
    post('transfers').flush(null, { status: 400, statusText: 'Refused' });
    await settle();
    store.dispatch(WithdrawPermissions({ permissionGroup: 'cookie' }));
    // A refused withdrawal shows an alert, while the refused save above shows a toast.
    gateway.expectOne({ method: 'DELETE', url: `${PATH}/cookie` }).flush(null, { status: 400, statusText: 'Refused' });
    await settle();
    expect(overlays.toasts).toMatchObject([{ message: 'enrollment.permissions.transfer.error-on-save.message' }]);
    expect(overlays.alerts).toMatchObject([
      { config: { title: 'enrollment.permissions.other.cookie.error-on-save.title' } },
    ]);
    // The return address from the start stays unused.
    expect(opened).toEqual([]);
    // Validity is still unknown and not false: a refused save says nothing about the consent.
    expect(await state('transfers')).toEqual({ isValid: null, loading: null });
  });

  // The save gets no clear reply, so the app asks the bank what it has stored. A confirmed yes
  // counts as saved and sends no failure. A no, or checks that keep failing, end in a failure with
  // `isYesLost`.
  test.each([
    { says: { valid: true }, saved: true, isYesLost: undefined },
    { says: { valid: false }, saved: false, isYesLost: true },
    { says: null, saved: false, isYesLost: true },
  ])("without the bank's reply counts if the check confirms it: %j", async ({ says, saved, isYesLost }) => {
    vi.useFakeTimers();
    const failures = follow(TestBed.inject(Actions).pipe(ofType(SavePermissionsFailure)));
    save('customer-bank-sharing');
    post('customer-bank-sharing').flush(null, failure);
    const look = async () => {
      // Unlike `expectOne`, `match` also accepts that no request is open, since the app may be
      // pausing between two checks.
      const looks = gateway.match(`${PATH}/validate/customer-bank-sharing`);
      looks.forEach((request) => request.flush(says, says ? undefined : failure));
      await vi.advanceTimersByTimeAsync(4000);
    };
    // Lets the app handle the failed save and send its first check.
    await vi.advanceTimersByTimeAsync(0);
    // Four rounds of 4 seconds cover 16 seconds of fake time, so repeated checks get their answers
    // too.
    for (let looks = 0; looks < 4; looks++) await look();
    expect((await state('customer-bank-sharing')).isValid).toBe(saved);
    // Stays undefined in the first row, because there is no failure to read it from.
    expect(failures[0]?.isYesLost).toBe(isYesLost);
  });

  test('that is withdrawn while it is being saved is withdrawn afterwards', async () => {
    save('kredit');
    store.dispatch(WithdrawPermissions({ permissionGroup: 'kredit' }));
    // The withdrawal has to wait. Sent at once, it could reach the bank before the save, and the
    // consent would remain.
    gateway.expectNone({ method: 'DELETE' });
    post('kredit').flush({});
    await settle();
    gateway.expectOne({ method: 'DELETE', url: `${PATH}/kredit` }).flush({});
    await settle();
    expect(overlays.toasts.at(-1)).toMatchObject({ message: 'permission.consent-deleted' });
    expect(await state('kredit')).toMatchObject({ isValid: false });
  });

  test('that is confirmed late is reported where the customer is, without a redirect', async () => {
    store.dispatch(SetCreditPermissionRedirectUrl('/tmq/living/loans'));
    save('kredit');
    // The customer leaves before the bank has replied. Moving them to the loans page now would
    // interrupt what they are doing.
    await TestBed.inject(Router).navigateByUrl('/tmq/cards');
    post('kredit').flush({});
    await settle();
    expect(overlays.toasts).toMatchObject([{ message: 'permission.order.kredit: Confirmed by the bank.' }]);
    expect(opened).toEqual([]);
    // The address is dropped as well, so a later answer can't use it.
    expect(await firstValueFrom(store.select(getPermissionReturn('kredit')))).toBeUndefined();
  });
});

test.each([
  ['GET', 'group/marketing', GetMarketing()],
  ['DELETE', 'marketing', WithdrawMarketing({ redirectOnSuccess: true })],
])('a failed %s %s during the login lets the customer into the app', async (method, path, action) => {
  // As with cookies, the page is part of the test: marketing is optional during the login and must
  // not stop the customer.
  await TestBed.inject(Router).navigateByUrl('/login/marketing');
  store.dispatch(action);
  gateway.expectOne({ method, url: `${PATH}/${path}` }).flush(null, failure);
  await settle();
  expect(opened).toMatchObject([{ commands: ['/tmq/for-you'] }]);
});

test('choices about marketing stay marked as unsaved until they are saved', async () => {
  const isDirty = () => firstValueFrom(store.select(isMarketingDirty));
  const choice = { id: 'post', answer: { number: 1, answer: true } } as PermissionV2;
  const save = () =>
    store.dispatch(SaveMarketing({ permissions: [], permissionsV2: [choice], redirectOnSuccess: false }));
  const record = { page: { body: '' }, sections: [{ title: '', body: '', permissions: [choice] }], footnotes: [] };
  store.dispatch(GetMarketing());
  gateway.expectOne(`${PATH}/group/marketing`).flush(record);

  // First a refused save, then a successful one, each followed by a reload of the record.
  save();
  gateway.expectOne({ method: 'POST', url: `${PATH}/marketing` }).flush(null, { status: 400, statusText: 'Refused' });
  await settle();
  // Nothing was stored, so the choices still count as unsaved.
  expect(await isDirty()).toBe(true);
  expect(overlays.alerts).toHaveLength(1);
  // The reloaded record doesn't undo the customer's choices.
  gateway.expectOne(`${PATH}/group/marketing`).flush({ ...record, sections: [] });
  expect(await firstValueFrom(store.select(getMarketingState))).toMatchObject({ loading: false, marketingV2: record });

  save();
  gateway.expectOne({ method: 'POST', url: `${PATH}/marketing` }).flush({});
  await settle();
  gateway.expectOne(`${PATH}/group/marketing`).flush(record);
  // The save succeeded, and the mark is gone after the reload.
  expect(await isDirty()).toBe(false);
});

// A status 504 leaves open whether the bank has done what was asked. Neither the old record nor
// the customer's choices can be relied on, so the page waits for a reload.
test.each([
  [
    'POST',
    SaveMarketing({ permissions: [], permissionsV2: [{ id: 'post' } as PermissionV2], redirectOnSuccess: false }),
  ],
  ['DELETE', WithdrawMarketing({ redirectOnSuccess: false })],
])('after a lost answer to %s, shows only what the bank has saved about marketing', async (method, action) => {
  // The body tells the two records apart: `former` from before the action, `current` from after
  // it.
  const record = (body: string) => ({ page: { body }, sections: [], footnotes: [] });
  const reload = () => gateway.expectOne(`${PATH}/group/marketing`);
  store.dispatch(GetMarketing());
  reload().flush(record('former'));
  const marketing = store.selectSignal(getMarketingState);
  // In the first round the reload succeeds, and in the second one it fails.
  for (const answer of [record('current'), null]) {
    store.dispatch(SetMarketingDirty({ isDirty: true }));
    store.dispatch(action);
    gateway.expectOne({ method, url: `${PATH}/marketing` }).flush(null, { status: 504, statusText: 'Timeout' });
    await settle();
    // The page must show that it is loading, not the record that may be out of date.
    expect(marketing()).toMatchObject({ loading: true });
    reload().flush(answer, answer ? undefined : failure);
    // If the reload fails too, there is no record at all. Showing the earlier one could claim
    // something that the bank no longer has.
    expect(marketing()).toMatchObject({ loading: false, marketingV2: answer ?? undefined });
    // Unlike after a refusal, the choices aren't kept as unsaved.
    expect(store.selectSignal(isMarketingDirty)()).toBe(false);
  }
});

describe('the API for feature applications', () => {
  const api = () => TestBed.inject(PermissionsApiService);

  test('has no value for a consent until it is loaded', () => {
    // `map` copies the first value only, so this shows what a subscriber gets at once. `all` below
    // keeps growing.
    const values = follow(api().getPermissions()).map((groups) => groups['external-accounts']);
    const all = follow(api().getPermissions());
    api().checkPermission('external-accounts');
    validation('external-accounts').flush({ valid: true });
    expect(values).toEqual([undefined]);
    // The steps are: not asked, being checked, and valid.
    expect(all.map((groups) => groups['external-accounts'])).toEqual([undefined, null, true]);
  });

  test('opens one modal at a time and returns its result', async () => {
    const options = { permissionGroup: PermissionGroup.BANCASSURANCE_LEAD_PRIVATE, reconfirmMode: true };
    const isClosed = follow(api().genericPermissionModalClosed());
    const result = api().openPermissionModal(options);
    // The first modal isn't closed yet, so this call must not open a second one.
    const other = api().openPermissionModal({ permissionGroup: 'mit-hjem' });
    expect(isClosed).toEqual([true, false]);
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(1), 10_000);
    expect(overlays.modals[0].config.componentProps).toEqual(options);

    const answer = { permissionGroup: options.permissionGroup, isValid: true };
    // The answer reaches the store while the modal is open, and the promise is settled after the
    // modal has closed.
    store.dispatch(SavePermissionsSuccess(answer));
    await overlays.modals[0].ref.close();
    expect(await result).toEqual({ valid: true, reconfirmed: true });
    // The second caller gets a no even though the first consent was given; the result belongs to
    // the call that opened the modal.
    expect(await other).toEqual({ valid: false, reconfirmed: false });

    // Opens the same consent again and closes it without an answer. The confirmation from the
    // first time must not count for this one.
    void api().openPermissionModal(options);
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(2));
    api().closePermissionModal();
    await vi.waitFor(() => expect(isClosed.at(-1)).toBe(true));
    expect(follow(api().hasReconfirmedPermission(options.permissionGroup))).toEqual([false]);
  });

  // The modal is opened from inside a subscription to the consents, in the moment when the no
  // arrives.
  test('can open the modal as soon as a consent is found to be missing', async () => {
    const result = firstValueFrom(
      api()
        .getPermissions()
        .pipe(
          first((groups) => groups['mit-hjem'] === false),
          switchMap(() => api().openPermissionModal({ permissionGroup: 'mit-hjem' })),
        ),
    );
    api().checkPermission('mit-hjem');
    validation('mit-hjem').flush({ valid: false });
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(1), 10_000);
    store.dispatch(SavePermissionsSuccess({ permissionGroup: 'mit-hjem', isValid: true }));
    await overlays.modals[0].ref.close();
    // This call didn't ask for a confirmation, so `reconfirmed` is false although the consent is
    // valid.
    expect(await result).toEqual({ valid: true, reconfirmed: false });
  });

  test('returns false if the customer closes the modal without an answer', async () => {
    // The store already says yes. That alone must not turn a closed modal into a consent.
    store.dispatch(SetPermissionValidity({ permissionGroup: 'mit-hjem', isValid: true }));
    const result = api().openPermissionModal({ permissionGroup: 'mit-hjem' });
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(1), 10_000);
    // The record loaded by the modal holds a question without an answer.
    store.dispatch(GetPermissionRecordsSuccess({ permissionGroup: 'mit-hjem', records: [question()] }));
    await overlays.modals[0].ref.close();
    expect(await result).toEqual({ valid: false, reconfirmed: false });
  });

  // A yes is in the store before the modal opens. The second column is what the modal loads while
  // it is open, with undefined for no load, and the third is the expected result.
  test.each([
    ['not loaded again', undefined, false],
    ['still valid', true, true],
    ['withdrawn elsewhere', false, false],
  ])('an older yes counts only if the modal has confirmed it: %s', async (_, answer, valid) => {
    const load = (answer: boolean) =>
      store.dispatch(
        GetPermissionRecordsSuccess({ permissionGroup: 'mit-hjem', records: [question({ number: 1, answer })] }),
      );
    load(true);
    const result = api().openPermissionModal({ permissionGroup: 'mit-hjem' });
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(1), 10_000);
    // Compares with undefined, because false is a real answer here: the consent was withdrawn
    // elsewhere.
    if (answer !== undefined) load(answer);
    await overlays.modals[0].ref.close();
    expect(await result).toEqual({ valid, reconfirmed: false });
  });

  test('checks a consent at the bank each time, and throws an error if that fails', async () => {
    const ask = () => firstValueFrom(api().validatePermission('transfers'));
    // The no comes first, so the yes can't be a stored value: it must come from a second request.
    for (const valid of [false, true]) {
      const answer = ask();
      validation('transfers').flush({ valid });
      expect(await answer).toBe(valid);
    }
    // Puts a known value into the store. The failed check must still reject and not fall back to
    // it.
    store.dispatch(SetPermissionValidity({ permissionGroup: 'transfers', isValid: false }));
    const answer = ask();
    validation('transfers').flush(null, failure);
    await expect(answer).rejects.toMatchObject({ status: failure.status });
  });
});
