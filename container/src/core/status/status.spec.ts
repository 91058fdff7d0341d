/*
 * Tests the status checks through a real router, store and effects, with a fake gateway, plugins
 * and window. Most tests start a navigation, answer the request that it causes, and wait for the
 * page where the router ends. The network guard is called directly, and the two update pages are
 * rendered alone. All of them build their injector with `setUp`, which must run before anything is
 * injected.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { DEVICE_PLUGIN, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { provideGatewayTesting } from '../gateway/testing';
import { AppStateActions, DEFAULT_TIMEOUT, ENVIRONMENT } from '../app-state/contract';
import { START_PLUGINS } from '../app-state/native-plugins';
import { NewReleaseService } from '../errors/new-release.service';
import { AppStatusEffects } from './app-status.effects';
import { AppStatusGuard } from './app-status.guard';
import { AppVersionInvalidComponent } from './app-version-invalid.component';
import { NetworkGuard } from './network.guard';
import { OsVersionInvalidComponent } from './os-version-invalid.component';

@Component({ template: '' })
class PageComponent {}

/**
 * The same environment is provided to the code, so the expected store addresses can be read from
 * here.
 */
const { resources } = stagingEnvironment(bank);
const open = { status: 'OPEN' };

/**
 * By default this is a browser with a connection and a time limit that no test reaches. The
 * platform `hybrid` stands for the installed app.
 */
function setUp(
  platforms: string[] = [],
  getStatus = async () => ({ connected: true, connectionType: 'wifi' }),
  answerWithinMs = 30_000,
) {
  const openWindow = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting({ platforms }),
      provideTranslateService(),
      provideStore(),
      provideEffects(AppStatusEffects),
      provideRouter([
        {
          path: 'login',
          pathMatch: 'full',
          component: PageComponent,
          canActivate: [AppStatusGuard],
          runGuardsAndResolvers: 'always',
        },
        { path: '**', component: PageComponent },
      ]),
      { provide: ENVIRONMENT, useValue: stagingEnvironment(bank) },
      { provide: DEFAULT_TIMEOUT, useValue: answerWithinMs },
      { provide: DEVICE_PLUGIN, useValue: { getInfo: async () => ({ platform: 'android', osVersion: '14' }) } },
      { provide: START_PLUGINS, useValue: { Network: { getStatus } } },
      { provide: WINDOW_TOKEN, useValue: { open: openWindow, location: new URL('https://app.test/') } },
    ],
  });
  const router = TestBed.inject(Router);
  return {
    openWindow,
    go: (url: string) => void router.navigateByUrl(url),
    // `router.url` names the page that is shown, even if `skipLocationChange` has left the
    // browser's address alone.
    isAt: (url: string) => vi.waitFor(() => expect(router.url).toBe(url)),
    answer: async (body: object, status = 200) => {
      const address = 'api/configuration?platform=android&osVersion=14';
      // The request goes out only after the device's data has arrived, so `expectOne` is repeated
      // until it finds one. The full address also proves that platform and system version are
      // sent.
      const request = await vi.waitFor(() => TestBed.inject(HttpTestingController).expectOne(address));
      request.flush(body, { status, statusText: `${status}` });
    },
  };
}

// Two cases are easy to mix up: an unknown status counts as open, but an answer without `open`
// can't be understood and is treated like a failed request.
test.each([
  ['/login', { open }, 200],
  ['/login/closed-bank', { open: { status: 'CLOSED' } }, 200],
  ['/login/update-app', { open, appVersion: { status: 'BLOCKED' } }, 200],
  ['/login/update-os', { open, osVersion: { status: 'BLOCKED' } }, 200],
  ['/login/disconnected', {}, 503],
  ['/login', { open: { status: 'SLOWER_THAN_USUAL' } }, 200],
  ['/login/disconnected', {}, 200],
])('the login opens %s after the answer %j', async (url, body, status) => {
  const { go, isAt, answer } = setUp();
  const loading: boolean[] = [];
  TestBed.inject(AppStatusGuard).isLoading$.subscribe((isLoading) => loading.push(isLoading));
  go('/login');
  await answer(body, status);
  await isAt(url);
  // The first `false` is the subject's initial value. A second check would add more entries; none
  // follows on a blocking page, because the browser's address isn't that page's.
  expect(loading).toEqual([false, true, false]);
});

test("if the gateway doesn't answer in time, the page for a missing connection opens", async () => {
  // `undefined` keeps the default network status. Nothing answers the request, so the limit of 20
  // ms runs out.
  const { go, isAt } = setUp([], undefined, 20);
  go('/login');
  await isAt('/login/disconnected');
});

test('opens the login again when the bank is open', async () => {
  const { go, isAt, answer } = setUp();
  go('/login');
  await answer({ open: { status: 'CLOSED' } });
  await isAt('/login/closed-bank');
  // On a blocking page the effect doesn't ask the bank itself but navigates to the login, whose
  // guard sends the second request.
  TestBed.inject(Store).dispatch(AppStateActions.checkAppStatus());
  await answer({ open });
  await isAt('/login');
});

test('opens the login if the customer opens the address for a closed bank and the bank is open', async () => {
  const { go, isAt, answer } = setUp();
  // This address has no guard here, so the request can only come from the effect that sends the
  // customer on to the login.
  go('/login/closed-bank');
  await answer({ open });
  await isAt('/login');
});

test('recommends a new version once, and opens the store', async () => {
  const { go, isAt, answer, openWindow } = setUp(['android']);
  // The second address differs only in its query. The guard runs again because the route has
  // `runGuardsAndResolvers: 'always'`.
  for (const url of ['/login', '/login?again=1']) {
    go(url);
    await answer({ open, appVersion: { status: 'SHOW_UPDATE_NOTICE' } });
    // Waits for the end of the navigation, so the next one doesn't cancel it.
    await isAt(url);
  }
  const { alerts } = TestBed.inject(Overlays) as FakeOverlays;
  expect(alerts).toHaveLength(1);
  alerts[0].answer(true);
  await vi.waitFor(() => expect(openWindow).toHaveBeenCalledWith(resources.appUpdateUrl.android, '_blank', 'noopener'));
});

// The second column names the method of `NewReleaseService` that must be called in a browser:
// `load` for a blocked version, `offer` for a recommended one.
test.each([
  ['BLOCKED', 'load', [], '/login'],
  ['BLOCKED', 'load', ['hybrid'], '/login/update-app'],
  ['SHOW_UPDATE_NOTICE', 'offer', [], '/login'],
] as const)(
  'only in a browser, a reload updates an old version: %s, %s, %j',
  async (status, update, platforms, url) => {
    const { go, isAt, answer } = setUp([...platforms]);
    // `true` means that the browser gets a new release, so the page that blocks the app isn't
    // needed.
    const reload = vi.spyOn(TestBed.inject(NewReleaseService), update).mockResolvedValue(true);
    go('/login');
    await answer({ open, appVersion: { status } });
    await isAt(url);
    // Lets pending promises finish. Otherwise the checks below could pass before an unwanted page
    // or alert appears.
    await new Promise((done) => setTimeout(done));
    expect(TestBed.inject(Router).url).toBe(url);
    expect(reload).toHaveBeenCalledTimes(platforms.length ? 0 : 1);
    expect((TestBed.inject(Overlays) as FakeOverlays).alerts).toEqual([]);
  },
);

// A status of `connected: false` isn't enough to block: with the type `wifi` the guard lets the
// phone pass. The browser has the same status as the first phone, but isn't asked for it.
test.each([
  [
    'a phone without a connection',
    ['hybrid'],
    async () => ({ connected: false, connectionType: 'none' }),
    '/login/disconnected',
  ],
  ['a phone with a connection', ['hybrid'], async () => ({ connected: true, connectionType: 'wifi' }), 'true'],
  [
    'a phone whose line is not validated',
    ['hybrid'],
    async () => ({ connected: false, connectionType: 'wifi' }),
    'true',
  ],
  ['a phone that returns an error', ['hybrid'], () => Promise.reject(new Error()), 'true'],
  ['a phone that does not answer', ['hybrid'], () => new Promise<never>(() => undefined), 'true'],
  ['a browser', [], async () => ({ connected: false, connectionType: 'none' }), 'true'],
])('the network guard opens the right page on %s', async (_, platforms, getStatus, result) => {
  vi.useFakeTimers();
  setUp(platforms, getStatus);
  // Not awaited yet, because the plugin that doesn't answer needs the clock to move first.
  const answer = TestBed.inject(NetworkGuard).canActivate();
  await vi.advanceTimersByTimeAsync(3000);
  // As text, `true` and a parsed address can be compared in the same way.
  expect(String(await answer)).toBe(result);
});

// Without a platform, as in a browser, the pages speak of iOS. The page's own template has one
// paragraph, or two on iOS; the remaining one comes from `kit-empty-state`.
test.each([
  [['android'], 'android', 2],
  [['ios'], 'ios', 3],
  [[], 'ios', 3],
] as const)('on %j the update pages speak of %s', (platforms, system, paragraphs) => {
  setUp([...platforms]);
  const show = (page: typeof AppVersionInvalidComponent | typeof OsVersionInvalidComponent): HTMLElement => {
    const fixture = TestBed.createComponent<unknown>(page);
    // The template is rendered only here; before that, the queries would find no link.
    fixture.detectChanges();
    return fixture.nativeElement;
  };
  const store = show(AppVersionInvalidComponent).querySelector('a')!;
  // No translations are loaded, so the pipe returns the keys, and the texts can be compared with
  // them.
  expect([store.href, store.textContent.trim()]).toEqual([
    resources.appUpdateUrl[system],
    `update-app.open-app-store-${system}`,
  ]);
  const page = show(OsVersionInvalidComponent);
  expect(page.querySelectorAll('p')).toHaveLength(paragraphs);
  // Reads the raw attribute, because the `href` property would turn the key into a full address.
  expect(page.querySelector('a')!.getAttribute('href')).toBe(`update-os.link.${system}`);
});
