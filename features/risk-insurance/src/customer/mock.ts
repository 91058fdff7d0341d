/*
 * Provides the mock backend of the risk insurances for the customer. For each request a handler
 * waits, works out the bank, takes the matching answer from mock/answers and, if needed, swaps the
 * couple and translates the texts. The bank is chosen by the current mock user or else by the base
 * URL, in which the answers look for a bank's name.
 */
import {
  answerInEnglish,
  currentMockUser,
  customerOf,
  mockCustomers,
  pensionReportOf,
  readMockSetting,
} from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { advisor, coverageAnswer, debtAnswer, incomeAnswer } from './mock/answers';
import { english } from './mock/english';

/** These mock users get the answers of another bank, to show special cases. */
const BANKS_OF_USERS: Readonly<Record<string, string>> = {
  'Risk insurance - no cover': 'brevikabank',
  'Risk insurance - old report': 'tavosabank',
  'Risk insurance - unavailable': 'ulvanta',
};

/** The answers have Karla as the primary customer. If her husband is logged in, this swaps the two. */
const asSeenBy = <T extends { primaryCustomer?: unknown; secondaryCustomer?: unknown }>(
  visit: object,
  answer: T,
): T => {
  const { primaryCustomer, secondaryCustomer } = answer;
  // Whoever is not the first mock customer counts as the partner. An answer without a secondary
  // customer stays as it is.
  const isPartner = customerOf(visit).name !== mockCustomers[0].name;
  return isPartner && secondaryCustomer
    ? { ...answer, primaryCustomer: secondaryCustomer, secondaryCustomer: primaryCustomer }
    : answer;
};

/**
 * The response is created after the delay and anew for each request, because the body of a
 * Response can be read only once.
 */
const answerAfter = (delay: number, answer: () => Response) => () =>
  new Promise<Response>((resolve) => setTimeout(() => resolve(answer()), delay));

export const mockHandlers: MockHandlers = (props) => {
  const { baseUrl, bankNumber, locale, mockApi } = props;
  const { rest } = mockApi;
  const address = (path: string) => `${baseUrl}prg/risk-insurance/v1/${path}`;
  const toResponse = (body: object) => Response.json(locale === 'en' ? answerInEnglish(body, english) : body);
  // This is a function so that each request sees the mock user of that moment.
  const bank = () => BANKS_OF_USERS[currentMockUser()] ?? baseUrl;
  return [
    rest.get(
      address('risk-insurance'),
      answerAfter(300, () => {
        if (bank().includes('ulvanta')) return new Response(null, { status: 500 });
        // The header keeps the app from logging the customer out because of the 401.
        if (bank().includes('pellorabank'))
          return new Response(null, { status: 401, headers: { 'x-unauthorized-nag-token': 'true' } });
        // A report fetched in this session comes before the mock setting. If both are missing,
        // coverageAnswer uses the date it has for the bank.
        return toResponse(
          asSeenBy(
            props,
            coverageAnswer(bank(), pensionReportOf(props) ?? readMockSetting('mock.pensions-info.updated')),
          ),
        );
      }),
    ),
    rest.get(
      address('debt'),
      answerAfter(300, () => toResponse(asSeenBy(props, debtAnswer(bank())))),
    ),
    rest.get(
      address('income'),
      answerAfter(300, () => Response.json(asSeenBy(props, incomeAnswer(bank())))),
    ),
    rest.get(
      address('advisor'),
      answerAfter(300, () => Response.json(advisor)),
    ),
    rest.post(
      address('feedback'),
      answerAfter(300, () => new Response()),
    ),
    rest.get(
      address('account/:bban'),
      answerAfter(2000, () => Response.json({ accountName: bankNumber === 1 ? 'Lønkonto' : 'Budgetkonto' })),
    ),
  ];
};
