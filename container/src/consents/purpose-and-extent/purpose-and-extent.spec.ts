/*
 * Checks both sides of the reminder: what the host service does when the customer finishes, and
 * when the page renders the reminder again. The services around them are replaced by three mocks,
 * and the router is real so that redirects and failed loads produce genuine navigation events. A
 * fresh reminder is recognised by its element being a different DOM node.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withRouterConfig } from '@angular/router';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { kitHarness, provideKitTesting } from '@tx-q7700/kit/testing';
import { of, throwError } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { NavigationService, UserProfilesService } from '../../core';
import { MicroFrontendContainerService } from '../../host';
import { NationalityAndTaxNavigationService } from '../declarations/nationality-and-tax-navigation.service';
import { PurposeAndExtentHostService } from './purpose-and-extent-host-api.module';
import { PurposeAndExtentPageComponent } from './purpose-and-extent-page.component';

const updateNavigation = vi.fn();
const leave = vi.fn();
const onElementInit = vi.fn();

beforeEach(() => {
  // The mocks are shared by the whole file, so their calls and their implementations have to be
  // dropped before the next test.
  for (const mock of [updateNavigation, leave, onElementInit]) mock.mockReset();
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting(),
      provideRouter([], withRouterConfig({ onSameUrlNavigation: 'reload' })),
      { provide: NavigationService, useValue: { updateNavigation } },
      { provide: NationalityAndTaxNavigationService, useValue: { leave } },
      { provide: UserProfilesService, useValue: {} },
      { provide: MicroFrontendContainerService, useValue: { onElementInit } },
    ],
  });
});

test.each([
  ['given', 'completed', () => of(null), [['PUREXESCAL', 'COMPLETED']]],
  ['given, though the report fails', 'completed', () => throwError(() => new Error()), [['PUREXESCAL', 'COMPLETED']]],
  ['put off', 'postponed', () => of(null), []],
] as const)('the customer gets into the app with his answers %s', async (_, result, answer, reports) => {
  updateNavigation.mockImplementation(answer);
  await TestBed.inject(PurposeAndExtentHostService).finish(result);
  expect(updateNavigation.mock.calls).toEqual(reports);
  expect(leave).toHaveBeenCalledOnce();
});

async function openPage() {
  const fixture = TestBed.createComponent(PurposeAndExtentPageComponent);
  await fixture.whenStable();
  const reminder = () => (fixture.nativeElement as HTMLElement).querySelector('cx1-mf-purpose-and-extent-escalation');
  return { ...kitHarness(fixture), fixture, reminder };
}

test('a reminder that could not be loaded can be retried', async () => {
  // Only the first call rejects. The retry gets undefined from the mock, which the page awaits as
  // a success.
  onElementInit.mockRejectedValueOnce(new Error('offline'));
  const { click, reminder } = await openPage();
  expect(reminder()).toBeNull();
  await click('try-again');
  expect(reminder()).not.toBeNull();
});

test.each([
  ['if the bank still needs the answers', '/app', true],
  ['if the app can’t be loaded', '/offline', true],
  ['but not when the app has opened', '/open', false],
])('the reminder opens again %s', async (_, address, opensAnew) => {
  const router = TestBed.inject(Router);
  router.resetConfig([
    { path: 'reminder', children: [] },
    { path: 'app', canActivate: [() => router.parseUrl('/reminder')], children: [] },
    { path: 'offline', loadChildren: () => Promise.reject(new Error('offline')) },
    { path: 'open', children: [] },
  ]);
  // The guard of '/app' redirects to '/reminder' without the query. The page compares only what
  // stands before the '?', so both addresses count as its own.
  await router.navigateByUrl('/reminder?MODE=POSTPONE_ALLOWED');
  const { fixture, reminder } = await openPage();
  const first = reminder();
  // Navigating to '/offline' rejects. The page has already seen the NavigationError by then, so
  // the rejection is dropped here.
  await router.navigateByUrl(address).catch(() => undefined);
  await fixture.whenStable();
  expect(reminder()).not.toBeNull();
  // The fixture stays alive even after '/open', so there the very same element must still be
  // present.
  expect(reminder() !== first).toBe(opensAnew);
});
