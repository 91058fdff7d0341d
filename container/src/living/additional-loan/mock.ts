/*
 * Answers the requests for loan details, payout dates, loan options and orders with mock data.
 * Each entry pairs a URL pattern with a default response, and some add responses for named test
 * users, such as errors, empty answers or a delay. Bodies that depend on the request or on today's
 * date come from functions; the others are fixed.
 */
import type { MockData } from '../../mock/contract';
import { pullOf } from '../base/mock/calculation';
import { loanDetailsOf } from './mock/details';
import { additionalLoansFor, dayAhead, FIRST_PAYOUT } from './mock/options';

/**
 * The dollar sign at the end of a pattern keeps the list of options apart from the longer paths
 * below it. The pattern for loan details has none, because more of the path follows.
 */
export const additionalLoanMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: '/boliglaan/loandetails/',
      defaultResponse: {
        // Passes the request on, since the loan is found by its loanId in the query.
        create: (info) => ({ body: loanDetailsOf(info) }),
        mockInfo: { description: 'Details of a loan' },
      },
      specificResponses: [
        { userid: 'Living - loan details - empty', response: { status: 204, body: null } },
        { userid: 'Living - loan details - error 500', response: { status: 500, body: {} } },
        { userid: 'Living - loan details - out of hours', response: { status: 503, body: 'Out of hours' } },
      ],
    },
    {
      urlPatternRegEx: '/boliglaan/disbursementcalendardates/additionalloan$',
      defaultResponse: {
        // A function, so the days count from the moment of the call and not from when the module
        // was loaded. Both bank holidays, 20 and 21 days ahead, lie within the range of 14 to 180
        // days, so the calendar has blocked days to show.
        create: () => ({
          body: {
            minDate: dayAhead(FIRST_PAYOUT),
            maxDate: dayAhead(180),
            bankHolidays: [dayAhead(20), dayAhead(21)],
          },
        }),
        mockInfo: { description: 'Days on which an additional loan can be paid out' },
      },
      specificResponses: [{ userid: 'Living - disbursement dates - error 500', response: { status: 500, body: {} } }],
    },
  ],
  POST: [
    pullOf(
      '/boliglaan/additionalloanlistoptions$',
      'Living - additional loan',
      (info) => ({ body: { additionalLoanOptions: additionalLoansFor(info) } }),
      [
        {
          userid: 'Living - additional loan - no options',
          response: { create: () => ({ body: { additionalLoanOptions: [] } }) },
        },
      ],
    ),
    {
      urlPatternRegEx: '/boliglaan/additionalloanlistoptions/additionalloan$',
      defaultResponse: {
        body: { automationStatus: 'YELLOW', orderId: 'order-1' },
        mockInfo: { description: 'Check of the additional loan that the customer wants' },
      },
    },
    {
      urlPatternRegEx: '/boliglaan/additionalloanlistoptions/orderadditionalloan$',
      defaultResponse: { body: {}, mockInfo: { description: 'Order of an additional loan' } },
      specificResponses: [
        { userid: 'Living - order additional loan - refused', response: { status: 422, body: {} } },
        { userid: 'Living - order additional loan - error 500', response: { status: 500, body: {} } },
        { userid: 'Living - order additional loan - slow', response: { delayInMs: 5000 } },
      ],
    },
  ],
};
