import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { WealthCategory, WealthItem, WealthMessage } from '../contract/wealth-items';
import { ValueDebtUtil } from './value-debt.util';

/** The amounts of a category that the charts show. */
export interface CategoryAmounts {
  value: Amount;
  /** Zero or negative. */
  debt: Amount;
  /** True if some data of the category are missing. */
  hasError: boolean;
  category: WealthCategory;
}

/** One colour for each segment, in the order of the data. */
interface DoughnutColors {
  value: readonly string[];
  debt: readonly string[];
}

const GREENS = ['#2CF287', '#26D174', '#20AF62', '#1A8E4F', '#146D3D', '#146D3D', '#146D3D'];
/** The greens of banks that have their own. */
const BANK_GREENS: Readonly<Record<number, readonly string[]>> = {
  42: ['#83C6A9', '#71AB92', '#5F907B', '#4D7463', '#3B594C', '#3B594C', '#3B594C'],
};
const REDS = ['#FF595E', '#DC4D51', '#B94144', '#963437', '#73282A', '#73282A', '#73282A'];

export const ChartAmountUtil = {
  /**
   * If only the mortgages are missing, the value is still correct. After any other error, value and debt are both 0.
   */
  createAmountObject(
    items: readonly WealthItem[] | null | undefined,
    messages: readonly WealthMessage[] | null | undefined,
    category: WealthCategory,
  ): CategoryAmounts {
    const hasError = ValueDebtUtil.hasError(messages);
    const isValueUnknown = ValueDebtUtil.hasError(
      messages?.filter(({ messageCode }) => messageCode !== 'MORTGAGE_UNAVAILABLE'),
    );
    return {
      value: drawable(ValueDebtUtil.sumValue(isValueUnknown ? [] : items, messages)),
      debt: ValueDebtUtil.sumDebt(hasError ? [] : items, messages),
      hasError,
      category,
    };
  },

  getDoughnutColors: (bankNumber: number): DoughnutColors => ({
    value: BANK_GREENS[bankNumber] ?? GREENS,
    debt: REDS,
  }),
};

/** An unknown value (`NaN`) is drawn as 0. */
const drawable = ({ amount, currencyCode }: Amount): Amount => ({ amount: amount || 0, currencyCode });
