/*
 * Checks which page `PagePlaces` gives as the parent of an address, using the routes and menu that
 * the features of one bank produce. The platform decides between the phone's routes and those of
 * the web, and `undefined` means that a page has no parent.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideStore } from '@ngrx/store';
import { PagePlaces } from '@tx-q7700/kit';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { expect, test } from 'vitest';
import { MENU_TABLE } from '../core/contract';
import { shell } from '../core/shell/feature';
import { featuresOf, menuTable } from './features';
import { phoneRoutes, webRoutes } from './routes';

const features = featuresOf({ bankNumber: 1 });

/**
 * Call this once per test, because TestBed can't be configured again after an `inject`. The
 * reducer returns its state unchanged, so `tabId` stays the chosen start page.
 */
function placesOn(platform: 'desktop' | 'hybrid', tabId = 'for-you'): PagePlaces {
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting({ platforms: [platform] }),
      provideRouter(platform === 'hybrid' ? phoneRoutes(features) : webRoutes(features)),
      provideStore({ settings: (state = { frontpage: { tabId } }) => state }),
      { provide: MENU_TABLE, useValue: menuTable(features) },
      shell.providers!,
    ],
  });
  return TestBed.inject(PagePlaces);
}

// `a%2Fb` is a single id with an encoded slash. It must stay encoded in the parent's address, or
// it would become two segments.
test.each([
  // A page from the menu has no parent, because the menu is always visible.
  ['/tmq/settings', undefined],
  ['/tmq/settings/profile', undefined],
  ['/tmq/inbox', undefined],
  ['/tmq/settings/profile/permissions', '/tmq/settings/profile'],
  ['/tmq/investment-profiles', '/tmq/investment/core'],
  ['/tmq/micro/card-details/4', '/tmq/micro/cards'],
  ['/tmq/for-you/micro/card-details/4', '/tmq/for-you/micro/cards'],
  ['/tmq/micro/transactions/a%2Fb', '/tmq/for-you'],
  ['/tmq/micro/transactions/a%2Fb/details/7', '/tmq/micro/transactions/a%2Fb'],
  ['/login/cookie', undefined],
])('on the web the parent of %s is %s', (address, above) => expect(placesOn('desktop').above(address)).toBe(above));

// The same transactions page leads back to `/tmq/menu` or `/tmq/for-you`, depending on the tab in
// its address.
test.each([
  ['/tmq/for-you', undefined],
  ['/tmq/menu', undefined],
  ['/tmq/menu/settings/profile', '/tmq/menu'],
  ['/tmq/menu/settings/profile/permissions', '/tmq/menu/settings/profile'],
  ['/tmq/menu/help', '/tmq/menu'],
  ['/tmq/menu/investment-profiles', '/tmq/menu/investment/core'],
  ['/tmq/menu/micro/transactions/7', '/tmq/menu'],
  ['/tmq/for-you/micro/transactions/7', '/tmq/for-you'],
  // This page has its own tab only for customers who have chosen it as their start page.
  ['/tmq/investment/core', '/tmq/menu'],
])('on a phone the parent of %s is %s, in the same tab', (address, above) =>
  expect(placesOn('hybrid').above(address)).toBe(above),
);

// With the default `for-you` the same address has the parent `/tmq/menu`, as the last case above
// shows.
test('the chosen start page has no parent', () =>
  expect(placesOn('hybrid', 'investment').above('/tmq/investment/core')).toBeUndefined());

// The given page replaces the usual parent, `/tmq/for-you`. The result starts with exactly one
// slash, because browsers read `//` as the start of another host.
test.each([
  ['tmq/spending/feed', '/tmq/spending/feed'],
  ['//evil.example', '/evil.example'],
])('the caller can set the parent page: %s', (backUrl, above) =>
  expect(placesOn('desktop').above('/tmq/micro/transactions/7', { backUrl })).toBe(above),
);
