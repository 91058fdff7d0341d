import { TestBed } from '@angular/core/testing';
import { FakeGateway, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { firstValueFrom } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as z from 'zod/mini';
import { defineOperation, paymentSetupOperationDecl } from '../contract';
import { OperationClient } from './operation-client';

const operation = defineOperation({
  method: 'POST',
  path: 'cvx/things/{id}',
  version: '2.0',
  pathParameters: ['id'],
  queryParameters: ['page', 'filter'],
  payloadSchema: z.object({ id: z.string(), page: z.string(), filter: z.nullable(z.string()), secret: z.string() }),
  responseSchema: z.object({ name: z.string() }),
  badRequestResponseSchema: z.object({ reason: z.string() }),
});
const payload = { id: 'a/b', page: '2', filter: null, secret: '4711' };

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideSdkTesting()] });
  vi.spyOn(console, 'error').mockReturnValue();
});
afterEach(() => vi.restoreAllMocks());

const send = (answer: unknown) => {
  TestBed.inject(FakeGateway).answers = { 'POST cvx/things/a/b': answer };
  return firstValueFrom(TestBed.inject(OperationClient).invokeFullResponse(operation, payload));
};
const logged = () => JSON.stringify(vi.mocked(console.error).mock.calls);

test('each field of the payload goes to its place', async () => {
  expect(await send({ name: 'Ida', other: 1 })).toEqual({ type: 'success', response: { name: 'Ida' } });
  expect(TestBed.inject(FakeGateway).requests).toEqual([
    {
      request: 'POST cvx/things/a/b',
      query: { page: '2' },
      headers: expect.objectContaining({ Accept: ['application/vnd.corvelle-v2.0+json'] }),
      body: { secret: '4711' },
    },
  ]);
});

test.each([
  ['a wrong answer', { surname: 'Ida' }, 'unknownError', 'Wrong fields: name'],
  ['a refusal', Response.json({ reason: 'no' }, { status: 400 }), 'badRequest', { reason: 'no' }],
  ['a wrong refusal', Response.json({}, { status: 400 }), 'unknownError', 'Wrong fields: reason'],
  ['a failure', Response.json({ any: 1 }, { status: 500 }), 'serverError', { any: 1 }],
  ['anything else', new Response('', { status: 404, statusText: 'Not Found' }), 'unknownError', /code 404 /],
])('tells %s', async (_, answer, type, content) => {
  const outcome = await send(answer);
  expect(outcome.type).toBe(type);
  if (outcome.type === 'unknownError') expect(outcome.error.message).toMatch(content as string);
  else expect(outcome.response).toEqual(content);
});

test('an account that lacks its number takes only itself away, and a balance that is not known is no 0', async () => {
  const accountNumber = { regNo: '0400', accountNo: '1', publicId: 'a' };
  const account = { name: 'Lønkonto', accountNumber, balance: { availableBalance: null }, currency: 'DKK' };
  const nothing = { countries: [], frequentCountries: [], currencies: [], frequentCurrencies: [], ibanFormats: [] };
  TestBed.inject(FakeGateway).answers = {
    'GET cvx/micro/international-payment/setup': {
      ...nothing,
      bankDays: [],
      debtorAccounts: [{ ...account, accountNumber: null }, account],
    },
  };
  const setup = await firstValueFrom(TestBed.inject(OperationClient).invoke(paymentSetupOperationDecl, {}));
  expect(setup.debtorAccounts).toEqual([{ ...account, balance: { availableBalance: NaN, disposalAmount: NaN } }]);
});

test('sends nothing that breaks the schema, and keeps what the customer typed out of the log', async () => {
  const client = TestBed.inject(OperationClient);
  const wrong = { ...payload, page: 2 as unknown as string };
  await expect(firstValueFrom(client.invokeFullResponse(operation, wrong))).rejects.toThrow('Wrong fields: page');
  expect(TestBed.inject(FakeGateway).requests).toEqual([]);
  expect(logged()).toContain('POST cvx/things/{id}');
  expect(logged()).not.toContain('4711');

  TestBed.inject(FakeGateway).answers = { 'POST cvx/things/a/b': new Response('', { status: 422 }) };
  await expect(firstValueFrom(client.invoke(operation, payload))).rejects.toMatchObject({
    message: 'Operation failed. Response: {"type":"unknownError"}',
    status: 422,
  });
  const put = { ...operation, method: 'PUT' as 'POST' };
  await expect(firstValueFrom(client.invoke(put, payload))).rejects.toThrow('Unsupported operation PUT');
});
