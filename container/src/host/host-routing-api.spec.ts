/*
 * Checks how addresses are converted between a feature application and the container, and when a
 * change on one side reaches the other. A plain object stands in for Angular's router, and show
 * plays a finished navigation by setting its url and then emitting NavigationEnd. Because
 * navigateByUrl is a mock, pushState alone doesn't move the container; a test has to call show for
 * that.
 */
import type { Location } from '@angular/common';
import { NgZone } from '@angular/core';
import { NavigationEnd, type Router } from '@angular/router';
import { Subject } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { HostRoutingApi } from './host-routing-api';

/** Creates the API for a container that shows `url`. */
function setUp(url: string, ...basePaths: string[]) {
  const events = new Subject<unknown>();
  const navigateByUrl = vi.fn();
  // With no navigation under way, the API takes the container's address from url.
  const router = { events, url, getCurrentNavigation: () => null, navigateByUrl };
  const location = { getState: () => ({}), path: () => router.url, replaceState: vi.fn() };
  const errors = { handleError: vi.fn() };
  const navigateBack = vi.fn();
  const api = new HostRoutingApi(
    router as unknown as Router,
    new NgZone({}),
    location as unknown as Location,
    errors,
    { above: (address) => (address === '/tmq/menu/budget' ? '/tmq/menu' : undefined) },
    { navigateBack },
  );
  // The API stores the new path before it calls its listeners, so getPath already returns the
  // address they are told about.
  const heard = vi.fn(() => api.getPath());
  api.onPopState(heard);
  for (const path of basePaths) api.setBasePath(path);
  const show = (url: string) => {
    router.url = url;
    events.next(new NavigationEnd(1, url, url));
  };
  return { api, heard, navigateBack, navigateByUrl, show };
}

// A trailing slash survives the encoding but not the way back: "/list/?page=2" returns as
// "/list?page=2". The row with undefined checks only the round trip.
test.each([
  ['/', '/tmq/budget', ''],
  ['/details/5?x=1', '/tmq/budget/%2Fdetails%2F5%3Fx%3D1', '/details/5?x=1'],
  ['/a(b)', '/tmq/budget/%2Fa%28b%29', '/a(b)'],
  ['/smørrebrød?måned=juni & juli', undefined, '/smørrebrød?måned=juni & juli'],
  ['/list/', '/tmq/budget/%2Flist%2F', '/list'],
  ['/list/?page=2', '/tmq/budget/%2Flist%2F%3Fpage%3D2', '/list?page=2'],
])("converts the address %s to one segment of the container's address, and back", (url, inContainer, path) => {
  const { api, show } = setUp('/tmq/for-you', '/tmq/budget');
  const address = api.microToHost(url);
  if (inContainer) expect(address).toBe(inContainer);
  // Moves the path to "elsewhere" first. Otherwise the row for "/" would pass even if the next
  // call did nothing, since the path starts empty.
  show('/tmq/budget/elsewhere');
  show(address);
  expect(api.getPath()).toBe(path);
});

// Only a rest that starts with %2F is decoded, and only up to the query or fragment, so
// "categories" stays as it is and "%26" remains encoded. In "/tmq/budget-help" a hyphen follows
// the base path, so the address isn't below it.
test.each([
  ['/tmq/budget/categories', 'categories'],
  ['/tmq/budget/%2Fa(modal:hint)', '/a'],
  ['/tmq/budget(modal:hint)', ''],
  ['/tmq/budget/%2Flist%2F5?from=a%26b#top', '/list/5?from=a%26b#top'],
  ['/tmq/budget-help', undefined],
  ['/tmq/for-you', undefined],
])("reads the application's address from %s", (url, path) => {
  // Starts at "/before", so that an address outside the base path can be recognised by the path it
  // leaves unchanged.
  const { api, show } = setUp('/tmq/budget/%2Fbefore', '/tmq/budget');
  show(url);
  expect(api.getPath()).toBe(path ?? '/before');
  expect(api.isVisible.value).toBe(path !== undefined);
});

test('without a base path, the application has no address in the container', () => {
  const { api } = setUp('/');
  expect(api.getHostUrl('/a')).toBe('/a');
  expect(() => api.microToHost('/a')).toThrow('base path is not set');
  expect(() => api.hostToMicro('/a')).toThrow('base path is not set');
  expect(api.canGoBack()).toBe(false);
  api.popStack();
});

test('the application is notified of address changes, except its own', () => {
  const { api, heard, navigateByUrl, show } = setUp('/tmq/budget', '/tmq/budget');
  // pushState stores "/a" as the current path at once. When the container arrives there, nothing
  // differs and no listener is called, whereas "/b" does differ.
  api.pushState({ step: 2 }, '', '/a');
  const entry = { replaceUrl: false, state: { feature: { step: 2 } } };
  expect(navigateByUrl).toHaveBeenCalledWith('/tmq/budget/%2Fa', entry);
  show('/tmq/budget/%2Fa');
  expect(heard).not.toHaveBeenCalled();
  show('/tmq/budget/%2Fb');
  expect(heard).toHaveReturnedWith('/b');
});

test("doesn't navigate the container while another page is visible, or to the same address", () => {
  const { api, navigateByUrl, show } = setUp('/tmq/budget', '/tmq/budget');
  // "/" is normalised to an empty path, which is already the current one, so only the history
  // entry is updated.
  api.replaceState(null, '', '/');
  show('/tmq/for-you');
  api.pushState(null, '', '/a');
  expect(api.getPath()).toBe('/a');
  expect(navigateByUrl).not.toHaveBeenCalled();
});

test('with two base paths, links and the parent page belong to the visible one', () => {
  // The place lookup in setUp knows a parent only for "/tmq/menu/budget", so hasPageAbove shows
  // which base path is in use.
  const { api, navigateBack, show } = setUp('/tmq/budget', '/tmq/budget', '/tmq/menu/budget');
  show('/tmq/budget');
  expect(api.getHostUrl('/a')).toBe('/tmq/budget/%2Fa');
  expect(api.hasPageAbove()).toBe(false);
  show('/tmq/menu/budget/%2Fa');
  expect(api.getHostUrl('/')).toBe('/tmq/menu/budget');
  expect(api.hasPageAbove()).toBe(true);
  api.openPageAbove();
  expect(navigateBack).toHaveBeenCalledExactlyOnceWith('/tmq/menu');
});
