/*
 * Names, for each request about accounts, transactions, categories and the advisor, the fields
 * that an answer may lack or have as `null`. The record is merged with those of the folder's other
 * files, and the simulated bank walks each path from the top of the answer. A path that begins
 * with `[]` is for an answer that is itself a list.
 */
import type { Optional } from '.';

const at = (path: string, fields: readonly string[]) => fields.map((field) => `${path}.${field}`);
const figures = ['disposalAmount', 'isOverdraft', 'showAmountAtDisposal'];
/**
 * `date.utc` takes one part out of the date and leaves the date itself in place, whereas `details`
 * also gives up `date` as a whole.
 */
const ofTransaction = [
  ...['balance', 'balanced', 'category', 'comment', 'convertedAmount', 'date.utc', 'hasAttachment', 'iconName'],
  ...['originalAmount', 'requiresAction'],
];
/** Of a single transaction the bank may send only a few fields, because the list already has the others. */
const details = [
  ...[...ofTransaction, 'amount', 'date', 'detailLines', 'id', 'postingId'],
  ...['stoppable', 'suspiciousPaymentStatus', 'text'],
];

/**
 * Keys have to be unique across the folder: the merge with `Object.assign` keeps just one list of
 * fields per key.
 */
export const optional: Optional = {
  'GET …/frontpage/accountlist': [...at('[]', [...figures, 'ownerName']), '[].shadowAccounts[].defaultShadowAccount'],
  'GET …/frontpage/external-accounts': at('[]', ['accountNumberForDisplay', 'balance', 'bankName', 'name']),
  'GET …/micro/accounts/…': [...figures, 'balance.amount', 'reservedAmount', 'shadowAccounts'],
  'GET …/micro/accounts/…/details': ['drawRight'],

  'GET …/transactions/booked': at('transactions[]', ofTransaction),
  'GET …/transactions/reserved': ['amount', ...at('reservedTransactions[]', ofTransaction)],
  'GET …/transactions/upcoming': [
    'awaitingTransactionsSummary',
    ...at('upcomingMonths[].upcomingTransactions[]', ofTransaction),
  ],
  'GET …/transactions/booked/…': details,
  'GET …/transactions/reserved/…': details,
  'GET …/transactions/upcoming/…': details,
  'GET …/transactions/categories': ['mainCategories[].selectable'],
  'GET …/transactions/viewsettings': ['showIcon', 'showCategory', 'showBalance'],
  'GET …/spending/categories/consent': ['isOptedIn', 'consentDate'],

  'GET …/general/advisor': ['defaultImage', 'image', 'phoneNumber'],
  'GET …/customer-communication/backgrounds/…': ['backgroundColor', 'imageUrl', 'textColor'],
  'GET …/customer-communication/campaigns/…': ['backgroundId', 'cardContent.action'],
};
