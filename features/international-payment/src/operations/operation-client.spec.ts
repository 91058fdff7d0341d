/*
 * Tests how OperationClient splits a payload, sends it and turns each kind of HTTP answer into an
 * outcome. A small operation declared here runs through a fake gateway, which holds prepared
 * answers by method and path and records the requests. A second group calls the response schemas
 * of the real declarations directly, without a client, to show which values they repair, drop or
 * keep. Messages from misunderstood$ are collected in one array that is emptied before each test.
 */
import { TestBed } from '@angular/core/testing';
import { misunderstood$, record, text } from '@tx-q7700/corvelle-sdk';
import { FakeGateway, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { firstValueFrom } from 'rxjs';
import { afterAll, beforeEach, expect, test } from 'vitest';
import {
  createPaymentOperationDecl,
  defineOperation,
  foreignBankOperationDecl,
  getPaymentOperationDecl,
  type OperationDecl,
  paymentSetupOperationDecl,
  sendSmsCodeOperationDecl,
  suspiciousPaymentOperationDecl,
  transferTypesOperationDecl,
} from '../contract';
import { OperationClient } from './operation-client';

/**
 * Covers all three places for a field: id belongs to the path, page and filter to the query, and
 * secret, which is in neither list, to the body. The schemas check one field each, so one wrong
 * field is enough to make them fail.
 */
const operation = defineOperation({
  method: 'POST',
  path: 'cvx/things/{id}',
  version: '2.0',
  pathParameters: ['id'],
  queryParameters: ['page', 'filter'],
  payloadSchema: record<{ id: string; page: string; filter: null; secret: string }>({ page: text }),
  responseSchema: record<{ name: string }>({ name: text }),
  badRequestResponseSchema: record<{ reason: string }>({ reason: text }),
});
/**
 * The null filter must disappear from the query, and the secret must never turn up in a report.
 */
const payload = { id: 'a/b', page: '2', filter: null, secret: '4711' };

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideSdkTesting()] });
  // Emptied in place, because the subscription below keeps pushing to this same array.
  reports.length = 0;
});
const reports: string[] = [];
const listening = misunderstood$.subscribe((report) => reports.push(report));
afterAll(() => listening.unsubscribe());

/**
 * Prepares the answer before the call, since the gateway looks it up under the path with the id
 * already filled in.
 */
const send = (answer: unknown) => {
  TestBed.inject(FakeGateway).answers = { 'POST cvx/things/a/b': answer };
  return firstValueFrom(TestBed.inject(OperationClient).invokeFullResponse(operation, payload));
};

test('sends each field of the payload in the path, the query or the body', async () => {
  // The unknown field "other" survives the schema, and a success carries no status.
  expect(await send({ name: 'Ida', other: 1 })).toEqual({ type: 'success', response: { name: 'Ida', other: 1 } });
  expect(TestBed.inject(FakeGateway).requests).toEqual([
    {
      request: 'POST cvx/things/a/b',
      query: { page: '2' },
      headers: expect.objectContaining({ Accept: ['application/vnd.corvelle-v2.0+json'] }),
      body: { secret: '4711' },
    },
  ]);
});

// The last column is the expected response, except for unknownError, where it is a text or pattern
// to find in the error message. Answers with status 200 or 400 that break their schema both end as
// unknownError.
test.each([
  ['a wrong answer', { surname: 'Ida' }, 'unknownError', 'answer 200 of POST cvx/things/{id}.name is no text'],
  ['a refusal', Response.json({ reason: 'no' }, { status: 400 }), 'badRequest', { reason: 'no' }],
  ['a wrong refusal', Response.json({}, { status: 400 }), 'unknownError', /reason is no text$/],
  ['a failure', Response.json({ any: 1 }, { status: 500 }), 'serverError', { any: 1 }],
  ['anything else', new Response('', { status: 404, statusText: 'Not Found' }), 'unknownError', /code 404 /],
])('returns the outcome for %s', async (_, answer, type, content) => {
  const outcome = await send(answer);
  expect(outcome.type).toBe(type);
  if (outcome.type === 'unknownError') expect(outcome.error.message).toMatch(content as string);
  else expect(outcome.response).toEqual(content);
});

test.each<[string, OperationDecl, object]>([
  ['the transfer types', transferTypesOperationDecl, { countryCode: 'DE' }],
  ['a new code', sendSmsCodeOperationDecl, { orderId: 17 }],
])('an HTML page with status 200 is no answer to the request for %s', async (_, requested, sent) => {
  // The fake gateway needs the real path as key, so the placeholder is replaced here just as the
  // client would do it.
  const request = `${requested.method} ${requested.path.replace('{countryCode}', 'DE')}`;
  TestBed.inject(FakeGateway).answers = { [request]: new Response('<html>Blocked</html>') };
  const outcome = await firstValueFrom(TestBed.inject(OperationClient).invokeFullResponse(requested, sent));
  expect(outcome.type).toBe('unknownError');
});

const accountNumber = { regNo: '0400', accountNo: '1', publicId: 'a' };
const account = { name: 'Lønkonto', accountNumber, balance: { availableBalance: null }, currency: 'DKK' };
const ibanBank = { name: 'BANK', address: { city: 'BERLIN' } };

// Each row gives a raw answer and the part of the schema's result that matters. In the first row,
// 23:00 UTC on 4 November is already midnight of 5 November at UTC+1, so that bank day becomes
// 2026-11-05. Arrays must match in length, which proves that the account without a number is
// dropped.
test.each<[string, Pick<OperationDecl, 'responseSchema'>, object, object]>([
  [
    'six lists before a payment',
    paymentSetupOperationDecl,
    { bankDays: ['2026-11-04', { epoch: 1793833200, utc: '2026-11-04T23:00:00Z' }], countries: [] },
    { frequentCountries: [], bankDays: ['2026-11-04', '2026-11-05'] },
  ],
  [
    'no account without its number, and no 0 for a balance that is not known',
    paymentSetupOperationDecl,
    { debtorAccounts: [{ ...account, accountNumber: null }, account] },
    { debtorAccounts: [{ ...account, balance: { availableBalance: NaN } }] },
  ],
  [
    'a new payment with numbers',
    createPaymentOperationDecl,
    { paymentId: 17, latestUpdate: 1, signId: 18 },
    { paymentId: 17, signId: '18' },
  ],
  [
    'a bank by name and city',
    foreignBankOperationDecl,
    { validInput: true, foreignBank: ibanBank },
    { foreignBank: ibanBank },
  ],
  [
    'a signed payment by its status',
    getPaymentOperationDecl,
    { status: 'PENDING_SMS_APPROVAL', foreignBank: ibanBank },
    { foreignBank: ibanBank },
  ],
  [
    'stamps as they came',
    suspiciousPaymentOperationDecl,
    { lastUpdatePayment: 19, lastUpdateSuspPayment: null },
    { lastUpdatePayment: 19, lastUpdateSuspPayment: null },
  ],
])('reads %s', (_, { responseSchema }, answer, understood) => {
  expect(responseSchema(answer, 'answer')).toMatchObject(understood);
});

test("refuses a payload that doesn't match the schema, and logs nothing that the customer typed", async () => {
  const client = TestBed.inject(OperationClient);
  const wrong = { ...payload, page: 2 as unknown as string };
  // The mismatch is found before anything is sent, so the gateway has no request and the report
  // names the field but not the value 2.
  await expect(firstValueFrom(client.invokeFullResponse(operation, wrong))).rejects.toThrow('page is no text');
  expect(TestBed.inject(FakeGateway).requests).toEqual([]);
  expect(reports).toEqual(['payload of POST cvx/things/{id}.page is no text']);

  TestBed.inject(FakeGateway).answers = { 'POST cvx/things/a/b': new Response('', { status: 422 }) };
  // invoke turns an outcome other than success into an error. Its message holds just the type,
  // while the status stays readable as a property.
  await expect(firstValueFrom(client.invoke(operation, payload))).rejects.toMatchObject({
    message: 'Operation failed. Response: {"type":"unknownError"}',
    status: 422,
  });
  // The cast gets an unsupported method past the compiler, to show that the error arrives through
  // the Observable.
  const put = { ...operation, method: 'PUT' as 'POST' };
  await expect(firstValueFrom(client.invoke(put, payload))).rejects.toThrow('Unsupported operation PUT');
});
