import type { Amount } from '@tx-q7700/corvelle-sdk';
import { ClassTypeEnum, type UnsavedWealthItem, type WealthItem, type WealthMessage } from '../contract/wealth-items';
import { PensionUtil } from './pension.util';

type Messages = readonly WealthMessage[];
type Items = readonly WealthItem[] | null | undefined;

const CURRENCY = 'DKK';

/**
 * Calculates values, debts and sums of wealth items, without converting currencies. The simulated bank uses this file
 * too, and runs without Angular: import only types from the SDK.
 */
export const WealthSumUtil = {
  /** `NaN` if the value is unknown, for example for a home that was never valued. */
  getValue(item: UnsavedWealthItem): Amount {
    return item.value ?? item.appraisals?.[0]?.value ?? { amount: NaN, currencyCode: CURRENCY };
  },

  getIsDebt(item: UnsavedWealthItem): boolean {
    return WealthSumUtil.getValue(item).amount < 0;
  },

  /**
   * Leaves out excluded items, pensions that don't count as savings, and pensions of which the bank knows only a part.
   */
  itemsIncludedInSum(items: Items, messages: Messages = []): WealthItem[] {
    return (items ?? []).filter(
      (item) =>
        !item.excludeValueFromTotal &&
        (item.classType !== ClassTypeEnum.PENSION_WEALTH_ITEM ||
          (item.calculatedAsSavings && PensionUtil.notPartialPension(item, messages))),
    );
  },

  /**
   * Adds up the known values; `NaN` if none is known. `missingFromSum` returns the items that are missing from the sum.
   */
  sumWealthItems(items: Items, messages: Messages = []): Amount {
    const included = WealthSumUtil.itemsIncludedInSum(items, messages);
    const known = included.filter(isValueKnown);
    const amounts = known.map((item) => WealthSumUtil.getValue(item).amount);
    const amount = included.length && !known.length ? NaN : amounts.reduce((sum, each) => sum + each, 0);
    return { amount, currencyCode: CURRENCY };
  },

  /** Items that belong in the sum, but whose value is unknown or only partly known. */
  missingFromSum: (items: Items, messages: Messages = []): WealthItem[] =>
    WealthSumUtil.itemsIncludedInSum(items).filter(
      (item) => !isValueKnown(item) || !PensionUtil.notPartialPension(item, messages),
    ),

  sumValueDebt(items: Items, messages: Messages = []): { value: Amount; debt: Amount } {
    const isDebt = (item: WealthItem) => WealthSumUtil.getIsDebt(item);
    return {
      value: WealthSumUtil.sumWealthItems(
        items?.filter((item) => !isDebt(item)),
        messages,
      ),
      debt: WealthSumUtil.sumWealthItems(items?.filter(isDebt), messages),
    };
  },
};

const isValueKnown = (item: WealthItem) => Number.isFinite(WealthSumUtil.getValue(item).amount);
