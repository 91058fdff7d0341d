/*
 * Builds the payment from the collected states, sends it to the bank and turns the outcome into
 * one of three exits. A created payment is stored and leads `FORWARD`. A refusal with a text from
 * the bank is shown as an alert and then leads `BACK`, while everything else stores a `FLOW_ERROR`
 * and leads to `ERROR`. Telemetry records each of these results before the exit.
 */
import { TranslateService } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import {
  type ActorContext,
  AMOUNT,
  COST_DISTRIBUTION,
  CREATED_PAYMENT,
  createPaymentOperationDecl,
  type CreatePaymentPayload,
  CREDITOR_ADDRESS,
  CREDITOR_IBAN,
  CREDITOR_NAME,
  CURRENCY_CODE,
  DEBTOR_ACCOUNT,
  FLOW_ERROR,
  FLOW_FEATURES,
  MESSAGE,
  OPERATION_SERVICE,
  PAYMENT_DATE,
  PAYMENT_PURPOSE,
} from '../contract';
import { defineConditionalStep } from '../flow';

function payloadOf({ getState }: Pick<ActorContext, 'getState'>): CreatePaymentPayload {
  // With the toggle off, the address and the purpose are sent as null, whatever their states
  // contain. Both states are still listed in `requiredStates`.
  const hasFlowFeatures = getState(FLOW_FEATURES);
  return {
    amount: { value: getState(AMOUNT), currencyCode: getState(CURRENCY_CODE) },
    debtorAccountPublicId: getState(DEBTOR_ACCOUNT).accountNumber.publicId,
    creditorInformation: {
      message: getState(MESSAGE),
      transferTypeSchema: 'IBAN',
      iban: getState(CREDITOR_IBAN),
      creditor: { name: getState(CREDITOR_NAME), address: hasFlowFeatures ? getState(CREDITOR_ADDRESS) : null },
      paymentPurpose: hasFlowFeatures ? getState(PAYMENT_PURPOSE) : null,
    },
    costDistribution: getState(COST_DISTRIBUTION),
    paymentDate: getState(PAYMENT_DATE),
  };
}

function createPayment(context: ActorContext): void {
  const { injector } = context;
  const telemetry = injector.get(TelemetryService);
  const translate = injector.get(TranslateService);

  // Stores the error before the exit, so that it can already be read when the flow handles
  // `ERROR`.
  const fail = (message: string) => {
    context.produceState(FLOW_ERROR, new Error(message));
    context.exit('ERROR');
  };
  // Takes the outcome's type rather than its content, so the error reads, for example, "Create
  // payment failed: serverError".
  const failWith = (responseType: string) => {
    telemetry.trackUserAction({ type: 'ipf_create_payment_error', responseType });
    fail(`Create payment failed: ${responseType}`);
  };
  const refuse = (validationError: string | undefined) => {
    telemetry.trackUserAction({ type: 'ipf_create_payment_unsuccessful_event', validationError });
    // Without a text there is nothing to tell the customer, so an empty list of errors ends in
    // `ERROR` instead of an empty alert.
    if (validationError === undefined)
      return fail('Failed to handle create payment error response: No validation error provided');
    // The exit waits until the alert's promise settles. `finally` makes sure that the step is also
    // left if the alert fails.
    void injector
      .get(Overlays)
      .showAlert({
        title: translate.instant('create-payment.create-payment-failure-alert.title') as string,
        message: validationError,
        okBtn: translate.instant('create-payment.create-payment-failure-alert.ok') as string,
        icon: { name: 'warning', themeColor: 'warning' },
      })
      .finally(() => context.exit('BACK'));
  };

  const payload = payloadOf({ getState: (key) => context.getState(key) });
  context.subscribe(injector.get(OPERATION_SERVICE).invokeFullResponse(createPaymentOperationDecl, payload), {
    next: (outcome) => {
      // Only the first error is used, and `?.` turns an empty list into undefined, which `refuse`
      // handles. This check comes first because the next line treats every other unsuccessful
      // outcome as a technical failure.
      if (outcome.type === 'badRequest') return refuse(outcome.response.errorResponses[0]?.validationText);
      if (outcome.type !== 'success') return failWith(outcome.type);
      telemetry.trackUserAction({ type: 'ipf_create_payment_successful_event' });
      context.produceState(CREATED_PAYMENT, outcome.response);
      context.exit('FORWARD');
    },
    // A bank's refusal arrives in `next`. This handles a request that could not be made or a
    // payload that doesn't match its schema, and reports it under the same name as the
    // `unknownError` outcome.
    error: () => failWith('unknownError'),
  });
}

/** Sends the payment to the bank. The customer signs it in the next step. */
export const createPaymentStep = defineConditionalStep({
  id: 'create-payment',
  requiredStates: [
    MESSAGE,
    CREDITOR_IBAN,
    CREDITOR_NAME,
    CREDITOR_ADDRESS,
    PAYMENT_PURPOSE,
    AMOUNT,
    CURRENCY_CODE,
    DEBTOR_ACCOUNT,
    COST_DISTRIBUTION,
    PAYMENT_DATE,
    FLOW_FEATURES,
  ],
  emittedStates: [CREATED_PAYMENT],
  initiate: createPayment,
});
