/*
 * Maps request patterns for the spending overview to the paths of optional fields in their
 * answers. Lists that several answers share are constants, which `at` places under the right
 * array.
 */
import type { Optional } from '.';

const at = (path: string, fields: readonly string[]) => fields.map((field) => `${path}.${field}`);
const account = ['balance', 'showDisposalAmount'];
const ofTransaction = ['balance', 'comment', 'convertedAmount', 'hasAttachment', 'iconName', 'originalAmount'];
/**
 * Stems of field names, not whole names: "currentMonth" becomes "currentMonthDataPoints" in the
 * entry for the card.
 */
const series = ['currentMonth', 'previousMonth', 'currentYear', 'previousYear'];

/**
 * An array and a field of its elements can both be optional, as "[].shadowAccounts" and
 * "[].shadowAccounts[].balance" are.
 */
export const optional: Optional = {
  'GET …/spending/accounts': at('[]', [...account, 'shadowAccounts', 'shadowAccounts[].balance']),
  'GET …/spending/card': [
    ...['currentMonthSum', 'currentYearSum', 'monthlyPercentageDifference', 'yearlyPercentageDifference'],
    ...series.map((name) => `${name}DataPoints`),
  ],
  'GET …/spending/feed': [
    'numberOfUncertainCategories',
    ...at('categoryMonths[].categoryGroups[]', ['isUncertain', 'numberOfTransactions']),
  ],
  'GET …/spending/categories': at('spendingCategories[].subCategories[]', ['transactions']),
  'GET …/spending/graph/monthly': ['average', ...at('monthOverview[]', ['hasTransactions'])],
  'GET …/spending/graph/yearly': at('yearlyOverview[]', [
    ...['differenceFromLastYear', 'hasTransactions', 'spendLastYearUntilCurrentDate'],
  ]),
  'GET …/spending/feed/transactions': at('transactions[]', ofTransaction),
  'GET …/spending/transactions': at('transactions[]', ofTransaction),
};
