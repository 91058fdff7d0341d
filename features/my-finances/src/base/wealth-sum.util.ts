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
  /** An item that came without a value counts as 0. */
  getValue(item: UnsavedWealthItem): Amount {
    return item.value ?? item.appraisals?.[0]?.value ?? { amount: 0, currencyCode: CURRENCY };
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

  sumWealthItems(items: Items, messages: Messages = []): Amount {
    const amounts = WealthSumUtil.itemsIncludedInSum(items, messages).map(
      (item) => WealthSumUtil.getValue(item).amount,
    );
    return { amount: amounts.reduce((sum, amount) => sum + amount, 0), currencyCode: CURRENCY };
  },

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
