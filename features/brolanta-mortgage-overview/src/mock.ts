/*
 * Answers the overview's gateway requests from mock data. `mockHandlers` works out the homes and
 * the base path once per call, and its handlers share them. The chosen mock user decides on
 * failures, the number of loans and the speed of the suggestions, while the locale decides whether
 * loan data passes through `answerInEnglish`. The suggestions can also be replaced by a stored
 * override.
 */
import {
  answerInEnglish,
  currentMockUser,
  type MockHome,
  type MockLoan,
  readMockSetting,
} from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { basePathOf } from './base-path';
import { english } from './mock/english';
import {
  homesOf,
  loansOf,
  mockFunding,
  mockInstalments,
  mockLoan,
  mockProduct,
  toAddress,
  toSummaries,
} from './mock/loans';
import { mockSurveillance } from './mock/surveillance';

/** Replaces the answer with the surveillance results. Developers can store it in the browser tab's storage. */
interface MockOverride {
  /**
   * Has to be true, or `status` and `body` are ignored.
   */
  readonly mockOverwrite?: boolean;
  readonly status?: number;
  readonly body?: string;
}

const isMockUser = (id: string) => currentMockUser() === `Mortgage overview - ${id}`;
/**
 * A missing setting reads as an empty object, so nothing is replaced. A setting that isn't valid
 * JSON makes the handler fail.
 */
const readOverride = (name: string) => JSON.parse(readMockSetting(name) ?? '{}') as MockOverride;

/**
 * The last home is held back from the summaries unless the mock user is the one with seven loans.
 */
function loansOfMockUser(homes: readonly MockHome[]) {
  const loans = toSummaries(isMockUser('seven loans') ? homes : homes.slice(0, -1));
  if (isMockUser('no loans')) return [];
  return isMockUser('one loan') ? loans.slice(0, 1) : loans;
}

/** The customer's own reference number. Only advisers can use others. */
const OWN_REFERENCE_NUMBER = '12345';
const notFound = () => Response.json({}, { status: 404 });

export const mockHandlers: MockHandlers = (props) => {
  const { baseUrl, locale, role, mockApi } = props;
  const { rest } = mockApi;
  const respond = (body: object) => Response.json(locale === 'en' ? answerInEnglish(body, english) : body);
  const homes = homesOf(props);
  const gateway = basePathOf(baseUrl);
  // Path parameters are text, so the loan's id is turned into text before comparing. An unknown id
  // gives 404, and `answer` isn't called.
  const getOfLoan = (path: string, answer: (loan: MockLoan) => object) =>
    rest.get(`${gateway}/bq-loans/:id${path}`, ({ params }) => {
      const loan = loansOf(homes).find(({ id }) => `${id}` === params['id']);
      return loan ? respond(answer(loan)) : notFound();
    });
  return [
    rest.get(`${gateway}/bq-customers`, () => {
      if (isMockUser('unavailable')) return Response.json({}, { status: 500 });
      if (isMockUser('not a customer')) return Response.json({ errorSid: 'customer-not-found' }, { status: 404 });
      return Response.json({ bqCustomerId: 'bq-customer-id' });
    }),
    rest.get(`${gateway}/bq-customers/:id/bq-loans`, () => respond({ loans: loansOfMockUser(homes) })),
    getOfLoan('', mockLoan),
    getOfLoan('/bq-loan-product', mockProduct),
    getOfLoan('/bq-instalments', mockInstalments),
    rest.get(`${gateway}/bq-fundings/:id`, ({ params }) => Response.json(mockFunding(params['id']!))),
    rest.get(`${gateway}/bq-real-properties/:id/address`, ({ params }) => {
      const home = homes.find(({ propertyNo }) => propertyNo === params['id']);
      return home ? Response.json(toAddress(home)) : notFound();
    }),
    rest.get(`${gateway}/loan-surveillance-calculations`, async ({ request }) => {
      const reference = new URL(request.url).searchParams.get('refnr') ?? OWN_REFERENCE_NUMBER;
      // A request without `refnr` counts as the customer's own, so this refuses anyone but an
      // adviser who names another number.
      if (role !== 'advisor' && reference !== OWN_REFERENCE_NUMBER) return Response.json({}, { status: 403 });
      if (isMockUser('slow suggestions')) await new Promise((done) => setTimeout(done, 5000));
      const { mockOverwrite, status, body = '{}' } = readOverride('bq-loan-surveillance-calculations');
      // The override goes out as stored, without passing through `answerInEnglish`; without a
      // `status` it is sent as 200.
      return mockOverwrite ? new Response(body, { status }) : respond(mockSurveillance());
    }),
  ];
};
