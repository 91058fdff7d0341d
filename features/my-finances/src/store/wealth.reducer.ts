/*
 * Computes the next wealth state for each action. `allWealthItems` is the source, and the grouped
 * items and sums in `wealth` are derived from it, so changes of items, view or filter go through
 * `WealthStateUtil`, which derives them again. An overview request sets a loading status, and its
 * answer passes through `takeAnswer`, which replaces what the gateway supplies and keeps the rest.
 * The history is loaded separately, and its visible series is selected again when the view or
 * filter changes.
 */
import { createReducer, on } from '@ngrx/store';
import {
  type BffResponse,
  ConsentActions,
  DraftViewActions,
  initialWealthState,
  LoadingStatus,
  ViewFilter,
  type ViewSharing,
  WealthActions,
  type WealthState,
  WealthStateActions,
} from '../contract';
import { sortViews, WealthStateUtil } from './wealth-state.util';

/**
 * These functions can be taken out of their object because they call each other through
 * `WealthStateUtil` and not through `this`.
 */
const { addWealthItem, updateWealthItem, removeWealthItem, filterItemsInState, setHistoricalDataForCurrentViewFilter } =
  WealthStateUtil;

/**
 * Replaces the pending notification once the customer has given, rejected or withdrawn the bank
 * consent.
 */
const NOTHING_PENDING = 'NONE';

/**
 * Many handlers replace `status` as a whole, so `status: {}` ends loading and also clears an
 * earlier error; `readAgain` spreads it to keep both. The customer's own item changes pass through
 * `changed`, which clears the pending item and sets a flag, whereas changes by other users leave
 * both alone. After `createDraftSuccess` the transparent loading status stays until an overview
 * answer or a failure replaces it. A failed history request keeps the old series if it has points,
 * and otherwise clears the history.
 */
export const wealthReducer = createReducer(
  initialWealthState,

  // The overview
  on(WealthActions.bffRequest, (state, { viewId = state.viewId, viewFilter = state.viewFilter }) => {
    // With view '7' open, a request without `viewId` falls back to '7': the new filter applies at
    // once, and `isReading` marks the reload. A request for view '8', one made while no view is
    // open, or one after an error with an `errorMessageId` gets the full loading status instead.
    // The filter then stays as it is, because the one for the new view is applied together with
    // its answer.
    const { status } = state;
    // If this view is already open, it stays visible while it is reloaded.
    return viewId !== undefined && viewId === state.viewId && !status.errorMessageId
      ? followFilter(filterItemsInState({ ...state, viewFilter, status: { ...status, isReading: true } }))
      : { ...state, status: { ...status, loadingStatus: LoadingStatus.FULL } };
  }),
  on(WealthActions.readAgain, (state) => ({ ...state, status: { ...state.status, isReading: true } })),
  on(WealthActions.bffResponseFailed, (state) => ({ ...state, status: { error: true, loadingStatus: null } })),
  on(WealthActions.bffResponseFailedWithMessage, (state, { errorMessageId }) => ({
    ...state,
    status: { error: true, errorMessageId, loadingStatus: null },
  })),
  on(WealthActions.bffResponseSuccess, (state, { bffResponse, viewFilter = ViewFilter.NONE }) =>
    // If the view is already open, keep its filter: the customer may have changed it since the request.
    followFilter(takeAnswer(state, bffResponse, bffResponse.viewId === state.viewId ? state.viewFilter : viewFilter)),
  ),

  // Changes of items
  on(
    WealthActions.postWealthItem,
    WealthActions.updateWealthItem,
    WealthActions.deleteWealthItem,
    WealthActions.patchWealthItem,
    (state, { item }) => ({ ...state, currentlyManipulatedWealthItem: item }),
  ),
  on(
    WealthActions.postWealthItemFailed,
    WealthActions.updateWealthItemFailed,
    WealthActions.deleteWealthItemFailed,
    WealthActions.itemChangeUnknown,
    (state) => ({ ...state, currentlyManipulatedWealthItem: null }),
  ),
  on(WealthActions.postWealthItemSuccess, (state, { createdItem }) => addWealthItem(changed(state), createdItem)),
  on(WealthActions.updateWealthItemSuccess, (state, { updatedItem }) => updateWealthItem(changed(state), updatedItem)),
  on(WealthActions.deleteWealthItemSuccess, (state, { itemToDelete }) =>
    removeWealthItem(changed(state), itemToDelete),
  ),

  // Changes by other users. An updated item may be new to this view, so it is added if it is missing
  on(WealthStateActions.addWealthItemSuccess, (state, { createdItem }) => addWealthItem(state, createdItem)),
  on(WealthStateActions.updateWealthItemSuccess, (state, { updatedItem }) => addWealthItem(state, updatedItem)),
  on(WealthStateActions.removeWealthItem, (state, { wealthItem }) => removeWealthItem(state, wealthItem)),

  // The history
  on(WealthActions.getHistoricalData, (state) => ({ ...state, historical: { ...state.historical, isLoading: true } })),
  on(WealthActions.getHistoricalDataSuccess, (state, { response }) =>
    setHistoricalDataForCurrentViewFilter({
      ...state,
      historical: { ...state.historical, isLoading: false, data: response },
    }),
  ),
  on(WealthActions.getHistoricalDataFailed, (state) => ({
    ...state,
    historical: state.historical.dataForCurrentView?.length
      ? { ...state.historical, isLoading: false }
      : { isLoading: false, data: null, dataForCurrentView: null },
  })),

  // Sharing with the bank
  on(ConsentActions.rejectBankConsent, (state) =>
    withFlags({ ...state, status: {} }, { nudgeBankConsentOnCustomerAction: false }),
  ),
  on(ConsentActions.withdrawBankConsent, (state) =>
    withFlags(
      { ...state, status: { loadingStatus: LoadingStatus.TRANSPARENT } },
      { nudgeBankConsentOnCustomerAction: false },
    ),
  ),
  on(ConsentActions.rejectBankConsentSuccess, ({ currentView, ...state }) => ({
    ...state,
    status: {},
    ...(currentView && {
      currentView: { ...currentView, hasActiveBankConsent: false },
      pendingBankConsentNotification: NOTHING_PENDING,
    }),
  })),
  on(ConsentActions.giveBankConsentInLocalStore, (state) =>
    withFlags(setBankConsent(state, true), { nudgeBankConsentOnCustomerAction: false }),
  ),
  on(ConsentActions.withdrawBankConsentSuccess, (state) => setBankConsent({ ...state, status: {} }, false)),

  // Sharing with another customer
  on(ConsentActions.withdrawCustomerCustomerConsent, (state, { reload }) =>
    reload ? { ...state, status: { loadingStatus: LoadingStatus.TRANSPARENT } } : state,
  ),
  on(ConsentActions.withdrawCustomerCustomerConsentSuccess, (state, { reload }) => ({
    ...state,
    status: {},
    // The other customer's items must disappear, even if the next request fails.
    viewId: reload && state.currentView?.type === 'SHARED' ? undefined : state.viewId,
    viewSharing: { ...nothingShared(state), creationTime: '' },
  })),
  on(
    ConsentActions.rejectBankConsentFailed,
    ConsentActions.withdrawBankConsentFailed,
    ConsentActions.withdrawCustomerCustomerConsentFailed,
    (state) => ({ ...state, status: {} }),
  ),
  on(ConsentActions.rejectSharingInvitation, (state) => ({ ...state, rejectedInvitation: state.viewSharing })),
  on(ConsentActions.rejectSharingInvitationSuccess, (state) =>
    // An overview that was requested earlier may have restored the invitation meanwhile.
    withFlags({ ...state, viewSharing: nothingShared(state) }, { performedRejectSharingInvitationAction: true }),
  ),
  on(ConsentActions.rejectSharingInvitationFailed, ({ rejectedInvitation, ...state }) => ({
    ...state,
    viewSharing: rejectedInvitation ?? state.viewSharing,
  })),
  on(WealthStateActions.updateViewSharing, (state, { viewSharing }) => ({ ...state, viewSharing })),
  on(WealthStateActions.updateCustomerHasCompletedSharing, (state, { type: _, ...completed }) => ({
    ...state,
    ...completed,
  })),

  // Drafts
  on(
    DraftViewActions.createDraft,
    DraftViewActions.copyCurrentCustomerView,
    DraftViewActions.deleteView,
    DraftViewActions.makeToCurrentView,
    DraftViewActions.cancelDraftToCurrentView,
    (state) => ({ ...state, status: { loadingStatus: LoadingStatus.TRANSPARENT } }),
  ),
  on(DraftViewActions.createDraftSuccess, (state, { numOfViewOwners }) =>
    withFlags(
      { ...state, status: { loadingStatus: LoadingStatus.TRANSPARENT } },
      numOfViewOwners > 1 ? { closeDraftModal: true } : {},
    ),
  ),
  on(DraftViewActions.createDraftFailed, (state) => ({ ...state, status: {} })),
  on(DraftViewActions.rejectAdvisorDraftSuccess, (state) => ({ ...state, viewSharing: nothingShared(state) })),

  // The customer's choices on the page
  on(WealthStateActions.changeViewFilter, (state, { viewFilter }) =>
    followFilter(filterItemsInState({ ...state, viewFilter })),
  ),
  on(WealthStateActions.changeCheckedGraphs, (state, { checkedGraphs }) => ({ ...state, checkedGraphs })),
  on(WealthStateActions.updateFlags, (state, { flags }) => withFlags(state, flags)),
  on(WealthStateActions.addNotification, (state, { notification }) => ({
    ...state,
    notifications: [...new Set([...state.notifications, notification])],
  })),
  on(WealthStateActions.removeNotification, (state, { notification }) => ({
    ...state,
    notifications: state.notifications.filter((one) => one !== notification),
  })),
);

/**
 * Whatever the answer doesn't contain survives through `...state`, such as the history, the
 * notifications and `rejectedInvitation`. The new `status` has no `isReading` or `errorMessageId`,
 * which ends a reload and clears an old error.
 */
function takeAnswer(state: WealthState, answer: BffResponse, viewFilter: ViewFilter): WealthState {
  const { viewId, customerAge, wealthItemResponse } = answer;
  const viewSharing = answer.viewSharing ?? initialWealthState.viewSharing;
  // The order matters beyond display, because `setBankConsent` changes the first view. A draft, a
  // view shared with one customer and an unshared view become: unshared, shared, draft.
  const allViews = sortViews(answer.views);
  // Filtering has to come last, since it reads the new `currentView`, `customerId`, `viewFilter`,
  // items and messages. The old groups and sums that `...state.wealth` copies are replaced in this
  // step. If no view has the answer's `viewId`, `currentView` is undefined and the items are shown
  // unfiltered.
  return filterItemsInState({
    ...state,
    status: { error: false, loadingStatus: null },
    flags: {
      ...state.flags,
      nudgeBankConsentOnCustomerAction: answer.nudgeBankConsentOnCustomerAction,
      // After one invitation was declined, another one can still be answered.
      performedRejectSharingInvitationAction: isSameInvitation(viewSharing, state.rejectedInvitation),
      closeDraftModal: false,
    },
    viewId,
    refNo: answer.refNo,
    customerId: answer.customerId,
    customerName: answer.customerName,
    customerAge: customerAge || undefined,
    allowedValueCategories: answer.allowedValueCategories,
    allowedDebtCategories: answer.allowedDebtCategories,
    pendingBankConsentNotification: answer.pendingBankConsentNotification,
    viewSharing,
    allViews,
    currentView: allViews.find(({ id }) => id === viewId),
    viewWithSharingDetails: allViews.find(({ id }) => id === viewSharing.viewId),
    allWealthItems: wealthItemResponse.data,
    viewFilter,
    wealth: { ...state.wealth, messages: wealthItemResponse.messages ?? [] },
    pensionInfoReportDates: wealthItemResponse.pensionInfoReportDateList,
    clientNotification: answer.clientNotification,
    // If another view was opened, stop showing that an item is being saved.
    currentlyManipulatedWealthItem: viewId === state.viewId ? state.currentlyManipulatedWealthItem : null,
  });
}

/** Compares the customers too, because invitations from different customers may be about the same view. */
const isSameInvitation = (one: ViewSharing, other?: ViewSharing) =>
  one.viewId === other?.viewId && one.sharedWith?.[0]?.customerId === other.sharedWith?.[0]?.customerId;

/**
 * Call it after the filter or view has changed, because the owners of the series are worked out
 * from the new state. Without loaded data nothing is selected; `getHistoricalDataSuccess` does
 * that later.
 */
const followFilter = (state: WealthState) =>
  state.historical.data ? setHistoricalDataForCurrentViewFilter(state) : state;

/**
 * Merges, so flags that aren't passed keep their values. A draft with one owner passes `{}` and
 * leaves `closeDraftModal` alone, a draft with two sets it to true, and the next overview answer
 * resets it.
 */
const withFlags = (state: WealthState, flags: WealthState['flags']): WealthState => ({
  ...state,
  flags: { ...state.flags, ...flags },
});

/** After the customer has changed something, the bank may ask for his consent to see the overview. */
const changed = (state: WealthState) =>
  withFlags({ ...state, currentlyManipulatedWealthItem: null }, { performedBankConsentNudgableAction: true });

/**
 * Builds a new object instead of spreading the old one, so that `sharedWith` of the ended sharing
 * is gone.
 */
const nothingShared = ({ viewId = '' }: WealthState): ViewSharing => ({ viewId, sharingStatus: 'CREATE_SHARING' });

/** Changes the consent of the first view, which is the customer's own. */
function setBankConsent(state: WealthState, hasActiveBankConsent: boolean): WealthState {
  const { currentView, allViews } = state;
  // Relies on the order that `sortViews` gave the views in `takeAnswer`.
  const [first, ...others] = allViews;
  // The notification is settled even if no view is open or the list is empty.
  const next = { ...state, pendingBankConsentNotification: NOTHING_PENDING };
  if (!currentView || !first) return next;
  // The open view is held both in `currentView` and in `allViews`. State is copied and not
  // mutated, so changing one wouldn't change the other.
  return {
    ...next,
    currentView: { ...currentView, hasActiveBankConsent },
    allViews: [{ ...first, hasActiveBankConsent }, ...others],
  };
}
