import type { Amount } from '@tx-q7700/corvelle-sdk';
import { type Day, toDay } from '@tx-q7700/kit';
import { type CategoryIcon, getCategoryIcon } from '../base/categories';
import { isChangedByCustomer } from '../base/changed-by';
import { PensionUtil } from '../base/pension.util';
import { WealthItemDisplayUtil } from '../base/wealth-item-display.util';
import { WealthSumUtil } from '../base/wealth-sum.util';
import { ClassTypeEnum, type WealthItem, type WealthMessage } from '../contract/wealth-items';

/** What the row of an item shows. */
interface WealthItemAdapter {
  /** Stands for the category from which the item was moved. */
  icon: CategoryIcon;
  description: string;
  detail?: string;
  /** False only for a pension that is no savings. */
  calculateAsSavings: boolean;
  isBQMortgage: boolean;
  value: Amount;
  /** There is no amount to show. */
  valueIsInvalid: boolean;
  /** The bank knows a part of it only. */
  isPartial: boolean;
  /** Absent for an item in the currency of the sums. */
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
