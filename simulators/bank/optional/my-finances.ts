/*
 * Names the fields that may be missing from answers about the customer's wealth, its single items
 * and cars.
 */
import type { Optional } from '.';

const at = (path: string, fields: readonly string[]) => fields.map((field) => `${path}.${field}`);
/**
 * Fits one item: requests for single items have it at the top, the overview below
 * `wealthItemResponse.data[]`. `appraisals` stays as a list, and its rows lose their date and
 * type.
 */
const item = [
  ...['changedBy', 'defaultCategory', 'excludeFromSharedView', 'excludeValueFromTotal', 'updatedAt'],
  ...['loanId', 'nextInstallmentDate', 'originalCurrencyValue', 'showNextInstallmentDateInfo', 'year'],
  ...at('appraisals[]', ['appraisalDate', 'appraisalType']),
];

export const optional: Optional = {
  'GET …/my-finances/v1/overview': [
    ...['clientNotification', 'customerAge', 'viewSharing', 'wealthItemResponse.messages'],
    'wealthItemResponse.pensionInfoReportDateList[].reportDate',
    ...at('wealthItemResponse.data[]', item),
  ],
  'GET …/my-finances/v1/items/…': item,
  'POST …/my-finances/v1/items': item,
  'PUT …/my-finances/v1/items/…': item,
  'PATCH …/my-finances/v1/items/…': item,
  'GET …/my-finances/v1/cars/…': ['description', 'makeAndModel', 'valuation', 'valuationDate', 'year'],
};
