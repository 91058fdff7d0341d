/*
 * Checks the typed code with the bank and turns the result into an exit of the step. An accepted
 * code leads `FORWARD`, a wrong one `BACK` with a text in `SMS_CODE_FAULT`, one too many to
 * `SMS_CODE_REJECTED`, and an unknown outcome to `ERROR`. `readSuspiciousPayment` also serves the
 * aggregate step, which fills `SUSPICIOUS_PAYMENT` with its answer.
 */
import { TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import {
  type ActorContext,
  approveSuspiciousPaymentOperationDecl,
  FLOW_ERROR,
  OPERATION_SERVICE,
  type OperationService,
  PENDING_APPROVAL,
  type PendingApproval,
  SMS_CODE,
  SMS_CODE_FAULT,
  suspiciousPaymentOperationDecl,
} from '../contract';
import { defineConditionalStep } from '../flow';
import { retryRequest } from '../operations/retry-request';

/** The exit after too many wrong codes. */
export const SMS_CODE_REJECTED = 'sms-code-rejected';

/**
 * Only reads, so it can be repeated after a failure. The approval itself is sent without
 * `retryRequest`, because each attempt can change the payment at the bank.
 */
export const readSuspiciousPayment = (operations: OperationService, { paymentId, account }: PendingApproval) =>
  operations
    .invoke(suspiciousPaymentOperationDecl, { id: { type: 'PAYMENT_ID', value: paymentId }, accountId: account })
    .pipe(retryRequest);

/**
 * Both wrong-code answers are a clear no from the bank, so they count as `refused`. Whether
 * another try is allowed is read from `approvalStatus` further down.
 */
const outcomes = { OK: 'done', WRONG_CODE: 'refused', WRONG_CODE_STOP: 'refused', UNKNOWN: 'unknown' } as const;

async function approve(context: ActorContext): Promise<void> {
  const { injector } = context;
  const operations = injector.get(OPERATION_SERVICE);
  const pendingApproval = context.getState(PENDING_APPROVAL)!;
  const { paymentId: orderId } = pendingApproval;
  const code = context.getState(SMS_CODE);
  const name = injector.get(TranslateService).instant('suspicious-payment.sms-code.order') as string;

  const { outcome, answer, error } = await injector
    .get(Orders)
    .place({ name, about: `payment ${orderId}`, change: code }, async ({ prepare, send }) => {
      // The bank accepts a code only together with the payment's latest `lastUpdate…` values. Each wrong code changes
      // them, so they are read again.
      const { lastUpdatePayment, lastUpdateSuspPayment } = await prepare(
        readSuspiciousPayment(operations, pendingApproval),
      );
      const approval = { code, orderId, lastUpdatePayment, lastUpdateSuspPayment };
      return send(
        operations.invoke(approveSuspiciousPaymentOperationDecl, approval),
        ({ approvalStatus }) => outcomes[approvalStatus],
      );
    });
  // The step may have been left during the wait. A late answer must then neither write states nor
  // move the flow.
  if (context.subscription.closed) return;
  // Has to come before the look at `answer`: a status of `UNKNOWN` would otherwise pass the next
  // test and end up as `SMS_CODE_REJECTED`. If the order brings no error of its own, a new one is
  // made for `FLOW_ERROR`.
  if (outcome === 'unknown') {
    context.produceState(FLOW_ERROR, (error as Error | undefined) ?? new Error('Unknown approval status'));
    return context.exit('ERROR');
  }
  // `UNKNOWN` has already left through `ERROR`, so this takes `OK` and `WRONG_CODE_STOP`.
  if (answer && answer.approvalStatus !== 'WRONG_CODE')
    return context.exit(answer.approvalStatus === 'OK' ? 'FORWARD' : SMS_CODE_REJECTED);
  // Reached after `WRONG_CODE` or without any answer, and the two get different texts. The text is
  // stored before the exit, because `smsCodeStep` requires this state when it opens again.
  context.produceState(
    SMS_CODE_FAULT,
    answer ? 'suspicious-payment.sms-code.wrong-code' : 'suspicious-payment.sms-code.not-approved',
  );
  context.exit('BACK');
}

/** Sends the code that the customer typed to the bank for a check. */
export const approveSmsCodeStep = defineConditionalStep({
  id: 'approve-sms-code',
  requiredStates: [PENDING_APPROVAL, SMS_CODE],
  emittedStates: [SMS_CODE_FAULT],
  exits: [SMS_CODE_REJECTED],
  // `initiate` doesn't wait for the result; the step ends when `approve` calls `context.exit`.
  initiate: (context) => void approve(context),
});
