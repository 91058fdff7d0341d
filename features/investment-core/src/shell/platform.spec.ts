/*
 * Checks the services of the shell together with the container's APIs, which are replaced by mocks
 * shared by all tests. A test first calls `setUp`, optionally with a bank, platform or window
 * width, then injects a service and looks at what reached the mocks. The order matters, because
 * services such as the orientation lock read their surroundings once, when they are created. The
 * groups cover environment and formatting, documents, navigation, and finally the events sent to
 * the telemetry.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { NAVIGATE_API, PDF_VIEWER_API, SCREEN_ORIENTATION_PLUGIN, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { BROWSER_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { SECURITY_DETAILS_SERVICE, TRADE_OVERVIEW_SERVICE } from '../contract';
import { type InvestmentTestingOptions, provideInvestmentTesting } from '../testing';
import * as core from './index';

const trackUserAction = vi.fn();
const navigateToId = vi.fn();
const openBrowser = vi.fn();
const showPdf = vi.fn();
const lock = vi.fn();
const securityDetails = { setSelectedCustodyAccount: vi.fn() };
const tradeOverview = {
  setSelectedSegmentId: vi.fn(),
  setSelectedCustodyAccount: vi.fn(),
  setSelectedSecurity: vi.fn(),
};
const DEFAULT_TOAST = { message: 'investment.default-error-message', messageType: 'warning' };

/**
 * Call this once per test and before the first `inject`, as the TestBed can't be configured any
 * more after it has created its injector.
 */
function setUp(options?: InvestmentTestingOptions) {
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting(options),
      provideApi(NAVIGATE_API, { navigateToId }),
      provideApi(BROWSER_API, { open: openBrowser }),
      provideApi(PDF_VIEWER_API, { showPdf }),
      { provide: TELEMETRY_STRATEGY, useValue: { trackUserAction } },
      { provide: SCREEN_ORIENTATION_PLUGIN, useValue: { lock } },
      { provide: SECURITY_DETAILS_SERVICE, useValue: securityDetails },
      { provide: TRADE_OVERVIEW_SERVICE, useValue: tradeOverview },
    ],
  });
}

beforeEach(() => {
  vi.clearAllMocks();
  // Clearing the mocks forgets their calls but not what they return. These two are set again
  // because the test for documents lets `showPdf` reject, which would otherwise carry over. `lock`
  // must return a promise, since the lock service calls `catch` on its result.
  lock.mockResolvedValue(undefined);
  showPdf.mockResolvedValue(undefined);
});

describe('environment', () => {
  // The last row uses the name of a method that every object inherits, so a plain property lookup
  // can't pass for a known bank.
  it.each([
    [42, 'voldmarkholt', true],
    [24, 'voldmarkholt', false],
    [51, 'kelvorabank', true],
    [1, 'toString', false],
  ])('with bank number %i is the bank "%s": %s', (bankNumber, id, expected) => {
    setUp({ bankNumber });
    expect(TestBed.inject(core.EnvironmentService).isBank(id)).toBe(expected);
  });

  // The owner's name is added if the account belongs to someone else, or if the customer's own
  // name isn't hidden. An empty name adds nothing, not even the dash.
  it.each([
    [{ owner: true, ownerName: 'Karla' }, true, 'Depot'],
    [{ owner: true, ownerName: 'Karla' }, false, 'Depot - Karla'],
    [{ owner: false, ownerName: 'Karla' }, true, 'Depot - Karla'],
    [{ owner: false, ownerName: '' }, true, 'Depot'],
  ])('calls an account of %j (hidden: %s) "%s"', (account, hidesCustomer, name) => {
    expect(new core.AccountModelService().getName({ name: 'Depot', ...account }, hidesCustomer)).toBe(name);
  });

  // Only the first row is a phone: 800 px is above the limit of 768, and a browser doesn't count
  // however narrow it is.
  it.each([
    ['ios', 390, 1],
    ['android', 800, 0],
    ['web', 390, 0],
  ] as const)(
    'on %s, %i px wide, is locked to portrait when the customer leaves the pages: %i',
    (platform, width, times) => {
      setUp({ platform, width });
      const service = TestBed.inject(core.AppCoreService);
      const seen: boolean[] = [];
      service.isVisible$.subscribe((isVisible) => seen.push(isVisible));
      for (const value of [undefined, true, false, false]) service.setIsVisible(value);
      expect(seen).toEqual([false, true, false, false]);
      // The repeated false still reaches the subscriber, yet the whole sequence locks a phone
      // once.
      expect(lock).toHaveBeenCalledTimes(times);
    },
  );

  it('formats a time of today with seconds, and others as a date', () => {
    setUp();
    vi.useFakeTimers({ now: new Date('2026-06-03T10:00:00Z') });
    const service = TestBed.inject(core.TimeOrDateService);
    const text = (time: string) => service.getFormattedTimeOrDate(Date.parse(time));
    // 06:05 UTC is shown as 08.05 because Danish summer time is two hours ahead.
    expect(text('2026-06-03T06:05:09Z')).toBe('08.05.09');
    expect(text('2026-06-02T06:05:09Z')).toBe('2. jun. 2026');
    // A timestamp of 0 counts as no time, not as 1 January 1970.
    expect(service.getFormattedTimeOrDate(0)).toBeUndefined();
  });
});

describe('documents', () => {
  const pdf = new Blob(['æ'], { type: 'application/pdf' });

  it("open in the phone's viewer, which is locked to portrait", async () => {
    setUp({ platform: 'ios', width: 390 });
    await TestBed.inject(core.InvestmentPdfService).showPdf(pdf, 'Rapport');
    // The viewer receives the file as Base64. The letter "æ" is two bytes in UTF-8, C3 A6, which
    // encode to "w6Y=".
    expect(showPdf).toHaveBeenCalledWith('Rapport', 'w6Y=');
    expect(lock).toHaveBeenCalledWith({ orientation: 'portrait-primary' });
    showPdf.mockRejectedValue(new Error('broken'));
    // The promise still resolves when the viewer fails; the customer gets the default toast
    // instead.
    await TestBed.inject(core.InvestmentPdfService).showPdf(pdf, 'Rapport');
    expect(TestBed.inject(FakeOverlays).toasts).toEqual([DEFAULT_TOAST]);
  });
});

describe('navigation', () => {
  @Component({ template: '' })
  class Page {}

  it('reports the page that the customer opens, and sets its filters', async () => {
    setUp();
    const router = TestBed.inject(Router);
    // Accepts every address, so the tests can check URLs without the real pages.
    router.resetConfig([{ path: '**', component: Page }]);
    await RouterTestingHarness.create();
    const service = TestBed.inject(core.NavigationService);
    const go = async (action: () => void) => {
      action();
      // The service discards the router's promise, so the end of the navigation has to be observed
      // on the router before its URL is read.
      await vi.waitFor(() => expect(router.getCurrentNavigation()).toBeNull());
      return router.url;
    };
    const options = { tag: core.TrackTag.MARKET, data: { name: 'A/S' } };

    expect(await go(() => service.goToSecurityWithId('a/b', options, { publicId: 'c1' }))).toBe(
      '/securities/security/a%2Fb?publicId=c1',
    );
    expect(trackUserAction).toHaveBeenCalledWith({ type: 'cx3_click_goto_security', tag: 'market', name: 'A/S' });
    expect(securityDetails.setSelectedCustodyAccount).toHaveBeenCalledWith('c1');
    await go(() => service.goToSecurityWithId('b', undefined, { from: 'x' }));
    // Still the one call from before: query parameters without a `publicId` don't touch the
    // selected account.
    expect(securityDetails.setSelectedCustodyAccount).toHaveBeenCalledTimes(1);

    expect(await go(() => service.goToTradeOverview())).toBe('/trade-overview');
    expect(tradeOverview.setSelectedSegmentId).not.toHaveBeenCalled();
    await go(() => service.goToTradeOverview({ segment: 'history', publicId: 'c1' }));
    expect(tradeOverview.setSelectedSegmentId).toHaveBeenCalledWith('history', false);
    expect(tradeOverview.setSelectedCustodyAccount).toHaveBeenCalledWith('c1', false);
    expect(tradeOverview.setSelectedSecurity).toHaveBeenCalledWith(null, false);

    expect(await go(() => service.goToNewsArticle('n1'))).toBe('/news/articles/n1');
    expect(await go(() => service.goToInspiration())).toBe('/');

    service.goToTransactions({ accountNumber: { publicId: 'a1' } });
    expect(navigateToId).toHaveBeenCalledWith('micro.transactions', { publicId: 'a1' });
  });

  it('reloads a favourite list that is already open', async () => {
    setUp();
    const router = TestBed.inject(Router);
    router.resetConfig([{ path: '**', component: Page }]);
    await RouterTestingHarness.create('/favorites/l1');
    // The address is the same before and after, so only the option passed to the router shows that
    // a reload was requested. Spying starts after the harness has opened the page, which makes the
    // first recorded call the one under test.
    const navigate = vi.spyOn(router, 'navigateByUrl');
    TestBed.inject(core.NavigationService).goToFavorites('l1');
    expect(navigate.mock.calls[0][1]).toEqual({ onSameUrlNavigation: 'reload' });
  });
});

// Without options the action's own name is the type and the tag is empty. An `id` replaces the
// type, and the fields of `data` are placed beside it in the event.
it.each([
  [{}, { type: 'cx3_change_slide', tag: '' }],
  [
    { id: 'own', tag: core.TrackTag.MARKET, data: { period: 'YEAR' } },
    { type: 'own', tag: 'market', period: 'YEAR' },
  ],
  [{ track: false }, undefined],
])('reports an action with %j as %j', (options, event) => {
  setUp();
  TestBed.inject(core.TrackService).track(core.TrackUserAction.CX3_CHANGE_SLIDE, options);
  // Compares the full list of calls, so an extra event fails as well as a missing one.
  expect(trackUserAction.mock.calls).toEqual(event ? [[event]] : []);
});

// A higher target is "forward". Staying on slide 1 counts as "reverse", as anything that isn't
// higher does. On iOS no event is sent at all.
it.each([
  ['web', 1, 2, 'forward'],
  ['web', 1, 1, 'reverse'],
  ['ios', 1, 2, undefined],
] as const)('on %s, reports a change from slide %i to %i as %s', (platform, from, to, direction) => {
  setUp({ platform });
  TestBed.inject(core.TrackService).trackSlideChange(core.TrackUserAction.CX3_CHANGE_SLIDE, from, to);
  expect(trackUserAction.mock.calls.map(([event]) => (event as { direction: string }).direction)).toEqual(
    direction ? [direction] : [],
  );
});
