/*
 * Checks what the gateway services send to the bank, and how they turn its answers into values or
 * errors. The usual path is to store an answer in `FakeGateway` under its method and address, or
 * to keep one open with `hold`, then to call the service and compare the settled result and the
 * recorded requests. The key of a stored answer is therefore part of the check: a service that
 * asks for another address doesn't get that answer. The answer has to be in place before the call,
 * and a new one is set before each call that should end differently.
 */
import { TestBed } from '@angular/core/testing';
import { HttpHeaderService, isRefused } from '@tx-q7700/corvelle-sdk';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { firstValueFrom, type Observable } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { TradingAccessRepositoryService } from '../access/trading-access-repository.service';
import { type CostsInput, InvestmentPreferenceKey, type TradeRejection, type TradeRequest } from '../contract';
import { provideInvestmentTesting } from '../testing';
import * as services from './index';

/**
 * Looked up at each use, because the fake belongs to the test module of the running test and
 * doesn't exist while this module is loaded.
 */
const gateway = () => TestBed.inject(FakeGateway);

describe('requests', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: provideInvestmentTesting() }));

  test('have a version, a content type and lists as one parameter', () => {
    const headers = TestBed.inject(HttpHeaderService);
    // Without options the version falls back to 1, the content type to JSON, and there is no
    // query.
    const plain = services.buildRequestOptions(headers);
    expect(plain.headers.get('Accept')).toBe('application/vnd.corvelle-v1+json');
    expect(plain.headers.get('content-type')).toBe('application/json');
    expect([plain.params.toString(), plain.pathParams]).toEqual(['', undefined]);

    // The list becomes the single value `a,b`, `undefined` is dropped, and 0 is kept. A filter on
    // falsy values would lose `count`.
    const { headers: own, params } = services.buildRequestOptions(
      headers,
      { version: 4, queryParams: { ids: ['a', 'b'], none: undefined, count: 0 } },
      'text/csv',
    );
    expect([own.get('Accept'), own.get('content-type')]).toEqual(['application/vnd.corvelle-v4+json', 'text/csv']);
    // `getAll` tells the two ways to send a list apart: repeated parameters would give `['a',
    // 'b']` here instead of `['a,b']`.
    expect([params.getAll('ids'), params.keys()]).toEqual([['a,b'], ['ids', 'count']]);
  });

  test('that block an order fail after 30 seconds', async () => {
    // RxJS schedules its delays with `setInterval` and `Date`, so faking these is enough. It has
    // to happen before the calls, or their timers would run on the real clock.
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
    gateway().hold('GET cvx/investment/trade-setup/7/BUY');
    gateway().hold('GET cvx/investment/trade-costs');
    // `firstValueFrom` subscribes at once, so both time limits are already running when the clock
    // is moved.
    const answers = [
      firstValueFrom(TestBed.inject(services.TradeSetupService).getTradingSetup('7', 'BUY')),
      firstValueFrom(TestBed.inject(services.CostsService).getCosts({} as CostsInput)),
    ];
    vi.advanceTimersByTime(30_000);
    vi.useRealTimers();
    // `allSettled` waits for both calls, so that one rejection can't hide that the other call is
    // still open or has succeeded.
    expect((await Promise.allSettled(answers)).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  });

  test('return the setup of an order, even if the bank adds a message to it', async () => {
    const service = TestBed.inject(services.TradeSetupService);
    const address = 'GET cvx/investment/trade-setup/sec%2F1/BUY';
    const data = { securityDetails: { id: 'sec/1', type: 'share' }, custodyAccounts: [] };
    const answer = { data, message: 'Børsen er lukket' };
    // Both addresses get the same answer, so the result doesn't depend on whether the slash of the
    // id is looked up plain or as `%2F`. Each has its own `Response`, because a body can be read
    // only once.
    gateway().answers['GET cvx/investment/trade-setup/sec/1/BUY'] = Response.json(answer, { status: 409 });
    gateway().answers[address] = Response.json(answer, { status: 409 });
    // Status 409 isn't a failure here, because the answer has `data`. The caller gets the message
    // together with the data.
    expect(await firstValueFrom(service.getTradingSetup('sec/1', 'BUY'))).toMatchObject(answer);
    expect(gateway().requests[0]).toMatchObject({
      query: {},
      headers: { Accept: ['application/vnd.corvelle-v4+json'] },
    });

    // Without `data` the call fails, and the error has the fields of the body next to the status.
    // The third argument, if given, is sent as `publicId`.
    gateway().answers['GET cvx/investment/trade-setup/7/SELL'] = Response.json({ messageId: 'x' }, { status: 500 });
    const failed = firstValueFrom(service.getTradingSetup('7', 'SELL', 'custody'));
    await expect(failed).rejects.toMatchObject({ status: 500, messageId: 'x' });
    expect(gateway().requests[1].query).toEqual({ publicId: 'custody' });
  });

  test('for the setup of an order require a security and a direction', () => {
    const service = TestBed.inject(services.TradeSetupService);
    // The error is thrown by the call itself, before there is an observable, so the call is
    // wrapped in a function instead of awaited.
    expect(() => service.getTradingSetup(undefined, 'BUY')).toThrow(
      'Unable to acquire trading setup without id of security',
    );
    expect(() => service.getTradingSetup('7', undefined)).toThrow(
      'Unable to acquire trading setup without trade flow type (buy or sell)',
    );
  });

  test("fail with the bank's rejection of an order, or else with the status of the error", async () => {
    const service = TestBed.inject(services.TradeFlowService);
    const rejection: TradeRejection = {
      severity: 'WARN',
      messages: [{ text: 'Kursen er ændret', priceChanged: true }],
    };
    const trade = {} as TradeRequest;
    // Each key is the address that its call must request.
    const calls = {
      'POST cvx/investment/tradeflow/validate_and_prepare': () => service.validateAndPrepareTrade(trade),
      'POST cvx/investment/tradeflow/prepare': () => service.prepareTrade({ trade, newPriceAccepted: true }),
      'POST cvx/investment/tradeflow/execute/c1': () => service.executeTrading('c1'),
    };
    for (const [address, call] of Object.entries(calls)) {
      // A 409 with a rejection in its body fails with exactly that body. Any field added to it,
      // such as a status, would break `toEqual`.
      gateway().answers[address] = Response.json(rejection, { status: 409 });
      await expect(firstValueFrom<unknown>(call())).rejects.toEqual(rejection);
      gateway().answers[address] = Response.json({ detail: 'nede' }, { status: 503 });
      await expect(firstValueFrom<unknown>(call())).rejects.toMatchObject({ status: 503, detail: 'nede' });
      // A 409 without a body has no rejection to pass on, so the error must still carry the
      // status.
      gateway().answers[address] = new Response(null, { status: 409 });
      await expect(firstValueFrom<unknown>(call())).rejects.toMatchObject({ status: 409 });
    }
    gateway().answers['DELETE cvx/investment/tradeflow/trade/o1'] = Response.json({ message: 'Nej' }, { status: 400 });
    await expect(firstValueFrom(service.deleteOngoingTrade('o1'))).rejects.toEqual({ message: 'Nej', status: 400 });
  });

  // The table is built while the tests are collected, before `beforeEach` has set up the
  // providers. The services are therefore injected inside the functions, which run later.
  test.each<[string, () => Observable<unknown>]>([
    ['POST tradeflow/execute/c1', () => TestBed.inject(services.TradeFlowService).executeTrading('c1')],
    ['DELETE tradeflow/trade/o1', () => TestBed.inject(services.TradeFlowService).deleteOngoingTrade('o1')],
    ['POST trade-setup/agreement/approve', () => TestBed.inject(services.TradeSetupService).approveAgreement('a')],
    [
      'POST trade-setup/agreement/unsubscribe',
      () => TestBed.inject(services.TradeSetupService).unsubscribeAgreement('a'),
    ],
    [
      'PUT trading-access/classes/7/comment',
      () => TestBed.inject(TradingAccessRepositoryService).putComment({ comment: 'c' }, '7'),
    ],
  ])('%s succeeds with any answer but the page of another server', async (request, send) => {
    const address = request.replace(' ', ' cvx/investment/');
    // No body, plain text and JSON all count as success, even when labelled as HTML. Awaiting
    // `send` is the check, as a rejection would fail the test.
    for (const body of [null, 'OK', '{"orderId":7}']) {
      gateway().answers[address] = new Response(body, { headers: { 'content-type': 'text/html' } });
      await firstValueFrom(send());
    }
    // The content type isn't set to HTML here, so it is the body that gives the page away. The
    // call fails although the status is 200.
    gateway().answers[address] = new Response('<!doctype html><title>Blocked</title>');
    const failure: unknown = await firstValueFrom(send()).catch((error: unknown) => error);
    expect(failure).toMatchObject({ status: 200 });
    expect(isRefused(failure)).toBe(false);
  });

  test('for the change of an order have the security before the order in their address', async () => {
    const accounts = {
      accountIdentifier: { publicId: 'savings' },
      settlementAccountIdentifier: { publicId: 'salary' },
    };
    const answer = { securityId: 'sec', securityType: 'share', buySell: 'BUY', ...accounts };
    gateway().answers['GET cvx/investment/trade-setup/edit/sec/order'] = answer;
    // The order comes first in the arguments but last in the address. Both are strings, so the
    // compiler wouldn't notice if they were swapped.
    const setup = TestBed.inject(services.TradeSetupService).getEditTradeSetup('order', 'sec');
    expect(await firstValueFrom(setup)).toMatchObject(answer);
  });

  test('return the defaults of settings that the bank has not stored', async () => {
    const service = TestBed.inject(services.SettingsService);
    const { overviewYourOrders, holdingSecurities } = InvestmentPreferenceKey;
    // The key is there twice, and the later value, false, wins. The other key is missing, so its
    // default, true, is returned.
    gateway().answers['GET cvx/investment/user/preferences/list'] = [
      { key: overviewYourOrders, value: true },
      { key: overviewYourOrders, value: false },
    ];
    const preferences = await firstValueFrom(service.getSettings([overviewYourOrders, holdingSecurities]));
    expect(preferences).toMatchObject({ [overviewYourOrders]: false, [holdingSecurities]: true });
    // Without keys the parameter is left out, not sent empty.
    await firstValueFrom(service.getSettings());
    expect(gateway().requests.map(({ query }) => query)).toEqual([
      { key: 'overview.yourOrders,holding.securities' },
      {},
    ]);
  });

  test('save one setting after the other, and keep the latest until it is taken back', async () => {
    const service = TestBed.inject(services.SettingsService);
    const address = 'PUT cvx/investment/user/preferences';
    const { overviewYourOrders: key } = InvestmentPreferenceKey;
    const first = gateway().hold(address);
    // Nobody subscribes to this save, yet its request is expected below: the call itself sends it.
    service.saveSettings({ [key]: false });
    gateway().answers[address] = new Response(null, { status: 503 });
    // Both outcomes become a boolean at once, so the rejection is handled before anything awaits
    // it. The name hides the imported `isRefused` within this test.
    const isRefused = firstValueFrom(service.saveSettings({ [key]: true })).then(
      () => false,
      () => true,
    );
    // The second save waits for the first, so only one request has been sent. `current` already
    // puts the waiting value, true, over the stored false.
    expect(gateway().requests.map(({ body }) => body)).toEqual([{ [key]: false }]);
    expect(service.current({ [key]: false })).toEqual({ [key]: true });
    // The answer to the first save releases the second, which then meets the 503.
    await first({});
    expect(await isRefused).toBe(true);
    expect(gateway().requests.map(({ body }) => body)).toEqual([{ [key]: false }, { [key]: true }]);
    service.takeBack({ [key]: true });
    expect(service.current({ [key]: false })).toEqual({ [key]: false });
  });

  test('save settings in the version that each page needs', async () => {
    const service = TestBed.inject(services.SettingsService);
    const address = 'PUT cvx/investment/user/preferences';
    Object.assign(gateway().answers, { [address]: {}, [`${address}/list`]: {} });
    const item = { key: InvestmentPreferenceKey.appRatingRating, value: '4' };
    // `saveOne` sends a list with one item. The other two send an object from key to value, and
    // differ in their version.
    await firstValueFrom(service.saveOne(item));
    await firstValueFrom(service.saveSettingsV2({ [item.key]: item.value }));
    await firstValueFrom(service.saveSettings({ [item.key]: item.value }));
    expect(gateway().requests.map(({ headers, body }) => [headers['Accept'][0].match(/v(\d)/)?.[1], body])).toEqual([
      ['1', [item]],
      ['2', { [item.key]: '4' }],
      ['3', { [item.key]: '4' }],
    ]);
  });
});
