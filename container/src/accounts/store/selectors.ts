/*
 * Reads the store for the pages that show transactions, from single flags up to the finished list
 * of rows. Selectors of the transactions' state go through one helper that supplies the initial
 * state, while those of the consent read another slice of the same feature. For the list, the ids
 * of the account or of the search are turned into transactions, and ids without a stored
 * transaction drop out. getTransactionListVM then joins them with options and flags and builds the
 * items from top to bottom: upcoming, awaiting, reserved and booked by day. During a search the
 * first three are left out.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { TranslateService } from '@ngx-translate/core';
import type { GatewayError } from '../../core/contract';
import {
  type CategorizationConsentState,
  getCategoryEntities,
  getIsEditingTransactions,
  getSelectedAccount,
  getTransactionsState,
  isBookedKind,
  isInSearchMode,
  microKey,
  toPostingDay,
  type TransactionEntity,
  TransactionKind,
  type TransactionListVM,
  type TransactionsState,
} from '../contract';
import { ConditionalTransactionListBuilder, TransactionListBuilder } from '../items/transaction-list-builder';
import { TransactionRows } from '../items/transaction-list-item-factory';
import { emptySearchInput, initialTransactionsState } from './initial-state';

/**
 * The default applies while the state is undefined, so that no reader has to test for it. A reader
 * should return a stored value and not build a new object: it runs after every change of the
 * state, and a new object would make all selectors that depend on it run again.
 */
const select = <T>(read: (state: TransactionsState) => T) =>
  createSelector(getTransactionsState, (state = initialTransactionsState) => read(state));

/**
 * Works in two steps, so that the array is built again when the entities change, but not when some
 * other part of the state does.
 */
export const selectAllTransactions = createSelector(
  select(({ entities }) => entities),
  (entities) => Object.values(entities),
);
export const getIsLoadingTransactions = select((state) => state.isLoadingInitialTransactions);
/**
 * The account's list and the search keep separate flags, and either of them counts as loading.
 */
export const getIsLoadingMoreTransactions = select(
  (state) => state.isLoadingMoreTransactions || state.search.isLoadingMoreTransactions,
);
export const getTransactionsError = select((state) => state.error as { messageId: string } | undefined);
/** True until the newest transactions are loaded, also if that has failed. */
export const getHasNoBookedPage = select(({ search, nextPage }) => (search.searchMode ? search.page : nextPage) === 0);
export const getMissingParts = select((state) => state.missing);
export const getBalancingPostingIds = select((state) => state.balancingPostingIds);
export const getFailedRequestMoreBookedTransactions = select((state) => state.failedRequestMoreBookedTransactions);
export const getHasFeatureHintBeenShown = select((state) => state.hasFeatureHintBeenShown);

// --- Search ----------------------------------------------------------------------------------------------------------

export const getSearchInput = select(({ search }) => search.input ?? emptySearchInput);
export const getSearchPage = select(({ search }) => search.page);
export const hasNoMoreSearchResults = select(({ search }) => search.hasNoMoreSearchResults);
export const getTransactionsSummary = select((state) => state.summary);
export const getIsSummaryMissing = select((state) => state.isSummaryMissing);

// --- Details ---------------------------------------------------------------------------------------------------------

const getDetailsState = select((state) => state.transactionDetailsState);
export const getHasToggledBalanced = createSelector(getDetailsState, (state) => state.hasToggledBalance);
export const getHasOpenedCategoryPicker = createSelector(getDetailsState, (state) => state.hasOpenedCategoryPicker);
export const getErrorTransactionDetails = createSelector(
  getDetailsState,
  (state) => state.errorTransactionDetails as GatewayError | undefined,
);
export const getCommentResponseState = createSelector(getDetailsState, (state) => state.commentResponseState);
export const getUpdatingTransaction = createSelector(getDetailsState, (state) => state.updatingTransaction);
export const getIsCreatingSplitTransaction = createSelector(
  getDetailsState,
  (state) => state.isCreatingSplitTransaction,
);
export const getTempSplitTransaction = createSelector(getDetailsState, (state) => state.tempSplitTransaction);

// --- Consent to categories -------------------------------------------------------------------------------------------

const selectMicro = createFeatureSelector<{ categorizationConsent?: CategorizationConsentState } | undefined>(microKey);
/**
 * The slice may not be registered yet, hence the optional reads here and below. Until then the
 * status and the error are undefined, and the flags are false.
 */
const getConsentState = createSelector(selectMicro, (micro) => micro?.categorizationConsent);
export const getConsentStatus = createSelector(getConsentState, (state) => state?.status);
/** Undefined until it is loaded. */
export const getIsOptedInForCategorization = createSelector(getConsentStatus, (status) => status?.isOptedIn);
/** If the consent can't be loaded, show the categories: the bank sends them only to customers who have consented. */
export const getShowsCategories = createSelector(
  getConsentState,
  (state) => state?.status?.isOptedIn ?? !!state?.error,
);
export const getIsLoadingCategorizationConsent = createSelector(getConsentState, (state) => !!state?.isLoading);
export const getIsCategorizing = createSelector(getConsentState, (state) => !!state?.isCategorizing);
export const getConsentError = createSelector(getConsentState, (state) => state?.error);

// --- The account's list ----------------------------------------------------------------------------------------------

const getListedTransactions = createSelector(
  select(({ entities }) => entities),
  select(({ search, transactionListIds }) => (search.searchMode ? search.transactionIds : transactionListIds)),
  (entities, ids) => ids.map((id) => entities[id]).filter((each) => !!each),
);

/** Groups the transactions by the day of their booking, and keeps their order. */
function groupByDay(transactions: readonly TransactionEntity[]): TransactionEntity[][] {
  const days: TransactionEntity[][] = [];
  let last = '';
  for (const transaction of transactions) {
    // The text of the day leaves out the time, so two bookings at 9:00 and 17:00 compare as equal.
    // Two Date objects would be compared by identity and never match.
    const day = toPostingDay(transaction.date).toDateString();
    // Compares neighbours only, so the input must already be ordered by day. Days 5, 5, 4, 5 would
    // give the groups [5, 5], [4] and [5], with two headers for day 5.
    if (day !== last) days.push([]);
    days.at(-1)!.push(transaction);
    last = day;
  }
  return days;
}

/**
 * These values go to the factory of the rows, while the flags below decide which parts the list
 * has. A selector made from a dictionary returns the same object until one of its values changes,
 * so the list isn't built again without need.
 */
const getListOptions = createSelector({
  categories: getCategoryEntities,
  isOptedIn: getShowsCategories,
  viewSettings: select(({ viewSettings }) => viewSettings),
});
/**
 * hasNoMore follows whichever list is shown: the end of the account's list says nothing about the
 * pages left in a search, and the other way round.
 */
const getListFlags = createSelector({
  account: getSelectedAccount,
  isEditing: getIsEditingTransactions,
  areUpcomingExpanded: select(({ areUpcomingExpanded }) => areUpcomingExpanded),
  upcomingMonths: select(({ upcomingTransactionMonths }) => upcomingTransactionMonths),
  isSearching: isInSearchMode,
  hasNoMore: select(({ search, ...list }) =>
    search.searchMode ? search.hasNoMoreSearchResults : list.hasNoMoreTransactions,
  ),
  isLoading: getIsLoadingTransactions,
});

/** Create one selector for each page, because it caches the page's rows. */
export const getTransactionListVM = (translate: TranslateService) => {
  // Stands outside the projector so that it outlives a single calculation. Created inside, it
  // would lose its rows each time the list is built again.
  const rows = new TransactionRows(translate);
  return createSelector(
    getListedTransactions,
    getListOptions,
    getListFlags,
    (transactions, options, flags): TransactionListVM | undefined => {
      const { account, isEditing, areUpcomingExpanded, upcomingMonths, isSearching, hasNoMore, isLoading } = flags;
      // Without a selected account there is no list at all, which differs from a list without
      // transactions.
      if (!account) return undefined;
      const { showBalance } = options.viewSettings;
      // A search passes true as the last argument whatever the view setting says: showBalance
      // false and isSearching true give true.
      const builder = new ConditionalTransactionListBuilder(
        new TransactionListBuilder(rows.createFactory(options), isEditing, showBalance || isSearching),
      );
      builder.addAccountInfo();
      builder.addSearchSummary().if(isSearching);
      // Hides the results of the previous search while a new one is loading.
      const shown = isSearching && isLoading ? [] : transactions;
      if (!isSearching) {
        // Upcoming transactions appear either as one summary or, once expanded, month by month
        // below a button that collapses them.
        builder.addUpcomingTransactionsSummary(upcomingMonths).if(!areUpcomingExpanded);
        if (areUpcomingExpanded) {
          builder.addUpcomingTransactionsCollapseButton().if(upcomingMonths.length > 0);
          for (const { upcomingTransactions } of upcomingMonths) {
            // The header takes its date from the month's first transaction, so an empty month has
            // to be skipped.
            if (upcomingTransactions.length === 0) continue;
            builder.addMonthHeader(toPostingDay(upcomingTransactions[0].date));
            builder.addTransactions(upcomingTransactions);
          }
        }
        // Decides the order of the two sections, awaiting before reserved. Both come before the
        // booked days.
        for (const [kind, title] of [
          [TransactionKind.awaiting, 'micro.transactions.booked.awaiting'],
          [TransactionKind.reserved, 'micro.transactions.booked.reserved'],
        ] as const) {
          const section = shown.filter(({ type }) => type === kind);
          // The headers below read section[0], which an empty section doesn't have.
          if (section.length === 0) continue;
          // The section stands under the current month, whatever the dates of its transactions
          // are. The balance header after it uses the day and the balance of the first one.
          builder.addMonthHeader(new Date());
          builder.addBalanceHeader(toPostingDay(section[0].date), section[0].balance, rows.text(title));
          builder.addTransactions(section);
        }
      }
      // A group is opened only to receive a transaction, so day[0] exists in each of them. Its
      // balance stands for the whole day, which makes the order within the day matter.
      for (const day of groupByDay(shown.filter(({ type }) => isBookedKind(type)))) {
        const date = toPostingDay(day[0].date);
        builder.addMonthHeader(date);
        builder.addBalanceHeader(date, day[0].balance);
        builder.addTransactions(day);
      }
      // Stays as long as pages are left, even if no request is running: hasNoMore false and
      // isLoading false still give true.
      builder.addSpinner().if(!hasNoMore || isLoading);
      // Tests what is shown and not what is stored, so the condition also holds while the results
      // of a previous search are hidden.
      builder.addNoTransactionsItem().if(shown.length === 0);
      builder.addNoMoreTransactionsItem();
      const items = builder.build();
      // The heights keep the order of the items, so itemHeights[3] belongs to items[3].
      return { account, items, itemHeights: items.map(({ height }) => height), isEditingTransactions: isEditing };
    },
  );
};
