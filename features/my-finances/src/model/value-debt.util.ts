import type { Amount } from '@tx-q7700/corvelle-sdk';
import { WealthSumUtil } from '../base/wealth-sum.util';
import type { WealthCategory, WealthItem, WealthMessage } from '../contract/wealth-items';
import { WealthItemSorter } from './wealth-item-sorter';

type Items = readonly WealthItem[] | null | undefined;
type Messages = readonly WealthMessage[] | null | undefined;

/** Divides the items of a category into values and debts, and adds them up. */
export const ValueDebtUtil = {
  valueItems: (items: Items, category: WealthCategory): WealthItem[] =>
    WealthItemSorter.sort(
      (items ?? []).filter((item) => !WealthSumUtil.getIsDebt(item)),
      category,
    ),

  debtItems: (items: Items, category: WealthCategory): WealthItem[] =>
    WealthItemSorter.sort(
      (items ?? []).filter((item) => WealthSumUtil.getIsDebt(item)),
      category,
    ),

  sumValue: (items: Items, messages?: Messages): Amount => WealthSumUtil.sumValueDebt(items, messages ?? []).value,

  sumDebt: (items: Items, messages?: Messages): Amount => WealthSumUtil.sumValueDebt(items, messages ?? []).debt,

  hasError: (messages: Messages): boolean => !!messages?.some(({ type }) => type === 'ERROR'),

  /** True if there are items, but none of them counts in a sum. */
  allItemsExcluded: (items: Items, messages?: Messages): boolean =>
    !!items?.length && !WealthSumUtil.itemsIncludedInSum(items, messages ?? []).length,
};
