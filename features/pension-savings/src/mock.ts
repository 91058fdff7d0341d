/*
 * Answers the requests of the pension service with made-up data. The bank in `baseUrl` and the
 * current mock user select the scenario, such as an old report, no schemes or a server error, and
 * the locale decides whether texts are translated. `mockHandlers` takes bank and locale once from
 * its props, while user and report date are looked up again for each request to `/savings`.
 */
import {
  answerInEnglish,
  currentMockUser,
  dayFromToday,
  mockAdviser,
  pensionReportOf,
  readMockSetting,
} from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { AccountStatementMocks } from './data/mock/account-statements';
import { english } from './data/mock/english';
import { mockSavings, mockSavingsItemWithDetails } from './data/mock/savings';
import type { PensionAdvisor, PensionSavingsCustomer, PensionSavingsResponse } from './data/records';

/**
 * Compares the whole name: `no report` matches only the user `Pension - no report`.
 */
const isMockUser = (id: string) => currentMockUser() === `Pension - ${id}`;

const customer: PensionSavingsCustomer = { retirementAge: 70 };
/**
 * The adviser's `picture` is renamed, because `PensionAdvisor` calls it `imageUrl`.
 */
const { picture: imageUrl, ...adviser } = mockAdviser;
const advisor: PensionAdvisor = { ...adviser, imageUrl };

/**
 * The app stays in its loading state for this long. Errors can be delayed too, by passing a
 * `status`.
 */
const answerAfter = (milliseconds: number, body: object, status = 200): Promise<Response> =>
  new Promise((resolve) => setTimeout(() => resolve(Response.json(body, { status })), milliseconds));

/** Only one bank offers several health declarations, with a text for each. */
const toDeclarations = (savings: PensionSavingsResponse, baseUrl: string): PensionSavingsResponse =>
  baseUrl.includes('orvl')
    ? savings
    : { ...savings, healthDeclarations: savings.healthDeclarations?.slice(0, 1).map(({ url }) => ({ url })) };

/** Uses the date of the new report if the customer has fetched one. */
function currentSavings(visit: object): PensionSavingsResponse {
  const daysAgo = isMockUser('old report') ? 200 : 12;
  const known = isMockUser('no report') ? undefined : dayFromToday(-daysAgo).toISOString();
  // The first date that isn't null or undefined wins: the report of this visit, then the stored
  // setting, then the user's default. A newly fetched report therefore also replaces the missing
  // one of the user `no report`.
  const answer = mockSavings(pensionReportOf(visit) ?? readMockSetting('mock.pensions-info.updated') ?? known, visit);
  if (isMockUser('no schemes')) return { ...answer, savings: [], totalAmount: undefined };
  if (!isMockUser('being paid out')) return answer;
  // At 69 the customer is one year below the `retirementAge` of 70 in `customer`, though every
  // scheme is already being paid out.
  return { ...answer, customerAge: 69, savings: answer.savings.map((item) => ({ ...item, beingPaidOut: true })) };
}

/** Each bank shows a different year: a gain, a loss, or no figures yet. */
function statementOf(baseUrl: string) {
  if (baseUrl.includes('fenhaven')) return AccountStatementMocks.createNegativeAccountStatement();
  if (baseUrl.includes('brevikabank')) return AccountStatementMocks.createNullAccountStatement();
  return AccountStatementMocks.createPositiveAccountStatement();
}

export const mockHandlers: MockHandlers = (props) => {
  const { baseUrl, locale, mockApi } = props;
  const { rest } = mockApi;
  // Adds 300 ms to normal answers. The error answers of `/savings` bypass it and come at once.
  const answer = (body: object) => answerAfter(300, locale === 'en' ? answerInEnglish(body, english) : body);
  // `baseUrl` has to end with a slash, as none is added here.
  const address = `${baseUrl}prg/pension-savings/v1`;
  return [
    rest.get(`${address}/savings`, () => {
      if (baseUrl.includes('ulvanta') || isMockUser('cannot be read')) return Response.json({}, { status: 500 });
      // The header keeps the app from logging the customer out because of the 401.
      if (baseUrl.includes('pellorabank'))
        return Response.json({}, { status: 401, headers: { 'x-unauthorized-nag-token': 'true' } });
      return answer(toDeclarations(currentSavings(props), baseUrl));
    }),
    rest.get(`${address}/customer`, () => answer(customer)),
    rest.get(`${address}/agreement/return-year-to-date`, () =>
      baseUrl.includes('pellorabank') ? answerAfter(5000, {}, 500) : answer(statementOf(baseUrl)),
    ),
    rest.get(`${address}/savings/:id`, ({ params }) =>
      answer(mockSavingsItemWithDetails(params['id'] as string, props)),
    ),
    rest.get(`${address}/advisor`, () => answer(advisor)),
  ];
};
