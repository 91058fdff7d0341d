import { currentMockUser, kroner } from '@tx-q7700/corvelle-sdk/mock';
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
/** Has no budgets, and has not seen the introduction. */
const NEW_CUSTOMER = 'Budget - new customer';
const UNAVAILABLE = 'Budget - cannot be read';

const account = (publicId: string, name: string, balance: number, own: Partial<BudgetAccount> = {}) => ({
  accountId: { publicId },
  name,
  balance: kroner(balance),
  showDisposalAmount: false,
  ...own,
});
const accounts: readonly BudgetAccount[] = [
  account('q3V+Lkd81wZrTn0a/Ye5Pg==', 'Lønkonto', 24318.65, {
    showDisposalAmount: true,
    disposalAmount: kroner(34318.65),
  }),
  account('Zb7MsX20+hRuQ9Kc4dWvEA==', 'Budgetkonto', 18942.1, {
    shadowAccounts: [
      { publicId: 'n5GtY/83oPqLx1Rj7kUcVw==', name: 'Faste udgifter', balance: kroner(9442.1) },
      { publicId: 'W0cHe6Ds+2iMf94BvTzNyg==', name: 'Ferie', balance: kroner(6500) },
      { publicId: 'aK9pJu1Xr/5CbLg3OqEmSQ==', name: 'Bil', balance: kroner(3000) },
    ],
  }),
  account('skjDu4HuXaqkiEQUt+S0eQ==', 'Madkonto', -412.35),
];
const chosen = ({ name, accountId }: BudgetAccount) => ({ name, publicId: accountId.publicId });
const budget = (id: number, { budgetName, budgetAccounts }: NewBudget): MockBudget => ({
  id,
  name: budgetName,
  accounts: budgetAccounts,
  excludedIds: new Set(),
  rules: new Map(),
});

/** The customer's budgets, as he changes them in this session. */
export const mockHandlers: MockHandlers = (props) => {
  const { baseUrl, piBaseUrl, mockApi } = props;
  const { rest } = mockApi;
  const address = ({ path }: { path: string }) => baseUrl + path.replace(/\{(\w+)}/g, ':$1');
  const isNew = currentMockUser() === NEW_CUSTOMER;
  const settings: BudgetSettings = { isOnboarded: !isNew };
  let budgets = isNew
    ? []
    : [
        budget(1, { budgetName: 'Hverdagen', budgetAccounts: [chosen(accounts[0])] }),
        budget(2, { budgetName: 'Mad og hus', budgetAccounts: [chosen(accounts[1]), chosen(accounts[2])] }),
      ];
  let lastId = 3;
  /** Of somebody who has taken his mandate back. */
  const father: BudgetOverview = {
    id: 3,
    name: 'Fars økonomi',
    status: 'PowerOfAttorneyMissing' as BudgetStatus,
    accounts: [{ name: 'Fars konto', publicId: 'Vm5DqT8xKe2+Wb7NsYcLgA==' }],
  };
  let closed = isNew ? [] : [father];

  const postingsOf = (each: MockBudget) =>
    readPostings(
      props,
      each.accounts.map(({ publicId }) => publicId),
    );
  const answer = async (each: MockBudget) => Response.json(calculateBudget(each, await postingsOf(each)));
  /** Hands over the budget of the address, if there is one. */
  const withBudget =
    (respond: (found: MockBudget, request: Request, params: Record<string, string>) => Response | Promise<Response>) =>
    ({ request, params }: { request: Request; params: Record<string, string> }) => {
      const found = budgets.find(({ id }) => String(id) === params['budgetId']);
      return found ? respond(found, request, params) : new Response(null, { status: 404 });
    };
  const adviser = (gateway: string) =>
    rest.get(`${gateway}cvx/general/advisor`, () => Response.json({ name: 'Signe Lindvang' }));

  return [
    adviser(baseUrl),
    ...(piBaseUrl ? [adviser(piBaseUrl)] : []),

    rest.get(address(BudgetEndpoints.budgets.accounts), () => Response.json(accounts)),
    rest.get(address(BudgetCategoryEndpoints.getTransactionCategories), () => Response.json(mockCategoryGroups)),
    rest.get(address(BudgetEndpoints.settings), () => Response.json(settings)),
    rest.patch(address(BudgetEndpoints.settings), async ({ request }) =>
      Response.json(Object.assign(settings, await request.json())),
    ),

    rest.get(address(BudgetEndpoints.budgets.overview), () => {
      if (currentMockUser() === UNAVAILABLE) return new Response(null, { status: 500 });
      const active = budgets.map(({ id, name, accounts: budgetAccounts }) => ({
        id,
        name,
        status: 'Active' as BudgetStatus,
        accounts: budgetAccounts,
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
      const isOther = ({ id }: { id: number }) => String(id) !== params['budgetId'];
      budgets = budgets.filter(isOther);
      closed = closed.filter(isOther);
      return new Response(null, { status: 204 });
    }),
    rest.patch(
      address(BudgetEndpoints.budgets.update),
      withBudget(async (found, request) => {
        const { categoryIds } = (await request.json()) as { categoryIds: number[] };
        const all = mockCategoryGroups.flatMap(({ categories }) => categories.map(({ id }) => id));
        found.excludedIds = new Set(all.filter((id) => !categoryIds.includes(id)));
        return answer(found);
      }),
    ),
    rest.post(
      address(BudgetEndpoints.budgets.rule.updateCategory),
      withBudget(async (found, request, { categoryId }) => {
        found.rules.set(Number(categoryId), (await request.json()) as Rule);
        return Response.json(calculateCategory(found, await postingsOf(found), Number(categoryId)));
      }),
    ),
    rest.post(
      address(BudgetTransactionEndpoints.getBooked),
      withBudget(async (found, request) => {
        const { page, categoryIds } = (await request.json()) as TransactionsPageRequest;
        const postings = (await postingsOf(found)).filter(({ categoryId }) => categoryIds.includes(categoryId));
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
