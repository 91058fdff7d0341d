/*
 * Names the fields that may be missing from answers about budgets, their categories, accounts,
 * rules and transactions.
 */
import type { Optional } from '.';

const at = (path: string, fields: readonly string[]) => fields.map((field) => `${path}.${field}`);
const category = ['isActive', 'spendItems'];

/**
 * `shadowAccounts` is emptied before `shadowAccounts[].balance`, so the second path finds nothing
 * to walk into, unless `shadowAccounts` is among the kept names.
 */
export const optional: Optional = {
  'GET …/micro/budget': at('[]', ['accounts', 'status']),
  'GET …/micro/budget/…': ['excludedCategories', 'startDate', ...at('categories[]', category)],
  'GET …/micro/budget/settings': ['isOnboarded'],
  'GET …/micro/budget/accounts': at('[]', [
    ...['balance', 'disposalAmount', 'showDisposalAmount', 'shadowAccounts', 'shadowAccounts[].balance'],
  ]),
  'PATCH …/micro/budget/…': ['excludedCategories', 'startDate', ...at('categories[]', category)],
  'POST …/micro/budget/…/rules': category,
  'POST …/micro/budget/…/transactions': ['searchedNumberOfMonths', ...at('transactions[]', ['date', 'iconName'])],
};
