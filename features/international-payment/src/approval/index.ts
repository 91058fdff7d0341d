/*
 * Joins the screens for a held-back payment into one aggregate step. The `steps` list gives the
 * usual way, from the pending screens to the code and its check. The links add the detours: from
 * the code screen to the help for a missing code and back, and from the check to the rejection
 * screen. `SUSPICIOUS_PAYMENT` is loaded separately, so a slow or failed reading doesn't stop the
 * flow.
 */
import { OPTIONAL_ANSWER_MS } from '@tx-q7700/corvelle-sdk';
import { catchError, NEVER, of, timeout } from 'rxjs';
import {
  defineProvider,
  OPERATION_SERVICE,
  PENDING_APPROVAL,
  SMS_CODE,
  SMS_CODE_FAULT,
  SUSPICIOUS_PAYMENT,
} from '../contract';
import { defineAggregateStep, defineStep } from '../flow';
import { initialValue } from '../flow/state-container';
import { approveSmsCodeStep, readSuspiciousPayment, SMS_CODE_REJECTED } from './approve-sms-code-step';
import { PendingBankApprovalComponent } from './pending-bank-approval.component';
import { PendingSmsApprovalComponent } from './pending-sms-approval.component';
import { SmsCodeNotReceivedComponent } from './sms-code-not-received.component';
import { SmsCodeRejectedComponent } from './sms-code-rejected.component';
import { SMS_CODE_NOT_RECEIVED, SmsCodeComponent } from './sms-code.component';

// The payment is already signed, so the customer can't go back beyond these steps, only between the screens about the
// code.
const pendingBankApprovalStep = defineStep({
  id: 'pending-bank-approval',
  componentClass: PendingBankApprovalComponent,
  requiredStates: [PENDING_APPROVAL],
  // Decides between the two ways: with this status the customer waits for the bank, with another
  // one this screen is passed over and the SMS steps follow.
  condition: ([pendingApproval]) => pendingApproval?.status === 'PENDING_BANK_APPROVAL',
  backEnabled: false,
});
/**
 * Needs no condition of its own, since the bank approval screen before it offers no way forward.
 */
const pendingSmsApprovalStep = defineStep({
  id: 'pending-sms-approval',
  componentClass: PendingSmsApprovalComponent,
  requiredStates: [PENDING_APPROVAL],
  backEnabled: false,
});
/**
 * `SMS_CODE_FAULT` is required, so it must have a value before the first code is typed. The
 * initial value in `approvalStep` provides it, and later `approveSmsCodeStep` replaces it after a
 * failed attempt.
 */
const smsCodeStep = defineStep({
  id: 'sms-code',
  componentClass: SmsCodeComponent,
  requiredStates: [SMS_CODE_FAULT],
  emittedStates: [SMS_CODE, SMS_CODE_FAULT],
  exits: [SMS_CODE_NOT_RECEIVED],
});
/**
 * Left out of `steps`, so that it opens only through its link. Both `FORWARD` and `BACK` return to
 * the code screen.
 */
const smsCodeNotReceivedStep = defineStep({
  id: 'sms-code-not-received',
  componentClass: SmsCodeNotReceivedComponent,
  requiredStates: [PENDING_APPROVAL, SUSPICIOUS_PAYMENT],
});
/**
 * Also reached only through a link. No link leads on from here and going back is disabled, so the
 * customer can't return to the code screen after too many wrong codes.
 */
const smsCodeRejectedStep = defineStep({
  id: 'sms-code-rejected',
  componentClass: SmsCodeRejectedComponent,
  backEnabled: false,
});

/** The steps for a payment that the bank holds back. */
export const approvalStep = defineAggregateStep({
  contract: { id: 'approval', requiredStates: [PENDING_APPROVAL], emittedStates: [], exits: [] },
  // Without a pending approval the value is null, and the whole group of screens is skipped.
  condition: ([pendingApproval]) => pendingApproval !== null,
  // The payment's details are optional: an error or a wait beyond `OPTIONAL_ANSWER_MS` gives null.
  // `timeout` must stand before `catchError`, or its own error would not be turned into null.
  // Without a pending approval there is nothing to read, and `NEVER` emits no value.
  stateProviders: (injector) => {
    const operations = injector.get(OPERATION_SERVICE);
    return [
      defineProvider(SUSPICIOUS_PAYMENT, [PENDING_APPROVAL], (pendingApproval) =>
        pendingApproval
          ? readSuspiciousPayment(operations, pendingApproval).pipe(
              timeout(OPTIONAL_ANSWER_MS),
              catchError(() => of(null)),
            )
          : NEVER,
      ),
    ];
  },
  initialValues: [initialValue(SMS_CODE_FAULT, '')],
  steps: [pendingBankApprovalStep, pendingSmsApprovalStep, smsCodeStep, approveSmsCodeStep],
  links: [
    { exit: SMS_CODE_NOT_RECEIVED, from: smsCodeStep, to: smsCodeNotReceivedStep },
    { exit: 'FORWARD', from: smsCodeNotReceivedStep, to: smsCodeStep },
    { exit: 'BACK', from: smsCodeNotReceivedStep, to: smsCodeStep },
    { exit: SMS_CODE_REJECTED, from: approveSmsCodeStep, to: smsCodeRejectedStep },
  ],
});
