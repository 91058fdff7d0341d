/*
 * Builds the url, version and query parameters of the spending calls. Small factories take the
 * fixed part of an address and return the function that callers later give their period, page or
 * category.
 */
import type { Endpoint } from '../../../accounts';
import type { SpendingChartRequest } from './contract';

const path = 'cvx/micro/spending';
const version = '1.0';

type Params = NonNullable<Endpoint['params']>;
const entry = (name: string, params?: Params): Endpoint => ({ url: `${path}/${name}`, version, params });

/**
 * A parameter without a value is left out, because spreading an empty string, undefined or false
 * adds nothing. With no category and no flags the query is empty, which is why the graph patterns
 * accept the end of the address as well as a question mark.
 */
const graph =
  (period: 'monthly' | 'yearly') =>
  ({ categoryId }: SpendingChartRequest, includeIncome = false, includeUncertain = false): Endpoint =>
    entry(`graph/${period}`, {
      ...(categoryId && { categoryid: categoryId }),
      ...(includeIncome && { includeincome: true }),
      ...(includeUncertain && { includeuncertain: true }),
    });

/**
 * These parameters are all required, so the address has a query each time and its pattern can
 * insist on the question mark.
 */
const transactions =
  (name: string) =>
  (page: number, categoryId: string, periodFrom: string, periodTo: string): Endpoint =>
    entry(name, { page, categoryid: categoryId, periodfrom: periodFrom, periodto: periodTo });

/**
 * All addresses for spending, except those for accounts and the consent, with the patterns that mock mode uses to
 * recognize them.
 */
export const SpendingEndpoints = {
  monthlyGraphData: { getEndpoint: graph('monthly'), urlPatternRegExs: `${path}/graph/monthly(\\?|$)` },
  yearlyGraphData: { getEndpoint: graph('yearly'), urlPatternRegExs: `${path}/graph/yearly(\\?|$)` },
  card: { getEndpoint: () => entry('card'), urlPatternRegExs: `${path}/card$` },
  feed: { getEndpoint: () => entry('feed'), urlPatternRegExs: `${path}/feed$` },
  feedTransactions: {
    getEndpoint: transactions('feed/transactions'),
    urlPatternRegExs: `${path}/feed/transactions\\?`,
  },
  spendingMainCategories: {
    getEndpoint: (periodFrom: string, periodTo: string) =>
      entry('categories', { periodfrom: periodFrom, periodto: periodTo }),
    urlPatternRegExs: `${path}/categories\\?`,
  },
  spendingTransactions: { getEndpoint: transactions('transactions'), urlPatternRegExs: `${path}/transactions\\?` },
} as const;
