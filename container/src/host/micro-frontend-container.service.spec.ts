/*
 * Starts feature applications through the container's API lookup and checks order, sharing, zones
 * and failures. setUp turns short manifests into applications whose loader, props and telemetry
 * are fakes, while the container service and the API strategies are real. A call to getApi leads
 * to load, then to bootstrap, which notes the application's name in started and returns its API.
 * Tests change the behaviour of load before the first getApi, since that call sets off the start.
 */
import { NgZone, provideZoneChangeDetection } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { ApiIdentifier, CONSOLE_TOKEN, isNotLoaded } from '@tx-q7700/corvelle-sdk';
import type { MicroFrontendManifest, StaticProps } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { PagePlaces } from '@tx-q7700/kit';
import { BehaviorSubject, of } from 'rxjs';
import { expect, onTestFinished, test, vi } from 'vitest';
import { ContainerTelemetryStrategy } from '../core/contract';
import { ContainerApiAcquisitionStrategy } from './apis/container-api-acquisition.strategy';
import { ContainerApiRegistrationStrategy } from './apis/container-api-registration.strategy';
import { APP_CONFIG } from './contract';
import { MicroFrontendContainerService } from './micro-frontend-container.service';
import { MicroFrontendLoaderService } from './micro-frontend-loader.service';
import { MicroFrontendManifestService } from './micro-frontend-manifest.service';
import { MicroFrontendPropsService } from './micro-frontend-props.service';

interface Greeting {
  greet(): string;
}
const api = (id: string) => new ApiIdentifier<Greeting>(id);
/**
 * onlyForApps limits the requirement to containers with one of these ids; the container in these
 * tests has the id "cvx-private".
 */
const eager = (id: string, onlyForApps?: string[]) => ({ id, eager: true, onlyForApps });

/** Creates applications, each with one API under its own name. */
function setUp(...applications: Omit<MicroFrontendManifest, 'apis'>[]) {
  // The API's id is the application's name, so asking for api('a') starts application a.
  const manifests = new Map(applications.map((one) => [one.name, { ...one, apis: [{ id: one.name }] }]));
  const dynamicProps = new BehaviorSubject<object>({ toggles: {} });
  const updateProps = vi.fn();
  const trackError = vi.fn();
  const console = { error: vi.fn(), warn: vi.fn() };
  const started: string[] = [];
  const given: Record<string, StaticProps> = {};
  const load = vi.fn(async ({ name }: Pick<MicroFrontendManifest, 'name'>) => ({
    async bootstrap(props: StaticProps) {
      // Keeps the props each application receives, so that tests can use them from the
      // application's side.
      given[name] = props;
      // Gives way once before the name is noted, so that applications started at the same time
      // could overtake each other if the container didn't wait for them.
      await Promise.resolve();
      started.push(name);
      // Tells the zone at the time of the call, not at the time of the start.
      return { apis: { [name]: { greet: () => (NgZone.isInAngularZone() ? 'inside' : 'outside') } } };
    },
    updateProps,
  }));
  TestBed.configureTestingModule({
    providers: [
      provideZoneChangeDetection(),
      provideRouter([]),
      { provide: APP_CONFIG, useValue: { id: 'cvx-private' } },
      { provide: CONSOLE_TOKEN, useValue: console },
      { provide: ContainerTelemetryStrategy, useValue: { trackError } },
      { provide: PagePlaces, useValue: {} },
      { provide: MicroFrontendLoaderService, useValue: { loadMicroFrontend: load } },
      { provide: MicroFrontendManifestService, useValue: { getManifests: () => of(manifests) } },
      {
        provide: MicroFrontendPropsService,
        useValue: { getStaticProps: async (_: unknown, own: object) => own, dynamicProps },
      },
    ],
  });
  const apis = TestBed.inject(ContainerApiAcquisitionStrategy);
  return { apis, console, dynamicProps, given, load, started, trackError, updateProps };
}

test('starts an application only once if several callers need it at the same time', async () => {
  const { apis, load } = setUp({ name: 'a', elements: [{ name: 'a-card' }] });
  // The synchronous lookup doesn't start anything. It throws until the application is running, and
  // afterwards returns the same object as getApi.
  expect(() => apis.getApiSync(api('a'))).toThrow('API not available: a');
  // Two callers need the API and one needs an element of the same application; all three must end
  // up with a single load.
  const [greeting] = await Promise.all([
    apis.getApi(api('a')),
    apis.getApi(api('a')),
    TestBed.inject(MicroFrontendContainerService).onElementInit('a-card'),
  ]);
  expect(load).toHaveBeenCalledOnce();
  expect(apis.getApiSync(api('a'))).toBe(greeting);
  // The call comes from inside Angular's zone, yet the application's code runs outside it.
  expect(TestBed.inject(NgZone).run(() => greeting.greet())).toBe('outside');
  await expect(apis.getApi(api('unknown'))).rejects.toThrow('API not available: unknown');
});

test('names an element that no application defines', async () => {
  const { console } = setUp({ name: 'a', elements: [{ name: 'a-card' }] });
  const message = 'No feature application defines the element a-crad';
  await expect(TestBed.inject(MicroFrontendContainerService).onElementInit('a-crad')).rejects.toThrow(message);
  expect(console.warn).toHaveBeenCalledExactlyOnceWith(message);
});

test('reports elements that are in the manifest but not defined', async () => {
  const { apis, console } = setUp({ name: 'a', elements: [{ name: 'a-card' }] });
  // Nothing registers a-card as a custom element, so the mismatch is reported, but the start still
  // succeeds.
  await apis.getApi(api('a'));
  expect(console.error).toHaveBeenCalledExactlyOnceWith('a names in its manifest what it does not define: a-card');
});

test("applications get APIs that run in the container's zone", async () => {
  const { apis, given } = setUp({ name: 'a' });
  // The reverse direction: the container gets its own object back unchanged, while an application
  // gets a version that enters the zone, even when called from outside as here.
  const own = { greet: () => (NgZone.isInAngularZone() ? 'inside' : 'outside') };
  TestBed.inject(ContainerApiRegistrationStrategy).registerApi(api('own'), own);
  expect(apis.getApiSync(api('own'))).toBe(own);
  await apis.getApi(api('a'));
  expect((await given['a'].acquireApi.getApi(api('own'))).greet()).toBe('inside');
  expect(() => given['a'].acquireApi.getApiSync(api('b'))).toThrow('API not available: b');
});

test('reports a failed start, and tries again at the next call', async () => {
  const { apis, console, load, trackError } = setUp({ name: 'a' });
  // Only the first load fails. If the container kept the rejected promise, the second getApi would
  // fail too.
  load.mockRejectedValueOnce(new Error('offline'));
  // The caller gets an error that isNotLoaded recognises, whereas telemetry and the console
  // receive the original one.
  await expect(apis.getApi(api('a'))).rejects.toSatisfy(isNotLoaded);
  expect(trackError).toHaveBeenCalledWith(new Error('offline'), { microFrontend: 'a' });
  expect(console.error).toHaveBeenCalledWith('a could not start', new Error('offline'));
  await expect(apis.getApi(api('a'))).resolves.toBeDefined();
});

test('starts eager APIs first, except circular and failing ones', async () => {
  // a needs b, b needs c, and c needs a again. c can't wait for a, which is already waiting for
  // it, so c finishes first, then b, then a. d is required only in another container, so it isn't
  // started, and the failure of broken doesn't stop a.
  const { apis, load, started } = setUp(
    { name: 'a', requiredApis: [eager('b'), eager('broken'), eager('d', ['another-app'])] },
    { name: 'b', requiredApis: [eager('c')] },
    { name: 'c', requiredApis: [eager('a')] },
    { name: 'd' },
    { name: 'broken' },
  );
  // Taken before the mock is replaced, because the new implementation passes the other
  // applications on to it.
  const loadAny = load.getMockImplementation()!;
  load.mockImplementation((manifest) => (manifest.name === 'broken' ? Promise.reject(new Error()) : loadAny(manifest)));
  // Asking for all three at once would never finish if each waited for the next one in the circle.
  await Promise.all([apis.getApi(api('a')), apis.getApi(api('b')), apis.getApi(api('c'))]);
  expect(started).toEqual(['c', 'b', 'a']);
});

test("starts after a timeout if an eager API doesn't load", async () => {
  // Must come before getApi, so that the timeout is set on the fake clock.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { apis, load } = setUp({ name: 'a', requiredApis: [eager('silent')] }, { name: 'silent' });
  const loadAny = load.getMockImplementation()!;
  load.mockImplementation((manifest) => (manifest.name === 'silent' ? new Promise(() => {}) : loadAny(manifest)));
  const greeting = apis.getApi(api('a'));
  // The load of silent never settles, so only the passing of 5000 ms lets a start. The async
  // variant also lets promise callbacks run between timers.
  await vi.advanceTimersByTimeAsync(5000);
  await expect(greeting).resolves.toBeDefined();
});

test('passes on changes that came while the application was starting', async () => {
  const { apis, dynamicProps, load, updateProps } = setUp({ name: 'a' });
  const changed = { toggles: { x: true } };
  // The change arrives after the props were handed over but before the application can receive
  // updates.
  const bootstrap = async () => {
    dynamicProps.next(changed);
    return { apis: { a: { greet: () => 'outside' as const } } };
  };
  load.mockResolvedValueOnce({ bootstrap, updateProps });
  await apis.getApi(api('a'));
  // Comparing the whole list of calls shows that the change is delivered exactly once, and that
  // the initial value isn't sent as an update.
  expect(updateProps.mock.calls).toEqual([[changed]]);
});
