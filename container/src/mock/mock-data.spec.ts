/*
 * Checks how mock data become answers, from the lookup up to whole HTTP requests. The first tests
 * call findMockAnswer directly with services built from small data sets, so no Angular module or
 * timer is involved and a delay is only a number in the result. The later tests register one
 * service with InMemoryMockService and reach it in two ways: through HttpClient with
 * MockDataModule, and through the msw handler for feature applications. The mock user is shared
 * state in sessionStorage, which the finder reads at lookup.
 */
import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { getResponse } from 'msw';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { type MockData, type MockRequestInfo, mockState } from './contract';
import { createGatewayHandler } from './gateway-handler';
import { InMemoryMockService } from './in-memory-mock.service';
import { MockDataEntityFinderService } from './mock-data-entity-finder.service';
import { MockDataModule } from './mock-data.module';
import { findMockAnswer, MockDataService } from './mock-data.service';

/**
 * The finder gets a function instead of a user id, so a test can choose the user after this shared
 * finder has been made.
 */
const finder = new MockDataEntityFinderService(() => sessionStorage.getItem('selectedMockUserId'));
const service = (data: MockData) => new MockDataService(finder, data);
/**
 * The address stands both in `url` and in `req.url`, and the method is in lower case because
 * findMockAnswer converts it itself. The default `session` is a new object at each call, so two
 * requests made here never share a session by accident.
 */
const request = (path: string, method = 'get', session = {}): MockRequestInfo => {
  const url = `https://bank.example/${path}`;
  return { url, method, query: new Map(), req: { url }, session };
};

/**
 * One entity has plain answers, the other mixes `create` with a plain body. Both leave out some
 * fields on purpose, so that the table below shows where each missing value comes from.
 */
const cards = service({
  GET: [
    {
      urlPatternRegEx: 'cards$',
      defaultResponse: { body: ['Mastercard'], delayInMs: 4000 },
      specificResponses: [
        { userid: 'Fails', response: { status: 500, body: 'Internal server error' } },
        { userid: 'Slow', response: { delayInMs: 9000 } },
      ],
    },
    {
      urlPatternRegEx: /limit\?card=1/,
      defaultResponse: { create: () => ({ body: 'created' }), body: 'static' },
      specificResponses: [
        { userid: 'Fails', response: { body: 'own body' } },
        { userid: 'Slow', response: { create: () => ({ status: 202 }) } },
      ],
    },
  ],
});

// A specific answer is laid over the default one. "Fails" at cards brings its own status and body
// but keeps the delay of 4000, and "Slow" changes only the delay. At the limit address a created
// body would win over a plain one, so "own body" shows that the default `create` doesn't run for a
// user with his own answer. The `create` of "Slow" returns only the status 202, so the body falls
// back to "static". Without any delay in the data the result is 750.
it.each([
  [null, 'cards', { status: 200, body: ['Mastercard'], delayInMs: 4000 }],
  ['Nobody known here', 'cards', { status: 200, body: ['Mastercard'], delayInMs: 4000 }],
  ['Fails', 'cards', { status: 500, body: 'Internal server error', delayInMs: 4000 }],
  ['Slow', 'cards', { status: 200, body: ['Mastercard'], delayInMs: 9000 }],
  [null, 'limit?card=1', { status: 200, body: 'created', delayInMs: 750 }],
  ['Fails', 'limit?card=1', { status: 200, body: 'own body', delayInMs: 750 }],
  ['Slow', 'limit?card=1', { status: 202, body: 'static', delayInMs: 750 }],
])('answers for the mock user %s at %s', (userid, path, answer) => {
  // A null user stands for a tab where nobody has been chosen, so nothing is stored.
  if (userid) sessionStorage.setItem('selectedMockUserId', userid);
  expect(findMockAnswer([cards], request(path))).toEqual({ ...answer, headers: {} });
});

// The pattern `cards$` must match at the end of the address, query included, so `cards?page=2` is
// unknown. The data have only GET answers, so PUT and OPTIONS find nothing either.
it('has no answer for a different query or method', () => {
  for (const unknown of [request('cards?page=2'), request('cards', 'put'), request('cards', 'options')])
    expect(findMockAnswer([cards], unknown)).toBeNull();
});

// Order decides between services, because findMockAnswer stops at the first answer. Within one
// service there is no such order: two matching entities are an error in the data, and the lookup
// throws with the address.
it('uses the first answer of several services, but throws if one service has two', () => {
  const [first, second] = ['first', 'second'].map((body) => ({ urlPatternRegEx: 'cards', defaultResponse: { body } }));
  expect(findMockAnswer([service({ GET: [first] }), service({ GET: [second] })], request('cards'))?.body).toBe('first');
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => findMockAnswer([service({ GET: [first, second] })], request('cards'))).toThrow(
    'ERROR! Duplicate mockdataentities found: https://bank.example/cards',
  );
});

it('answers HEAD like GET, without the body', () => {
  expect(findMockAnswer([cards], request('cards', 'head'))).toMatchObject({ status: 200, body: null });
});

it('has separate state for each session, and returns copies of it', () => {
  const names = mockState(() => ['Mastercard']);
  const data = service({
    GET: [{ urlPatternRegEx: 'names', defaultResponse: { create: (info) => ({ body: names(info) }) } }],
  });
  // Both requests have the same address and differ only in their session objects, which are what
  // `mockState` keeps the lists apart by.
  const [mine, yours] = [request('names'), request('names')];
  names(mine).push('Visa');
  // The answer's body is a JSON copy, so this push must not reach the list in the session. The
  // push through `names(mine)` above changes the list itself and has to show up in the next
  // answer.
  (findMockAnswer([data], mine)?.body as string[]).push('only in the copy');
  expect(findMockAnswer([data], mine)?.body).toEqual(['Mastercard', 'Visa']);
  expect(findMockAnswer([data], yours)?.body).toEqual(['Mastercard']);
});

describe('requests by HTTP', () => {
  const refusal = { messageId: 'tmq.error.fatal', status: 409 };
  // This runs while the tests are being collected, so the service is registered once, before the
  // first request of either group below.
  InMemoryMockService.registerMockDataService(
    'mock-data.spec',
    service({
      GET: [
        { urlPatternRegEx: 'spec/known$', defaultResponse: { body: { name: 'Karla' }, headers: { 'x-page': '1' } } },
      ],
      POST: [{ urlPatternRegEx: 'spec/known$', defaultResponse: { body: refusal, status: 409, delayInMs: 2000 } }],
      DELETE: [{ urlPatternRegEx: 'spec/known$', defaultResponse: { body: '', status: 204 } }],
    }),
  );
  let warn: ReturnType<typeof vi.spyOn>;
  beforeEach(() => {
    warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  });

  describe('of the container', () => {
    let http: HttpClient;
    beforeEach(() => {
      // The fake clock must be in place before a request starts its delay, or the tests would have
      // to wait in real time.
      vi.useFakeTimers();
      TestBed.configureTestingModule({ imports: [MockDataModule.forRoot()] });
      http = TestBed.inject(HttpClient);
    });

    it('get their answer after the delay', async () => {
      const answer = vi.fn();
      http.get('https://bank.example/spec/known', { observe: 'response' }).subscribe(answer);
      // The data give no delay for GET, so the default of 750 ms applies: nothing after 749, the
      // answer one millisecond later.
      await vi.advanceTimersByTimeAsync(749);
      expect(answer).not.toHaveBeenCalled();
      await vi.advanceTimersByTimeAsync(1);
      expect(answer.mock.lastCall?.[0]).toMatchObject({ status: 200, body: { name: 'Karla' } });
      expect(answer.mock.lastCall?.[0].headers.get('x-page')).toBe('1');
    });

    it('fail like requests to the gateway, also after the delay', async () => {
      const failure = vi.fn();
      http.post('https://bank.example/spec/known', {}).subscribe({ error: failure });
      // The POST answer has its own delay of 2000 ms. A status of 409 must reach the error
      // callback, not the success one, and no earlier than a normal answer would.
      await vi.advanceTimersByTimeAsync(1999);
      expect(failure).not.toHaveBeenCalled();
      await vi.advanceTimersByTimeAsync(1);
      expect(failure.mock.lastCall?.[0]).toMatchObject({ name: 'HttpErrorResponse', status: 409, error: refusal });
    });

    it("without a mock answer are sent to the network, with a warning unless they are for the app's own files", async () => {
      // HttpClient hands unmatched requests to XMLHttpRequest. The stub counts them and keeps them
      // from leaving the test.
      const send = vi.spyOn(XMLHttpRequest.prototype, 'send').mockImplementation(() => {});
      http.put('https://bank.example/spec/unknown?page=1', {}).subscribe();
      http.get('micro-frontends/manifests.json').subscribe();
      await vi.advanceTimersByTimeAsync(0);
      expect(send).toHaveBeenCalledTimes(2);
      // Both requests were sent, but only the one to the bank's address is worth a warning. The
      // relative address belongs to the app's own files.
      expect(warn).toHaveBeenCalledExactlyOnceWith(
        '[mock-data] no mock found for url: https://bank.example/spec/unknown?page=1 (PUT)',
      );
    });
  });

  it("of feature applications get answers only at the gateways' addresses", async () => {
    const handlers = [createGatewayHandler(['https://bank.example/spec/', 'https://pi.example/'])];
    const ask = (url: string, method = 'GET') => getResponse(handlers, new Request(url, { method }));
    const known = await ask('https://bank.example/spec/known');
    expect([known?.status, known?.headers.get('x-page'), await known?.json()]).toEqual([200, '1', { name: 'Karla' }]);
    expect((await ask('https://bank.example/spec/known', 'DELETE'))?.status).toBe(204);
    expect(await ask('https://pi.example/unknown')).toBeUndefined();
    expect(warn).toHaveBeenCalledOnce();
    // This address has a path that the mock data know, but its host is not in the handler's list.
    // It is passed over without a second warning, unlike the unknown address at a gateway just
    // before.
    expect(await ask('https://elsewhere.example/spec/known')).toBeUndefined();
    expect(warn).toHaveBeenCalledOnce();
  });
});
