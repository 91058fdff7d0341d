import type { MockData, MockDataEntity, MockRequestInfo } from '../../mock/contract';
import type { InterestResetOrder, LivingSettings, LoanNotification } from './contract';
import { settlementAccountsMock } from './mock/accounts';
import { mockHomes, mockLoansSummary } from './mock/homes';
import { livingMockState } from './mock/state';

const [villa, cottage] = mockHomes;

const settings: LivingSettings = {
  additionalLoanMinimumAmount: 50_000,
  livingSitePromotionCard: {
    title: 'Skal huset have et løft?',
    content: 'Se, hvad en energirenovering kan betyde for din økonomi',
    redirectText: 'Læs mere',
    redirectLink: 'https://www.kelvorabank.example/bolig/energi',
  },
};

const notifications: readonly LoanNotification[] = [
  {
    type: 'INTEREST_RESET',
    status: 'YELLOW',
    loanName: villa.loans[0].shortName,
    propertyNo: villa.propertyNo,
    documentId: villa.loans[0].documentId,
    inFrozenZone: false,
    firstRateFixingDate: villa.loans[0].firstRateFixingDate,
  },
  {
    type: 'INTEREST_RESET',
    status: 'YELLOW',
    loanName: cottage.loans[0].shortName,
    propertyNo: cottage.propertyNo,
    documentId: cottage.loans[0].documentId,
    inFrozenZone: true,
    firstRateFixingDate: cottage.loans[0].firstRateFixingDate,
  },
  {
    type: 'INSTALMENT_FREE',
    status: 'GREEN',
    loanName: cottage.loans[0].shortName,
    propertyNo: cottage.propertyNo,
    documentId: cottage.loans[0].documentId,
    instalmentFreeExpirationYears: 4,
    instalmentFreeExpirationDate: '31.12.2028',
  },
];

const summary: MockDataEntity = {
  // The gateway answers it at two addresses.
  urlPatternRegEx: '/boliglaan/(calculation/)?loans/summary/qz$',
  defaultResponse: { body: { total: mockLoansSummary }, mockInfo: { description: 'Summary of all home loans' } },
  specificResponses: [
    {
      userid: 'Living - loans summary - nothing repaid',
      response: { body: { total: { ...mockLoansSummary, repaidAmount: null, repaidRatio: null } } },
    },
    { userid: 'Living - loans summary - error 500', response: { status: 500, body: {} } },
  ],
};

/** Its id names the loan. */
function orderInterestReset(info: MockRequestInfo): { body: object } {
  const { interestResetId } = info.req.body as InterestResetOrder;
  livingMockState(info).loansInProcess.add(interestResetId.replace('reset-', ''));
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
      defaultResponse: { body: { notifications }, mockInfo: { description: 'What happens to the loans soon' } },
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

/** The app asks nothing about cars yet. */
export const carMockData: MockData = {};
