import { getResponse, http } from 'msw';
import type { Given } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom, lastValueFrom } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  approveSuspiciousPaymentOperationDecl,
  createPaymentOperationDecl,
  type CreatePaymentPayload,
  foreignBankOperationDecl,
  getPaymentOperationDecl,
  suspiciousPaymentOperationDecl,
} from '../contract/operations';
import { mockHandlers } from '../mock';
import { accountsOf, paymentsOf, textToSign } from '@tx-q7700/corvelle-sdk/mock';
import { paymentDateFor } from './dates';
import { createWorld } from './data';
import { MockOperationWorld } from './operation-world';
import { MockSignService } from './services';
import { MOCK_SMS_SENT } from './state';

const HELD = 'DE62370400440532013001';
const payment = (iban: string, transferTypeSchema = 'IBAN'): CreatePaymentPayload => ({
  amount: { value: 12.5, currencyCode: 'EUR' },
  debtorAccountPublicId: 'Hy7EoC3wKr+1Ga9XtIvBlg==',
  creditorInformation: {
    message: '',
    transferTypeSchema,
    iban,
    creditor: { name: 'Jonas', address: null },
    paymentPurpose: null,
  },
  costDistribution: 'DEBTOR',
  paymentDate: '2026-11-04',
});

let operations: MockOperationWorld;
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-11-04T08:00Z') });
  operations = new MockOperationWorld(createWorld());
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const lookUp = (iban: string) => firstValueFrom(operations.invokeFullResponse(foreignBankOperationDecl, { iban }));

test('an IBAN must have the length that its country uses', async () => {
  expect(await lookUp('DE89370400440532013000')).toMatchObject({ response: { validInput: true } });
  expect(await lookUp('DE8937040044053201300')).toEqual({
    type: 'success',
    response: { validInput: false, foreignBank: null },
  });
  expect(await lookUp('XX12')).toMatchObject({
    type: 'unknownError',
    error: { message: expect.stringMatching(/xx$/) },
  });
});

test('answers can be delayed, and one can be replaced', async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  const types: string[] = [];
  const ask = () =>
    operations
      .invokeFullResponse(foreignBankOperationDecl, { iban: 'DE89370400440532013000' })
      .subscribe(({ type }) => types.push(type));
  operations.disableAutoflush();
  ask();
  ask().unsubscribe();
  expect(types).toEqual([]);
  operations.enableAutoflush();
  expect(types).toEqual(['success']);

  operations.overrideNextResponse(foreignBankOperationDecl, { type: 'serverError', response: null });
  ask();
  ask();
  await vi.waitFor(() => expect(types).toEqual(['success', 'success', 'serverError']));
});

test('an invalid payment is refused', async () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const broken = { ...payment(HELD), paymentDate: 4 as unknown as string };
  const outcome = await lastValueFrom(operations.invokeFullResponse(createPaymentOperationDecl, broken));
  expect(outcome).toMatchObject({ type: 'unknownError', error: { message: expect.stringContaining('conform') } });
  expect(log).toHaveBeenCalled();
  const other = operations.invokeFullResponse(createPaymentOperationDecl, payment(HELD, 'BBAN'));
  expect(await lastValueFrom(other)).toEqual({ type: 'serverError', response: 'Unsupported transfer type' });
});

test('a payment that is held back needs the right code within three tries', async () => {
  const codes: string[] = [];
  operations.world.observe(MOCK_SMS_SENT).subscribe(({ code }) => codes.push(code));
  const create = () => firstValueFrom(operations.invoke(createPaymentOperationDecl, payment(HELD)));
  const read = (paymentId: Given) => firstValueFrom(operations.invoke(getPaymentOperationDecl, { paymentId }));
  const approve = async (orderId: Given, code: string) => {
    const { mobileNumber: _, ...stamps } = await firstValueFrom(
      operations.invoke(suspiciousPaymentOperationDecl, {
        id: { type: 'PAYMENT_ID', value: orderId },
        accountId: { regNo: 1, accountNo: 1 },
      }),
    );
    const answer = operations.invoke(approveSuspiciousPaymentOperationDecl, { code, orderId, ...stamps });
    return (await firstValueFrom(answer)).approvalStatus;
  };

  const { paymentId } = await create();
  expect(textToSign({}, 'mockSignId')).toContain('12,50 EUR fra Valutakonto til Jonas');
  expect(await read(paymentId)).toMatchObject({
    status: 'PENDING_SMS_APPROVAL',
    debtorAccount: { name: 'Valutakonto' },
    fee: { value: '150' },
  });
  const account = accountsOf().find(({ name }) => name === 'Valutakonto')!;
  const listed = () => paymentsOf(undefined, account.publicId).map(({ text, amount }) => [text, amount]);
  expect(listed()).toEqual([['Jonas', -32.61]]);
  expect(await approve(paymentId, '0')).toBe('WRONG_CODE');
  expect(await approve(paymentId, codes[0]!)).toBe('OK');
  expect((await read(paymentId)).status).toBe('COMPLETED');
  // Reading the payment several times must not take the money from the account again.
  expect([account.balance, listed()]).toEqual([
    1242.79,
    [
      ['Jonas', -12.5],
      ['Gebyr, betaling til udlandet', -20.11],
    ],
  ]);

  const second = await create();
  for (const status of ['WRONG_CODE', 'WRONG_CODE', 'WRONG_CODE_STOP'])
    expect(await approve(second.paymentId, '0')).toBe(status);
  expect(await approve(second.paymentId, codes[0]!)).toBe('WRONG_CODE_STOP');
});

test("the customer can't pay more than he has", async () => {
  const tooMuch = { ...payment(HELD), amount: { value: 1260, currencyCode: 'EUR' } };
  const outcome = await firstValueFrom(operations.invokeFullResponse(createPaymentOperationDecl, tooMuch));
  expect(outcome).toMatchObject({
    response: { errorResponses: [{ validationText: 'Der er ikke penge nok på kontoen.' }] },
  });
});

test.each([
  ['2023-01-18', '2023-01-19'],
  ['2026-10-31', '2026-11-02'],
  ['2026-11-01', '2026-11-02'],
  ['2026-11-04', '2026-11-04'],
])('a payment for %s is made on %s', (asked, paid) => expect(paymentDateFor(asked)).toBe(paid));

test('the signature can be cancelled', async () => {
  const sign = new MockSignService();
  sign.behavior = { type: 'CANCEL' };
  expect(await firstValueFrom(sign.startSign({ title: '', signId: '7' }))).toEqual({ type: 'canceled', signId: '7' });
});

test('the simulated bank gives the same answers over the network', async () => {
  const baseUrl = 'https://bank.example/';
  const handlers = mockHandlers({ baseUrl, mockApi: { rest: http } } as unknown as Parameters<typeof mockHandlers>[0]);
  const ask = async (path: string, body?: object) => {
    const init = body && { method: 'POST', body: JSON.stringify(body) };
    const response = await getResponse(
      [...handlers],
      new Request(`${baseUrl}cvx/micro/international-payment/${path}`, init),
    );
    return (await response!.json()) as Record<string, unknown>;
  };
  expect(await ask('countries/DE/transfer-types')).toEqual({ transferTypes: [{ id: 'STANDARD', schemaId: 'IBAN' }] });
  expect(await ask('transfer-date?transferTypeId=STANDARD&paymentDate=2026-10-31')).toEqual({
    paymentDate: '2026-11-02',
  });
  const { paymentId } = await ask('payments', payment(HELD));
  expect(await ask(`payments/${paymentId as string}`)).toMatchObject({ paymentId, status: 'PENDING_SMS_APPROVAL' });
});
