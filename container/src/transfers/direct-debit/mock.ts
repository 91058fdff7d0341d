/*
 * Maps URL patterns, grouped by HTTP method, to mock answers for direct debit. Most default
 * answers are made by the handlers in ./mock/agreements, so they depend on what earlier requests
 * have changed there. An entry in specificResponses gives another answer for one mock user id,
 * which is how a tester picks a failure or a refusal. The patterns end in $, and [^/]+ takes a
 * single path segment, so within a method a path fits one entry at most.
 */
import type { MockData, MockRequestInfo, MockResponse } from '../../mock/contract';
import * as agreements from './mock/agreements';

/**
 * Shared by the scenarios in which the service itself breaks down. The body repeats the HTTP
 * status, so both must be changed together.
 */
const fails: MockResponse = {
  status: 500,
  body: { messageId: 'tmq.error.fatal', status: 500, detail: 'Something went wrong!' },
};
/** The bank refuses what the customer has entered. */
const refuses = (messageCode: string, fieldName?: string): MockResponse => ({
  // The refusal travels as a validation object in the body of a 400. Without fieldName it isn't
  // tied to an input: refuses('HOB7515') leaves it undefined, while refuses('HOB7518',
  // 'pbsNumber') points at one field.
  create: () => ({ status: 400, body: { validation: { fieldName, messageCode, messageType: 'ERROR' } } }),
});
/**
 * Sets no error status, because a missing agreement is an ordinary result here: misses('-')
 * answers with the flag set and ['-'] as the list of owners.
 */
const misses = (...ownersWithoutDebitAgreement: string[]): MockResponse => ({
  body: { directDebitAgreementIsNotPresent: true, ownersWithoutDebitAgreement },
});

/** Mock answers for single direct debit agreements and for new ones. */
export const directDebitMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'recurringpayments/bs/accounts/[^/]+$',
      defaultResponse: { create: agreements.readAccounts },
      specificResponses: [{ userid: 'Direct Debit - No Accounts', response: fails }],
    },
    {
      urlPatternRegEx: 'recurringpayments/bs/v2/accounts$',
      defaultResponse: { create: agreements.readAccountsOfNew },
      specificResponses: [{ userid: 'Direct Debit - No Accounts', response: fails }],
    },
    {
      urlPatternRegEx: 'recurringpayments/bs/creditor/[^/]+$',
      defaultResponse: { create: agreements.readCreditor },
    },
    {
      urlPatternRegEx: 'recurringpayments/bs/[^/]+$',
      defaultResponse: { create: agreements.readDetails },
      specificResponses: [
        { userid: 'Direct Debit - Details BFF Error 500', response: fails },
        {
          userid: 'Direct Debit - Nothing Can Be Changed',
          response: {
            // Calls the default handler first, so the scenario still shows the agreement that was
            // asked for. The permissions have to come after the spread, since the details bring
            // their own, which are all true for a running agreement.
            create: (info: MockRequestInfo) => ({
              body: {
                ...(agreements.readDetails(info).body as object),
                permissions: { allowedToCancel: false, allowedToChangeName: false, allowedToChangeAccount: false },
              },
            }),
          },
        },
      ],
    },
  ],
  PUT: [
    {
      urlPatternRegEx: 'recurringpayments/bs/name$',
      defaultResponse: { create: agreements.rename },
      specificResponses: [{ userid: 'Direct Debit - Changes Fail', response: fails }],
    },
    {
      urlPatternRegEx: 'recurringpayments/bs/agreement/account$',
      defaultResponse: { create: agreements.changeAccount },
      specificResponses: [{ userid: 'Direct Debit - Changes Fail', response: fails }],
    },
  ],
  POST: [
    {
      urlPatternRegEx: 'recurringpayments/bs/cancel$',
      defaultResponse: { create: agreements.cancel },
      specificResponses: [{ userid: 'Direct Debit - Changes Fail', response: fails }],
    },
    {
      urlPatternRegEx: 'recurringpayments/bs/directdebitagreement$',
      defaultResponse: { body: { directDebitAgreementIsNotPresent: false, ownersWithoutDebitAgreement: [] } },
      specificResponses: [
        { userid: 'Direct Debit - Not A Member', response: misses('-') },
        { userid: 'Direct Debit - Two Not Members', response: misses('-', 'Freja Holm') },
      ],
    },
    {
      urlPatternRegEx: 'recurringpayments/bs/validate$',
      defaultResponse: { create: ({ req }) => ({ body: req.body }) },
      specificResponses: [
        { userid: 'Direct Debit - Agreement Exists', response: refuses('HOB7515') },
        { userid: 'Direct Debit - Unknown PBS Number', response: refuses('HOB7518', 'pbsNumber') },
        { userid: 'Direct Debit - Unknown Debtor Group', response: refuses('HOB7502', 'debtorGroup') },
        { userid: 'Direct Debit - Validation BFF Error 500', response: fails },
      ],
    },
    { urlPatternRegEx: 'recurringpayments/bs/sign$', defaultResponse: { create: agreements.prepareSignature } },
    {
      urlPatternRegEx: 'recurringpayments/bs$',
      defaultResponse: { create: agreements.confirm },
      specificResponses: [{ userid: 'Direct Debit - Confirmation Fails', response: fails }],
    },
  ],
};
