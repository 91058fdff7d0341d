/*
 * Checks which way of sending FetchStrategyService chooses for an environment and a platform, and
 * how requests and answers pass through it. makeService sets up a simulated window and native
 * client from mocks that the tests share, and beforeEach resets them. In mock mode the tests hold
 * back handlers, the worker's start or its messages, and check that a request waits for them.
 */
import { TestBed } from '@angular/core/testing';
import { http } from 'msw';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CONSOLE_TOKEN, ENVIRONMENT_ID, type EnvironmentId, NATIVE_BRIDGE_TOKEN, WINDOW_TOKEN } from '../tokens/tokens';
import { FetchStrategyService, MOCK_LIBRARY, NATIVE_HTTP_TOKEN } from './index';

const ADDRESS = 'https://gateway.example/cvx/notes';
/** Node's own `Blob`: its `Response` doesn't accept that of the simulated document. */
const blob = (text: string) => new Response(text).blob();
const sendRequest = vi.fn();
const worker = { start: vi.fn(), use: vi.fn() };
const log = vi.fn();
const warn = vi.fn();
const windowFetch = vi.fn();

/**
 * The service chooses and starts its strategy while it is injected. A test must therefore prepare
 * `worker.start` before it calls this.
 */
function makeService(
  environmentId: EnvironmentId,
  { isPhone = false, hasServiceWorkers = true, serviceWorker = {} } = {},
) {
  // The service looks for `serviceWorker` with `in`, so the key must be absent from `navigator`. A
  // key with the value undefined would still count as support.
  const window = {
    document,
    console: { warn },
    fetch: windowFetch,
    navigator: hasServiceWorkers ? { serviceWorker } : {},
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ENVIRONMENT_ID, useValue: environmentId },
      { provide: NATIVE_BRIDGE_TOKEN, useValue: { isNativePlatform: () => isPhone } },
      { provide: NATIVE_HTTP_TOKEN, useValue: { sendRequest } },
      { provide: WINDOW_TOKEN, useValue: window },
      { provide: CONSOLE_TOKEN, useValue: { log } },
      environmentId === 'mock' ? { provide: MOCK_LIBRARY, useValue: { http, setupWorker: () => worker } } : [],
    ],
  });
  return TestBed.inject(FetchStrategyService);
}

beforeEach(() => {
  for (const mock of [sendRequest, worker.start, worker.use, log, warn]) mock.mockReset();
  // A body can be read only once, so each test gets a new Response.
  windowFetch.mockReset().mockResolvedValue(new Response('from the network'));
});

it("uses the browser's fetch", async () => {
  const service = makeService('production');
  expect(await (await service.fetch(ADDRESS, { method: 'PUT' })).text()).toBe('from the network');
  expect(windowFetch).toHaveBeenCalledWith(ADDRESS, { method: 'PUT' });
  expect(service.getMockApi()).toBeUndefined();
});

describe('on a phone', () => {
  const json = { 'Content-Type': 'application/json' };
  // Each row holds the method, the caller's headers and body, then the headers and body that the
  // native client gets. With neither a content type nor a body, JSON is declared. The PATCH keeps
  // its header in small letters because the caller set it.
  it.each([
    ['GET', { 'accept-language': 'da' }, undefined, { 'Accept-Language': 'da', ...json }, undefined],
    ['POST', {}, undefined, json, ''],
    ['PATCH', json, '{"å":1}', { 'content-type': 'application/json' }, '{"å":1}'],
  ])('sends a %s by the native client', async (method, headers, body, sentHeaders, sentBody) => {
    sendRequest.mockResolvedValue({ status: 200, headers: {}, data: await blob('svar') });
    const answer = await makeService('production', { isPhone: true }).fetch(ADDRESS, { method, headers, body });
    expect(await answer.text()).toBe('svar');
    const [address, request] = sendRequest.mock.calls[0];
    expect(address).toBe(ADDRESS);
    expect(request).toMatchObject({ method: method.toLowerCase(), headers: sentHeaders, responseType: 'blob' });
    // An empty ArrayBuffer is truthy, so the POST without a body decodes to '', while the GET has
    // no data at all and stays undefined.
    expect(request.data && new TextDecoder().decode(request.data)).toBe(sentBody);
    expect(request.serializer).toBe(sentBody === undefined ? undefined : 'raw');
  });

  it('returns a refusal as an answer, and throws if the connection is lost', async () => {
    const service = makeService('production', { isPhone: true });
    // A status of 100 or more makes a rejection an answer: 401 becomes a Response whose body comes
    // from `error`, because `data` is missing. The -1 further down is below that limit, so the
    // same object must reach the caller.
    sendRequest.mockRejectedValueOnce({ status: 401, headers: { 'x-a': 'b' }, error: await blob('{"messageId":"a"}') });
    const refusal = await service.fetch(ADDRESS);
    expect([refusal.status, refusal.headers.get('x-a'), await refusal.json()]).toEqual([401, 'b', { messageId: 'a' }]);

    const lost = { status: -1, error: 'No connection' };
    sendRequest.mockRejectedValueOnce(lost);
    await expect(service.fetch(ADDRESS)).rejects.toBe(lost);
  });

  it('accepts an answer without content', async () => {
    // The Response constructor throws if status 204 comes with a body, even an empty Blob, so the
    // strategy must pass null instead.
    sendRequest.mockResolvedValue({ status: 204, headers: {}, data: await blob('') });
    expect((await makeService('production', { isPhone: true }).fetch(ADDRESS)).body).toBeNull();
  });
});

it.each([
  ['a phone', { isPhone: true }],
  ['a browser without service workers', { hasServiceWorkers: false }],
])('in mock mode %s answers requests inside the page, after the first handlers are registered', async (_, platform) => {
  const service = makeService('mock', platform);
  const { rest, use } = service.getMockApi()!;
  const answer = service.fetch(ADDRESS, { method: 'POST', body: 'Hej' });
  const isAnswered = vi.fn();
  void answer.then(isAnswered);
  await new Promise((resolve) => setTimeout(resolve));
  expect(isAnswered).not.toHaveBeenCalled();

  // Both calls of `use` finish before the waiting request goes on, so it sees all three handlers.
  // The later call wins over 'first', and its first match wins over 'too late', hence 201.
  use(rest.post('https://gateway.example/cvx/:what', () => new Response('first')));
  use(
    rest.post('https://gateway.example/cvx/:what', async ({ request, params }) =>
      Response.json([params['what'], await request.text()], { status: 201 }),
    ),
    rest.post(ADDRESS, () => new Response('too late')),
  );
  expect((await answer).status).toBe(201);
  expect(await (await answer).json()).toEqual(['notes', 'Hej']);
  expect(log).toHaveBeenCalledWith(`[MOCK] Returned mock response for ${ADDRESS}`);

  // The handlers take only POST, so this GET matches none and gets an empty answer with status 200
  // instead of going to the network.
  const unknown = await service.fetch(`${ADDRESS}/unknown`);
  expect([unknown.status, await unknown.text()]).toEqual([200, '']);
  expect(windowFetch).not.toHaveBeenCalled();
});

it('in mock mode a browser waits for its service worker and the first handlers', async () => {
  let hasStarted!: () => void;
  worker.start.mockReturnValue(new Promise<void>((resolve) => (hasStarted = resolve)));
  const service = makeService('mock');
  const { serviceWorker, onUnhandledRequest } = worker.start.mock.calls[0][0];
  expect(serviceWorker.url).toBe('/mockServiceWorker.js');

  const answer = service.fetch(new URL(ADDRESS));
  // A call without handlers also ends the wait for them, which leaves only the worker's start
  // outstanding.
  service.getMockApi()!.use();
  await new Promise((resolve) => setTimeout(resolve));
  expect(windowFetch).not.toHaveBeenCalled();
  hasStarted();
  await answer;
  expect(windowFetch).toHaveBeenCalledWith(ADDRESS, undefined);

  // A file below the page's own address causes no warning, so the list holds only the request to
  // the gateway.
  onUnhandledRequest(new Request(new URL('assets/da.json', document.baseURI)));
  onUnhandledRequest(new Request(ADDRESS));
  expect(warn.mock.calls).toEqual([['Found an unhandled %s request to %s', 'GET', ADDRESS]]);
});

it('activates the service worker before each request, because the browser may have restarted it', async () => {
  const serviceWorker = Object.assign(new EventTarget(), { controller: { postMessage: vi.fn() } });
  const service = makeService('mock', { serviceWorker });
  service.getMockApi()!.use();
  const answer = service.fetch(ADDRESS);
  await vi.waitFor(() => expect(serviceWorker.controller.postMessage).toHaveBeenCalledWith('MOCK_ACTIVATE'));
  // Another message from the worker must not release the request; it goes on after
  // MOCKING_ENABLED.
  serviceWorker.dispatchEvent(new MessageEvent('message', { data: { type: 'KEEPALIVE_RESPONSE' } }));
  await new Promise((resolve) => setTimeout(resolve));
  expect(windowFetch).not.toHaveBeenCalled();
  serviceWorker.dispatchEvent(new MessageEvent('message', { data: { type: 'MOCKING_ENABLED' } }));
  await answer;
  expect(windowFetch).toHaveBeenCalledOnce();
});
