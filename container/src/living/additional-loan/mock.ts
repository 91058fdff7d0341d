import type { MockData } from '../../mock/contract';
import { pullOf } from '../base/mock/calculation';
import type { StartAdditionalLoanRequest } from './contract';
import { loanDetailsOf } from './mock/details';
import { additionalLoansFor } from './mock/options';

export const additionalLoanMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: '/boliglaan/loandetails/',
      defaultResponse: {
        create: (info) => ({ body: loanDetailsOf(info) }),
        mockInfo: { description: 'All about one loan' },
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
        create: () => {
          const day = (ahead: number) => new Date(Date.now() + ahead * 86_400_000).toISOString().slice(0, 10);
          return { body: { minDate: day(14), maxDate: day(180), bankHolidays: [day(20), day(21)] } };
        },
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
        create: ({ req }) => ({
          body: { automationStatus: 'YELLOW', orderId: `order-${(req.body as StartAdditionalLoanRequest).optionId}` },
        }),
        mockInfo: { description: 'The additional loan that the customer wants' },
      },
    },
    {
      urlPatternRegEx: '/boliglaan/additionalloanlistoptions/orderadditionalloan$',
      defaultResponse: { body: {}, mockInfo: { description: 'Order of an additional loan' } },
      specificResponses: [
        { userid: 'Living - order additional loan - error 500', response: { status: 500, body: {} } },
        { userid: 'Living - order additional loan - slow', response: { delayInMs: 5000 } },
      ],
    },
  ],
};
