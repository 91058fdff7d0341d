import { WealthSumUtil } from '../base/wealth-sum.util';
import { type ViewInfo, ViewFilter, type WealthItem, type WealthState } from '../contract';
import { WealthItemSorter } from '../model/wealth-item-sorter';

/** Steps of the reducers. Each function returns the next state. */
export const WealthStateUtil = {
  /** Groups and sums up the items that belong to the current view and filter. */
  filterItemsInState(state: WealthState): WealthState {
    const { messages } = state.wealth;
    const items = WealthItemSorter.sortWealthItemsIntoCategories(state.allWealthItems.filter(isShown(state)));
    const total = WealthSumUtil.sumWealthItems(Object.values(items).flat(), messages);
    return { ...state, wealth: { items, messages, sums: { total } } };
  },

  /**
   * If the item exists already, it is replaced: the message about a new item may arrive after an overview that contains
   * it.
   */
  addWealthItem(state: WealthState, item: WealthItem): WealthState {
    if (state.allWealthItems.some(({ id }) => id === item.id)) return WealthStateUtil.updateWealthItem(state, item);
    return withItems(state, [...state.allWealthItems, item]);
  },

  updateWealthItem: (state: WealthState, item: WealthItem): WealthState =>
    withItems(
      state,
      state.allWealthItems.map((known) => (known.id === item.id ? item : known)),
    ),

  removeWealthItem: (state: WealthState, item: WealthItem): WealthState =>
    withItems(
      state,
      state.allWealthItems.filter(({ id }) => id !== item.id),
    ),

  /** Selects the history of exactly those customers whose items are shown. */
  setHistoricalDataForCurrentViewFilter(state: WealthState): WealthState {
    const owners = new Set(shownCustomers(state));
    const series = state.historical.data?.historicalWealth.find(
      (one) => one.owners.length === owners.size && one.owners.every((id) => owners.has(id)),
    );
    return { ...state, historical: { ...state.historical, dataForCurrentView: series?.dataPoints ?? [] } };
  },
};

/** Customers' views come before drafts. Within these, views with fewer customers come first. */
export const sortViews = (views: readonly ViewInfo[]): ViewInfo[] =>
  [...views].sort(
    (a, b) =>
      Number(a.type === 'ADVISOR') - Number(b.type === 'ADVISOR') ||
      (a.sharedWith?.length ?? 0) - (b.sharedWith?.length ?? 0),
  );

const withItems = (state: WealthState, allWealthItems: WealthItem[]) =>
  WealthStateUtil.filterItemsInState({ ...state, allWealthItems });

const otherCustomers = ({ currentView }: WealthState) =>
  (currentView?.sharedWith ?? []).map(({ customerId }) => customerId);

function shownCustomers(state: WealthState): string[] {
  const self = state.viewFilter === ViewFilter.OTHER ? [] : [state.customerId ?? ''];
  return state.viewFilter === ViewFilter.SELF ? self : [...self, ...otherCustomers(state)];
}

/** An item is shown if any of its owners is, and always with its full value. */
function isShown(state: WealthState): (item: WealthItem) => boolean {
  if (!otherCustomers(state).length) return () => true;
  const customers = new Set(shownCustomers(state));
  // An item without owners may belong to any customer, so it is always shown.
  const isOwn = ({ ownership: { shares } }: WealthItem) =>
    !shares.length || shares.some(({ customerId }) => !!customerId && customers.has(customerId));
  // Items that the customer hides in shared views are still shown in his own part.
  if (state.viewFilter === ViewFilter.SELF) return isOwn;
  return (item) => !item.excludeFromSharedView && (state.viewFilter === ViewFilter.NONE || isOwn(item));
}
