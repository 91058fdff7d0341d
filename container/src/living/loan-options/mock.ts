/*
 * Serves mock answers for the loan options: filter configuration, question tree and a calculation
 * in two steps. The client first posts a request to the push address, which stores it by its
 * `calculationId`. A later GET on the pull address finds that request again, looks up the loan it
 * refers to among the mock homes and calculates the options. The other responses are fixed, with
 * variants for errors and special cases listed under their own userid.
 */
import { type CreatedMockResponse, type MockData, type MockRequestInfo, mockState } from '../../mock/contract';
import { pullOf } from '../base/mock/calculation';
import { mockHomes } from '../base/mock/homes';
import type { HomeLoan } from '../site/contract';
import type { FilterConfiguration, LoanListOptionsRequest } from './contract';
import { calculate, toNumber } from './mock/products';
import { mockQuestionTree } from './mock/question-tree';

const NAME = 'Living - loan list options';
/**
 * In years; given as the present term of whichever loan is asked for, so term differences are
 * measured from 24.
 */
const TERM = 24;

/**
 * Shared by several responses, so a variant has to build a copy instead of changing this object.
 */
const filterConfiguration: FilterConfiguration = {
  instalmentFreedom: {
    disableInstalmentFreedomOptions: false,
    instalmentFreeOptions: [
      { type: 'NONE', text: '0', isCurrent: true },
      { type: 'TEN', text: '10', isCurrent: false },
    ],
  },
};

/** The request for each calculation, by `calculationId`. */
const requests = mockState(() => new Map<string, LoanListOptionsRequest>());

/**
 * Answers with an empty body, because the result is fetched separately through `pull`.
 */
function push(info: MockRequestInfo): CreatedMockResponse {
  const request = info.req.body as LoanListOptionsRequest;
  // A second push with the same id replaces the first request.
  requests(info).set(request.calculationId, request);
  return { body: {} };
}

/**
 * Needs a preceding `push` with the same id, since the address holds only the id and not the loan
 * or the filters.
 */
function pull(info: MockRequestInfo): CreatedMockResponse {
  // The id is the last segment of the address. `split` returns at least one element, so `pop` has
  // a value here.
  const request = requests(info).get(info.url.split('/').pop()!);
  const loans: readonly HomeLoan[] = mockHomes(info).flatMap((home) => home.loans);
  const loan = loans.find(({ documentId }) => documentId === request?.documentId);
  // Covers both an id that was never pushed and a request whose `documentId` matches no loan in
  // the mock homes.
  if (!request || !loan) return { status: 404, body: {} };
  const { shortName, documentId, monthlyPaymentBeforeTax, outstandingDebt = '' } = loan;
  // The redemption price is the debt plus a fixed 3200: a debt of '1.000.000 kr.' is read as
  // 1000000 and gives '1.003.200 kr.'.
  const present = {
    shortLoanName: shortName,
    documentId,
    term: TERM,
    redemptionPrice: `${(toNumber(outstandingDebt) + 3200).toLocaleString('da-DK')} kr.`,
    monthlyPaymentBeforeTax,
    outstandingDebt,
  };
  // Without a date `calculate` returns no interest reset options, so a loan that is not open for
  // rate fixing gets refinance options only.
  return { body: calculate(request, present, loan.openForRateFixing ? loan.firstRateFixingDate : undefined) };
}

/**
 * Start of the userids below; the status code is appended to tell the error cases apart.
 */
const filterError = 'Living additional loan list options - filter configuration - error';
const filterInfo = {
  description: 'Hard error - call for additional loan list options filter configuration',
};

/**
 * The two filter patterns do not compete: the first ends right after `additionalloan`, while the
 * second needs two segments after `filterconfiguration`.
 */
export const loanOptionsMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: '/boliglaan/filterconfiguration/additionalloan$',
      defaultResponse: {
        body: filterConfiguration,
        delayInMs: 250,
        mockInfo: { description: 'Living additional loan list options - filter configuration' },
      },
      specificResponses: [
        {
          userid: `${filterError} 400`,
          response: {
            status: 400,
            body: 'Call for filter configuration error',
            delayInMs: 5000,
            mockInfo: filterInfo,
          },
        },
        {
          userid: `${filterError} 503`,
          response: {
            status: 503,
            body: 'Call for filter configuration error - out of hours/service unavailable',
            delayInMs: 2500,
            mockInfo: filterInfo,
          },
        },
      ],
    },
    {
      urlPatternRegEx: '/boliglaan/filterconfiguration/[^/]+/[^/]+$',
      defaultResponse: {
        body: filterConfiguration,
        delayInMs: 250,
        mockInfo: { description: 'Options to change a loan' },
      },
      specificResponses: [
        { userid: `${NAME} - filter configuration - error 500`, response: { status: 500, body: {} } },
        {
          userid: `${NAME} - no instalment freedom`,
          response: {
            body: {
              ...filterConfiguration,
              instalmentFreedom: {
                disableInstalmentFreedomOptions: true,
                instalmentFreeOptions: filterConfiguration.instalmentFreedom.instalmentFreeOptions.slice(0, 1),
              },
            },
          },
        },
      ],
    },
    {
      urlPatternRegEx: '/boliglaan/advice/questiontree$',
      defaultResponse: { body: mockQuestionTree, delayInMs: 300, mockInfo: { description: 'Guide to a loan type' } },
      specificResponses: [{ userid: 'Living - question tree - error 500', response: { status: 500, body: {} } }],
    },
    pullOf('/boliglaan/calculation/loanlistoptions/pull/[^/]+$', NAME, pull, [
      { userid: `${NAME} - none`, response: { body: { interestResetOptions: [], refinanceOptions: [] } } },
      { userid: `${NAME} - not supported`, response: { body: { calculationNotSupported: true } } },
    ]),
  ],
  POST: [
    {
      urlPatternRegEx: '/boliglaan/calculation/loanlistoptions/push$',
      defaultResponse: { create: push, delayInMs: 100, mockInfo: { description: 'Start of a calculation' } },
    },
  ],
};
