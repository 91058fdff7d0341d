import { WealthSumUtil } from '../base/wealth-sum.util';
import { type ViewInfo, ViewFilter, type WealthItem, type WealthState } from '../contract';
import { WealthItemSorter } from '../model/wealth-item-sorter';

/** Steps of the reducers; each gives the next state. */
export const WealthStateUtil = {
  /** Groups and sums what the current view and filter let through. */
  filterItemsInState(state: WealthState): WealthState {
    const { messages } = state.wealth;
    const items = WealthItemSorter.sortWealthItemsIntoCategories(state.allWealthItems.filter(isShown(state)));
    const total = WealthSumUtil.sumWealthItems(Object.values(items).flat(), messages);
    return { ...state, wealth: { items, messages, sums: { total } } };
  },

  /** An item that is there already is replaced: its announcement may come after the answer that had it. */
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

  /** Takes the series of exactly those customers whose items are shown. */
  setHistoricalDataForCurrentViewFilter(state: WealthState): WealthState {
    const owners = new Set(shownCustomers(state));
    const series = state.historical.data?.historicalWealth.find(
      (one) => one.owners.length === owners.size && one.owners.every((id) => owners.has(id)),
    );
    return { ...state, historical: { ...state.historical, dataForCurrentView: series?.dataPoints ?? [] } };
  },
};

/** Customers' views before drafts, then by the number of customers; the rest keeps its order. */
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

/** An item belongs to everybody who has a share in it, and counts whole. */
function isShown(state: WealthState): (item: WealthItem) => boolean {
  if (!otherCustomers(state).length) return () => true;
  const customers = new Set(shownCustomers(state));
  // What names no owner may be anybody's.
  const isOwn = ({ ownership: { shares } }: WealthItem) =>
    !shares.length || shares.some(({ customerId }) => !!customerId && customers.has(customerId));
  // What the customer keeps out of the shared view is still part of his own.
  if (state.viewFilter === ViewFilter.SELF) return isOwn;
  return (item) => !item.excludeFromSharedView && (state.viewFilter === ViewFilter.NONE || isOwn(item));
}
