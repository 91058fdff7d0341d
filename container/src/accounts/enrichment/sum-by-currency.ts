import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import type { Amount } from '../contract';

/** Returns one sum for each currency. Amounts without a currency belong to the first one. */
export function sumByCurrency(amounts: readonly Amount[]): Amount[] {
  const first = amounts.find(({ currencyCode }) => currencyCode)?.currencyCode ?? '';
  const codes = amounts.map(({ currencyCode }) => currencyCode || first);
  return [...new Set(codes)].map((currencyCode) => ({
    amount: sumAmounts(amounts.filter((_, index) => codes[index] === currencyCode).map(({ amount }) => amount)),
    currencyCode,
  }));
}
