/*
 * Maps URL patterns, grouped by HTTP method, to mock answers. The default answers are created per
 * request by the functions in the mock folder, and the specific ones replace them for the user ids
 * named here. Most of the variants reuse a default answer and change a few fields, so they follow
 * it when it changes.
 */
import type { MockData, MockRequestInfo, MockResponse } from '../../mock/contract';
import { readOwners, twoOwners } from './mock/owners';
import { deleteTransfer, readDetails, readLoan, readOverview } from './mock/transfers';

/**
 * One fixed answer serves for the failing variants of the different addresses, as it doesn't
 * depend on the request.
 */
const fails: MockResponse = {
  status: 500,
  body: { messageId: 'tmq.error.fatal', status: 500, detail: 'Something went wrong!' },
};
/**
 * Lays the given fields over the normal overview. The merge is shallow: loans: [] replaces the
 * whole list, so the car loan disappears, while fields that are not given keep their values.
 */
const changed = (change: object) => ({
  // The overview is read when the request comes in, so it reflects the transfers as they are then.
  create: (info: MockRequestInfo) => ({ body: { ...readOverview(info).body, ...change } }),
});
/**
 * The two flags vary independently: (false, false) is a transfer that this customer can't delete,
 * and (true, false) one that can't be deleted today.
 */
const withPermissions = (allowedToCancel: boolean, canBeCanceled: boolean) => ({
  // The permissions and the message come after the spread, so they win over those from
  // readDetails; the next date and the detail lines stay.
  create: (info: MockRequestInfo) => ({
    body: {
      ...(readDetails(info).body as object),
      fixedTransferPermissions: { allowedToCancel, canBeCanceled },
      cancelDialogMessage: 'Overførslen er på vej. Du kan slette den igen i morgen.',
    },
  }),
});

/** Mock answers for the overview of recurring payments, and for single transfers and loan payments in it. */
export const recurringMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'cvx/micro/recurringpayments$',
      defaultResponse: { create: readOverview, mockInfo: { description: 'Transfers, direct debit and a loan' } },
      specificResponses: [
        {
          userid: 'Recurring Payments - None',
          response: changed({ transfers: [], paymentServices: [], loans: [] }),
        },
        {
          userid: 'Recurring Payments - Not Allowed To Create',
          response: changed({ createFixedTransferAllowed: false, createPaymentServiceAllowed: false }),
        },
        { userid: 'Recurring Payments - BFF Error 500', response: fails },
      ],
    },
    {
      urlPatternRegEx: 'recurringpayments/accounts/[^/]+/owners$',
      defaultResponse: { create: readOwners },
      specificResponses: [
        {
          userid: 'Recurring Payments - Two Owners',
          response: { create: (info) => ({ body: twoOwners(info) }) },
        },
        { userid: 'Recurring Payments - Owners BFF Error 500', response: fails },
      ],
    },
    {
      urlPatternRegEx: 'recurringpayments/transfer/details/[^/]+$',
      defaultResponse: { create: readDetails },
      specificResponses: [
        { userid: 'Recurring Transfer - Cannot Be Deleted', response: withPermissions(false, false) },
        { userid: 'Recurring Transfer - Cannot Be Deleted Today', response: withPermissions(true, false) },
        { userid: 'Recurring Transfer - Details BFF Error 500', response: fails },
      ],
    },
  ],
  POST: [
    {
      urlPatternRegEx: 'recurringpayments/loan/details$',
      defaultResponse: { create: readLoan },
      specificResponses: [{ userid: 'Recurring Loan Payment - BFF Error 500', response: fails }],
    },
  ],
  DELETE: [
    {
      urlPatternRegEx: 'recurringpayments/transfer/[^/]+$',
      defaultResponse: { create: deleteTransfer, delayInMs: 1500 },
      specificResponses: [
        { userid: 'Recurring Transfer - Deletion Refused', response: { body: { messageEnum: 'ALREADY_EXECUTED' } } },
        { userid: 'Recurring Transfer - Deletion BFF Error 500', response: fails },
      ],
    },
  ],
};
