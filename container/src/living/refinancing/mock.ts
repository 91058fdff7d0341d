/*
 * Answers the requests of a refinancing with mock data, from the first check to the signature or
 * the order to an adviser. The id of the loan ties the steps together: `refinance` puts it behind
 * a prefix for the signature, and `signStatus` cuts it out again. Both ends of the flow, a created
 * agreement and an adviser's order, add the loan to the same set of loans in process. Named test
 * users get other responses, such as errors.
 */
import { isInEnglish, productInEnglish, toSign } from '@tx-q7700/corvelle-sdk/mock';
import type { MockData, MockRequestInfo } from '../../mock/contract';
import { mockHomes } from '../base/mock/homes';
import { livingMockState } from '../base/mock/state';
import type { RefinanceAnswer, RefinanceRequest } from './contract';

const NAME = 'Living - refinance';
/**
 * `signStatus` cuts off as many characters as this prefix has, so both places must use the same
 * constant.
 */
const SIGN_ID = 'refinance-';
/**
 * The HTTP status for a request that is accepted but not finished.
 */
const NOT_READY = 202;

function refinance(info: MockRequestInfo): { body: RefinanceAnswer } {
  const { documentId, wantAdvice } = info.req.body as RefinanceRequest;
  // Searches the loans of all homes. An unknown id doesn't fail; the name and the debt are then
  // empty in the text.
  const loan = mockHomes(info)
    .flatMap(({ loans }) => loans)
    .find((each) => each.documentId === documentId);
  const { shortName = '', outstandingDebt = '' } = loan ?? {};
  const [title, text] = isInEnglish(info)
    ? [
        'Refinancing of a loan',
        `${productInEnglish(shortName)}, outstanding debt ${productInEnglish(outstandingDebt)}, is replaced by a new loan.`,
      ]
    : ['Omlægning af lån', `${shortName}, restgæld ${outstandingDebt}, bliver erstattet af et nyt lån.`];
  // A wish for advice gives 'YELLOW', otherwise 'GREEN', the status with which the approval modal
  // lets the customer sign. The loan's own id serves as `refinanceId`, so that the order below can
  // find the loan again.
  return {
    body: {
      automationStatus: wantAdvice ? 'YELLOW' : 'GREEN',
      signId: toSign(info, SIGN_ID + documentId, title, text),
      signTitle: title,
      orderRefinanceRequest: { refinanceId: documentId },
    },
  };
}

/**
 * The usual answer plus two changed figures, which are the same for every loan.
 */
const recalculated = (info: MockRequestInfo): { body: RefinanceAnswer } => ({
  body: {
    ...refinance(info).body,
    recalculationDifferences: [
      { label: 'Kurs', field: 'price', oldValue: '99,10', newValue: '98,95' },
      { label: 'Hovedstol', field: 'principal', oldValue: '2.355.000 kr.', newValue: '2.359.000 kr.' },
    ],
  },
});

/** The third answer says that the agreement has been created. */
function signStatus(info: MockRequestInfo): { body: { signStatus: string } } {
  const { signStatusReads, loansInProcess } = livingMockState(info);
  // The pattern for this address demands a last segment, so there is one to take.
  const signId = info.url.split('/').pop()!;
  // Counts the reads of each sign id across requests. Reads 1 and 2 give 'PENDING', read 3 gives
  // 'CREATED', and so do later ones, as the count goes on rising.
  const count = (signStatusReads.get(signId) ?? 0) + 1;
  signStatusReads.set(signId, count);
  if (count < 3) return { body: { signStatus: 'PENDING' } };
  // The prefix has 10 characters, so 'refinance-42' leaves '42', the id of the loan.
  loansInProcess.add(signId.slice(SIGN_ID.length));
  return { body: { signStatus: 'CREATED' } };
}

export const refinancingMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: '/boliglaan/calculation/sign/refinance/status/[^/]+$',
      defaultResponse: { create: signStatus, mockInfo: { description: 'Status of a signed refinancing' } },
      specificResponses: [
        { userid: `${NAME} - signature not registered`, response: { body: { signStatus: 'FAILED' } } },
      ],
    },
  ],
  POST: [
    {
      urlPatternRegEx: '/boliglaan/calculation/loanlistoptions/automation-status/push$',
      defaultResponse: { body: {}, mockInfo: { description: 'Check whether the bank can prepare a refinancing' } },
      specificResponses: [
        { userid: `${NAME} - by an adviser`, response: { status: NOT_READY, body: {} } },
        { userid: `${NAME} - start - error 500`, response: { status: 500, body: {} } },
      ],
    },
    {
      urlPatternRegEx: '/boliglaan/calculation/loanlistoptions/automation-status/pull$',
      defaultResponse: { body: {}, mockInfo: { description: 'Result of the check for a refinancing' } },
      specificResponses: [{ userid: `${NAME} - never ready`, response: { status: NOT_READY, body: {} } }],
    },
    {
      urlPatternRegEx: '/boliglaan/calculation/loanlistoptions/refinance$',
      defaultResponse: { create: refinance, delayInMs: 300, mockInfo: { description: 'Agreement on a refinancing' } },
      specificResponses: [
        { userid: `${NAME} - recalculated`, response: { create: recalculated } },
        { userid: `${NAME} - error 500`, response: { status: 500, body: {} } },
      ],
    },
    {
      urlPatternRegEx: '/boliglaan/calculation/loanlistoptions/orderrefinance$',
      defaultResponse: {
        create: (info) => {
          // The loan may be named by either field, and `documentId` wins if both are sent.
          // `refinanceId` must be taken first, because it is the default of the other.
          const { refinanceId, documentId = refinanceId } = info.req.body as Record<string, string>;
          livingMockState(info).loansInProcess.add(documentId);
          return { body: {} };
        },
        delayInMs: 300,
        mockInfo: { description: 'Agreement that goes to an adviser' },
      },
      specificResponses: [
        { userid: `${NAME} - order - refused`, response: { status: 422, body: {} } },
        { userid: `${NAME} - order - error 500`, response: { status: 500, body: {} } },
      ],
    },
  ],
};
