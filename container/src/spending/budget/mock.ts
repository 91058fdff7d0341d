/*
 * Builds the table of mock answers for budget requests, grouped by HTTP method. Each set of
 * addresses gets the same entries, which pair a URL pattern with a function that creates the
 * default answer and with special answers for certain mock users.
 */
import type { MockData, MockDataEntity, SpecificMockResponse } from '../../mock/contract';
import * as answers from './mock/budgets';
import { BudgetEndpoints } from './requests/budget-endpoints';

/**
 * Makes an answer with status 500 that applies to the given mock user only.
 */
const failing = (userid: string, what: string): SpecificMockResponse => ({
  userid,
  response: {
    status: 500,
    body: { status: 500, messageId: 'error.general', detail: 'internal server error' },
    mockInfo: { description: what },
  },
});
/**
 * Takes just the URL pattern from the endpoint. Further arguments become answers for specific
 * users, so one entry can have several, as the list of budgets does.
 */
const entry = (
  { urlPatternRegExs }: { urlPatternRegExs: string },
  create: NonNullable<MockDataEntity['defaultResponse']>['create'],
  ...specificResponses: SpecificMockResponse[]
): MockDataEntity => ({ urlPatternRegEx: urlPatternRegExs, defaultResponse: { create }, specificResponses });

/**
 * Shared by all POST and DELETE entries: one mock user sees every change fail, but can still read.
 */
const changesFail = failing('Budget: Changes Fail', 'Nothing about a budget can be changed.');
const sets = Object.values(BudgetEndpoints);

/** Mock budgets, calculated from the accounts' transactions. The old and the new addresses return the same budgets. */
export const budgetMockData: MockData = {
  GET: sets.flatMap(({ overview, accounts, budget }) => [
    entry(overview, answers.readOverview, failing('Budget: List Fails', 'The list of budgets cannot be read.'), {
      userid: 'Budget: No Budgets',
      response: { body: [], mockInfo: { description: 'The customer has no budget yet.' } },
    }),
    entry(
      accounts,
      answers.readAccounts,
      failing('Budget: Accounts Fail', 'The accounts for a new budget cannot be read.'),
    ),
    entry(budget.get, answers.readBudget, failing('Budget: Budget Fails', 'No budget can be opened.')),
  ]),
  POST: sets.flatMap(({ budget, plan }) => [
    entry(budget.create, answers.createBudget, changesFail),
    entry(plan.includeCategory, answers.includeCategory, changesFail),
    entry(plan.updateCategory, answers.updateCategory, changesFail),
  ]),
  DELETE: sets.map(({ budget }) => entry(budget.delete, answers.deleteBudget, changesFail)),
};
