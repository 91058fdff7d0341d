import { createAction, props } from '@ngrx/store';
import type { BffResponse, HistoricalWealth, ViewFilter, ViewSharing, ViewType } from './views';
import type { WealthFlags } from './state';
import type { UnsavedWealthItem, WealthCategory, WealthItem } from './wealth-items';

/** Requests to the gateway, and their results. */
export const WealthActions = {
  /** Without a `viewId`, the customer's default view is loaded. */
  bffRequest: createAction('[Wea/GetBffResponse] request', props<{ viewId?: string; viewFilter?: ViewFilter }>()),
  /** Reloads the view that was loaded last, because something in it may have changed. */
  readAgain: createAction('[Wea/GetBffResponse] again'),
  bffResponseSuccess: createAction(
    '[Wea/GetBffResponse] success',
    props<{ bffResponse: BffResponse; viewFilter?: ViewFilter }>(),
  ),
  bffResponseFailed: createAction('[Wea/GetBffResponse] failed'),
  bffResponseFailedWithMessage: createAction(
    '[Wea/GetBffResponse] failedWithMessage',
    props<{ errorMessageId: string }>(),
  ),

  postWealthItem: createAction('[Wea/PostWealthItem] request', props<{ item: UnsavedWealthItem; isDebt: boolean }>()),
  postWealthItemSuccess: createAction('[Wea/PostWealthItem] success', props<{ createdItem: WealthItem }>()),
  postWealthItemFailed: createAction('[Wea/PostWealthItem] failed'),

  /** `delta` contains the names of the changed properties, as returned by `WealthItemCompareUtil`. */
  updateWealthItem: createAction(
    '[Wea/UpdateWealthItem] request',
    props<{ item: WealthItem; isDebt: boolean; delta: string[] }>(),
  ),
  updateWealthItemSuccess: createAction('[Wea/UpdateWealthItem] success', props<{ updatedItem: WealthItem }>()),
  updateWealthItemFailed: createAction('[Wea/UpdateWealthItem] failed'),

  deleteWealthItem: createAction('[Wea/DeleteWealthItem] request', props<{ item: WealthItem; isDebt: boolean }>()),
  deleteWealthItemSuccess: createAction('[Wea/DeleteWealthItem] success', props<{ itemToDelete: WealthItem }>()),
  deleteWealthItemFailed: createAction('[Wea/DeleteWealthItem] failed'),
  /** The answer to a change was lost. The reloaded overview shows whether the change was made. */
  itemChangeUnknown: createAction('[Wea/ItemChange] unknown'),

  /** Its result is reported by the actions of `updateWealthItem`. */
  patchWealthItem: createAction('[Wea/PatchWealthItem] request', props<{ item: WealthItem }>()),

  getHistoricalData: createAction('[Wea/GetHistoricalData] request'),
  getHistoricalDataSuccess: createAction('[Wea/GetHistoricalData] success', props<{ response: HistoricalWealth }>()),
  getHistoricalDataFailed: createAction('[Wea/GetHistoricalData] failed'),
};

/** Actions for an adviser's drafts, and for the views that customers see. */
export const DraftViewActions = {
  /** Creates a draft for the customer alone or, with the identity number of a second customer, for both. */
  createDraft: createAction('[Wea/CreateDraft]', props<{ cprNumber?: string }>()),
  createDraftSuccess: createAction('[Wea/CreateDraft] success', props<{ numOfViewOwners: number }>()),
  createDraftFailed: createAction('[Wea/CreateDraft] failed'),

  copyCurrentCustomerView: createAction('[Wea/copyCurrentCustomerView]'),
  copyCurrentCustomerViewSuccess: createAction('[Wea/copyCurrentCustomerView] success'),
  copyCurrentCustomerViewFailed: createAction('[Wea/copyCurrentCustomerView] failed'),

  deleteView: createAction('[Wea/DeleteView]', props<{ viewId: string }>()),
  deleteViewSuccess: createAction('[Wea/DeleteView] success'),
  deleteViewFailed: createAction('[Wea/DeleteView] failed'),

  /** The customer declines the draft. */
  rejectAdvisorDraft: createAction('[Wea/RejectDraft]', props<{ draftViewId: string }>()),
  rejectAdvisorDraftSuccess: createAction('[Wea/RejectDraft] success'),
  rejectAdvisorDraftFailed: createAction('[Wea/RejectDraft] failed'),

  makeToCurrentView: createAction('[Wea/MakeToCurrentView]', props<{ viewId: string }>()),
  cancelDraftToCurrentView: createAction('[Wea/CancelDraftToCurrentView]', props<{ viewId: string }>()),
};

/** Actions for the customer's consents to the bank and to another customer. */
export const ConsentActions = {
  rejectBankConsent: createAction('[Wea/RejectBankConsent]'),
  rejectBankConsentSuccess: createAction('[Wea/RejectBankConsent] succcess'),
  rejectBankConsentFailed: createAction('[Wea/RejectBankConsent] failed'),

  withdrawBankConsent: createAction('[Wea/WithdrawBankConsent]'),
  withdrawBankConsentSuccess: createAction('[Wea/WithdrawBankConsent] succcess'),
  withdrawBankConsentFailed: createAction('[Wea/WithdrawBankConsent] failed', props<{ error?: unknown }>()),

  rejectSharingInvitation: createAction('[Wea/RejectSharingInvitaiton]'),
  rejectSharingInvitationSuccess: createAction('[Wea/RejectSharingInvitaiton] success'),
  rejectSharingInvitationFailed: createAction('[Wea/RejectSharingInvitaiton] failed'),

  /** With `reload`, the overview is reloaded afterwards. */
  withdrawCustomerCustomerConsent: createAction('[Wea/WithdrawCustomerConsent]', props<{ reload: boolean }>()),
  withdrawCustomerCustomerConsentSuccess: createAction(
    '[Wea/WithdrawCustomerConsent] succcess',
    props<{ reload: boolean }>(),
  ),
  withdrawCustomerCustomerConsentFailed: createAction(
    '[Wea/WithdrawCustomerConsent] failed',
    props<{ error?: unknown }>(),
  ),

  /** The customer has given the consent in the permission modal. Updates the store without a request. */
  giveBankConsentInLocalStore: createAction('[Wea/GiveBankConsentInLocalStore]'),
};

/** Changes that screens and live updates make in the store. */
export const WealthStateActions = {
  addNotification: createAction('[Wea/State/AddNotification]', props<{ notification: string }>()),
  removeNotification: createAction('[Wea/State/RemoveNotification]', props<{ notification: string }>()),
  updateFlags: createAction('[Wea/State/UpdateFlags]', props<{ flags: WealthFlags }>()),

  /** Opens a page of another application by its navigation id. */
  navigation: createAction(
    '[Wea/State/Navigation]',
    props<{
      url: string;
      publicId?: string;
      refNr?: string;
      defaultBackHref?: string;
      showTransparentLoader?: boolean;
    }>(),
  ),
  navigationSuccess: createAction('[Wea/State/Navigation] success'),
  /** `messageKey` is a translation key. */
  genericFailedWithToast: createAction('[Wea/Generic] failedWithToast', props<{ messageKey: string }>()),

  updateCustomerHasCompletedSharing: createAction(
    '[Wea/State/UpdateCustomerHasCompletedSharing]',
    props<{ customerHasCompletedSharing: boolean; customerHasCompetedSharingOnViewType: ViewType }>(),
  ),
  updateViewSharing: createAction('[Wea/State/UpdateViewSharing]', props<{ viewSharing: ViewSharing }>()),
  changeViewFilter: createAction('[Wea/State/ChangeViewFilter]', props<{ viewFilter: ViewFilter }>()),
  changeCheckedGraphs: createAction('[Wea/State/ChangeCheckedGraphs]', props<{ checkedGraphs: WealthCategory[] }>()),

  /** Another user has added the item. */
  addWealthItem: createAction('[Wea/state/AddWealthItem]', props<{ createdItemId: string }>()),
  addWealthItemSuccess: createAction('[Wea/state/AddWealthItem] Success', props<{ createdItem: WealthItem }>()),
  addWealthItemFailed: createAction('[Wea/state/AddWealthItem] Failed'),
  /** Another user has changed the item. */
  updateWealthItem: createAction('[Wea/state/UpdateWealthItem]', props<{ updatedItemId: string }>()),
  updateWealthItemSuccess: createAction('[Wea/state/UpdateWealthItem] Success', props<{ updatedItem: WealthItem }>()),
  updateWealthItemFailed: createAction('[Wea/state/UpdateWealthItem] Failed'),
  /** Another user has deleted the item. */
  removeWealthItem: createAction('[Wea/State/RemoveWealthItem]', props<{ wealthItem: WealthItem }>()),
};

export const VisibilityActions = {
  /** The customer has opened the application, or has left it. */
  visible: createAction('[Wealth/GetMyFinancesVisible] visible', props<{ visible?: boolean }>()),
};
