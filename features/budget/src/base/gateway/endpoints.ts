/**
 * Lists the addresses that the gateway services call, and that the mock answers. Placeholders such
 * as `{budgetId}` stay in the path, and their values are handed over separately in `pathParams`.
 */
const base = 'cvx/micro/budget';

interface EndpointOptions {
  pathParams?: Record<string, string>;
  params?: Record<string, string | number | boolean>;
}

/** An address and the version of its answer. The caller chooses the HTTP method. */
function endpoint(path: string, version: 1 | 2 = 2) {
  // The version is requested through the `Accept` header, not the address: version 1 gives
  // `application/vnd.corvelle-v1+json`.
  const headers = { Accept: `application/vnd.corvelle-v${version}+json` };
  return { path, getEndpoint: (options: EndpointOptions = {}) => ({ path, options: { ...options, headers } }) };
}

/**
 * Some entries share an address and differ only in the method, for example `overview` (GET) and
 * `create` (POST).
 */
export const BudgetEndpoints = {
  budgets: {
    overview: endpoint(base),
    budget: {
      get: endpoint(`${base}/{budgetId}`),
      create: endpoint(base),
      delete: endpoint(`${base}/{budgetId}`),
    },
    update: endpoint(`${base}/{budgetId}`),
    rule: { updateCategory: endpoint(`${base}/{budgetId}/category/{categoryId}/rules`) },
    accounts: endpoint(`${base}/accounts`, 1),
  },
  settings: endpoint(`${base}/settings`),
};

export const BudgetCategoryEndpoints = { getTransactionCategories: endpoint(`${base}/categories`) };

export const BudgetTransactionEndpoints = { getBooked: endpoint(`${base}/{budgetId}/transactions`) };

export const CategorizationConsentEndpoints = {
  acceptPermission: endpoint('cvx/micro/spending/categories/consent', 1),
};
