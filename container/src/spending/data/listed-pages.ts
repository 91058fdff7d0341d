import type { Action, ActionReducer } from '@ngrx/store';
import { catchError, concatMap, finalize, map, type Observable, of, range, takeUntil, tap, toArray } from 'rxjs';
import { transactionsAdapter } from '../../accounts';
import type { LoadOnDemandHandle, TransactionEntity, TransactionsState } from '../../accounts/contract';
import type { ReadPages, SpendingTransactionsPage } from './requests/contract';

// What the lists of one category's transactions have in common: those of the feed, of the overview and of budgets.

/** What is listed, in the order in which it came. */
interface ListedPages {
  readonly transactionIds: readonly string[];
  /** The page to ask for next. */
  readonly page?: number;
  readonly hasMoreTransactions: boolean;
}

/** One after the other: a transaction that has left the list moves all that follow it, also from page to page. */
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

/** Takes in pages that were read from the first on; a further one may have come meanwhile. */
export function listFirst(held: ListedPages | undefined, { transactions, page, hasMoreTransactions }: ReadPages) {
  const ids = transactions.map(({ id }) => id);
  return held?.page && held.page > page
    ? { ...held, transactionIds: [...new Set([...ids, ...held.transactionIds])] }
    : { transactionIds: [...new Set(ids)], page, hasMoreTransactions };
}
export const listNext = (held: ListedPages | undefined, { transactions, page, hasMoreTransactions }: ReadPages) => ({
  transactionIds: [...new Set([...(held?.transactionIds ?? []), ...transactions.map(({ id }) => id)])],
  page,
  hasMoreTransactions,
});

interface PageActions<P> {
  readonly loadOnDemandTransactionsResponse: (page: P) => Action;
  readonly loadOnDemandTransactionsFailed: (props: { error: unknown }) => Action;
}

/** For the next page of a list, which learns the end of every request it made, also of one that another has overtaken. */
export function readOn<P extends { readonly hasMoreTransactions: boolean }>(
  page$: Observable<P>,
  actions: PageActions<P>,
  freshStart$: Observable<unknown>,
  event: LoadOnDemandHandle | null,
): Observable<Action> {
  let hasMore = true;
  return page$.pipe(
    tap(({ hasMoreTransactions }) => (hasMore = hasMoreTransactions)),
    map((page) => actions.loadOnDemandTransactionsResponse(page)),
    catchError((error: unknown) => of(actions.loadOnDemandTransactionsFailed({ error }))),
    takeUntil(freshStart$),
    finalize(() => event?.complete(!hasMore)),
  );
}

interface PageTypes {
  readonly loadTransactionsResponse: { readonly type: string };
  readonly loadOnDemandTransactionsResponse: { readonly type: string };
}

/** Keeps a member of the transactions' state; the transactions that its page has read stand among all others, each once. */
export function reduceMember<S>(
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
