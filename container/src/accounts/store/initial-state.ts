/*
 * Gives the transactions' state its starting values, nested in one another: the empty input sits
 * in the search, and the search in the whole state. The reducer in the micro store starts from it,
 * and the selectors fall back to it while the store has no such state.
 */
import type { TransactionSearchInput, TransactionSearchState, TransactionsState } from '../contract';

/**
 * Null means that a bound is not set, which differs from an amount of 0.
 */
export const emptySearchInput: TransactionSearchInput = {
  query: null,
  amountRange: { min: null, max: null },
  periodFrom: null,
  periodTo: null,
  categoryIds: [],
};
export const initialSearch: TransactionSearchState = {
  transactionIds: [],
  searchMode: false,
  input: emptySearchInput,
  page: 0,
  hasNoMoreSearchResults: false,
  isLoadingMoreTransactions: false,
};

/**
 * Both page numbers start at 0, which getHasNoBookedPage reads as "nothing booked is loaded yet".
 */
export const initialTransactionsState: TransactionsState = {
  ids: [],
  entities: {},
  transactionListIds: [],
  categories: { ids: [], entities: {}, mainCategories: [], isLoading: false, error: undefined },
  search: initialSearch,
  isLoadingInitialTransactions: false,
  missing: [],
  isSummaryMissing: false,
  isLoadingMoreTransactions: false,
  hasNoMoreTransactions: false,
  nextPage: 0,
  failedRequestMoreBookedTransactions: false,
  transactionDetailsState: {
    errorTransactionDetails: undefined,
    updatingTransaction: false,
    isCreatingSplitTransaction: false,
    hasToggledBalance: false,
    hasOpenedCategoryPicker: false,
  },
  balancingPostingIds: [],
  error: undefined,
  isEditingTransactions: false,
  areUpcomingExpanded: false,
  upcomingTransactionMonths: [],
  viewSettings: { showIcon: true, showCategory: true, showBalance: false },
  hasFeatureHintBeenShown: false,
};
