import { retry, switchMap } from 'rxjs';
import {
  type ActorContext,
  approveSuspiciousPaymentOperationDecl,
  FLOW_ERROR,
  OPERATION_SERVICE,
  type OperationService,
  PENDING_APPROVAL,
  type PendingApproval,
  SMS_CODE,
  suspiciousPaymentOperationDecl,
} from '../contract';
import { defineConditionalStep } from '../flow';

/** The exit after too many wrong codes. */
export const SMS_CODE_REJECTED = 'sms-code-rejected';

const exits = { OK: 'FORWARD', WRONG_CODE: 'BACK', WRONG_CODE_STOP: SMS_CODE_REJECTED } as const;

export const readSuspiciousPayment = (operations: OperationService, { paymentId, account }: PendingApproval) =>
  operations
    .invoke(suspiciousPaymentOperationDecl, { id: { type: 'PAYMENT_ID', value: paymentId }, accountId: account })
    .pipe(retry({ count: 2, delay: 1000 }));

function approve(context: ActorContext): void {
  const operations = context.injector.get(OPERATION_SERVICE);
  const pendingApproval = context.getState(PENDING_APPROVAL)!;
  const code = context.getState(SMS_CODE);
  // Each try changes the record, and the bank takes a code only from who knows it as it is.
  const answer = readSuspiciousPayment(operations, pendingApproval).pipe(
    switchMap(({ lastUpdatePayment, lastUpdateSuspPayment }) =>
      operations.invoke(approveSuspiciousPaymentOperationDecl, {
        code,
        orderId: pendingApproval.paymentId,
        lastUpdatePayment,
        lastUpdateSuspPayment,
      }),
    ),
  );
  context.subscribe(answer, {
    next: ({ approvalStatus }) => context.exit(exits[approvalStatus]),
    error: (error: Error) => {
      context.produceState(FLOW_ERROR, error);
      context.exit('ERROR');
    },
  });
}

/** Has the bank check the code that the customer typed. */
export const approveSmsCodeStep = defineConditionalStep({
  id: 'approve-sms-code',
  requiredStates: [PENDING_APPROVAL, SMS_CODE],
  exits: [SMS_CODE_REJECTED],
  initiate: approve,
});
