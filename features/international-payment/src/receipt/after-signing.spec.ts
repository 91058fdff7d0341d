/*
 * Tests the flow from creating a payment through signing to the receipt, with the operation and
 * sign services replaced by mocks. run drives a single step as an actor on a prepared state
 * container and reports its exit. readBack instead puts the two providers in a container and
 * follows the states they produce, with fake timers standing in for the pauses between reads. The
 * last test checks the rows that ReceiptService builds from a payment.
 */
import { Injector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import type { SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { defer, EMPTY, NEVER, type Observable, of, throwError } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  AMOUNT,
  COST_DISTRIBUTION,
  CREATED_PAYMENT,
  CREDITOR_ADDRESS,
  CREDITOR_IBAN,
  CREDITOR_NAME,
  CURRENCY_CODE,
  DEBTOR_ACCOUNT,
  type DebtorAccount,
  FLOW_ERROR,
  FLOW_FEATURES,
  MESSAGE,
  OPERATION_SERVICE,
  type OperationOutcome,
  PAYMENT,
  type Payment,
  PAYMENT_DATE,
  PAYMENT_PURPOSE,
  PAYMENT_SIGNED,
  PENDING_APPROVAL,
  SIGN_SERVICE,
  StateContainer,
  type StateKey,
  type StepDefinition,
} from '../contract';
import { createPaymentStep, signPaymentStep } from '../create-sign';
import { createStepActor } from '../flow';
import { initialValue } from '../flow/state-container';
import { paymentProvider, pendingApprovalProvider } from './providers';
import { ReceiptService } from './receipt.service';

/**
 * Chosen for its edge cases: a lower-case currency, an amount as text, leading zeros in the
 * account number, an empty message and a blank street. The receipt test relies on each of them.
 */
const payment: Payment = {
  status: 'COMPLETED',
  transferType: 'Standardoverførsel',
  costDistribution: 'SHARED',
  amount: { amount: '1250.5', currencyCode: 'eur' },
  paymentDate: '2026-11-04',
  debtorAccount: { name: 'Lønkonto', accountNumber: { regNo: '0400', accountNo: '0000123' } },
  creditorInformation: {
    transferTypeSchema: 'IBAN',
    iban: 'DE89370400440532013000',
    creditor: { name: 'Jonas' },
    message: '',
  },
  fee: { value: '50', currencyCode: 'DKK' },
  foreignBank: { name: 'BANK', bic: 'B', address: { street1: ' ', zip: '1', city: 'BERLIN', countryCode: 'DE' } },
};
const account = {
  name: 'Lønkonto',
  accountNumber: { publicId: 'a', regNo: '0400', accountNo: '0000123' },
} as DebtorAccount;
/**
 * FLOW_FEATURES must stay last, because a test cuts off the last entry to replace it with true.
 */
const typed = [
  initialValue(MESSAGE, 'Faktura'),
  initialValue(CREDITOR_IBAN, 'DE1'),
  initialValue(CREDITOR_NAME, 'Jonas'),
  initialValue(CREDITOR_ADDRESS, { address: 'Uferweg 1', countryCode: 'DE' }),
  initialValue(PAYMENT_PURPOSE, 'Cykel'),
  initialValue(AMOUNT, 1250.5),
  initialValue(CURRENCY_CODE, 'EUR'),
  initialValue(DEBTOR_ACCOUNT, account),
  initialValue(COST_DISTRIBUTION, 'DEBTOR'),
  initialValue(PAYMENT_DATE, '2026-11-04'),
  initialValue(FLOW_FEATURES, false),
];

/**
 * Both mocks are shared by all tests. They have no answer of their own, so each test must set one
 * before it runs a step or a provider.
 */
const invokeFullResponse = vi.fn<(operation: object, payload: object) => Observable<OperationOutcome>>();
const startSign = vi.fn<() => Observable<SignResult>>();

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting(),
      { provide: OPERATION_SERVICE, useValue: { invokeFullResponse } },
      { provide: SIGN_SERVICE, useValue: { startSign } },
    ],
  });
  TestBed.inject(TranslateService).use('en');
});
afterEach(() => {
  // Two tests switch to fake timers, which would otherwise stay on for the tests after them.
  vi.useRealTimers();
  vi.resetAllMocks();
});

/** Runs the step, and returns its exit and the error message. */
async function run(step: StepDefinition, initialValues: ReturnType<typeof initialValue>[]) {
  // The initial values go into the parent container, where the step finds what earlier steps of
  // the flow would have left.
  const actor = createStepActor({
    parentContainer: new StateContainer({ name: 'flow', initialValues }),
    injector: TestBed.inject(Injector),
    stepImplementation: step,
    viewContainer: undefined as never,
    direction: 'FORWARD',
  });
  const exits: string[] = [];
  let error: string | undefined;
  // Subscribes before the start, so that an exit during start() isn't missed. The error is read at
  // the moment of the exit, from the actor's own container.
  actor.observe().subscribe((event) => {
    if (event.type !== 'exit') return;
    exits.push(event.exit);
    error = actor.stateContainer().getValueIfReady(FLOW_ERROR)?.message;
  });
  actor.start();
  // Waits for exactly one exit. A step that left twice would fail here.
  await vi.waitFor(() => expect(exits).toHaveLength(1));
  return { exit: exits[0], error };
}

// Address and purpose are filled in both times. With FLOW_FEATURES false they are sent as null,
// with true as typed.
test('sends the address and the purpose only if the flow asks for them', async () => {
  const response = { paymentId: '17', signId: 's' };
  invokeFullResponse.mockReturnValue(of({ type: 'success', response }));
  expect((await run(createPaymentStep, typed)).exit).toBe('FORWARD');
  expect(invokeFullResponse.mock.lastCall![1]).toMatchObject({
    amount: { value: 1250.5, currencyCode: 'EUR' },
    debtorAccountPublicId: 'a',
    creditorInformation: { creditor: { name: 'Jonas', address: null }, paymentPurpose: null, message: 'Faktura' },
    costDistribution: 'DEBTOR',
    paymentDate: '2026-11-04',
  });
  await run(createPaymentStep, [...typed.slice(0, -1), initialValue(FLOW_FEATURES, true)]);
  expect(invokeFullResponse.mock.lastCall![1]).toMatchObject({
    creditorInformation: { creditor: { address: { address: 'Uferweg 1' } }, paymentPurpose: 'Cykel' },
  });
});

// The bank gives two reasons, and the customer sees the first one in a single alert.
test('shows why the bank refuses a payment, and goes back so that the customer can change it', async () => {
  const alert = vi.spyOn(TestBed.inject(FakeOverlays), 'showAlert').mockResolvedValue(true);
  const errorResponses = [{ validationText: 'Beløbet er for stort' }, { validationText: 'Andet' }];
  invokeFullResponse.mockReturnValue(of({ type: 'badRequest', response: { errorResponses } }));
  expect((await run(createPaymentStep, typed)).exit).toBe('BACK');
  expect(alert).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ message: 'Beløbet er for stort' }));
});

// Here going back wouldn't help the customer, so the step exits with ERROR: a refusal without any
// reason, a server error, and a call that fails outright, which counts as unknownError.
test.each([
  [of({ type: 'badRequest' as const, response: { errorResponses: [] } }), /No validation error provided$/],
  [of({ type: 'serverError' as const, response: null }), /^Create payment failed: serverError$/],
  [throwError(() => new Error('no request')), /^Create payment failed: unknownError$/],
])("a payment that can't be created ends the step with an error (%#)", async (answer, message) => {
  invokeFullResponse.mockReturnValue(answer);
  const { exit, error } = await run(createPaymentStep, typed);
  expect(exit).toBe('ERROR');
  expect(error).toMatch(message);
});

/**
 * The code decides how the step ends: 0 goes back with a toast, while 1 leaves open whether the
 * signature was made.
 */
const signError = (errorCode: number) => of({ type: 'error' as const, signId: 's', errorCode, errorMessage: 'no' });
// The last column is the number of toasts. Going back comes with one toast, and the other exits
// show none. EMPTY completes without any result, which closes the flow.
test.each([
  ['completed', of({ type: 'completed' as const, signId: 's', signData: '', signMetaData: {} }), 'FORWARD', 0],
  ['cancelled', of({ type: 'canceled' as const, signId: 's' }), 'BACK', 1],
  ['refused', signError(0), 'BACK', 1],
  ['impossible', throwError(() => new Error('no')), 'BACK', 1],
  ['perhaps made', signError(1), 'sign-outcome-unknown', 0],
  ['cut off', EMPTY, 'CLOSE', 0],
])('handles a signature that was %s', async (_name, result, exit, toasts) => {
  const toast = vi.spyOn(TestBed.inject(FakeOverlays), 'showToast');
  startSign.mockReturnValue(result);
  const created = initialValue(CREATED_PAYMENT, { paymentId: '17', signId: 's' });
  expect((await run(signPaymentStep, [created])).exit).toBe(exit);
  expect(toast).toHaveBeenCalledTimes(toasts);
});

/** Runs the providers that read the payment after the signature. Returns a function for their latest state. */
function readBack() {
  // The provider factories are called in an injection context, because they may inject services
  // while they are created.
  const stateProviders = runInInjectionContext(TestBed.inject(Injector), () => [
    paymentProvider(),
    pendingApprovalProvider(),
  ]);
  const container = new StateContainer({
    name: 'flow',
    stateProviders,
    initialValues: [
      initialValue(CREATED_PAYMENT, { paymentId: '17', signId: 's' }),
      initialValue(DEBTOR_ACCOUNT, account),
      initialValue(PAYMENT_SIGNED, {}),
    ],
  });
  const keys: StateKey[] = [PAYMENT, PENDING_APPROVAL];
  let last: unknown;
  // Each emission replaces the last one, so the returned function shows the state at the time it
  // is called.
  container.observeMultiple(keys).subscribe((record) => (last = record));
  return () => last as { status: string; error?: Error; values?: unknown[] };
}

test('reads a signed payment until the bank has processed it', async () => {
  vi.useFakeTimers();
  const statuses = ['PENDING_PROCESSING', 'PENDING', 'PENDING_SMS_APPROVAL'];
  // defer takes the next status for each subscription, so every new read gets a new answer. A
  // fixed value would repeat the first status.
  invokeFullResponse.mockReturnValue(
    defer(() =>
      of({ type: 'success' as const, response: { ...payment, debtorAccount: undefined, status: statuses.shift()! } }),
    ),
  );
  const record = readBack();
  // Three reads with two pauses of two seconds end at 4000 ms: still waiting at 3900, ready at
  // 4100. PENDING leads to another read just as PENDING_PROCESSING does.
  await vi.advanceTimersByTimeAsync(3900);
  expect(record().status).toBe('WAITING');
  await vi.advanceTimersByTimeAsync(200);
  expect(record().status).toBe('READY');
  // The answer has no debtor account, so this one comes from DEBTOR_ACCOUNT in the container. The
  // texts '0400' and '0000123' become the numbers 400 and 123.
  expect(JSON.stringify(record())).toContain('"account":{"regNo":400,"accountNo":123}');
});

test('stops reading after eleven attempts or 30 seconds, and at once after any other answer', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockReturnValue();
  const response = { ...payment, status: 'PENDING_PROCESSING' };
  invokeFullResponse.mockReturnValue(of({ type: 'success', response }));
  const record = readBack();
  // Eleven reads have ten pauses of two seconds between them, so the provider gives up at 20
  // seconds: waiting at 19,900 ms, failed at 20,100.
  await vi.advanceTimersByTimeAsync(19_900);
  expect(record().status).toBe('WAITING');
  await vi.advanceTimersByTimeAsync(200);
  expect(record()).toMatchObject({ status: 'ERROR', error: { message: 'Payment in PENDING_PROCESSING' } });

  // A bank that never answers uses up no attempts, so the time limit has to end the wait.
  invokeFullResponse.mockReturnValue(NEVER);
  const silent = readBack();
  await vi.advanceTimersByTimeAsync(30_100);
  expect(silent().status).toBe('ERROR');

  invokeFullResponse.mockReturnValue(of({ type: 'badRequest', response: null }));
  // No time passes before this check: a refusal or the status ERROR is final and isn't read again.
  expect(readBack()()).toMatchObject({ status: 'ERROR', error: { message: 'Get payment failed: badRequest' } });
  invokeFullResponse.mockReturnValue(of({ type: 'success', response: { ...payment, status: 'ERROR' } }));
  expect(readBack()()).toMatchObject({ status: 'ERROR', error: { message: 'Payment in ERROR' } });
});

test('the receipt has a row for each detail of the payment', () => {
  // Shortens each key to the part after its last dot, so that the expectations don't depend on the
  // translation prefix.
  const rowsOf = (changed: Partial<Payment>) =>
    Object.fromEntries(
      TestBed.inject(ReceiptService)
        .generateReceiptKeyValue({ ...payment, ...changed })
        .map(({ key, value }) => [key.split('.').at(-1), value]),
    );
  // The dots in the patterns accept any separator, and \s also matches a non-breaking space. The
  // blank street leaves no empty line in the bank's row, and the account keeps its leading zeros.
  expect(rowsOf({})).toMatchObject({
    amount: expect.stringMatching(/^1.250.50\sEUR$/),
    price: expect.stringMatching(/^50.00\sDKK$/),
    'to-account': 'DE89 3704 0044 0532 0130 00',
    bank: 'BANK\nBERLIN\n1',
    date: 'Onsdag 04. nov. 2026',
    message: '',
    'from-account': 'Lønkonto\n0400 0000123',
  });
  // An undefined message removes its row, whereas the empty one above keeps it. An unknown cost
  // distribution adds no row either. The keys keep their insertion order, so this also checks the
  // order of the rows.
  const creditorInformation = { ...payment.creditorInformation, message: undefined };
  const rows = rowsOf({ costDistribution: 'OTHER' as 'SHARED', creditorInformation });
  expect(Object.keys(rows)).toEqual([
    'amount',
    'price',
    'to-account',
    'bank',
    'receiver',
    'date',
    'from-account',
    'type',
  ]);
});
