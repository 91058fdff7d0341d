import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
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
  for (const mock of [updateNavigation, leave, onElementInit]) mock.mockReset();
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting(),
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

test('a reminder that could not be loaded can be tried again', async () => {
  onElementInit.mockRejectedValueOnce(new Error('offline'));
  const { click, reminder } = await openPage();
  expect(reminder()).toBeNull();
  await click('try-again');
  expect(reminder()).not.toBeNull();
});

test('when the bank insists, the reminder opens anew', async () => {
  const router = TestBed.inject(Router);
  router.resetConfig([
    { path: 'reminder', children: [] },
    { path: 'app', canActivate: [() => router.parseUrl('/reminder')], children: [] },
  ]);
  await router.navigateByUrl('/reminder');
  const { fixture, reminder } = await openPage();
  const first = reminder();
  await router.navigateByUrl('/app');
  await fixture.whenStable();
  expect(reminder()).not.toBe(first);
  expect(reminder()).not.toBeNull();
});
