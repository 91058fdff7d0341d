/*
 * Reduces the categorized wealth to one pair of amounts for each entry of `CATEGORIES`, in that
 * order and without leaving out empty ones, and supplies the title keys and element ids for the
 * rows.
 */
import { CATEGORIES, slugOf } from '../base';
import type { CategorizedWealth, WealthCategory } from '../contract';
import { type CategoryAmounts, ChartAmountUtil } from '../model';

/** Returns the value and the debt of each category. */
export const getCategoryAmounts = ({ items, messages }: CategorizedWealth): CategoryAmounts[] =>
  CATEGORIES.map((category) =>
    ChartAmountUtil.createAmountObject(
      items[category],
      messages.filter((message) => message.category === category),
      category,
    ),
  );

/**
 * The `Record` type makes compilation fail if a category has no title.
 */
const titles: Readonly<Record<WealthCategory, string>> = {
  REAL_ESTATE: 'wealth.my-finances.overview.real-estate.title',
  PENSION: 'wealth.my-finances.overview.pension.title',
  INVESTMENT: 'wealth.my-finances.overview.investment.title',
  ACCOUNT: 'wealth.my-finances.overview.account.title',
  VEHICLE: 'wealth.my-finances.overview.vehicle.title',
  BUSINESS: 'wealth.my-finances.overview.business.title',
  OTHER: 'wealth.my-finances.overview.other.title',
};

export const getChartTitleKey = (category: WealthCategory) => titles[category];

/**
 * `REAL_ESTATE` gives `real-estate-graph`. The id for `OTHER` is fixed and ignores its slug.
 */
export const getGraphId = (category: WealthCategory) =>
  category === 'OTHER' ? 'other-items-graph' : `${slugOf(category)}-graph`;
