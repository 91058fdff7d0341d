/*
 * Defines what the parts of the start page share: the types of cards and hints, the actions that
 * carry them and the selectors that read them from the store. For the dashboard, effects answer a
 * request action with a success or failure action, and the reducer turns these into state. The
 * feature selectors include undefined in their types, so a reader must cope with a state that
 * isn't provided yet.
 */
import { InjectionToken } from '@angular/core';
import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import { createErrorAction, errorProps, type OverviewCard } from '../core/contract';

export * from './adviser/contract';
export * from './greeting-cards/contract';
export { hasApplication } from './served-by-application';

// --- The start page's cards, as the gateway keeps them for each customer ----------------------------------------------

export enum OverviewCardType {
  ACCOUNT = 'ACCOUNT',
  CUSTOMER_COMMUNICATION = 'CUSTOMER_COMMUNICATION',
  PURPOSE_AND_EXTENT = 'PURPOSE_AND_EXTENT',
  INVESTMENT = 'INVESTMENT',
  START_PAGE = 'START_PAGE',
  WELCOME = 'WELCOME',
  GETSTARTED = 'GETSTARTED',
  LIVING = 'LIVING',
  APPLEPAY = 'APPLEPAY',
  OPS_TOGGLE = 'OPS_TOGGLE',
  QZ_ACTION_REQUIRED_MESSAGE = 'QZ_ACTION_REQUIRED_MESSAGE',
}

/** Each folder provides its own cards with this token. */
export const OVERVIEW_CARDS = new InjectionToken<readonly OverviewCard[]>('overview cards');

/**
 * Read from the gateway and sent back by a save, which passes on just the fields that toBody
 * lists.
 */
export interface DashboardCard {
  /**
   * Sorting, visibility and dismissal find a card by this id.
   */
  readonly cardId: string;
  /**
   * Availability updates find a card by its type and not by its id. As a plain string, it also
   * admits types that OverviewCardType doesn't list.
   */
  readonly type: string;
  /** True if the card has content for this customer. */
  readonly available: boolean;
  /** True if the customer wants to see the card. */
  readonly visible: boolean;
  /** A value of the gateway that the app sends back unchanged. */
  readonly expires?: unknown;
  /**
   * Cards can nest to any depth, and toBody follows them down. The reducer's edits compare the ids
   * of top-level cards only.
   */
  readonly nestedCards?: readonly DashboardCard[] | null;
}
export interface DashboardCardConfig {
  /**
   * The app doesn't interpret this value. A save sends the version last read, and the cards are
   * read again afterwards to get the new one.
   */
  readonly version: unknown;
  /** In the order of the page. */
  readonly cards: readonly DashboardCard[];
}
export interface DashboardState {
  /**
   * Undefined means not loaded yet, and edits and saves are ignored until then. A customer without
   * cards has a config with an empty list instead.
   */
  readonly config?: DashboardCardConfig;
  /**
   * Tells of a failed load, not of a failed save. Cards loaded earlier stay in config beside it.
   */
  readonly hasFailed: boolean;
}

const silent = { showNotification: false }; // the page itself shows the error, or the customer needn't know
/**
 * The save action carries no cards: setSorting and setVisibility change the store first, and save
 * then sends what the store holds. A dismissal does both with one action. saveFailure is the only
 * failure here that doesn't turn its notification off.
 */
export const DashboardActions = {
  getCards: createAction('[General/Dashboard] Get ordered dashboard cards'),
  getCardsSuccess: createAction(
    '[General/Dashboard] Get dashboard cards success',
    props<{ config: DashboardCardConfig | null }>(),
  ),
  getCardsFailure: createErrorAction(
    '[General/Dashboard] Get dashboard cards failure',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  setSorting: createAction('[General/Dashboard] Set sorting setting', props<{ cardIds: readonly string[] }>()),
  setVisibility: createAction(
    '[General/Dashboard] Set visibility setting',
    props<{ cardId: string; visible: boolean }>(),
  ),
  save: createAction('[General/Dashboard] Save dashboard cards configuration'),
  saveSuccess: createAction('[General/Dashboard] Save dashboard cards configuration Success'),
  saveFailure: createErrorAction(
    '[General/Dashboard] Save dashboard cards configuration failure',
    errorProps<{ error: unknown }>(),
  ),
  dismiss: createAction('[General/Dashboard] Dismiss card', props<{ cardId: string }>()),
  dismissSuccess: createAction('[General/Dashboard] Dismiss card success'),
  dismissFailure: createErrorAction(
    '[General/Dashboard] Dismiss card failure',
    errorProps<{ error: unknown; cardId: string }>(),
    silent,
  ),
  updateAvailability: createAction(
    '[General/Dashboard] Update card availability',
    props<{ cardType: string; available: boolean }>(),
  ),
  updateAvailabilitySuccess: createAction(
    '[General/Dashboard] Update card availability success',
    props<{ config: DashboardCardConfig | null }>(),
  ),
  updateAvailabilityFailure: createErrorAction(
    '[General/Dashboard] Update card availability failure',
    errorProps<{ error: unknown }>(),
    silent,
  ),
} as const;

export const dashboardKey = 'dashboard';
export const selectDashboard = createFeatureSelector<DashboardState | undefined>(dashboardKey);
/**
 * Undefined both before the state is provided and before the first load, so one check covers both
 * cases.
 */
export const selectDashboardConfig = createSelector(selectDashboard, (state) => state?.config);

// --- Hints on new features, each shown until the customer has seen it --------------------------------------------------

export interface FeatureHint {
  readonly showFeatureHint: boolean;
  readonly featureHintComplete: boolean;
  readonly featurePageShown: boolean;
}

/**
 * At run time an id is the string value, not the member's name, and the two can differ:
 * DeleteFavorite is 'INVESTMENT_DELETE_FAVORIT'. Changing the spelling of a value makes it a
 * different id.
 */
export enum FeatureHintId {
  RotateDevice = 'MICRO_TRANSACTIONS_DETAILS_ROTATE_DEVICE',
  EditViewSettings = 'MICRO_TRANSACTIONS_LIST_EDIT_VIEW_SETTINGS',
  UncertainCategory = 'MICRO_TRANSACTIONS_UNCERTAIN_CATEGORY',
  MultiSelectTransactionList = 'MICRO_TRANSACTIONS_MULTI_SELECT_TRANSACTION_LIST',
  MultiSelectCategoryDetails = 'MICRO_TRANSACTIONS_MULTI_SELECT_CATEGORY_DETAILS',
  SwipeToBalanced = 'MICRO_TRANSACTIONS_SWIPE_TO_CHANGE_BALANCED',
  InboxDocumentsMarkAllAsRead = 'INBOX_DOCUMENTS_MARK_ALL_AS_READ',
  StockChartRotateDevice = 'INVESTMENT_TRADING_ROTATE_FOR_FULL_GRAPH',
  DeleteFavorite = 'INVESTMENT_DELETE_FAVORIT',
  MarketIndices = 'INVESTMENT_MARKET_INDICES',
}
/**
 * Lets other code import this one id without the whole enum.
 */
export const { InboxDocumentsMarkAllAsRead } = FeatureHintId;

/** One entry in the customer's list of hints. */
export interface FeatureHintRecord extends FeatureHint {
  /**
   * The hint's id. A record must carry it, because the answer is a list, whereas in
   * FeatureHintsState the id is the key.
   */
  readonly featureHint: string;
}

/**
 * Also listed in FeatureHintActions below, so both names refer to the same action creator, and a
 * reducer or effect needs to handle just one of them.
 */
export const markFeatureHintShown = createAction(
  '[FeatureHint] Mark Feature Hint Shown',
  props<{ featureHintId: string }>(),
);
/**
 * The steps updateShown, completedFeatureHint and actionPerformed each have their own response,
 * which carries one record, and their own failure, so a handler can tell which step an outcome
 * belongs to. Every failure in this group turns its notification off.
 */
export const FeatureHintActions = {
  markFeatureHintShown,
  getFeatureHintsResponse: createAction(
    '[FeatureHint] Feature Hints Response',
    props<{ response: readonly FeatureHintRecord[] | null }>(),
  ),
  getFeatureHintsFailed: createErrorAction(
    '[FeatureHint] Feature Hints Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  updateShown: createAction('[FeatureHint] Update Shown', props<{ featureHintId: string }>()),
  updateShownResponse: createAction('[FeatureHint] Update Shown Response', props<{ response: FeatureHintRecord }>()),
  updateShownFailed: createErrorAction('[FeatureHint] Update Shown Failed', errorProps<{ error: unknown }>(), silent),
  completedFeatureHint: createAction('[FeatureHint] Completed Hint', props<{ featureHintId: string }>()),
  completedResponse: createAction('[FeatureHint] Completed Response', props<{ response: FeatureHintRecord }>()),
  completedFailed: createErrorAction('[FeatureHint] Completed Failed', errorProps<{ error: unknown }>(), silent),
  actionPerformed: createAction('[FeatureHint] Action Performed', props<{ featureHintId: string }>()),
  actionPerformedResponse: createAction(
    '[FeatureHint] Action Performed Response',
    props<{ response: FeatureHintRecord }>(),
  ),
  actionPerformedFailed: createErrorAction(
    '[FeatureHint] Action Performed Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  clearFeatureHintResponse: createAction(
    '[FeatureHint] Clear Feature Hint Response',
    props<{ featureHintId: string }>(),
  ),
  clearAllFeatureHintsResponse: createAction('[FeatureHint] Clear All Feature Hint Response'),
  featurePageShownResponse: createAction(
    '[FeatureHint] Feature Page Shown Response',
    props<{ response: FeatureHintRecord }>(),
  ),
  featurePageShownError: createErrorAction(
    '[FeatureHint] Feature Page Shown Error',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  featureHintClosed: createAction('[FeatureHint] Feature Hint Closed'),
} as const;

export const featureHintsKey = 'featureHints';
/** The hints by their ids. */
export type FeatureHintsState = Readonly<Record<string, FeatureHint>>;
const selectFeatureHints = createFeatureSelector<FeatureHintsState | undefined>(featureHintsKey);
/**
 * Each call creates a new selector with its own memoized result, so keep the selector instead of
 * creating it again for each read. It gives undefined for an unknown id as well as for a missing
 * state.
 */
export const selectFeatureHint = (featureHintId: string) =>
  createSelector(selectFeatureHints, (hints): FeatureHint | undefined => hints?.[featureHintId]);
