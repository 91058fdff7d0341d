/*
 * Maintains the shown account, its list of transactions and the settings of that list. The
 * entities hold the transactions, while transactionListIds decides which ones are listed and in
 * what order. Initializing sets isLoadingInitialTransactions, and the later answer or failure
 * reads this flag to tell a first load from a reload, which must not throw away what the customer
 * sees. Further pages are appended, and nextPage says which one to request next. Balance marks
 * change immediately, and balancingPostingIds holds their postings until the saving ends.
 */
import { createReducer, on } from '@ngrx/store';
import {
  type Account,
  isBookedKind,
  setTransactionContext,
  type TransactionEntity,
  TransactionFeatureHintActions as Hints,
  TransactionListViewSettingsActions as ViewSettings,
  type TransactionListViewSettings,
  TransactionsListActions as List,
  type TransactionsState,
} from '../contract';
import { clearSearch } from './transactions-search.reducer';
import { initialTransactionsState } from './initial-state';
import { transactionsAdapter } from './transactions-entity-adapter';

/** Selects an account, and removes everything of the previous one from the list. */
function showAccount(state: TransactionsState, account: Account | undefined): TransactionsState {
  if (!account) return state;
  // The same account may come with newer data, such as its balance, so only the account object is
  // replaced and the list stays.
  if (account.publicId === state.selectedAccount?.publicId) return { ...state, selectedAccount: account };
  // Only the ids are emptied here. Apart from the search results, the entities of the previous
  // account stay stored, but no list refers to them.
  return {
    ...clearSearch(state),
    selectedAccount: account,
    transactionListIds: [],
    upcomingTransactionMonths: [],
    hasNoMoreTransactions: false,
    isLoadingMoreTransactions: false,
    areUpcomingExpanded: false,
    isEditingTransactions: false,
  };
}

/** Marks all parts of a posting, because they share one mark. */
function markBalanced(
  state: TransactionsState,
  transactions: readonly TransactionEntity[],
  balancedOf: (transaction: TransactionEntity) => boolean,
): TransactionsState {
  // With several parts of one posting, the mark of the last part counts.
  const marks = new Map(transactions.map((each) => [each.postingId, balancedOf(each)]));
  // Goes through all entities, because other parts of a split posting may be stored without being
  // in the action. If only one of three parts was selected, all three get the mark.
  const updates = Object.values(state.entities)
    .filter(({ postingId, type }) => isBookedKind(type) && marks.has(postingId))
    .map(({ id, postingId }) => ({ id, changes: { balanced: marks.get(postingId) } }));
  return transactionsAdapter.updateMany(updates, state);
}

/** The marks of these transactions are no longer being saved. */
function endBalancing(state: TransactionsState, transactions: readonly TransactionEntity[]): TransactionsState {
  // The request adds one entry per transaction, so two parts of posting P add P twice. Filtering
  // by posting removes both.
  const ended = new Set(transactions.map(({ postingId }) => postingId));
  return { ...state, balancingPostingIds: state.balancingPostingIds.filter((postingId) => !ended.has(postingId)) };
}

/**
 * Returns the transactions behind the first page. They stay in the list when that page is loaded again, so that the
 * customer finds the transaction that he has changed.
 */
const behind = (listed: readonly string[], last = '') => listed.slice(listed.indexOf(last) + 1 || listed.length);

const setViewSetting = (state: TransactionsState, change: Partial<TransactionListViewSettings>): TransactionsState => ({
  ...state,
  viewSettings: { ...state.viewSettings, ...change },
});
const showHint = (state: TransactionsState): TransactionsState => ({ ...state, hasFeatureHintBeenShown: true });

/**
 * A request to change balance marks shows the new mark before it is saved. Its failure carries the
 * same transactions as they were before, so their own balanced values restore the old marks.
 */
export const transactionsListReducer = createReducer(
  initialTransactionsState,
  on(List.transactionsInitialize, (state, { account }): TransactionsState => {
    // Has to run before selectedAccount is overwritten below, because it compares the new account
    // with the previous one to decide whether the list is emptied.
    const shown = showAccount(state, account);
    return {
      ...shown,
      selectedAccount: account, // if it is undefined, the account in the address is loaded, which may be another one
      isLoadingInitialTransactions: true,
      isLoadingMoreTransactions: false,
      search: { ...shown.search, isLoadingMoreTransactions: false },
      failedRequestMoreBookedTransactions: false,
      error: undefined,
    };
  }),
  on(List.setTransactionListBackUrl, (state, { backUrl }): TransactionsState => ({ ...state, backUrl })),
  on(List.transactionsUpdated, (state): TransactionsState => ({ ...state, missing: [] })),
  on(List.loadInitialInternalTransactionsResponse, (state, response): TransactionsState => {
    // If the account was opened by its address, none is selected yet. The answer then counts as a
    // new account and starts with an empty list.
    const shown = showAccount(state, response.account);
    const { missing = [] } = response;
    // Reads type from each entity, so each listed id must have one. After a change of account this
    // is empty, so no transactions of the previous account can slip in.
    const previous = shown.transactionListIds.map((id) => shown.entities[id]).filter(({ type }) => isBookedKind(type));
    // An answer can succeed without its booked part. The booked transactions that are already
    // listed then take its place.
    const hasBooked = !missing.includes('booked');
    const transactions = [
      ...response.upcomingTransactions,
      ...response.awaitingTransactions,
      ...response.reservedTransactions,
      ...(hasBooked ? response.bookedTransactions : previous),
    ];
    // Transactions that aren't of a booked kind are replaced as a whole, so that one that has
    // since been booked or cancelled disappears. This must happen before upsertMany, which would
    // otherwise keep the stored version of an upcoming transaction and drop the new one.
    const outdated = Object.values(shown.entities).filter(({ type }) => !isBookedKind(type));
    const without = transactionsAdapter.removeMany(
      outdated.map(({ id }) => id),
      shown,
    );
    const ids = transactions.map(({ id }) => id);
    // Read from the state before this answer, because the flag is reset below.
    const isReload = !state.isLoadingInitialTransactions;
    // With a, b, c, d listed and a new first page that ends with b, c and d are kept. If the last
    // new id isn't listed, indexOf gives -1, the sum is 0, and the fallback to the full length
    // keeps nothing, since there may be a gap between the two.
    const older = isReload ? behind(without.transactionListIds, ids.at(-1)) : [];
    // Paging starts again at page 1 only if no older transactions were kept; otherwise nextPage
    // still fits the end of the list. Without any booked transactions, nextPage is 0, so that the
    // retry requests the first page. In that case booked is also taken out of missing, because the
    // retry at the end of the list already tells the customer.
    return {
      ...transactionsAdapter.upsertMany(transactions, without),
      transactionListIds: [...new Set([...ids, ...older])],
      upcomingTransactionMonths: response.upcomingTransactionMonths,
      ...(hasBooked && older.length === 0 && { hasNoMoreTransactions: response.hasNoMoreTransactions, nextPage: 1 }),
      ...(!hasBooked && previous.length === 0 && { hasNoMoreTransactions: false, nextPage: 0 }),
      isLoadingInitialTransactions: false,
      isLoadingMoreTransactions: false,
      // The end of the list then offers a retry.
      failedRequestMoreBookedTransactions: !hasBooked && previous.length === 0,
      error: undefined,
      missing: missing.filter((part) => part !== 'booked' || previous.length > 0),
    };
  }),
  // If the first load failed, no account is selected, so the next one is loaded completely. If a reload failed, the
  // list stays.
  on(List.loadInitialTransactionsFailed, (state, { error }): TransactionsState =>
    state.isLoadingInitialTransactions
      ? { ...state, selectedAccount: undefined, isLoadingInitialTransactions: false, error }
      : { ...state, missing: ['booked'] },
  ),
  on(List.loadMoreTransactionsRequest, (state): TransactionsState => ({
    ...state,
    isLoadingMoreTransactions: true,
    failedRequestMoreBookedTransactions: false,
  })),
  on(List.loadMoreTransactionsResponse, (state, response): TransactionsState => {
    // The customer may have switched accounts while the page was loading.
    if (response.publicId !== state.selectedAccount?.publicId) return state;
    // Pages can overlap if new transactions have moved the older ones back. Those already listed
    // are neither stored again nor listed twice, but nextPage still goes up.
    const listed = new Set(state.transactionListIds);
    const added = response.transactions.filter(({ id }) => !listed.has(id));
    return {
      ...transactionsAdapter.upsertMany(added, state),
      transactionListIds: [...state.transactionListIds, ...added.map(({ id }) => id)],
      hasNoMoreTransactions: response.hasNoMoreTransactions,
      nextPage: state.nextPage + 1,
      isLoadingMoreTransactions: false,
    };
  }),
  on(List.loadMoreTransactionsFailed, (state, { publicId }): TransactionsState =>
    publicId === state.selectedAccount?.publicId
      ? { ...state, isLoadingMoreTransactions: false, failedRequestMoreBookedTransactions: true }
      : state,
  ),
  on(List.editTransactions, (state): TransactionsState => ({ ...state, isEditingTransactions: true })),
  on(List.stopEditTransactions, (state): TransactionsState => ({ ...state, isEditingTransactions: false })),
  on(List.expandUpcomingTransactions, (state): TransactionsState => ({ ...state, areUpcomingExpanded: true })),
  on(List.collapseUpcomingTransactions, (state): TransactionsState => ({ ...state, areUpcomingExpanded: false })),
  on(List.updateMultiTransactionsBalancedRequest, (state, { balanced, transactions }): TransactionsState => ({
    ...markBalanced(state, transactions, () => balanced),
    balancingPostingIds: [...state.balancingPostingIds, ...transactions.map(({ postingId }) => postingId)],
    transactionDetailsState: { ...state.transactionDetailsState, hasToggledBalance: true },
  })),
  on(List.updateMultiTransactionsBalancedResponse, (state, { transactions }) => endBalancing(state, transactions)),
  on(List.updateMultiTransactionsBalancedFailed, (state, { transactions }) =>
    endBalancing(
      markBalanced(state, transactions, ({ balanced }) => !!balanced),
      transactions,
    ),
  ),
  on(ViewSettings.transactionListViewSettingsResponse, (state, { viewSettings }) =>
    setViewSetting(state, viewSettings),
  ),
  on(ViewSettings.toggleTransactionListViewSettingShowIcon, (state, { showIcon }) =>
    setViewSetting(state, { showIcon }),
  ),
  on(ViewSettings.toggleTransactionListViewSettingShowCategory, (state, { showCategory }) =>
    setViewSetting(state, { showCategory }),
  ),
  on(ViewSettings.toggleTransactionListViewSettingShowBalance, (state, { showBalance }) =>
    setViewSetting(state, { showBalance }),
  ),
  on(
    Hints.showEditListViewFeatureHint,
    Hints.showMultiSelectTransactionListFeatureHint,
    Hints.showSwipeBalanceToggleFeatureHint,
    showHint,
  ),
  on(setTransactionContext, (state, { context }): TransactionsState => ({ ...state, context })),
);
