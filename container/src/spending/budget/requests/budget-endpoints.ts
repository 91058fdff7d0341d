/*
 * Builds the addresses of the budget requests, each paired with a pattern that recognizes it. One
 * function creates the same set below any root, so current and legacy budgets offer the same calls
 * and differ only in their path.
 */
import type { Endpoint } from '../../../accounts';

const version = '1.0';

function endpointsBelow(path: string) {
  // The names in braces must match the keys of `pathParams` below.
  const budget = `${path}/{budgetId}`;
  const category = `${budget}/categories/{categoryId}`;
  // The `$` ties the pattern to the end of the address, so the one for creating a budget doesn't
  // match the longer address of the overview.
  const plain = (url: string) => ({ getEndpoint: (): Endpoint => ({ url, version }), urlPatternRegExs: `${url}$` });
  const ofBudget = {
    getEndpoint: (budgetId: number): Endpoint => ({ url: budget, version, pathParams: { budgetId: `${budgetId}` } }),
    urlPatternRegExs: `${path}/\\d+$`,
  };
  return {
    overview: plain(`${path}/overview`),
    accounts: plain(`${path}/accounts`),
    budget: { get: ofBudget, create: plain(path), delete: ofBudget },
    plan: {
      includeCategory: {
        // `isincluded` travels in the query, so the pattern ends with a question mark: it fits
        // `/7/categories/12/included?isincluded=true`.
        getEndpoint: (budgetId: number, categoryId: number, isIncluded: boolean): Endpoint => ({
          url: `${category}/included`,
          version,
          pathParams: { budgetId: `${budgetId}`, categoryId: `${categoryId}` },
          params: { isincluded: isIncluded },
        }),
        urlPatternRegExs: `${path}/\\d+/categories/\\d+/included\\?`,
      },
      updateCategory: {
        // The pattern ends after the category id and therefore leaves the longer `included`
        // address alone.
        getEndpoint: (budgetId: number, categoryId: number): Endpoint => ({
          url: category,
          version,
          pathParams: { budgetId: `${budgetId}`, categoryId: `${categoryId}` },
        }),
        urlPatternRegExs: `${path}/\\d+/categories/\\d+$`,
      },
    },
  } as const;
}

/** All addresses for budgets, with the patterns that mock mode uses to recognize them. */
export const BudgetEndpoints = {
  budgets: endpointsBelow('cvx/micro/transactions/budgets'),
  /** For banks whose budgets are still at the old addresses. */
  legacyBudgets: endpointsBelow('cvx/micro/transactions/legacy-budgets'),
} as const;
