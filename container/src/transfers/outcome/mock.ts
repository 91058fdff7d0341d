/*
 * Plays the bank's part when a customer approves a held payment with an SMS code. readDetails
 * opens the case, after which resendSms and approve may follow in any order. Each successful
 * answer carries a new case stamp, which the next resend or approval must send back, or it gets
 * 409. The shared state numbers those stamps and counts the wrong codes.
 */
import { customerOf, heldPayments } from '@tx-q7700/corvelle-sdk/mock';
import { releaseHeldPayment } from '../../accounts/mock/answers';
import {
  type CreatedMockResponse,
  type MockData,
  type MockRequestInfo,
  type MockResponse,
  mockState,
} from '../../mock/contract';
import type { ApproveRequest, SuspiciousPaymentDetailsRequest, SuspiciousPaymentStamps } from './contract';

const RIGHT_CODE = '0412';
const TRIES = 3;

const bank = mockState(() => ({ orderId: '', changes: 0, wrongCodes: 0 }));

const fails: MockResponse = {
  status: 500,
  body: { messageId: 'tmq.error.fatal', status: 500, detail: 'Something went wrong!' },
};

/** Each answer has new stamps. */
function stamp(info: MockRequestInfo): SuspiciousPaymentStamps {
  // Counts up before use, so the first answer carries payment-1 and case-1, and the stamps handed
  // out earlier are outdated at once.
  const count = ++bank(info).changes;
  return { lastUpdatePayment: `payment-${count}`, lastUpdateSuspPayment: `case-${count}` };
}
/**
 * Compares the case stamp alone, the one stamp that every successful answer renews; resendSms
 * doesn't return a new payment stamp.
 */
const isCurrent = (info: MockRequestInfo) =>
  (info.req.body as SuspiciousPaymentStamps).lastUpdateSuspPayment === `case-${bank(info).changes}`;
const outdated: CreatedMockResponse = {
  status: 409,
  body: { messageId: 'tmq.error.fatal', status: 409, detail: 'The payment has changed' },
};

function readDetails(info: MockRequestInfo): CreatedMockResponse {
  const state = bank(info);
  const { id, accountId } = info.req.body as SuspiciousPaymentDetailsRequest;
  // Number.isInteger is false for text and for undefined, so '400' is refused just like a missing
  // accountId.
  if (![accountId?.regNo, accountId?.accountNo].every(Number.isInteger))
    return { status: 400, body: { detail: 'No account number' } };
  const { value } = id;
  // The count starts again only for another payment. Reading the same one again keeps it, so
  // reopening the dialog gives no extra tries.
  if (value !== state.orderId) Object.assign(state, { orderId: value, wrongCodes: 0 });
  return { body: { mobileNumber: customerOf(info).phoneNumber, orderId: value, ...stamp(info) } };
}

function resendSms(info: MockRequestInfo): CreatedMockResponse {
  if (!isCurrent(info)) return outdated;
  const { lastUpdateSuspPayment } = stamp(info);
  return { body: { lastUpdateSuspPayment } };
}

function approve(info: MockRequestInfo): CreatedMockResponse {
  if (!isCurrent(info)) return outdated;
  const state = bank(info);
  const { code, orderId } = info.req.body as ApproveRequest;
  // The first two wrong codes give WRONG_CODE and the third WRONG_CODE_STOP. From then on even the
  // right code counts as wrong.
  const isRight = code === RIGHT_CODE && state.wrongCodes < TRIES;
  if (isRight) releaseHeldPayment(info, `${orderId}`);
  else state.wrongCodes++;
  // After too many wrong codes the customer has to call the bank.
  if (state.wrongCodes >= TRIES && heldPayments(info).has(`${orderId}`))
    heldPayments(info).set(`${orderId}`, 'AwaitingBank');
  const approvalStatus = isRight ? 'OK' : state.wrongCodes < TRIES ? 'WRONG_CODE' : 'WRONG_CODE_STOP';
  return { body: { approvalStatus, ...stamp(info) } };
}

/** Payments that are held back until the customer approves them; the code is 0412. */
export const outcomeMockData: MockData = {
  POST: [
    {
      urlPatternRegEx: 'suspicious-payment/details$',
      defaultResponse: { create: readDetails, mockInfo: { description: 'SMS code 0412' } },
      specificResponses: [{ userid: 'Suspicious Payment - Details Fail', response: fails }],
    },
    { urlPatternRegEx: 'suspicious-payment/resend-sms$', defaultResponse: { create: resendSms } },
    { urlPatternRegEx: 'suspicious-payment/approve$', defaultResponse: { create: approve } },
  ],
};
