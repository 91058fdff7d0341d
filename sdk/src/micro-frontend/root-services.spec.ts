/*
 * Tests the services at the root of a feature application where they meet the container or
 * Angular: going back, addresses, embedded content and uncaught errors. `TestBed` creates the real
 * service, and small objects with just the functions that a test needs take the place of the
 * container's routing API and the telemetry. The tests then compare the calls that these objects
 * recorded, or the returned value.
 */
import { ErrorHandler, NgZone, SecurityContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { IonRouterOutlet, NavController } from '@ionic/angular';
import { expect, it, vi } from 'vitest';
import { TELEMETRY_STRATEGY } from '../telemetry';
import { MicroFrontendBackButtonOverride } from './back-button-override';
import { MicroFrontendDomSanitizer } from './dom-sanitizer';
import { MicroFrontendErrorHandler } from './error-handler';
import { MicroFrontendLocationStrategy } from './location-strategy';
import { STATIC_MODULE_PROPS } from './module-props';

// The two flags say whether the application's own stack and the container's stack can go back. In
// the first case both can, so it also proves that the own stack comes first.
it.each([
  ['its own stack', true, true, 'back, pop'],
  ['the stack of the container', false, true, 'popStack'],
  ['the default address', false, false, 'navigateBack /list'],
])('"back" uses %s', (_, inOwn, inContainer, expected) => {
  // One log for all the objects also checks the order: the direction must be set before the page
  // is popped.
  const log: string[] = [];
  const outlet = { canGoBack: () => inOwn, pop: async () => log.push('pop') } as unknown as IonRouterOutlet;
  const navigation = {
    setDirection: (direction: string) => log.push(direction),
    navigateBack: async (address: string) => log.push(`navigateBack ${address}`),
  } as unknown as NavController;
  const routingApi = { canGoBack: () => inContainer, popStack: () => log.push('popStack') };
  TestBed.configureTestingModule({ providers: [{ provide: STATIC_MODULE_PROPS, useValue: { routingApi } }] });
  TestBed.inject(MicroFrontendBackButtonOverride).navigateBack(outlet, navigation, '/list');
  expect(log.join(', ')).toBe(expected);
});

it('stores its address in the container, and is notified of changes in its own zone', () => {
  // Holds the listener that the strategy registers, so that the test can play the container's part
  // and call it from outside the zone.
  let hostNavigates!: (event: Event) => void;
  const routingApi = {
    pushState: vi.fn(),
    getHostUrl: (url: string) => `/tmq/talks/${encodeURIComponent(url)}`,
    onPopState: (listener: typeof hostNavigates) => (hostNavigates = listener),
  };
  const zone = new NgZone({});
  TestBed.configureTestingModule({
    providers: [
      MicroFrontendLocationStrategy,
      { provide: NgZone, useValue: zone },
      { provide: STATIC_MODULE_PROPS, useValue: { routingApi } },
    ],
  });
  const strategy = TestBed.inject(MicroFrontendLocationStrategy);
  strategy.pushState({ id: 1 }, '', '/first-home', '?seat=1');
  // Path and query reach the container as one address.
  expect(routingApi.pushState).toHaveBeenCalledWith({ id: 1 }, '', '/first-home?seat=1');
  expect(strategy.getState()).toEqual({ id: 1 });
  expect(strategy.prepareExternalUrl('/first-home')).toBe('/tmq/talks/%2Ffirst-home');

  const heard = vi.fn(() => expect(NgZone.isInAngularZone()).toBe(true));
  strategy.onPopState(heard);
  hostNavigates(new PopStateEvent('popstate'));
  expect(heard).toHaveBeenCalledOnce();
});

// Browsers drop tabs in addresses and read a backslash as a slash, so "/\t/other.example" and
// "\\\\other.example" lead to another host just as "//other.example" does. The colon in
// "?page=1:2" comes after the path and doesn't make a scheme.
it.each([
  ['assets/help.html', true],
  ['/assets/help.html?page=1:2', true],
  ['TMQ://help', true],
  ['https://other.example/help', false],
  ['//other.example/help', false],
  ['/\t/other.example/help', false],
  ['\\\\other.example\\help', false],
  ['javascript:alert(1)', false],
  ['java&#115;cript', false],
])('can embed %s: %s', (address, isAllowed) => {
  const sanitizer = TestBed.inject(MicroFrontendDomSanitizer);
  const sanitize = () => sanitizer.sanitize(SecurityContext.RESOURCE_URL, address);
  if (isAllowed) expect(sanitize()).toBe(address);
  else expect(sanitize).toThrow();
});

// Values that aren't errors arrive in the telemetry as an `Error`, with their `message` or their
// text.
it.each([
  [new TypeError('broken'), 'TypeError: broken'],
  ['late', 'Error: late'],
  [{ message: 'Http failure' }, 'Error: Http failure'],
  [undefined, 'Error: undefined'],
])('reports the uncaught error %s', (error, expected) => {
  const trackError = vi.fn();
  vi.spyOn(console, 'error').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [
      { provide: TELEMETRY_STRATEGY, useValue: { trackError } },
      { provide: ErrorHandler, useExisting: MicroFrontendErrorHandler },
    ],
  });
  TestBed.inject(ErrorHandler).handleError(error);
  expect(String(trackError.mock.lastCall?.[0])).toBe(expected);
  // The console gets the original value, not the `Error` made from it.
  expect(console.error).toHaveBeenCalledWith('uncaught error in micro frontend', error);
});
