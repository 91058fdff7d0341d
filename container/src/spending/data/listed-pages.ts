import type { Action, ActionReducer } from '@ngrx/store';
import { catchError, concatMap, finalize, map, type Observable, of, range, takeUntil, tap, toArray } from 'rxjs';
import { transactionsAdapter } from '../../accounts';
import type { LoadOnDemandHandle, TransactionEntity, TransactionsState } from '../../accounts/contract';
import type { ReadPages, SpendingTransactionsPage } from './requests/contract';

// Functions for lists of one category's transactions: in the feed, in the overview and in budgets.

/** The listed transactions, in the order in which the bank sent them. */
interface ListedPages {
  readonly transactionIds: readonly string[];
  /** The next page to load. */
  readonly page?: number;
  readonly hasMoreTransactions: boolean;
}

/**
 * Loads several pages, one after the other. In parallel, a transaction that leaves the list could move others from one
 * page to the next.
 */
export const readPages = (
  read: (page: number) => Observable<SpendingTransactionsPage>,
  first: number,
  count: number,
): Observable<ReadPages> =>
  range(first, count).pipe(
    concatMap(read),
    toArray(),
    map((pages) => ({
      transactions: pages.flatMap(({ transactions }): readonly TransactionEntity[] => transactions),
      page: first + count,
      hasMoreTransactions: !!pages.at(-1)?.hasMoreTransactions,
    })),
  );

/**
 * Updates the list with pages that were loaded again from the first one. If the list has more pages by now, their
 * transactions stay.
 */
export function listFirst(loaded: ListedPages | undefined, { transactions, page, hasMoreTransactions }: ReadPages) {
  const ids = transactions.map(({ id }) => id);
  return loaded?.page && loaded.page > page
    ? { ...loaded, transactionIds: [...new Set([...ids, ...loaded.transactionIds])] }
    : { transactionIds: [...new Set(ids)], page, hasMoreTransactions };
}
export const listNext = (loaded: ListedPages | undefined, { transactions, page, hasMoreTransactions }: ReadPages) => ({
  transactionIds: [...new Set([...(loaded?.transactionIds ?? []), ...transactions.map(({ id }) => id)])],
  page,
  hasMoreTransactions,
});

interface PageActions<P> {
  readonly loadOnDemandTransactionsResponse: (page: P) => Action;
  readonly loadOnDemandTransactionsFailed: (props: { error: unknown }) => Action;
}

/**
 * Loads the next page of a list. Always calls the list's `complete`, even if a newer request has cancelled this one.
 */
export function toNextPageActions<P extends { readonly hasMoreTransactions: boolean }>(
  page$: Observable<P>,
  actions: PageActions<P>,
  restart$: Observable<unknown>,
  event: LoadOnDemandHandle | null,
): Observable<Action> {
  let hasMore = true;
  return page$.pipe(
    tap(({ hasMoreTransactions }) => (hasMore = hasMoreTransactions)),
    map((page) => actions.loadOnDemandTransactionsResponse(page)),
    catchError((error: unknown) => of(actions.loadOnDemandTransactionsFailed({ error }))),
    takeUntil(restart$),
    finalize(() => event?.complete(!hasMore)),
  );
}

interface PageTypes {
  readonly loadTransactionsResponse: { readonly type: string };
  readonly loadOnDemandTransactionsResponse: { readonly type: string };
}

/**
 * Creates a reducer for one member of the transactions' state. The transactions that its page has loaded are stored
 * with all others, each only once.
 */
export function createSliceReducer<S>(
  member: 'budget' | 'spending' | 'spendingOverviewState',
  reduce: ActionReducer<S>,
  page: PageTypes,
) {
  const loaded = [page.loadTransactionsResponse.type, page.loadOnDemandTransactionsResponse.type];
  return ((state: TransactionsState, action: Action & Partial<ReadPages>) => {
    const known = loaded.includes(action.type) ? transactionsAdapter.upsertMany(action.transactions!, state) : state;
    const next = reduce(known[member] as S | undefined, action);
    return next === known[member] ? known : { ...known, [member]: next };
  }) as ActionReducer<TransactionsState>;
}
