/*
 * Starts small feature applications through `createMicroFrontendModule` and checks them from the
 * container's side. Before each test, fresh `texts` and `props` stand for the server and the
 * container; a test changes them before it calls `bootstrap`. `talksModule` builds the
 * application, whose constructor registers an API that calls back into the injected services, so
 * the tests reach these through the returned `apis`. `bootstrap` doesn't return the application
 * itself, so `ngDoBootstrap` leaves it in `application` for the tests and for the cleanup.
 */
import { HttpBackend, HttpErrorResponse, type HttpRequest, HttpResponse } from '@angular/common/http';
import {
  type ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  createComponent,
  type DoBootstrap,
  inject,
  NgModule,
  NgZone,
  provideEnvironmentInitializer,
  type Type,
} from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter, Router } from '@angular/router';
import { BackButtonOverride } from '@tx-q7700/kit';
import { TranslateService } from '@ngx-translate/core';
import { http } from 'msw';
import { firstValueFrom, of, throwError } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ApiRegistrationService } from '../apis';
import { ApiIdentifier } from '../host-apis/api-identifier';
import {
  type MockApi,
  type MockHandler,
  NativeMockFetchStrategy,
  ParameterizedBffClient,
  type RequestDescriptor,
  type RequestHandler,
} from '../http';
import { appModuleProviders as appModuleProviders35 } from '../majors/micro-frontend-35';
import { FeatureTogglingService } from '../toggles';
import {
  appModuleProviders,
  createMicroFrontendModule,
  type MockHandlers,
  provideMockHandlers,
  STATIC_MODULE_PROPS,
  type StaticProps,
} from './index';

const manifest = { name: '@tx-q7700/cx9-mf-talks' };
const talks = new ApiIdentifier<Record<string, () => unknown>>('talks');
/**
 * Read again at each request, so a test that deletes a language gets status 404 for it from then
 * on.
 */
const texts: Record<string, object> = {};
let application: ApplicationRef | undefined;
let props: StaticProps;

beforeEach(() => {
  texts['da'] = { title: 'Foredrag' };
  texts['en'] = { title: 'Talks' };
  props = {
    locale: 'en',
    deployUrl: 'https://app.example/talks/',
    nativePlugins: {},
    telemetry: { trackError: vi.fn(), trackNetworkRequest: vi.fn() },
    httpInterceptors: [],
    routingApi: {
      ready: new Promise(() => undefined),
      // The router gets here only once `ready` resolves. The promise above never does, so a test
      // that needs this address must replace it.
      getPath: () => '/first-home',
      getHostUrl: (url: string) => url,
      onPopState: () => undefined,
      replaceState: () => undefined,
    },
  } as unknown as StaticProps;
});

afterEach(() => {
  // Is unset if the test failed before `ngDoBootstrap` ran.
  application?.destroy();
  application = undefined;
});

/** A feature application that answers its own requests. */
function talksModule(providers = appModuleProviders(manifest)): Type<unknown> {
  // Takes the language from the address: ".../talks/assets/translations/en.json" gives "en", and
  // so the body `texts['en']`. Other addresses end in the 404 too.
  const textServer = ({ url }: HttpRequest<unknown>) => {
    const body = texts[url.match(/talks\/assets\/translations\/(\w+)\.json$/)?.[1] ?? ''];
    return body ? of(new HttpResponse({ body })) : throwError(() => new HttpErrorResponse({ status: 404 }));
  };

  // Each call makes a new class with its own providers. `HttpBackend` comes after the given
  // providers because the last one wins. The route takes one segment, so "/first-home" is a valid
  // address.
  @NgModule({
    imports: [BrowserModule],
    providers: [
      providers,
      { provide: HttpBackend, useValue: { handle: textServer } },
      provideRouter([{ path: ':talkId', children: [] }]),
    ],
  })
  class AppModule implements DoBootstrap {
    /**
     * Runs while the module is created, which is early enough: `bootstrap` reads the registered
     * APIs only after the module has started.
     */
    constructor() {
      const translate = inject(TranslateService);
      const toggles = inject(FeatureTogglingService);
      // Can be called without its object, because `createMicroFrontendModule` binds the
      // container's function to its props.
      const { navigateToId } = inject(STATIC_MODULE_PROPS);
      const gateway = inject(ParameterizedBffClient);
      const apis = inject(ApiRegistrationService);
      // Registers the same identifier twice. The first test expects a single key "talks" with the
      // methods of the second object.
      apis.registerApi(talks, {});
      apis.registerApi(talks, {
        // `instant` doesn't wait for texts and returns the key if there is none, so "Talks" proves
        // that they were loaded before `bootstrap` resolved.
        title: () => translate.instant('title'),
        canTakeSeat: () => toggles.isFeatureEnabled('talks.take-seat'),
        leave: () => navigateToId?.('for-you', { from: 'talks' }),
        // The slash in the id must be encoded as "a%2Fb", otherwise it would start another path
        // segment.
        load: () => firstValueFrom(gateway.get('cvx/talks/{id}', { pathParams: { id: 'a/b' } })),
      });
    }

    /**
     * Renders nothing. Angular calls it after the initializers, so it isn't reached if one of them
     * fails.
     */
    ngDoBootstrap(app: ApplicationRef): void {
      application = app;
    }
  }
  return AppModule;
}

it('starts with its texts and toggles, and returns its APIs', async () => {
  const feature = createMicroFrontendModule(manifest, talksModule());
  const { apis } = await feature.bootstrap(props, { toggles: { 'talks.take-seat': true } });
  expect(Object.keys(apis)).toEqual(['talks']);
  const api = apis['talks'] as Record<string, () => unknown>;
  expect(api['title']()).toBe('Talks');

  // The first value comes with the subscription, the second from an update with an equal record,
  // which isn't filtered out. The empty record replaces the previous one as a whole, so the toggle
  // is off again: true, true, false.
  const seen: unknown[] = [];
  (api['canTakeSeat']() as ReturnType<FeatureTogglingService['isFeatureEnabled']>).subscribe((on) => seen.push(on));
  feature.updateProps({ toggles: { 'talks.take-seat': true } });
  feature.updateProps({});
  expect(seen).toEqual([true, true, false]);
});

it('opens its page when the container has set its address, and navigates to other pages outside its zone', async () => {
  // The promise calls its executor at once, so this is set before `bootstrap` starts.
  let giveAPlace!: () => void;
  Object.assign(props.routingApi!, { ready: new Promise<void>((resolve) => (giveAPlace = resolve)) });
  // The zone can only be checked during the call, so the expectation is inside the mock.
  const navigateToId = vi.fn(() => expect(NgZone.isInAngularZone()).toBe(false));
  const feature = createMicroFrontendModule(manifest, talksModule());
  const { apis } = await feature.bootstrap({ ...props, navigateToId }, {});
  const router = application!.injector.get(Router);
  // `bootstrap` has resolved although the container has not set an address yet: it must not wait
  // for `ready`.
  expect(router.url).toBe('/');
  giveAPlace();
  await vi.waitFor(() => expect(router.url).toBe('/first-home'));

  (apis['talks'] as Record<string, () => unknown>)['leave']();
  expect(navigateToId).toHaveBeenCalledWith('for-you', { from: 'talks' });
});

it('fails without its texts, can be started again, and can use the Danish texts instead', async () => {
  delete texts['en'];
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  const feature = createMicroFrontendModule(manifest, talksModule());
  await expect(feature.bootstrap(props, {})).rejects.toMatchObject({ status: 404 });
  // Starts the same `feature` again, so a failed start must leave nothing behind that blocks the
  // next one.
  texts['en'] = { title: 'Talks' };
  await feature.bootstrap(props, {});
  // The next start overwrites `application`, and `afterEach` would then destroy only the newer
  // one.
  application!.destroy();

  delete texts['en'];
  // The Danish texts are still there from `beforeEach`, and only the English ones are missing.
  const withFallback = talksModule(appModuleProviders(manifest, { danishFallback: true }));
  const { apis } = await createMicroFrontendModule(manifest, withFallback).bootstrap(props, {});
  expect((apis['talks'] as Record<string, () => unknown>)['title']()).toBe('Foredrag');
});

it('throws if there is no container, unless it is standalone', async () => {
  delete props.routingApi;
  vi.spyOn(console, 'error').mockReturnValue();
  // Without `routingApi` there is no `ready` to wait for, so `bootstrap` starts no navigation and
  // the address stays "/".
  const start = async (more: object) => {
    await createMicroFrontendModule(manifest, talksModule()).bootstrap({ ...props, ...more }, {});
    return application!.injector.get(Router).url;
  };
  await expect(start({})).rejects.toThrow('Cannot create micro frontend location strategy without routing API');
  application?.destroy();
  expect(await start({ standalone: true })).toBe('/');
});

// Both rows send the same request for "cvx/talks/{id}" with the id "a/b". The first expects the
// address after the interceptor has added the origin, the second the pattern that the container's
// handler receives.
it.each([
  [
    "its own chain over the container's interceptors",
    appModuleProviders,
    'https://gateway.example/cvx/talks/a%2Fb',
    true,
  ],
  ["the container's complete handler up to major 37", appModuleProviders35, 'cvx/talks/:id', false],
])('sends requests through %s', async (_, providers, expected, hasOverride) => {
  Object.assign(props, {
    httpInterceptors: [
      (request: RequestDescriptor, next: RequestHandler) => next({ ...request, origin: 'https://gateway.example' }),
    ],
    // This and the handler below answer with what they were given, so the answer shows which of
    // the two was used.
    fetchStrategy: async (address: string) => Response.json(address),
    httpHandler: async ({ pathPattern }: RequestDescriptor) => Response.json(pathPattern),
  });
  const feature = createMicroFrontendModule(manifest, talksModule(providers(manifest)));
  const { apis } = await feature.bootstrap(props, {});
  expect(await (apis['talks'] as Record<string, () => unknown>)['load']()).toBe(expected);
  // The `null` makes a missing provider a result instead of an error.
  expect(!!application!.injector.get(BackButtonOverride, null)).toBe(hasOverride);
});

it('can embed files of the app itself', async () => {
  // Angular treats `data` of an `object` as a resource address and by default throws for a plain
  // string. This one is relative and stays on the page's origin, so it has to pass unchanged.
  @Component({ template: '<object [data]="address">Hjælp</object>', changeDetection: ChangeDetectionStrategy.OnPush })
  class HelpPage {
    protected readonly address = 'assets/help.html';
  }
  await createMicroFrontendModule(manifest, talksModule()).bootstrap(props, {});
  // Uses the application's injector, and with it the application's sanitizer.
  const page = createComponent(HelpPage, { environmentInjector: application!.injector });
  // The component isn't attached to the application, so its binding is only evaluated by this
  // call.
  page.changeDetectorRef.detectChanges();
  expect((page.location.nativeElement as HTMLElement).innerHTML).toContain('data="assets/help.html"');
});

it('in mock mode uses its own answers, from the first request on', async () => {
  const mock = new NativeMockFetchStrategy({ log: () => undefined });
  // Matches every address of the gateway, also the one that the application answers itself. The
  // application's handler has to win.
  mock.use(http.get('https://gateway.example/*', () => Response.json("the container's answer")));
  const mockApi = { use: (...handlers: MockHandler[]) => mock.use(...handlers), rest: http } as unknown as MockApi;
  Object.assign(props, {
    baseUrl: 'https://gateway.example/',
    mockEnabled: true,
    mockApi,
    fetchStrategy: (address: string, options: RequestInit) => mock.fetch(address, options),
  });
  const mockHandlers: MockHandlers = ({ baseUrl, mockApi: { rest } }) => [
    rest.get(`${baseUrl}cvx/talks`, () => Response.json('talks')),
  ];
  let first: Promise<unknown> | undefined;
  // Runs as an initializer, while the handlers arrive only after 20 ms. The request has to wait
  // for them, otherwise it would get the container's answer.
  const load = () => (first = firstValueFrom(inject(ParameterizedBffClient).get(`${props.baseUrl}cvx/talks`)));
  const providers = [
    appModuleProviders(manifest),
    [
      provideMockHandlers(() => new Promise((resolve) => setTimeout(() => resolve({ mockHandlers }), 20))),
      provideEnvironmentInitializer(load),
    ],
  ];
  await createMicroFrontendModule(manifest, talksModule(providers)).bootstrap(props, {});
  expect(await first).toBe('talks');
});
