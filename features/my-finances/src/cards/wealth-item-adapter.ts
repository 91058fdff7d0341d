import type { Amount } from '@tx-q7700/corvelle-sdk';
import { type Day, toDay } from '@tx-q7700/kit';
import { type CategoryIcon, getCategoryIcon } from '../base/categories';
import { isChangedByCustomer } from '../base/changed-by';
import { PensionUtil } from '../base/pension.util';
import { WealthItemDisplayUtil } from '../base/wealth-item-display.util';
import { WealthSumUtil } from '../base/wealth-sum.util';
import { ClassTypeEnum, type WealthItem, type WealthMessage } from '../contract/wealth-items';

/** The values that the row of an item shows. */
interface WealthItemAdapter {
  /** The icon of the item's original category, even if the customer has moved it to another one. */
  icon: CategoryIcon;
  description: string;
  detail?: string;
  /** False only for a pension that doesn't count as savings. */
  calculateAsSavings: boolean;
  isBQMortgage: boolean;
  value: Amount;
  /** True if there is no amount to show. */
  valueIsInvalid: boolean;
  /** True for a pension of which the bank knows only a part. */
  isPartial: boolean;
  /** Undefined if the item has the same currency as the sums. */
  originalCurrency?: Amount;
  nextInstallmentDateToShow?: Day;
  isExcludedFromTotal: boolean;
  changedByDataTag?: string;
}

export function adaptWealthItem(item: WealthItem, messages: readonly WealthMessage[]): WealthItemAdapter {
  const { changedBy, originalCurrencyValue } = item;
  const value = WealthSumUtil.getValue(item);
  const calculateAsSavings = item.classType !== ClassTypeEnum.PENSION_WEALTH_ITEM || !!item.calculatedAsSavings;
  const { nextInstallmentDate, showNextInstallmentDateInfo } = item;
  const isPartial = !PensionUtil.notPartialPension(item, messages);
  return {
    icon: getCategoryIcon(item.defaultCategory ?? item.category),
    description: WealthItemDisplayUtil.getTitle(item),
    detail: WealthItemDisplayUtil.getSubtitle(item),
    calculateAsSavings,
    isBQMortgage: WealthItemDisplayUtil.isPartnerMortgage(item),
    value,
    valueIsInvalid: isPartial || !calculateAsSavings,
    isPartial,
    originalCurrency: originalCurrencyValue?.currencyCode === value.currencyCode ? undefined : originalCurrencyValue,
    nextInstallmentDateToShow:
      showNextInstallmentDateInfo && nextInstallmentDate
        ? toDay(new Date(nextInstallmentDate), 'copenhagen')
        : undefined,
    isExcludedFromTotal: !!item.excludeValueFromTotal,
    changedByDataTag: changedBy && (isChangedByCustomer(changedBy) ? 'Customer' : 'Bank'),
  };
}
