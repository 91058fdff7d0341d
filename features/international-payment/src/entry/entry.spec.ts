/*
 * Tests the payment flow from the public API down to the rendered screens, with faked host
 * services, signatures and bank answers. `setUp` configures the module, `show` renders the first
 * modal, and `signCreated` combines both to start at the signature. The mocks are shared by all
 * tests, so a test sets the answers it needs before the flow asks for them. The group about a
 * silent bank works on a state container alone, without a modal, and with fake timers.
 */
import { Component, inject, Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import {
  EXTERNAL_LINKS_API,
  failUnsignedOrder,
  failWhenLate,
  leaveOrders,
  OutcomeTeller,
} from '@tx-q7700/corvelle-sdk';
import type { InternationalPaymentOutcome, SignApi, SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi, provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { FakeOverlays, kitHarness, provideKitTesting } from '@tx-q7700/kit/testing';
import { defer, NEVER, type Observable, of, throwError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { approvalStep } from '../approval';
import {
  AMOUNT,
  BANK_CONFIG,
  CREATED_PAYMENT,
  CREDITOR_COUNTRY,
  CREDITOR_IBAN,
  CREDITOR_NAME,
  CURRENCY_CODE,
  DEBTOR_ACCOUNT,
  MESSAGE,
  OPERATION_SERVICE,
  type OperationService,
  PAYMENT_DATE,
  PAYMENT_SETUP,
  paymentSetupOperationDecl,
  PENDING_APPROVAL,
  PERMISSION_SERVICE,
  type ResumeLocation,
  SIGN_SERVICE,
  STEP_CONTROLLER,
  StateContainer,
  type StepDefinition,
  SUSPICIOUS_PAYMENT,
  suspiciousPaymentOperationDecl,
  TRANSFER_FEES,
} from '../contract';
import { createPaymentStep, signPaymentStep } from '../create-sign';
import { defineStep } from '../flow';
import { InternationalPaymentApiService } from './international-payment-api.service';
import { createPaymentFlow } from './root-flow';

// Undoes the spies on `console.error` and `AbortSignal.timeout`, so that the next test starts with
// the real ones.
afterEach(() => vi.restoreAllMocks());

const trackUserAction = vi.fn();
const startSign = vi.fn<SignApi['startSign']>();
const invoke = vi.fn<OperationService['invoke']>();
const invokeFullResponse = vi.fn<OperationService['invokeFullResponse']>();

/**
 * The mocks live as long as the test file, so the calls of earlier tests are cleared here. Tests
 * that compare the reported events or count the create requests depend on it. `ModalRef` is
 * resolved by a factory because the modal doesn't exist yet when the module is configured.
 */
function setUp(options: SdkTestingOptions = {}, hasPermission$ = of(true)) {
  trackUserAction.mockClear();
  invokeFullResponse.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting({ ...options, staticProps: { telemetry: { trackUserAction } as never } }),
      provideKitTesting(),
      provideApi(EXTERNAL_LINKS_API, {}),
      { provide: BANK_CONFIG, useValue: {} },
      { provide: OPERATION_SERVICE, useValue: { invoke, invokeFullResponse } },
      { provide: SIGN_SERVICE, useValue: { startSign } },
      { provide: PERMISSION_SERVICE, useValue: { validatePermission: () => hasPermission$ } },
      { provide: ModalRef, useFactory: () => TestBed.inject(FakeOverlays).modals.at(-1)!.ref },
    ],
  });
  return { api: TestBed.inject(InternationalPaymentApiService), overlays: TestBed.inject(FakeOverlays) };
}

test('a feature that is closed shows a notice instead of the payment', async () => {
  const status = { blocking: true, title: 'Closed', message: '' };
  const { api, overlays } = setUp({ opsToggles: { 'ipf.international-payment': status } });
  const outcome = api.openInternationalPaymentModal({});
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  await overlays.modals[0]!.ref.close();
  // The count is still 1 after the notice was closed: no payment modal has followed it.
  expect([await outcome, overlays.modals.length]).toEqual([{ type: 'PAYMENT_FAILED' }, 1]);
});

test.each([
  ['is missing', of(false)],
  ["can't be checked", throwError(() => ({ status: 500 }))],
])("the payment doesn't open if the permission to transfer %s", async (_, hasPermission$) => {
  // In the second row the permission check fails with an error. The service treats that like a
  // denied permission, so both rows expect the same outcome.
  const { api, overlays } = setUp({}, hasPermission$);
  expect(await api.openInternationalPaymentModal({})).toEqual({
    type: 'MISSING_PERMISSION',
    permissionGroup: 'transfers',
  } satisfies InternationalPaymentOutcome);
  expect(overlays.modals).toEqual([]);
});

/** Renders the first modal. */
async function show() {
  // The modal opens only after the checks of the feature and the permission, which are
  // asynchronous.
  await vi.waitFor(() => expect(TestBed.inject(FakeOverlays).modals).toHaveLength(1));
  const { component, componentProps } = TestBed.inject(FakeOverlays).modals[0]!.config;
  const fixture = TestBed.createComponent(component);
  // Passes the modal's props as inputs, since no real overlay does it here.
  for (const [name, value] of Object.entries(componentProps as object)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return fixture;
}

test('a payment is resumed at the step where the customer left it, and every step is reported', async () => {
  @Component({ template: '' })
  class Screen {
    /**
     * Leaves as soon as it is created. It goes forward only if the amount of 25 has arrived from
     * the left container, so lost state would end in another outcome than PAYMENT_SUCCEEDED.
     */
    constructor() {
      const controller = inject(STEP_CONTROLLER);
      controller.exit(controller.getState(AMOUNT) === 25 ? 'FORWARD' : 'CLOSE');
    }
  }
  const step = (id: string) => defineStep({ id, componentClass: Screen, requiredStates: [AMOUNT] });
  const steps = [step('first'), step('second')];
  const stateContainer = new StateContainer({ name: 'left' });
  stateContainer.setValue(AMOUNT, 25);
  stateContainer.setValue(CURRENCY_CODE, 'EUR');
  // The flow has two steps and is left at the second one.
  const location: ResumeLocation = {
    definition: { aggregateStep: { contract: { ...steps[0]!.contract, id: 'root', requiredStates: [] }, steps } },
    activeStep: steps[1]!.contract,
    stateContainer,
  };

  const { api } = setUp();
  const outcome = api.openInternationalPaymentModal({ location });
  await show();
  expect(await outcome).toEqual({ type: 'PAYMENT_SUCCEEDED' });
  // 'first' is absent from the events, which proves that the flow did not start from the
  // beginning.
  expect(trackUserAction.mock.calls).toEqual([
    [{ type: 'ipf_activated_step_flow', activatedStep: 'second', directionStep: 'FORWARD' }],
    [{ type: 'ipf_deactivated_step_flow', deactivatedStep: 'second', directionStep: 'FORWARD' }],
  ]);
});

const signed: SignResult = { type: 'completed', signId: 's', signData: '', signMetaData: {} };
/**
 * The SDK counts this error as an unknown outcome, so the flow must not offer another signature.
 */
const lost: SignResult = { type: 'error', signId: 's', errorCode: 1, errorMessage: 'lost' };
/**
 * The status makes the flow ask for an approval by SMS code before it shows a receipt. The other
 * fields are filled just far enough for the screens.
 */
const heldBack = {
  status: 'PENDING_SMS_APPROVAL',
  amount: { amount: '5', currencyCode: 'EUR' },
  fee: { value: '50', currencyCode: 'DKK' },
  paymentDate: '2026-11-04',
  debtorAccount: { accountNumber: { regNo: '4', accountNo: '1' } },
  creditorInformation: { creditor: {} },
  foreignBank: { address: {} },
};

/** Opens the flow at the signature of a payment that has been created. */
async function signCreated() {
  // The signature starts as soon as the modal is rendered, so `startSign` and the bank's answers
  // must be mocked before this function is called.
  const { api, overlays } = setUp();
  const stateContainer = new StateContainer({ name: 'left' });
  stateContainer.setValue(CREATED_PAYMENT, { paymentId: '17', signId: 's' });
  stateContainer.setValue(DEBTOR_ACCOUNT, { accountNumber: { publicId: 'a' } } as never);
  const location = { definition: createPaymentFlow, activeStep: signPaymentStep.contract, stateContainer };
  const outcome = api.openInternationalPaymentModal({ location });
  const fixture = await show();
  // Reads the text anew at each call, so `vi.waitFor` can poll it.
  const shown = () => (fixture.nativeElement as HTMLElement).textContent;
  return { overlays, outcome, page: kitHarness(fixture), shown };
}

// Each row holds the signature, the bank's answer with the signed payment, the HTTP status of the
// approval and the expected text. The last two rows differ only in the status: with 0 it is
// unknown whether the code has arrived, so the flow moves on to the failed receipt, while 422 is a
// clear refusal and is shown at the code.
test.each([
  ['the answer about the signature is lost', lost, undefined, 0, 'signature-unknown.title'],
  ['the answer with the signed payment is lost', signed, undefined, 0, 'receipt-failed.empty-state.title'],
  ['the answer about the code is lost', signed, heldBack, 0, 'receipt-failed.empty-state.title'],
  ['the bank refuses the code', signed, heldBack, 422, 'sms-code.not-approved'],
])('when %s, the customer sees what is known about the payment', async (_, signature, response, status, text) => {
  vi.spyOn(console, 'error').mockReturnValue();
  startSign.mockReturnValue(of(signature));
  // A row without a response gets `badRequest`, which stands for the lost answer with the signed
  // payment.
  invokeFullResponse.mockReturnValue(
    of(response ? { type: 'success', response } : { type: 'badRequest', response: null }) as Observable<never>,
  );
  // Only the request for the suspicious payment succeeds. Any other operation, such as sending the
  // code, fails with the status of the row.
  invoke.mockImplementation((operation) =>
    (operation as object) === suspiciousPaymentOperationDecl
      ? (of({ lastUpdatePayment: '1', lastUpdateSuspPayment: '2' }) as Observable<never>)
      : throwError(() => ({ status })),
  );
  const { overlays, outcome, page, shown } = await signCreated();
  // The rows without a response never reach the approval, so there is no code to type.
  if (response) {
    await vi.waitFor(() => expect(shown()).toContain('pending-sms-approval.title'));
    await page.click('approve-with-sms-button');
    await page.type('sms-code-input', '123456');
    await page.click('button-next');
  }
  await vi.waitFor(() => expect(shown()).toContain(text));
  // This flow started after `payment-date`, so the modal closes without asking.
  await overlays.modals[0]!.ref.dismiss();
  expect(await outcome).toEqual({ type: 'PAYMENT_CANCELLED' });
});

test('when the session ends before a payment is signed, the next page says that it has failed', async () => {
  // The signature stays open, so the order has no answer yet when the session ends.
  startSign.mockReturnValue(NEVER);
  const { overlays } = await signCreated();
  // The order of the calls matters: the order is left behind, then marked as failed by its sign
  // id, and only then told to the customer.
  leaveOrders();
  failUnsignedOrder('s');
  TestBed.inject(OutcomeTeller).tellLeftOrders();
  // Other test files may have left orders behind, too.
  const alert = overlays.alerts.find(({ config }) => config.title === 'create-payment.sign.order');
  // This text allows another try, which is right because the payment was surely not signed.
  expect(alert?.config.message).toBe('Ikke gennemført. Du kan prøve igen.');
});

test('the customer can request another code, even if the phone number could not be loaded', async () => {
  startSign.mockReturnValue(of(signed));
  invokeFullResponse.mockReturnValue(of({ type: 'success', response: heldBack }) as Observable<never>);
  // Each operation fails from here on, the one that loads the phone number included.
  invoke.mockReturnValue(throwError(() => new Error('lost')));
  const { page, shown } = await signCreated();
  await vi.waitFor(() => expect(shown()).toContain('pending-sms-approval.title'));
  await page.click('approve-with-sms-button');
  await page.click('code-not-received-button');
  await vi.waitFor(() => expect(shown()).toContain('sms-code-not-received.title'), 10_000);
  // The bank answers again, so that the request for a new code can succeed.
  invoke.mockReturnValue(of({}) as Observable<never>);
  await page.click('resend-code-button');
  expect(shown()).toContain('sms-code.title');
});

test('when the bank could not create the payment, the customer can try again and change his input', async () => {
  // Stays in force for the whole test, so each of the three attempts fails.
  invokeFullResponse.mockReturnValue(of({ type: 'serverError', response: null }) as Observable<never>);
  const { api } = setUp();
  const stateContainer = new StateContainer({ name: 'typed' });
  // The values only have to exist, so that the flow can create the payment without the data steps.
  for (const key of [MESSAGE, CREDITOR_IBAN, CREDITOR_NAME, CURRENCY_CODE, PAYMENT_DATE])
    stateContainer.setValue(key, 'x');
  stateContainer.setValue(AMOUNT, 25);
  stateContainer.setValue(DEBTOR_ACCOUNT, { accountNumber: { publicId: 'a' } } as never);
  const location = { definition: createPaymentFlow, activeStep: createPaymentStep.contract, stateContainer };
  // The outcome is not awaited because the modal stays open until the end of the test.
  void api.openInternationalPaymentModal({ location });
  const fixture = await show();
  expect((fixture.nativeElement as HTMLElement).textContent).toContain('create-payment.not-created.title');
  const page = kitHarness(fixture);
  await page.click('try-again');
  // The first request was sent when the flow opened at the create step, the second by the retry.
  expect(invokeFullResponse).toHaveBeenCalledTimes(2);
  // Back leads from the failure to the last data step. Next then leaves that step and creates the
  // payment for the third time.
  await page.click('stepper-back');
  await page.click('button-next');
  expect(invokeFullResponse).toHaveBeenCalledTimes(3);
});

describe('if the bank does not answer,', () => {
  /** Starts the requests of a flow. */
  function load({ stateProviders }: Pick<StepDefinition, 'stateProviders'> = createPaymentFlow.aggregateStep) {
    setUp();
    // No step is shown. Creating the container is enough to start the providers, which take their
    // services from the test module.
    return new StateContainer({ name: 'flow', stateProviders: stateProviders!(TestBed.inject(Injector)) });
  }
  // Must be active before `load`, so that the timeouts of the providers run on the fake clock.
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  test('the customer chooses who pays the costs without seeing the fees', async () => {
    invoke.mockReturnValue(NEVER);
    const states = load();
    states.setValue(CREDITOR_COUNTRY, { code: 'DE', name: 'Tyskland' });
    // Exactly the limit for the fees: at 30,000 ms the request times out and the provider falls
    // back to an empty list.
    await vi.advanceTimersByTimeAsync(30_000);
    expect(states.getImmediateValue(TRANSFER_FEES)).toEqual([]);
  });

  test('the customer can request another code without seeing his phone number', async () => {
    invoke.mockReturnValue(NEVER);
    // Uses the providers of the approval instead of those of the whole flow.
    const states = load(approvalStep);
    states.setValue(PENDING_APPROVAL, { paymentId: '17' } as never);
    await vi.advanceTimersByTimeAsync(10_000);
    // Null is a real value here: loading was given up, and the approval can go on without the
    // number.
    expect(states.getImmediateValue(SUSPICIOUS_PAYMENT)).toBeNull();
  });

  test('a payment fails at the first timeout, and only a quick failure is repeated', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    // Puts the timeout into the hands of the test: it happens at `limit.abort()` and not after
    // some time.
    const limit = new AbortController();
    vi.spyOn(AbortSignal, 'timeout').mockReturnValue(limit.signal);
    let requests = 0;
    // `defer` runs its function at each subscription, so `requests` also counts the repeats,
    // although `invoke` itself is called once. The first request fails at once and the second one
    // hangs until the limit.
    const setup$ = defer(() => (++requests === 1 ? throwError(() => new Error('lost')) : failWhenLate()));
    invoke.mockImplementation((operation) => ((operation as object) === paymentSetupOperationDecl ? setup$ : NEVER));
    const failed = vi.fn();
    load().errors.subscribe(({ key }) => failed(key));
    // Long enough for the pause before the repeat, so the second request is now waiting.
    await vi.advanceTimersByTimeAsync(1000);
    expect(requests).toBe(2);
    limit.abort();
    await vi.advanceTimersByTimeAsync(5000);
    // Five more seconds bring no third request, and the error is reported once, for the setup
    // only.
    expect([requests, failed.mock.calls]).toEqual([2, [[PAYMENT_SETUP]]]);
  });
});

// The input counts from `payment-date` on, so the first row closes freely. In the last row the
// flow has reached the receipt, where nothing can be lost any more.
test.each([
  [['creditor-country', 'payment-amount'], false],
  [['payment-date'], true],
  [['payment-date', 'message'], true],
  [['payment-date', 'receipt'], false],
])(
  'asks before the flow is closed if the customer would lose his input: after the steps %s (%s)',
  async (ids, isAsked) => {
    @Component({ template: '' })
    class Passed {
      /**
       * Moves on at once, so the flow runs through to the last id without any clicks.
       */
      constructor() {
        inject(STEP_CONTROLLER).exit('FORWARD');
      }
    }
    @Component({ selector: 'test-present', template: '' })
    class Present {}
    // Only the last step stays open. With a single id, that is the first step too.
    const steps = ids.map((id, index) =>
      defineStep({ id, componentClass: index === ids.length - 1 ? Present : Passed }),
    );
    const contract = { id: 'root', requiredStates: [], emittedStates: [], exits: [] };
    const { api, overlays } = setUp();
    const stateContainer = new StateContainer({ name: 'left' });
    // Without an `activeStep`, the flow starts at its first step.
    const outcome = api.openInternationalPaymentModal({
      location: { definition: { aggregateStep: { contract, steps } }, stateContainer },
    });
    await show();
    const { ref } = overlays.modals[0]!;
    // `dismiss` gives the question to ask, or true if the modal has closed right away.
    expect(await ref.dismiss()).toEqual(
      isAsked ? expect.objectContaining({ title: expect.stringContaining('leave.title') }) : true,
    );
    expect(ref.isClosed).toBe(!isAsked);
    await ref.close(); // as if the customer had confirmed that he wants to close it
    expect(await outcome).toEqual({ type: 'PAYMENT_CANCELLED' });
  },
);
