/*
 * Tests the settings services, effects and guards together on a real store, with the test itself
 * in the role of the gateway. A test calls start with a few options, begins an operation, expects
 * its requests in order and flushes the answers. The platform, the toggles and the phone's storage
 * are replaced by simple test providers. Tests about missing answers use a fake clock, so that
 * timeouts pass at once.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type UrlTree } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { combineReducers, provideState, provideStore, Store } from '@ngrx/store';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import {
  DEVICE_PLUGIN,
  FEATURE_TOGGLING_STRATEGY,
  OPS_TOGGLING_STRATEGY,
  SECURE_STORAGE_PLUGIN,
} from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { firstValueFrom, from, type Observable, of } from 'rxjs';
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { FeatureKeys } from '../errors/contract';
import { APP_VERSION, ENVIRONMENT } from '../app-state/contract';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import { provideGatewayTesting } from '../testing';
import { generalKey, getUserSettings, selectFrontpage, settingsKey } from './contract';
import { FrontpageService } from './frontpage.service';
import { LanguageService } from './language.service';
import { NavigationRuleGuard } from './navigation-rule.guard';
import { NavigationEffects, navigationReducer } from './navigation.store';
import { onboardingNavigationGuard } from './onboarding-navigation.guard';
import { SecureStorageService } from './secure-storage.service';
import { settingsReducer } from './settings.reducer';
import { UserProfilesService } from './user-profiles.service';
import { UserSettingsEffects } from './user-settings.effects';

const SETTINGS = 'cvx/general/settings/usersettings';
const NAVIGATION = 'cvx/general/navigation';

/**
 * What a test can vary. The defaults describe a browser without navigation rules.
 */
interface Situation {
  platforms?: string[];
  rules?: object[];
  /**
   * The answer to every feature toggle, whatever its key.
   */
  oldBankRedirect?: boolean;
  /**
   * The key of the ops toggle that gets a blocking notice.
   */
  closed?: string;
}

/**
 * Injecting the HTTP controller at the end creates the test module, and TestBed can't be
 * configured after that. A test that calls start twice must therefore reset TestBed in between.
 */
function start({ platforms = [], rules = [], oldBankRedirect = false, closed }: Situation = {}) {
  const trackMessage = vi.fn();
  // Takes the place of the phone's storage. Each call of start makes a new map, so nothing stored
  // survives into the next one.
  const stored = new Map<string, string>();
  const environment = stagingEnvironment(bank);
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting({ platforms }),
      provideRouter([{ path: '**', children: [] }]),
      provideStore(),
      provideState(settingsKey, settingsReducer),
      provideState(generalKey, combineReducers({ navigation: navigationReducer })),
      provideEffects(UserSettingsEffects, NavigationEffects),
      { provide: APP_VERSION, useValue: { app: '7.1.0' } },
      { provide: ENVIRONMENT, useValue: { ...environment, bank: { ...environment.bank, navigationRules: rules } } },
      { provide: DEVICE_PLUGIN, useValue: { getInfo: () => Promise.resolve({ platform: 'ios' }) } },
      { provide: FEATURE_TOGGLING_STRATEGY, useValue: { isFeatureEnabled: () => of(oldBankRedirect) } },
      {
        provide: OPS_TOGGLING_STRATEGY,
        useValue: { getOpsToggle: (key: string) => of(key === closed ? { blocking: true } : undefined) },
      },
      {
        provide: ContainerTelemetryStrategy,
        useValue: { trackMessage, trackError: vi.fn(), trackUserAction: vi.fn(), flush: () => Promise.resolve() },
      },
      {
        provide: SECURE_STORAGE_PLUGIN,
        useValue: {
          store: async ({ keyName, data }: { keyName: string; data: string }) => void stored.set(keyName, data),
          // An unknown key gives undefined as data, which the service treats as a missing value.
          get: async ({ keyName }: { keyName: string }) => ({ data: stored.get(keyName) }),
          delete: async ({ keyName }: { keyName: string }) => void stored.delete(keyName),
        },
      },
    ],
  });
  return { gateway: TestBed.inject(HttpTestingController), trackMessage };
}

// The settings share one document at the gateway. A change asks with HEAD whether it exists, reads
// it with GET, and posts it back whole with the new value merged in.
describe('a changed setting', () => {
  // Each row has the stored document and the body that must be posted. In the second row, the
  // theme and the start page must survive beside the new language.
  test.each([
    ['no document', undefined, { general: { language: 'en' } }],
    [
      'a document of others',
      { theme: 'dark', general: { frontpage: 'investment' } },
      { theme: 'dark', general: { frontpage: 'investment', language: 'en' } },
    ],
    ['a document without general settings', { theme: 'dark' }, { theme: 'dark', general: { language: 'en' } }],
  ])("doesn't overwrite the other settings: %s", async (_, document, expected) => {
    const { gateway } = start();
    const changed = firstValueFrom(TestBed.inject(LanguageService).updateLanguage('en'));
    // 204 stands for no document. The test then goes straight to the POST, so the service must not
    // wait for a GET.
    const exists = { status: document ? 200 : 204, statusText: '' };
    gateway.expectOne({ method: 'HEAD', url: SETTINGS }).flush(null, exists);
    if (document) gateway.expectOne({ method: 'GET', url: SETTINGS }).flush(document);
    const store = gateway.expectOne({ method: 'POST', url: SETTINGS });
    expect(store.request.body).toEqual(expected);
    store.flush(null);
    expect(await changed).toBe('en');
    expect(localStorage.getItem('language')).toBe('en');
  });

  // The row names the request that gets the 503. Before a GET can fail, the HEAD must succeed.
  test.each(['HEAD', 'GET'])('is stored only on the device if the request %s fails', async (failing) => {
    const { gateway, trackMessage } = start();
    const changed = firstValueFrom(TestBed.inject(LanguageService).updateLanguage('en'));
    if (failing === 'GET')
      gateway.expectOne({ method: 'HEAD', url: SETTINGS }).flush(null, { status: 200, statusText: '' });
    gateway.expectOne({ method: failing, url: SETTINGS }).flush(null, { status: 503, statusText: '' });
    // A POST without the document that was read before could overwrite the other settings.
    gateway.expectNone({ method: 'POST', url: SETTINGS });
    // The failure goes to telemetry only; for the caller, the change succeeds.
    expect(await changed).toBe('en');
    expect(trackMessage).toHaveBeenCalledWith('LanguageService :: Updating language on backend failed.');
    expect(localStorage.getItem('language')).toBe('en');
  });

  test("is stored on the device if the gateway doesn't answer in time", async () => {
    start();
    // The fake clock must be in place before the change starts, or the timeout would be scheduled
    // on the real one.
    vi.useFakeTimers();
    const changed = firstValueFrom(TestBed.inject(LanguageService).updateLanguage('en'));
    // The async variant also lets promises settle between timers. No request is answered, so the
    // change can only end through a timeout within these 15 seconds.
    await vi.advanceTimersByTimeAsync(15_000);
    expect(await changed).toBe('en');
  });

  test('is saved after the previous one, so that neither is overwritten', () => {
    const { gateway } = start();
    TestBed.inject(FrontpageService).persist('investment').subscribe();
    TestBed.inject(LanguageService).persist('en').subscribe();
    // expectOne fails if two requests match, so this also proves that the second change hasn't
    // sent its HEAD yet.
    gateway.expectOne({ method: 'HEAD', url: SETTINGS }).flush(null, { status: 204, statusText: '' });
    const first = gateway.expectOne({ method: 'POST', url: SETTINGS });
    first.flush(null);
    gateway.expectOne({ method: 'HEAD', url: SETTINGS }).flush(null, { status: 200, statusText: '' });
    // Plays back what the first change posted, as if the gateway had saved it. The second POST
    // must then hold both values.
    gateway.expectOne({ method: 'GET', url: SETTINGS }).flush(first.request.body);
    expect(gateway.expectOne({ method: 'POST', url: SETTINGS }).request.body).toEqual({
      general: { frontpage: 'investment', language: 'en' },
    });
  });

  // The cast gets 'fr' past the compiler, so the refusal has to come from a check at run time.
  test('is refused for an unsupported language', async () => {
    start();
    await expect(firstValueFrom(TestBed.inject(LanguageService).updateLanguage('fr' as never))).rejects.toThrow(
      'Invalid language: fr',
    );
  });
});

// Each row has the answer of the gateway, the closed feature and the id of the page that opens.
// The key 'nothing' closes none of the pages used here. An unknown id, an empty document, a
// failure and a missing answer all lead to 'for-you'.
test.each([
  [{ general: { frontpage: 'investment' } }, 'nothing', 'investment'],
  [{ general: { frontpage: 'investment' } }, FeatureKeys.Investment, 'for-you'],
  [{ general: { frontpage: 'nowhere' } }, 'nothing', 'for-you'],
  [{}, 'nothing', 'for-you'],
  ['fails', 'nothing', 'for-you'],
  ['never comes', 'nothing', 'for-you'],
])('with the settings %j, and with %s closed, the app opens %s', (answer, closed, id) => {
  vi.useFakeTimers();
  // Runs even if an expectation fails, so the fake clock doesn't leak into the next row.
  onTestFinished(() => void vi.useRealTimers());
  const { gateway } = start({ closed });
  const store = TestBed.inject(Store);
  store.dispatch(getUserSettings({ windowReload: false }));
  const request = gateway.expectOne({ method: 'GET', url: SETTINGS });
  // A status of 500 and a missing answer take the same way through the effect, which continues
  // with an undefined id. The 10 seconds must be longer than OPTIONAL_ANSWER_MS.
  if (answer === 'fails') request.flush(null, { status: 500, statusText: '' });
  else if (answer === 'never comes') vi.advanceTimersByTime(10_000);
  else request.flush(answer);
  // toBe compares identity, so the store must hold the very object that the service returns for
  // this id.
  expect(store.selectSignal(selectFrontpage)()).toBe(FrontpageService.getFrontpageById(id));
});

describe('a task that the bank gives the customer before he can use the app', () => {
  // One rule for each platform, so the platforms of a test decide which task applies: the
  // agreement in the app, the tax consent in a browser.
  const rules = [
    { navigationType: 'USERAGREEM', platform: 'native', destinationUrl: '/enrollment/agreement' },
    { navigationType: 'TAXCONSENT', platform: 'web', destinationUrl: '/enrollment/tax?from=start' },
  ];
  // Waits for one real timer. By then the promise for the platform name has settled and the
  // request has been sent. Under a fake clock this would hang.
  const settle = () => new Promise((done) => setTimeout(done));

  // Returns a function, so that a test can run the guard several times on the same store and
  // storage and see what it remembers.
  async function ask(situation: Situation, body: object | null) {
    // The situation is spread last, so a test can replace the default rules, for example with an
    // empty list.
    const { gateway } = start({ rules, ...situation });
    const guard = TestBed.inject(NavigationRuleGuard);
    const run = async () => {
      const decision = firstValueFrom(guard.canActivateChild());
      await settle();
      // Unlike expectOne, match also accepts that there is no request, which some of the tests
      // expect.
      const requests = gateway.match(NAVIGATION);
      requests.forEach((request) => request.flush(body, { status: body ? 200 : 204, statusText: '' }));
      const result = await decision;
      return { result: result === true ? true : String(result as UrlTree), requests };
    };
    return run;
  }

  test("is shown at every start if it can't be postponed", async () => {
    const pending = { navigationType: 'USERAGREEM', status: 'INPROGRESS', isBlocking: true };
    const run = await ask({ platforms: ['hybrid'] }, pending);
    const { result, requests } = await run();
    expect(result).toBe('/enrollment/agreement');
    // 'hybrid' gives APP, APP gives MOBILE whatever the window width, and MOBILE gives the version
    // 7.1.0.
    const { headers } = requests[0].request;
    expect(
      ['x-os-platform', 'x-app-platform', 'x-app-device', 'x-app-version'].map((name) => headers.get(name)),
    ).toEqual(['ios', 'APP', 'MOBILE', '7.1.0']);
    expect((await run()).result).toBe('/enrollment/agreement');
  });

  test('can otherwise be postponed, and is then not shown again in this tab', async () => {
    const run = await ask({}, { navigationType: 'TAXCONSENT', status: 'INPROGRESS' });
    // The destination already has a query, so MODE is appended with an ampersand. The blocking
    // task above gets no MODE.
    expect((await run()).result).toBe('/enrollment/tax?from=start&MODE=POSTPONE_ALLOWED');
    // The gateway would give the same answer as before, so only what the first run left behind can
    // change the decision.
    expect((await run()).result).toBe(true);
  });

  test('is not requested again if there is none, and never without rules', async () => {
    const run = await ask({}, null);
    expect(await run()).toMatchObject({ result: true, requests: { length: 1 } });
    expect(await run()).toMatchObject({ result: true, requests: { length: 0 } });
    TestBed.resetTestingModule();
    const without = await ask({ rules: [] }, null);
    expect(await without()).toMatchObject({ result: true, requests: { length: 0 } });
  });

  test('is requested only once for a page with several levels', async () => {
    const { gateway } = start({ rules });
    const router = TestBed.inject(Router);
    // Angular calls canActivateChild for each level below 'tmq', so opening settings/details asks
    // the guard twice. Both calls must share one request.
    const children = ['settings', 'cards'].map((path) => ({ path, children: [{ path: 'details', children: [] }] }));
    router.resetConfig([{ path: 'tmq', canActivateChild: [NavigationRuleGuard], children }]);
    for (const page of ['/tmq/settings/details', '/tmq/cards/details']) {
      const opened = router.navigateByUrl(page);
      await settle();
      // USERAGREEM has only a native rule and this is a browser, so the page opens. The task
      // remains pending, so the second page sends a request of its own.
      gateway.expectOne(NAVIGATION).flush({ navigationType: 'USERAGREEM', status: 'INPROGRESS' });
      await settle();
      gateway.expectNone(NAVIGATION);
      expect(await opened).toBe(true);
    }
  });

  test('is ignored after it was shown five times', async () => {
    // A blocking task can't be postponed, so only the limit of five can end the loop.
    const run = await ask({ platforms: ['hybrid'] }, { navigationType: 'USERAGREEM', isBlocking: true });
    for (let load = 0; load < 5; load++) expect((await run()).result).toBe('/enrollment/agreement');
    // The sixth run doesn't even send a request, so the limit must be applied before the gateway
    // is asked.
    expect(await run()).toMatchObject({ result: true, requests: { length: 0 } });
  });

  // Both guards are wrapped in functions, because they need an injection context when they run.
  test.each([
    ['onboarding', () => onboardingNavigationGuard({} as never, {} as never)],
    ['pending duties', () => inject(NavigationRuleGuard).canActivateChild()],
  ])('opens the app if the request about %s gets no answer', async (_, guard) => {
    const { gateway } = start({ rules });
    vi.useFakeTimers();
    const decision = firstValueFrom(from(TestBed.runInInjectionContext(guard) as Observable<boolean>));
    // The timeout must lie within these 30 seconds. The async variant is needed because the
    // request waits for the promise with the platform name.
    await vi.advanceTimersByTimeAsync(30_000);
    // Proves that one request was sent and is still open, so the decision comes from the timeout
    // and not from an answer.
    expect(gateway.match(NAVIGATION)).toHaveLength(1);
    expect(await decision).toBe(true);
  });

  test('shows an unfinished onboarding only once', async () => {
    const { gateway } = start();
    const router = TestBed.inject(Router);
    const run = async (body: object) => {
      const decision = TestBed.runInInjectionContext(
        () => onboardingNavigationGuard({} as never, {} as never) as Observable<boolean>,
      );
      const result = firstValueFrom(from(decision));
      await settle();
      // The answers before each run contain a pending task, so shouldFetchNavigationRule stays
      // true and every run sends a request.
      gateway.expectOne(NAVIGATION).flush(body);
      const passed = await result;
      // The guard doesn't wait for the navigation it starts, so the URL changes only after this
      // pause.
      await settle();
      return [passed, router.url];
    };
    const onboarding = { navigationType: 'ONBOAPPTAB', status: 'INPROGRESS' };
    expect(await run(onboarding)).toEqual([false, '/login/onboarding/app']);
    // The gateway still reports INPROGRESS, but the type is now in the stored list.
    expect((await run(onboarding))[0]).toBe(true);
    expect((await run({ ...onboarding, navigationType: 'NEWUSRONBT' }))[0]).toBe(false);
    // The second type was added to the list and didn't replace the first, so both are still known.
    expect((await run(onboarding))[0]).toBe(true);
    expect((await run({ ...onboarding, status: 'COMPLETED' }))[0]).toBe(true);
  });
});

// The service chooses its storage by the platform, and the row names the browser storage in which
// the value must then be found.
test.each([
  ['a phone', 'localStorage', ['hybrid']],
  ['a browser', 'sessionStorage', []],
] as const)('%s remembers the name in its %s and asks for it once', async (_, storage, platforms) => {
  const { gateway } = start({ platforms: [...platforms] });
  const profiles = TestBed.inject(UserProfilesService);
  // With true, only the cache is read. It is empty, so the result is undefined and no request is
  // sent.
  expect(await firstValueFrom(profiles.getUserName(true))).toBeUndefined();
  const name = firstValueFrom(profiles.getUserName(false));
  // The answer needs userPersonalId. A cached profile without it counts as incomplete, and the
  // name would be requested again.
  gateway.expectOne('cvx/general/userprofiles/name').flush({ name: 'Karla', userPersonalId: '1' });
  await name;
  expect(await firstValueFrom(profiles.getUserName(false))).toEqual({ name: 'Karla', userPersonalId: '1' });
  gateway.expectNone('cvx/general/userprofiles/name');
  expect(globalThis[storage].getItem('dk.tmq.profile')).toContain('Karla');
});

test('shares one request for the profile, but starts a new one after three seconds without an answer', () => {
  const { gateway } = start();
  vi.useFakeTimers();
  const profiles = TestBed.inject(UserProfilesService);
  const seen = vi.fn();
  // The second call comes within the two seconds in which a request is shared, so it joins the
  // first.
  for (let count = 0; count < 2; count++) profiles.getUserProfile().subscribe(seen);
  // 3000 is more than the 2000 milliseconds of sharing, so the next call starts a second request
  // although the first is still open.
  vi.advanceTimersByTime(3000);
  profiles.getUserProfile().subscribe(seen);
  const requests = gateway.match('cvx/general/userprofiles/userprofile');
  expect(requests).toHaveLength(2);
  // Only the second request is answered. The first two subscribers still wait, so seen is called
  // once and not three times.
  requests[1].flush({ name: 'Karla' });
  expect(seen).toHaveBeenCalledExactlyOnceWith({ name: 'Karla' });
});

test('stores secrets only on phones, and fails if they are missing', async () => {
  start({ platforms: ['hybrid'] });
  const storage = TestBed.inject(SecureStorageService);
  await expect(firstValueFrom(storage.getSecret())).rejects.toThrow('Unable to find secret in Secure Storage');
  const secrets = { clientId: 'a', clientSecret: 'b', keyId: 'c' };
  // setSecret completes without a value, and firstValueFrom would reject without this default.
  await firstValueFrom(storage.setSecret(secrets), { defaultValue: undefined });
  expect(await firstValueFrom(storage.getSecret())).toEqual(secrets);

  TestBed.resetTestingModule();
  start();
  // The platform check throws at the call itself, so the test passes a function instead of
  // expecting a rejected promise.
  expect(() => TestBed.inject(SecureStorageService).getAccessToken('key')).toThrow(
    'This operation only allowed on native platforms',
  );
});
