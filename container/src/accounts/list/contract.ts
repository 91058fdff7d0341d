/*
 * Defines the actions through which pages, effects and reducers for transaction lists talk to each
 * other, and two route parameter names. Loading mostly follows one pattern: a request is
 * dispatched, and either a response with the data or a failure comes back as a separate action.
 * NgRx tells actions apart by their type text, so each text must stay unique in the whole store.
 * Nothing here has state or does any work.
 */
import { createAction, props } from '@ngrx/store';
import { createErrorAction, errorProps } from '../../core/contract';
import type {
  Account,
  AccountPart,
  CategoryMap,
  LoadOnDemandHandle,
  ReservedTransactionSummary,
  TransactionEntity,
  TransactionListViewSettings,
  TransactionSearchInput,
  TransactionsSummary,
  UpcomingTransactionMonth,
} from '../requests/contract';

/** Names of route parameters that the pages of accounts and spending share. */
export const TRANSACTION_ID_PARAMETER = 'transactionId';
/**
 * A route that declares the parameter and the code that reads it must use the same name; otherwise
 * the value read is undefined.
 */
export const CATEGORY_ID_PARAMETER = 'categoryId';

/**
 * Given as the last argument to `createErrorAction`. In this contract `logUrlParamsError` is the
 * one error action that goes without it and so keeps the default behaviour.
 */
const silent = { showNotification: false }; // the page itself shows the error

/**
 * The request for more carries no payload, so its handler must take the account and the position
 * from elsewhere. Its response and failure do carry a `publicId`, by which a receiver can tell
 * whether a late answer still belongs to the account on show. A failed change of the balanced mark
 * carries its transactions, so a receiver knows which rows it concerns.
 */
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
      /**
       * Required although `account` is optional, so the answer can be matched to an account even
       * when the account itself isn't included.
       */
      publicId: string;
      account?: Account;
      /** The parts that could not be loaded; the others are shown. */
      missing?: readonly AccountPart[];
      /**
       * Summaries by month, delivered beside the single `upcomingTransactions` below; neither list
       * replaces the other.
       */
      upcomingTransactionMonths: readonly UpcomingTransactionMonth[];
      /**
       * May be absent while `reservedTransactions` is always a list, so a receiver has to handle
       * the two separately.
       */
      reservedTransactionSummary?: ReservedTransactionSummary;
      /**
       * This list and the three after it are required: a kind without transactions is sent as an
       * empty list, not left out.
       */
      bookedTransactions: readonly TransactionEntity[];
      upcomingTransactions: readonly TransactionEntity[];
      reservedTransactions: readonly TransactionEntity[];
      awaitingTransactions: readonly TransactionEntity[];
      /**
       * The name is negative: true means that the list is complete, false that
       * `loadMoreTransactionsRequest` can ask for another page.
       */
      hasNoMoreTransactions: boolean;
      subCategoriesMap: CategoryMap;
    }>(),
  ),
  loadInitialTransactionsFailed: createErrorAction(
    '[Micro/Transactions] Load Initial Transactions Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  /** Loads the next page of the list that is shown. */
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
  updateMultiTransactionsBalancedResponse: createAction(
    '[Micro/Transactions] Update Multi Transactions Balanced Response',
    props<{ transactions: readonly TransactionEntity[] }>(),
  ),
  updateMultiTransactionsBalancedFailed: createErrorAction(
    '[Micro/Transactions] Update Multi Transactions Balanced Failed',
    errorProps<{ error: unknown; transactions: readonly TransactionEntity[] }>(),
    silent,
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

/**
 * Despite its name, `isLoadOnDemand` is not a boolean but a handle or null, and null has to be
 * passed explicitly. The failure is a plain action without a payload, so a receiver learns only
 * that the search failed. For the period, a `day` of null stands for no day, and the property
 * can't be left out.
 */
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
      /**
       * Plays the same part as `hasNoMoreTransactions` in the account's list, but under another
       * name, so a reducer can't treat the two payloads alike.
       */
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

/**
 * The request names the account by `publicId`, but the response carries only the summary; a
 * receiver that needs the account must remember it from the request. The failure has its details
 * as optional fields directly on the action, not under `error` as the failures of the lists have,
 * so any of them may be undefined.
 */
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

/**
 * The response may hold just some of the settings, so a receiver should merge it over the values
 * it has and not replace them. The toggles carry the new value instead of asking for the opposite
 * of the old one: sending `showIcon: false` twice still means false. All three share one response
 * and one failure, and neither says which setting was changed.
 */
export const TransactionListViewSettingsActions = {
  transactionListViewSettingsRequest: createAction(
    '[TransactionList/ViewSettings] Transaction List View Settings Request',
  ),
  transactionListViewSettingsResponse: createAction(
    '[TransactionList/ViewSettings] Transaction List View Settings Response',
    props<{ viewSettings: Partial<TransactionListViewSettings> }>(),
  ),
  transactionListViewSettingsFailed: createErrorAction(
    '[TransactionList/ViewSettings] Transaction List View Settings Failed',
    errorProps<{ error: unknown }>(),
    silent, // without the settings the list is shown in its usual view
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
    silent,
  ),
} as const;
