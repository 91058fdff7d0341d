import { WealthSumUtil } from '../base/wealth-sum.util';
import { WealthItemDisplayUtil } from '../base/wealth-item-display.util';
import { WealthCategory, type WealthItem } from '../contract/wealth-items';

type Rule = (item: WealthItem) => boolean;

const startsIn =
  (category: WealthCategory): Rule =>
  (item) =>
    (item.defaultCategory ?? item.category) === category;
const isPension = startsIn(WealthCategory.PENSION);
const isDebt: Rule = (item) => WealthSumUtil.getIsDebt(item);

/** The groups of the pension card, in order. An item belongs to the first group whose rule it meets. */
const pensionOrder: readonly Rule[] = [
  (item) => isPension(item) && !!item.calculatedAsSavings && !isDebt(item),
  (item) => isPension(item) && !item.calculatedAsSavings,
  isPension,
  () => true,
];

/** Sorts and groups wealth items in the order in which the cards show them. */
export const WealthItemSorter = {
  /** Items that were moved here from other categories come last. */
  sort(items: readonly WealthItem[], category: WealthCategory): WealthItem[] {
    if (category === WealthCategory.PENSION) return WealthItemSorter.sortPensionsItems(items);
    return sortInGroups(items, [startsIn(category), () => true]);
  },

  /** Sorts savings first, then pensions that don't count as savings, then debts, then items from other categories. */
  sortPensionsItems: (items: readonly WealthItem[]): WealthItem[] => sortInGroups(items, pensionOrder),

  /** Compares the descriptions by character code: capital letters come first, and "Å" after "z". */
  compareItems(a: WealthItem, b: WealthItem): number {
    const [one, other] = [a, b].map((item) => WealthItemDisplayUtil.getDescription(item));
    return one > other ? 1 : one < other ? -1 : 0;
  },

  /** The result has a list for every category; the list may be empty. */
  sortWealthItemsIntoCategories(items: readonly WealthItem[]): Record<WealthCategory, WealthItem[]> {
    const categories = Object.values(WealthCategory);
    return Object.fromEntries(
      categories.map((category) => [category, WealthItemSorter.filterWealthItemsByCategory(items, category)]),
    ) as Record<WealthCategory, WealthItem[]>;
  },

  filterWealthItemsByCategory,
};

function filterWealthItemsByCategory(items: readonly WealthItem[], category: WealthCategory): WealthItem[];
function filterWealthItemsByCategory(
  items: readonly WealthItem[] | undefined,
  category: WealthCategory,
): WealthItem[] | undefined;
function filterWealthItemsByCategory(items: readonly WealthItem[] | undefined, category: WealthCategory) {
  return items?.filter((item) => item.category === category);
}

function sortInGroups(items: readonly WealthItem[], groups: readonly Rule[]): WealthItem[] {
  return items
    .map((item) => ({ item, group: groups.findIndex((isIn) => isIn(item)) }))
    .sort((a, b) => a.group - b.group || WealthItemSorter.compareItems(a.item, b.item))
    .map(({ item }) => item);
}
