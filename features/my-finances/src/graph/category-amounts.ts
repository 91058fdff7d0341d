import type { CategorizedWealth, WealthCategory } from '../contract';
import { type CategoryAmounts, ChartAmountUtil } from '../model';

/** In the order in which charts show them. */
export const CHART_CATEGORIES: readonly WealthCategory[] = [
  'REAL_ESTATE',
  'PENSION',
  'INVESTMENT',
  'ACCOUNT',
  'VEHICLE',
  'BUSINESS',
  'OTHER',
];

/** What the customer owns and owes in each category. */
export const getCategoryAmounts = ({ items, messages }: CategorizedWealth): CategoryAmounts[] =>
  CHART_CATEGORIES.map((category) =>
    ChartAmountUtil.createAmountObject(
      items[category],
      messages.filter((message) => message.category === category),
      category,
    ),
  );

const slug = (category: WealthCategory) => category.toLowerCase().replace('_', '-');

/** Key of the text. */
export const getChartTitleKey = (category: WealthCategory) => `wealth.my-finances.overview.${slug(category)}.title`;

export const getGraphId = (category: WealthCategory) =>
  category === 'OTHER' ? 'other-items-graph' : `${slug(category)}-graph`;
