import { CATEGORIES, slugOf } from '../base';
import type { CategorizedWealth, WealthCategory } from '../contract';
import { type CategoryAmounts, ChartAmountUtil } from '../model';

/** What the customer owns and owes in each category. */
export const getCategoryAmounts = ({ items, messages }: CategorizedWealth): CategoryAmounts[] =>
  CATEGORIES.map((category) =>
    ChartAmountUtil.createAmountObject(
      items[category],
      messages.filter((message) => message.category === category),
      category,
    ),
  );

/** Key of the text. */
export const getChartTitleKey = (category: WealthCategory) => `wealth.my-finances.overview.${slugOf(category)}.title`;

export const getGraphId = (category: WealthCategory) =>
  category === 'OTHER' ? 'other-items-graph' : `${slugOf(category)}-graph`;
