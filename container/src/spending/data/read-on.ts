import type { Action } from '@ngrx/store';
import { catchError, finalize, map, type Observable, of, takeUntil, tap } from 'rxjs';
import type { LoadOnDemandHandle } from '../../accounts/contract';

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
