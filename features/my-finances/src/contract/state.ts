import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import {
  type ClientNotificationInfo,
  type HistoricalDataPoint,
  type HistoricalWealth,
  type PensionInfoReportDate,
  ViewFilter,
  type ViewInfo,
  type ViewSharing,
  type ViewType,
} from './views';
import type { UnsavedWealthItem, WealthCategory, WealthItem, WealthMessage } from './wealth-items';

/** Whether the loading spinner covers the page with an opaque layer, or with a transparent one. */
export enum LoadingStatus {
  FULL,
  TRANSPARENT,
}

interface PageStatus {
  loadingStatus?: LoadingStatus | null;
  /** The data on the screen is being reloaded. */
  isReading?: boolean;
  error?: boolean;
  errorMessageId?: string;
}

export interface WealthFlags {
  nudgeBankConsentOnCustomerAction?: boolean;
  performedBankConsentNudgableAction?: boolean;
  performedRejectSharingInvitationAction?: boolean;
  closeDraftModal?: boolean;
}

/** The items, messages and sums that belong to the current view and filter. */
export interface CategorizedWealth {
  /** Has a list for every category; the list may be empty. */
  items: Record<WealthCategory, WealthItem[]>;
  messages: WealthMessage[];
  sums: { total: Amount };
}

interface HistoricalState {
  /** Null before the first answer and after a failure. */
  data: HistoricalWealth | null;
  isLoading: boolean;
  dataForCurrentView: HistoricalDataPoint[] | null;
}

export interface WealthState {
  status: PageStatus;
  flags: WealthFlags;
  viewId?: string;
  refNo?: number;
  customerId?: string;
  customerName?: string;
  customerAge?: number;
  allowedValueCategories: WealthCategory[];
  allowedDebtCategories: WealthCategory[];
  pendingBankConsentNotification: string;
  viewSharing: ViewSharing;
  /** The invitation that the customer has declined. It is restored if the gateway refuses the change. */
  rejectedInvitation?: ViewSharing;
  /** Customers' views come before drafts. Within these, views with fewer customers come first. */
  allViews: ViewInfo[];
  currentView?: ViewInfo;
  viewWithSharingDetails?: ViewInfo;
  allWealthItems: WealthItem[];
  viewFilter: ViewFilter;
  wealth: CategorizedWealth;
  pensionInfoReportDates?: PensionInfoReportDate[];
  clientNotification?: ClientNotificationInfo;
  historical: HistoricalState;
  /** The item whose change is being saved. */
  currentlyManipulatedWealthItem: UnsavedWealthItem | null;
  customerHasCompletedSharing?: boolean;
  customerHasCompetedSharingOnViewType?: ViewType;
  notifications: string[];
  /** The categories that have a line of their own in the historical chart. */
  checkedGraphs?: WealthCategory[];
}

export const initialWealthState: WealthState = {
  status: {},
  flags: {},
  allowedValueCategories: [],
  allowedDebtCategories: [],
  pendingBankConsentNotification: 'NONE',
  viewSharing: { viewId: '' },
  allViews: [],
  allWealthItems: [],
  viewFilter: ViewFilter.NONE,
  wealth: {
    items: { ACCOUNT: [], INVESTMENT: [], REAL_ESTATE: [], PENSION: [], VEHICLE: [], OTHER: [], BUSINESS: [] },
    messages: [],
    sums: { total: { amount: 0, currencyCode: 'DKK' } },
  },
  historical: { data: null, isLoading: false, dataForCurrentView: null },
  currentlyManipulatedWealthItem: null,
  notifications: [],
};

export interface VisibilityState {
  visible?: boolean;
}

export const WEALTH_SLICE = 'wealth';
export const VISIBILITY_SLICE = 'visibility';

export const selectWealthState = createFeatureSelector<WealthState>(WEALTH_SLICE);
export const selectStatus = createSelector(selectWealthState, ({ status }) => status);
export const selectManipulatedItem = createSelector(
  selectWealthState,
  ({ currentlyManipulatedWealthItem }) => currentlyManipulatedWealthItem,
);
const selectHistorical = createSelector(selectWealthState, ({ historical }) => historical);
const selectCurrentView = createSelector(selectWealthState, ({ currentView }) => currentView);
export const selectHistoricalWithView = createSelector(
  selectHistorical,
  selectCurrentView,
  (historicalData, currentView) => ({ historicalData, currentView }),
);
export const selectVisible = createSelector(
  createFeatureSelector<VisibilityState>(VISIBILITY_SLICE),
  ({ visible }) => visible,
);
