import type { Amount } from '@tx-q7700/corvelle-sdk';
import { ClassTypeEnum, type UnsavedWealthItem, type WealthItem, type WealthMessage } from '../contract/wealth-items';
import { PensionUtil } from './pension.util';

type Messages = readonly WealthMessage[];
type Items = readonly WealthItem[] | null | undefined;

const CURRENCY = 'DKK';

/**
 * Values, debts and sums of wealth items; nothing is converted. The simulated bank sums by them, too, and runs without
 * Angular: of the SDK they may take types only.
 */
export const WealthSumUtil = {
  /** `NaN` where nobody knows it, as of a home that was never valued. */
  getValue(item: UnsavedWealthItem): Amount {
    return item.value ?? item.appraisals?.[0]?.value ?? { amount: NaN, currencyCode: CURRENCY };
  },

  getIsDebt(item: UnsavedWealthItem): boolean {
    return WealthSumUtil.getValue(item).amount < 0;
  },

  /** Without excluded items, pensions that are no savings, and pensions of which the bank knows a part only. */
  itemsIncludedInSum(items: Items, messages: Messages = []): WealthItem[] {
    return (items ?? []).filter(
      (item) =>
        !item.excludeValueFromTotal &&
        (item.classType !== ClassTypeEnum.PENSION_WEALTH_ITEM ||
          (item.calculatedAsSavings && PensionUtil.notPartialPension(item, messages))),
    );
  },

  /** Sums up the values that are known, and says nothing of `lackingInSum`. */
  sumWealthItems(items: Items, messages: Messages = []): Amount {
    const included = WealthSumUtil.itemsIncludedInSum(items, messages);
    const known = included.filter(isValueKnown);
    const amounts = known.map((item) => WealthSumUtil.getValue(item).amount);
    const amount = included.length && !known.length ? NaN : amounts.reduce((sum, each) => sum + each, 0);
    return { amount, currencyCode: CURRENCY };
  },

  /** Items that belong into the sum, of which the bank knows no value or a part only. */
  lackingInSum: (items: Items, messages: Messages = []): WealthItem[] =>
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
