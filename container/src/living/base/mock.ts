/*
 * Answers the app's requests about loans, settings, notifications and settlement accounts with
 * made-up data. The summary and the notifications are created per request from the customer's
 * homes and the state of the visit, whereas settings and accounts are fixed bodies. Ordering an
 * interest reset writes to that state and a later request for notifications reads it, so both must
 * use the same form of `documentId`. Beside its default response, each entry has specific ones for
 * a `userid`, mainly for errors and for empty data.
 */
import { dayFromToday } from '@tx-q7700/corvelle-sdk/mock';
import type { MockData, MockDataEntity, MockRequestInfo } from '../../mock/contract';
import type { InterestResetOrder, LivingSettings, LoanNotification } from './contract';
import { settlementAccountsMock } from './mock/accounts';
import { mockHomes, mockLoansSummary } from './mock/homes';
import { livingMockState } from './mock/state';

const settings: LivingSettings = {
  additionalLoanMinimumAmount: 50_000,
  livingSitePromotionCard: {
    title: 'Skal huset have et løft?',
    content: 'Se, hvad en energirenovering kan betyde for din økonomi',
    redirectText: 'Læs mere',
    redirectLink: 'https://www.kelvorabank.example/bolig/energi',
  },
};

/**
 * Used for both the number of years and the date, so that they agree: in 2030 the notification
 * says 4 years and 31.12.2034.
 */
const INSTALMENT_FREE_YEARS = 4;
const notificationsOf = (info: MockRequestInfo): LoanNotification[] =>
  mockHomes(info).flatMap(({ propertyNo, loans }) =>
    loans.flatMap(({ shortName: loanName, documentId, inFrozenZone, firstRateFixingDate }): LoanNotification[] => [
      ...(firstRateFixingDate && !livingMockState(info).loansInProcess.has(documentId)
        ? [
            {
              type: 'INTEREST_RESET',
              status: 'YELLOW',
              loanName,
              propertyNo,
              documentId,
              inFrozenZone,
              firstRateFixingDate,
            } as const,
          ]
        : []),
      ...(loanName.includes('uden afdrag')
        ? [
            {
              type: 'INSTALMENT_FREE',
              status: 'GREEN',
              loanName,
              propertyNo,
              documentId,
              instalmentFreeExpirationYears: INSTALMENT_FREE_YEARS,
              instalmentFreeExpirationDate: `31.12.${dayFromToday(0).getUTCFullYear() + INSTALMENT_FREE_YEARS}`,
            } as const,
          ]
        : []),
    ]),
  );

/**
 * The group in the pattern is optional, so `loans/summary/qz` matches with and without
 * `calculation/` before it, and the `$` rules out longer addresses.
 */
const summary: MockDataEntity = {
  // The gateway offers the summary at two addresses.
  urlPatternRegEx: '/boliglaan/(calculation/)?loans/summary/qz$',
  defaultResponse: {
    // Computed per request, since a consent given during the visit adds the other lender's loan:
    // 3480 to the monthly payments and 712,000 to the debt.
    create: (info) => ({ body: { total: mockLoansSummary(info) } }),
    mockInfo: { description: 'Summary of all home loans' },
  },
  specificResponses: [
    {
      userid: 'Living - loans summary - nothing repaid',
      response: {
        // The spread comes first, so that the two nulls replace the amount and the ratio while the
        // debt and the payments stay as in the default response.
        create: (info) => ({ body: { total: { ...mockLoansSummary(info), repaidAmount: null, repaidRatio: null } } }),
      },
    },
    { userid: 'Living - loans summary - error 500', response: { status: 500, body: {} } },
  ],
};

/** `interestResetId` contains the loan's `documentId`. */
function orderInterestReset(info: MockRequestInfo): { body: object } {
  const { interestResetId } = info.req.body as InterestResetOrder;
  // The prefix is removed because the notifications look up the bare `documentId`: "reset-12" is
  // stored as "12", and from then on loan "12" has no INTEREST_RESET notification. The template
  // literal turns a number into a text first, as a Set doesn't treat 12 and "12" as equal.
  livingMockState(info).loansInProcess.add(`${interestResetId}`.replace('reset-', ''));
  return { body: {} };
}

export const livingBaseMockData: MockData = {
  GET: [
    summary,
    {
      urlPatternRegEx: '/boliglaan/settings$',
      defaultResponse: { body: settings, mockInfo: { description: 'Settings of homes and loans' } },
      specificResponses: [
        { userid: 'Living settings - empty', response: { body: {} } },
        { userid: 'Living settings - error 500', response: { status: 500, body: {} } },
      ],
    },
    {
      urlPatternRegEx: '/boliglaan/notifications/loans$',
      defaultResponse: {
        // A function instead of a fixed body, so that a reset ordered earlier in the visit is
        // taken into account.
        create: (info) => ({ body: { notifications: notificationsOf(info) } }),
        mockInfo: { description: 'Notifications about loans' },
      },
      specificResponses: [
        { userid: 'Living - loan notifications - none', response: { body: { notifications: [] } } },
        { userid: 'Living - loan notifications - error 500', response: { status: 500, body: {} } },
      ],
    },
    {
      urlPatternRegEx: '/boliglaan/accounts',
      defaultResponse: {
        body: settlementAccountsMock,
        delayInMs: 500,
        mockInfo: { description: 'Settlement Accounts' },
      },
      specificResponses: [
        {
          userid: 'Living Settlement Accounts - missing data',
          response: {
            status: 200,
            body: null,
            delayInMs: 100,
            mockInfo: { description: "Show no data for Living Settlement Accounts because there isn't any" },
          },
        },
        {
          userid: 'Living Settlement Accounts - Error 500',
          response: {
            status: 500,
            body: 'Call for Living Settlement Accounts data error',
            delayInMs: 50,
            mockInfo: { description: 'Hard error - call for Living Settlement Accounts data' },
          },
        },
      ],
    },
  ],
  POST: [
    {
      urlPatternRegEx: '/boliglaan/calculation/loanlistoptions/orderinterestreset$',
      defaultResponse: { create: orderInterestReset, mockInfo: { description: 'Order of an interest reset' } },
      specificResponses: [
        { userid: 'Living - order interest reset - refused', response: { status: 422, body: {} } },
        { userid: 'Living - order interest reset - error 500', response: { status: 500, body: {} } },
      ],
    },
  ],
};

/** The app sends no requests about cars yet. */
export const carMockData: MockData = {};
