import { InjectionToken, type Type } from '@angular/core';
import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import type { Observable } from 'rxjs';
import { createErrorAction, errorProps } from '../core/contract';

// --- Records ---------------------------------------------------------------------------------------------------------

export interface Amount {
  amount: number;
  currencyCode: string;
}
/** A point in time; `epoch` in milliseconds. */
export interface PostingDate {
  epoch: number;
  utc: string;
}

/** Where a stored transaction came from. */
export enum TransactionKind {
  booked = 'booked',
  search = 'search',
  feed = 'feed',
  spending = 'spending',
  reserved = 'reserved',
  awaiting = 'awaiting',
  upcoming = 'upcoming',
}
const bookedKinds: readonly (TransactionKind | undefined)[] = [
  TransactionKind.booked,
  TransactionKind.search,
  TransactionKind.feed,
  TransactionKind.spending,
];
export const isBookedKind = (kind: TransactionKind | undefined): boolean => bookedKinds.includes(kind);
export const isUpcomingKind = (kind: TransactionKind | undefined): boolean => kind === TransactionKind.upcoming;

export interface TransactionCategory {
  id: string;
  isSplit: boolean;
  isSplitChild: boolean;
  isUncertain: boolean;
  icon?: string;
  name?: string;
  selectable?: boolean;
}

export interface TransactionEntity {
  id: string;
  /** Split parts of one posting share it. */
  postingId: string;
  text: string;
  iconName?: string;
  date: PostingDate;
  amount: Amount;
  originalAmount?: Amount;
  /** In the account's currency; reserved, awaiting and upcoming ones alone. */
  convertedAmount?: Amount;
  /** Of the account after this entry. */
  balance?: Amount;
  balanced?: boolean;
  hasAttachment?: boolean;
  requiresAction?: boolean;
  comment?: string;
  category?: TransactionCategory;
  inSync?: boolean;
  sysId?: string;
  autorId?: string;
  agreementNumber?: string;
  publicId?: string;
  type?: TransactionKind;
  sectionName?: string;
  hasDifferentCurrencyCode?: boolean;
}

export interface TransactionSearchInput {
  query: string | null;
  amountRange: { min: number | null; max: number | null };
  /** Calendar days, "yyyy-MM-dd". */
  periodFrom: string | null;
  periodTo: string | null;
  categoryIds: readonly string[];
  postingid?: string;
  id?: string;
}

/** An account, or a part of one with a balance of its own ("shadow account"). */
export interface Account {
  publicId: string;
  name: string;
  regNo?: string;
  accountNo?: string;
  ownerName?: string;
  balance: Amount;
  disposalAmount?: Amount;
  showDisposalAmount?: boolean;
  isShadowAccount?: boolean;
  mainAccountName?: string;
  hasShadowAccounts?: boolean;
  shadowAccounts?: readonly Account[];
  defaultShadowAccount?: boolean;
  isOverdraft?: boolean;
  isExternalAccount?: boolean;
  transferFromAllowed?: boolean;
}

export enum TransactionCategoryType {
  Expenses = 'Expenses',
  Income = 'Income',
}
export interface Category {
  id: string;
  name: string;
  selectable?: boolean;
  icon?: string;
  /** Number of the main category, on those below it. */
  parentId?: number;
  categoryType?: TransactionCategoryType;
  subCategories?: readonly Category[];
}
export type CategoryMap = Readonly<Record<string, Category>>;

export interface UpcomingTransactionMonth {
  upcomingTransactions: readonly TransactionEntity[];
  [other: string]: unknown;
}
export interface ReservedTransactionSummary {
  amount: Amount;
  reservedTransactions: readonly TransactionEntity[];
  balance?: Amount;
  hasReserved?: boolean;
}
export interface TransactionsSummary {
  numberOfTransactions: number;
  income: Amount;
  expenses: Amount;
  total: Amount;
}
export interface TransactionListViewSettings {
  showIcon: boolean;
  showCategory: boolean;
  showBalance: boolean;
}

/** What a list that loads on demand hands along; `true` once nothing more will come. */
export interface LoadOnDemandHandle {
  complete(noMore: boolean): void;
}

// --- Rows of the account's list --------------------------------------------------------------------------------------

export enum TransactionListItemType {
  AccountInfo = 0,
  Transaction = 1,
  BalanceHeader = 2,
  MonthHeader = 3,
  UpcomingCollapsed = 4,
  UpcomingExpandButton = 5,
  NoMoreTransaction = 6,
  NoTransactions = 7,
  Search = 8,
  Spinner = 9,
}

/** All that a transaction's row shows. */
export interface TransactionRow {
  transaction: TransactionEntity;
  isFirstInSection: boolean;
  isLastInSection: boolean;
  showCheckbox: boolean;
  isChecked: boolean;
  isReconciled: boolean;
  showIcon: boolean;
  subTitle?: string;
  uncertainWeight?: string;
  showBalancedButton: boolean;
  amount: string;
  currencyCodeText: string;
  showRunningBalance: boolean;
  swipeActionTitle?: string;
}

export type TransactionListItem = { readonly height: number } & (
  | { readonly type: TransactionListItemType.AccountInfo }
  | { readonly type: TransactionListItemType.Search }
  | {
      readonly type: TransactionListItemType.UpcomingCollapsed;
      readonly upcomingMonths: readonly UpcomingTransactionMonth[];
    }
  | { readonly type: TransactionListItemType.UpcomingExpandButton }
  | { readonly type: TransactionListItemType.MonthHeader; readonly month: string }
  | {
      readonly type: TransactionListItemType.BalanceHeader;
      readonly formattedDate: string;
      readonly balance?: Amount;
      readonly showBalance: boolean;
    }
  | ({ readonly type: TransactionListItemType.Transaction } & TransactionRow)
  | { readonly type: TransactionListItemType.NoMoreTransaction }
  | { readonly type: TransactionListItemType.NoTransactions }
  | { readonly type: TransactionListItemType.Spinner }
);

export interface TransactionListVM {
  readonly account: Account;
  readonly items: readonly TransactionListItem[];
  /** In pixels, in the order of `items`. */
  readonly itemHeights: readonly number[];
  readonly isEditingTransactions: boolean;
}

// --- Actions ---------------------------------------------------------------------------------------------------------

const silent = { showNotification: false }; // the screen itself shows the failure

export const TransactionsListActions = {
  transactionsInitialize: createAction('[Micro/Transactions] Initialize', props<{ account?: Account }>()),
  setTransactionListBackUrl: createAction('[Micro/Transactions] Set Back Url', props<{ backUrl?: string }>()),
  /** An empty list means all accounts. */
  transactionsUpdated: createAction(
    '[Micro/Transactions] Transactions Updated',
    props<{ accountIds: readonly string[] }>(),
  ),
  loadInitialInternalTransactionsResponse: createAction(
    '[Micro/Transactions] Load Initial Internal Transactions Response',
    props<{
      publicId: string;
      account?: Account;
      upcomingTransactionMonths: readonly UpcomingTransactionMonth[];
      reservedTransactionSummary?: ReservedTransactionSummary;
      bookedTransactions: readonly TransactionEntity[];
      upcomingTransactions: readonly TransactionEntity[];
      reservedTransactions: readonly TransactionEntity[];
      awaitingTransactions: readonly TransactionEntity[];
      hasNoMoreTransactions: boolean;
      subCategoriesMap: CategoryMap;
    }>(),
  ),
  loadInitialTransactionsFailed: createErrorAction(
    '[Micro/Transactions] Load Initial Transactions Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  /** The next page of the shown list. */
  loadMoreTransactionsRequest: createAction('[Micro/Transactions] Load More Transactions Request'),
  loadMoreTransactionsResponse: createAction(
    '[Micro/Transactions] Load More Transactions Response',
    props<{ publicId: string; transactions: readonly TransactionEntity[]; hasNoMoreTransactions: boolean }>(),
  ),
  loadMoreTransactionsFailed: createErrorAction(
    '[Micro/Transactions] Load More Transactions Failed',
    errorProps<{ publicId: string; error: unknown }>(),
    silent,
  ),
  invalidateSelectedAccount: createAction('[Micro/Transactions] Invalidate Selected Account'),
  editTransactions: createAction('[Micro/Transactions] Edit Transactions'),
  stopEditTransactions: createAction('[Micro/Transactions] Stop Edit Transactions'),
  expandUpcomingTransactions: createAction('[Micro/Transactions] Expand Upcoming Transactions'),
  collapseUpcomingTransactions: createAction('[Micro/Transactions] Collapse Upcoming Transactions'),
  updateMultiTransactionsBalancedRequest: createAction(
    '[Micro/Transactions] Update Multi Transactions Balanced Request',
    props<{ balanced: boolean; transactions: readonly TransactionEntity[] }>(),
  ),
  updateMultiTransactionsBalancedFailed: createErrorAction(
    '[Micro/Transactions] Update Multi Transactions Balanced Failed',
    errorProps<{ error: unknown; transactions: readonly TransactionEntity[] }>(),
  ),
  /** Another account is shown. */
  accountChanged: createAction('[Micro/Transactions] Account Changed'),
  /** Money was moved, or data of the customer's accounts has changed. */
  currentAccountsUpdated: createAction('[Micro/Transactions] Current Accounts Updated'),
  accountsChanged: createAction('[Micro/Transactions] Accounts Changed'),
  logUrlParamsError: createErrorAction(
    '[Micro/Transactions] Log Url Params Error',
    errorProps<{ error: { detail: string; messageId: string; status: number } }>(),
  ),
} as const;

export const TransactionFeatureHintActions = {
  showRotateDeviceFeatureHint: createAction('[FeatureHint] Show Rotate Device Feature Hint'),
  showUncertainCategoryFeatureHint: createAction('[FeatureHint] Show Uncertain Category Feature Hint'),
  showEditListViewFeatureHint: createAction('[FeatureHint] Show Edit List View Feature Hint'),
  showMultiSelectTransactionListFeatureHint: createAction(
    '[FeatureHint] Show Multi Select Transaction List Feature Hint',
  ),
  showMultiSelectCategoryDetailsFeatureHint: createAction(
    '[FeatureHint] Show Multi Select Category Details Feature Hint',
  ),
  showSwipeBalanceToggleFeatureHint: createAction('[FeatureHint] Show Swipe Balance Toggle Feature Hint'),
} as const;

export const TransactionSearchActions = {
  openTransactionsSearch: createAction('[Micro/Transactions/Search] Open Transactions Search'),
  editSearchTransactions: createAction('[Micro/Transactions/Search] Edit Search Transactions'),
  clearSearchTransactions: createAction('[Micro/Transactions/Search] Clear Search Transactions'),
  searchTransactionsRequest: createAction(
    '[Micro/Transactions/Search] Search Transactions Request',
    props<{ searchInput: TransactionSearchInput; isLoadOnDemand: LoadOnDemandHandle | null }>(),
  ),
  searchTransactionsResponse: createAction(
    '[Micro/Transactions/Search] Search Transactions Response',
    props<{
      transactions: readonly TransactionEntity[];
      hasNoMoreSearchResults: boolean;
      subCategoriesMap: CategoryMap;
    }>(),
  ),
  searchTransactionsFailed: createAction('[Micro/Transactions/Search] Search Transactions Failed'),
  periodFromClicked: createAction('[Micro/Transactions/Search] Period From Clicked', props<{ day: string | null }>()),
  periodToClicked: createAction('[Micro/Transactions/Search] Period To Clicked', props<{ day: string | null }>()),
  categoriesClicked: createAction(
    '[Micro/Transactions/Search] Categories Clicked',
    props<{ categoryIds: readonly string[] }>(),
  ),
} as const;

export const TransactionsSummaryActions = {
  transactionsSummaryRequest: createAction(
    '[Micro/Transactions/Summary] Transactions Summary Request',
    props<{ input: TransactionSearchInput; publicId: string }>(),
  ),
  transactionsSummaryResponse: createAction(
    '[Micro/Transactions/Summary] Transactions Summary Response',
    props<{ summary: TransactionsSummary }>(),
  ),
  transactionsSummaryFailed: createErrorAction(
    '[Micro/Transactions/Summary] Transactions Summary Failed',
    errorProps<{ status?: number; messageId?: string; detail?: string }>(),
    silent,
  ),
} as const;

export const TransactionListViewSettingsActions = {
  transactionListViewSettingsRequest: createAction(
    '[TransactionList/ViewSettings] Transaction List View Settings Request',
  ),
  transactionListViewSettingsResponse: createAction(
    '[TransactionList/ViewSettings] Transaction List View Settings Response',
    props<{ viewSettings: TransactionListViewSettings }>(),
  ),
  transactionListViewSettingsFailed: createErrorAction(
    '[TransactionList/ViewSettings] Transaction List View Settings Failed',
    errorProps<{ error: unknown }>(),
  ),
  toggleTransactionListViewSettingShowIcon: createAction(
    '[TransactionList/ViewSettings] Toggle Transaction List View Settings Show Icon',
    props<{ showIcon: boolean }>(),
  ),
  toggleTransactionListViewSettingShowCategory: createAction(
    '[TransactionList/ViewSettings] Toggle Transaction List View Settings Show Category',
    props<{ showCategory: boolean }>(),
  ),
  toggleTransactionListViewSettingShowBalance: createAction(
    '[TransactionList/ViewSettings] Toggle Transaction List View Settings Show Balance',
    props<{ showBalance: boolean }>(),
  ),
  toggleTransactionListViewSettingsChangeResponse: createAction(
    '[TransactionList/ViewSettings] Toggle Transaction List View Settings Change Response',
  ),
  toggleTransactionListViewSettingsChangeFailed: createErrorAction(
    '[TransactionList/ViewSettings] Toggle Transaction List View Settings Change Failed',
    errorProps<{ error: unknown }>(),
  ),
} as const;

export interface TransactionsToCategorise {
  selectedTransactions: readonly TransactionEntity[];
  /** Called once a category was chosen. */
  onChangeCategory?: () => void;
}

export const TransactionCategoryActions = {
  requestTransactionCategories: createAction('[Micro/Transaction/Category] Request Transaction Categories'),
  getTransactionCategoriesResponse: createAction(
    '[Micro/Transaction/Category] Get Transaction Categories Reponse',
    props<{ mainCategories: readonly Category[] }>(),
  ),
  getTransactionCategoriesFailed: createErrorAction(
    '[Micro/Transaction/Category] Get Transaction Categories Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  openTransactionCategoryPicker: createAction(
    '[Micro/Transaction/Category] Open Transaction Category Picker',
    props<{ transaction: TransactionEntity }>(),
  ),
  openTransactionCategoryPickerMultiSelect: createAction(
    '[Micro/Transaction/Category] Open Transaction Category Picker For Multiple Transactions',
    (chosen: TransactionsToCategorise | { transactions: readonly TransactionEntity[] }): TransactionsToCategorise =>
      'transactions' in chosen ? { selectedTransactions: chosen.transactions } : chosen,
  ),
  requestChangeTransactionCategory: createAction(
    '[Micro/Transaction/Category] Change Transaction Category',
    props<{ categoryId: string; previousSplits: readonly TransactionEntity[] }>(),
  ),
  changeTransactionCategoryResponse: createAction('[Micro/Transaction/Category] Change Transaction Category Response'),
  changeTransactionCategoryFailed: createErrorAction(
    '[Micro/Transaction/Category] Change Transaction Category Failed',
    errorProps<{ error: unknown; previousSplits: readonly TransactionEntity[] }>(),
  ),
  changeCategoryTempSplitTransaction: createAction(
    '[Micro/Transaction/Category] Change Category Temp Split Transaction',
    props<{ categoryId: string; subCategoriesMap: CategoryMap }>(),
  ),
  categoriesChanged: createAction(
    '[Micro/Transaction/Category] Categories Changed',
    props<{ categoryId: string; transactionIds: readonly string[] }>(),
  ),
  updateMultipleTransactionCategoriesRequest: createAction(
    '[Micro/Transaction/Category] Change Multiple Transaction Categories Request',
    props<{ categoryId: string; transactionIds: readonly string[] }>(),
  ),
  updateMultipleTransactionCategoriesResponse: createAction(
    '[Micro/Transaction/Category] Change Multiple Transaction Categories Response',
    props<{ categoryId: string; transactionIds: readonly string[] }>(),
  ),
  updateMultipleTransactionCategoriesFailed: createErrorAction(
    '[Micro/Transaction/Category] Change Multiple Transaction Categories Failed',
    errorProps<{ error: unknown }>(),
  ),
  confirmCategory: createAction(
    '[Micro/Transaction/Category] Confirm Category',
    props<{ transactionId: string; categoryId: string }>(),
  ),
  confirmCategoryResponse: createAction(
    '[Micro/Transaction/Category] Confirm Category Response',
    props<{ transactionId: string; categoryId: string }>(),
  ),
  confirmCategoryFailed: createErrorAction(
    '[Micro/Transaction/Category] Confirm Category Failed',
    errorProps<{ transactionId: string }>(),
  ),
  confirmCategories: createAction(
    '[Micro/Transaction/Category] Confirm Categories',
    props<{ transactionIds: readonly string[] }>(),
  ),
  confirmCategoriesResponse: createAction(
    '[Micro/Transaction/Category] Confirm Categories Response',
    props<{ transactionIds: readonly string[] }>(),
  ),
  confirmCategoriesFailed: createErrorAction(
    '[Micro/Transaction/Category] Confirm Categories Failed',
    errorProps<{ transactionIds: readonly string[] }>(),
  ),
} as const;

export interface CategorizationConsentStatus {
  isOptedIn: boolean;
  consentDate?: PostingDate;
}

export const CategorizationConsentActions = {
  loadCategorizationConsentRequest: createAction('[Micro/Transactions] Load Categorization Consent Request'),
  categorizationConsentResponse: createAction(
    '[Micro/Transactions] Load Category Status Response',
    props<{ status: CategorizationConsentStatus }>(),
  ),
  categorizationConsentFailed: createErrorAction(
    '[Micro/Transactions] Load Category Status Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  approveConsentRequest: createAction('[Categorization consent] Approve Consent Settings Request'),
  approveConsentResponse: createAction('[Categorization consent] Approve Consent Response'),
  approveConsentFailed: createErrorAction(
    '[Categorization consent] Approve Consent Failed',
    errorProps<{ error: unknown }>(),
  ),
  approveConsentCategoryFeedRequest: createAction(
    '[Categorization consent] Approve Consent Request from category feed',
  ),
  approveConsentCategoryFeedResponse: createAction(
    '[Categorization consent] Approve Consent Response from category feed',
  ),
  approveConsentCategoryFeedFailed: createErrorAction(
    '[Categorization consent] Approve Consent Failed from category feed',
    errorProps<{ error: unknown }>(),
  ),
  revokeConsentSettingsClicked: createAction('[Categorization consent] Revoke Consent Clicked'),
  revokeConsentSettingsConfirmed: createAction('[Categorization consent] Revoke Consent Confirmed'),
  revokeConsentSettingsResponse: createAction('[Categorization consent] Revoke Consent Response'),
  revokeConsentSettingsFailed: createErrorAction(
    '[Categorization consent] Revoke Consent Failed',
    errorProps<{ error: unknown }>(),
  ),
  initialTransactionLoadCompleted: createAction('[Categorization consent] Initial Transaction Load Completed'),
} as const;

// --- State -----------------------------------------------------------------------------------------------------------

/** The store's feature that accounts, transfers, cards and spending share; each folder adds its own slices. */
export const microKey = 'micro';

export interface CategoriesState {
  ids: readonly string[];
  entities: CategoryMap;
  /** In the order of display, each with its sub-categories. */
  mainCategories: readonly Category[];
  isLoading: boolean;
  error: unknown;
}

export interface TransactionSearchState {
  transactionIds: readonly string[];
  searchMode: boolean;
  input: TransactionSearchInput;
  /** The page to ask for next. */
  page: number;
  hasNoMoreSearchResults: boolean;
  isLoadingMoreTransactions: boolean;
}

export type CommentResponseState = 'waiting' | 'failed' | 'success';

export interface TransactionDetailsState {
  errorTransactionDetails: unknown;
  commentResponseState?: CommentResponseState;
  updatingTransaction: boolean;
  isCreatingSplitTransaction: boolean;
  tempSplitTransaction?: TransactionEntity;
  hasToggledBalance: boolean;
  hasOpenedCategoryPicker: boolean;
}

export enum TransactionContext {
  Budget = 'Budget',
  SpendingOverview = 'SpendingOverview',
  SpendingFeed = 'SpendingFeed',
}

export interface TransactionsState {
  ids: string[];
  entities: Record<string, TransactionEntity>;
  /** Of the shown account's list, in its order. */
  transactionListIds: readonly string[];
  categories: CategoriesState;
  search: TransactionSearchState;
  isLoadingInitialTransactions: boolean;
  isLoadingMoreTransactions: boolean;
  hasNoMoreTransactions: boolean;
  /** Of booked transactions, to ask for next. */
  nextPage: number;
  failedRequestMoreBookedTransactions: boolean;
  currentTransactionSplitId?: string;
  /** A category was changed from the details: the list reads itself again. */
  shouldTransactionsRefresh: boolean;
  transactionDetailsState: TransactionDetailsState;
  selectedAccount?: Account;
  error: unknown;
  isEditingTransactions: boolean;
  areUpcomingExpanded: boolean;
  upcomingTransactionMonths: readonly UpcomingTransactionMonth[];
  viewSettings: TransactionListViewSettings;
  summary?: TransactionsSummary;
  hasFeatureHintBeenShown: boolean;
  context?: TransactionContext;
  backUrl?: string;
  /** Kept by the spending folder. */
  spending?: unknown;
  spendingOverviewState?: unknown;
  budget?: unknown;
}

export interface CategorizationConsentState {
  /** Nothing while it is not known. */
  status?: CategorizationConsentStatus;
  isLoading: boolean;
  /** The consent is new, and the bank still sorts what was booked before. */
  isCategorizing: boolean;
  error: unknown;
}

const selectMicro = createFeatureSelector<{ transactions: TransactionsState } | undefined>(microKey);
export const getTransactionsState = createSelector(selectMicro, (micro) => micro?.transactions);

export const getSelectedAccount = createSelector(getTransactionsState, (state) => state?.selectedAccount);
export const getSelectedPublicId = createSelector(getSelectedAccount, (account) => account?.publicId);
export const getCategoryEntities = createSelector(getTransactionsState, (state) => state?.categories.entities ?? {});
export const getTransactionContext = createSelector(getTransactionsState, (state) => state?.context);
export const isInSearchMode = createSelector(getTransactionsState, (state) => !!state?.search.searchMode);
export const getTransactionListViewSettingsState = createSelector(getTransactionsState, (state) => state?.viewSettings);
export const getIsEditingTransactions = createSelector(getTransactionsState, (state) => !!state?.isEditingTransactions);

/** Tells the store from which of spending's pages a transaction is being changed; none means the account's list. */
export const setTransactionContext = createAction(
  '[Transaction Context] Set Transaction Context',
  props<{ context?: TransactionContext }>(),
);
/** What spending and budget listen to: a change that was made while their context was set. */
export const contextActionType = (context: TransactionContext, type: string): string => `[${context}] ${type}`;

// --- Screens that the store opens without knowing them ---------------------------------------------------------------

export const SPENDING_ACCOUNT_PICKER_CONFIG = new InjectionToken<{ readonly component: Type<unknown> }>(
  '[Transactions/Spending] SPENDING_ACCOUNT_PICKER_CONFIG',
);
export const ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN = new InjectionToken<Type<unknown>>(
  '[Transactions/Spending/Onboarding] ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN',
);
export const ONBOARDING_SPENDING_ACCOUNTS_MODAL_TOKEN = new InjectionToken<Type<unknown>>(
  '[Transactions/Spending/Onboarding] ONBOARDING_SPENDING_ACCOUNTS_MODAL_TOKEN',
);

/** Lets the customer choose a category; each stream gives one for every choice. */
export interface TransactionCategoryPicker {
  openTransactionCategoryPicker(transactions: readonly TransactionEntity[]): Observable<Category>;
  openTransactionCategoryPickerMulti(
    transactions: readonly TransactionEntity[],
    onSelect: (category: Category) => void,
  ): Observable<Category>;
}
/** Provided for the whole app, since the store's effects outlive the page that opened them. */
export const TRANSACTION_CATEGORY_PICKER = new InjectionToken<TransactionCategoryPicker>(
  '[Transactions] TRANSACTION_CATEGORY_PICKER',
);

/** Names of route parameters that the pages of accounts and spending share. */
export const TRANSACTION_ID_PARAMETER = 'transactionId';
export const CATEGORY_ID_PARAMETER = 'categoryId';
