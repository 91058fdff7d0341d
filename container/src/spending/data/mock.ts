import type { MockData, MockDataEntity, SpecificMockResponse } from '../../mock/contract';
import * as answers from './mock/answers';
import { SpendingEndpoints as endpoints } from './requests/spending-endpoints';

const accounts = 'cvx/micro/spending/accounts$';

const failing = (userid: string, what: string): SpecificMockResponse => ({
  userid,
  response: {
    status: 500,
    body: { status: 500, messageId: 'error.general', detail: 'internal server error' },
    mockInfo: { description: `${what} cannot be read.` },
  },
});
const empty = (body: object): SpecificMockResponse => ({
  userid: 'Spending: Nothing Spent',
  response: { body, mockInfo: { description: 'The chosen accounts have no spending.' } },
});
const entry = (
  { urlPatternRegExs }: { urlPatternRegExs: string },
  create: NonNullable<MockDataEntity['defaultResponse']>['create'],
  ...specificResponses: SpecificMockResponse[]
): MockDataEntity => ({ urlPatternRegEx: urlPatternRegExs, defaultResponse: { create }, specificResponses });

/** The mock answers for spending, calculated from the transactions in the accounts' lists. */
export const spendingDataMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: accounts,
      defaultResponse: { create: answers.readAccounts },
      specificResponses: [
        {
          userid: 'Spending: No Account Chosen',
          response: {
            create: answers.readAccountsOfNewcomer,
            mockInfo: { description: 'The customer is introduced to spending first.' },
          },
        },
        failing('Spending: Accounts Fail', 'Accounts of spending'),
      ],
    },
    entry(
      endpoints.feed,
      answers.readFeed,
      failing('Spending: Feed Fails', 'Months and categories'),
      empty({ categoryMonths: [], numberOfUncertainCategories: 0 }),
    ),
    entry(
      endpoints.card,
      answers.readCard,
      failing('Spending: Card Fails', 'The comparison on the front page'),
      empty({
        currentMonthDataPoints: [],
        previousMonthDataPoints: [],
        currentYearDataPoints: [],
        previousYearDataPoints: [],
      }),
    ),
    entry(
      endpoints.feedTransactions,
      answers.readTransactions,
      failing('Spending: Transactions Fail', 'Transactions of a category'),
      empty({ transactions: [], hasMoreTransactions: false }),
    ),
    entry(
      endpoints.spendingTransactions,
      answers.readTransactions,
      failing('Spending: Transactions Fail', 'Transactions of a category'),
      empty({ transactions: [], hasMoreTransactions: false }),
    ),
    entry(
      endpoints.spendingMainCategories,
      answers.readCategories,
      failing('Spending: Categories Fail', 'Categories of a period'),
      empty({ spendingCategories: [] }),
    ),
    entry(
      endpoints.monthlyGraphData,
      answers.readMonthlyChart,
      failing('Spending: Charts Fail', 'Charts'),
      empty({ monthOverview: [], average: 0 }),
    ),
    entry(
      endpoints.yearlyGraphData,
      answers.readYearlyChart,
      failing('Spending: Charts Fail', 'Charts'),
      empty({ yearlyOverview: [] }),
    ),
  ],
  PUT: [
    {
      urlPatternRegEx: accounts,
      defaultResponse: { create: answers.writeAccounts },
      specificResponses: [failing('Spending: Choice Of Accounts Fails', 'The choice of accounts')],
    },
  ],
};
