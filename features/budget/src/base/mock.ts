/*
 * Answers the budget requests in the mock app from data held in memory. `mockHandlers` creates the
 * budgets, settings and ids once, and its handlers share and change them, so a later request sees
 * earlier changes. Amounts are not stored: each answer that has them reads the postings again and
 * calculates them from the budget's rules and excluded categories. The mock user decides whether
 * there are budgets at all and whether the overview fails.
 */
import {
  accountIdsOf,
  categoriesInEnglish,
  currentMockUser,
  disposalOf,
  findAccount,
  kroner,
  mockAdviser,
} from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type {
  BudgetAccount,
  BudgetOverview,
  BudgetSettings,
  BudgetStatus,
  NewBudget,
  TransactionsPage,
  TransactionsPageRequest,
} from '../contract/budget';
import { BudgetCategoryEndpoints, BudgetEndpoints, BudgetTransactionEndpoints } from './gateway/endpoints';
import { calculateBudget, calculateCategory, type MockBudget, type Rule } from './mock/calculate';
import { mockCategoryGroups } from './mock/categories';
import { readPostings } from './mock/postings';

const PAGE_SIZE = 40;
/** This user has no budgets, and has not seen the introduction. */
const NEW_CUSTOMER = 'Budget - new customer';
const UNAVAILABLE = 'Budget - cannot be read';

const accountsFor = (visit: object): BudgetAccount[] =>
  accountIdsOf(visit, 'Lønkonto', 'Budgetkonto', 'Madkonto').flatMap((id) => {
    const { main } = findAccount(visit, id);
    // An account that isn't found is left out of the list, because `flatMap` drops the empty
    // array.
    if (!main) return [];
    const { publicId, name, balance, credit, shadowAccounts } = main;
    const parts = shadowAccounts.filter(({ isVisible }) => isVisible);
    // Optional fields are left out instead of being sent empty: `disposalAmount` without a credit,
    // and `shadowAccounts` if no part is visible.
    return {
      accountId: { publicId },
      name,
      balance: kroner(balance),
      showDisposalAmount: !!credit,
      ...(credit && { disposalAmount: kroner(disposalOf(main)) }),
      ...(parts.length > 0 && {
        shadowAccounts: parts.map((part) => ({
          publicId: part.publicId,
          name: part.name,
          balance: kroner(part.balance),
        })),
      }),
    };
  });
const budget = (id: number, { budgetName, budgetAccounts }: NewBudget): MockBudget => ({
  id,
  name: budgetName,
  accounts: budgetAccounts,
  excludedIds: new Set(),
  rules: new Map(),
});

/** The mock budgets. The customer's changes are kept until the page is reloaded. */
export const mockHandlers: MockHandlers = (props) => {
  const { baseUrl, piBaseUrl, mockApi } = props;
  const { rest } = mockApi;
  // Turns the placeholders into route parameters, so `{budgetId}` becomes `:budgetId`. The path is
  // appended directly, so `baseUrl` has to end with a slash.
  const address = ({ path }: { path: string }) => baseUrl + path.replace(/\{(\w+)}/g, ':$1');
  const isNew = currentMockUser() === NEW_CUSTOMER;
  const [salary, bills, food] = accountIdsOf(props, 'Lønkonto', 'Budgetkonto', 'Madkonto');
  /** Returns the account's current name, because the customer can rename it. */
  const nameOf = ({ name, publicId }: { name: string; publicId: string }) => {
    const { main, part } = findAccount(props, publicId);
    // The id may belong to a part of an account, whose own name then comes first. If neither is
    // found, the stored name is kept.
    return (part ?? main)?.name ?? name;
  };
  // Skips undefined ids, so a budget can get fewer accounts than there are arguments.
  const named = (...ids: (string | undefined)[]) =>
    ids.flatMap((publicId) => (publicId ? [{ name: nameOf({ name: '', publicId }), publicId }] : []));
  const settings: BudgetSettings = { isOnboarded: !isNew };
  let budgets = isNew
    ? []
    : [
        budget(1, { budgetName: 'Hverdagen', budgetAccounts: named(salary) }),
        budget(2, { budgetName: 'Mad og hus', budgetAccounts: named(bills, food) }),
      ];
  // Ids 1 to 3 are taken by the budgets here, and the id is raised before use, so the first new
  // budget gets 4.
  let lastId = 3;
  /** A budget for another person's account, to which the customer no longer has access. */
  const father: BudgetOverview = {
    id: 3,
    name: 'Fars økonomi',
    status: 'PowerOfAttorneyMissing' as BudgetStatus,
    accounts: [{ name: 'Fars konto', publicId: 'Vm5DqT8xKe2+Wb7NsYcLgA==' }],
  };
  // Kept apart from `budgets`, so the overview lists it but `withBudget` answers 404 for its id.
  let closed = isNew ? [] : [father];

  const postingsOf = (each: MockBudget) =>
    readPostings(
      props,
      each.accounts.map(({ publicId }) => publicId),
    );
  const answer = async (each: MockBudget) => Response.json(calculateBudget(each, await postingsOf(each)));
  /** Calls `respond` with the budget whose id is in the address. Answers 404 if there is none. */
  const withBudget =
    (respond: (found: MockBudget, request: Request, params: Record<string, string>) => Response | Promise<Response>) =>
    ({ request, params }: { request: Request; params: Record<string, string> }) => {
      // Parameters from the address are strings, so the numeric id is converted before the
      // comparison.
      const found = budgets.find(({ id }) => String(id) === params['budgetId']);
      return found ? respond(found, request, params) : new Response(null, { status: 404 });
    };
  const adviser = (gateway: string) =>
    rest.get(`${gateway}cvx/general/advisor`, () => Response.json({ name: mockAdviser.name }));

  // Fixed addresses such as the accounts and settings come before those with `:budgetId`, a
  // pattern that would match them too.
  return [
    adviser(baseUrl),
    ...(piBaseUrl ? [adviser(piBaseUrl)] : []),

    rest.get(address(BudgetEndpoints.budgets.accounts), () => Response.json(accountsFor(props))),
    rest.get(address(BudgetCategoryEndpoints.getTransactionCategories), () =>
      Response.json(props.locale === 'en' ? categoriesInEnglish(mockCategoryGroups) : mockCategoryGroups),
    ),
    rest.get(address(BudgetEndpoints.settings), () => Response.json(settings)),
    rest.patch(address(BudgetEndpoints.settings), async ({ request }) =>
      Response.json(Object.assign(settings, await request.json())),
    ),

    rest.get(address(BudgetEndpoints.budgets.overview), () => {
      if (currentMockUser() === UNAVAILABLE) return new Response(null, { status: 500 });
      // Names are looked up for each request, so a renamed account shows up at once. The status is
      // a cast string because `BudgetStatus` is imported only as a type.
      const active = budgets.map(({ id, name, accounts: budgetAccounts }) => ({
        id,
        name,
        status: 'Active' as BudgetStatus,
        accounts: budgetAccounts.map((each) => ({ ...each, name: nameOf(each) })),
      }));
      return Response.json([...active, ...closed]);
    }),
    rest.post(address(BudgetEndpoints.budgets.budget.create), async ({ request }) => {
      const created = budget(++lastId, (await request.json()) as NewBudget);
      budgets = [...budgets, created];
      return answer(created);
    }),
    rest.get(
      address(BudgetEndpoints.budgets.budget.get),
      withBudget((found) => answer(found)),
    ),
    rest.delete(address(BudgetEndpoints.budgets.budget.delete), ({ params }) => {
      // Both lists are filtered, so the other person's budget can be deleted too. An unknown id
      // also gets 204.
      const isOther = ({ id }: { id: number }) => String(id) !== params['budgetId'];
      budgets = budgets.filter(isOther);
      closed = closed.filter(isOther);
      return new Response(null, { status: 204 });
    }),
    rest.patch(
      address(BudgetEndpoints.budgets.update),
      withBudget(async (found, request) => {
        const { categoryIds } = (await request.json()) as { categoryIds: number[] };
        // The request names the categories to keep, but the budget stores the excluded ones. With
        // categories 1, 2 and 3 and a request for 1 and 3, only 2 is excluded. The new set
        // replaces the old one.
        const all = mockCategoryGroups.flatMap(({ categories }) => categories.map(({ id }) => id));
        found.excludedIds = new Set(all.filter((id) => !categoryIds.includes(id)));
        return answer(found);
      }),
    ),
    rest.post(
      address(BudgetEndpoints.budgets.rule.updateCategory),
      withBudget(async (found, request, { categoryId }) => {
        // Replaces any earlier rule for the category. It has to be stored before the calculation,
        // which reads it from the budget.
        found.rules.set(Number(categoryId), (await request.json()) as Rule);
        return Response.json(calculateCategory(found, await postingsOf(found), Number(categoryId)));
      }),
    ),
    rest.post(
      address(BudgetTransactionEndpoints.getBooked),
      withBudget(async (found, request) => {
        const { page, categoryIds } = (await request.json()) as TransactionsPageRequest;
        // Filtering comes before the paging, so a page counts only postings of the requested
        // categories.
        const postings = (await postingsOf(found)).filter(({ categoryId }) => categoryIds.includes(categoryId));
        // Pages count from 0. With 95 postings, page 1 holds numbers 41 to 80 and reports more, as
        // 95 > 80; page 2 holds the last 15 and reports none. Exactly 40 postings give one full
        // page with nothing after it. `categoryId` was needed only for the filter and is removed
        // from each row.
        const body: TransactionsPage = {
          transactions: postings.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE).map(({ categoryId, ...each }) => each),
          hasMoreTransactions: postings.length > (page + 1) * PAGE_SIZE,
          searchedNumberOfMonths: 12,
        };
        return Response.json(body);
      }),
    ),
  ];
};
