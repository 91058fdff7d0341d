/*
 * Runs the search within the transactions state and keeps its summary. Results are stored among
 * the same entities as the account's list, and search.transactionIds holds which ones are shown. A
 * new search resets the ids and the page, while loading on demand keeps them, and the answer uses
 * the page to decide whether to replace or append. Clearing the search removes its results from
 * the entities again.
 */
import { createReducer, on } from '@ngrx/store';
import {
  type TransactionEntity,
  TransactionKind,
  TransactionSearchActions as Search,
  type TransactionsState,
  TransactionsSummaryActions,
} from '../contract';
import { initialSearch, initialTransactionsState } from './initial-state';
import { transactionsAdapter } from './transactions-entity-adapter';

/** Also removes the transactions that only the search has found. */
export function clearSearch(state: TransactionsState): TransactionsState {
  // A result that is also in the account's list is stored as booked, because upsertMany doesn't
  // let a search replace it. It therefore survives here.
  const found = Object.values(state.entities).filter(({ type }) => type === TransactionKind.search);
  const without = transactionsAdapter.removeMany(
    found.map(({ id }) => id),
    state,
  );
  return { ...without, search: initialSearch, summary: undefined, isSummaryMissing: false };
}

/** Keeps only the first transaction of each posting. */
function withoutRepeatedPostings(transactions: readonly TransactionEntity[]): TransactionEntity[] {
  // A Map keeps the last value of a key, so the pairs are reversed to let the first one win. For a
  // and b of posting P and c of posting Q, P leads to a, and the result is a, c.
  const first = new Map(transactions.map(({ id, postingId }) => [postingId, id] as const).reverse());
  return transactions.filter(({ id, postingId }) => first.get(postingId) === id);
}

export const transactionsSearchReducer = createReducer(
  initialTransactionsState,
  on(Search.searchTransactionsRequest, (state, { searchInput: input, isLoadOnDemand }): TransactionsState => {
    const search = { ...state.search, input, searchMode: true };
    const next = { ...state, failedRequestMoreBookedTransactions: false };
    // The page and the results so far stay, so that the answer is appended to them.
    if (isLoadOnDemand) return { ...next, search: { ...search, isLoadingMoreTransactions: true } };
    return {
      ...next,
      summary: undefined, // it belongs to the previous search
      isLoadingInitialTransactions: true,
      search: {
        ...search,
        transactionIds: [],
        page: 0,
        hasNoMoreSearchResults: false,
        isLoadingMoreTransactions: false,
      },
    };
  }),
  on(Search.searchTransactionsResponse, (state, { transactions, hasNoMoreSearchResults }): TransactionsState => {
    // A search result that is already stored is written back as it is, so that the answer doesn't
    // undo a change made since, such as a new category.
    const found = transactions.map((each) => {
      const stored = state.entities[each.id];
      return stored?.type === TransactionKind.search ? stored : each;
    });
    const { page, transactionIds } = state.search;
    // Only the list leaves out repeated postings. All parts of a split are still stored below.
    const ids = withoutRepeatedPostings(transactions).map(({ id }) => id);
    // The answer to page 0 replaces the ids and sets page to 1; the next answer is appended and
    // sets it to 2. The Set drops ids that two pages share.
    return {
      ...transactionsAdapter.upsertMany(found, state),
      isLoadingInitialTransactions: false,
      search: {
        ...state.search,
        transactionIds: [...new Set(page > 0 ? [...transactionIds, ...ids] : ids)],
        hasNoMoreSearchResults,
        page: page + 1,
        isLoadingMoreTransactions: false,
      },
    };
  }),
  on(Search.searchTransactionsFailed, (state): TransactionsState => ({
    ...state,
    isLoadingInitialTransactions: false,
    failedRequestMoreBookedTransactions: true,
    search: { ...state.search, isLoadingMoreTransactions: false },
  })),
  on(Search.clearSearchTransactions, (state): TransactionsState => ({
    ...clearSearch(state),
    isLoadingInitialTransactions: false,
    failedRequestMoreBookedTransactions: false,
  })),
  on(TransactionsSummaryActions.transactionsSummaryRequest, (state): TransactionsState => ({
    ...state,
    isSummaryMissing: false,
  })),
  on(TransactionsSummaryActions.transactionsSummaryFailed, (state): TransactionsState => ({
    ...state,
    isSummaryMissing: true,
  })),
  on(TransactionsSummaryActions.transactionsSummaryResponse, (state, { summary }): TransactionsState => ({
    ...state,
    summary,
  })),
);
