/*
 * Tests the enrollment of other banks from the buttons to the requests, with the real shell, store
 * and effects. Only the surroundings are faked: the gateway, the overlays, the host's APIs and the
 * telemetry. Most tests call `show`, change the gateway's answers, press a button, and then
 * compare the toast, the text or the exact order of requests. That order also proves when the list
 * is loaded again.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { TelemetryService, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { ACCOUNTS_API, PERMISSIONS_API, WEB_VIEW_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { BehaviorSubject, first, map } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { ExternalAccountsApi } from './external-accounts-api';
import { WebViewService } from './linking/web-view.service';
import { ExternalAccountsShellComponent } from './overview/external-accounts-shell.component';
import type { ExternalAccountProvider } from './overview/provider.service';
import { initializeEnrollmentOfProvider, modalIsClosing, removeExternalAccountProvider } from './store/actions';
import { ExternalAccountsStoreModule } from './store/external-accounts-store.module';
import en from './texts/en.json';

const PATH = 'cvx/micro/external-accounts';
const LIST = `GET ${PATH}/providers`;
const ADDRESS = `POST ${PATH}/enrollment/enrollment-url`;
const LINK = `POST ${PATH}/enrollment/enroll-provider`;
const addresses = { enrollmentUrl: 'https://login.example/', redirectUrl: 'https://app.example/end' };

/**
 * `accounts(3, 1)` gives three active accounts and one that can still be added.
 */
const accounts = (active: number, more = 0) => [
  ...Array.from({ length: active }, () => ({ active: true })),
  ...Array.from({ length: more }, () => ({ active: false })),
];
/**
 * The slash in the id is deliberate test data: the expected addresses end in `a/1`, with the slash
 * as it is.
 */
const provider = (providerStatus: string, externalAccounts = accounts(1)): ExternalAccountProvider => ({
  providerId: 'a/1',
  providerName: 'Havnebank',
  providerStatus,
  externalAccounts,
});

/**
 * Null means that the consent is not known yet, which is different from a refusal.
 */
let permissions: BehaviorSubject<Record<string, boolean | null>>;
let consent: { valid: boolean; reconfirmed: boolean };
let login: () => Promise<Record<string, string>>;
/**
 * Calls whatever `login` holds at that moment, so a test can replace the login after the providers
 * are set up.
 */
const openWebView = vi.fn((_: object) => login());
const accountsChanged = vi.fn();
const trackError = vi.fn();

beforeEach(() => {
  vi.clearAllMocks();
  permissions = new BehaviorSubject<Record<string, boolean | null>>({ 'external-accounts': true });
  consent = { valid: false, reconfirmed: false };
  login = async () => ({ code: 'one-time' });
  TestBed.configureTestingModule({
    imports: [ExternalAccountsStoreModule],
    providers: [
      provideSdkTesting({ staticProps: { locale: 'en' } }),
      provideKitTesting(),
      provideStore(),
      provideEffects(),
      provideApi(PERMISSIONS_API, {
        // Waits for the first value that is not null, then completes. With null the observable
        // stays silent, and the page keeps waiting.
        validatePermission: (group) =>
          permissions.pipe(
            first((groups) => groups[group] !== null),
            map((groups) => groups[group]!),
          ),
        openPermissionModal: async () => consent,
      }),
      provideApi(WEB_VIEW_API, { openWebView }),
      provideApi(ACCOUNTS_API, { emitAccountsChangedEvent: accountsChanged }),
      { provide: TelemetryService, useValue: { trackUserAction: () => {}, trackError } },
    ],
  });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', en);
  translate.use('en');
});

/**
 * Overwrites the answers for the list, the address and the link. A test that needs other answers
 * for these must therefore set them after this call.
 */
async function show(providers: unknown = []) {
  const gateway = TestBed.inject(FakeGateway);
  Object.assign(gateway.answers, { [LIST]: { providers }, [ADDRESS]: addresses, [LINK]: {} });
  const fixture = TestBed.createComponent(ExternalAccountsShellComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const text = () => page.textContent.replace(/\s+/g, ' ').trim();
  // Finds the button once by its exact text and clicks it without waiting in between, so that
  // `times` can imitate a double click. A missing button makes the test fail with an error.
  const press = async (name: string, times = 1) => {
    const button = [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === name)!;
    for (let count = 0; count < times; count++) button.click();
    await fixture.whenStable();
    await fixture.whenStable();
  };
  return { gateway, page, text, press, sent: () => gateway.requests.map(({ request }) => request) };
}
/**
 * Undefined if no toast has been shown; otherwise the latest one.
 */
const toast = () => TestBed.inject(FakeOverlays).toasts.at(-1)?.message;

// A status that the application doesn't know still allows the bank to be removed. If the accounts
// are null, the flag shows `Active` without a number.
test.each([
  ['ALL_ACCOUNTS_ACTIVE', accounts(2), '2 accounts', ['Remove bank']],
  ['MORE_ACCOUNTS_AVAILABLE', accounts(3, 1), '3 accounts, 1 more can be added', ['Add accounts', 'Remove bank']],
  ['MORE_ACCOUNTS_AVAILABLE', accounts(0, 2), '0 accounts, 2 more can be added', ['Add accounts', 'Remove bank']],
  ['LOGIN_RENEWAL_REQUIRED', accounts(1), 'Login has expired', ['Renew login', 'Remove bank']],
  ['PERMANENT_ERROR', accounts(1), 'The connection no longer works', ['Remove bank']],
  ['SOMETHING_NEW', accounts(1), 'Status unknown', ['Remove bank']],
  ['ALL_ACCOUNTS_ACTIVE', null as never, 'Active', ['Remove bank']],
])('shows the status %s of a bank, and the buttons for it', async (status, externalAccounts, flag, buttons) => {
  const { page } = await show([provider(status, externalAccounts)]);
  expect(page.querySelector('h3')?.textContent).toBe('Havnebank');
  expect(page.querySelector('kit-flag')?.textContent.trim()).toBe(flag);
  const names = [...page.querySelectorAll('app-enrolled-provider-list button')].map((one) => one.textContent.trim());
  expect(names).toEqual(buttons);
});

test('loads nothing until the consent is known', async () => {
  permissions.next({ 'external-accounts': null });
  const { page, sent, text } = await show([provider('ALL_ACCOUNTS_ACTIVE')]);
  expect([sent(), page.querySelector('kit-spinner') !== null]).toEqual([[], true]);
  permissions.next({ 'external-accounts': true });
  await vi.waitFor(() => expect(text()).toContain('Havnebank'));
});

// The first press ends with a refused consent, so nothing is sent. After the second, the list is
// requested just once, at the end, because it could not be loaded before the consent.
test('asks for the consent before a bank is added', async () => {
  permissions.next({ 'external-accounts': false });
  const { press, sent } = await show();
  await press('Add bank');
  expect(sent()).toEqual([]);
  consent = { valid: false, reconfirmed: true };
  await press('Add bank');
  expect(sent()).toEqual([ADDRESS, LINK, LIST]);
});

test('adds a bank with the code from its login, and all pages show its accounts', async () => {
  const { gateway, press, text } = await show();
  // Changed after the first, empty list was loaded. The bank can therefore appear only if the list
  // is loaded again.
  gateway.answers[LIST] = { providers: [provider('ALL_ACCOUNTS_ACTIVE')] };
  await press('Add bank');
  expect(openWebView).toHaveBeenCalledWith({
    title: 'Log on to your other bank',
    openUrl: addresses.enrollmentUrl,
    targetBaseUrl: addresses.redirectUrl,
    parameterNames: ['code'],
  });
  expect(gateway.requests.find(({ request }) => request === LINK)?.body).toEqual({ code: 'one-time' });
  expect(accountsChanged).toHaveBeenCalledWith({ type: 'ACCOUNT_INFO' });
  expect(text()).toContain('Havnebank');
  expect(toast()).toContain('The bank has been added.');
});

// An empty code is tracked as an error, but the customer sees no toast and no spinner. The
// requests show one address for each attempt, and no link or new list for the cancelled one.
test('a customer who cancels the login can start again', async () => {
  login = async () => ({ code: '' });
  const { press, sent, page } = await show();
  await press('Add bank');
  expect(trackError.mock.calls[0]).toEqual([
    expect.objectContaining({ name: 'WEB_VIEW_MISSING_CODE_OR_EMPTY' }),
    { response: '{"code":""}' },
  ]);
  expect([toast(), page.querySelector('kit-spinner')]).toEqual([undefined, null]);
  login = async () => ({ code: 'second' });
  await press('Add bank');
  expect(sent()).toEqual([LIST, ADDRESS, ADDRESS, LINK, LIST]);
});

const UNKNOWN = 'We don’t know whether it worked. Look at the list here before you try again.';

// A failure at the address comes before anything could be linked, so even status 500 is reported
// as not added. At the link, 400 is a refusal, but 500 leaves the outcome open.
test.each([
  [ADDRESS, 500, 'The bank was not added. Please try again later.'],
  [LINK, 400, 'The bank was not added. Please try again later.'],
  [LINK, 500, UNKNOWN],
])('reports that a bank was not added, and the customer can try again: %s, %i', async (request, status, message) => {
  const { gateway, press } = await show();
  const answer = gateway.answers[request];
  gateway.answers[request] = new Response(null, { status });
  await press('Add bank');
  expect(toast()).toBe(message);
  gateway.answers[request] = answer;
  // Forgets calls from the failed attempt, so that the count below is about the second one alone.
  accountsChanged.mockClear();
  await press('Add bank');
  expect(accountsChanged).toHaveBeenCalledOnce();
});

// Status 504 says nothing about whether the bank made the change. In both halves the new list
// shows that it did, and the other pages are informed once for each change.
test("shows the bank's current list if the answer to a change is lost", async () => {
  const { gateway, press, text } = await show();
  gateway.answers[LINK] = new Response(null, { status: 504 });
  gateway.answers[LIST] = { providers: [provider('ALL_ACCOUNTS_ACTIVE')] };
  await press('Add bank');
  expect(text()).toContain('Havnebank');

  gateway.answers[`DELETE ${PATH}/provider/a/1`] = new Response(null, { status: 504 });
  gateway.answers[LIST] = { providers: [] };
  await press('Remove bank');
  TestBed.inject(FakeOverlays).alerts[0].answer(true);
  await vi.waitFor(() => expect(text()).toContain('See your accounts in other banks'));
  expect(accountsChanged).toHaveBeenCalledTimes(2);
});

// With a lost answer, neither a list that still has the bank nor an unreadable one proves the
// removal. The customer gets the message about an unknown outcome in both cases.
test.each([
  ['still contains it', { providers: [provider('ALL_ACCOUNTS_ACTIVE')] }, 'Havnebank'],
  ['can’t be read', {}, 'We can’t load your other banks'],
])("doesn't report a bank as removed if the answer is lost and the list %s", async (_, answer, shown) => {
  const { gateway, press, text } = await show([provider('ALL_ACCOUNTS_ACTIVE')]);
  gateway.answers[`DELETE ${PATH}/provider/a/1`] = new Response(null, { status: 504 });
  gateway.answers[LIST] = answer;
  await press('Remove bank');
  TestBed.inject(FakeOverlays).alerts[0].answer(true);
  await vi.waitFor(() => expect(toast()).toBe(UNKNOWN));
  await vi.waitFor(() => expect(text()).toContain(shown));
});

test('renews the login at the right bank', async () => {
  const { gateway, press, sent } = await show([provider('LOGIN_RENEWAL_REQUIRED')]);
  // No answer is set for the address of this provider yet, so the first attempt fails. It adds one
  // address request to the order below, but no link and no new list.
  await press('Renew login');
  expect(toast()).toBe('We could not renew your login. Please try again later.');
  gateway.answers[`${ADDRESS}/a/1`] = addresses;
  await press('Renew login');
  expect(sent()).toEqual([LIST, `${ADDRESS}/a/1`, `${ADDRESS}/a/1`, LINK, LIST]);
  expect(toast()).toBe('Your login has been renewed.');
  // The link request is shared with adding a bank, but its failure must be reported with the text
  // for a renewal.
  gateway.answers[LINK] = new Response(null, { status: 400 });
  await press('Renew login');
  expect(toast()).toBe('We could not renew your login. Please try again later.');
});

// The first login never settles. Closing the modal must release it, or the second start would be
// ignored and the second address request would be missing.
test("a login that is still open doesn't stop the next one", async () => {
  login = () => new Promise(() => {});
  const { press, sent } = await show();
  await press('Add bank');
  TestBed.inject(Store).dispatch(modalIsClosing());
  login = async () => ({ code: 'second' });
  TestBed.inject(Store).dispatch(initializeEnrollmentOfProvider());
  await vi.waitFor(() => expect(sent()).toEqual([LIST, ADDRESS, ADDRESS, LINK, LIST]));
});

test('removes a bank only after the customer has confirmed it', async () => {
  const { gateway, press, sent, text } = await show([provider('ALL_ACCOUNTS_ACTIVE')]);
  // Each press adds one alert, so the indexes follow the attempts: 0 is declined, 1 is confirmed
  // but refused by the bank, and 2 succeeds.
  const { alerts } = TestBed.inject(FakeOverlays);
  await press('Remove bank');
  alerts[0].answer(false);
  await press('Remove bank');
  expect(sent()).toEqual([LIST]);
  gateway.answers[`DELETE ${PATH}/provider/a/1`] = new Response(null, { status: 422 });
  alerts[1].answer(true);
  await vi.waitFor(() => expect(toast()).toBe('Havnebank was not removed. Please try again later.'));
  expect(text()).toContain('Havnebank');

  gateway.answers[`DELETE ${PATH}/provider/a/1`] = {};
  gateway.answers[LIST] = { providers: [] };
  await press('Remove bank');
  alerts[2].answer(true);
  await vi.waitFor(() => expect(text()).toContain('See your accounts in other banks'));
  expect(toast()).toBe('Havnebank has been removed.');
});

// Both removals are under way before either is answered. If the second cancelled the first, the
// toast for `Havnebank` would be missing.
test('reports every removed bank, even if the answers are slow', async () => {
  const { gateway } = await show();
  const names = ['Havnebank', 'Skovbank'];
  const answers = names.map((name) => gateway.hold(`DELETE ${PATH}/provider/${name}`));
  for (const name of names)
    TestBed.inject(Store).dispatch(
      removeExternalAccountProvider({ provider: { ...provider(''), providerId: name, providerName: name } }),
    );
  for (const answer of answers) await answer({});
  await vi.waitFor(() =>
    expect(TestBed.inject(FakeOverlays).toasts.map(({ message }) => message)).toEqual(
      names.map((name) => `${name} has been removed.`),
    ),
  );
});

// Zero new accounts is still a success with its own text. An answer without the number counts as
// unknown, while 422 is a refusal.
test.each([
  [{ numberOfNewAccountsAdded: 1 }, '1 account has been added.'],
  [{ numberOfNewAccountsAdded: 0 }, '0 accounts have been added.'],
  [new Response(null, { status: 422 }), 'We could not add the accounts. Please try again later.'],
  [{}, UNKNOWN],
])('after the answer %o to new accounts, informs the customer and loads the list again', async (answer, message) => {
  const { gateway, press, sent } = await show([provider('MORE_ACCOUNTS_AVAILABLE', accounts(1, 1))]);
  const activate = `POST ${PATH}/provider/activate-new-accounts`;
  gateway.answers[activate] = answer;
  // Two clicks in a row must lead to a single activation, as the list of requests below shows.
  await press('Add accounts', 2);
  expect(toast()).toBe(message);
  expect(sent()).toEqual([LIST, activate, LIST]);
});

// The first shell fails because the list has no answer yet. After the modal is dismissed, a new
// shell must start with a spinner and not with the old error.
test('loads the list again when the modal is opened the next time', async () => {
  const overlays = TestBed.inject(FakeOverlays);
  await TestBed.inject(ExternalAccountsApi).openExternalAccountsEnrollmentModal();
  const gateway = TestBed.inject(FakeGateway);
  const fixture = TestBed.createComponent(ExternalAccountsShellComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  expect(page.textContent).toContain('We can’t load your other banks');
  fixture.destroy();
  await overlays.modals[0].ref.dismiss();

  // Holds the answer back, so that the loading state can be checked before the list arrives.
  const answer = gateway.hold(LIST);
  const next = TestBed.createComponent(ExternalAccountsShellComponent);
  await next.whenStable();
  expect((next.nativeElement as HTMLElement).querySelector('kit-spinner')).not.toBeNull();
  await answer(Response.json({ providers: [provider('ALL_ACCOUNTS_ACTIVE')] }));
  expect((next.nativeElement as HTMLElement).textContent).toContain('Havnebank');
});

// In the second row, the part up to the first `staging` is kept and the rest of the path is
// replaced. In the third, the current address is returned as it is.
test.each([
  ['https://bank.example', '/tmq/for-you', 'https://bank.example/assets/js/initialise_nag.html'],
  [
    'https://dev.corvelle.example',
    '/apps/staging/x/staging/tmq',
    'https://dev.corvelle.example/apps/staging/assets/js/initialise_nag.html',
  ],
  ['https://dev.corvelle.example', '/tmq', 'https://dev.corvelle.example/tmq'],
])('the login returns to a page of the app: %s%s', (origin, path, expected) => {
  vi.spyOn(console, 'error').mockReturnValue();
  // The shared setup has already created its injector, and its providers can't be changed after
  // that. The reset makes room for a window with the address of this row.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      provideSdkTesting(),
      { provide: WINDOW_TOKEN, useValue: { location: { origin, href: origin + path } } },
    ],
  });
  expect(TestBed.inject(WebViewService).getClientRedirectUrl()).toBe(expected);
});
