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
import { GeneralErrorHandlerService } from '../core';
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
  SetPermissionRedirectUrl,
  TRANSFER_PERMISSION_CHECK,
  WithdrawMarketing,
  WithdrawPermissions,
} from './contract';
import { CookieConsentGuard } from './guards/cookie-consent.guard';
import { COOKIE_CONSENT_KEY, PermissionGuard, TERMS_AND_CONDITIONS_KEY } from './guards/permission.guard';
import { TermsAndConditionsGuard } from './guards/terms-and-conditions.guard';
import { transferPermission } from './guards/feature';
import { MarketingEffects } from './marketing.effects';
import { navigateToUrl } from './navigate-to-url';
import { PermissionModalEffects } from './permission-modal.effects';
import { PermissionsApiService } from './permissions-api';
import { PermissionsEffects } from './permissions.effects';
import { enrollmentReducer } from './permissions.reducer';
import { PermissionsService } from './permissions.service';

const PATH = 'cvx/general/permissions';
const failure = { status: 500, statusText: 'Server error' };

let gateway: HttpTestingController;
let store: Store;
let overlays: FakeOverlays;
let opened: Go['payload'][];
let isCookieConsentOn: boolean;

beforeEach(() => {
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
        [routerKey]: (state = null) => state,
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

const validation = (group: PermissionGroupId) => gateway.expectOne(`${PATH}/validate/${group}`);
const state = (group: PermissionGroupId) => firstValueFrom(store.select(getPermissionState(group)));

/** Until the app has acted on an answer. */
const settle = () => new Promise((done) => setTimeout(done));

/** What a stream has given so far. */
function follow<T>(stream: Observable<T>): T[] {
  const values: T[] = [];
  stream.subscribe((value) => values.push(value));
  return values;
}

const question = (answer?: Permission['answer']) => ({ id: 'q', texts: [], answer }) as unknown as Permission;

test('the partner is told that Mit Hjem is withdrawn, until it has heard it', async () => {
  const revoke = 'mortgage/v1/brolanta-mit-hjem-bff/mit-hjem/revoke-consent';
  store.dispatch(WithdrawPermissions({ permissionGroup: 'kredit' }));
  gateway.expectOne({ method: 'DELETE', url: `${PATH}/kredit` }).flush({});
  await settle();
  gateway.expectNone(revoke);
  store.dispatch(WithdrawPermissions({ permissionGroup: 'mit-hjem' }));
  gateway.expectOne({ method: 'DELETE', url: `${PATH}/mit-hjem` }).flush({});
  await settle();
  gateway.expectOne({ method: 'POST', url: revoke }).flush(null, { status: 500, statusText: '' });
  await settle();
  overlays.alerts[0]!.answer(true);
  await vi.waitFor(() => gateway.expectOne({ method: 'POST', url: revoke }).flush({}));
  expect(overlays.alerts).toHaveLength(1);
});

describe('the requests', () => {
  const service = () => TestBed.inject(PermissionsService);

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
    expect(permission.answer).toEqual(answer);
  });

  test('only the marketing reads are of version 2', () => {
    service().getMarketingPermissions().subscribe();
    service().getMarketingPartnersPermissions().subscribe();
    service().getPermission('kredit').subscribe();
    const version = (path: string) => gateway.expectOne(`${PATH}/${path}`).request.headers.get('Accept');
    expect([version('group/marketing'), version('group/marketing-partners'), version('kredit')]).toEqual([
      'application/vnd.corvelle-v2.0+json',
      'application/vnd.corvelle-v2.0+json',
      'application/vnd.corvelle-v1.0+json',
    ]);
  });

  test('nothing is sent without a group or without answers', () => {
    const noGroup = '' as PermissionGroupId;
    expect(() => service().acceptPermission(noGroup, question())).toThrow(
      'Missing PensionGroup when trying to persist',
    );
    expect(() => service().withdrawPermissions('kredit', [])).toThrow('update list');
    expect(() => service().withdrawPermissionsByPermissionGroup(noGroup)).toThrow('trying to withdraw permission(s)');
    gateway.verify();
  });
});

test('a load always ends in a verdict, and a failed reload keeps the one that is known', async () => {
  const load = () => store.dispatch(GetPermission({ permissionGroup: 'kredit' }));
  load();
  expect(await state('kredit')).toEqual({ isValid: null, loading: true });
  validation('kredit').flush(null, failure);
  expect(await state('kredit')).toMatchObject({ isValid: false, loading: false, error: { status: 500 } });

  load();
  validation('kredit').flush({ valid: true });
  load();
  validation('kredit').flush(null, failure);
  expect(await state('kredit')).toMatchObject({ isValid: true, loading: false });
  expect(store.selectSignal(getPermissionValidities)().kredit).toBe(true);
});

test('a yes that is given elsewhere is not taken for a no while the bank says whether it counts', () => {
  const permissionGroup = 'kredit';
  store.dispatch(SetPermissionValidity({ permissionGroup, isValid: false }));
  const views = follow(store.select(getCreditState));
  store.dispatch(GetCreditPermission());
  gateway.expectOne(`${PATH}/kredit`).flush([question({ number: 2, answer: true })]);
  validation('kredit').flush({ valid: true });
  expect(views.slice(1).map(({ loading, isGiven }) => loading || isGiven)).not.toContain(false);
});

describe('terms and conditions', () => {
  const enter = () => follow(TestBed.inject(TermsAndConditionsGuard).canActivateChild());

  test('who has accepted them gets in', () => {
    const answer = enter();
    validation('terms-and-condition').flush({ valid: true });
    expect(answer).toEqual([true]);
  });

  test('who has accepted them in this tab gets in without a request', async () => {
    sessionStorage.setItem(TERMS_AND_CONDITIONS_KEY, 'true');
    expect(enter()).toEqual([true]);
    gateway.verify();
    expect(await state('terms-and-condition')).toMatchObject({ isValid: true });
  });

  test('the others are led to them', () => {
    const answer = enter();
    validation('terms-and-condition').flush({ valid: false });
    expect(answer).toEqual([false]);
    expect(opened).toEqual([{ commands: ['/login/terms-and-conditions'], extras: { replaceUrl: true } }]);
  });

  test('are loaded once, also when the guard is asked while the store tells of a change', () => {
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

  test('a load without an answer ends like one that has failed', () => {
    vi.useFakeTimers();
    enter();
    vi.advanceTimersByTime(TestBed.inject(DEFAULT_TIMEOUT));
    expect(overlays.alerts).toHaveLength(1);
    vi.useRealTimers();
  });

  test('a failed load can be tried again, at once and at the next navigation', async () => {
    const answer = enter();
    validation('terms-and-condition').flush(null, failure);
    overlays.alerts[0].answer(true);
    await vi.waitFor(() => validation('terms-and-condition').flush(null, failure));
    overlays.alerts[1].answer(false);
    await vi.waitFor(() => expect(answer).toEqual([false]));
    expect(opened).toEqual([]);

    const next = enter();
    validation('terms-and-condition').flush({ valid: true });
    expect(next).toEqual([true]);
  });
});

describe('the choice of cookies', () => {
  const enter = () => follow(TestBed.inject(CookieConsentGuard).canActivateChild()).map((result) => result.toString());
  const DAY = 24 * 60 * 60 * 1000;
  const remember = (days: number) =>
    localStorage.setItem(
      COOKIE_CONSENT_KEY,
      JSON.stringify({ value: true, expiry: new Date(Date.now() + days * DAY).toISOString() }),
    );
  beforeEach(() => sessionStorage.setItem(TERMS_AND_CONDITIONS_KEY, 'true'));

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
    remember(-1);
    const results: string[] = [];
    TestBed.inject(CookieConsentGuard)
      .canActivateChild()
      .subscribe((value) => results.push(value.toString()));
    answer(validation('cookie'));
    expect(results).toEqual([result]);
  });

  test('is asked for again when it is missing: the customer may make it elsewhere', () => {
    enter();
    validation('cookie').flush({ valid: false });
    validation('cookie');
  });

  test('counts when it was made in this tab, before the gateway knows it', async () => {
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
  ])('does not keep the customer out if it can not %s', async (_, action, method) => {
    await TestBed.inject(Router).navigateByUrl('/login/cookie');
    store.dispatch(action);
    gateway.expectOne({ method, url: `${PATH}/cookie` }).flush(null, failure);
    await settle();
    expect(opened).toMatchObject([{ commands: ['/tmq/for-you'] }]);
    gateway.match(() => true);
    expect(enter()).toEqual(['true']);
    gateway.verify();
    expect(localStorage.getItem(COOKIE_CONSENT_KEY)).toBeNull();
  });

  test('is remembered for 30 calendar days', () => {
    vi.useFakeTimers({ now: new Date(2026, 2, 10, 12) }); // the clocks change in between
    enter();
    validation('cookie').flush({ valid: true });
    const { expiry } = JSON.parse(localStorage.getItem(COOKIE_CONSENT_KEY)!);
    expect(new Date(expiry)).toEqual(new Date(2026, 3, 9, 12));
    vi.useRealTimers();
  });
});

describe('a route that needs a consent', () => {
  function enter(consentUrl: string, valid: boolean, own = {}) {
    const data = { permissionGroup: 'mit-hjem', consentUrl, ...own };
    const route = { data } as unknown as ActivatedRouteSnapshot;
    const answer = follow(
      TestBed.inject(PermissionGuard).canActivate(route, { url: '/tmq/home?tab=2' } as RouterStateSnapshot),
    );
    validation('mit-hjem').flush({ valid });
    return answer.map((result) => result.toString());
  }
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

  test('opens with it', () => expect(enter('/consent', true)).toEqual(['true']));

  test('leads to its page, and on once it is given, once', async () => {
    expect(enter('/consent', false)).toEqual(['/consent']);
    await giveConsent();
    expect(opened).toEqual([{ commands: ['/tmq/home'], extras: { queryParams: { tab: '2' } } }]);
    await giveConsent();
    expect(opened).toHaveLength(1);
  });

  test('takes the place of the consent in the history, if it wants to', async () => {
    enter('/consent', false, { replaceUrlOnApprovalRedirect: true });
    await giveConsent();
    expect(opened[0].extras).toMatchObject({ replaceUrl: true });
  });

  test('opens its modal over the page on screen, which needs no way back', async () => {
    expect(enter('/(MODAL:tmq/consent)', false)).toEqual(['false']);
    expect(overlays.modalRoutes).toEqual(['/(MODAL:tmq/consent)']);
    expect(await firstValueFrom(store.select(getPermissionReturn('mit-hjem')))).toMatchObject({ backNavigate: false });
  });
});

test('who may not transfer money is led to the consent, and back after it', async () => {
  const answer = follow(
    TestBed.inject(TRANSFER_PERMISSION_CHECK).createRedirectingTransferPermissionCheck('/tmq/payment?a=1'),
  );
  (await vi.waitFor(() => validation('transfers'))).flush({ valid: false });
  expect(answer).toEqual([false]);
  expect(opened).toEqual([
    {
      commands: ['/tmq/settings/profile/permissions/transfer'],
      extras: { queryParams: { redirectUrl: '/tmq/payment?a=1' } },
    },
  ]);
});

test.each([
  ['/tmq/for-you?tab=2', true, ['/tmq/for-you'], { replaceUrl: true, queryParams: { tab: '2' } }],
  ['/tmq/for-you?tab=2', false, ['/tmq/for-you'], { queryParams: { tab: '2' } }],
  ['/tmq/for-you', false, ['/tmq/for-you'], { queryParams: null }],
  ['/tmq/living(modal:tmq/a)?b=1', true, ['/tmq/living', { outlets: { modal: 'tmq/a' } }], undefined],
])('the return %s (replacing: %s)', (url, replaceUrl, commands, extras) =>
  expect(navigateToUrl(url, replaceUrl).payload).toEqual({ commands, extras }),
);

describe('an answer', () => {
  const save = (permissionGroup: PermissionGroupId, answer = true) =>
    store.dispatch(
      SavePermissions({ permissionGroup, permissions: [question({ number: 1, answer })], redirectOnSuccess: true }),
    );
  const post = (group: PermissionGroupId) => gateway.expectOne({ method: 'POST', url: `${PATH}/${group}` });

  test('is sent once however often the customer presses', () => {
    save('kredit');
    save('kredit');
    post('kredit').flush({});
  });

  test('at the door leads into the app also when nobody has stored a way on', async () => {
    await TestBed.inject(Router).navigateByUrl('/login/terms-and-conditions');
    save('terms-and-condition');
    post('terms-and-condition').flush({});
    await settle();
    expect(opened).toEqual([{ commands: ['/tmq/for-you'], extras: { replaceUrl: true, queryParams: null } }]);
    expect(sessionStorage.getItem(TERMS_AND_CONDITIONS_KEY)).not.toBeNull();
    expect(await state('terms-and-condition')).toMatchObject({ isValid: true });
  });

  test('shows the group as the gateway then has it', async () => {
    store.dispatch(SetCreditPermissionRedirectUrl('/tmq/living/loans'));
    save('kredit');
    post('kredit').flush({});
    await settle();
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

  test('that is not saved leaves everything as it was and says so', async () => {
    store.dispatch(
      SetPermissionRedirectUrl({
        permissionGroup: 'transfers',
        redirectUrl: '/tmq',
        replaceUrl: false,
        backNavigate: true,
      }),
    );
    save('transfers');
    post('transfers').flush(null, { status: 400, statusText: 'Refused' });
    await settle();
    store.dispatch(WithdrawPermissions({ permissionGroup: 'cookie' }));
    gateway.expectOne({ method: 'DELETE', url: `${PATH}/cookie` }).flush(null, { status: 400, statusText: 'Refused' });
    await settle();
    expect(overlays.toasts).toMatchObject([{ message: 'enrollment.permissions.transfer.error-on-save.message' }]);
    expect(overlays.alerts).toMatchObject([
      { config: { title: 'enrollment.permissions.other.cookie.error-on-save.title' } },
    ]);
    expect(opened).toEqual([]);
    expect(await state('transfers')).toEqual({ isValid: null, loading: null });
  });

  test.each([
    { says: { valid: true }, saved: true, isYesLost: undefined },
    { says: { valid: false }, saved: false, isYesLost: true },
    { says: null, saved: false, isYesLost: true },
  ])('whose answer got lost stands if the bank says so: %j', async ({ says, saved, isYesLost }) => {
    vi.useFakeTimers();
    const failures = follow(TestBed.inject(Actions).pipe(ofType(SavePermissionsFailure)));
    save('customer-bank-sharing');
    post('customer-bank-sharing').flush(null, failure);
    const look = async () => {
      const looks = gateway.match(`${PATH}/validate/customer-bank-sharing`);
      looks.forEach((request) => request.flush(says, says ? undefined : failure));
      await vi.advanceTimersByTimeAsync(4000);
    };
    await vi.advanceTimersByTimeAsync(0);
    for (let looks = 0; looks < 4; looks++) await look();
    expect((await state('customer-bank-sharing')).isValid).toBe(saved);
    expect(failures[0]?.isYesLost).toBe(isYesLost);
  });

  test('that is taken back while it is being saved is taken back', async () => {
    save('kredit');
    store.dispatch(WithdrawPermissions({ permissionGroup: 'kredit' }));
    gateway.expectNone({ method: 'DELETE' });
    post('kredit').flush({});
    await settle();
    gateway.expectOne({ method: 'DELETE', url: `${PATH}/kredit` }).flush({});
    await settle();
    expect(overlays.toasts.at(-1)).toMatchObject({ message: 'permission.consent-deleted' });
    expect(await state('kredit')).toMatchObject({ isValid: false });
  });

  test('that comes late is told where the customer is by then, and leads him nowhere', async () => {
    store.dispatch(SetCreditPermissionRedirectUrl('/tmq/living/loans'));
    save('kredit');
    await TestBed.inject(Router).navigateByUrl('/tmq/cards');
    post('kredit').flush({});
    await settle();
    expect(overlays.toasts).toMatchObject([{ message: 'permission.order.kredit: Confirmed by the bank.' }]);
    expect(opened).toEqual([]);
    expect(await firstValueFrom(store.select(getPermissionReturn('kredit')))).toBeUndefined();
  });
});

test.each([
  ['GET', 'group/marketing', GetMarketing()],
  ['DELETE', 'marketing', WithdrawMarketing({ redirectOnSuccess: true })],
])('a failed %s %s at the login lets the customer into the app', async (method, path, action) => {
  await TestBed.inject(Router).navigateByUrl('/login/marketing');
  store.dispatch(action);
  gateway.expectOne({ method, url: `${PATH}/${path}` }).flush(null, failure);
  await settle();
  expect(opened).toMatchObject([{ commands: ['/tmq/for-you'] }]);
});

test('choices of marketing that are not saved stay unsaved', async () => {
  const isDirty = () => firstValueFrom(store.select(isMarketingDirty));
  const choice = { id: 'post', answer: { number: 1, answer: true } } as PermissionV2;
  const save = () =>
    store.dispatch(SaveMarketing({ permissions: [], permissionsV2: [choice], redirectOnSuccess: false }));
  const record = { page: { body: '' }, sections: [{ title: '', body: '', permissions: [choice] }], footnotes: [] };
  store.dispatch(GetMarketing());
  gateway.expectOne(`${PATH}/group/marketing`).flush(record);

  save();
  gateway.expectOne({ method: 'POST', url: `${PATH}/marketing` }).flush(null, { status: 400, statusText: 'Refused' });
  await settle();
  expect(await isDirty()).toBe(true);
  expect(overlays.alerts).toHaveLength(1);
  // What the bank has now doesn't take them back.
  gateway.expectOne(`${PATH}/group/marketing`).flush({ ...record, sections: [] });
  expect(await firstValueFrom(store.select(getMarketingState))).toMatchObject({ loading: false, marketingV2: record });

  save();
  gateway.expectOne({ method: 'POST', url: `${PATH}/marketing` }).flush({});
  await settle();
  gateway.expectOne(`${PATH}/group/marketing`).flush(record);
  expect(await isDirty()).toBe(false);
});

describe('for feature applications', () => {
  const api = () => TestBed.inject(PermissionsApiService);

  test('a group has no value until it is loaded', () => {
    const values = follow(api().getPermissions()).map((groups) => groups['external-accounts']);
    const all = follow(api().getPermissions());
    api().checkPermission('external-accounts');
    validation('external-accounts').flush({ valid: true });
    expect(values).toEqual([undefined]);
    expect(all.map((groups) => groups['external-accounts'])).toEqual([undefined, null, true]);
  });

  test('one modal at a time tells how it ended', async () => {
    const options = { permissionGroup: PermissionGroup.BANCASSURANCE_LEAD_PRIVATE, reconfirmMode: true };
    const isClosed = follow(api().genericPermissionModalClosed());
    const result = api().openPermissionModal(options);
    const other = api().openPermissionModal({ permissionGroup: 'mit-hjem' });
    expect(isClosed).toEqual([true, false]);
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(1), 10_000);
    expect(overlays.modals[0].config.componentProps).toEqual(options);

    const answer = { permissionGroup: options.permissionGroup, isValid: true };
    store.dispatch(SavePermissionsSuccess(answer));
    await overlays.modals[0].ref.close();
    expect(await result).toEqual({ valid: true, reconfirmed: true });
    expect(await other).toEqual({ valid: false, reconfirmed: false });

    void api().openPermissionModal(options);
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(2));
    api().closePermissionModal();
    await vi.waitFor(() => expect(isClosed.at(-1)).toBe(true));
    expect(follow(api().hasReconfirmedPermission(options.permissionGroup))).toEqual([false]);
  });

  test('who is asked as soon as his consent is found missing has the time to give it', async () => {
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
    expect(await result).toEqual({ valid: true, reconfirmed: false });
  });

  test('who closes the modal without an answer has not consented, whatever was known before', async () => {
    store.dispatch(SetPermissionValidity({ permissionGroup: 'mit-hjem', isValid: true }));
    const result = api().openPermissionModal({ permissionGroup: 'mit-hjem' });
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(1), 10_000);
    store.dispatch(GetPermissionRecordsSuccess({ permissionGroup: 'mit-hjem', records: [question()] }));
    await overlays.modals[0].ref.close();
    expect(await result).toEqual({ valid: false, reconfirmed: false });
  });

  test('a consent given elsewhere counts at once, and a failed read is no “no”', async () => {
    const ask = () => firstValueFrom(api().validatePermission('transfers'));
    for (const valid of [false, true]) {
      const answer = ask();
      validation('transfers').flush({ valid });
      expect(await answer).toBe(valid);
    }
    store.dispatch(SetPermissionValidity({ permissionGroup: 'transfers', isValid: false }));
    const answer = ask();
    validation('transfers').flush(null, failure);
    await expect(answer).rejects.toMatchObject({ status: failure.status });
  });
});
