/*
 * Sends requests through the real client, handler chain and fetch handler into a mocked `fetch`,
 * and checks what arrives there and what comes back to the caller. `toGateway` sits between client
 * and `fetch` and keeps the last request in `descriptor`, so a test can compare what the client
 * built with the address that was sent. The mock and the chain are set up again before each test.
 * `descriptor` is not cleared, so it says something only after a request in the same test.
 */
import { HttpClient, HttpErrorResponse, HttpHeaders } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, type Observable } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { majors, SDK_DIFFERENCES } from '../majors/differences';
import {
  createFetchHandler,
  createHandlerChain,
  HTTP_HANDLER,
  HttpFetchBackend,
  ParameterizedBffClient,
  type RequestDescriptor,
  type RequestInterceptor,
} from './index';

const GATEWAY = 'https://gateway.example/bank/';
const fetch = vi.fn<(address: string | URL, options?: RequestInit) => Promise<Response>>();
let descriptor: RequestDescriptor;
/**
 * The request is spread after the default, so its own origin wins over `GATEWAY`. A key `origin`
 * with the value undefined would win too, so the client must leave the key out.
 */
const toGateway: RequestInterceptor = (request, next) => {
  descriptor = request;
  return next({ origin: GATEWAY, ...request });
};
let gateway: ParameterizedBffClient;

/**
 * Turns the expected failure into a result. Both callbacks belong to one `then`, so the second
 * doesn't catch `expect.fail` and an unexpected answer fails the test.
 */
const failureOf = (answer: Observable<unknown>) =>
  firstValueFrom(answer).then(
    () => expect.fail('was answered'),
    (error: HttpErrorResponse) => error,
  );

beforeEach(() => {
  // The reset also removes answers that an earlier test has set, so the default is set again. Each
  // call makes a new `Response`, because a body can be read only once.
  fetch.mockReset().mockImplementation(async () => Response.json({ done: true }));
  const handler = createHandlerChain([toGateway], createFetchHandler(fetch));
  TestBed.configureTestingModule({ providers: [{ provide: HTTP_HANDLER, useValue: handler }] });
  gateway = TestBed.inject(ParameterizedBffClient);
});

describe('the address of a request', () => {
  // A value arrives exactly as written: "%2F" is encoded once more to "%252F" instead of passing
  // as a slash. The last value looks like placeholders and must not be filled in again.
  it.each([
    ['A1', 'A1'],
    ['a/b', 'a%2Fb'],
    ['50%', '50%25'],
    ['%2F', '%252F'],
    ['hvad?', 'hvad%3F'],
    ['Ærø å', '%C3%86r%C3%B8%20%C3%A5'],
    [':id {id} #1', '%3Aid%20%7Bid%7D%20%231'],
  ])('contains the encoded parameter "%s"', async (id, encoded) => {
    await firstValueFrom(gateway.get('/cvx/notes/{id}/lines/{line}', { pathParams: { id, line: '2' } }));
    expect(descriptor).toMatchObject({
      targetId: 'BFF',
      pathPattern: '/cvx/notes/:id/lines/:line',
      pathParams: { id, line: '2' },
    });
    // `GATEWAY` ends with a slash and the path begins with one, but the address has a single slash
    // there.
    expect(fetch.mock.calls[0][0]).toBe(`${GATEWAY}cvx/notes/${encoded}/lines/2`);
  });

  // Address parsers read "%2e" as a dot, in either case, so "%2e." means ".." and would leave the
  // folder of the notes.
  it.each(['.', '..', '%2e.', '%2E%2e'])('does not lead to another path by the parameter "%s"', async (id) => {
    const refused = /^Dots in the path/;
    expect((await failureOf(gateway.get('cvx/notes/{id}', { pathParams: { id } }))).message).toMatch(refused);
    expect((await failureOf(gateway.get(`https://other.example/${id}?a`))).message).toMatch(refused);
    // Applications of older majors have their own client.
    const older = { method: 'GET', headers: {}, pathPattern: 'cvx/notes/:id', pathParams: { id }, query: {} };
    // Calls the fetch handler without the client, so the handler must refuse the dots itself.
    await expect(createFetchHandler(fetch)({ targetId: 'BFF', ...older })).rejects.toThrow(refused);
    expect(fetch).not.toHaveBeenCalled();
  });

  it('keeps the values of the query', async () => {
    const params = { text: 'hvad? æ + b', from: 'https://a.example/?x=1', id: ['1', '2'] };
    await firstValueFrom(gateway.get('cvx/search?first=a+b', { params }));
    expect(descriptor).toMatchObject({ pathPattern: 'cvx/search', pathParams: {} });
    expect(descriptor.origin).toBeUndefined();
    const { origin, pathname, searchParams } = new URL(fetch.mock.calls[0][0]);
    expect(origin + pathname).toBe(`${GATEWAY}cvx/search`);
    // A plus in a written query means a space, so "a+b" is read as "a b". The plus in `text` is
    // data and survives only if it was encoded. The two values of `id` arrive as "1,2".
    expect(Object.fromEntries(searchParams)).toEqual({ first: 'a b', ...params, id: '1,2' });
  });

  it('can belong to another server', async () => {
    await firstValueFrom(gateway.get('https://other.example:8080/a/b?c=d'));
    // The address is split into origin, path and query. This origin has no slash at its end,
    // unlike `GATEWAY`, and the address still gets one.
    expect(descriptor).toMatchObject({ origin: 'https://other.example:8080', pathPattern: 'a/b', query: { c: 'd' } });
    expect(fetch.mock.calls[0][0]).toBe('https://other.example:8080/a/b?c=d');
  });

  it('must have a value for each parameter', async () => {
    const { message } = await failureOf(gateway.delete('cvx/notes/{id}', { pathParams: { id: '' } }));
    expect(message).toBe('Could not match path against pattern, cvx/notes/:id did not match cvx/notes/');
    // A missing value throws at the call itself, before there is a stream. An empty one, as above,
    // fails in the stream.
    expect(() => gateway.delete('cvx/notes/{id}', { pathParams: {} })).toThrow('No value for {id}');
    // With an absolute address the parameter fails although it has a value: the message shows the
    // pattern with its origin, but the filled path without it.
    const elsewhere = await failureOf(gateway.get('https://other.example/notes/{id}', { pathParams: { id: '1' } }));
    expect(elsewhere.message).toBe(
      'Could not match path against pattern, https://other.example/notes/:id did not match notes/1',
    );
    expect(fetch).not.toHaveBeenCalled();
  });
});

it('sends a body as JSON, unless the caller sets another content type', async () => {
  await firstValueFrom(gateway.post('cvx/notes', { text: 'Hej' }));
  await firstValueFrom(gateway.patch('cvx/notes', {}, { headers: { 'Content-Type': 'application/merge-patch+json' } }));
  // A null body is sent as no body and gets no content type. The two values of the header become
  // one, "1, 2".
  await firstValueFrom(gateway.post('cvx/notes', null, { headers: new HttpHeaders().append('X-A', ['1', '2']) }));
  // Spreading `Headers` gives pairs of name and value, with the names in lower case.
  const sent = fetch.mock.calls.map(([, options]) => [options?.body, ...(options?.headers as Headers)]);
  expect(sent).toEqual([
    ['{"text":"Hej"}', ['content-type', 'application/json']],
    ['{}', ['content-type', 'application/merge-patch+json']],
    [undefined, ['x-a', '1, 2']],
  ]);
});

it('calls the interceptors in their order, and passes the answer back in reverse', async () => {
  const steps: string[] = [];
  const step =
    (name: string): RequestInterceptor =>
    async (request, next) => {
      steps.push(`${name} sends`);
      const answer = await next(request);
      steps.push(`${name} answers`);
      return answer;
    };
  const end = async () => new Response();
  // An empty descriptor is enough, because neither the steps nor `end` read it.
  await createHandlerChain([step('first'), step('second')], end)({} as RequestDescriptor);
  expect(steps).toEqual(['first sends', 'second sends', 'second answers', 'first answers']);
});

it("bypasses the browser's cache only while a request for the same address has no answer", async () => {
  let answerFirst!: (answer: Response) => void;
  // The first request stays open until `answerFirst` is called. Later calls get the default answer
  // at once.
  fetch.mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)));
  const send = (address: string) => firstValueFrom(gateway.get(address));
  const first = send('cvx/notes');
  for (const address of ['cvx/notes', 'cvx/notes', 'cvx/other']) await send(address);
  answerFirst(Response.json({}));
  await first;
  await send('cvx/notes');
  const bypassed = fetch.mock.calls.map(([, options]) => options?.cache === 'no-store');
  // In the order of sending: nothing was open for the first. The second and third find it open,
  // and the answer to the second doesn't end that. "cvx/other" is another address, and the last
  // request comes after the first was answered.
  expect(bypassed).toEqual([false, true, true, false, false]);
});

describe('an error', () => {
  // A JSON body is parsed, an empty one becomes null, and one that can't be parsed stays text.
  it.each([
    ['of the gateway', 404, '{"messageId":"no-note"}', { messageId: 'no-note' }],
    ['of a login that has ended', 401, '', null],
    ['of something before the gateway', 502, '<html>', '<html>'],
  ])('%s contains the status and the body', async (_, status, body, error) => {
    fetch.mockResolvedValue(new Response(body, { status }));
    expect(await failureOf(gateway.get('cvx/notes'))).toMatchObject({ status, error });
  });

  it('without an answer has the status 0', async () => {
    const reason = new TypeError('Failed to fetch');
    fetch.mockRejectedValue(reason);
    const failure = await failureOf(gateway.get('cvx/notes'));
    expect(failure).toBeInstanceOf(HttpErrorResponse);
    expect(failure).toMatchObject({ status: 0, error: reason });
  });

  const timedOut = new DOMException('', 'TimeoutError');
  it.each([
    ['a timeout', 0, timedOut],
    ['a lost connection after the phone has frozen the app', 600_000, null],
  ])("is thrown if the gateway doesn't answer, and counts as %s", async (_, frozenMs, error) => {
    const limit = new AbortController();
    // Replaces the browser's timer with a signal that the test aborts itself, so nobody has to
    // wait for minutes.
    const setLimit = vi.spyOn(AbortSignal, 'timeout').mockReturnValue(limit.signal);
    fetch.mockReturnValue(new Promise(() => undefined));
    const failure = failureOf(gateway.post('cvx/notes', { file: 'a'.repeat(2_000_000) }));
    await vi.waitFor(() => expect(fetch).toHaveBeenCalled());
    const [[limitMs]] = setLimit.mock.calls;
    // The limit without extra time is 120,000 ms, so the two million characters must have added
    // more than 80,000 ms for the upload.
    expect(limitMs).toBeGreaterThan(200_000);
    // The clock decides how the abort counts. With 0 ms extra it is at the limit, within the 5,000
    // ms of grace, and the timeout stays the reason. With 600,000 ms it is past the grace, and the
    // error is null as after a lost connection.
    vi.setSystemTime(Date.now() + limitMs + frozenMs);
    limit.abort(timedOut);
    expect(await failure).toMatchObject({ status: 0, error });
    // The caller's error alone isn't enough: the request itself must be cancelled too.
    expect(fetch.mock.calls[0][1]?.signal?.aborted).toBe(true);
    setLimit.mockRestore();
  });

  it('while reading the answer keeps the status 200', async () => {
    // The JSON breaks off. Since the status stays 200, `isRefused` returns false for this failure:
    // the bank may have made the change.
    fetch.mockResolvedValue(new Response('{"half":'));
    expect(await failureOf(gateway.get('cvx/notes'))).toMatchObject({ status: 200, error: expect.any(SyntaxError) });
  });
});

it('accepts plain text as the answer to a change, but not an HTML page or an error', async () => {
  const answerTo = (method: 'get' | 'put', body: string, status = 200) => {
    fetch.mockResolvedValue(new Response(body, { status }));
    const answer$ = method === 'get' ? gateway.get('cvx/notes') : gateway.put('cvx/notes', {});
    // An error becomes its status, so 200 below means that an answer came but its body wasn't
    // accepted.
    return firstValueFrom(answer$).catch(({ status }: HttpErrorResponse) => status);
  };
  expect(await answerTo('put', 'OK')).toBe('OK');
  expect(await answerTo('get', 'OK')).toBe(200);
  expect(await answerTo('put', '<html>Blocked</html>')).toBe(200);
  expect(await answerTo('put', 'No', 400)).toBe(400);
  fetch.mockResolvedValue(new Response('OK', { status: 201 }));
  expect(await firstValueFrom(gateway.post('cvx/notes', {}, { observe: 'response' }))).toMatchObject({
    status: 201,
    body: 'OK',
  });
});

it('cancels the request when the caller unsubscribes', async () => {
  const seen = vi.fn();
  const subscription = gateway.get('cvx/notes').subscribe({ next: seen, error: seen });
  // Waits until the request has been sent, as there is no signal to check before.
  await vi.waitFor(() => expect(fetch).toHaveBeenCalled());
  subscription.unsubscribe();
  expect(fetch.mock.calls[0][1]?.signal?.aborted).toBe(true);
  // Gives an error caused by the cancellation a microtask in which it would show up.
  await Promise.resolve();
  expect(seen).not.toHaveBeenCalled();
});

it('returns the answer in the type that the caller asks for', async () => {
  // Uses the backend directly, without the chain or the gateway client, so the response types of
  // Angular's `HttpClient` are tested alone.
  const http = new HttpClient(new HttpFetchBackend(async () => new Response('{"a":1}', { headers: { 'X-A': 'b' } })));
  expect(await firstValueFrom(http.get('a', { responseType: 'text' }))).toBe('{"a":1}');
  // The text `{"a":1}` has seven characters of one byte each.
  expect((await firstValueFrom(http.get('a', { responseType: 'arraybuffer' }))).byteLength).toBe(7);
  const whole = await firstValueFrom(http.get('a', { observe: 'response' }));
  expect([whole.status, whole.headers.get('x-a'), whole.body]).toEqual([200, 'b', { a: 1 }]);
});

it.each([
  [39, 1],
  [38, 0],
] as const)('in major %i warns of parameters that are no whole part of the path: %i time', async (major, times) => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  // `beforeEach` has already injected from the test module, and after that it can't be configured
  // again without a reset.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: HTTP_HANDLER, useValue: createFetchHandler(fetch) },
      { provide: SDK_DIFFERENCES, useValue: majors[major] },
    ],
  });
  // The pattern begins with the parameter, so no "/" stands before it. Major 39 warns of that,
  // major 38 doesn't.
  await firstValueFrom(TestBed.inject(ParameterizedBffClient).get('{id}', { pathParams: { id: 'a' } }));
  expect(warn).toHaveBeenCalledTimes(times);
  if (times) expect(warn).toHaveBeenCalledWith('Malformed PathParams for ParameterizedBffClient:', '{id}');
});
